/*
 * Carries the friends as social entries, in a list that starts empty.
 */
namespace Torvane;

public partial class ResponseGetFriendsMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> friends = [];
}
