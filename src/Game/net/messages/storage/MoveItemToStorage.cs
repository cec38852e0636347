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

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)storageType);
        writer.WriteString(storageOwnerId);
        writer.WritePackedInt(inventoryItemIndex);
        writer.WritePackedInt(inventoryItemAmount);
        writer.WritePackedInt(storageItemIndex);
        writer.WriteByte((byte)inventoryType);
        writer.WriteByte(equipSlotIndexOrWeaponSet);
    }

    public void Deserialize(NetReader reader)
    {
        storageType = (StorageType)reader.ReadByte();
        storageOwnerId = reader.ReadString();
        inventoryItemIndex = reader.ReadPackedInt();
        inventoryItemAmount = reader.ReadPackedInt();
        storageItemIndex = reader.ReadPackedInt();
        inventoryType = (InventoryType)reader.ReadByte();
        equipSlotIndexOrWeaponSet = reader.ReadByte();
    }
}

public partial class ResponseMoveItemToStorageMessage : ResponseMessage;
