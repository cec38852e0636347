/*
 * Tells in one byte which inventory an item belongs to.
 */
namespace Torvane;

public enum InventoryType : byte
{
    NonEquipItems = 0,
    EquipItems = 1,
    EquipWeaponRight = 2,
    EquipWeaponLeft = 3,
    StorageItems = 4,
    ItemsContainer = 5,
    Vending = 6,
    Unknow = 254,
}
