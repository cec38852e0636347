/*
 * Adds shingles to the sloping faces of a solid, which it changes in place; the roof itself stays
 * beneath them. The public Lay picks the faces, the next divides each into rows and these into
 * shingles, and the last builds one shingle or the dark gap of a missing one. Heights and widths
 * are shares of the Panel.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Lie on roofs in rows, each over the one below. No two are as long, and a few are missing.</summary>
internal static class Shingles
{
    private const float Length = 0.4f;
    private const float Width = 0.34f;
    private const float Lap = 1.3f; // of their length, so far below the next row
    private const float Thickness = 0.05f;

    public static bool AreOn(ModelShape shape) => shape.kind is ShapeKind.Box or ShapeKind.Tube && shape.glow < 0.1f && shape.colour.StartsWith("roof", StringComparison.Ordinal);

    public static void Lay(Solid solid, Vector3 up)
    {
        // Backwards, so that the shingles added at the end aren't taken for roofs themselves.
        for (var i = solid.Faces.Count - 1; i >= 0; i--)
        {
            var panel = Panel.Standing(solid, solid.Faces[i], up);
            // Slopes of about 14 to 78 degrees, if up has length one; flat tops, walls and
            // undersides stay bare.
            if (Vector3.Dot(panel.Outward, up) is > 0.2f and < 0.97f && panel.Height > Length / 2 && panel.Width > Width)
                Lay(solid, panel);
        }
    }

    private static void Lay(Solid solid, Panel panel)
    {
        var dice = new Dice(panel.At(0.3f, 0.4f));
        var rows = Math.Max((int)MathF.Round(panel.Height / Length), 1);
        for (var row = 0; row < rows; row++)
        {
            // With 5 rows, the first goes from 0 to 0.26 and the second starts at 0.2, so 0.06 is
            // covered. The last stops at the ridge.
            var (low, high) = ((float)row / rows, Math.Min((row + Lap) / rows, 1));
            var count = Math.Max(MathF.Round(panel.WidthAt(low) / Width), 1);
            var from = 0f;
            // Odd rows start with half a shingle, so joints don't lie above one another. The last
            // must end at exactly 1, which also ends the loop; the 0.4 keeps it from being a
            // sliver.
            for (var to = row % 2 == 0 ? 1 : 0.5f; from < 1; to++)
            {
                var end = to > count - 0.4f ? 1 : (to + dice.Around(0.16f)) / count;
                Lay(solid, panel, ref dice, new Vector2(from, low), new Vector2(end, high), rows);
                from = end;
            }
        }
    }

    private static void Lay(Solid solid, Panel panel, ref Dice dice, Vector2 low, Vector2 high, int rows)
    {
        var (longer, thick, tone, luck) = (dice.Around(0.13f) / rows, Thickness + dice.Around(0.014f), 1 + dice.Around(0.11f), dice.Around(1));
        if (luck > 0.95f)
        {
            // One sees the dark below it.
            solid.Patch(panel, 0.006f, 0.62f, null, low, low with { X = high.X }, high, high with { X = low.X });
            return;
        }
        var (aslant, gap) = (luck < -0.8f ? dice.Around(0.12f) / rows : 0, 0.03f * (high.X - low.X));
        // A wedge: thick at its lower end, 4 mm at the upper, where the next row covers it. The
        // last two corners lie on the roof, below the thick end.
        Span<int> corners =
        [
            solid.Add(panel.At(low.X + gap, low.Y - longer - aslant, thick)), solid.Add(panel.At(high.X - gap, low.Y - longer + aslant, thick)),
            solid.Add(panel.At(high.X - gap, high.Y, 0.004f)), solid.Add(panel.At(low.X + gap, high.Y, 0.004f)),
            solid.Add(panel.At(low.X + gap, low.Y - longer - aslant)), solid.Add(panel.At(high.X - gap, low.Y - longer + aslant)),
        ];
        // Before the next shingle adds points, or both would get one tone.
        solid.LightRest(tone);
        // Its sides are left out: the next one is there, and a roof has a thousand.
        solid.FaceTowards(panel.Outward, corners[0], corners[1], corners[2], corners[3]);
        // The lower end, turned to look down the slope.
        solid.FaceTowards(panel.At(0.5f, 0) - panel.At(0.5f, 1), corners[0], corners[1], corners[5], corners[4]);
    }
}
