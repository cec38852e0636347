/*
 * Paints a rock wall by shaking the corners of a grid and filling each cell with two triangles of
 * one tone. Make hands the painting to RepeatingTexture, which runs it on a background task and
 * again when the wanted quality changes. The fixed seed gives the same wall each time, as long as
 * the order of the random draws stays as it is.
 */
using Engine;
using Raylib_cs;
using Corner = Desktop.Drawing.FlatFaces.Corner;

namespace Desktop.Drawing;

/// <summary>A square of a rock wall that repeats without a seam: upright slabs in beds. Holds a slab's tone and how it leans.</summary>
internal static class RockFaces
{
    private const int Size = 2048; // painted; half of it is kept, or slanted edges would have steps
    private const float Metres = 24;
    private const int Columns = 8;
    private const float Out = 1.1f;

    /// <summary>
    /// Must add up to Metres (4.6 + 7.1 + 3.2 + 5.6 + 3.5 = 24), or the last bed wouldn't end where
    /// the first begins anew.
    /// </summary>
    private static readonly float[] beds = [4.6f, 7.1f, 3.2f, 5.6f, 3.5f];

    public static RepeatingTexture Make() => new(() => RepeatingTexture.Halve(Paint(), Size), Size / 2, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var random = new SeededRandom(9);
        var pixels = new byte[Size * Size * 4];
        var faces = new FlatFaces(pixels, Size, Metres);
        var corners = new Corner[beds.Length, Columns];
        var height = 0f;
        for (var bed = 0; bed < beds.Length; bed++)
        {
            for (var column = 0; column < Columns; column++)
            {
                // Runs 0, 0.5, -1, 0.5 and over again, so Columns has to be a multiple of 4 to
                // hide the seam.
                var pillar = column % 2 - 0.5f + 0.5f * (Math.Abs(column % 4 - 2) - 1);
                // Corners move at most 0.675 of a column's 3 metres aside and 1 metre up or down,
                // too little to pass a neighbour even in the bed of 3.2 metres.
                var (x, y) = ((column + (Chance() - 0.5f) * 0.45f) * Metres / Columns, height + (Chance() - 0.5f) * 2);
                corners[bed, column] = new(x, y, Out * (pillar + (Chance() - 0.5f) * 0.5f));
            }
            height += beds[bed];
        }
        for (var bed = 0; bed < beds.Length; bed++)
        {
            for (var column = 0; column < Columns; column++)
            {
                var tone = (byte)(Chance() * byte.MaxValue);
                faces.Draw(At(corners, bed, column), At(corners, bed, column + 1), At(corners, bed + 1, column), tone);
                faces.Draw(At(corners, bed, column + 1), At(corners, bed + 1, column + 1), At(corners, bed + 1, column), tone);
            }
        }
        return pixels;

        float Chance() => (float)random.NextDouble();
    }

    // Beyond the square it begins anew.
    private static Corner At(Corner[,] corners, int bed, int column)
    {
        // Column 8 becomes column 0, moved by 24 metres. Indices must not be negative, as % would
        // keep their sign.
        var corner = corners[bed % beds.Length, column % Columns];
        return corner with { X = corner.X + column / Columns * Metres, Y = corner.Y + bed / beds.Length * Metres };
    }
}
