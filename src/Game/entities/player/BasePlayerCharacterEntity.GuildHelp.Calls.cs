/*
 * Declares the messages of guild help between a player's client and the server, and sends two of
 * the requests. The server's handlers are started without being awaited, so an outcome reaches the
 * owner as a message of its own. Each call is one static object for all players; the player
 * concerned is given to Send and handed on to the handler.
 */
using Engine.Net;

namespace Torvane;

// Between the player who asks his guild for help and the server.
public abstract partial class BasePlayerCharacterEntity
{
    private static readonly RemoteCall<BasePlayerCharacterEntity, GuildRequestHelpData> serverPlayerRequestHelp =
        new(Sender.IsPlayer, (player, helpData) => player.ServerPlayerRequestHelp(helpData).Forget());

    /// <summary>
    /// Stricter than the other two requests, which need only Sender.IsPlayer. LoadHelpingGuild
    /// tests for death again, since he may have to wait his turn.
    /// </summary>
    private static readonly RemoteCall<BasePlayerCharacterEntity> serverPlayerHelpGuildMember =
        new(Sender.IsAlive, player => player.ServerPlayerHelpGuildMember().Forget());

    private static readonly RemoteCall<BasePlayerCharacterEntity, int> serverGetRequestItemFromGuild =
        new(Sender.IsPlayer, (player, requestId) => player.ServerGetRequestItemFromGuild(requestId).Forget());

    /// <summary>
    /// Also carries the refusal of a new request for help, then with requestId 0.
    /// </summary>
    private static readonly RemoteCall<BasePlayerCharacterEntity, string, int> responseGetRequestItemFromGuild =
        new(CallTarget.Owner, (player, error, requestId) => player.ResponseGetRequestItemFromGuild(error, requestId));

    private static readonly RemoteCall<BasePlayerCharacterEntity, GuildRequestHelpData> responseHelpRegisterSucceed =
        new(CallTarget.Owner, (player, helpData) => player.ResponseHelpRegisterSucceed(helpData));

    /// <summary>
    /// Both counts travel as bytes, so the server has to limit them before it sends.
    /// </summary>
    private static readonly RemoteCall<BasePlayerCharacterEntity, GuildRequestHelpData[], bool, byte, byte> clientReceiveHelpData =
        new(CallTarget.Owner, (player, requests, hasRequestHelp, fulfilled, rewards) =>
            player.ClientReceiveHelpData(requests, hasRequestHelp, fulfilled, rewards));

    private static readonly RemoteCall<BasePlayerCharacterEntity, GuildRequestHelpData[]> clientUpdateUnfulfillRequest =
        new(CallTarget.Owner, (player, requests) => player.ClientUpdateUnfulfillRequest(requests));

    private static readonly RemoteCall<BasePlayerCharacterEntity, byte, byte> clientUpdateItemDailyRequest =
        new(CallTarget.Owner, (player, fulfilled, rewards) => player.ClientUpdateItemDailyRequest(fulfilled, rewards));

    public void CallServerRequestHelp(GuildRequestHelpData helpData)
    {
        // Without a guild nothing is sent, so no answer comes either.
        if (GuildId != 0)
            serverPlayerRequestHelp.Send(this, helpData);
    }

    public void CallServerHelpGuildMember()
    {
        if (GuildId != 0)
            serverPlayerHelpGuildMember.Send(this);
    }
}
