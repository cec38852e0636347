// What weather has made of bare rock: thick beds, broken into blocks of which each looks its own way. A bed's upper edge is a
// ledge in the light, and its foot lies in the shade. Walls are parted into buttresses, too, and beds don't run on from one to
// the next. "grown" is how much of it something green or white covers.
vec3 Cliff(inout vec3 normal, out float grown)
{
    vec3 at = worldPosition;
    float away = distance(at, eye);
    vec2 aside = abs(at.xz - groundArea.xy - 0.5 * groundArea.zw);
    float along = min(aside.x, aside.y); // the mountains around the land stand along one axis or the other
    vec4 fine = texture(grain, vec2(along * 0.05, at.y * 0.09), min(away * 0.04, 3.0)); // from afar an edge would have teeth
    float wall = smoothstep(0.96, 0.82, normal.y);
    float dab = texture(strokes, vec2(along * 0.13, at.y * 0.19)).r - 0.42;

    float part = along * 0.062 + 0.22 * sin(at.y * 0.19) + (fine.g - 0.5) * 0.05;
    float buttress = floor(part);
    float within = part - buttress;
    float lot = fract(buttress * 0.618 + 0.31);
    float thinPart = 1.5 * fwidth(along) * 0.062 + 0.002;
    float ownPart = smoothstep(0.0, thinPart, min(within, 1.0 - within));

    float rise = at.y * 0.18 + (fine.r - 0.5) * 0.12;
    float thin = 1.5 * fwidth(rise) + 0.002;
    float high = rise + 2.6 * lot + (within - 0.5) * (fract(lot * 7.3) - 0.5) * 0.7;
    float bed = floor(high);
    float up = high - bed;
    float kind = fract(bed * 0.382 + lot * 3.1);
    float wide = 0.09 + 0.07 * kind;
    float side = along * wide + bed * 0.39 + (up - 0.5) * (kind - 0.5) * 0.4;
    float block = floor(side);
    float across = side - block;
    float tone = fract(kind * 3.7 + block * 0.381);
    // Beds and blocks run over into the next within a pixel or two.
    float ownBed = ownPart * smoothstep(0.0, thin, min(up, 1.0 - up));
    float own = ownBed * smoothstep(0.0, 1.5 * wide * fwidth(along) + 0.002, min(across, 1.0 - across));
    float face = mix(0.5, tone, own);
    float turned = mix(0.5, lot, ownPart);
    // Each is knocked off aslant, and both halves are flat.
    float aslant = across - 0.25 - 0.5 * fract(tone * 5.3) + (up - 0.5) * (tone - 0.5) * 1.4;
    float plane = (smoothstep(-0.5, 0.5, aslant / (1.5 * wide * fwidth(along) + thin + 0.004)) - 0.5) * own;

    float soft = 0.01 + thin;
    float clear = 1.0 - smoothstep(60.0, 130.0, away); // in the haze bright ledges would be dashes that hang there
    float top = 0.7 + 0.14 * kind;
    float ledge = ownBed * wall * smoothstep(top - soft, top + soft, up);
    float foot = ownBed * wall * (1.0 - smoothstep(0.1 - soft, 0.15 + 0.08 * tone + soft, up));
    float joint = wall * max(own * (1.0 - smoothstep(0.012, 0.03 + soft, across)) * step(0.4, tone), ownPart * (1.0 - smoothstep(0.01, 0.05 + thinPart, within)));
    grown = clear * ownBed * wall * step(0.55, kind) * smoothstep(-soft, soft, up - top - 0.03 - 0.05 * dab);

    normal.xz += vec2(normal.z, -normal.x) * (((face - 0.5) * 0.65 + (turned - 0.5) * 0.9 + 0.5 * plane) * wall);
    normal.y = mix(normal.y, normal.y * (0.55 + 0.5 * face), wall * (1.0 - ledge)) + 0.12 * ledge;
    normal = normalize(normal);
    float near = clamp(1.2 - away * 0.004, 0.65, 1.0);
    float shade = (1.0 + (0.38 * (face - 0.5) + 0.2 * (turned - 0.5) + 0.3 * ledge * (0.3 + 0.7 * clear) * (1.0 - smoothstep(0.25, 0.5, cliff.b)) + 0.13 * plane) * wall + dab * 0.12) * (1.0 - 0.42 * near * foot) * (1.0 - 0.4 * near * joint);
    return shade * mix(vec3(0.97, 1.0, 1.04), vec3(1.04, 1.0, 0.94), mix(0.5, turned, wall));
}
