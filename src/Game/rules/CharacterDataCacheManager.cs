namespace Torvane;

public static partial class CharacterDataCacheManager
{
}
