namespace Torvane;

public partial class GuildRequestHelpDatas
{
}
