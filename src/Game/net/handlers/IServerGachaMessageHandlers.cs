/*
 * Answers what gachas there are and opens one, with the outcome going through answer.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerGachaMessageHandlers
{
    Task HandleRequestGachaInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGachaInfoMessage> answer);

    Task HandleRequestOpenGacha(RequestContext context, RequestOpenGachaMessage request, RequestAnswer<ResponseOpenGachaMessage> answer);
}
