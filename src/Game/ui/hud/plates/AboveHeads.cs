namespace Brevant;

/// <summary>
/// Whatever hangs over the world keeps apart by one rule: names come first, the most urgent and then the nearest of them, then speech,
/// then signs. All else stands above what it would cover, faces too.
/// </summary>
internal static class AboveHeads
{
    /// <param name="isOfHero">It stands over his own head anyway.</param>
    /// <returns>How far up something has to move.</returns>
    public static float FindLift(Rectangle place, bool isOfHero = false)
    {
        var lift = 0f;
        while (FindTopAt(place with { Y = place.Y + lift }, isOfHero) is { } top)
            lift = top - place.Y + 1;
        return lift;
    }

    private static float? FindTopAt(Rectangle place, bool isOfHero) =>
        NameInWorld.FindTopAt(place) ?? BubbleInWorld.FindTopAt(place) ?? SignInWorld.FindTopAt(place) ?? (isOfHero ? null : SeenBodies.FindTopAt(place));
}
