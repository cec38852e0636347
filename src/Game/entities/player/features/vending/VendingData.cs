/*
 * Sends the flag first, and the title only for an open stall.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What everybody sees of a stall.</summary>
public partial record struct VendingData(bool isStarted, string title) : INetRecord
{
    public void Serialize(NetWriter writer)
    {
        writer.WriteBool(isStarted);
        if (isStarted)
            writer.WriteString(title);
    }

    public void Deserialize(NetReader reader)
    {
        isStarted = reader.ReadBool();
        // Must mirror Serialize: a closed stall wrote no title to read.
        title = isStarted ? reader.ReadString() : "";
    }
}
