/*
 * Declares how the rest of the character reaches its target, field of view, running skill and
 * launched damage. CanDoActions is the one virtual member, so a derived character may answer it
 * differently, and ValidateReload asks it before it looks at any weapon. TryGetTargetEntity takes
 * only reference types, and its out value may be null.
 */
namespace Torvane;

public abstract partial class BaseCharacterEntity
{
    public void NotifyEnemySpotted(BaseCharacterEntity enemy) => throw new NotImplementedException();

    public void InterruptCastingSkill() => throw new NotImplementedException();

    public void ClearActionStates() => throw new NotImplementedException();

    public BaseGameEntity? GetTargetEntity() => throw new NotImplementedException();

    public void SetTargetEntity(BaseGameEntity? entity) => throw new NotImplementedException();

    public bool TryGetTargetEntity<T>(out T? entity) where T : class => throw new NotImplementedException();

    public bool IsPositionInFov(float fov, Vector3 position) => throw new NotImplementedException();

    public virtual bool CanDoActions() => throw new NotImplementedException();

    public void OnLaunchDamageEntity(
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        AimPosition aimPosition
    ) => throw new NotImplementedException();
}
