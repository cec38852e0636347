/*
 * Follows CanDodgeRoll; without a BrevantCharacterController nothing changes.
 */
namespace Torvane;

public partial class DodgeButtonActivator : ControlActivator
{
    protected override bool? IsPossible() => (Controller as BrevantCharacterController)?.CanDodgeRoll();
}
