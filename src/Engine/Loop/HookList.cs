/*
 * Calls one hook of its components, group by group in ascending order number, and within a group
 * in the order they joined. Each component carries its place, counted from 1, in a slot reached by
 * reference, which Add, Remove and Compact must keep in step with the array. Places move only in
 * Compact, which Run calls before it walks a group, never during the walk.
 */
namespace Engine;

internal interface IHookCall
{
    static abstract string Name { get; }

    static abstract void Call(Component component);

    static abstract ref int Slot(Component component);
}

/// <summary>
/// One hook of many components, in a plain array for each order number. Leaving only empties a place, so the array
/// can be walked while hooks add and remove; whoever joins during a walk is called from the next one on.
/// </summary>
internal sealed class HookList<TCall> where TCall : struct, IHookCall
{
    private readonly List<Group> groups = [];

    public void Add(Component component, int order)
    {
        ref var slot = ref TCall.Slot(component);
        if (slot != 0)
            return;
        var group = GroupFor(order);
        if (group.Count == group.Items.Length)
            Array.Resize(ref group.Items, group.Items.Length * 2);
        group.Items[group.Count++] = component;
        slot = group.Count;
    }

    public void Remove(Component component)
    {
        ref var slot = ref TCall.Slot(component);
        if (slot == 0)
            return;
        // The slot tells the place but not the group, so the component itself is compared: several
        // groups may have a place 3.
        foreach (var group in groups)
        {
            if (slot <= group.Count && group.Items[slot - 1] == component)
            {
                group.Items[slot - 1] = null;
                group.Holes++;
                break;
            }
        }
        slot = 0;
    }

    public void Run()
    {
        for (var g = 0; g < groups.Count; g++)
        {
            var group = groups[g];
            // With 16 places, 4 holes are left alone and 5 are closed up. This must come before
            // the count is read below, as it shrinks it.
            if (group.Holes > group.Count / 4)
                Compact(group);
            var end = group.Count;
            var i = 0;
            while (i < end)
            {
                // The try surrounds the loop, not each call; i survives a failure, so the walk
                // resumes behind the component that threw.
                try
                {
                    for (; i < end; i++)
                    {
                        if (group.Items[i] is { } component)
                            TCall.Call(component);
                    }
                }
                catch (Exception error)
                {
                    if (group.Items[i] is { } failed)
                        failed.Report(error, TCall.Name);
                    else
                        Log.Error(error, $"{TCall.Name} failed in a component that has left");
                    i++;
                }
            }
            // If order 3 is inserted while order 5 runs at index 1, order 5 moves to 2; without
            // this it would run twice.
            if (groups[g] != group)
                g = groups.IndexOf(group); // an earlier group came in meanwhile
        }
    }

    public void Clear() => groups.Clear();

    private Group GroupFor(int order)
    {
        var at = 0;
        while (at < groups.Count && groups[at].Order < order)
            at++;
        if (at == groups.Count || groups[at].Order != order)
            groups.Insert(at, new Group { Order = order });
        return groups[at];
    }

    private static void Compact(Group group)
    {
        var kept = 0;
        for (var i = 0; i < group.Count; i++)
        {
            if (group.Items[i] is not { } component)
                continue;
            group.Items[kept++] = component;
            // Already counted up, so it is the place from 1: of A, hole, C, the last gets 2.
            TCall.Slot(component) = kept;
        }
        Array.Clear(group.Items, kept, group.Count - kept);
        group.Count = kept;
        group.Holes = 0;
    }

    private sealed class Group
    {
        public int Order;
        public Component?[] Items = new Component?[16];
        public int Count;
        public int Holes;
    }
}
