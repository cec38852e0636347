/*
 * Shows one look or colour of a body part as an entry with title and icon. UIBodyPartManager fills
 * in the setting id, the index and the data, and UpdateData of the derived entry draws them
 * through Write. The two selection managers give the generic one concrete types.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>One look that a part of the body can have.</summary>
public abstract partial class UIBodyPartOption<T> : UISelectionEntry<T?> where T : class
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public Image? imageIcon;

    /// <summary>Under which the choice is kept.</summary>
    public int HashedSettingId { get; set; }

    /// <summary>
    /// Place in the component's list of options. It goes to SetModel or SetColor, and into
    /// PublicInts of the new character.
    /// </summary>
    public int Index { get; set; }

    /// <summary>For the entry's button: a look is changed, never given up.</summary>
    public void OnClickChoose()
    {
        if (!IsSelected)
            OnClickSelect();
    }

    protected void Write(string? title, Sprite? icon)
    {
        uiTextTitle?.Write(formatKeyTitle, title ?? LanguageManager.GetUnknowTitle());
        imageIcon.ShowIcon(icon);
    }
}

public partial class UIBodyPartModelOption : UIBodyPartOption<PlayerCharacterBodyPartComponent.ModelOption>
{
    protected override void UpdateData() => Write(Data?.Title, Data?.icon);
}

public partial class UIBodyPartColorOption : UIBodyPartOption<PlayerCharacterBodyPartComponent.ColorOption>
{
    protected override void UpdateData()
    {
        Write(Data?.Title, Data?.icon);
        // Without data the icon turns white, so an entry doesn't keep the colour of what it showed
        // before.
        imageIcon?.Colour = Data?.iconColor ?? Colour.White;
    }
}

public partial class UIBodyPartModelListSelectionManager :
    UISelectionManager<PlayerCharacterBodyPartComponent.ModelOption?, UIBodyPartModelOption>;

public partial class UIBodyPartColorListSelectionManager :
    UISelectionManager<PlayerCharacterBodyPartComponent.ColorOption?, UIBodyPartColorOption>;
