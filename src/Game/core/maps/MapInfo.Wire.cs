/*
 * Writes pvpMode as one byte behind the base's data and reads it back in that order.
 */
using Engine.Net;

namespace Torvane;

public partial class MapInfo
{
    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WriteByte((byte)pvpMode);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        pvpMode = (PvpMode)reader.ReadByte();
    }
}
