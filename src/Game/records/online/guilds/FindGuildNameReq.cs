/*
 * Carries a guild name to look up; FindGuildNameResp holds a count.
 */
namespace Torvane;

public partial struct FindGuildNameReq : IDatabaseRecord
{
    public string? GuildName { get; set; }
}
