/*
 * Makes up the sample rewards and claim records that the controller loads in place of stored ones.
 * MakeEntries turns each list of steps into one row of rewards, and LoadPrototypeData joins the
 * rows and hands out one claim record per type, keyed by the number of its enum value.
 */
using Toolkit;

namespace QuillonUtils.Example;

public partial class ExampleLoginRewardController
{
    private static BaseLoginRewardMasterData[] LoadPrototypeData(out Dictionary<uint, BaseClaimLogData> claims)
    {
        claims = new()
        {
            [(uint)eRewardType.Weekly] = new BaseClaimLogData(),
            [(uint)eRewardType.Monthly] = new BaseClaimLogData { count = 15 },
            [(uint)eRewardType.CollectivePoint] = new BaseClaimLogData { count = 1, progressPoint = 1500 },
            [(uint)eRewardType.Progression] = new BaseClaimLogData { count = 1, progressPoint = 250 },
        };
        return
        [
            .. MakeEntries("weekly", eRewardType.Weekly, [.. Enumerable.Range(1, 7)]),
            .. MakeEntries("monthly", eRewardType.Monthly, [.. Enumerable.Range(1, 28)]),
            .. MakeEntries("collect", eRewardType.CollectivePoint, 100, 300, 600, 1200, 2000),
            .. MakeEntries("progress", eRewardType.Progression, 100, 200, 300),
        ];
    }

    /// <summary>
    /// Ids count from 1 within a row, whatever the step: the third of "collect" is
    /// reward_collect_0003 with step 600.
    /// </summary>
    private static IEnumerable<BaseLoginRewardMasterData> MakeEntries(string name, eRewardType type, params int[] steps) =>
        steps.Select((step, i) => new BaseLoginRewardMasterData
        {
            rewardId = $"reward_{name}_{i + 1:0000}",
            item = new BaseLoginRewardMasterData.BaseLoginReward { amount = 1 },
            step = step,
            rewardType = (uint)type,
        });
}
