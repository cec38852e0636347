namespace Torvane;

public partial struct CharacterStatsIncremental
{
}
