// What weather has made of stone: layers, cracks between them, lichen, and moss that sits in clumps.
void Weather(inout vec3 colour, inout vec3 normal)
{
    vec3 at = stone.xyz;
    vec3 side = abs(cross(dFdx(at), dFdy(at)));
    vec2 face = side.y > max(side.x, side.z) ? at.xz : side.x > side.z ? at.zy : at.xy;
    vec4 fine = texture(grain, face * 0.41 + at.y * 0.03);
    vec4 layers = texture(grain, vec2(dot(at.xz, vec2(0.19, 0.13)), at.y * 0.33 + fine.a * 0.05));
    float near = clamp(1.4 - distance(worldPosition, eye) * 0.05, 0.0, 1.0);
    // Half green is green here and grey there.
    float grey = dot(colour, vec3(0.3, 0.5, 0.2));
    float green = clamp((colour.g - max(colour.r, colour.b)) / max(grey, 0.01) * 2.2, 0.0, 1.0);
    float moss = smoothstep(0.45, 0.55, green + (fine.r - 0.5) * 1.6) * min(green * 8.0, 1.0); // none in the middle of a bare wall
    float edge = moss * (1.0 - moss);
    vec3 bare = mix(colour, vec3(grey), min(green * 3.0, 1.0)) * mix(vec3(1.0), vec3(1.1, 1.04, 0.84), smoothstep(0.56, 0.62, fine.a) * 0.7);
    // Here and there: unbroken lines would be the grain of wood.
    float crack = (1.0 - smoothstep(0.004, 0.02, abs(layers.g - 0.5))) * smoothstep(0.5, 0.56, fine.r) * near;
    // As strokes of a brush, or it would look like a blurred photograph from near.
    float stroke = smoothstep(0.44, 0.5, layers.r + (fine.g - 0.5) * 0.25) + smoothstep(0.54, 0.58, layers.r + (fine.r - 0.5) * 0.25) - 1.0;
    bare *= 1.0 + (stroke * 0.14 + (layers.r - 0.5) * 0.3) * (0.35 + 0.65 * near) - crack * 0.12 + (fine.b - 0.5) * 0.35;
    // Half covered it would be a pale green, like glass.
    colour = mix(bare, colour * vec3(0.78, 0.68, 0.42) * (0.92 + (fine.b - 0.5) * 1.1 + (fine.g - 0.5) * 0.5), moss) * (1.0 - edge * 1.4);
    normal = normalize(normal + (fine.rga - 0.5) * 0.3);
}
