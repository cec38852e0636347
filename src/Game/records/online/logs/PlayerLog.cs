namespace Torvane;

/// <summary>Where a cluster's servers tell what players do. A game without servers has none.</summary>
public static class PlayerLog
{
    /// <summary>Set by whoever keeps one.</summary>
    public static Func<IPlayerLog?>? Source { get; set; }

    public static IPlayerLog? Current => Source?.Invoke();
}
