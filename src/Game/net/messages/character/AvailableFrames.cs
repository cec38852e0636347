/*
 * Answers with frame ids, which follow the message in the stream even if that tells of a refusal.
 */
using Engine.Net;

namespace Torvane;

public partial class ResponseAvailableFramesMessage : ResponseMessage
{
    public int[] frameIds = [];

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WriteIntArray(frameIds);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        frameIds = reader.ReadIntArray();
    }
}
