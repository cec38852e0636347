/*
 * Shows what it takes to bring a skill to Data.targetLevel: character level, skill points, gold,
 * attributes, other skills, currencies and items. UpdateData works out one step number and asks
 * the skill for each cost at that step. ShowPrices writes the three single numbers, while the
 * lists go through Show, which hides a view that has no amounts. Without a skill the numbers count
 * as zero and the lists are hidden.
 */
namespace Torvane;

/// <summary>What the shown level of a skill takes, beside what the player has of it.</summary>
public partial class UISkillRequirement : UISelectionEntry<UICharacterSkillData>
{
    public UILocaleKeySetting formatKeyRequireLevel = new(UIFormatKeys.UI_FORMAT_REQUIRE_LEVEL);
    public UILocaleKeySetting formatKeyRequireLevelNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_LEVEL_NOT_ENOUGH);
    public UILocaleKeySetting formatKeyRequireSkillPoint = new(UIFormatKeys.UI_FORMAT_REQUIRE_SKILL_POINT);
    public UILocaleKeySetting formatKeyRequireSkillPointNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_SKILL_POINT_NOT_ENOUGH);
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public TextWrapper? uiTextRequireLevel;
    public TextWrapper? uiTextRequireSkillPoint;
    public TextWrapper? uiTextRequireGold;
    public UIAttributeAmounts? uiRequireAttributeAmounts;
    public UISkillLevels? uiRequireSkillLevels;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public UIItemAmounts? uiRequireItemAmounts;

    /// <summary>Seen while the skill can't be raised at all.</summary>
    public List<GameObject> disallowStateObjects = [];

    protected override void UpdateData()
    {
        var skill = Data.characterSkill?.GetSkill();
        var player = GameInstance.PlayingCharacter;
        // Levels that come with one's class cost nothing, and don't make the others dearer.
        var given = skill is null ? 0 : player?.GetDatabase()?.CacheSkillLevels.GetValueOrDefault(skill) ?? 0;
        // The level before the target, less the given ones: target 5 with 2 given makes 5 - 1 - 2
        // = 2. A target within the given levels goes below zero, as target 2 with 2 given makes
        // -1, and is passed on like that.
        var step = Data.targetLevel - 1 - given;
        ShowPrices(skill, step, player);
        // These settings come before Show, so that they are in place when it assigns the data.
        uiRequireAttributeAmounts?.displayType = UIAttributeAmounts.DisplayType.Requirement;
        uiRequireAttributeAmounts?.includeEquipmentsForCurrentAmounts = false;
        uiRequireAttributeAmounts?.includeBuffsForCurrentAmounts = false;
        // Attributes gained from skills count towards the need; those from equipment and buffs,
        // switched off above, don't.
        uiRequireAttributeAmounts?.includeSkillsForCurrentAmounts = true;
        uiRequireAttributeAmounts?.isBonus = false;
        Show(uiRequireAttributeAmounts, skill?.GetRequireAttributeAmounts(step));
        uiRequireSkillLevels?.displayType = UISkillLevels.DisplayType.Requirement;
        uiRequireSkillLevels?.includeEquipmentsForCurrentLevels = false;
        uiRequireSkillLevels?.isBonus = false;
        Show(uiRequireSkillLevels, skill?.GetRequireSkillLevels(step));
        uiRequireCurrencyAmounts?.displayType = UICurrencyAmounts.DisplayType.Requirement;
        uiRequireCurrencyAmounts?.isBonus = false;
        Show(uiRequireCurrencyAmounts, skill?.GetRequireCurrencyAmounts(step));
        uiRequireItemAmounts?.displayType = UIItemAmounts.DisplayType.Requirement;
        uiRequireItemAmounts?.isBonus = false;
        Show(uiRequireItemAmounts, skill?.GetRequireItemAmounts(step));
        var isDisallowed = skill is not null && skill.IsDisallowToLevelUp(step);
        disallowStateObjects.SetActive(isDisallowed);
    }

    private void ShowPrices(BaseSkill? skill, int step, IPlayerCharacterData? player)
    {
        // No skill means a need of 0, which hides the text. The points and the gold below follow
        // the same rule.
        var level = skill?.GetRequireCharacterLevel(step) ?? 0;
        uiTextRequireLevel?.SetGameObjectActive(level > 0);
        // A missing player counts as level 1, but as having no points and no gold.
        uiTextRequireLevel?.text = Compare(player?.Level ?? 1, level, formatKeyRequireLevel, formatKeyRequireLevelNotEnough);

        var points = skill?.GetRequireCharacterSkillPoint(step) ?? 0;
        uiTextRequireSkillPoint?.SetGameObjectActive(points > 0);
        uiTextRequireSkillPoint?.text = Compare(
            player?.SkillPoint ?? 0, points, formatKeyRequireSkillPoint, formatKeyRequireSkillPointNotEnough);

        // Its text tells both amounts in either case.
        var gold = skill?.GetRequireCharacterGold(step) ?? 0;
        var owned = player?.Gold ?? 0;
        uiTextRequireGold?.SetGameObjectActive(gold > 0);
        // Having exactly the price is enough: 100 of 100 takes the first format.
        uiTextRequireGold?.Write(owned >= gold ? formatKeyRequireGold : formatKeyRequireGoldNotEnough, Number(owned), Number(gold));
    }

    /// <summary>
    /// The two formats get different arguments. With 3 of 5 the notEnough text receives 3 and then
    /// 5; with 7 of 5 the enough text receives only 5, so it can't name what is owned.
    /// </summary>
    private static string Compare(float owned, float needed, in UILocaleKeySetting enough, in UILocaleKeySetting notEnough) => owned < needed
        ? TextFormat.Format(notEnough.ToFormat(), Number(owned), Number(needed))
        : TextFormat.Format(enough.ToFormat(), Number(needed));

    private static string Number(double amount) => TextFormat.Number(amount, "N0");

    /// <summary>
    /// Null amounts hide the view and leave its old data in place. Amounts that exist but are empty
    /// still show it.
    /// </summary>
    private static void Show<T>(UISelectionEntry<T?>? view, T? amounts) where T : class
    {
        if (view is null)
            return;
        view.SetVisible(amounts is not null);
        if (amounts is not null)
            view.Data = amounts;
    }
}
