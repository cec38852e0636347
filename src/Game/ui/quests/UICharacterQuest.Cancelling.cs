/*
 * Lets the player give up a quest from its view. Init decides whether the button may be used, a
 * click opens a dialog that names the cost, and only its confirmation leads to Abandon, which
 * compares gold with cost before sending the request.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

// Giving it up, where that can be done without a talk.
public partial class UICharacterQuest
{
    public Button? buttonCancel;

    public void Init()
    {
        if (buttonCancel is null)
            return;
        buttonCancel.AllowIf(Quest is { isCanQuickCancel: true } || TutorialManager.Instance.IsLeftBehind(Quest), "TEXT_QUEST_STAYS", Reason.Hint);
        if (buttonCancel.IsInteractable)
            buttonCancel.onClick.Set(RequestAbandonQuest);
    }

    public void RequestAbandonQuest()
    {
        if (Quest is not { } quest)
            return;
        var texts = LocalizeManager.Instance;
        // The localized text has to contain "00" where the cost belongs; without it the dialog
        // names no cost.
        var description = texts.GetText("TEXT_ABANDON_QUEST_DESCRIPTION")
            .Replace("00", TextFormat.Number(quest.costForCancel, "N0"), StringComparison.Ordinal);
        // The callback keeps the quest that was asked about, even if the view shows another by
        // then.
        UISceneGlobal.Singleton?.ShowDangerDialog(texts.GetText("TEXT_ABANDON_QUEST_TITLE"), description, texts.GetText("TEXT_GIVE_UP"), () => Abandon(quest));
    }

    private static void Abandon(Quest quest)
    {
        if (GameInstance.PlayingCharacter is { } character && character.Gold >= quest.costForCancel)
        {
            QuestPlayerManager.instance?.RequestAbandonQuest(quest);
            return;
        }
        var notEnough = LocalizeManager.Instance.GetText("TEXT_NOT_ENOUGH_GOLD");
        UIManager.Instance?.ConfirmPopup(notEnough, notEnough, OpenTopUp, null);
    }

    private static void OpenTopUp() => AppController.OpenTopupProcess().Forget();
}
