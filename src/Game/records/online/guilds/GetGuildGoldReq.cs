/*
 * Names the guild whose gold is asked for; GuildGoldResp carries such a figure.
 */
namespace Torvane;

public partial struct GetGuildGoldReq : IDatabaseRecord
{
    public int GuildId { get; set; }
}
