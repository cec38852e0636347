using Engine.Net;

namespace Torvane;

public partial class ResponseDailyRewardListMessage : ResponseMessageWithData
{
    public List<DailyRewardData> dailyRewards = [];

    protected override void WriteData(NetWriter writer) => writer.WriteList(dailyRewards);

    protected override void ReadData(NetReader reader) => dailyRewards = reader.ReadList<DailyRewardData>();
}
