/*
 * Carries a stall's goods as one packed list; reading empties it first, so nothing old remains.
 */
using Engine.Net;

namespace Torvane;

public partial class VendingItems : List<VendingItem>, INetRecord
{
    public void Serialize(NetWriter writer) => writer.WritePackedList<VendingItem>(this);

    public void Deserialize(NetReader reader)
    {
        Clear();
        AddRange(reader.ReadPackedList<VendingItem>());
    }
}
