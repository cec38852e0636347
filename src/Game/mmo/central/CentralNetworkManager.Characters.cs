/*
 * Lists, creates and selects the characters of signed-in users. These three take the user from the
 * connection's entry in userPeers and not from the request. Creating and selecting run in helpers
 * that return NONE or an error key, and that key decides the response code. A selection passes two
 * gates, one per connection and one per user, before the user is taken off the old map and a map
 * server is found for the character.
 */
using Engine.Net;

namespace Torvane.MMO;

// A user's characters, and the way of one of them into its map.
public partial class CentralNetworkManager
{
    /// <summary>
    /// Cuts the list that a client gets, and limits the characters of a user where the game sets no
    /// limit of its own.
    /// </summary>
    private const int MostCharacters = 255;

    // Of what a client decides about looks.
    private const int MostPublicValues = 100;

    public int minCharacterNameLength = 2;
    public int maxCharacterNameLength = 16;

    /// <summary>
    /// Ids of users whose selection is running; SelectInTurn makes a further one wait until the id
    /// is gone.
    /// </summary>
    private readonly HashSet<string> selecting = [];

    // By connection: whoever clicks twice chooses once.
    private readonly HashSet<long> choosing = [];

    public ICentralServerDataManager DataManager { get; set; } = new CentralServerDataManager();

    protected async Task HandleRequestCharacters(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCharactersMessage> answer)
    {
        if (!userPeers.TryGetValue(context.ConnectionId, out var user))
        {
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_NOT_LOGGED_IN });
            return;
        }
        var found = await DatabaseClient.ReadCharactersAsync(new() { UserId = user.userId });
        // A null list from the database is answered as an empty one.
        if (found.IsError)
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR });
        else
            answer(ResponseCode.Success, new() { characters = [.. (found.Response.List ?? []).Take(MostCharacters)] });
    }

    protected async Task HandleRequestCreateCharacter(
        RequestContext context, RequestCreateCharacterMessage request, RequestAnswer<ResponseCreateCharacterMessage> answer)
    {
        var message = await CreateCharacter(context, request);
        answer(message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, new() { message = message });
    }

    /// <summary>Characters stay; no request leads here.</summary>
    protected Task HandleRequestDeleteCharacter(
        RequestContext context, RequestDeleteCharacterMessage request, RequestAnswer<ResponseDeleteCharacterMessage> answer)
    {
        answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE });
        return Task.CompletedTask;
    }

    /// <summary>
    /// A second request on the same connection is refused while the first still runs, whereas one
    /// from another connection of the same user waits its turn in SelectInTurn. The response is
    /// filled in on the way down, and its message is set here.
    /// </summary>
    protected async Task HandleRequestSelectCharacter(
        RequestContext context, RequestSelectCharacterMessage request, RequestAnswer<ResponseSelectCharacterMessage> answer)
    {
        var response = new ResponseSelectCharacterMessage();
        if (!userPeers.TryGetValue(context.ConnectionId, out var user))
            response.message = UITextKeys.UI_ERROR_NOT_LOGGED_IN;
        else if (!choosing.Add(context.ConnectionId))
            response.message = UITextKeys.UI_ERROR_ALREADY_SELECT_CHARACTER;
        else
        {
            // Without the finally, an exception in the selection would leave the connection
            // marked, and each later try would be refused as already choosing.
            try
            {
                response.message = await SelectInTurn(context.ConnectionId, user.userId, request, response);
            }
            finally
            {
                choosing.Remove(context.ConnectionId);
            }
        }
        answer(response.message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, response);
    }

    // An older sign-in of the same user may still be choosing, though nobody hears its answer any more.
    private async Task<UITextKeys> SelectInTurn(
        long connectionId, string userId, RequestSelectCharacterMessage request, ResponseSelectCharacterMessage response)
    {
        // Add returns false while another selection holds the id, so this tries again once a
        // frame. Nothing is awaited between a successful Add and the try block, whose finally
        // gives the id back.
        while (!selecting.Add(userId))
        {
            await Wait.Frame;
            // The sign-in can end during the wait, or the connection can belong to another user by
            // now; going on would select for somebody who is no longer there.
            if (!userPeers.TryGetValue(connectionId, out var user) || user.userId != userId)
                return UITextKeys.UI_ERROR_NOT_LOGGED_IN;
        }
        try
        {
            return await SelectCharacter(userId, request, response);
        }
        finally
        {
            selecting.Remove(userId);
        }
    }

    private async Task<UITextKeys> CreateCharacter(RequestContext context, RequestCreateCharacterMessage request)
    {
        if (!userPeers.TryGetValue(context.ConnectionId, out var user))
            return UITextKeys.UI_ERROR_NOT_LOGGED_IN;
        // The trimmed name is what is measured, looked up and stored. With the default limits, one
        // letter between spaces is too short.
        var name = request.characterName.Trim();
        if (name.Length < minCharacterNameLength)
            return UITextKeys.UI_ERROR_CHARACTER_NAME_TOO_SHORT;
        if (name.Length > maxCharacterNameLength)
            return UITextKeys.UI_ERROR_CHARACTER_NAME_TOO_LONG;
        if (!name.IsValidCharacterName())
            return UITextKeys.UI_ERROR_INVALID_CHARACTER_NAME;
        // The longest of the three lists decides: 100 entries pass, 101 are refused.
        if (Math.Max(request.publicBools.Count, Math.Max(request.publicInts.Count, request.publicFloats.Count)) > MostPublicValues)
            return UITextKeys.UI_ERROR_INVALID_CHARACTER_DATA;
        var (dataId, entityId, factionId) = (request.dataId, request.entityId, request.factionId);
        // The ids go in by reference, so the data manager may change them. Later steps must use
        // these variables and not the fields of the request.
        if (!DataManager.CanCreateCharacter(
            ref dataId, ref entityId, ref factionId, request.publicBools, request.publicInts, request.publicFloats, out var fault))
            return fault;
        var others = await DatabaseClient.ReadCharactersAsync(new() { UserId = user.userId });
        var known = await DatabaseClient.FindCharacterNameAsync(new() { CharacterName = name });
        if (others.IsError || known.IsError)
            return UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR;
        if (known.Response.FoundAmount > 0)
            return UITextKeys.UI_ERROR_CHARACTER_NAME_EXISTED;
        // With a limit of 5, a user who has 5 characters is refused. A null list makes the
        // comparison false, so it counts as having none.
        if (others.Response.List?.Count >= GetMostCharacters())
            return UITextKeys.UI_ERROR_NOT_ALLOWED;
        // Id and owner are set here on the server; the request has no say in either.
        var character = new PlayerCharacterData { Id = DataManager.GenerateCharacterId(), UserId = user.userId };
        DataManager.SetNewPlayerCharacterData(character, name, dataId, entityId, factionId, request.publicBools, request.publicInts, request.publicFloats);
        character.SetFirstHotkeys();
        DeserializeCreateCharacterExtra(character, context.Reader);
        var made = await DatabaseClient.CreateCharacterAsync(new() { UserId = user.userId, CharacterData = character });
        return made.IsError ? UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR : UITextKeys.NONE;
    }

    // First it leaves its old map, because only then is it known where it is.
    private async Task<UITextKeys> SelectCharacter(string userId, RequestSelectCharacterMessage request, ResponseSelectCharacterMessage response)
    {
        if (!await ClusterServer.ConfirmDespawnUser(userId))
            return UITextKeys.UI_ERROR_ALREADY_CONNECTED_TO_GAME;
        var found = await DatabaseClient.ReadCharactersAsync(new() { UserId = userId });
        if (found.IsError)
            return UITextKeys.UI_ERROR_INTERNAL_SERVER_ERROR;
        // The search covers just the characters read for this user, so the id of somebody else's
        // character isn't found.
        if (found.Response.List?.Find(character => character.Id == request.characterId) is not { } character)
            return UITextKeys.UI_ERROR_CHARACTER_NOT_FOUND;
        if (FindMap(character) is not { } map)
            return UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY;
        var channel = Channels[FindChannel(request.channelId)];
        // With a maximum of 500, a choice at 499 connections passes and one at 500 is refused.
        if (ClusterServer.GetChannelConnections(channel.id) >= channel.maxConnections)
            return UITextKeys.UI_ERROR_NO_AVAILABLE_REALM;
        var server = await ClusterServer.FindMapServer(new() { channelId = channel.id, mapName = map.Id });
        // The cluster's own error key goes on to the client, and scene, address and port stay
        // unset.
        if (server.message != UITextKeys.NONE)
            return server.message;
        (response.sceneName, response.networkAddress, response.networkPort) = (map.SceneName, server.peerInfo.networkAddress, server.peerInfo.networkPort);
        return UITextKeys.NONE;
    }

    // A map that has gone since the character was saved must not keep it out of the game: it begins anew, where its class does.
    private static BaseMapInfo? FindMap(PlayerCharacterData character)
    {
        if (GameInstance.MapInfos.TryGetValue(character.CurrentMapName, out var map) && map.IsSceneSet())
            return map;
        // Null if the character's class has no start map or that map has no scene; the client then
        // hears that the map server isn't ready.
        return character.GetDatabase() is PlayerCharacter { StartMap: { } start } && start.IsSceneSet() ? start : null;
    }

    /// <summary>
    /// A setting of 8 means 8; zero or less means 255.
    /// </summary>
    private static int GetMostCharacters() => GameInstance.Singleton.maxCharacterSaves is > 0 and var most ? most : MostCharacters;
}
