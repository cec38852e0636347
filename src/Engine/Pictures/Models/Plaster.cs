using System.Numerics;

namespace Engine.Pictures;

/// <summary>Lime on a wall: strokes of a trowel, what rain has left on it, cracks, and bricks where it has come off.</summary>
internal static class Plaster
{
    private const string Brick = "#a5694b";
    private const string Mortar = "#84684a";
    private const string Moss = "#77805a";
    public const float Nook = 0.3f;
    private const float Lowest = 1; // a wall must be higher than that for frost to have broken its foot

    public static bool IsOn(ModelShape shape) => shape.kind is ShapeKind.Box or ShapeKind.Tube && shape.glow <= 0 && shape.colour.StartsWith("plaster", StringComparison.Ordinal);

    /// <param name="sills">Their lower edges, seen from the shape.</param>
    public static void Lay(Solid solid, Vector3 up, List<(Vector3 Left, Vector3 Right)> sills)
    {
        for (var i = solid.Faces.Count - 1; i >= 0; i--)
        {
            var panel = Panel.Standing(solid, solid.Faces[i], up);
            if (MathF.Abs(Vector3.Dot(panel.Outward, up)) < 0.5f && panel.Height > 0.5f && panel.Width > 0.5f)
                Lay(solid, panel, sills);
        }
    }

    private static void Lay(Solid solid, Panel panel, List<(Vector3 Left, Vector3 Right)> sills)
    {
        var (dice, size, depth) = (new Dice(panel.At(0.4f, 0.3f)), new Vector2(panel.Width, panel.Height), 0.003f);
        for (var left = size.X * size.Y * 1.2f; left > 0; left--)
        {
            var half = new Vector2(0.5f + dice.Around(0.24f), 0.12f + dice.Around(0.05f));
            Dab(solid, panel, ref dice, Anywhere(ref dice), half, depth += 0.00015f, 0.93f + dice.Around(0.14f), null);
        }
        // Rain has splashed earth against its foot, and has run down from the eaves and from the ends of each sill.
        Soil(solid, panel, ref dice, Vector2.Zero, 1, 0.55f, depth += 0.00015f);
        Soil(solid, panel, ref dice, Vector2.UnitY, 1, -0.6f, depth += 0.00015f);
        foreach (var (from, to) in sills)
        {
            if (panel.Find(from) is { } start && panel.Find(to) is { } end)
                Soil(solid, panel, ref dice, start with { X = Math.Min(start.X, end.X) }, Math.Max(start.X, end.X), -0.42f, depth += 0.00015f);
        }
        for (var left = size.X * 0.5f; left > 0; left--)
            Dab(solid, panel, ref dice, new Vector2(0.5f + dice.Around(0.5f), 0.1f / size.Y), new Vector2(0.26f + dice.Around(0.12f), 0.13f + dice.Around(0.06f)), depth += 0.00015f, 0.95f + dice.Around(0.08f), Moss);
        for (var left = size.X * size.Y * 0.3f; left > 0; left--)
            Crack(solid, panel, ref dice, depth + 0.0015f);
        if (size.Y < Lowest)
            return;
        for (var left = size.X * 0.42f; left > 0.4f; left--)
            Break(solid, panel, ref dice, depth + 0.002f);
    }

    private static Vector2 Anywhere(ref Dice dice) => new(0.5f + dice.Around(0.5f), 0.5f + dice.Around(0.5f));

    // Darkest where it begins, and gone within a step: here sooner and there later.
    private static void Soil(Solid solid, Panel panel, ref Dice dice, Vector2 from, float to, float far, float raised)
    {
        var pieces = 2 + (int)(panel.Width * (to - from.X) * 2.2f);
        for (var i = 0; i <= pieces; i++)
        {
            var isEnd = i == 0 || i == pieces;
            var across = float.Lerp(from.X, to, isEnd ? i / pieces : (i + dice.Around(0.3f)) / pieces);
            var length = far * (i == 1 || i == pieces - 1 ? 1.3f : 0.75f) * (1 + dice.Around(0.35f));
            solid.LightRest(1);
            solid.Add(panel.At(across, from.Y, raised));
            solid.LightRest(isEnd ? 0.86f : 0.56f + dice.Around(0.1f));
            solid.Add(panel.At(across, Math.Clamp(from.Y + length / panel.Height, 0, 1), raised));
            solid.LightRest(0.92f); // as bright as strokes are on the whole
            var last = solid.Points.Count - 1;
            if (i > 0)
                solid.FaceTowards(panel.Outward, last - 3, last - 2, last, last - 1);
        }
    }

    // A stroke has corners, as all that is painted here.
    private static void Dab(Solid solid, Panel panel, ref Dice dice, Vector2 at, Vector2 half, float raised, float light, string? colour)
    {
        Span<Vector2> outline = stackalloc Vector2[6];
        var (lean, size) = (dice.Around(0.35f), new Vector2(panel.Width, panel.Height));
        for (var i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / outline.Length + dice.Around(0.25f));
            var way = new Vector2(cos, sin) * half * (1 + dice.Around(0.22f));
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
            var (before, after) = (new Vector2(wide / size.X, 0), new Vector2(wide * 0.6f / size.X, 0));
            solid.Patch(panel, raised, 0.62f, null, from - before, from + before, to + after, to - after);
            (from, wide) = (to, wide * 0.6f);
        }
    }

    private static void Break(Solid solid, Panel panel, ref Dice dice, float raised)
    {
        var (size, half) = (new Vector2(panel.Width, panel.Height), new Vector2(0.46f + dice.Around(0.16f), 0.24f + dice.Around(0.06f)));
        var at = new Vector2(0.5f + dice.Around(0.46f), (0.2f + dice.Around(0.14f)) / size.Y);
        Dab(solid, panel, ref dice, at, half * 1.16f, raised, 0.8f, null); // its torn edge
        Dab(solid, panel, ref dice, at, half, raised + 0.001f, 0.85f, Mortar);
        var brick = new Vector2(0.23f, 0.088f);
        for (var row = -3; row < 4; row++)
        {
            for (var place = -3; place < 4; place++)
            {
                var middle = new Vector2(place + (row & 1) * 0.5f, row) * brick;
                if ((middle / half).Length() > 0.8f + dice.Around(0.12f))
                    continue;
                var (low, high) = (at + (middle - brick * 0.44f) / size, at + (middle + brick * 0.42f) / size);
                if (low.X > 0 && low.Y > 0 && high.X < 1 && high.Y < 1)
                    solid.Patch(panel, raised + 0.005f, 1 + dice.Around(0.16f), Brick, low, low with { X = high.X }, high, high with { X = low.X });
            }
        }
    }
}
