using Engine.Net;

namespace Torvane;

public partial struct RequestCashShopBuyMessage : INetRecord
{
    public int dataId;
    public CashShopItemCurrencyType currencyType;
    public int amount;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(dataId);
        writer.WriteByte((byte)currencyType);
        writer.WritePackedInt(amount);
    }

    public void Deserialize(NetReader reader)
    {
        dataId = reader.ReadPackedInt();
        currencyType = (CashShopItemCurrencyType)reader.ReadByte();
        amount = reader.ReadPackedInt();
    }
}

public partial class ResponseCashShopBuyMessage : ResponseMessageWithData
{
    public int dataId;
    public int rewardGold;
    public List<RewardedItem> rewardItems = [];

    protected override void WriteData(NetWriter writer)
    {
        writer.WritePackedInt(dataId);
        writer.WritePackedInt(rewardGold);
        writer.WriteList(rewardItems);
    }

    protected override void ReadData(NetReader reader)
    {
        dataId = reader.ReadPackedInt();
        rewardGold = reader.ReadPackedInt();
        rewardItems = reader.ReadList<RewardedItem>();
    }
}
