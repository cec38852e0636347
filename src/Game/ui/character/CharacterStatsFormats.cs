/*
 * Keeps two locale keys for each stat, one for its value and one for a rate, and copies one set
 * into a CharacterStatsTextGenerateData. SetFormats chooses by isRate, so that flag has to be set
 * first, and GetText of the same object is called afterwards, since it looks up its line formats
 * by these keys. The fields start with default keys and are public, so single ones can be replaced
 * before SetFormats runs.
 */
namespace Torvane;

/// <summary>How each stat is written, as a value and as a rate.</summary>
public partial class CharacterStatsFormats
{
    /// <summary>
    /// From here to gravity stand the keys for values, used when isRate is false. The second block
    /// repeats the same stats in the same order, which makes a missing partner easy to find.
    /// </summary>
    public UILocaleKeySetting formatKeyHpStats = new(UIFormatKeys.UI_FORMAT_HP);
    public UILocaleKeySetting formatKeyHpRecoveryStats = new(UIFormatKeys.UI_FORMAT_HP_RECOVERY);
    /// <summary>
    /// Rate in a name of this block belongs to the stat itself, not to the mode. Such stats are
    /// shares, so GetText writes 0.05 as 5.00 under this key; a percent sign would have to come
    /// from the localized text.
    /// </summary>
    public UILocaleKeySetting formatKeyHpLeechRateStats = new(UIFormatKeys.UI_FORMAT_HP_LEECH_RATE);
    public UILocaleKeySetting formatKeyMpStats = new(UIFormatKeys.UI_FORMAT_MP);
    public UILocaleKeySetting formatKeyMpRecoveryStats = new(UIFormatKeys.UI_FORMAT_MP_RECOVERY);
    public UILocaleKeySetting formatKeyMpLeechRateStats = new(UIFormatKeys.UI_FORMAT_MP_LEECH_RATE);
    public UILocaleKeySetting formatKeyStaminaStats = new(UIFormatKeys.UI_FORMAT_STAMINA);
    public UILocaleKeySetting formatKeyStaminaRecoveryStats = new(UIFormatKeys.UI_FORMAT_STAMINA_RECOVERY);
    public UILocaleKeySetting formatKeyStaminaLeechRateStats = new(UIFormatKeys.UI_FORMAT_STAMINA_LEECH_RATE);
    /// <summary>
    /// Food and water have a key for the amount alone, without the recovery and leech keys that HP,
    /// MP and stamina have.
    /// </summary>
    public UILocaleKeySetting formatKeyFoodStats = new(UIFormatKeys.UI_FORMAT_FOOD);
    public UILocaleKeySetting formatKeyWaterStats = new(UIFormatKeys.UI_FORMAT_WATER);
    public UILocaleKeySetting formatKeyAccuracyStats = new(UIFormatKeys.UI_FORMAT_ACCURACY);
    public UILocaleKeySetting formatKeyEvasionStats = new(UIFormatKeys.UI_FORMAT_EVASION);
    /// <summary>
    /// Both critical stats are shares too, as are the two of blocking below. GetText multiplies
    /// them by 100 whichever block is in use.
    /// </summary>
    public UILocaleKeySetting formatKeyCriRateStats = new(UIFormatKeys.UI_FORMAT_CRITICAL_RATE);
    public UILocaleKeySetting formatKeyCriDmgRateStats = new(UIFormatKeys.UI_FORMAT_CRITICAL_DAMAGE_RATE);
    public UILocaleKeySetting formatKeyBlockRateStats = new(UIFormatKeys.UI_FORMAT_BLOCK_RATE);
    public UILocaleKeySetting formatKeyBlockDmgRateStats = new(UIFormatKeys.UI_FORMAT_BLOCK_DAMAGE_RATE);
    /// <summary>
    /// Written with two decimals, as attack speed, the weight limit and jump height are: a speed of
    /// 4.5 becomes 4.50, where whole numbers would hide small gains.
    /// </summary>
    public UILocaleKeySetting formatKeyMoveSpeedStats = new(UIFormatKeys.UI_FORMAT_MOVE_SPEED);
    public UILocaleKeySetting formatKeyAtkSpeedStats = new(UIFormatKeys.UI_FORMAT_ATTACK_SPEED);
    /// <summary>
    /// The locale keys of the two limits don't contain the word limit, so a search by field name
    /// won't find them.
    /// </summary>
    public UILocaleKeySetting formatKeyWeightLimitStats = new(UIFormatKeys.UI_FORMAT_WEIGHT);
    public UILocaleKeySetting formatKeySlotLimitStats = new(UIFormatKeys.UI_FORMAT_SLOT);
    public UILocaleKeySetting formatKeyGoldRateStats = new(UIFormatKeys.UI_FORMAT_GOLD_RATE);
    public UILocaleKeySetting formatKeyExpRateStats = new(UIFormatKeys.UI_FORMAT_EXP_RATE);
    public UILocaleKeySetting formatKeyItemDropRateStats = new(UIFormatKeys.UI_FORMAT_ITEM_DROP_RATE);
    public UILocaleKeySetting formatKeyJumpHeightStats = new(UIFormatKeys.UI_FORMAT_JUMP_HEIGHT);
    public UILocaleKeySetting formatKeyHeadDamageAbsorbsStats = new(UIFormatKeys.UI_FORMAT_HEAD_DAMAGE_ABSORBS);
    public UILocaleKeySetting formatKeyBodyDamageAbsorbsStats = new(UIFormatKeys.UI_FORMAT_BODY_DAMAGE_ABSORBS);
    public UILocaleKeySetting formatKeyFallDamageAbsorbsStats = new(UIFormatKeys.UI_FORMAT_FALL_DAMAGE_ABSORBS);
    public UILocaleKeySetting formatKeyGravityRateStats = new(UIFormatKeys.UI_FORMAT_GRAVITY_RATE);

    /// <summary>
    /// From here on stand the keys used when isRate is true. The numbers are then shares of a stat,
    /// not amounts: 0.1 means a tenth more HP and is written as 10.00.
    /// </summary>
    public UILocaleKeySetting formatKeyHpRateStats = new(UIFormatKeys.UI_FORMAT_HP_RATE);
    public UILocaleKeySetting formatKeyHpRecoveryRateStats = new(UIFormatKeys.UI_FORMAT_HP_RECOVERY_RATE);
    /// <summary>
    /// The doubled Rate is meant: the first belongs to the stat, the second to the mode. This key
    /// is for a rate applied to the leech rate, while the one with a single Rate is for the leech
    /// rate itself.
    /// </summary>
    public UILocaleKeySetting formatKeyHpLeechRateRateStats = new(UIFormatKeys.UI_FORMAT_HP_LEECH_RATE_RATE);
    public UILocaleKeySetting formatKeyMpRateStats = new(UIFormatKeys.UI_FORMAT_MP_RATE);
    public UILocaleKeySetting formatKeyMpRecoveryRateStats = new(UIFormatKeys.UI_FORMAT_MP_RECOVERY_RATE);
    public UILocaleKeySetting formatKeyMpLeechRateRateStats = new(UIFormatKeys.UI_FORMAT_MP_LEECH_RATE_RATE);
    public UILocaleKeySetting formatKeyStaminaRateStats = new(UIFormatKeys.UI_FORMAT_STAMINA_RATE);
    public UILocaleKeySetting formatKeyStaminaRecoveryRateStats = new(UIFormatKeys.UI_FORMAT_STAMINA_RECOVERY_RATE);
    public UILocaleKeySetting formatKeyStaminaLeechRateRateStats = new(UIFormatKeys.UI_FORMAT_STAMINA_LEECH_RATE_RATE);
    public UILocaleKeySetting formatKeyFoodRateStats = new(UIFormatKeys.UI_FORMAT_FOOD_RATE);
    public UILocaleKeySetting formatKeyWaterRateStats = new(UIFormatKeys.UI_FORMAT_WATER_RATE);
    public UILocaleKeySetting formatKeyAccuracyRateStats = new(UIFormatKeys.UI_FORMAT_ACCURACY_RATE);
    public UILocaleKeySetting formatKeyEvasionRateStats = new(UIFormatKeys.UI_FORMAT_EVASION_RATE);
    /// <summary>
    /// Here too the number looks the same in both modes, 0.2 giving 20.00, so only the text behind
    /// the key can tell the player which of the two is meant.
    /// </summary>
    public UILocaleKeySetting formatKeyCriRateRateStats = new(UIFormatKeys.UI_FORMAT_CRITICAL_RATE_RATE);
    public UILocaleKeySetting formatKeyCriDmgRateRateStats = new(UIFormatKeys.UI_FORMAT_CRITICAL_DAMAGE_RATE_RATE);
    public UILocaleKeySetting formatKeyBlockRateRateStats = new(UIFormatKeys.UI_FORMAT_BLOCK_RATE_RATE);
    public UILocaleKeySetting formatKeyBlockDmgRateRateStats = new(UIFormatKeys.UI_FORMAT_BLOCK_DAMAGE_RATE_RATE);
    public UILocaleKeySetting formatKeyMoveSpeedRateStats = new(UIFormatKeys.UI_FORMAT_MOVE_SPEED_RATE);
    public UILocaleKeySetting formatKeyAtkSpeedRateStats = new(UIFormatKeys.UI_FORMAT_ATTACK_SPEED_RATE);
    public UILocaleKeySetting formatKeyWeightLimitRateStats = new(UIFormatKeys.UI_FORMAT_WEIGHT_RATE);
    public UILocaleKeySetting formatKeySlotLimitRateStats = new(UIFormatKeys.UI_FORMAT_SLOT_RATE);
    public UILocaleKeySetting formatKeyGoldRateRateStats = new(UIFormatKeys.UI_FORMAT_GOLD_RATE_RATE);
    public UILocaleKeySetting formatKeyExpRateRateStats = new(UIFormatKeys.UI_FORMAT_EXP_RATE_RATE);
    public UILocaleKeySetting formatKeyItemDropRateRateStats = new(UIFormatKeys.UI_FORMAT_ITEM_DROP_RATE_RATE);
    public UILocaleKeySetting formatKeyJumpHeightRateStats = new(UIFormatKeys.UI_FORMAT_JUMP_HEIGHT_RATE);
    public UILocaleKeySetting formatKeyHeadDamageAbsorbsRateStats = new(UIFormatKeys.UI_FORMAT_HEAD_DAMAGE_ABSORBS_RATE);
    public UILocaleKeySetting formatKeyBodyDamageAbsorbsRateStats = new(UIFormatKeys.UI_FORMAT_BODY_DAMAGE_ABSORBS_RATE);
    public UILocaleKeySetting formatKeyFallDamageAbsorbsRateStats = new(UIFormatKeys.UI_FORMAT_FALL_DAMAGE_ABSORBS_RATE);
    public UILocaleKeySetting formatKeyGravityRateRateStats = new(UIFormatKeys.UI_FORMAT_GRAVITY_RATE_RATE);

    /// <summary>
    /// The choice is made once, at the time of the call. If isRate is changed later, the object
    /// keeps the old keys while GetText already writes numbers the new way, so this has to be
    /// called again.
    /// </summary>
    public void SetFormats(CharacterStatsTextGenerateData texts)
    {
        // With isRate false, 120 HP go under UI_FORMAT_HP as 120; with isRate true, 0.1 goes under
        // UI_FORMAT_HP_RATE as 10.00. A swapped pair would still compile and show a rate in the
        // words of an amount.
        texts.hpStatsFormat = texts.isRate ? formatKeyHpRateStats : formatKeyHpStats;
        texts.hpRecoveryStatsFormat = texts.isRate ? formatKeyHpRecoveryRateStats : formatKeyHpRecoveryStats;
        // For stats that are shares themselves, the value key has one Rate and the rate key two.
        // Mixing them up is the easiest slip in this list.
        texts.hpLeechRateStatsFormat = texts.isRate ? formatKeyHpLeechRateRateStats : formatKeyHpLeechRateStats;
        texts.mpStatsFormat = texts.isRate ? formatKeyMpRateStats : formatKeyMpStats;
        texts.mpRecoveryStatsFormat = texts.isRate ? formatKeyMpRecoveryRateStats : formatKeyMpRecoveryStats;
        texts.mpLeechRateStatsFormat = texts.isRate ? formatKeyMpLeechRateRateStats : formatKeyMpLeechRateStats;
        texts.staminaStatsFormat = texts.isRate ? formatKeyStaminaRateStats : formatKeyStaminaStats;
        texts.staminaRecoveryStatsFormat = texts.isRate ? formatKeyStaminaRecoveryRateStats : formatKeyStaminaRecoveryStats;
        texts.staminaLeechRateStatsFormat = texts.isRate ? formatKeyStaminaLeechRateRateStats : formatKeyStaminaLeechRateStats;
        // Keys are handed over, not finished texts. GetText looks them up whenever it runs, so a
        // change of language needs no new call here.
        texts.foodStatsFormat = texts.isRate ? formatKeyFoodRateStats : formatKeyFoodStats;
        texts.waterStatsFormat = texts.isRate ? formatKeyWaterRateStats : formatKeyWaterStats;
        texts.accuracyStatsFormat = texts.isRate ? formatKeyAccuracyRateStats : formatKeyAccuracyStats;
        texts.evasionStatsFormat = texts.isRate ? formatKeyEvasionRateStats : formatKeyEvasionStats;
        texts.criRateStatsFormat = texts.isRate ? formatKeyCriRateRateStats : formatKeyCriRateStats;
        texts.criDmgRateStatsFormat = texts.isRate ? formatKeyCriDmgRateRateStats : formatKeyCriDmgRateStats;
        texts.blockRateStatsFormat = texts.isRate ? formatKeyBlockRateRateStats : formatKeyBlockRateStats;
        texts.blockDmgRateStatsFormat = texts.isRate ? formatKeyBlockDmgRateRateStats : formatKeyBlockDmgRateStats;
        texts.moveSpeedStatsFormat = texts.isRate ? formatKeyMoveSpeedRateStats : formatKeyMoveSpeedStats;
        texts.atkSpeedStatsFormat = texts.isRate ? formatKeyAtkSpeedRateStats : formatKeyAtkSpeedStats;
        texts.weightLimitStatsFormat = texts.isRate ? formatKeyWeightLimitRateStats : formatKeyWeightLimitStats;
        texts.slotLimitStatsFormat = texts.isRate ? formatKeySlotLimitRateStats : formatKeySlotLimitStats;
        // Gold, experience and item drops follow the pattern of the leech rates: shares in both
        // modes, told apart by their keys alone.
        texts.goldRateStatsFormat = texts.isRate ? formatKeyGoldRateRateStats : formatKeyGoldRateStats;
        texts.expRateStatsFormat = texts.isRate ? formatKeyExpRateRateStats : formatKeyExpRateStats;
        texts.itemDropRateStatsFormat = texts.isRate ? formatKeyItemDropRateRateStats : formatKeyItemDropRateStats;
        texts.jumpHeightStatsFormat = texts.isRate ? formatKeyJumpHeightRateStats : formatKeyJumpHeightStats;
        texts.headDamageAbsorbsStatsFormat = texts.isRate ? formatKeyHeadDamageAbsorbsRateStats : formatKeyHeadDamageAbsorbsStats;
        texts.bodyDamageAbsorbsStatsFormat = texts.isRate ? formatKeyBodyDamageAbsorbsRateStats : formatKeyBodyDamageAbsorbsStats;
        texts.fallDamageAbsorbsStatsFormat = texts.isRate ? formatKeyFallDamageAbsorbsRateStats : formatKeyFallDamageAbsorbsStats;
        // A new stat needs a field in both blocks, a line here and one in GetText. True damage,
        // precision, critical resistance, control and control resistance have no keys here,
        // because GetText holds their formats itself.
        texts.gravityRateStatsFormat = texts.isRate ? formatKeyGravityRateRateStats : formatKeyGravityRateStats;
    }
}
