/*
 * Keeps an object's components in an array with spare room and finds them by type. The first
 * componentCount slots are in use, without gaps and in the order of adding; the rest are null. Add
 * also runs the hooks if the object is awake, while Attach leaves them to a later Wake. The
 * searches through parents and children build on Get and GetAll, which leave out destroyed
 * components of a living object.
 */
using System.Diagnostics.CodeAnalysis;

namespace Engine;

public sealed partial class GameObject
{
    private Component[] components = [];
    private int componentCount;

    /// <summary>In the order they were added, which is the same on every peer.</summary>
    public ReadOnlySpan<Component> Components => components.AsSpan(0, componentCount);

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        AttachAndWake(component);
        return component;
    }

    public Component Add(Type type)
    {
        // Throws before anything is attached if the type has no public parameterless constructor
        // or is no Component.
        var component = (Component)Activator.CreateInstance(type)!;
        AttachAndWake(component);
        return component;
    }

    private void AttachAndWake(Component component)
    {
        Attach(component);
        if (!ActiveInHierarchy || IsTemplate || IsDestroyed)
            return;
        // Must come first: RefreshEnabled enables nothing that isn't created.
        component.Create();
        component.RefreshEnabled();
    }

    /// <summary>Adds a component whose hooks wait until the object is released or activated.</summary>
    internal void Attach(Component component)
    {
        // From empty, room grows to 4 and then doubles: the fifth component makes it 8.
        if (componentCount == components.Length)
            Array.Resize(ref components, Math.Max(4, componentCount * 2));
        components[componentCount++] = component;
        component.GameObject = this;
    }

    /// <summary>
    /// Makes room for exactly this many in one step; it never shrinks the array.
    /// </summary>
    internal void Reserve(int count)
    {
        if (count > components.Length)
            Array.Resize(ref components, count);
    }

    /// <summary>
    /// Closes the gap and keeps the order: taking index 1 out of 4 leaves a count of 3 and moves 2
    /// slots down. A component that isn't here is ignored.
    /// </summary>
    internal void Detach(Component component)
    {
        var index = Array.IndexOf(components, component, 0, componentCount);
        if (index < 0)
            return;
        componentCount--;
        Array.Copy(components, index + 1, components, index, componentCount - index);
        // Otherwise the spare slot would keep the removed component in memory.
        components[componentCount] = null!;
    }

    /// <summary>The first component of a class, base class or interface.</summary>
    public T? Get<T>() where T : class
    {
        for (var i = 0; i < componentCount; i++)
        {
            if (components[i] is T found && Counts(components[i]))
                return found;
        }
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? found) where T : class => (found = Get<T>()) is not null;

    /// <summary>
    /// After Remove the old component no longer counts, so this adds a new one even in the same
    /// frame.
    /// </summary>
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>
    /// Appends to the list without clearing it, which lets GetAllInChildren collect a whole tree in
    /// one list.
    /// </summary>
    public void GetAll<T>(List<T> found) where T : class
    {
        for (var i = 0; i < componentCount; i++)
        {
            if (components[i] is T match && Counts(components[i]))
                found.Add(match);
        }
    }

    /// <summary>The nearest on this object and its parents.</summary>
    public T? GetInParent<T>(bool includeInactive = false) where T : class
    {
        // Begins with this object. An inactive one is passed over but doesn't end the search, as
        // its parent may be active.
        for (var at = Transform; at is not null; at = at.Parent)
        {
            if ((includeInactive || at.GameObject.ActiveInHierarchy) && at.GameObject.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first on this object and those below it: parents first, then children in order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in Transform.ChildList)
        {
            if (child.GameObject.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    public void GetAllInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        // Nothing below an inactive object is active, so the whole branch is left out.
        if (!includeInactive && !ActiveInHierarchy)
            return;
        GetAll(found);
        foreach (var child in Transform.ChildList)
            child.GameObject.GetAllInChildren(found, includeInactive);
    }

    public T[] GetAll<T>() where T : class
    {
        var found = new List<T>();
        GetAll(found);
        return [.. found];
    }

    public T[] GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, includeInactive);
        return [.. found];
    }

    // A destroyed object may still ask for its own components in its last hooks.
    private bool Counts(Component component) => !component.IsDestroyed || IsDestroyed;
}
