/*
 * Opens the writing sheet with a receiver filled in, and puts a question before both ways of
 * deleting, which happen only if the player agrees.
 */
using Torvane;

namespace Brevant;

/// <summary>The letters; what it shows is in its document.</summary>
public partial class MailboxPopup : BaseDialog
{
    [Authored] private UISendMail sheet = null!;

    public void WriteTo(string receiverName)
    {
        sheet.Show();
        sheet.inputReceiverName?.text = receiverName;
    }

    /// <summary>
    /// The open letter is looked up when the player agrees, not when he is asked; with none open by
    /// then nothing happens.
    /// </summary>
    public void AskToDelete() => Ask("TEXT_DELETE", "TEXT_MAIL_IS_GONE", () => Get<UIMailList>()!.uiDialog?.OnClickDelete());

    public void AskToDeleteRead() => Ask("TEXT_DELETE_READ_MAIL", "TEXT_READ_MAIL_IS_GONE", Get<UIMailList>()!.OnClickDeleteAll);

    private static void Ask(string action, string about, Action agreed)
    {
        var texts = LocalizeManager.Instance;
        UISceneGlobal.Singleton?.ShowDangerDialog(texts.GetText(action), texts.GetText(about), texts.GetText(action), agreed);
    }
}
