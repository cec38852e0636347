/*
 * Lets item code ask which item dialogs are open, and open them, without knowing the widgets
 * behind. The item dialogs are opened for one item, named by its inventory type and its index
 * there, so the index must still fit that inventory at the time of the call. Storage is opened by
 * type, owner and object instead, with its limits handed in by the caller.
 */
namespace Torvane;

/// <summary>Which item panels are open: an item offers what can be done with it there.</summary>
public partial interface IItemUIVisibilityManager
{
    bool IsShopDialogVisible();

    bool IsRefineItemDialogVisible();

    bool IsDismantleItemDialogVisible();

    bool IsRepairItemDialogVisible();

    bool IsEnhanceSocketItemDialogVisible();

    bool IsStorageDialogVisible();

    bool IsDealingDialogVisibleWithDealingState();

    bool IsStartVendingDialogVisible();

    void ShowReforgeItemDialog(InventoryType inventoryType, int indexOfData);

    void ShowRefineItemDialog(InventoryType inventoryType, int indexOfData);

    void ShowDismantleItemDialog(InventoryType inventoryType, int indexOfData);

    void ShowRepairItemDialog(InventoryType inventoryType, int indexOfData);

    void ShowEnhanceSocketItemDialog(InventoryType inventoryType, int indexOfData);

    void ShowStorageDialog(StorageType storageType, string storageOwnerId, uint objectId, int weightLimit, int slotLimit);

    void HideStorageDialog();
}
