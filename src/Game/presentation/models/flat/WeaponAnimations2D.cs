/*
 * Ties a weapon type to the 2D attack and reload animations of both hands, and hands that type out
 * through Data.
 */
namespace Torvane;

public partial struct WeaponAnimations2D : IWeaponAnims
{
    public WeaponType? weaponType;
    public ActionAnimation2D? rightHandAttackAnimation;
    public ActionAnimation2D? leftHandAttackAnimation;
    public ActionAnimation2D? rightHandReloadAnimation;
    public ActionAnimation2D? leftHandReloadAnimation;

    public readonly WeaponType? Data => weaponType;
}
