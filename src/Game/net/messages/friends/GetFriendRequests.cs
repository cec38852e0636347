using Engine.Net;

namespace Torvane;

public partial class ResponseGetFriendRequestsMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> friendRequests = [];

    protected override void WriteData(NetWriter writer) => writer.WriteList(friendRequests);

    protected override void ReadData(NetReader reader) => friendRequests = reader.ReadList<SocialCharacterData>();
}
