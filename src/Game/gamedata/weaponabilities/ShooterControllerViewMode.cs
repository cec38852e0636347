/*
 * The view a shooter's controller is in; ZoomWeaponAbility switches it to Fps behind a scope
 * picture.
 */
namespace Torvane;

public enum ShooterControllerViewMode : byte
{
    Tps = 0,
    Fps = 1,
}
