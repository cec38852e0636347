namespace Engine.Pictures;

/// <summary>The flat lists that are drawn over the world, or as sheets in it.</summary>
public static class Overlay
{
    private static readonly List<DrawList> lists = [];

    public static IReadOnlyList<DrawList> Lists => lists;

    public static void Add(DrawList list)
    {
        if (!lists.Contains(list))
            lists.Add(list);
    }

    public static void Remove(DrawList list) => lists.Remove(list);

    internal static void Reset() => lists.Clear();
}
