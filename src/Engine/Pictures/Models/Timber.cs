/*
 * Gives the plain solid of a wooden shape its detail by laying thin lighter or darker patches just
 * above its faces. Hew does this for the shapes that IsOf describes: it picks the solid to work on
 * and goes over its faces, where Clad puts boards on broad ones and Carve puts splits and pegs on
 * long narrow ones. Positions on a panel run from 0 to 1 both ways, so lengths in metres are first
 * divided by its width or height. The dice start from a point of the panel, which ties the marks
 * to its place.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Beams and boards from near: grain along them, edges that an axe has taken, pegs where beams meet, and joints in walls of planks.</summary>
internal static class Timber
{
    private const float Shortest = 0.7f;
    private const float ShortestLog = 0.3f;
    private const float Plank = 0.32f;
    private const float LongestPlank = 1.6f;
    private const float Uneven = 0.26f; // of its width, by which a board is wider or narrower than the next
    private const float Wide = 0.42f; // and nobody has a board of that width
    private const float Worn = 0.016f; // how far an edge of something wide is gone
    private const float Widest = 0.8f; // of what one tree can give
    private static readonly string[] woods = ["beam", "wood", "log", "plank", "door"];

    /// <summary>
    /// A box needs one long side, or all sides above Wide: a cube of 0.5 passes by its shortest
    /// side although none exceeds Shortest. A tube's length is measured between the centres of its
    /// first and last rings.
    /// </summary>
    public static bool IsOf(ModelShape shape) => shape.glow <= 0 && !shape.grown && IsWood(shape.colour) && shape.kind switch
    {
        ShapeKind.Box => Math.Max(shape.size.X, Math.Max(shape.size.Y, shape.size.Z)) > Shortest || Math.Min(shape.size.X, Math.Min(shape.size.Y, shape.size.Z)) > Wide || Boards.AreIn(shape),
        ShapeKind.Tube => Coopery.Made(shape) || Vector3.Distance(shape.rings[0].Centre, shape.rings[^1].Centre) > ShortestLog && shape.rings.Max(ring => ring.Radius) > 0.08f || IsHoop(shape),
        _ => false,
    };

    public static bool IsWood(string colour) => Array.Exists(woods, wood => colour.StartsWith(wood, StringComparison.Ordinal));

    /// <summary>
    /// The result may be plain itself, changed in place, or a new solid, so a caller must go on
    /// with what is returned.
    /// </summary>
    public static Solid Hew(ModelShape shape, Solid plain, Vector3 up)
    {
        if (shape.kind == ShapeKind.Tube)
        {
            if (Coopery.Made(shape))
            {
                Coopery.Join(shape, plain);
                return plain;
            }
            if (!IsHoop(shape))
                LogEnds.Cut(shape, plain);
        }
        if (HewnBeam.Is(shape))
        {
            var beam = HewnBeam.Make(shape);
            foreach (var face in plain.Faces)
                Carve(beam, Panel.Lengthwise(plain, face), isPegged: true);
            return beam;
        }
        var isSquared = shape.kind == ShapeKind.Box && shape.bevel <= 0 && Math.Min(shape.size.X, Math.Min(shape.size.Y, shape.size.Z)) is > 0.11f and < 0.4f;
        // Boards come first, then beams without a bevel whose thinnest side lies between 0.11 and
        // 0.4, which get worn edges; the rest keeps plain.
        var solid = Boards.AreIn(shape) ? Boards.Saw(shape) : isSquared ? Solid.Box(shape, Worn) : plain;
        // Counting down from the first number of faces keeps those that patches append from being
        // clad and carved in turn.
        for (var i = solid.Faces.Count - 1; i >= 0; i--)
        {
            if (solid.Faces[i].IsTriangle)
                continue;
            // Planks pass up, so that faces looking up or down stay bare; other boxes pass a zero
            // vector, which no face fails.
            if (shape.colour.StartsWith("plank", StringComparison.Ordinal))
                Clad(solid, Panel.Standing(solid, solid.Faces[i], up), up, Plank);
            else if (shape.kind == ShapeKind.Box)
                Clad(solid, Panel.Crosswise(solid, solid.Faces[i]), default, Boards.Width);
            var panel = Panel.Lengthwise(solid, solid.Faces[i]);
            if (IsHoop(shape))
                Wear(solid, panel);
            Carve(solid, panel, isPegged: IsHoop(shape));
        }
        return solid;
    }

    /// <summary>Beams all around a mill.</summary>
    private static bool IsHoop(ModelShape shape) => shape.kind == ShapeKind.Tube && shape.rings.Exists(ring => ring.Radius > Widest) && !Coopery.Made(shape);

    private static void Carve(Solid solid, Panel panel, bool isPegged)
    {
        if (panel.Width is < 0.07f or > 0.8f || panel.Height < Shortest || panel.Height < 2.2f * panel.Width)
            return;
        var dice = new Dice(panel.At(0.4f, 0.3f));
        // A panel 0.3 wide and 3 high gives 3.6 * 0.98 = 3.5, so four splits. Beyond a height of 5
        // the number no longer grows with it.
        for (var left = Math.Min(panel.Height * 1.2f, 6) * (0.5f + 1.6f * panel.Width); left > 0; left--)
            Split(solid, panel, ref dice);
        if (isPegged && panel.Width > 0.13f)
        {
            Peg(solid, panel, 0.1f);
            Peg(solid, panel, panel.Height - 0.1f);
        }
    }

    // Where weather has taken its edges it is light.
    private static void Wear(Solid solid, Panel panel)
    {
        if (panel.Width < 0.1f || panel.Height < Shortest)
            return;
        var dice = new Dice(panel.At(0.2f, 0.6f));
        for (var side = 0; side < 2; side++)
        {
            for (var from = 0f; from < 1;)
            {
                // Pieces of about 0.8 metres follow one another along the edge; the cap at 1 cuts
                // the last one and ends the loop.
                var to = Math.Min(from + (0.8f + dice.Around(0.5f)) / panel.Height, 1);
                var (begins, ends) = ((0.02f + dice.Around(0.012f)) / panel.Width, (0.02f + dice.Around(0.012f)) / panel.Width);
                // The absolute value turns the strip inward from either edge: with ends at 0.1 it
                // reaches 0.1 from side 0 and 0.9 from side 1.
                solid.Patch(panel, 0.003f, 1.36f + dice.Around(0.16f), null, new Vector2(side, from), new Vector2(side, to), new Vector2(MathF.Abs(side - ends), to), new Vector2(MathF.Abs(side - begins), from));
                from = to;
            }
        }
    }

    private static void Clad(Solid solid, Panel panel, Vector3 up, float plank)
    {
        if (panel.Width < Wide || panel.Height < Wide || MathF.Abs(Vector3.Dot(panel.Outward, up)) > 0.5f)
            return;
        var dice = new Dice(panel.At(0.3f, 0.4f));
        var rows = (int)MathF.Round(panel.Height / plank);
        var high = 0f;
        for (var row = 0; row < rows; row++)
        {
            var (low, end, joint) = (high, panel.Width < LongestPlank ? 1 : 0.5f + dice.Around(0.4f), 0.014f / panel.Height);
            // This becomes the lower edge of the next row, so uneven rows leave no gap between
            // them. The last is exactly 1, to meet the end of the panel.
            high = row + 1 == rows ? 1 : (row + 1 + dice.Around(Uneven)) / rows;
            Lay(0, end);
            if (end < 1)
                Lay(end, 1);
            // The distances order the layers: boards at 0.002, splits at 0.003, cracks at 0.004
            // and this joint above them at 0.005.
            solid.Patch(panel, 0.005f, 0.55f, null, new Vector2(0, low), new Vector2(1, low), new Vector2(1, low + joint), new Vector2(0, low + joint));
            for (var left = panel.Width * 0.8f; left > 0; left--)
            {
                var (at, half, thin) = (new Vector2(0.5f + dice.Around(0.48f), low + (0.5f + dice.Around(0.35f)) / rows), (0.3f + dice.Around(0.15f)) / panel.Width, 0.007f / panel.Height);
                solid.Patch(panel, 0.004f, 0.7f, null, new Vector2(Math.Max(at.X - half, 0), at.Y), at - new Vector2(0, thin), new Vector2(Math.Min(at.X + half, 1), at.Y), at + new Vector2(0, thin));
            }

            // Rain and sun have bleached its outer end.
            void Lay(float from, float to)
            {
                var (light, worn) = (0.97f + dice.Around(0.18f), dice.Around(1) > 0 == from > 0 || to < 1 && from <= 0);
                solid.Patch(panel, 0.002f, light, null, new Vector2(from, low), new Vector2(to, low), new Vector2(to, high), new Vector2(from, high));
                // Counted from the back, so it must directly follow its Patch: ^4 and ^1 are the
                // corners at from, ^3 and ^2 those at to.
                solid.Lights[worn ? ^4 : ^3] = solid.Lights[worn ? ^1 : ^2] = light * 1.25f;
            }
        }
    }

    // Grain and what drying has torn: it begins and ends in a point, as it does between two rings of a tree.
    private static void Split(Solid solid, Panel panel, ref Dice dice)
    {
        var (half, wide, at) = ((0.55f + dice.Around(0.3f)) / panel.Height, (0.011f + dice.Around(0.005f)) / panel.Width, new Vector2(0.5f + dice.Around(0.33f), 0.5f + dice.Around(0.48f)));
        var (low, high) = (new Vector2(at.X + dice.Around(0.05f), Math.Max(at.Y - half, 0)), new Vector2(at.X + dice.Around(0.05f), Math.Min(at.Y + half, 1)));
        solid.Patch(panel, 0.003f, dice.Around(1) > 0.2f ? 1.24f : 0.66f, null, low, at + new Vector2(wide, 0), high, at - new Vector2(wide, 0));
    }

    private static void Peg(Solid solid, Panel panel, float along)
    {
        // Divided by each side on its own, so that the peg stays square: on a panel of 0.2 by 2
        // metres half is 0.1 across and 0.01 along.
        var (half, at) = (new Vector2(0.02f / panel.Width, 0.02f / panel.Height), new Vector2(0.5f, along / panel.Height));
        solid.Patch(panel, 0.004f, 0.55f, null, at - half * 1.4f, at + new Vector2(half.X, -half.Y) * 1.4f, at + half * 1.4f, at + new Vector2(-half.X, half.Y) * 1.4f);
        // Smaller and further out than the dark patch, of which a rim stays visible around it.
        solid.Patch(panel, 0.008f, 1.25f, null, at - half, at + new Vector2(half.X, -half.Y), at + half, at + new Vector2(-half.X, half.Y));
    }
}
