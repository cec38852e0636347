/*
 * Follows the shop dialog; without a visibility manager nothing changes.
 */
namespace Torvane;

public partial class ShopUIActivator : ControlActivator
{
    protected override bool? IsPossible() => GameInstance.ItemUIVisibilityManager?.IsShopDialogVisible();
}
