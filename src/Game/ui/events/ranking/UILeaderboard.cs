/*
 * Runs the leaderboard panel: when it can be opened, which ranking and season it shows, and when
 * kept answers are out of date. OnCreated makes the tabs and hides everything; WaitUntilReady then
 * shows the board and binds its buttons once the map is known. Opening the panel first drops
 * answers kept for another reader and then opens the tabs. Toggle events go to a tab or to Choose,
 * and the tabs call back through Season, ShowLoading and ShowNobody.
 */
using Engine.Storage;
using Engine.Widgets;
using VYD;

namespace Torvane;

/// <summary>Who is best in the timed events. Not to be had while one of them is played.</summary>
public partial class UILeaderboard : UIBase
{
    /// <summary>
    /// These numbers index the array that the Split functions return and are the keys of the row
    /// dictionaries, so they must stay in step.
    /// </summary>
    private const int currentSeason = 0;
    private const int lastSeason = 1;
    private const int allSeason = 2;
    private const int FirstUpdate = 10;
    private const int LastUpdate = 22;
    /// <summary>
    /// Holds the player and guild for whom the kept answers were read.
    /// </summary>
    private const string ReaderKey = "LeaderboardReader";

    /// <summary>Of the score service; none leaves it where the settings say.</summary>
    public string LeaderboardHost = "";

    public GameObject? mainPanel;
    public GameObject? loadingPanel;
    public Button? openPanelButton;
    public GameObject leaderboardPanel = null!;
    public Toggle? seasonToggle;
    public Toggle? lastSeasonToggle;
    public Toggle? allSeasonToggle;

    [Authored] private GameObject nobody = null!;

    private RankingTab[] tabs = [];

    internal int Season { get; private set; }

    public bool Active
    {
        set
        {
            GameObject.SetActive(value);
            openPanelButton?.GameObject.SetActive(value);
        }
    }

    /// <summary>
    /// True if no readable date is kept, if the date has passed, or if it falls in another month.
    /// On the 30th, an update due on the 2nd therefore already counts as needed.
    /// </summary>
    public static bool NeedUpdate(string updateKey)
    {
        if (!Json.TryFromJson<DateTime>(Preferences.GetString(updateKey), out var next))
            return true;
        var now = VydData.TimeNow;
        return now.Month != next.Month || now >= next;
    }

    /// <summary>Twenty minutes after every other hour of the day.</summary>
    public static DateTime GetNextUpdateBattleRoyale()
    {
        var now = VydData.TimeNow;
        // Tries 10:20, 12:20 and so on up to 22:20. At 11:00 the result is 12:20; at exactly 12:20
        // it is 14:20, as the time must lie ahead.
        for (var hour = FirstUpdate; hour <= LastUpdate; hour += 2)
        {
            if (now.Date.AddHours(hour).AddMinutes(20) is var next && next > now)
                return next;
        }
        // From 22:20 on, today has no time left, so it's 10:20 tomorrow.
        return now.Date.AddDays(1).AddHours(FirstUpdate).AddMinutes(20);
    }

    public void OnOpenLeaderboardPanel()
    {
        leaderboardPanel.SetActive(true);
        // Must come before the tabs open: a forgotten cache counts as stale, which makes Open ask
        // again.
        ForgetOthers();
        foreach (var tab in tabs.Reverse())
            tab.Open(tab.Toggle.IsOn);
    }

    public void OnOpenGuildWarsRank(bool isOn) => guildTab.Open(isOn);

    public void OnOpenGuildWarsUnder120Rank(bool isOn) => guildUnder120Tab.Open(isOn);

    public void OnOpenPlayerGuildWarsRank(bool isOn) => playerGuildTab.Open(isOn);

    public void OnOpenPlayerGuildWarsUnder120Rank(bool isOn) => playerGuildUnder120Tab.Open(isOn);

    public void OnOpenPlayerBattleRoyaleRank(bool isOn) => playerBattleRoyaleTab.Open(isOn);

    public void OnOpenPlayerBattleRoyaleUnder120Rank(bool isOn) => playerBattleRoyaleUnder120Tab.Open(isOn);

    public void OnCurrentSeason(bool isOn) => Choose(currentSeason, isOn);

    public void OnLastSeason(bool isOn) => Choose(lastSeason, isOn);

    public void OnAllSeason(bool isOn) => Choose(allSeason, isOn);

    internal void ShowLoading(bool isShown)
    {
        loadingPanel?.SetActive(isShown);
        // While an answer is awaited, it would be too early to say that nobody is ranked.
        if (isShown)
            ShowNobody(false);
    }

    /// <summary>In place of the rows.</summary>
    internal void ShowNobody(bool isShown) => nobody.SetActive(isShown);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Set before WaitUntilReady starts, which leaves the board hidden if the path is empty.
        if (LeaderboardHost.Length > 0)
            ServerApi.LeaderboardApiPath = LeaderboardHost;
        MakeTabs();
        Active = false;
        leaderboardPanel.SetActive(false);
        WaitUntilReady().Forget();
    }

    protected override void OnLateFrame()
    {
        // Scrolling changes what is in sight, so this is tested in each frame while the panel is
        // open.
        if (!leaderboardPanel.ActiveSelf)
            return;
        foreach (var tab in tabs)
        {
            if (tab.Toggle.IsOn)
                tab.KeepOwnInSight();
        }
    }

    private async Task WaitUntilReady()
    {
        // A destroyed board also ends the wait, which might otherwise go on without end.
        await Wait.Until(() => IsDestroyed || BaseGameNetworkManager.Singleton.Exists() && BaseGameNetworkManager.CurrentMapInfo.Exists());
        // On these maps the board stays hidden and its toggles unbound.
        if (IsDestroyed || BaseGameNetworkManager.CurrentMapInfo is BattleRoyaleMapInfo or CastleWarsMapInfo
            || string.IsNullOrEmpty(ServerApi.LeaderboardApiPath))
            return;
        Active = true;
        openPanelButton?.onClick.Add(OnOpenLeaderboardPanel);
        guildWarsRankToggle.onValueChanged.Add(OnOpenGuildWarsRank);
        guildWarsUnder120RankToggle.onValueChanged.Add(OnOpenGuildWarsUnder120Rank);
        playerGuildWarsRankToggle.onValueChanged.Add(OnOpenPlayerGuildWarsRank);
        playerGuildWarsUnder120RankToggle.onValueChanged.Add(OnOpenPlayerGuildWarsUnder120Rank);
        playerBattleRoyaleRankToggle.onValueChanged.Add(OnOpenPlayerBattleRoyaleRank);
        playerBattleRoyaleUnder120RankToggle.onValueChanged.Add(OnOpenPlayerBattleRoyaleUnder120Rank);
        seasonToggle?.onValueChanged.Add(OnCurrentSeason);
        lastSeasonToggle?.onValueChanged.Add(OnLastSeason);
        allSeasonToggle?.onValueChanged.Add(OnAllSeason);
    }

    // They hold the place of whoever asked, too.
    private void ForgetOthers()
    {
        // Joining another guild makes a new reader too, since the guild rankings hold that guild's
        // place.
        var reader = $"{PlayerId} {GuildId}";
        if (Preferences.GetString(ReaderKey) == reader)
            return;
        foreach (var tab in tabs)
            tab.Forget();
        Preferences.SetString(ReaderKey, reader);
    }

    private void Choose(int season, bool isOn)
    {
        // An event from the toggle of the season already shown changes nothing.
        if (Season == season)
            return;
        var tab = Array.Find(tabs, tab => tab.Toggle.IsOn) ?? tabs[0];
        if (!isOn)
            tab.ActiveSeason(Season, false);
        // Other tabs read Season when they are opened, so just the open one has to change now.
        Season = season;
        tab.ActiveSeason(season, true);
    }
}
