/*
 * Sets up the central server's end of the link: the constructor ties requests, messages and relays
 * to their handlers, and lost connections to Forget. Relays, chat, user updates and map requests
 * have an effect only if their connection is in appServers, so a server has to register first. Ask
 * is the way to question a server and await its answer. Forget undoes a registration and takes the
 * server's players out with it.
 */
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Engine.Net;

namespace Torvane.MMO;

/// <summary>Where the central server meets the map servers and those that start them.</summary>
public partial class ClusterServer : NetworkServer
{
    /// <summary>
    /// ClusterClient sets the same constant as its connection key, so both ends have to change
    /// together.
    /// </summary>
    public const string Key = "CLUSTER";

    private readonly CentralNetworkManager _centralNetworkManager;

    public ClusterServer(CentralNetworkManager centralNetworkManager)
    {
        _centralNetworkManager = centralNetworkManager;
        LogTag = "ClusterServer";
        ConnectionKey = Key;
        // The same two message types as in ClusterClient, which frames its requests with them.
        EnableRequestResponse(MMOMessageTypes.Request, MMOMessageTypes.Response);
        RegisterRequest<RequestAppServerRegisterMessage, ResponseAppServerRegisterMessage>(
            MMORequestTypes.RequestAppServerRegister, HandleRequestAppServerRegister);
        RegisterRequest<RequestAppServerAddressMessage, ResponseAppServerAddressMessage>(
            MMORequestTypes.RequestAppServerAddress, HandleRequestAppServerAddress);
        RegisterRequest<RequestSpawnMapMessage, ResponseSpawnMapMessage>(MMORequestTypes.RequestSpawnMap, HandleRequestSpawnMap);
        RegisterRequest<EmptyMessage, ResponseUserCountMessage>(MMORequestTypes.RequestUserCount, HandleRequestUserCount);
        // This and the next are only asked by the central server, never answered, so they have no
        // handler here.
        RegisterResponse<RequestSpawnMapMessage, ResponseSpawnMapMessage>(MMORequestTypes.RequestRunMap);
        RegisterResponse<RequestForceDespawnCharacterMessage, EmptyMessage>(MMORequestTypes.RequestForceDespawnCharacter);
        RegisterMessage<UpdateUserCharacterMessage>(MMOMessageTypes.UpdateMapUser, HandleUpdateMapUser);
        RegisterMessage<ChatMessage>(MMOMessageTypes.Chat, HandleChat);
        RegisterRelay<GroupChangedMessage>(MMOMessageTypes.UpdateParty);
        RegisterRelay<GroupChangedMessage>(MMOMessageTypes.UpdateGuild);
        RegisterRelay<UpdateSocialMemberMessage>(MMOMessageTypes.UpdatePartyMember);
        RegisterRelay<UpdateSocialMemberMessage>(MMOMessageTypes.UpdateGuildMember);
        RegisterRelay<RequestHelpToGuildMemberMessage>(MMOMessageTypes.GuildMemberRequestHelp);
        RegisterRelay<GuildRequestHelpDatas>(MMOMessageTypes.UpdateUnfulfillRequest);
        RegisterMessage<EmptyMessage>(MMOMessageTypes.EndOrphans, HandleEndOrphans);
        // Runs for connections that never registered as well; Forget passes over those.
        PeerDisconnected += Forget;
    }

    /// <summary>Ties the kind of server to the time. It holds no secret; the link has one.</summary>
    public static string GetAppServerRegisterHash(CentralServerPeerType peerType, long time) =>
        Encoding.UTF8.GetString(MD5.HashData(Encoding.UTF8.GetBytes($"{peerType}{time}")));

    /// <summary>As <see cref="NetworkClient.SendRequestAsync"/>, for one of the servers.</summary>
    private Task<RequestResult<TResponse>> Ask<TRequest, TResponse>(long connectionId, ushort type, TRequest request, int timeout)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        // Failures and timeouts arrive as a code in the result and not as an exception, so callers
        // have to look at it. SetResult throws the second time, so the callback must come just
        // once for each request.
        var ending = new TaskCompletionSource<RequestResult<TResponse>>();
        SendRequest<TRequest, TResponse>(connectionId, type, request, (context, code, response) => ending.SetResult(new(context, code, response)), timeout);
        return ending.Task;
    }

    private void Forget(long connectionId, DisconnectReason reason, SocketError socketError)
    {
        // Registration may have forgotten the connection already before its disconnect is
        // reported. The second call ends here, with no further log line.
        if (!appServers.Remove(connectionId, out var server))
            return;
        // Only a close from the other side counts as a proper end. The registration passes Timeout
        // for a server it replaces, so that one is logged as a warning.
        if (reason == DisconnectReason.RemoteConnectionClose)
            Log.Info($"{LogTag}: {Describe(server)} has ended");
        else
            Log.Warning($"{LogTag}: {Describe(server)} has gone without a word");
        // Otherwise MapContainsUser would go on finding players of a server that is gone, and they
        // would still be counted.
        RemoveUsersOf(connectionId);
    }
}
