using System.Numerics;

namespace Engine.Space;

/// <summary>A route goes around it, if another way isn't too long.</summary>
/// <param name="Cost">How many metres each one within counts as, beyond itself.</param>
public readonly record struct ShunnedPlace(Vector3 Middle, float Radius, float Cost)
{
    public bool Contains(Vector3 point) => Across(point - Middle).Length() < Radius;

    /// <summary>What a straight way costs more because of it.</summary>
    internal float FindCost(Vector3 from, Vector3 to)
    {
        var (start, way) = (Across(from - Middle), Across(to - from));
        var length = way.Length();
        if (length < 1e-3f)
            return 0;
        way /= length;
        var nearest = -Vector2.Dot(start, way); // along the way
        var half = Radius * Radius - (start + way * nearest).LengthSquared();
        if (half <= 0)
            return 0;
        half = MathF.Sqrt(half);
        return MathF.Max(MathF.Min(nearest + half, length) - MathF.Max(nearest - half, 0), 0) * Cost;
    }

    private static Vector2 Across(Vector3 way) => new(way.X, way.Z);
}
