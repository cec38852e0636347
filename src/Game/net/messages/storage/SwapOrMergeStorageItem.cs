using Engine.Net;

namespace Torvane;

public partial struct RequestSwapOrMergeStorageItemMessage : INetRecord
{
    public StorageType storageType;
    public string storageOwnerId;
    public int fromIndex;
    public int toIndex;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)storageType);
        writer.WriteString(storageOwnerId);
        writer.WritePackedInt(fromIndex);
        writer.WritePackedInt(toIndex);
    }

    public void Deserialize(NetReader reader)
    {
        storageType = (StorageType)reader.ReadByte();
        storageOwnerId = reader.ReadString();
        fromIndex = reader.ReadPackedInt();
        toIndex = reader.ReadPackedInt();
    }
}

public partial class ResponseSwapOrMergeStorageItemMessage : ResponseMessage;
