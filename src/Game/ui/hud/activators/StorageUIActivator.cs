/*
 * Follows the storage dialog; without a visibility manager nothing changes.
 */
namespace Torvane;

public partial class StorageUIActivator : ControlActivator
{
    protected override bool? IsPossible() => GameInstance.ItemUIVisibilityManager?.IsStorageDialogVisible();
}
