/*
 * Governs how characters recover, hunger and thirst, and what they have after a respawn. Recovery
 * of life and mana is reckoned for one interval of recoveryDuration and divided by its length, so
 * that callers get amounts per second. Hunger stops the first and thirst the second, while stamina
 * heeds neither.
 */
namespace Torvane;

public partial class BrevantGameplayRule
{
    /// <summary>
    /// This level still recovers in full; the next is the first to be slowed.
    /// </summary>
    private const int LastSparedLevel = 3;
    private const float RecoversInFight = 0.25f;

    public override int GetStatusEffectImmunityLevel() => PlayerImmuneToStatusEffectUntilLevel;

    public override float GetItemDropDeadDuration() => ItemDropDeadDuration;

    public override float GetRecoveryUpdateDuration() => recoveryDuration;

    public override float GetRecoveryHpPerSeconds(BaseCharacterEntity character)
    {
        if (IsHungry(character))
            return 0;
        var stats = character.CachedData.Stats;
        // A positive regenHP, in percent, replaces the general rate and isn't added to it.
        var rate = stats.regenHP > 0 ? stats.regenHP / 100 : hpRecoveryRatePerSeconds;
        // Or the small blows of a fight would never add up. Beginners are spared.
        if (character is BasePlayerCharacterEntity { Level: > LastSparedLevel } player && player.HuntersTurn.IsPreyFighting)
            rate *= RecoversInFight;
        // At a rate of 0.02, 500 life and no flat recovery, 10 are spread over 8 seconds: 1.25 per
        // second. A fight has cut only the rate, not hpRecovery.
        return (stats.hpRecovery + rate * character.MaxHp) / GetRecoveryUpdateDuration();
    }

    public override float GetRecoveryMpPerSeconds(BaseCharacterEntity character)
    {
        if (IsThirsty(character))
            return 0;
        var stats = character.CachedData.Stats;
        // Chosen as for life, but a fight doesn't slow it.
        var rate = stats.regenMP > 0 ? stats.regenMP / 100 : mpRecoveryRatePerSeconds;
        return (stats.mpRecovery + rate * character.MaxMp) / GetRecoveryUpdateDuration();
    }

    /// <summary>
    /// Only the character's own stat is meant per interval; the base is per second already and
    /// mustn't be divided.
    /// </summary>
    public override float GetRecoveryStaminaPerSeconds(BaseCharacterEntity character) =>
        staminaRecoveryPerSeconds + character.CachedData.Stats.staminaRecovery / GetRecoveryUpdateDuration();

    public override float GetDecreasingFoodPerSeconds(BaseCharacterEntity character)
    {
        if (character is BaseMonsterCharacterEntity)
            return 0;
        return character.IsInSafeArea ? foodDecreasePerSecondsWhileInSafezone : foodDecreasePerSeconds;
    }

    public override float GetDecreasingWaterPerSeconds(BaseCharacterEntity character)
    {
        if (character is BaseMonsterCharacterEntity)
            return 0;
        return character.IsInSafeArea ? waterDecreasePerSecondsWhileInSafezone : waterDecreasePerSeconds;
    }

    public override void OnCharacterRespawn(ICharacterData character)
    {
        // The maxima come from the caches. Each value is set, not added, and rounded up, so half
        // of a maximum of 1 is still 1.
        var caches = character.GetCaches();
        character.CurrentHp = Numbers.CeilToInt(resurrectHpRate * caches.MaxHp);
        character.CurrentMp = Numbers.CeilToInt(resurrectMpRate * caches.MaxMp);
        character.CurrentStamina = Numbers.CeilToInt(resurrectStaminaRate * caches.MaxStamina);
        character.CurrentFood = Numbers.CeilToInt(resurrectFoodRate * caches.MaxFood);
        character.CurrentWater = Numbers.CeilToInt(resurrectWaterRate * caches.MaxWater);
    }

    /// <summary>Equipment keeps its full strength until it breaks.</summary>
    public override float GetEquipmentStatsRate(CharacterItem characterItem) =>
        characterItem.GetMaxDurability() > 0 && characterItem.durability <= 0 ? 0 : 1;

    protected override VipData? FindVip(BasePlayerCharacterEntity player)
    {
        var table = GameInstance.VipDatas;
        // Levels count from 1 and the table from 0. Without a table the comparison is false, so
        // the result is null, as for levels outside it.
        return player.VipLevel >= 1 && player.VipLevel <= table?.Length ? table[player.VipLevel - 1] : null;
    }
}
