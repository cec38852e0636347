/*
 * Names a guild and the character who is to lead it.
 */
namespace Torvane;

public partial struct UpdateGuildLeaderReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public string? LeaderCharacterId { get; set; }
}
