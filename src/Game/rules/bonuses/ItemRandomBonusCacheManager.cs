namespace Torvane;

public static partial class ItemRandomBonusCacheManager
{
}
