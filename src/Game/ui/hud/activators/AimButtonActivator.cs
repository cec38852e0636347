/*
 * Shows its objects while ArrangeScreen is open, otherwise as IsRangeWeapon says.
 */
namespace Torvane;

public partial class AimButtonActivator : ControlActivator
{
    protected override bool? IsPossible() => ArrangeScreen.IsOpen ? true : (Controller as BrevantCharacterController)?.IsRangeWeapon();
}
