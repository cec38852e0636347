namespace Torvane;

internal interface ILevelIncrease<TValue>
{
    int MinLevel { get; }

    TValue Increase { get; }
}

/// <summary>What a value that grows with the level amounts to. Added up level by level, so that every peer gets the same last bits.</summary>
internal static class LevelSum
{
    public static TValue At<TValue, TEntry>(TValue start, TValue flat, TEntry[]? entries, int level)
        where TValue : struct, IAdditionOperators<TValue, TValue, TValue>, IMultiplyOperators<TValue, float, TValue>
        where TEntry : struct, ILevelIncrease<TValue>
    {
        if (entries is not { Length: > 0 })
            return start + flat * (level - 1);
        var sum = start;
        var first = entries[0].MinLevel;
        var at = 0;
        for (var reached = 2; reached <= level; reached++)
        {
            sum += reached < first ? flat : entries[at].Increase;
            if (at + 1 < entries.Length && reached + 1 >= entries[at + 1].MinLevel)
                at++;
        }
        return sum;
    }
}
