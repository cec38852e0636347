using static Toolkit.CharacterMoveState;

namespace Toolkit;

// What isn't connected is refused without a word.
public abstract partial class Base2DCharacterMoveController
{
    protected StateManager<CharacterMoveState> state = null!;

    public CharacterMoveState State => state.Current;

    public void AddEnterMessage(CharacterMoveState moveState, CALLBACK callback) => state.AddEnterMessage(moveState, callback);

    public void AddLeaveMessage(CharacterMoveState moveState, CALLBACK callback) => state.AddLeaveMessage(moveState, callback);

    public void AddProcess(CharacterMoveState moveState, CALLBACK callback) => state.AddProcess(moveState, callback);

    protected virtual void IdleEnter() { }

    protected virtual void IdleProcess() { }

    protected virtual void WalkEnter() { }

    protected virtual void WalkProcess()
    {
        if (!usePhysic)
            Move();
    }

    protected virtual void RunEnter() { }

    protected virtual void RunProcess() { }

    protected virtual void JumpEnter() { }

    protected virtual void JumpProcess() { }

    protected virtual void FallingEnter() { }

    protected virtual void FallingProcess() { }

    protected virtual void LandingEnter() { }

    protected virtual void LandingProcess() { }

    private void InitStates()
    {
        state = new StateManager<CharacterMoveState>(connectAll: false, ignoreWarning: true);
        Add(Idle, IdleEnter, IdleProcess);
        Add(Walk, WalkEnter, WalkProcess);
        Add(Run, RunEnter, RunProcess);
        Add(Jump, JumpEnter, JumpProcess);
        Add(Falling, FallingEnter, FallingProcess);
        Add(Landing, LandingEnter, LandingProcess);

        state.Connect(Idle, Walk, Run, Jump, Falling, Dash);
        state.Connect(Walk, Idle, Run, Jump, Falling, Dash);
        state.Connect(Run, Idle, Walk, Jump, Falling, Dash);
        state.Connect(Dash, Idle, Walk, Run, Jump, Falling);
        state.Connect(Jump, Falling);
        state.Connect(Falling, Landing);
        state.Connect(Landing, Idle, Walk, Run, Dash);
    }

    private void Add(CharacterMoveState moveState, CALLBACK enter, CALLBACK process)
    {
        state.AddEnterMessage(moveState, enter);
        state.AddProcess(moveState, process);
    }
}
