using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of broken stone that repeats without a seam: a few large plates that lie over one another. They are higher than wide, lean
/// to one side and have no level edges, or it would be masonry. Holds how a place leans aside and up, how light it is, and how rough.
/// </summary>
internal static class BrokenStone
{
    private const int Size = 512;
    private const int Plates = 60;
    private const float Largest = 0.3f; // half of a plate, as a share of the square
    private const float Smallest = 0.07f;
    private const float Edge = 4; // pixels that weather has worn
    private const float Relief = 0.3f; // how light and dark those are
    private const float Foot = 0.12f; // a plate gets darker towards it
    private const float Splinter = 1.5f; // pixels: no edge is quite straight

    public static RepeatingTexture Make() => new(Paint, Size, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var pixels = new byte[Size * Size * 4];
        Array.Fill(pixels, (byte)128); // the whole face, where nothing has broken out of it
        var random = new SeededRandom(23);
        for (var i = 0; i < Plates; i++)
        {
            // The first belong to the whole face; the others have broken out of it later, in smaller and smaller pieces.
            var largest = Largest * (1 - 0.75f * i / Plates);
            Draw(pixels, random, largest * MathF.Pow(Smallest / largest, Chance(random)));
        }
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
                pixels[(y * Size + x) * 4 + 3] = (byte)(85 * (Rough(x, y, 32) + Rough(x, y, 80) + Rough(x, y, 190)));
        });
        return pixels;

        static float Rough(int x, int y, int cells) => Grain.Noise(x * (float)cells / Size, y * (float)cells / Size, cells, cells);
    }

    private static void Draw(byte[] pixels, SeededRandom random, float half)
    {
        half *= Size;
        var (middleX, middleY) = (Chance(random) * Size, Chance(random) * Size);
        var (leanAside, leanUp, tone) = (Around(0.45f), Around(0.45f), Around(0.2f));
        Span<Vector3> sides = stackalloc Vector3[7];
        for (var i = 0; i < sides.Length; i++)
        {
            var (up, aside) = MathF.SinCos((i + 0.5f + Around(0.35f)) * MathF.Tau / sides.Length);
            sides[i] = new Vector3(aside, up, half * (1 + Around(0.2f)) * MathF.Sqrt(0.4f * aside * aside + 1.3f * up * up + 0.5f * aside * up));
        }
        var around = (int)(half * 2) + 1;
        for (var y = (int)middleY - around; y <= middleY + around; y++)
        {
            for (var x = (int)middleX - around; x <= middleX + around; x++)
            {
                var (left, way) = (float.MaxValue, default(Vector3));
                foreach (var side in sides)
                {
                    var inside = side.Z - (x - middleX) * side.X - (y - middleY) * side.Y;
                    if (inside < left)
                        (left, way) = (inside, side);
                }
                if (left > -Splinter)
                    left += Splinter * (2 * Grain.Noise((x + Size) * 24f / Size, (y + Size) * 24f / Size, 24, 6) - 1);
                if (left < 0)
                    continue;
                var worn = Relief * Math.Clamp(1 - left / Edge, 0, 1) * (0.8f * way.Y - 0.45f * way.X); // light above and dark below
                var pixel = pixels.AsSpan(((y & Size - 1) * Size + (x & Size - 1)) * 4, 3);
                (pixel[0], pixel[1], pixel[2]) = (ToByte(leanAside), ToByte(leanUp), ToByte(tone + Foot * (y - middleY) / half + worn));
            }
        }

        float Around(float most) => (2 * Chance(random) - 1) * most;
    }

    private static float Chance(SeededRandom random) => (float)random.NextDouble();

    private static byte ToByte(float part) => (byte)Math.Clamp(127.5f + 127.5f * part, 0, 255);
}
