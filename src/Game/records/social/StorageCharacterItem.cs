using Engine.Net;

namespace Torvane;

/// <summary>An item with the storage that it lies in.</summary>
public partial class StorageCharacterItem : INetRecord
{
    public static readonly StorageCharacterItem Empty = new();

    public StorageType storageType;
    public string storageOwnerId = "";
    public CharacterItem? characterItem;

    public void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)storageType);
        writer.WriteString(storageOwnerId);
        writer.WriteRecord(characterItem);
    }

    public void Deserialize(NetReader reader)
    {
        storageType = (StorageType)reader.ReadByte();
        storageOwnerId = reader.ReadString();
        characterItem = reader.ReadRecord<CharacterItem>();
    }
}
