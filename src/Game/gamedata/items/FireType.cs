/*
 * Ways in which a weapon fires, exposed through IWeaponItem.FireType.
 */
namespace Torvane;

public enum FireType
{
    SingleFire = 0,
    Automatic = 1,
    FireOnRelease = 2,
}
