using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where low plants stand together: broad patches with calm ground between them. Evenly strewn, they would be one carpet.</summary>
internal static class Beds
{
    private const float Apart = 17; // metres from the middle of one to the next
    private const float Width = 0.3f; // of the ground from which it has drawn its plants
    private const float LeastLiked = 0.4f;

    /// <summary>The place in a bed for what chance would have put anywhere. Of those around it each kind likes others, so that few kinds share one.</summary>
    public static Vector2 Gather(Terrain terrain, Vector2 place, int kind)
    {
        var own = terrain.FromMiddle(place);
        var (column, row) = (MathF.Floor(own.X / Apart), MathF.Floor(own.Y / Apart));
        var (bed, nearest) = (own, float.MaxValue);
        for (var i = 0; i < 9; i++)
        {
            var (x, z) = (column + i % 3 - 1, row + i / 3 - 1);
            var middle = new Vector2(x + terrain.Noise(x + 300, z), z + terrain.Noise(x, z + 300)) * Apart;
            var far = Vector2.DistanceSquared(own, middle) / (LeastLiked + terrain.Noise(x + kind, z - kind));
            if (far < nearest)
                (bed, nearest) = (middle, far);
        }
        return terrain.middle + terrain.Turn(Vector2.Lerp(bed, own, Width));
    }
}
