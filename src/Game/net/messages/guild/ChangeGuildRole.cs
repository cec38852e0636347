using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildRoleMessage : INetRecord
{
    public byte guildRole;
    public GuildRoleData guildRoleData;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte(guildRole);
        writer.WriteRecord(guildRoleData);
    }

    public void Deserialize(NetReader reader)
    {
        guildRole = reader.ReadByte();
        guildRoleData = reader.ReadRecord<GuildRoleData>();
    }
}

public partial class ResponseChangeGuildRoleMessage : ResponseMessage;
