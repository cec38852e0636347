uniform sampler2D rockFaces;

// What weather has made of bare rock: beds of flat faces, each in one light, with ledges that look up. "grown" is how much of it
// something green or white covers.
vec3 Cliff(inout vec3 normal, out float grown)
{
    vec3 at = worldPosition;
    float away = distance(at, eye);
    float wall = smoothstep(0.97, 0.86, normal.y);
    // Seen from before, whichever way the wall looks.
    float along = abs(normal.x) > abs(normal.z) ? -at.z * sign(normal.x) : at.x * sign(normal.z);
    vec4 face = texture(rockFaces, vec2(along, at.y) * (1.0 / 24.0));
    // Strokes of a brush, and turf or snow on some of the ledges, cost something only where they are seen.
    float dab = 0.0;
    if (away < 40.0)
        dab = (texture(strokes, vec2(along * 0.13, at.y * 0.19)).r - 0.42) * (1.0 - away * 0.025);
    grown = 0.0;
    if (face.g > 0.4 && away < 130.0) // in the haze they would be dashes that hang there
        grown = (0.75 + 1.5 * dab) * smoothstep(130.0, 60.0, away) * wall * smoothstep(0.4, 0.6, face.g) * smoothstep(0.45, 0.5, textureLod(grain, at.xz * 0.011 + at.y * 0.007, 0.0).g);

    vec3 aside = normalize(vec3(normal.z, 0.0, -normal.x) + vec3(0.00001, 0.0, 0.0));
    vec3 up = cross(normal, aside);
    vec2 lean = (face.ba - 0.5) * 3.0 * wall * (1.0 - 0.4 * night);
    vec3 turned = aside * lean.x + up * lean.y;
    normal = normalize(normal + turned);
    // Faces differ in the shade, too.
    return vec3(1.0 - 0.3 * dot(turned, sunWay) + 0.25 * lean.y + ((0.26 + 0.2 * low) * (face.r - 0.5) + 0.1 * dab) * wall) * mix(vec3(0.98, 1.0, 1.03), vec3(1.03, 1.0, 0.96), face.r);
}
