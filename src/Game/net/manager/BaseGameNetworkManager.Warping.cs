namespace Torvane;

// To another place, another map, or a map of one's own. Only on a server.
public abstract partial class BaseGameNetworkManager
{
    /// <summary>Whether single players can come and go, as timed events need it.</summary>
    public virtual bool HoldsEvents => true;

    public virtual bool CanWarpCharacter(BasePlayerCharacterEntity? playerCharacterEntity) =>
        playerCharacterEntity.Exists() && IsServer && !playerCharacterEntity.IsWarping;

    /// <summary>Whether the way to that map is open to this character. An empty name is the map that it's on.</summary>
    public virtual bool CanReach(BasePlayerCharacterEntity playerCharacterEntity, string mapName) =>
        CanWarpCharacter(playerCharacterEntity)
        && (IsHere(mapName) || GameInstance.MapInfos.TryGetValue(mapName, out var map) && map.IsSceneSet());

    /// <summary>Whether he may set out for another map at all.</summary>
    public virtual bool MayLead(IPlayerCharacterData character) => true;

    /// <summary>Whether a character that died here may rise on that map.</summary>
    public virtual bool CanRiseOn(BasePlayerCharacterEntity playerCharacterEntity, string mapName) => CanReach(playerCharacterEntity, mapName);

    /// <summary>
    /// Whether a way may be paid for and gone at once. Who has to be asked first is asked here, and his yes does the same once more; until
    /// then he has spent nothing.
    /// </summary>
    public virtual bool MayLeave(BasePlayerCharacterEntity playerCharacterEntity, string mapName, Action again) => true;

    protected static bool IsHere(string mapName) => string.IsNullOrEmpty(mapName) || mapName == CurrentMapInfo?.Id;

    /// <param name="giveBack">Returns what the way has cost, should it turn out to be closed.</param>
    public void WarpCharacter(
        WarpPortalType warpPortalType,
        BasePlayerCharacterEntity playerCharacterEntity,
        string mapName,
        Vector3 position,
        bool overrideRotation,
        Vector3 rotation,
        Action? giveBack = null)
    {
        if (!CanWarpCharacter(playerCharacterEntity))
            return;
        playerCharacterEntity.GiveBackFare = giveBack;
        if (warpPortalType == WarpPortalType.Default)
            WarpCharacter(playerCharacterEntity, mapName, position, overrideRotation, rotation);
        else if (warpPortalType == WarpPortalType.EnterInstance)
            WarpCharacterToInstance(playerCharacterEntity, mapName, position, overrideRotation, rotation);
        if (!playerCharacterEntity.IsWarping)
            playerCharacterEntity.GiveBackFare = null;
    }

    public abstract void WarpCharacter(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation);

    public abstract void WarpCharacterToInstance(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation);

    public abstract bool IsInstanceMap();
}
