namespace Torvane;

public partial class GuildRequestItemPayload
{
}
