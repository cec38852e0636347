/*
 * Opens the panels for refining, dismantling, repairing, reforging and sockets, and says which of
 * them are visible. The Show methods pass on the inventory and the index of the thing, and do
 * nothing without a panel. They don't call Remember, unlike the OnShowNpc methods, which open some
 * of the same panels empty and list them for closing with the talk.
 */
namespace Torvane;

// Work on the player's things. Who opens a panel says which thing it is for; a smith's opens without one.
public partial class UISceneGameplay
{
    public UIRefineItem? uiRefineItem;
    public UIDismantleItem? uiDismantleItem;

    /// <summary>It may stand inside the other.</summary>
    public UIBulkDismantleItems? uiBulkDismantleItems;
    public UIRepairItem? uiRepairItem;
    public UIReforgeItem? uiReforgeItem;
    public UIEnhanceSocketItem? uiEnhanceSocketItem;

    public override bool IsRefineItemDialogVisible() => IsVisible(uiRefineItem);

    /// <summary>
    /// ActiveInHierarchy also needs every parent to be active. A bulk panel that is switched on
    /// inside a hidden one therefore doesn't count as visible.
    /// </summary>
    public override bool IsDismantleItemDialogVisible() =>
        IsVisible(uiDismantleItem) || uiBulkDismantleItems is { GameObject.ActiveInHierarchy: true };

    public override bool IsRepairItemDialogVisible() => IsVisible(uiRepairItem);

    public override bool IsEnhanceSocketItemDialogVisible() => IsVisible(uiEnhanceSocketItem);

    public override void ShowReforgeItemDialog(InventoryType inventoryType, int indexOfData) => uiReforgeItem?.Show(inventoryType, indexOfData);

    public override void ShowEnhanceSocketItemDialog(InventoryType inventoryType, int indexOfData) => uiEnhanceSocketItem?.Show(inventoryType, indexOfData);

    public override void ShowRefineItemDialog(InventoryType inventoryType, int indexOfData) => uiRefineItem?.Show(inventoryType, indexOfData);

    public override void ShowDismantleItemDialog(InventoryType inventoryType, int indexOfData) => uiDismantleItem?.Show(inventoryType, indexOfData);

    public override void ShowRepairItemDialog(InventoryType inventoryType, int indexOfData) => uiRepairItem?.Show(inventoryType, indexOfData);
}
