using Engine.Net;

namespace Torvane;

/// <summary>All members of a party or guild.</summary>
public partial struct UpdateSocialMembersMessage : INetRecord
{
    public int id;
    public List<SocialCharacterData> members;
}
