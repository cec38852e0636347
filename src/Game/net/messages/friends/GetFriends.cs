using Engine.Net;

namespace Torvane;

public partial class ResponseGetFriendsMessage : ResponseMessageWithData
{
    public List<SocialCharacterData> friends = [];

    protected override void WriteData(NetWriter writer) => writer.WriteList(friends);

    protected override void ReadData(NetReader reader) => friends = reader.ReadList<SocialCharacterData>();
}
