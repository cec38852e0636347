/*
 * Handles the texts that show one stat each, beside the joined text. SetSingleTexts lends them to
 * the generator before GetText is called, and HideZeros runs afterwards and switches off those
 * that read like a zero. The order matters, since HideZeros judges by the finished text and not by
 * the stats. Run earlier, it would compare what the last update left behind.
 */
namespace Torvane;

// Texts for single stats, and how each reads when there is nothing to show.
public partial class UICharacterStats
{
    /// <summary>
    /// Each text is optional; a panel wires the ones it wants, and the rest stay null and are
    /// skipped by HideIf.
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

    /// <summary>
    /// Copies by hand, field by field. A new single stat needs a field in both classes, a line
    /// here, and a line in HideZeros with the way its zero reads; without the line here the
    /// generator never gets the text.
    /// </summary>
    private void SetSingleTexts(CharacterStatsTextGenerateData texts)
    {
        texts.uiTextHp = uiTextHp;
        texts.uiTextHpRecovery = uiTextHpRecovery;
        texts.uiTextHpLeechRate = uiTextHpLeechRate;
        texts.uiTextMp = uiTextMp;
        texts.uiTextMpRecovery = uiTextMpRecovery;
        texts.uiTextMpLeechRate = uiTextMpLeechRate;
        texts.uiTextStamina = uiTextStamina;
        texts.uiTextStaminaRecovery = uiTextStaminaRecovery;
        texts.uiTextStaminaLeechRate = uiTextStaminaLeechRate;
        texts.uiTextFood = uiTextFood;
        texts.uiTextWater = uiTextWater;
        texts.uiTextAccuracy = uiTextAccuracy;
        texts.uiTextEvasion = uiTextEvasion;
        texts.uiTextCriRate = uiTextCriRate;
        texts.uiTextCriDmgRate = uiTextCriDmgRate;
        texts.uiTextBlockRate = uiTextBlockRate;
        texts.uiTextBlockDmgRate = uiTextBlockDmgRate;
        texts.uiTextMoveSpeed = uiTextMoveSpeed;
        texts.uiTextAtkSpeed = uiTextAtkSpeed;
        texts.uiTextWeightLimit = uiTextWeightLimit;
        texts.uiTextSlotLimit = uiTextSlotLimit;
        texts.uiTextGoldRate = uiTextGoldRate;
        texts.uiTextExpRate = uiTextExpRate;
        texts.uiTextItemDropRate = uiTextItemDropRate;
        texts.uiTextJumpHeight = uiTextJumpHeight;
        texts.uiTextHeadDamageAbsorbs = uiTextHeadDamageAbsorbs;
        texts.uiTextBodyDamageAbsorbs = uiTextBodyDamageAbsorbs;
        texts.uiTextFallDamageAbsorbs = uiTextFallDamageAbsorbs;
        texts.uiTextGravityRate = uiTextGravityRate;
        texts.uiTextTrueDamage = uiTextTrueDamage;
        texts.uiTextPrecision = uiTextPrecision;
        texts.uiTextCritResistance = uiTextCritResistance;
        texts.uiTextControl = uiTextControl;
        texts.uiTextControlResistance = uiTextControlResistance;
    }

    /// <summary>
    /// Compares whole strings, so sign, decimals and any label count. A text that reads "0" without
    /// the plus differs from "+0" and stays visible, and so does "HP: +0". If the formats or the
    /// number of decimals change, these strings have to change with them.
    /// </summary>
    private void HideZeros()
    {
        HideIf(uiTextHp, "+0");
        HideIf(uiTextHpRecovery, "+0");
        // Rates are compared with two decimals, so a small value that is rounded to "+0.00" is
        // hidden just like a real zero.
        HideIf(uiTextHpLeechRate, "+0.00");
        HideIf(uiTextMp, "+0");
        HideIf(uiTextMpRecovery, "+0");
        HideIf(uiTextMpLeechRate, "+0.00");
        HideIf(uiTextStamina, "+0");
        HideIf(uiTextStaminaRecovery, "+0");
        HideIf(uiTextStaminaLeechRate, "+0.00");
        HideIf(uiTextFood, "+0");
        HideIf(uiTextWater, "+0");
        HideIf(uiTextAccuracy, "+0");
        HideIf(uiTextEvasion, "+0");
        HideIf(uiTextCriRate, "+0.00");
        HideIf(uiTextCriDmgRate, "+0.00");
        HideIf(uiTextBlockRate, "+0.00");
        HideIf(uiTextBlockDmgRate, "+0.00");
        HideIf(uiTextMoveSpeed, "+0.00");
        HideIf(uiTextAtkSpeed, "+0.00");
        // Weight is compared with two decimals, while slots, right below, are whole numbers.
        HideIf(uiTextWeightLimit, "+0.00");
        HideIf(uiTextSlotLimit, "+0");
        HideIf(uiTextGoldRate, "+0.00");
        HideIf(uiTextExpRate, "+0.00");
        HideIf(uiTextItemDropRate, "+0.00");
        // From here to the gravity rate the whole-number form is expected; a text reading "+0.00"
        // would stay visible.
        HideIf(uiTextJumpHeight, "+0");
        HideIf(uiTextHeadDamageAbsorbs, "+0");
        HideIf(uiTextBodyDamageAbsorbs, "+0");
        HideIf(uiTextFallDamageAbsorbs, "+0");
        HideIf(uiTextGravityRate, "+0");
        // The last five are percentages without a sign, so their neutral reading has no plus.
        HideIf(uiTextTrueDamage, "0%");
        HideIf(uiTextPrecision, "0%");
        HideIf(uiTextCritResistance, "0%");
        // Control is neutral at 100%, unlike the percentages around it: "100%" is hidden here, and
        // "0%" is shown.
        HideIf(uiTextControl, "100%");
        HideIf(uiTextControlResistance, "0%");
    }

    /// <summary>
    /// Works both ways: a text hidden by one update is switched on again as soon as it reads
    /// differently.
    /// </summary>
    private static void HideIf(TextWrapper? text, string zero) => text?.SetGameObjectActive(text.text != zero);
}
