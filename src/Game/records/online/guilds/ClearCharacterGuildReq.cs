/*
 * Names a character and the guild it is to be cleared from.
 */
namespace Torvane;

public partial struct ClearCharacterGuildReq : IDatabaseRecord
{
    public string? CharacterId { get; set; }
    public int GuildId { get; set; }
}
