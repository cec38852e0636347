/*
 * Says whose ammo setting counts for a skill: nobody's, the weapon's or the skill's own.
 */
namespace Torvane;

public enum RequireAmmoType
{
    None = 0,
    BasedOnWeapon = 1,
    BasedOnSkill = 2,
}
