/*
 * Builds a stone for a map node from one white tube and keeps the material of its view, which
 * Light then tints. SetNodeVisual has to run before Light, as it sets surface.
 */
namespace Showroom;

/// <summary>A round stone that can light up.</summary>
internal sealed class Place : NodeObject<PlaceData>
{
    public const float Radius = 0.75f;

    private static readonly Colour stone = new(0.82f, 0.78f, 0.7f);
    private static readonly Colour gold = new(1, 0.72f, 0.2f);

    private Material surface = null!;

    /// <summary>0 to 1.</summary>
    public void Light(float strength) => surface.tint = Colour.Mix(stone, gold, strength);

    protected override void SetNodeVisual()
    {
        var model = Definition.Make<Model>("Stone");
        // The last ring is 0.05 narrower than the two below it, 0.7 against 0.75, which slopes the
        // rim.
        model.shapes.Add(new ModelShape
        {
            kind = ShapeKind.Tube,
            colour = "#ffffff",
            sides = 32,
            mottle = 0,
            rings = [Ring(0, Radius), Ring(0.08f, Radius), Ring(0.12f, Radius - 0.05f)],
        });
        var view = GameObject.Add<ModelView>();
        view.Model = model;
        surface = view.OwnMaterial;

        static Ring Ring(float height, float radius) => new(new Vector3(0, height, 0), radius, radius, null);
    }
}
