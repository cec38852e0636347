// How bright weather has left rock: thick beds that tilt a little, each in the shade of the one above and light at its
// upper edge. They are broken into blocks, no two of one tone.
float Cliff(vec3 normal)
{
    vec3 at = worldPosition;
    float along = abs(normal.x) > abs(normal.z) ? at.z : at.x;
    vec4 broad = texture(grain, vec2(along * 0.011, at.y * 0.006));
    vec4 fine = texture(grain, vec2(along * 0.06, at.y * 0.11));
    float block = floor(along * 0.12 + at.y * 0.03 + broad.g * 3.0 + fine.a * 0.5);
    float bed = at.y * 0.19 + dot(at.xz, vec2(0.021, 0.013)) + broad.a * 3.2 + fine.g * 0.14 + fract(block * 0.618) * 0.7;
    float up = fract(bed);
    float tone = texture(grain, vec2(floor(bed) * 0.37, block * 0.23)).a;
    return (0.52 + 0.7 * tone + (fine.r - 0.5) * 0.36 + (fine.b - 0.5) * 0.3) * (0.64 + 0.55 * smoothstep(0.0, 0.75, up) - 0.15 * smoothstep(0.93, 1.0, up));
}
