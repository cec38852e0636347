namespace Torvane;

/// <summary>What keeps a character going between fights. All rates are amounts a second.</summary>
public partial class BrevantGameplayRule
{
    public override float GetRecoveryUpdateDuration() => recoveryDuration;

    public override float GetRecoveryHpPerSeconds(BaseCharacterEntity character)
    {
        if (IsHungry(character))
            return 0;
        var stats = character.CachedData.Stats;
        var rate = stats.regenHP > 0 ? stats.regenHP / 100 : hpRecoveryRatePerSeconds;
        return (stats.hpRecovery + rate * character.MaxHp) / GetRecoveryUpdateDuration();
    }

    public override float GetRecoveryMpPerSeconds(BaseCharacterEntity character)
    {
        if (IsThirsty(character))
            return 0;
        var stats = character.CachedData.Stats;
        var rate = stats.regenMP > 0 ? stats.regenMP / 100 : mpRecoveryRatePerSeconds;
        return (stats.mpRecovery + rate * character.MaxMp) / GetRecoveryUpdateDuration();
    }

    public override float GetRecoveryStaminaPerSeconds(BaseCharacterEntity character) =>
        staminaRecoveryPerSeconds + character.CachedData.Stats.staminaRecovery / GetRecoveryUpdateDuration();

    public override float GetDecreasingHpPerSeconds(BaseCharacterEntity character) =>
        GetLossRate(character, hpDecreaseRatePerSecondsWhenHungry, hpDecreaseRatePerSecondsWhenThirsty) * character.MaxHp;

    public override float GetDecreasingMpPerSeconds(BaseCharacterEntity character) =>
        GetLossRate(character, mpDecreaseRatePerSecondsWhenHungry, mpDecreaseRatePerSecondsWhenThirsty) * character.MaxMp;

    public override float GetDecreasingStaminaPerSeconds(BaseCharacterEntity character)
    {
        const MovementState Walking = MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right;
        var sprints =
            character.ExtraMovementState == ExtraMovementState.IsSprinting
            && character.MovementState.Has(MovementState.IsGrounded)
            && (character.MovementState & Walking) != 0;
        return sprints ? staminaDecreasePerSeconds : 0;
    }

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

    public override bool IsHungry(BaseCharacterEntity character) =>
        foodDecreasePerSeconds > 0 && character.CurrentFood < hungryWhenFoodLowerThan;

    public override bool IsThirsty(BaseCharacterEntity character) =>
        waterDecreasePerSeconds > 0 && character.CurrentWater < thirstyWhenWaterLowerThan;

    public override float GetOverweightMoveSpeedRate(BaseGameEntity gameEntity) => moveSpeedRateWhileOverweight;

    public override float GetSprintMoveSpeedRate(BaseGameEntity gameEntity) => moveSpeedRateWhileSprinting;

    public override float GetWalkMoveSpeedRate(BaseGameEntity gameEntity) => moveSpeedRateWhileWalking;

    public override float GetCrouchMoveSpeedRate(BaseGameEntity gameEntity) => moveSpeedRateWhileCrouching;

    public override float GetCrawlMoveSpeedRate(BaseGameEntity gameEntity) => moveSpeedRateWhileCrawling;

    public override float GetSwimMoveSpeedRate(BaseGameEntity gameEntity) => moveSpeedRateWhileSwimming;

    public override float GetLimitWeight(ICharacterData character, CharacterStats stats) => stats.weightLimit;

    /// <summary>Of the weapons only those in hand count.</summary>
    public override float GetTotalWeight(ICharacterData character, CharacterStats stats)
    {
        var result = character.EquipItems.GetTotalItemWeight() + character.NonEquipItems.GetTotalItemWeight();
        if (character.EquipWeapons?.rightHand is { } right && right.NotEmptySlot())
            result += right.GetItem()!.Weight;
        if (character.EquipWeapons?.leftHand is { } left && left.NotEmptySlot())
            result += left.GetItem()!.Weight;
        return result;
    }

    public override int GetLimitSlot(ICharacterData character, CharacterStats stats) =>
        (int)(stats.slotLimit + GameInstance.Singleton.baseSlotLimit);

    public override int GetTotalSlot(ICharacterData character, CharacterStats stats) => character.NonEquipItems.GetTotalItemSlot();

    public override void OnCharacterRespawn(ICharacterData character)
    {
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

    public override float GetBattlePointFromCharacterStats(CharacterStats stats) =>
        stats.hp * hpBattlePointScore
            + stats.hpRecovery * hpRecoveryBattlePointScore
            + stats.hpLeechRate * hpLeechRateBattlePointScore
            + stats.mp * mpBattlePointScore
            + stats.mpRecovery * mpRecoveryBattlePointScore
            + stats.mpLeechRate * mpLeechRateBattlePointScore
            + stats.stamina * staminaBattlePointScore
            + stats.staminaRecovery * staminaRecoveryBattlePointScore
            + stats.staminaLeechRate * staminaLeechRateBattlePointScore
            + stats.food * foodBattlePointScore
            + stats.water * waterBattlePointScore
            + stats.accuracy * accuracyBattlePointScore
            + stats.evasion * evasionBattlePointScore
            + stats.criRate * criRateBattlePointScore
            + stats.criDmgRate * criDmgRateBattlePointScore
            + stats.blockRate * blockRateBattlePointScore
            + stats.blockDmgRate * blockDmgRateBattlePointScore
            + stats.moveSpeed * moveSpeedBattlePointScore
            + stats.atkSpeed * atkSpeedBattlePointScore;

    private float GetLossRate(BaseCharacterEntity character, float whenHungry, float whenThirsty)
    {
        if (character is BaseMonsterCharacterEntity)
            return 0;
        return (IsHungry(character) ? whenHungry : 0) + (IsThirsty(character) ? whenThirsty : 0);
    }
}
