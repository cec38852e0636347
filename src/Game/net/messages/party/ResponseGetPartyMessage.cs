/*
 * Carries a party that may be absent: a leading bool tells the reader whether party data follows,
 * so a null party arrives as null.
 */
using Engine.Net;

namespace Torvane;

public partial class ResponseGetPartyMessage : INetRecord
{
    public PartyData? party;

    public void Serialize(NetWriter writer)
    {
        writer.WriteBool(party is not null);
        party?.Serialize(writer);
    }

    public void Deserialize(NetReader reader) => party = reader.ReadBool() ? reader.ReadRecord<PartyData>() : null;
}
