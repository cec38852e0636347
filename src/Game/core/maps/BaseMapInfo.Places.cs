namespace Torvane;

public abstract partial class BaseMapInfo
{
    /// <summary>Names that are written on the map.</summary>
    public MapPlace[] places = [];

    /// <summary>Of what hunts there. Whoever hasn't got that far is warned before he goes.</summary>
    public int lowestBeastLevel;
}
