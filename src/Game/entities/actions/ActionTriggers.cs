namespace Torvane;

/// <summary>
/// What the owner of a character tells of its running action, where others carry it out. A trigger can come before the
/// message that starts the action here; then it waits. Each trigger point counts once, in order.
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

    /// <summary>Without a seed, those that only watch take over that of the owner, which their message doesn't tell.</summary>
    public void Begin(TState state, int? seed, int triggerLength)
    {
        _state = state;
        _seed = seed;
        _followsOwner = seed is null;
        _history = new SimulatingActionTriggerHistory(triggerLength);
        var waiting = _waiting.ToArray();
        _waiting.Clear();
        foreach (var (time, data) in waiting)
        {
            if (Time.UnscaledNow - time < LongestWait)
                Arrive(data);
        }
    }

    public void End()
    {
        _state = null;
        _waiting.Clear();
    }

    public void Arrive(SimulateActionTriggerData data)
    {
        if (_state is { } state && _followsOwner && data.triggerIndex == 0 && _seed != data.simulateSeed)
        {
            _seed = data.simulateSeed;
            _history.TriggeredIndex = 0;
        }
        else if (_state is null || _seed != data.simulateSeed)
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
}
