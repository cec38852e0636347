/*
 * Runs a demo of reward tabs from loading to claiming. Init loads the sample data into the base
 * class, then SetupPanel asks the base class for the claimed and reachable places and passes them
 * to the panels together with a claim callback. A click on a reward comes back through that
 * callback, waits for the simulated request and then marks the item as claimed. Toggles choose
 * which panel is visible through panelDict.
 */
using Engine.Widgets;
using Toolkit;
using static Toolkit.BaseUIRewardItem;

namespace QuillonUtils.Example;

/// <summary>Four tabs of rewards with a table of their own. Nothing is stored: the next start shows the same again.</summary>
[Serializable]
public partial class ExampleLoginRewardController : BaseLoginRewardController<BaseLoginRewardMasterData, BaseClaimLogData>
{
    public ExampleRewardPanel weeklyPanel = null!;
    public ExampleRewardPanel monthlyPanel = null!;
    public ExampleRewardPanel collectivePanel = null!;
    public ExampleRewardPanel progressPanel = null!;
    public Toggle weeklyToggle = null!;
    public Toggle monthlyToggle = null!;
    public Toggle collectiveToggle = null!;
    public Toggle progressToggle = null!;

    /// <summary>
    /// Read once in SetupPanel; ClaimCollectiveReward compares it with the step of the next reward.
    /// </summary>
    private int playerCollectedPoint;
    private Dictionary<eRewardType, GameObject> panelDict = [];

    public enum eRewardType
    {
        Daily = 0,
        Weekly = 1,
        Monthly = 2,
        CollectivePoint = 3,
        Progression = 4,
    }

    /// <summary>
    /// The order matters, as SetupPanel reads the claims and master data that LoadData hands to the
    /// base class.
    /// </summary>
    public void Init()
    {
        LoadData();
        SetupPanel();
    }

    public BaseLoginRewardMasterData[] GetMasterDataByType(eRewardType type) => GetMasterDataByType((uint)type);

    public void SwitchPanelTo(eRewardType type)
    {
        // Exactly the panel of this type stays active, the others are hidden. Before SetupPanel
        // has filled the dictionary this does nothing, and a type without a panel, such as Daily,
        // hides them all.
        foreach (var (key, panel) in panelDict)
            panel.SetActive(key == type);
    }

    private void LoadData()
    {
        var masters = LoadPrototypeData(out var claims);
        InitData(claims);
        InitMasterData(masters);
    }

    private void SetupPanel()
    {
        InitSingle(weeklyPanel, eRewardType.Weekly);
        InitSingle(monthlyPanel, eRewardType.Monthly);

        playerCollectedPoint = GetDataByType((uint)eRewardType.CollectivePoint).progressPoint;
        var reached = GetChainRewardProgressIndexes((uint)eRewardType.CollectivePoint, out var claimed, out var progress);
        var masters = GetMasterDataByType(eRewardType.CollectivePoint);
        collectivePanel.InitPanelChainReward(
            masters, claimed, reached, (data, item, nextData, nextItem) => ClaimCollectiveReward(data, item, nextData, nextItem).Forget(), progress);

        reached = GetChainRewardProgressIndexes((uint)eRewardType.Progression, out claimed, out progress);
        masters = GetMasterDataByType(eRewardType.Progression);
        // This panel takes a single index, so only the first reached one is passed on, or -1 if
        // there is none.
        progressPanel.InitPanel(masters, claimed, reached.Count > 0 ? reached[0] : -1, Claim, progress);

        weeklyToggle.onValueChanged.Add(_ => SwitchPanelTo(eRewardType.Weekly));
        monthlyToggle.onValueChanged.Add(_ => SwitchPanelTo(eRewardType.Monthly));
        collectiveToggle.onValueChanged.Add(_ => SwitchPanelTo(eRewardType.CollectivePoint));
        progressToggle.onValueChanged.Add(_ => SwitchPanelTo(eRewardType.Progression));
        // Must be filled before the Invoke below, whose handler walks through it; with an empty
        // dictionary no panel would be switched at the start.
        panelDict = new()
        {
            [eRewardType.Weekly] = weeklyPanel.GameObject,
            [eRewardType.Monthly] = monthlyPanel.GameObject,
            [eRewardType.CollectivePoint] = collectivePanel.GameObject,
            [eRewardType.Progression] = progressPanel.GameObject,
        };
        weeklyToggle.onValueChanged.Invoke(true);
    }

    private void InitSingle(ExampleRewardPanel panel, eRewardType type)
    {
        // The weekly and monthly tabs share this path: one claimable index each, and no progress,
        // hence the 0.
        var claiming = GetSingleClaimRewardIndex((uint)type, out var claimed);
        panel.InitPanel(GetMasterDataByType(type), claimed, claiming, Claim, 0);
    }

    private void Claim(BaseLoginRewardMasterData data, BaseUIRewardItem itemUI) => ClaimReward(data, itemUI).Forget();

    /// <summary>Stands in for a service.</summary>
    private static async Task<bool> RequestClaimReward(string rewardId)
    {
        await Wait.Milliseconds(300);
        return true;
    }

    private static async Task ClaimReward(BaseLoginRewardMasterData data, BaseUIRewardItem itemUI)
    {
        await RequestClaimReward(data.rewardId);
        // The item may have been destroyed during the wait, so it is checked before it is touched.
        if (itemUI.Exists())
            itemUI.SetClaimed(eClaimStatus.Claimed);
    }

    /// <summary>
    /// Claims one reward and then brings the next in the chain up to date. With 1500 points, a next
    /// step of 1200 becomes CanBeClaimed and one of 2000 becomes Unclaimed. The last reward has no
    /// next one to update.
    /// </summary>
    private async Task ClaimCollectiveReward(
        BaseLoginRewardMasterData data, BaseUIRewardItem itemUI, BaseLoginRewardMasterData? nextData, BaseUIRewardItem? nextItemUI)
    {
        await ClaimReward(data, itemUI);
        if (nextData is not null && nextItemUI.Exists())
            nextItemUI.SetClaimed(playerCollectedPoint >= nextData.step ? eClaimStatus.CanBeClaimed : eClaimStatus.Unclaimed);
    }
}
