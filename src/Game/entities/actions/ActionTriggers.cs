namespace Torvane;

/// <summary>
/// What the owner of a character tells of its running action, where others carry it out. A trigger can come before the
/// message that starts the action here, and on the server before its time; then it waits. Each trigger point counts once, in
/// order.
/// </summary>
internal sealed class ActionTriggers<TState>(Action<TState, SimulateActionTriggerData> apply) where TState : struct
{
    private const int MostWaiting = 8;
    private const double LongestWait = 1;

    private readonly List<(double Time, SimulateActionTriggerData Data)> _waiting = [];
    private SimulatingActionTriggerHistory _history;
    private TState? _state;
    private int? _seed;
    private bool _followsOwner;
    private int _latestDue;

    /// <summary>Without a seed, those that only watch take over that of the owner, which their message doesn't tell.</summary>
    /// <param name="isTimed">Nothing counts before <see cref="Reach"/> has come to it: a player can't cast faster than others.</param>
    public void Begin(TState state, int? seed, int triggerLength, bool isTimed)
    {
        _waiting.RemoveAll(static entry => Time.UnscaledNow - entry.Time >= LongestWait);
        if (isTimed)
            Reach(byte.MaxValue); // its owner has seen the one before to its end
        _latestDue = isTimed ? -1 : int.MaxValue;
        _state = state;
        _seed = seed;
        _followsOwner = seed is null;
        _history = new SimulatingActionTriggerHistory(triggerLength);
        // What came before the latest first trigger belongs to an action that was refused.
        if (_followsOwner && _waiting.FindLastIndex(static entry => entry.Data.triggerIndex == 0) is > 0 and var latest)
            _waiting.RemoveRange(0, latest);
        ArriveAgain();
    }

    public void Reach(int triggerIndex)
    {
        _latestDue = Math.Max(_latestDue, triggerIndex);
        ArriveAgain();
    }

    /// <summary>Whether its owner has come to a trigger point of the running action, as far as is known here.</summary>
    public bool IsAnyKnown =>
        _history.TriggeredIndex > 0 || _waiting.Exists(entry => entry.Data.simulateSeed == _seed);

    public void End()
    {
        _state = null;
        _waiting.Clear();
    }

    public void Arrive(SimulateActionTriggerData data)
    {
        if (_state is not null && _followsOwner && data.triggerIndex == 0)
            _seed ??= data.simulateSeed;
        if (_state is null || _seed != data.simulateSeed || data.triggerIndex > _latestDue)
        {
            if (_waiting.Count == MostWaiting)
                _waiting.RemoveAt(0);
            _waiting.Add((Time.UnscaledNow, data));
            return;
        }
        if (data.triggerIndex < _history.TriggeredIndex || data.triggerIndex >= _history.TriggerLength)
            return;
        _history.TriggeredIndex = data.triggerIndex + 1;
        apply(_state.Value, data);
    }

    private void ArriveAgain()
    {
        var waiting = _waiting.ToArray();
        _waiting.Clear();
        foreach (var (_, data) in waiting)
            Arrive(data);
    }
}
