/*
 * Step drives everything here. It takes the leaves that changed from ColliderIndex, stamps them
 * with the step's number, notes which have listeners, drops pairs that have parted, looks for new
 * ones around the listeners, and only then calls the components. The pairs, their keys in the
 * touching set and each leaf's Touching count describe the same thing and have to change together.
 * Drop may come between steps and only leaves a mark for the next one.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>
/// Knows which colliders touch a trigger, where somebody listens. Few do, so these look around for what moved or changed.
/// </summary>
internal static class TriggerEvents
{
    private static readonly List<Pair> pairs = [];
    /// <summary>
    /// The keys of all current pairs, so that FindPairs needn't search the list.
    /// </summary>
    private static readonly HashSet<(int, int)> touching = [];
    private static readonly List<Leaf> news = [];
    /// <summary>
    /// Leaves whose object has a listener; new pairs are looked for around these only.
    /// </summary>
    private static readonly List<Leaf> listening = [];
    private static readonly List<Pair> entered = [];
    private static readonly List<Pair> stayed = [];
    private static readonly List<Pair> left = [];
    /// <summary>
    /// Compared with a leaf's ChangedAt, so no flags have to be cleared after a step.
    /// </summary>
    private static int step;

    public static void Reset()
    {
        pairs.Clear();
        touching.Clear();
        news.Clear();
        listening.Clear();
    }

    /// <summary>A collider that was switched off has left, even if it is back before the next step.</summary>
    public static void Drop(Collider collider)
    {
        // Spares the walk through all pairs for a collider that touches nothing.
        if (collider.leaf.Touching == 0)
            return;
        for (var i = 0; i < pairs.Count; i++)
        {
            // The pair stays until CheckPairs, which corrects the counts and reports the leaving.
            // If the collider is back by then and still touches, one step tells of leaving and
            // then of entering.
            if (pairs[i].Has(collider))
                pairs[i] = pairs[i] with { HasLeft = true };
        }
    }

    public static void Step()
    {
        step++;
        ColliderIndex.TakeNews(news);
        foreach (var leaf in news)
        {
            leaf.ChangedAt = step;
            Register(leaf);
        }
        // Before FindPairs, for two reasons: it frees the keys of parted pairs so that they can
        // enter again, and a pair that enters now isn't told that it stayed in the same step.
        CheckPairs();
        // Two leaves that both stood still can't have begun to touch.
        if (news.Count > 0)
            FindPairs();
        news.Clear();
        Tell(left, static (listener, other) => listener.OnTriggerLeave(other), nameof(ITriggerListener.OnTriggerLeave));
        Tell(entered, static (listener, other) => listener.OnTriggerEnter(other), nameof(ITriggerListener.OnTriggerEnter));
        Tell(stayed, static (listener, other) => listener.OnTriggerStay(other), nameof(ITriggerListener.OnTriggerStay));
    }

    private static void CheckPairs()
    {
        var kept = 0;
        for (var i = 0; i < pairs.Count; i++)
        {
            var pair = pairs[i];
            // The shapes are only tested again if one of the two changed in this step; otherwise
            // the pair goes on as it was.
            if (pair.Exists && !pair.HasLeft && (!pair.HasChangedAt(step) || Touch(pair.First, pair.Second)))
            {
                stayed.Add(pair);
                // Kept pairs move to the front in place; kept never passes i, so nothing unread is
                // overwritten.
                pairs[kept++] = pair;
                continue;
            }
            touching.Remove(pair.Key);
            pair.First.Touching--;
            pair.Second.Touching--;
            // With one side destroyed the pair vanishes without a call.
            if (pair.Exists)
                left.Add(pair);
        }
        pairs.RemoveRange(kept, pairs.Count - kept);
    }

    private static void Register(Leaf leaf)
    {
        var components = leaf.Collider.GameObject.Components;
        // The components are only looked through when their number differs from last time, because
        // moving leaves come here every step.
        if (leaf.IsListening || components.Length == leaf.ComponentCount)
            return;
        leaf.ComponentCount = components.Length;
        foreach (var component in components)
            leaf.IsListening |= component is ITriggerListener;
        if (leaf.IsListening)
            listening.Add(leaf);
    }

    private static void FindPairs()
    {
        var kept = 0;
        for (var i = 0; i < listening.Count; i++)
        {
            var leaf = listening[i];
            // Switched off or destroyed. With the count back at 0, Register looks at the
            // components again once the collider returns.
            if (leaf.Tree is null || leaf.Collider.IsDestroyed)
            {
                (leaf.IsListening, leaf.ComponentCount) = (false, 0);
                continue;
            }
            listening[kept++] = leaf;
            FindPairs(leaf);
        }
        listening.RemoveRange(kept, listening.Count - kept);
    }

    private static void FindPairs(Leaf leaf)
    {
        // A sweep that goes nowhere, as large as the leaf's own box: from 0 to 2 it has its middle
        // at 1 and half a size of 1.
        var area = new Sweep((leaf.Low + leaf.High) / 2, Vector3.Zero, (leaf.High - leaf.Low) / 2, 0);
        // One of a pair must be a trigger, so a solid listener only needs the triggers near it.
        // The span lasts until the next query, and listeners may make queries, so they aren't
        // called in this loop.
        foreach (var other in ColliderIndex.Near(area, leaf.Collider.IsTrigger, true))
        {
            if (other == leaf || leaf.ChangedAt != step && other.ChangedAt != step || other.Collider.IsDestroyed)
                continue;
            // The lower Order comes first, so a pair has the same key whichever side found it; two
            // listeners would otherwise enter twice.
            var pair = leaf.Order < other.Order ? new Pair(leaf, other, false) : new Pair(other, leaf, false);
            if (touching.Contains(pair.Key) || !Touch(leaf, other))
                continue;
            touching.Add(pair.Key);
            leaf.Touching++;
            other.Touching++;
            pairs.Add(pair);
            entered.Add(pair);
        }
    }

    /// <summary>
    /// The test of the shapes comes last, after those that can rule a pair out by flags alone.
    /// </summary>
    private static bool Touch(Leaf first, Leaf second) =>
        first.Tree is not null
        && second.Tree is not null
        && (first.Collider.IsTrigger || second.Collider.IsTrigger)
        && Physics.Meet(first.Collider, second.Collider)
        && Space.Touch.Between(first, second);

    private static void Tell(List<Pair> told, Action<ITriggerListener, Collider> call, string name)
    {
        for (var i = 0; i < told.Count; i++)
        {
            var (first, second) = (told[i].First.Collider, told[i].Second.Collider);
            // Both sides hear of it, each with the other as argument.
            Tell(first, second, call, name);
            Tell(second, first, call, name);
        }
        told.Clear();
    }

    private static void Tell(Collider collider, Collider other, Action<ITriggerListener, Collider> call, string name)
    {
        for (var i = 0; i < collider.GameObject.Components.Length; i++)
        {
            // Asked before every call, because the one before may have destroyed either collider.
            if (!collider.Exists() || !other.Exists())
                return;
            var component = collider.GameObject.Components[i];
            if (component is not ITriggerListener listener || component.IsDestroyed)
                continue;
            try
            {
                call(listener, other);
            }
            catch (Exception error)
            {
                component.Report(error, name);
            }
        }
    }

    private readonly record struct Pair(Leaf First, Leaf Second, bool HasLeft)
    {
        public (int, int) Key => (First.Order, Second.Order);

        public bool Exists => !First.Collider.IsDestroyed && !Second.Collider.IsDestroyed;

        public bool Has(Collider collider) => First.Collider == collider || Second.Collider == collider;

        public bool HasChangedAt(int step) => First.ChangedAt == step || Second.ChangedAt == step;
    }
}
