/*
 * Gives access to a single component per type through Instance, which looks in the scenes on first
 * use and makes an object only if none is found. The result is cached and looked up again once it
 * no longer exists.
 */
namespace Brevant;

/// <summary>The one component of a class: found in the open scenes, or made to outlive them.</summary>
public abstract class MonoSingleton<T> : Component where T : Component, new()
{
    private static readonly Lock _lock = new();
    private static T? _instance;

    /// <summary>
    /// Each T has its own copy of these static fields. While this one is true, Instance returns
    /// null, so callers must expect that.
    /// </summary>
    protected static bool applicationIsQuitting;

    public static T? Instance
    {
        get
        {
            if (applicationIsQuitting)
            {
                Log.Warning($"[MonoSingleton] Instance '{typeof(T).FullName}' already destroyed on application quit. Won't create again - returning null.");
                return null;
            }
            // The lock keeps two threads from both finding nothing and making two.
            lock (_lock)
                return _instance.Exists() ? _instance : _instance = FindOrMake();
        }
    }

    private static T? FindOrMake()
    {
        var found = Scenes.FindAll<T>();
        if (found.Length > 1)
            Log.Error("[MonoSingleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
        // With several found, the error is logged and the first is used. A found component isn't
        // marked to outlive its scene; only a made one is.
        if (found.Length > 0)
            return found[0];
        var made = new GameObject($"(monoSingleton) {typeof(T).FullName}");
        made.KeepAcrossScenes();
        return made.Add<T>();
    }
}
