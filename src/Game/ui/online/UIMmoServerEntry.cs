/*
 * Shows one server of the list: UpdateData copies the title, description and icon of its
 * MmoNetworkSetting into whichever widgets are there.
 */
using Engine.Widgets;

namespace Torvane.MMO;

public partial class UIMmoServerEntry : UISelectionEntry<MmoNetworkSetting>
{
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Image? imageIcon;

    protected override void UpdateData()
    {
        uiTextTitle?.text = Data.Title;
        uiTextDescription?.text = Data.Description;
        // A null or empty description hides its label, as a missing icon hides the image.
        uiTextDescription?.GameObject.SetActive(!string.IsNullOrEmpty(Data.Description));
        imageIcon?.GameObject.SetActive(Data.Icon.Exists());
        imageIcon?.Sprite = Data.Icon;
        imageIcon?.KeepsAspect = true;
    }
}

/// <summary>
/// Closes the generic event over this entry type for the selection manager below.
/// </summary>
public class UIMmoServerEntryEvent : AuthoredEvent<UIMmoServerEntry>;

public partial class UIMmoServerEntrySelectionManager :
    UISelectionManager<MmoNetworkSetting, UIMmoServerEntry, MmoNetworkSettingEvent, UIMmoServerEntryEvent>;
