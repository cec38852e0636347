using QEL;

/// <summary>Runs whatever was added for entering, leaving and being in a state.</summary>
public class StateManager<T>(bool connectAll, bool ignoreWarning = false, bool logWhenChangeState = false) where T : notnull
{
    // A dictionary takes no null as a key, but states that are texts begin with it.
    private readonly Dictionary<ValueTuple<T>, List<CALLBACK>> leaveList = [];
    private readonly Dictionary<ValueTuple<T>, List<CALLBACK>> enterList = [];
    private readonly Dictionary<ValueTuple<T>, List<CALLBACK>> processList = [];
    private readonly StateConnections<T> connections = new();

    /// <summary>Its owner sets this while something takes long that ends in a change. Nothing is processed until then.</summary>
    public bool IsInTransition;

    public T Current { get; set; } = default!;

    public T Previous { get; set; } = default!;

    public T Next { get; set; } = default!;

    public void AddEnterMessage(T state, CALLBACK callback) => Add(enterList, state, callback);

    public void AddLeaveMessage(T state, CALLBACK callback) => Add(leaveList, state, callback);

    public void AddProcess(T state, CALLBACK callback) => Add(processList, state, callback);

    public void RemoveEnterMessage(T state, CALLBACK callback) => Remove(enterList, state, callback);

    public void RemoveLeaveMessage(T state, CALLBACK callback) => Remove(leaveList, state, callback);

    public void RemoveProcess(T state, CALLBACK callback) => Remove(processList, state, callback);

    public void Process()
    {
        if (!IsInTransition)
            Run(processList, Current);
    }

    /// <summary>Also from a state to itself, which leaves and enters it.</summary>
    public void Change(T newState)
    {
        if (!connectAll && !CanTransite(Current, newState))
        {
            if (!ignoreWarning)
                Log.Warning($"Cannot change state from {Current} to {newState}! Please investigate!!");
            return;
        }
        Run(leaveList, Current);
        (Previous, Current) = (Current, newState);
        if (logWhenChangeState)
            Log.Info($"change state from {Previous} to {Current}");
        Run(enterList, newState);
        IsInTransition = false;
    }

    public bool CanTransite(T from, T to) => connections.CanTransite(from, to);

    public void Connect(T state, params T[] toStates)
    {
        if (connectAll)
            Log.Error("It's already connect all.");
        else
            connections.Connect(state, toStates);
    }

    public void Disconnect(T state, params T[] toStates)
    {
        if (connectAll)
            Log.Error("Cannot disconnect while connectAll=true!! Please create new instance with connectAll=false, then add/remove connection later.");
        else
            connections.Disconnect(state, toStates);
    }

    public void SetAnyState(T state) => connections.SetAnyState(state);

    private static void Add(Dictionary<ValueTuple<T>, List<CALLBACK>> lists, T state, CALLBACK callback)
    {
        if (!lists.TryGetValue(new(state), out var callbacks))
            lists.Add(new(state), callbacks = []);
        callbacks.Add(callback);
    }

    // The last callback of a state goes whatever is named: lambdas that look alike are rarely equal.
    private static void Remove(Dictionary<ValueTuple<T>, List<CALLBACK>> lists, T state, CALLBACK callback)
    {
        if (lists.TryGetValue(new(state), out var callbacks) && callbacks.Count > 1)
            callbacks.Remove(callback);
        else
            lists.Remove(new(state));
    }

    // What is added meanwhile runs, too.
    private static void Run(Dictionary<ValueTuple<T>, List<CALLBACK>> lists, T state)
    {
        if (!lists.TryGetValue(new(state), out var callbacks))
            return;
        for (var i = 0; i < callbacks.Count; i++)
            callbacks[i]();
    }
}
