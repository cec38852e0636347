/*
 * Shows the ladders of a castle war while it runs, and its winners afterwards. A state machine,
 * run once a frame, goes from Idle to WarIdle on a castle war map, to WarEnd when the war is over
 * or the map is left, and back to Idle once the player is off the map. Show resets the panels at
 * the start and end of a war, and Write fills either the running ladders or the winners' lists.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Who leads in the war for the castle, and who has won it.</summary>
public partial class UICastleWarsStatus : UIBase
{
    public GameObject mainPanel = null!;
    public Button openLadderPanelButton = null!;
    public GameObject ladderPanel = null!;
    public TextWrapper[] guildNameTexts = [];
    public TextWrapper[] guildScoreTexts = [];
    public TextWrapper[] playerNameTexts = [];
    public TextWrapper[] playerScoreTexts = [];
    public GameObject announceWinnerPanel = null!;
    public TextWrapper[] guildWinnerNameTexts = [];
    public TextWrapper[] guildWinnerScoreTexts = [];
    public TextWrapper[] mvpNameTexts = [];
    public TextWrapper[] mvpScoreTexts = [];

    private readonly StateManager<CastleWarsState> state = new(true);

    public static BaseGameNetworkManager? Manager => BaseGameNetworkManager.Singleton;

    public static bool IsInCastleWar => BaseGameNetworkManager.CurrentMapInfo is CastleWarsMapInfo;

    public void OnOpenLadderPanel() => ladderPanel.SetActive(true);

    protected override void OnStarted()
    {
        Show(false);
        GameObject.SetActive(IsInCastleWar);
        state.AddProcess(CastleWarsState.Idle, IdleProcess);
        state.AddEnterMessage(CastleWarsState.WarIdle, () => Show(true));
        state.AddProcess(CastleWarsState.WarIdle, WarIdleProcess);
        state.AddProcess(CastleWarsState.WarEnd, WarEndProcess);
        state.Change(CastleWarsState.Idle);
    }

    protected override void OnFrame() => state.Process();

    private void IdleProcess()
    {
        if (IsInCastleWar)
            state.Change(CastleWarsState.WarIdle);
    }

    private void WarIdleProcess()
    {
        // The pattern also holds without a manager, so a war counts as running until a manager
        // says that it has ended.
        if (IsInCastleWar && Manager is not { IsCastleWarsEnd: true })
        {
            if (ladderPanel.ActiveSelf)
                Write(guildNameTexts, guildScoreTexts, playerNameTexts, playerScoreTexts);
            return;
        }
        // Still on the map means that the war itself has ended: the ladder gives way to the
        // winners, and the button loses the handler that would open it again. Whoever has left the
        // map skips this and goes on to WarEnd, which hides everything.
        if (IsInCastleWar)
        {
            openLadderPanelButton.onClick.RemoveAll();
            ladderPanel.SetActive(false);
            announceWinnerPanel.SetActive(true);
            // Written once, on the way out of WarIdle; WarEnd doesn't refresh these lists.
            Write(guildWinnerNameTexts, guildWinnerScoreTexts, mvpNameTexts, mvpScoreTexts);
        }
        state.Change(CastleWarsState.WarEnd);
    }

    private void WarEndProcess()
    {
        // The winners stay in view until the player leaves the map.
        if (IsInCastleWar)
            return;
        Show(false);
        GameObject.SetActive(false);
        state.Change(CastleWarsState.Idle);
    }

    private static void Write(TextWrapper[] guildNames, TextWrapper[] guildScores, TextWrapper[] playerNames, TextWrapper[] playerScores)
    {
        if (Manager is not { } manager)
            return;
        // Null on a client, and on a server without a controller; both ladders then come from the
        // network manager.
        var war = manager.IsServer ? CastleWarsController.Instance : null;
        EventLadder.Show(war?.GuildLadderDict ?? manager.GuildRaidWarsLadderDict, guildNames, guildScores);
        EventLadder.Show(war?.PlayerLadderDict ?? manager.PlayerGuildRaidWarsLadderDict, playerNames, playerScores);
    }

    private void Show(bool isShown)
    {
        mainPanel.SetActive(isShown);
        openLadderPanelButton.GameObject.SetActive(isShown);
        openLadderPanelButton.onClick.RemoveAll();
        ladderPanel.SetActive(false);
        // Closed even when a war is being shown, so that it doesn't begin with the winners of the
        // last one.
        announceWinnerPanel.SetActive(false);
        if (isShown)
            openLadderPanelButton.onClick.Add(OnOpenLadderPanel);
    }
}
