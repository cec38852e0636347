namespace Brevant;

/// <summary>
/// Whatever hangs over the world keeps apart by one rule: names come first, the most urgent and then the nearest of them, then speech,
/// then signs. All else stands above what it would cover, faces too.
/// </summary>
internal static class AboveHeads
{
    /// <returns>How far up something has to move.</returns>
    public static float FindLift(Rectangle place)
    {
        var lift = 0f;
        while (FindAt(place with { Y = place.Y + lift }) is { } other)
            lift = other.Top - place.Y + 1;
        return lift;
    }

    /// <summary>The same for what belongs close to its thing: it steps aside if that is nearer.</summary>
    public static Vector2 FindWay(Rectangle place)
    {
        var (up, left, right) = (FindLift(place), 0f, 0f);
        while (-left < up && FindAt(place with { X = place.X + left }) is { } other)
            left = other.X - place.Right - 1;
        while (right < up && FindAt(place with { X = place.X + right }) is { } other)
            right = other.Right - place.X + 1;
        return up <= Math.Min(-left, right) ? new(0, up) : new(-left < right ? left : right, 0);
    }

    /// <summary>All that is read over the world, and the faces in it.</summary>
    public static void AddPlaces(List<Rectangle> places)
    {
        NameInWorld.AddPlaces(places);
        BubbleInWorld.AddPlaces(places);
        SignInWorld.AddPlaces(places);
        SeenBodies.AddFaces(places);
    }

    private static Rectangle? FindAt(Rectangle place) =>
        NameInWorld.FindAt(place) ?? BubbleInWorld.FindAt(place) ?? SignInWorld.FindAt(place) ?? SeenBodies.FindAt(place);
}
