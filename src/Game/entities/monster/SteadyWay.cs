namespace Torvane;

/// <summary>How somebody runs who has kept to his way for a while. A step aside, a turn or a roll ends it.</summary>
internal struct SteadyWay
{
    private const double BetweenLooks = 0.35;
    private const float Tolerance = 3; // metres a second: whoever shoots on the run is slower while he draws
    private const float SameDirection = 0.8f;

    private Vector3 _place;
    private Vector3 _latest;
    private double _seenAt;

    /// <summary>Along the ground, in metres a second; 0 for everybody else.</summary>
    public Vector3 Velocity { get; private set; }

    public void Watch(Vector3 place)
    {
        var seconds = Time.UnscaledNow - _seenAt;
        if (seconds < BetweenLooks)
            return;
        var velocity = MapPlane.Along(place - _place) / (float)seconds;
        var isSteady = Vector3.Distance(velocity, _latest) < Tolerance && Vector3.Dot(velocity.Normalized(), _latest.Normalized()) > SameDirection;
        Velocity = isSteady ? (velocity + _latest) / 2 : Vector3.Zero;
        (_place, _latest, _seenAt) = (place, velocity, Time.UnscaledNow);
    }
}
