uniform sampler2D crust;

// The grain has only 256 steps, and where a drift turns they would show as a weave. Between four looks there are more.
float Bend(vec2 place)
{
    const vec2 apart = vec2(0.006, 0.002);
    vec4 sum = texture(grain, place + apart) + texture(grain, place - apart) + texture(grain, place + vec2(-apart.y, apart.x)) + texture(grain, place + vec2(apart.y, -apart.x));
    return (sum.r * 0.25 - 0.5) * 2.6 + (sum.a * 0.25 - 0.5) * 1.5;
}

// Ground on which nothing grows. Wind heaps snow and ash up in drifts: slowly on its side, and steeply behind a sharp edge. Where
// it blows them away, earth has dried and cracked.
vec3 Barren(vec3 soil, inout vec3 normal, float share)
{
    vec2 place = worldPosition.xz;
    float away = distance(worldPosition, eye);
    float snow = smoothstep(0.35, 0.5, soil.b);
    vec4 wide = texture(grain, place * 0.021);
    vec4 fine = texture(grain, place * 0.19);

    const vec2 wind = vec2(0.8, 0.6);
    float along = dot(place, wind) * 0.26 + Bend(place * 0.021);
    float thin = fwidth(along) * 2.0;
    float up = fract(along);
    float heaped = smoothstep(0.42, 0.58, wide.g + (wide.a - 0.5) * 0.5 + 0.12 * snow) * share;
    float width = max(thin, 0.03);
    float edge = smoothstep(0.69 - width, 0.71 + width, up);
    float lee = edge * (1.0 - smoothstep(0.71, 0.98, up));
    float crest = smoothstep(0.4, 0.7, up) * (1.0 - edge);
    float clear = 1.0 - smoothstep(0.25, 0.7, thin);
    float ripple = sin(along * 50.0 + fine.g * 9.0) * clamp(1.0 - away * 0.06, 0.0, 1.0);
    normal.xz += wind * heaped * clear * (lee * (0.35 + 0.2 * snow) - crest * 0.12 + ripple * 0.05);

    vec4 plate = texture(crust, place * 0.12 + (fine.rg - 0.5) * 0.02, -0.8);
    float dry = share * (1.0 - heaped) * (1.0 - snow);
    float crack = 1.0 - smoothstep(0.04, 0.14, plate.r);
    float rim = (1.0 - smoothstep(0.14, 0.3, plate.r)) * (1.0 - crack);
    normal.xz += (plate.ba - 0.5) * 0.2 * dry * (1.0 - crack);
    normal = normalize(normal);

    float tone = 1.0 + dry * ((plate.g - 0.5) * 0.22 - 0.42 * crack + 0.12 * rim) + heaped * clear * (0.16 * crest + 0.04 * ripple - 0.28 * lee * (1.0 - snow));
    return soil * tone * mix(vec3(1.0), vec3(0.42, 0.6, 0.86), snow * heaped * lee * clear);
}
