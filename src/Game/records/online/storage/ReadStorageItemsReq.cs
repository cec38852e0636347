/*
 * Names a storage by type and owner, and who reserves it.
 */
namespace Torvane;

public partial struct ReadStorageItemsReq : IDatabaseRecord
{
    public StorageType StorageType { get; set; }
    public string? StorageOwnerId { get; set; }
    public string? ReserverId { get; set; }
}
