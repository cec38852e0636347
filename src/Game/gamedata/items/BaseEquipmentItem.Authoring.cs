/*
 * Fills the fields of an equipment item from code. Most setters replace one field or one part of
 * the requirement, while SetArmorRandomBonus works out several parts of randomBonus from a
 * strength factor. SetRandomBonus replaces the whole bonus, so it has to run before
 * SetArmorRandomBonus, or the rolled ranges are lost.
 */
namespace Torvane;

// For tools that make equipment from tables.
public abstract partial class BaseEquipmentItem
{
    public void SetClass(PlayerCharacter? playerClass) => requirement.availableClass = playerClass;

    public void SetClasses(List<PlayerCharacter>? playerClasses) => requirement.availableClasses = playerClasses;

    /// <summary>
    /// Call this before anything reads RequireAttributeAmounts, which keeps the dictionary it
    /// builds at its first read.
    /// </summary>
    public void SetAttributeRequirements(AttributeAmount[]? amounts) => requirement.attributeAmounts = amounts;

    public void SetLevelRequirement(int level) => requirement.level = level;

    public void SetLevelRequirement(short level) => requirement.level = level;

    public void SetMaxSockets(byte count) => maxSocket = count;

    public void SetRandomBonus(ItemRandomBonus bonus) => randomBonus = bonus;

    public void SetAdditionalDamageAmount(DamageIncremental[] damages) => increaseDamages = damages;

    public void SetEquipmentSet(EquipmentSet? newEquipmentSet) => equipmentSet = newEquipmentSet;

    /// <summary>What armour usually rolls. Bonuses that it doesn't name stay.</summary>
    /// <param name="m">How strong the bonuses are.</param>
    public void SetArmorRandomBonus(int maxRandom, float m, IReadOnlyCollection<DamageElement> elementSet)
    {
        randomBonus.maxRandomStatsAmount = maxRandom;
        // One row for each element, so an empty set clears the array. The factor scales the
        // amounts but not the apply rates: with m = 2 armour runs from 6 to 30, still at 0.3.
        randomBonus.randomArmorAmounts =
            [.. elementSet.Select(element => new ArmorRandomAmount { damageElement = element, minAmount = 3 * m, maxAmount = 15 * m, applyRate = 0.3f })];
        // Much smaller numbers than for armour: with m = 2 they run from 0.02 to 0.07.
        randomBonus.randomResistanceAmounts =
            [.. elementSet.Select(element =>
                new ResistanceRandomAmount { damageElement = element, minAmount = 0.01f * m, maxAmount = 0.035f * m, applyRate = 0.1f })];

        // Starts from zeros and is assigned as a whole below, so a stat that isn't named here ends
        // up at zero, even if randomBonus had a range for it before. With m = 2, HP runs from 6 to
        // 26.
        RandomCharacterStats flat = default;
        (flat.minHp, flat.maxHp, flat.hpApplyRate) = (3 * m, 13 * m, 0.2f);
        (flat.minHpRecovery, flat.maxHpRecovery, flat.hpRecoveryApplyRate) = (3 * m, 13 * m, 0.2f);
        (flat.minMp, flat.maxMp, flat.mpApplyRate) = (3 * m, 13 * m, 0.2f);
        (flat.minMpRecovery, flat.maxMpRecovery, flat.mpRecoveryApplyRate) = (3 * m, 13 * m, 0.2f);
        (flat.minEvasion, flat.maxEvasion, flat.evasionApplyRate) = (3 * m, 5 * m, 0.2f);
        (flat.minBlockRate, flat.maxBlockRate, flat.blockRateApplyRate) = (0.002f * m, 0.025f * m, 0.3f);
        (flat.minBlockDmgRate, flat.maxBlockDmgRate, flat.blockDmgRateApplyRate) = (0.002f * m, 0.025f * m, 0.3f);
        (flat.minMoveSpeed, flat.maxMoveSpeed, flat.moveSpeedApplyRate) = (0.1f * m, 0.25f * m, 0.2f);
        randomBonus.randomCharacterStats = flat;

        // The same stats again for randomCharacterStatsRate, in far smaller numbers and all with
        // an apply rate of 0.1. With m = 2, HP runs from 0.004 to 0.046. Here too, unnamed stats
        // become zero.
        RandomCharacterStats rate = default;
        (rate.minHp, rate.maxHp, rate.hpApplyRate) = (0.002f * m, 0.023f * m, 0.1f);
        (rate.minHpRecovery, rate.maxHpRecovery, rate.hpRecoveryApplyRate) = (0.002f * m, 0.007f * m, 0.1f);
        (rate.minMp, rate.maxMp, rate.mpApplyRate) = (0.002f * m, 0.023f * m, 0.1f);
        (rate.minMpRecovery, rate.maxMpRecovery, rate.mpRecoveryApplyRate) = (0.002f * m, 0.007f * m, 0.1f);
        (rate.minEvasion, rate.maxEvasion, rate.evasionApplyRate) = (0.003f * m, 0.0085f * m, 0.1f);
        (rate.minBlockRate, rate.maxBlockRate, rate.blockRateApplyRate) = (0.002f * m, 0.02f * m, 0.1f);
        (rate.minBlockDmgRate, rate.maxBlockDmgRate, rate.blockDmgRateApplyRate) = (0.004f * m, 0.025f * m, 0.1f);
        (rate.minMoveSpeed, rate.maxMoveSpeed, rate.moveSpeedApplyRate) = (0.0015f * m, 0.003f * m, 0.1f);
        randomBonus.randomCharacterStatsRate = rate;
    }
}
