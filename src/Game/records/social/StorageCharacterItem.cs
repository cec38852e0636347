using Engine.Net;

namespace Torvane;

/// <summary>An item with the storage that it lies in.</summary>
public partial class StorageCharacterItem : INetRecord
{
    public static readonly StorageCharacterItem Empty = new();

    public StorageType storageType;
    public string storageOwnerId = "";
    public CharacterItem? characterItem;
}
