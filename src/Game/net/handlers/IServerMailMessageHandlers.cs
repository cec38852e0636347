/*
 * Answers the mail requests that IClientMailHandlers sends, with matching message types on both
 * sides. Replies go through answer, as the Task holds no result.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerMailMessageHandlers
{
    Task HandleRequestMailList(RequestContext context, RequestMailListMessage request, RequestAnswer<ResponseMailListMessage> answer);

    Task HandleRequestReadMail(RequestContext context, RequestReadMailMessage request, RequestAnswer<ResponseReadMailMessage> answer);

    /// <summary>
    /// Works on the mail that the request names, while HandleRequestClaimAllMailsItems gets no
    /// choice at all.
    /// </summary>
    Task HandleRequestClaimMailItems(RequestContext context, RequestClaimMailItemsMessage request, RequestAnswer<ResponseClaimMailItemsMessage> answer);

    Task HandleRequestDeleteMail(RequestContext context, RequestDeleteMailMessage request, RequestAnswer<ResponseDeleteMailMessage> answer);

    Task HandleRequestSendMail(RequestContext context, RequestSendMailMessage request, RequestAnswer<ResponseSendMailMessage> answer);

    Task HandleRequestMailNotification(RequestContext context, EmptyMessage request, RequestAnswer<ResponseMailNotificationMessage> answer);

    Task HandleRequestClaimAllMailsItems(RequestContext context, EmptyMessage request, RequestAnswer<ResponseClaimAllMailsItemsMessage> answer);

    /// <summary>
    /// Empty request: whose mails are meant follows only from the context, as with the notification
    /// and claiming all.
    /// </summary>
    Task HandleRequestDeleteAllMails(RequestContext context, EmptyMessage request, RequestAnswer<ResponseDeleteAllMailsMessage> answer);
}
