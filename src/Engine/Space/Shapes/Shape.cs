using System.Numerics;

namespace Engine.Space;

internal enum ShapeKind : byte
{
    /// <summary>All within a radius of a line; a sphere if the line has no length.</summary>
    Capsule,
    Box,
    Triangle,

    /// <summary>Triangles in a tree; the tree's owner takes it apart.</summary>
    Mesh,
}

/// <summary>What a collider fills in the world, as its object stands now.</summary>
internal struct Shape
{
    public ShapeKind Kind;
    public float Radius;
    public Vector3 Centre;

    /// <summary>Capsule: from the middle to an end of its line. Box: half sizes along its axes. Triangle: its normal.</summary>
    public Vector3 Half;

    /// <summary>The axes of a box or mesh; the corners of a triangle.</summary>
    public Vector3 X;
    public Vector3 Y;
    public Vector3 Z;

    public static Shape Capsule(Vector3 centre, Vector3 half, float radius) =>
        new() { Kind = ShapeKind.Capsule, Centre = centre, Half = half, Radius = radius };

    public static Shape Box(Vector3 centre, Vector3 half, Quaternion rotation) =>
        new()
        {
            Kind = ShapeKind.Box,
            Centre = centre,
            Half = half,
            X = Vector3.Transform(Vector3.UnitX, rotation),
            Y = Vector3.Transform(Vector3.UnitY, rotation),
            Z = Vector3.Transform(Vector3.UnitZ, rotation),
        };

    public static Shape Triangle(Vector3 a, Vector3 b, Vector3 c) =>
        new()
        {
            Kind = ShapeKind.Triangle,
            Centre = (a + b + c) / 3,
            Half = Vector3.Normalize(Vector3.Cross(b - a, c - a)),
            X = a,
            Y = b,
            Z = c,
        };

    /// <summary>Half the size of the upright box around it; not for triangles.</summary>
    public readonly Vector3 Reach =>
        Kind == ShapeKind.Capsule
            ? Vector3.Abs(Half) + new Vector3(Radius)
            : Vector3.Abs(X) * Half.X + Vector3.Abs(Y) * Half.Y + Vector3.Abs(Z) * Half.Z;

    public readonly Vector3 ToOwnAxes(Vector3 direction) =>
        new(Vector3.Dot(direction, X), Vector3.Dot(direction, Y), Vector3.Dot(direction, Z));

    public readonly Vector3 FromOwnAxes(Vector3 direction) => X * direction.X + Y * direction.Y + Z * direction.Z;

    /// <summary>A little smaller, so that what only lies on something isn't in it.</summary>
    public readonly Shape Shrunk()
    {
        const float Little = 1e-3f;
        var smaller = this;
        smaller.Radius = Math.Max(0, Radius - Little);
        if (Kind == ShapeKind.Box)
            smaller.Half = Vector3.Max(Vector3.Zero, Half - new Vector3(Little));
        return smaller;
    }

    /// <summary>
    /// Of the faces that meet at a point of the surface the one that one could stand on best. On an edge this differs
    /// from the direction in which the edge pushes.
    /// </summary>
    public readonly Vector3 UprightFace(Vector3 point, Vector3 push)
    {
        if (Kind == ShapeKind.Triangle)
            return Half;
        if (Kind != ShapeKind.Box)
            return push;
        const float Near = 1e-3f;
        var at = ToOwnAxes(point - Centre);
        var best = push;
        Consider(X, at.X, Half.X, ref best);
        Consider(Y, at.Y, Half.Y, ref best);
        Consider(Z, at.Z, Half.Z, ref best);
        return best;

        static void Consider(Vector3 axis, float at, float half, ref Vector3 best)
        {
            if (MathF.Abs(at) < half - Near)
                return;
            var face = at < 0 ? -axis : axis;
            if (face.Y > best.Y)
                best = face;
        }
    }
}
