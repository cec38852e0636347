namespace QEL;

/// <summary>Runs the controller of the current state. A change of state leaves one controller and enters the next, at once.</summary>
public class StateMachine<T>(bool connectAll, bool logWhenChangeState) where T : notnull
{
    private readonly StateConnections<T> connections = new();

    /// <summary>Its owner sets this while something takes long that ends in a change. Nothing is processed until then.</summary>
    public bool IsInTransition;

    public T Current { get; set; } = default!;

    public T Previous { get; set; } = default!;

    public T Next { get; set; } = default!;

    public BaseStateController? CurrentStateController { get; private set; }

    public void Process()
    {
        if (!IsInTransition)
            CurrentStateController?.Update();
    }

    public bool TryChange(T newState, BaseStateController? newStateController)
    {
        if (CanTransite(Current, newState))
        {
            Change(newState, newStateController);
            return true;
        }
        Log.Error($"Cannot change state from {Current} to {newState}! Please investigate!!");
        return false;
    }

    public void Change(T newState, BaseStateController? newStateController)
    {
        try
        {
            CurrentStateController?.OnLeave();
        }
        catch (Exception error)
        {
            // Whoever waits for the next one would wait for ever.
            Log.Error(error, $"{Current} couldn't be left in an orderly way");
        }
        (Previous, Current, CurrentStateController) = (Current, newState, newStateController);
        if (logWhenChangeState)
            Log.Info($"change state from {Previous} to {Current}");
        try
        {
            newStateController?.OnEnter();
        }
        finally
        {
            IsInTransition = false;
        }
    }

    public bool CanTransite(T from, T to) => connectAll || connections.CanTransite(from, to);

    public void Connect(T state, params T[] toStates) => connections.Connect(state, toStates);

    public void Disconnect(T state, params T[] toStates)
    {
        if (connectAll)
            Log.Error("Cannot disconnect while connectAll=true!! Please create new instance with connectAll=false, then add/remove connection later.");
        else
            connections.Disconnect(state, toStates);
    }

    public void SetAnyState(T state) => connections.SetAnyState(state);
}
