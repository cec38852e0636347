using Torvane;

namespace Brevant;

/// <summary>The large number of a count-down, on a plate that goes with it at 0.</summary>
public sealed class CountDownNumber : Component
{
    [Authored] private TextWrapper text = null!;
    [Authored] private GameObject plate = null!;

    public void Show(int seconds)
    {
        text.text = TextFormat.Number(seconds, "N0");
        plate.SetActive(seconds > 0);
    }
}
