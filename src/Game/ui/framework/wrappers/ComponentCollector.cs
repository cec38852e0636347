/*
 * Keeps a list of components for each runtime class, so a subclass is found under its own type and
 * not its base; Get hands out the live list, creating an empty one if needed.
 */
namespace Torvane;

/// <summary>Components that have registered themselves, by their class.</summary>
public static class ComponentCollector
{
    private static readonly Dictionary<Type, List<Component>> cache = [];

    public static void Add<T>(T comp) where T : Component => Get(comp.GetType()).Add(comp);

    public static bool Remove<T>(T comp) where T : Component => cache.TryGetValue(comp.GetType(), out var known) && known.Remove(comp);

    public static List<Component> Get(Type type)
    {
        if (!cache.TryGetValue(type, out var known))
            cache.Add(type, known = []);
        return known;
    }
}
