/*
 * Shows one storage with its weight and slot limits, and hides it again.
 */
namespace Torvane;

public partial interface IItemUIVisibilityManager
{
    void ShowStorageDialog(StorageType storageType, string storageOwnerId, uint objectId, int weightLimit, int slotLimit);

    void HideStorageDialog();
}
