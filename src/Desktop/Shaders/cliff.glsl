// What weather has made of bare rock: a few thick beds that tilt a little, broken into blocks. Each block has one colour and looks
// one way, or a wall would be a blur. Its upper edge is worn round and light, its foot lies in the shade of what is below it.
// "grown" is how much of it something green or white covers: ledges, down to a ragged edge.
vec3 Cliff(inout vec3 normal, out float grown)
{
    vec3 at = worldPosition;
    float away = distance(at, eye);
    float along = dot(at.xz, vec2(0.8, 0.6)); // the same whatever way a face looks, or neighbours wouldn't fit
    vec4 fine = texture(grain, vec2(along * 0.05, at.y * 0.09), min(away * 0.04, 3.0)); // from afar an edge would have teeth
    float wall = smoothstep(0.8, 0.55, normal.y);
    vec2 dab = texture(strokes, vec2(along * 0.13, at.y * 0.19)).ra - vec2(0.42, 0.5);
    float high = at.y * 0.17 + sin(at.x * 0.071 + at.z * 0.043) * 0.7 + sin(at.z * 0.113 - at.x * 0.037) * 0.4 + (fine.r - 0.5) * 0.25;
    high += 0.3 * sin(high * 2.3); // some are thick and others thin
    float thin = 1.5 * fwidth(high);
    float bed = floor(high);
    float up = high - bed;
    float kind = fract(bed * 0.618 + 0.13);
    float wide = 0.09 + 0.12 * kind;
    float side = along * wide + bed * 0.39 + (fine.g - 0.5) * 0.1 + (up - 0.5) * (kind - 0.5) * 0.5;
    float block = floor(side);
    float across = side - block;
    float tone = fract(kind * 3.7 + block * 0.381);
    // Beds and blocks run over into the next within a pixel or two.
    float ownBed = smoothstep(0.0, thin, min(up, 1.0 - up));
    float own = ownBed * smoothstep(0.0, 1.5 * wide * fwidth(along), min(across, 1.0 - across));
    float layer = mix(0.5, kind, ownBed);
    float face = mix(0.5, tone, own);

    float deep = wall * (0.45 + 0.55 * fract(bed * 0.382 + 0.4)); // not every bed stands out
    float soft = 0.01 + away * 0.0006 + thin;
    float edge = 0.86 + 0.05 * tone;
    float lip = ownBed * deep * smoothstep(edge - soft, edge + soft, up);
    float below = ownBed * deep * (1.0 - smoothstep(0.08 + 0.08 * tone - soft, 0.08 + 0.08 * tone + soft, up));
    float joint = own * (1.0 - smoothstep(0.015, 0.03 + soft, across)) * step(0.45, tone) * wall;
    grown = ownBed * wall * step(0.35, kind) * smoothstep(-soft, soft, up - 0.93 + 0.12 * dab.y + 0.1 * (fine.g - 0.5));
    float near = clamp(1.2 - away * 0.005, 0.6, 1.0);
    normal.xz += vec2(normal.z, -normal.x) * ((face - 0.5) * 1.1 * wall);
    normal.y += 0.9 * lip + (layer - 0.5) * 0.5 * wall - below * 0.3;
    normal = normalize(normal);
    float shade = (0.96 + 0.22 * (layer - 0.5) * wall + 0.2 * (face - 0.5) * wall + dab.x * 0.14 + 0.12 * lip) * (1.0 - 0.5 * near * below) * (1.0 - 0.45 * near * joint);
    return shade * mix(vec3(0.98, 1.0, 1.03), vec3(1.03, 1.0, 0.95), mix(0.5, layer, wall));
}
