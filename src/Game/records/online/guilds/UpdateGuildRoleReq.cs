/*
 * Carries the data of one guild role; the role itself is named by a byte.
 */
namespace Torvane;

public partial struct UpdateGuildRoleReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public byte GuildRole { get; set; }
    public GuildRoleData GuildRoleData { get; set; }
}
