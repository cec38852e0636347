/*
 * Asks about one guild by id; the reply holds a list entry, the same type the guild search
 * returns.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestGetGuildInfoMessage : INetRecord
{
    public int guildId;
}

public partial class ResponseGetGuildInfoMessage : ResponseMessageWithData
{
    public GuildListEntry guild = new();
}
