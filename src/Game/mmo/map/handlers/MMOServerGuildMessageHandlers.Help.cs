/*
 * Passes a guild member's call for help, and the later update on calls not yet fulfilled, first to
 * this map and then to the cluster client, so that members on other maps hear of it too.
 */
namespace Torvane.MMO;

// Members ask each other for help, wherever they are.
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
}
