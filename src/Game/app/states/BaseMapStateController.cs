/*
 * Brings a player, or a server without one, into a map and out again. Update drives the state
 * machine: the enter handlers start work whose callbacks lead from the downloads through OpenScene
 * and PostAssets to Idle. StartProcess notes the wanted state and scene, and IsLeft compares them
 * with GameInstance later; a difference or a lost connection leads to End, whose handler asks
 * MainController for the state wanted by then. Callbacks may come after the map was left, so they
 * go through GoOn or test IsOver first. Failures end in GiveUp.
 */
using Brevant;

namespace Torvane;

/// <summary>A map. The server names it; the player hears nothing of the world, nor the world of him, before he sees it.</summary>
public partial class BaseMapStateController : BaseAppStateController
{
    private readonly StateManager<MapState> state = new(true);
    private AppState currentMapState;
    private string currentScene = "";

    public BaseMapStateController()
    {
        state.AddProcess(MapState.Start, StartProcess);
        state.AddEnterMessage(MapState.AssetsDownloading, AssetsDownloadingEnter);
        state.AddEnterMessage(MapState.PreAssets, PreAssetsEnter);
        state.AddEnterMessage(MapState.SceneDownloading, SceneDownloadingEnter);
        state.AddEnterMessage(MapState.OpenScene, OpenSceneEnter);
        state.AddEnterMessage(MapState.PostAssets, PostAssetsEnter);
        state.AddEnterMessage(MapState.Idle, IdleEnter);
        state.AddEnterMessage(MapState.End, () => MainController.Instance!.GoToState(GameInstance.CurrentState));
    }

    /// <summary>The player goes elsewhere, or the connection is gone, perhaps before this began.</summary>
    private bool IsLeft =>
        !GameInstance.IsOnline || GameInstance.CurrentState != currentMapState || GameInstance.CurrentSceneName != currentScene;

    /// <summary>
    /// Start is exempt from the check because the fields IsLeft compares are filled only in
    /// StartProcess; a connection lost during the first fade is noticed once AssetsDownloading is
    /// reached. A scene load that is under way puts the check off until it has finished.
    /// </summary>
    public override void Update()
    {
        if (IsSceneLoaded)
            ground?.Continue();
        if (map.Exists() && BaseGameNetworkManager.Singleton is { IsServer: true, IsReadyToInstantiatePlayers: true })
            Populate(map);
        state.Process();
        // Whatever it waits for won't come any more.
        if (state.Current is not (MapState.Start or MapState.End) && !MainController.Instance!.IsSceneLoading && GameInstance.Singleton.Exists() && IsLeft)
            state.Change(MapState.End);
        else if (state.Current == MapState.Idle)
            StayBright(HomeSystemController.IsOpening);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        ClientGenericActions.onMapFailed += GiveUp;
    }

    public override void OnLeave()
    {
        // The event outlives this controller, so a handler left on it would keep the controller
        // referenced after the map is gone.
        ClientGenericActions.onMapFailed -= GiveUp;
        TutorialManager.Instance.ClearTutorial();
        AutoUpSkillsManager.Instance.ClearAutoSkill();
        Ui?.ClearAll();
        if (GameInstance.Singleton.Exists())
            GameInstance.Singleton.ClearMapObjects();
        ResourceController.ReleaseUnusedAddressableAsset();
        MainController.Instance?.UnloadCurrentScene();
        base.OnLeave();
    }

    private void StartProcess()
    {
        (currentMapState, currentScene) = (GameInstance.CurrentState, GameInstance.CurrentSceneName ?? "");
        state.IsInTransition = true;
        Begin(() => ShowLoadingScreen(() => FadeIn(() => state.Change(MapState.AssetsDownloading))));
    }

    private void AssetsDownloadingEnter()
    {
        Say("downloading Map assets...");
        Begin(() => AssetsDownloadingProcess(GameInstance.CurrentState, () => GoOn(MapState.PreAssets)));
    }

    private void PreAssetsEnter()
    {
        Say("prepare assets...");
        Begin(PreAssetsProcess);
    }

    private void SceneDownloadingEnter()
    {
        Say("downloading Map...");
        // The group's name is built from the state: one that prints as Map00 asks for SceneMap00,
        // which is among the groups in Initialize.
        Begin(() => SceneDownloadingProcess($"Scene{GameInstance.CurrentState}", () => GoOn(MapState.OpenScene)));
    }

    private void OpenSceneEnter()
    {
        // The network manager hears of the load before it starts, and of its end through
        // LoadSceneDone in PostAssetsEnter.
        BaseGameNetworkManager.Singleton?.LoadSceneStart(currentScene, GameInstance.IsOnline);
        Say("Open Scene Map...");
        MainController.Instance!.StartLoadSceneAddressable(currentScene, () => GoOn(MapState.PostAssets), GiveUp);
    }

    private void PostAssetsEnter()
    {
        // LoadSceneDone runs as a step of its own and isn't awaited here, so the lines below don't
        // depend on its having finished.
        if (BaseGameNetworkManager.Singleton is { } manager)
            Begin(() => manager.LoadSceneDone(currentScene, GameInstance.IsOnline));
        FindInhabitants();
        // From here on Update lets the ground continue. A server without a player sets this too,
        // but then stays in PostAssets: it has no character to wait for, no panels and no Idle.
        IsSceneLoaded = true;
        // A server plays nobody itself.
        if (BaseGameNetworkManager.Singleton is { IsServer: true, IsClient: false })
            return;
        Say("prepare assets...");
        Begin(PostAssetsProcess);
    }

    private async Task PostAssetsProcess()
    {
        // IsOver belongs to the condition, or leaving the map before the character comes would
        // leave this wait running. It is tested again below, because making the panels takes
        // several frames.
        await WaitFor("the player's character", () => GameInstance.PlayingCharacterEntity.Exists() || IsOver);
        await MakePanels();
        if (!IsOver)
            FadeOut(() => GoOn(MapState.Idle));
    }

    // Whoever can't come in would see the loading screen for ever.
    protected override async Task Finish(Func<Task> step)
    {
        // An exception from the step ends here: it is logged and handed to GiveUp. If the map was
        // already left, GiveUp returns at once and only the log entry remains.
        try
        {
            await step();
        }
        catch (Exception error)
        {
            Log.Error(error, $"nobody gets into {currentScene}");
            GiveUp();
        }
    }

    /// <summary>
    /// It doesn't set End itself; Update does so once IsLeft holds. A host that also plays takes
    /// the player's way out, since only a server without a client quits.
    /// </summary>
    private void GiveUp()
    {
        if (IsOver)
            return;
        // Whoever comes next has the server started anew.
        if (BaseGameNetworkManager.Singleton is { IsServer: true, IsClient: false })
        {
            // A code other than zero tells whoever started the process that it ended in failure.
            Environment.ExitCode = 1;
            MainLoop.Quit();
            return;
        }
        UISceneGlobal.Singleton?.ShowMessageDialog(
            LocalizeManager.Instance.GetText("TEXT_MAP_CLOSED"), LocalizeManager.Instance.GetText("TEXT_MAP_CLOSED_DESCRIPTION"));
        BaseGameNetworkManager.Singleton?.StopHost();
        GameInstance.Singleton.LoadHomeScene();
    }

    /// <summary>
    /// The server is told that the player is ready only when the fade has ended, and the map may be
    /// left during that fade, hence the test inside the callback.
    /// </summary>
    private void IdleEnter()
    {
        Ui?.HideLoadingScene();
        FadeIn(() =>
        {
            if (IsOver)
                return;
            if (GameInstance.PlayingCharacterEntity is { } playing && playing.Exists())
                playing.CallServerReady();
            StartHelping().Forget();
        });
    }

    private async Task StartHelping()
    {
        TutorialManager.Instance.ClearTutorial();
        await TutorialManager.Instance.Initialized();
        // The wait may outlast the map. OnLeave has cleared both helpers by then, and going on
        // would set up the second one again for a map that is gone.
        if (IsOver)
            return;
        AutoUpSkillsManager.Instance.ClearAutoSkill();
        await AutoUpSkillsManager.Instance.Initialized();
    }

    /// <summary>Steps that were under way when the map was left lead nowhere.</summary>
    private bool IsOver => state.Current == MapState.End || MainController.Instance?.CurrentStateController != this;

    /// <summary>
    /// If the connection drops during SceneDownloading, Update sets End; the download's late
    /// callback then does nothing here instead of opening the scene.
    /// </summary>
    private void GoOn(MapState next)
    {
        if (!IsOver)
            state.Change(next);
    }
}
