using Brevant;
using Engine.Pictures;
using QEL;
using StudioApi = Brevant.ServerApi;

namespace Torvane;

/// <summary>Moves the program between its large phases: start-up, the start menu, the maps. One for the whole run.</summary>
public partial class MainController : BaseMain
{
    public Sprite? borderH;
    public Sprite? borderV;

    private readonly StateMachine<AppState> state = new(true, false);

    public static MainController? Instance { get; private set; }

    public Camera? MainCamera { get; set; }

    public AppState Current => state.Current;

    public BaseStateController? CurrentStateController => state.CurrentStateController;

    public InputController? Input => CurrentStateController?.Input;

    /// <summary>At once, without a fade. Where no phase of that name can be entered, nothing changes.</summary>
    public virtual void ChangeState(AppState newKey)
    {
        UIManager.Instance?.Clear();
        if (Make(newKey) is { } controller)
            state.Change(newKey, controller);
        else
            Log.Error($"state {newKey} is null");
    }

    /// <summary>By way of black and the loading screen. Who asks while a change is under way isn't heard.</summary>
    public virtual void GoToState(AppState newState)
    {
        if (state.IsInTransition)
            return;
        if (Make(newState) is null)
        {
            Log.Error($"state {newState} is null");
            return;
        }
        state.IsInTransition = true;
        if (UIManager.Instance is { } ui)
            LeaveInTheDark(ui, newState).Forget();
        else
            ChangeState(newState);
    }

    public void GoPreviousState() => GoToState(state.Previous);

    public void GoNextState() => GoToState(state.Next);

    protected override void OnCreated()
    {
        Instance = this;
        GameObject.KeepAcrossScenes();
        GraphicSettings.GraphicSettingInitializer.Initialize();
        MainLoop.Quitting += StopPlaying;
        StudioApi.LogDevice().Forget();
        StudioApi.GameFeatures().Forget();
        if (MainLoop.HasWindow)
        {
            UIManager.Instance = new UIManager();
            UIManager.Instance.Init(borderH, borderV);
        }
        // Whoever brings a game instance has started without this road, and is where that says.
        if (GameInstance.Singleton.Exists())
            LocalizeManager.Instance.Initialized().Forget();
        else
            ChangeState(AppState.InitializeSystem);
    }

    protected override void OnDestroyed()
    {
        MainLoop.Quitting -= StopPlaying;
        state.CurrentStateController?.OnLeave();
        if (Instance == this)
            Instance = null;
    }

    protected override void OnFrame()
    {
        if (state.CurrentStateController is null && !string.IsNullOrEmpty(GameInstance.CurrentSceneName))
            ChangeState(GameInstance.CurrentState);
        state.Process();
    }

    // Without its pictures, if need be.
    private static async Task LeaveInTheDark(UIManager ui, AppState newState)
    {
        try
        {
            await ui.FadeOutAsync();
            await ui.ShowLoadingScene();
        }
        finally
        {
            Instance?.ChangeState(newState);
        }
    }

    // A map by another name than the two has no phase of its own, but it's a map.
    private static BaseStateController? Make(AppState key) => key switch
    {
        AppState.InitializeSystem => new InitializeSystem(),
        AppState.InitialGame => new InitialGame(),
        AppState.Home when !GameInstance.IsOnline => new Home(),
        AppState.Home or AppState.Map00 or AppState.Map01 => new BaseMapStateController(),
        _ => null,
    };

    // The character is saved as it is now, and guests needn't wait for somebody who is gone.
    private static void StopPlaying()
    {
        if (BaseGameNetworkManager.Singleton is { } manager && manager.Exists())
            manager.StopHost();
    }
}
