using Engine.Pictures;

namespace Torvane;

/// <summary>What nobody runs into, but what hides people: bushes, reeds and young trees.</summary>
public sealed class Bushes
{
    private const float LeastHeight = 0.9f;
    private const float Thick = 0.7f; // of its width; leaves are thin at the edge

    private readonly List<(Vector2 Place, float Reach)> all = [];

    public Bushes(Terrain ground)
    {
        for (var i = 0; i < ground.plants.Count; i++)
        {
            var kind = ground.plants[i];
            if (kind.trunk > 0 || !kind.models.Exists(model => model.Mesh.HalfSize.Y * 2 * kind.scale.Y > LeastHeight))
                continue;
            foreach (var plant in kind.Grow(ground, i))
            {
                var half = kind.models[plant.Model].Mesh.HalfSize * plant.Scale;
                if (half.Y * 2 > LeastHeight)
                    all.Add((new Vector2(plant.Position.X, plant.Position.Z), Math.Max(half.X, half.Z) * Thick));
            }
        }
    }

    /// <summary>Whether one stands within so many metres of the straight way.</summary>
    public bool IsBetween(Vector2 from, Vector2 to, float width)
    {
        var way = to - from;
        var square = Math.Max(way.LengthSquared(), 0.01f);
        foreach (var (place, reach) in all)
        {
            var along = Math.Clamp(Vector2.Dot(place - from, way) / square, 0, 1);
            if (Vector2.DistanceSquared(from + way * along, place) < (reach + width) * (reach + width))
                return true;
        }
        return false;
    }
}
