using static Toolkit.CharacterMoveState;

namespace Toolkit;

// A jump rises, falls, lands and returns to what the character did before.
public abstract partial class BaseCharacterMoveController
{
    private const float ShortestPhase = 0.1f;

    protected StateManager<CharacterMoveState> state = null!;

    /// <summary>What follows a landing.</summary>
    protected CharacterMoveState endState;

    /// <summary>Seconds in the present phase of a jump.</summary>
    protected float timer;

    public CharacterMoveState State => state.Current;

    public void ChangeState(CharacterMoveState newState) => state.Change(newState);

    public void AddEnterMessage(CharacterMoveState moveState, CALLBACK callback) => state.AddEnterMessage(moveState, callback);

    public void AddLeaveMessage(CharacterMoveState moveState, CALLBACK callback) => state.AddLeaveMessage(moveState, callback);

    public void AddProcess(CharacterMoveState moveState, CALLBACK callback) => state.AddProcess(moveState, callback);

    protected virtual void IdleEnter() { }

    protected virtual void IdleProcess()
    {
        if (!IsMoving)
            return;
        physicalData.ModelTransform.Face(direction);
        if (UsePhysic)
            SetVelocity(direction * physicalData.MoveSpeed);
        ChangeState(Run);
    }

    protected virtual void RunEnter() { }

    protected virtual void RunProcess()
    {
        if (IsMoving)
            UpdatePosition(deltaTime);
        else
            Stop(physicalData.BaseTransform.Position);
    }

    protected virtual void JumpEnter()
    {
        timer = 0;
        endState = state.Previous;
        if (UsePhysic)
            Body.AddImpulse(Vector3.UnitY * (physicalData.JumpForce * Body.mass));
    }

    protected virtual void JumpProcess()
    {
        if (timer < ShortestPhase)
            timer += Time.Delta;
        else if (Body.Velocity.Y < 0)
            ChangeState(Falling);
    }

    protected virtual void FallingEnter() => timer = 0;

    protected virtual void FallingProcess()
    {
        if (timer < ShortestPhase)
            timer += Time.Delta;
        else if (Body.Velocity.Y >= -0.1f)
            ChangeState(Landing);
    }

    protected virtual void LandingEnter() => timer = 0;

    protected virtual void LandingProcess()
    {
        if (timer <= ShortestPhase)
            timer += Time.Delta;
        else
            ChangeState(endState);
    }

    private void InitStates()
    {
        state = new StateManager<CharacterMoveState>(connectAll: false);
        Add(Idle, IdleEnter, IdleProcess);
        Add(Run, RunEnter, RunProcess);
        Add(Jump, JumpEnter, JumpProcess);
        Add(Falling, FallingEnter, FallingProcess);
        Add(Landing, LandingEnter, LandingProcess);

        state.Connect(Idle, Walk, Run, Jump, Falling, Dash, NormalAttack, BattleIdle, Die);
        state.Connect(Walk, Idle, Run, Jump, Falling, Dash, NormalAttack, BattleIdle, Die);
        state.Connect(Run, Idle, Walk, Jump, Falling, Dash, NormalAttack, BattleIdle, Die);
        state.Connect(Dash, Idle, Walk, Run, Jump, Falling, NormalAttack, BattleIdle, Die);
        state.Connect(Jump, Falling, Die);
        state.Connect(Falling, Landing, Die);
        state.Connect(Landing, Idle, Walk, Run, Dash, Die);
        state.Connect(NormalAttack, Idle, Walk, Run, BattleIdle, Die);
        state.Connect(BattleIdle, Idle, Walk, Run, Die);
        state.Connect(Die, Idle);
    }

    private void Add(CharacterMoveState moveState, CALLBACK enter, CALLBACK process)
    {
        state.AddEnterMessage(moveState, enter);
        state.AddProcess(moveState, process);
    }
}
