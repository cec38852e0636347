namespace Torvane;

/// <summary>
/// What attacks, skills and reloads share. Each of them runs as a task that waits from one trigger point of its animation
/// to the next; all peers run it, and the server hits by it, with or without a picture.
/// </summary>
public abstract class BaseCharacterActionComponent : BaseNetworkedGameEntityComponent<BaseCharacterEntity>
{
    public const float DEFAULT_TOTAL_DURATION = 2;
    public const float DEFAULT_TRIGGER_DURATION = 1;
    public const float DEFAULT_STATE_SETUP_DELAY = 1;

    /// <summary>An animation has no more: their number travels as a byte.</summary>
    private const int MostTriggers = 256;

    /// <summary>A bad line brings word of an action later than usual, but seldom later than this.</summary>
    private const double LongestDelay = 1;

    private readonly List<CancellationTokenSource> _cancellationTokenSources = [];
    private CancellationTokenSource? _latest;
    private double _lastTriggerTime;
    private bool _isRecovering;

    protected float _totalDuration;
    protected float[] _triggerDurations = [];
    protected CharacterActionComponentManager? _manager;

    protected AnimActionType AnimActionType { get; set; }

    /// <summary>An animation whose length isn't known yet.</summary>
    private bool IsAnimationKnown => _triggerDurations is { Length: > 0 } && _totalDuration >= 0;

    /// <summary>Everybody who carries out the same action draws the same numbers.</summary>
    public static int GetSimulateSeed(long timestamp) => (int)(timestamp % 16384);

    public override void EntityStart() => _manager = Get<CharacterActionComponentManager>();

    public override void EntityOnDeath()
    {
        CancelAll();
        Forget();
        new ActionModels(Entity).StopAll();
    }

    public override void EntityOnDestroy() => CancelAll();

    /// <summary>
    /// When an action that begins now is counted from. Those of distant players come a little early or late, but can't
    /// follow each other faster than they last.
    /// </summary>
    /// <param name="delay">Of its word: what came late must not keep the next from coming in time.</param>
    protected double GetStartTime(double delay = 0) =>
        Entity.IsOwnedByDistantPlayer ? Math.Max(Time.UnscaledNow - delay, Entity.LastActionEndTime) : Time.UnscaledNow;

    /// <summary>How many seconds longer than usual a distant player's word was on its way.</summary>
    protected double FindDelay(long peerTimestamp)
    {
        var usual = CurrentGameManager.TryGetPlayer(Entity.ConnectionId, out var player) ? player.Rtt / 2 : 0;
        return Math.Clamp((CurrentGameManager.ServerTimestamp - (double)peerTimestamp - usual) / 1000, 0, LongestDelay);
    }

    /// <summary>What was asked for and hasn't begun, and the state of what has.</summary>
    protected abstract void Forget();

    /// <summary>All that it does is done, though one may still see it.</summary>
    public bool HasLanded =>
        _latest is null
        || (Entity.IsOwnedByDistantPlayer ? _lastTriggerTime - Time.UnscaledNow < BaseCharacterEntity.BusyTolerance : _isRecovering);

    /// <summary>Seconds until it has landed.</summary>
    public double LandsIn => HasLanded ? 0 : _lastTriggerTime - Time.UnscaledNow;

    /// <summary>Cuts short what remains of an action that has landed.</summary>
    public void EndRecovery()
    {
        if (_latest is null || !HasLanded)
            return;
        if (Entity.IsOwnedByDistantPlayer)
            CountAsEnded(Math.Max(Time.UnscaledNow, _lastTriggerTime));
        else
            CancelAll();
    }

    /// <summary>The copy of a distant player's action begins late. It isn't stopped, or its blow might never land.</summary>
    protected virtual void CountAsEnded(double time) { }

    protected virtual void CancelAll()
    {
        for (var i = _cancellationTokenSources.Count - 1; i >= 0; i--)
            _cancellationTokenSources[i].Cancel();
        _cancellationTokenSources.Clear();
    }

    /// <summary>Whatever happens, the state that the latest action set ends with it.</summary>
    protected async Task Carry(Func<CancellationToken, Task> steps, Action onCancelled, Action clearStates)
    {
        var source = new CancellationTokenSource();
        _cancellationTokenSources.Add(source);
        _latest = source;
        (_lastTriggerTime, _isRecovering) = (double.PositiveInfinity, false);
        try
        {
            await steps(source.Token);
        }
        catch (OperationCanceledException)
        {
            if (_latest == source)
                onCancelled();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{GetType().Name} of {Entity.Name} failed");
        }
        finally
        {
            _cancellationTokenSources.Remove(source);
            source.Dispose();
            if (_latest == source)
            {
                _latest = null;
                clearStates();
            }
        }
    }

    /// <summary>A model may learn the length of an animation only after it began. Gives what remains of it, in its own time.</summary>
    protected async Task<float> WaitForAnimation(Action<float> onKnown, CancellationToken token)
    {
        if (IsAnimationKnown)
            return _totalDuration;
        for (var rest = DEFAULT_STATE_SETUP_DELAY; rest > 0 && !IsAnimationKnown; rest -= Time.UnscaledDelta)
        {
            await Wait.Frame;
            token.ThrowIfCancellationRequested();
        }
        if (IsAnimationKnown)
        {
            onKnown(_totalDuration);
            return _totalDuration;
        }
        _triggerDurations = [DEFAULT_TRIGGER_DURATION];
        return DEFAULT_TRIGGER_DURATION;
    }

    protected void ExpectTriggers(float wait, float speed)
    {
        if (_triggerDurations is { Length: > 0 })
            _lastTriggerTime = Time.UnscaledNow + wait + _triggerDurations.Sum() / speed;
    }

    /// <summary>Gives what remains after the last trigger point.</summary>
    protected async Task<float> RunTriggers(
        float[] triggerDurations,
        float remaining,
        float speed,
        Action<byte> onTrigger,
        CancellationToken token
    )
    {
        if (triggerDurations.Length > MostTriggers)
            throw new InvalidOperationException($"an animation with {triggerDurations.Length} trigger points");
        if (_latest?.Token == token)
            ExpectTriggers(0, speed);
        for (var i = 0; i < triggerDurations.Length; i++)
        {
            remaining -= triggerDurations[i];
            await WaitFor(triggerDurations[i], speed, token);
            onTrigger((byte)i);
            if (remaining <= 0)
                break;
        }
        _isRecovering |= _latest?.Token == token;
        return remaining;
    }

    protected static Wait WaitFor(float duration, float speed, CancellationToken token) =>
        Wait.UnscaledMilliseconds((int)(duration / speed * 1000), token);
}
