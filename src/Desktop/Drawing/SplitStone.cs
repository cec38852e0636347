using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of what one sees of rock from near, which repeats without a seam: clefts along two directions, and ledges that are light
/// above and from which water has drawn streaks down the wall. None of them goes all around a stone, or it would be masonry. Holds how
/// light a place is, and where moss has taken hold.
/// </summary>
internal static class SplitStone
{
    private const int Size = 512;
    private const int Clefts = 5;
    private const int Ledges = 7;
    private const float Kink = 0.014f; // as a share of the square: stone breaks in straight pieces
    private const float Piece = 0.07f;
    private const float Turned = 0.2f; // how dark one side of a cleft is, which looks another way
    private const float Gap = 5; // pixels that get dark softly: a thin line would be a scratch
    private const float Deep = 0.28f;
    private const float Lip = 7; // pixels
    private const float MossEdge = 40; // pixels in which it gets thicker
    private const float Damp = 0.32f;
    private const float Drip = 0.3f; // how far streaks run, as a share of the square

    private static readonly float[] directions = [1.42f, 1.78f]; // up; along more they would be scratches

    public static RepeatingTexture Make() => new(Paint, Size, PixelFormat.UncompressedGrayAlpha);

    private static byte[] Paint()
    {
        var (light, grown) = (new float[Size * Size], new float[Size * Size]);
        var random = new SeededRandom(31);
        for (var i = 0; i < Clefts; i++)
            Split(light, random, directions[i % directions.Length] + Around(random, 0.09f));
        for (var i = 0; i < Ledges; i++)
            Break(light, grown, random, i % 3 > 0);
        var pixels = new byte[Size * Size * 2];
        for (var i = 0; i < light.Length; i++)
            (pixels[i * 2], pixels[i * 2 + 1]) = (ToByte(0.5f + 0.5f * light[i]), ToByte(grown[i]));
        return pixels;
    }

    private static void Split(float[] light, SeededRandom random, float direction)
    {
        var half = Size * (0.1f + 0.2f * Chance(random));
        var side = Chance(random) < 0.5f ? -1 : 1;
        Along(random, half, direction, Size * 0.1f, (at, off, share) =>
        {
            off *= side;
            if (off < 0)
                light[at] -= Turned * share * Math.Clamp(1 + off / (Size * 0.07f), 0, 1);
            light[at] -= Deep * Open(at) * share * Math.Clamp(1 - Math.Abs(off) / (Gap * MathF.Sqrt(share)), 0, 1);
        });
    }

    private static void Break(float[] light, float[] grown, SeededRandom random, bool isGrown)
    {
        var half = Size * (0.1f + 0.17f * Chance(random));
        Along(random, half, Around(random, 0.16f) - 0.05f, Size * 1.5f * Drip, (at, off, share) =>
        {
            var lip = Lip * MathF.Sqrt(share);
            var streaks = Grain.Noise(at % Size * 48f / Size, 0.5f, 48, 9);
            var blades = Grain.Noise(at % Size * 128f / Size, 0.5f, 128, 4) * Math.Clamp(4 * Grain.Noise(at % Size * 14f / Size, 0.5f, 14, 6) - 0.7f, 0, 1.3f);
            if (off >= 0)
                light[at] += 0.13f * Math.Clamp((1.6f * streaks * lip - off) / 2, 0, 1);
            else
                light[at] -= Deep * Open(at) * share * MathF.Exp(off / 5) + Damp * share * streaks * Math.Clamp(1 + off / (Size * Drip * (0.5f + streaks)), 0, 1);
            if (isGrown)
                grown[at] = Math.Max(grown[at], Math.Clamp(Math.Min(2 * lip * share - 3 * off, off + 110 * share * blades * (0.3f + streaks)) / MossEdge, 0, 1));
        });
    }

    // Whatever lies beside a broken line: how far off it is, and how much of the line is there, which gets thin towards its ends.
    private static void Along(SeededRandom random, float half, float direction, float beside, Action<int, float, float> paint)
    {
        var (middleX, middleY) = (Chance(random) * Size, Chance(random) * Size);
        var (up, aside) = MathF.SinCos(direction);
        var row = random.Next(0, 64);
        var around = (int)(half + beside);
        for (var y = (int)middleY - around; y <= middleY + around; y++)
        {
            for (var x = (int)middleX - around; x <= middleX + around; x++)
            {
                var (fromX, fromY) = (x - middleX, y - middleY);
                var along = (fromX * aside + fromY * up) / half;
                var off = fromY * aside - fromX * up;
                if (Math.Abs(along) >= 1 || Math.Abs(off) > beside)
                    continue;
                var piece = 16 + along * half / (Size * Piece);
                off += Size * Kink * float.Lerp(Grain.Noise((int)piece, row, 64, 5), Grain.Noise((int)piece + 1, row, 64, 5), piece % 1);
                paint((y & Size - 1) * Size + (x & Size - 1), off, 1 - along * along);
            }
        }
    }

    // Here and there a crack has closed: whole ones would be a net.
    private static float Open(int at) => Math.Clamp(5 * Grain.Noise(at % Size * 18f / Size, at / Size * 18f / Size, 18, 8) - 1.9f, 0, 1);

    private static float Chance(SeededRandom random) => (float)random.NextDouble();

    private static float Around(SeededRandom random, float most) => (2 * Chance(random) - 1) * most;

    private static byte ToByte(float part) => (byte)Math.Clamp(255 * part, 0, 255);
}
