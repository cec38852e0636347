using System.Numerics;

namespace Engine.Pictures;

/// <summary>Which region a place belongs to. Borders are clear, so that one knows where one is, but never straight.</summary>
internal sealed class TerrainRegions(Terrain terrain)
{
    /// <summary>The region of a place, its nearest neighbour, and how much of that is seen there: half at the border.</summary>
    /// <param name="width">Metres over which the one runs out into the other.</param>
    public (TerrainRegion Own, TerrainRegion Next, float Share) Find(Vector2 place, float width)
    {
        place += new Vector2(Stray(place, 19, 0) * 12 + Stray(place, 5, 90) * 4, Stray(place, 19, 40) * 12 + Stray(place, 5, 130) * 4);
        var (own, next) = (terrain.regions[0], terrain.regions[0]);
        var (near, far) = (float.MaxValue, float.MaxValue);
        foreach (var region in terrain.regions)
        {
            var distance = region.DistanceTo(place);
            if (distance < near)
                (own, near, next, far) = (region, distance, own, near);
            else if (distance < far)
                (next, far) = (region, distance);
        }
        return (own, next, Math.Clamp(0.5f - (far - near) / width, 0, 0.5f));
    }

    private float Stray(Vector2 place, float width, float apart) => terrain.Noise(place.X / width + apart, place.Y / width) - 0.5f;
}
