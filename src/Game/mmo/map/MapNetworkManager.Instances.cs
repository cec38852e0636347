namespace Torvane.MMO;

// A map for a few, for as long as somebody is there. Nobody is saved in it: he is back where he came from when it has gone.
public partial class MapNetworkManager
{
    public const float TERMINATE_INSTANCE_DELAY = 30;

    // By character.
    private readonly Dictionary<string, InstanceMapWarpingLocation> origins = [];
    private double terminatingTime;

    public override string GetCurrentMapId(BasePlayerCharacterEntity? playerCharacterEntity) =>
        TryGetOrigin(playerCharacterEntity, out var origin) ? origin.mapName : base.GetCurrentMapId(playerCharacterEntity);

    public override Vector3 GetCurrentPosition(BasePlayerCharacterEntity? playerCharacterEntity) =>
        TryGetOrigin(playerCharacterEntity, out var origin) ? origin.position : base.GetCurrentPosition(playerCharacterEntity);

    private bool TryGetOrigin(BasePlayerCharacterEntity? character, out InstanceMapWarpingLocation origin)
    {
        origin = default;
        return character.Exists() && IsInstanceMap() && origins.TryGetValue(character.Id, out origin);
    }

    private void PlaceInInstance(PlayerCharacterData character)
    {
        if (!IsInstanceMap())
            return;
        origins[character.Id] = new() { mapName = character.CurrentMapName, position = character.CurrentPosition };
        character.CurrentPosition = MapInstanceWarpToPosition;
        if (MapInstanceWarpOverrideRotation)
            character.CurrentRotation = MapInstanceWarpToRotation;
    }

    /// <summary>Members of a party come into the same one.</summary>
    private static string MakeInstanceId(BasePlayerCharacterEntity character, string mapName) =>
        character.PartyId > 0 ? $"{mapName}-party{character.PartyId}" : GenericUtils.GetUniqueId();

    private void EndIfDeserted()
    {
        if (!IsInstanceMap() || !IsReadyToInstantiatePlayers || Players.Count > 0 || ServerUserHandlers!.PlayerCharactersCount > 0 || terminatingTime == 0)
            terminatingTime = Time.UnscaledNow;
        else if (Time.UnscaledNow - terminatingTime > TERMINATE_INSTANCE_DELAY)
            MainLoop.Quit();
    }
}
