using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What can be made now has a tick in the list, and all else is pale.</summary>
public sealed class DimsMissing : Component
{
    private const float SecondsBetweenLooks = 0.5f;

    [Authored] private UIItemCraft recipe = null!;
    [Authored] private WidgetGroup dimmed = null!;
    [Authored] private GameObject tick = null!;

    /// <summary>Behind a pale picture it would look like dirt.</summary>
    [Authored] private GameObject? light;

    /// <summary>There while the recipe is chosen. It has its full colours then.</summary>
    [Authored] private GameObject chosen = null!;

    private double next;
    private bool wasChosen;
    private BaseItemCraft? shown;

    protected override void OnFrame()
    {
        if (Time.Now < next && shown == recipe.Data && wasChosen == chosen.ActiveSelf)
            return;
        (next, shown, wasChosen) = (Time.Now + SecondsBetweenLooks, recipe.Data, chosen.ActiveSelf);
        var canBeMade = GameInstance.PlayingCharacter is { } player && recipe.Data?.CanCraft(player) == true;
        tick.SetActive(canBeMade);
        dimmed.IsPale = !canBeMade && !wasChosen;
        light?.SetActive(!dimmed.IsPale);
    }
}
