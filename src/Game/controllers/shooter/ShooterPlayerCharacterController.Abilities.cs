/*
 * Moves the ability of the weapon through the states Deactivated, Activating, Activated and
 * Deactivating. Activating and deactivating only start a change and tell the ability beforehand;
 * UpdateWeaponAbilityActivation, run by OnFrame, then lets the ability return the next state.
 * ForceWeaponAbilityOff skips the transition and serves Rest and Reload.
 */
namespace Torvane;

/// <summary>What the weapon in hand can do besides shooting, such as zooming.</summary>
public partial class ShooterPlayerCharacterController
{
    public virtual BaseWeaponAbility? WeaponAbility { get; protected set; }

    public virtual WeaponAbilityState WeaponAbilityState { get; protected set; }

    public virtual void ActivateWeaponAbility()
    {
        // Turning on is allowed halfway through turning off, so a quick second press reverses the
        // change.
        if (WeaponAbility is null || WeaponAbilityState is not (WeaponAbilityState.Deactivated or WeaponAbilityState.Deactivating))
            return;
        WeaponAbility.OnPreActivate();
        WeaponAbilityState = WeaponAbilityState.Activating;
    }

    public virtual void UpdateWeaponAbilityActivation(float deltaTime)
    {
        if (WeaponAbility is not null)
            WeaponAbilityState = WeaponAbility.UpdateActivation(WeaponAbilityState, deltaTime);
    }

    public virtual void DeactivateWeaponAbility()
    {
        if (WeaponAbility is null || WeaponAbilityState is not (WeaponAbilityState.Activated or WeaponAbilityState.Activating))
            return;
        WeaponAbility.OnPreDeactivate();
        WeaponAbilityState = WeaponAbilityState.Deactivating;
    }

    private void SwitchWeaponAbility()
    {
        if (WeaponAbilityState is WeaponAbilityState.Activated or WeaponAbilityState.Activating)
            DeactivateWeaponAbility();
        else
            ActivateWeaponAbility();
    }

    private void ForceWeaponAbilityOff()
    {
        // Unlike DeactivateWeaponAbility, this also ends an ability that is already Deactivating.
        if (WeaponAbility is null || WeaponAbilityState == WeaponAbilityState.Deactivated)
            return;
        WeaponAbility.ForceDeactivated();
        WeaponAbilityState = WeaponAbilityState.Deactivated;
    }
}
