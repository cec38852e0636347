/*
 * Tests login rewards from the calculation up to the screen: which steps a number of points has
 * reached, whether reward data survives JSON, and what the four tabs of the example show. Rewards
 * opens the protected calculation to the test. MakePanel and MakeToggle build the widgets, which
 * the example controller must hold before Init. Show turns a panel into a text with one sign for
 * each item, so its whole state is compared at once.
 */
using Engine.Storage;
using Engine.Widgets;
using QuillonUtils.Example;
using static Toolkit.BaseUIRewardItem;

public class RewardTests : EngineTest
{
    /// <summary>
    /// Claimed steps are skipped and the others compared one by one, so order doesn't matter: 400
    /// reaches 100 and 300 but not the 900 between them. Progress is points over the last step,
    /// 1500 / 2000 = 0.75, and may exceed 1. A last step of 0 or an empty list gives 0 instead of a
    /// division.
    /// </summary>
    [Theory]
    [InlineData(new[] { 100, 300, 600, 1200, 2000 }, 1, 1500, new[] { 1, 2, 3 }, 0.75f)]
    [InlineData(new[] { 100, 200, 300 }, 1, 250, new[] { 1 }, 250f / 300)]
    [InlineData(new[] { 100, 900, 300 }, 0, 400, new[] { 0, 2 }, 400f / 300)]
    [InlineData(new[] { 100 }, 1, 400, new int[0], 4)]
    [InlineData(new[] { 0 }, 0, 5, new[] { 0 }, 0)]
    [InlineData(new int[0], 0, 5, new int[0], 0)]
    public void PointsUnlockRewards(int[] steps, int claimed, int points, int[] reached, float progress)
    {
        var rewards = new Rewards();
        rewards.InitMasterData([.. steps.Select(step => new BaseLoginRewardMasterData { rewardType = 3, step = step })]);
        rewards.InitData(new() { [3] = new() { count = claimed, progressPoint = points } });
        Assert.Equal(reached, rewards.Chain(3, out var last, out var share));
        // The last claimed index is one less than the count, so it is -1 when nothing was claimed.
        Assert.Equal((claimed - 1, progress), (last, share));
    }

    [Fact]
    public void RewardsComeBackFromTheirFile()
    {
        var stored = new BaseLoginRewardMasterData { rewardId = "a", item = new BaseLoginRewardMasterData.BaseLoginReward { amount = 7 } };
        // The amount sits in a nested object, so this fails if only the outer fields are written.
        Assert.Equal(7u, Json.FromJson<BaseLoginRewardMasterData>(Json.ToJson(stored))!.item!.amount);
    }

    [Fact]
    public void FourTabsShowWhatCanBeClaimed()
    {
        var example = new ExampleLoginRewardController
        {
            weeklyPanel = MakePanel(7),
            monthlyPanel = MakePanel(28),
            collectivePanel = MakePanel(6),
            progressPanel = MakePanel(3),
            weeklyToggle = MakeToggle(),
            monthlyToggle = MakeToggle(),
            collectiveToggle = MakeToggle(),
            progressToggle = MakeToggle(),
        };
        example.Init();
        Assert.Equal("o......", Show(example.weeklyPanel));
        Assert.Equal("xxxxxxxxxxxxxxxo............", Show(example.monthlyPanel));
        // Six places but five rewards: the spare item is switched off and shows as a space.
        Assert.Equal("xo... ", Show(example.collectivePanel));
        Assert.Equal("xo.", Show(example.progressPanel));
        Assert.Equal(0.75f, example.collectivePanel.progressImage!.Fill);
        // The weekly tab is open at first. The others are already filled while hidden.
        Assert.Equal([true, false, false, false], Panels().Select(panel => panel.GameObject.ActiveSelf));

        example.collectiveToggle.IsOn = true;
        Assert.Equal([false, false, true, false], Panels().Select(panel => panel.GameObject.ActiveSelf));
        // Index 1 is the item that can be claimed, the "o" in the text above.
        example.collectivePanel.rewardItemList[1].button.Press();
        Step(4);
        // Claiming takes time: after four steps nothing has changed, after eight the item is
        // claimed and the next one is offered.
        Assert.Equal("xo... ", Show(example.collectivePanel));
        Step(4);
        Assert.Equal("xxo.. ", Show(example.collectivePanel));

        ExampleRewardPanel[] Panels() => [example.weeklyPanel, example.monthlyPanel, example.collectivePanel, example.progressPanel];
    }

    /// <summary>
    /// A switched-off item is sorted out before its status is read, because a spare item has a
    /// status too. Only the item's own switch counts, so a hidden panel can be read as well.
    /// </summary>
    private static string Show(ExampleRewardPanel panel) =>
        string.Concat(panel.rewardItemList.Select(item => !item.GameObject.ActiveSelf ? ' ' : item.ClaimedStatus switch
        {
            eClaimStatus.Claimed => 'x',
            eClaimStatus.CanBeClaimed => 'o',
            _ => '.',
        }));

    private static Toggle MakeToggle() => RectTransform.Make("Toggle").Add<Toggle>();

    /// <summary>
    /// The number of places may be larger than the number of rewards.
    /// </summary>
    private static ExampleRewardPanel MakePanel(int places)
    {
        var panel = RectTransform.Make("Panel").Add<ExampleRewardPanel>();
        panel.progressImage = RectTransform.Make("Progress", panel.GameObject).Add<Image>();
        panel.rewardItemList = [.. Enumerable.Range(0, places).Select(_ =>
        {
            var item = RectTransform.Make("Item", panel.GameObject).Add<BaseUIRewardItem>();
            // The button must be assigned here, as the test presses it through this field.
            item.button = item.Add<Button>();
            return item;
        })];
        return panel;
    }

    private sealed class Rewards : BaseLoginRewardController<BaseLoginRewardMasterData, BaseClaimLogData>
    {
        public List<int> Chain(uint type, out int last, out float progress) => GetChainRewardProgressIndexes(type, out last, out progress);
    }
}
