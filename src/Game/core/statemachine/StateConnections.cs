namespace QEL;

/// <summary>Which states lead to which.</summary>
internal sealed class StateConnections<T> where T : notnull
{
    // A dictionary takes no null as a key, but states that are texts begin with it.
    private readonly Dictionary<ValueTuple<T>, List<T>> targets = [];
    private readonly List<T> anyStates = [];

    public bool CanTransite(T from, T to) =>
        anyStates.Contains(from) || anyStates.Contains(to) || targets.TryGetValue(new(from), out var known) && known.Contains(to);

    public void Connect(T state, T[] toStates)
    {
        if (targets.TryGetValue(new(state), out var known))
            known.AddRange(toStates.Except(known));
        else
            targets.Add(new(state), [.. toStates]);
    }

    public void Disconnect(T state, T[] toStates)
    {
        if (!targets.TryGetValue(new(state), out var known))
            Log.Error("You're trying to disconnect states that don't exist in the connection!");
        else
            Array.ForEach(toStates, to => known.Remove(to));
    }

    public void SetAnyState(T state)
    {
        if (!anyStates.Contains(state))
            anyStates.Add(state);
    }
}
