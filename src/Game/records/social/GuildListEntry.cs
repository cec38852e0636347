namespace Torvane;

public partial struct GuildListEntry
{
}
