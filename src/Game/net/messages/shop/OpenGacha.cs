using Engine.Net;

namespace Torvane;

public partial struct RequestOpenGachaMessage : INetRecord
{
    public int dataId;
    public GachaOpenMode openMode;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(dataId);
        writer.WriteByte((byte)openMode);
    }

    public void Deserialize(NetReader reader)
    {
        dataId = reader.ReadPackedInt();
        openMode = (GachaOpenMode)reader.ReadByte();
    }
}

public partial class ResponseOpenGachaMessage : ResponseMessageWithData
{
    public int dataId;
    public List<RewardedItem> rewardItems = [];

    protected override void WriteData(NetWriter writer)
    {
        writer.WritePackedInt(dataId);
        writer.WriteList(rewardItems);
    }

    protected override void ReadData(NetReader reader)
    {
        dataId = reader.ReadPackedInt();
        rewardItems = reader.ReadList<RewardedItem>();
    }
}
