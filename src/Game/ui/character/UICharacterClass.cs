/*
 * Shows a class by its title, description and icon, and passes its stats, attributes, resistances
 * and skills to the sub-views. UpdateData reads them all from Data and sets each view's mode
 * before its values.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>What a class begins with.</summary>
public partial class UICharacterClass : UISelectionEntry<BaseCharacter?>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Image? imageIcon;
    public UICharacterStats? uiStats;
    public UIAttributeAmounts? uiAttributes;
    public UIResistanceAmounts? uiResistances;
    public UISkillLevels? uiSkills;

    protected override void UpdateData()
    {
        UIGameDataElements.Write(Data, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);
        uiStats?.displayType = UICharacterStats.DisplayType.Simple;
        uiStats?.isBonus = false;
        // Stats need a value even without a class, hence Empty; the other views take null.
        // Attributes and resistances are asked for with the same argument, 1, so the three calls
        // have to change together.
        uiStats?.Data = Data?.GetCharacterStats(1) ?? CharacterStats.Empty;
        uiAttributes?.displayType = UIAttributeAmounts.DisplayType.Simple;
        uiAttributes?.isBonus = false;
        uiAttributes?.Data = Data?.GetCharacterAttributes(1);
        uiResistances?.isBonus = false;
        uiResistances?.Data = Data?.GetCharacterResistances(1);
        uiSkills?.displayType = UISkillLevels.DisplayType.Simple;
        uiSkills?.isBonus = false;
        uiSkills?.Data = Data?.CacheSkillLevels;
    }
}
