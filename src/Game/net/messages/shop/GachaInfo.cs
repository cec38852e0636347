using Engine.Net;

namespace Torvane;

public partial class ResponseGachaInfoMessage : ResponseMessageWithData
{
    public int cash;
    public List<int> gachaIds = [];

    protected override void WriteData(NetWriter writer)
    {
        writer.WritePackedInt(cash);
        writer.WriteList(gachaIds);
    }

    protected override void ReadData(NetReader reader)
    {
        cash = reader.ReadPackedInt();
        gachaIds = reader.ReadList<int>();
    }
}
