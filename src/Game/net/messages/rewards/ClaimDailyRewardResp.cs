using Engine.Net;

namespace Torvane;

public partial class ClaimDailyRewardResp : ResponseMessageWithData
{
    public List<RewardedItem> rewardItems = [];

    protected override void WriteData(NetWriter writer) => writer.WriteList(rewardItems);

    protected override void ReadData(NetReader reader) => rewardItems = reader.ReadList<RewardedItem>();
}
