/*
 * Follows the refining dialog; without a visibility manager nothing changes.
 */
namespace Torvane;

public partial class RefineItemUIActivator : ControlActivator
{
    protected override bool? IsPossible() => GameInstance.ItemUIVisibilityManager?.IsRefineItemDialogVisible();
}
