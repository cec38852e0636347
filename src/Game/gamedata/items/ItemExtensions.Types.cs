namespace Torvane;

public static partial class ItemExtensions
{
    /// <summary>An item that protects from nothing names no element.</summary>
    public static KeyValuePair<DamageElement?, float> GetArmorAmount<T>(this T? defendItem, int level, float rate) where T : class, IDefendEquipmentItem =>
        defendItem.IsDefendEquipment() ? defendItem.ArmorAmount.ToKeyValuePair(level, rate) : default;

    public static KeyValuePair<DamageElement?, MinMaxFloat> GetDamageAmount<T>(this T? weaponItem, int itemLevel, float statsRate)
        where T : class, IWeaponItem =>
        weaponItem.IsWeapon() ? weaponItem.DamageAmount.ToKeyValuePair(itemLevel, statsRate) : default;

    public static string GetEquipPosition<T>(this T? armorItem) where T : class, IArmorItem =>
        armorItem.Exists() && armorItem.ArmorType.Exists() ? armorItem.ArmorType.EquipPosition : "";

    public static WeaponItemEquipType GetEquipType<T>(this T? weaponItem) where T : class, IWeaponItem =>
        weaponItem.IsWeapon() && weaponItem.WeaponType.Exists() ? weaponItem.WeaponType.EquipType : WeaponItemEquipType.MainHandOnly;

    public static DualWieldRestriction GetDualWieldRestriction<T>(this T? weaponItem) where T : class, IWeaponItem =>
        weaponItem.IsWeapon() && weaponItem.WeaponType.Exists() ? weaponItem.WeaponType.DualWieldRestriction : DualWieldRestriction.None;

    public static bool TryGetWeaponItemEquipType<T>(this T? weaponItem, out WeaponItemEquipType equipType) where T : class, IWeaponItem
    {
        equipType = weaponItem.GetEquipType();
        return weaponItem.IsWeapon();
    }

    public static bool TryGetWeaponItemDualWieldRestriction<T>(this T? weaponItem, out DualWieldRestriction dualWieldRestriction)
        where T : class, IWeaponItem
    {
        dualWieldRestriction = weaponItem.GetDualWieldRestriction();
        return weaponItem.IsWeapon();
    }

    public static WeaponType GetWeaponTypeOrDefault<T>(this T? weaponItem) where T : class, IWeaponItem =>
        weaponItem.IsWeapon() && weaponItem.WeaponType.Exists() ? weaponItem.WeaponType : GameInstance.Singleton.DefaultWeaponType;
}
