namespace Torvane;

public abstract partial class BaseMapInfo
{
    /// <summary>Names that are written on the map.</summary>
    public MapPlace[] places = [];
}
