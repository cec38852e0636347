using System.Numerics;

namespace Engine.Pictures;

/// <summary>What whoever walks along a way sees next: a tower, a portal, a village. No crown hides it, and trees on both sides are its frame.</summary>
internal sealed class Prospects
{
    private const float BetweenLooks = 28; // metres of a way; a look at every step would make an avenue
    private const float Aside = 0.87f; // cosine of what is still ahead
    private const float Nearest = 12; // metres
    private const float Farthest = 80;
    private const float Open = 40;
    private const float Eye = 2.6f;
    private const float Narrow = 1.2f; // half of it at its beginning
    private const float Widening = 0.1f; // for each metre

    private readonly List<(Vector2 From, Vector2 Way, float Length)> looks = [];

    public Prospects(Terrain terrain, IReadOnlyList<(Footprint Foot, float Top)> sights)
    {
        foreach (var way in terrain.shapes)
        {
            if (way.kind != TerrainShapeKind.Path || way.radius > PlantGround.Yard)
                continue;
            var walked = BetweenLooks / 2;
            for (var i = 1; i < way.at.Count; i++)
            {
                var (from, length) = (way.at[i - 1], Vector2.Distance(way.at[i - 1], way.at[i]));
                var ahead = (way.at[i] - from) / length;
                for (; walked < length; walked += BetweenLooks)
                {
                    Look(terrain, sights, from + ahead * walked, ahead);
                    Look(terrain, sights, from + ahead * walked, -ahead);
                }
                walked -= length;
            }
        }
    }

    /// <summary>Whether something so wide would stand before one of them.</summary>
    public bool Has(Vector2 place, float reach)
    {
        foreach (var (from, way, length) in looks)
        {
            var along = Vector2.Dot(place - from, way);
            if (along > 0 && along < length && Math.Abs(Vector2.Dot(place - from, new Vector2(-way.Y, way.X))) < Narrow + along * Widening + reach)
                return true;
        }
        return false;
    }

    /// <summary>The next large thing ahead that no hill hides.</summary>
    internal static Footprint? FindAhead(Terrain terrain, IReadOnlyList<(Footprint Foot, float Top)> sights, Vector2 from, Vector2 ahead)
    {
        var (found, nearest) = ((Footprint?)null, Farthest);
        foreach (var (foot, top) in sights)
        {
            var way = foot.Middle - from;
            if (way.Length() is var far && far > Nearest && far < nearest && Vector2.Dot(way, ahead) > Aside * far && !IsHidden(terrain, from, foot.Middle, top + terrain.HeightAt(foot.Middle.X, foot.Middle.Y)))
                (found, nearest) = (foot, far);
        }
        return found;
    }

    private void Look(Terrain terrain, IReadOnlyList<(Footprint Foot, float Top)> sights, Vector2 from, Vector2 ahead)
    {
        if (FindAhead(terrain, sights, from, ahead) is not { } sight)
            return;
        var way = sight.Middle - from;
        looks.Add((from, Vector2.Normalize(way), Math.Min(way.Length(), Open)));
    }

    private static bool IsHidden(Terrain terrain, Vector2 from, Vector2 to, float top)
    {
        const int steps = 16;
        var eye = terrain.HeightAt(from.X, from.Y) + Eye;
        for (var i = 1; i < steps; i++)
        {
            var place = Vector2.Lerp(from, to, (float)i / steps);
            if (terrain.HeightAt(place.X, place.Y) > float.Lerp(eye, top, (float)i / steps))
                return true;
        }
        return false;
    }
}
