/*
 * Sends the client's mail requests; the bool is handed back by the call itself, while the server's
 * reply comes only through the callback, which may be null if nobody waits for it.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientMailHandlers
{
    bool RequestMailList(RequestMailListMessage data, ResponseCallback<ResponseMailListMessage>? callback);

    bool RequestReadMail(RequestReadMailMessage data, ResponseCallback<ResponseReadMailMessage>? callback);

    bool RequestClaimMailItems(RequestClaimMailItemsMessage data, ResponseCallback<ResponseClaimMailItemsMessage>? callback);

    bool RequestDeleteMail(RequestDeleteMailMessage data, ResponseCallback<ResponseDeleteMailMessage>? callback);

    bool RequestSendMail(RequestSendMailMessage data, ResponseCallback<ResponseSendMailMessage>? callback);

    /// <summary>
    /// Carries no data: HandleRequestMailNotification on the server side takes an EmptyMessage.
    /// </summary>
    bool RequestMailNotification(ResponseCallback<ResponseMailNotificationMessage>? callback);

    bool RequestClaimAllMailsItems(ResponseCallback<ResponseClaimAllMailsItemsMessage>? callback);

    bool RequestDeleteAllMails(ResponseCallback<ResponseDeleteAllMailsMessage>? callback);
}
