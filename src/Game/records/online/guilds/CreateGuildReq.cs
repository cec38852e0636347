/*
 * Carries the name and leading character for a new guild.
 */
namespace Torvane;

public partial struct CreateGuildReq : IDatabaseRecord
{
    public string? GuildName { get; set; }
    public string? LeaderCharacterId { get; set; }
}
