using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>While something is to be chosen from the bag, whatever can't be is pale.</summary>
public sealed class DimsUnsuited : Component
{
    private const double SecondsBetweenLooks = 0.25;

    [Authored] private UICharacterItem item = null!;
    [Authored] private WidgetGroup dimmed = null!;

    private double next;
    private CharacterItem? shown;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < next && shown == item.CharacterItem)
            return;
        (next, shown) = (Time.UnscaledNow + SecondsBetweenLooks, item.CharacterItem);
        var isWorn = item.InventoryType is InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft;
        dimmed.IsPale = (isWorn || item.InventoryType == InventoryType.NonEquipItems) && !OpenTask.Suits(shown, isWorn);
    }
}
