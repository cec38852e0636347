using Engine.Net;

namespace Torvane;

/// <summary>What members of one rank may do.</summary>
public partial struct GuildRoleData : INetRecord
{
    public string roleName;
    public bool canInvite;
    public bool canKick;
    public bool canUseStorage;

    /// <summary>Of their experience that the guild gains on top.</summary>
    public byte shareExpPercentage;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(roleName);
        writer.WriteBool(canInvite);
        writer.WriteBool(canKick);
        writer.WriteBool(canUseStorage);
        writer.WriteByte(shareExpPercentage);
    }

    public void Deserialize(NetReader reader)
    {
        roleName = reader.ReadString();
        canInvite = reader.ReadBool();
        canKick = reader.ReadBool();
        canUseStorage = reader.ReadBool();
        shareExpPercentage = reader.ReadByte();
    }
}
