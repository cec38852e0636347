/*
 * Decides whether an attack hits, is critical or is blocked, and how much of its damage resistance
 * and shield let through; falls are reckoned here too. The chances come from abstract methods of
 * the derived rule and are compared with fresh rolls. In RandomAttackHitOccurs the order counts: a
 * critical may save a miss, and an open or stunned receiver overrules what was rolled before.
 */
namespace Torvane;

public partial class CommonGameplayRule
{
    /// <summary>
    /// Divides values kept in ten-thousandths: 2500 becomes 0.25.
    /// </summary>
    protected const float Fixed = 10000;

    public override bool RandomAttackHitOccurs(
        Vector3 fromPosition,
        BaseCharacterEntity? attacker,
        BaseCharacterEntity damageReceiver,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed,
        out bool isCritical,
        out bool isBlocked
    )
    {
        isCritical = isBlocked = false;
        // Without an attacker there are no stats to compare: it hits, neither critical nor
        // blocked.
        if (!attacker.Exists())
            return true;
        var isAimed = skill is not BaseAreaAttackSkill; // what falls on everybody finds nobody's weak spot
        // Haste rules out only the rolled critical. An aimed shot at a beast without a target is
        // critical whatever the roll.
        isCritical = SharedRandom.Unit <= GetCriticalChance(attacker, damageReceiver) && !Bowshot.IsInHaste(attacker, damageReceiver, weapon)
            || isAimed && Bowshot.IsAtBeast(attacker, damageReceiver, weapon) && Bowshot.IsUnexpected(damageReceiver);
        var isHit = skill is HeavyBlow || SharedRandom.Unit <= GetHitChance(attacker, damageReceiver); // that one is evaded on foot
        if (isCritical && !isHit)
            isHit = alwaysHitWhenCriticalOccurs;
        // These can only turn a miss into a hit, never the reverse.
        isHit |= skill?.CanEnd(damageReceiver) == true // it was chosen and timed for that
            || skill is { TakesAtOnce: true }
            || damageReceiver is BaseMonsterCharacterEntity && Bowshot.IsUnexpected(damageReceiver); // nobody steps aside from what he doesn't expect
        isBlocked = SharedRandom.Unit <= GetBlockChance(attacker, damageReceiver);
        var isOpen = damageReceiver.IsOpenTo(attacker);
        // Replaces the earlier result: against an open receiver an aimed blow is always critical,
        // an area skill never.
        if (isOpen)
            isCritical = isAimed;
        if (!damageReceiver.IsStunned && !isOpen)
            return isHit;
        isBlocked = false; // two covers would outweigh a daze
        return true;
    }

    public override float RandomAttackDamage(
        Vector3 fromPosition,
        BaseCharacterEntity? attacker,
        BaseCharacterEntity damageReceiver,
        DamageElement damageElement,
        MinMaxFloat damageAmount,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed
    ) => damageAmount.Random(randomSeed);

    /// <summary>
    /// A share of 1, not a percentage: at 0.3, a roll up to 0.3 hits.
    /// </summary>
    public abstract float GetHitChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver);

    public abstract float GetCriticalChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver);

    public abstract float GetBlockChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver);

    public override float GetDamageReducedByResistance(
        Dictionary<DamageElement, float> damageReceiverResistances,
        Dictionary<DamageElement, float> damageReceiverArmors,
        float damageAmount,
        DamageElement? damageElement
    )
    {
        if (!damageElement.Exists())
            damageElement = GameInstance.Singleton.DefaultDamageElement;
        // No entry means no resistance, and full damage.
        if (!damageReceiverResistances.TryGetValue(damageElement, out var resistance))
            return damageAmount;
        // With a resistance of 0.9 and a maximum of 0.75, 25 of 100 remain. There is no lower
        // bound: -0.2 makes 120 of them.
        return damageAmount - MathF.Min(resistance, damageElement.MaxResistanceAmount) * damageAmount;
    }

    public override int ReduceDamageByShieldPoints(BaseCharacterEntity? attacker, BaseCharacterEntity target, int inputDamage)
    {
        if (target.ShieldPoints < 1)
            return inputDamage;
        // Lessens the blow before the shield takes it, so what passes through is smaller too.
        if (target.SpecialAbilityDict.TryGetValue(SpecialAbility.ImproveShield, out var ability))
            inputDamage -= Numbers.CeilToInt(ability.Value / Fixed * inputDamage);
        // A shield of 30 against 100 ends at 0 and lets 70 through; against 20 it keeps 10 and
        // lets nothing through.
        var left = target.ShieldPoints - inputDamage;
        target.ShieldPoints = Math.Max(0, left);
        return Math.Max(0, -left);
    }

    public override void ApplyFallDamage(BaseCharacterEntity character, Vector3 lastGroundedPosition)
    {
        if (!character.Exists() || character.IsDead())
            return;
        var fall = lastGroundedPosition.Y - character.EntityTransform.Position.Y;
        var span = fallDamageMaxDistance - fallDamageMinDistance;
        // A span of zero or less would make the division below meaningless.
        if (fall <= 0 || fall < fallDamageMinDistance || span <= 0)
            return;
        // Grows evenly from the shortest harmful fall: between 5 and 25, a fall of 15 costs half
        // of full life, and one of 25 all of it.
        var damage = (fall - fallDamageMinDistance) * character.MaxHp / span;
        damage -= damage * character.CachedData.FallDamageAbsorbs;
        // An absorption above 1 would turn damage into healing; it ends at 0.
        var total = Math.Max(0, Numbers.CeilToInt(damage));
        character.CurrentHp -= total;
        character.ReceivedDamage(
            HitBoxPosition.None,
            character.EntityTransform.Position,
            EntityInfo.Empty,
            null,
            CombatAmountType.NormalDamage,
            total,
            null,
            null,
            0,
            null,
            false
        );
        // The dead were turned away at the top, so this death came during the call. With no
        // attacker, the character's own info is passed.
        if (character.IsDead())
            character.ValidateRecovery(character.GetInfo());
    }
}
