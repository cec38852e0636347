/*
 * Turns the stats in data into text in two ways at once: GetText returns the stats that aren't
 * zero as lines, and also writes into the single text widgets that exist. Most stats go through
 * AddLine, with a number made by Total, Amount or Percentage and a format that must have been set
 * before; the five kept as whole numbers go through AddWholeStat. The flags isRate and isBonus
 * decide how numbers are written.
 */
using System.Text;

namespace Torvane;

public partial class CharacterStatsTextGenerateData
{
    /// <summary>
    /// These two name the last argument of Amount: none or two decimals. For rates it makes no
    /// difference.
    /// </summary>
    private const bool Whole = true;
    private const bool Fraction = false;

    public string GetText()
    {
        var text = new StringBuilder();
        // Total cuts before it formats: 99.9 HP are written as 99, where N0 alone would round up
        // to 100. Rates and bonuses aren't cut.
        AddLine(text, data.hp != 0, hpStatsFormat, Total(data.hp), uiTextHp);
        AddLine(text, data.hpRecovery != 0, hpRecoveryStatsFormat, Amount(data.hpRecovery, Whole), uiTextHpRecovery);
        // Shares go to Percentage directly, because they need the factor of 100 even when isRate
        // is false.
        AddLine(text, data.hpLeechRate != 0, hpLeechRateStatsFormat, Percentage(data.hpLeechRate), uiTextHpLeechRate);
        AddLine(text, data.mp != 0, mpStatsFormat, Total(data.mp), uiTextMp);
        AddLine(text, data.mpRecovery != 0, mpRecoveryStatsFormat, Amount(data.mpRecovery, Whole), uiTextMpRecovery);
        AddLine(text, data.mpLeechRate != 0, mpLeechRateStatsFormat, Percentage(data.mpLeechRate), uiTextMpLeechRate);
        AddLine(text, data.stamina != 0, staminaStatsFormat, Total(data.stamina), uiTextStamina);
        AddLine(text, data.staminaRecovery != 0, staminaRecoveryStatsFormat, Amount(data.staminaRecovery, Whole), uiTextStaminaRecovery);
        AddLine(text, data.staminaLeechRate != 0, staminaLeechRateStatsFormat, Percentage(data.staminaLeechRate), uiTextStaminaLeechRate);
        AddLine(text, data.food != 0, foodStatsFormat, Total(data.food), uiTextFood);
        AddLine(text, data.water != 0, waterStatsFormat, Total(data.water), uiTextWater);
        AddLine(text, data.accuracy != 0, accuracyStatsFormat, Amount(data.accuracy, Whole), uiTextAccuracy);
        AddLine(text, data.evasion != 0, evasionStatsFormat, Amount(data.evasion, Whole), uiTextEvasion);
        AddLine(text, data.criRate != 0, criRateStatsFormat, Percentage(data.criRate), uiTextCriRate);
        AddLine(text, data.criDmgRate != 0, criDmgRateStatsFormat, Percentage(data.criDmgRate), uiTextCriDmgRate);
        AddLine(text, data.blockRate != 0, blockRateStatsFormat, Percentage(data.blockRate), uiTextBlockRate);
        AddLine(text, data.blockDmgRate != 0, blockDmgRateStatsFormat, Percentage(data.blockDmgRate), uiTextBlockDmgRate);
        AddLine(text, data.moveSpeed != 0, moveSpeedStatsFormat, Amount(data.moveSpeed, Fraction), uiTextMoveSpeed);
        AddLine(text, data.atkSpeed != 0, atkSpeedStatsFormat, Amount(data.atkSpeed, Fraction), uiTextAtkSpeed);
        AddLine(text, data.weightLimit != 0, weightLimitStatsFormat, Amount(data.weightLimit, Fraction), uiTextWeightLimit);
        AddLine(text, data.slotLimit != 0, slotLimitStatsFormat, Amount(data.slotLimit, Whole), uiTextSlotLimit);
        AddLine(text, data.goldRate != 0, goldRateStatsFormat, Percentage(data.goldRate), uiTextGoldRate);
        AddLine(text, data.expRate != 0, expRateStatsFormat, Percentage(data.expRate), uiTextExpRate);
        AddLine(text, data.itemDropRate != 0, itemDropRateStatsFormat, Percentage(data.itemDropRate), uiTextItemDropRate);
        AddLine(text, data.jumpHeight != 0, jumpHeightStatsFormat, Amount(data.jumpHeight, Fraction), uiTextJumpHeight);
        AddLine(text, data.headDamageAbsorbs != 0, headDamageAbsorbsStatsFormat, Percentage(data.headDamageAbsorbs), uiTextHeadDamageAbsorbs);
        AddLine(text, data.bodyDamageAbsorbs != 0, bodyDamageAbsorbsStatsFormat, Percentage(data.bodyDamageAbsorbs), uiTextBodyDamageAbsorbs);
        AddLine(text, data.fallDamageAbsorbs != 0, fallDamageAbsorbsStatsFormat, Percentage(data.fallDamageAbsorbs), uiTextFallDamageAbsorbs);
        AddLine(text, data.gravityRate != 0, gravityRateStatsFormat, Percentage(data.gravityRate), uiTextGravityRate);
        // The shown percentage stops at 30: 1250 gives 12.50, while 4500 would give 45 and is
        // written as 30.00. The stored value isn't changed.
        AddWholeStat(text, data.trueDamage, "+{0}% True Damage", Math.Min(data.trueDamage / 100f, 30), uiTextTrueDamage);
        AddWholeStat(text, data.precision, "+{0}% Precision", data.precision / 100f, uiTextPrecision);
        AddWholeStat(text, data.critResistance, "+{0}% Critical Resistance", data.critResistance / 100f, uiTextCritResistance);
        // A total is shown on top of a base of 100: 500 gives 105.00%. As a bonus the same 500
        // reads +5.00%, without the base.
        AddWholeStat(text, data.control, "+{0}% Control Rate", data.control / 100f, uiTextControl, shownAbove: 100);
        AddWholeStat(text, data.controlResistance, "+{0}% Control Resistance", data.controlResistance / 100f, uiTextControlResistance);
        // Comes after the lines above and before the text is taken, so that whatever extends this
        // method can still add to the same builder.
        this.InvokeInstanceDevExtMethods("GetText", text);
        return text.ToString();
    }

    /// <summary>
    /// A rate is written as a percentage with two decimals, whatever isWhole says: 0.125 becomes
    /// 12.50.
    /// </summary>
    private string Amount(float value, bool isWhole) => isRate ? Percentage(value) : Format(value, isWhole ? "N0" : "N2");

    // As the bars do: nobody has half a point.
    private string Total(float value) => Amount(isRate || isBonus ? value : MathF.Truncate(value), Whole);

    private string Percentage(float value) => Format(value * 100, "N2");

    // Among what is gained, nobody would notice a loss.
    private string Format(float value, string format) =>
        !isBonus ? TextFormat.Number(value, format)
        : value < 0 ? $"<color=red>{value.ToBonusString(format)}</color>"
        : value.ToBonusString(format);

    private static void AddLine(StringBuilder text, bool isShown, string? formatKey, string number, TextWrapper? single)
    {
        // Made even for a zero, which is left out of the list but still written into its own
        // widget. Otherwise the widget would keep the number of an earlier call.
        var line = TextFormat.Format(LanguageManager.GetText(formatKey), number);
        if (isShown)
            Append(text, line);
        if (single.Exists())
            single.text = line;
    }

    // These are kept in hundredths of a percent. Only bonuses have lines; totals go into the single texts.
    private void AddWholeStat(StringBuilder text, int value, string format, float percentage, TextWrapper? single, float shownAbove = 0)
    {
        // The value decides whether there is a line, the percentage what it says; they come
        // separately because true damage is capped. A bonus of zero or less gives no line and
        // leaves the single text alone.
        if (isBonus && value > 0)
            Append(text, TextFormat.Format(format, TextFormat.Number(percentage, "N2")));
        else if (!isBonus && single.Exists())
            single.text = TextFormat.Number(percentage + shownAbove, "N2") + "%";
    }

    private static void Append(StringBuilder text, string line)
    {
        // The break goes before a line and not after it, so the text neither begins nor ends with
        // an empty line, whichever stats are left out.
        if (text.Length > 0)
            text.Append('\n');
        text.Append(line);
    }
}
