/*
 * Picks where a player respawns and carries pvpMode over the network. Respawn points are grouped
 * by faction once, and GetRespawnPoint draws one at random from the player's group.
 */
using Engine.Net;

namespace Torvane;

/// <summary>The rules of ordinary maps.</summary>
public partial class MapInfo : SidedMapInfo
{
    public bool canReturnToSavePoint;
    public PvpMode pvpMode;
    public WarpPointByCondition[] respawnPointsByCondition = [];
    /// <summary>
    /// Built at the first respawn and then kept, so later changes to respawnPointsByCondition have
    /// no effect.
    /// </summary>
    private Dictionary<int, List<WarpPointByCondition>>? cacheRespawnPointsByCondition;

    // By the faction's data id; 0 for everybody else.
    private Dictionary<int, List<WarpPointByCondition>> RespawnPoints =>
        cacheRespawnPointsByCondition ??= respawnPointsByCondition
            .GroupBy(point => point.forFaction.Exists() ? point.forFaction.DataId : 0)
            .ToDictionary(group => group.Key, group => group.ToList());

    public override void GetRespawnPoint(
        IPlayerCharacterData playerCharacterData, out WarpPortalType portalType, out string mapName, out Vector3 position, out bool overrideRotation,
        out Vector3 rotation)
    {
        // The base fills all the out values first; they stand if no point fits.
        base.GetRespawnPoint(playerCharacterData, out portalType, out mapName, out position, out overrideRotation, out rotation);
        // A faction with points of its own gets only those. Others, say faction 4 without any,
        // fall back to group 0.
        if (!RespawnPoints.TryGetValue(playerCharacterData.FactionId, out var points) && !RespawnPoints.TryGetValue(0, out points))
            return;
        var point = points[SharedRandom.Range(0, points.Count)];
        (portalType, mapName) = (point.warpPortalType, point.warpToMapInfo.Exists() ? point.warpToMapInfo.Id : "");
        (position, overrideRotation, rotation) = (point.warpToPosition, point.warpOverrideRotation, point.warpToRotation);
    }

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WriteByte((byte)pvpMode);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        var mode = (PvpMode)reader.ReadByte();
        // A byte outside PvpMode, such as 9, breaks the reader and leaves pvpMode as it was.
        if (Enum.IsDefined(mode))
            pvpMode = mode;
        else
            reader.Break();
    }
}
