namespace Torvane;

public partial class GuildRequestHelpData : Payload
{
}
