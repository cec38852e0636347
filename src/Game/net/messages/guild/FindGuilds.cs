using Engine.Net;

namespace Torvane;

public partial struct RequestFindGuildsMessage : INetRecord
{
    public string guildName;
    public int skip;
    public int take;

    /// <summary>What each entry is to tell beyond its name.</summary>
    public GuildListFieldOptions fieldOptions;
}

public partial class ResponseFindGuildsMessage : ResponseMessageWithData
{
    public List<GuildListEntry> guilds = [];
}
