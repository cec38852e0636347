using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// How ground looks from above. Meadows are composed, so that the eye finds shapes: high grass stands in swathes, sheep
/// keep the turf between them short and tread steps into slopes, and here and there earth comes through.
/// </summary>
internal sealed class GroundPaint(Terrain terrain)
{
    private static readonly Colour mud = Colour.Parse("#55603f");

    private readonly Colour earth = Colour.Mix(Shade(terrain.sand, 0.5f), terrain.grass, 0.2f);
    private readonly Colour gravel = Colour.Mix(Shade(terrain.rock, 0.8f), terrain.sand, 0.4f);
    private readonly Colour moss = Colour.Mix(Shade(terrain.grass, 0.74f), Colour.Parse("#4f6140"), 0.5f);

    /// <summary>The colour, and as its opacity how high grass grows, as a share of what is full grown. Only some shapes come near.</summary>
    public Colour At(Vector3 place, List<TerrainShape> near)
    {
        var spot = new Vector2(place.X, place.Z);
        var steepness = terrain.SteepnessAt(place);
        var colour = Colour.Mix(terrain.grass, terrain.meadow, terrain.DrynessAt(spot));
        var grown = 1f;
        if (terrain.turf > 0)
            (colour, grown) = Compose(colour, place, steepness);
        colour = Colour.Mix(colour, Shade(terrain.rock, 0.93f + terrain.Noise(place.X / 14, place.Z / 14) * 0.14f), (steepness - 0.38f) * 5);
        if (terrain.MayHaveSnow(place.Y))
        {
            grown = 0;
            colour = Colour.Mix(colour, Terrain.White, (place.Y - terrain.SnowEdgeAt(spot)) * 0.4f);
        }
        // Whatever tints the ground leaves it its light and dark places.
        var relief = Math.Clamp(LightOf(colour) / LightOf(terrain.grass), 0.55f, 1.25f);
        // Feet don't keep to a line.
        var stray = new Vector2(Spread(1.6f, 0), Spread(1.6f, 40));
        var astray = stray * 1.1f + new Vector2(Spread(5, 80), Spread(5, 120)) * 1.4f;
        foreach (var shape in near)
        {
            var share = shape.kind == TerrainShapeKind.Lake ? shape.ShoreShare(place) : shape.PaintShare(spot + (shape.radius < 2.5f ? astray : stray));
            if (share <= 0)
                continue;
            if (shape.kind == TerrainShapeKind.Lake)
                colour = Colour.Mix(colour, ShoreColour(place, shape, stray.X), share);
            else if (shape.colour is { } own)
                colour = Colour.Mix(colour, Shade(own, own.A < 1 ? relief : 0.8f + 0.2f * share), share * own.A);
            else
                colour = Colour.Mix(colour, TrackColour(place, share *= 1 - VergeShare(shape, spot + astray)), share);
            grown *= shape.grass > 0 ? float.Lerp(1, shape.grass, share) : Math.Clamp(1 - share * 1.6f, 0, 1);
        }
        return colour with { A = terrain.turf > 0 ? grown * Math.Clamp((0.3f - steepness) * 10, 0, 1) : 0 };

        float Spread(float width, float apart) => terrain.Noise(place.X / width + apart, place.Z / width) - 0.5f;
    }

    private (Colour Colour, float Grown) Compose(Colour colour, Vector3 place, float steepness)
    {
        var (x, z) = (place.X, place.Z);
        var thick = Step(0.05f, 0.7f, terrain.ThicknessAt(new Vector2(x, z)));
        var grown = 0.4f + 0.6f * thick;
        colour = Colour.Mix(colour, Shade(terrain.grass, 0.8f), thick * 0.6f);
        colour = Shade(colour, 0.84f + 0.32f * terrain.Noise(x / 1.3f + 100, z / 1.3f)); // tufts that are too low to be seen as such
        var mossy = Step(0.54f, 0.64f, terrain.Noise(x / 8 + 200, z / 8) * 0.75f + terrain.Noise(x / 1.9f, z / 1.9f + 200) * 0.25f) * (1 - thick);
        (colour, grown) = (Colour.Mix(colour, moss, mossy * 0.8f), grown * (1 - 0.5f * mossy));
        var worn = Step(0.64f, 0.72f, terrain.Noise(x / 6 + 300, z / 6) * 0.65f + terrain.Noise(x / 1.5f, z / 1.5f + 300) * 0.35f) * (1 - thick);
        // From afar they are what gives a hill its form.
        var slope = Math.Clamp((steepness - 0.03f) * 28, 0, 1);
        if (slope > 0)
        {
            var step = place.Y / 1.15f + terrain.Noise(x / 9 + 400, z / 9) * 2.2f;
            step -= MathF.Floor(step);
            var trodden = Step(0.36f, 0.3f, step) * Step(0, 0.06f, step) * Step(0.34f, 0.5f, terrain.Noise(x / 7 + 500, z / 7));
            worn = Math.Max(worn, slope * trodden);
            grown = float.Lerp(grown, Math.Max(grown, 0.8f), slope * Step(0.4f, 0.5f, step) * Step(0.75f, 0.6f, step));
            var scree = Step(0.6f, 0.68f, terrain.Noise(x / 11 + 600, z / 11) * 0.7f + terrain.Noise(x / 2 + 600, z / 2) * 0.3f);
            (colour, grown) = (Colour.Mix(colour, gravel, slope * scree * 0.55f), grown * (1 - slope * scree * 0.8f));
        }
        return (Colour.Mix(colour, earth, worn * 0.9f), grown * (1 - worn));
    }

    // Wheels leave grass between them, in places.
    private float VergeShare(TerrainShape path, Vector2 spot) =>
        path.radius is < 1.2f or > 2.5f || path.at.Count < 2
            ? 0
            : Step(0.34f, 0.1f, path.DistanceTo(spot) / path.radius) * Step(0.4f, 0.55f, terrain.Noise(spot.X / 6 + 700, spot.Y / 6)) * 0.75f;

    // Damp and dark at its edges, dusty where most people walk.
    private Colour TrackColour(Vector3 place, float share) =>
        Shade(Colour.Mix(earth, terrain.sand, 0.35f + 0.5f * terrain.Noise(place.X / 2.6f + 800, place.Z / 2.6f)), 0.74f + 0.2f * share);

    // Sand reaches a little above the water, is dark where it's wet, and below turns to mud.
    private Colour ShoreColour(Vector3 place, TerrainShape lake, float stray)
    {
        var above = place.Y - lake.height - lake.depth + stray * 0.2f;
        return Colour.Mix(Shade(lake.colour ?? terrain.sand, above < 0.08f ? 0.66f : 0.66f + Math.Min((above - 0.08f) * 4, 0.3f)), mud, -above * 1.4f);
    }

    private static float LightOf(Colour colour) => colour.R * 0.3f + colour.G * 0.6f + colour.B * 0.1f + 0.01f;

    private static float Step(float from, float to, float value)
    {
        var share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    private static Colour Shade(Colour colour, float light) => new(colour.R * light, colour.G * light, colour.B * light, colour.A);
}
