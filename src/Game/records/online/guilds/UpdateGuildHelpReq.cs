/*
 * Carries a guild's help requests for an update, starting as an empty array.
 */
namespace Torvane;

public partial class UpdateGuildHelpReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public GuildRequestHelpData[] HelpDatas { get; set; } = [];
}
