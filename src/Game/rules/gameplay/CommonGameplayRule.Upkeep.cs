/*
 * Works out drains, movement rates, load limits, the effect of wear on stats, and battle points.
 * These methods change nothing; they compute from the rule's settings and the character's current
 * values, and the caller applies the result. HP and MP drains share GetLossRate, which asks
 * IsHungry and IsThirsty. Recovery in the derived rule asks the same two, so a change to either
 * moves both drain and recovery.
 */
namespace Torvane;

/// <summary>What keeps a character going between fights. All rates are amounts a second.</summary>
public partial class CommonGameplayRule
{
    /// <summary>
    /// The settings are shares of the maximum: 0.02 with 500 MaxHp costs 10 HP a second.
    /// </summary>
    public override float GetDecreasingHpPerSeconds(BaseCharacterEntity character) =>
        GetLossRate(character, hpDecreaseRatePerSecondsWhenHungry, hpDecreaseRatePerSecondsWhenThirsty) * character.MaxHp;

    public override float GetDecreasingMpPerSeconds(BaseCharacterEntity character) =>
        GetLossRate(character, mpDecreaseRatePerSecondsWhenHungry, mpDecreaseRatePerSecondsWhenThirsty) * character.MaxMp;

    /// <summary>
    /// The sprinting state alone costs nothing. The character must also be on the ground and moving
    /// in some direction, so standing still or being in the air is free.
    /// </summary>
    public override float GetDecreasingStaminaPerSeconds(BaseCharacterEntity character)
    {
        // Tested with a bitwise and, so any one of the four directions is enough.
        const MovementState Walking = MovementState.Forward | MovementState.Backward | MovementState.Left | MovementState.Right;
        var sprints =
            character.ExtraMovementState == ExtraMovementState.IsSprinting
            && character.MovementState.Has(MovementState.IsGrounded)
            && (character.MovementState & Walking) != 0;
        return sprints ? staminaDecreasePerSeconds : 0;
    }

    public override float GetDecreasingFoodPerSeconds(BaseCharacterEntity character) => GetHunger(character, foodDecreasePerSeconds);

    public override float GetDecreasingWaterPerSeconds(BaseCharacterEntity character) => GetHunger(character, waterDecreasePerSeconds);

    /// <summary>
    /// Monsters neither eat nor drink, so their rate is 0.
    /// </summary>
    protected static float GetHunger(BaseCharacterEntity character, float rate) => character is BaseMonsterCharacterEntity ? 0 : rate;

    /// <summary>
    /// Strictly below the limit: with 30, a character with 30 food is not hungry and one with 29
    /// is. A food drain of 0 turns hunger off altogether, whatever food is left.
    /// </summary>
    public override bool IsHungry(BaseCharacterEntity character) =>
        foodDecreasePerSeconds > 0 && character.CurrentFood < hungryWhenFoodLowerThan;

    /// <summary>
    /// Follows the same rule as hunger, with its own drain and limit.
    /// </summary>
    public override bool IsThirsty(BaseCharacterEntity character) =>
        waterDecreasePerSeconds > 0 && character.CurrentWater < thirstyWhenWaterLowerThan;

    /// <summary>
    /// This and the movement rates below are the same for every entity; the argument matters only
    /// to a rule that overrides them.
    /// </summary>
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
        var hands = character.EquipWeapons;
        // The hands may be missing altogether. The test for an empty slot must come before
        // GetItem, whose result is used without a null check.
        if (hands?.rightHand is { } right && right.NotEmptySlot())
            result += right.GetItem()!.Weight;
        if (hands?.leftHand is { } left && left.NotEmptySlot())
            result += left.GetItem()!.Weight;
        return result;
    }

    /// <summary>
    /// The cast drops the fraction: 10.7 from stats with a base of 20 gives 30 slots.
    /// </summary>
    public override int GetLimitSlot(ICharacterData character, CharacterStats stats) =>
        (int)(stats.slotLimit + GameInstance.Singleton.baseSlotLimit);

    /// <summary>
    /// Only carried items take up slots; what is worn or in hand is free.
    /// </summary>
    public override int GetTotalSlot(ICharacterData character, CharacterStats stats) => character.NonEquipItems.GetTotalItemSlot();

    public override float GetEquipmentStatsRate(CharacterItem characterItem) => GetWornStatsRate(characterItem);

    /// <summary>Equipment weakens as it wears.</summary>
    protected static float GetWornStatsRate(CharacterItem characterItem)
    {
        // An item without a maximum cannot wear and keeps its full stats; this also avoids a
        // division by zero.
        var max = characterItem.GetMaxDurability();
        // Goes down in steps, and a bound belongs to the step below it: 51 of 100 gives full
        // stats, 50 gives 0.75, and 5 or less gives nothing, even though the item is not yet
        // broken.
        return max <= 0 ? 1 : (characterItem.durability / max) switch
        {
            > 0.5f => 1,
            > 0.3f => 0.75f,
            > 0.15f => 0.5f,
            > 0.05f => 0.25f,
            _ => 0,
        };
    }

    /// <summary>
    /// A use of a tool costs as much as a normal hit costs a weapon.
    /// </summary>
    public override float GetToolDurabilityLoss() => normalDecreaseWeaponDurability;

    /// <summary>
    /// A weighted sum: 100 hp with a score of 0.5 adds 50. A stat whose score is 0 has no
    /// influence.
    /// </summary>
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

    /// <summary>
    /// Hunger and thirst add up: 0.01 and 0.02 together give 0.03. Monsters suffer from neither.
    /// </summary>
    private float GetLossRate(BaseCharacterEntity character, float whenHungry, float whenThirsty)
    {
        if (character is BaseMonsterCharacterEntity)
            return 0;
        return (IsHungry(character) ? whenHungry : 0) + (IsThirsty(character) ? whenThirsty : 0);
    }
}
