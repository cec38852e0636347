/*
 * Asks for the reverse of a move from storage: the amount now counts the inventory's item, and
 * inventoryType with the last byte tells where the item comes from.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestMoveItemToStorageMessage : INetRecord
{
    public StorageType storageType;
    public string storageOwnerId;
    public int inventoryItemIndex;
    public int inventoryItemAmount;
    public int storageItemIndex;
    public InventoryType inventoryType;

    /// <summary>The slot of armour, the set of weapons.</summary>
    public byte equipSlotIndexOrWeaponSet;
}

public partial class ResponseMoveItemToStorageMessage : ResponseMessage;
