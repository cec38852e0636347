using Engine.Storage;

namespace Torvane;

// The host's own character takes everybody along to another map; guests move only within the one that is played.
public partial class LanRpgNetworkManager
{
    // Where everybody comes out, and facing where.
    private Vector3? _teleportPosition;
    private Vector3? _teleportRotation;

    // Of players on their way to the next map, by connection. Guests can't bring them along.
    private readonly Dictionary<long, PlayerCharacterData> _serverValues = [];

    // While that is done for which the host has said yes.
    private bool _hasAgreed;

    // What he does in a frame may open a gate, and all that goes on with him there has to come to its end first.
    private Action? _departure;

    public override bool HoldsEvents => false;

    public override bool CanReach(BasePlayerCharacterEntity playerCharacterEntity, string mapName) =>
        base.CanReach(playerCharacterEntity, mapName) && (playerCharacterEntity.IsOwnerClient || IsHere(mapName));

    public override bool MayLead(IPlayerCharacterData character) => IsServer && character is BasePlayerCharacterEntity { IsOwnerClient: true };

    // A host who falls doesn't tear his guests away from where they are.
    public override bool CanRiseOn(BasePlayerCharacterEntity playerCharacterEntity, string mapName) =>
        base.CanRiseOn(playerCharacterEntity, mapName) && (IsHere(mapName) || Players.Count() == 1);

    public override void WarpCharacter(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation)
    {
        if (!CanWarpCharacter(playerCharacterEntity))
            return;
        if (!IsHere(mapName))
        {
            if (!playerCharacterEntity.IsOwnerClient)
                SayWhoLeads(playerCharacterEntity.ConnectionId);
            else if (GameInstance.MapInfos.TryGetValue(mapName, out var mapInfo) && mapInfo.IsSceneSet())
                Leave(playerCharacterEntity, mapInfo, position, overrideRotation ? rotation : null);
            return;
        }
        SetDown(playerCharacterEntity, position, overrideRotation, rotation);
    }

    public override void WarpCharacterToInstance(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation) =>
        WarpCharacter(playerCharacterEntity, mapName, position, overrideRotation, rotation);

    private void SayWhoLeads(long guest) =>
        Server.Send(guest, GameNetworkingConsts.HostNews, new HostNewsMessage { news = HostNews.Leads, name = selectedCharacter!.CharacterName });

    /// <summary>A host with guests is asked about them.</summary>
    public override bool MayLeave(BasePlayerCharacterEntity playerCharacterEntity, string mapName, Action again)
    {
        if (_hasAgreed || IsHere(mapName) || !playerCharacterEntity.IsOwnerClient || !CanReach(playerCharacterEntity, mapName))
            return true;
        var guests = FindGuests().ToArray();
        return guests.Length == 0 || !ClientGenericActions.TakeGuestsAlong(guests, GameInstance.MapInfos[mapName], Answer);

        void Answer(bool goes)
        {
            if (!goes || !CanWarpCharacter(playerCharacterEntity) || playerCharacterEntity.IsDead())
                return;
            _hasAgreed = true;
            try
            {
                again();
            }
            finally
            {
                _hasAgreed = false;
            }
        }
    }

    private void Leave(BasePlayerCharacterEntity host, BaseMapInfo mapInfo, Vector3 position, Vector3? rotation)
    {
        if (MayLeave(host, mapInfo.Id, () => Leave(host, mapInfo, position, rotation)))
            _departure = () => WarpEverybody(host, mapInfo, position, rotation);
    }

    private void SetOut()
    {
        var departure = _departure;
        _departure = null;
        departure?.Invoke();
    }

    private void WarpEverybody(BasePlayerCharacterEntity host, BaseMapInfo mapInfo, Vector3 position, Vector3? rotation)
    {
        if (!CanWarpCharacter(host))
            return;
        NoteOutcome(SaveFile.WriteTogether(() =>
        {
            SaveSystem.SaveWorld(host, ServerBuildingHandlers!.GetBuildings());
            SaveSystem.SaveStorage(host, ServerStorageHandlers!.GetAllStorageItems());
            Save(saved => Move(saved, mapInfo, position, rotation), false, false);
        })).Forget();
        TellOthers(host.ConnectionId, HostNews.TakesAlong, host.CharacterName, mapInfo.Id);
        SaveSystem.OnSceneChanging();
        ServerBuildingHandlers!.ClearBuildings();
        ServerStorageHandlers!.ClearStorage();
        SetMapInfo(mapInfo);
        (_teleportPosition, _teleportRotation) = (position, rotation);
        foreach (var player in Players)
        {
            if (ServerUserHandlers!.TryGetPlayerCharacter(player.ConnectionId, out var character))
                _serverValues[player.ConnectionId] = character.CopyServerValuesTo(new PlayerCharacterData());
            UnregisterPlayerCharacter(player.ConnectionId);
        }
        host.NetworkDestroy();
        ServerSceneChange(mapInfo.SceneName);
    }

    private static void Move(PlayerCharacterData saved, BaseMapInfo mapInfo, Vector3 position, Vector3? rotation)
    {
        saved.CurrentMapName = mapInfo.Id;
        saved.CurrentPosition = position;
        if (rotation is { } turned)
            saved.CurrentRotation = turned;
    }
}
