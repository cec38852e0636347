/*
 * Answers a guild name lookup with a count, not with guilds.
 */
namespace Torvane;

public partial struct FindGuildNameResp : IDatabaseRecord
{
    public long FoundAmount { get; set; }
}
