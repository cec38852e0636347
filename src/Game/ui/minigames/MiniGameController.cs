/*
 * Creates a scene object that drives one BaseMiniGame through the stages of MiniGameState. Init
 * registers the game's methods with a fresh state manager, OnFrame runs the current stage's
 * process, and the game moves on through NextState or ChangeState, which reach this controller by
 * the static Instance. LoadAssets and Initialize have only an enter step, so the game itself has
 * to move on from them.
 */
using Torvane;

namespace Brevant;

/// <summary>Runs one small game at a time.</summary>
public partial class MiniGameController : BaseMain
{
    private StateManager<MiniGameState> state = new(true);
    private BaseMiniGame? gameController;

    public static MiniGameController? Instance { get => field.Exists() ? field : null; private set; }

    public bool IsInTransition { get => state.IsInTransition; set => state.IsInTransition = value; }

    public static MiniGameController Create<T>() where T : BaseMiniGame, new()
    {
        var controller = new GameObject("MiniGameController").Add<MiniGameController>();
        controller.Init<T>();
        return controller;
    }

    public void Init<T>() where T : BaseMiniGame, new()
    {
        if (Instance is { } other)
        {
            Log.Error("When Create New MiniGame. The controllr should be null.");
            other.GameObject.Destroy();
        }
        Instance = this;
        var game = new T();
        gameController = game;
        state = new(true);
        AddProcess(MiniGameState.Start, game.StartProcess);
        AddEnterMessage(MiniGameState.LoadAssets, game.LoadAssetsEnter);
        AddEnterMessage(MiniGameState.Initialize, game.InitializeEnter);
        AddSteps(MiniGameState.Idle, game.IdleEnter, game.IdleProcess);
        AddSteps(MiniGameState.Play, game.PlayEnter, game.PlayProcess, game.PlayLeave);
        AddSteps(MiniGameState.Completed, game.CompletedEnter, game.CompletedProcess, game.CompletedLeave);
        AddSteps(MiniGameState.Failed, game.FailedEnter, game.FailedProcess, game.FailedLeave);
        AddSteps(MiniGameState.End, game.EndEnter, game.EndProcess);
    }

    /// <summary>
    /// Adds one to the current stage: Play (4) gives Completed (5), and Completed gives Failed (6).
    /// A game that is to go from Completed to End (7) has to name End in ChangeState.
    /// </summary>
    public void NextState() => ChangeState(state.Current + 1);

    public void ChangeState(MiniGameState newState)
    {
        // Asking for the current stage does nothing, so its enter and leave steps don't run again.
        if (newState != state.Current)
            state.Change(newState);
    }

    public void AddEnterMessage(MiniGameState state, CALLBACK callback) => this.state.AddEnterMessage(state, callback);

    public void AddLeaveMessage(MiniGameState state, CALLBACK callback) => this.state.AddLeaveMessage(state, callback);

    public void AddProcess(MiniGameState state, CALLBACK callback) => this.state.AddProcess(state, callback);

    public void Close() => GameObject.Destroy();

    protected override void OnFrame() => state.Process();

    private void AddSteps(MiniGameState state, CALLBACK enter, CALLBACK process, CALLBACK? leave = null)
    {
        AddEnterMessage(state, enter);
        AddProcess(state, process);
        if (leave is not null)
            AddLeaveMessage(state, leave);
    }
}
