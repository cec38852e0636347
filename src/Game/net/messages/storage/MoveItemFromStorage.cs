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

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)storageType);
        writer.WriteString(storageOwnerId);
        writer.WritePackedInt(storageItemIndex);
        writer.WritePackedInt(storageItemAmount);
        writer.WritePackedInt(inventoryItemIndex);
        writer.WriteByte((byte)inventoryType);
        writer.WriteByte(equipSlotIndexOrWeaponSet);
    }

    public void Deserialize(NetReader reader)
    {
        storageType = (StorageType)reader.ReadByte();
        storageOwnerId = reader.ReadString();
        storageItemIndex = reader.ReadPackedInt();
        storageItemAmount = reader.ReadPackedInt();
        inventoryItemIndex = reader.ReadPackedInt();
        inventoryType = (InventoryType)reader.ReadByte();
        equipSlotIndexOrWeaponSet = reader.ReadByte();
    }
}

public partial class ResponseMoveItemFromStorageMessage : ResponseMessage;
