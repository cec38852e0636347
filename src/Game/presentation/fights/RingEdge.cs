namespace Torvane;

/// <summary>A corner of the edge of something that lies on the ground, seen from its middle.</summary>
/// <param name="Inwards">For each metre within the edge; a corner between two sides has a way in from both.</param>
public readonly record struct RingEdge(Vector3 Place, Vector3 Inwards, Vector3 AlsoInwards = default)
{
    /// <summary>The way to it from the middle, or from the middle line of what is long.</summary>
    public Vector3 Aside => AlsoInwards == default ? Place : Place - AlsoInwards * (Vector3.Dot(Place, AlsoInwards) / AlsoInwards.LengthSquared());

    /// <summary>Of what is long.</summary>
    public bool IsShortEnd => AlsoInwards.LengthSquared() > 0.999f;

    public static RingEdge Round(float turn, float radius)
    {
        var (sine, cosine) = MathF.SinCos(turn);
        var direction = MapPlane.Across(sine, cosine);
        return new(direction * radius, -direction);
    }
}
