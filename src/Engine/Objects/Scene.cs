/*
 * Lists a scene's topmost objects and keeps that list in step with their ownScene, so that joining
 * one scene means leaving the former.
 */
namespace Engine;

/// <summary>A set of topmost objects that closes as one.</summary>
public sealed class Scene
{
    private readonly List<GameObject> objects = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }

    public bool IsOpen { get; internal set; } = true;

    /// <summary>The topmost objects, in order.</summary>
    public IReadOnlyList<GameObject> Objects => objects;

    internal int IndexOf(GameObject item) => objects.IndexOf(item);

    internal void Join(GameObject item)
    {
        if (item.ownScene == this)
            return;
        // Before the assignment, because Leave may clear ownScene.
        item.ownScene?.Leave(item);
        item.ownScene = this;
        objects.Add(item);
    }

    /// <summary>
    /// Destroying a listed object leads here, so Scenes.Close walks a copy.
    /// </summary>
    internal void Leave(GameObject item)
    {
        objects.Remove(item);
        if (!item.IsDestroyed)
            item.ownScene = null;
    }
}
