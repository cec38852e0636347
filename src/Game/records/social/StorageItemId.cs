/*
 * Identifies a slot by storage kind, owner and index; the kind Guild, owner 12 and index 3 give
 * the id 2_12_3.
 */
namespace Torvane;

/// <summary>Names one place in a storage.</summary>
public partial record struct StorageItemId(StorageType storageType, string storageOwnerId, int indexOfData)
{
    /// <summary>
    /// Index -1 can't be a place, as places count from 0.
    /// </summary>
    public static readonly StorageItemId Empty = new(StorageType.None, "", -1);

    public StorageType storageType = storageType;
    public string storageOwnerId = storageOwnerId;
    public int indexOfData = indexOfData;

    public readonly string GetId() => $"{(byte)storageType}_{storageOwnerId}_{indexOfData}";

    public override readonly string ToString() => GetId();
}
