using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What can't be made now is pale in the list.</summary>
public sealed class DimsMissing : Component
{
    private const float SecondsBetweenLooks = 0.5f;

    [Authored] private UIItemCraft recipe = null!;
    [Authored] private WidgetGroup dimmed = null!;

    private double next;
    private BaseItemCraft? shown;

    protected override void OnFrame()
    {
        if (Time.Now < next && shown == recipe.Data)
            return;
        (next, shown) = (Time.Now + SecondsBetweenLooks, recipe.Data);
        dimmed.IsPale = GameInstance.PlayingCharacter is not { } player || recipe.Data?.CanCraft(player) != true;
    }
}
