/*
 * Passes what is asked of a clicked hit box on to its entity, cast to the interface that declares
 * the member. An entity without that interface gives the fallback after ??, and the two plain
 * actions then do nothing.
 */
namespace Torvane;

/// <summary>Clicks on the box are clicks on its entity.</summary>
public partial class DamageableHitBox
{
    public bool SetAsTargetInOneClick() => (Entity as IBaseActivatableEntity)?.SetAsTargetInOneClick() ?? false;

    public bool NotBeingSelectedOnClick() => (Entity as IBaseActivatableEntity)?.NotBeingSelectedOnClick() ?? false;

    public float GetActivatableDistance() => (Entity as IBaseActivatableEntity)?.GetActivatableDistance() ?? 0;

    public virtual bool ShouldClearTargetAfterActivated() =>
        (Entity as IBaseActivatableEntity)?.ShouldClearTargetAfterActivated() ?? false;

    /// <summary>
    /// Falls back to true, unlike the other questions: an entity that can't be activated at all
    /// still counts as something to attack.
    /// </summary>
    public bool ShouldBeAttackTarget() => (Entity as IActivatableEntity)?.ShouldBeAttackTarget() ?? true;

    public virtual bool ShouldNotActivateAfterFollowed() => (Entity as IActivatableEntity)?.ShouldNotActivateAfterFollowed() ?? false;

    public bool CanActivate() => (Entity as IActivatableEntity)?.CanActivate() ?? false;

    public void OnActivate() => (Entity as IActivatableEntity)?.OnActivate();

    public bool CanHoldActivate() => (Entity as IHoldActivatableEntity)?.CanHoldActivate() ?? false;

    public void OnHoldActivate() => (Entity as IHoldActivatableEntity)?.OnHoldActivate();
}
