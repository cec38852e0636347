using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>
/// How ground looks from above. Meadows are composed, so that the eye finds shapes: high grass stands in swathes, sheep
/// keep the turf between them short and tread steps into slopes. Patches are few and large and run softly into one another:
/// small ones of two close colours would look like camouflage.
/// </summary>
internal sealed class GroundPaint(Terrain terrain, Crags crags)
{
    private const float BorderWidth = 10; // on each side
    private const float FarthestBorder = 20; // from which a border can be seen
    private const float MeetingWidth = 4; // where two others are as near
    private const int PatternsApart = 100; // in the noise
    private const float Around = 3; // metres
    private const float Grazed = 0.65f; // of its height
    private const float Shortest = 0.5f;
    private const float Lawn = 0.34f;
    private const float KneeHigh = 0.95f;
    private const float Climbed = 0.16f; // of steepness: with less of it people also walk beside a stair
    private const float Yard = 3.5f; // how far more than a path reaches
    private const float Verge = 1.8f;
    private const float Beside = 4; // metres from a path that still know its colour
    private const float Ingrown = 1.1f; // metres that tufts have taken back from the edge of bare earth: an even one would be that of a puddle
    private const float TurfBetween = 0.6f; // wheels: metres inside its own border

    private const float DryWidth = 13; // of a meadow that ends at burnt land
    private const float ScorchedWidth = 7; // behind that border
    private const float ThawWidth = 16; // before snow
    private const float FlatWidth = 3.5f; // right before it all grass lies flat and dull
    private const float TuftsInSnow = 5;
    private const float SnowLight = 0.7f;
    private const float MeltedByWall = 5;
    private const float SnowWidth = 20; // on each side, if nothing grows there: snow lies in patches, and the ground shows between them

    private static readonly Colour thawed = Colour.Parse("#a08f5c"); // last year's grass
    private static readonly Colour frost = Colour.Parse("#b4b8a4"); // on its last blades before snow
    private static readonly Colour wornTurf = Colour.Parse("#6f7444");
    private static readonly Colour wetEarth = Colour.Parse("#5e4d3e");
    private static readonly Colour rime = Colour.Parse("#a3a5a6");
    private static readonly Colour dryGrass = Colour.Parse("#94764a");
    private static readonly Colour damp = new(0.89f, 0.97f, 0.95f);
    private static readonly Colour fresh = new(1.02f, 1.12f, 0.86f);
    private static readonly Colour dry = new(1.04f, 1.01f, 0.95f);
    private static readonly Colour mud = Colour.Parse("#565850"); // green below shallow water would be a drowned meadow
    private static readonly Colour icyShore = Colour.Parse("#7d8d98"); // wet earth between snow and water would be a black band
    private static readonly Colour packedSnow = Colour.Parse("#d4dfe9");

    private static readonly Colour dust = new(0.91f, 0.885f, 0.91f); // sand in a warm sun would be mustard

    private readonly Colour earth = Colour.Mix(terrain.sand * 0.5f, terrain.grass, 0.2f);
    private readonly Colour gravel = Colour.Mix(terrain.rock * 0.8f, terrain.sand, 0.4f);
    private readonly Colour bank = terrain.turf > 0 ? Colour.Mix(terrain.rock * 0.8f, terrain.sand * 0.72f, 0.6f) : terrain.rock;
    private readonly Colour floorMoss = Colour.Mix(terrain.grass, Colour.Parse("#59643a"), 0.6f);
    private readonly Colour moss = Colour.Mix(terrain.grass * 0.74f, Colour.Parse("#4f6140"), 0.5f);

    /// <summary>
    /// The colour, and as its opacity how high grass grows, as a share of what is full grown. Only some shapes come near. What
    /// feet have bared is a colour of its own, whose opacity tells how far inside its border the place is.
    /// </summary>
    public Colour At(Vector3 place, List<TerrainShape> near, out Colour trodden)
    {
        var spot = new Vector2(place.X, place.Z);
        var steepness = terrain.SteepnessAt(place);
        // Seen from farther around than a face of the ground is wide, or colours would change from one face to the next.
        var slope = Numbers.Smooth(0.012f, 0.085f, 1 - terrain.NormalAt(place.X, place.Z, Around).Y);
        var colour = Colour.Mix(terrain.grass, terrain.meadow, Numbers.Smooth(0.15f, 0.8f, terrain.DrynessAt(spot)));
        var grown = 1f;
        var barren = 0f;
        var isFrozen = false;
        var tall = terrain.turf > 0 ? TallAt(spot) : 0;
        if (terrain.turf > 0)
            (colour, grown) = Compose(colour, place, slope, tall);
        colour = Colour.Mix(colour, bank, (steepness - 0.26f) * 6);
        // Whatever tints the ground leaves it its light and dark places.
        var relief = Math.Clamp(LightOf(colour) / LightOf(terrain.grass), 0.55f, 1.25f);
        var frayed = terrain.Fray(spot);
        if (terrain.FindRegions(spot + frayed) is ({ } region, var next, var toBorder, var third, var toThird))
        {
            var ground = new Ground(colour, grown, 0);
            var own = Belong(ground, place, slope, relief, frayed, region, next, toBorder);
            // Behind some line another land is the next one. What a border does to the land before it mustn't end there at once.
            if (third is not null && ThirdShare(toBorder, toThird) is > 0 and var share)
                own = Ground.Mix(own, Belong(ground, place, slope, relief, frayed, region, third, toThird), share);
            (colour, grown, barren) = own;
            isFrozen = IsSnow(region);
        }
        if (terrain.turf > 0 && LightOf(colour) < SnowLight)
            grown = Math.Max(grown, BrinkShare(place) * float.Lerp(1, ClumpShare(ClumpsAt(spot)), barren)); // on burnt land single tufts break the edge up
        grown = Math.Min(grown, 1 - (1 - Lawn) * (1 - barren) * LawnShare(LaidOut(spot))); // whatever lets it grow elsewhere
        if (crags.At(place.X, place.Z) is > 0 and var rock && terrain.CoverAt(spot) is var cover)
            colour = Colour.Mix(colour, cover with { A = 1 }, cover.A * rock);
        if (terrain.MayHaveSnow(place.Y))
        {
            // So far up turf ends. Snow lies only on the mountains behind: on single rocks of the rim it would be scraps of paper.
            grown = 0;
            colour = Colour.Mix(colour, terrain.CoverOnRock(place) is { IsSnow: true } ? Terrain.SnowColour : terrain.StoneAt(place), terrain.BareShareAt(place));
        }
        // Feet don't keep to a line.
        var stray = new Vector2(Spread(1.6f, 0), Spread(1.6f, 40));
        var astray = stray * 1.1f + new Vector2(Spread(5, 80), Spread(5, 120)) * 1.4f;
        var ragged = Spread(5, 160) * 0.6f + Spread(1.6f, 200) * 0.3f; // no shore is a line
        var overhang = 1 - BeachShare(spot);
        var shore = place with { Y = place.Y + ragged * 0.3f + (0.42f * overhang - 0.08f) * (1 - 0.6f * barren) }; // water ends a little before its full height
        var (track, depth, deepest, worn) = (default(Colour), -GroundMap.TrackDepth, float.MinValue, 0f);
        var (ingrown, besideSlabs) = (ClumpShare(ClumpsAt(spot)) * (1 - barren), 1f);
        var held = steepness > Climbed && near.Exists(shape => shape.isPaved) ? Numbers.Smooth(Climbed, 0.27f, steepness) : 0; // a way takes the stair, and none is worn beside it
        foreach (var shape in near)
        {
            var (idle, tuft) = (0f, 0f);
            var walked = shape.isPaved ? spot : shape.IsFootpath ? spot + stray * 0.4f : spot + (shape.radius < 2.5f && !shape.IsPlace ? astray : stray);
            var isLake = shape.kind == TerrainShapeKind.Lake;
            if (isLake || shape.IsTrodden)
            {
                var inside = isLake ? shape.ShoreDepth(shore) : shape.TroddenDepth(walked) + Spread(0.7f, 240) * 0.5f - VergeShare(shape, spot + astray) * (shape.radius + TurfBetween);
                if (!isLake && !shape.isPaved && !shape.IsFootpath && !(shape.IsPlace && shape.radius < Yard)) // around a fire or a well feet leave none
                {
                    tuft = Math.Max(ingrown * Numbers.Smooth(Ingrown, 0, inside), held);
                    inside -= Ingrown * tuft;
                }
                if (inside > -Beside)
                {
                    var own = isLake ? isFrozen ? Colour.Mix(ShoreColour(place, shape, stray.X), icyShore, 0.8f) : ShoreColour(place, shape, stray.X) : shape.colour ?? Dust(TrackColour(spot), spot, frayed);
                    track = track.A > 0 ? Colour.Mix(track, own, Numbers.Smooth(-0.6f, 0.6f, inside - deepest)) : own;
                    deepest = Math.Max(deepest, inside);
                    if (isLake)
                        grown = Math.Max(grown, 0.75f * overhang * (1 - barren) * Numbers.Smooth(-2.2f, -0.8f, inside));
                    // Who steps aside has worn the turf there, here more than there.
                    if (!isLake && !shape.isPaved)
                        worn = Math.Max(worn, Numbers.Smooth(-Verge, 0, inside + 2.2f * stray.Y + 0.5f));
                    if (!isLake && shape.radius > Yard)
                        (inside, idle) = Tread(inside, spot);
                    depth = Math.Max(depth, inside);
                }
            }
            if (shape.isPaved)
                besideSlabs = Math.Min(besideSlabs, Numbers.Smooth(0.1f, -0.3f, shape.radius - shape.DistanceTo(spot)));
            var share = isLake ? shape.ShoreShare(shore) : shape.PaintShare(walked);
            if (share <= 0)
                continue;
            if (!isLake && !shape.IsTrodden && shape.colour is { } tint)
                colour = Colour.Mix(colour, tint * (tint.A < 1 ? relief : 0.8f + 0.2f * share), share * tint.A);
            // Grass is highest where nobody grazes and nobody quite walks: right beside a path.
            grown = shape.grass > 0
                ? grown * float.Lerp(1, shape.grass, share)
                : Math.Max(grown, 0.8f * (1 - barren) * Numbers.Smooth(0, 0.15f, share)) * Numbers.Smooth(0.8f, 0.2f, share * (1 - Math.Max(VergeShare(shape, spot + astray), tuft)));
            grown = Math.Max(grown, 0.75f * idle * share * Math.Max(ClumpShare(ClumpsAt(spot)), 0.4f));
        }
        if (grown * (1 - barren) > 0.2f && depth < 0 && BaredAt(spot) - Ingrown * ingrown is > -Verge and var bared)
        {
            track = track.A > 0 ? track : Dust(TrackColour(spot), spot, frayed);
            depth = Math.Max(depth, bared);
            grown *= Numbers.Smooth(0.2f, -0.35f, bared) * (1 - 0.6f * Numbers.Smooth(-1.5f, -0.4f, bared)); // high grass beside a trail would hide it
        }
        grown *= besideSlabs;
        trodden = track with { A = GroundMap.TrackShare(depth) };
        colour = Colour.Mix(colour, Colour.Mix(track, terrain.tips, 0.45f), 0.3f * worn * (1 - barren) * Numbers.Smooth(0.8f, 0.6f, LightOf(colour)));
        grown *= 1 - 0.5f * worn;
        // Where many walk, some clumps are left all the same.
        if (grown is > 0 and < 0.7f)
            grown = Math.Max(grown, 0.75f * ingrown * Math.Min(grown * 3, 1) * Math.Max(tall, 0.5f));
        return Sunned(colour, spot) with { A = terrain.turf > 0 ? grown * Math.Clamp((0.5f - steepness) * 8, 0, 1) * Numbers.Smooth(0.4f, 0.2f, crags.At(place.X, place.Z)) : 0 };

        float Spread(float width, float apart) => terrain.Noise(place.X / width + apart, place.Z / width) - 0.5f;
    }

    // Sunny and deep green run into one another over ten metres and more.
    private static Colour Sunned(Colour colour, Vector2 spot)
    {
        var green = Numbers.Smooth(0.97f, 1.07f, colour.G / MathF.Max(colour.R, 0.01f)) * Numbers.Smooth(0.9f, 0.78f, colour.B / MathF.Max(colour.G, 0.01f));
        if (green <= 0)
            return colour;
        var sunny = green * MathF.Sin(spot.X * 0.17f + 1.7f * MathF.Sin(spot.Y * 0.09f)) * MathF.Sin(spot.Y * 0.15f + 1.4f * MathF.Sin(spot.X * 0.07f));
        return colour * new Colour(1 + 0.14f * sunny, 1 + 0.085f * sunny, 1 - 0.04f * sunny);
    }

    // Grass has swathes, snow hasn't, and burnt land hardly any.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Colour Tint(Colour colour, TerrainRegion region, float relief, float rise) =>
        Colour.Mix(colour, region.ColourAt(rise) * float.Lerp(relief, 1, Math.Max(region.isBarren ? 0.75f : 0, Numbers.Smooth(0.6f, 0.8f, LightOf(region.colour)))), region.colour.A);

    private static bool IsSnow(TerrainRegion region) => LightOf(region.colour) > SnowLight;

    // What the land to which a place belongs makes of its ground, and the border with another.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private Ground Belong(Ground ground, Vector3 place, float slope, float relief, Vector2 frayed, TerrainRegion region, TerrainRegion? next, float toBorder)
    {
        var spot = new Vector2(place.X, place.Z);
        var (colour, grown, barren) = ground;
        var nextShare = ShareOf(next, region, toBorder, spot);
        var rise = region.hollow.A + region.knoll.A > 0 || nextShare > 0 && next!.hollow.A + next.knoll.A > 0 ? terrain.RiseAt(spot + frayed * 0.4f) : 0;
        var (own, other) = (Tint(colour, region, relief, rise), Tint(colour, next ?? region, relief, rise));
        if (next is not null && next.isBarren != region.isBarren && (next.isBarren ? next : region) is var burnt && !IsSnow(burnt))
        {
            (own, other) = region.isBarren
                ? (Scorch(own, burnt, relief, toBorder, spot), Singe(other, burnt, relief, 0, spot))
                : (Singe(own, burnt, relief, toBorder, spot), Scorch(other, burnt, relief, 0, spot));
        }
        if (next is not null && IsSnow(next) != IsSnow(region))
            (own, other) = IsSnow(region) ? (own, Thaw(other, next, relief, 0, spot)) : (Thaw(own, region, relief, toBorder, spot), other);
        colour = Colour.Mix(own, other, nextShare);
        barren = float.Lerp(region.isBarren ? 1 : 0, next is { isBarren: true } ? 1 : 0, nextShare);
        colour *= Colour.Mix(Colour.Mix(damp, dry, Numbers.Smooth(0.25f, 0.75f, terrain.DrynessAt(spot))), Colour.White, barren);
        var lush = float.Lerp(region.grass, next?.grass ?? 1, nextShare);
        // Where little grows it stands together; evenly spread it would be single tufts on felt.
        var sparse = Math.Clamp((1 - lush) * 3, 0, 1) * (1 - barren);
        var gathered = Numbers.Smooth(0.44f, 0.58f, Patches(spot, 7, 2, Pattern.Drifts));
        var drift = gathered * (1 - barren);
        grown = Math.Min(grown * lush * (1 + 1.5f * drift * sparse), 1);
        grown = Math.Max(grown, (0.6f + 0.3f * slope) * sparse * Numbers.Smooth(0.52f - 0.04f * slope, 0.62f, Patches(spot, 1.7f, 0.9f, Pattern.Tufts)));
        var singed = next is not null && next.isBarren != region.isBarren && !IsSnow(next) && !IsSnow(region) ? region.isBarren ? 1 : Numbers.Smooth(DryWidth, 3.5f, toBorder) : 0;
        var isBeforeFire = singed > 0 && IsCharred(region.isBarren ? region : next!);
        var living = isBeforeFire ? 1 - singed : 1; // what grows beside ash is short and brown: a green tuft would be stuck on it
        // High grass is pale, and the short grass between is green.
        colour = Colour.Mix(colour * (1 - 0.12f * (1 - drift) * (1 - barren)), terrain.tips * relief, 0.2f * drift * living);
        // Below dark trees moss grows over the needles, but not where fire has dried the ground: green would end there at a step.
        var floor = Numbers.Smooth(0.72f, 0.45f, lush) * (1 - barren) * (1 - singed);
        if (floor > 0)
        {
            var mossy = floor * Numbers.Smooth(0.5f, 0.54f, Patches(spot, 8, 3, Pattern.Moss) + 0.08f * slope);
            colour = Colour.Mix(colour, floorMoss * relief, 0.8f * mossy);
            grown = Math.Max(grown, mossy * (0.4f + 0.4f * ClumpShare(ClumpsAt(spot))));
        }
        grown = Math.Max(grown, Shortest * Numbers.Smooth(0.15f, 0.6f, lush)); // without blades turf is felt
        // A meadow is laid out in lawns and high drifts, each ten steps wide and more: one sees ways between them. Of one height and tone it would be a carpet.
        var open = Numbers.Smooth(0.4f, 0.7f, lush) * (1 - barren) * living;
        var shape = LaidOut(spot);
        var (lawn, high) = (open * LawnShare(shape), open * (1 - 0.8f * SettledShare(spot)) * Numbers.Smooth(0.52f, 0.6f, shape));
        grown = Math.Max(float.Lerp(grown, Lawn, lawn), KneeHigh * high);
        // Its green goes on below the first high blades: pale ground before them would be mist.
        colour = Colour.Mix(colour, terrain.grass * fresh * relief, 0.65f * open * Numbers.Smooth(0.6f, 0.5f, shape));
        colour = Colour.Mix(colour, moss * relief, 0.45f * high * Numbers.Smooth(0.54f, 0.6f, shape));
        // Sheep leave a tussock here and there.
        var tussock = Numbers.Smooth(0.64f, 0.7f, ClumpsAt(spot)) * Numbers.Smooth(0.6f, 0.9f, lush) * (1 - barren) * (1 - 0.8f * lawn);
        (colour, grown) = (Colour.Mix(colour, terrain.tips * relief, 0.25f * tussock * living), Math.Max(grown, 0.95f * tussock));
        // Another grass stands between them in a few clumps, dark and high. All of one kind would still be a carpet.
        var sedge = open * (1 - SettledShare(spot)) * Numbers.Smooth(0.5f, 0.55f, shape) * Numbers.Smooth(0.54f, 0.59f, Patches(spot, 5, 1.3f, Pattern.Sedge));
        (colour, grown) = (Colour.Mix(colour, moss * relief, 0.8f * sedge), Math.Max(grown, sedge));
        // A slope is seen from before, and would be empty if it had as few tufts as a floor. Where a meadow ends its grass gets
        // thin before the border and stands in tufts behind it, or it would be cut off.
        var ending = next is not null && next.isBarren != region.isBarren ? Math.Clamp(1 - toBorder / BorderWidth, 0, 1) : 0;
        var few = 0.61f - 0.12f * slope - (0.06f + 0.07f * barren) * ending;
        few += barren * (0.07f - 0.14f * gathered); // single tufts all over a bare slope would be confetti
        var tufts = Numbers.Smooth(few, few + 0.08f, ClumpsAt(spot));
        var swathe = Numbers.Smooth(0.47f, 0.53f, Patches(spot, 5, 1.6f, Pattern.Swathes)); // short all over it would be felt
        grown = float.Lerp(grown, Math.Max(Math.Max(0.45f * grown, 0.75f * swathe), 0.95f * tufts), ending * (1 - barren));
        colour = Colour.Mix(colour, terrain.tips * relief, 0.3f * Math.Max(tufts, 0.7f * swathe) * ending * (1 - barren) * living);
        if (isBeforeFire)
            grown *= 1 - 0.5f * (1 - barren) * Numbers.Smooth(6, 1.5f, region.isBarren ? 0 : toBorder);
        grown = float.Lerp(grown, Math.Max(grown, (0.45f + 0.15f * slope) * Math.Min(grown * 4, 1)) * tufts, barren * barren); // stone and earth, with a tuft here and there
        if (region.isBarren && !IsCharred(region) && !IsSnow(region))
        {
            // Between its stones worn turf has held on, and only patches that one walks across are bare. Larger ones would be sheets of leather.
            var held = barren * Numbers.Smooth(0.32f, 0.41f, Patches(spot, 10, 2.2f, Pattern.Worn) + 0.17f * slope);
            colour = Colour.Mix(colour, wornTurf * relief, 0.8f * held);
            grown = Math.Max(grown, held * (0.46f + 0.5f * ClumpShare(ClumpsAt(spot))));
        }
        if (next is not null && IsSnow(next) != IsSnow(region))
            (colour, grown) = RunOut(colour, grown, IsSnow(region) ? 0 : toBorder, toBorder, relief, spot);
        return new(colour, grown, barren);
    }

    // Turf runs out into snow in single tufts, on both sides of its rim, with wet earth between them: whole up to there it would be cut off
    // with a knife.
    private (Colour, float) RunOut(Colour colour, float grown, float toSnow, float inSnow, float relief, Vector2 spot)
    {
        var clumps = ClumpsAt(spot);
        if (LightOf(colour) > SnowLight)
        {
            var few = float.Lerp(0.5f, 0.76f, Math.Min(inSnow / TuftsInSnow, 1)); // lower ones would be crumbs
            return (colour, Math.Max(grown, 0.8f * Numbers.Smooth(few, few + 0.04f, clumps)));
        }
        var (ending, held) = (Numbers.Smooth(FlatWidth, 1, toSnow), Numbers.Smooth(0.42f, 0.52f, clumps));
        return (Colour.Mix(colour, wetEarth * relief, 0.85f * ending * (1 - held)), grown * float.Lerp(1, 0.1f + 0.6f * held, ending));
    }

    // 0 to 0.5: how much the land after the next one counts.
    private static float ThirdShare(float toBorder, float toThird) =>
        toBorder < FarthestBorder ? 0.5f * Math.Clamp(1 - (toThird - toBorder) / MeetingWidth, 0, 1) : 0;

    // How much of the next land lies in this one: half at their border.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private float ShareOf(TerrainRegion? next, TerrainRegion own, float toBorder, Vector2 spot, bool isWay = false)
    {
        if (next is null)
            return 0;
        var width = IsSnow(own) || IsSnow(next) && own.isBarren ? SnowWidth : BorderWidth;
        if (toBorder >= width)
            return 0;
        var share = 0.5f * MathF.Pow(1 - toBorder / width, width > BorderWidth ? 1 : 1.5f);
        if (IsSnow(next) == IsSnow(own) && next.isBarren == own.isBarren)
            return share;
        if (!IsSnow(next) && !IsSnow(own))
        {
            // Nor does fire leave turf half burnt: it has run on in tongues, and single tufts stand before them.
            var inside = own.isBarren ? toBorder : -toBorder;
            inside += (Patches(spot, 5, 2, Pattern.Drifts) - 0.5f) * 10 + (Patches(spot, 1.6f, 0.8f, Pattern.Bays) - 0.5f) * 6;
            var burnt = Numbers.Smooth(-0.05f, 0.05f, inside);
            return own.isBarren ? 1 - burnt : burnt;
        }
        // Half snow would be dirt: it ends in tongues and lies in patches before them.
        var isNextFirst = IsSnow(next);
        // On green land a patch of snow would be a hole, but in snow the ground shows where it has thawed.
        var melting = next.isBarren && own.isBarren ? isNextFirst ? 0.5f : 0.3f : isNextFirst ? 0 : 0.3f * Numbers.Smooth(0, 2.5f, toBorder);
        var first = isNextFirst ? share : 1 - share;
        if (isNextFirst && !own.isBarren && !isWay)
            first += (Patches(spot, 1.7f, 0.8f, Pattern.Gaps) - 0.5f) * 0.75f * Numbers.Smooth(7, 4, toBorder); // single spots lie before it
        first += (Patches(spot, 6, 2, Pattern.Drifts) - 0.5f) * (0.25f + 0.85f * melting) + (Patches(spot, 2, 1, Pattern.Bays) - 0.5f) * 0.25f * melting; // more would leave patches no wider than a step
        if (!isWay)
            first += 0.3f * Math.Max(-terrain.RiseAt(spot), 0); // the last of it lies in hollows
        if (first > 0.49f && (isNextFirst ? 1 : Numbers.Smooth(0.15f, 0.4f, share)) is > 0 and var melted && IsAtWall(spot + terrain.Fray(spot) * 0.3f))
            first -= melted;
        first = Numbers.Smooth(0.49f, 0.51f, first);
        return isNextFirst ? first : 1 - first;
    }

    // Where snow has lain until now grass is yellow, and bare earth has rime. It ends in patches, because half of that would be a stain.
    private Colour Thaw(Colour colour, TerrainRegion land, float relief, float toBorder, Vector2 spot) =>
        Colour.Mix(colour, land.isBarren ? rime : Colour.Mix(thawed * relief, frost, 0.7f * Numbers.Smooth(6, 2, toBorder + 6 * (Noise(spot, 1.5f, Pattern.Bays) - 0.5f))), Math.Max(
            0.65f * Numbers.Smooth(0.5f, 0.62f, 1 - toBorder / ThawWidth + (Patches(spot, 6, 2, Pattern.Gaps) - 0.5f) * 1.2f),
            land.isBarren ? 0 : 0.8f * Numbers.Smooth(FlatWidth, 1, toBorder)));

    // Rock holds the sun's warmth. A last patch of snow below a wall would be the sky, and the wall would hang in it.
    private bool IsAtWall(Vector2 spot)
    {
        const int ways = 8;
        for (var i = 0; i < ways; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / ways);
            var place = spot + new Vector2(sin, cos) * MeltedByWall;
            if (terrain.RockTops.HeightAt(place) > terrain.HeightAt(place.X, place.Y) + 1)
                return true;
        }
        return false;
    }

    // Before burnt land grass is dry, and wind has blown ash over it.
    private Colour Singe(Colour colour, TerrainRegion burnt, float relief, float toBorder, Vector2 spot)
    {
        if (toBorder > DryWidth * 1.5f)
            return colour;
        var ragged = toBorder + (Patches(spot, 7, 2.5f, Pattern.Drifts) - 0.5f) * DryWidth;
        colour = Colour.Mix(colour, dryGrass * relief, (IsCharred(burnt) ? 0.92f : 0.6f) * Numbers.Smooth(DryWidth, 3.5f, ragged));
        if (!IsCharred(burnt))
            return colour;
        return Colour.Mix(colour, ScorchedBy(burnt) * 1.2f, 0.7f * Numbers.Smooth(0.54f, 0.62f, Patches(spot, 2.6f, 1.1f, Pattern.Gaps)) * Numbers.Smooth(7, 2, toBorder));
    }

    // Behind its border it is brown with stubble, and only farther in black, or it would be a hole in the meadow.
    private Colour Scorch(Colour colour, TerrainRegion burnt, float relief, float toBorder, Vector2 spot)
    {
        var ragged = toBorder + (Patches(spot, 4, 1.5f, Pattern.Gaps) - 0.5f) * ScorchedWidth;
        return Colour.Mix(colour, ScorchedBy(burnt) * relief, 0.85f * Numbers.Smooth(ScorchedWidth, 0, ragged));
    }

    // Stony land has no ash, which would be a grey stain there, and hardly another colour where it begins.
    internal static bool IsCharred(TerrainRegion land) => LightOf(land.colour) < 0.35f;

    private static Colour ScorchedBy(TerrainRegion burnt) => Colour.Mix(burnt.colour with { A = 1 }, dryGrass, IsCharred(burnt) ? 0.4f : 0.2f);

    // Some of what lies beside a path lies on it, and feet carry that on into the next land.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private Colour Dust(Colour track, Vector2 spot, Vector2 frayed)
    {
        if (terrain.FindRegions(spot + frayed) is not ({ } region, var next, var toBorder, var third, var toThird))
            return track;
        var own = Beside(next, toBorder);
        return third is not null && ThirdShare(toBorder, toThird) is > 0 and var share ? Ground.Mix(new(own, 0, 0), new(Beside(third, toThird), 0, 0), share).Colour : own;

        Colour Beside(TerrainRegion? other, float away) => Colour.Mix(On(region), On(other ?? region), ShareOf(other, region, away, spot, true));

        // Snow is trodden down, not away.
        Colour On(TerrainRegion land) => IsSnow(land)
            ? Colour.Mix(land.colour, packedSnow, 0.5f)
            : Colour.Mix(track, land.colour with { A = 1 }, (land.isBarren ? 0.62f : 0.12f) * land.colour.A);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private (Colour Colour, float Grown) Compose(Colour colour, Vector3 place, float slope, float tall)
    {
        var spot = new Vector2(place.X, place.Z);
        var thick = Numbers.Smooth(0, 0.8f, terrain.ThicknessAt(spot));
        var clumps = ClumpsAt(spot);
        var clump = ClumpShare(clumps);
        var grown = float.Lerp(0.54f + 0.24f * thick, 1, clump * (0.55f + 0.45f * thick));
        colour = Colour.Mix(colour, terrain.grass * 0.8f, thick * 0.45f);
        colour *= 0.96f + 0.08f * Noise(spot, 1.3f, Pattern.Tufts);
        var mossy = Numbers.Smooth(0.48f, 0.7f, Patches(spot, 16, 6, Pattern.Moss)) * (1 - thick);
        (colour, grown) = (Colour.Mix(colour, moss, mossy * 0.6f), grown * (1 - 0.4f * mossy));
        if (slope > 0)
        {
            // Two swathes, the high grass pale before the short: from afar they give a hill its form.
            colour = Colour.Mix(colour, Colour.Mix(colour * 0.82f, terrain.tips * 1.1f, tall), slope * (0.8f - 0.35f * tall));
            colour *= 1 + slope * tall * (0.16f * Numbers.Smooth(0.4f, 0.78f, clumps) - 0.05f); // from afar blades are too few to be seen
            grown = float.Lerp(grown, Math.Max(clump, 0.5f + 0.4f * tall), slope);
            colour *= 1 + 0.07f * slope * clump; // tufts in groups
            // Low shrubs cover a part of each side, or a far hill would be a ball without anything on it.
            var shrubs = slope * Numbers.Smooth(0.52f, 0.57f, Patches(spot, 8, 2.2f, Pattern.Shrubs));
            (colour, grown) = (colour * (1 - 0.24f * shrubs), Math.Max(grown, 0.85f * shrubs));
            // Sheep walk along a slope, not up.
            var step = place.Y / 2.9f + Noise(spot, 12, Pattern.Steps) * 1.6f;
            step -= MathF.Floor(step);
            var trodden = Numbers.Smooth(0.18f, 0.1f, step) * Numbers.Smooth(0, 0.08f, step) * Numbers.Smooth(0.4f, 0.48f, Noise(spot, 16, Pattern.Gaps));
            var worn = 0.6f * slope * trodden;
            (colour, grown) = (Colour.Mix(colour, earth, worn * 0.6f), grown * (1 - worn));
        }
        return (colour, grown * float.Lerp(Grazed, 1, tall));
    }

    // How many metres inside its border something has bared the turf, where no people walk: a spot where beasts have lain, or one of
    // their trails, which wind through a whole meadow and lead the eye into it.
    private float BaredAt(Vector2 spot)
    {
        const float look = 0.5f, half = 0.26f, near = 0.2f; // metres, and of the noise
        var lain = Math.Max((Patches(spot, 5, 1.6f, Pattern.Lain) - 0.76f) * 6, LeadingTo(spot));
        var here = Trail(spot);
        if (Math.Abs(here) > near)
            return lain;
        var rise = new Vector2(Trail(spot + new Vector2(look, 0)) - here, Trail(spot + new Vector2(0, look)) - here).Length() / look;
        var overgrown = Numbers.Smooth(0.55f, 0.68f, Noise(spot, 9, Pattern.Overgrown));
        return Math.Max(lain, half - Math.Abs(here) / Math.Max(rise, 0.01f) - overgrown);

        float Trail(Vector2 at) => Noise(at, 26, Pattern.Trails) - 0.5f;
    }

    // Whoever has seen something worth a look from the road has gone there, across the meadow and not quite straight.
    private float LeadingTo(Vector2 spot)
    {
        const float half = 0.3f, bend = 1.4f, before = 5; // metres
        var nearest = float.MaxValue;
        foreach (var sight in terrain.sights)
        {
            var (from, way) = (new Vector2(sight.X, sight.Y), new Vector2(sight.Z - sight.X, sight.W - sight.Y));
            var length = way.Length();
            way /= length;
            var along = Vector2.Dot(spot - from, way);
            if (along < 0 || along > length - before)
                continue;
            var aside = Vector2.Dot(spot - from, new Vector2(-way.Y, way.X)) + bend * (MathF.Sin(along * 0.21f) + 0.5f * MathF.Sin(along * 0.47f + length));
            nearest = Math.Min(nearest, Math.Abs(aside));
        }
        return half - nearest;
    }

    // Between houses people keep their ways clear and the grass short.
    private float SettledShare(Vector2 spot)
    {
        const float near = 12, far = 24; // metres from a door
        var nearest = far * far;
        foreach (var (door, _) in terrain.Doors)
            nearest = Math.Min(nearest, Vector2.DistanceSquared(door, spot));
        return Numbers.Smooth(far, near, MathF.Sqrt(nearest));
    }

    // Where ground falls away high grass hangs over its edge, which would be a bare fold.
    private float BrinkShare(Vector3 place)
    {
        const float reach = 1.8f, least = 0.06f, full = 0.2f, high = 0.9f; // metres, and of full grown
        var around = terrain.HeightAt(place.X + reach, place.Z) + terrain.HeightAt(place.X - reach, place.Z)
            + terrain.HeightAt(place.X, place.Z + reach) + terrain.HeightAt(place.X, place.Z - reach);
        return high * Numbers.Smooth(least, full, place.Y - around / 4);
    }

    // More than half of a meadow is short and calm, and what stands between is wide enough to lead the eye.
    private float TallAt(Vector2 spot) => Numbers.Smooth(0.46f, 0.56f, Patches(spot, 22, 7, Pattern.Tall));

    // Low where a meadow is a lawn.
    private float LaidOut(Vector2 spot) => Patches(spot, 11, 2.6f, Pattern.Lawns);

    // High grass gets lower over two or three steps: cut off it would stand on a floor.
    private static float LawnShare(float laidOut) => Numbers.Smooth(0.57f, 0.46f, laidOut);

    private float ClumpsAt(Vector2 spot) => Patches(spot, 2.3f, 0.9f, Pattern.Clumps);

    private static float ClumpShare(float clumps) => Numbers.Smooth(0.52f, 0.66f, clumps);

    // Here turf hangs over the water, and there a beach lies before it.
    private float BeachShare(Vector2 spot) => Numbers.Smooth(0.5f, 0.6f, Patches(spot, 8, 2.5f, Pattern.Beaches));

    // Wheels leave grass between them, in places.
    private float VergeShare(TerrainShape path, Vector2 spot) =>
        path.isPaved || path.radius is < 1.2f or > 2.5f || path.IsPlace
            ? 0
            : (1 - SettledShare(spot)) * Numbers.Smooth(0.5f, 0.15f, path.DistanceTo(spot) / path.radius) * Numbers.Smooth(0.5f, 0.62f, Noise(spot, 6, Pattern.Verges));

    // People keep to their ways across a yard, too. Between them it's as little worn as a path's edge, and a few tufts are left.
    private (float Depth, float Idle) Tread(float depth, Vector2 spot)
    {
        var way = Math.Min(Math.Abs(Noise(spot, 8, Pattern.Ways) - 0.5f), Math.Abs(Noise(spot, 11, Pattern.OtherWays) - 0.5f));
        var idle = Numbers.Smooth(0.03f, 0.13f, way) * Numbers.Smooth(0.36f, 0.52f, Patches(spot, 7, 3, Pattern.Idle));
        return (Math.Min(depth, GroundMap.WornDepth + Math.Clamp((0.09f - way) * 8, -0.4f, 0.8f)), idle);
    }

    private Colour TrackColour(Vector2 spot) => Colour.Mix(earth, terrain.sand, 0.6f + 0.25f * Noise(spot, 7, Pattern.Dust)) * dust;

    // A dark wet rim as wide as a step, or the map would lose it, gravel above it, and mud below. Green mud between snow and clear water would shine like poison.
    private Colour ShoreColour(Vector3 place, TerrainShape lake, float stray)
    {
        var above = place.Y - lake.height - lake.depth + stray * 0.12f;
        var mud = lake.colour is { } pale ? pale * 0.5f : GroundPaint.mud;
        var wet = Colour.Mix((lake.colour ?? terrain.sand) * 0.6f, mud * 0.85f, 0.5f);
        var dry = lake.colour is { } own ? own * 0.9f : Colour.Mix(terrain.sand * 0.78f, gravel, 0.65f);
        return Colour.Mix(Colour.Mix(wet, dry, (above - 0.08f) * 7), mud, -above * 1.4f);
    }

    // Wide ones with ragged edges.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private float Patches(Vector2 spot, float width, float edge, Pattern pattern) =>
        Noise(spot, width, pattern) * 0.72f + Noise(spot, edge, pattern) * 0.28f;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private float Noise(Vector2 spot, float width, Pattern pattern) =>
        terrain.Noise(spot.X / width + (int)pattern * PatternsApart, spot.Y / width);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float LightOf(Colour colour) => colour.R * 0.3f + colour.G * 0.6f + colour.B * 0.1f + 0.01f;

    private readonly record struct Ground(Colour Colour, float Grown, float Barren)
    {
        // Half snow would be dirt.
        public static Ground Mix(Ground one, Ground other, float share) =>
            LightOf(one.Colour) > SnowLight != LightOf(other.Colour) > SnowLight
                ? one
                : new(Colour.Mix(one.Colour, other.Colour, share), float.Lerp(one.Grown, other.Grown, share), float.Lerp(one.Barren, other.Barren, share));
    }

    // Each looks at another part of the noise, or moss would lie where the earth is bare.
    private enum Pattern
    {
        Tufts = 1, // too low to be seen as such
        Moss,
        Steps,
        Gaps,
        Bays,
        Verges,
        Dust,
        Clumps,
        Tall,
        Drifts = 12, // Terrain.Fray has those between
        Ways,
        OtherWays,
        Idle,
        Swathes,
        Beaches,
        Worn,
        Lawns,
        Lain,
        Trails,
        Overgrown,
        Shrubs,
        Sedge,
    }
}
