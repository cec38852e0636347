/*
 * Draws the icon of every item that has a modelled one as small as in a list, and checks that no
 * two look nearly the same. Draw reduces each picture to coarse cells over a dark ground, and
 * Compare gives the average difference of two such grids, at the best of nine shifts. Pairs below
 * LeastApart are reported together. Items that share a sprite count as one, as the sprites are
 * made distinct first.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Presentation;

public sealed class ThingPictureTests : EngineTest
{
    private const int Size = 40; // as in a list
    private const int Cells = 20;
    private const float Ground = 30;

    /// <summary>Of 255, on average where either of two shows anything. Two swords with other hilts differ by some 15.</summary>
    private const float LeastApart = 11;

    [Fact]
    public void Things_can_be_told_apart_in_a_list()
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var pictures = Assets.LoadAll<BaseItem>("items").Select(item => item.Icon).OfType<Sprite>().Where(icon => icon.model is not null).Distinct()
            .Select(icon => (icon.Name, Look: Draw(icon))).ToArray();
        Assert.True(pictures.Length > 100);
        // Looks are arrays and compared by reference, so the skipping starts just after the
        // picture itself: each pair comes up once and none with itself.
        var alike = (from one in pictures
                     from other in pictures.SkipWhile(entry => entry.Look != one.Look).Skip(1)
                     let apart = Compare(one.Look, other.Look)
                     where apart < LeastApart
                     select $"{one.Name} and {other.Name}: {apart:0.0}").ToArray();
        Assert.True(alike.Length == 0, string.Join('\n', alike));
    }

    // Coarser than pixels, which the eye doesn't compare.
    private static Vector3[] Draw(Sprite icon)
    {
        var cells = new Vector3[Cells * Cells];
        var pixels = PortraitPainter.Draw(icon, Size, Size);
        const int Each = Size / Cells;
        for (var i = 0; i < pixels.Length; i++)
        {
            // Finds the cell of a pixel. Pixel 85 is in row 2 and column 5, so with two pixels to
            // a cell it falls into row 1, column 2: cell 22.
            var (pixel, at) = (pixels[i], i / Size / Each * Cells + i % Size / Each);
            var shown = new Vector3(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255);
            // The top byte is the opacity. Each of a cell's four pixels adds a quarter, and a
            // fully transparent cell ends as the ground, 30.
            cells[at] += Vector3.Lerp(new(Ground), shown, (pixel >> 24) / 255f) / (Each * Each);
        }
        return cells;
    }

    // Moved by a cell they are still alike.
    private static float Compare(Vector3[] one, Vector3[] other)
    {
        var least = float.MaxValue;
        for (var y = -1; y <= 1; y++)
        {
            for (var x = -1; x <= 1; x++)
                least = Math.Min(least, Compare(one, other, x, y));
        }
        return least;
    }

    private static float Compare(Vector3[] one, Vector3[] other, int x, int y)
    {
        var (sum, count) = (0f, 0);
        for (var i = 0; i < one.Length; i++)
        {
            var (column, row) = (i % Cells + x, i / Cells + y);
            // What a shift brings in from beyond the edge counts as bare ground.
            var moved = column is >= 0 and < Cells && row is >= 0 and < Cells ? other[row * Cells + column] : new(Ground);
            // Cells that are nearly bare in both are left out, otherwise the empty surroundings of
            // two thin things would make them look alike.
            if (Measure(one[i], new(Ground)) < 7 && Measure(moved, new(Ground)) < 7)
                continue;
            sum += Measure(one[i], moved);
            count++;
        }
        // Two empty pictures leave count at 0; the division by 1 then gives 0, so they count as
        // alike.
        return sum / Math.Max(1, count);
    }

    private static float Measure(Vector3 one, Vector3 other) => Vector3.Dot(Vector3.Abs(one - other), Vector3.One) / 3;
}
