/*
 * Picks out long bone-coloured tubes and makes them look old, changing their Solid in place. Age
 * stains the points that are there, while Crack lays thin strips over the sides. Crack works out
 * the rings from the number of points, so it has to run before anything else adds some.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Bones that have lain in the open: brown at their ends, pale in the middle, nowhere quite even, and cracked along their length.</summary>
internal static class OldBone
{
    private const float Shortest = 0.6f;
    private const float Raised = 0.005f;

    /// <summary>
    /// The kind is checked first, as other shapes may have no rings to measure.
    /// </summary>
    public static bool Is(ModelShape shape) => shape.kind == ShapeKind.Tube && !shape.smooth && shape.colour.StartsWith("bone", StringComparison.Ordinal)
        && Vector3.Distance(shape.rings[0].Centre, shape.rings[^1].Centre) > Shortest;

    public static void Age(ModelShape shape, Solid solid)
    {
        var (first, last) = (shape.rings[0].Centre, shape.rings[^1].Centre);
        // Measured from ring to ring, so that a curved bone counts with its full length.
        var length = 0f;
        for (var i = 1; i < shape.rings.Count; i++)
            length += Vector3.Distance(shape.rings[i - 1].Centre, shape.rings[i].Centre);
        for (var i = 0; i < solid.Points.Count; i++)
        {
            var place = solid.Points[i];
            var wave = MathF.Sin(place.Y * 2.3f + 1.7f * MathF.Sin(place.Z * 1.9f + place.X));
            // 1 near both ends; without the wave it reaches 0 at about 0.3 of the length from the
            // nearer one, as 1.15 * 0.26 is 0.299.
            var end = Math.Clamp(1.15f - Math.Min(Vector3.Distance(place, first), Vector3.Distance(place, last)) / (0.26f * length) + 0.25f * wave, 0, 1);
            var dirt = Math.Clamp(0.5f * end + 0.1f * (1 + wave) + new Dice(place).Around(0.08f), 0, 1);
            // Blue loses most and red least, which turns dirt brown.
            solid.Stain(i, new Colour(1 - 0.5f * dirt, 1 - 0.58f * dirt, 1 - 0.66f * dirt));
        }
    }

    /// <summary>Each crack follows one side and ends in a point.</summary>
    public static void Crack(ModelShape shape, Solid solid)
    {
        var (sides, dice) = (solid.Sides, new Dice(shape.rings[0].Centre + shape.rings[^1].Centre));
        // The division drops the few points in the middle of the ends: 98 points with 8 sides are
        // 12 rings.
        var rings = solid.Points.Count / Math.Max(sides, 1);
        if (rings < 5)
            return;
        solid.LightRest(1);
        var middles = new Vector3[rings];
        for (var ring = 0; ring < rings; ring++)
        {
            for (var side = 0; side < sides; side++)
                middles[ring] += solid.Points[ring * sides + side] / sides;
        }
        for (var side = dice.Around(1) > 0 ? 1 : 0; side < sides; side += 2)
        {
            for (var ring = 1 + (int)(2 + dice.Around(2)); ring + 3 < rings;)
            {
                // Stops short of the last ring, yet leaves at least two sections, since ring + 3
                // is below rings.
                var end = Math.Min(ring + 4 + (int)(3 + dice.Around(3)), rings - 2);
                var (at, lean) = (0.5f + dice.Around(0.3f), dice.Around(0.07f));
                var first = solid.Points.Count;
                for (var i = ring; i <= end; i++)
                {
                    var (left, right) = (solid.Points[i * sides + side], solid.Points[i * sides + (side + 1) % sides]);
                    var outward = Vector3.Normalize((left + right) / 2 - middles[i]) * Raised;
                    var width = Vector3.Distance(left, right);
                    // Half the crack's width as a share of the side, 0 at both tips. Before
                    // chance, a side 0.1 wide gives 0.06; from 0.15 on the 0.009 limits it.
                    var half = i == ring || i == end ? 0 : Math.Min(0.009f, 0.06f * width) / Math.Max(width, 0.001f) * (1 + dice.Around(0.4f));
                    at = Math.Clamp(at + lean + dice.Around(0.05f), 0.1f, 0.9f);
                    solid.Add(Vector3.Lerp(left, right, at - half) + outward);
                    solid.Add(Vector3.Lerp(left, right, at + half) + outward);
                }
                solid.LightRest(0.42f);
                // Each ring of the crack has added two points, so first moves on by two.
                for (var i = ring; i < end; i++, first += 2)
                    solid.FaceTowards((solid.Points[first] + solid.Points[first + 2]) / 2 - (middles[i] + middles[i + 1]) / 2, first, first + 1, first + 3, first + 2);
                ring = end + (int)(8 + dice.Around(5));
            }
        }
    }
}
