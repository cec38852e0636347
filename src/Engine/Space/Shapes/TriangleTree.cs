using System.Numerics;

namespace Engine.Space;

/// <summary>Triangles that never change, in nested boxes. Those with a front only, seen from outside clockwise.</summary>
internal sealed class TriangleTree
{
    private const int LeafSize = 4;
    private static int lastNumber;
    private readonly Vector3[] corners;
    private readonly List<Node> nodes = [];
    private (float From, float Deepest, Task<TriangleTree> Around)? outline;

    /// <summary>Three corners each; triangles without an area are left out.</summary>
    public TriangleTree(ReadOnlySpan<Vector3> points)
    {
        var kept = new List<Vector3>(points.Length);
        for (var i = 0; i + 2 < points.Length; i += 3)
        {
            var normal = Vector3.Cross(points[i + 1] - points[i], points[i + 2] - points[i]);
            if (!(normal.LengthSquared() > 1e-14f) || !float.IsFinite(normal.LengthSquared()))
                continue;
            kept.AddRange(points.Slice(i, 3));
        }
        var count = kept.Count / 3;
        corners = new Vector3[kept.Count];
        if (count == 0)
            return;
        var middles = new Vector3[count];
        var order = new int[count];
        for (var i = 0; i < count; i++)
            (middles[i], order[i]) = (kept[i * 3] + kept[i * 3 + 1] + kept[i * 3 + 2], i);
        Build(kept, middles, order, new float[count], 0, count);
        for (var i = 0; i < count; i++)
        {
            for (var corner = 0; corner < 3; corner++)
                corners[i * 3 + corner] = kept[order[i] * 3 + corner];
        }
    }

    /// <summary>No other has the same.</summary>
    public int Number { get; } = Interlocked.Increment(ref lastNumber);

    public int Count => corners.Length / 3;

    public Vector3 Low => nodes.Count == 0 ? default : nodes[0].Low;

    public Vector3 High => nodes.Count == 0 ? default : nodes[0].High;

    public ReadOnlySpan<Vector3> Triangle(int index) => corners.AsSpan(index * 3, 3);

    /// <summary>
    /// See <see cref="Outline"/>. Made beside the game, because a map has hundreds, and kept, because all that shows one
    /// model asks for the same.
    /// </summary>
    public Task<TriangleTree> OutlineFrom(float lowest, float deepestDent)
    {
        if (outline is not { } known || (known.From, known.Deepest) != (lowest, deepestDent))
            outline = known = (lowest, deepestDent, MakeOutline(lowest, deepestDent));
        return known.Around;
    }

    // Apart, so that asking for a known one allocates nothing.
    private Task<TriangleTree> MakeOutline(float lowest, float deepestDent) => Task.Run(() => Outline.Make(this, lowest, deepestDent));

    /// <summary>
    /// The next triangle whose surroundings the sweep meets, or -1. The sweep may get shorter between two calls.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.AggressiveOptimization)]
    public int Next(in Sweep sweep, ref Walk walk)
    {
        var all = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(nodes);
        while (true)
        {
            if (walk.Triangle < walk.End)
                return walk.Triangle++;
            if (walk.Node >= all.Length)
                return -1;
            ref readonly var node = ref all[walk.Node];
            if (!sweep.Meets(node.Low, node.High))
            {
                walk.Node = node.Skip;
                continue;
            }
            walk.Node++;
            if (node.Count > 0)
                (walk.Triangle, walk.End) = (node.First, node.First + node.Count);
        }
    }

    // Nodes lie in the order of a walk, so whoever isn't interested in one jumps over all below it.
    private void Build(List<Vector3> points, Vector3[] middles, int[] order, float[] places, int first, int count)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var (middleLow, middleHigh) = (low, high);
        for (var i = first; i < first + count; i++)
        {
            for (var corner = 0; corner < 3; corner++)
            {
                var point = points[order[i] * 3 + corner];
                (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
            }
            (middleLow, middleHigh) = (Vector3.Min(middleLow, middles[order[i]]), Vector3.Max(middleHigh, middles[order[i]]));
        }
        var index = nodes.Count;
        var isLeaf = count <= LeafSize;
        nodes.Add(new Node { Low = low, High = high, First = first, Count = isLeaf ? count : 0 });
        if (!isLeaf)
        {
            var size = middleHigh - middleLow;
            var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
            for (var i = first; i < first + count; i++)
                places[i] = middles[order[i]][axis];
            Array.Sort(places, order, first, count); // several times faster than comparing middles
            Build(points, middles, order, places, first, count / 2);
            Build(points, middles, order, places, first + count / 2, count - count / 2);
        }
        nodes[index] = nodes[index] with { Skip = nodes.Count };
    }

    /// <summary>Where a walk through the tree stands; starts empty.</summary>
    public struct Walk
    {
        internal int Node;
        internal int Triangle;
        internal int End;
    }

    private record struct Node
    {
        public Vector3 Low;
        public Vector3 High;
        public int First;
        public int Count;
        public int Skip;
    }
}
