/*
 * Writes the ranges within which a random bonus may fall, one line per stat, into a builder that
 * the caller passes in. WriteCharacterStats handles the plain amounts and WriteCharacterStatsRate
 * the rates, both reading Data and going through WriteEntry. WriteEntry drops stats that have
 * nothing to tell, starts a line with BeginLine and sets the range with Join. The order of the
 * calls is the order of the lines, and several methods can write to the same builder one after
 * another.
 */
using System.Text;

namespace Torvane;

// Lines of stats, and how a line is written.
public partial class UIItemRandomBonus
{
    /// <summary>
    /// Leaves a stat out only if both ends are zero and it has no chance either. A range of 5 to 10
    /// is written even at a rate of 0, and one of 0 to 0 is written if the rate is above 0. The
    /// rate itself is never printed.
    /// </summary>
    public void WriteEntry(
        StringBuilder builder, string format, float applyRate, float minValue, float maxValue, float multiplier, string numberFormat)
    {
        if (minValue == 0 && maxValue == 0 && applyRate <= 0)
            return;
        BeginLine(builder).Append(TextFormat.Format(format, Join(minValue, maxValue, randomAmountSeparator, multiplier, numberFormat)));
    }

    /// <summary>
    /// The same with a title, which comes first among the format's arguments, so the range is the
    /// second.
    /// </summary>
    public void WriteEntry(
        StringBuilder builder, string format, string title, float applyRate, float minValue, float maxValue, float multiplier, string numberFormat)
    {
        if (minValue == 0 && maxValue == 0 && applyRate <= 0)
            return;
        BeginLine(builder).Append(TextFormat.Format(format, title, Join(minValue, maxValue, randomAmountSeparator, multiplier, numberFormat)));
    }

    /// <summary>
    /// Here the lower and the upper end are ranges themselves. A minValue of 1 to 3 and a maxValue
    /// of 5 to 8 give the format the title, then 1 and 3 joined, then 5 and 8 joined. Within each
    /// pair randomMinMaxAmountSeparator is used, not the separator of the plain ranges.
    /// </summary>
    public void WriteEntry(
        StringBuilder builder,
        string format,
        string title,
        float applyRate,
        MinMaxFloat minValue,
        MinMaxFloat maxValue,
        float multiplier,
        string numberFormat
    )
    {
        // All four numbers have to be zero, and the rate not above zero, before the line is
        // dropped.
        if (minValue is { min: 0, max: 0 } && maxValue is { min: 0, max: 0 } && applyRate <= 0)
            return;
        BeginLine(builder).Append(TextFormat.Format(
            format,
            title,
            Join(minValue.min, minValue.max, randomMinMaxAmountSeparator, multiplier, numberFormat),
            Join(maxValue.min, maxValue.max, randomMinMaxAmountSeparator, multiplier, numberFormat)));
    }

    /// <summary>
    /// The break goes before a line and not after it, so the text neither begins nor ends with an
    /// empty one. A builder that already holds other lines is carried on correctly.
    /// </summary>
    private static StringBuilder BeginLine(StringBuilder builder) => builder.Length > 0 ? builder.Append('\n') : builder;

    /// <summary>
    /// Multiplies before the number is formatted, so that no digits are lost first. From 0.05 to
    /// 0.125 with a multiplier of 100 and N2 comes 5.00, the separator and 12.50.
    /// </summary>
    private static string Join(float from, float to, string separator, float multiplier, string numberFormat) =>
        TextFormat.Number(from * multiplier, numberFormat) + separator + TextFormat.Number(to * multiplier, numberFormat);

    /// <summary>
    /// Covers the bonuses that are added as amounts. Each stat brings its own rate, minimum and
    /// maximum, and those that are all zero leave no trace in the text.
    /// </summary>
    private void WriteCharacterStats(StringBuilder builder)
    {
        var stats = Data.randomCharacterStats;
        // The name of the enum member is itself the key of the text, so renaming a member also
        // means renaming the key in the language data. Amounts are shown as they are, without
        // decimals: 10 to 25 stays 10 and 25.
        void Write(UIFormatKeys key, float applyRate, float min, float max) =>
            WriteEntry(builder, LanguageManager.GetText(key.ToString()), applyRate, min, max, 1, "N0");
        // For stats that are stored as fractions. A leech rate of 0.05 is shown as 5.00, and with
        // Write it would be rounded to 0.
        void WriteShare(UIFormatKeys key, float applyRate, float min, float max) =>
            WriteEntry(builder, LanguageManager.GetText(key.ToString()), applyRate, min, max, 100, "N2");
        Write(UIFormatKeys.UI_FORMAT_HP, stats.hpApplyRate, stats.minHp, stats.maxHp);
        Write(UIFormatKeys.UI_FORMAT_HP_RECOVERY, stats.hpRecoveryApplyRate, stats.minHpRecovery, stats.maxHpRecovery);
        WriteShare(UIFormatKeys.UI_FORMAT_HP_LEECH_RATE, stats.hpLeechRateApplyRate, stats.minHpLeechRate, stats.maxHpLeechRate);
        Write(UIFormatKeys.UI_FORMAT_MP, stats.mpApplyRate, stats.minMp, stats.maxMp);
        Write(UIFormatKeys.UI_FORMAT_MP_RECOVERY, stats.mpRecoveryApplyRate, stats.minMpRecovery, stats.maxMpRecovery);
        WriteShare(UIFormatKeys.UI_FORMAT_MP_LEECH_RATE, stats.mpLeechRateApplyRate, stats.minMpLeechRate, stats.maxMpLeechRate);
        Write(UIFormatKeys.UI_FORMAT_STAMINA, stats.staminaApplyRate, stats.minStamina, stats.maxStamina);
        Write(UIFormatKeys.UI_FORMAT_STAMINA_RECOVERY, stats.staminaRecoveryApplyRate, stats.minStaminaRecovery, stats.maxStaminaRecovery);
        WriteShare(UIFormatKeys.UI_FORMAT_STAMINA_LEECH_RATE, stats.staminaLeechRateApplyRate, stats.minStaminaLeechRate, stats.maxStaminaLeechRate);
        Write(UIFormatKeys.UI_FORMAT_FOOD, stats.foodApplyRate, stats.minFood, stats.maxFood);
        Write(UIFormatKeys.UI_FORMAT_WATER, stats.waterApplyRate, stats.minWater, stats.maxWater);
        Write(UIFormatKeys.UI_FORMAT_ACCURACY, stats.accuracyApplyRate, stats.minAccuracy, stats.maxAccuracy);
        Write(UIFormatKeys.UI_FORMAT_EVASION, stats.evasionApplyRate, stats.minEvasion, stats.maxEvasion);
        // Critical and block stats are fractions as well, the damage ones included, so they take
        // the factor of 100.
        WriteShare(UIFormatKeys.UI_FORMAT_CRITICAL_RATE, stats.criRateApplyRate, stats.minCriRate, stats.maxCriRate);
        WriteShare(UIFormatKeys.UI_FORMAT_CRITICAL_DAMAGE_RATE, stats.criDmgRateApplyRate, stats.minCriDmgRate, stats.maxCriDmgRate);
        WriteShare(UIFormatKeys.UI_FORMAT_BLOCK_RATE, stats.blockRateApplyRate, stats.minBlockRate, stats.maxBlockRate);
        WriteShare(UIFormatKeys.UI_FORMAT_BLOCK_DAMAGE_RATE, stats.blockDmgRateApplyRate, stats.minBlockDmgRate, stats.maxBlockDmgRate);
        // Speeds and limits are plain amounts again, up to the gold, experience and drop rates
        // below.
        Write(UIFormatKeys.UI_FORMAT_MOVE_SPEED, stats.moveSpeedApplyRate, stats.minMoveSpeed, stats.maxMoveSpeed);
        Write(UIFormatKeys.UI_FORMAT_ATTACK_SPEED, stats.atkSpeedApplyRate, stats.minAtkSpeed, stats.maxAtkSpeed);
        Write(UIFormatKeys.UI_FORMAT_WEIGHT, stats.weightLimitApplyRate, stats.minWeightLimit, stats.maxWeightLimit);
        Write(UIFormatKeys.UI_FORMAT_SLOT, stats.slotLimitApplyRate, stats.minSlotLimit, stats.maxSlotLimit);
        WriteShare(UIFormatKeys.UI_FORMAT_GOLD_RATE, stats.goldRateApplyRate, stats.minGoldRate, stats.maxGoldRate);
        WriteShare(UIFormatKeys.UI_FORMAT_EXP_RATE, stats.expRateApplyRate, stats.minExpRate, stats.maxExpRate);
        WriteShare(UIFormatKeys.UI_FORMAT_ITEM_DROP_RATE, stats.itemDropRateApplyRate, stats.minItemDropRate, stats.maxItemDropRate);
    }

    /// <summary>
    /// Covers the same stats in the same order as WriteCharacterStats, but from the rates. A stat
    /// that has both an amount and a rate gets two lines, one from each method.
    /// </summary>
    private void WriteCharacterStatsRate(StringBuilder builder)
    {
        var rates = Data.randomCharacterStatsRate;
        // Every value is a fraction here, even those that are whole amounts above, so one helper
        // is enough. A minHp of 0.1 and a maxHp of 0.2 read 10.00 and 20.00.
        void Write(UIFormatKeys key, float applyRate, float min, float max) =>
            WriteEntry(builder, LanguageManager.GetText(key.ToString()), applyRate, min, max, 100, "N2");
        // Each key is the one used for the amount with _RATE added, which keeps the two lines of a
        // stat apart.
        Write(UIFormatKeys.UI_FORMAT_HP_RATE, rates.hpApplyRate, rates.minHp, rates.maxHp);
        Write(UIFormatKeys.UI_FORMAT_HP_RECOVERY_RATE, rates.hpRecoveryApplyRate, rates.minHpRecovery, rates.maxHpRecovery);
        // The doubled ending is meant: the stat is a rate already, and this is the rate applied to
        // it. Using the shorter key would take the text of the plain leech rate.
        Write(UIFormatKeys.UI_FORMAT_HP_LEECH_RATE_RATE, rates.hpLeechRateApplyRate, rates.minHpLeechRate, rates.maxHpLeechRate);
        Write(UIFormatKeys.UI_FORMAT_MP_RATE, rates.mpApplyRate, rates.minMp, rates.maxMp);
        Write(UIFormatKeys.UI_FORMAT_MP_RECOVERY_RATE, rates.mpRecoveryApplyRate, rates.minMpRecovery, rates.maxMpRecovery);
        Write(UIFormatKeys.UI_FORMAT_MP_LEECH_RATE_RATE, rates.mpLeechRateApplyRate, rates.minMpLeechRate, rates.maxMpLeechRate);
        Write(UIFormatKeys.UI_FORMAT_STAMINA_RATE, rates.staminaApplyRate, rates.minStamina, rates.maxStamina);
        Write(UIFormatKeys.UI_FORMAT_STAMINA_RECOVERY_RATE, rates.staminaRecoveryApplyRate, rates.minStaminaRecovery, rates.maxStaminaRecovery);
        Write(UIFormatKeys.UI_FORMAT_STAMINA_LEECH_RATE_RATE, rates.staminaLeechRateApplyRate, rates.minStaminaLeechRate, rates.maxStaminaLeechRate);
        Write(UIFormatKeys.UI_FORMAT_FOOD_RATE, rates.foodApplyRate, rates.minFood, rates.maxFood);
        Write(UIFormatKeys.UI_FORMAT_WATER_RATE, rates.waterApplyRate, rates.minWater, rates.maxWater);
        Write(UIFormatKeys.UI_FORMAT_ACCURACY_RATE, rates.accuracyApplyRate, rates.minAccuracy, rates.maxAccuracy);
        Write(UIFormatKeys.UI_FORMAT_EVASION_RATE, rates.evasionApplyRate, rates.minEvasion, rates.maxEvasion);
        // The same doubling holds for the critical and block stats, and for gold, experience and
        // drops at the end.
        Write(UIFormatKeys.UI_FORMAT_CRITICAL_RATE_RATE, rates.criRateApplyRate, rates.minCriRate, rates.maxCriRate);
        Write(UIFormatKeys.UI_FORMAT_CRITICAL_DAMAGE_RATE_RATE, rates.criDmgRateApplyRate, rates.minCriDmgRate, rates.maxCriDmgRate);
        Write(UIFormatKeys.UI_FORMAT_BLOCK_RATE_RATE, rates.blockRateApplyRate, rates.minBlockRate, rates.maxBlockRate);
        Write(UIFormatKeys.UI_FORMAT_BLOCK_DAMAGE_RATE_RATE, rates.blockDmgRateApplyRate, rates.minBlockDmgRate, rates.maxBlockDmgRate);
        Write(UIFormatKeys.UI_FORMAT_MOVE_SPEED_RATE, rates.moveSpeedApplyRate, rates.minMoveSpeed, rates.maxMoveSpeed);
        Write(UIFormatKeys.UI_FORMAT_ATTACK_SPEED_RATE, rates.atkSpeedApplyRate, rates.minAtkSpeed, rates.maxAtkSpeed);
        Write(UIFormatKeys.UI_FORMAT_WEIGHT_RATE, rates.weightLimitApplyRate, rates.minWeightLimit, rates.maxWeightLimit);
        Write(UIFormatKeys.UI_FORMAT_SLOT_RATE, rates.slotLimitApplyRate, rates.minSlotLimit, rates.maxSlotLimit);
        Write(UIFormatKeys.UI_FORMAT_GOLD_RATE_RATE, rates.goldRateApplyRate, rates.minGoldRate, rates.maxGoldRate);
        Write(UIFormatKeys.UI_FORMAT_EXP_RATE_RATE, rates.expRateApplyRate, rates.minExpRate, rates.maxExpRate);
        Write(UIFormatKeys.UI_FORMAT_ITEM_DROP_RATE_RATE, rates.itemDropRateApplyRate, rates.minItemDropRate, rates.maxItemDropRate);
    }
}
