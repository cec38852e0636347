/*
 * Softens a picture by averaging along rows and then columns, three times over, with a running sum
 * that makes the cost independent of the radius.
 */
namespace Engine.Widgets;

/// <summary>Softens pictures of single-byte pixels: three passes of plain averages come close to a bell curve.</summary>
internal static class Blur
{
    public static ReadOnlySpan<byte> Soften(ReadOnlySpan<byte> pixels, int width, int height, float reach)
    {
        var radius = Math.Max(1, (int)MathF.Round(reach / 3));
        var from = pixels.ToArray();
        var to = new byte[from.Length];
        for (var pass = 0; pass < 3; pass++)
        {
            for (var y = 0; y < height; y++)
                Average(from, to, y * width, 1, width, radius);
            for (var x = 0; x < width; x++)
                Average(to, from, x, width, height, radius);
        }
        // Each pass goes from "from" to "to" and back, so the result ends here.
        return from;
    }

    /// <summary>
    /// The divisor stays the same at the borders, so what lies outside counts as 0. With radius 1,
    /// 0 90 0 becomes 30 30 30.
    /// </summary>
    private static void Average(byte[] from, byte[] to, int start, int step, int count, int radius)
    {
        var sum = 0;
        for (var i = 0; i < Math.Min(radius, count); i++)
            sum += from[start + i * step];
        for (var i = 0; i < count; i++)
        {
            if (i + radius < count)
                sum += from[start + (i + radius) * step];
            if (i - radius - 1 >= 0)
                sum -= from[start + (i - radius - 1) * step];
            to[start + i * step] = (byte)(sum / (radius * 2 + 1));
        }
    }
}
