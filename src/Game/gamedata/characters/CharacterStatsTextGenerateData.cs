namespace Torvane;

public partial class CharacterStatsTextGenerateData
{
}
