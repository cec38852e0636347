/*
 * One place to respawn, which MapInfo groups by forFaction; without warpToMapInfo the map's name
 * comes out empty.
 */
namespace Torvane;

public partial struct WarpPointByCondition
{
    /// <summary>None for everybody.</summary>
    public Faction? forFaction;

    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpToMapInfo;
    public Vector3 warpToPosition;
    public bool warpOverrideRotation;
    public Vector3 warpToRotation;
}
