/*
 * Gives every dialog of the gameplay screen a neutral default: showing and hiding do nothing,
 * questions about visibility get false, and there is no items container. Callers can therefore use
 * the abstract screen without asking which panels it has. A screen with a panel overrides the
 * members that belong to it, as UISceneGameplay does for buildings.
 */
namespace Torvane;

// A screen without a panel doesn't show it; whatever asks for it finds it closed.
public abstract partial class BaseUISceneGameplay
{
    public virtual ItemsContainerEntity? ItemsContainerEntity => null;

    /// <summary>Asks whether to build it where it stands now; the controller's ConfirmBuild and CancelBuild take the answer.</summary>
    public virtual void ShowConstructBuildingDialog(BuildingEntity buildingEntity) { }

    public virtual void HideConstructBuildingDialog() { }

    /// <summary>
    /// Null is allowed: UISceneGameplay then only closes what is open.
    /// </summary>
    public virtual void ShowCurrentBuildingDialog(BuildingEntity? buildingEntity) { }

    public virtual void HideCurrentBuildingDialog() { }

    /// <summary>
    /// Whoever overrides a Show method needs to override its question too, since these defaults
    /// stay false whatever is shown.
    /// </summary>
    public virtual bool IsShopDialogVisible() => false;

    public virtual bool IsRefineItemDialogVisible() => false;

    public virtual bool IsDismantleItemDialogVisible() => false;

    public virtual bool IsRepairItemDialogVisible() => false;

    public virtual bool IsEnhanceSocketItemDialogVisible() => false;

    public virtual bool IsStorageDialogVisible() => false;

    public virtual bool IsItemsContainerDialogVisible() => false;

    public virtual bool IsDealingDialogVisibleWithDealingState() => false;

    public virtual bool IsStartVendingDialogVisible() => false;

    /// <summary>
    /// The item is named by its place, not handed over, so the index holds only as long as that
    /// inventory isn't rearranged.
    /// </summary>
    public virtual void ShowReforgeItemDialog(InventoryType inventoryType, int indexOfData) { }

    public virtual void ShowRefineItemDialog(InventoryType inventoryType, int indexOfData) { }

    public virtual void ShowDismantleItemDialog(InventoryType inventoryType, int indexOfData) { }

    public virtual void ShowRepairItemDialog(InventoryType inventoryType, int indexOfData) { }

    public virtual void ShowEnhanceSocketItemDialog(InventoryType inventoryType, int indexOfData) { }

    public virtual void ShowStorageDialog(StorageType storageType, string storageOwnerId, uint objectId, int weightLimit, int slotLimit) { }

    public virtual void HideStorageDialog() { }

    public virtual void ShowItemsContainerDialog(ItemsContainerEntity itemsContainerEntity) { }

    public virtual void HideItemsContainerDialog() { }

    public virtual void ShowWorkbenchDialog(WorkbenchEntity workbenchEntity) { }

    /// <summary>
    /// Takes an interface, so the source needn't be a WorkbenchEntity, as it must be for
    /// ShowWorkbenchDialog.
    /// </summary>
    public virtual void ShowCraftingQueueItemsDialog(ICraftingQueueSource source) { }

    public virtual void ShowVending(BasePlayerCharacterEntity playerCharacter) { }
}
