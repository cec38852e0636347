using System.Numerics;
using Engine.Space;

namespace Engine.Pictures;

/// <summary>
/// Finds how deep the corners of a mesh lie in nooks, under eaves and between leaves, where less light from all sides
/// arrives. It is worked out once and kept in the mesh.
/// </summary>
internal static class Corners
{
    private const int Rays = 24;
    private static readonly Vector3[] ways = MakeWays();

    public static void Shade(List<MeshVertex> vertices, ushort[] indices, bool isBending)
    {
        var points = new Vector3[indices.Length];
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = 0; i < points.Length; i++)
        {
            points[i] = vertices[indices[i]].Position;
            (low, high) = (Vector3.Min(low, points[i]), Vector3.Max(high, points[i]));
        }
        var tree = new TriangleTree(points);
        // Limbs move away from what they touch at rest, so little of it is kept on bodies.
        var size = (high - low).Length();
        var reach = isBending ? size * 0.05f : Math.Clamp(size * 0.16f, 0.03f, 1.3f);
        var middles = FindMiddles(vertices.Count, points, indices);
        var shades = new byte[vertices.Count];
        Parallel.For(0, shades.Length, i =>
        {
            var vertex = vertices[i];
            if (vertex.Shine == 0)
                shades[i] = (byte)(Cover(tree, vertex, middles[i], reach) * 127);
        });
        for (var i = 0; i < shades.Length; i++)
        {
            var vertex = vertices[i];
            vertex.Shine = Math.Max(vertex.Shine, shades[i]);
            vertices[i] = vertex;
        }
    }

    private static float Cover(TriangleTree tree, in MeshVertex vertex, Vector3 middle, float reach)
    {
        // A little inside its face, or the faces beside it would always be in the way.
        var origin = Vector3.Lerp(vertex.Position, middle, 0.12f) + vertex.Normal * (reach * 0.02f);
        var aside = MathF.Abs(vertex.Normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX;
        var x = Vector3.Normalize(Vector3.Cross(aside, vertex.Normal));
        var z = Vector3.Cross(x, vertex.Normal);
        var covered = 0f;
        foreach (var way in ways)
        {
            var sweep = new Sweep(origin, x * way.X + vertex.Normal * way.Y + z * way.Z, Vector3.Zero, reach);
            var walk = default(TriangleTree.Walk);
            for (var found = tree.Next(sweep, ref walk); found >= 0; found = tree.Next(sweep, ref walk))
                sweep.Length = Math.Min(sweep.Length, Distance(sweep, tree.Triangle(found)));
            covered += 1 - sweep.Length / reach;
        }
        return Math.Min(1, covered * 1.35f / Rays);
    }

    private static float Distance(in Sweep ray, ReadOnlySpan<Vector3> corners)
    {
        var (first, second) = (corners[1] - corners[0], corners[2] - corners[0]);
        var across = Vector3.Cross(ray.Direction, second);
        var slope = Vector3.Dot(first, across);
        if (MathF.Abs(slope) < 1e-12f)
            return float.MaxValue;
        var from = ray.Origin - corners[0];
        var u = Vector3.Dot(from, across) / slope;
        var turned = Vector3.Cross(from, first);
        var v = Vector3.Dot(ray.Direction, turned) / slope;
        var distance = Vector3.Dot(second, turned) / slope;
        return u >= 0 && v >= 0 && u + v <= 1 && distance > 0 ? distance : float.MaxValue;
    }

    private static Vector3[] FindMiddles(int count, Vector3[] points, ushort[] indices)
    {
        var middles = new Vector3[count];
        for (var i = 0; i < indices.Length; i += 3)
        {
            var middle = (points[i] + points[i + 1] + points[i + 2]) / 3;
            for (var corner = 0; corner < 3; corner++)
                middles[indices[i + corner]] = middle;
        }
        return middles;
    }

    // More of them upright than flat, because light from above counts more.
    private static Vector3[] MakeWays()
    {
        var made = new Vector3[Rays];
        for (var i = 0; i < Rays; i++)
        {
            var flat = MathF.Sqrt((i + 0.5f) / Rays);
            var (sin, cos) = MathF.SinCos(i * 2.399963f);
            made[i] = new Vector3(flat * sin, MathF.Sqrt(1 - flat * flat), flat * cos);
        }
        return made;
    }
}
