// Here and there wind has combed whatever is fine: ripples rise slowly and end in a thin shade. They only tint it: if they leaned the
// light, a low sun would cut it to strips, and over a whole slope they would be the lines of a map.
float Ripples(vec2 place, float share)
{
    vec4 stray = texture(grain, place * 0.035);
    float along = dot(place, Windward) * 1.7 + stray.r * 2.4;
    float up = fract(along);
    float blur = Blur(along);
    float clear = share * (1.0 - 0.25 * night) * smoothstep(0.55, 0.7, stray.g) * smoothstep(0.93, 0.98, worldNormal.y) * (1.0 - smoothstep(0.08, 0.25, blur));
    float behind = smoothstep(0.64 - blur, 0.7 + blur, up) * (1.0 - smoothstep(0.78, 1.0, up));
    return 1.0 + clear * (0.03 * smoothstep(0.0, 0.64, up) * (1.0 - behind) - 0.12 * behind);
}

// Heights as those of Angular, without its edges: the value, and how it rises along x and y.
vec3 Rounded(vec2 at)
{
    ivec2 cell = ivec2(floor(at));
    vec2 part = at - vec2(cell);
    vec2 share = part * part * (3.0 - 2.0 * part);
    vec2 rise = 6.0 * part * (1.0 - part);
    float a = Corner(cell);
    float b = Corner(cell + ivec2(1, 0)) - a;
    float c = Corner(cell + ivec2(0, 1)) - a;
    float d = Corner(cell + 1) - a - b - c;
    return vec3(a + b * share.x + c * share.y + d * share.x * share.y, rise * (vec2(b, c) + d * share.yx));
}

// What drifts make of the light on snow. As a part of its colour nothing of it would be left in the sun, where all snow is nearly white.
vec3 drifted = vec3(1.0);

// Wind heaps snow up in drifts that rise slowly and break off: how light their crest is, and how blue the side behind it, which runs out after
// so many metres. Without the edge between both they would be streaks.
vec2 Ridge(vec2 at, vec2 scale, float reach, float away)
{
    vec3 heap = Rounded(at);
    vec2 rise = heap.yz * scale;
    float steep = max(length(rise), 0.0001);
    const float often = 6.0;
    float off = (fract(heap.x * often) - 0.5) / (often * max(steep, 0.02 * scale.x));
    float behind = smoothstep(0.3, 0.8, -rise.x / steep) * smoothstep(0.02, 0.05, steep / scale.x);
    float blur = 0.015 + 0.003 * away;
    float before = smoothstep(-blur, blur, off);
    float sunk = max(1.0 + off / reach, 0.0);
    return behind * vec2(before * smoothstep(0.7 * reach, 0.0, off), (1.0 - before) * sunk * sunk);
}

// What drifts make of the light on snow: each has a side in the light and a blue one.
vec3 Snowed(vec3 snow, inout vec3 normal, float share, float trodden)
{
    vec2 place = worldPosition.xz;
    float away = distance(worldPosition, eye);
    vec4 wide = texture(grain, place * 0.023);
    vec2 wind = vec2(dot(place, Windward), dot(place, vec2(-Windward.y, Windward.x))) + 1.2 * texture(grain, place * 0.05).rg;
    float open = share * (1.0 - trodden) * smoothstep(0.76, 0.86, worldNormal.y);
    vec3 bend = Rounded(place * 0.27);
    normal.xz -= bend.yz * (0.15 * share * (1.0 - 0.8 * low));
    // Where something stands the map is bluer.
    float shaded = smoothstep(0.8, 0.5, snow.r / max(snow.b, 0.01)) * (1.0 - trodden);
    drifted = mix(vec3(1.0), vec3(0.76, 0.85, 0.95), shaded);
    drifted *= 1.0 - vec3(1.6, 1.1, 0.4) * (trodden * (1.0 - trodden) * (1.0 - 0.75 * night)); // feet have pressed a way into it: its edge lies in the shade
    // It lies in low swells, blue where they turn from the sun.
    vec2 toSun = -normalize(sunWay.xz + vec2(0.0001));
    drifted *= mix(vec3(1.0), vec3(0.8, 0.88, 0.98), open * (1.0 - 0.5 * night) * smoothstep(0.0, 0.09, dot(bend.yz, toSun)));
    // A few drifts as wide as a house, and in places ridges a step apart.
    vec2 large = Ridge(wind * vec2(0.5, 0.22), vec2(0.5, 0.22), 1.7, away);
    vec2 small = Ridge(wind * vec2(1.5, 0.5) + 5.0, vec2(1.5, 0.5), 0.5, away) * (smoothstep(0.46, 0.52, wide.g) * smoothstep(34.0, 14.0, away));
    drifted *= mix(vec3(1.0), vec3(0.6, 0.76, 0.95), open * max(large.y, 0.75 * small.y));
    float crest = open * max(large.x, 0.6 * small.x);
    drifted *= 1.0 + 0.07 * crest;
    // Before one's feet wind has combed it, here and not there: short ripples rise slowly and end in a thin blue shade.
    float combed = open * (1.0 - 0.65 * night) * smoothstep(0.5, 0.58, wide.r + 0.1 * bend.x) * smoothstep(20.0, 8.0, away);
    if (combed > 0.0)
    {
        vec2 stray = texture(grain, place * 0.11).rg;
        float along = 2.9 * wind.x + 0.3 * wind.y + 1.9 * stray.r;
        float up = fract(along);
        float blur = 0.08 + Blur(along);
        combed *= smoothstep(0.42, 0.6, stray.g); // each soon ends: long ones would be the lines of a map
        drifted *= mix(vec3(1.0 + 0.04 * combed * up), vec3(0.82, 0.88, 0.97), combed * smoothstep(0.6 - blur, 0.6 + blur, up) * smoothstep(1.0, 0.7, up));
    }
    // On a steep slope it slides: it has a step here and there, with blue shade at its foot.
    float steep = smoothstep(0.93, 0.84, worldNormal.y) * (1.0 - trodden);
    if (steep > 0.0)
    {
        float down = worldPosition.y * 0.36 + 3.4 * Rounded(place * 0.14).x + 0.7 * Rounded(place * 0.47 + 7.0).x;
        float sunk = fract(down);
        float clear = steep * (1.0 - 0.6 * night) * (1.0 - smoothstep(0.15, 0.4, Blur(down))) * smoothstep(0.46, 0.62, Rounded(place * 0.19 + 21.0).x); // each ends soon: all along a slope they would be waves
        drifted *= mix(vec3(1.0), vec3(0.66, 0.77, 0.92), clear * smoothstep(0.0, 0.12, sunk) * smoothstep(0.6, 0.12, sunk));
        drifted *= 1.0 + 0.06 * clear * smoothstep(0.8, 1.0, sunk);
    }
    // When ridges can't be seen wide soft hollows are left, or all of it would be one sheet of paper.
    float hollow = smoothstep(0.35, 0.7, bend.x + 0.35 * (wide.b - 0.5));
    drifted *= mix(vec3(1.0), vec3(0.7, 0.76, 0.87), hollow * open * 0.8 * max(night, low));
    drifted = mix(drifted, vec3(drifted.r), 0.4 * night); // blue shade on blue snow would be nothing
    return snow * (0.94 + 0.12 * crest);
}

// Wind has blown ash together in long drifts, wherever the ground is higher than "least". They run out against it and end in an edge behind,
// with some shade before it.
float Ash(vec2 place, float least, out float shade)
{
    vec2 at = vec2(dot(place, Windward) * 0.19, dot(place, vec2(-Windward.y, Windward.x)) * 0.42);
    vec3 wide = Rounded(at + 0.5 * texture(grain, place * 0.03).rg);
    float high = wide.x + 0.14 * (Rounded(at * 2.7 + 5.0).x - 0.5) + 0.08 * (texture(grain, place * 0.13).r - 0.5); // with more bays it would be a stain
    float lee = smoothstep(0.1, -0.02, wide.y);
    shade = lee * smoothstep(least - 0.03, least, high);
    return smoothstep(least, least + mix(0.09, 0.015, lee) + Blur(high), high);
}

// Below a clear sky burnt land has light ground beside it, and what is dark there would be a hole.
float BesideAsh(vec3 ground, float share)
{
    return 1.0 + share * smoothstep(0.13, 0.04, Brightness(ground)) * (1.0 - min(2.0 * smoke, 1.0)) * (1.0 - night); // by moonlight it is dark from anywhere
}

uniform float hasBurnt; // 0 or 1: elsewhere dark earth is wet

float charredLand = 0.0; // where everything has burnt, from 0 to 1
float ashen = 0.0; // where ash lies below smoke, from 0 to 1

// Painted from above, plates on a slope would be drawn out down it. So they lie on the nearest of five planes: a level one, and one that falls to
// each side. Where two of them meet is one more crack.
mat3x2 FindPlane(vec3 normal)
{
    const float even = 0.77, fall = 0.64;
    vec2 aside = abs(normal.xz);
    if (even * normal.y + fall * max(aside.x, aside.y) < normal.y)
        return mat3x2(1.0, 0.0, 0.0, 0.0, 0.0, 1.0);
    return aside.x > aside.y
        ? mat3x2(even, 0.0, -fall * sign(normal.x), 0.0, 0.0, 1.0)
        : mat3x2(1.0, 0.0, 0.0, -fall * sign(normal.z), 0.0, even);
}

// How light the crust of burnt ground is. As a part of its colour little of it would be left by night.
float crusted = 1.0;

// Fire has baked burnt ground to a crust, which has burst into plates as wide as a hand or as a table. Each leans its own way, and its edges are
// light towards the wind and dark behind it. By day ash leads: it has covered most of them, and the others stick out of it by a corner or as
// a whole. Tells how near the next crack is, if there is one.
float Baked(vec2 crooked, vec2 right, vec2 down, float held, float stir, float share)
{
    const float large = 1.0 / 36.0, usual = 1.0 / 13.0, crumbs = 0.21;
    right *= 0.6;
    down *= 0.6;
    float size = large;
    vec2 plate = textureGrad(crust, crooked * size, right * size, down * size).rg;
    float rest = plate.r * (usual / large); // to the edge of the next large one
    if (plate.g < 0.72)
    {
        size = held < 0.055 ? crumbs : usual; // whole up to its end it would be a pavement
        plate = textureGrad(crust, crooked * size, right * size, down * size).rg;
        plate.r = min(plate.r, rest * (size / usual));
    }
    float apart = size == large ? usual / large : 1.0; // cracks are as wide around each
    float toEdge = plate.r * apart;
    float whole = smoothstep(0.06, 0.13, toEdge);
    float own = fract(plate.g * 17.0);
    float height = (size == large ? 3.5 * plate.g - 2.9 : plate.g - 0.4) * smoothstep(0.0, 0.25, toEdge); // ash is as thick on both sides of a crack
    float above = mix(2.8 * held + 0.5 * height + 0.45 * (stir - 0.5) + 0.2 * min(toEdge, 0.8) - 0.44, held + 0.2 * (plate.g - 0.5) - 0.5 * step(0.86, plate.g), night);
    float lies = smoothstep(0.0, mix(0.3, 0.03, night), above) * whole; // ash thins out over them: with an edge it would lie there in blotches
    float relief = 0.26 * (own - 0.5);
    if (above > 0.0 || night > 0.0) // below ash nobody sees its edges
    {
        float beyond = apart * textureGrad(crust, (crooked + Windward * (size == crumbs ? 0.033 : 0.06)) * size, right * size, down * size).r;
        relief -= 0.34 * smoothstep(0.5, 0.16, toEdge) * clamp(2.5 * (min(beyond, 0.5) - min(toEdge, 0.5)), -1.0, 1.0);
    }
    relief *= 1.0 - 0.35 * night;
    float soot = 0.8 + 0.65 * relief - 0.03 * (1.0 - whole); // it has crumbs, too: smooth it would be sand
    float ash = mix(1.45 - 0.25 * smoothstep(-0.25, 0.0, above), 0.66, smoothstep(0.0, 0.3, above)); // it lies in the shade of what sticks out of it, and cracks between whole plates are dark
    crusted = mix(1.0, mix(mix(ash, soot, night), 1.04 + (size == crumbs ? 0.55 : 1.0) * relief, lies), share);
    return mix(1.0, toEdge, step(0.0, held));
}

// Before one's feet dried earth has plates that have curled up, and elsewhere flat stones lie in it, a few steps full of them and then none. Both
// have a side in the light and throw some shade: as mere lines and spots they would be out of focus there.
void Bedded(inout vec3 ground, vec2 place, vec2 plates, vec2 plate, float dried, float shown)
{
    vec2 sunward = -normalize(sunWay.xz + vec2(0.0001));
    float beyond = texture(crust, plates + sunward * (0.1 / 9.0), -0.8).r;
    float curled = clamp(min(plate.x, 0.3) - min(beyond, 0.3), -0.2, 0.2);
    ground *= 1.0 + shown * dried * (0.3 * (plate.y - 0.5) + 1.5 * curled);
    float rare = 0.97 - 0.5 * smoothstep(0.47, 0.6, texture(grain, place * 0.045).b) * (1.0 - dried);
    vec2 stone = texture(crust, place.yx * 0.14, -0.6).rg;
    vec2 before = texture(crust, (place + 0.05 * sunward).yx * 0.14, -0.6).rg;
    float lies = shown * smoothstep(0.16, 0.24, stone.r) * step(rare, stone.g);
    float shade = shown * smoothstep(0.14, 0.26, before.r) * step(rare, before.g) * (1.0 - lies);
    float facing = clamp(min(stone.r, 0.7) - min(before.r, 0.7), -0.25, 0.25);
    vec3 grey = mix(ground, Brightness(ground) * vec3(1.06, 1.0, 0.94), 0.7) * (0.78 + 0.4 * fract(stone.g * 53.0));
    ground = mix(ground * (1.0 - 0.45 * shade), grey * (1.0 + 1.8 * facing), lies);
}

// Ground on which nothing grows: a few broad tones on large flat faces. Many small ones would be camouflage.
// "hot" is what embers have made of it; between the plates it glows.
vec3 Barren(vec3 soil, inout vec3 normal, float share, float trodden, out vec3 hot)
{
    vec2 place = worldPosition.xz;
    float snow = smoothstep(0.35, 0.5, soil.b);
    hot = vec3(0.0);
    if (snow > 0.99)
    {
        soil = Snowed(soil, normal, share, trodden);
        normal = normalize(normal);
        return soil;
    }

    vec4 wide = texture(grain, place * 0.021);
    // Cracks are crooked, or the plates between them would be a pavement.
    vec4 stray = texture(grain, place * 0.11);
    vec4 fine = texture(grain, place.yx * 0.43);
    vec2 bent = 2.4 * (stray.rg - 0.5) + 0.5 * (fine.rg - 0.5);
    vec2 crooked = place + bent;
    mat3x2 plane = FindPlane(worldNormal);
    vec2 laid = plane * worldPosition;
    vec2 right = plane * dFdx(worldPosition) + 0.5 * dFdx(bent), down = plane * dFdy(worldPosition) + 0.5 * dFdy(bent);
    vec4 plate = textureGrad(crust, (laid + 0.4 * bent) * (1.0 / 9.0), right * (0.57 / 9.0), down * (0.57 / 9.0));
    vec2 chip = texture(crust, place.yx * 0.31, -0.4).rg;
    // The map is redder than any earth where embers lie.
    float heat = max(soil.r - 1.4 * soil.g, 0.0) * 3.2;
    float inland = smoothstep(0.2, 0.4, share + 0.38 * (stray.r - 0.5)); // fallen leaves before its border keep their colour, or they would change it along a line
    soil = mix(soil, soil.ggg * vec3(1.14, 1.0, 0.9), inland * smoothstep(1.35, 1.5, soil.r / max(soil.g, 0.01)));
    // Green and sandy ground keeps its own look.
    float bare = (1.0 - snow) * (1.0 - trodden) * smoothstep(0.3, 0.8, share + (soil.b / max(soil.g, 0.01) - 0.7) * 1.2 + 0.8 * (texture(grain, place * 0.19).g - 0.5));

    float clear = clamp(1.3 - distance(worldPosition, eye) * 0.03, 0.0, 1.0);
    float embers = smoothstep(0.0, 0.1, heat);
    float charred = hasBurnt * smoothstep(0.098, 0.078, dot(soil, vec3(0.3, 0.6, 0.1))) * (1.0 - snow);
    vec3 hill = Angular(place * 0.5);
    vec2 rise = Rounded(place * 0.5).yz; // with edges, single faces would be dark triangles below a low sun
    normal = normalize(normal - vec3(rise.x, 0.0, rise.y) * (0.35 * max(bare, 0.8 * share * (1.0 - snow)) * (1.0 - 0.4 * night)));
    float gathered = 0.8 * (texture(grain, place * 0.05).b - 0.54); // stones lie together, or they would be confetti
    float gravel = clear * (1.0 - embers) * smoothstep(0.93, 0.95, chip.g + gathered) * smoothstep(0.2, 0.3, chip.r);
    vec2 beside = texture(crust, (place + Windward * 0.07).yx * 0.31, -0.4).rg;
    float under = clear * (1.0 - gravel) * smoothstep(0.93, 0.95, beside.g + gathered) * smoothstep(0.2, 0.3, beside.r);
    float crack = embers * (1.0 - smoothstep(0.05, 0.16, plate.r));
    float tone = Tone(hill.x);
    vec3 burnt = soil * mix(vec3(0.9, 0.99, 1.04), vec3(1.08, 1.0, 0.9), (tone - 0.86) / 0.28) * tone;
    // Wind has swept the fine earth together: a few wide pale flats with an edge, and dark ground between them.
    float swept = wide.r + 0.1 * (stray.b - 0.5);
    burnt *= mix(1.0, mix(0.84, 1.2, smoothstep(0.5, 0.515 + Blur(swept), swept)), (1.0 - charred) * (1.0 - embers));
    burnt *= (1.0 + 0.12 * gravel) * (1.0 - 0.72 * smoothstep(0.1, 0.3, heat)) * (1.0 - 0.6 * crack); // a dark crust, so that only what is below it glows

    // Elsewhere it has dried here and there, and cracked.
    float dried = clear * (1.0 - embers) * smoothstep(0.47, 0.56, wide.g - 0.04 * charred + 0.2 * (stray.a - 0.5));
    float cracked = 1.0 - smoothstep(0.03, 0.11, plate.r);
    burnt *= 1.0 - 0.42 * (1.0 - charred) * dried * cracked;

    // Where everything has burnt the ground has split into a few wide plates. Fire below it makes their cracks wide, and away from it they
    // close, so that all of them lead to some hearth. On the ash between them there is nothing.
    float scorched = charred * (1.0 - embers);
    vec4 rift = texture(crust, crooked.yx * (1.0 / 84.0), -0.8);
    float hearth = smoothstep(0.5, 0.74, wide.a);
    float broad = (0.05 + 0.13 * hearth) * (0.5 + stray.r) * smoothstep(0.42, 0.5, wide.a);
    float split = 1.0;
    charredLand = charred * share * (1.0 - trodden);
    float fires = max(smoke, 0.8 * night); // one sees them from outside, too
    if (charred > 0.0)
    {
        // So dark, close tones would be one. Here is a thin crust and there charcoal, or it would be a sheet between two fires.
        tone *= tone * mix(0.78, 1.25, smoothstep(0.42, 0.58, swept));
        split = Baked(laid + 0.5 * bent, right, down, 0.6 * stray.a + 0.4 * wide.g - 0.42 + (0.03 + 0.09 * night) * smoothstep(0.95, 0.8, worldNormal.y), fine.b, charred * smoothstep(0.1, 0.45, share) * clear * (1.0 - trodden));
        float gap = smoothstep(broad + 0.02, 0.6 * broad, rift.r) * step(0.001, broad) * charred * share * clear;
        burnt = mix(burnt, mix(vec3(0.034, 0.031, 0.031) * (1.0 + 0.3 * low), vec3(0.076, 0.072, 0.07), night) * (tone * (0.96 + 0.1 * rift.g)) * (1.0 - 0.6 * gap), charred * (0.85 - 0.15 * night));
        float shade;
        float blown = Ash(place, 0.55 + 0.07 * clear * (plate.g - 0.5), shade) * scorched; // it ends plate by plate, or it would be a stain
        // On a slope little of it holds: only a film, which shows its dents, or it would be a black sheet.
        float film = smoothstep(0.42, 0.62, wide.g + 0.35 * (stray.r - 0.5)) * smoothstep(0.96, 0.86, worldNormal.y);
        float heaped = max(blown * smoothstep(0.8, 0.94, worldNormal.y), 0.65 * film * scorched);
        burnt *= 1.0 - 0.35 * shade * scorched * clear;
        burnt = mix(burnt, mix(vec3(0.08, 0.077, 0.074), vec3(0.1, 0.094, 0.088), night) * tone, heaped * 0.9); // paler it would be snow
        crusted = mix(crusted, 1.0, 0.4 * heaped);
        scorched -= max(blown, heaped); // no coals show there
    }

    // Sand and ash lie in ripples, and stones are half buried in them, each with its shade.
    float swaying = share * (1.0 - snow) * (1.0 - trodden) * (1.0 - embers) * (1.0 - clamp(scorched, 0.0, 1.0)) * smoothstep(0.8, 0.92, soil.r / max(soil.g, 0.01));
    float ripples = Ripples(place, swaying);
    normal = normalize(normal);
    burnt *= mix(ripples, 1.0, charred) * (1.0 + 0.2 * gravel * swaying * (1.0 - charred)) * (1.0 - 0.35 * under * swaying * (1.0 - charred)); // on ash painted stones would be scraps of paper
    soil *= ripples;
    // A wide yard there would be a floor: soot lies on it where fires were, and ash over both.
    float sooty = trodden * share * min(2.0 * smoke, 1.0) * (1.0 - snow);
    if (sooty > 0.0)
    {
        float shade;
        float heaped = Ash(place * 1.9, 0.57, shade);
        float soot = texture(grain, place * 0.05).b + 0.15 * (stray.r - 0.5);
        soil *= 1.0 - sooty * ((0.5 - 0.3 * night) * smoothstep(0.5, 0.515 + Blur(soot), soot) + 0.25 * shade * clear);
        soil = mix(soil, soil.ggg * vec3(1.45, 1.39, 1.33), (0.8 - 0.55 * night) * heaped * sooty); // by moonlight it would be camouflage
        // Between the drifts it has baked to a crust, each plate of its own grey, and crumbled to cinders where that ends.
        float baked = smoothstep(0.4, 0.46, wide.g + 0.3 * (stray.a - 0.5) - 0.2 * heaped) * clear * sooty;
        soil *= 1.0 + baked * (0.55 * (plate.g - 0.5) - 0.6 * cracked);
    }

    // Coals below shine through the cracks. Around them whole plates glow, fewer the farther out: a soft glow would be a carpet.
    float glowing = heat + (chip.g - 0.5) * 0.25;
    float aglow = smoothstep(0.0, 0.04, heat - 0.08 - 0.7 * plate.g) * smoothstep(0.05, 0.12, plate.r);
    hot = bare * (vec3(1.9, 0.5, 0.07) * crack * smoothstep(0.25, 0.6, glowing) + vec3(0.32, 0.07, 0.012) * (0.12 + 0.5 * night) * aglow * min(heat + 0.3, 1.0));
    hot += bare * (burnt + 0.015) * vec3(2.6, 0.75, 0.16) * (0.5 * max(night, low) * min(3.0 * fires, 1.0) * smoothstep(0.0, 0.6, heat));
    // Fire shows in them. Deep down it is yellow, and the side that looks to the eye is red with it, or they would be lines on the ground.
    if (fires > 0.0 && hearth > 0.0)
    {
        float ember = fires * max(scorched, charred * night) * smoothstep(0.75, 1.0, share) * smoothstep(0.72, 0.86, worldNormal.y); // on a steep slope there would be a line without a reason
        // Coals lie in them, dark and close at the edge, with a bright bed between them in the middle. As a sheet it would be paint.
        float near = rift.r + 0.05 * (fine.g - 0.5);
        float within = smoothstep(broad + 0.01, broad - 0.02, near);
        float deep = smoothstep(broad, 0.25 * broad, near);
        vec2 coal = texture(crust, crooked * 0.2, -0.4).rg;
        float open = (0.1 + 0.5 * deep) * smoothstep(0.25, 0.75, stray.b + 0.8 * (coal.g - 0.3)); // some lie close
        float blur = 1.5 * Blur(coal.r);
        float bed = within * smoothstep(open + 0.02 + blur, open - 0.05 - blur, coal.r);
        bed *= bed; // it is so bright that half of it would be a jagged edge
        float beside = smoothstep(broad + 0.35, broad, rift.r);
        bed = max(bed, beside * beside * smoothstep(0.14, 0.04, split)); // it shows in the nearest cracks of the crust, too
        burnt *= 1.0 - 0.65 * ember * hearth * smoothstep(broad + 0.25, broad, rift.r); // soot
        crusted = mix(crusted, 1.0, within * ember);
        hot += bare * ember * (bed * mix(vec3(0.9, 0.12, 0.015), vec3(3.0, 0.85, 0.09) * (1.0 - 0.3 * night), deep * smoothstep(open, 0.3 * open, coal.r)) + within * vec3(0.12, 0.015, 0.004) + mix(vec3(0.05, 0.014, 0.005), vec3(0.3, 0.08, 0.014), max(low, night)) * hearth * beside * beside * (0.3 + 0.7 * clear)); // from afar the crust between them stays dark, or it would be a sheet of fire
    }
    // Ash is paler and greyer than the men and fences on it, or all would be one mud.
    vec3 ground = mix(soil, burnt, bare);
    // Before one's feet each stone has a side in the light and throws some shade, on worn turf as on sand.
    float close = smoothstep(20.0, 8.0, distance(worldPosition, eye)) * share * (1.0 - snow) * (1.0 - trodden) * (1.0 - charred) * (1.0 - 0.5 * night);
    ground *= 1.0 + close * (gravel * (0.28 + clamp(1.2 * (chip.r - beside.r), -0.3, 0.3)) - 0.35 * under);
    if (close > 0.0)
        Bedded(ground, place, (laid + 0.4 * bent) * (1.0 / 9.0), plate.rg, dried, close * smoothstep(1.14, 1.03, soil.g / max(max(soil.r, soil.b), 0.001))); // turf has held on between them
    ground *= BesideAsh(ground, smoothstep(0.0, 0.4, share) * smoothstep(0.4, 0.6, soil.b / max(soil.g, 0.01))); // turf is as dark as beyond the border, or that would be a line
    ashen = share * min(2.0 * smoke, 1.0) * (1.0 - snow);
    vec3 grey = mix(vec3(1.06, 0.985, 0.97), vec3(1.05, 1.0, 0.96), night); // yellow ash would be sand, and blue snow
    return mix(ground, Brightness(ground) * grey, (0.9 - 0.3 * night) * ashen) * (1.0 + ((-0.1 + 0.2 * trodden) * (1.0 - night) + 0.2 * low) * ashen);
}
