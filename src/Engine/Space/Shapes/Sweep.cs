using System.Numerics;

namespace Engine.Space;

/// <summary>The way of an upright box, for sorting out what lies nowhere near it. A ray is a box without size.</summary>
internal struct Sweep
{
    public Vector3 Origin;
    public Vector3 Direction;
    public Vector3 Reach;
    public float Length;
    private Vector3 inverse;

    public Sweep(Vector3 origin, Vector3 direction, Vector3 reach, float length)
    {
        (Origin, Direction, Reach, Length) = (origin, direction, reach, length);
        // A tiny share instead of zero keeps 0 times infinity out.
        inverse = new Vector3(Over(direction.X), Over(direction.Y), Over(direction.Z));
    }

    public readonly bool Meets(Vector3 low, Vector3 high)
    {
        var first = (low - Reach - Origin) * inverse;
        var second = (high + Reach - Origin) * inverse;
        var enter = Vector3.Min(first, second);
        var leave = Vector3.Max(first, second);
        var start = Math.Max(Math.Max(enter.X, enter.Y), Math.Max(enter.Z, 0));
        var end = Math.Min(Math.Min(leave.X, leave.Y), Math.Min(leave.Z, Length));
        return start <= end;
    }

    private static float Over(float value) => 1 / (MathF.Abs(value) < 1e-12f ? MathF.CopySign(1e-12f, value) : value);
}
