/*
 * Shows a faction's title, description and icon, given as data or by its id.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UIFaction : UISelectionEntry<Faction?>
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Image? imageIcon;

    /// <summary>
    /// An unknown id gives null; unlike DefinitionIcon, there is no falling back to the first.
    /// </summary>
    public void SetDataByDataId(int dataId) => Data = GameInstance.Factions.GetValueOrDefault(dataId);

    protected override void UpdateData() =>
        UIGameDataElements.Write(Data, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);
}
