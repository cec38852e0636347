namespace Torvane;

public partial class GuildOptions
{
}
