namespace Torvane;

/// <summary>Names a storage: of a user, of a guild, or of a building.</summary>
public partial record struct StorageId(StorageType storageType, string storageOwnerId)
{
    public static readonly StorageId Empty = new(StorageType.None, "");

    public StorageType storageType = storageType;
    public string storageOwnerId = storageOwnerId;

    public readonly string GetId() => $"{(byte)storageType}_{storageOwnerId}";

    public override readonly string ToString() => GetId();
}
