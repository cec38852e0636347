using QEL;

namespace Torvane;

/// <summary>Moves the program between its large phases.</summary>
public partial class MainController : Component
{
    private readonly StateMachine<AppState> state = new(true, false);
    private string? sceneName;

    public static MainController? Instance { get; private set; }

    public AppState Current => state.Current;

    public BaseStateController? CurrentStateController => state.CurrentStateController;

    protected override void OnCreated()
    {
        Instance = this;
        GameObject.KeepAcrossScenes();
        MainLoop.Quitting += StopPlaying;
    }

    protected override void OnDestroyed()
    {
        MainLoop.Quitting -= StopPlaying;
        state.CurrentStateController?.OnLeave();
        if (Instance == this)
            Instance = null;
    }

    // The network manager names the scene; opening it is the work of the state.
    protected override void OnFrame()
    {
        if (sceneName != GameInstance.CurrentSceneName)
        {
            sceneName = GameInstance.CurrentSceneName;
            state.Change(GameInstance.CurrentState, Choose());
        }
        state.Process();
    }

    private BaseStateController? Choose() =>
        string.IsNullOrEmpty(sceneName) ? null : GameInstance.IsOnline ? new MapLoader(sceneName) : new SceneKeeper(sceneName);

    // The character is saved as it is now, and guests needn't wait for somebody who is gone.
    private static void StopPlaying()
    {
        if (BaseGameNetworkManager.Singleton is { } manager && manager.Exists())
            manager.StopHost();
    }
}
