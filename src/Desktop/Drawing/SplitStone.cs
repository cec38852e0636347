using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// What one sees of the <see cref="StoneRelief"/> from near: streaks that water has drawn down from its ledges, the marks of frost on
/// its faces, and where moss has taken hold.
/// </summary>
internal static class SplitStone
{
    private const float Ledge = 0.45f; // as much higher as wide, and moss holds
    private const float Damp = 0.5f;
    private const float Dries = 0.994f; // from one pixel to the next
    private const float Frost = 0.1f;

    public static RepeatingTexture Make() => new(Paint, StoneRelief.Size, PixelFormat.UncompressedGrayAlpha);

    private static byte[] Paint()
    {
        var relief = StoneRelief.Shared;
        var pixels = new byte[relief.Heights.Length * 2];
        Parallel.For(0, StoneRelief.Size, x =>
        {
            var (wet, hangs) = (0f, 0f);
            // Down from the top, and once more, because what runs out below comes in above.
            for (var y = 2 * StoneRelief.Size - 1; y >= 0; y--)
            {
                var at = StoneRelief.At(x, y);
                var ledge = Math.Clamp((-relief.Rise(x, y).Y - Ledge) * 3, 0, 1);
                var streak = Noise(x, 0, 96, 9) * Noise(x, y, 12, 5);
                wet = Math.Max(wet * Dries, ledge * Math.Clamp(3 * streak - 0.4f, 0, 1));
                var patch = Math.Clamp(6 * Noise(x, y, 10, 6) - 2.6f, 0, 1);
                hangs = Math.Max(hangs - 0.02f - 0.12f * Noise(x, y, 200, 4), ledge * patch);
                var chipped = (Noise(x, y, 40, 2) - 0.5f) * Noise(x, y, 9, 3);
                (pixels[at * 2], pixels[at * 2 + 1]) = (ToByte(0.5f + Frost * chipped - 0.5f * Damp * wet * (1 - ledge)), ToByte(hangs));
            }
        });
        return pixels;
    }

    private static float Noise(int x, int y, int cells, int seed) =>
        Grain.Noise((x & StoneRelief.Size - 1) * (float)cells / StoneRelief.Size, (y & StoneRelief.Size - 1) * (float)cells / StoneRelief.Size, cells, seed);

    private static byte ToByte(float part) => (byte)Math.Clamp(255 * part, 0, 255);
}
