/*
 * Loads the start menu and stays in it until the player goes online or another state is wanted.
 * Update drives the machine, and each step's callback names the next state: the scene is fetched
 * and opened first, then come the assets, then Idle. IdleProcess watches GameInstance in each
 * frame and sets End, whose handler hands over to the state wanted by then.
 */
namespace Torvane;

/// <summary>The start menu.</summary>
public partial class Home : BaseAppStateController
{
    private readonly StateManager<HomeState> state = new(true);

    public Home()
    {
        state.AddProcess(HomeState.Start, StartProcess);
        state.AddEnterMessage(HomeState.SceneDownloading, SceneDownloadingEnter);
        state.AddEnterMessage(HomeState.OpenScene, OpenSceneEnter);
        state.AddEnterMessage(HomeState.AssetsDownloading, AssetsDownloadingEnter);
        state.AddEnterMessage(HomeState.Idle, IdleEnter);
        state.AddProcess(HomeState.Idle, IdleProcess);
        state.AddEnterMessage(HomeState.End, () => MainController.Instance!.GoToState(GameInstance.CurrentState));
    }

    public override void Update() => state.Process();

    public override void OnLeave()
    {
        MainController.Instance?.UnloadCurrentScene();
        base.OnLeave();
    }

    private void StartProcess()
    {
        state.IsInTransition = true;
        Begin(LoadingStartProcess);
    }

    private async Task LoadingStartProcess()
    {
        // No callback is passed because the method itself awaits the screen; the popup canvas is
        // then made before the first download begins.
        await ShowLoadingScreen(null);
        await ResourceController.InstantiateAddressables("Popups/CanvasGlobalPopup.prefab", permanent: true);
        state.Change(HomeState.SceneDownloading);
    }

    private void SceneDownloadingEnter()
    {
        Say("downloading Scene Home...");
        Begin(() => SceneDownloadingProcess("SceneHome", () => state.Change(HomeState.OpenScene)));
    }

    private void OpenSceneEnter()
    {
        Say("Open Scene Home...");
        OpenScene(GameInstance.Singleton.HomeSceneName, () => state.Change(HomeState.AssetsDownloading));
    }

    private void AssetsDownloadingEnter()
    {
        Say("downloading Home assets...");
        Begin(() => AssetsDownloadingProcess(AppState.Home, () => state.Change(HomeState.Idle)));
    }

    private void IdleEnter()
    {
        // Nobody waits for this download: the menu appears while it goes on.
        AssetController.DownloadRawMapAssets().Forget();
        Ui?.HideLoadingScene();
        FadeIn();
    }

    private void IdleProcess()
    {
        // Either reason is enough to leave. The test for the singleton comes first, so without a
        // GameInstance the menu stays.
        if (GameInstance.Singleton.Exists() && (GameInstance.CurrentState != AppState.Home || GameInstance.IsOnline))
            state.Change(HomeState.End);
        else
            StayBright(BaseGameNetworkManager.Singleton is { IsNetworkActive: true });
    }
}
