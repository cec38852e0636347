using Engine.Widgets;
using VYD;

namespace Torvane;

/// <summary>Who is best in the timed events. Not to be had while one of them is played.</summary>
public partial class UILeaderboard : UIBase
{
    private const int FirstUpdate = 10;
    private const int LastUpdate = 22;

    /// <summary>Of the score service; none leaves it where the settings say.</summary>
    public string LeaderboardHost = "";

    public GameObject? mainPanel;
    public GameObject? loadingPanel;
    public Button? openPanelButton;
    public GameObject leaderboardPanel = null!;
    public Toggle? seasonToggle;
    public Toggle? lastSeasonToggle;
    public Toggle? allSeasonToggle;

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

    public static bool NeedUpdate(string updateKey) => RankingTab.NeedUpdate(updateKey);

    /// <summary>Twenty minutes after every other hour of the day.</summary>
    public static DateTime GetNextUpdateBattleRoyale()
    {
        var now = VydData.TimeNow;
        for (var hour = FirstUpdate; hour <= LastUpdate; hour += 2)
        {
            if (now.Date.AddHours(hour).AddMinutes(20) is var next && next > now)
                return next;
        }
        return now.Date.AddDays(1).AddHours(FirstUpdate).AddMinutes(20);
    }

    public void OnOpenLeaderboardPanel()
    {
        leaderboardPanel.SetActive(true);
        foreach (var tab in tabs.Reverse())
            tab.Open(tab.Toggle.IsOn);
    }

    public void OnCurrentSeason(bool isOn) => Choose(0, isOn);

    public void OnLastSeason(bool isOn) => Choose(1, isOn);

    public void OnAllSeason(bool isOn) => Choose(2, isOn);

    internal void ShowLoading(bool isShown) => loadingPanel?.SetActive(isShown);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (LeaderboardHost.Length > 0)
            ServerApi.LeaderboardApiPath = LeaderboardHost;
        tabs = MakeTabs();
        Active = false;
        leaderboardPanel.SetActive(false);
        WaitUntilReady().Forget();
    }

    private async Task WaitUntilReady()
    {
        await Wait.Until(() => IsDestroyed || BaseGameNetworkManager.Singleton.Exists() && BaseGameNetworkManager.CurrentMapInfo.Exists());
        if (IsDestroyed || BaseGameNetworkManager.CurrentMapInfo is BattleRoyaleMapInfo or CastleWarsMapInfo || string.IsNullOrEmpty(ServerApi.LeaderboardApiPath))
            return;
        Active = true;
        openPanelButton?.onClick.Add(OnOpenLeaderboardPanel);
        foreach (var tab in tabs)
            tab.Toggle.onValueChanged.Add(tab.Open);
        seasonToggle?.onValueChanged.Add(OnCurrentSeason);
        lastSeasonToggle?.onValueChanged.Add(OnLastSeason);
        allSeasonToggle?.onValueChanged.Add(OnAllSeason);
    }

    private void Choose(int season, bool isOn)
    {
        if (Season == season)
            return;
        var tab = Array.Find(tabs, tab => tab.Toggle.IsOn) ?? tabs[0];
        if (!isOn)
            tab.ActiveSeason(Season, false);
        Season = season;
        tab.ActiveSeason(season, true);
    }
}
