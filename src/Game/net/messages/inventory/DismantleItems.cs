/*
 * Asks to dismantle the items at several indexes in one go; unlike the request for a single item,
 * it sends no amounts.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDismantleItemsMessage : INetRecord
{
    public int[] selectedIndexes;

    public readonly void Serialize(NetWriter writer) => writer.WriteIntArray(selectedIndexes);

    public void Deserialize(NetReader reader) => selectedIndexes = reader.ReadIntArray();
}

public partial class ResponseDismantleItemsMessage : ResponseMessage;
