// The light that falls on a place. Goes with light.glsl.
uniform mat4 toShadow;
uniform sampler2D shadowMap;
uniform vec4 shadow; // one texel, taps to each side, strength, bias
uniform float shadowStep; // metres of one texel
uniform vec3 skyLight;
uniform vec3 groundLight;
uniform float daylight;
uniform vec3 clouds; // how far they have gone, and how dark their shade is
uniform vec3 nightTint; // of the hour and the region
uniform int lampCount;
uniform vec4 lampPlaces[8]; // place and range
uniform vec4 lampColours[8];

// Far from what throws it a shadow is faint: a tower at sunset would cut a meadow in two. "gap" is a share of the map's depth.
float Faint(float gap)
{
    return 0.5 * smoothstep(12.0, 40.0, gap * shadowStep / shadow.w);
}

// A low sun draws fences and towers out to stripes. From afar they would be all that one sees of a hill.
float Softened(float lit, vec3 place)
{
    return mix(lit, 1.0, mix(0.25, 0.4, low) * (1.0 - night) * smoothstep(22.0, 60.0, distance(place, eye)));
}

// In woods light comes through the crowns here and there, round spots from above and long streaks from a low sun. It does so on
// the same way down to wherever it falls. "gap" is how far away whatever throws the shadow is: trunks let nothing through.
float Gleam(float gap, vec3 place)
{
    float high = -sunWay.y * gap * shadowStep / shadow.w;
    float crown = mix(4.0, 1.2, low); // a flat beam comes in below it
    if (mist.z <= 0.0 || high < crown)
        return 0.0;
    vec2 beam = place.xz - sunWay.xz * (place.y / min(sunWay.y, -0.5)); // from lower down walls would be striped like a zebra
    vec2 bent = beam + 0.5 * sin(beam.yx * vec2(2.3, 2.9));
    float spot = sin(bent.x * 1.3 + 1.4 * sin(beam.y * 0.61)) * sin(bent.y * 1.1 + 1.3 * sin(beam.x * 0.73 + 0.9)) - 0.3;
    float streak = sin(bent.y * 1.7 + 1.6 * sin(beam.x * 0.23)) - 0.25;
    float ragged = 0.2 * sin(beam.x * 9.1 + 2.0 * sin(beam.y * 3.7)) * sin(beam.y * 8.3);
    return smoothstep(-0.06, 0.14, mix(spot, streak, smoothstep(0.6, 0.2, -sunWay.y)) + ragged) * min(high - crown, 1.0) * min(2.0 * mist.z, 1.0);
}

// A shadow for which one sees no reason would be a stain: its tree stands behind the viewer, or has vanished before the lens. In woods there
// are trees enough.
float Unexplained(float gap, vec3 place)
{
    float away = gap * shadowStep / shadow.w;
    vec2 ahead = place.xz - eye.xz;
    float before = dot(ahead - sunWay.xz * away, ahead) / max(length(ahead), 0.1);
    float above = place.y - sunWay.y * away - eye.y;
    return 0.5 * max(smoothstep(0.0, -3.0, before), smoothstep(6.0, 3.0, before) * smoothstep(0.0, 0.8, above)) * max(1.0 - 2.0 * mist.z, 0.0);
}

#ifdef GRASS
// A blade has room for one answer only.
float Sunlight(vec3 place, vec3 normal, float facing)
{
    vec3 at = (toShadow * vec4(place, 1.0)).xyz * 0.5 + 0.5;
    if (at.z > 1.0 || any(lessThan(at.xy, vec2(0.01))) || any(greaterThan(at.xy, vec2(0.99))))
        return 1.0;
    float gap = at.z - shadow.w - textureLod(shadowMap, at.xy, 0.0).r;
    if (gap <= 0.0)
        return 1.0;
    // It stands in the same spots of light as the ground, and ends with the map as softly, or it would be black on sunny turf.
    vec2 edge = smoothstep(vec2(0.0), vec2(0.12), min(at.xy, 1.0 - at.xy));
    return Softened(mix(1.0, mix(Faint(gap), 1.0, max(Gleam(gap, place), Unexplained(gap, place))), edge.x * edge.y), place);
}
#else
// Share of the sun that arrives: a square of samples whose outer ones count as far as they are covered.
float Sunlight(vec3 place, vec3 normal, float facing)
{
#ifndef GROUND
    // Asked a little before the surface, the farther the flatter the light comes, or it would shade itself.
    place += normal * (shadowStep * (1.4 * shadow.y + 2.0) * sqrt(max(0.0, 1.0 - facing * facing)));
#endif
    vec3 at = (toShadow * vec4(place, 1.0)).xyz * 0.5 + 0.5;
    if (at.z > 1.0 || any(lessThan(at.xy, vec2(0.01))) || any(greaterThan(at.xy, vec2(0.99))))
        return 1.0;
    float depth = at.z - shadow.w;
    float grid = shadow.x;
#ifdef GROUND
    if (low > 0.35)
        grid *= 2.0; // flat light draws each pixel out to a bar
#endif
    vec2 texel = at.xy / grid - 0.5;
    vec2 part = fract(texel);
    vec2 corner = (floor(texel) + 0.5) * grid;
    int reach = int(shadow.y);
    float lit = 0.0;
    vec2 gap = vec2(0.0, 0.0001); // its sum, and of how many
    for (int y = -reach; y <= reach + 1; y++)
    {
        float high = y == -reach ? 1.0 - part.y : y == reach + 1 ? part.y : 1.0;
        for (int x = -reach; x <= reach + 1; x++)
        {
            float wide = x == -reach ? 1.0 - part.x : x == reach + 1 ? part.x : 1.0;
            float behind = depth - texture(shadowMap, corner + vec2(x, y) * grid).r;
            float share = wide * high;
            lit += share * (behind <= 0.0 ? 1.0 : Faint(behind));
            gap += behind <= 0.0 ? vec2(0.0) : share * vec2(behind, 1.0);
        }
    }
    vec2 edge = smoothstep(vec2(0.0), vec2(0.12), min(at.xy, 1.0 - at.xy));
    float across = 2.0 * shadow.y + 1.0;
    lit /= across * across;
    // Of all that throws it: a spot of light would have a dark rim where it meets the shadow's edge.
    if (lit < 0.99)
        lit = mix(lit, 1.0, max(Gleam(gap.x / gap.y, place), Unexplained(gap.x / gap.y, place)));
    return Softened(mix(1.0, lit, edge.x * edge.y), place);
}
#endif

// What lamps and fires give, and how much of it there is whatever way a surface looks. It runs softly over the faces of the ground.
vec4 Lamplight(vec3 place, vec3 normal)
{
#ifdef GROUND
    // A cliff that glows with no fire in sight is a riddle.
    float steep = 1.0 - smoothstep(0.6, 0.92, normal.y);
#endif
    normal = normalize(normal + vec3(0.0, 3.0 * smoothstep(0.75, 0.95, normal.y), 0.0));
#if defined(GROUND) || defined(GRASS)
    // Tufts catch the light and hide it from what is behind them, so no pool is round.
    float tufted = 1.0 + 0.3 * night * sin(place.x * 1.9 + 1.6 * sin(place.z * 1.3)) * sin(place.z * 2.3 + 1.4 * sin(place.x * 1.1));
#endif
    vec4 lamps = vec4(0.0);
    for (int i = 0; i < lampCount; i++)
    {
        vec3 way = lampPlaces[i].xyz - place;
        float distance = length(way);
        float reach = min(distance / lampPlaces[i].w, 1.0);
        reach *= reach;
        float near = (1.0 - reach) * (1.0 - reach);
        near *= mix(1.0, 1.3, night) / (1.0 + mix(16.0, 22.0, night) * reach);
#if defined(GROUND) || defined(GRASS)
        near *= tufted;
#elif defined(STONE)
        near *= mix(1.0, 0.9, night); // a boulder beside a lantern is as warm as the grass around it
#elif defined(PLANT)
        near *= mix(1.0, mix(0.4 * smoothstep(0.3, 0.04, reach), 1.0, grassy), night); // beyond the pool on the ground a lit crown would look sick
#else
        near *= mix(1.0, mix(0.25, 0.7, smoothstep(0.25, 0.0, reach)), night); // walls keep their own colour around lit windows, and wood is no brighter than the turf around it
#endif
#ifdef GROUND
        near *= 1.0 - 0.75 * steep * smoothstep(0.02, 0.2, reach);
#endif
        float facing = 0.52 + 0.48 * dot(normal, way / max(distance, 0.01));
#if !defined(GROUND) && !defined(GRASS)
        facing = max(facing, 0.28 * night); // the walls around lit windows are warm, too
#ifdef THING
        facing = mix(facing, 0.62, 0.8 * night * smoothstep(1.6, 0.5, distance)); // so near each fold would be a stripe on whoever carries it
#endif
#endif
        lamps += lampColours[i] * near * vec4(vec3(facing), 1.0);
    }
    return lamps;
}

// How much more of the moon open ground gets than other things.
float OnMeadow(float direct, vec3 place)
{
    return clamp(2.4 * direct - mix(0.8, 0.2, smoothstep(5.0, 35.0, distance(place, eye))), -0.25, 1.5);
}

// The night sky opens here and there, so that there are bright clearings to walk to and dark ground between them, also behind a hill.
// Wider than thirty metres they would leave a whole view in one tone.
float Clearing(vec3 place)
{
    return smoothstep(-0.3, 0.5, sin(place.x * 0.2 + 1.7 * sin(place.z * 0.093)) + sin(place.z * 0.23 + 1.3 * sin(place.x * 0.081)));
}

// Between thin clouds the moon falls on a meadow in pools a few steps wide. In one tone its lower half would be empty.
float MoonPools(vec3 place)
{
    float pool = clamp(1.8 * sin(place.x * 0.39 + 1.3 * sin(place.z * 0.35)) * sin(place.z * 0.61 + 0.8 * sin(place.x * 0.25) + 0.6), -1.0, 1.0);
    return 1.1 + pool * (0.54 - 0.14 * abs(pool));
}

// Turf by moonlight is the dark ground before which lanterns, windows and fires shine. Paler it would be snow.
const vec3 Meadow = vec3(0.55, 0.62, 0.55);

#if defined(GROUND) || defined(GRASS)
vec2 rolling = vec2(0.0); // how the ground leans by itself, as Rolling says

// Each knoll has a side before the moon and a hollow behind it. The curves that keep pale things from blinding leave little of that.
float Relief()
{
    return exp2(clamp(-4.5 * dot(rolling, normalize(sunWay.xz + vec2(0.0001))), -0.75, 0.6));
}
#endif

// What the moon reaches and what it doesn't are two steps apart, or a meadow would be one sheet.
float Stepped(vec3 seen)
{
    return clamp(pow(Brightness(seen) / 0.1, 0.75), 0.37, 0.92);
}

// How much a cloud hides of the sun: as wide as a meadow, with open land between them.
float Clouded(vec3 place)
{
    if (clouds.z <= 0.0)
        return 0.0;
    vec2 sky = place.xz - sunWay.xz * (place.y / min(sunWay.y, -0.5)) + clouds.xy;
    return smoothstep(0.05, 0.6, Wave(sky.x * 0.0127 + 0.25 * Wave(sky.y * 0.0073)) + 0.7 * Wave(sky.y * 0.0159 + sky.x * 0.004));
}

// How much the hills hide of a low sun. It lies in the valley as a wide cool shade, through which light rakes in long streaks; crowns, rims and
// peaks stand above it: with the sun behind the viewer all would be lit alike. "steep" says how soon it ends further up.
float Sunk(vec3 place, float steep)
{
    vec2 way = normalize(sunWay.xz + vec2(0.0001));
    float along = dot(place.xz, way);
    float across = dot(place.xz, vec2(-way.y, way.x));
    float hills = Wave(across * 0.0207 + 0.19 * Wave(along * 0.0049)) + 0.6 * Wave(across * 0.0493 + along * 0.008 + 0.16) + 0.6 * Wave(across * 0.0065 + 0.32);
    return smoothstep(-0.5, 0.5, 0.5 + 0.8 * hills - steep * max(place.y - eye.y + 1.0, 0.0));
}

float gold = 0.0; // how much of a low sun arrives

// Where it does all is gold, and elsewhere cool and violet.
vec3 Raked(vec3 seen, float sunk)
{
    float late = low * (1.0 - night) * (1.0 - smoke);
    gold = late * (1.0 - sunk);
    vec3 shade = mix(seen, Brightness(seen) * vec3(0.9, 0.92, 1.4), 0.22) * mix(vec3(0.57, 0.62, 0.8), vec3(0.82, 0.83, 0.88), Dawn()); // more blue on turf would be teal
    return mix(seen, mix(seen * vec3(1.3, 1.1, 0.84), shade, sunk), late);
}

#ifdef PLANT
float sunlit = 1.0; // what of the sun reaches low plants, also through their leaves
#endif
float reached = 1.0; // share of sun or moon that nothing hides
float shaded = 0.0; // how much of the day's sun a surface lacks, because it turns away or something stands before it

// By day the sky lights what the sun doesn't reach, or a meadow in the shade would be a dark hole below it. Woods are deep, and snow is pale by itself.
vec3 SkyInShade(vec3 paint)
{
    float share = shaded * (1.0 - low) * (1.0 - night) * (1.0 - smoke) * (1.0 - 0.5 * min(2.0 * mist.z, 1.0)) * (1.0 - 0.8 * smoothstep(0.4, 0.7, paint.b));
#ifdef PLANT
    share *= 0.4 + 0.6 * grassy;
#endif
    return 1.0 + vec3(0.07, 0.1, 0.18) * share;
}

#if defined(GROUND) || defined(GRASS)
// Turf in the shade of a low sun is moss and deep teal. With the violet of the sky on it, it would be ash.
vec3 Mossy(vec3 seen, vec3 paint, float share)
{
    float green = smoothstep(0.72, 0.88, paint.g / max(paint.r, 0.001)) * smoothstep(0.75, 0.6, paint.b / max(paint.g, 0.001));
    vec3 own = mix(paint / max(Brightness(paint), 0.001), vec3(0.62, 1.24, 0.56), 0.58);
    return mix(seen, 0.72 * Brightness(seen) * own, 0.75 * green * share * low * (1.0 - night) * (1.0 - smoke));
}
#endif

// What the moon reaches on open ground is silver, and trees draw long shadows across it. The curves that keep it from blinding would leave
// one blue sheet of both. Beside the eye there is less of it, because a lantern shines there.
vec3 Silvered(vec3 seen, float clearing, float away)
{
    float silver = reached * (0.25 + 0.75 * clearing) * mix(0.65, 1.0, smoothstep(5.0, 16.0, away)) * mix(1.0, 0.5, smoothstep(30.0, 70.0, away));
    return mix(seen, Brightness(seen) * vec3(0.45, 1.08, 1.55), 0.35 + 0.45 * silver) * mix(0.76, 1.5, silver);
}

// What sun, moon and sky make of a colour. "open" is less than 1 in nooks.
vec3 Natural(vec3 paint, vec3 place, vec3 normal, float open)
{
    float facing = dot(normal, -sunWay);
    float direct = max(facing, 0.0);
    // Flat light would leave the ground in the dark, and walls would blind.
    direct = mix(direct, sqrt(direct) * 0.95, 0.8 * smoothstep(0.0, 0.6, low));
    float hidden = 0.0;
    float sunk = low > 0.0 ? Sunk(place, 0.4) : 0.0;
#ifdef GROUND
    // A ripple that turns away from the sun is still in the shade around it, or it would be a brown line across blue snow.
    float grazed = max(dot(normalize(worldNormal), -sunWay), 0.0);
#else
    float grazed = max(facing, 0.0);
#endif
#if defined(GROUND) || defined(GRASS)
    // Along a far slope that the sun only grazes shadows would be drawn out to steps.
    grazed = mix(sqrt(grazed), 0.5 * grazed / max(-sunWay.y, 0.1), smoothstep(20.0, 50.0, distance(place, eye)));
#endif
    if (grazed > 0.0 && shadow.z > 0.0)
        hidden = (1.0 - Sunlight(place, normal, facing)) * smoothstep(0.0, 0.35, grazed); // where light only grazes a wall its shadows would be stripes
#ifdef PLANT
    float covered = Clouded(place);
    hidden = max(hidden, 0.7 * clouds.z * covered);
    sunlit = 1.0 - 0.6 * hidden * grassy;
    direct *= 1.0 + 0.25 * night * grassy;
#elif defined(GROUND) || defined(GRASS)
    // Clouds and smoke lay large calm shapes on open land, which would be one even surface at the feet of whoever walks there. Between
    // them the sun shines as on a stage.
    float covered = Clouded(place);
    covered *= mix(1.0, 0.65, smoothstep(26.0, 6.0, distance(place, eye)) * (1.0 - night)); // nobody sees the cloud whose shade lies at his feet: it would be murk
    hidden = max(hidden, clouds.z * covered * (1.0 - low * min(1.5 * mist.z, 1.0))); // an evening wood is dark enough
    direct *= 1.0 + 0.55 * (1.0 - covered) * (1.0 - night) * smoothstep(0.6, 0.4, paint.b);
    // Each rise has a side in the light and one that turns away from it, also below a high sun.
    float risen = dot(normal.xz, -normalize(sunWay.xz + vec2(0.0001)));
    direct *= 1.0 + clamp(2.6 * risen, -0.45, 0.5) * (1.0 - 0.6 * low);
    direct = min(direct, 1.28); // or grass would be lemon
    direct *= 1.0 + 0.25 * night; // the moon stands low, for the sake of long shadows
#else
    float covered = Clouded(place);
    hidden = max(hidden, 0.7 * clouds.z * covered);
#endif
    hidden *= 1.0 - 0.7 * low * sunk;
    reached = 1.0 - hidden;
    // In dark woods light shows on their floor, too, or nobody would see that there is any.
#if defined(GROUND) || defined(GRASS)
    if (mist.z > 0.0)
    {
        float shown = (0.3 + 0.9 * low) * min(1.5 * mist.z, 1.0) * smoothstep(0.05, 0.4, direct * (1.0 - hidden));
        float dull = max(inversesqrt(max(dot(paint, vec3(2.0, 3.6, 1.0)), 0.04)) - 1.0, 0.0);
        paint *= 1.0 + vec3(1.15, 1.0, 0.65) * (shown * dull);
        direct *= 1.0 + 1.5 * low * min(1.5 * mist.z, 1.0); // an evening wood has few beams, and each is a place to walk to
    }
#endif
#ifdef GROUND
    float least = 0.75 * (1.0 - low); // rock in the shade mirrors the sky, not brown earth
#else
    float least = 0.0;
#endif
    vec3 around = mix(groundLight, skyLight, max(normal.y * 0.5 + 0.5, least));
#if defined(GROUND) || defined(GRASS)
    // Turf and rock that turn away from the sun keep their colour; only snow takes the whole blue of the sky.
    // Under a low sun turf is cool there, but bare earth would be water.
    float earth = max(smoothstep(1.12, 1.0, paint.g / max(paint.r, 0.001)), smoothstep(0.55, 0.75, paint.b / max(paint.g, 0.001)));
#ifdef GROUND
    earth = max(earth, smoothstep(0.92, 0.75, normal.y)); // as would a steep strip of turf between rocks
#endif
    around = mix(around, vec3(Brightness(around)), mix(0.45, 0.9 * earth, low) * (1.0 - night) * smoothstep(0.6, 0.4, paint.b));
#endif
    // Eyes see into the shade, or woods would be black. By day it takes the sky's blue, and what is pale needs no help.
    vec3 eased = mix(vec3(1.8, 2.0, 2.5), vec3(2.2, 2.0, 1.8), min(2.0 * smoke, 1.0)) * ((1.0 - low) * max(1.0 - 1.6 * paint.b, 0.0));
    around *= 1.0 + 0.4 * night + eased * (1.0 - min(direct * 2.0, 1.0));
#if !defined(GROUND) && !defined(GRASS) && !defined(PLANT)
    // A white wall in the shade mirrors the sky, or it would be slate.
    around *= 1.0 + vec3(0.35, 0.5, 0.75) * (smoothstep(0.35, 0.65, paint.b) * (1.0 - night) * (1.0 - min(direct * 2.0, 1.0)));
#endif
    // Snow is white in the afternoon, too.
    float white = 0.65 * smoothstep(0.4, 0.7, paint.b) * (1.0 - night) * (1.0 - low);
    vec3 sun = mix(sunColour, vec3(dot(sunColour, vec3(0.4, 0.5, 0.1))), white);
    float late = smoothstep(0.85, 0.1, sunColour.b / max(sunColour.r, 0.001)) * (1.0 - night);
    // At dawn the sky is brighter than the sun: its light reaches into every shade, or the land would still be in the night.
    float dawn = low * low * (1.0 - night) * smoothstep(0.2, 0.4, sunColour.b / max(sunColour.r, 0.001));
    hidden *= 1.0 - 0.2 * dawn;
    around *= 1.0 + dawn * (0.6 - 0.5 * min(direct * (1.0 - hidden), 1.0));
    sun *= 1.0 + 0.45 * dawn;
    // Until the sun is up the land waits, cool below a rose sky: as bright as at noon it would have no morning.
    float early = dawn * smoothstep(1.1, 0.6, Brightness(sunColour));
    // What is brown itself would be rust in orange light, and would still be warm in the shade.
    float yellow = paint.g / max(paint.r, 0.001);
    float brown = smoothstep(0.9, 0.5, yellow);
    // Fresh green is gilded and its shade dull, or it would have noon below a burning sky.
    float fresh = smoothstep(1.05, 1.45, yellow);
    vec3 warm = mix(vec3(1.3 + 0.25 * fresh, 1.0 - 0.05 * fresh, 0.55 + 0.08 * fresh), vec3(1.12, 1.0, 0.9), brown);
    vec3 rose = vec3(1.24, 0.95, 0.9); // not gold
#ifdef GROUND
    rose = mix(rose, vec3(1.16, 1.0, 0.78), earth * smoothstep(0.6, 0.4, paint.b)); // on grey earth it would be mauve
#endif
    warm = mix(warm, rose, 0.6 * dawn);
#if defined(GROUND) || defined(GRASS)
    float ashen = min(2.0 * smoke, 1.0) * smoothstep(0.4, 0.62, paint.b / max(paint.g, 0.001)); // turf beside it keeps its own light, or it would be mud
    warm = mix(warm, mix(vec3(1.08, 1.0, 0.92), vec3(1.26, 0.96, 0.72), low), ashen); // ash in all of its gold would be mustard
#endif
    vec3 cool = mix(vec3(0.85 + 0.2 * fresh, 1.0 - 0.1 * fresh, 1.38), vec3(0.72, 1.0, 1.9), brown);
#if defined(GROUND) || defined(GRASS)
    // In the morning the sky is so bright that shaded turf would be teal.
    cool = mix(cool, vec3(1.0 + 0.07 * fresh, 1.0 - 0.05 * fresh, 0.72 + 0.1 * fresh), smoothstep(0.2, 0.4, sunColour.b / max(sunColour.r, 0.001)) * smoothstep(0.6, 0.4, paint.b));
    cool = mix(cool, mix(vec3(1.04, 0.99, 1.0), vec3(1.16, 1.0, 0.82), low), ashen); // below smoke there is no blue sky, and a slope in the shade would be water
    // Orange light on green leaves would be mud: a low sun only tints what it falls on, and shade is blue under a bright sky.
    sun = mix(sun, vec3(Brightness(sun)) * warm, max(0.75 * late, ashen)) * (1.0 + 1.3 * late);
    sun *= 1.0 + vec3(0.16, 0.15, 0.04) * ((1.0 - night) * smoothstep(0.6, 0.4, paint.b)); // sunny turf is what a bright day is made of
    // Blades let a low sun through, so that a meadow before it shines.
    float against = max(dot(normalize(eye - place), sunWay), 0.0);
    sun *= 1.0 + 0.8 * low * against * against * smoothstep(0.6, 0.9, paint.g / max(paint.r, 0.001)) * smoothstep(0.6, 0.4, paint.b);
#else
    // Nor may leather, bark and rock all turn to rust: what the sun doesn't reach is cool.
    sun = mix(sun, vec3(Brightness(sun)) * warm, 0.7 * late) * (1.0 + 0.6 * late);
#endif
#if !defined(GROUND) && !defined(GRASS)
    cool = mix(cool, vec3(0.9, 1.0, 1.22), dawn); // the grey of a shield would be royal blue
#endif
    around = mix(around, Brightness(around) * cool, 0.85 * late);
    // At night near crowns are darker than the ground, and those farther away paler, or all the land would have one value.
    float clear = night * (1.0 - smoke); // burnt trunks are dark before burnt ground
#if defined(GROUND) || defined(GRASS)
    sun *= 1.0 + clear * OnMeadow(direct, place); // most of all clearings, but not at one's feet, nor would a slope before the moon have any shape
    around *= 1.0 - 0.4 * clear;
#elif defined(PLANT)
    sun *= 1.0 + clear * mix(mix(0.3, 1.6, smoothstep(10.0, 40.0, distance(place, eye))), OnMeadow(direct, place), grassy);
    around *= 1.0 - 0.3 * night;
#endif
    vec3 light = sun * direct * (0.75 + 0.25 * open) + around * open;
#if defined(GROUND) || defined(GRASS) || defined(PLANT)
    // What frames a view is deeper than what one walks to, or the land would have one value up to the haze.
    // Most of all turf at noon: it would be as loud at one's feet as where one is going.
    float green = clamp(4.0 * (1.0 - max(paint.r, paint.b) / max(paint.g, 0.001)), 0.0, 1.0);
    float framing = 0.93 - 0.1 * smoke - 0.16 * green * (1.0 - low) * (1.0 - smoke);
    light *= mix(1.0, mix(framing, 1.08, smoothstep(3.0, 32.0, distance(place, eye))), 1.0 - night);
#endif
    // A day's shadow is the ground's own colour, only darker: the sky's blue would make a pond of it. On snow it is blue.
    // What is dark itself loses less, or woods would be black; smoke lets no hard light through.
    vec3 shade = mix(vec3(0.27, 0.33, 0.35), vec3(0.22, 0.34, 0.56), smoothstep(0.4, 0.7, paint.b));
    shade += 0.2 * smoothstep(0.1, 0.02, paint.g);
    shade += vec3(0.05, 0.1, 0.2) * night * (1.0 - smoke); // or a large one would be a hole in the land
    shade *= mix(vec3(1.0), cool, late); // beside warm light it is cool
    light *= 1.0 - (1.0 - shade) * (hidden * (1.0 - 0.25 * smoke));
#if defined(GROUND) || defined(GRASS)
    // A bank that turns away from a low sun is no darker than level ground in the shade, or it would be a black hole before lit rock.
    float level = 1.15 * sqrt(max(-sunWay.y, 0.1));
    light += sun * shade * (max(level - direct, 0.0) * low * (1.0 - night) * open);
    // With all the sky's blue a white slope in the shade would be a lake.
    float snowy = smoothstep(0.4, 0.7, paint.b) * (1.0 - night);
    light = mix(light, vec3(Brightness(light)), 0.35 * snowy * smoothstep(0.5, 0.1, direct * (1.0 - hidden)));
#endif
#if defined(GROUND) || defined(GRASS)
    // Around noon the sky is at its brightest: turf that the sun doesn't reach is a cool green, not mud.
    float unlit = smoothstep(0.6, 0.1, direct * (1.0 - hidden)) * (1.0 - low) * (1.0 - night) * (1.0 - 0.8 * ashen) * smoothstep(0.6, 0.4, paint.b);
    // A slope that turns away by itself has the whole sky, and would be mint. So would dry grass in any shade: that stays straw.
    float straw = smoothstep(1.7, 1.1, paint.g / max(paint.r, 0.001));
    vec3 turned = mix(vec3(0.8, 0.9, 0.74), vec3(0.92, 0.9, 0.74), straw);
    light *= mix(vec3(1.0), mix(turned, mix(vec3(0.98, 1.3, 0.92), vec3(1.22, 1.25, 0.95), straw), hidden), unlit);
#endif
#ifndef DAY
    // Whatever the moon doesn't shine on from the front would be flat: a fainter light from aside gives trunks, crowns and slopes a shape.
#if defined(GROUND) || defined(GRASS)
    // On open land always from the same side: one that changes below the moon would draw an upright edge on a slope.
    vec2 moonward = normalize(sunWay.xz + vec2(0.0001));
    float aside = smoothstep(0.2, 1.0, dot(normal, normalize(vec3(-moonward.y, 0.4, moonward.x))));
    aside = 2.0 * max(aside, 0.5) * smoothstep(0.98, 0.8, normal.y); // one before the eye fills half the picture
#else
    float aside = smoothstep(0.2, 1.0, dot(normal, FromAside(place - eye)));
#ifdef PLANT
    aside *= mix(0.35, 1.0, smoothstep(8.0, 30.0, distance(place, eye))); // near trees stand dark before pale ones
#endif
#endif
    light += sun * (0.22 * clear * aside * open);
#endif
#if defined(GROUND) || defined(GRASS)
    light *= mix(vec3(1.0), mix(vec3(0.56, 0.69, 0.96), vec3(0.64, 0.68, 0.75), earth * smoothstep(0.6, 0.4, paint.b)), early); // bare earth would be mauve beside turf
#else
    light *= mix(vec3(1.0), vec3(0.77 + 0.09 * fresh, 0.8 - 0.08 * fresh, 0.9), early); // leaves wait in the rose of the sky, but straw would be pink
#endif
    vec3 seen = paint * light;
#if defined(GROUND) || defined(GRASS)
    // A dry slope before the sun would be the loudest thing in its picture.
    float blaze = straw * smoothstep(0.8, 0.6, paint.b / max(paint.g, 0.001)) * (1.0 - low) * (1.0 - night) * smoothstep(0.2, 0.38, Brightness(seen)) * smoothstep(0.5, 0.3, paint.b);
    seen = mix(seen, Brightness(seen) * vec3(0.88, 0.86, 0.42), 0.6 * blaze);
    // Right in the sun a lawn would be one lime sheet: what is bright keeps its tufts apart. Snow is white.
    float dazzling = (1.0 - night) * smoothstep(0.6, 0.4, paint.b) * (1.0 - low + 0.7 * dawn); // a low sun gilds a meadow, but in the morning it would be lemon
    seen /= 1.0 + 1.05 * dazzling * max(Brightness(seen) - 0.12, 0.0);
    // Fresh leaves in the sun are green: with all its gold on them they would be poison.
    seen = mix(seen, vec3(seen.r * 0.88, seen.g * 0.97, max(seen.b, 0.2 * seen.g)), dazzling * fresh);
    seen = mix(seen, 0.8 * Brightness(seen) * vec3(1.0, 1.04, 0.6), 0.7 * smoke * (1.0 - night) * smoothstep(0.95, 1.15, yellow)); // below smoke the first green is moss, not lemon
#endif
    // The glow of the sky lies on near land, too: light is rose and shade violet, or noon would go on below a red sky.
    float glowing = low * low * (1.0 - night) * (1.0 - smoke);
#if defined(THING) && !defined(GROUND)
    glowing *= 0.35; // leather would be purple
#endif
    seen *= 1.0 - 0.45 * clouds.z * covered * (1.0 - low) * smoothstep(4.0, 30.0, distance(place, eye)); // the curves that keep turf from blinding leave little of a cloud's shade
    shaded = 1.0 - smoothstep(0.05, 0.6, min(direct, 1.0) * (1.0 - hidden) * (1.0 - low * sunk));
    seen = Raked(seen * mix(vec3(1.0), vec3(1.08, 0.93, 1.0), glowing) + vec3(0.011, 0.005, 0.022) * glowing, sunk) * SkyInShade(paint);
#if defined(GROUND) || defined(GRASS)
    seen = Mossy(seen, paint, max(max(smoothstep(0.5, 1.0, sunk), smoothstep(0.3, 0.9, hidden)), smoothstep(0.12, 0.0, direct)));
#endif
    return seen;
}

// The moon draws the same light and shade as the sun, but eyes see little colour by it: what it reaches is silver, all else blue.
// Near the eye its shade is deep, or the night would be milk; farther away air fills it.
vec3 Moonlit(vec3 colour, vec3 paint, vec3 place)
{
    vec3 day = colour;
#if defined(GROUND) || defined(GRASS)
    float clearing = Clearing(place);
    float even = smoothstep(0.28, 0.5, paint.b); // snow is bright enough, up to its rim
    even = max(even, 0.7 * smoothstep(0.08, 0.24, paint.b) * smoothstep(0.88, 1.05, paint.b / max(paint.r, 0.001))); // so is a frozen shore: a black one would cut snow from water
    colour *= mix(0.28 + 1.25 * clearing, 0.55 + 0.55 * clearing, even);
#elif defined(PLANT)
    colour *= mix(1.0, 0.28 + 1.25 * Clearing(place), grassy);
#endif
    float light = Brightness(colour);
    float deep = (1.0 - smoothstep(0.012, 0.1, light)) * (1.0 - 0.45 * smoothstep(20.0, 90.0, distance(place, eye)));
    vec3 dark = vec3(0.3, 0.85, 2.6);
    float green = clamp(4.0 * (1.0 - max(paint.r, paint.b) / max(paint.g, 0.001)), 0.0, 1.0);
    float own = 0.22; // of its colour by day
    vec3 air = nightTint;
#if defined(GROUND) || defined(GRASS) || defined(PLANT)
    // All that grows has nearly one colour, whatever it has by day: dry grass would be snow, and a fresh bush would shine.
    float grown = smoothstep(0.95, 0.75, paint.b / max(max(paint.r, paint.g), 0.001));
    // Violet on green is grey. Before dawn the air is green itself, and without its red a meadow would be mint. Bare earth may be violet.
    float violet = smoothstep(1.0, 0.88, air.g) * smoothstep(1.35, 1.05, paint.r / max(paint.g, 0.001));
    air.r = mix(air.r, min(air.r, inversesqrt(sqrt(max(air.r, 0.01)))), grown * violet);
#endif
    vec3 silver = light * mix(dark * mix(air, vec3(1.0), 0.5), vec3(0.5, 1.05, 1.75) * air, smoothstep(0.02, 0.15, light)); // shade is blue at any hour
#if defined(GROUND) || defined(GRASS) || defined(PLANT)
    green = mix(green, 0.5 + 0.2 * green, grown);
    own *= 1.0 - 0.5 * grown;
    silver /= 1.0 + 2.0 * light * grown;
#endif
    // It keeps some green where it's light, or a summer's night would look like frost. The brightest slopes are silver, not mint.
    silver *= mix(vec3(1.0), mix(vec3(0.74, 1.05, 0.76), vec3(1.0, 0.97, 0.84), smoothstep(0.08, 0.3, light)), green * smoothstep(0.01, 0.06, light));
    vec3 seen = mix(silver, colour, own) * (1.9 / (1.0 + 2.6 * light)) * (1.0 - 0.48 * deep);
    // The moon is too weak to blind: pale rock beside the eye is hardly brighter than the meadow around it, and only snow is.
    seen /= 1.0 + mix(3.6, 0.8, smoothstep(0.5, 0.75, paint.b)) * max(Brightness(seen) - 0.1, 0.0);
#if defined(GROUND) || defined(GRASS)
    seen *= mix(Stepped(seen), 1.0, even);
    seen *= mix(Meadow, vec3(1.0), even);
    // Burnt land is the darkest there is, and brown: pale or blue, ash would be snow, and embers on it lost.
    seen *= mix(vec3(1.0), mix(vec3(0.5, 0.35, 0.26), vec3(0.4, 0.46, 0.23), grown), min(2.0 * smoke, 1.0)); // but what grows beside it is moss, or it would be grey felt
    float away = distance(place, eye);
    // Earth and stony ways are dark and brown: as pale as by day they would be snow, or a puddle.
    float bare = max(smoothstep(1.02, 0.9, paint.g / max(paint.r, 0.001)), smoothstep(0.55, 0.75, paint.b / max(paint.g, 0.001))) * (1.0 - even) * (1.0 - smoke);
    seen = mix(seen, 0.62 * Brightness(seen) * mix(paint / max(Brightness(paint), 0.001), vec3(1.0), 0.3) * vec3(0.72, 1.0, 1.55), 0.8 * bare);
    // A slope that rises beside whoever walks there is no frame but half of the picture: it gets lighter up to its edge.
    float rising = smoothstep(-2.2, 2.5, place.y - eye.y) * smoothstep(45.0, 20.0, away) * (1.0 - even);
    seen *= mix(0.66, 1.0, max(smoothstep(7.0, 36.0, away), 0.8 * rising)); // what one walks to is lighter than what lies beside the lantern
    // Turf has one deep hue: pale and grey each of its blades would stand out from the dark between them.
    float silvery = smoothstep(0.03, 0.14, Brightness(seen)); // a slope before the moon stays silver, or it would be turquoise paint
    seen = mix(seen, Brightness(seen) * vec3(0.42, 1.08, 1.34) * mix(vec3(1.0), air, 0.35), mix(0.7, 0.35, silvery) * grown * (1.0 - even) * (1.0 - smoke));
    // Used to the dark, eyes tell blades apart also in the deepest shade.
    float faint = Brightness(seen) / 0.02;
    seen *= 1.0 + (2.0 + 1.5 * rising) * (1.0 - smoke) / (1.0 + faint * faint);
#elif defined(PLANT)
    seen *= mix(vec3(1.0), 0.85 * Stepped(seen) * Meadow, grassy) * mix(mix(0.75, 0.55, grassy), 1.0, smoothstep(7.0, 36.0, distance(place, eye)));
#endif
    // What no light reaches is a deep blue: in black nobody would see what it is.
    vec3 least = vec3(0.009, 0.022, 0.057);
#if defined(GROUND) || defined(GRASS)
    // Nor would he see the ground there: it keeps its drawing.
    least = mix(vec3(0.12, 0.215, 0.33) * (1.0 + 1.5 * rising) * clamp(pow(Brightness(paint) / 0.12, 0.8), 0.85, 1.8), least, smoke);
#elif defined(PLANT)
    least = mix(least, vec3(0.024, 0.043, 0.066), grassy * (1.0 - smoke)); // a fern is no darker than the grass around it
#endif
    // Smoke keeps a faint violet of the sky. Without it burnt slopes would have no form, and their embers would hang in the air.
    vec3 smoky = vec3(0.033, 0.025, 0.047) * clamp(sqrt(Brightness(paint) / 0.08), 0.8, 1.3);
    seen += mix(least * air, smoky, smoke) / (1.0 + 50.0 * Brightness(seen));
#if defined(GROUND) || defined(GRASS)
    float shaped = Relief() * (0.6 + 0.55 * clearing) * mix(0.82, 1.0, smoothstep(3.5, 9.0, away));
    shaped = min(shaped, mix(1.6, 0.85, smoothstep(20.0, 55.0, away))); // a far meadow would be the brightest thing in the land
    float shone = smoothstep(0.015, 0.08, Brightness(seen));
    shaped = mix(1.0, shaped, 0.2 + 0.8 * shone); // in the deepest shade nobody would see whom he fights
    seen *= mix(shaped * mix(vec3(1.0), vec3(0.46, 0.53, 0.55), shone), vec3(1.0), max(even, smoke)); // lighter than rock and trees turf would be frosted
    // A slope before the moon is as calm as level ground, in brightness and in hue: it would be the loudest thing in its picture.
    float loud = grown * (1.0 - even) * (1.0 - smoke) * max(Brightness(seen) - 0.05, 0.0);
    seen = mix(seen, vec3(Brightness(seen)), min(3.0 * loud, 0.25)) / (1.0 + 8.0 * loud);
    seen = mix(seen, Silvered(seen, clearing, away), (1.0 - even) * (1.0 - smoke));
#ifdef GRASS
    seen = mix(seen, Brightness(seen) * vec3(1.12, 0.96, 1.02), min(2.0 * smoke, 1.0) * smoothstep(0.14, 0.08, paint.g)); // what stands in ash has no blue either
#endif
    seen *= 1.0 - 0.12 * bare; // a knoll without turf would be the palest thing around, but darker yet a way would be a stain
#elif defined(PLANT)
    seen = mix(seen, Silvered(seen, Clearing(place), distance(place, eye)), grassy * (1.0 - smoke));
#endif
#if defined(GROUND) || defined(GRASS)
    // The last bit of light in the shade counts most: without more of it a slope that turns from the moon would be a black stain.
    float faded = Brightness(seen) / 0.034;
    faded *= faded;
    seen *= 1.0 + mix(0.4, 1.2, smoothstep(6.0, 16.0, away)) * (1.0 - smoke) * (1.0 - even) / (1.0 + faded * faded);
    seen *= mix(MoonPools(place), 1.0, max(even, smoke));
#elif defined(PLANT)
    seen *= mix(1.0, MoonPools(place), grassy * (1.0 - smoke));
#endif
    return mix(day, seen, night);
}

#ifndef DAY
// The whole sky shines at night, too. So walls that the moon doesn't reach have faces, and their upper edges a thin light.
vec3 Starlit(float paint, vec3 colour, vec3 place, vec3 normal)
{
    vec3 way = place - eye;
    float away = length(way);
    way /= max(away, 0.001);
    float side = 0.62 + 0.5 * dot(normal, FromAside(way));
    float edge = 1.0 - abs(dot(normal, way));
    float upper = smoothstep(0.2, 0.6, normal.y) * smoothstep(1.15, 0.75, normal.y) * edge * edge; // a whole top would be a pale lid
#ifdef GROUND
    upper *= 0.25; // each small face of a wall has one: all of them light they would be scraps of paper
#endif
    float share = night * (1.0 - smoke) * mix(0.55, 1.0, smoothstep(5.0, 20.0, away)) * clamp(sqrt(paint / 0.12), 0.4, 1.2) / (1.0 + 18.0 * Brightness(colour));
    return (vec3(0.032, 0.055, 0.098) * side + vec3(0.15, 0.25, 0.37) * upper) * nightTint * share;
}
#endif

// Red and brown below a blue moon would be pink, and mauve beside a lamp. Wood stays wood at night, and a red roof is a dark red one.
vec3 KeepWarm(vec3 colour, vec3 paint, float share)
{
    float strong = max(paint.r, 0.001);
    float warm = night * share * smoothstep(0.04, 0.4, (paint.r - paint.b) / strong) * smoothstep(1.1, 0.95, paint.g / strong);
    float red = smoothstep(0.5, 0.2, paint.g / strong);
    vec3 own = paint / max(Brightness(paint), 0.001) * vec3(0.86, 0.97, 1.2);
    return mix(colour, Brightness(colour) * own * (1.0 - 0.45 * red), 0.8 * warm);
}

// Adds what fires give. It makes nothing darker, and where both shine the stronger one gives the colour: gold and blue would be grey.
// At night whatever stands in a pool of light has that light's colour, turf and stalks, stones and trunks alike, or it would be cut out.
vec3 Firelit(vec3 colour, vec3 paint, vec4 lamps)
{
    float grey = Brightness(paint);
    float snowy = smoothstep(0.9, 1.05, paint.b / max(paint.r, 0.001)) * smoothstep(0.3, 0.55, grey);
    lamps *= 1.0 - 0.68 * night * snowy; // it shows the faintest light, and a whole slope would be sand
#if defined(GROUND) || defined(GRASS)
    colour *= 1.0 - 0.3 * night * smoothstep(0.5, 0.85, paint.b / max(paint.r, 0.001)) * smoothstep(0.1, 0.3, grey) * smoothstep(1.6, 1.25, paint.g / max(paint.b, 0.001)); // beside dark firs it would glare, and its thin rim would shine
#endif
    float green = night * smoothstep(0.75, 1.1, paint.g / max(paint.r, 0.001));
#ifdef PLANT
    paint = mix(paint, vec3(grey), 0.25 * night * (1.0 - grassy)); // red leaves would be embers
#endif
    // What is green stays so, and only right beside a flame it is gold: all of it in a lamp's own colour would be hay.
    vec3 gold = mix(vec3(1.48, 0.9, 0.42), vec3(1.75, 0.8, 0.32), smoothstep(1.0, 4.5, lamps.a));
    gold *= mix(vec3(1.0), vec3(1.2, 0.9, 1.12), night * smoothstep(0.85, 1.3, paint.g / max(paint.r, 0.001))); // or fresh turf would be lemon
    float leaning = green;
#if defined(GROUND) || defined(GRASS)
    leaning = max(leaning, 0.5 * night);
#elif defined(STONE)
    leaning = max(leaning, 0.7 * night * step(0.5, stone.w)); // grey below a blue sky would be pink in it
#endif
    leaning *= 0.85 * smoothstep(0.8, 1.4, lamps.r / max(lamps.b, 0.001)); // cold light stays cold
    vec3 fire = mix(paint, vec3(grey), 0.1 * night + 0.22 * green) * mix(lamps.rgb, Brightness(lamps.rgb) * gold, leaning);
    float dusk = min(2.5 * night, 1.0); // a fire is as strong then, but nothing else is dark yet
#ifdef PLANT
    fire *= 1.0 - 0.85 * dusk * smoothstep(1.5, 1.9, paint.b / max(paint.r, 0.01)) * smoothstep(1.2, 1.4, paint.g / max(paint.r, 0.01)); // a track is a hollow in the snow
#endif
    fire *= 1.0 - 0.6 * dusk * smoothstep(0.3, 0.7, grey); // or snow would be sand, and a tent as pale as by day
    float stands = dusk; // what does takes less
#ifdef STONE
#ifdef THING
    stands = stone.w > 0.5 && worldNormal.y > 0.9 ? -1.2 * dusk : dusk; // paving, which feet have polished, has no less of it than the ground beside it
#endif
    fire *= mix(1.0, clamp(0.12 / max(grey, 0.01), 0.4, 1.0), stands * step(0.5, stone.w)); // a pale rock in dark turf would have its own day
#endif
    fire = mix(fire, Brightness(fire) * vec3(1.12, 1.0, 0.84), 0.8 * dusk * snowy);
#if defined(THING) && !defined(GROUND)
    fire *= mix(1.0, clamp(0.06 / max(grey, 0.01), 0.3, 1.0), 0.85 * stands); // pale wood beside a lamp would shine by itself
    fire /= 1.0 + (3.0 * dusk + stands) * Brightness(fire);
#else
    fire /= 1.0 + 2.0 * dusk * Brightness(fire); // right beside a lamp what is pale would blind
#endif
#if defined(GROUND) || defined(GRASS)
    fire *= mix(1.0, min(0.2 / max(grey, 0.01), 1.0), dusk); // snow would be a hole with light coming out
#endif
#ifdef PLANT
    // A fern at the edge of the pool would be cut out of the grass in black, and a pale stump would have its own day.
    float weak = Brightness(fire) / 0.08;
    fire *= mix(1.0, clamp(0.34 / max(grey, 0.01), 0.6, 1.0) * (1.0 + 1.2 / (1.0 + weak * weak)), night * grassy);
#endif
    float dim = Brightness(colour) + 0.0001;
    float bright = Brightness(fire) + 0.0001;
    // Eyes see little colour in faint light: the edge of a pool would be a stain, and a green crown there a brown lump.
    float faint = 0.045;
#if defined(PLANT) && !defined(STONE)
    faint += 0.12 * green * (1.0 - grassy);
#endif
    fire = mix(fire, colour * (bright / dim), night * faint / (faint + bright));
    float share = bright / (bright + dim);
    vec3 both = mix(colour, fire * (dim / bright), night * share * (2.0 - share)) + fire;
    both *= mix(1.0, sqrt(bright * bright + dim * dim) / (bright + dim), night);
#if defined(GROUND) || defined(GRASS) || defined(PLANT)
    // Turf is blue or gold, with little between them, or a pool of light would have a wide rim of grey blades.
    // What has the moon's colour keeps about its light, too, or it would be a pond between two lamps.
    float golden = smoothstep(0.1, 0.75, share);
    vec3 hue = mix(colour / dim, fire / bright, golden) * mix(1.0 - 0.75 * share, 1.0, golden);
    float turfy = 0.7 * night * (1.0 - smoke);
#ifdef PLANT
    turfy *= grassy;
#endif
    both = mix(both, hue * Brightness(both), turfy);
    float bare = smoothstep(0.3, 0.55, paint.b / max(paint.r, 0.001));
#ifdef PLANT
    bare *= 1.0 - grassy;
#endif
    float warm = mix(0.35, 0.9, bare); // golden woods and dry turf would be as by day, but bones and bark are pale
#ifndef PLANT
    warm *= 0.3 + 0.7 * smoke; // what is half dry would be a brown hole in a blue land
#endif
#if defined(PLANT) && defined(STONE)
    warm *= mix(1.0, golden, step(0.5, stone.w) * (1.0 - smoke)); // away from lamps strewn stones are slate, as the cliff is from which they have come
#endif
    both = KeepWarm(both, paint, warm);
    // Snow turns cream beside a lamp: with half of its blue it would be mauve, and no brighter than before sand.
    float cream = dusk * snowy * lamps.a * lamps.a / (lamps.a * lamps.a + 0.8) * smoothstep(0.8, 1.4, lamps.r / max(lamps.b, 0.001));
    both = mix(both, Brightness(both) * (1.0 + 0.8 * cream) * vec3(1.18, 0.97, 0.74), cream);
#endif
    return both;
}
