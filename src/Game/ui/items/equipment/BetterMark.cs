using Torvane;

namespace Brevant;

/// <summary>An arrow on what beats what the player wears, in his bag or where he can get it. What he or others wear has none.</summary>
public sealed class BetterMark : ItemGlance
{
    [Authored] private GameObject mark = null!;

    protected override void Look(CharacterItem thing) =>
        mark.SetActive(
            item.InventoryType is InventoryType.NonEquipItems or InventoryType.Vending or InventoryType.Unknow && BetterGear.IsBetter(thing, GameInstance.PlayingCharacter));
}
