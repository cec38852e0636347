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

// Where frost has begun to split it: a line of straight pieces, as wide as a finger here and closed there.
float Crack(vec2 at, float wide, float away)
{
    vec3 field = Angular(at);
    float off = abs(field.x - 0.5) / max(length(field.yz), 0.05);
    float blur = 0.004 + 0.0012 * away;
    return smoothstep(wide + blur, wide - blur, off) * min(wide / blur, 1.0);
}

uniform sampler2D chippedStone;

// Which way two values grow on a face, and how much a metre.
mat2x3 Growth(vec2 values, vec3 normal)
{
    vec3 right = dFdx(worldPosition), down = dFdy(worldPosition);
    vec3 across = cross(down, normal), along = cross(normal, right);
    float area = dot(right, across);
    return mat2x3(across, along) * transpose(mat2(dFdx(values), dFdy(values))) * (sign(area) / max(abs(area), 0.0000001));
}

// Flat faces as wide as a hand or an arm. How much lighter that makes a place.
float Chipped(inout vec3 normal, vec2 at, mat2x3 axes, float shown)
{
    vec4 face = texture(chippedStone, at);
    normal = normalize(normal + axes * ((2.0 * face.rg - 1.0) * (1.5 * shown)));
    return 1.0 + 0.95 * shown * (face.b + face.a - 1.0);
}

float capped = 0.0; // how much snow lies there
float mossy = 0.0; // and by night how much moss: as pale as the rock it would be rime

// What weather has made of stone: planes in one tone each, cracks, and moss that lies on top and ends in an edge. Specks and stains all over
// would be camouflage.
void Weather(inout vec3 colour, inout vec3 normal)
{
    vec3 at = stone.xyz;
    vec3 side = abs(cross(dFdx(at), dFdy(at)));
    // Edges lean by just half a right angle: without a clear winner each pixel would choose for itself.
    vec2 face = side.y > 1.05 * max(side.x, side.z) ? at.xz : side.x > 1.05 * side.z ? at.zy : at.xy;
    vec4 fine = texture(grain, face * 0.41 + at.y * 0.03);
    float away = distance(worldPosition, eye);
    float near = smoothstep(20.0, 7.0, away);
    vec4 frayed = near > 0.0 ? texture(grain, face * 1.9) : vec4(0.5);
    // Half green is green here and grey there.
    float grey = dot(colour, vec3(0.3, 0.5, 0.2));
    vec3 own = colour / hue; // each region tints its rock
    float green = clamp((own.g - max(own.r, own.b)) / max(grey, 0.01) * 3.5, 0.0, 1.0);
    // It holds only where rain stays. Its edge is ragged, and doesn't follow those of the stone. What is lower than a knee has none: it would be
    // a green stone.
    float level = smoothstep(0.5, 0.85, normal.y);
    // One cushion with small ones along its rim: in many patches of one tone it would be stuck on.
    float small = near > 0.0 ? texture(grain, face * 5.7).r - 0.5 : 0.0;
    float grown = 0.3 * green + 0.42 * level - 0.5 * smoothstep(0.6, 0.3, at.y) + (texture(grain, face * 0.19 + at.y * 0.03).r - 0.5) * 1.1 + (fine.r - 0.5) * 0.4;
    float body = grown;
    grown += (frayed.r - 0.5) * 0.25 + 0.3 * small * near;
    float blur = 0.03 + 0.002 * away;
    float moss = smoothstep(0.5 - blur, 0.5 + blur, grown) * min(green * 8.0, 1.0) * smoothstep(0.15, 0.5, level);
    // What is as blue as ice is covered with snow. That lies only where a stone looks up, and ends in a soft ragged rim: with a white side it would be cut out of two.
    float white = smoothstep(0.35, 0.45, colour.b) * smoothstep(1.2, 1.28, colour.b * hue.r / max(colour.r * hue.b, 0.001));
    if (white > 0.0)
    {
        capped = white * smoothstep(0.64, 0.7, worldNormal.y + 0.2 * (texture(grain, face * 0.12).r - 0.5) + 0.1 * (frayed.r - 0.5));
        colour = mix(colour, hue * (0.34 * colour.b), white);
    }
    // Below it the stone has its own colour: one that is half green or olive would be of glass.
    float stained = clamp(6.0 * colour.g / max(colour.r + colour.b, 0.001) - 3.3, 0.0, 1.0);
    vec3 bare = mix(colour, hue * vec3(1.03, 1.0, 0.95) * grey, stained);
    bare *= 1.0 - 0.6 * smoothstep(0.38, 0.5, grown) * min(green * 8.0, 1.0) * level;
    vec3 whole = normal;
    if (stone.w > 1.2)
    {
        bool isHigh = abs(stone.y) > 1.6 * abs(raised); // as high as a man
        bare *= Hewn(normal, face / 6.0, smoothstep(70.0, 20.0, away) * (1.0 - near), 0.55);
        if (near > 0.0)
        {
            bare *= Chipped(normal, face / (isHigh ? 5.0 : 3.2) + 0.3, Growth(face, normal), near * (1.0 - 0.8 * level)); // or a step would be marble
            float wide = 0.02 * smoothstep(0.4, 0.6, fine.g);
            if (wide > 0.0)
                bare *= 1.0 - 0.75 * near * Crack(face * (isHigh ? 0.9 : 1.7) + vec2(3.0, at.y * 0.2), wide * (isHigh ? 0.9 : 1.7), away);
            bare *= 0.94 + 0.24 * near * (frayed.g - 0.25);
        }
        bare *= Break(normal);
        bare *= mix(vec3(0.72, 0.73, 0.75), vec3(1.04), smoothstep(0.0, 1.4, at.y)); // damp at the foot
    }
    // Half covered it would be a pale green, like glass.
    vec3 cushion = mix(colour, vec3(0.8, 1.0, 0.42) * colour.g, 0.5) * vec3(0.47, 0.52, 0.21) * (1.0 + 0.9 * (frayed.r - 0.5) + 0.5 * (fine.b - 0.5)) * ((1.0 - 0.65 * night) * (0.75 + 0.25 * smoothstep(0.5, 0.7, grown))); // thin along its rim
    if (near * moss > 0.0)
        cushion *= 1.0 + 1.7 * near * small; // smooth it would be paint
    colour = mix(mix(0.64 * bare, vec3(0.8, 0.83, 0.87), capped), cushion, moss); // as deep as a wall
    mossy = 0.7 * moss * night;
    // A cushion has no scratches, and is round along its rim.
    vec3 inward = Growth(vec2(body), whole)[0];
    inward /= max(length(inward), 0.0000001);
    normal = normalize(mix(normal, whole, 0.8 * moss) + (frayed.rga - 0.5) * (0.9 * moss * (1.0 - 0.6 * night)) - inward * (0.9 * moss * smoothstep(0.68, 0.48, body)));
}

uniform float hasGround; // 0 or 1
float earthen = 0.0; // how much earth lies against it: in the light of rock that would be pale stone, too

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
    vec3 ground = Surface(at.xz);
    float high = at.y - ground.x;
    if (high > highest)
        return;
    float shown = smoothstep(60.0, 40.0, away);
    vec4 waves = textureLod(grain, at.xz * 0.23, 0.0);
    vec4 fine = textureLod(grain, at.xz * 0.9 + at.y * 0.7, 0.0);
    // Rain has thrown earth against it.
    float splashed = shown * smoothstep(highest, 0.05, high + 0.5 * (waves.b - 0.5) + 0.3 * (fine.r - 0.5));
    vec2 outward = normalize(worldNormal.xz + vec2(0.0001));
    float level = smoothstep(0.62, 0.74, worldNormal.y);
    vec2 before = at.xz + 0.35 * (1.0 - level) * outward;
    vec3 soil = Soil(before);
    float snowy = smoothstep(0.4, 0.6, soil.b);
    level = mix(level, smoothstep(0.66, 0.74, worldNormal.y + 0.12 * (fine.r - 0.5)), snowy);
    paint *= 1.0 - vec3(0.34, 0.4, 0.5) * (splashed * (1.0 - snowy));
    float heap = 0.01 + 0.05 * smoothstep(0.4, 0.65, waves.r) + 0.12 * (fine.g - 0.5); // more would hide half of a small stone
    heap += 0.1 * large * smoothstep(0.42, 0.6, waves.g);
    float slope = smoothstep(0.25, 0.55, length(ground.yz));
    heap = mix(heap, min(heap, 0.07) + 0.03 + 0.1 * large, slope); // from below one sees its whole lower edge, which would hover
    float along = (abs(outward.x) > abs(outward.y) ? at.z : at.x) * 13.0;
    float blade = abs(2.0 * fract(along + 0.3 * sin(along * 0.7)) - 1.0) * (0.6 + 0.4 * sin(along * 1.9));
    float grown = smoothstep(0.75, 0.65, soil.b / max(soil.g, 0.001));
    heap += 0.14 * (blade - 0.35) * slope * large * grown * smoothstep(25.0, 12.0, away); // with turf up to it
    float soft = 0.04 + 0.03 * large * (1.0 - slope) - 0.015 * slope * large + 0.0015 * away + 0.1 * night; // an edge between pale stone and dark earth would be that of a gap
    float lies = shown * smoothstep(soft, -soft, high - heap - snowy * level) * (1.0 - level * (1.0 - snowy)); // a low slab would be all grown over, and is so by snow
    if (lies <= 0.0)
        return;
    lies *= max(step(abs(soil.b - Soil(before + 1.8 * outward).b), 0.2), snowy * level); // where snow ends none lies against a stone, only on it: a white side beside a brown one would be cut out of two
    // No turf grows right against a stone: it is bare earth, or leaves without an end would be painted on the stone.
    float turfy = smoothstep(1.02, 1.2, soil.g / max(soil.r, 0.01)) * (1.0 - snowy);
    soil = mix(soil, Brightness(soil) * vec3(0.74, 0.6, 0.36), turfy * (0.9 - 0.7 * slope * large)); // but a hill goes up against its bedrock as it is: a dark foot would be the shade below something that hovers
    vec4 track = Track(before);
    soil = mix(soil, track.rgb * 0.85, smoothstep(-0.1, 0.1, track.a) * (1.0 - 0.8 * turfy));
    paint = mix(paint, soil * mix(vec3(0.55 + 0.3 * large + 0.15 * slope * large), mix(vec3(0.6, 0.72, 0.86), vec3(1.0), level), smoothstep(0.4, 0.7, soil.b)) * BelowFeet(at), lies); // it is in the stone's shade, or it would be torn paper
    normal = normalize(mix(normal, vec3(worldNormal.x, 1.6, worldNormal.z), lies));
    capped = max(capped, snowy * lies);
    earthen = lies * (1.0 - snowy) * (1.0 - night);
}
