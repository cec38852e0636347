using System.Numerics;

namespace Engine;

/// <summary>An upright box in space.</summary>
public readonly record struct Bounds(Vector3 Centre, Vector3 Size)
{
    public Vector3 Min => Centre - Size / 2;

    public Vector3 Max => Centre + Size / 2;

    public static Bounds Between(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    /// <summary>The faces belong to the box.</summary>
    public bool Contains(Vector3 point)
    {
        var distance = Vector3.Abs(point - Centre) * 2;
        return distance.X <= Size.X && distance.Y <= Size.Y && distance.Z <= Size.Z;
    }

    public bool Meets(Bounds other)
    {
        var distance = Vector3.Abs(other.Centre - Centre) * 2;
        var reach = Size + other.Size;
        return distance.X <= reach.X && distance.Y <= reach.Y && distance.Z <= reach.Z;
    }

    /// <summary>The smallest box around both.</summary>
    public Bounds Join(Bounds other) => Between(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The point of the box that is nearest to another.</summary>
    public Vector3 Nearest(Vector3 point) => Vector3.Clamp(point, Min, Max);
}
