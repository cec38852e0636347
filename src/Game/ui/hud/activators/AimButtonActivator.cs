namespace Torvane;

public partial class AimButtonActivator : ControlActivator
{
    protected override bool? IsPossible() => (Controller as BrevantCharacterController)?.IsRangeWeapon();
}
