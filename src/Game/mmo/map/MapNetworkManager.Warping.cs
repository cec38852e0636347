namespace Torvane.MMO;

// To another map, which another server has.
public partial class MapNetworkManager
{
    private const int DefaultMapSpawnTimeout = 20_000;

    /// <summary>How long a player waits for a map that may have to be started first; 0 for the usual time.</summary>
    public int mapSpawnMillisecondsTimeout;

    public override void WarpCharacter(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation)
    {
        if (!CanWarpCharacter(playerCharacterEntity))
            return;
        if (IsHere(mapName))
        {
            SetDown(playerCharacterEntity, position, overrideRotation, rotation);
            return;
        }
        if (!GameInstance.MapInfos.TryGetValue(mapName, out var map) || !map.IsSceneSet())
            return;
        Warp(playerCharacterEntity, new() { channelId = ChannelId, mapName = mapName }, character =>
        {
            (character.CurrentMapName, character.CurrentPosition) = (mapName, position);
            if (overrideRotation)
                character.CurrentRotation = rotation;
        }).Forget(() => Stay(playerCharacterEntity));
    }

    /// <summary>Into a map of its own. The record stays where it was, for when the instance has gone.</summary>
    public override void WarpCharacterToInstance(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation)
    {
        if (!CanWarpCharacter(playerCharacterEntity) || !GameInstance.MapInfos.TryGetValue(mapName, out var map) || !map.IsSceneSet())
            return;
        Warp(playerCharacterEntity, new()
        {
            channelId = ChannelId,
            mapName = mapName,
            instanceId = MakeInstanceId(playerCharacterEntity, mapName),
            instanceWarpPosition = position,
            instanceWarpOverrideRotation = overrideRotation,
            instanceWarpRotation = rotation,
        }, null).Forget(() => Stay(playerCharacterEntity));
    }

    // First the next server, then the last save: whoever finds no way stays here.
    private async Task Warp(BasePlayerCharacterEntity character, RequestSpawnMapMessage target, Action<PlayerCharacterData>? move)
    {
        character.IsWarping = true;
        var connectionId = character.ConnectionId;
        var found = await ClusterClient.SendRequestAsync<RequestSpawnMapMessage, ResponseSpawnMapMessage>(
            MMORequestTypes.RequestSpawnMap, target, mapSpawnMillisecondsTimeout > 0 ? mapSpawnMillisecondsTimeout : DefaultMapSpawnTimeout);
        if (!character.Exists())
            return;
        if (!found.IsSuccess || found.Response.message != UITextKeys.NONE)
        {
            Stay(character);
            return;
        }
        var server = found.Response.peerInfo;
        if (!departures.ContainsKey(character.Id))
            character.GiveBackFare = null;
        if (await LetGo(character, move))
            Server.Send(connectionId, GameNetworkingConsts.Warp,
                new MMOWarpMessage { networkAddress = server.networkAddress, networkPort = server.networkPort });
    }

    // The way is closed.
    private void Stay(BasePlayerCharacterEntity character)
    {
        if (!character.Exists())
            return;
        character.IsWarping = false;
        character.GiveBackFare?.Invoke();
        character.GiveBackFare = null;
        ServerGameMessageHandlers!.SendGameMessage(character.ConnectionId, UITextKeys.UI_ERROR_MAP_SERVER_NOT_READY);
    }
}
