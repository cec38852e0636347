/*
 * Holds one portal's placement and destination as plain data; its prefab, target map and
 * conditional points may be null.
 */
namespace Torvane;

public partial struct WarpPortal
{
    public WarpPortalEntity? entityPrefab;
    public Vector3 position;
    public Vector3 rotation;
    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpToMapInfo;
    public Vector3 warpToPosition;
    public bool warpOverrideRotation;
    public Vector3 warpToRotation;
    public WarpPointByCondition[]? warpPointsByCondition;
}
