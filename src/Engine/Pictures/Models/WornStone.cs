/*
 * Tells which stone shapes get an uneven surface and builds it. IsHewn is the test, which Make
 * doesn't repeat. Make sends a box to Chip, which cuts a fresh block, and other kinds to Chisel,
 * which splits the faces of the plain solid. Both seed their Dice with positions and keep nothing
 * between calls.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Stone that somebody has hewn, as one sees it from near: edges of blocks are chipped, here more and there less, and figures show
/// the strokes of the chisel.
/// </summary>
internal static class WornStone
{
    private const float Smallest = 0.45f; // of its sides: a smaller one is a detail itself
    private const float ThinnestSlab = 0.2f;
    private const float ChipShare = 0.09f; // of its shortest side
    private const float LargestChip = 0.1f; // metres
    private const float Stroke = 0.8f; // as long as an arm, and shorter where a figure is slim
    private const float ShortestStroke = 0.48f;
    private const float Slimmest = 0.26f; // figures
    private const float LeastOfFigure = 0.045f; // or it would be crumpled
    private const float Uneven = 0.045f; // of a stroke

    /// <summary>
    /// A box passes with its thinnest side above 0.45, or above 0.2 if it is wide: 0.3 by 1 by 2
    /// does, 0.3 by 0.8 by 2 doesn't. One thick ring is enough for a tube.
    /// </summary>
    public static bool IsHewn(ModelShape shape) => shape.IsStone && !shape.smooth && !shape.grown && shape.glow <= 0 && shape.kind switch
    {
        ShapeKind.Box => Math.Min(shape.size.X, Math.Min(shape.size.Y, shape.size.Z)) is var thinnest && (thinnest > Smallest || thinnest > ThinnestSlab && IsWide(shape.size, thinnest)),
        ShapeKind.Ball => Math.Min(shape.size.X, Math.Min(shape.size.Y, shape.size.Z)) > 2 * Stroke,
        ShapeKind.Tube => shape.rings.Exists(ring => ring.Radius > Slimmest),
        _ => false,
    };

    /// <summary>
    /// Without the thinnest and the longest, the sum leaves the middle side, which must exceed 0.9.
    /// </summary>
    private static bool IsWide(Vector3 size, float thinnest) => size.X + size.Y + size.Z - thinnest - Math.Max(size.X, Math.Max(size.Y, size.Z)) > 2 * Smallest;

    public static Solid Make(ModelShape shape, Solid plain) => shape.kind == ShapeKind.Box ? Chip(shape)
        : Chisel(plain, shape.kind == ShapeKind.Tube ? Math.Clamp(shape.rings.Max(ring => ring.Radius), ShortestStroke, Stroke) : Stroke);

    private static Solid Chip(ModelShape shape)
    {
        var (dice, half) = (new Dice(shape.at + shape.size), shape.size / 2);
        var block = new HewnBlock(Vector3.Zero, half);
        // A shortest side of 0.5 gives 0.045, and from about 1.1 on it stays 0.1, unless the bevel
        // asks for more.
        var chip = Math.Max(Math.Min(ChipShare * Math.Min(shape.size.X, Math.Min(shape.size.Y, shape.size.Z)), LargestChip), shape.bevel * 0.6f);
        for (var axis = 0; axis < 3; axis++)
        {
            var along = Axis(axis);
            for (var edge = 0; edge < 4; edge++)
            {
                // Remainder and quotient of edge are the two signs, so 0 to 3 reach the four edges
                // along this axis. Each is cut twice, a quarter of its length from either end and
                // tilted towards that end.
                var way = Axis((axis + 1) % 3) * (edge % 2 * 2 - 1) + Axis((axis + 2) % 3) * (edge / 2 * 2 - 1);
                for (var blow = -1; blow < 2; blow += 2)
                    Strike(way + along * (blow * (1 + dice.Around(0.8f)) * chip / Vector3.Dot(half, along)), way * half + along * half * (blow * 0.5f), chip * (0.8f + dice.Around(0.6f)));
            }
        }
        for (var corner = 0; corner < 8; corner++)
        {
            var way = new Vector3((corner & 1) * 2 - 1, (corner >> 1 & 1) * 2 - 1, (corner >> 2 & 1) * 2 - 1);
            if (dice.Around(1) > 0.1f)
                Strike(way + new Vector3(dice.Around(0.5f), dice.Around(0.5f), dice.Around(0.5f)), way * half, chip * (2.6f + dice.Around(1.2f)));
        }
        // Strikes reckon in metres, so this must follow the last of them. Corners shrink to
        // between -1 and 1, and the function below multiplies by half again before it tapers.
        foreach (var side in block.Sides)
        {
            for (var i = 0; i < side.Count; i++)
                side[i] /= half;
        }
        return BrokenRock.ToSolid([block], dice, 5, point => Solid.Taper(shape, point * half));

        void Strike(Vector3 way, Vector3 place, float deep)
        {
            way = Vector3.Normalize(way);
            block.Cut(way, Vector3.Dot(way, place) - deep);
        }

        static Vector3 Axis(int axis) => axis == 0 ? Vector3.UnitX : axis == 1 ? Vector3.UnitY : Vector3.UnitZ;
    }

    /// <summary>Splits all edges that are longer than a stroke, and none of them stays quite straight.</summary>
    private static Solid Chisel(Solid plain, float stroke)
    {
        var solid = new Solid { IsOfOneTone = true, Roughness = 0.3f };
        // Points keep their indices, so that the faces of plain still fit.
        solid.Points.AddRange(plain.Points);
        stroke = Math.Max(stroke, plain.Size * LeastOfFigure);
        var middles = new Dictionary<(int, int), int>();
        var open = new Stack<Face>();
        foreach (var face in plain.Faces)
        {
            if (face.IsTriangle)
            {
                open.Push(face);
                continue;
            }
            // Always across the same corners it would be a pattern of diamonds.
            var (a, b, c, d) = new Dice(face.Middle(plain.Points)).Around(1) > 0 ? (face.A, face.B, face.C, face.D) : (face.B, face.C, face.D, face.A);
            // The cut runs from A to C or from B to D, and both keep the winding. A third corner
            // given twice makes a triangle.
            open.Push(new Face(a, b, c, c, face.Colour));
            open.Push(new Face(a, c, d, d, face.Colour));
        }
        while (open.TryPop(out var face))
        {
            var (ab, bc, ca) = (Length(face.A, face.B), Length(face.B, face.C), Length(face.C, face.A));
            var longest = Math.Max(ab, Math.Max(bc, ca));
            if (longest < stroke)
            {
                solid.Face(face.A, face.B, face.C, face.Colour);
                continue;
            }
            // Turns the triangle until a and b end its longest edge. With AB 0.5, BC 1.2 and CA
            // 0.9, a is B, b is C and c is A.
            var (a, b, c) = longest == ab ? (face.A, face.B, face.C) : longest == bc ? (face.B, face.C, face.A) : (face.C, face.A, face.B);
            var middle = Middle(a, b);
            open.Push(new Face(a, middle, c, c, face.Colour));
            open.Push(new Face(middle, b, c, c, face.Colour));
        }
        return solid;

        float Length(int a, int b) => Vector3.Distance(solid.Points[a], solid.Points[b]);

        int Middle(int a, int b)
        {
            // Triangles on both sides of an edge name its ends in either order. The sorted key
            // gives them one middle, or the surface would tear there.
            var key = (Math.Min(a, b), Math.Max(a, b));
            if (middles.TryGetValue(key, out var known))
                return known;
            var (dice, reach) = (new Dice(solid.Points[a] + solid.Points[b]), Uneven * Length(a, b));
            return middles[key] = solid.Add(Vector3.Lerp(solid.Points[key.Item1], solid.Points[key.Item2], 0.5f + dice.Around(0.16f)) + new Vector3(dice.Around(reach), dice.Around(reach), dice.Around(reach)));
        }
    }
}
