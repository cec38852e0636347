using Engine.Net;

namespace Torvane.MMO;

// Who plays where, as the map servers tell it.
public partial class ClusterServer
{
    // In milliseconds, for the last save.
    private const int DespawnTimeout = 8000;

    private readonly Dictionary<string, (long Server, SocialCharacterData Character)> users = [];

    public int UsersCount => users.Count;

    public bool MapContainsUser(string userId) => users.ContainsKey(userId);

    /// <summary>As clients are told.</summary>
    public List<ChannelEntry> GetChannels() =>
    [
        .. _centralNetworkManager.Channels.Values.Select(channel => new ChannelEntry
        {
            id = channel.id, title = channel.title, connections = GetChannelConnections(channel.id), maxConnections = channel.maxConnections,
        }),
    ];

    public int GetChannelConnections(string channelId) =>
        users.Values.Count(user => appServers.TryGetValue(user.Server, out var server) && server.channelId == channelId);

    /// <summary>Whether no map has the character any more, and it is saved.</summary>
    public async Task<bool> ConfirmDespawnCharacter(string characterId)
    {
        foreach (var (server, character) in users.Values)
        {
            if (character.id == characterId)
                return await ConfirmDespawn(server, character);
        }
        return true;
    }

    /// <summary>The same for whichever character of the user is still on a map.</summary>
    public async Task<bool> ConfirmDespawnUser(string userId) =>
        !users.TryGetValue(userId, out var user) || await ConfirmDespawn(user.Server, user.Character);

    public void KickUser(string userId, UITextKeys message)
    {
        if (users.TryGetValue(userId, out var user))
            Send(user.Server, MMOMessageTypes.KickUser, new KickUserMessage { userId = userId, message = message });
    }

    protected Task HandleRequestUserCount(RequestContext requestHandler, EmptyMessage request, RequestAnswer<ResponseUserCountMessage> result)
    {
        result(ResponseCode.Success, new() { userCount = UsersCount });
        return Task.CompletedTask;
    }

    // A server speaks only for those whom it has.
    protected void HandleUpdateMapUser(MessageContext context, UpdateUserCharacterMessage message)
    {
        if (!appServers.TryGetValue(context.ConnectionId, out var server) || server.peerType == CentralServerPeerType.MapSpawnServer)
            return;
        var userId = message.character.userId;
        if (message.type == UpdateUserCharacterMessage.UpdateType.Add)
        {
            // With his token he can go to a map without asking here. He plays one character at a time.
            if (users.TryGetValue(userId, out var former) && former.Server != context.ConnectionId)
                KickUser(userId, UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER);
            users[userId] = (context.ConnectionId, message.character);
            Welcome(message.character);
        }
        else if (!users.TryGetValue(userId, out var known) || known.Server != context.ConnectionId)
            return;
        else if (message.type == UpdateUserCharacterMessage.UpdateType.Remove)
        {
            users.Remove(userId);
            Miss(userId).Forget();
        }
        else if (message.type == UpdateUserCharacterMessage.UpdateType.Online)
        {
            users[userId] = (context.ConnectionId, message.character);
            Relay(context.ConnectionId, MMOMessageTypes.UpdateMapUser, message);
        }
    }

    private async Task<bool> ConfirmDespawn(long server, SocialCharacterData character)
    {
        var result = await Ask<RequestForceDespawnCharacterMessage, EmptyMessage>(
            server, MMORequestTypes.RequestForceDespawnCharacter, new() { characterId = character.id }, DespawnTimeout);
        // Of a server that has died nobody saves it any more.
        return result.IsSuccess || !appServers.ContainsKey(server);
    }

    private void RemoveUsersOf(long server)
    {
        foreach (var (userId, _) in users.Where(user => user.Value.Server == server).ToArray())
        {
            users.Remove(userId);
            Miss(userId).Forget();
        }
    }
}
