/*
 * Follows the dismantling dialog; without a visibility manager nothing changes.
 */
namespace Torvane;

public partial class DismantleItemUIActivator : ControlActivator
{
    protected override bool? IsPossible() => GameInstance.ItemUIVisibilityManager?.IsDismantleItemDialogVisible();
}
