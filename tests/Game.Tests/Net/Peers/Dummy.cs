/*
 * Replaces the damage calculation with a fixed cost, so the amounts, weapon, skill and seed passed
 * in have no effect. Ten hits raise Hits to 10 and take 10 off CurrentHp in all.
 */
namespace Net;

/// <summary>Something to hit: each hit costs one point of life.</summary>
public sealed class Dummy : DamageableEntity
{
    public override int MaxHp => 100;

    public int Hits { get; private set; }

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
        out int totalDamage)
    {
        Hits++;
        combatAmountType = CombatAmountType.NormalDamage;
        totalDamage = 1;
        CurrentHp -= totalDamage;
    }
}
