/*
 * Holds the table of character stat rolls that RandomCharacterStats walks, once for plain amounts
 * and once for rates. Each entry asks the ranges whether its stat applies and, only if so, draws a
 * value and stores it through Set. All entries share one seeded random, so each draw shifts
 * whatever comes later. The table is static and shared by all items; the walker copies it into a
 * list before shuffling, which keeps this order intact. Items of other versions depend on the
 * order as well, since their shuffle starts from it.
 */
namespace Torvane;

public partial class ItemRandomBonusCache
{
    /// <summary>
    /// One roll of one stat. It returns true only when the stat applied, and the caller counts just
    /// those against the item's cap. The ranges come by read-only reference and are not changed by
    /// a roll, while stats comes by ref because the roll writes straight into the caller's copy. A
    /// roll that returns false leaves its field as it was. The lambdas below are static, so they
    /// capture nothing, and whatever a roll needs must arrive through these three parameters.
    /// </summary>
    private delegate bool StatRoll(in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats);

    // Items of version 0 roll in this order, so it may never change.
    private static readonly StatRoll[] statRolls =
    [
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyHp(random) && Set(out stats.hp, ranges.GetRandomedHp(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyHpRecovery(random) && Set(out stats.hpRecovery, ranges.GetRandomedHpRecovery(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyHpLeechRate(random) && Set(out stats.hpLeechRate, ranges.GetRandomedHpLeechRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyMp(random) && Set(out stats.mp, ranges.GetRandomedMp(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyMpRecovery(random) && Set(out stats.mpRecovery, ranges.GetRandomedMpRecovery(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyMpLeechRate(random) && Set(out stats.mpLeechRate, ranges.GetRandomedMpLeechRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyStamina(random) && Set(out stats.stamina, ranges.GetRandomedStamina(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyStaminaRecovery(random) && Set(out stats.staminaRecovery, ranges.GetRandomedStaminaRecovery(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyStaminaLeechRate(random) && Set(out stats.staminaLeechRate, ranges.GetRandomedStaminaLeechRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyFood(random) && Set(out stats.food, ranges.GetRandomedFood(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyWater(random) && Set(out stats.water, ranges.GetRandomedWater(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyAccuracy(random) && Set(out stats.accuracy, ranges.GetRandomedAccuracy(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyEvasion(random) && Set(out stats.evasion, ranges.GetRandomedEvasion(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyCriRate(random) && Set(out stats.criRate, ranges.GetRandomedCriRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyCriDmgRate(random) && Set(out stats.criDmgRate, ranges.GetRandomedCriDmgRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyBlockRate(random) && Set(out stats.blockRate, ranges.GetRandomedBlockRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyBlockDmgRate(random) && Set(out stats.blockDmgRate, ranges.GetRandomedBlockDmgRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyMoveSpeed(random) && Set(out stats.moveSpeed, ranges.GetRandomedMoveSpeed(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyAtkSpeed(random) && Set(out stats.atkSpeed, ranges.GetRandomedAtkSpeed(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyWeightLimit(random) && Set(out stats.weightLimit, ranges.GetRandomedWeightLimit(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplySlotLimit(random) && Set(out stats.slotLimit, ranges.GetRandomedSlotLimit(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyGoldRate(random) && Set(out stats.goldRate, ranges.GetRandomedGoldRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyExpRate(random) && Set(out stats.expRate, ranges.GetRandomedExpRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyItemDropRate(random) && Set(out stats.itemDropRate, ranges.GetRandomedItemDropRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyJumpHeight(random) && Set(out stats.jumpHeight, ranges.GetRandomedJumpHeight(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyHeadDamageAbsorbs(random) && Set(out stats.headDamageAbsorbs, ranges.GetRandomedHeadDamageAbsorbs(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyBodyDamageAbsorbs(random) && Set(out stats.bodyDamageAbsorbs, ranges.GetRandomedBodyDamageAbsorbs(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyFallDamageAbsorbs(random) && Set(out stats.fallDamageAbsorbs, ranges.GetRandomedFallDamageAbsorbs(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyGravityRate(random) && Set(out stats.gravityRate, ranges.GetRandomedGravityRate(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyPrecision(random) && Set(out stats.precision, ranges.GetRandomedPrecision(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyCriResist(random) && Set(out stats.critResistance, ranges.GetRandomedCriResist(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyControl(random) && Set(out stats.control, ranges.GetRandomedControl(random)),
        static (in RandomCharacterStats ranges, SeededRandom random, ref CharacterStats stats) =>
            ranges.ApplyControlResist(random) && Set(out stats.controlResistance, ranges.GetRandomedControlResist(random)),
    ];

    /// <summary>
    /// Turns an assignment into an expression that is true, so that a roll can be written as one
    /// condition. As it stands to the right of &amp;&amp;, neither it nor the GetRandomed call in
    /// its arguments runs when Apply says no, so a refused stat draws no value. If hp applies and
    /// draws 12, stats.hp becomes 12 and the roll returns true; if hp is refused, stats.hp keeps
    /// its value and the roll returns false.
    /// </summary>
    private static bool Set<T>(out T field, T value)
    {
        // The value replaces what the field held and is not added to it, unlike the tables of
        // attributes and elements, whose amounts go through the Combine helpers.
        field = value;
        // Constantly true, even for a drawn value of 0, so a stat that applied takes up a place
        // under the cap whatever its size.
        return true;
    }
}
