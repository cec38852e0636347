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

    /// <summary>Shows its number.</summary>
    public KeyCap? key;

    /// <summary>Of the answer that agrees to something.</summary>
    [Authored] private OtherLook? mainLook;

    private BaseItem? reward;

    /// <summary>Of the key that gives it.</summary>
    public int Number
    {
        get;
        set
        {
            field = value;
            key?.Show("", TextFormat.Number(value, "0"));
        }
    }

    /// <summary>It stands out, and can be given.</summary>
    public bool IsGolden => mainLook is { IsOn: true };

    /// <summary>For the entry's button.</summary>
    public void OnClickMenu()
    {
        if (NpcDialogPopup.Instance is { IsMeantForFight: true })
            return;
        // Whoever lacks something for an offer hears it from him who makes it.
        if (Data.offer is null && Get<Button>() is { Refusal: { Length: > 0 } why })
            ClientGenericActions.Tell(why);
        else
        {
            NpcDialogPopup.Instance?.AwaitReply();
            GameInstance.PlayingCharacterEntity?.NpcAction.CallServerSelectNpcDialogMenu((byte)Data.menuIndex);
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (reward != FindReward())
            ShowReward();
    }

    // What the player has may have changed.
    protected override void UpdateUI()
    {
        if (Data.offer is not { } offer || GameInstance.PlayingCharacterEntity is not { } player)
            return;
        var obstacle = offer.FindObstacle(player);
        Get<Button>()?.Refuse(obstacle, offer.confirmRequirement.level);
        // What is missing has a red number already.
        uiNpcDialog?.TellWhyOff(obstacle == UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS ? "" : Refusals.Tell(obstacle, offer.confirmRequirement.level));
        mainLook?.IsOn = Data.isMain && obstacle == UITextKeys.NONE;
    }

    private BaseItem? FindReward() => Data.paidByChoice is { } quest && UIQuestRewardItemSelection.Wish is var (wished, item) && wished == quest ? item : null;

    private void ShowReward()
    {
        reward = FindReward();
        var why = reward is null && Data.paidByChoice is not null ? LocalizeManager.Instance.GetText("TEXT_REWARD_FIRST") : "";
        Get<Button>()?.Rest(why, Reason.Hint);
        key?.GameObject.SetActive(why.Length == 0);
        mainLook?.IsOn = Data.isMain && why.Length == 0;
        uiTextTitle?.text = reward is not null ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TAKE_THIS"), reward.PlainTitle)
            : why.Length > 0 ? why : Data.title;
    }

    protected override void UpdateData()
    {
        ShowReward();
        usualIcon?.GameObject.SetActive(Data.icon is null);
        usualIcon?.Sprite = Data.isLeaving ? leavingSign : Array.Find(signs, sign => sign.leadsTo == Data.leadsTo)?.sign ?? talkSign;
        if (imageIcon is null)
            return;
        imageIcon.GameObject.SetActive(Data.icon is not null);
        imageIcon.Sprite = Data.icon;
        imageIcon.KeepsAspect = true;
    }
}
