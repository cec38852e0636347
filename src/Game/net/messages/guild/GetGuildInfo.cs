using Engine.Net;

namespace Torvane;

public partial struct RequestGetGuildInfoMessage : INetRecord
{
    public int guildId;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedInt(guildId);

    public void Deserialize(NetReader reader) => guildId = reader.ReadPackedInt();
}

public partial class ResponseGetGuildInfoMessage : ResponseMessageWithData
{
    public GuildListEntry guild = new();

    protected override void WriteData(NetWriter writer) => writer.WriteRecord(guild);

    protected override void ReadData(NetReader reader) => guild = reader.ReadRecord<GuildListEntry>();
}
