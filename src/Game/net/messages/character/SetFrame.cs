using Engine.Net;

namespace Torvane;

public partial struct RequestSetFrameMessage : INetRecord
{
    public int dataId;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedInt(dataId);

    public void Deserialize(NetReader reader) => dataId = reader.ReadPackedInt();
}

public partial class ResponseSetFrameMessage : ResponseMessage
{
    public int dataId;

    public override void Serialize(NetWriter writer)
    {
        base.Serialize(writer);
        writer.WritePackedInt(dataId);
    }

    public override void Deserialize(NetReader reader)
    {
        base.Deserialize(reader);
        dataId = reader.ReadPackedInt();
    }
}
