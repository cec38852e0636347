/*
 * Answers with icon ids, which follow the message in the stream even if that tells of a refusal.
 */
using Engine.Net;

namespace Torvane;

public partial class ResponseAvailableIconsMessage : ResponseMessage
{
    public int[] iconIds = [];

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WriteIntArray(iconIds);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        iconIds = reader.ReadIntArray();
    }
}
