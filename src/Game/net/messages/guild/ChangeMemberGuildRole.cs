/*
 * Gives one member another guild role, chosen by its byte number; the role itself is not changed.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestChangeMemberGuildRoleMessage : INetRecord
{
    public string memberId;
    public byte guildRole;
}

public partial class ResponseChangeMemberGuildRoleMessage : ResponseMessage;
