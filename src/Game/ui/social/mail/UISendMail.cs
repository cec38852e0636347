/*
 * Sends a letter from four input fields. OnEnabled resets them, OnClickSend locks them and sends
 * what the properties read from them, and MailSendCallback unlocks them, passes the answer on and
 * hides the page on success.
 */
using System.Globalization;
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Writes a letter, with gold if one likes.</summary>
public partial class UISendMail : UIBase
{
    public InputFieldWrapper? inputReceiverName;
    public InputFieldWrapper? inputTitle;
    public InputFieldWrapper? inputContent;
    public InputFieldWrapper? inputGold;

    public string ReceiverName => inputReceiverName?.text ?? "";

    public string Title => inputTitle?.text ?? "";

    public string Content => inputContent?.text ?? "";

    /// <summary>
    /// Empty text, text that is no whole number and a number beyond the range of int all count as
    /// 0: "250" gives 250, "3000000000" gives 0.
    /// </summary>
    public int Gold => int.TryParse(inputGold?.text, CultureInfo.InvariantCulture, out var gold) ? gold : 0;

    public void OnClickSend()
    {
        Lock(true);
        GameInstance.ClientMailHandlers?.RequestSendMail(
            new() { receiverName = ReceiverName, title = Title, content = Content, gold = Gold }, MailSendCallback);
    }

    protected override void OnEnabled()
    {
        inputReceiverName?.text = "";
        inputTitle?.text = "";
        inputContent?.text = "";
        inputGold?.contentType = ContentType.IntegerNumber;
        inputGold?.text = "0";
    }

    private void MailSendCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseSendMailMessage response)
    {
        // The page may have been destroyed while the request was under way; the dialog below is
        // shown even then.
        if (this.Exists())
            Lock(false);
        ClientMailActions.ResponseSendMail(requestHandler, responseCode, response);
        // After a failure the page stays open with its text, so the player can change it and send
        // again.
        if (responseCode != ResponseCode.Success)
            return;
        UISceneGlobal.Singleton?.ShowSuccessDialog(UITextKeys.UI_MAIL_SENT);
        if (this.Exists())
            Hide();
    }

    private void Lock(bool isLocked)
    {
        inputReceiverName?.interactable = !isLocked;
        inputTitle?.interactable = !isLocked;
        inputContent?.interactable = !isLocked;
        inputGold?.interactable = !isLocked;
    }
}
