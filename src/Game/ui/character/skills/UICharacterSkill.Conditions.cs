/*
 * Writes what a skill asks for: its type, the gear it works with, what its use consumes at Level,
 * and whether the requirement panel shows. UpdateData calls ShowConditions after each change of
 * data. UpdateUI calls DescribeMissingPoints when currencies stand in the way of raising the
 * skill, and puts the answer on the button and in uiTextMissing.
 */
using Brevant;

namespace Torvane;

// What it takes to use it, and to raise it.
public partial class UICharacterSkill
{
    public UILocaleKeySetting formatKeyAvailableWeapons = new(UIFormatKeys.UI_FORMAT_AVAILABLE_WEAPONS);
    public UILocaleKeySetting formatKeyAvailableArmors = new(UIFormatKeys.UI_FORMAT_AVAILABLE_ARMORS);
    public UILocaleKeySetting formatKeyAvailableVehicles = new(UIFormatKeys.UI_FORMAT_AVAILABLE_VEHICLES);
    public UILocaleKeySetting formatKeyConsumeHp = new(UIFormatKeys.UI_FORMAT_CONSUME_HP);
    public UILocaleKeySetting formatKeyConsumeMp = new(UIFormatKeys.UI_FORMAT_CONSUME_MP);
    public UILocaleKeySetting formatKeyConsumeStamina = new(UIFormatKeys.UI_FORMAT_CONSUME_STAMINA);
    public UILocaleKeySetting formatKeySkillType = new(UIFormatKeys.UI_FORMAT_SKILL_TYPE);
    public UILocaleKeySetting formatKeySkillCatagory = new(UIFormatKeys.UI_FORMAT_SKILL_CATAGORY);
    /// <summary>
    /// Any of these texts may be left out of a layout; what is null is skipped.
    /// </summary>
    public TextWrapper? uiTextSkillType;
    public TextWrapper? uiTextSkillCatagory;
    public TextWrapper? uiTextAvailableWeapons;
    public TextWrapper? uiTextAvailableArmors;
    public TextWrapper? uiTextAvailableVehicles;
    public TextWrapper? uiTextConsumeHp;
    public TextWrapper? uiTextConsumeMp;
    public TextWrapper? uiTextConsumeStamina;
    public UISkillRequirement? uiRequirement;

    /// <summary>Below the button that raises it: what goes beside the point that each level takes.</summary>
    public LevelPrice? levelPrice;

    /// <summary>Where that button would be: what is still missing for whoever has a point.</summary>
    public TextWrapper? uiTextMissing;

    private void ShowConditions()
    {
        var skill = Skill;
        var unknown = LanguageManager.GetUnknowTitle();
        // Without a skill the type and category show the unknown title, while the gear texts are
        // hidden.
        uiTextSkillType?.Write(formatKeySkillType, skill?.TypeTitle ?? unknown);
        uiTextSkillCatagory?.Write(formatKeySkillCatagory, skill?.category ?? unknown);
        ShowNames(uiTextAvailableWeapons, formatKeyAvailableWeapons, skill?.AvailableWeaponsText);
        ShowNames(uiTextAvailableArmors, formatKeyAvailableArmors, skill?.AvailableArmorsText);
        ShowNames(uiTextAvailableVehicles, formatKeyAvailableVehicles, skill?.AvailableVehiclesText);

        // The costs are worked out for a character and a learnt level. Without either they are
        // given as 0, which ShowPrice hides.
        var isLearnt = skill is not null && Level >= 1 && Character is not null;
        ShowPrice(uiTextConsumeHp, formatKeyConsumeHp, isLearnt ? skill!.GetTotalConsumeHp(Level, Character!) : 0);
        ShowPrice(uiTextConsumeMp, formatKeyConsumeMp, isLearnt ? skill!.GetTotalConsumeMp(Level, Character!) : 0);
        ShowPrice(uiTextConsumeStamina, formatKeyConsumeStamina, isLearnt ? skill!.GetTotalConsumeStamina(Level, Character!) : 0);

        // Ends the method when there is no panel, so whatever doesn't belong to the panel has to
        // stand above.
        if (!uiRequirement.Exists())
            return;
        // The order matters: the skill and Level are checked first, so IsLockUpgrade isn't asked
        // about a level below 0. Level 1 asks it about 0.
        var isRequired = skill is not null && Level >= 1 && !skill.IsLockUpgrade(Level - 1) && IsAnythingRequired(skill, Level);
        uiRequirement.SetVisible(isRequired);
        // A hidden panel gets no new data and keeps what it last had.
        if (isRequired)
            uiRequirement.Data = Data;
    }

    // There are several kinds of them.
    private string DescribeMissingPoints(IPlayerCharacterData player, BaseSkill skill)
    {
        // Goes by the learnt level, as the check in UpdateUI does, so that the text fits the
        // refusal. It names the first currency that falls short: with 1 owned of 3 needed, the
        // title is followed by 1 / 3. Owning exactly what is needed is enough.
        foreach (var (points, needed) in skill.GetRequireCurrencyAmounts(CharacterSkill.level))
        {
            var owned = player.GetCurrencyAmount(points);
            if (owned < needed)
                return $"{points.Title}: {NeedText.Tell($"{TextFormat.Number(owned, "N0")} / {TextFormat.Number(needed, "N0")}")}";
        }
        // With an empty text UpdateUI shows the plain obstacle instead.
        return "";
    }

    /// <summary>
    /// One demand of any kind is enough, and the rest aren't asked then. A new kind of requirement
    /// has to be added here, or a skill that has no other would hide the panel.
    /// </summary>
    private static bool IsAnythingRequired(BaseSkill skill, int level) =>
        skill.IsDisallowToLevelUp(level)
        || skill.GetRequireCharacterLevel(level) >= 1
        || skill.GetRequireCharacterSkillPoint(level) > 0
        || skill.GetRequireCharacterGold(level) >= 1
        || skill.GetRequireAttributeAmounts(level).Count > 0
        || skill.GetRequireSkillLevels(level).Count > 0
        || skill.GetRequireCurrencyAmounts(level).Count > 0
        || skill.GetRequireItemAmounts(level).Count > 0;

    private static void ShowNames(TextWrapper? text, in UILocaleKeySetting format, string? names)
    {
        // Null and empty names both hide the text, so no label stands there without a list.
        text?.SetGameObjectActive(!string.IsNullOrEmpty(names));
        text?.Write(format, names);
    }

    private static void ShowPrice(TextWrapper? text, in UILocaleKeySetting format, int amount)
    {
        // Only 0 hides the text; an amount below 0 would still be shown.
        text?.SetGameObjectActive(amount != 0);
        text?.Write(format, TextFormat.Number(amount, "N0"));
    }
}
