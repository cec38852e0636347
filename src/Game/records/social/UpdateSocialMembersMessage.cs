using Engine.Net;

namespace Torvane;

/// <summary>All members of a party or guild.</summary>
public partial struct UpdateSocialMembersMessage : INetRecord
{
    public int id;
    public List<SocialCharacterData> members;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(id);
        writer.WriteList(members);
    }

    public void Deserialize(NetReader reader)
    {
        id = reader.ReadPackedInt();
        members = reader.ReadList<SocialCharacterData>();
    }
}
