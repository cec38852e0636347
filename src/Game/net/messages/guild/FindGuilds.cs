using Engine.Net;

namespace Torvane;

public partial struct RequestFindGuildsMessage : INetRecord
{
    public string guildName;
    public int skip;
    public int take;

    /// <summary>What each entry is to tell beyond its name.</summary>
    public GuildListFieldOptions fieldOptions;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(guildName);
        writer.WritePackedInt(skip);
        writer.WritePackedInt(take);
        writer.WritePackedInt((int)fieldOptions);
    }

    public void Deserialize(NetReader reader)
    {
        guildName = reader.ReadString();
        skip = reader.ReadPackedInt();
        take = reader.ReadPackedInt();
        fieldOptions = (GuildListFieldOptions)reader.ReadPackedInt();
    }
}

public partial class ResponseFindGuildsMessage : ResponseMessageWithData
{
    public List<GuildListEntry> guilds = [];

    protected override void WriteData(NetWriter writer) => writer.WriteList(guilds);

    protected override void ReadData(NetReader reader) => guilds = reader.ReadList<GuildListEntry>();
}
