/*
 * Orders items by comparing one criterion after another until two items differ. An item that isn't
 * an empty slot needs a known definition, because its kind is read without a null check.
 */
namespace Torvane;

/// <summary>Empty places first, then by kind, by what the kind sorts by, and by level.</summary>
public partial class CharacterItemSort : IComparer<CharacterItem>
{
    public int Compare(CharacterItem? x, CharacterItem? y)
    {
        // Two empty places give 0, and an empty one against a filled one gives -1.
        if (x.IsEmptySlot() || y.IsEmptySlot())
            return (x.IsEmptySlot() ? 0 : 1) - (y.IsEmptySlot() ? 0 : 1);
        var weight = GetItemTypeWeight(x.GetItem()!.ItemType) - GetItemTypeWeight(y.GetItem()!.ItemType);
        if (weight != 0)
            return weight;
        // Kinds without a subtype give null on both sides, which is equal, so level decides.
        var subType = string.Compare(GetSubType(x), GetSubType(y), StringComparison.Ordinal);
        return subType != 0 ? Math.Sign(subType) : x.level.CompareTo(y.level);
    }

    /// <summary>
    /// Kinds not listed weigh 0 and come before ammo.
    /// </summary>
    public int GetItemTypeWeight(ItemType itemType) => itemType switch
    {
        ItemType.Ammo => 1,
        ItemType.Potion => 2,
        ItemType.Building => 3,
        ItemType.Mount => 4,
        ItemType.Pet => 5,
        ItemType.SocketEnhancer => 6,
        ItemType.Skill => 7,
        ItemType.Shield => 8,
        ItemType.Weapon => 9,
        ItemType.Armor => 10,
        _ => 0,
    };

    private static string? GetSubType(CharacterItem item) =>
        item.GetArmorItem()?.ArmorType?.Id ?? item.GetWeaponItem()?.WeaponType?.Id ?? item.GetAmmoItem()?.AmmoType?.Id;
}
