/*
 * Carries an item's data id and an amount over the network; both methods must keep the same order,
 * id first.
 */
using Engine.Net;

namespace Torvane;

public partial struct ItemDataIdAmount : INetRecord
{
    public int ItemDataId;
    public int Amount;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteInt(ItemDataId);
        writer.WriteInt(Amount);
    }

    public void Deserialize(NetReader reader)
    {
        ItemDataId = reader.ReadInt();
        Amount = reader.ReadInt();
    }
}
