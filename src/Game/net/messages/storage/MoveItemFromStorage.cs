/*
 * Asks to move an amount of an item out of a storage, which type and owner id name together, to a
 * place in the given inventory. How the last byte is read depends on inventoryType.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestMoveItemFromStorageMessage : INetRecord
{
    public StorageType storageType;
    public string storageOwnerId;
    public int storageItemIndex;
    public int storageItemAmount;
    public int inventoryItemIndex;
    public InventoryType inventoryType;

    /// <summary>The slot of armour, the set of weapons.</summary>
    public byte equipSlotIndexOrWeaponSet;
}

public partial class ResponseMoveItemFromStorageMessage : ResponseMessage;
