using Engine.Net;

namespace Torvane;

public partial struct RequestRemoveFriendMessage : INetRecord
{
    public string friendId;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(friendId);

    public void Deserialize(NetReader reader) => friendId = reader.ReadString();
}

public partial class ResponseRemoveFriendMessage : ResponseMessage;
