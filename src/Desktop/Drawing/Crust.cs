/*
 * Paints the ground texture in two layers that share one pixel array. DrawFaces goes first and
 * hands the array to FlatFaces; then Paint sets the first two bytes of each pixel from the nearest
 * plates and leaves the other two alone. Both wrap their neighbours around the edge, which keeps
 * the seam away. All random numbers come from one seeded sequence, so drawing them in another
 * order changes the whole pattern.
 */
using Engine;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square of bare ground that repeats without a seam: small plates of dried earth, and far larger flat faces. Holds how near a
/// crack is, the plate's tone, and how the face leans.
/// </summary>
internal static class Crust
{
    private const int Size = 512;
    private const float Metres = 9;
    private const int Cells = 26;
    /// <summary>
    /// Must be even: every other row is shifted, and the last one has to meet the first.
    /// </summary>
    private const int Faces = 8;
    private const float Rough = 0.7f; // metres

    public static RepeatingTexture Make() => new(Paint, Size, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var random = new SeededRandom(5);
        var plates = new Plate[Cells * Cells];
        for (var i = 0; i < plates.Length; i++)
            plates[i] = new(i % Cells + Chance(), i / Cells + Chance(), ToByte(Chance()));
        var pixels = new byte[Size * Size * 4];
        DrawFaces(new FlatFaces(pixels, Size, Metres), random);
        // Rows may run side by side, as each writes only its own pixels and the plates are only
        // read.
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
                Paint(pixels.AsSpan((y * Size + x) * 4, 2), plates, x * Cells / (float)Size, y * Cells / (float)Size);
        });
        return pixels;

        float Chance() => (float)random.NextDouble();
    }

    private static void DrawFaces(FlatFaces faces, SeededRandom random)
    {
        const float width = Metres / Faces;
        var corners = new FlatFaces.Corner[Faces * Faces];
        // Stray stays within 0.3 either way, so heights span Rough in all, from -0.35 to 0.35.
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new((i % Faces + i / Faces % 2 * 0.5f + Stray()) * width, (i / Faces + Stray()) * width, Stray() * Rough / 0.6f);
        for (var row = 0; row < Faces; row++)
        {
            for (var column = 0; column < Faces; column++)
            {
                var (a, b, c, d) = (At(column, row), At(column + 1, row), At(column, row + 1), At(column + 1, row + 1));
                // Rows stand aside by half a face in turn.
                faces.Draw(a, b, row % 2 == 0 ? c : d);
                faces.Draw(row % 2 == 0 ? b : a, d, c);
            }
        }

        float Stray() => ((float)random.NextDouble() - 0.5f) * 0.6f;

        FlatFaces.Corner At(int column, int row)
        {
            var corner = corners[row % Faces * Faces + column % Faces];
            // Column 8 is corner 0 moved on by 9 metres; unmoved, the last face would stretch back
            // across the square.
            return corner with { X = corner.X + column / Faces * Metres, Y = corner.Y + row / Faces * Metres };
        }
    }

    private static void Paint(Span<byte> pixel, Plate[] plates, float x, float y)
    {
        var (nearest, next, own) = (float.MaxValue, float.MaxValue, default(Plate));
        for (var row = (int)y - 2; row <= (int)y + 2; row++)
        {
            for (var column = (int)x - 2; column <= (int)x + 2; column++)
            {
                // Cells is added first because % keeps the sign: column -1 becomes 25, and the
                // shift below brings that plate back to the left of the edge.
                var (atColumn, atRow) = ((column + Cells) % Cells, (row + Cells) % Cells);
                var plate = plates[atRow * Cells + atColumn];
                var (wide, high) = (plate.X + column - atColumn - x, plate.Y + row - atRow - y);
                var distance = MathF.Sqrt(wide * wide + high * high);
                // The former nearest becomes the next. Where both are equally far runs a crack, 0;
                // distances of 0.25 and 0.5 give 127, and a difference of half a cell or more
                // gives 255.
                if (distance < nearest)
                    (nearest, next, own) = (distance, nearest, plate);
                else
                    next = Math.Min(next, distance);
            }
        }
        (pixel[0], pixel[1]) = (ToByte((next - nearest) * 2), own.Tone);
    }

    /// <summary>
    /// Only the upper end is held, so a share must not be negative.
    /// </summary>
    private static byte ToByte(float share) => (byte)(Math.Min(share, 1) * 255);

    private readonly record struct Plate(float X, float Y, byte Tone);
}
