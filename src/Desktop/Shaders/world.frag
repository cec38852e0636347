#version 330
#ifdef FADE
#extension GL_ARB_sample_shading : enable
#endif
in vec3 worldPosition;
in vec3 worldNormal;
#ifdef GROUND
// Beyond the edge of a face there would be more rock than there is, and a dotted line along it.
centroid in vec4 cliff;
centroid in float barren;
centroid in float snowed;
centroid in float shut;
in vec3 mass;
#else
centroid in vec4 painted;
#endif
#ifdef STONE
in vec4 stone;
in float raised;
flat in vec3 hue;
#endif
centroid in vec4 glow;
#ifdef DISSOLVE
in vec4 dissolve;
#endif
#ifdef SOFT
flat in float softness;
#endif

#ifdef PLANT
#ifdef STONE
const float grassy = 0.0;
const float walled = 0.0;
const float hung = 0.0;
#else
in float grassy;
flat in float walled;
flat in float hung;
in float fold;
in float upright;
#endif
#endif

out vec4 result;

//#include light
//#include lit

#ifdef DISSOLVE
float Hash(vec3 place)
{
    place = fract(floor(place) * vec3(0.1031, 0.1030, 0.0973));
    place += dot(place, place.yxz + 33.33);
    return fract((place.x + place.y) * place.z);
}
#endif

const vec3 SnowBlue = vec3(0.94, 1.03, 1.32); // all that is left on it of the sky's

#if defined(GROUND) || defined(STONE)
//#include rock
uniform sampler2D grain;

// How much light there is from coals below burnt ground, which lie where Barren has them. It reaches a step or two beyond them.
float Smoulder(vec2 place)
{
    return 0.25 + 0.9 * smoothstep(0.5, 0.66, textureLod(grain, place * 0.021, 3.4).a);
}
#endif
#ifdef STONE
//#include ground
//#include borders
//#include stone
#endif
#ifdef FOOT
//#include ground
uniform float hasGround; // 0 or 1
#endif
#if defined(THING) && (defined(FOOT) || defined(STONE))
//#include planted
#endif

#ifdef SOFT
//#include ground
uniform float soak; // metres above the ground in which smoke fades; 0: it doesn't
#endif
#ifdef GROUND
//#include ground
uniform sampler2D strokes;
uniform sampler2D crust;
//#include borders
//#include cliff
//#include barren

// Snow lies there or not: between the pixels of the map half of it would be dirt. It melts in small bays.
vec3 Melted(sampler2D map, vec2 at, vec3 found, float ragged, float blur)
{
    ivec2 cell = ivec2(clamp(at, vec2(0.0), vec2(textureSize(map, 0) - 2)));
    vec3 bare = texelFetch(map, cell, 0).rgb;
    vec3 snow = bare;
    for (int i = 1; i < 4; i++)
    {
        vec3 other = texelFetch(map, cell + ivec2(i & 1, i >> 1), 0).rgb;
        bare = other.b < bare.b ? other : bare;
        snow = other.b > snow.b ? other : snow;
    }
    if (snow.b < 0.75 || snow.b - bare.b < 0.2)
        return found;
    bare = ToLight(bare);
    snow = ToLight(snow);
    float rise = snow.b - bare.b;
    blur = max(blur, 0.6 * rise); // more than a pixel of the map: a sharper rim would be that of torn paper
    // Whatever sticks out of it frays its colours, but not its rim, which would be torn cloth.
    found = ToLight(textureLod(map, (at + 0.5) / vec2(textureSize(map, 0)), 0.0).rgb);
    // It lies as thick as a hand: its rim is round, bright towards the sun and blue on the other side, where the wet ground before it is in its
    // shade. With an even rim it would be a pool.
    float within = found.b - bare.b + (ragged - 0.5) * rise;
    vec2 span = vec2(1.4, 0.0);
    vec2 inward = vec2(textureLod(map, (at + 0.5 + span) / vec2(textureSize(map, 0)), 0.0).b - textureLod(map, (at + 0.5 - span) / vec2(textureSize(map, 0)), 0.0).b,
        textureLod(map, (at + 0.5 + span.yx) / vec2(textureSize(map, 0)), 0.0).b - textureLod(map, (at + 0.5 - span.yx) / vec2(textureSize(map, 0)), 0.0).b);
    float away = 0.5 + 0.5 * dot(inward, -sunWay.xz) / max(length(inward) * length(sunWay.xz), 0.0001);
    snow *= mix(mix(vec3(1.08, 1.06, 1.03), vec3(0.72, 0.79, 0.87), away), vec3(1.0), smoothstep(0.0, 0.25 * rise, within));
    bare *= mix(0.9 - 0.2 * away, 1.0, smoothstep(0.0, -0.25 * rise, within)); // wider it would end at the next pixel of the map
    float lying = smoothstep(-blur, blur, within);
    return mix(bare, snow, lying) * (1.0 - 1.4 * lying * (1.0 - lying)); // half of both is slush: a low sun would draw a bright line there
}

// Where fire has ended, turf does so blade by blade. Between two pixels of the map it would only fade.
vec3 Singed(vec2 place, vec4 found, float ragged)
{
    ivec2 cell = ivec2(clamp((place - groundArea.xy) / groundArea.zw * vec2(textureSize(groundColours, 0)) - 0.5, vec2(0.0), vec2(textureSize(groundColours, 0) - 2)));
    vec3 dark = texelFetch(groundColours, cell, 0).rgb;
    vec3 pale = dark;
    for (int i = 1; i < 4; i++)
    {
        vec3 other = texelFetch(groundColours, cell + ivec2(i & 1, i >> 1), 0).rgb;
        dark = other.r < dark.r ? other : dark;
        pale = other.r > pale.r ? other : pale;
    }
    float clear = smoothstep(0.04, 0.1, pale.r - dark.r) * step(pale.b, 0.7) * smoothstep(0.02, 0.2, barren); // or it would begin with a line
    dark = ToLight(dark);
    pale = Patched(ToLight(pale), place, found.a);
    float within = (found.r - dark.r) / max(pale.r - dark.r, 0.001) + ragged;
    return mix(found.rgb, mix(dark, pale, smoothstep(0.35, 0.65, within)), clear);
}

float walked = 0.0; // from 0 to 1: a way
float leading = 0.0; // the same without shores
float tuftLight = 0.0; // how much lighter or darker far turf is there

// Leaves and small stones lie there, and only stir the edges of its colours: crisp ones would look like camouflage.
vec3 FindGround(float level, out float trodden)
{
    vec2 place = worldPosition.xz;
    vec4 fine = texture(grain, place * 0.19);
    vec4 wide = texture(grain, place * 0.06);
    float away = distance(worldPosition, eye);
    vec2 leaf = textureLod(strokes, place * 0.55, clamp(log2(away * 0.6), 0.0, 4.0)).ra; // as fine as it is wide: seen along the ground it would be a smear
    if (away > 7.0)
        leaf = mix(leaf, texture(strokes, place * 0.11, -0.7).ra, smoothstep(7.0, 20.0, away));
    if (away > 30.0)
        leaf = mix(leaf, texture(strokes, place * 0.05, -0.7).ra, smoothstep(30.0, 60.0, away));
    // On a slope that would be drawn out into streaks: there grass hangs down.
    float even = smoothstep(0.62, 0.86, level);
    float sloping = smoothstep(0.95, 0.87, level);
    float hanging = smoothstep(0.88, 0.78, level);
    if (hanging > 0.0)
    {
        float across = abs(worldNormal.x) > abs(worldNormal.z) ? place.y : place.x;
        float coarse = away > 18.0 ? 0.16 : 0.34;
        vec2 tufts = texture(strokes, vec2(-worldPosition.y * 1.4, across) * coarse, -1.0).ra;
        if (away > 34.0)
            tufts = mix(tufts, texture(strokes, vec2(-worldPosition.y * 1.4, across) * 0.06, -1.0).ra, smoothstep(34.0, 55.0, away)); // or a far hill would be a smooth bowl
        leaf = mix(leaf, tufts, hanging);
    }
    vec2 blade = leaf - vec2(0.42, 0.5);
    leaf = blade * smoothstep(1.0, 0.6, barren); // stubble is left where fire has ended
    // Snow gets thin between blades and stones, and ends in small bays: with an even rim it would be cut out of paper.
    vec2 bay = place + (fine.rg - 0.5) * ((0.6 + 0.9 * barren) * even);
    place = bay + mix(leaf.y, 1.6 * blade.y, barren) * even * vec2(0.35, 0.25);
    vec4 found = GroundColour(place);
    float blur = Blur(found.b);
    if (barren > 0.0 || found.b > 0.12) // snow reaches into green land
        found.rgb = Melted(groundColours, (bay - groundArea.xy) / groundArea.zw * vec2(textureSize(groundColours, 0)) - 0.5, found.rgb, (fine.r - 0.5) * 0.7 + 0.12, blur);
    if (barren > 0.02 && barren < 0.98)
        found.rgb = Singed(place, found, 1.1 * (fine.r - 0.5) + 0.9 * leaf.y);
    // Where turf has held on in barren land it is painted as any other.
    float bare = barren * smoothstep(0.62, 0.76, found.b / max(found.g, 0.001));
    leaf = mix(blade, leaf, smoothstep(0.0, 0.5, bare));
    // Paths are stony, and between blades lies turf.
    float green = clamp(found.a * 5.0, 0.0, 1.0);
    green = max(green, sloping * smoothstep(0.65, 0.5, found.b / max(found.g, 0.001)) * smoothstep(0.8, 1.0, found.g / max(found.r, 0.001))); // too steep for blades, but not for turf
    float fleck = mix((fine.b - 0.5) * 1.1 + leaf.x * 0.3, leaf.x * 2.6, green) * smoothstep(0.55, 0.8, level + 0.2 * green);
    fleck *= (1.0 - 0.7 * smoothstep(0.4, 0.7, found.b)) * (1.0 - bare); // snow is smooth, and burnt earth has plates
    fleck *= 1.0 - 0.4 * green * smoothstep(0.82, 0.96, level) * smoothstep(8.0, 30.0, away); // far tufts need calm ground between them, but a slope is seen from before
    float tufted = green * max(smoothstep(0.99, 0.94, level), 0.5 * smoothstep(0.5, 0.3, found.a)) * smoothstep(mix(16.0, 3.0, sloping), mix(36.0, 12.0, sloping), away) * (1.0 - bare); // there hardly any blades stand, on a steep slope also near the eye, and it would be a skin
    fleck *= 1.0 + (1.6 - 1.9 * sloping) * tufted; // seen from before, single leaves on a slope would be hatched
    tuftLight = max(tufted, 0.75 * green * sloping * (1.0 - bare)) * leaf.x;
    // By moonlight a far slope is one calm shape: its tufts would be scales.
    float calm = night * smoothstep(8.0, 20.0, away) * (0.75 + 0.25 * Clearing(worldPosition)); // a dark one has no other form
    tuftLight *= 1.0 - 0.9 * calm;
    tufted *= 1.0 - 0.8 * calm;
    fleck *= 1.0 - 0.15 * night - 0.75 * calm;
    fleck *= 1.0 - mix(0.65, 0.35, sloping) * clamp(found.a * 5.0, 0.0, 1.0) * smoothstep(16.0, 9.0, away); // there blades cover it, and painted ones between them would be streaks
    vec3 soil = found.rgb * (1.0 + (fine.a - 0.5) * 0.25 * (1.0 - barren)) * (1.0 + fleck * 0.7) * mix(BetweenBlades(found.a, away, night), 1.0, smoothstep(0.4, 0.6, found.b)); // few blades leave snow white
    soil *= 1.0 - vec3(0.3, 0.2, 0.26) * (tufted * smoothstep(0.48, 0.55, 0.6 * fine.g + 0.4 * wide.b + 0.2 * leaf.x)); // clumps of leaves, painted where a hill would be airbrushed
    soil *= 1.0 + tufted * mix(leaf.y, 1.4 * (wide.g - 0.5), sloping) * vec3(0.5, 0.2, -0.1); // some are straw, and some fresh
    // Turf hangs over what feet have bared, leaf by leaf and here farther than there, or a path would be cut out with a knife.
    vec4 track = Track(worldPosition.xz);
    float stony = smoothstep(0.46, 0.54, track.b / max(track.r, 0.001)); // shores, and all ways on bare earth: greyer than any other
    float frayed = ((wide.r - 0.5) * 1.1 + (fine.r - 0.5) * 1.3) * (1.0 - 0.6 * smoothstep(0.4, 0.7, found.b)) + leaf.y * (0.5 - 0.4 * stony);
    frayed += 1.3 * barren * (fine.b - 0.5); // ash crumbles
    frayed *= 0.2 + 0.8 * even; // down a steep bank it would be a fan of stripes
    blur = Blur(track.b);
    if (barren > 0.0 || track.b > 0.12)
        track.rgb = Melted(groundTracks, worldPosition.xz - groundArea.xy - 0.25, track.rgb, (fine.r - 0.5) * 0.9, blur);
    blur = Blur(track.a + frayed) + 0.06 + 0.2 * stony * (1.0 - 0.6 * barren) + 0.3 * night; // on bare earth and snow nothing hangs over it, and feet leave no edge; in a shadow by moonlight it would break into crumbs
    trodden = 0.0;
    if (track.a < -0.9)
        return soil;
    // Below trees lie single leaves, thick at the trunk and fewer the farther out, with turf between them. They are less blue than any path.
    float fallen = smoothstep(3.1, 3.7, track.r / max(track.b, 0.001));
    float leaves = fallen * smoothstep(26.0, 12.0, away);
    vec3 crown = mix(track.rgb, vec3(Brightness(track.rgb)), 0.15);
    track.rgb = mix(track.rgb, vec3(dot(track.rgb, vec3(0.35, 0.55, 0.1))), 0.3 * fallen); // ochre beside grass would be paint
    if (fallen > 0.0)
    {
        vec3 bed = mix(soil, track.rgb * 0.72, smoothstep(-0.3, 0.9, track.a + frayed));
        // Far ones are larger, as far grass is, or they would be gravel.
        vec2 single = textureLod(strokes, worldPosition.xz * 0.43, clamp(log2(away * 0.42), 0.0, 3.0)).gb;
        if (away > 6.0)
            single = mix(single, textureLod(strokes, worldPosition.zx * 0.21, clamp(log2(away * 0.21), 0.0, 3.0)).gb, step(0.5, smoothstep(6.0, 10.0, away + 4.0 * (fine.r - 0.5))));
        float share = smoothstep(-1.0, 1.3, track.a + frayed + 1.6 * (wide.a - 0.5));
        float lying = smoothstep(-0.03, 0.03, single.x - 1.0 + 0.75 * share) * leaves;
        float own = fract(single.x * 23.0);
        vec3 tone = mix(vec3(1.0, 0.74, 0.68), vec3(1.4, 0.98, 0.6), smoothstep(0.45, 0.6, own));
        tone = mix(tone, vec3(1.45, 1.3, 0.65), smoothstep(0.8, 0.86, own)); // some have just fallen
        tone = mix(vec3(0.95, 0.78, 0.7), tone, smoothstep(0.09, 0.13, crown.r)); // below dark firs lie needles and cones
        bed *= mix(1.0, 0.6 + 0.4 * smoothstep(0.25, 0.5, single.y), leaves * share);
        vec3 litter = mix(bed, crown * tone * (0.4 + 1.3 * single.y), lying);
        soil = mix(soil, mix(mix(soil, track.rgb, smoothstep(-0.2, 0.8, track.a + frayed)), litter, leaves), fallen);
    }
    float across = track.a; // without its bays
    track.a += frayed;
    trodden = smoothstep(-blur, blur, track.a);
    walked = trodden * (1.0 - fallen);
    leading = walked * (1.0 - stony * (1.0 - barren));
    // Snow ends in a rounded rim, and before it lies thin ice.
    float thawed = smoothstep(0.4, 0.6, found.b) * (1.0 - smoothstep(0.3, 0.5, track.b));
    if (thawed > 0.0)
    {
        soil *= mix(vec3(1.0), vec3(0.66, 0.79, 0.94), thawed * smoothstep(-0.3, -0.05, track.a));
        float ice = smoothstep(1.5, 0.5, track.a + (fine.g - 0.5) * 0.9); // up to the water, or its wet rim would be a black band in the snow
        track.rgb = mix(track.rgb, vec3(0.36, 0.45, 0.5), thawed * 0.7 * ice);
    }
    // Between turf and gravel lies damp earth, or a pale shore would be a hem.
    float seam = stony * green * smoothstep(1.0, 0.0, track.a) * (1.0 - smoothstep(0.4, 0.6, track.b));
    track.rgb = mix(track.rgb, Brightness(found.rgb) * vec3(1.12, 0.88, 0.56), 0.75 * seam);
    // Feet keep to the middle, which is dry and light.
    float worn = smoothstep(-0.1, 1.1, track.a + (wide.g - 0.5) * 1.2);
    float damp = (1.0 - fallen) * (1.0 - smoothstep(0.4, 0.6, track.b)) * (1.0 - barren) * smoothstep(0.42, 0.56, wide.a + 0.3 * (fine.r - 0.5)); // where water has stood after rain
    // Wheels have pressed ruts into it, and where it begins it lies in the shade of the turf.
    float close = smoothstep(24.0, 12.0, away) * (1.0 - barren);
    float far = smoothstep(60.0, 30.0, away) * (1.0 - barren);
    float rut = smoothstep(0.2, 0.06, abs(across - 0.82 + 0.5 * (fine.r - 0.5))) * smoothstep(0.4, 0.52, wide.b + 0.4 * (wide.r - 0.5));
    // Where it is so narrow that both would meet, they would close into rings.
    vec2 inward = vec2(dFdx(across), dFdy(across)) * inverse(mat2(dFdx(worldPosition.xz), dFdy(worldPosition.xz)));
    if (rut > 0.0)
        rut *= smoothstep(0.15, 0.35, Track(worldPosition.xz + 0.5 * normalize(inward + 0.00001)).a - across);
    float lip = smoothstep(0.26, 0.04, track.a) * green;
    worn *= 1.0 - 0.8 * rut * far;
    track.rgb *= 1.0 - 0.4 * rut * far - 0.45 * lip * close;
    soil = mix(soil, track.rgb * (0.76 + 0.32 * worn) * (1.0 - vec3(0.32, 0.28, 0.2) * damp) * (1.0 + (fine.b - 0.5) * 0.55 * even), walked);
    // They kick stones and pebbles aside, many here and none there.
    float near = clamp(1.5 - away * 0.05, 0.0, 1.0) * (1.0 - smoothstep(0.4, 0.6, track.b)) * (1.0 - 0.9 * fallen);
    near *= smoothstep(0.84, 0.95, level); // painted on a slope they would be scraps of paper
    float beach = stony * (1.0 - barren) * (1.0 - smoothstep(0.3, 0.5, track.b)); // full of pebbles, unless that is snow
    float strewn = mix(min(0.16 * abs(track.a - 0.1) * smoothstep(0.6, 0.5, wide.g), 0.02), -0.03, beach) + 0.45 * (0.5 - wide.a) - 0.14 * thawed;
    near *= 1.0 - smoothstep(0.4, 0.6, found.b) * (1.0 - walked); // snow has covered those beside a way
    near *= 1.0 - smoothstep(0.15, 0.4, found.a); // and turf those between its blades
    if (near <= 0.0)
        return soil;
    // Each is round towards the sun and throws a little shade, or it would be a scrap of paper.
    vec2 sunward = -normalize(sunWay.xz + vec2(0.0001)) * 0.045;
    vec2 stone = textureLod(crust, worldPosition.zx * 0.15, clamp(log2(away * 0.2), 0.0, 3.0)).rg;
    vec2 before = textureLod(crust, (worldPosition.xz + sunward).yx * 0.15, clamp(log2(away * 0.2), 0.0, 3.0)).rg;
    vec2 pebble = textureLod(crust, worldPosition.xz * 0.36, clamp(log2(away * 0.4), 0.0, 3.0)).rg;
    // Where it is dry the earth between them has cracked, and elsewhere it lies in clods: without either a wide way would be a blur.
    float dried = smoothstep(0.5, 0.56, wide.r + 0.3 * (fine.g - 0.5));
    float clod = step(0.66, pebble.g) * smoothstep(0.08, 0.2, pebble.r);
    float drawn = near * walked * (1.0 - 0.7 * beach);
    soil *= 1.0 + drawn * mix(0.5 * clod * (pebble.r - 0.6), 0.24 * (stone.g - 0.5) - 0.36 * smoothstep(0.14, 0.04, stone.r), dried);
    float large = smoothstep(0.2, 0.3, stone.r) * step(0.94 + strewn + 0.05 * beach, stone.g);
    float shade = smoothstep(0.15, 0.3, before.r) * step(0.94 + strewn + 0.05 * beach, before.g) * (1.0 - large);
    float lying = max(large, smoothstep(0.25, 0.4, pebble.r) * step(0.88 + strewn - 0.06 * beach, pebble.g));
    float facing = large * clamp((min(stone.r, 0.75) - min(before.r, 0.75)) * 2.2, -0.35, 0.35);
    float rimed = smoothstep(1.1, 1.3, track.b / max(track.r, 0.001)); // on a frozen shore they have its colour, or by moonlight they would be black dashes
    vec3 grey = mix(track.rgb, dot(track.rgb, vec3(0.4, 0.5, 0.1)) * mix(vec3(1.12, 1.0, 0.78), vec3(1.12, 1.12, 1.08), beach), (0.5 + 0.4 * beach) * (1.0 - rimed)) * (0.84 + 0.34 * fract(pebble.g * 53.0)) * (1.0 - 0.35 * beach * night * (1.0 - rimed)); // by moonlight pale ones would be flecks of paint
    soil *= 1.0 - 0.5 * shade * near;
    return mix(soil, grey * (1.0 + 1.4 * facing), lying * near);
}
#endif

#if defined(PLANT) && !defined(STONE)
// Right before the eye a trunk without bark would be a plain bar across the picture, most of all a burnt one. Narrow folds run up it, each of
// its own tone, with a fine upright grain and dark furrows between them.
vec3 Bark(vec3 paint, vec3 normal)
{
    float away = distance(worldPosition, eye);
    vec3 at = worldPosition;
    float round = abs(normal.x) > abs(normal.z) ? at.z : at.x;
    float end = normal.y;
    if (upright < -0.5)
    {
        vec2 along = vec2(cos(upright + 4.0), sin(upright + 4.0));
        vec2 across = vec2(-along.y, along.x);
        end = dot(normal.xz, along);
        round = abs(normal.y) > abs(dot(normal.xz, across)) ? dot(at.xz, across) : at.y;
        at.y = dot(at.xz, along);
    }
    bool isGrown = fold > -0.1;
    float wooden = (1.0 - grassy) * smoothstep(1.04, 0.95, paint.g / max(paint.r, 0.001)) * smoothstep(0.2, 0.28, paint.b / max(paint.r, 0.001));
    wooden *= isGrown ? 1.0 : min(abs(upright), 1.0) * smoothstep(0.65, 0.4, abs(end));
    float shown = smoothstep(24.0, 10.0, away) * wooden;
    if (shown <= 0.0)
        return vec3(1.0);
    // Folds wander a little, widen, and run into the next one here and there: of one width they would be a column's, and in pieces the scales of a fish.
    float column = isGrown ? fold : round * 9.0;
    column += 0.16 * sin(at.y * 2.3 + 1.3 * column) + 0.08 * sin(at.y * 5.9 - 2.1 * column);
    float fine = fwidth(column);
    float within = fract(column);
    float beside = abs(within - 0.5) * 2.0; // 1 in a furrow
    float next = floor(column + 0.5);
    float own = fract(floor(column) * 0.618 + 0.2);
    float open = 0.5 + 0.5 * sin(at.y * (2.2 + fract(next * 0.618)) + next * 2.4); // 0 where both sides have grown together
    float wide = 0.08 + 0.26 * open;
    float furrow = smoothstep(1.0 - wide - 2.0 * fine, 1.0 - 0.45 * wide + fine, beside) * smoothstep(0.05, 0.35, open);
    // Grain as fine as a finger, in long strokes, and here and there a plate that ends.
    float near = smoothstep(0.22, 0.08, fine);
    float stroke = column * 4.0 + 0.35 * sin(at.y * 3.1 + 5.0 * own);
    float grained = abs(fract(stroke) - 0.5) * 2.0;
    grained = smoothstep(0.45, 0.95, grained) * smoothstep(-0.5, 0.3, sin(at.y * 4.3 + 2.7 * floor(stroke + 0.5)));
    float level = at.y * (1.5 + own) + 7.0 * own + 0.3 * within;
    float thin = 0.02 + fwidth(at.y);
    float ends = smoothstep(2.0 * thin, thin, abs(fract(level) - 0.5)) * step(0.45, fract(floor(level) * 0.73 + own));
    float light = 1.0 + 0.22 * (own - 0.4) + 0.14 * (within - 0.5) - near * (0.34 * grained + 0.26 * ends);
    light = mix(light, 0.5, furrow);
    float burnt = smoothstep(0.06, 0.02, Brightness(paint));
    float smoothBark = smoothstep(0.17, 0.35, Brightness(paint)); // of a birch
    vec3 scaled = mix(light * mix(vec3(1.03, 0.99, 0.96), vec3(0.96, 1.01, 1.05), own), vec3(1.0 + 1.5 * light * (1.0 - furrow)), burnt);
    return mix(vec3(1.0), scaled, shown * (1.0 - 0.8 * smoothBark));
}
#endif

#ifdef THING
flat in float outlined; // how clearly it must stand out from the dark
flat in float rooted; // 1 for what stands where it is, without bones
in float leafed;
flat in float landmark; // by day one finds the way by it, so haze takes only half of it
#endif

#ifdef VEIL
flat in float veil;
in vec3 drawnIn;
#endif
#if defined(VEIL) || defined(TWIGS)
in vec4 cut;
//#include leaf
#endif

#ifdef FADE
flat in float absence;

uniform float hasSamples; // several of each pixel

// Sample by sample, so that one looks through it as through glass, or else pixel by pixel in an even pattern. That pattern also decides
// between two numbers of samples, or a soft rim would be three hard ones.
bool IsAbsent(float absence)
{
    ivec2 at = ivec2(gl_FragCoord.xy) & 3;
    int order = (at.x ^ at.y) & 1;
    order = order * 8 + (at.y & 1) * 4 + ((at.x ^ at.y) >> 1) * 2 + (at.y >> 1);
    float share = (float(order) + 0.5) / 16.0;
#ifdef GL_ARB_sample_shading
    int left = int(4.0 * (1.0 - absence) + 0.95 * share);
    gl_SampleMask[0] = hasSamples > 0.0 ? ((1 << left) - 1) * 0x11111111 : -1;
    if (hasSamples > 0.0)
        return left == 0;
#endif
    return share < absence;
}

uniform float glass; // metres from the lens up to which one looks through what can't vanish
uniform vec4 fighters[2]; // their middle, or their faces if they talk, and how much it counts that they are seen
uniform float freed; // metres around those

const float mostAbsent = 0.75; // an arrow stops at a trunk, and one has to see at what, but more of it would hide the blow behind

float AbsentBefore(vec4 fighter)
{
    vec3 sight = fighter.xyz - eye;
    vec3 way = worldPosition - eye;
    float share = dot(way, sight) / max(dot(sight, sight), 0.01);
    float aside = length((way / max(share, 0.01) - sight) * vec3(1.1, 0.85, 1.1)); // people are higher than wide
    return mostAbsent * fighter.w * step(0.0, share) * smoothstep(0.95, 0.88, share) * smoothstep(freed, 0.44 * freed, aside);
}

// What is too large to vanish, like a house or a fence, is glass right before the lens and before who fights.
float AbsentInFight()
{
    float atLens = 1.0 - smoothstep(0.6 * glass, glass + 0.001, distance(worldPosition, eye));
    return max(atLens, max(AbsentBefore(fighters[0]), AbsentBefore(fighters[1])));
}
#endif

#if defined(GROUND) || defined(PLANT)
// Walls are dark and blue before a night sky, with all that hangs on them: pale ones would be chalk. Far ones lie in the air before the mountains.
vec3 WallAtNight(float wall, float away)
{
    return mix(vec3(1.0), vec3(0.58, 0.72, 0.84), night * wall * smoothstep(150.0, 70.0, away));
}

// Air lies at the feet of walls; above it they keep their colour, with all that grows on them, or whatever is far away would be one blue. At
// night it is to be: grey hills would stand before the mountains as if there were no air between them.
float OutOfAir(float wall, float risen)
{
    return (0.45 - 0.35 * night) * wall * risen * (1.0 - smoke);
}

// The rim of the land is farther than its rocks, so it is never darker than they are: air lifts what is dark there.
// By moonlight it does so soon, or arches and trees would be lost before a cliff. What grows on a wall is behind the same air, or it would
// hover before it.
vec3 BeforeWalls(vec3 hazed, float wall, float away)
{
    float behind = wall * smoothstep(mix(75.0, 10.0, night), mix(150.0, 80.0, night), away) * (1.0 - smoke);
    if (behind <= 0.0)
        return hazed;
    vec3 air = Sky(normalize((worldPosition - eye) * vec3(1.0, 0.0, 1.0) + vec3(0.0, 0.06 * away, 0.0)));
    air += vec3(0.01, 0.02, 0.036) * nightTint * (night * smoothstep(140.0, 60.0, away));
    air *= 1.0 - 0.45 * night * smoothstep(2.0, 24.0, worldPosition.y - eye.y); // out of the mist at their feet they rise dark
    float dark = smoothstep(0.75, 0.25, Brightness(hazed) / max(Brightness(air), 0.001));
    float foot = 0.3 * smoothstep(9.0, -1.0, worldPosition.y - eye.y); // of moonlit walls, which stand in mist
    return mix(hazed, air, mix(0.42 * dark * (1.0 - Dawn()), mix(0.36 + foot, 0.75, smoothstep(70.0, 130.0, away)), night) * behind);
}
#endif

void main()
{
#ifdef DISSOLVE
    float left = Hash(dissolve.xyz * 22.0) * 0.6 + Hash(dissolve.xyz * 9.0) * 0.4 - dissolve.w;
    if (left < 0.0)
        discard;
#endif
#ifdef VEIL
    if (veil > 0.5)
        discard;
#endif
#if defined(VEIL) || defined(TWIGS)
    float tone = 1.0;
    float gap = 0.0;
    if (cut.w > 0.5)
        tone = Behind(cut.xyz);
    else if (cut.z > 0.75)
        gap = BetweenNeedles(cut.xy, tone);
    else
        gap = Between(vec2(cut.x, abs(cut.y)), cut.z > 0.25, worldPosition, tone);
#ifdef VEIL
    gap = max(max(absence, gap), AbsentInFight());
#endif
    if (IsAbsent(gap))
        discard;
#elif defined(THING) && defined(FADE)
    if (IsAbsent(max(absence, rooted * AbsentInFight())))
        discard;
#elif defined(FADE)
    if (IsAbsent(max(absence, AbsentInFight())))
        discard;
#endif
    vec3 normal = normalize(worldNormal);
#ifdef GROUND
    vec3 carved = normal;
    // A ledge far above the eye is seen from its side: its snow or turf would be a dotted line.
    vec3 face = cross(dFdx(worldPosition), dFdy(worldPosition));
    float thin = smoothstep(0.35, 0.15, abs(dot(face, normalize(eye - worldPosition))) / max(length(face), 0.000001)) * smoothstep(6.0, 12.0, worldPosition.y - eye.y);
    thin = max(thin, smoothstep(0.06, 0.25, fwidth(cliff.a)));
    vec3 hot = vec3(0.0);
    float own = abs(face.y) / max(length(face), 0.000001) + 0.15 * step(cliff.a, 0.998); // or single triangles of a hill would be sheets of rock in its turf
    float level = min(normal.y, own);
    vec3 weather = cliff.a > 0.0 || level < 0.78 ? Cliff(carved) : vec3(1.0);
    float lid = smoothstep(0.3, 0.1, abs(dot(normal, normalize(eye - worldPosition)))) * smoothstep(0.5, 0.8, normal.y) * step(0.998, cliff.a); // nor is one of bare rock a pale line
    carved = normalize(mix(carved, mass, lid));
    vec4 paint = vec4(cliff.rgb * weather * (1.0 - 0.35 * lid), 1.0);
    float rock = 1.0;
    if (cliff.a <= 0.998)
        paint.rgb *= BesideAsh(paint.rgb, barren); // rock that comes through a slope would be a dark square on it
    if (snowed > 0.0)
        LieOnLedges(paint.rgb, carved);
    Foot(paint.rgb, carved);
    if (cliff.a <= 0.998 && thin < 1.0) // between corners of upright rocks it's a trace less than 1 here and there, and those pixels would be of earth
    {
        // Turf ends in a lip that hangs over the rock, and bare earth in broken stones.
        float edge = cliff.a + (texture(grain, worldPosition.xz * 0.11).r - 0.5) * 0.22 + (texture(strokes, worldPosition.xz * 0.3, -0.7).a - 0.5) * 0.1 * (1.0 - barren);
        float icy = 0.0;
        if (barren > 0.0)
        {
            // Against snow a wall has corners and flat faces down to its foot, or it would end in a hem.
            icy = barren * smoothstep(0.4, 0.6, GroundColour(worldPosition.xz).b);
            vec3 broken = Angular(worldPosition.xz * 0.7);
            edge += (texture(crust, worldPosition.xz * (1.0 / 9.0), -0.8).g - 0.5) * 0.18 * (barren - icy);
            edge += max(broken.x - 0.42, -0.05) * 1.3 * icy * smoothstep(0.0, 0.12, cliff.a);
            carved = normalize(carved - vec3(broken.y, 0.0, broken.z) * (1.4 * icy * smoothstep(1.0, 0.6, cliff.a)));
        }
        edge = max(edge, smoothstep(0.62, 0.53, normal.y + 0.14 * barren + 0.08 * (texture(grain, worldPosition.xz * 0.11).r - 0.5))); // turf never stands upright, but snow and dust hold longer; asked face by face, triangles of stone would lie in a mound
        edge = mix(edge, 1.0, thin);
        edge *= 1.0 - smoothstep(0.5, 0.9, snowed) * step(cliff.a, 0.998); // that is snow of the land, or level ground would have stains
        paint.rgb *= 0.66 + 0.34 * smoothstep(0.5, 0.95, edge);
        float trodden;
        vec3 soil = FindGround(normal.y, trodden);
        rolling = mix(Rolling(worldPosition.xz), Rolling(worldPosition.xz, soil), barren);
        normal = normalize(normal + vec3(rolling.x, 0.0, rolling.y));
        if (barren > 0.0)
            soil = Barren(soil, normal, barren, trodden, hot);
        soil *= mix(vec3(1.0), weather * 0.85, smoothstep(0.7, 0.55, normal.y) * smoothstep(0.0, 0.3, cliff.a) * (1.0 - barren)); // turf before a rock shows what lies below it
        soil *= 1.0 - 0.3 * smoothstep(0.2, 0.48, edge) * (1.0 - barren); // damp earth and roots, or the rock would stand on it like a box
        soil *= mix(vec3(1.0), vec3(0.68, 0.8, 0.94), icy * smoothstep(0.05, 0.4, cliff.a)); // its shade lies there
        float blur = 0.02 * (1.0 - 0.7 * icy) + 0.2 * barren * smoothstep(0.5, 0.35, soil.b); // rock and bare earth are nearly the same, and a sharp border would look torn
        float bare = smoothstep(0.5 - blur, 0.5 + blur, edge);
        paint.rgb = mix(soil, paint.rgb, bare);
        rock = bare * max(smoothstep(0.94, 0.78, worldNormal.y), step(0.998, cliff.a)); // stony ground takes the light of the ground beside it
        hot *= 1.0 - bare;
        drifted = mix(drifted, vec3(1.0), bare);
        carved = mix(normal, carved, bare);
    }
    normal = normalize(carved);
#else
    vec4 paint = painted;
#endif
#if defined(VEIL) || defined(TWIGS)
    paint.rgb *= tone;
#endif
#if defined(PLANT) && !defined(STONE)
    paint.rgb *= Bark(paint.rgb, normal);
#endif
#ifdef STONE
    float rock = step(0.5, stone.w);
    if (rock > 0.0)
    {
        Weather(paint.rgb, normal);
        Settle(paint.rgb, normal);
        rock *= (1.0 - earthen) * (1.0 - mossy);
    }
#endif
    vec3 toEye = normalize(eye - worldPosition);
#ifdef THING
    float edged = outlined; // how much light draws its edge
#if defined(FOOT) || defined(STONE)
    float lifted = Lifted();
#ifdef STONE
    bool isSettled = stone.w > 0.5;
#else
    const bool isSettled = false;
#endif
    if (rooted > 0.5 && !isSettled)
        paint.rgb = Planted(paint.rgb, normal, lifted);
    // Around boots and paws a bright edge would cut them out of the grass.
    edged *= smoothstep(0.1, 0.9, lifted);
#endif
#endif
#ifdef PLANT
    // Nor do single leaves shade one another, or crowns would look torn.
    // Their shadows have fewer and larger ones than they have, which from afar would be black holes in them.
    vec3 lit = worldPosition + normal * mix(0.5, 2.2, smoothstep(20.0, 50.0, distance(worldPosition, eye)));
#ifdef VEIL
    lit += drawnIn; // its shadow stays, and would draw stripes on it
#endif
#else
    vec3 lit = worldPosition;
#endif
#ifdef GROUND
    float wall = max(smoothstep(0.6, 0.45, level), smoothstep(0.5, 0.8, cliff.a));
#endif
    vec4 lamps = Lamplight(worldPosition, normal);
    float open = 1.0 + min(glow.a, 0.0) * 0.85;
    vec3 colour = vec3(0.0);
#if defined(GROUND) || defined(STONE)
    if (rock < 1.0)
#endif
#ifdef SOFT
    // All puffs of a cloud take nearly the same light, or each would be a ball.
        colour = Natural(paint.rgb, lit, normalize(normal + step(0.001, softness) * vec3(0.0, 2.0, 0.0)), open);
#else
        colour = Natural(paint.rgb, lit, normal, open);
#endif
#if defined(THING) && !defined(GROUND)
    // In the evening cloth, roofs and walls are as dull as the trees beside them: a red tent would still have its noon.
    colour = mix(colour, mix(colour, Brightness(colour) * vec3(1.3, 0.92, 0.7), 0.4) * 0.55, low * Evening() * (1.0 - night) * (1.0 - outlined * (1.0 - rooted)));
#endif
#ifdef PLANT
    // Who stands below a crown sees what the ground throws back into it, not a black sheet.
    float below = clamp(-2.0 * normal.y, 0.0, 1.0);
    float icy = smoothstep(0.8, 1.0, paint.b / max(paint.g, 0.01)); // frost takes neither the earth's colour nor that of leaves
    colour += paint.rgb * (mix(groundLight * 0.45 + skyLight * 0.15, skyLight * 0.5, icy) + 0.3 * horizon * low * (1.0 - night)) * below; // a fir before a low sun would be black there
    // Before the sun leaves let light through, most at the edge of a crown, which would be a black lump otherwise.
    float against = max(dot(toEye, sunWay) + 0.35, 0.0) * (1.0 - 0.5 * night);
    float edge = 1.0 - max(dot(normal, toEye), 0.0);
    float leafy = max(clamp(paint.g / max(paint.r, 0.01) * 2.0 - 2.0, 0.0, 1.0), 0.8 * smoothstep(0.24, 0.12, paint.b / max(paint.r, 0.01))) * (1.0 - icy); // also red and golden ones, but no bark
    vec3 through = mix(sunColour, vec3(0.45 * Brightness(sunColour)), low); // orange on green would be brown
    colour += through * paint.rgb * vec3(1.15, 1.0, 0.5) * (sunlit * leafy * against * (0.12 + 0.18 * below + 0.5 * edge * edge));
    // A low sun shines in below the crowns: also what others hide from it has a warm side and a rim, or an evening wood would be one dark green.
    float gilded = low * (1.0 - night) * (1.0 - smoke) * (1.0 - 0.6 * Dawn()) * smoothstep(-0.3, 0.9, dot(normal, normalize(vec3(-sunWay.x, 0.3, -sunWay.z))));
    colour += paint.rgb * Brightness(horizon) * mix(vec3(2.6, 1.35, 0.7), vec3(1.7, 1.15, 0.4), leafy) * (gilded * (1.0 - mix(0.7, 0.3, leafy) * grassy) * (0.8 + 2.2 * edge * edge));
    float late = low * (1.0 - night) * (1.0 - smoke) * (1.0 - grassy) * (1.0 - icy);
    if (late > 0.0)
    {
        // A trunk has a side in the shade wherever the sun stands, and white bark is no lamp.
        float side = smoothstep(-0.5, 0.8, dot(normal, FromAside(worldPosition - eye)));
        colour *= mix(vec3(1.0), mix(vec3(0.4, 0.43, 0.6), vec3(1.0), side), late * (1.0 - leafy));
        colour = mix(colour, Brightness(colour) * mix(paint.rgb / max(Brightness(paint.rgb), 0.005), vec3(1.12, 0.97, 0.82), 0.5), 0.62 * late * (1.0 - leafy)); // with all of its orange and rose bark would be raw meat
        colour /= 1.0 + 1.6 * late * (1.0 - leafy) * max(Brightness(colour) - 0.22, 0.0);
        colour += paint.rgb * vec3(0.5, 0.47, 0.54) * (Brightness(horizon) * late * (1.0 - leafy) * (1.0 - side) / (1.0 + 25.0 * Brightness(colour))); // in black one would see no bark
        // Fresh leaves stay green: with all its gold they would be mustard.
        colour = mix(colour, Brightness(colour) * vec3(0.9, 1.08, 0.5), (0.6 - 0.3 * gold) * late * leafy * smoothstep(0.85, 1.05, paint.g / max(paint.r, 0.01)));
    }
#endif
    float rim = pow(1.0 - max(dot(normal, toEye), 0.0), 4.0);
#ifdef SOFT
    rim *= 1.0 - step(0.001, softness);
#endif
    colour += paint.rgb * skyLight * rim * 0.5 * (normal.y * 0.5 + 0.5);
#ifdef THING
    // From face to face it must not jump, or clothes would look like broken glass.
    float turned = 1.0 - max(dot(normal, toEye), 0.0);
    colour += sunColour * mix(vec3(0.1), paint.rgb, 0.7) * (0.12 + 3.2 * (1.0 - 0.7 * night) * turned * turned * max(0.3 - 0.7 * dot(normal, sunWay), 0.0)) * edged;
#endif
#ifdef GROUND
    // Snow in the sun keeps its slopes: all in full white it would be a hole in the picture. On heights its shaded sides are blue.
    float white = smoothstep(0.28, 0.5, paint.b) * smoothstep(0.85, 1.0, paint.b / max(paint.r, 0.01)) * (1.0 - night);
    if (white > 0.0)
    {
        float bright = Brightness(colour);
        colour *= mix(vec3(1.0), vec3(0.82, 0.93, 1.1), white * wall * smoothstep(0.5, 0.25, bright));
        colour *= mix(1.0, (0.4 + 0.35 * (1.0 - exp((0.4 - bright) / 0.35))) / max(bright, 0.01), white * step(0.4, bright));
    }
    colour *= drifted;
    // What the sun reaches is cream, and shade a clear blue, but with all that a sky has at dawn a patch of it would be a puddle. A low sun
    // shows each drift: as bright as at noon it would leave one sheet of paper.
    if (white > 0.0)
    {
        float bright = Brightness(colour);
        vec3 cream = mix(vec3(0.99, 1.0, 1.06), vec3(1.12, 0.98, 0.86), max(gold, low * smoothstep(0.3, 0.6, bright)));
        vec3 hue = mix(cream, SnowBlue, shaded * (1.0 - 0.7 * low * smoothstep(0.25, 0.55, bright)));
        bright = mix(bright, 0.84 * sqrt(bright), low);
        colour = mix(colour, bright * (1.0 - 0.3 * low) * hue * (1.0 + 0.45 * walked), 0.8 * white * smoothstep(0.45, 0.6, paint.b) * (1.0 - 0.2 * wall)); // thawed earth keeps its own colour
    }
#endif
#ifdef PLANT
    // Crowns are dark and green, whatever colour they have by day: pale ones would look frosted, and golden ones dead.
    float onSnow = icy * smoothstep(0.93, 0.99, normal.y); // tracks and drifts: they would be of soot
    colour *= mix(vec3(1.0), vec3(0.65, 1.1, 1.0) / (1.0 + 5.0 * Brightness(paint.rgb)), night * (1.0 - onSnow) * (1.0 - grassy));
    colour = mix(colour, 1.3 * Brightness(colour) * SnowBlue, 0.72 * onSnow * (1.0 - night));
#endif
#ifdef THING
    float pale = smoothstep(0.2, 0.6, Brightness(paint.rgb));
    colour *= mix(vec3(1.0), vec3(1.0, 1.0, 0.88) * (1.0 + night * (0.4 - 0.75 * pale)), outlined); // who lives stands before the land, but white wolves aren't lamps
#endif
#if defined(GROUND) || defined(STONE)
    if (rock < 1.0)
#endif
        colour = Moonlit(colour, paint.rgb, worldPosition);
#ifdef THING
    // Fur and cloth keep their own colours, as deep as the land around them: pale ones would be of plaster, and brown with all of its red bare skin.
    float furred = max(Brightness(paint.rgb), 0.02);
    float moonlit = Brightness(colour) * 0.52 * clamp(pow(furred / 0.25, 0.3), 0.75, 1.1);
    moonlit += 0.05 * clamp(sqrt(furred / 0.2), 0.7, 1.5) / (1.0 + 30.0 * moonlit); // whoever lurks in the shade is seen in time
    moonlit /= 1.0 + 7.0 * max(moonlit - 0.05, 0.0); // and a white wolf is no lamp
    colour = mix(colour, moonlit * mix(vec3(0.55, 1.0, 1.75) * nightTint, paint.rgb / furred * vec3(0.75, 1.0, 1.26), 0.62), night * outlined * (1.0 - 0.5 * smoke));
#endif
#ifdef GROUND
    colour /= 1.0 + 5.0 * ashen * (1.0 - night) * max(Brightness(colour) - 0.06, 0.0); // in the sun ash stays charcoal: pale it would be snow
    colour *= mix(vec3(1.0), vec3(0.42, 0.33, 0.32), night * (1.0 - min(2.0 * smoke, 1.0)) * charredLand); // also from outside the darkest land
    colour *= max(1.0 + 2.6 * night * tuftLight, 0.5); // moonlight has no other drawing there
    colour *= mix(vec3(1.0), drifted * sqrt(drifted), night); // the curves that keep it from blinding leave little of its drifts
    colour *= 1.0 + 0.5 * night * leading * (1.0 - wall) * smoothstep(0.25, 0.08, Brightness(colour)); // one sees where the way leads, but a wet shore is dark
#endif
#ifdef PLANT
    // The land below shines up into crowns, more from the moon's side. Over one's head each leaf takes it its own way, or a crown
    // would be a black lid.
    if (night > 0.0)
    {
        float beside = night * (1.0 - smoke) * mix(1.0, min(Brightness(paint.rgb) / 0.06, 1.0), grassy); // dark land throws none back
        vec3 leaf = normalize(cross(dFdx(worldPosition), dFdy(worldPosition)) + 0.0000001 * toEye);
        float overhead = smoothstep(30.0, 8.0, distance(worldPosition, eye));
        leaf = mix(normal, leaf, 0.75 * overhead * smoothstep(0.0, 3.0, worldPosition.y - eye.y)); // elsewhere they would glitter
        float shape = max(0.4 + 0.7 * dot(leaf, normalize(vec3(-sunWay.x, -0.5, -sunWay.z))), 0.0);
        colour += vec3(0.015, 0.036, 0.08) * nightTint * (beside * (1.0 + 1.6 * overhead) * shape * shape / (1.0 + 40.0 * Brightness(colour)));
        colour += vec3(0.05, 0.085, 0.12) * nightTint * (beside * (1.0 - 0.65 * leafy) * max(against, 0.75 * smoothstep(-0.2, 0.6, normal.y)) * edge * edge * edge * edge); // before the moon trunks and crowns have a silver rim, and elsewhere one of starlight
        float away = distance(worldPosition, eye);
        colour *= mix(1.0, mix(0.42 - 0.08 * min(2.0 * mist.z, 1.0) * (1.0 - leafy), 0.55, smoothstep(10.0, 45.0, away)), night * (1.0 - smoke * (1.0 - leafy)) * (1.0 - grassy)); // all are dark shapes before moonlit ground, near ones most, above all in a wood
        // Bark close by has a side before the moon and furrows, and that of a birch stays pale.
        float barked = night * (1.0 - smoke) * (1.0 - leafy) * (1.0 - grassy) * (1.0 - icy) * smoothstep(45.0, 15.0, away);
        float moonside = smoothstep(-0.6, 1.0, dot(normal, normalize(vec3(-sunWay.x, 0.3, -sunWay.z))));
        vec3 hue = mix(vec3(0.6, 1.0, 1.55) * nightTint, paint.rgb / max(Brightness(paint.rgb), 0.005), 0.4);
        colour += hue * (barked * (0.018 + 0.04 * moonside * moonside) * clamp(Brightness(paint.rgb) / 0.07, 0.6, 2.5) / (1.0 + 20.0 * Brightness(colour)));
        // Leaves keep some of their own colour, and each tuft has a light side and a dark one, or a crown would be a grey lump.
        // Blue on red and gold would be dust, and their own colour in the dark is brown, as if they were burnt: they are wine and old gold.
        float yellow = paint.g / max(paint.r, 0.01);
        float golden = smoothstep(0.36, 0.5, yellow);
        float autumn = leafy * smoothstep(0.95, 0.75, yellow) * mix(1.0, 0.6, smoothstep(14.0, 50.0, away)); // from afar they would glow before a blue wall
        vec3 own = mix(vec3(1.0), paint.rgb / max(Brightness(paint.rgb), 0.005), 0.75) * vec3(0.6, 1.0, 1.7);
        own = mix(own, mix(vec3(1.5, 0.56, 0.76), vec3(0.8, 1.04, 0.76), golden), autumn);
        own = mix(own, vec3(0.66, 0.98, 1.45), 0.4 - 0.16 * autumn); // side by side wine and turquoise would be a fair
        float side = smoothstep(-0.5, 0.9, dot(normal, normalize(vec3(-sunWay.x, 0.7, -sunWay.z))));
        float tufted = max(leafy, max(smoothstep(0.95, 1.12, yellow), smoothstep(0.78, 0.92, yellow) * smoothstep(0.6, 0.45, paint.b / max(paint.r, 0.01))) * (1.0 - icy)) * night * (1.0 - smoke) * (1.0 - grassy); // olive ones, too
        colour = mix(colour, (Brightness(colour) * (0.4 + 0.95 * side) + (0.014 + 0.01 * autumn) * side) * own, (0.6 + 0.3 * autumn) * tufted);
        // Below a crown one still tells its tufts apart: the sky beside it is reason enough.
        vec3 shade = mix(vec3(0.016, 0.042, 0.07), mix(vec3(0.068, 0.026, 0.094), vec3(0.08, 0.05, 0.045), golden), autumn);
        colour += shade * nightTint * (tufted * (1.0 - side) * (0.45 + 1.2 * shape) * mix(vec3(1.0), mix(vec3(1.05, 1.45, 1.15), vec3(1.7, 1.2, 1.4), autumn), overhead) / (1.0 + 40.0 * Brightness(colour)));
        // The moon's rim on each lobe parts it from the crown behind, most in the middle of a view, where all would be one blue.
        float parted = 0.8 + 1.5 * smoothstep(14.0, 40.0, away);
        colour += mix(vec3(0.022, 0.042, 0.06), mix(vec3(0.05, 0.03, 0.045), vec3(0.032, 0.032, 0.02), golden), autumn) * nightTint * (parted * tufted * edge * edge * edge * smoothstep(0.0, 0.5, normal.y + 0.3 * side));
        colour *= 1.0 - 0.32 * tufted * smoothstep(14.0, 35.0, away); // or they would be frosted beside dark meadows
        colour /= 1.0 + 10.0 * autumn * golden * tufted * max(Brightness(colour) - 0.02, 0.0); // paler than the land around them golden ones would be dead
        // A crown has one broad soft side before the moon. With a light for each leaf it would be frosted, around a black core. Close by only its
        // upper edge is silver, and all within is one calm dark shape: with as much light bushes would outshine the meadow.
        float close = smoothstep(55.0, 22.0, away);
        float crest = smoothstep(0.35, 0.85, edge) * smoothstep(0.0, 0.7, normal.y + 0.3 * side);
        float broad = mix(0.046, 0.115, side * side) * mix(1.0, mix(0.36, 0.85, crest), close);
        colour *= mix(1.0, clamp(pow(broad / max(Brightness(colour), 0.001), mix(0.6, 0.76, close)), 0.25, 3.4), tufted * smoothstep(70.0, 35.0, away));
        // Red ones are deep wine: lighter than the land around them they would be dusty.
        float wine = smoothstep(0.6, 0.42, yellow) * smoothstep(0.5, 0.3, paint.b / max(paint.r, 0.01)) * night * (1.0 - smoke) * (1.0 - grassy);
        colour = mix(colour, 0.62 * Brightness(colour) * vec3(1.85, 0.52, 1.02), 0.75 * wine);
        // Sky and air fill a far crown, and light from behind draws a soft edge: before the moon it would be a black blot.
        float filled = tufted * smoothstep(9.0, 28.0, away) / (1.0 + 25.0 * Brightness(colour));
        colour += own * mix(vec3(1.0), nightTint, 0.5) * (filled * (0.045 * (0.55 + 0.45 * side + 0.5 * normal.y) + 0.08 * (0.4 + against) * edge * edge));
#if defined(VEIL) || defined(TWIGS)
        colour *= mix(1.0, tone * tone, tufted); // the light that is added has no leaves by itself, and the body of a crown would be a smooth ball
#endif
    }
#endif
#if defined(THING) && !defined(GROUND) && !defined(DAY)
    // Roofs and towers catch the moon over one's head, most on its side.
    float roofed = smoothstep(0.3, 0.6, normal.y) * smoothstep(0.0, 2.5, worldPosition.y - eye.y) * (1.0 - outlined);
    colour += vec3(0.022, 0.038, 0.054) * nightTint * (night * (1.0 - smoke) * roofed * (0.6 + 1.6 * max(-dot(normal, sunWay), 0.0)));
    colour += Starlit(Brightness(paint.rgb), colour, worldPosition, normal) * (1.0 - outlined);
#endif
#if defined(GROUND) || defined(STONE)
    if (rock > 0.0)
        colour = mix(colour, OnRock(paint.rgb, lit, normal, open), rock);
#endif
#if defined(GROUND) && !defined(DAY)
    colour += vec3(0.018, 0.029, 0.046) * nightTint * (night * ledged * (1.0 - 0.4 * smoke)); // the moon draws the shape of a dark wall
    // Turf on a ledge has no more light than a meadow: with that of rock its blades would be white flames.
    colour *= mix(vec3(1.0), vec3(0.4, 0.66, 0.62), night * step(0.998, cliff.a) * smoothstep(1.02, 1.15, cliff.g / max(cliff.r, 0.001)));
#endif
#ifdef STONE
    if (capped > 0.0)
        colour = mix(colour, 1.15 * Brightness(colour) * SnowBlue, 0.72 * capped * (1.0 - night));
#endif
    colour = Firelit(colour, paint.rgb, lamps);
#if defined(PLANT) && !defined(STONE) && !defined(DAY)
    // Away from lamps dry grass and ferns are as blue and as deep as the turf around them: pale ones would be cut out of paper.
    float sunken = night * (1.0 - smoke) * grassy * smoothstep(0.9, 0.3, lamps.a) * smoothstep(0.75, 0.55, paint.b / max(max(paint.r, paint.g), 0.001)) * smoothstep(2.3, 1.8, paint.r / max(paint.g, 0.001));
    float pallid = Brightness(colour);
    colour = mix(colour, (pallid / (1.0 + 7.0 * max(pallid - 0.02, 0.0)) + 0.013) * vec3(0.4, 1.07, 1.36) * mix(vec3(1.0), nightTint, 0.35), 0.88 * sunken);
#endif
#ifdef THING
    // Beside a lamp people have the colours of the day, or they would be orange dolls, and whoever carries it is brighter than the ground.
    vec3 shone = lamps.rgb / max(lamps.a, 0.01);
    shone = mix(shone, vec3(shone.r), 0.2 + 0.3 * smoke) * (1.9 - 1.4 * pale) + 0.12;
    shone *= 1.0 - 0.5 * smoothstep(0.05, 0.3, paint.r - paint.b); // ochre would be a lamp itself, and each strap of it a stripe
    shone *= mix(1.0, mix(0.35, 1.0, smoothstep(0.4, 1.6, lamps.a)), night); // a few steps away a beast is no brighter than the ground below it
    float glowing = low * (1.0 - night);
    shone *= mix(vec3(1.0), vec3(0.5, 0.52, 0.62) * (0.85 + 0.3 * smoothstep(-0.7, 0.7, dot(normal, -sunWay))), glowing * pale); // with a low sun and a fire on them white cloth and faces would have no drawing
    colour = mix(colour, paint.rgb * shone, min(0.85 * night + 1.2 * glowing, 1.0) * outlined * smoothstep(0.12, 0.6, lamps.a)); // beasts at the edge of its pool are as dark as the ground there
    float ghostly = 0.42 * night * outlined * pale * (1.0 - min(lamps.a, 1.0)); // white beasts and men of stone would shine by themselves
    colour *= 1.0 - ghostly * vec3(1.0, 0.85, 0.7);
    // In the evening the glow of the sky does, or he would be lost before a trunk.
    colour += paint.rgb * Brightness(horizon) * (7.0 * glowing * outlined * (0.75 + 0.25 * normal.y) / ((1.0 + 8.0 * Brightness(colour)) * (1.0 + 5.0 * Brightness(paint.rgb)))); // and who walks towards the sun keeps his colors
    colour += (paint.rgb + 0.06) * Brightness(horizon) * vec3(1.5, 1.05, 0.7) * (glowing * edged * smoothstep(0.3, 0.85, turned) * (0.7 + 0.3 * normal.y));
    // By day the sky gives him a soft light where the sun doesn't reach him, most on shoulders, hair and shield.
    float sheltered = shaded * min(3.0 * edged, 1.0) * (1.0 - night) * (1.0 - low);
    colour *= 1.0 + 0.35 * sheltered;
    colour += mix(zenith, horizon, 0.6) * (0.2 * sheltered * smoothstep(0.45, 0.95, turned) * (0.6 + 0.4 * normal.y));
    // Without a sun the sky draws a fine cool edge around whoever lives, or brown beasts would sink into brown ground. A wide one would be a white mane.
    colour += vec3(0.14, 0.23, 0.34) * (max(edged - ghostly, 0.0) * smoothstep(0.72, 1.0, turned) * (0.6 + 0.4 * normal.y) * (1.0 - 0.6 * min(lamps.a, 1.0)));
#endif
#if defined(THING) && !defined(GROUND)
    // Dark wood that turns away from a low sun still has the light of the sky, or a house would be a black hole before it.
    colour += paint.rgb * vec3(1.4, 1.25, 1.5) * (Brightness(horizon) * glowing * Evening() * rooted * (1.0 - smoke) / (1.0 + 40.0 * Brightness(colour)));
    // Red leaves on a wall are as dark as those of any tree, or each bush would be a fire.
    float dusky = leafed * (1.0 - min(lamps.a, 1.0)) * smoothstep(0.95, 0.7, paint.g / max(paint.r, 0.01));
    float coloured = mix(smoothstep(22.0, 8.0, distance(worldPosition, eye)), smoothstep(110.0, 40.0, distance(worldPosition, eye)), rooted); // of what is small nobody sees it from afar: birds would be of rust
    colour = KeepWarm(colour, paint.rgb, coloured * (1.0 - 0.95 * outlined * (1.0 - min(lamps.a, 1.0))) * (1.0 - 0.5 * dusky));
    colour *= 1.0 - 0.5 * night * dusky;
    // Away from lamps a bench or a tent takes the moon's colour, or it would still lie in the day.
    float unlit = night * (1.0 - smoke) * (1.0 - outlined) * (1.0 - min(0.3 * lamps.a, 1.0)) * (1.0 - max(glow.a, 0.0));
    colour = mix(colour, 0.75 * Brightness(colour) * vec3(0.55, 1.0, 1.6) * nightTint, 0.6 * unlit);
    colour /= 1.0 + 4.0 * night * (1.0 - smoke) * rooted * max(Brightness(colour) - 0.03, 0.0); // wood paler than the turf around it would shine by itself
    colour /= 1.0 + 2.5 * night * (1.0 - outlined) * max(max(colour.r, colour.g) - 0.3, 0.0); // a red cap in the grass would blaze
#endif
#ifdef GROUND
    colour += horizon * (0.05 * smoke * wall / (1.0 + 60.0 * Brightness(colour))); // smoke throws light back on rock that no other reaches, or that would be a hole in the sky
    float beneath = mix(BelowFeet(worldPosition), 1.0, wall); // birds fly past cliffs
    float snowy = smoothstep(0.4, 0.7, paint.b);
    beneath = mix(beneath, 1.0, max(0.6 * night, snowy * beneath)); // there is little light to lose, and snow throws it back from all sides: only a narrow seam is left
    colour *= beneath + (1.0 - beneath) * vec3(0.12, 0.3, 0.58) * snowy; // on snow it is as blue as any shadow
    colour += vec3(0.005, 0.012, 0.02) * nightTint * (night * (1.0 - smoke) * (1.0 - wall) / (1.0 + 150.0 * Brightness(colour))); // black earth beside a pale stone would be a gap below it
#endif
    // Below smoke fires are the second light at night: what turns away from the moon takes their red, and has an edge of it.
    // From the evening on: black trunks before dark ground would have no shape.
    float fires = smoke * max(night, 0.3 * low);
    if (fires > 0.0)
    {
        float red = fires * smoothstep(120.0, 50.0, distance(worldPosition, eye));
        float fired = max(dot(normal, normalize(vec3(sunWay.x, 0.25, sunWay.z))) - 0.25, 0.0);
#ifdef PLANT
        red *= 0.3; // crowns are dark before a red sky
#endif
#ifdef GROUND
        red *= 1.0 - (1.0 - night) * smoothstep(0.62, 0.4, paint.b / max(paint.g, 0.001)); // in the evening red on turf is mud
#endif
        float edged = 1.0 - max(dot(normal, toEye), 0.0);
        colour *= 1.0 - 0.25 * red;
#ifdef GROUND
        // Right before whoever walks there the sky lights it, violet and not red, or he would see neither its form nor what grows on it.
        colour += paint.rgb / max(Brightness(paint.rgb), 0.01) * vec3(0.026, 0.032, 0.056) * (fires * smoothstep(34.0, 12.0, distance(worldPosition, eye)) * clamp(Brightness(paint.rgb) / 0.06, 0.5, 1.5) / (1.0 + 30.0 * Brightness(colour)));
#endif
        // What looks to the moon has some of its light, and an edge of it: so each slope and each stone has a form.
        float moonward = max(dot(normal, normalize(vec3(-sunWay.x, 0.5, -sunWay.z))), 0.0);
#ifndef GROUND
        moonward += 0.5 * night * max(dot(normal, FromAside(worldPosition - eye)), 0.0);
#endif
        float rim = edged * edged * edged;
        vec3 across = vec3(0.030, 0.025, 0.046) * (night * (0.7 + 1.6 * rim));
#ifndef GROUND
        across += horizon * vec3(1.0, 0.5, 0.25) * (low * (0.05 + 0.7 * rim)); // a low sun draws only the edge, on trunks and stakes
#endif
        colour += across * (smoke * moonward / (1.0 + 25.0 * Brightness(colour)));
#if defined(GROUND) || defined(STONE)
        // Embers light the ground around them, and the feet of stones.
        float warmth = Smoulder(worldPosition.xz);
#ifdef STONE
        float high = hasGround > 0.0 ? max(worldPosition.y - Surface(worldPosition.xz).x, 0.0) : 9.0;
        // A boulder is darker than the ground, and only its foot is red with them, where it looks down to them: of one tone with all around it would be of glass.
        warmth = (0.35 + 1.5 * warmth) * exp(-2.4 * high) + 0.5 * rim * exp(-0.7 * high);
        red *= 0.4;
        colour *= 1.0 - 0.45 * fires;
#endif
#ifdef GROUND
        const float least = 0.01; // with more the cracks of its crust would be lost
#else
        const float least = 0.04;
#endif
        colour += (paint.rgb + least) * vec3(1.5, 0.5, 0.13) * (night * smoke * warmth * (1.0 - 0.4 * normal.y));
#else
        // So they do with what lies there, on its underside and along its edges: black logs before dark ground would be holes.
        float beneath = smoothstep(0.3, -1.8, worldPosition.y - eye.y) * (0.2 + 0.8 * clamp(0.5 - normal.y, 0.0, 1.0) + 0.5 * rim);
        colour += (0.4 * paint.rgb + 0.02) * vec3(1.5, 0.45, 0.12) * (fires * beneath); // with more of it bark would be pink plastic
#endif
        // Less on what is pale: straw and golden leaves would shine by themselves.
        colour += (paint.rgb / (1.0 + 3.0 * Brightness(paint.rgb)) + 0.03) * (horizon + horizon.r * vec3(0.0, 0.3, 0.08)) * (red * (0.9 + 2.2 * fired + 1.6 * rim * (1.0 - 0.8 * max(normal.y, 0.0))));
#if defined(PLANT) && !defined(STONE)
        colour = mix(colour, Brightness(colour) * vec3(1.3, 0.92, 0.7), 0.6 * fires * (1.0 - leafy) * (1.0 - grassy)); // red and violet on pale bark would be pink
#endif
#if defined(THING) && !defined(GROUND)
        // Smoke carries the light of a fire around whatever stands beside it: a fence below burning bowls isn't grey.
        float beside = fires * rooted * smoothstep(0.05, 1.0, lamps.a);
        colour = mix(colour, Brightness(colour) * vec3(1.95, 0.78, 0.3) * (0.75 + 0.3 * beside), 0.85 * beside);
#endif
    }
#ifdef PLANT
    // Snow on boughs is white in the sun and blue beside it: as gold as leaves it would be straw.
    float frosted = smoothstep(0.8, 0.95, paint.b / max(paint.g, 0.01)) * smoothstep(0.2, 0.5, paint.g) * (1.0 - grassy) * (1.0 - night) * (1.0 - smoke);
    colour = mix(colour, Brightness(colour) * mix(vec3(0.9, 1.0, 1.2), vec3(1.0, 0.99, 1.04), smoothstep(0.25, 0.6, Brightness(colour))), frosted * (0.85 - 0.4 * low));
    colour /= 1.0 + 5.0 * grassy * min(2.0 * smoke, 1.0) * (1.0 - night) * max(Brightness(colour) - 0.08, 0.0); // dry tufts would be the loudest thing on ash
    colour = mix(colour, Brightness(colour) * vec3(1.16, 0.95, 0.84), 0.9 * min(2.0 * smoke, 1.0) * min(4.0 * low, 1.0) * (1.0 - night) * (1.0 - leafy)); // with all of an evening's violet burnt bark would be plastic
#endif
    // By day the sun outshines what glows faintly, and a window mirrors the sky.
    float shine = max(glow.a, 0.0);
    float shown = max(shine - (1.0 - shine) * 1.3 * daylight, 0.0);
    shown = mix(shown, min(1.7 * shown, 1.0), night); // a lit room is the warmest thing in a blue land
    colour = mix(colour, zenith * 0.14 + horizon * 0.06, (shine - shown) * 1.8);
    // Ice is deep where one looks into it, and light shines through its edges.
    float frozen = step(0.001, shine) * step(shine, 0.1) * smoothstep(1.16, 1.22, paint.b / max(paint.r, 0.01));
    if (frozen > 0.0)
    {
        float thin = 1.0 - max(dot(normal, toEye), 0.0);
        thin *= thin;
        colour = mix(colour, Brightness(colour) * mix(vec3(0.7, 1.01, 1.22), vec3(0.97, 1.01, 1.07), thin), 0.75 * frozen); // with all of the sky's blue it would be plastic
        colour += (0.3 * horizon + 0.12 * sunColour) * (frozen * thin * thin * (1.0 - 0.6 * night));
        colour = mix(colour, Brightness(paint.rgb) * (0.3 + 0.5 * thin) * vec3(0.5, 0.95, 1.45) * mix(nightTint, vec3(1.0), 0.7), 0.7 * night * frozen); // by night it gathers what light there is
    }
    // Flames and lamps have a bright heart; it's all that is left of them at noon.
    float heart = max(dot(normal, toEye), 0.0);
    heart *= heart * mix(0.3, 1.0, smoothstep(0.65, 0.85, shine)); // a whole window of it would be yellow paint
    float lustre = 0.8 + 2.0 * heart;
#ifndef SOFT
    // Cold ones are no lamps: mushrooms and crystals keep their form, with a dark rim around the light.
    float round = max(dot(normal, toEye), 0.0);
    lustre = mix(lustre, 0.22 + 0.9 * round * round * round, night * smoothstep(0.6, 0.95, paint.b / max(paint.r, 0.01)));
#endif
    colour = mix(colour, paint.rgb * lustre * mix(vec3(1.0), mix(vec3(1.1, 0.42, 0.12), vec3(1.1, 0.72, 0.38), heart), max(night, low) * smoothstep(0.9, 0.5, paint.b / max(paint.r, 0.01))), shown * (1.0 - daylight * (0.9 - 0.35 * heart)));
#ifdef SOFT
    // A flame is bright within, and its colour is deepest where it ends.
    float core = max(dot(normal, toEye), 0.0);
    float most = max(max(glow.r, glow.g), max(glow.b, 0.01));
    colour *= 1.0 - softness * min(most, 1.0);
    colour *= 1.0 - 0.5 * softness * smoke * night * (1.0 - min(most, 1.0)); // by a red sky pale smoke would be steam
    // By moonlight smoke has the colour of the air; only a fire below it is a reason for another. Poison stays green.
    float dull = smoothstep(0.25, 0.5, min(paint.r, min(paint.g, paint.b)) / max(max(paint.r, max(paint.g, paint.b)), 0.001));
    float cold = night * dull * step(0.001, softness) * (1.0 - min(most, 1.0)) * (1.0 - min(lamps.a, 1.0));
    colour = mix(colour, mix(zenith, horizon, 0.6) * (0.6 + 0.5 * min(Brightness(colour) / max(Brightness(horizon), 0.001), 1.0)), 0.9 * cold);
    float burns = smoothstep(0.8, 0.4, glow.b / most) * step(glow.g, glow.r) * softness; // in one yellow it would be cut out of paper
    vec3 heat = mix(vec3(0.7, 0.09, 0.005), vec3(0.9, 0.32, 0.025), smoothstep(0.5, 0.95, core)) * most;
    heat += vec3(0.2, 0.38, 0.15) * (most * smoothstep(0.88, 1.0, core));
    colour += mix(glow.rgb * mix(vec3(1.0 - 0.3 * night), 0.25 + 0.75 * glow.rgb / most + 1.1 * core * core, softness), heat, burns);
#else
    colour += glow.rgb * (1.0 - 0.3 * night);
#endif
#ifdef GROUND
    float burning = night * min(5.0 * hot.r, 1.0);
    colour = colour * crusted * (1.0 - 0.85 * burning) + hot * (0.35 + 0.65 * max(night, low) + 0.4 * burning); // red on blue ground would be salmon
#endif
#ifdef DISSOLVE
    colour += vec3(1.6, 0.6, 0.15) * smoothstep(0.08, 0.0, left) * step(0.001, dissolve.w);
#endif
    float solid = paint.a;
#ifdef SOFT
    float smoky = step(0.001, softness) * (1.0 - min(most, 1.0));
    // The air through which they drift tears all puffs alike, so that none shows its own round rim.
    vec3 torn = worldPosition * vec3(1.6, 0.9, 1.6) + 1.1 * sin(worldPosition.yzx * vec3(0.8, 1.3, 1.3) + vec3(0.0, 1.0, 2.0)); // into strips, as it rises
    vec3 fine = 2.7 * torn.yzx + sin(torn);
    float gone = smoky * (0.3 + 0.1 * (sin(torn.x + 1.2 * torn.y) + sin(torn.z * 1.2 - torn.y)) + 0.08 * (sin(fine.x + fine.y) + sin(fine.z - fine.x)));
    float thick = smoothstep(0.0, max(softness, 0.01), dot(normal, toEye) - gone);
    if (soak > 0.0)
        solid *= mix(1.0, clamp((worldPosition.y - Surface(worldPosition.xz).x) / soak, 0.0, 1.0), softness * (1.0 - min(most, 1.0))); // flames stand on it
    solid *= 1.0 - step(0.001, softness) * (1.0 - thick * thick * (1.0 - 0.5 * night * step(0.999, softness) * (1.0 - min(most, 1.0)))); // dark smoke would be a string of discs
#endif
    // What shines can be seen from afar at night, but many small lamps recede.
    float clear = shown * night * 0.9;
#if defined(THING) || defined(GROUND) || defined(PLANT)
    float risen = smoothstep(-4.0, 22.0, worldPosition.y - eye.y); // out of the air that lies at the feet of walls and towers
#endif
#ifdef THING
    clear = max(clear, 0.5 * landmark * mix(1.0, risen, low));
#endif
#ifdef GROUND
    clear = OutOfAir(wall, risen);
    clear = max(clear, 0.9 * burning); // embers shine through it
#endif
#ifdef PLANT
    clear = max(clear, OutOfAir(walled, risen));
    float crimson = low * (1.0 - night) * (1.0 - smoke) * leafy * smoothstep(0.45, 0.2, paint.g / max(paint.r, 0.01)); // violet air would turn far ones pink
    clear = max(clear, 0.5 * crimson);
    colour.b *= 1.0 - 0.4 * crimson;
#endif
#ifdef PLANT
    if (hung > 0.0)
    {
        // No shadow falls on rock, nor on what hangs there: black leaves would be holes in a pale wall.
        float turned = max(dot(normal, FromAside(worldPosition - eye)), 0.0);
        float sky = Brightness(skyLight);
        float least = mix(Brightness(sunColour) * (0.2 + 0.4 * turned) + 1.1 * sky, Brightness(sunColour) * 0.15 * turned + 1.8 * min(sky, 0.09), night);
        least *= 1.0 + 0.5 * night + (0.1 + 1.2 * low) * smoothstep(15.0, 80.0, distance(worldPosition, eye)); // air lifts the wall behind it
        colour *= max(Brightness(paint.rgb) * least / max(Brightness(colour), 0.0001), 1.0);
    }
#endif
    vec3 hazed = mix(Haze(colour, worldPosition), colour, clear);
#ifdef PLANT
    // Behind smoke no crown is green, and in the evening none shines.
    float away = distance(worldPosition, eye);
    float murky = max(smoothstep(25.0, 70.0, away), smoothstep(8.0, 40.0, away) * smoothstep(1.0, 1.2, paint.g / max(paint.r, 0.01)));
    vec3 dim = horizon * (0.1 + (0.75 - 0.4 * low) * Brightness(hazed) / max(Brightness(horizon), 0.01));
    hazed = mix(hazed, dim, 0.7 * min(2.0 * smoke, 1.0) * murky * (1.0 - shown * night));
#ifndef DAY
    // By moonlight a far wood sinks into the air before it: lighter or greener than that it would be louder than whatever stands near.
    float sunk = night * (1.0 - smoke) * (1.0 - shown) * (1.0 - walled) * smoothstep(14.0, 55.0, away);
    if (sunk > 0.0)
    {
        vec3 air = Sky(normalize(vec3(worldPosition.x - eye.x, max(worldPosition.y - eye.y, 0.02 * away), worldPosition.z - eye.z)));
        hazed = mix(hazed, air * min(Brightness(hazed) / max(Brightness(air), 0.001), 0.58), 0.75 * sunk);
    }
#endif
    hazed *= WallAtNight(max(walled, min(hung, 1.0)), away);
    hazed = BeforeWalls(hazed, walled, away) * (1.0 - 0.28 * walled * (1.0 - night) * smoothstep(50.0, 110.0, away)); // paler than the rock behind them they would float
#endif
#ifdef GROUND
    float away = distance(worldPosition, eye);
    hazed = mix(hazed, min(hazed, colour + 0.3 * horizon), 0.7 * night * charredLand * (1.0 - smoke)); // nor does mist lie on it
    hazed = BeforeWalls(hazed, wall, away);
    // In the morning a cliff is as violet as the mountains behind it, or it would cut them with the edge of a saw.
    hazed = mix(hazed, Brightness(hazed) * vec3(1.12, 0.9, 1.16), 0.8 * Dawn() * wall * smoothstep(25.0, 70.0, away));
    // Whatever the hour and the air, a wall has three clear values: light tops, sides, and dark faces that turn away. Below a low sun large
    // parts of it are warm and others cool.
    if (wall > 0.0)
    {
        float dim = max(night, low);
        float far = smoothstep(20.0, 110.0, away);
        vec3 form = normalize(worldNormal + (0.6 + 0.5 * far + 0.25 * low) * mass);
        float turned = dot(form, FromAside(worldPosition - eye));
        float before = low * (1.0 - night) * max(smoothstep(0.3, 0.95, -dot(toEye, sunPlace)), smoke); // the setting sun: there it is a dark shape
        float lit = smoothstep(0.3, 0.75, turned) * (1.0 - 0.6 * before);
        float shaded = smoothstep(0.12, -0.3, turned) * smoothstep(0.5, 0.15, worldNormal.y) * smoothstep(0.0, 0.07, Brightness(hazed)); // never black
        float top = smoothstep(0.4, 0.7, worldNormal.y) * (1.0 - 0.5 * snowed);
        vec3 light = mix(vec3(1.08, 1.05, 1.0), mix(vec3(1.12, 1.05, 0.97), vec3(1.2, 1.15, 1.1) + 0.15 * smoothstep(150.0, 70.0, away), night), dim);
        vec3 shade = mix(vec3(0.78, 0.79, 0.83), mix(vec3(0.62, 0.64, 0.82), mix(vec3(0.7, 0.75, 0.84), vec3(0.9), smoothstep(90.0, 170.0, away)), night), dim);
        hazed *= mix(vec3(1.0), mix(mix(vec3(1.0), shade, shaded), light, lit), wall * (1.0 - top));
        hazed *= mix(vec3(1.0), vec3(1.22, 1.17, 1.08), wall * top);
        hazed = mix(hazed, Brightness(hazed) * vec3(1.3, 0.95, 0.62), 0.3 * gold * wall); // stone in the last sun isn't amber
        hazed *= mix(1.0, clamp(Brightness(weather), 0.75, 1.3) * (1.0 - 0.25 * night), 0.3 * wall * far);
        hazed *= WallAtNight(wall, away);
    }
    float dusk = low * (1.0 - night); // then it does so from nearer on, or it would be the only blue thing in a red land
    float peak = smoothstep(0.5, 0.7, paint.b / max(weather.b, 1.0)) * smoothstep(mix(90.0, 30.0, dusk), mix(150.0, 80.0, dusk), distance(worldPosition, eye));
    // A cap on a single rock fades with it, or it would hang in the mist.
    hazed = mix(hazed, drifted * FarSnow(smoothstep(-0.1, 0.7, -dot(normal, sunWay))), 0.75 * peak * step(cliff.a, 0.998) * (1.0 - night) * max(1.0 - 3.0 * smoke, 0.0));
#endif
    result = vec4(ToScreen(hazed), solid);
}
