// How what stands on the ground comes out of it.

// Metres above the ground, as far away as one sees where something meets it.
float Lifted()
{
    return hasGround == 0.0 || distance(worldPosition, eye) > 40.0 ? 10.0 : worldPosition.y - Surface(worldPosition.xz).x;
}

// Posts and walls are damp and dark there, and blades or snow stand against them. With a plain lower edge they would seem to end above the ground.
vec3 Planted(vec3 paint, vec3 normal, float lifted)
{
    float steep = smoothstep(0.7, 0.4, normal.y);
    float shown = steep * smoothstep(40.0, 20.0, distance(worldPosition, eye));
    if (lifted > 0.5 || shown <= 0.0)
        return paint;
    paint *= 1.0 - shown * (0.25 * smoothstep(0.5, 0.0, lifted) + 0.35 * smoothstep(0.2, 0.0, lifted));
    vec2 outward = normalize(normal.xz + vec2(0.0001));
    vec4 soil = GroundColour(worldPosition.xz + 0.4 * outward);
    float along = dot(worldPosition.xz, vec2(-outward.y, outward.x)) * 17.0;
    float blade = abs(2.0 * fract(along + 0.2 * sin(along * 0.7)) - 1.0) * (0.65 + 0.35 * sin(along * 1.9));
    float high = 0.015 * smoothstep(0.0, 0.1, soil.a) + 0.16 * blade * smoothstep(0.1, 0.5, soil.a);
    return mix(paint, soil.rgb * (0.8 * BelowFeet(worldPosition)), (1.0 - 0.5 * night) * shown * smoothstep(0.012, -0.012, lifted - high));
}
