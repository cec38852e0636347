/*
 * Comparing with true makes null false, so a missing controller hides the objects.
 */
namespace Torvane;

public partial class PickUpButtonActivator : ControlActivator
{
    protected override bool? IsPossible() => Controller?.ShouldShowPickUpButtons() == true;
}
