using Newtonsoft.Json;

namespace Toolkit;

/// <summary>One entry of a table of rewards.</summary>
[Serializable]
public class BaseLoginRewardMasterData
{
    public string rewardId = "";

    [JsonConverter(typeof(ReadAs<BaseLoginReward>))]
    public BaseReward? item;

    /// <summary>The points that unlock the entry, where points count.</summary>
    public int step;

    public uint rewardType;

    [Serializable]
    public class BaseLoginReward : BaseReward;
}
