using Engine.Net;

namespace Torvane;

public partial struct RequestAcceptGuildInvitationMessage : INetRecord
{
    public int guildId;
    public string inviterId;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(guildId);
        writer.WriteString(inviterId);
    }

    public void Deserialize(NetReader reader)
    {
        guildId = reader.ReadPackedInt();
        inviterId = reader.ReadString();
    }
}

public partial class ResponseAcceptGuildInvitationMessage : ResponseMessage;
