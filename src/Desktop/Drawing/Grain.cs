/*
 * Paints one 256 by 256 RGBA picture on the CPU and hands the painter to a repeating texture. Each
 * channel holds an independent pattern: red and green get value noise from 8 cells upwards, blue
 * gets flecks on a middle grey, alpha gets broader noise from 4 cells. Everything wraps at the
 * edges, the noise by taking its lattice modulo the cell count and the flecks by masking their
 * coordinates. The seeds are constants, and changing one alters only the pattern drawn from it.
 */
using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of chance that repeats without a seam: two soft fields for whatever strays, flecks like small leaves and
/// stones, and broad patches. Far away its pixels melt into grey by themselves.
/// </summary>
internal static class Grain
{
    /// <summary>
    /// Must stay a power of two, since Scatter wraps coordinates with a bit mask of Size - 1.
    /// </summary>
    private const int Size = 256;
    private const int Flecks = 900;

    public static RepeatingTexture Make() => new(Paint, Size, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var pixels = new byte[Size * Size * 4];
        Fill(pixels, 0, 8, 1);
        Fill(pixels, 1, 8, 2);
        Scatter(pixels, 2);
        Fill(pixels, 3, 4, 3);
        return pixels;
    }

    // Waves of chance, each half as wide and high as the one before.
    private static void Fill(byte[] pixels, int channel, int cells, int seed)
    {
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                var (sum, weight) = (0f, 0f);
                for (var octave = 0; octave < 3; octave++)
                {
                    // Doubling a whole number of cells keeps it whole, so each octave ends exactly
                    // where it begins. From 8 cells the octaves have 8, 16 and 32, weighted 1, 0.5
                    // and 0.25; dividing by their sum of 1.75 brings the result back to 0 to 1.
                    var across = cells << octave;
                    sum += Noise(x * across / (float)Size, y * across / (float)Size, across, seed + octave * 7) / (1 << octave);
                    weight += 1f / (1 << octave);
                }
                pixels[(y * Size + x) * 4 + channel] = (byte)(sum / weight * 255);
            }
        }
    }

    private static void Scatter(byte[] pixels, int channel)
    {
        for (var i = channel; i < pixels.Length; i += 4)
            pixels[i] = 128;
        var random = new SeededRandom(11);
        for (var i = 0; i < Flecks; i++)
        {
            var (middleX, middleY) = ((float)random.NextDouble() * Size, (float)random.NextDouble() * Size);
            var (sine, cosine) = MathF.SinCos((float)random.NextDouble() * MathF.Tau);
            var length = 1.8f + 3.6f * MathF.Pow((float)random.NextDouble(), 2);
            var width = length * (0.4f + 0.4f * (float)random.NextDouble());
            // Just over half are darker than the ground, 58 to 128, the others lighter, up to 218.
            // Where flecks overlap, the later one wins.
            var light = (byte)(random.NextDouble() < 0.55 ? 128 - 70 * random.NextDouble() : 128 + 90 * random.NextDouble());
            for (var y = (int)(middleY - length); y <= middleY + length; y++)
            {
                for (var x = (int)(middleX - length); x <= middleX + length; x++)
                {
                    var (u, v) = (x - middleX, y - middleY);
                    // Turned into the fleck's own axes and divided by its half length and half
                    // width, so the ellipse becomes a unit circle.
                    var (along, across) = ((u * cosine + v * sine) / length, (v * cosine - u * sine) / width);
                    if (along * along + across * across < 1)
                        pixels[((y & Size - 1) * Size + (x & Size - 1)) * 4 + channel] = light;
                }
            }
        }
    }

    /// <summary>0 to 1, and again the same after so many cells.</summary>
    public static float Noise(float x, float y, int cells, int seed)
    {
        var (column, row) = ((int)x, (int)y);
        // Easing the fractions makes the slope zero at cell borders, which would otherwise show as
        // creases. The cast cuts towards zero, so x and y must not be negative.
        var (u, v) = (x - column, y - row);
        (u, v) = (u * u * (3 - 2 * u), v * v * (3 - 2 * v));
        var low = float.Lerp(Chance(column, row), Chance(column + 1, row), u);
        var high = float.Lerp(Chance(column, row + 1), Chance(column + 1, row + 1), u);
        return float.Lerp(low, high, v);

        float Chance(int column, int row)
        {
            // The products exceed an int and are meant to wrap around. The modulo makes column 8
            // of 8 equal column 0.
            var hash = (uint)(column % cells * 374761393 + row % cells * 668265263 + seed * 974711);
            hash = (hash ^ hash >> 13) * 1274126177;
            return ((hash ^ hash >> 16) & 0xffff) / 65535f;
        }
    }
}
