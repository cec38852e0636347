/*
 * Pairs an item index with an amount, both packed integers. They carry no names, so reading must
 * keep the order of writing.
 */
using Engine.Net;

namespace Torvane;

public partial struct ItemIndexAmountMap : INetRecord
{
    public int Index { get; set; }
    public int Amount { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(Index);
        writer.WritePackedInt(Amount);
    }

    public void Deserialize(NetReader reader)
    {
        Index = reader.ReadPackedInt();
        Amount = reader.ReadPackedInt();
    }
}
