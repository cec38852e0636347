/*
 * Passes the answers to mail requests on to static events, through Response methods that can serve
 * as the requests' callbacks. All but the mail list go through Raise, which handles the answer's
 * message, then the listeners, then the dialog for an answer that never came. Listeners stay
 * attached until they are removed, as the events are static.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientMailActions
{
    /// <summary>
    /// Its listeners are the only ones to learn of a failed list, so they have to check the code
    /// themselves.
    /// </summary>
    public static event ResponseCallback<ResponseMailListMessage>? onResponseMailList;
    public static event ResponseCallback<ResponseReadMailMessage>? onResponseReadMail;
    public static event ResponseCallback<ResponseClaimMailItemsMessage>? onResponseClaimMailItems;
    public static event ResponseCallback<ResponseDeleteMailMessage>? onResponseDeleteMail;
    public static event ResponseCallback<ResponseSendMailMessage>? onResponseSendMail;
    public static event ResponseCallback<ResponseMailNotificationMessage>? onResponseMailNotification;
    public static event ResponseCallback<ResponseClaimAllMailsItemsMessage>? onResponseClaimAllMailsItems;
    public static event ResponseCallback<ResponseDeleteAllMailsMessage>? onResponseDeleteAllMails;

    /// <summary>
    /// Invokes the event directly and not through Raise, so neither a message nor a dialog appears,
    /// whatever the code is. With no listeners the answer is dropped. Changing this to Raise would
    /// make a failed list visible to the player.
    /// </summary>
    public static void ResponseMailList(ResponseContext context, ResponseCode code, ResponseMailListMessage response) =>
        onResponseMailList?.Invoke(context, code, response);

    public static void ResponseReadMail(ResponseContext context, ResponseCode code, ResponseReadMailMessage response) =>
        onResponseReadMail.Raise(context, code, response);

    public static void ResponseClaimMailItems(ResponseContext context, ResponseCode code, ResponseClaimMailItemsMessage response) =>
        onResponseClaimMailItems.Raise(context, code, response);

    public static void ResponseDeleteMail(ResponseContext context, ResponseCode code, ResponseDeleteMailMessage response) =>
        onResponseDeleteMail.Raise(context, code, response);

    public static void ResponseSendMail(ResponseContext context, ResponseCode code, ResponseSendMailMessage response) =>
        onResponseSendMail.Raise(context, code, response);

    public static void ResponseMailNotification(ResponseContext context, ResponseCode code, ResponseMailNotificationMessage response) =>
        onResponseMailNotification.Raise(context, code, response);

    /// <summary>
    /// One answer stands for the whole claim, so the message and the listeners' call come once, not
    /// once a mail.
    /// </summary>
    public static void ResponseClaimAllMailsItems(ResponseContext context, ResponseCode code, ResponseClaimAllMailsItemsMessage response) =>
        onResponseClaimAllMailsItems.Raise(context, code, response);

    public static void ResponseDeleteAllMails(ResponseContext context, ResponseCode code, ResponseDeleteAllMailsMessage response) =>
        onResponseDeleteAllMails.Raise(context, code, response);
}
