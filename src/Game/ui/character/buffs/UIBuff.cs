/*
 * Turns a buff at a level into the lines of a tip. UpdateData reads the amounts for that level and
 * hands them on: single numbers to WriteUnlessZero, stats to ShowStats, dictionaries of amounts to
 * Show and the interval to ShowRhythm. These hide what has nothing to tell. Each view may be null
 * and is then passed over, though BuffLineCheck complains if a buff needs one of the increase
 * views.
 */
namespace Torvane;

/// <summary>What a buff does to its bearer.</summary>
public partial class UIBuff : UISelectionEntry<UIBuffData>
{
    public UILocaleKeySetting formatKeyDuration = new(UIFormatKeys.UI_FORMAT_BUFF_DURATION);
    public UILocaleKeySetting formatKeyRecoveryHp = new(UIFormatKeys.UI_FORMAT_BUFF_RECOVERY_HP);
    public UILocaleKeySetting formatKeyRecoveryMp = new(UIFormatKeys.UI_FORMAT_BUFF_RECOVERY_MP);
    public UILocaleKeySetting formatKeyRecoveryStamina = new(UIFormatKeys.UI_FORMAT_BUFF_RECOVERY_STAMINA);
    public UILocaleKeySetting formatKeyRecoveryFood = new(UIFormatKeys.UI_FORMAT_BUFF_RECOVERY_FOOD);
    public UILocaleKeySetting formatKeyRecoveryWater = new(UIFormatKeys.UI_FORMAT_BUFF_RECOVERY_WATER);
    public TextWrapper? uiTextDuration;

    /// <summary>How often the amounts below come, if that is more than once.</summary>
    public TextWrapper? uiTextRhythm;

    public TextWrapper? uiTextRecoveryHp;
    public TextWrapper? uiTextRecoveryMp;
    public TextWrapper? uiTextRecoveryStamina;
    public TextWrapper? uiTextRecoveryFood;
    public TextWrapper? uiTextRecoveryWater;
    /// <summary>
    /// The names of the uiBuff views matter: BuffLineCheck puts "uiBuff" before whatever follows
    /// "increase" in a field of Buff, so increaseStats leads to uiBuffStats. A view renamed on one
    /// side only drops out of that check without a word.
    /// </summary>
    public UICharacterStats? uiBuffStats;
    public UICharacterStats? uiBuffStatsRate;
    public UIAttributeAmounts? uiBuffAttributes;
    public UIAttributeAmounts? uiBuffAttributesRate;
    public UIResistanceAmounts? uiBuffResistances;
    public UIArmorAmounts? uiBuffArmors;
    public UIArmorAmounts? uiBuffArmorsRate;
    public UIDamageElementAmounts? uiBuffDamages;
    public UIDamageElementAmounts? uiBuffDamagesRate;
    public UIDamageElementAmounts? uiDamageOverTimes;

    // Seen while the buff forbids it.
    public GameObject? disallowMoveObject;
    public GameObject? disallowSprintObject;
    public GameObject? disallowWalkObject;
    public GameObject? disallowJumpObject;
    public GameObject? disallowCrouchObject;
    public GameObject? disallowCrawlObject;
    public GameObject? disallowAttackObject;
    public GameObject? disallowUseSkillObject;
    public GameObject? disallowUseItemObject;

    public Buff Buff => Data.buff;

    public int Level => Data.targetLevel;

    protected override void UpdateData()
    {
        var (buff, level) = (Buff, Level);
        var duration = buff.GetDuration(level);
        // A duration of 1000 hours or more is passed on as 0, which hides the line: 3,599,999
        // seconds are shown, 3,600,000 are not.
        WriteUnlessZero(uiTextDuration, formatKeyDuration, UICharacterBuff.IsCounted(duration) ? duration : 0, "N2");
        WriteUnlessZero(uiTextRecoveryHp, formatKeyRecoveryHp, buff.GetRecoveryHp(level), "N0");
        WriteUnlessZero(uiTextRecoveryMp, formatKeyRecoveryMp, buff.GetRecoveryMp(level), "N0");
        WriteUnlessZero(uiTextRecoveryStamina, formatKeyRecoveryStamina, buff.GetRecoveryStamina(level), "N0");
        WriteUnlessZero(uiTextRecoveryFood, formatKeyRecoveryFood, buff.GetRecoveryFood(level), "N0");
        WriteUnlessZero(uiTextRecoveryWater, formatKeyRecoveryWater, buff.GetRecoveryWater(level), "N0");
        ShowRhythm(buff, level);
        ShowStats(uiBuffStats, buff.GetIncreaseStats(level), UICharacterStats.DisplayType.Simple);
        ShowStats(uiBuffStatsRate, buff.GetIncreaseStatsRate(level), UICharacterStats.DisplayType.Rate);

        // Display type and bonus mark are set before Show hands over the amounts, so that they are
        // in place when the view takes its data. The same order holds for the views below.
        uiBuffAttributes?.displayType = UIAttributeAmounts.DisplayType.Simple;
        uiBuffAttributes?.isBonus = true;
        Show(uiBuffAttributes, buff.increaseAttributes, buff.GetIncreaseAttributes(level));
        uiBuffAttributesRate?.displayType = UIAttributeAmounts.DisplayType.Rate;
        uiBuffAttributesRate?.isBonus = true;
        Show(uiBuffAttributesRate, buff.increaseAttributesRate, buff.GetIncreaseAttributesRate(level));
        uiBuffResistances?.isBonus = true;
        Show(uiBuffResistances, buff.increaseResistances, buff.GetIncreaseResistances(level));
        uiBuffArmors?.displayType = UIArmorAmounts.DisplayType.Simple;
        uiBuffArmors?.isBonus = true;
        Show(uiBuffArmors, buff.increaseArmors, buff.GetIncreaseArmors(level));
        uiBuffArmorsRate?.displayType = UIArmorAmounts.DisplayType.Rate;
        uiBuffArmorsRate?.isBonus = true;
        Show(uiBuffArmorsRate, buff.increaseArmorsRate, buff.GetIncreaseArmorsRate(level));
        uiBuffDamages?.displayType = UIDamageElementAmounts.DisplayType.Simple;
        uiBuffDamages?.isBonus = true;
        Show(uiBuffDamages, buff.increaseDamages, buff.GetIncreaseDamages(level));
        uiBuffDamagesRate?.displayType = UIDamageElementAmounts.DisplayType.Rate;
        uiBuffDamagesRate?.isBonus = true;
        Show(uiBuffDamagesRate, buff.increaseDamagesRate, buff.GetIncreaseDamagesRate(level));
        // The one view here that is told its amounts are no bonus.
        uiDamageOverTimes?.isBonus = false;
        Show(uiDamageOverTimes, buff.damageOverTimes, buff.GetDamageOverTimes(level));

        // Set both ways, so that an entry given another buff also drops the marks of the former
        // one.
        disallowMoveObject?.SetActive(buff.disallowMove);
        disallowSprintObject?.SetActive(buff.disallowSprint);
        disallowWalkObject?.SetActive(buff.disallowWalk);
        disallowJumpObject?.SetActive(buff.disallowJump);
        disallowCrouchObject?.SetActive(buff.disallowCrouch);
        disallowCrawlObject?.SetActive(buff.disallowCrawl);
        disallowAttackObject?.SetActive(buff.disallowAttack);
        disallowUseSkillObject?.SetActive(buff.disallowUseSkill);
        disallowUseItemObject?.SetActive(buff.disallowUseItem);
    }

    private void ShowRhythm(in Buff buff, int level)
    {
        // An update duration of zero or less counts as one second.
        var period = buff.updateDuration > 0 ? buff.updateDuration : 1;
        // The bitwise or differs from 0 as soon as one amount does, negative ones included. A sum
        // would not do: 5 and -5 would cancel out.
        var gives = buff.GetRecoveryHp(level) | buff.GetRecoveryMp(level)
            | buff.GetRecoveryStamina(level) | buff.GetRecoveryFood(level) | buff.GetRecoveryWater(level);
        // The duration must exceed the period: with a period of 1, a duration of 1 shows no rhythm
        // and one of 3 does, provided that there is recovery or damage over time to repeat.
        var isRepeated = buff.GetDuration(level) > period && (gives != 0 || buff.damageOverTimes is { Length: > 0 });
        uiTextRhythm?.SetGameObjectActive(isRepeated);
        if (isRepeated)
            uiTextRhythm?.text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_EVERY_SECONDS"), period);
    }

    private static void WriteUnlessZero(TextWrapper? text, in UILocaleKeySetting format, float amount, string numberFormat)
    {
        if (text is null)
            return;
        // Only an exact 0 hides the line, so a negative amount is still seen. The text is written
        // even when hidden, which replaces what a former buff left there.
        text.SetGameObjectActive(amount != 0);
        text.Write(format, TextFormat.Number(amount, numberFormat));
    }

    private static void ShowStats(UICharacterStats? view, CharacterStats stats, UICharacterStats.DisplayType displayType)
    {
        if (view is null)
            return;
        // An empty set hides the view and leaves its former data in place.
        if (stats.IsEmpty())
        {
            view.Hide();
            return;
        }
        // Type, mark and visibility come first, the data last, as with the other views.
        view.displayType = displayType;
        view.isBonus = true;
        view.Show();
        view.Data = stats;
    }

    /// <summary>
    /// Of the authored array only the length is looked at, so one method serves attributes,
    /// resistances, armors and damages alike.
    /// </summary>
    private static void Show<TAmount, TKey, TValue>(
        UISelectionEntry<Dictionary<TKey, TValue>?>? view, TAmount[]? authored, Dictionary<TKey, TValue> amounts) where TKey : notnull
    {
        if (view is null)
            return;
        // The authored array decides whether the view is seen, the amounts for the level only what
        // it says. A null or empty array hides it.
        view.SetVisible(authored is { Length: > 0 });
        // A view that is not visible is spared the data.
        if (view.IsVisible())
            view.Data = amounts;
    }
}
