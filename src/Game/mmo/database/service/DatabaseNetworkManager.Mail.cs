/*
 * Serves the mailbox of a user on rows of the mails table. FindMail is the shared look-up: id and
 * receiver must match and the mail must not be deleted, so a foreign, deleted or unknown one looks
 * the same to its callers. Reading and deleting look up first and then write, while claiming
 * writes first. SendMail checks the receiver, asks IsTooMuch about the limits and hands over to
 * Deliver.
 */
using Engine.Net;

namespace Torvane;

// Mail lies with the user, for any of the characters. What was deleted is only marked.
public partial class DatabaseNetworkManager
{
    // Anybody can write to anybody. Whoever deletes some sees the older ones.
    private const int MostMails = 200;

    // So much of one sender waits for one receiver, and so much he can send to all of them.
    private const int MostUnread = 20;
    /// <summary>
    /// Both limits are tested with &gt;=, so the 101st mail within an hour and the 21st unread one
    /// to the same receiver are refused.
    /// </summary>
    private const int MostInHour = 100;

    /// <summary>
    /// The limit comes after the filter, so with OnlyNewMails an unread mail is found even behind
    /// 200 read ones. The id settles the order of mails sent in the same second.
    /// </summary>
    protected Task MailList(RequestContext context, MailListReq request, RequestAnswer<MailListResp> answer) =>
        DoAside(answer, store => new MailListResp
        {
            List = store.Read<MailListEntry>(
                $"""
                select id, senderName, title, isRead, isClaim, sentTimestamp from mails
                where receiverId = @UserId and isDelete = 0 {(request.OnlyNewMails ? "and isRead = 0" : "")} order by sentTimestamp desc, id limit @most
                """,
                new { request.UserId, most = MostMails }),
        });

    /// <summary>
    /// Counts without the limit of the list: 250 unread mails give 250 here, while MailList returns
    /// 200.
    /// </summary>
    protected Task GetMailNotification(RequestContext context, GetMailNotificationReq request, RequestAnswer<GetMailNotificationResp> answer) =>
        DoAside(answer, store => new GetMailNotificationResp
        {
            NotificationCount = store.Find<int>("select count(*) from mails where receiverId = @UserId and isDelete = 0 and isRead = 0", request),
        });

    /// <summary>An empty one, if it isn't the user's.</summary>
    protected Task GetMail(RequestContext context, GetMailReq request, RequestAnswer<GetMailResp> answer) =>
        DoAside(answer, store => new GetMailResp { Mail = FindMail(store, request.MailId, request.UserId) ?? new Mail() });

    protected Task UpdateReadMailState(RequestContext context, UpdateReadMailStateReq request, RequestAnswer<UpdateReadMailStateResp> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "userId", request.UserId);
            if (FindMail(store, request.MailId, request.UserId) is not { } mail)
                return new UpdateReadMailStateResp { Error = UITextKeys.UI_ERROR_MAIL_READ_NOT_ALLOWED, Mail = new Mail() };
            // Keeps the time of the first reading: opened at 1000 and again at 2000, the mail
            // still says 1000. The object changes along with the row, so the answer needs no
            // second look-up.
            if (!mail.IsRead)
            {
                (mail.IsRead, mail.ReadTimestamp) = (true, Time.UnixSeconds);
                store.Execute("update mails set isRead = 1, readTimestamp = @ReadTimestamp where id = @Id", new { mail.Id, mail.ReadTimestamp });
            }
            return new UpdateReadMailStateResp { Mail = mail };
        });

    /// <summary>Once. The frame that asks gives the character what is in it, so a refusal is one of the whole frame.</summary>
    protected Task UpdateClaimMailItemsState(
        RequestContext context, UpdateClaimMailItemsStateReq request, RequestAnswer<UpdateClaimMailItemsStateResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "userId", request.UserId);
            var time = Time.UnixSeconds;
            // Test and mark are one statement, so of two claims for the same mail one changes a
            // row and the other gets 0. Looking first and marking later could let both pass.
            var isNew = store.Execute(
                "update mails set isClaim = 1, claimTimestamp = @time where id = @MailId and receiverId = @UserId and isDelete = 0 and isClaim = 0",
                new { time, request.MailId, request.UserId }) > 0;
            // Read after the update, so that the answer has the claim mark and its time.
            var mail = FindMail(store, request.MailId, request.UserId);
            var response = new UpdateClaimMailItemsStateResp { Mail = mail ?? new Mail() };
            if (isNew)
                return response;
            // Nothing was marked. If the mail is found all the same, it was claimed before; if
            // not, it is missing, foreign or deleted.
            response.Error = mail is null ? UITextKeys.UI_ERROR_MAIL_CLAIM_NOT_ALLOWED : UITextKeys.UI_ERROR_MAIL_CLAIM_ALREADY_CLAIMED;
            throw new StoreRefusal(response);
        });

    /// <summary>Not before everything is out of it.</summary>
    protected Task UpdateDeleteMailState(RequestContext context, UpdateDeleteMailStateReq request, RequestAnswer<UpdateDeleteMailStateResp> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "userId", request.UserId);
            // The && binds first: refused are a mail that isn't found, and an unclaimed one for
            // which HaveItemsToClaim is true. An unclaimed letter with nothing to claim can go.
            if (FindMail(store, request.MailId, request.UserId) is not { } mail || !mail.IsClaim && mail.HaveItemsToClaim())
                return new UpdateDeleteMailStateResp { Error = UITextKeys.UI_ERROR_MAIL_DELETE_NOT_ALLOWED };
            store.Execute("update mails set isDelete = 1, deleteTimestamp = @time where id = @Id", new { mail.Id, time = Time.UnixSeconds });
            return default;
        });

    /// <summary>What it brings was taken from somebody in the same frame.</summary>
    protected Task SendMail(RequestContext context, SendMailReq request, RequestAnswer<SendMailResp> answer) =>
        Do(answer, store =>
        {
            if (store.Find<string>("select userId from users where userId = @ReceiverId", request) is null)
                throw new StoreRefusal(new SendMailResp { Error = UITextKeys.UI_ERROR_MAIL_SEND_NO_RECEIVER });
            var mail = request.Mail!;
            // A mail with an empty SenderId isn't held to the limits.
            if (mail.SenderId.Length > 0 && IsTooMuch(store, mail.SenderId, request.ReceiverId))
                throw new StoreRefusal(new SendMailResp { Error = UITextKeys.UI_ERROR_MAIL_SEND_NOT_ALLOWED });
            Deliver(store, mail, request.ReceiverId!);
            return default(SendMailResp);
        });

    /// <summary>
    /// Id and sending time are made here, and the receiver is the one passed in, whatever the mail
    /// object says of them. The marks for read, claimed and deleted are left to the defaults of the
    /// table.
    /// </summary>
    private static void Deliver(StoreSession store, Mail mail, string receiverId) =>
        store.Execute(
            """
            insert into mails (id, eventId, senderId, senderName, receiverId, title, content, gold, cash, currencies, items, sentTimestamp)
            values (@id, @EventId, @SenderId, @SenderName, @receiverId, @Title, @Content, @Gold, @Cash, @currencies, @items, @time)
            """,
            new
            {
                id = GenericUtils.GetUniqueId(),
                mail.EventId,
                mail.SenderId,
                mail.SenderName,
                receiverId,
                mail.Title,
                mail.Content,
                mail.Gold,
                mail.Cash,
                currencies = mail.WriteCurrencies(),
                items = mail.WriteItems(),
                time = Time.UnixSeconds,
            });

    /// <summary>
    /// The hourly count takes in read and deleted mails to anyone, so a receiver who clears his box
    /// gives the sender no new room there. The second count drops when this receiver reads or
    /// deletes one.
    /// </summary>
    private static bool IsTooMuch(StoreSession store, string sender, string? receiver) =>
        store.Find<int>("select count(*) from mails where senderId = @sender and sentTimestamp > @since",
            new { sender, since = Time.UnixSeconds - 3600 }) >= MostInHour
        || store.Find<int>(
            "select count(*) from mails where receiverId = @receiver and senderId = @sender and isRead = 0 and isDelete = 0", new { receiver, sender }) >= MostUnread;

    private static Mail? FindMail(StoreSession store, string? id, string? userId)
    {
        // Currencies and items are left out because ReadCurrencies and ReadItems must first turn
        // their stored text back into values.
        const string Columns =
            "id, eventId, senderId, senderName, receiverId, title, content, gold, cash, isRead, readTimestamp, isClaim, claimTimestamp, sentTimestamp";
        var values = new { id, userId };
        if (store.Find<Mail>($"select {Columns} from mails where id = @id and receiverId = @userId and isDelete = 0", values) is not { } mail)
            return null;
        var (currencies, items) = store.Find<(string, string)>("select currencies, items from mails where id = @id", values);
        mail.ReadCurrencies(currencies);
        mail.ReadItems(items);
        return mail;
    }
}
