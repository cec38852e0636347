namespace Torvane;

// What players keep when they die here.
public abstract partial class BaseMapInfo
{
    public List<BaseItem> excludeItems = [];
    public List<AmmoType> excludeAmmoTypes = [];
    public List<ArmorType> excludeArmorTypes = [];
    public List<WeaponType> excludeWeaponTypes = [];
    public bool excludeJunk;
    public bool excludeArmor;
    public bool excludeShield;
    public bool excludeWeapon;
    public bool excludePotion;
    public bool excludeAmmo;
    public bool excludeBuilding;
    public bool excludePet;
    public bool excludeSocketEnhancer;
    public bool excludeMount;
    public bool excludeSkill;

    public List<BaseItem> ExcludeItems => excludeItems;

    public List<AmmoType> ExcludeAmmoTypes => excludeAmmoTypes;

    public List<ArmorType> ExcludeArmorTypes => excludeArmorTypes;

    public List<WeaponType> ExcludeWeaponTypes => excludeWeaponTypes;

    public bool ExcludeJunk => excludeJunk;

    public bool ExcludeArmor => excludeArmor;

    public bool ExcludeShield => excludeShield;

    public bool ExcludeWeapon => excludeWeapon;

    public bool ExcludePotion => excludePotion;

    public bool ExcludeAmmo => excludeAmmo;

    public bool ExcludeBuilding => excludeBuilding;

    public bool ExcludePet => excludePet;

    public bool ExcludeSocketEnhancer => excludeSocketEnhancer;

    public bool ExcludeMount => excludeMount;

    public bool ExcludeSkill => excludeSkill;

    /// <summary>Whether players keep the item when they die here.</summary>
    public bool ExcludeItemFromDropping(BaseItem? item)
    {
        if (!item.Exists())
            return false;
        return excludeItems.Contains(item)
            || item.IsAmmo() && Names(excludeAmmoTypes, (item as IAmmoItem)?.AmmoType)
            || item.IsArmor() && Names(excludeArmorTypes, (item as IArmorItem)?.ArmorType)
            || item.IsWeapon() && Names(excludeWeaponTypes, (item as IWeaponItem)?.WeaponType)
            || item.ItemType switch
            {
                ItemType.General => excludeJunk,
                ItemType.Armor => excludeArmor,
                ItemType.Shield => excludeShield,
                ItemType.Weapon => excludeWeapon,
                ItemType.Potion => excludePotion,
                ItemType.Ammo => excludeAmmo,
                ItemType.Building => excludeBuilding,
                ItemType.Pet => excludePet,
                ItemType.SocketEnhancer => excludeSocketEnhancer,
                ItemType.Mount => excludeMount,
                ItemType.Skill => excludeSkill,
                _ => false,
            };
    }

    private static bool Names<T>(List<T> list, T? type) where T : BaseGameData => type.Exists() && list.Contains(type);
}
