using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of broken stone that repeats without a seam: a few large plates that lie over one another. They are higher than wide, lean
/// to one side and have no level edges, or it would be masonry. Holds how a place leans aside and up, the tone of its plate, and how
/// light worn edges and how dark the shade below them is. Both are soft and wide: thin ones would be lines drawn with a ruler.
/// </summary>
internal static class BrokenStone
{
    private const int Size = 512;
    private const int Plates = 40;
    private const float Largest = 0.3f; // half of a plate, as a share of the square
    private const float Smallest = 0.09f;
    private const float Edge = 7; // pixels that weather has worn
    private const float Chipped = 0.3f; // how light those are, and on the lower side how dark
    private const float Joint = 14; // pixels of shade below what lies over another
    private const float Deep = 0.5f;
    private const float Foot = 0.1f; // a plate gets darker towards it
    private const float Splinter = 3; // pixels: no edge is quite straight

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
        return pixels;
    }

    private static void Draw(byte[] pixels, SeededRandom random, float half)
    {
        half *= Size;
        var (middleX, middleY) = (Chance(random) * Size, Chance(random) * Size);
        var (leanAside, leanUp, tone) = (Around(0.45f), Around(0.45f), Around(0.25f));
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
                if (left > -Joint - Splinter)
                    left += Splinter * (2 * Grain.Noise((x + Size) * 24f / Size, (y + Size) * 24f / Size, 24, 6) - 1);
                if (left < -Joint)
                    continue;
                var pixel = pixels.AsSpan(((y & Size - 1) * Size + (x & Size - 1)) * 4, 4);
                var lit = 0.8f * way.Y - 0.45f * way.X; // light above and dark below
                if (left < 0)
                {
                    pixel[3] = Math.Min(pixel[3], ToByte(Deep * Math.Min(lit, 0) * MathF.Pow(1 + Math.Max(left / Joint, -1), 2)));
                    continue;
                }
                var worn = Chipped * Math.Clamp(1 - left / Edge, 0, 1) * Math.Max(lit, -0.3f);
                (pixel[0], pixel[1], pixel[2], pixel[3]) = (ToByte(leanAside), ToByte(leanUp), ToByte(tone + Foot * (y - middleY) / half), ToByte(worn));
            }
        }

        float Around(float most) => (2 * Chance(random) - 1) * most;
    }

    private static float Chance(SeededRandom random) => (float)random.NextDouble();

    private static byte ToByte(float part) => (byte)Math.Clamp(127.5f + 127.5f * part, 0, 255);
}
