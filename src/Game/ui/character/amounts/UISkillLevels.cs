/*
 * Shows skill levels, either plain or as requirements against the levels of the playing character.
 * As in the attribute view, FindOwned collects the levels once per update and LineOf compares them
 * key by key. There is no entry template, so only the joined text and the places are filled.
 */
namespace Torvane;

public partial class UISkillLevels : AmountsView<BaseSkill, int, UISkillTextPair>
{
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_CURRENT_SKILL);
    public UILocaleKeySetting formatKeyLevelNotEnough = new(UIFormatKeys.UI_FORMAT_CURRENT_SKILL_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleLevel = new(UIFormatKeys.UI_FORMAT_SKILL_LEVEL);
    public TextWrapper? uiTextAllLevels;
    public UISkillTextPair[] textLevels = [];
    public DisplayType displayType;
    public bool includeEquipmentsForCurrentLevels;
    public bool isBonus;
    public bool inactiveIfLevelZero;
    public bool useSimpleFormatIfLevelEnough = true;

    protected override TextWrapper? AllText => uiTextAllLevels;

    protected override UISkillTextPair[] Places => textLevels;

    protected override bool? HidesZeros => inactiveIfLevelZero;

    protected override bool IsZero(int amount) => amount == 0;

    /// <summary>
    /// Level 3 needed with 1 owned takes the not-enough format; isBonus matters only to the simple
    /// display.
    /// </summary>
    protected override string LineOf(BaseSkill key, int amount, int owned) => displayType == DisplayType.Requirement
        ? new RequirementFormats(formatKeySimpleLevel, formatKeyLevel, formatKeyLevelNotEnough, useSimpleFormatIfLevelEnough)
            .Write(key.Title, owned, amount)
        : Write(formatKeySimpleLevel, key.Title, Signed(amount, "N0", isBonus));

    protected override Func<BaseSkill, int>? FindOwned()
    {
        // Null makes the owned levels count as 0, which the simple display never reads.
        if (displayType != DisplayType.Requirement || GameInstance.PlayingCharacter is not { } character)
            return null;
        Dictionary<BaseSkill, int> levels = [];
        // The two false arguments stand where the attribute view passes its buff and skill
        // switches, so only equipment can be included. A skill that isn't found has level 0.
        character.GetAllStats(includeEquipmentsForCurrentLevels, false, false, onGetSkills: found => levels = found);
        return skill => levels.GetValueOrDefault(skill);
    }

    public enum DisplayType
    {
        Simple = 0,
        Requirement = 1,
    }
}
