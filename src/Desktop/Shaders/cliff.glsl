// How bright weather has left rock: thick layers that tilt a little, each dark below and light at its upper edge, with
// clefts through it. Neither runs on for long.
float Cliff(vec3 normal)
{
    vec3 at = worldPosition;
    float along = abs(normal.x) > abs(normal.z) ? at.z : at.x;
    vec4 broad = texture(grain, vec2(along * 0.011, at.y * 0.006));
    vec4 fine = texture(grain, vec2(along * 0.07, at.y * 0.13));
    float layer = at.y * 0.27 + dot(at.xz, vec2(0.021, 0.013)) + broad.a * 2.4 + fine.g * 0.22;
    float up = fract(layer);
    float tone = texture(grain, vec2(floor(layer) * 0.37, along * 0.004)).a;
    float ledge = smoothstep(0.0, 0.16, up) * (1.0 + 0.22 * smoothstep(0.78, 0.97, up));
    float cleft = smoothstep(0.0, 0.05, abs(fract(along * 0.09 + broad.g * 2.0 + floor(layer) * 0.43) - 0.5));
    float open = smoothstep(0.42, 0.62, broad.a + fine.a * 0.4 - 0.2); // elsewhere the wall is smooth
    return (0.74 + 0.5 * tone + (fine.r - 0.5) * 0.25) * mix(1.0, (0.55 + 0.45 * ledge) * (0.72 + 0.28 * cleft), 0.35 + 0.65 * open);
}
