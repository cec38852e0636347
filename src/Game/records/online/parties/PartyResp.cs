/*
 * Carries a party that may be missing, so a presence flag goes ahead of the party's own data.
 */
using Engine.Net;

namespace Torvane;

public partial struct PartyResp : IDatabaseRecord
{
    /// <summary>Missing if there is no such party.</summary>
    public PartyData? PartyData { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteBool(PartyData is not null);
        PartyData?.Serialize(writer);
    }

    public void Deserialize(NetReader reader)
    {
        // After false no party bytes follow, so nothing more may be read and PartyData keeps its
        // earlier value.
        if (reader.ReadBool())
            PartyData = reader.ReadRecord<PartyData>();
    }
}
