/*
 * Leaves the data to subclasses, whose ReadData must take exactly what their WriteData has put in.
 */
using Engine.Net;

namespace Torvane;

/// <summary>An answer whose data travels only if there is no message.</summary>
public abstract class ResponseMessageWithData : ResponseMessage
{
    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        if (message == UITextKeys.NONE)
            WriteData(writer);
    }

    public override void Deserialize(NetReader reader)
    {
        // The message must be read first, as it alone tells whether data follows.
        base.Deserialize(reader);
        if (message == UITextKeys.NONE)
            ReadData(reader);
    }

    protected abstract void WriteData(NetWriter writer);

    protected abstract void ReadData(NetReader reader);
}
