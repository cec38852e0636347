using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What an attribute or a skill would get, beside its sign.</summary>
public sealed class PlannedPoints : Component
{
    [Authored] private Image icon = null!;
    [Authored] private TextWrapper text = null!;

    public string Text => text.text;

    public void Show(BaseGameData raised, int amount)
    {
        icon.Sprite = raised.Icon;
        text.text = $"{raised.Title} +{amount}";
    }
}
