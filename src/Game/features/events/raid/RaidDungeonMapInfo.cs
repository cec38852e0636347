namespace Torvane;

public partial class RaidDungeonMapInfo : MapInfo
{
}
