/*
 * Lists what harvesting can be based on; None is the default.
 */
namespace Torvane;

public enum HarvestType
{
    None = 0,
    BasedOnWeapon = 1,
    BasedOnSkill = 2,
}
