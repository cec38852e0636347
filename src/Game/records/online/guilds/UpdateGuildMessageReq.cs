/*
 * Carries the message text to set for a guild.
 */
namespace Torvane;

public partial struct UpdateGuildMessageReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public string? GuildMessage { get; set; }
}
