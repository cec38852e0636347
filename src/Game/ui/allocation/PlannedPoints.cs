using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What an attribute would get, beside its sign.</summary>
public sealed class PlannedPoints : Component
{
    [Authored] private Image icon = null!;
    [Authored] private TextWrapper text = null!;

    public string Text => text.text;

    public void Show(Torvane.Attribute attribute, int amount)
    {
        icon.Sprite = attribute.Icon;
        text.text = $"{attribute.Title} +{amount}";
    }
}
