/*
 * The controller hands this to UpdateActivation and gets the next state back.
 */
namespace Torvane;

public enum WeaponAbilityState
{
    Deactivated = 0,
    Activated = 1,
    Deactivating = 2,
    Activating = 3,
}
