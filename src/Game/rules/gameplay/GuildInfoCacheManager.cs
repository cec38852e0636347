namespace Torvane;

public static partial class GuildInfoCacheManager
{
}
