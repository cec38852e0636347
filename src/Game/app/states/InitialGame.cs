/*
 * Creates the permanent objects, opens the initial scene, and hands over when GameInstance names
 * another state. InitializeSystem calls Prepare as it ends, which loads the database and the
 * templates ahead of their use in OpenSceneProcess. After that the machine goes step by step from
 * SceneDownloading to Idle, moved on by the callbacks, while IdleProcess looks for the change in
 * each frame.
 */
namespace Torvane;

/// <summary>Makes what stays for the rest of the run, and waits until the game's data is there.</summary>
public partial class InitialGame : BaseAppStateController
{
    /// <summary>
    /// Prepare loads these and OpenSceneProcess makes them, both in this order, so a name added
    /// here is covered in both places.
    /// </summary>
    private static readonly string[] lasting = ["GameInstance", "MMOClientInstance", "CanvasLoading_MMO_Brevant"];

    private readonly StateManager<InitialGameState> state = new(true);

    public InitialGame()
    {
        state.AddProcess(InitialGameState.Start, StartProcess);
        state.AddEnterMessage(InitialGameState.SceneDownloading, SceneDownloadingEnter);
        state.AddEnterMessage(InitialGameState.OpenScene, OpenSceneEnter);
        state.AddEnterMessage(InitialGameState.AssetsDownloading, AssetsDownloadingEnter);
        state.AddEnterMessage(InitialGameState.Idle, IdleEnter);
        state.AddProcess(InitialGameState.Idle, IdleProcess);
        state.AddEnterMessage(InitialGameState.End, () => MainController.Instance!.GoToState(GameInstance.CurrentState));
    }

    /// <summary>Reads what this phase will make while the one before fades out.</summary>
    internal static async Task Prepare()
    {
        await ResourceController.GetAssetAddressable<BaseGameDatabase>("GameDatabase", permanent: true);
        foreach (var template in lasting)
            await ResourceController.GetAssetAddressable<GameObject>(template, permanent: true);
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
        Begin(() => ShowLoadingScreen(() => state.Change(InitialGameState.SceneDownloading)));
    }

    private void SceneDownloadingEnter()
    {
        Say("downloading Scene Initial Game...");
        Begin(() => SceneDownloadingProcess("SceneInitialGame", () => state.Change(InitialGameState.OpenScene)));
    }

    private void OpenSceneEnter()
    {
        Say("Open Scene Initial Game...");
        Begin(OpenSceneProcess);
    }

    private async Task OpenSceneProcess()
    {
        // One is finished before the next begins, and the scene is opened only after the last.
        // IdleProcess can't leave this phase until a GameInstance exists.
        foreach (var template in lasting)
            await ResourceController.InstantiateAddressables(template, permanent: true);
        OpenScene(SceneName.InitialGame, () => state.Change(InitialGameState.AssetsDownloading));
    }

    private void AssetsDownloadingEnter()
    {
        Say("downloading Initial Game assets...");
        Begin(() => AssetsDownloadingProcess(AppState.InitialGame, () => state.Change(InitialGameState.Idle)));
    }

    private void IdleEnter()
    {
        Say("Initial Game Processing...");
        // Nothing depends on the end of this wait: it is over when Idle is left, and it is
        // IdleProcess that leaves it.
        WaitFor("the game's data", () => state.Current != InitialGameState.Idle).Forget();
    }

    /// <summary>
    /// Runs again in each frame while the state is Idle. A missing GameInstance and an unchanged
    /// state both mean waiting on.
    /// </summary>
    private void IdleProcess()
    {
        if (GameInstance.Singleton.Exists() && GameInstance.CurrentState != AppState.InitialGame)
            state.Change(InitialGameState.End);
    }
}
