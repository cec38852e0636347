/*
 * Shows its objects while the controller's weapon ability is a ZoomWeaponAbility.
 */
namespace Torvane;

public partial class ZoomButtonActivator : ControlActivator
{
    protected override bool? IsPossible() => Controller is { } controller ? controller is IWeaponAbilityController { WeaponAbility: ZoomWeaponAbility } : null;
}
