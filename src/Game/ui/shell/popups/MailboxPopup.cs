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

    public void AskToDeleteRead()
    {
        var texts = LocalizeManager.Instance;
        var action = texts.GetText("TEXT_DELETE_READ_MAIL");
        UISceneGlobal.Singleton?.ShowDangerDialog(action, texts.GetText("TEXT_READ_MAIL_IS_GONE"), action, Get<UIMailList>()!.OnClickDeleteAll);
    }
}
