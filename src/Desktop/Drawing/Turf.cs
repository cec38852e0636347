using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of turf from above, which repeats without a seam: short broad leaves with a fold, dark at the root and light at
/// the tip, that lie over one another. Each also has a number of its own, by which it takes one colour as a whole.
/// </summary>
internal static class Turf
{
    private const int Size = 512;
    private const int Leaves = 3400;

    public static RepeatingTexture Make() => new(Paint, Size, PixelFormat.UncompressedGrayAlpha);

    private static byte[] Paint()
    {
        var pixels = new byte[Size * Size * 2];
        Array.Fill(pixels, (byte)100);
        var random = new SeededRandom(7);
        for (var i = 0; i < Leaves; i++)
        {
            var (x, y) = (Chance() * Size, Chance() * Size);
            // Neighbours lean the same way.
            var turn = 0.9f * MathF.Sin(x * MathF.Tau / Size + 1) + 0.7f * MathF.Sin(y * MathF.Tau * 2 / Size) + (Chance() - 0.5f) * 2.6f;
            Draw(pixels, x, y, turn, 22 + 20 * Chance(), 3.6f + 2.4f * Chance(), 0.8f + 0.4f * Chance(), (byte)(255 * Chance()));
        }
        return pixels;

        float Chance() => (float)random.NextDouble();
    }

    private static void Draw(byte[] pixels, float x, float y, float turn, float length, float width, float light, byte number)
    {
        var (sine, cosine) = MathF.SinCos(turn);
        for (var along = 0f; along < length; along += 0.7f)
        {
            var share = along / length;
            var half = width * MathF.Sqrt(4 * share * (1 - share)) * (1.2f - 0.6f * share);
            for (var across = -half; across <= half; across += 0.7f)
            {
                var (column, row) = ((int)(x + cosine * along - sine * across), (int)(y + sine * along + cosine * across));
                var at = ((row & Size - 1) * Size + (column & Size - 1)) * 2;
                var tone = (64 + 92 * share + (across > 0 ? 12 : -12)) * light;
                (pixels[at], pixels[at + 1]) = ((byte)Math.Clamp(tone, 0, 255), number);
            }
        }
    }
}
