namespace Torvane;

/// <summary>Takes players to another place. Only the server knows where.</summary>
public partial class WarpPortalEntity : BaseGameEntity
{
    public GameObject[] warpSignals = [];
    public bool warpImmediatelyWhenEnter;
    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpToMapInfo;
    public Vector3 warpToPosition;
    public bool warpOverrideRotation;
    public Vector3 warpToRotation;
    public WarpPointByCondition[] warpPointsByCondition = [];
}
