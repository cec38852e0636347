namespace Engine;

/// <summary>Lists for walks that may start another walk before they end.</summary>
internal static class ScratchLists<T>
{
    private static readonly Stack<List<T>> free = new();

    public static List<T> Rent() => free.TryPop(out var list) ? list : [];

    public static void Return(List<T> list)
    {
        list.Clear();
        free.Push(list);
    }
}
