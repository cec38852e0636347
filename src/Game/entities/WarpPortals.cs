/*
 * Pairs a map with its portals; both may be null.
 */
namespace Torvane;

public partial struct WarpPortals
{
    public BaseMapInfo? mapInfo;
    public WarpPortal[]? warpPortals;
}
