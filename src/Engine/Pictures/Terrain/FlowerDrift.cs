using System.Numerics;

namespace Engine.Pictures;

/// <summary>Flowers of one kind that stand together, as they do where the seeds of the first have fallen.</summary>
/// <param name="Kind">Which of the terrain's.</param>
public readonly record struct FlowerDrift(Vector2 Middle, float Radius, int Kind)
{
    private const float Apart = 8;
    private const float Region = 46;
    private const float LeastGrass = 0.12f;

    /// <summary>Neighbours are of one kind, so that each part of a map has its own.</summary>
    internal static List<FlowerDrift> Strew(GroundMap map)
    {
        var terrain = map.Terrain;
        var strewn = new List<FlowerDrift>();
        var random = new SeededRandom(terrain.seed * 17 + 3);
        for (var z = map.Area.Y; z < map.Area.Y + map.Area.W && terrain.blooms.Count > 0; z += Apart)
        {
            for (var x = map.Area.X; x < map.Area.X + map.Area.Z; x += Apart)
            {
                var place = new Vector2(x + Chance() * Apart, z + Chance() * Apart);
                var radius = 0.8f + 2.4f * MathF.Pow(Chance(), 2);
                var isMissing = Chance() < 0.3f;
                if (isMissing || map.GrassAt(place) < LeastGrass || !terrain.Contains(place) || terrain.IsBarren(place))
                    continue;
                var part = terrain.Noise(MathF.Floor(place.X / Region + terrain.Noise(z / 20, x / 20)), MathF.Floor(place.Y / Region));
                var kind = terrain.FindRegion(place).Own?.bloom ?? (int)(part * 0.999f * terrain.blooms.Count);
                if (kind >= 0)
                    strewn.Add(new FlowerDrift(place, radius, kind));
            }
        }
        return strewn;

        float Chance() => (float)random.NextDouble();
    }
}
