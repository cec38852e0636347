namespace Torvane;

/// <summary>How somebody runs who has kept to his way for a while. A step aside, a turn or a roll ends it.</summary>
internal struct SteadyWay
{
    private const double BetweenLooks = 0.35;
    private const float Tolerance = 3; // metres a second: whoever shoots on the run is slower while he draws
    private const float SameDirection = 0.8f;

    private const float LeastPace = 2;
    private const float Slower = 0.6f;
    private const float StraightOn = 0.92f; // the view may turn him a little

    private uint _whom;
    private Vector3 _place;
    private Vector3 _latest;
    private double _seenAt;
    private Vector3 _markedPlace;
    private Vector3 _markedVelocity;
    private double _markedAt;
    private bool _hasJustBegun;

    /// <summary>Along the ground, in metres a second; 0 for everybody else.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>He runs, but nobody can tell yet whether he will run on. Whoever comes nearer stops there.</summary>
    public readonly bool HasJustBegunToLeave(Vector3 place) => _hasJustBegun && Vector3.Dot(_latest, MapPlane.Along(place - _place)) <= 0;

    public void Watch(BaseGameEntity whom)
    {
        var place = whom.EntityTransform.Position;
        if (whom.ObjectId != _whom)
            this = new() { _whom = whom.ObjectId, _place = place, _seenAt = Time.UnscaledNow };
        var seconds = Time.UnscaledNow - _seenAt;
        if (seconds < BetweenLooks)
            return;
        var velocity = MapPlane.Along(place - _place) / (float)seconds;
        var isSteady = Vector3.Distance(velocity, _latest) < Tolerance && Vector3.Dot(velocity.Normalized(), _latest.Normalized()) > SameDirection;
        Velocity = isSteady ? (velocity + _latest) / 2 : Vector3.Zero;
        _hasJustBegun = velocity.Length() > LeastPace && _latest.Length() < velocity.Length() * Slower;
        (_place, _latest, _seenAt) = (place, velocity, Time.UnscaledNow);
    }

    /// <summary>A blow is begun at him there.</summary>
    public void Mark(Vector3 place) => (_markedPlace, _markedVelocity, _markedAt) = (place, _latest, Time.UnscaledNow);

    /// <summary>Whether he has done nothing since that he didn't do before, and owes it to luck if the blow went past him.</summary>
    public readonly bool HasOnlyRunOn(Vector3 place)
    {
        var way = MapPlane.Along(place - _markedPlace);
        return _markedVelocity.Length() > LeastPace
            && way.Length() > _markedVelocity.Length() * (float)(Time.UnscaledNow - _markedAt) * Slower
            && Vector3.Dot(way.Normalized(), _markedVelocity.Normalized()) > StraightOn;
    }
}
