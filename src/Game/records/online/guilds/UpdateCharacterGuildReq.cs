/*
 * Places a character in a guild with a role, along with its social data.
 */
namespace Torvane;

public partial struct UpdateCharacterGuildReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public byte GuildRole { get; set; }
    public SocialCharacterData SocialCharacterData { get; set; }
}
