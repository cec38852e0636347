using System.Numerics;

namespace Engine.Pictures;

// The colours of its rock, and of the turf and snow that lie on it.
public sealed partial class Terrain
{
    private const float White = 0.75f; // from there on what lies on rock is snow

    private static readonly Colour wallStone = new(0.98f, 0.95f, 0.91f);

    internal static readonly Colour SnowColour = Colour.Parse("#eef3f8");

    /// <summary>How high the rocks reach that stand before its slopes, if there is one: the slope goes on behind them.</summary>
    public float? RockTopAt(Vector3 place)
    {
        var spot = new Vector2(place.X, place.Z);
        var (top, step) = (RockTops.HeightAt(spot), footTops.Value.HeightAt(spot));
        return step > top || top is null ? step : top;
    }

    // One colour runs over a whole wall, and leads over to the next one as slowly as the land does from valley to valley.
    private Colour BareRockAt(Vector2 place)
    {
        const float soft = 35; // metres
        var nearest = float.MaxValue;
        foreach (var region in regions)
            nearest = Math.Min(nearest, region.DistanceTo(place));
        var (mixed, sum) = (default(Colour), 0f);
        foreach (var region in regions)
        {
            var share = 1 - (region.DistanceTo(place) - nearest) / soft;
            if (share <= 0)
                continue;
            sum += share * share;
            mixed = Colour.Mix(mixed, region.rock ?? rock, share * share / sum);
        }
        return sum > 0 ? mixed : rock;
    }

    /// <summary>Of loose stones, which have come out of the rock around them. Where nothing grows they have forms of their own.</summary>
    internal Colour StoneTintAt(Vector2 place)
    {
        const float reach = 0.12f, strayed = 0.05f; // with all of a red wall's hue a stone beside a lamp would be meat
        if (IsBarren(place))
            return Colour.White;
        var own = BareRockAt(place);
        var (red, green, blue) = (own.R / 0.5f, own.G / 0.49f, own.B / 0.46f);
        var light = 0.3f * red + 0.55f * green + 0.15f * blue;
        // Held back one by one they would turn ochre to olive.
        return new Colour(Hold(red / light, strayed), Hold(green / light, strayed), Hold(blue / light, strayed)) * Hold(light, reach);

        static float Hold(float share, float within) => Math.Clamp(share, 1 - within, 1 + within);
    }

    /// <summary>What lies on the ledges of a wall, as opaque as it hides the ground's own colour.</summary>
    internal Colour CoverAt(Vector2 place)
    {
        const float soft = 6; // metres on both sides of a border
        return FindRegion(place) is ({ } own, var next, var toBorder) ? Colour.Mix(own.cover, (next ?? own).cover, 0.5f * Math.Clamp(1 - toBorder / soft, 0, 1)) : default;
    }

    internal bool IsSnowy(Vector2 place) => CoverAt(place) is { A: > 0, R: > White };

    /// <summary>0 to 1: how much a place is too high for turf.</summary>
    internal float BareShareAt(Vector3 place)
    {
        const float below = 3; // metres in height
        return MayHaveSnow(place.Y + below) ? Numbers.Smooth(-below, -below / 3, place.Y - SnowEdgeAt(new Vector2(place.X, place.Z))) : 0;
    }

    /// <summary>Of what lies loose there.</summary>
    internal Colour StoneAt(Vector3 place) => BareRockAt(new Vector2(place.X, place.Z)) * (0.78f + 0.12f * Noise(place.X / 3, place.Z / 3));

    internal float SnowEdgeAt(Vector2 place) => snow + (Noise(place.X / 9, place.Y / 9) - 0.5f) * 2 * SnowEdge;

    /// <summary>From which height on mountains behind the rim are white there.</summary>
    internal float PeakSnowEdgeAt(Vector3 place) => snow + peaks * (0.8f + (Noise(place.X / 40, place.Z / 40) - 0.5f) * 0.6f);

    internal Colour PeakColour(Vector3 place, float upright)
    {
        var rock = BareRockAt(new Vector2(place.X, place.Z)) * (0.8f + 0.1f * Noise(place.X / 9, place.Z / 9));
        return Colour.Mix(rock, Colour.Mix(rock, grass, 0.4f) * 0.7f, (upright - 0.8f) * 10); // valleys lie in the shade
    }

    /// <summary>Of the faces of a buttress.</summary>
    internal Colour ButtressColour(Vector3 place)
    {
        var spot = new Vector2(place.X, place.Z);
        var colour = BareRockAt(spot) * (0.77f + Noise(place.X / 45, place.Z / 45) * 0.24f);
        if (FindRegion(spot).Own?.rock is null)
            colour = Colour.Mix(colour, sand * 0.8f, 0.35f);
        return colour * wallStone; // one for a whole mass: with a colour for each block it would be a heap of them
    }

    /// <summary>What has gathered on the level places of a buttress: turf or snow, and nothing where the wind keeps them bare.</summary>
    internal (Colour Colour, bool IsSnow)? CoverOnRock(Vector3 place)
    {
        var spot = new Vector2(place.X, place.Z);
        if (IsSnowy(spot))
            return (SnowColour * 0.95f, true);
        if (turf <= 0 || IsBarren(spot))
            return null;
        var region = FindRegion(spot).Own?.colour ?? default;
        var green = Colour.Mix(Colour.Mix(grass, meadow, DrynessAt(spot)), region.WithAlpha(1), region.A);
        return (Colour.Mix(green, BareRockAt(spot), 0.3f) * 0.66f, false); // as fresh as a meadow it would be a green board on a grey wall
    }

    /// <summary>Of steep faces within the rim: that of the rocks before them. Edges are seen in any light. What it isn't opaque is covered by snow, which holds only on what looks up.</summary>
    internal Colour CragColour(Vector3 place, Vector3 normal, float upright)
    {
        const float own = 0.84f, turned = 0.24f, bleached = 0.14f;
        var colour = ButtressColour(place) * (own + turned * Vector3.Dot(normal, new Vector3(0.8f, 0, -0.6f)) + bleached * normal.Y);
        return colour.WithAlpha(1 - (IsSnowy(new Vector2(place.X, place.Z)) ? Numbers.Smooth(0.6f, 0.9f, upright) : 0));
    }
}
