/*
 * Make takes a work object from a pool, lets AddObjects build the structure and list pairs of
 * source and copy, and then has CopyValues fill the copies from those lists. Copied is set on the
 * sources just while values are copied, so that references can be turned to their counterparts.
 * Pose and active state are applied last, before the release, and the emptied work object goes
 * back to the pool.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// The copy of an object tree: first all objects and components, then their values, so that references into the tree
/// find their counterparts. No hook runs before the copy is released.
/// </summary>
internal sealed class TreeCopy
{
    /// <summary>
    /// A work object is off the stack while in use, so a Make that starts inside another, such as
    /// during Release, gets lists of its own.
    /// </summary>
    private static readonly Stack<TreeCopy> free = new();

    private readonly List<(GameObject Source, GameObject Copy)> objects = [];
    private readonly List<(Component Source, Component Copy)> components = [];

    /// <summary>Copies a tree and says which component of the copy stands for <paramref name="part"/>.</summary>
    public static (GameObject Copy, Component? Part) Make(
        GameObject source,
        Component? part,
        GameObject? parent,
        Vector3? position,
        Quaternion? rotation,
        bool? active
    )
    {
        var work = free.TryPop(out var known) ? known : new TreeCopy();
        try
        {
            var copy = work.AddObjects(source, parent, parent is { IsTemplate: true }, isHeld: true);
            work.CopyValues();
            if (position is not null || rotation is not null)
                copy.Transform.SetPose(position ?? copy.Transform.Position, rotation ?? copy.Transform.Rotation);
            // Has to follow CopyValues, which gives the copy the source's own active state.
            if (active is not null)
                copy.SetActive(active.Value);
            // Find returns a pair of nulls when nothing matches, so a part that is destroyed or
            // lies outside the tree gives null. The lists are emptied in the finally block, so
            // this can't wait until later.
            var counterpart = part is null ? null : work.components.Find(pair => pair.Source == part).Copy;
            copy.Release();
            return (copy, counterpart);
        }
        finally
        {
            work.objects.Clear();
            work.components.Clear();
            free.Push(work);
        }
    }

    public GameObject AddObjects(GameObject source, GameObject? parent, bool isTemplate, bool isHeld)
    {
        var copy = new GameObject(source.Name, parent, source.Transform.MakeAnother(), isHeld, isTemplate) { Address = source.Address };
        objects.Add((source, copy));
        // Destroyed components are counted too, so this may be more than what gets attached.
        copy.Reserve(source.Components.Length);
        foreach (var component in source.Components)
        {
            if (component.IsDestroyed)
                continue;
            var another = component.MakeAnother();
            components.Add((component, another));
            copy.Attach(another);
        }
        foreach (var child in source.Transform.ChildList)
            AddObjects(child.GameObject, copy, isTemplate, isHeld: false);
        return copy;
    }

    /// <summary>
    /// Every source is marked before the first value is copied. A component on the root may refer
    /// to one on the last child, and that is found only if the child's mark is already there. The
    /// marks are removed even if copying throws, or later copies would follow them.
    /// </summary>
    public void CopyValues()
    {
        try
        {
            foreach (var (source, copy) in objects)
                source.Copied = copy;
            foreach (var (source, copy) in components)
                source.Copied = copy;
            foreach (var (source, copy) in objects)
            {
                copy.Tag = source.Tag;
                copy.Layer = source.Layer;
                copy.SetActive(source.ActiveSelf);
                copy.Transform.CopyFrom(source.Transform);
            }
            foreach (var (source, copy) in components)
                copy.CopyFrom(source);
        }
        finally
        {
            foreach (var (source, _) in objects)
                source.Copied = null;
            foreach (var (source, _) in components)
                source.Copied = null;
        }
    }
}
