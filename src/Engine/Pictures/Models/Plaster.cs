/*
 * Replaces the upright faces of a box or tube with a grid of stained corners, then lays flat
 * pieces just before it. The public Lay picks the faces. For each, the private one lays the coat,
 * then streaks under sills, cracks and broken places, cracks and breaks lying farther out so that
 * they don't share a plane with what is beneath. Places are shares of a Panel, so metres are
 * divided by its size first. One Dice per face goes through these steps by ref, so their order
 * decides what each throw is used for.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Lime on a wall: warm here and cool there, what rain has left on it, cracks, and bricks where it has come off.</summary>
internal static class Plaster
{
    private const string Brick = "#a5694b";
    private const string Mortar = "#84684a";
    public const float Nook = 0.3f;
    private const float Lowest = 1; // a wall must be higher than that for frost to have broken its foot
    private const float Cell = 0.8f; // in which its tone hardly changes
    private const float Splashed = 1.1f; // metres

    /// <summary>
    /// The "or" belongs to the pattern, so glow and colour are asked of boxes as well as of tubes.
    /// </summary>
    public static bool IsOn(ModelShape shape) => shape.kind is ShapeKind.Box or ShapeKind.Tube && shape.glow <= 0 && shape.colour.StartsWith("plaster", StringComparison.Ordinal);

    /// <param name="sills">Their lower edges, seen from the shape.</param>
    public static Solid Lay(Solid plain, Vector3 up, List<(Vector3 Left, Vector3 Right)> sills)
    {
        var solid = plain.Copy(isOfOneTone: true);
        // Backwards, because a wall's face is removed and its pieces are added at the end: the
        // indices below stay right, and new pieces aren't plastered again.
        for (var i = solid.Faces.Count - 1; i >= 0; i--)
        {
            var panel = Panel.Standing(solid, solid.Faces[i], up);
            // If up has length one, 0.5 leaves out whatever tilts more than 30 degrees from
            // upright, such as floors and most roofs.
            if (MathF.Abs(Vector3.Dot(panel.Outward, up)) > 0.5f || panel.Height < 0.5f || panel.Width < 0.5f)
                continue;
            solid.Faces.RemoveAt(i);
            Lay(solid, panel, sills);
        }
        return solid;
    }

    private static void Lay(Solid solid, Panel panel, List<(Vector3 Left, Vector3 Right)> sills)
    {
        var (dice, size, depth) = (new Dice(panel.At(0.4f, 0.3f)), new Vector2(panel.Width, panel.Height), 0.003f);
        Coat(solid, panel, Vector2.Zero, Vector2.One, (int)MathF.Ceiling(size.X / Cell), (int)MathF.Ceiling(size.Y / Cell), 0, null);
        foreach (var (from, to) in sills)
        {
            // Find gives null for an end that isn't within this panel and close to it, so sills of
            // other walls drop out. Each streak lies 0.15 mm before the last, since two may
            // overlap.
            if (panel.Find(from) is { } start && panel.Find(to) is { } end)
                Run(solid, panel, Vector2.Min(start, end), Vector2.Max(start, end), ref dice, depth += 0.00015f);
        }
        // One for every 5 square metres begun: 3 m by 2.5 m starts at 1.5, goes on at 0.5, and
        // gets two.
        for (var left = size.X * size.Y * 0.2f; left > 0; left--)
            Crack(solid, panel, ref dice, depth + 0.0015f);
        if (size.Y < Lowest)
            return;
        // A wall 3 m wide starts at 1.26 and gets one, 4 m starts at 1.68 and gets two; below
        // about 0.95 m there is none.
        for (var left = size.X * 0.42f; left > 0.4f; left--)
            Break(solid, panel, ref dice, depth + 0.002f);
    }

    /// <param name="shade">Of each corner, from the lowest row on.</param>
    private static void Coat(Solid solid, Panel panel, Vector2 low, Vector2 high, int columns, int rows, float raised, ReadOnlySpan<float> shade)
    {
        // The faces reckon their corners from here, so nothing else may add points before the grid
        // is complete.
        var first = solid.Points.Count;
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
            {
                var at = low + (high - low) * new Vector2((float)column / columns, (float)row / rows);
                var place = panel.At(at.X, at.Y, raised);
                // The tone comes from the place on the whole wall, for a streak too, so where its
                // shade is 1 it merges into the coat behind.
                solid.Stain(solid.Add(place), ToneAt(place, at.Y * panel.Height, (1 - at.Y) * panel.Height) * (shade.IsEmpty ? 1 : shade[row * (columns + 1) + column]));
            }
        }
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var corner = first + row * (columns + 1) + column;
                solid.FaceTowards(panel.Outward, corner, corner + 1, corner + columns + 2, corner + columns + 1);
            }
        }
    }

    // Walls that meet have the same tone there. Rain has splashed earth against the foot, and eaves keep smoke.
    private static Colour ToneAt(Vector3 place, float above, float below)
    {
        var (old, warm) = (Waves(place * 1.3f), Waves(place * 0.8f + new Vector3(5, 2, 9)));
        // As old runs from -1 to 1, earth reaches 0.5 to 1.4 m up. The clamp has to come before
        // Pow, which gives NaN for a negative number and this exponent.
        var earth = MathF.Pow(Math.Clamp(1 - above / (Splashed * (0.85f + 0.4f * old)), 0, 1), 1.5f);
        var smoke = Math.Clamp(1 - below / 0.8f, 0, 1);
        var light = 0.93f + 0.07f * old - 0.1f * smoke;
        return new Colour(1 + 0.03f * warm - 0.16f * earth, 1 - 0.24f * earth, 1 - 0.09f * warm - 0.36f * earth) * light;
    }

    private static float Waves(Vector3 at) =>
        (MathF.Sin(at.X + 1.7f * MathF.Sin(0.9f * at.Y + 0.4f * at.Z)) + MathF.Sin(at.Z + 1.9f * at.Y + 1.3f * MathF.Sin(1.1f * at.X))) / 2;

    // Water has run down from a sill, most from both its ends.
    private static void Run(Solid solid, Panel panel, Vector2 from, Vector2 to, ref Dice dice, float raised)
    {
        var (left, right) = (0.8f + dice.Around(0.08f), 0.8f + dice.Around(0.08f));
        // Six corners in each of three rows, to match the 5 columns and 2 rows below. The lowest
        // row comes first and is all 1, so the streak fades out downwards.
        ReadOnlySpan<float> shade = [1, 1, 1, 1, 1, 1, 1, left + 0.1f, 0.97f, 0.97f, right + 0.1f, 1, 0.96f, left - 0.06f, 0.8f, 0.8f, right - 0.06f, 0.96f];
        var low = Math.Max(from.Y - (0.95f + dice.Around(0.25f)) / panel.Height, 0);
        Coat(solid, panel, new Vector2(Math.Max(from.X - 0.08f / panel.Width, 0), low), new Vector2(Math.Min(to.X + 0.08f / panel.Width, 1), from.Y), 5, 2, raised, shade);
    }

    private static Vector2 Anywhere(ref Dice dice) => new(0.5f + dice.Around(0.5f), 0.5f + dice.Around(0.5f));

    // Torn plaster has corners.
    private static void Dab(Solid solid, Panel panel, ref Dice dice, Vector2 at, Vector2 half, float raised, float light, string? colour)
    {
        Span<Vector2> outline = stackalloc Vector2[6];
        var (lean, size) = (dice.Around(0.35f), new Vector2(panel.Width, panel.Height));
        for (var i = 0; i < outline.Length; i++)
        {
            // Corners are about 1.05 radians apart. Keep the throw well under half of that, or two
            // could change places and the outline would cross itself.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / outline.Length + dice.Around(0.25f));
            var way = new Vector2(cos, sin) * half * (1 + dice.Around(0.22f));
            // Reckoned in metres, then made a share; the clamp keeps a piece from standing out
            // past the wall's edge.
            outline[i] = Vector2.Clamp(at + (way + new Vector2(0, lean * way.X)) / size, Vector2.Zero, Vector2.One);
        }
        solid.Patch(panel, raised, light, colour, outline);
    }

    private static void Crack(Solid solid, Panel panel, ref Dice dice, float raised)
    {
        var (from, size, wide) = (Anywhere(ref dice), new Vector2(panel.Width, panel.Height), 0.008f);
        for (var i = 0; i < 3; i++)
        {
            var to = Vector2.Clamp(from + new Vector2(dice.Around(0.14f), 0.13f + dice.Around(0.06f)) / size, Vector2.Zero, Vector2.One);
            // Half widths: 8 mm at the start, then 4.8, 2.9 and 1.7. Each piece ends as wide as
            // the next begins, so the joints don't show.
            var (before, after) = (new Vector2(wide / size.X, 0), new Vector2(wide * 0.6f / size.X, 0));
            solid.Patch(panel, raised, 0.62f, null, from - before, from + before, to + after, to - after);
            (from, wide) = (to, wide * 0.6f);
        }
    }

    private static void Break(Solid solid, Panel panel, ref Dice dice, float raised)
    {
        var (size, half) = (new Vector2(panel.Width, panel.Height), new Vector2(0.46f + dice.Around(0.16f), 0.24f + dice.Around(0.06f)));
        // The middle is about 0.34 m above the foot, whatever the wall's height.
        var at = new Vector2(0.5f + dice.Around(0.46f), (0.34f + dice.Around(0.1f)) / size.Y);
        Dab(solid, panel, ref dice, at, half * 1.16f, raised, 0.8f, null); // its torn edge
        Dab(solid, panel, ref dice, at, half, raised + 0.001f, 0.85f, Mortar);
        var brick = new Vector2(0.23f, 0.088f);
        for (var row = -3; row < 4; row++)
        {
            for (var place = -3; place < 4; place++)
            {
                // Odd rows move half a brick aside. This holds below the middle too, as -3 & 1 is
                // 1.
                var middle = new Vector2(place + (row & 1) * 0.5f, row) * brick;
                // Keeps bricks inside the oval of mortar: with half at 0.46, the second to the
                // side is at 1 and drops out, the first at 0.5 stays.
                if ((middle / half).Length() > 0.8f + dice.Around(0.12f))
                    continue;
                // A brick fills 0.86 of its step each way, which leaves about 3 cm of mortar
                // beside it and 1 cm above. One that would cross the wall's edge is left out
                // whole.
                var (low, high) = (at + (middle - brick * 0.44f) / size, at + (middle + brick * 0.42f) / size);
                if (low.X > 0 && low.Y > 0 && high.X < 1 && high.Y < 1)
                    solid.Patch(panel, raised + 0.005f, 1 + dice.Around(0.16f), Brick, low, low with { X = high.X }, high, high with { X = low.X });
            }
        }
    }
}
