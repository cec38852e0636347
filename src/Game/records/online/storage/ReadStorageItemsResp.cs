using Engine.Net;

namespace Torvane;

public partial struct ReadStorageItemsResp : IDatabaseRecord
{
    public UITextKeys Error { get; set; }
    public List<CharacterItem>? StorageItems { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        // There is one byte for the key. A later one must not become "no error".
        writer.WriteByte((byte)(Error <= (UITextKeys)byte.MaxValue ? Error : UITextKeys.UI_ERROR_CANNOT_GET_STORAGE_ITEMS));
        writer.WriteList(StorageItems);
    }

    public void Deserialize(NetReader reader)
    {
        Error = (UITextKeys)reader.ReadByte();
        StorageItems = reader.ReadList<CharacterItem>();
    }
}
