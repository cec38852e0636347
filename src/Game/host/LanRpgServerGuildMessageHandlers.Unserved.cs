/*
 * Turns down the guild requests and the guild help that a host does not serve. The request
 * handlers ignore what was sent and pass just their answer to Refuse, so no guild or character is
 * touched on the way. The help methods have no answer to pass on and throw what NoHelp builds.
 */
using Engine.Net;

namespace Torvane;

// Applications, the finder and help need what only a cluster remembers.
public partial class LanRpgServerGuildMessageHandlers
{
    public Task HandleRequestSendGuildRequest(
        RequestContext context, RequestSendGuildRequestMessage request, RequestAnswer<ResponseSendGuildRequestMessage> answer) =>
        Refuse(answer);

    public Task HandleRequestAcceptGuildRequest(
        RequestContext context, RequestAcceptGuildRequestMessage request, RequestAnswer<ResponseAcceptGuildRequestMessage> answer) =>
        Refuse(answer);

    public Task HandleRequestDeclineGuildRequest(
        RequestContext context, RequestDeclineGuildRequestMessage request, RequestAnswer<ResponseDeclineGuildRequestMessage> answer) =>
        Refuse(answer);

    public Task HandleRequestGetGuildRequests(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetGuildRequestsMessage> answer) =>
        Refuse(answer);

    public Task HandleRequestFindGuilds(RequestContext context, RequestFindGuildsMessage request, RequestAnswer<ResponseFindGuildsMessage> answer) =>
        Refuse(answer);

    public Task HandleRequestGuildRequestNotification(
        RequestContext context, EmptyMessage request, RequestAnswer<ResponseGuildRequestNotificationMessage> answer) =>
        Refuse(answer);

    /// <summary>
    /// Fails at the call itself, because there is neither a task nor an answer that could carry a
    /// refusal back. A caller has to expect the NotImplementedException.
    /// </summary>
    public void HandleRequestHelp() => throw NoHelp();

    public void RequestHelpToGuildMembers(RequestHelpToGuildMemberMessage request) => throw NoHelp();

    public void BroadcastUpdateUnfulfillRequest(GuildRequestHelpDatas requests) => throw NoHelp();

    /// <summary>
    /// Builds the exception without throwing it.
    /// </summary>
    private static NotImplementedException NoHelp() => new("Guild help needs a cluster.");
}
