/*
 * Gives one member of a guild a role, named by its byte number.
 */
namespace Torvane;

public partial struct UpdateGuildMemberRoleReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public byte GuildRole { get; set; }
    public string? MemberCharacterId { get; set; }
}
