/*
 * Covers both faces of a thatched sheet with overlapping patches, which Lay scatters by dice over
 * the extent of the outline and adds to the solid it is given; IsIn tells which shapes qualify.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Thatch from near: bundles of stalks in several tones, whose ends hang out below.</summary>
internal static class Straw
{
    private const float Apart = 0.055f; // square metres for each bundle

    public static bool IsIn(ModelShape shape) => shape.kind == ShapeKind.Sheet && shape.colour.StartsWith("thatch", StringComparison.Ordinal);

    public static void Lay(ModelShape shape, Solid solid)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in shape.outline)
            (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
        (low, high) = (low * new Vector2(shape.size.X, shape.size.Y), high * new Vector2(shape.size.X, shape.size.Y));
        var (dice, size) = (new Dice(shape.at), high - low);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var panel = Panel.Upright(low, size, side * shape.size.Z / 2);
            var raised = 0.004f;
            // One bundle for each 0.055 begun: a sheet of 3 by 2 metres gives 109.09, so 110 on
            // each side.
            for (var left = size.X * size.Y / Apart; left > 0; left--)
            {
                var (half, wide) = ((0.24f + dice.Around(0.1f)) / size.Y, (0.035f + dice.Around(0.015f)) / size.X);
                var (across, up) = (0.5f + dice.Around(0.5f - wide), 0.5f + dice.Around(0.5f));
                // As shares of the height: the lower end may pass the edge by 0.04, the upper one
                // stops at the top.
                var (from, to) = (Math.Max(up - half, -0.04f), Math.Min(up + half, 1));
                // Each bundle lies a little above the last, or they would flicker where they
                // overlap in one plane.
                solid.Patch(panel, raised += 0.00003f, 1 + dice.Around(0.2f), null,
                    new Vector2(across - wide * 0.5f, from), new Vector2(across + wide * 0.4f, from + 0.03f), new Vector2(across + wide, to), new Vector2(across - wide, to));
            }
        }
    }
}
