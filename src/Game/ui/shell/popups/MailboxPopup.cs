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
}
