/*
 * Copies a tree in three walks over the source: CopyStructure makes the objects and notes each
 * counterpart in the source's Copied, CopyValues fills them in, and Unlink clears the notes. The
 * order matters because ValueCopy finds counterparts through Copied while fields are being copied.
 * Copy runs all three and then applies pose and active state before it releases the result.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Copies object trees: first all objects and components, then their fields, so that references into the tree find
/// their counterparts. No hook runs before the copy is released.
/// </summary>
internal static class TreeCopier
{
    public static GameObject Copy(GameObject source, GameObject? parent, Vector3? position, Quaternion? rotation, bool? active)
    {
        var copy = CopyStructure(source, parent, parent is { IsTemplate: true }, isHeld: true);
        CopyValues(source, copy);
        Unlink(source);
        // Comes after CopyValues, which would overwrite the pose with the source's. If just one of
        // the two is given, the other is taken from the copy.
        if (position is not null || rotation is not null)
            copy.Transform.SetPose(position ?? copy.Transform.Position, rotation ?? copy.Transform.Rotation);
        if (active is not null)
            copy.SetActive(active.Value);
        copy.Release();
        return copy;
    }

    /// <summary>Makes all objects and components and remembers in each source which is its copy.</summary>
    public static GameObject CopyStructure(GameObject source, GameObject? parent, bool isTemplate, bool isHeld)
    {
        // Only the root is made with isHeld, so the one Release at the end of Copy is called on it
        // alone.
        var copy = new GameObject(source.Name, parent, source.Transform.MakeAnother(), isHeld, isTemplate) { Tag = source.Tag, Layer = source.Layer };
        source.Copied = copy;
        foreach (var component in source.Components)
        {
            if (component.IsDestroyed)
                continue;
            // The run-time class counts, so a component of a derived class gets a copy of that
            // same class.
            var another = (Component)CopyPlan.Of(component.GetType()).Make!();
            component.Copied = another;
            copy.Attach(another);
        }
        foreach (var child in source.Transform.ChildList)
            CopyStructure(child.GameObject, copy, isTemplate, isHeld: false);
        if (!source.ActiveSelf)
            copy.SetActive(false);
        return copy;
    }

    public static void CopyValues(GameObject source, GameObject copy)
    {
        copy.Transform.CopyFrom(source.Transform);
        foreach (var component in source.Components)
        {
            // Destroyed components were left out of the structure and have no counterpart to fill.
            if (component.Copied is not { } another)
                continue;
            another.CopySwitch(component);
            CopyPlan.Of(component.GetType()).CopyFields(component, another);
        }
        foreach (var child in source.Transform.ChildList)
        {
            if (child.GameObject.Copied is { } inner)
                CopyValues(child.GameObject, inner);
        }
    }

    /// <summary>
    /// Without this, a later copy of another tree that refers to this source would have its
    /// references turned to this copy, because Follow looks at nothing but Copied.
    /// </summary>
    public static void Unlink(GameObject source)
    {
        source.Copied = null;
        foreach (var component in source.Components)
            component.Copied = null;
        foreach (var child in source.Transform.ChildList)
            Unlink(child.GameObject);
    }
}
