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
    float crack = smoothstep(0.0, 0.035, across) * smoothstep(0.0, 0.09, up);
    return (0.72 + 0.42 * tone + 0.24 * step(0.86, up) + (fine.b - 0.5) * 0.12) * (0.62 + 0.38 * crack);
}
