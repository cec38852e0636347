/*
 * Follows the socket dialog; without a visibility manager nothing changes.
 */
namespace Torvane;

public partial class EnhanceSocketItemUIActivator : ControlActivator
{
    protected override bool? IsPossible() => GameInstance.ItemUIVisibilityManager?.IsEnhanceSocketItemDialogVisible();
}
