namespace Torvane;

public partial class WarpToMapItem : UsableItem
{
    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpToMapInfo;
    public Vector3 warpToPosition;
    public bool warpOverrideRotation;
    public Vector3 warpToRotation;
    public int minLevel;
}
