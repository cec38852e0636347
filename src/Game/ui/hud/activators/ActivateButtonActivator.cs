/*
 * Follows the controller's ShouldShowActivateButtons; without a controller nothing changes.
 */
namespace Torvane;

public partial class ActivateButtonActivator : ControlActivator
{
    protected override bool? IsPossible() => Controller?.ShouldShowActivateButtons();
}
