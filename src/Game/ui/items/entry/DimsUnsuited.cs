using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>While something is to be chosen from the bag, whatever can't be is pale.</summary>
public sealed class DimsUnsuited : ItemGlance
{
    [Authored] private WidgetGroup dimmed = null!;

    protected override void Look(CharacterItem thing)
    {
        var isWorn = item.InventoryType is InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft;
        dimmed.IsPale = (isWorn || item.InventoryType == InventoryType.NonEquipItems) && !OpenTask.Suits(thing, isWorn);
    }
}
