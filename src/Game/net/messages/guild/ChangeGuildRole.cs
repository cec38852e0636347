/*
 * Changes what a guild role is: the byte picks the role and guildRoleData holds its new content.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildRoleMessage : INetRecord
{
    public byte guildRole;
    public GuildRoleData guildRoleData;
}

public partial class ResponseChangeGuildRoleMessage : ResponseMessage;
