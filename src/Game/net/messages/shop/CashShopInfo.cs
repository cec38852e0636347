using Engine.Net;

namespace Torvane;

public partial class ResponseCashShopInfoMessage : ResponseMessageWithData
{
    public int cash;
    public List<int> cashShopItemIds = [];

    protected override void WriteData(NetWriter writer)
    {
        writer.WritePackedInt(cash);
        writer.WriteList(cashShopItemIds);
    }

    protected override void ReadData(NetReader reader)
    {
        cash = reader.ReadPackedInt();
        cashShopItemIds = reader.ReadList<int>();
    }
}
