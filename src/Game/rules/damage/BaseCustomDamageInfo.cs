/*
 * Base for attacks that bring their own launching, reach and hit limit; DamageInfo hands over to
 * LaunchDamageEntity when its type is Custom.
 */
namespace Torvane;

public abstract partial class BaseCustomDamageInfo : Definition, IDamageInfo
{
    /// <summary>
    /// Stagger and aim arrive unprocessed, so an implementation works out the origin and calls
    /// onOriginPrepared itself.
    /// </summary>
    public abstract void LaunchDamageEntity(
        BaseCharacterEntity attacker,
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Vector3 fireStagger,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        AimPosition aimPosition,
        DamageOriginPreparedDelegate? onOriginPrepared,
        DamageHitDelegate? onHit
    );

    public abstract Transform? GetDamageTransform(BaseCharacterEntity attacker, bool isLeftHand);

    public abstract float GetDistance();

    public abstract float GetFov();

    public abstract bool IsHitReachedMax(int alreadyHitCount);

    public virtual void PrepareRelatesData() { }

    /// <summary>
    /// False unless a subclass overrides it.
    /// </summary>
    public virtual bool ValidatedByHitRegistrationManager() => false;
}
