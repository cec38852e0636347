/*
 * Shows one letter with its money, currencies and items, and lets the player claim or delete it.
 * Setting MailId blanks the view and requests the letter; the answer fills Mail and is drawn
 * through UpdateData. Claiming and deleting send the id, and on success tell the player, renew the
 * list in uiMailList and raise an event. Replies may come late, so each callback checks that this
 * object still exists before it touches the view.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>A letter, and what it brings.</summary>
public partial class UIMail : UIBase
{
    public UILocaleKeySetting formatSenderName = new(UIFormatKeys.UI_FORMAT_MAIL_SENDER_NAME);
    public UILocaleKeySetting formatTitle = new(UIFormatKeys.UI_FORMAT_MAIL_TITLE);
    public UILocaleKeySetting formatContent = new(UIFormatKeys.UI_FORMAT_MAIL_CONTENT);
    public UILocaleKeySetting formatGold = new(UIFormatKeys.UI_FORMAT_GOLD);
    public UILocaleKeySetting formatCash = new(UIFormatKeys.UI_FORMAT_CASH);
    public UILocaleKeySetting formatSentDate = new(UIFormatKeys.UI_FORMAT_MAIL_SENT_DATE);
    public TextWrapper? textSenderName;
    public TextWrapper? textTitle;
    public TextWrapper? textContent;
    public TextWrapper? textGold;
    public TextWrapper? textCash;
    public TextWrapper? textSentDate;
    public GameObject? textGoldRoot;
    public GameObject? textCashRoot;
    public UICharacterCurrencies? uiCurrencies;
    public UICharacterItems? uiItems;
    /// <summary>
    /// Set by the list that opened the letter; it may be null, and then no list is renewed.
    /// </summary>
    public UIMailList? uiMailList;
    public GameObject[] hasGoldObjects = [];
    public GameObject[] hasCashObjects = [];
    public GameObject[] readObjects = [];
    public GameObject[] unreadObjects = [];
    public GameObject[] claimObjects = [];
    public GameObject[] unclaimObjects = [];
    public AuthoredEvent onReadMail = new();
    public AuthoredEvent onClaimMailItems = new();
    public AuthoredEvent onDeleteMail = new();

    private string mailId = "";

    public Mail? Mail { get; private set; }

    /// <summary>Setting it reads the letter.</summary>
    public string MailId
    {
        get => mailId;
        set
        {
            mailId = value;
            ReadMail();
        }
    }

    public void ReadMail()
    {
        // Blanks the view first, so the former letter isn't shown under the new id while the
        // answer is on its way.
        UpdateData(null);
        // A copy for the callback to compare with mailId: if letter A is asked for and B is opened
        // before the answer, A's answer is dropped.
        var asked = mailId;
        GameInstance.ClientMailHandlers?.RequestReadMail(new() { id = asked }, (context, code, response) =>
        {
            ClientMailActions.ResponseReadMail(context, code, response);
            // Another may have been opened meanwhile.
            if (code != ResponseCode.Success || !this.Exists() || asked != mailId)
                return;
            Mail = response.mail;
            UpdateData(Mail);
            onReadMail.Invoke();
        });
    }

    public void OnClickClaimItems() => GameInstance.ClientMailHandlers?.RequestClaimMailItems(new() { id = mailId }, (context, code, response) =>
    {
        ClientMailActions.ResponseClaimMailItems(context, code, response);
        if (code != ResponseCode.Success)
            return;
        // Told before the check for existence, since the claim succeeded even if this view is
        // gone.
        UISceneGlobal.Singleton?.ShowSuccessDialog(UITextKeys.UI_MAIL_CLAIMED);
        if (!this.Exists())
            return;
        if (Mail is not null)
        {
            // Marked here, so the claim state changes without reading the letter again.
            Mail.IsClaim = true;
            UpdateData(Mail);
        }
        RefreshList();
        onClaimMailItems.Invoke();
    });

    public void OnClickDelete() => GameInstance.ClientMailHandlers?.RequestDeleteMail(new() { id = mailId }, (context, code, response) =>
    {
        ClientMailActions.ResponseDeleteMail(context, code, response);
        if (code != ResponseCode.Success)
            return;
        UISceneGlobal.Singleton?.ShowSuccessDialog(UITextKeys.UI_MAIL_DELETED);
        if (!this.Exists())
            return;
        Hide();
        RefreshList();
        onDeleteMail.Invoke();
    });

    /// <summary>
    /// Draws a letter, or a blank view for null: amounts count as 0, lists as empty, and the texts
    /// are written but hidden.
    /// </summary>
    public void UpdateData(Mail? mail)
    {
        var hasMail = mail is not null;
        // Sender, title and content are neutralized, so that markup typed into them isn't
        // interpreted.
        Write(textSenderName, formatSenderName, mail is null ? LanguageManager.GetUnknowTitle() : Markup.Neutralize(mail.SenderName), hasMail);
        Write(textTitle, formatTitle, mail is null ? LanguageManager.GetUnknowTitle() : Markup.Neutralize(mail.Title), hasMail);
        Write(textContent, formatContent, Markup.Neutralize(mail?.Content ?? ""), hasMail);
        Write(textSentDate, formatSentDate, MailAge.Of(mail?.SentTimestamp ?? 0), hasMail);
        ShowMoney(mail?.Gold ?? 0, textGold, formatGold, textGoldRoot, hasGoldObjects);
        ShowMoney(mail?.Cash ?? 0, textCash, formatCash, textCashRoot, hasCashObjects);
        if (uiCurrencies.Exists())
        {
            // Hidden when the letter brings none, but still updated below, so that the former
            // letter's entries don't linger.
            uiCurrencies.SetVisible(mail is { Currencies.Count: > 0 });
            uiCurrencies.NotForOwningCharacter = true;
            uiCurrencies.UpdateData(GameInstance.PlayingCharacter, mail?.Currencies ?? []);
        }
        if (uiItems.Exists())
        {
            uiItems.SetVisible(mail is { Items.Count: > 0 });
            uiItems.UpdateData(GameInstance.PlayingCharacter, mail?.Items ?? []);
        }
        // A null letter turns on the unread objects.
        readObjects.SetActive(mail is { IsRead: true }, otherwise: unreadObjects);
        // Both groups stay off for a letter with nothing to claim; otherwise IsClaim picks one of
        // them.
        claimObjects.SetActive(mail is { IsClaim: true } && mail.HaveItemsToClaim());
        unclaimObjects.SetActive(mail is { IsClaim: false } && mail.HaveItemsToClaim());
    }

    private void RefreshList()
    {
        if (uiMailList.Exists())
            uiMailList.Refresh();
    }

    /// <summary>
    /// An amount of 0 hides the text, its root and the objects; anything else, such as 1500, shows
    /// them, with the number formatted as N0.
    /// </summary>
    private static void ShowMoney(int amount, TextWrapper? text, in UILocaleKeySetting format, GameObject? root, GameObject[] objects)
    {
        Write(text, format, TextFormat.Number(amount, "N0"), amount != 0);
        root?.SetActive(amount != 0);
        objects.SetActive(amount != 0);
    }

    private static void Write(TextWrapper? text, in UILocaleKeySetting format, string value, bool isShown)
    {
        text?.Write(format, value);
        text?.SetGameObjectActive(isShown);
    }
}
