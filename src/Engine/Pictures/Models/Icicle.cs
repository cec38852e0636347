namespace Engine.Pictures;

/// <summary>Columns of ice have rime on their ridges and are deep between them, or a frozen waterfall would be a curtain of plastic.</summary>
internal static class Icicle
{
    private static readonly Colour rime = new(1.14f, 1.13f, 1.13f); // whiter it would be no ice to the shader
    private static readonly Colour deep = new(0.5f, 0.66f, 0.78f);

    public static bool Is(ModelShape shape) => shape.kind == ShapeKind.Tube && shape.points > 0 && shape.colour.StartsWith("ice", StringComparison.Ordinal);

    public static void Freeze(Solid solid)
    {
        for (var i = 0; i < solid.Points.Count; i++)
        {
            var isRidge = i % solid.Sides % 2 == 0; // as ModelShape.points has drawn them in
            solid.Stain(i, (isRidge ? rime : deep) * (0.9f + new Dice(solid.Points[i]).Around(0.1f)));
        }
    }
}
