using System.Numerics;

namespace Engine.Pictures;

/// <summary>Flowers of one kind that stand together, as they do where the seeds of the first have fallen.</summary>
/// <param name="Kind">Which of the terrain's.</param>
public readonly record struct FlowerDrift(Vector2 Middle, float Radius, int Kind)
{
    private const float Apart = 18; // one band of drifts from the next
    private const int LongestBand = 5;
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
                // The drifts of a band run into one another and bend, and its middle is twice as wide: from afar it is one stroke of colour. Between
                // bands the meadow is free.
                var place = new Vector2(x + Chance() * Apart, z + Chance() * Apart);
                var (way, bend) = (Chance() * MathF.Tau, Chance() - 0.5f);
                var count = Chance() < 0.25f ? 0 : 2 + (int)(Chance() * (LongestBand - 1));
                for (var i = 0; i < count; i++)
                {
                    var radius = 1.5f + 0.9f * Chance();
                    var (sin, cos) = MathF.SinCos(way + bend * i);
                    Add(place, radius);
                    if (i > 0 && i < LongestBand - 1)
                        Add(place + new Vector2(-sin, cos) * (1.2f * radius), radius);
                    place += new Vector2(cos, sin) * (1.5f * radius);
                }

                void Add(Vector2 place, float radius)
                {
                    if (map.GrassAt(place) < LeastGrass || !terrain.Contains(place) || terrain.IsBarren(place))
                        return;
                    var part = terrain.Noise(MathF.Floor(x / Region + terrain.Noise(z / 20, x / 20)), MathF.Floor(z / Region));
                    var kind = terrain.FindRegion(place).Own?.bloom ?? (int)(part * 0.999f * terrain.blooms.Count);
                    if (kind >= 0)
                        strewn.Add(new FlowerDrift(place, radius, kind));
                }
            }
        }
        return strewn;

        float Chance() => (float)random.NextDouble();
    }
}
