/*
 * Picks character items by kind, with one flag for each. Filter judges a single item, and Filters
 * collects those that pass into a new list, in their old order. With no flag set nothing passes.
 */
namespace Torvane;

public partial struct ItemTypeFilter
{
    public bool includeFuel;
    public bool includeJunk;
    public bool includeArmor;
    public bool includeWeapon;
    public bool includeShield;
    public bool includePotion;
    public bool includeAmmo;
    public bool includeBuilding;
    public bool includePet;
    public bool includeSocketEnhancer;
    public bool includeMount;
    public bool includeSkill;

    public readonly bool Filter(CharacterItem? item)
    {
        // Has to come first, as the lookups below rely on a filled slot.
        if (item.IsEmptySlot())
            return false;
        // Fuel is decided by the gameplay rule, not by type, so this only adds items. With
        // includeFuel off, a General item that burns still passes if includeJunk is on.
        if (includeFuel && GameInstance.Singleton.GameplayRule.IsFiringItem(item.dataId))
            return true;
        return item.GetItem()!.ItemType switch
        {
            ItemType.General => includeJunk,
            ItemType.Armor => includeArmor,
            ItemType.Weapon => includeWeapon,
            ItemType.Shield => includeShield,
            ItemType.Potion => includePotion,
            ItemType.Ammo => includeAmmo,
            ItemType.Building => includeBuilding,
            ItemType.Pet => includePet,
            ItemType.SocketEnhancer => includeSocketEnhancer,
            ItemType.Mount => includeMount,
            ItemType.Skill => includeSkill,
            _ => false,
        };
    }

    public readonly List<CharacterItem> Filters(IEnumerable<CharacterItem> fromList)
    {
        List<CharacterItem> result = [];
        foreach (var item in fromList)
        {
            if (Filter(item))
                result.Add(item);
        }
        return result;
    }
}
