using Engine.Net;

namespace Torvane;

/// <summary>Tells the others of a guild that a member asks for help.</summary>
public partial struct RequestHelpToGuildMemberMessage : INetRecord
{
    public int GuildId;
    public string CharacterId;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteInt(GuildId);
        writer.WriteString(CharacterId);
    }

    public void Deserialize(NetReader reader)
    {
        GuildId = reader.ReadInt();
        CharacterId = reader.ReadString();
    }
}
