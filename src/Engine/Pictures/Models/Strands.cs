using System.Numerics;

namespace Engine.Pictures;

/// <summary>Hair falls in strands from the crown, light where they stand out and dark between them, and they don't end at one height.</summary>
internal static class Strands
{
    private const int Fewest = 10; // sides; a single lock has less
    private const float Deep = 0.56f; // as bright as what stands out
    private const float Longer = 0.28f; // at most twice this share of the lowest ring's radius
    private const float Whorl = 0.03f; // metres

    public static bool AreOf(ModelShape shape) => shape.kind == ShapeKind.Tube && shape.sides >= Fewest && shape.colour.StartsWith("hair", StringComparison.Ordinal);

    public static void Comb(ModelShape shape, Solid solid)
    {
        var isWhole = solid.Sides == shape.sides; // from afar it has half of them, and the mean of both tones
        var last = solid.Sides * (shape.rings.Count - 1);
        var hasWhorl = shape.rings[^1].Radius < Whorl;
        for (var i = 0; i < last + solid.Sides; i++)
        {
            var side = i % solid.Sides;
            var chance = new Dice(new(side, 1, 0)).Around(1); // by its side alone, so that a strand goes on from layer to layer
            var light = !isWhole ? 0.7f : side % 2 == 1 ? Deep + 0.08f * chance : 0.9f + 0.1f * chance;
            Paint(solid, i, hasWhorl && i >= last ? light * Deep : light);
            if (isWhole && i < solid.Sides && side % 2 == 0)
                solid.Points[i] -= new Vector3(0, (1 + chance) * Longer * shape.rings[0].Radius, 0);
        }
        if (hasWhorl)
            Paint(solid, solid.Points.Count - 1, Deep);
    }

    private static void Paint(Solid solid, int point, float light) => solid.Stain(point, new Colour(light, light, light));
}
