/*
 * Carries the rank to set for a guild.
 */
namespace Torvane;

public partial struct UpdateGuildRankReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public int Rank { get; set; }
}
