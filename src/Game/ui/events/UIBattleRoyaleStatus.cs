/*
 * Shows the panel, the counter of those alive and the ladder while the current map is a battle
 * royale map. A state machine, run once a frame, goes from Idle to WarIdle, where ladder and
 * counter are refreshed, then to WarEnd when the map is left, and back to Idle. ShowMatch switches
 * the parts on and off together, and other classes reach the panel through Instance.
 */
using System.Globalization;
using Engine.Widgets;

namespace Torvane;

/// <summary>How many are left, who leads, and a warning to whoever stands where he shouldn't.</summary>
public partial class UIBattleRoyaleStatus : UIBase
{
    public GameObject mainPanel = null!;
    public Button openLadderPanelButton = null!;
    public GameObject playerCounterObject = null!;
    public TextWrapper playerCounter = null!;
    public GameObject? warningPanel;
    public GameObject ladderPanel = null!;
    public TextWrapper[] playerNameTexts = [];
    public TextWrapper[] playerScoreTexts = [];

    private readonly StateManager<BattleRoyaleState> state = new(true);

    /// <summary>
    /// Gives null once the stored object no longer exists, so callers can rely on a plain null
    /// test.
    /// </summary>
    public static UIBattleRoyaleStatus? Instance { get => field.Exists() ? field : null; private set; }

    public static BaseGameNetworkManager? Manager => BaseGameNetworkManager.Singleton;

    public static bool IsInBattleRoyale => BaseGameNetworkManager.CurrentMapInfo is BattleRoyaleMapInfo;

    public void UpdateLadder()
    {
        // A server reads the ladder that its controller keeps, a client the one in its network
        // manager. A closed panel isn't written.
        if (ladderPanel.ActiveSelf && Manager is { } manager)
            EventLadder.Show(
                manager.IsServer ? BattleRoyaleController.Instance?.PlayerLadderDict : manager.PlayerBattleRoyaleLadderDict, playerNameTexts, playerScoreTexts);
    }

    public void UpdatePlayerCounter()
    {
        if (playerCounterObject.ActiveSelf && BattleRoyaleController.Instance is { } controller)
            playerCounter.text = (Manager is { IsServer: true } ? controller.AliveCount : controller.GameData.AliveCount)
                .ToString(CultureInfo.InvariantCulture);
    }

    public void OnOpenLadderPanel() => ladderPanel.SetActive(true);

    public void ShowWarningPanel(bool isShown) => warningPanel?.SetActive(isShown);

    protected override void OnCreated()
    {
        Instance = this;
        base.OnCreated();
        ShowMatch(false);
        GameObject.SetActive(IsInBattleRoyale);
    }

    protected override void OnStarted()
    {
        state.AddProcess(BattleRoyaleState.Idle, () => ChangeIf(IsInBattleRoyale, BattleRoyaleState.WarIdle));
        state.AddEnterMessage(BattleRoyaleState.WarIdle, () => ShowMatch(true));
        state.AddProcess(BattleRoyaleState.WarIdle, FollowMatch);
        state.AddProcess(BattleRoyaleState.WarEnd, EndMatch);
        // Comes after the registrations, so that the first state already has its process.
        state.Change(BattleRoyaleState.Idle);
    }

    protected override void OnFrame() => state.Process();

    private void FollowMatch()
    {
        // This doesn't end the method: ladder and counter are still updated in the call that finds
        // the map has changed.
        ChangeIf(!IsInBattleRoyale, BattleRoyaleState.WarEnd);
        UpdateLadder();
        UpdatePlayerCounter();
    }

    private void EndMatch()
    {
        if (IsInBattleRoyale)
            return;
        ShowMatch(false);
        state.Change(BattleRoyaleState.Idle);
    }

    private void ShowMatch(bool isShown)
    {
        mainPanel.SetActive(isShown);
        openLadderPanelButton.GameObject.SetActive(isShown);
        playerCounterObject.SetActive(isShown);
        // Cleared before adding, so that repeated calls don't open the ladder through two
        // handlers. Showing a match leaves the ladder as it is until the button is pressed; hiding
        // one closes it.
        openLadderPanelButton.onClick.RemoveAll();
        if (isShown)
            openLadderPanelButton.onClick.Add(OnOpenLadderPanel);
        else
            ladderPanel.SetActive(false);
    }

    private void ChangeIf(bool condition, BattleRoyaleState next)
    {
        if (condition)
            state.Change(next);
    }
}
