/*
 * Carries a storage's items for saving, and whether its reservation is to be deleted.
 */
namespace Torvane;

public partial struct UpdateStorageItemsReq : IDatabaseRecord
{
    public StorageType StorageType { get; set; }
    public string? StorageOwnerId { get; set; }
    public List<CharacterItem>? StorageItems { get; set; }
    public bool DeleteStorageReservation { get; set; }
}
