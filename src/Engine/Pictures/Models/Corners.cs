using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Space;

namespace Engine.Pictures;

/// <summary>
/// Finds how deep the corners of a mesh lie in nooks, under eaves and between leaves, where less light from all sides
/// arrives. That takes a moment, so it goes on beside the game, and the mesh is shown without it until then.
/// </summary>
public static class Corners
{
    private const int Rays = 24;
    private static readonly Vector3[] ways = MakeWays();
    private static readonly ParallelOptions some = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
    private static readonly Lock turn = new();
    private static Task last = Task.CompletedTask;
    private static int open;

    /// <summary>Some meshes don't look yet as they will.</summary>
    public static bool IsWorking => Volatile.Read(ref open) > 0;

    internal static void ShadeSoon(Mesh mesh)
    {
        if (mesh.IndexCount == 0)
            return;
        Interlocked.Increment(ref open);
        // One after another: a map has hundreds, and the game needs a core, too.
        lock (turn)
            last = last.ContinueWith(_ => Shade(mesh), TaskScheduler.Default);
    }

    private static void Shade(Mesh mesh)
    {
        var shades = Find(mesh);
        MainLoop.Post(() =>
        {
            for (var i = 0; i < shades.Length; i++)
                mesh.Vertices[i].Shine |= shades[i];
            mesh.IsShaded = true;
            mesh.MarkChanged();
            Interlocked.Decrement(ref open);
        });
    }

    private static byte[] Find(Mesh mesh)
    {
        var (vertices, indices) = (mesh.Vertices, mesh.Indices);
        var points = new Vector3[mesh.IndexCount];
        for (var i = 0; i < points.Length; i++)
            points[i] = vertices[indices[i]].Position;
        var tree = new TriangleTree(points);
        // Limbs move away from what they touch at rest, so little of it is kept on bodies.
        var size = (tree.High - tree.Low).Length();
        var reach = mesh.BendingCount > 0 ? size * 0.05f : Math.Clamp(size * 0.16f, 0.03f, 1.3f);
        var middles = FindMiddles(vertices.Length, points, indices);
        var shades = new byte[vertices.Length];
        Parallel.For(0, shades.Length, some, i =>
        {
            if (vertices[i].Shine is 0 or MeshVertex.Stone)
                shades[i] = (byte)(Cover(tree, vertices[i], middles[i], reach) * (MeshVertex.Stone - 1));
        });
        return shades;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // runs once, but long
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

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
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
