/*
 * Completes the common rule with formulas for hit, critical and block chances, damage, recovery,
 * respawn, death penalties and leech. The base class supplies the settings, the tests for hunger
 * and thirst and the PK tiers, and calls Leech after a hit. Chances and the blocked share are kept
 * between a common floor and a cap, so no stat makes them impossible, and criticals and blocks
 * never become certain.
 */
namespace Torvane;

/// <summary>A plain rule: everybody heals fast and gets hungry fast, armour counts, and who has died comes back whole.</summary>
public partial class DefaultGameplayRule : CommonGameplayRule
{
    public const float maxCriRate = 0.75f;
    public const float maxBlockRate = 0.5f;
    public const float maxBlockDmgRate = 0.75f;

    /// <summary>
    /// The floor for hit, critical and block chances and for the blocked share: a stat of 0 still
    /// counts as 5%.
    /// </summary>
    private const float LeastRate = 0.05f;

    /// <summary>
    /// Multiplies twice the accuracy's share by the attacker's share of the levels. Accuracy 60
    /// against evasion 40 gives 1.2, and equal levels halve that to 0.6. With an evasion of 0 the
    /// factor is 2, so equal levels make a sure hit.
    /// </summary>
    public override float GetHitChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver)
    {
        var (accuracy, evasion) = (attacker.CachedData.Stats.accuracy, damageReceiver.CachedData.Stats.evasion);
        var chance = accuracy == 0 || evasion == 0 ? 2 : 2 * accuracy / (accuracy + evasion);
        // A level of 0 on either side leaves the levels out. The cast is needed, as whole numbers
        // would divide to 0.
        if (attacker.Level != 0 && damageReceiver.Level != 0)
            chance *= (float)attacker.Level / (attacker.Level + damageReceiver.Level);
        // NaN needs its own test because Math.Clamp would let it through.
        return float.IsNaN(chance) ? LeastRate : Math.Clamp(chance, LeastRate, 1);
    }

    public override float GetCriticalChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) =>
        Math.Clamp(attacker.CachedData.Stats.criRate, LeastRate, maxCriRate);

    public override float GetBlockChance(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver) =>
        Math.Clamp(damageReceiver.CachedData.Stats.blockRate, LeastRate, maxBlockRate);

    /// <summary>Armour of 100 halves what resistance has left.</summary>
    public override float GetDamageReducedByResistance(
        Dictionary<DamageElement, float> damageReceiverResistances,
        Dictionary<DamageElement, float> damageReceiverArmors,
        float damageAmount,
        DamageElement? damageElement
    )
    {
        // Settled first, because both the resistance and the armour are looked up by element.
        if (!damageElement.Exists())
            damageElement = GameInstance.Singleton.DefaultDamageElement;
        var damage = base.GetDamageReducedByResistance(damageReceiverResistances, damageReceiverArmors, damageAmount, damageElement);
        // 80 damage against armour of 100 becomes 40, and against 300 it becomes 20. Negative
        // armour counts as 0, so it cannot raise damage or bring the divisor to 0.
        return damageReceiverArmors.TryGetValue(damageElement, out var armor) ? damage * 100 / (100 + MathF.Max(0, armor)) : damage;
    }

    /// <summary>
    /// The rate is the whole factor, not an extra: 1.5 turns 100 into 150.
    /// </summary>
    public override float GetCriticalDamage(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage) =>
        damage * attacker.CachedData.Stats.criDmgRate;

    /// <summary>
    /// The rate is the share taken away: 0.9 is capped at 0.75 and leaves 25 of 100, while 0 still
    /// takes 5.
    /// </summary>
    public override float GetBlockDamage(BaseCharacterEntity attacker, BaseCharacterEntity damageReceiver, float damage) =>
        damage - damage * Math.Clamp(damageReceiver.CachedData.Stats.blockDmgRate, LeastRate, maxBlockDmgRate);

    /// <summary>
    /// Rounds down, so a hit of less than 1 does no damage.
    /// </summary>
    public override int GetTotalDamage(
        Vector3 fromPosition,
        EntityInfo instigator,
        DamageableEntity damageReceiver,
        float totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel
    ) => Numbers.FloorToInt(totalDamage);

    public override float GetRecoveryUpdateDuration() => 1;

    /// <summary>
    /// Hunger stops HP recovery entirely. Otherwise a fixed amount and a share of the maximum add
    /// up: 5 and 0.02 of 500 give 15.
    /// </summary>
    public override float GetRecoveryHpPerSeconds(BaseCharacterEntity character) =>
        IsHungry(character) ? 0 : character.CachedData.Stats.hpRecovery + hpRecoveryRatePerSeconds * character.MaxHp;

    /// <summary>
    /// MP depends on thirst, not on hunger.
    /// </summary>
    public override float GetRecoveryMpPerSeconds(BaseCharacterEntity character) =>
        IsThirsty(character) ? 0 : character.CachedData.Stats.mpRecovery + mpRecoveryRatePerSeconds * character.MaxMp;

    public override float GetRecoveryStaminaPerSeconds(BaseCharacterEntity character) =>
        staminaRecoveryPerSeconds + character.CachedData.Stats.staminaRecovery;

    public override void OnCharacterRespawn(ICharacterData character)
    {
        var caches = character.GetCaches();
        (character.CurrentHp, character.CurrentMp, character.CurrentStamina) = (caches.MaxHp, caches.MaxMp, caches.MaxStamina);
        (character.CurrentFood, character.CurrentWater) = (caches.MaxFood, caches.MaxWater);
    }

    /// <summary>
    /// Two cases cost something: a PK death by a player, and any other death not caused by a
    /// player. The remaining pairs, such as a duel lost to a player, leave every result at 0.
    /// </summary>
    public override void GetPlayerDeadPunishment(
        DeadPunishmentType type,
        BasePlayerCharacterEntity player,
        BaseCharacterEntity? attacker,
        out int decreaseExp,
        out int decreaseGold,
        out int decreaseItems,
        out int attackerPkPoint
    )
    {
        decreaseGold = decreaseItems = attackerPkPoint = 0;
        var percentage = 0f;
        var isKilledByPlayer = attacker.Exists() && attacker is BasePlayerCharacterEntity;
        if (type == DeadPunishmentType.PK && isKilledByPlayer)
        {
            // The tier of the dead player sets the loss, not the killer's. Below the lowest tier
            // nothing is lost, but the killer still gets points.
            if (TryGetPkData(player, out var data))
            {
                percentage = SharedRandom.Range(data.expDecreasePercentMin, data.expDecreasePercentMax);
                decreaseGold = SharedRandom.Range(data.goldDecreaseMin, data.goldDecreaseMax);
                decreaseItems = SharedRandom.Range(data.itemDecreaseMin, data.itemDecreaseMax);
            }
            attackerPkPoint = pkPointEachKills;
        }
        else if (type != DeadPunishmentType.PK && !isKilledByPlayer)
        {
            // A loss of 10% with a guild share of 0.3 becomes 7%.
            percentage = expLostPercentageWhenDeath * (1 - GetShareKeptByGuild(player));
            decreaseItems = SharedRandom.Range(itemDecreaseOnDeadMin, itemDecreaseOnDeadMax);
        }
        // A percentage of what the next level needs, not of what the player holds, rounded up: 5%
        // of 250 is 13.
        decreaseExp = Numbers.CeilToInt(percentage * player.GetNextLevelExp() * 0.01f);
    }

    /// <summary>
    /// HP is only added to the attacker, as the damage itself is the receiver's loss, while MP and
    /// stamina move from one to the other.
    /// </summary>
    protected override void Leech(BaseCharacterEntity attacker, BaseCharacterEntity receiver, int damage)
    {
        var stats = attacker.CachedData.Stats;
        // Rounds up, so a rate of 0.05 on 30 damage gives 2, and any positive share gives at least
        // 1.
        if (Numbers.CeilToInt(stats.hpLeechRate * damage) is var hp and not 0)
        {
            attacker.CurrentHp = Within(attacker.CurrentHp, hp, attacker.MaxHp);
            Show(CombatAmountType.HpLeech, hp);
        }
        if (Numbers.CeilToInt(stats.mpLeechRate * damage) is var mp and not 0)
        {
            attacker.CurrentMp = Within(attacker.CurrentMp, mp, attacker.MaxMp);
            receiver.CurrentMp = Within(receiver.CurrentMp, -mp, receiver.MaxMp);
            Show(CombatAmountType.MpLeech, mp);
        }
        if (Numbers.CeilToInt(stats.staminaLeechRate * damage) is var stamina and not 0)
        {
            attacker.CurrentStamina = Within(attacker.CurrentStamina, stamina, attacker.MaxStamina);
            receiver.CurrentStamina = Within(receiver.CurrentStamina, -stamina, receiver.MaxStamina);
            Show(CombatAmountType.StaminaLeech, stamina);
        }

        // Shows the amount worked out from the damage, even where Within let less of it through.
        void Show(CombatAmountType type, int amount) => attacker.CallAllAppendCombatText(type, HitEffectsSourceType.None, 0, amount);
    }
}
