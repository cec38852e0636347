// How bright weather has left rock: thick beds that tilt a little, broken into blocks of which no two have one tone. Each
// has a light upper edge and stands in the shade of the one above.
float Cliff(vec3 normal)
{
    vec3 at = worldPosition;
    float along = abs(normal.x) > abs(normal.z) ? at.z : at.x;
    vec4 broad = texture(grain, vec2(along * 0.011, at.y * 0.006));
    vec4 fine = texture(grain, vec2(along * 0.05, at.y * 0.07));
    float bed = at.y * 0.24 + dot(at.xz, vec2(0.021, 0.013)) + broad.a * 2.4 + (fine.g - 0.5) * 0.22;
    float layer = floor(bed);
    float up = bed - layer;
    float side = along * 0.13 + layer * 0.39 + broad.g * 2.0 + (fine.r - 0.5) * 0.3;
    float block = floor(side);
    float across = side - block;
    float tone = fract(layer * 0.618 + block * 0.381);
    // Some joints are deep and others closed, or it would look like a wall that somebody built.
    float joint = 0.55 * fract(tone * 5.0) * (1.0 - smoothstep(0.0, 0.05, across));
    float shade = (0.15 + 0.4 * fract(tone * 3.0 + 0.2)) * (1.0 - smoothstep(0.0, 0.06 + 0.24 * tone, up));
    return (0.72 + 0.42 * tone + 0.3 * tone * step(0.84, up) + (fine.b - 0.5) * 0.12) * (1.0 - joint) * (1.0 - shade);
}
