/*
 * Ties request types to their handlers. RegisterMessages first switches on requests and responses
 * for both sides, then registers, and last calls the methods marked with the same name, such as
 * the one for daily tasks.
 */
using Engine.Net;

namespace Torvane;

public partial class DatabaseNetworkManager
{
    private const ushort RequestMessage = 1;
    private const ushort ResponseMessage = 2;

    protected override void RegisterMessages()
    {
        base.RegisterMessages();
        Client.EnableRequestResponse(RequestMessage, ResponseMessage);
        Server.EnableRequestResponse(RequestMessage, ResponseMessage);
        Register<UpdateGuildScoreReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildScore, UpdateGuildScore);
        Register<UpdateGuildRankReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildRank, UpdateGuildRank);
        RegisterRequests();
        this.InvokeInstanceDevExtMethods("RegisterMessages");
    }

    /// <summary>
    /// The text must equal the one passed to InvokeInstanceDevExtMethods, or these requests stay
    /// unregistered.
    /// </summary>
    [DevExtMethods("RegisterMessages")]
    protected void DevExt_RegisterMessages()
    {
        Register<GetDailyTaskListReq, GetDailyTaskListResp>(DatabaseRequestTypes.RequestDailyTaskList, GetDailyTaskList);
        Register<GetDailyTaskClaimReq, GetDailyTaskClaimResp>(DatabaseRequestTypes.RequestDailyTaskClaim, ClaimDailyTask);
    }

    /// <summary>
    /// Registers both ends with the same pair of types, so that what one writes the other can read.
    /// </summary>
    private void Register<TRequest, TResponse>(ushort type, RequestHandler<TRequest, TResponse> handler)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        Client.RegisterResponse<TRequest, TResponse>(type);
        Server.RegisterRequest(type, handler);
    }

    /// <summary>
    /// For handlers that need to know who asks. The id is read from the message after the request
    /// itself, so a sender must write it in that order.
    /// </summary>
    private void Register<TRequest, TResponse>(ushort type, PlayerRequestHandler<TRequest, TResponse> handler)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new() =>
        Register<TRequest, TResponse>(type, (context, request, answer) => handler(context, context.Reader.ReadString(), request, answer));

    private delegate Task PlayerRequestHandler<TRequest, TResponse>(RequestContext context, string askerId, TRequest request, RequestAnswer<TResponse> answer);
}
