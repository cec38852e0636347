namespace Play;

/// <summary>How often something that goes to and fro turns back by more than one overlooks.</summary>
internal sealed class Swings(float noticed)
{
    private float turningPoint;
    private int side;

    public int Returns { get; private set; }

    public void Begin(float at) => (turningPoint, side) = (at, 0);

    /// <summary>Somebody else has moved it: its next step counts from there.</summary>
    public void Skip(float at) => turningPoint = at;

    public void Add(float at)
    {
        if (side * (at - turningPoint) > 0)
        {
            turningPoint = at;
        }
        else if (MathF.Abs(at - turningPoint) > noticed)
        {
            Returns += side == 0 ? 0 : 1;
            (side, turningPoint) = (Math.Sign(at - turningPoint), at);
        }
    }
}
