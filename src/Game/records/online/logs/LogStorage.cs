/*
 * Records an item moving between inventory and storage, with its indexes on both sides and the
 * storage's owner.
 */
namespace Torvane;

public partial class LogStorage : LogOfItem
{
    public StorageType StorageType;
    public string? StorageOwnerId;
    public int StorageItemIndex;
    public int StorageItemAmount;
    public int InventoryItemIndex;
    public InventoryType InventoryType;
    public byte EquipSlotIndexOrWeaponSet;
    public int OldIndex;
    public int NewIndex;
}
