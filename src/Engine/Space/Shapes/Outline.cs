using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Space;

/// <summary>
/// Upright walls around a model, as a string drawn tight would lie around it. Beams, sills and benches form corners that a
/// walker can't leave sideways; along these walls he slides.
/// </summary>
internal static class Outline
{
    /// <summary>Eaves and signs above don't matter to who walks below.</summary>
    private const float Highest = 2;

    /// <summary>Nobody fits through gaps of twice this width.</summary>
    private const float Narrow = 0.3f;

    private const float Step = 0.2f;
    private const float Fine = 0.01f;
    private const float Coarse = 0.1f;

    /// <summary>Around what of the triangles is between a height and that of a man.</summary>
    /// <param name="deepestDent">Deeper ones stay open.</param>
    public static TriangleTree Make(TriangleTree model, float lowest, float deepestDent)
    {
        // Models have thousands of corners, most of them several times.
        var corners = new HashSet<(int X, int Z)>();
        var filled = new HashSet<(int X, int Z)>();
        var top = 0f; // whoever comes from higher up may step on it
        for (var i = 0; i < model.Count; i++)
        {
            var triangle = model.Triangle(i);
            top = Math.Max(top, Math.Max(triangle[0].Y, Math.Max(triangle[1].Y, triangle[2].Y)));
            AddEdge(triangle[0], triangle[1]);
            AddEdge(triangle[1], triangle[2]);
            AddEdge(triangle[2], triangle[0]);
        }
        var points = new List<Vector3>();
        var around = Tighten([.. corners.Select(corner => new Vector2(corner.X, corner.Z) * Fine)]);
        var places = filled.Select(place => new Vector2(place.X, place.Z) * Coarse).ToArray();
        for (var i = 0; i < around.Count; i++)
            AddWalls(points, places, around[i], around[(i + 1) % around.Count], lowest, Math.Min(top, Highest), deepestDent);
        return new TriangleTree(CollectionsMarshal.AsSpan(points));

        void AddEdge(Vector3 from, Vector3 to)
        {
            if (from.Y > to.Y)
                (from, to) = (to, from);
            if (to.Y < lowest || from.Y > Highest)
                return;
            var rise = Math.Max(to.Y - from.Y, 1e-6f);
            var low = Vector3.Lerp(from, to, Math.Max(0, (lowest - from.Y) / rise));
            var high = Vector3.Lerp(from, to, Math.Min(1, (Highest - from.Y) / rise));
            corners.Add(Round(low, Fine));
            corners.Add(Round(high, Fine));
            var steps = 1 + (int)(Vector3.Distance(low, high) / Step);
            for (var step = 0; step <= steps; step++)
                filled.Add(Round(Vector3.Lerp(low, high, (float)step / steps), Coarse));
        }

        static (int X, int Z) Round(Vector3 point, float unit) => ((int)MathF.Round(point.X / unit), (int)MathF.Round(point.Z / unit));
    }

    /// <summary>Along one straight piece, but not before what is deep enough to walk into.</summary>
    private static void AddWalls(List<Vector3> points, Vector2[] places, Vector2 from, Vector2 to, float lowest, float highest, float deepestDent)
    {
        var length = Vector2.Distance(from, to);
        var along = (to - from) / length;
        var count = 1 + (int)(length / Step);
        var isFilled = new bool[count];
        foreach (var place in places)
        {
            var apart = place - from;
            if (along.X * apart.Y - along.Y * apart.X > deepestDent)
                continue;
            var at = Vector2.Dot(apart, along);
            var first = Math.Max(0, (int)MathF.Floor((at - Narrow) / length * count));
            var last = Math.Min(count - 1, (int)MathF.Floor((at + Narrow) / length * count));
            for (var i = first; i <= last; i++)
                isFilled[i] = true;
        }
        for (var i = 0; i < count; i++)
        {
            var first = i;
            while (i < count && isFilled[i])
                i++;
            if (i == first)
                continue;
            var (start, end) = (Vector2.Lerp(from, to, (float)first / count), Vector2.Lerp(from, to, (float)i / count));
            var (low, next) = (new Vector3(start.X, lowest, start.Y), new Vector3(end.X, lowest, end.Y));
            var (high, last) = (low with { Y = highest }, next with { Y = highest });
            points.AddRange([low, high, last, low, last, next]);
        }
    }

    /// <summary>The corners that a string around all places would touch, in order.</summary>
    private static List<Vector2> Tighten(List<Vector2> places)
    {
        places.Sort(static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y));
        var around = new List<Vector2>();
        Follow();
        places.Reverse();
        Follow();
        return around;

        void Follow()
        {
            var first = around.Count;
            foreach (var place in places)
            {
                while (around.Count > first + 1 && Turn(around[^2], around[^1], place) <= 1e-6f)
                    around.RemoveAt(around.Count - 1);
                around.Add(place);
            }
            if (around.Count > 0)
                around.RemoveAt(around.Count - 1); // the other side begins with it
        }

        static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }
}
