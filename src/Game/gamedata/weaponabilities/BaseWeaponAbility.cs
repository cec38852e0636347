namespace Torvane;

/// <summary>
/// A second mode of a weapon. The player's controller keeps its state and asks for the next one each frame. An ability
/// serves one controller at a time, because it remembers how far its transition is.
/// </summary>
public abstract partial class BaseWeaponAbility : Definition
{
    [RunTime] public BasePlayerCharacterController? controller;
    [RunTime] public CharacterItem? weapon;

    public virtual bool ShouldDeactivateWhenReload => false;

    public virtual void Setup(BasePlayerCharacterController controller, CharacterItem weapon)
    {
        this.controller = controller;
        this.weapon = weapon;
    }

    public virtual void Desetup() { }

    public virtual void ForceDeactivated() { }

    public abstract void OnPreActivate();

    public abstract WeaponAbilityState UpdateActivation(WeaponAbilityState state, float deltaTime);

    public abstract void OnPreDeactivate();
}
