namespace Torvane;

public partial class MapInfo : BaseMapInfo
{
}
