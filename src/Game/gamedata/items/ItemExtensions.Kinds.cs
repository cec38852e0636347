using System.Diagnostics.CodeAnalysis;

namespace Torvane;

// What an item is, by its stated type alone: a class may offer more than the item is.
public static partial class ItemExtensions
{
    public static bool IsJunk<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.General);

    public static bool IsPotion<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Potion);

    public static bool IsArmor<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Armor);

    public static bool IsWeapon<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Weapon);

    public static bool IsShield<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Shield);

    public static bool IsAmmo<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Ammo);

    public static bool IsBuilding<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Building);

    public static bool IsPet<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Pet);

    public static bool IsSocketEnhancer<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.SocketEnhancer);

    public static bool IsMount<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Mount);

    public static bool IsSkill<T>([NotNullWhen(true)] this T? item) where T : class, IItem => Is(item, ItemType.Skill);

    public static bool IsDefendEquipment<T>([NotNullWhen(true)] this T? item) where T : class, IItem => item.IsArmor() || item.IsShield();

    public static bool IsEquipment<T>([NotNullWhen(true)] this T? item) where T : class, IItem => item.IsDefendEquipment() || item.IsWeapon();

    public static bool IsUsable<T>([NotNullWhen(true)] this T? item) where T : class, IItem =>
        item.IsPotion() || item.IsBuilding() || item.IsPet() || item.IsMount() || item.IsSkill();

    private static bool Is([NotNullWhen(true)] IItem? item, ItemType type) => item.Exists() && item.ItemType == type;
}
