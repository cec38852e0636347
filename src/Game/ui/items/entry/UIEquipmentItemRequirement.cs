
/*
 * Lists the level, classes, factions, attributes and ability that a piece of equipment asks for,
 * measured against the playing character. UpdateData writes the first three itself, choosing for
 * each between a format for met and one for unmet, and leaves the others to ShowAttributes and
 * ShowAbility. Everything is worked out anew on each update, and nothing here prevents the wearing
 * itself.
 */
namespace Torvane;

/// <summary>Who may wear a thing. What the player lacks is red.</summary>
public partial class UIEquipmentItemRequirement : UISelectionEntry<IEquipmentItem?>
{
    public UILocaleKeySetting formatKeyRequireLevel = new(UIFormatKeys.UI_FORMAT_REQUIRE_LEVEL);
    public UILocaleKeySetting formatKeyRequireLevelNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_LEVEL_NOT_ENOUGH);
    public UILocaleKeySetting formatKeyRequireClasses = new(UIFormatKeys.UI_FORMAT_REQUIRE_CLASS);
    public UILocaleKeySetting formatKeyInvalidRequireClasses = new(UIFormatKeys.UI_FORMAT_INVALID_REQUIRE_CLASS);
    public UILocaleKeySetting formatKeyRequireFactions = new(UIFormatKeys.UI_FORMAT_REQUIRE_FACTION);
    public UILocaleKeySetting formatKeyInvalidRequireFactions = new(UIFormatKeys.UI_FORMAT_INVALID_REQUIRE_FACTION);
    public TextWrapper? uiTextRequireLevel;
    public TextWrapper? uiTextRequireClasses;
    public TextWrapper? uiTextRequireFactions;
    public UIAttributeAmounts? uiRequireAttributeAmounts;
    public TextWrapper? uiRequireAbility;

    protected override void UpdateData()
    {
        // Without an item the default requirement asks for level 0, so no level is shown. Without
        // a player the level counts as 1, and the class and faction as 0.
        var requirement = Data?.Requirement ?? default;
        var player = GameInstance.PlayingCharacter;
        var level = player?.Level ?? 1;
        // At level 7 with 10 required, the unmet format gets both 7 and 10. The met one gets only
        // the required level.
        if (level < requirement.level)
            uiTextRequireLevel?.WriteIf(true, formatKeyRequireLevelNotEnough, level, TextFormat.Number(requirement.level, "N0"));
        else
            uiTextRequireLevel?.WriteIf(requirement.level > 0, formatKeyRequireLevel, TextFormat.Number(requirement.level, "N0"));

        // The first condition decides whether there is a line at all, the second only which format
        // it takes.
        uiTextRequireClasses?.WriteIf(requirement.HasAvailableClasses(),
            requirement.ClassIsAvailable(player?.DataId ?? 0) ? formatKeyRequireClasses : formatKeyInvalidRequireClasses,
            Join([requirement.availableClass, .. requirement.availableClasses ?? []]));
        uiTextRequireFactions?.WriteIf(requirement.HasAvailableFactions(),
            requirement.FactionIsAvailable(player?.FactionId ?? 0) ? formatKeyRequireFactions : formatKeyInvalidRequireFactions,
            Join(requirement.availableFactions ?? []));
        ShowAttributes();
        ShowAbility(requirement);
    }

    private void ShowAttributes()
    {
        uiRequireAttributeAmounts?.SetVisible(Data is not null);
        if (uiRequireAttributeAmounts is null || Data is null)
            return;
        // The settings go in before Data, so that whatever the new data sets off already finds
        // them. Equipment and skills count towards what the player has, buffs don't.
        uiRequireAttributeAmounts.displayType = UIAttributeAmounts.DisplayType.Requirement;
        uiRequireAttributeAmounts.includeEquipmentsForCurrentAmounts = true;
        uiRequireAttributeAmounts.includeSkillsForCurrentAmounts = true;
        uiRequireAttributeAmounts.includeBuffsForCurrentAmounts = false;
        uiRequireAttributeAmounts.isBonus = false;
        uiRequireAttributeAmounts.Data = Data.RequireAttributeAmounts;
    }

    private void ShowAbility(in EquipmentRequirement requirement)
    {
        uiRequireAbility?.SetGameObjectActive(requirement.AbilityRequire != SpecialAbility.None);
        // No required ability counts as met. With one required, a missing player entity counts as
        // unmet, so the red text appears.
        var isMet = requirement.AbilityRequire == SpecialAbility.None
            || GameInstance.PlayingCharacterEntity is { } player && requirement.HasMeetSkillRequirement(player);
        // A met ability leaves the text empty, though its object stays active.
        uiRequireAbility?.text = isMet
            ? ""
            : $"<color=red>{LocalizeManager.Instance.GetText("Require skill")}\n"
                + $"{TextFormat.Format(LanguageManager.Translate("{0} lv.{1}"), requirement.AbilityRequire, requirement.AbilityRequireLevel)}</color>";
    }

    /// <summary>
    /// Skips entries that are null or gone, since availableClass may be unset beside a filled list.
    /// Two titles A and B become A/B.
    /// </summary>
    private static string Join(IEnumerable<BaseGameData?> entries) => string.Join('/', entries.Where(entry => entry.Exists()).Select(entry => entry!.Title));
}
