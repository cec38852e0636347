namespace Torvane;

public partial struct GuildRoleData
{
}
