using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where people walk from their doors to the next way.</summary>
internal static class DoorPaths
{
    private const float Farthest = 24;
    private const float Yard = 1.7f; // metres before the door that are trodden in any case
    private const float Width = 1;
    private const float Look = 0.8f;
    private const float Detour = 4; // metres of way that somebody walks to pass one thing

    public static List<TerrainShape> Find(Terrain terrain, IReadOnlyList<(Vector2 Place, Vector2 Way)> doors)
    {
        var found = new List<TerrainShape>();
        foreach (var (place, way) in doors)
        {
            var yard = place + way * Yard;
            found.Add(new TerrainShape { kind = TerrainShapeKind.Path, radius = Yard / 2, at = [place, yard] }); // the path may bend away from the door itself
            var path = new TerrainShape { kind = TerrainShapeKind.Path, radius = Width, at = [place, yard] };
            if (FindEnd(terrain, yard) is { } end)
            {
                // Nobody walks in a straight line.
                var across = end - yard;
                var bend = new Vector2(-across.Y, across.X) * (terrain.Noise(place.X, place.Y) - 0.5f) * 0.3f;
                path.at.AddRange(Vector2.Lerp(yard, end, 0.5f) + bend, end);
            }
            found.Add(path);
        }
        return found;
    }

    private static Vector2? FindEnd(Terrain terrain, Vector2 from)
    {
        var (found, least) = ((Vector2?)null, float.MaxValue);
        foreach (var shape in terrain.shapes.Concat(terrain.Paved))
        {
            if (!shape.IsTrodden || !shape.IsWithin(from, shape.radius + Farthest))
                continue;
            for (var i = 0; i < shape.at.Count; i++)
            {
                var last = shape.at[Math.Max(i - 1, 0)];
                var steps = 1 + (int)Vector2.Distance(last, shape.at[i]);
                for (var step = 1; step <= steps; step++)
                {
                    var end = Vector2.Lerp(last, shape.at[i], (float)step / steps);
                    if (Vector2.Distance(from, end) < Math.Min(least, Farthest) && Measure(terrain, from, end) is var length && length < least)
                        (found, least) = (end, length);
                }
            }
        }
        return found;
    }

    // As long as it seems to somebody who has to go round whatever stands there.
    private static float Measure(Terrain terrain, Vector2 from, Vector2 to)
    {
        var length = Vector2.Distance(from, to);
        var steps = (int)(length / Look);
        for (var step = 1; step < steps; step++)
        {
            var place = Vector2.Lerp(from, to, (float)step / steps);
            if (terrain.IsBuiltOn(place, 0.3f) || terrain.HasThing(place, 0.2f, false) || terrain.FindWater(new Vector3(place.X, 0, place.Y)) > terrain.HeightAt(place.X, place.Y))
                length += Detour;
        }
        return length;
    }
}
