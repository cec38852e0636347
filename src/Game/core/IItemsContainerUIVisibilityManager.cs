/*
 * Shows one items container in a dialog, and tells which one, null if none.
 */
namespace Torvane;

public partial interface IItemsContainerUIVisibilityManager
{
    ItemsContainerEntity? ItemsContainerEntity { get; }

    bool IsItemsContainerDialogVisible();

    void ShowItemsContainerDialog(ItemsContainerEntity itemsContainerEntity);

    void HideItemsContainerDialog();
}
