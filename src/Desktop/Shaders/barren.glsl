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
    // It lies in low swells, blue where they turn from the sun.
    vec2 toSun = -normalize(sunWay.xz + vec2(0.0001));
    drifted *= mix(vec3(1.0), vec3(0.8, 0.88, 0.98), open * (1.0 - 0.5 * night) * smoothstep(0.0, 0.09, dot(bend.yz, toSun)));
    // A few drifts as wide as a house, and in places ridges a step apart.
    vec2 large = Ridge(wind * vec2(0.5, 0.22), vec2(0.5, 0.22), 1.7, away);
    vec2 small = Ridge(wind * vec2(1.5, 0.5) + 5.0, vec2(1.5, 0.5), 0.5, away) * (smoothstep(0.46, 0.52, wide.g) * smoothstep(34.0, 14.0, away));
    drifted *= mix(vec3(1.0), vec3(0.6, 0.76, 0.95), open * max(large.y, 0.75 * small.y));
    float crest = open * max(large.x, 0.6 * small.x);
    drifted *= 1.0 + 0.07 * crest;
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
vec3 Barren(vec3 soil, inout vec3 normal, float share, float trodden)
{
    vec2 place = worldPosition.xz;
    float snow = smoothstep(0.35, 0.5, soil.b);
    if (snow > 0.99)
    {
        soil = Snowed(soil, normal, share, trodden);
        normal = normalize(normal);
        return soil;
    }

    vec4 wide = texture(grain, place * 0.021);
    // Cracks are crooked, or the plates between them would be a pavement.
    vec4 stray = texture(grain, place * 0.11);
    vec2 crooked = place + 2.4 * (stray.rg - 0.5) + 0.5 * (texture(grain, place.yx * 0.43).rg - 0.5);
    vec4 plate = texture(crust, mix(place, crooked, 0.4) * (1.0 / 9.0), -0.8);
    vec2 chip = texture(crust, place.yx * 0.31, -0.4).rg;
    // Green and sandy ground keeps its own look.
    float bare = (1.0 - snow) * (1.0 - trodden) * smoothstep(0.3, 0.8, share + (soil.b / max(soil.g, 0.01) - 0.7) * 1.2 + 0.8 * (texture(grain, place * 0.19).g - 0.5));

    float clear = clamp(1.3 - distance(worldPosition, eye) * 0.03, 0.0, 1.0);
    vec3 hill = Angular(place * 0.5);
    vec2 rise = Rounded(place * 0.5).yz; // with edges, single faces would be dark triangles below a low sun
    normal = normalize(normal - vec3(rise.x, 0.0, rise.y) * (0.35 * max(bare, 0.8 * share * (1.0 - snow)) * (1.0 - 0.4 * night)));
    float gathered = 0.8 * (texture(grain, place * 0.05).b - 0.54); // stones lie together, or they would be confetti
    float gravel = clear * smoothstep(0.93, 0.95, chip.g + gathered) * smoothstep(0.2, 0.3, chip.r);
    vec2 beside = texture(crust, (place + Windward * 0.07).yx * 0.31, -0.4).rg;
    float under = clear * (1.0 - gravel) * smoothstep(0.93, 0.95, beside.g + gathered) * smoothstep(0.2, 0.3, beside.r);
    float tone = Tone(hill.x);
    vec3 earth = soil * mix(vec3(0.9, 0.99, 1.04), vec3(1.08, 1.0, 0.9), (tone - 0.86) / 0.28) * tone;
    // Wind has swept the fine earth together: a few wide pale flats with an edge, and dark ground between them.
    float swept = wide.r + 0.1 * (stray.b - 0.5);
    earth *= mix(0.84, 1.2, smoothstep(0.5, 0.515 + Blur(swept), swept)) * (1.0 + 0.12 * gravel);

    // Elsewhere it has dried here and there, and cracked.
    float dried = clear * smoothstep(0.47, 0.56, wide.g + 0.2 * (stray.a - 0.5));
    earth *= 1.0 - 0.42 * dried * (1.0 - smoothstep(0.03, 0.11, plate.r));

    // Sand lies in ripples, and stones are half buried in it, each with its shade.
    float fine = share * (1.0 - snow) * (1.0 - trodden) * smoothstep(0.8, 0.92, soil.r / max(soil.g, 0.01));
    float ripples = Ripples(place, fine);
    earth *= ripples * (1.0 + 0.2 * gravel * fine) * (1.0 - 0.35 * under * fine);
    vec3 ground = mix(soil * ripples, earth, bare);
    // Before one's feet each stone has a side in the light and throws some shade, on worn turf as on sand.
    float close = smoothstep(20.0, 8.0, distance(worldPosition, eye)) * share * (1.0 - snow) * (1.0 - trodden) * (1.0 - 0.5 * night);
    ground *= 1.0 + close * (gravel * (0.28 + clamp(1.2 * (chip.r - beside.r), -0.3, 0.3)) - 0.35 * under);
    if (close > 0.0)
        Bedded(ground, place, mix(place, crooked, 0.4) * (1.0 / 9.0), plate.rg, dried, close * smoothstep(1.14, 1.03, soil.g / max(max(soil.r, soil.b), 0.001))); // turf has held on between them
    ground *= BesideAsh(ground, smoothstep(0.0, 0.4, share) * smoothstep(0.4, 0.6, soil.b / max(soil.g, 0.01))); // turf is as dark as beyond the border, or that would be a line
    // Below smoke it is as grey as the ash beside it.
    float ashen = share * min(2.0 * smoke, 1.0) * (1.0 - snow);
    return mix(ground, Brightness(ground) * vec3(1.05, 1.0, 0.96), (0.9 - 0.3 * night) * ashen);
}
