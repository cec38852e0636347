using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Engine.Space;

namespace Engine.Pictures;

/// <summary>
/// Finds how deep the corners of a mesh lie in nooks, under eaves and between leaves, where less light from all sides
/// arrives. That takes a moment, so it goes on beside the game, and the mesh is shown without it until then.
/// </summary>
public static class Corners
{
    private const int Rays = 24;
    private const int Lanes = 8;
    private static readonly Ways[] ways = MakeWays();
    private static readonly ParallelOptions some = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
    private static readonly Lock turn = new();
    private static Task last = Task.CompletedTask;
    private static int open;

    /// <summary>Some meshes don't look yet as they will.</summary>
    public static bool IsWorking => Volatile.Read(ref open) > 0;

    /// <summary>For whoever draws it first: most meshes of a map are never seen.</summary>
    public static void ShadeSoon(Mesh mesh)
    {
        if (mesh.UnknownNooks == 0 || Interlocked.Exchange(ref mesh.UnknownNooks, 0) == 0 || mesh.IndexCount == 0)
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

    // All rays at once, against what lies near: one walk through the tree in place of one for each.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // runs once, but long
    private static float Cover(TriangleTree tree, in MeshVertex vertex, Vector3 middle, float reach)
    {
        // A little inside its face, or the faces beside it would always be in the way.
        var normal = vertex.Normal;
        var origin = Vector3.Lerp(vertex.Position, middle, 0.12f) + normal * (reach * 0.02f);
        var aside = MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX;
        var x = Vector3.Normalize(Vector3.Cross(aside, normal));
        var z = Vector3.Cross(x, normal);
        Span<Ways> rays = stackalloc Ways[Rays / Lanes];
        Span<Vector256<float>> free = stackalloc Vector256<float>[Rays / Lanes];
        free.Fill(Vector256.Create(reach));
        for (var i = 0; i < rays.Length; i++)
            rays[i] = ways[i].Turned(x, normal, z);

        var near = new Sweep(origin, Vector3.UnitY, new Vector3(reach), 0);
        var walk = default(TriangleTree.Walk);
        for (var found = tree.Next(near, ref walk); found >= 0; found = tree.Next(near, ref walk))
        {
            var corners = tree.Triangle(found);
            var from = origin - corners[0];
            var (first, second) = (corners[1] - corners[0], corners[2] - corners[0]);
            var below = Vector3.Dot(from, normal);
            if (below >= Math.Max(0, Math.Max(Vector3.Dot(first, normal), Vector3.Dot(second, normal))))
                continue; // behind its own face
            for (var i = 0; i < rays.Length; i++)
                free[i] = Vector256.Min(free[i], rays[i].Distance(from, first, second));
        }
        var covered = 0f;
        foreach (var some in free)
            covered += Lanes - Vector256.Sum(some) / reach;
        return Math.Min(1, covered * 1.35f / Rays);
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
    private static Ways[] MakeWays()
    {
        var made = new Ways[Rays / Lanes];
        Span<float> x = stackalloc float[Rays], y = stackalloc float[Rays], z = stackalloc float[Rays];
        for (var i = 0; i < Rays; i++)
        {
            var flat = MathF.Sqrt((i + 0.5f) / Rays);
            var (sin, cos) = MathF.SinCos(i * 2.399963f);
            (x[i], y[i], z[i]) = (flat * sin, MathF.Sqrt(1 - flat * flat), flat * cos);
        }
        for (var i = 0; i < made.Length; i++)
            made[i] = new Ways(Vector256.Create(x[(i * Lanes)..]), Vector256.Create(y[(i * Lanes)..]), Vector256.Create(z[(i * Lanes)..]));
        return made;
    }

    /// <summary>Directions of several rays.</summary>
    private readonly record struct Ways(Vector256<float> X, Vector256<float> Y, Vector256<float> Z)
    {
        public Ways Turned(Vector3 x, Vector3 y, Vector3 z) =>
            new(X * x.X + Y * y.X + Z * z.X, X * x.Y + Y * y.Y + Z * z.Y, X * x.Z + Y * y.Z + Z * z.Z);

        /// <summary>
        /// To the triangle with these two sides, from a point that lies so far from its first corner; endless if there is none.
        /// </summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public Vector256<float> Distance(Vector3 from, Vector3 first, Vector3 second)
        {
            var (acrossX, acrossY, acrossZ) = (Y * second.Z - Z * second.Y, Z * second.X - X * second.Z, X * second.Y - Y * second.X);
            var slope = acrossX * first.X + acrossY * first.Y + acrossZ * first.Z;
            var turned = Vector3.Cross(from, first);
            var u = (acrossX * from.X + acrossY * from.Y + acrossZ * from.Z) / slope;
            var v = (X * turned.X + Y * turned.Y + Z * turned.Z) / slope;
            var distance = Vector256.Create(Vector3.Dot(second, turned)) / slope;
            var meets = Vector256.GreaterThan(Vector256.Abs(slope), Vector256.Create(1e-12f))
                & Vector256.GreaterThanOrEqual(u, Vector256<float>.Zero) & Vector256.GreaterThanOrEqual(v, Vector256<float>.Zero)
                & Vector256.LessThanOrEqual(u + v, Vector256<float>.One) & Vector256.GreaterThan(distance, Vector256<float>.Zero);
            return Vector256.ConditionalSelect(meets, distance, Vector256.Create(float.MaxValue));
        }
    }
}
