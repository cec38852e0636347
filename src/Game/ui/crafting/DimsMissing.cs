using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What can't be made now is pale in the list.</summary>
public sealed class DimsMissing : Component
{
    private const float SecondsBetweenLooks = 0.5f;

    [Authored] private UIItemCraft recipe = null!;
    [Authored] private WidgetGroup dimmed = null!;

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
        dimmed.IsPale = !wasChosen && (GameInstance.PlayingCharacter is not { } player || recipe.Data?.CanCraft(player) != true);
        light?.SetActive(!dimmed.IsPale);
    }
}
