/*
 * Sends the goods a seller asks for as one packed list; reading replaces whatever it held.
 */
using Engine.Net;

namespace Torvane;

public partial class StartVendingItems : List<StartVendingItem>, INetRecord
{
    public void Serialize(NetWriter writer) => writer.WritePackedList<StartVendingItem>(this);

    public void Deserialize(NetReader reader)
    {
        Clear();
        AddRange(reader.ReadPackedList<StartVendingItem>());
    }
}
