using Engine.Net;

namespace Torvane.MMO;

// Members ask each other for help, wherever they are. Nothing keeps applications to guilds, nor finds guilds by what they say.
public partial class MMOServerGuildMessageHandlers
{
    public void HandleRequestHelp() => throw new NotImplementedException("Nobody asks this way.");

    public void RequestHelpToGuildMembers(RequestHelpToGuildMemberMessage request)
    {
        OnlineHandler.Map.TellOfHelp(request);
        OnlineHandler.Map.ClusterClient.Send(MMOMessageTypes.GuildMemberRequestHelp, request);
    }

    public void BroadcastUpdateUnfulfillRequest(GuildRequestHelpDatas requests)
    {
        OnlineHandler.Map.TellOfFulfilledHelp(requests);
        OnlineHandler.Map.ClusterClient.Send(MMOMessageTypes.UpdateUnfulfillRequest, requests);
    }

    public Task HandleRequestSendGuildRequest(RequestContext context, RequestSendGuildRequestMessage request, RequestAnswer<ResponseSendGuildRequestMessage> answer) =>
        Refuse(answer);

    public Task HandleRequestAcceptGuildRequest(RequestContext context, RequestAcceptGuildRequestMessage request, RequestAnswer<ResponseAcceptGuildRequestMessage> answer) =>
        Refuse(answer);

    public Task HandleRequestDeclineGuildRequest(RequestContext context, RequestDeclineGuildRequestMessage request, RequestAnswer<ResponseDeclineGuildRequestMessage> answer) =>
        Refuse(answer);

    public Task HandleRequestGetGuildRequests(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetGuildRequestsMessage> answer) => Refuse(answer);

    public Task HandleRequestFindGuilds(RequestContext context, RequestFindGuildsMessage request, RequestAnswer<ResponseFindGuildsMessage> answer) => Refuse(answer);

    public Task HandleRequestGuildRequestNotification(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseGuildRequestNotificationMessage> answer) => Refuse(answer);
}
