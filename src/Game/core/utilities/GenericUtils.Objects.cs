/*
 * Helps with trees of game objects: sets layers, clears or shows children, and finds or adds
 * components. The extensions that take a nullable object, or a sequence of them, pass over what is
 * null or destroyed; the others need an object that exists.
 */
namespace Torvane;

public static partial class GenericUtils
{
    public static void SetLayerRecursively(this GameObject? gameObject, int layer, bool includeInactive)
    {
        // Without includeInactive, an inactive object ends the walk for its whole branch, so
        // nothing below it gets the layer.
        if (!gameObject.Exists() || !includeInactive && !gameObject.ActiveInHierarchy)
            return;
        gameObject.Layer = layer;
        foreach (var child in gameObject.Transform.Children)
            child.GameObject.SetLayerRecursively(layer, includeInactive);
    }

    public static void SetLayer(this GameObject parent, int layer, bool includeChildren = false)
    {
        if (includeChildren)
            parent.SetLayerInChildren(layer);
        else
            parent.Layer = layer;
    }

    public static void RemoveChildren(this Transform transform, bool immediatelyMode = false)
    {
        // Backwards, so that a child that leaves the list at once doesn't shift those still to
        // come.
        for (var i = transform.Children.Count - 1; i >= 0; i--)
        {
            if (immediatelyMode)
                transform.Children[i].GameObject.DestroyNow();
            else
                transform.Children[i].GameObject.Destroy();
        }
    }

    /// <summary>Leaves an object alone that is hidden with its parent.</summary>
    public static void SafeSetActive(this GameObject gameObject, bool enable)
    {
        // Compared with the state in the hierarchy: hiding an object whose parent is hidden
        // changes nothing, so its own switch stays on and it appears again with the parent.
        if (gameObject.ActiveInHierarchy != enable)
            gameObject.SetActive(enable);
    }

    /// <summary>
    /// Switches the direct children only; what lies deeper keeps its own switch.
    /// </summary>
    public static void SetChildrenActive(this Transform transform, bool isActive)
    {
        for (var i = 0; i < transform.Children.Count; i++)
            transform.Children[i].GameObject.SetActive(isActive);
    }

    /// <summary>The first component of the type on each object that has one.</summary>
    public static List<T> GetComponents<T>(this IEnumerable<GameObject?> gameObjects) where T : class
    {
        var found = new List<T>();
        foreach (var gameObject in gameObjects)
        {
            if (gameObject.Exists() && gameObject.TryGet<T>(out var component))
                found.Add(component);
        }
        return found;
    }

    /// <summary>What is there, or else a new component. The callback runs only for a new one.</summary>
    public static T? GetOrAddComponent<T>(this GameObject? gameObject, Action<T>? onAddComponent = null) where T : Component, new() =>
        gameObject.GetOrAddComponent<T, T>(onAddComponent);

    /// <summary>
    /// T may be a base class or an interface, and TAdded is what gets built. Any T already there is
    /// returned, even if it isn't a TAdded. Null comes back only when the object is null or
    /// destroyed.
    /// </summary>
    public static T? GetOrAddComponent<T, TAdded>(this GameObject? gameObject, Action<T>? onAddComponent = null)
        where T : class
        where TAdded : Component, T, new()
    {
        if (!gameObject.Exists())
            return null;
        if (gameObject.TryGet<T>(out var found))
            return found;
        var added = gameObject.Add<TAdded>();
        // By now the component is already on its object, so the callback can use both.
        onAddComponent?.Invoke(added);
        return added;
    }
}
