using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>While something is to be chosen from the bag, whatever can't be is pale.</summary>
public sealed class DimsUnsuited : ItemGlance
{
    private const float Opacity = 0.5f; // of a picture that is pale already

    [Authored] private WidgetGroup dimmed = null!;

    /// <summary>Between many others a pale one still looks like something to choose.</summary>
    [Authored] private WidgetGroup? picture;

    protected override void Look(CharacterItem thing)
    {
        var isWorn = item.InventoryType is InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft;
        dimmed.IsPale = (isWorn || item.InventoryType == InventoryType.NonEquipItems) && !OpenTask.Suits(thing, isWorn);
        picture?.Opacity = dimmed.IsPale ? Opacity : 1;
    }
}
