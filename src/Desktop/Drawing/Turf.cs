using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of turf from above, which repeats without a seam: short strokes, dark at the root and light at the tip, that lie
/// over one another as the wind has combed them. Between the blades that stand, ground looks like grass by this alone.
/// </summary>
internal static unsafe class Turf
{
    private const int Size = 512;
    private const int Strokes = 4200;

    public static uint Upload()
    {
        var pixels = new byte[Size * Size];
        Array.Fill(pixels, (byte)100);
        var random = new SeededRandom(7);
        for (var i = 0; i < Strokes; i++)
        {
            var (x, y) = (Chance() * Size, Chance() * Size);
            // Neighbours lean the same way.
            var turn = 0.9f * MathF.Sin(x * MathF.Tau / Size + 1) + 0.7f * MathF.Sin(y * MathF.Tau * 2 / Size) + (Chance() - 0.5f) * 1.7f;
            Draw(pixels, x, y, turn, 20 + 24 * Chance(), 2.4f + 2f * Chance(), 0.75f + 0.5f * Chance());
        }
        fixed (byte* first = pixels)
            return RepeatingTexture.Upload(first, Size, PixelFormat.UncompressedGrayscale);

        float Chance() => (float)random.NextDouble();
    }

    private static void Draw(byte[] pixels, float x, float y, float turn, float length, float width, float light)
    {
        var (sine, cosine) = MathF.SinCos(turn);
        for (var along = 0f; along < length; along += 0.7f)
        {
            var share = along / length;
            var half = width * (1 - share * share);
            var tone = (byte)Math.Clamp((62 + 110 * share) * light, 0, 255);
            for (var across = -half; across <= half; across += 0.7f)
            {
                var (column, row) = ((int)(x + cosine * along - sine * across), (int)(y + sine * along + cosine * across));
                pixels[(row & Size - 1) * Size + (column & Size - 1)] = tone;
            }
        }
    }
}
