using Engine.Net;

namespace Torvane.MMO;

public partial struct RequestForceDespawnCharacterMessage : INetRecord
{
    public string characterId;
}
