namespace Torvane;

/// <summary>Carries the damage of an attack to where it hits. It flies on every device; only the server hurts.</summary>
public abstract partial class BaseDamageEntity : EffectPoolDescriptor
{
    protected EntityInfo _instigator;
    protected CharacterItem? _weapon;
    protected int _simulateSeed;
    protected byte _triggerIndex;
    protected byte _spreadIndex;
    protected Dictionary<DamageElement, MinMaxFloat> _damageAmounts = [];
    protected BaseSkill? _skill;
    protected int _skillLevel;
    protected DamageHitDelegate? _onHit;

    public virtual void Setup(
        EntityInfo instigator,
        CharacterItem? weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        DamageHitDelegate? onHit
    )
    {
        _instigator = instigator;
        _weapon = weapon;
        _simulateSeed = simulateSeed;
        _triggerIndex = triggerIndex;
        _spreadIndex = spreadIndex;
        _damageAmounts = damageAmounts;
        _skill = skill;
        _skillLevel = skillLevel;
        _onHit = onHit;
    }

    /// <summary>A player's own device reports what its missiles hit; the server then judges the report instead.</summary>
    public virtual void ApplyDamageTo(DamageableHitBox? target)
    {
        if (target.IsDead() || !target.CanReceiveDamageFrom(_instigator))
            return;
        _onHit?.Invoke(_simulateSeed, _triggerIndex, _spreadIndex, target.DamageableEntity.ObjectId, target.Index, target.Transform.Position);
        if (!IsServer || CurrentGameManager.HitRegistrationManager.WillProceedHitRegByClient(this, _instigator))
            return;
        target.ReceiveDamage(Transform.Position, _instigator, _damageAmounts, _weapon, _skill, _skillLevel, _simulateSeed);
    }

    /// <summary>Areas and explosions may hurt the attacker and his friends, too.</summary>
    protected bool MayHurt(DamageableHitBox target, bool canHurtUser, bool canHurtAllies, out bool isEnemy)
    {
        isEnemy = false;
        if (target.DamageableEntity.ObjectId == _instigator.ObjectId)
            return canHurtUser;
        if (target.Entity is BaseCharacterEntity character && character.IsAlly(_instigator))
            return canHurtAllies;
        return isEnemy = true;
    }

    /// <summary>For areas and explosions, which ask by rules of their own whom they hurt.</summary>
    protected void ApplyDamageWithoutConditionCheck(DamageableHitBox target) =>
        target.ReceiveDamageWithoutConditionCheck(
            Transform.Position, _instigator, _damageAmounts, _weapon, _skill, _skillLevel, SharedRandom.Range(0, 255));
}
