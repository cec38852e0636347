/*
 * Asks for the party's leader and carries no data of its own.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestPartyLeaderIdMessage : INetRecord
{
    public readonly void Serialize(NetWriter writer) { }

    public readonly void Deserialize(NetReader reader) { }
}
