using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>An answer that the player can give.</summary>
public partial class UINpcDialogMenu : UISelectionEntry<UINpcDialogMenuAction>
{
    public TextWrapper? uiTextTitle;
    [RunTime] public UINpcDialog? uiNpcDialog;
    public Image? imageIcon;

    /// <summary>Stands there for answers that have no sign of their own.</summary>
    public GameObject? usualIcon;

    /// <summary>Its number among the answers.</summary>
    public KeyCap? key;

    /// <summary>For the entry's button.</summary>
    public void OnClickMenu() => GameInstance.PlayingCharacterEntity?.NpcAction.CallServerSelectNpcDialogMenu((byte)Data.menuIndex);

    protected override void UpdateData()
    {
        uiTextTitle?.text = Data.title;
        usualIcon?.SetActive(Data.icon is null);
        if (imageIcon is null)
            return;
        imageIcon.GameObject.SetActive(Data.icon is not null);
        imageIcon.Sprite = Data.icon;
        imageIcon.KeepsAspect = true;
    }
}
