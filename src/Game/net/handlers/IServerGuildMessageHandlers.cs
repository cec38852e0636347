namespace Torvane;

public partial interface IServerGuildMessageHandlers
{
    void HandleRequestHelp();

    /// <summary>Tells the members that one of them asks for help.</summary>
    void RequestHelpToGuildMembers(RequestHelpToGuildMemberMessage request);

    void BroadcastUpdateUnfulfillRequest(GuildRequestHelpDatas requests);
}
