namespace Torvane;

public partial class AimWeaponAbility : BaseWeaponAbility
{
}
