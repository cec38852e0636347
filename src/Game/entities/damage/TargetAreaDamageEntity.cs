/*
 * Strikes an area at the moments listed in applyDamageTime: on the server, OnFrame compares the
 * next entry with the time since _lastAppliedTime and calls ApplyDamageToAll when it is due. Setup
 * starts the list anew.
 */
namespace Torvane;

/// <summary>An area that strikes at chosen moments, as its effects do.</summary>
public partial class TargetAreaDamageEntity : AreaDamageEntity
{
    /// <summary>Seconds after it was set up, in their order.</summary>
    public float[] applyDamageTime = [];
    /// <summary>
    /// Next entry to apply; once it reaches the length of the list, no more strikes follow.
    /// </summary>
    private int _applyDamageIndex;

    public override void Setup(
        EntityInfo instigator,
        CharacterItem? weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        DamageHitDelegate? onHit,
        float areaDuration,
        float applyDuration
    )
    {
        base.Setup(
            instigator, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, onHit, areaDuration, applyDuration);
        _applyDamageIndex = 0;
    }

    public override void ApplyDamageTo(DamageableHitBox? target)
    {
        if (target.IsDead() || target.IsImmune || target.IsInSafeArea || !MayHurt(target, canApplyDamageToUser, canApplyDamageToAllies, out _))
            return;
        // Only characters can take the skill's status effect, and they get it before the damage;
        // other targets are just damaged.
        if (_skill.Exists() && target.Entity is BaseCharacterEntity character)
            _skill.applyStatusEffect.ApplyStatusEffect(_skillLevel, _instigator, _weapon, character);
        ApplyDamageWithoutConditionCheck(target);
    }

    protected override void OnFrame()
    {
        // At most one entry is used per frame, so overdue ones follow in the next frames. With 0.5
        // and 1.5, a frame at 0.6 strikes and the next strike waits for 1.5. An entry smaller than
        // the one before it would wait behind that one.
        if (!IsServer
            || _applyDamageIndex >= applyDamageTime.Length
            || applyDamageTime[_applyDamageIndex] > Time.UnscaledNow - _lastAppliedTime)
            return;
        _applyDamageIndex++;
        ApplyDamageToAll();
    }
}
