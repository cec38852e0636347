/*
 * Carries a guild's help requests, starting as an empty array instead of null.
 */
namespace Torvane;

public partial class GuildHelpResp : IDatabaseRecord
{
    public GuildRequestHelpData[] HelpDatas { get; set; } = [];
}
