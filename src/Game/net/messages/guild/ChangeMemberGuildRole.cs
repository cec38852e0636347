using Engine.Net;

namespace Torvane;

public partial struct RequestChangeMemberGuildRoleMessage : INetRecord
{
    public string memberId;
    public byte guildRole;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(memberId);
        writer.WriteByte(guildRole);
    }

    public void Deserialize(NetReader reader)
    {
        memberId = reader.ReadString();
        guildRole = reader.ReadByte();
    }
}

public partial class ResponseChangeMemberGuildRoleMessage : ResponseMessage;
