// What weather has made of bare rock: a few thick beds that tilt a little. A bed's upper edge is worn round, and below it the
// next one lies in the shade. Walls are broken into blocks that face different ways; on a slope those would be a camouflage.
vec3 Cliff(inout vec3 normal)
{
    vec3 at = worldPosition;
    float away = distance(at, eye);
    float along = dot(at.xz, vec2(0.8, 0.6)); // the same whatever way a face looks, or neighbours wouldn't fit
    vec4 fine = texture(grain, vec2(along * 0.05, at.y * 0.09), min(away * 0.04, 3.0)); // from afar an edge would have teeth
    float wall = smoothstep(0.72, 0.42, upright);
    // On a slope the same strokes would be drawn out like the grain of wood.
    vec2 dab = mix(texture(strokes, at.xz * 0.13).ra, texture(strokes, vec2(along * 0.13, at.y * 0.19)).ra, wall) - vec2(0.42, 0.5);
    float high = at.y * 0.17 + sin(at.x * 0.071 + at.z * 0.043) * 0.7 + sin(at.z * 0.113 - at.x * 0.037) * 0.4 + (fine.r - 0.5) * 0.35;
    high += 0.3 * sin(high * 2.3); // some are thick and others thin
    float thin = 1.5 * fwidth(high);
    float bed = floor(high);
    float up = high - bed;
    float kind = fract(bed * 0.618 + 0.13);
    float wide = 0.09 + 0.12 * kind;
    float side = along * wide + bed * 0.39 + (fine.g - 0.5) * 0.1;
    float block = floor(side);
    float across = side - block;
    float tone = fract(kind * 3.7 + block * 0.381);
    // Beds and blocks run over into the next within a pixel or two.
    float ownBed = smoothstep(0.0, thin, min(up, 1.0 - up));
    float own = ownBed * smoothstep(0.0, 1.5 * wide * fwidth(along), min(across, 1.0 - across));
    float layer = mix(0.5, kind, ownBed);
    float face = mix(0.5, tone, own);
    float upper = (smoothstep(-thin, thin, up - 0.35 - 0.3 * tone) - 0.5) * ownBed; // low walls have few beds

    float steep = smoothstep(0.85, 0.65, upright);
    float deep = (0.25 + 0.75 * fract(bed * 0.382 + 0.4)) * max(wall, 0.6 * steep); // not every bed stands out
    float soft = 0.02 + away * 0.0015;
    float lip = ownBed * deep * smoothstep(0.78, 0.86 + soft, up);
    float below = ownBed * deep * (1.0 - smoothstep(0.05, 0.16 + 0.2 * tone + soft, up));
    float joint = own * (1.0 - smoothstep(0.015, 0.03 + soft, across)) * step(0.45, tone) * wall;
    float near = clamp(1.2 - away * 0.006, 0.6, 1.0);
    float turn = (face - 0.5) * 0.45 * wall;
    normal.xz += vec2(normal.z, -normal.x) * turn;
    normal.y += lip - below * 0.4;
    normal = normalize(normal);
    float shade = (0.94 + 0.45 * (layer - 0.5) * steep + 0.16 * upper * steep + 0.14 * (face - 0.5) * wall + dab.x * 0.4 + dab.y * 0.2) * (1.0 - 0.7 * near * below) * (1.0 - 0.5 * near * joint);
    return shade * mix(vec3(0.98, 1.0, 1.03), vec3(1.03, 1.0, 0.95), mix(0.5, layer, wall));
}
