/*
 * Describes an item by plain values and sorts it by the number of its type, without looking
 * anything up. The simple tests compare that number with one type each, and the wider ones are
 * built from them: a shield passes IsShield, so also IsDefendEquipment and IsEquipment. A new item
 * type must be added to the wider tests by hand.
 */
namespace Torvane;

/// <summary>What a program without the game's data needs to know of an item.</summary>
public partial class MinimalItem
{
    public string Id { get; set; } = "";
    public int DataId { get; set; }

    /// <summary>The number of an <see cref="Torvane.ItemType"/>.</summary>
    public int ItemType { get; set; }

    public int SellPrice { get; set; }
    public float Weight { get; set; }
    public int MaxStack { get; set; }
    public int MaxLevel { get; set; }
    public float LockDuration { get; set; }

    /// <summary>Hours.</summary>
    public int ExpireDuration { get; set; }

    public float MaxDurability { get; set; }
    public bool DestroyIfBroken { get; set; }
    public int MaxSocket { get; set; }
    public int AmmoCapacity { get; set; }

    /// <summary>
    /// The enum is written with its namespace, because ItemType alone would mean the int property
    /// here.
    /// </summary>
    public bool IsJunk() => Is(Torvane.ItemType.General);

    public bool IsPotion() => Is(Torvane.ItemType.Potion);

    public bool IsArmor() => Is(Torvane.ItemType.Armor);

    public bool IsWeapon() => Is(Torvane.ItemType.Weapon);

    public bool IsShield() => Is(Torvane.ItemType.Shield);

    public bool IsAmmo() => Is(Torvane.ItemType.Ammo);

    public bool IsBuilding() => Is(Torvane.ItemType.Building);

    public bool IsPet() => Is(Torvane.ItemType.Pet);

    public bool IsSocketEnhancer() => Is(Torvane.ItemType.SocketEnhancer);

    public bool IsMount() => Is(Torvane.ItemType.Mount);

    public bool IsSkill() => Is(Torvane.ItemType.Skill);

    public bool IsDefendEquipment() => IsArmor() || IsShield();

    public bool IsEquipment() => IsDefendEquipment() || IsWeapon();

    /// <summary>
    /// Ammo and socket enhancers are left out, as are equipment and junk.
    /// </summary>
    public bool IsUsable() => IsPotion() || IsBuilding() || IsPet() || IsMount() || IsSkill();

    /// <summary>
    /// A number that the enum doesn't know matches nothing, so all the tests are false for it.
    /// </summary>
    private bool Is(ItemType type) => ItemType == (int)type;
}
