/*
 * Names the guild to read; GuildResp can carry the guild itself.
 */
namespace Torvane;

public partial struct ReadGuildReq : IDatabaseRecord
{
    public int GuildId { get; set; }
}
