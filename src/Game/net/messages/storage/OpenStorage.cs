using Engine.Net;

namespace Torvane;

public partial struct RequestOpenStorageMessage : INetRecord
{
    public StorageType storageType;

    public readonly void Serialize(NetWriter writer) => writer.WriteByte((byte)storageType);

    public void Deserialize(NetReader reader) => storageType = (StorageType)reader.ReadByte();
}

public partial class ResponseOpenStorageMessage : ResponseMessage;
