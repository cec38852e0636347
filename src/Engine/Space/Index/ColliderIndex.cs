/*
 * Keeps the boxes of running colliders in two trees, one for solids and one for triggers.
 * MarkStale only puts a leaf on a list; Near and TakeNews first call Refresh, which brings each
 * listed leaf's box up to date and moves it into, within or out of its tree. What was taken up is
 * also remembered as news, which TriggerEvents fetches each step. The working arrays are shared by
 * all queries, so two must never run at once.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Space;

/// <summary>
/// All running colliders by place. A collider whose transform moves only marks itself; the next query takes up all
/// marked ones first, so that queries see the world as it is at no cost for those who don't ask.
/// </summary>
internal static class ColliderIndex
{
    /// <summary>What lies farther out isn't in the world.</summary>
    public const float Farthest = 1e6f;

    private static DynamicTree solids = MakeTree();
    private static DynamicTree triggers = MakeTree();
    private static readonly List<Leaf> stale = [];
    private static readonly List<Leaf> news = [];
    private static int[] stack = new int[256];
    private static Leaf[] near = new Leaf[256];

    public static void Reset()
    {
        (solids, triggers) = (MakeTree(), MakeTree());
        stale.Clear();
        news.Clear();
        // Lets go of the leaves from earlier queries, which the array would otherwise keep in
        // memory.
        Array.Clear(near);
    }

    public static void Remove(Leaf leaf)
    {
        // Does nothing for a leaf that is in no tree. If it is still marked stale, TakeUp passes
        // over it while its collider isn't running.
        leaf.Tree?.RemoveProxy(leaf);
        leaf.Tree = null;
    }

    public static void MarkStale(Leaf leaf)
    {
        // The flag keeps a leaf from being listed twice, however often it moves between queries.
        if (leaf.IsStale)
            return;
        leaf.IsStale = true;
        stale.Add(leaf);
    }

    /// <summary>Those that moved, changed or came since the last call.</summary>
    public static void TakeNews(List<Leaf> into)
    {
        // Without this, what moved since the last query would be missing from the news.
        Refresh();
        foreach (var leaf in news)
        {
            leaf.IsNews = false;
            into.Add(leaf);
        }
        news.Clear();
    }

    /// <summary>Good until the next query.</summary>
    public static ReadOnlySpan<Leaf> Near(in Sweep sweep, bool withSolids, bool withTriggers)
    {
        Refresh();
        var count = 0;
        if (withSolids)
            Gather(solids, sweep, ref count);
        if (withTriggers)
            Gather(triggers, sweep, ref count);
        return near.AsSpan(0, count);
    }

    private static void Gather(DynamicTree tree, in Sweep sweep, ref int count)
    {
        if (tree.Root == DynamicTree.NullNode)
            return;
        var nodes = tree.Nodes;
        // Each level down leaves at most one more node waiting, so the height sets the need. Twice
        // the height is enough, as this only happens above 254: 300 needs 302 and gets 600.
        if (stack.Length < nodes[tree.Root].Height + 2)
            stack = new int[nodes[tree.Root].Height * 2];
        var open = stack;
        var depth = 0;
        open[depth++] = tree.Root;
        while (depth > 0)
        {
            ref readonly var node = ref nodes[open[--depth]];
            // A miss rules out all that lies below the node. The boxes have room to spare, so a
            // leaf that is found may still not touch the sweep; callers test the shape.
            if (!sweep.Meets(Corner(in node.ExpandedBox.Min), Corner(in node.ExpandedBox.Max)))
                continue;
            if (!node.IsLeaf)
            {
                open[depth++] = node.Left;
                open[depth++] = node.Right;
                continue;
            }
            if (count == near.Length)
                Array.Resize(ref near, count * 2);
            // The cast isn't checked. It holds because TakeUp puts nothing but leaves into the
            // trees.
            near[count++] = Unsafe.As<Leaf>(node.Proxy!);
        }
    }

    private static void Refresh()
    {
        if (stale.Count == 0)
            return;
        // Nothing called from here, Place included, may mark a leaf stale: a change to the list
        // would make this loop throw.
        foreach (var leaf in stale)
            TakeUp(leaf);
        stale.Clear();
    }

    private static void TakeUp(Leaf leaf)
    {
        leaf.IsStale = false;
        // Switched off since it was marked. The flag is already cleared, so it can be marked again
        // later.
        if (!leaf.Collider.IsRunning)
            return;
        if (!leaf.Refresh())
        {
            // It still becomes news below, so that TriggerEvents sees it without a tree and ends
            // its pairs.
            Remove(leaf);
        }
        else
        {
            var tree = leaf.Collider.IsTrigger ? triggers : solids;
            // True for a newcomer, and for one that changed between solid and trigger and has to
            // leave the other tree first.
            if (leaf.Tree != tree)
            {
                Remove(leaf);
                tree.AddProxy(leaf, false);
                leaf.Tree = tree;
            }
            else if (!StillFits(tree, leaf))
            {
                tree.Update(leaf);
            }
        }
        if (leaf.IsNews)
            return;
        leaf.IsNews = true;
        news.Add(leaf);
    }

    // The tree keeps a little room around everything, so small steps cost nothing.
    private static bool StillFits(DynamicTree tree, IDynamicTreeProxy leaf)
    {
        ref readonly var box = ref tree.Nodes[leaf.NodePtr].ExpandedBox;
        var (low, high) = (Corner(in box.Min), Corner(in box.Max));
        var (leafLow, leafHigh) = (Unsafe.As<Leaf>(leaf).Low, Unsafe.As<Leaf>(leaf).High);
        // The stored box must hold the leaf's and not be much larger, or a collider that shrank
        // would be found from too far away. For a leaf of 1 by 1 by 1 the limit is 12: a stored
        // cube of 1.5 (6.75) stays, one of 3 (27) is renewed.
        return Vector3.Min(low, leafLow) == low
            && Vector3.Max(high, leafHigh) == high
            && (high - low).LengthSquared() < (leafHigh - leafLow + Vector3.One).LengthSquared();
    }

    /// <summary>
    /// Reads the same memory as another type, without a copy. This needs both to hold X, Y and Z as
    /// floats in the same order.
    /// </summary>
    private static ref readonly Vector3 Corner(in JVector corner) => ref Unsafe.As<JVector, Vector3>(ref Unsafe.AsRef(in corner));

    private static DynamicTree MakeTree() => new(static (_, _) => false) { EnableAutomaticOptimization = false };
}
