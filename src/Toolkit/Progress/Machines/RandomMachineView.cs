/*
 * Leads a machine from the push of a button to its result. Init hooks up the button, takes the
 * machine that is there or loads one, and only then builds the state table and marks the
 * controller as ready. OnStart asks for the change from Idle to Start; after that each call of
 * IdleProcess runs the current state's step, and the derived view calls ChangeState when a phase
 * is over. Entering Idle frees the button for the next round.
 */
using Brevant;
using Engine.Widgets;
using Torvane;

namespace Toolkit;

/// <summary>A machine that starts at the push of a button, runs, and stops at a result. Derived views say how it moves.</summary>
public abstract class RandomMachineView<tController, tMasterData> : BaseDialog
    where tController : RandomMachineController<tMasterData>
    where tMasterData : RandomMachineMasterData
{
    [Authored] protected Button? startButton;
    [Authored] protected GameObject? machineObject;

    protected tController controller = null!;
    /// <summary>
    /// Null until InitState has run. OnStart, ChangeState, IdleProcess and CurrentState all allow
    /// for that, so nothing moves while the machine is loading.
    /// </summary>
    protected StateManager<RandomMachineState>? machineState;
    protected uint resultId;

    /// <summary>
    /// Set only when Init loaded the machine itself, which is how OnDestroyed tells it from one
    /// that was there before.
    /// </summary>
    private GameObject? madeMachine;

    /// <summary>What the machine looks like, unless it's there already.</summary>
    public abstract string machineAssetKey { get; }

    public RandomMachineState CurrentState => machineState?.Current ?? RandomMachineState.Idle;

    public abstract void SetResult(uint resultId);

    public virtual async Task Init(tController controller)
    {
        // Hooked up before the wait below, so a push can arrive during loading; OnStart then finds
        // no machineState and returns.
        startButton?.onClick.Add(OnStart);
        if (!machineObject.Exists())
        {
            machineObject = madeMachine = await ResourceController.InstantiateAddressables(machineAssetKey, permanent: true);
            // If the dialog went away during the wait, OnDestroyed had no madeMachine to destroy
            // yet, so the fresh object must be destroyed here or it would be left behind.
            if (!this.Exists())
            {
                madeMachine?.Destroy(); // closed meanwhile
                return;
            }
        }
        this.controller = controller;
        InitState();
        controller.IsReady = true;
    }

    public void InitState()
    {
        // With connectAll off, the Connect calls below spell out the path, one round from Idle to
        // End and back. A derived view that wants another route needs a connection for it.
        machineState = new StateManager<RandomMachineState>(connectAll: false);
        machineState.AddEnterMessage(RandomMachineState.Idle, IdleEnter);
        machineState.AddEnterMessage(RandomMachineState.Start, StartEnter);
        machineState.AddProcess(RandomMachineState.Start, StartProcess);
        machineState.AddProcess(RandomMachineState.Running, RunningProcess);
        machineState.AddProcess(RandomMachineState.SlowAndStop, SlowAndStopProcess);
        machineState.AddEnterMessage(RandomMachineState.End, EndEnter);
        machineState.AddProcess(RandomMachineState.End, EndProcess);
        machineState.Connect(RandomMachineState.Idle, RandomMachineState.Idle, RandomMachineState.Start);
        machineState.Connect(RandomMachineState.Start, RandomMachineState.Running);
        machineState.Connect(RandomMachineState.Running, RandomMachineState.SlowAndStop);
        machineState.Connect(RandomMachineState.SlowAndStop, RandomMachineState.End);
        machineState.Connect(RandomMachineState.End, RandomMachineState.Idle);
    }

    public void ChangeState(RandomMachineState newState) => machineState?.Change(newState);

    public void ActiveStartButton(bool active) => startButton?.IsBusy = !active;

    public override void IdleProcess()
    {
        base.IdleProcess();
        machineState?.Process();
    }

    /// <summary>A machine that was there before stays.</summary>
    protected override void OnDestroyed()
    {
        if (madeMachine.Exists())
            madeMachine.Destroy();
    }

    /// <summary>Does nothing while the machine is still being loaded.</summary>
    public virtual void OnStart()
    {
        if (machineState is null)
            return;
        // The button stays busy until IdleEnter releases it, so each round has to come back to
        // Idle before the next push.
        ActiveStartButton(false);
        ChangeState(RandomMachineState.Start);
    }

    protected virtual void IdleEnter() => ActiveStartButton(true);

    protected abstract void StartEnter();

    protected abstract void StartProcess();

    protected abstract void RunningProcess();

    protected abstract void SlowAndStopProcess();

    protected abstract void EndEnter();

    protected abstract void EndProcess();
}
