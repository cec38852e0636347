namespace Torvane;

/// <summary>
/// An archer shoots only along a free line. If a trunk stands in it he takes a step or two to where there is none, and no more than that
/// by himself. Whoever is sent to his foe is led to the nearest such place.
/// </summary>
internal sealed class StepToFreeLine
{
    private const double TimeBetweenSearches = 0.4;
    private const double TimeToComeOut = 0.7; // for who runs up to him
    private const double TimeToSetOff = 0.15;
    private const double LongestStep = 1.2;
    private const double TimeForMetre = 0.3;
    private const double LongestFlight = 0.6; // of an arrow that left before
    private const double LongestSearch = 3; // whatever holds him up
    private const float Arrived = 0.25f;

    private BaseCharacterEntity? _hidden;
    private double _hiddenAt = double.NegativeInfinity;
    private double _hiddenSince;
    private double _searchesAt;
    private double _setsOffUntil;
    private double _lastsUntil;
    private Vector3? _place;
    private int _look;
    private bool _isTold;

    /// <summary>Whether nothing would help, and no arrow that left before can arrive any more.</summary>
    public bool IsHopeless => _hiddenAt - _hiddenSince > (_place is null ? LongestFlight : LongestSearch);

    public bool IsFor(BaseCharacterEntity? foe) => foe is not null && foe == _hidden;

    /// <summary>Once, until his foe is hidden anew.</summary>
    public bool IsToBeTold() => !_isTold && (_isTold = true);

    /// <summary>Where he is on his way to. Something may stop him there.</summary>
    public Vector3? FindGoal(BasePlayerCharacterEntity archer) =>
        _place is { } place
        && Time.Now < _lastsUntil
        && (Time.Now < _setsOffUntil || archer.MovementState.HasFlag(MovementState.Forward))
        && MapPlane.Along(place - archer.EntityTransform.Position).Length() > Arrived
            ? place
            : null;

    /// <summary>False if nothing would help.</summary>
    /// <param name="isTooRisky">For who may go farther than a step or two.</param>
    public bool Find(
        BasePlayerCharacterEntity archer, bool isLeftHand, BaseCharacterEntity foe, bool isComing, Predicate<Vector3> isShunned,
        Predicate<Vector3>? isTooRisky)
    {
        if (foe != _hidden || Time.Now - _hiddenAt > TimeBetweenSearches)
            (_hidden, _place, _look, _isTold, _hiddenSince, _searchesAt) = (foe, null, 0, false, Time.Now, Time.Now + (isComing ? TimeToComeOut : 0));
        if (archer.IsPlayingAttackOrUseSkillAnimation())
            _hiddenSince = Time.Now;
        _hiddenAt = Time.Now;
        if (Time.Now < _searchesAt)
            return _place is not null;
        _place = PlaceToShootFrom.Find(archer, isLeftHand, foe, isShunned, isTooRisky, _look);
        _look = _place is null && isTooRisky is not null ? (_look + 1) % PlaceToShootFrom.Looks : 0;
        if (_look > 0)
            return false;
        var way = _place is { } place ? MapPlane.Along(place - archer.EntityTransform.Position).Length() : 0;
        (_setsOffUntil, _lastsUntil, _searchesAt) = (Time.Now + TimeToSetOff, Time.Now + LongestStep + way * TimeForMetre, Time.Now + TimeBetweenSearches);
        return _place is not null;
    }
}
