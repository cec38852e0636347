/*
 * Names the guild to delete by nothing but its id.
 */
namespace Torvane;

public partial struct DeleteGuildReq : IDatabaseRecord
{
    public int GuildId { get; set; }
}
