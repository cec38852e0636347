/*
 * Selects the branch that DamageInfo takes for reach, view angle, origin and hit limit.
 */
namespace Torvane;

public enum DamageType : byte
{
    Melee = 0,
    Missile = 1,
    Raycast = 2,
    Throwable = 3,
    Custom = 254,
}
