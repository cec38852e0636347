/*
 * Plays the way from the first scene to the start menu and checks which scenes, popups, bars and
 * messages each stage leaves. A test opens a scene, puts a UIManager in place where it needs
 * popups and fades, and lets StepUntil run the engine step by step until a condition holds. Much
 * of the game's state is static, so the constructor sets it back before a test, and Dispose clears
 * the service addresses and the hooks after it.
 */
using Brevant;
using Engine.Pictures;
using Engine.Web;

namespace Play;

/// <summary>From the first scene to the start menu.</summary>
public sealed class StartTests : EngineTest
{
    private readonly StudioServer server = new();
    private readonly WebServiceSetting services;

    /// <summary>
    /// Runs after the constructor of EngineTest. What is set here is static and outlives a test, so
    /// without it a test would begin in the phase, scene or map where the one before it ended.
    /// </summary>
    public StartTests()
    {
        services = WebServiceSetting.Current; // not before the content of the last test is gone
        InputManager.Reset();
        GameInstance.Singleton = null!;
        GameInstance.CurrentState = AppState.InitialGame;
        GameInstance.CurrentSceneName = null;
        GameInstance.IsOnline = false;
        BaseGameNetworkManager.CurrentMapInfo = null;
    }

    /// <summary>
    /// Own pieces go first and the base last. The addresses are cleared on the instance taken in
    /// the constructor, so they don't point at a server that has shut down.
    /// </summary>
    public override void Dispose()
    {
        server.Dispose();
        services.patchServer = services.storePage = services.contentServer = "";
        UIManager.Instance = null;
        Browser.Opened = null;
        base.Dispose();
    }

    [Fact]
    public void EachPhaseLeadsToTheNextAndLeavesNothingBehind()
    {
        Scenes.Open("Main");
        // As if there were a window.
        UIManager.Instance = new UIManager();
        UIManager.Instance.Init(null, null);
        // The leading 0 gives filled[^1] a value before any bar is there. A step without a bar
        // repeats the last reading: 0, 0.4, none, 1 is kept as 0, 0.4, 0.4, 1.
        var filled = new List<float> { 0 };
        StepUntil(() =>
        {
            filled.Add(ReadBar() ?? filled[^1]);
            return Scenes.Find(SceneName.Home) is not null && UIManager.Instance.IsFadeIn;
        });
        // Both bars form one sequence, so the second may not start below where the first ended.
        Assert.True(filled.Zip(filled.Skip(1)).All(step => step.First <= step.Second), $"the bar goes back: {string.Join(' ', filled.Distinct())}");
        Assert.Equal(1, filled[^1]);
        Assert.Equal(AppState.Home, MainController.Instance!.Current);
        Assert.Null(Scenes.Find(SceneName.Initialize));
        Assert.Null(Scenes.Find(SceneName.InitialGame));
        Assert.NotNull(BaseGameNetworkManager.Singleton);
        Assert.NotNull(UISceneGlobal.Singleton);
        Assert.False(UIManager.Instance.LoadingScenePopup!.GameObject.ActiveInHierarchy);
        Assert.False(Camera.IsScreenCovered);
        // Two who ask at once get one change, and a phase that isn't there leaves all as it was.
        MainController.Instance.GoToState(AppState.End);
        MainController.Instance.GoToState(AppState.Home);
        MainController.Instance.GoToState(AppState.InitialGame);
        // IsFadeIn was true when the first wait ended, so waiting for it alone could succeed
        // before the change has begun.
        StepUntil(() => UIManager.Instance.IsFadeOut);
        StepUntil(() => UIManager.Instance.IsFadeIn);
        Assert.Equal(AppState.Home, MainController.Instance.Current);
    }

    private static float? ReadBar() => UIManager.Instance?.LoadingScenePopup is { GameObject.ActiveInHierarchy: true } loading
        ? loading.ProgressBar!.Fill
        : InitializePanel.Instance?.ProgressBar!.Fill;

    [Fact]
    public void WhoeverCannotOpenAMapIsToldAndBackAtTheStartMenu()
    {
        Scenes.Open("Main");
        UIManager.Instance = new UIManager();
        UIManager.Instance.Init(null, null);
        StepUntil(() => Scenes.Find(SceneName.Home) is not null && UIManager.Instance.IsFadeIn);
        // A host that plays another version.
        Assets.AddFile("moon", """
            template Selenite
            + NetworkIdentity
            + NpcEntity

            definition NpcDialog MoonTalk

            definition NpcDialogGraph Moon
            address: NpcGraph/Moon.asset
            nodes: [@MoonTalk]
            """);
        var npc = new NpcSpawnData { NpcAssetReference = "Selenite", NpcGraphKey = "Moon" };
        // The same NPC twice and one entry without any: the wait for exactly one entity holds only
        // if the duplicate and the blank add nothing.
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { NpcSpawnDatas = [npc, npc, new()] };
        BaseGameNetworkManager.Singleton!.LoadSceneRoutine("Moon", true).Forget();
        StepUntil(() => GameInstance.NpcEntities.Count == 1);
        Assert.Contains(GameInstance.NpcDialogs.Values, dialog => dialog.Id == "Moon 0");
        Assets.AddFile("moon", "");
        Assert.Null(Scenes.Find(SceneName.Home));
        StepUntil(() => Scenes.Find(SceneName.Home) is not null && UIManager.Instance.IsFadeIn);
        Assert.True(UISceneGlobal.Singleton!.IsAsking);
        Assert.False(UIManager.Instance.LoadingScenePopup!.GameObject.ActiveInHierarchy);
    }

    [Fact]
    public void ContentThatDoesNotComeIsToldAndAskedForAgain()
    {
        using var content = new ContentServer();
        content.Publish();
        content.Publish(("data/Currencies.txt", content.TextOf("data/Currencies.txt") + "# newer\n"));
        services.contentServer = content.Address;
        AddressableDownloader.IsAddressableMapped = false;
        content.Break(ContentServer.Fault.Gone);
        Scenes.Open("Main");
        UIManager.Instance = new UIManager();
        UIManager.Instance.Init(null, null);
        Answer("UI/DownloadRetryPopup", content.Heal); // there was no list
        Answer("UI/DownloadPathPopup", () =>
        {
            Assert.Matches(@"needed\.\r\n 0\.0\d MB of additional", Scenes.FindFirst<DownloadPathPopup>()!.pathNote.Text);
            content.Break(ContentServer.Fault.WrongBytes);
        });
        Answer("UI/DownloadRetryPopup", content.Heal); // the file wasn't right
        StepUntil(() => Scenes.Find(SceneName.Home) is not null);
        Assert.False(Assets.IsMissing("Data"));

        // Both prefabs carry DownloadPathPopup, so the name tells which one has come. The callback
        // runs ahead of the press, so that the request that follows meets the server in its new
        // state. The two steps let the answered popup go before the next call searches.
        void Answer(string address, Action before)
        {
            DownloadPathPopup? popup = null;
            StepUntil(() => (popup = Scenes.FindFirst<DownloadPathPopup>()).Exists());
            Assert.Equal(Assets.Load<GameObject>(address)!.Name, popup!.GameObject.Name);
            before();
            popup.confirmButton.Press();
            Step(2);
        }
    }

    /// <summary>
    /// The running version is at least 0.0.1 and below 99.0. null stands for an answer that settles
    /// nothing: the check tells so, keeps running and succeeds once the server names 0.0.1.
    /// </summary>
    [Theory]
    [InlineData("0.0.1\r\n", true)]
    [InlineData("99.0", false)]
    [InlineData("", null)]
    public void AnOldVersionStopsAtTheWayToTheNewOne(string lowest, bool? isAccepted)
    {
        server.Answer("/brevant_min_version.txt", 200, lowest);
        (WebServiceSetting.Current.patchServer, WebServiceSetting.Current.storePage) = (server.Address, "https://example.org/brevant");
        Finish(LocalizeManager.Instance.Initialized());
        Scenes.Open("Initialize");
        Step(2);
        var check = VersionChecker.CheckVersionAsync();
        if (isAccepted is { } expected)
            Assert.Equal(expected, Finish(check));
        else
        {
            Await(() => InitializePanel.Instance!.errorMessageText!.text.Length > 0, "nothing is told", 0.05);
            Assert.Contains("Trying again", InitializePanel.Instance!.errorMessageText!.text);
            server.Answer("/brevant_min_version.txt", 200, "0.0.1");
            Assert.True(Finish(check));
        }
        var offer = InitializePanel.Instance!;
        // null == false is false, so only the 99.0 case expects the offer. The button is pressed
        // in each case, and without an offer it must open nothing.
        Assert.Equal(isAccepted == false, offer.gameDownloadObject!.ActiveSelf);
        var opened = "";
        Browser.Opened = address => opened = address;
        offer.gameDownloadButton!.Press();
        Assert.Equal(isAccepted == false ? "https://example.org/brevant" : "", opened);
    }

    private void StepUntil(Func<bool> isDone)
    {
        // At most 5000 steps, so a condition that never comes fails instead of hanging. With a
        // content server each step also sleeps 5 ms, because a download takes real time. The
        // assertion asks isDone once more, so it has to bear repeated calls.
        for (var i = 0; i < 5000 && !isDone(); i++)
        {
            Step();
            Thread.Sleep(services.contentServer.Length > 0 ? 5 : 0);
        }
        Assert.True(isDone());
    }
}
