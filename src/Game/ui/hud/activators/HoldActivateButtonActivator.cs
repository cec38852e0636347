/*
 * Follows the controller's ShouldShowHoldActivateButtons; without a controller nothing changes.
 */
namespace Torvane;

public partial class HoldActivateButtonActivator : ControlActivator
{
    protected override bool? IsPossible() => Controller?.ShouldShowHoldActivateButtons();
}
