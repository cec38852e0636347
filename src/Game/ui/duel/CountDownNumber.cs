using Torvane;

namespace Brevant;

/// <summary>The large number of a count-down; nothing at 0.</summary>
public sealed class CountDownNumber : Component
{
    [Authored] private TextWrapper text = null!;

    public void Show(int seconds) => text.text = seconds > 0 ? TextFormat.Number(seconds, "N0") : "";
}
