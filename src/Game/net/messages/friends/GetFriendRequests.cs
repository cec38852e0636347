using Engine.Net;

namespace Torvane;

public partial class ResponseGetFriendRequestsMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> friendRequests = [];
}
