/*
 * Follows the repair dialog; without a visibility manager nothing changes.
 */
namespace Torvane;

public partial class RepairItemUIActivator : ControlActivator
{
    protected override bool? IsPossible() => GameInstance.ItemUIVisibilityManager?.IsRepairItemDialogVisible();
}
