using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of turf from above, which repeats without a seam: short broad leaves with a fold, dark at the root and light at
/// the tip, that lie over one another. Each also has a number of its own, by which it takes one colour as a whole. The middle
/// two channels hold what trees have let fall on it: each leaf's own number, 0 between them, and how light it is there.
/// </summary>
internal static class Turf
{
    private const int Size = 512;
    private const int Leaves = 3400;
    private const int Fallen = 1150;
    private const byte LeastNumber = 70; // of a fallen leaf
    private const int Shade = 3; // pixels

    public static RepeatingTexture Make() => new(Paint, Size, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < pixels.Length; i += 4)
            (pixels[i], pixels[i + 2], pixels[i + 3]) = (100, 128, 100);
        var random = new SeededRandom(7);
        for (var i = 0; i < Leaves; i++)
        {
            var (x, y) = (Chance() * Size, Chance() * Size);
            // Neighbours lean the same way.
            var turn = 0.9f * MathF.Sin(x * MathF.Tau / Size + 1) + 0.7f * MathF.Sin(y * MathF.Tau * 2 / Size) + (Chance() - 0.5f) * 2.6f;
            Draw(pixels, x, y, turn, 22 + 20 * Chance(), 3.6f + 2.4f * Chance(), 0.8f + 0.4f * Chance(), (byte)(255 * Chance()));
        }
        for (var i = 0; i < Fallen; i++)
            DrawFallen(pixels, Chance() * Size, Chance() * Size, Chance() * MathF.Tau, 22 + 16 * Chance(), (byte)(LeastNumber + (255 - LeastNumber) * Chance()));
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
                var at = At(x + cosine * along - sine * across, y + sine * along + cosine * across);
                var tone = (64 + 92 * share + (across > 0 ? 12 : -12)) * light;
                (pixels[at], pixels[at + 3]) = ((byte)Math.Clamp(tone, 0, 255), number);
            }
        }
    }

    // Broad, with a point and a stalk, and a fold that has a light side. It shades what it lies on, or a heap would be one brown.
    private static void DrawFallen(byte[] pixels, float x, float y, float turn, float length, byte number)
    {
        var (sine, cosine) = MathF.SinCos(turn);
        for (var pass = 0; pass < 2; pass++)
        {
            for (var along = 0f; along < length; along += 0.7f)
            {
                var share = along / length;
                var half = Math.Max(0.36f * length * MathF.Sin(MathF.PI * MathF.Pow(Math.Max(share - 0.12f, 0) / 0.88f, 0.7f)), 0.7f);
                for (var across = -half; across <= half; across += 0.7f)
                {
                    var (column, row) = (x + cosine * along - sine * across, y + sine * along + cosine * across);
                    var at = pass == 0 ? At(column + Shade, row + Shade) : At(column, row);
                    if (pass == 0)
                        pixels[at + 2] = Math.Min(pixels[at + 2], (byte)70);
                    else
                        (pixels[at + 1], pixels[at + 2]) = (number, (byte)(MathF.Abs(across) < 0.8f ? 105 : (across > 0 ? 165 : 125) - 30 * share));
                }
            }
        }
    }

    private static int At(float column, float row) => (((int)MathF.Floor(row) & Size - 1) * Size + ((int)MathF.Floor(column) & Size - 1)) * 4;
}
