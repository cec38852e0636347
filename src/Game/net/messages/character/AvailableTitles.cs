/*
 * Carries the ids of titles as an int array, written after the base response's own data and read
 * back in that same order.
 */
using Engine.Net;

namespace Torvane;

public partial class ResponseAvailableTitlesMessage : ResponseMessage
{
    public int[] titleIds = [];

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WriteIntArray(titleIds);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        titleIds = reader.ReadIntArray();
    }
}
