/*
 * Works out what a blow does to this character and what follows from it. ApplyReceiveDamage rolls
 * the hit, sums the damage of the elements, applies bonuses, armour, limits and block in a fixed
 * order, and takes from the hit points what shield and summons leave over. ReceivedDamage gets the
 * resulting type and total and handles the reactions: openings, interrupted casts, debuffs and
 * death. Counters and reflected damage go through ReceivingReflectDamage, which rolls no hit and
 * so can't set off another counter.
 */
namespace Torvane;

public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// Ability values and shares are ten-thousandths: 500 means 5 %.
    /// </summary>
    private const float Fixed = 10000;
    /// <summary>
    /// Caps the stat before the roll: 5000 counts as 3000, a chance of about 30 %.
    /// </summary>
    private const int MostTrueDamageChance = 3000;
    private const float TrueDamageRate = 1.3f;
    private const float LeftOnPlayer = 0.2f;
    private const float LongestOpening = 3;

    /// <summary>
    /// Minus infinity lets the first opening through, whatever the time is.
    /// </summary>
    private double _openingUsedAt = double.NegativeInfinity;

    protected override void ApplyReceiveDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed,
        out CombatAmountType combatAmountType,
        out int totalDamage
    )
    {
        combatAmountType = CombatAmountType.Miss;
        totalDamage = 0;
        // Both results are set by now, so a blow without a character behind it, or before the
        // totals exist, counts as a miss.
        if (CachedData is null || !instigator.TryGetEntity(out BaseCharacterEntity? attacker))
            return;
        // A hit without any amounts sums up to 0, yet still costs 1 in the end because of the
        // lower limit on the total.
        damageAmounts ??= [];
        ExpectBlow(attacker);
        NotifyEnemySpotted(attacker);
        attacker.NotifyEnemySpotted(this);

        var rule = CurrentGameplayRule;
        var isTrue =
            attacker.CachedData is not null
            && SharedRandom.Range(0, 10001) < Math.Min(attacker.CachedData.Stats.trueDamage, MostTrueDamageChance);
        var isHit = rule.RandomAttackHitOccurs(
            fromPosition,
            attacker,
            this,
            damageAmounts,
            weapon,
            skill,
            skillLevel,
            randomSeed,
            out var isCritical,
            out var isBlocked
        );
        if (!isHit)
        {
            // A miss keeps the type and total set at the start; only the counter for evading can
            // still hurt the attacker.
            Counter(attacker, SpecialAbility.EvadeCounter);
            return;
        }
        combatAmountType = isTrue ? CombatAmountType.TrueDamage : CombatAmountType.NormalDamage;
        var (damage, unresisted) = (0f, 0f);
        foreach (var (element, amount) in damageAmounts)
        {
            var rolled = rule.RandomAttackDamage(fromPosition, attacker, this, element, amount, weapon, skill, skillLevel, randomSeed);
            // Summed without resistance even for normal damage, to find below how much the
            // resistances let through.
            unresisted += rolled;
            damage += isTrue ? rolled : element.GetDamageReducedByResistance(CachedData.Resistances, CachedData.Armors, rolled);
        }
        // With 200 rolled and 150 left this is 0.75. It is 1 for true damage, and also when
        // nothing was rolled, which avoids dividing by zero. LimitBlow needs it, because the
        // damage itself has been changed several times by then.
        var leftByResistance = unresisted > 0 ? MathF.Min(damage / unresisted, 1) : 1;
        damage += GetDamageIncrease(attacker, damage);
        damage *= attacker.TierRateAgainst(ArmorTier);
        if (isTrue)
            damage *= TrueDamageRate;
        if (Bowshot.IsIntoHead(position, attacker, this, weapon, skill))
        {
            damage *= Bowshot.IntoHead;
            combatAmountType = isTrue ? combatAmountType : CombatAmountType.CriticalDamage; // it looks and sounds like one
        }
        // Players take a fifth of one and a half times the damage, less armour: 1000 against
        // armour of 300 gives (1500 - 300) * 0.2 = 240, and 300 if the armour doesn't count. The
        // step needs an armour entry for the default element. The result is at least 1, so strong
        // armour can't turn a blow into healing.
        if (this is BasePlayerCharacterEntity
            && CachedData.Armors.TryGetValue(GameInstance.Singleton.DefaultDamageElement, out var armor))
            damage = MathF.Max((damage * 1.5f - (isTrue || rule.IsArmourVain(attacker, this) ? 0 : armor)) * LeftOnPlayer, 1);
        if (isCritical)
        {
            Counter(attacker, SpecialAbility.CriticalCounter);
            // Comes after armour has been subtracted, so the critical bonus multiplies only what
            // got through.
            damage = rule.GetCriticalDamage(attacker, this, damage);
            if (!isTrue)
                combatAmountType = CombatAmountType.CriticalDamage;
        }
        // The limit sees the critical bonus but not the block, so a block still lowers a blow that
        // was cut to the limit.
        damage = rule.LimitBlow(attacker, this, damage, leftByResistance, skill);
        if (isBlocked && !isTrue)
        {
            damage = rule.GetBlockDamage(attacker, this, damage);
            combatAmountType = CombatAmountType.BlockedDamage;
        }
        totalDamage = rule.GetTotalDamage(fromPosition, instigator, this, damage, weapon, skill, skillLevel);
        // The reduction below works on the raised total: 1000 with an increase of 500 becomes
        // 1050, and a reduction of 1000 then takes 105 off, leaving 945.
        if (attacker.SpecialAbilityDict.TryGetValue(SpecialAbility.IncreaseTotalDamage, out var increase))
            totalDamage += Numbers.CeilToInt((float)totalDamage * increase.Value / Fixed);
        if (SpecialAbilityDict.TryGetValue(SpecialAbility.ReduceDamage, out var reduce))
            totalDamage -= Numbers.CeilToInt((float)totalDamage * reduce.Value / Fixed);
        totalDamage = Math.Max(totalDamage, 1);

        // Only the hit points are spared by the shield; totalDamage stays whole for whoever reads
        // it afterwards.
        var hpDamage = rule.ReduceDamageByShieldPoints(attacker, this, totalDamage);
        if (hpDamage < 1)
            return;
        // Must come before the hit points fall, because it compares the damage with what the
        // character still has.
        RollBleeding(attacker, hpDamage);
        CurrentHp -= ShareDamageToSummons(hpDamage, instigator);
    }

    /// <summary>Whether or not it will hit.</summary>
    protected virtual void ExpectBlow(BaseCharacterEntity attacker) { }

    public override void ReceivedDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CombatAmountType combatAmountType,
        int totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        base.ReceivedDamage(
            position,
            fromPosition,
            instigator,
            damageAmounts,
            combatAmountType,
            totalDamage,
            weapon,
            skill,
            skillLevel,
            buff,
            isDamageOverTime
        );
        // The attacker stays null when no character is behind the damage; the rule is told all the
        // same.
        instigator.TryGetEntity(out BaseCharacterEntity? attacker);
        CurrentGameplayRule.OnCharacterReceivedDamage(
            attacker,
            this,
            combatAmountType,
            totalDamage,
            weapon,
            skill,
            skillLevel,
            buff,
            isDamageOverTime
        );
        if (combatAmountType == CombatAmountType.Miss)
            return;
        // A critical hit with true damage keeps the type TrueDamage, and a blocked one becomes
        // BlockedDamage, so neither opens anything here.
        if (combatAmountType == CombatAmountType.CriticalDamage && attacker.Exists() && IsOpenTo(attacker))
            attacker.UseOpening(skill);
        InterruptCastingSkill();
        if (this.IsDead())
        {
            // The blow has only lowered the hit points. This brings them back to 0 and leads to
            // Die, which ignores a death already handled.
            ValidateRecovery(instigator);
            return;
        }
        SkillAndBuffComponent.OnAttacked();
        // Damage dealt by a buff names that buff and stops here; otherwise a debuff that hurts
        // would renew itself with each of its own ticks.
        if (buff is null && skill.Exists() && skill.IsDebuff)
            ApplyBuff(skill.DataId, BuffType.SkillDebuff, skillLevel, instigator, weapon);
    }

    /// <summary>Whoever strikes at the right moment may strike once more, but not on and on as long as his foe is open.</summary>
    public void UseOpening(BaseSkill? skill)
    {
        // The skill must be meant for openings and still be cooling down, and the last opening
        // must be at least 3 back: one used at 10 refuses another at 12 and allows it at 13.
        if (skill is not { isForOpenings: true } || Time.Now - _openingUsedAt < LongestOpening
            || this.IndexOfSkillUsage(SkillUsageType.Skill, skill.DataId) is not (>= 0 and var index))
            return;
        // Noted only when a cooldown really ends, so a refused attempt doesn't lengthen the wait.
        _openingUsedAt = Time.Now;
        SkillUsages.RemoveAt(index);
    }

    /// <summary>Damage that comes back from a hit of this character's own.</summary>
    public void ReceivingReflectDamage(BaseCharacterEntity reflector, int damageAmount)
    {
        if (CurrentHp < 1)
            return;
        // Recorded before the shield takes its part, so the reflector is credited with the full
        // amount.
        if (this is MonsterCharacterEntity { IsSummoned: false } monster)
            monster.RecordRecivingDamage(reflector, damageAmount);
        damageAmount = CurrentGameplayRule.ReduceDamageByShieldPoints(reflector, this, damageAmount);
        if (damageAmount < 1)
            return;
        CurrentHp = Math.Max(CurrentHp - damageAmount, 0);
        if (CurrentHp < 1)
            Die(reflector.GetInfo());
    }

    private float GetDamageIncrease(BaseCharacterEntity attacker, float damage)
    {
        // Both bonuses are taken from the same base damage and added up, so neither multiplies the
        // other.
        var result = 0f;
        if (attacker.SpecialAbilityDict.TryGetValue(SpecialAbility.IncreaseBaseDamage, out var increase))
            result += damage * increase.Value / Fixed;
        var accuracy = attacker.CachedData.Stats.accuracy;
        var evasion = CachedData.Stats.evasion;
        // Grows with the lead of accuracy over evasion and is full from twice the evasion on, or
        // when there is no evasion: 1000 damage with a value of 2000 then gains 200.
        if (attacker.SpecialAbilityDict.TryGetValue(SpecialAbility.AccuracyDamage, out var aimed) && accuracy > evasion)
            result += damage * (evasion > 0 ? MathF.Min(accuracy / evasion - 1, 1) : 1) * aimed.Value / Fixed;
        return result;
    }

    private void Counter(BaseCharacterEntity attacker, SpecialAbility ability)
    {
        // Rests on this character's own weapon, not on the blow it answers, and counts a weapon
        // below 1000 as 1000: an average of 600 with a value of 5000 returns 500.
        if (SpecialAbilityDict.TryGetValue(ability, out var data))
            attacker.ReceivingReflectDamage(this, Numbers.CeilToInt(MathF.Max(WeaponDamageAvarage, 1000) * data.Value / Fixed));
    }

    private void RollBleeding(BaseCharacterEntity attacker, int damage)
    {
        // Only monsters make players bleed, and a blow that would use up the remaining hit points
        // isn't worth a roll.
        if (this is not BasePlayerCharacterEntity || attacker is not BaseMonsterCharacterEntity || damage >= CurrentHp)
            return;
        // The chance is half the share of all hit points lost: 300 of 1000 gives 15 %. Up to and
        // including the immunity level nobody bleeds.
        if (Level <= CurrentGameplayRule.GetStatusEffectImmunityLevel() || SharedRandom.Unit >= 0.5f * damage / MaxHp)
            return;
        if (GameInstance.Bleeding.statusEffect.Exists())
            GameInstance.Bleeding.ApplyStatusEffect(defaultBleedingLevel, GetInfo(), null, this);
        else
            Log.Error("Bleeding Status not found!");
    }

    private int ShareDamageToSummons(int damage, EntityInfo instigator)
    {
        var share = CachedData.Stats.shareDamageToSummon;
        if (share < 1)
            return damage;
        var count = 0;
        foreach (var summon in summons)
        {
            if (summon.type != SummonType.Skill || summon.CacheEntity is not { } creature || !creature.Exists())
                continue;
            creature.CurrentHp -= Numbers.CeilToInt(damage * (1 - 2 * share / Fixed));
            // Clamps the creature's vitals and lets it die if the blow was too much, with the same
            // instigator as killer.
            creature.ValidateRecovery(instigator);
            count++;
        }
        // Each creature that was struck takes the share off once: 1000 damage, a share of 1000 and
        // two creatures leave 800 for the owner.
        return Numbers.CeilToInt(damage * (1 - count * share / Fixed));
    }
}
