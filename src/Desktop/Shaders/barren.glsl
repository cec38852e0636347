uniform sampler2D crust;

// The grain has only 256 steps, and where a drift turns they would show as a weave. Between four looks at a coarse one there are more.
float Bend(vec2 place)
{
    const vec2 apart = vec2(0.012, 0.004);
    vec4 sum = textureLod(grain, place + apart, 2.0) + textureLod(grain, place - apart, 2.0)
        + textureLod(grain, place + vec2(-apart.y, apart.x), 2.0) + textureLod(grain, place + vec2(apart.y, -apart.x), 2.0);
    return (sum.r * 0.25 - 0.5) * 2.6 + (sum.a * 0.25 - 0.5) * 1.5;
}

// Wind heaps snow up in drifts: slowly on its side, up to a pale crest, and steeply behind it.
vec3 Snowed(vec3 snow, inout vec3 normal, float share, float wide, float fine, float away)
{
    vec2 place = worldPosition.xz;
    const vec2 wind = vec2(0.8, 0.6);
    float along = dot(place, wind) * 0.26 + Bend(place * 0.021);
    float thin = fwidth(along) * 2.0;
    float up = fract(along);
    float heaped = (0.55 + 0.45 * smoothstep(0.42, 0.58, wide + 0.12)) * share * (1.0 - 0.6 * night); // by moonlight slopes would be terraces
    float width = max(thin, 0.03);
    float edge = smoothstep(0.69 - width, 0.71 + width, up);
    float shade = edge * (1.0 - smoothstep(0.71, 1.0, up));
    float crest = smoothstep(0.45, 0.69, up) * (1.0 - edge);
    float clear = 1.0 - smoothstep(0.25, 0.7, thin);
    float ripple = sin(along * 50.0 + fine * 14.0) * clamp(0.8 - away * 0.05, 0.0, 1.0);
    normal.xz += wind * heaped * clear * (shade * shade * 0.55 - crest * 0.14 + ripple * 0.05);
    return snow * (0.93 + heaped * clear * (0.26 * crest + 0.06 * ripple)) * mix(vec3(1.0), vec3(0.56, 0.72, 0.92), heaped * shade * clear);
}

// Ground on which nothing grows. Level earth has dried and cracked in places, and gravel lies there. Ash and soot hardly differ
// and melt into each other, or it would wear camouflage. "hot" is what embers have made of it; between the plates it glows.
vec3 Barren(vec3 soil, inout vec3 normal, float share, out vec3 hot)
{
    vec2 place = worldPosition.xz;
    float away = distance(worldPosition, eye);
    vec4 wide = texture(grain, place * 0.021);
    vec4 fine = texture(grain, place * 0.19);
    vec4 plate = texture(crust, place * (1.0 / 9.0), -0.8);
    vec2 chip = texture(crust, place.yx * 0.31, -0.4).rg;
    float snow = smoothstep(0.35, 0.5, soil.b);
    hot = vec3(0.0);
    if (snow > 0.99)
    {
        soil = Snowed(soil, normal, share, wide.g + (wide.a - 0.5) * 0.5, fine.g, away);
        normal = normalize(normal);
        return soil;
    }

    // The map is redder than any earth where embers lie.
    float heat = max(soil.r - 1.4 * soil.g, 0.0) * 3.2;
    soil = mix(soil, soil.ggg * vec3(1.14, 1.0, 0.9), smoothstep(1.35, 1.5, soil.r / max(soil.g, 0.01)));
    // Green and sandy ground keeps its own look.
    float bare = (1.0 - snow) * smoothstep(0.42, 0.58, share + (soil.b / max(soil.g, 0.01) - 0.7) * 1.2 + (chip.g - 0.5) * 0.3);

    float slope = smoothstep(0.975, 0.93, normal.y);
    float clear = clamp(1.3 - away * 0.03, 0.0, 1.0);
    float soft = 0.05 + 2.0 * fwidth(place.x + place.y) * 0.02;
    float field = wide.r + (wide.a - 0.5) * 0.4 + ((plate.g - 0.5) * 0.02 + (chip.g - 0.5) * 0.02) * clear;
    // Only what has burnt wears ash, soot and plates. Sand and gravel are calm.
    float charred = smoothstep(0.098, 0.078, dot(soil, vec3(0.3, 0.6, 0.1))) * (1.0 - snow);
    float fired = max(charred, smoothstep(0.0, 0.05, heat));
    float ash = smoothstep(0.52 - soft, 0.52 + soft, field) * (1.0 - smoothstep(0.0, 0.05, heat)) * fired;
    float soot = max(smoothstep(0.565 - soft, 0.565 + soft, wide.g + ((plate.g - 0.5) * 0.02 + (chip.g - 0.5) * 0.02) * clear), smoothstep(0.1, 0.12, heat + (plate.g - 0.5) * 0.1)) * (1.0 - ash) * fired;
    float open = (1.0 - ash) * (1.0 - slope);
    float dried = max(0.4 * smoothstep(0.5, 0.58, wide.a), smoothstep(0.0, 0.1, heat)) * fired;
    float crack = open * dried * (1.0 - smoothstep(0.05, 0.16, plate.r + 0.06 * fine.a));
    float gravel = open * (1.0 - dried) * clear * mix(smoothstep(0.5, 0.62, wide.a), 1.0, fired) * smoothstep(0.74, 0.78, chip.g) * smoothstep(0.2, 0.3, chip.r);
    // What is left of the grass lies there as short black strokes.
    float stubble = texture(strokes, place * 0.34, -0.7).r - 0.42;

    float steep = smoothstep(0.99, 0.965, normal.y);
    vec2 lean = (plate.ba - 0.5) * (0.4 * bare * fired * (1.0 - 0.4 * night) * (1.0 - 0.7 * charred)); // with more, slopes would break into shards
    normal.xz += lean;
    normal = normalize(normal);
    float tone = 1.0 - 0.9 * dot(lean, normalize(sunWay.xz + 0.001)) + (plate.g - 0.5) * 0.12 * (1.0 - slope) * fired + (chip.g - 0.5) * 0.06 + stubble * (0.12 + 0.18 * fired + 0.7 * soot);
    tone *= 1.0 + (1.0 - fired) * (wide.r + wide.g - 1.0) * 0.35;
    tone *= (1.0 + (0.38 + 0.25 * night) * ash) * mix(1.0, 0.68, soot) * (1.0 - 0.45 * smoothstep(0.0, 0.12, heat));
    tone *= (1.0 - 0.6 * crack) * (1.0 + (0.08 + 0.12 * fired) * gravel);
    vec3 burnt = soil * tone * mix(vec3(1.16, 1.04, 0.9), vec3(1.12, 1.04, 0.94), ash);

    // Where everything has burnt lie plates of char, and on them a few large drifts of ash: on level ground as the wind has left
    // them, on slopes as rain has. Ash is cool, because the smoke above it is warm.
    float scorched = charred * (1.0 - smoothstep(0.0, 0.05, heat));
    vec4 slab = texture(crust, place.yx * (1.0 / 23.0), -0.8);
    if (charred > 0.0)
    {
        const vec2 wind = vec2(0.8, 0.6);
        float along = dot(place, wind) * 0.016;
        float blown = texture(grain, vec2(along, dot(place, vec2(-wind.y, wind.x)) * 0.045)).r;
        float washed = texture(grain, vec2(along * 1.5, worldPosition.y * 0.1 + 0.45 * wide.a)).r;
        float drift = mix(blown, washed, steep) + (fine.g - 0.5) * 0.04;
        float edge = max(0.012, fwidth(drift));
        float heaped = smoothstep(0.55 - edge, 0.55 + edge, drift) * scorched;
        float crest = smoothstep(0.62 - edge, 0.62 + edge, drift);
        // Most of it has baked together; with a gap around each plate it would be a pavement.
        float gap = (1.0 - smoothstep(0.02, 0.07, slab.r + 0.05 * fine.a)) * smoothstep(0.42, 0.55, wide.a);
        vec3 plates = vec3(0.03, 0.0305, 0.036) * (0.6 + 0.8 * slab.g) * tone * (1.0 - 0.7 * gap);
        burnt = mix(burnt, plates, charred * (0.85 - 0.4 * night));
        burnt *= 1.0 - 0.5 * scorched * smoothstep(0.49, 0.55, drift) * (1.0 - heaped);
        burnt = mix(burnt, mix(vec3(0.075, 0.077, 0.086), vec3(0.115, 0.118, 0.13), crest) * (0.92 + stubble * 0.2), heaped * (0.9 - 0.3 * night));
        crack *= 1.0 - heaped;
        scorched -= heaped;
    }

    // Coals below shine through the cracks, and light the ground around them.
    float glowing = heat + (chip.g - 0.5) * 0.25;
    hot = bare * (vec3(1.9, 0.5, 0.07) * crack * smoothstep(0.25, 0.6, glowing) + burnt * vec3(6.0, 1.7, 0.4) * heat * heat);
    hot += bare * (burnt + 0.015) * vec3(2.6, 0.75, 0.16) * (night * min(3.0 * smoke, 1.0) * smoothstep(0.0, 0.2, heat));
    // Wide burnt ground would be a blank if it didn't smoulder here and there, in the dark most of all.
    if (smoke > 0.0)
    {
        float smoulder = wide.b + (fine.r - 0.5) * 0.2;
        float ember = smoke * (1.0 - slope) * mix(scorched * smoothstep(0.5, 0.6, smoulder), smoothstep(0.53, 0.68, smoulder), night);
        burnt *= 1.0 - 0.6 * ember * night;
        // By day only the wide cracks can be seen, and their light beside them.
        float vein = 1.0 - mix(smoothstep(0.015, 0.05, slab.r + 0.03 * fine.a), smoothstep(0.03, 0.13, plate.r + 0.08 * fine.a), night);
        float beside = 1.0 - smoothstep(0.0, 0.22, slab.r);
        hot += bare * ember * (vec3(1.5, 0.38, 0.05) * vein * smoothstep(0.35, 0.8, ember + (chip.g - 0.5) * 0.5) + vec3(0.05, 0.013, 0.004) * mix(2.5 * beside * beside, 1.0, night));
    }
    return mix(soil, burnt, bare);
}
