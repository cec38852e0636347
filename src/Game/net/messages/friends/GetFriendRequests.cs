/*
 * Carries the characters behind the friend requests, as a list that starts empty.
 */
namespace Torvane;

public partial class ResponseGetFriendRequestsMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> friendRequests = [];
}
