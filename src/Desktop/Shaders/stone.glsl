// Frost has broken the upper edges of rocks. The break is paler and takes the light of both sides.
#ifdef PLANT
float Break(vec3 normal) // which its corners have
{
    return 1.0 + 0.22 * smoothstep(1.35, 1.9, stone.w) * smoothstep(-0.3, 0.3, normal.y);
}
#else
float Break(inout vec3 normal)
{
    float worn = stone.w - 1.0;
    float wide = fwidth(worn) + 0.0001;
    vec3 right = dFdx(worldPosition), down = dFdy(worldPosition);
    vec3 outward = cross(down, normal) * dFdx(worn) + cross(normal, right) * dFdy(worn);
    float rise = length(outward) / max(length(cross(right, down)), 0.0000001); // a metre
    float band = min(0.14, 0.12 * rise); // wider than a hand it would be a stain on a large face
    float broken = smoothstep(-wide, wide, worn - 1.0 + band) * smoothstep(0.9, 0.7, normal.y); // all around a level top it would be the rim of a tray
    outward *= sign(dot(right, cross(down, normal)));
    normal = normalize(normal + outward * (0.3 * broken / max(length(outward), 0.0000001)));
    return 1.0 + 0.1 * broken;
}
#endif

// What weather has made of stone: planes in one tone each, and moss that lies on top and ends in an edge. Specks and stains all over would
// be camouflage.
void Weather(inout vec3 colour, inout vec3 normal)
{
    vec3 at = stone.xyz;
    vec3 side = abs(cross(dFdx(at), dFdy(at)));
    vec2 face = side.y > max(side.x, side.z) ? at.xz : side.x > side.z ? at.zy : at.xy;
    vec4 fine = texture(grain, face * 0.41 + at.y * 0.03);
    vec4 frayed = texture(grain, face * 1.9);
    float away = distance(worldPosition, eye);
    // Half green is green here and grey there.
    float grey = dot(colour, vec3(0.3, 0.5, 0.2));
    float green = clamp((colour.g - max(colour.r, colour.b)) / max(grey, 0.01) * 2.2, 0.0, 1.0);
    // Its edge is ragged, and doesn't follow those of the stone. What is lower than a knee has none: it would be a green stone.
    float grown = 0.4 * green + 0.12 + 0.16 * smoothstep(0.35, 0.85, normal.y) - 0.5 * smoothstep(0.6, 0.3, at.y) + (fine.r - 0.5) * 0.6 + (fine.g - 0.5) * 0.25 + (frayed.r - 0.5) * 0.35;
    float moss = smoothstep(0.49, 0.53, grown) * min(green * 8.0, 1.0); // none in the middle of a bare wall
    // Below it the stone has its own colour: one that is half green or olive would be of glass.
    float stained = clamp(6.0 * colour.g / max(colour.r + colour.b, 0.001) - 3.3, 0.0, 1.0);
    vec3 bare = mix(colour, hue * vec3(1.03, 1.0, 0.95) * grey, stained);
    bare *= 1.0 - 0.16 * smoothstep(0.40, 0.49, grown) * min(green * 8.0, 1.0);
    if (stone.w > 1.2)
    {
        bare *= Hewn(normal, face / 6.0, smoothstep(70.0, 20.0, away));
        if (abs(stone.y) > 1.6 * abs(raised)) // as high as a man: without cracks it would be a cushion
            bare *= 1.0 + 0.4 * smoothstep(40.0, 12.0, away) * Split(face / 6.0, away).x; // deeper ones would be strokes of a pen
        else
            bare *= Hewn(normal, face / 2.1 + 0.3, 0.5 * smoothstep(14.0, 5.0, away));
        bare *= Break(normal);
    }
    // Half covered it would be a pale green, like glass.
    vec3 cushion = mix(colour, vec3(0.8, 1.0, 0.42) * colour.g, 0.5) * vec3(0.6, 0.58, 0.34) * (0.95 + (fine.b - 0.5) * 0.7 + (fine.g - 0.5) * 0.4);
    colour = mix(0.64 * bare, cushion, moss); // as deep as a wall
    normal = normalize(normal + (fine.rga - 0.5) * (0.3 * moss));
}

uniform float hasGround; // 0 or 1

// Of one pixel of the map: between two of them snow would be dirt.
vec3 Soil(vec2 place)
{
    vec2 at = clamp((place - groundArea.xy) / groundArea.zw, 0.0, 0.999);
    return ToLight(texelFetch(groundColours, ivec2(at * vec2(textureSize(groundColours, 0))), 0).rgb);
}

// Where a stone comes out of the ground earth, grass or snow lies against it, here high and there low, and above that it is damp.
// With a plain lower edge it would be a thing that somebody has put down.
void Settle(inout vec3 paint, inout vec3 normal)
{
    vec3 at = worldPosition;
    float away = distance(at, eye);
    if (hasGround == 0.0 || away > 60.0 || stone.y > 3.0)
        return;
#ifdef PLANT
    float large = smoothstep(1.5, 4.0, abs(stone.y) / max(abs(raised), 0.001)); // a hill grows against its bedrock
#else
    const float large = 0.0;
#endif
    float highest = 0.7 + 0.3 * large;
    float high = at.y - Surface(at.xz).x;
    if (high > highest)
        return;
    float shown = smoothstep(60.0, 40.0, away);
    vec4 waves = textureLod(grain, at.xz * 0.23, 0.0);
    vec4 fine = textureLod(grain, at.xz * 0.9 + at.y * 0.7, 0.0);
    // Rain has thrown earth against it.
    float splashed = shown * smoothstep(highest, 0.05, high + 0.5 * (waves.b - 0.5) + 0.3 * (fine.r - 0.5));
    vec2 outward = normalize(worldNormal.xz + vec2(0.0001));
    vec2 before = at.xz + 0.35 * outward;
    vec3 soil = Soil(before);
    float snowy = smoothstep(0.4, 0.6, soil.b);
    paint *= 1.0 - vec3(0.34, 0.4, 0.5) * (splashed * (1.0 - snowy));
#ifdef PLANT
    // Out of a meadow moss climbs the side of a rock that lies in the shade at noon, in tongues.
    float shady = smoothstep(-0.2, 0.7, dot(outward, vec2(0.35, 0.94))) * smoothstep(0.34, 0.5, waves.a + 0.12);
    float climbs = shady * (0.14 + 0.3 * large + 0.4 * (waves.g - 0.45)) + 0.26 * (fine.r - 0.5) + 0.12 * (fine.b - 0.5);
    float mossy = shown * smoothstep(0.03, -0.03, high - climbs) * smoothstep(0.05, 0.25, shady) * smoothstep(1.0, 1.15, soil.g / max(soil.r, 0.01)) * smoothstep(0.6, 0.4, soil.b / max(soil.g, 0.01));
    paint = mix(paint, Brightness(soil) * vec3(0.4, 0.54, 0.13) * (0.75 + 0.7 * fine.a), mossy);
    normal = normalize(normal + (fine.rga - 0.5) * (0.5 * mossy));
#endif
    float heap = 0.01 + 0.05 * smoothstep(0.4, 0.65, waves.r) + 0.12 * (fine.g - 0.5); // more would hide half of a small stone
    heap += 0.1 * large * smoothstep(0.42, 0.6, waves.g);
    float blur = 0.04 + 0.06 * large + 0.0015 * away + 0.1 * night; // an edge between pale stone and dark earth would be that of a gap
    float level = smoothstep(0.62, 0.74, worldNormal.y);
    float lies = shown * smoothstep(blur, -blur, high - heap - 0.2 * snowy * level) * (1.0 - level * (1.0 - snowy)); // a low slab would be all grown over, and is so by snow
    if (lies <= 0.0)
        return;
    lies *= step(abs(soil.b - Soil(before + 1.8 * outward).b), 0.2); // where snow ends none lies against a stone
    // No turf grows right against a stone: it is bare earth, or leaves without an end would be painted on the stone.
    soil = mix(soil, Brightness(soil) * vec3(1.2, 0.95, 0.6), 0.85 * smoothstep(1.02, 1.2, soil.g / max(soil.r, 0.01)) * (1.0 - snowy));
    vec4 track = Track(before);
    soil = mix(soil, track.rgb * 0.85, smoothstep(-0.1, 0.1, track.a));
    paint = mix(paint, soil * mix(vec3(0.55 + 0.3 * large), mix(vec3(0.6, 0.72, 0.86), vec3(1.0), level), smoothstep(0.4, 0.7, soil.b)) * BelowFeet(at), lies); // it is in the stone's shade, or it would be torn paper
    normal = normalize(mix(normal, vec3(worldNormal.x, 1.6, worldNormal.z), lies));
}
