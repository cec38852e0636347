/*
 * Carries an invitation to a guild, with the inviter and the guild each given by id, name and
 * level. Serialize and Deserialize must keep the same order.
 */
using Engine.Net;

namespace Torvane;

public partial struct GuildInvitationData : INetRecord
{
    public string InviterId { get; set; }
    public string InviterName { get; set; }
    public int InviterLevel { get; set; }
    public int GuildId { get; set; }
    public string GuildName { get; set; }
    public int GuildLevel { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        // Nothing in the stream names a field. Were level 12 and guild 7 swapped only here, they
        // would be read as level 7 and guild 12.
        writer.WriteString(InviterId);
        writer.WriteString(InviterName);
        writer.WritePackedInt(InviterLevel);
        writer.WritePackedInt(GuildId);
        writer.WriteString(GuildName);
        writer.WritePackedInt(GuildLevel);
    }

    public void Deserialize(NetReader reader)
    {
        InviterId = reader.ReadString();
        InviterName = reader.ReadString();
        InviterLevel = reader.ReadPackedInt();
        GuildId = reader.ReadPackedInt();
        GuildName = reader.ReadString();
        GuildLevel = reader.ReadPackedInt();
    }
}
