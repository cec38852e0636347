using Engine.Net;

namespace Torvane;

public partial class ResponseCashPackageInfoMessage : ResponseMessageWithData
{
    public int cash;
    public List<int> cashPackageIds = [];

    protected override void WriteData(NetWriter writer)
    {
        writer.WritePackedInt(cash);
        writer.WriteList(cashPackageIds);
    }

    protected override void ReadData(NetReader reader)
    {
        cash = reader.ReadPackedInt();
        cashPackageIds = reader.ReadList<int>();
    }
}
