/*
 * Holds what a panel's stat text is made from: the stats, two switches that say how to read them,
 * a format for a stat's line and the text objects to fill. It is plain data without checks, so the
 * one who fills it has to keep stats and switches in step.
 */
namespace Torvane;

/// <summary>The text in which a panel shows stats, line by line. It also fills the panel's single texts, where there are any.</summary>
public partial class CharacterStatsTextGenerateData
{
    /// <summary>
    /// The same type carries plain amounts and rates, and the values alone don't tell which: 0.1
    /// can be a tenth of a point or 10%. Set isRate and isBonus together with it.
    /// </summary>
    public CharacterStats data;

    /// <summary>The stats are rates, shown as percentages.</summary>
    public bool isRate;

    /// <summary>The stats come on top of others, and get a sign.</summary>
    public bool isBonus;

    /// <summary>
    /// None of the formats has a default here, so one that isn't set is null.
    /// </summary>
    public string? hpStatsFormat;
    public string? hpRecoveryStatsFormat;
    /// <summary>
    /// Rate in a field's name belongs to that single stat; isRate speaks of the whole of data.
    /// </summary>
    public string? hpLeechRateStatsFormat;
    public string? mpStatsFormat;
    public string? mpRecoveryStatsFormat;
    public string? mpLeechRateStatsFormat;
    public string? staminaStatsFormat;
    public string? staminaRecoveryStatsFormat;
    public string? staminaLeechRateStatsFormat;
    public string? foodStatsFormat;
    public string? waterStatsFormat;
    public string? accuracyStatsFormat;
    public string? evasionStatsFormat;
    public string? criRateStatsFormat;
    public string? criDmgRateStatsFormat;
    public string? blockRateStatsFormat;
    public string? blockDmgRateStatsFormat;
    public string? moveSpeedStatsFormat;
    public string? atkSpeedStatsFormat;
    public string? weightLimitStatsFormat;
    public string? slotLimitStatsFormat;
    public string? goldRateStatsFormat;
    public string? expRateStatsFormat;
    public string? itemDropRateStatsFormat;
    public string? jumpHeightStatsFormat;
    public string? headDamageAbsorbsStatsFormat;
    public string? bodyDamageAbsorbsStatsFormat;
    public string? fallDamageAbsorbsStatsFormat;
    public string? gravityRateStatsFormat;

    /// <summary>
    /// Each is optional, and null where the panel has no separate text for the stat. Down to
    /// uiTextGravityRate they stand in the same order as the formats above, so a new stat is best
    /// added at the same place in both.
    /// </summary>
    public TextWrapper? uiTextHp;
    public TextWrapper? uiTextHpRecovery;
    public TextWrapper? uiTextHpLeechRate;
    public TextWrapper? uiTextMp;
    public TextWrapper? uiTextMpRecovery;
    public TextWrapper? uiTextMpLeechRate;
    public TextWrapper? uiTextStamina;
    public TextWrapper? uiTextStaminaRecovery;
    public TextWrapper? uiTextStaminaLeechRate;
    public TextWrapper? uiTextFood;
    public TextWrapper? uiTextWater;
    public TextWrapper? uiTextAccuracy;
    public TextWrapper? uiTextEvasion;
    public TextWrapper? uiTextCriRate;
    public TextWrapper? uiTextCriDmgRate;
    public TextWrapper? uiTextBlockRate;
    public TextWrapper? uiTextBlockDmgRate;
    public TextWrapper? uiTextMoveSpeed;
    public TextWrapper? uiTextAtkSpeed;
    public TextWrapper? uiTextWeightLimit;
    public TextWrapper? uiTextSlotLimit;
    public TextWrapper? uiTextGoldRate;
    public TextWrapper? uiTextExpRate;
    public TextWrapper? uiTextItemDropRate;
    public TextWrapper? uiTextJumpHeight;
    public TextWrapper? uiTextHeadDamageAbsorbs;
    public TextWrapper? uiTextBodyDamageAbsorbs;
    public TextWrapper? uiTextFallDamageAbsorbs;
    public TextWrapper? uiTextGravityRate;
    public TextWrapper? uiTextTrueDamage;
    public TextWrapper? uiTextPrecision;
    public TextWrapper? uiTextCritResistance;
    public TextWrapper? uiTextControl;
    public TextWrapper? uiTextControlResistance;
}
