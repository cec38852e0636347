using Engine.Space;

namespace Engine;

/// <summary>The scenes that are open side by side. New objects without a parent join the active one.</summary>
public static partial class Scenes
{
    private static readonly List<Scene> open = [];

    static Scenes() => Reset();

    public static IReadOnlyList<Scene> All => open;

    public static Scene Active { get; private set; } = null!;

    /// <summary>Holds what outlives the scenes.</summary>
    public static Scene Kept { get; private set; } = null!;

    /// <summary>Opens an empty scene beside the others.</summary>
    public static Scene Create(string name)
    {
        var scene = new Scene(name);
        open.Add(scene);
        return scene;
    }

    public static void Activate(Scene scene)
    {
        if (scene.IsOpen)
            Active = scene;
    }

    public static Scene? Find(string name) => open.Find(scene => scene.Name == name);

    /// <summary>Destroys the scene's objects. If it was the active one, the newest other scene becomes active.</summary>
    public static void Close(Scene scene)
    {
        if (!scene.IsOpen || scene == Kept)
            return;
        scene.IsOpen = false;
        open.Remove(scene);
        foreach (var item in scene.Objects.ToArray())
            item.Destroy();
        Navigation.Reset();
        if (Active == scene)
            Active = open.FindLast(other => other != Kept) ?? Create("");
    }

    /// <summary>All components of a class or interface in the open scenes, in hierarchy order.</summary>
    public static void FindAll<T>(List<T> found, bool includeInactive = false) where T : class
    {
        foreach (var scene in open)
        {
            foreach (var item in scene.Objects)
                item.GetAllInChildren(found, includeInactive);
        }
    }

    public static T[] FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        FindAll(found, includeInactive);
        return [.. found];
    }

    public static T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var scene in open)
        {
            foreach (var item in scene.Objects)
            {
                if (item.GetInChildren<T>(includeInactive) is { } found)
                    return found;
            }
        }
        return null;
    }

    internal static void Reset()
    {
        // Whoever still knows something of the world before shall see that it is gone.
        foreach (var scene in open)
        {
            foreach (var item in scene.Objects)
                item.MarkTree();
        }
        open.Clear();
        Opened = null;
        Kept = Create("kept");
        Active = Create("");
    }
}
