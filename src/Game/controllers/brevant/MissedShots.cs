namespace Torvane;

/// <summary>
/// From how near an archer hits. What runs is gone before the arrow comes, and what is small is hard to hit from afar, so who keeps
/// missing comes closer.
/// </summary>
internal sealed class MissedShots
{
    private const float LeastReach = 2;
    private const float Closer = 0.6f; // of the way
    private const double LongestMissing = 2.5;
    private const double Pause = 0.3;
    private const float SamePlace = 0.5f;

    private BaseGameEntity? _target;
    private int _targetHp;
    private double _missingSince;
    private double _aimedAt;
    private Vector3? _missedFrom;

    /// <summary>Metres, without end as long as he hits.</summary>
    public float SureReach { get; private set; }

    /// <summary>In each frame in which he aims.</summary>
    public void Count(IDamageableEntity target, Vector3 place, bool isWalking)
    {
        if (target.Entity != _target)
            (_target, SureReach, _missedFrom, _missingSince) = (target.Entity, float.PositiveInfinity, null, Time.Now);
        else if (target.CurrentHp < _targetHp || isWalking || Time.Now - _aimedAt > LongestMissing) // nobody misses while he rests
            _missingSince = Time.Now;
        else if (Time.Now - _aimedAt > Pause)
            _missingSince += Time.Now - _aimedAt; // nor while he does something else
        (_targetHp, _aimedAt) = (target.CurrentHp, Time.Now);
        if (Time.Now - _missingSince < LongestMissing)
            return;
        // Who couldn't come any closer shoots from where he is.
        SureReach = _missedFrom is { } before && Vector3.Distance(place, before) < SamePlace
            ? float.PositiveInfinity
            : MathF.Max(LeastReach, Vector3.Distance(place, target.Entity.EntityTransform.Position) * Closer);
        (_missedFrom, _missingSince) = (place, Time.Now);
    }
}
