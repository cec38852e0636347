using Engine.Net;

namespace Torvane.MMO;

public partial struct RequestDeleteCharacterMessage : INetRecord
{
    public string characterId;
}

public partial class ResponseDeleteCharacterMessage : ResponseMessage;
