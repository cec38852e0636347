namespace Torvane;

/// <summary>The rules of ordinary maps.</summary>
public partial class MapInfo : BaseMapInfo
{
    public bool canReturnToSavePoint;
    public PvpMode pvpMode;
    public WarpPointByCondition[] respawnPointsByCondition = [];
}
