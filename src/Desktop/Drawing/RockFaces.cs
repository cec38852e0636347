using Engine;
using Raylib_cs;
using Corner = Desktop.Drawing.FlatFaces.Corner;

namespace Desktop.Drawing;

/// <summary>
/// A square of a rock wall that repeats without a seam: beds of flat faces, with ledges between them that come and go. Holds
/// a face's tone, whether it is a ledge, and how it leans.
/// </summary>
internal static class RockFaces
{
    private const int Size = 2048; // painted; half of it is kept, or slanted edges would have steps
    private const float Metres = 24;
    private const int Columns = 8;
    private const float Out = 1.1f;

    private static readonly float[] beds = [2.6f, 4.6f, 2.1f, 5.1f, 3.2f, 2.3f, 4.1f];

    public static RepeatingTexture Make() => new(() => RepeatingTexture.Halve(Paint(), Size), Size / 2, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var random = new SeededRandom(9);
        var pixels = new byte[Size * Size * 4];
        var faces = new FlatFaces(pixels, Size, Metres);
        // Of each bed its lower corners, and the edge of the ledge on which it stands.
        var (feet, edges) = (new Corner[beds.Length, Columns], new Corner[beds.Length, Columns]);
        var height = 0f;
        for (var bed = 0; bed < beds.Length; bed++)
        {
            var (from, length) = (Chance() * Columns, 1 + Chance() * 3.5f); // no ledge runs all along the wall
            for (var column = 0; column < Columns; column++)
            {
                var (x, y) = ((column + bed % 2 * 0.4f + (Chance() - 0.5f) * 0.6f) * Metres / Columns, height + (Chance() - 0.5f) * 1.4f);
                var buttress = Math.Abs(column % 4 - 2) - 1;
                var isLedge = (column - from + Columns) % Columns < length;
                var (near, ledge) = (Out * (buttress * 0.9f + Chance() - 0.5f), isLedge ? 0.25f + 0.4f * Chance() : 0);
                edges[bed, column] = new(x, y - ledge, near + ledge * 0.6f);
                feet[bed, column] = new(x, y, near - ledge * 0.6f);
            }
            height += beds[bed];
        }
        for (var bed = 0; bed < beds.Length; bed++)
        {
            for (var column = 0; column < Columns; column++)
            {
                Fill(At(edges, bed, column), At(edges, bed, column + 1), At(feet, bed, column), At(feet, bed, column + 1), byte.MaxValue);
                Fill(At(feet, bed, column), At(feet, bed, column + 1), At(edges, bed + 1, column), At(edges, bed + 1, column + 1), 0);
            }
        }
        return pixels;

        float Chance() => (float)random.NextDouble();

        void Fill(Corner a, Corner b, Corner c, Corner d, byte ledge)
        {
            var (tone, other) = ((byte)(Chance() * byte.MaxValue), (byte)(Chance() * byte.MaxValue));
            if (Chance() < 0.5f)
            {
                faces.Draw(a, b, c, tone, ledge);
                faces.Draw(b, d, c, other, ledge);
            }
            else
            {
                faces.Draw(a, b, d, tone, ledge);
                faces.Draw(a, d, c, other, ledge);
            }
        }
    }

    // Beyond the square it begins anew.
    private static Corner At(Corner[,] corners, int bed, int column)
    {
        var corner = corners[bed % beds.Length, column % Columns];
        return corner with { X = corner.X + column / Columns * Metres, Y = corner.Y + bed / beds.Length * Metres };
    }
}
