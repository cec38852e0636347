/*
 * Carries mail requests to the server: listing, reading, claiming, deleting and sending. Each
 * method forwards its message type, payload and callback to SendRequest and returns the result. No
 * mail is kept here, so a mailbox panel has to refresh itself from the responses.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientMailHandlers : ClientRequests, IClientMailHandlers
{
    public bool RequestMailList(RequestMailListMessage data, ResponseCallback<ResponseMailListMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.MailList, data, callback);

    public bool RequestReadMail(RequestReadMailMessage data, ResponseCallback<ResponseReadMailMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ReadMail, data, callback);

    /// <summary>
    /// Claims from the mail that the payload points to; RequestClaimAllMailsItems does the same
    /// without naming one.
    /// </summary>
    public bool RequestClaimMailItems(RequestClaimMailItemsMessage data, ResponseCallback<ResponseClaimMailItemsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ClaimMailItems, data, callback);

    public bool RequestDeleteMail(RequestDeleteMailMessage data, ResponseCallback<ResponseDeleteMailMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DeleteMail, data, callback);

    public bool RequestSendMail(RequestSendMailMessage data, ResponseCallback<ResponseSendMailMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SendMail, data, callback);

    /// <summary>
    /// Needs no payload and has its own response type, so it can be asked without fetching the
    /// list.
    /// </summary>
    public bool RequestMailNotification(ResponseCallback<ResponseMailNotificationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.MailNotification, default(EmptyMessage), callback);

    public bool RequestClaimAllMailsItems(ResponseCallback<ResponseClaimAllMailsItemsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ClaimAllMailsItems, default(EmptyMessage), callback);

    /// <summary>
    /// Names no mail, so a caller who wants the player to confirm must ask before calling this.
    /// </summary>
    public bool RequestDeleteAllMails(ResponseCallback<ResponseDeleteAllMailsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DeleteAllMails, default(EmptyMessage), callback);
}
