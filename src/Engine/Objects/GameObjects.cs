namespace Engine;

public static class GameObjects
{
    /// <summary>Documents may leave gaps among them.</summary>
    /// <param name="otherwise">Those that are seen while the others aren't.</param>
    public static void SetActive(this IReadOnlyList<GameObject?> objects, bool isActive, IReadOnlyList<GameObject?>? otherwise = null)
    {
        for (var i = 0; i < objects.Count; i++)
            objects[i]?.SetActive(isActive);
        otherwise?.SetActive(!isActive);
    }

    public static bool IsAnyActive(this IReadOnlyList<GameObject?> objects)
    {
        for (var i = 0; i < objects.Count; i++)
        {
            if (objects[i] is { ActiveSelf: true })
                return true;
        }
        return false;
    }
}
