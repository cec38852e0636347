namespace Torvane;

// The host's own character takes everybody along to another map; guests move only within the one that is played.
public partial class LanRpgNetworkManager
{
    private Vector3? _teleportPosition;

    public override void WarpCharacter(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation)
    {
        if (!CanWarpCharacter(playerCharacterEntity))
            return;
        if (!string.IsNullOrEmpty(mapName) && mapName != CurrentMapInfo?.Id)
        {
            if (playerCharacterEntity.IsOwnerClient && GameInstance.MapInfos.TryGetValue(mapName, out var mapInfo) && mapInfo.IsSceneSet())
                WarpEverybody(playerCharacterEntity, mapInfo, position, overrideRotation ? rotation : null);
            return;
        }
        if (overrideRotation)
            playerCharacterEntity.CurrentRotation = rotation;
        playerCharacterEntity.Teleport(position, Angles.FromEuler(playerCharacterEntity.CurrentRotation), false);
    }

    public override void WarpCharacterToInstance(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation) =>
        WarpCharacter(playerCharacterEntity, mapName, position, overrideRotation, rotation);

    private void WarpEverybody(BasePlayerCharacterEntity host, BaseMapInfo mapInfo, Vector3 position, Vector3? rotation)
    {
        SaveSystem.SaveWorld(host, ServerBuildingHandlers!.GetBuildings());
        SaveSystem.SaveStorage(host, ServerStorageHandlers!.GetAllStorageItems());
        ServerBuildingHandlers.ClearBuildings();
        ServerStorageHandlers.ClearStorage();
        SetMapInfo(mapInfo);
        _teleportPosition = position;
        Save(saved =>
        {
            saved.CurrentMapName = mapInfo.Id;
            saved.CurrentPosition = position;
            if (rotation is { } turned)
                saved.CurrentRotation = turned;
        }, false, false);
        SaveSystem.OnSceneChanging();
        foreach (var player in Players)
            UnregisterPlayerCharacter(player.ConnectionId);
        host.NetworkDestroy();
        ServerSceneChange(mapInfo.SceneName);
    }
}
