using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player can't wear yet is pale.</summary>
public sealed class DimsUnwearable : Component
{
    private const double SecondsBetweenLooks = 0.5;

    [Authored] private UICharacterItem item = null!;
    [Authored] private WidgetGroup dimmed = null!;

    private double next;
    private BaseItem? shown;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < next && shown == item.Item)
            return;
        (next, shown) = (Time.UnscaledNow + SecondsBetweenLooks, item.Item);
        dimmed.IsPale = item.EquipmentItem is { } thing && !thing.CanEquip(GameInstance.PlayingCharacter, item.Level, out _);
    }
}
