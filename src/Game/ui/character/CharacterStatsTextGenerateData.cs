/*
 * Carries one set of stats, the format keys and the text widgets for them, as a bag of mutable
 * fields that is filled for one rendering. UICharacterStats.UpdateData creates a fresh instance
 * with data, isRate and isBonus, passes it to its formats object and to SetSingleTexts, lets
 * extension methods reach it, and then calls GetText for the joined text. GetText takes no
 * arguments, so whatever it is to use has to be in these fields before the call.
 */
namespace Torvane;

/// <summary>The text in which a panel shows stats, line by line. It also fills the panel's single texts, where there are any.</summary>
public partial class CharacterStatsTextGenerateData
{
    /// <summary>
    /// The stats themselves don't say how they are to be read: whether they are rates or plain
    /// amounts, totals or additions, comes from the two flags below, which have to be set along
    /// with them.
    /// </summary>
    public CharacterStats data;

    /// <summary>The stats are rates, shown as percentages.</summary>
    public bool isRate;

    /// <summary>The stats come on top of others, and get a sign.</summary>
    public bool isBonus;

    /// <summary>
    /// Each of these fields starts as the name of a UIFormatKeys member, not as a pattern:
    /// hpStatsFormat holds "UI_FORMAT_HP". Through nameof the string follows when a member is
    /// renamed, so whatever is looked up by that name has to be renamed with it.
    /// </summary>
    public string? hpStatsFormat = nameof(UIFormatKeys.UI_FORMAT_HP);
    public string? hpRecoveryStatsFormat = nameof(UIFormatKeys.UI_FORMAT_HP_RECOVERY);
    public string? hpLeechRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_HP_LEECH_RATE);
    public string? mpStatsFormat = nameof(UIFormatKeys.UI_FORMAT_MP);
    public string? mpRecoveryStatsFormat = nameof(UIFormatKeys.UI_FORMAT_MP_RECOVERY);
    public string? mpLeechRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_MP_LEECH_RATE);
    public string? staminaStatsFormat = nameof(UIFormatKeys.UI_FORMAT_STAMINA);
    public string? staminaRecoveryStatsFormat = nameof(UIFormatKeys.UI_FORMAT_STAMINA_RECOVERY);
    public string? staminaLeechRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_STAMINA_LEECH_RATE);
    public string? foodStatsFormat = nameof(UIFormatKeys.UI_FORMAT_FOOD);
    public string? waterStatsFormat = nameof(UIFormatKeys.UI_FORMAT_WATER);
    public string? accuracyStatsFormat = nameof(UIFormatKeys.UI_FORMAT_ACCURACY);
    public string? evasionStatsFormat = nameof(UIFormatKeys.UI_FORMAT_EVASION);
    public string? criRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_CRITICAL_RATE);
    public string? criDmgRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_CRITICAL_DAMAGE_RATE);
    public string? blockRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_BLOCK_RATE);
    public string? blockDmgRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_BLOCK_DAMAGE_RATE);
    public string? moveSpeedStatsFormat = nameof(UIFormatKeys.UI_FORMAT_MOVE_SPEED);
    public string? atkSpeedStatsFormat = nameof(UIFormatKeys.UI_FORMAT_ATTACK_SPEED);
    /// <summary>
    /// Not the keys for what a character carries: UICharacter writes that load with
    /// UI_FORMAT_CURRENT_WEIGHT and UI_FORMAT_CURRENT_SLOT, which get two values, the current one
    /// and the limit.
    /// </summary>
    public string? weightLimitStatsFormat = nameof(UIFormatKeys.UI_FORMAT_WEIGHT);
    public string? slotLimitStatsFormat = nameof(UIFormatKeys.UI_FORMAT_SLOT);
    public string? goldRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_GOLD_RATE);
    public string? expRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_EXP_RATE);
    public string? itemDropRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_ITEM_DROP_RATE);
    public string? jumpHeightStatsFormat = nameof(UIFormatKeys.UI_FORMAT_JUMP_HEIGHT);
    public string? headDamageAbsorbsStatsFormat = nameof(UIFormatKeys.UI_FORMAT_HEAD_DAMAGE_ABSORBS);
    public string? bodyDamageAbsorbsStatsFormat = nameof(UIFormatKeys.UI_FORMAT_BODY_DAMAGE_ABSORBS);
    public string? fallDamageAbsorbsStatsFormat = nameof(UIFormatKeys.UI_FORMAT_FALL_DAMAGE_ABSORBS);
    public string? gravityRateStatsFormat = nameof(UIFormatKeys.UI_FORMAT_GRAVITY_RATE);

    /// <summary>
    /// The single texts belong to the panel and are only referenced here. SetSingleTexts copies
    /// them field by field, nulls included, so a panel that wires only a few stats leaves the
    /// others null.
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
    /// <summary>
    /// From here on the texts have no format field of the same name above, unlike those before
    /// them.
    /// </summary>
    public TextWrapper? uiTextTrueDamage;
    public TextWrapper? uiTextPrecision;
    public TextWrapper? uiTextCritResistance;
    public TextWrapper? uiTextControl;
    public TextWrapper? uiTextControlResistance;
}
