/*
 * One row of Harvestable, which uses it if the weapon type exists and damageEffectiveness is above
 * 0.
 */
namespace Torvane;

public partial struct HarvestEffectiveness
{
    public WeaponType? weaponType;
    public float damageEffectiveness;
    public ItemDropForHarvestable[]? items;
}
