using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// What blows and frost have left of a boulder's side: flat faces as wide as a hand or an arm that meet in crisp edges. Each blow takes what
/// stands out most around it, so that all faces belong to one body. It holds the same as <see cref="BrokenStone"/>.
/// </summary>
internal static class ChippedStone
{
    private const int Size = StoneRelief.Size;
    private const float Pixel = 5f / Size; // metres

    private const int Blows = 110;
    private const float Largest = 1.15f; // metres, from its middle
    private const float Smallest = 0.2f;
    private const float Beyond = 0.6f; // metres, and no blow takes anything
    private const int Sides = 5;
    private const int Coarse = 4; // pixels: one of so many tells how a place lies

    public static RepeatingTexture Make() => new(Paint, Size, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var heights = new float[Size * Size];
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
                heights[StoneRelief.At(x, y)] = 0.6f * Noise(x, y, 5) + 0.15f * Noise(x, y, 11);
        });
        var random = new SeededRandom(5);
        for (var i = 0; i < Blows; i++)
            Strike(heights, float.Lerp(Largest, Smallest, MathF.Pow(i / (Blows - 1f), 0.8f)) * Between(random, 0.7f, 1.3f), random);
        var (soft, near, wide) = (StoneRelief.Blur(heights, 1), StoneRelief.Blur(heights, 10), StoneRelief.Blur(heights, 60));
        var pixels = new byte[heights.Length * 4];
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                var at = StoneRelief.At(x, y);
                var rise = new Vector2(soft[StoneRelief.At(x + 1, y)] - soft[StoneRelief.At(x - 1, y)], soft[StoneRelief.At(x, y + 1)] - soft[StoneRelief.At(x, y - 1)]) / (2 * Pixel);
                rise /= 1 + 1.2f * rise.Length(); // the sides of notches would be black bars
                var deep = Math.Clamp((heights[at] - near[at]) * 5, -0.35f, 0) + Math.Clamp((heights[at] - wide[at]) * 0.9f, -0.3f, 0.12f);
                (pixels[at * 4], pixels[at * 4 + 1]) = (ToByte(-rise.X), ToByte(-rise.Y));
                (pixels[at * 4 + 2], pixels[at * 4 + 3]) = (ToByte(deep - 0.2f * rise.Y), ToByte(Math.Clamp((soft[at] - near[at]) * 7, 0, 0.3f)));
            }
        });
        return pixels;
    }

    private static void Strike(float[] heights, float reach, SeededRandom random)
    {
        var (middleX, middleY, around) = (random.Next(0, Size), random.Next(0, Size), Math.Min((int)((reach + Beyond) / Pixel), Size / 2 - 1));
        // The plane in which the stone lies there, and how much of it stands out.
        var (count, sum, squares, spread, slope) = (0, 0f, 0f, 0f, Vector2.Zero);
        for (var y = -around; y <= around; y += Coarse)
        {
            for (var x = -around; x <= around; x += Coarse)
            {
                var way = new Vector2(x, y) * Pixel;
                if (way.LengthSquared() > reach * reach)
                    continue;
                var height = heights[StoneRelief.At(middleX + x, middleY + y)];
                (count, sum, squares) = (count + 1, sum + height, squares + height * height);
                (spread, slope) = (spread + way.X * way.X, slope + way * height);
            }
        }
        slope /= spread;
        var middle = sum / count;
        var rough = MathF.Sqrt(Math.Max(squares / count - middle * middle - slope.LengthSquared() * spread / count, 0));
        middle += rough * Between(random, -0.1f, 1);
        slope = 0.9f * slope + new Vector2(Between(random, -0.15f, 0.15f), Between(random, -0.15f, 0.15f));
        var first = Between(random, 0, MathF.Tau);
        var sides = new Vector3[Sides];
        for (var i = 0; i < Sides; i++)
        {
            var (sine, cosine) = MathF.SinCos(first + (i + Between(random, -0.2f, 0.2f)) * MathF.Tau / Sides);
            sides[i] = new Vector3(cosine, sine, reach * Between(random, 0.55f, 1));
        }
        Parallel.For(-around, around + 1, y =>
        {
            for (var x = -around; x <= around; x++)
            {
                var (at, way, beyond) = (StoneRelief.At(middleX + x, middleY + y), new Vector2(x, y) * Pixel, 0f);
                foreach (var side in sides)
                    beyond = Math.Max(beyond, way.X * side.X + way.Y * side.Y - side.Z);
                heights[at] = Math.Min(heights[at], middle + Vector2.Dot(slope, way) + 0.7f * beyond + 3 * beyond * beyond);
            }
        });
    }

    private static float Between(SeededRandom random, float least, float most) => float.Lerp(least, most, (float)random.NextDouble());

    private static float Noise(int x, int y, int cells) => Grain.Noise(x * cells / (float)Size, y * cells / (float)Size, cells, cells);

    private static byte ToByte(float part) => (byte)Math.Clamp(127.5f + 127.5f * part, 0, 255);
}
