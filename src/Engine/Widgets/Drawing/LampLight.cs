using System.Numerics;

namespace Engine.Widgets;

/// <summary>Lights a picture that already knows its colours and depths by one lamp within it. What stands before a wall throws a shadow onto it.</summary>
internal static class LampLight
{
    // Each of the nine that make a pixel begins elsewhere.
    private const int Steps = 16;

    // Metres: what is thicker lets light pass behind it.
    private const float Thickness = 0.6f;
    private const float LeastBefore = 0.04f;
    private const float OwnBody = 0.5f; // what hangs around the lamp is no shade

    private static readonly Vector3 warm = new(3.1f, 2f, 1.05f);
    private static readonly Vector3 dusk = new(0.2f, 0.2f, 0.28f);

    /// <param name="scale">Pixels a metre. Depths and the lamp's place are in pixels, too.</param>
    public static void Shade(Vector3[] shades, float[] depths, int width, int height, Vector3 lamp, float scale) =>
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var at = y * width + x;
                var depth = depths[at];
                if (depth == float.MaxValue)
                    continue;
                var place = new Vector3(x, y, depth);
                var normal = Vector3.Normalize(new Vector3(
                    Slope(depth, x > 0 ? depths[at - 1] : depth, x + 1 < width ? depths[at + 1] : depth),
                    Slope(depth, y > 0 ? depths[at - width] : depth, y + 1 < height ? depths[at + width] : depth), -1));
                var way = lamp - place;
                var metres = way.Length() / scale;
                var facing = Math.Max(0, Vector3.Dot(normal, Vector3.Normalize(way)));
                // The walls throw some of it back.
                var direct = facing * Free(depths, width, height, place, way, scale, (y * 5 % 3 * 3 + x % 3) / 9f);
                shades[at] *= dusk + warm * ((0.14f + 0.86f * direct) / (0.7f + metres * metres * 0.55f));
            }
        });

    // Across an edge the depth jumps; the other side is on the same face.
    private static float Slope(float depth, float before, float after) =>
        Math.Abs(depth - before) < Math.Abs(after - depth) ? depth - before : after - depth;

    /// <summary>0 to 1: how much of the way to the lamp nothing stands in.</summary>
    private static float Free(float[] depths, int width, int height, Vector3 place, Vector3 way, float scale, float offset)
    {
        var (free, metres) = (1f, way.Length() / scale);
        for (var i = 0; i < Steps; i++)
        {
            var share = (i + offset + 0.1f) / Steps;
            if ((1 - share * share) * metres < OwnBody)
                break;
            var point = place + way * (share * share);
            var (x, y) = ((int)point.X, (int)point.Y);
            if (x < 0 || y < 0 || x >= width || y >= height)
                break;
            var behind = (point.Z - depths[y * width + x]) / scale;
            if (behind is > LeastBefore and < Thickness)
                free = Math.Min(free, 0.25f);
        }
        return free;
    }
}
