/*
 * Ties a character to the guild its application concerns.
 */
namespace Torvane;

public partial struct GuildApplicationReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public string? CharacterId { get; set; }
}
