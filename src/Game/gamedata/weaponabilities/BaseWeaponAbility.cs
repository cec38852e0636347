namespace Torvane;

public abstract partial class BaseWeaponAbility : Definition
{
}
