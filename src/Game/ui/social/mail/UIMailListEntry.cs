/*
 * Draws one row of the mail list from its Data: sender, title, age, and a look that tells read
 * letters from unread ones. UpdateData does all of this, and text widgets that aren't set are
 * skipped.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UIMailListEntry : UISelectionEntry<MailListEntry>
{
    public UILocaleKeySetting formatSenderName = new(UIFormatKeys.UI_FORMAT_MAIL_SENDER_NAME);
    public UILocaleKeySetting formatTitle = new(UIFormatKeys.UI_FORMAT_MAIL_TITLE);
    public UILocaleKeySetting formatSentDate = new(UIFormatKeys.UI_FORMAT_MAIL_SENT_DATE);
    public TextWrapper? textSenderName;
    public TextWrapper? textTitle;
    public TextWrapper? textSentDate;
    public GameObject[] readObjects = [];
    public GameObject[] unreadObjects = [];

    protected override void UpdateData()
    {
        // Neutralized, so that markup within a name or title isn't taken for the label's own; if
        // either is null, the text for an unknown title stands in.
        textSenderName?.Write(formatSenderName, Markup.Neutralize(Data?.SenderName ?? LanguageManager.GetUnknowTitle()));
        textTitle?.Write(formatTitle, Markup.Neutralize(Data?.Title ?? LanguageManager.GetUnknowTitle()));
        textSentDate?.Write(formatSentDate, MailAge.Of(Data?.SentTimestamp ?? 0));
        // Without Data the letter counts as unread.
        var isRead = Data is { IsRead: true };
        readObjects.SetActive(isRead, otherwise: unreadObjects);
        if (textTitle?.standardText is { } title)
            (title.Weight, title.Colour) = isRead ? (Weight.Regular, Theme.Faint) : (Weight.Semibold, Theme.Ink);
    }
}
