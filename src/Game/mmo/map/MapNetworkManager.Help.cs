using Engine.Net;

namespace Torvane.MMO;

// What the guild's members ask of each other, and what each player has done today.
public partial class MapNetworkManager
{
    public override async Task<GuildRequestHelpDatas?> LoadGuildHelpRoutine(int guildId) =>
        await DatabaseClient!.ReadGuildHelpAsync(new() { GuildId = guildId }) is { IsSuccess: true } found
            ? new() { datas = found.Response?.HelpDatas ?? [] }
            : null;

    public override async Task UpdateGuildHelpRoutine(int guildId, GuildRequestHelpDatas helpDatas) =>
        await DatabaseClient!.UpdateGuildHelpAsync(new() { GuildId = guildId, HelpDatas = helpDatas.datas });

    public override async Task<GetUserDailyResp?> LoadPlayerDailyRoutine(string characterId) =>
        await DatabaseClient!.GetUserDailyAsync(new() { CharacterId = characterId }) is { IsSuccess: true } found ? found.Response : null;

    public override async Task UpdatePlayerDailyRoutine(SetUserDailyReq request) => await DatabaseClient!.SetUserDailyAsync(request);

    public void TellOfHelp(RequestHelpToGuildMemberMessage request)
    {
        foreach (var connectionId in FindMembers(request.GuildId, request.CharacterId))
            ServerGameMessageHandlers!.SendRequestHelpToGuildMembers(connectionId);
    }

    public void TellOfFulfilledHelp(GuildRequestHelpDatas requests)
    {
        foreach (var request in requests.datas ?? [])
        {
            if (ServerUserHandlers!.TryGetConnectionId(request.CharacterId ?? "", out var connectionId))
                ServerGameMessageHandlers!.SendUpdateUnfulfillHelpRequest(connectionId, requests);
        }
    }

    private void HandleGuildMemberRequestHelp(MessageContext context, RequestHelpToGuildMemberMessage message) => TellOfHelp(message);

    private void HandleUpdateUnfulfillRequest(MessageContext context, GuildRequestHelpDatas message) => TellOfFulfilledHelp(message);

    private IEnumerable<long> FindMembers(int guildId, string? except)
    {
        foreach (var character in ServerUserHandlers!.GetPlayerCharacters())
        {
            if (character.GuildId == guildId && character.Id != except && ServerUserHandlers.TryGetConnectionId(character.Id, out var connectionId))
                yield return connectionId;
        }
    }
}
