using Torvane;

namespace Brevant;

/// <summary>A line with something to understand. What can wait isn't explained while the player reads another.</summary>
public sealed class Sentence : Component
{
    private static readonly LiveList<Sentence> all = [];

    internal static bool IsAnyRead => all.Count > 0;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
