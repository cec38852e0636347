using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of dried ground that repeats without a seam: plates of earth, each tilted its own way, with cracks between them.
/// Holds how near a crack is, the plate's tone, and how it leans.
/// </summary>
internal static class Crust
{
    private const int Size = 512;
    private const int Cells = 9;

    public static RepeatingTexture Make() => new(Paint, Size, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var random = new SeededRandom(5);
        var plates = new Plate[Cells * Cells];
        for (var i = 0; i < plates.Length; i++)
            plates[i] = new(i % Cells + Chance(), i / Cells + Chance(), ToByte(Chance()), ToByte(Chance()), ToByte(Chance()));
        var pixels = new byte[Size * Size * 4];
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
                Paint(pixels.AsSpan((y * Size + x) * 4, 4), plates, x * Cells / (float)Size, y * Cells / (float)Size);
        });
        return pixels;

        float Chance() => (float)random.NextDouble();
    }

    private static void Paint(Span<byte> pixel, Plate[] plates, float x, float y)
    {
        var (nearest, next, own) = (float.MaxValue, float.MaxValue, default(Plate));
        for (var row = (int)y - 2; row <= (int)y + 2; row++)
        {
            for (var column = (int)x - 2; column <= (int)x + 2; column++)
            {
                var (atColumn, atRow) = ((column + Cells) % Cells, (row + Cells) % Cells);
                var plate = plates[atRow * Cells + atColumn];
                var (wide, high) = (plate.X + column - atColumn - x, plate.Y + row - atRow - y);
                var distance = MathF.Sqrt(wide * wide + high * high);
                if (distance < nearest)
                    (nearest, next, own) = (distance, nearest, plate);
                else
                    next = Math.Min(next, distance);
            }
        }
        (pixel[0], pixel[1], pixel[2], pixel[3]) = (ToByte((next - nearest) * 2), own.Tone, own.LeanX, own.LeanY);
    }

    private static byte ToByte(float share) => (byte)(Math.Min(share, 1) * 255);

    private readonly record struct Plate(float X, float Y, byte Tone, byte LeanX, byte LeanY);
}
