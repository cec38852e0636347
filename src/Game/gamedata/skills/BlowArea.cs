namespace Torvane;

/// <summary>What a heavy blow strikes. Each shape asks for another step.</summary>
public enum BlowShape
{
    /// <summary>A spot that its user has chosen: any way out.</summary>
    Spot,

    /// <summary>All around its user: away from him.</summary>
    Around,

    /// <summary>All that lies before its user: back, or behind him.</summary>
    Ahead,

    /// <summary>The way that its user is about to run: aside.</summary>
    Lane,
}

/// <summary>The ground on which a blow lands. It bulges everywhere, so its edge is one distance in each direction.</summary>
public readonly record struct BlowArea(BlowShape Shape, Vector3 Middle, Vector3 Forward, float Radius, float Length)
{
    private const float Height = 2.5f;
    private const float Slope = 1; // the steepest that anybody walks on
    private const float Advance = 0.4f; // of the radius, from who strikes to the middle of what lies before him
    private const float Back = 0.5f; // from the middle to behind his heels

    public static BlowArea Spot(Vector3 place, float radius) => new(BlowShape.Spot, place, Vector3.UnitZ, radius, 0);

    public static BlowArea Around(Vector3 user, float radius) => new(BlowShape.Around, user, Vector3.UnitZ, radius, 0);

    public static BlowArea Ahead(Vector3 user, Vector3 forward, float radius) =>
        new(BlowShape.Ahead, user + forward * (radius * Advance), forward, radius, 0);

    /// <param name="width">From its middle line to its edge.</param>
    public static BlowArea Lane(Vector3 from, Vector3 forward, float width, float length) =>
        new(BlowShape.Lane, from + forward * (length / 2), forward, width, length);

    /// <summary>Of its farthest corner from the middle.</summary>
    public float Size => Shape switch
    {
        BlowShape.Ahead => Radius * 1.1f,
        BlowShape.Lane => MathF.Sqrt(Radius * Radius + Length * Length / 4),
        _ => Radius,
    };

    /// <summary>Where who runs along it arrives.</summary>
    public Vector3 End => Middle + Forward * (Length / 2);

    public bool Contains(Vector3 place) => IsNear(place, 0);

    /// <summary>Whether it strikes there, or so many metres beside it.</summary>
    public bool IsNear(Vector3 place, float beside)
    {
        var way = place - Middle;
        var along = MapPlane.Along(way);
        var distance = along.Length();
        return (way - along).Length() < MathF.Max(Height, distance * Slope) && (distance < 0.01f || distance <= FindEdge(along / distance) + beside);
    }

    /// <summary>Its edge, so many metres farther out than it strikes. A lane has a corner at each odd eighth of a turn.</summary>
    public RingEdge Trace(float turn, float beyond)
    {
        var (sine, cosine) = MathF.SinCos(turn);
        var aside = MapPlane.Across(Forward.Z, -Forward.X);
        if (Shape != BlowShape.Lane)
        {
            var direction = aside * sine + Forward * cosine;
            return new(direction * (FindEdge(direction) + beyond), -direction);
        }
        var square = MathF.Max(MathF.Abs(sine), MathF.Abs(cosine));
        var (across, along) = (aside * (sine / square), Forward * (cosine / square));
        return new(across * (Radius + beyond) + along * (Length / 2 + beyond), -across, -along);
    }

    /// <summary>How far from the middle it ends.</summary>
    public float FindEdge(Vector3 direction)
    {
        var forward = Vector3.Dot(direction, Forward);
        var sideways = MathF.Sqrt(MathF.Max(0, 1 - forward * forward));
        switch (Shape)
        {
            case BlowShape.Ahead:
                var advanced = Radius * Advance;
                var arc = MathF.Sqrt(Radius * Radius - advanced * advanced * sideways * sideways) - advanced * forward;
                return forward < 0 ? MathF.Min(arc, Radius * Back / -forward) : arc;
            case BlowShape.Lane:
                return MathF.Min(Radius / MathF.Max(sideways, 1e-4f), Length / 2 / MathF.Max(MathF.Abs(forward), 1e-4f));
            default:
                return Radius;
        }
    }
}
