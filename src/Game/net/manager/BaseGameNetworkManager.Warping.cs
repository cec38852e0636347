namespace Torvane;

// To another place, another map, or a map of one's own. Only on a server.
public abstract partial class BaseGameNetworkManager
{
    /// <summary>Whether single players can come and go, as timed events need it.</summary>
    public virtual bool HoldsEvents => true;

    public virtual bool CanWarpCharacter(BasePlayerCharacterEntity? playerCharacterEntity) =>
        playerCharacterEntity.Exists() && IsServer && !playerCharacterEntity.IsWarping;

    public void WarpCharacter(
        WarpPortalType warpPortalType,
        BasePlayerCharacterEntity playerCharacterEntity,
        string mapName,
        Vector3 position,
        bool overrideRotation,
        Vector3 rotation)
    {
        if (warpPortalType == WarpPortalType.Default)
            WarpCharacter(playerCharacterEntity, mapName, position, overrideRotation, rotation);
        else if (warpPortalType == WarpPortalType.EnterInstance)
            WarpCharacterToInstance(playerCharacterEntity, mapName, position, overrideRotation, rotation);
    }

    public abstract void WarpCharacter(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation);

    public abstract void WarpCharacterToInstance(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation);

    public abstract bool IsInstanceMap();
}
