uniform sampler2D crust;

// The grain has only 256 steps, and where a drift turns they would show as a weave. Between four looks there are more.
float Bend(vec2 place)
{
    const vec2 apart = vec2(0.006, 0.002);
    vec4 sum = texture(grain, place + apart) + texture(grain, place - apart) + texture(grain, place + vec2(-apart.y, apart.x)) + texture(grain, place + vec2(apart.y, -apart.x));
    return (sum.r * 0.25 - 0.5) * 2.6 + (sum.a * 0.25 - 0.5) * 1.5;
}

// Ground on which nothing grows. Wind heaps snow and ash up in drifts: slowly on its side, up to a pale crest, and steeply behind
// it. Here and there between them, where water stood, earth has dried and cracked.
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
    float shade = edge * (1.0 - smoothstep(0.71, 1.0, up));
    float lee = shade * shade;
    float crest = smoothstep(0.45, 0.69, up) * (1.0 - edge);
    float clear = 1.0 - smoothstep(0.25, 0.7, thin);
    float ripple = sin(along * 50.0 + fine.g * 9.0) * clamp(1.0 - away * 0.06, 0.0, 1.0);
    normal.xz += wind * heaped * clear * (lee * (0.3 + 0.25 * snow) - crest * 0.14 + ripple * 0.05);

    // Each patch has plates of one size, and its cracks end before the next begins.
    float kind = texture(grain, place * 0.009 + 0.37).r;
    float size = kind < 0.44 ? 0.21 : kind < 0.56 ? 0.13 : 0.075;
    float apart = smoothstep(0.0, 0.025, min(abs(kind - 0.44), abs(kind - 0.56)));
    float dry = share * (1.0 - heaped) * (1.0 - snow) * apart * smoothstep(0.5, 0.6, wide.r + (fine.r - 0.5) * 0.24);
    vec4 plate = texture(crust, place * size + (fine.rg - 0.5) * 0.03, -0.8);
    float worn = 1.0 - dry + 0.35 * fine.a; // cracks fill up where a patch ends, and in places within it
    float crack = dry * (1.0 - smoothstep(0.03, 0.13, plate.r + 0.16 * worn));
    float rim = dry * (1.0 - smoothstep(0.14, 0.3, plate.r)) * (1.0 - crack);
    normal.xz += (plate.ba - 0.5) * 0.2 * dry * (1.0 - crack);
    normal = normalize(normal);

    float tone = 1.0 + dry * (plate.g - 0.5) * 0.2 - 0.4 * crack + 0.1 * rim + (wide.a - 0.5) * 0.3 * share * (1.0 - snow) + heaped * clear * (0.24 * crest + 0.04 * ripple - 0.2 * lee * (1.0 - snow));
    return soil * tone * mix(vec3(1.0), vec3(0.62, 0.76, 0.94), snow * heaped * shade * clear);
}
