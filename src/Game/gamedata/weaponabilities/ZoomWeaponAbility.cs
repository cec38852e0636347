namespace Torvane;

public partial class ZoomWeaponAbility : BaseWeaponAbility
{
}
