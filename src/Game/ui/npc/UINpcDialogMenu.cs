using Brevant;
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>An answer that the player can give.</summary>
public partial class UINpcDialogMenu : UISelectionEntry<UINpcDialogMenuAction>
{
    public TextWrapper? uiTextTitle;
    [RunTime] public UINpcDialog? uiNpcDialog;
    public Image? imageIcon;

    /// <summary>Stands there for answers that have no sign of their own, and says what comes next.</summary>
    public Image? usualIcon;

    public AnswerSign[] signs = [];
    public Sprite? leavingSign;
    public Sprite? talkSign;

    /// <summary>Its number among the answers.</summary>
    public KeyCap? key;

    /// <summary>Of the answer that agrees to something.</summary>
    [Authored] private OtherLook? mainLook;

    /// <summary>For the entry's button.</summary>
    public void OnClickMenu() => GameInstance.PlayingCharacterEntity?.NpcAction.CallServerSelectNpcDialogMenu((byte)Data.menuIndex);

    protected override void UpdateData()
    {
        uiTextTitle?.text = Data.title;
        mainLook?.IsOn = Data.isMain;
        usualIcon?.GameObject.SetActive(Data.icon is null);
        usualIcon?.Sprite = Data.isLeaving ? leavingSign : Array.Find(signs, sign => sign.leadsTo == Data.leadsTo)?.sign ?? talkSign;
        if (imageIcon is null)
            return;
        imageIcon.GameObject.SetActive(Data.icon is not null);
        imageIcon.Sprite = Data.icon;
        imageIcon.KeepsAspect = true;
    }
}
