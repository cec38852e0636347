using Torvane;

namespace Brevant;

/// <summary>An arrow on what beats what the player wears: it's of no use in the bag.</summary>
public sealed class BetterMark : ItemGlance
{
    [Authored] private GameObject mark = null!;

    protected override void Look(CharacterItem thing) =>
        mark.SetActive(item.InventoryType == InventoryType.NonEquipItems && BetterGear.IsBetter(thing));
}
