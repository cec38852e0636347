/*
 * Carries the score to set for a guild.
 */
namespace Torvane;

public partial struct UpdateGuildScoreReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public int Score { get; set; }
}
