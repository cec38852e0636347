/*
 * Removes components of a type, or the whole objects that carry them, from an object itself, its
 * children or its parents. Each public method first collects the components in a list and then
 * hands it to Remove or RemoveObjects, so the search is over before anything disappears. A null or
 * destroyed starting object gives an empty list.
 */
namespace Torvane;

// All at once, not at the end of the frame.
public static partial class GenericUtils
{
    public static void RemoveComponents<T>(this GameObject? gameObject) where T : Component => Remove(gameObject.Exists() ? gameObject.GetAll<T>() : []);

    public static void RemoveComponentsInChildren<T>(this GameObject? gameObject, bool includeInactive) where T : Component =>
        Remove(gameObject.Exists() ? gameObject.GetAllInChildren<T>(includeInactive) : []);

    public static void RemoveComponentsInParent<T>(this GameObject? gameObject, bool includeInactive) where T : Component =>
        Remove(GetAllInParent<T>(gameObject, includeInactive));

    /// <summary>Whole objects, the first one, too, if it has such a component.</summary>
    public static void RemoveObjectsByComponentInChildren<T>(this GameObject? gameObject, bool includeInactive) where T : Component =>
        RemoveObjects(gameObject.Exists() ? gameObject.GetAllInChildren<T>(includeInactive) : []);

    /// <summary>
    /// Goes from the object upwards, so the highest match takes everything below it along, other
    /// branches included.
    /// </summary>
    public static void RemoveObjectsByComponentInParent<T>(this GameObject? gameObject, bool includeInactive) where T : Component =>
        RemoveObjects(GetAllInParent<T>(gameObject, includeInactive));

    /// <summary>
    /// Begins with the object itself and climbs to the root, nearest first. An inactive object is
    /// only skipped, since a parent above it may still be active.
    /// </summary>
    private static List<T> GetAllInParent<T>(GameObject? gameObject, bool includeInactive) where T : class
    {
        var found = new List<T>();
        for (var at = gameObject.Exists() ? gameObject.Transform : null; at is not null; at = at.Parent)
        {
            if (includeInactive || at.GameObject.ActiveInHierarchy)
                at.GameObject.GetAll(found);
        }
        return found;
    }

    private static void Remove(IReadOnlyList<Component> components)
    {
        foreach (var component in components)
            component.RemoveNow();
    }

    // One may have gone with another above it.
    private static void RemoveObjects(IReadOnlyList<Component> components)
    {
        foreach (var component in components)
        {
            if (component.Exists())
                component.GameObject.DestroyNow();
        }
    }
}
