namespace Torvane;

public partial struct CharacterStatsIncrementalByLevel
{
}
