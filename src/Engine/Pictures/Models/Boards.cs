/*
 * Tells whether a box counts as planking and builds it as separate boards side by side. Both the
 * test and the sawing take their axes from the same sort, so a box may lie or stand in any
 * direction. Sawing walks across the wide axis, and each board is made about its own centre, then
 * moved into place in one shared solid.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>What is wide and thin was never cut from one tree: several boards, none as long, as wide or as bright as the next.</summary>
internal static class Boards
{
    private const float Thickest = 0.16f;
    private const float Narrowest = 0.3f; // of what has more than one
    public const float Width = 0.2f;
    private const float Gap = 0.008f;
    private const float Worn = 0.01f;

    public static bool AreIn(ModelShape shape)
    {
        var (thick, wide, _) = Sort(shape.size);
        return shape.kind == ShapeKind.Box && shape.size[thick] <= Thickest && shape.size[wide] >= Narrowest;
    }

    /// <summary>None reaches beyond the plain piece.</summary>
    public static Solid Saw(ModelShape shape)
    {
        var (thick, wide, along) = Sort(shape.size);
        var (size, dice, solid) = (shape.size, new Dice(shape.at + shape.size), new Solid());
        // A width of 1 gives five boards; 0.3 still gives two, each narrower than the usual width.
        var count = (int)MathF.Max(MathF.Round(size[wide] / Width), 2);
        var from = 0f;
        for (var i = 1; i <= count; i++)
        {
            // The last cut is exactly 1, so the boards end at the piece's edge whatever the dice
            // gave.
            var to = i == count ? 1 : (i + dice.Around(0.16f)) / count;
            var (low, high) = (-size / 2, size / 2);
            // Grows with the length up to 1.5, where it stays at 0.03.
            var shorter = Math.Min(0.02f * size[along], 0.03f);
            // Each neighbour gives half the gap; the outer edges give none.
            low[wide] += from * size[wide] + (i > 1 ? Gap / 2 : 0);
            high[wide] -= (1 - to) * size[wide] + (i < count ? Gap / 2 : 0);
            low[along] += shorter * (0.5f + dice.Around(0.5f));
            high[along] -= shorter * (0.5f + dice.Around(0.5f));
            var thinner = size[thick] * (0.07f + dice.Around(0.07f));
            low[thick] += thinner;
            high[thick] -= thinner;
            Add(solid, shape, low, high, 1 + dice.Around(0.13f));
            from = to;
        }
        return solid;
    }

    private static void Add(Solid solid, ModelShape shape, Vector3 low, Vector3 high, float light)
    {
        var board = Solid.Box(new ModelShape { kind = ShapeKind.Box, size = high - low }, Worn);
        var first = solid.Points.Count;
        // Moved before tapering, so that the boards follow the taper of the whole shape, not each
        // its own.
        foreach (var point in board.Points)
            solid.Add(Solid.Taper(shape, point + (low + high) / 2));
        solid.LightRest(light);
        foreach (var (a, b, c, d, _) in board.Faces)
            solid.Faces.Add(new Face(first + a, first + b, first + c, first + d, null));
    }

    /// <summary>Its axes from the shortest side to the longest.</summary>
    public static (int Thick, int Wide, int Along) Sort(Vector3 size)
    {
        // Of equal sides the earlier axis counts as thinner. A size of (2, 0.05, 0.4) gives (1, 2,
        // 0).
        var thick = size.X <= size.Y && size.X <= size.Z ? 0 : size.Y <= size.Z ? 1 : 2;
        var (one, other) = ((thick + 1) % 3, (thick + 2) % 3);
        return size[one] <= size[other] ? (thick, one, other) : (thick, other, one);
    }
}
