using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What can be made now has a tick in the list. Of all else the name is dimmer; pictures aren't, or the whole list would look locked.</summary>
public sealed class DimsMissing : Component
{
    private const float SecondsBetweenLooks = 0.5f;

    [Authored] private UIItemCraft recipe = null!;
    [Authored] private WidgetGroup dimmed = null!;
    [Authored] private GameObject tick = null!;

    private double next;
    private BaseItemCraft? shown;

    protected override void OnFrame()
    {
        if (Time.Now < next && shown == recipe.Data)
            return;
        (next, shown) = (Time.Now + SecondsBetweenLooks, recipe.Data);
        var canBeMade = GameInstance.PlayingCharacter is { } player && recipe.Data?.CanCraft(player) == true;
        tick.SetActive(canBeMade);
        dimmed.IsPale = !canBeMade;
    }
}
