#version 330
in vec3 worldPosition;
in vec3 worldNormal;
in vec4 paint;
in vec4 glow;
#ifdef DISSOLVE
in vec4 dissolve;
#endif
#ifdef SOFT
flat in float softness; // below 0 it mirrors the sky
uniform float time;
#endif

uniform mat4 toShadow;
uniform sampler2D shadowMap;
uniform vec4 shadow; // one texel, taps to each side, strength, bias
uniform float shadowStep; // metres of one texel
uniform vec3 skyLight;
uniform vec3 groundLight;
uniform float daylight;
uniform int lampCount;
uniform vec4 lampPlaces[8]; // place and range
uniform vec4 lampColours[8];

out vec4 result;

//#include light

#ifdef DISSOLVE
float Hash(vec3 place)
{
    place = fract(floor(place) * vec3(0.1031, 0.1030, 0.0973));
    place += dot(place, place.yxz + 33.33);
    return fract((place.x + place.y) * place.z);
}
#endif

#ifdef SOFT
// Small waves, fainter where they would only flicker.
vec3 Ripple(vec3 place)
{
    vec2 at = place.xz;
    float high = 0.05 / (1.0 + distance(place, eye) * 0.04);
    float x = sin(at.x * 1.7 + at.y * 0.6 + time * 1.1) + 0.6 * sin(at.x * 3.9 - at.y * 2.3 - time * 1.9);
    float z = sin(at.y * 1.5 - at.x * 0.7 + time * 0.9) + 0.6 * sin(at.y * 4.3 + at.x * 1.9 + time * 1.6);
    return normalize(vec3(x * high, 1.0, z * high));
}
#endif

#ifdef THING
flat in float outlined; // how clearly it must stand out from the dark
#endif

#ifdef FADE
flat in float absence;

// Pixel by pixel, in an even pattern.
bool IsAbsent()
{
    ivec2 at = ivec2(gl_FragCoord.xy) & 3;
    int order = (at.x ^ at.y) & 1;
    order = order * 8 + (at.y & 1) * 4 + ((at.x ^ at.y) >> 1) * 2 + (at.y >> 1);
    return (float(order) + 0.5) / 16.0 < absence;
}
#endif

// Share of the sun that arrives: a square of samples whose outer ones count as far as they are covered.
float Sunlight(vec3 normal, float facing)
{
    // Asked a little before the surface, the farther the flatter the light comes, or it would shade itself.
    vec3 place = worldPosition + normal * (shadowStep * (shadow.y + 1.5) * sqrt(max(0.0, 1.0 - facing * facing)));
    vec3 at = (toShadow * vec4(place, 1.0)).xyz * 0.5 + 0.5;
    if (at.z > 1.0 || any(lessThan(at.xy, vec2(0.01))) || any(greaterThan(at.xy, vec2(0.99))))
        return 1.0;
    float depth = at.z - shadow.w;
    vec2 texel = at.xy / shadow.x - 0.5;
    vec2 part = fract(texel);
    vec2 corner = (floor(texel) + 0.5) * shadow.x;
    int reach = int(shadow.y);
    float lit = 0.0;
    float total = 0.0;
    for (int y = -reach; y <= reach + 1; y++)
    {
        float high = y == -reach ? 1.0 - part.y : y == reach + 1 ? part.y : 1.0;
        for (int x = -reach; x <= reach + 1; x++)
        {
            float wide = x == -reach ? 1.0 - part.x : x == reach + 1 ? part.x : 1.0;
            float found = texture(shadowMap, corner + vec2(x, y) * shadow.x).r;
            lit += wide * high * step(depth, found);
            total += wide * high;
        }
    }
    vec2 edge = smoothstep(vec2(0.0), vec2(0.12), min(at.xy, 1.0 - at.xy));
    return mix(1.0, lit / total, edge.x * edge.y);
}

void main()
{
#ifdef DISSOLVE
    float left = Hash(dissolve.xyz * 22.0) * 0.6 + Hash(dissolve.xyz * 9.0) * 0.4 - dissolve.w;
    if (left < 0.0)
        discard;
#endif
#ifdef FADE
    if (IsAbsent())
        discard;
#endif
    vec3 normal = normalize(worldNormal);
    vec3 toEye = normalize(eye - worldPosition);
    float facing = dot(normal, -sunWay);
    float direct = max(facing, 0.0);
    if (direct > 0.0 && shadow.z > 0.0)
        direct *= mix(1.0, Sunlight(normal, facing), shadow.z * (1.0 - 0.35 * night));
    vec3 around = mix(groundLight, skyLight, normal.y * 0.5 + 0.5);
    float open = 1.0 + min(glow.a, 0.0) * 0.85;
    vec3 light = sunColour * direct * (0.75 + 0.25 * open) + around * open;
    // Lamplight runs softly over the faces of the ground.
    vec3 lampNormal = normalize(normal + vec3(0.0, 3.0 * smoothstep(0.75, 0.95, normal.y), 0.0));
    vec3 lamps = vec3(0.0);
    for (int i = 0; i < lampCount; i++)
    {
        vec3 way = lampPlaces[i].xyz - worldPosition;
        float distance = length(way);
        float near = clamp(1.0 - distance / lampPlaces[i].w, 0.0, 1.0);
        lamps += lampColours[i].rgb * near * near * (0.35 + 0.65 * max(dot(lampNormal, way / max(distance, 0.01)), 0.0));
    }
    // Firelight on leaves and grass would look poisonous: it shows more of the fire's colour than of theirs.
#ifdef PLANT
    float pale = 0.6;
#else
    float pale = 0.35 + 0.3 * smoothstep(0.75, 0.95, normal.y);
#endif
    vec3 byLamp = mix(paint.rgb, vec3(dot(paint.rgb, vec3(0.3, 0.55, 0.15))), pale * night);
    lamps /= 1.0 + 0.25 * night * max(lamps.r, max(lamps.g, lamps.b));
    // Beside a fire moonlight doesn't look blue; both together would make stone pink.
    light *= mix(vec3(1.0), vec3(0.95, 0.85, 0.5), night * min(lamps.r * 1.6, 1.0));
    vec3 colour = paint.rgb * light + byLamp * lamps;
    float rim = pow(1.0 - max(dot(normal, toEye), 0.0), 4.0);
    colour += paint.rgb * skyLight * rim * 0.5 * (normal.y * 0.5 + 0.5);
#ifdef THING
    colour += sunColour * rim * outlined * (normal.y * 0.5 + 0.5);
#endif
    // Eyes see little colour by moonlight, and what little there is looks blue.
    float grey = dot(colour, vec3(0.3, 0.55, 0.15));
    float moonlit = night * 0.42 * smoothstep(0.5, 0.1, grey) * max(1.0 - dot(lamps, vec3(2.0)), 0.0);
    colour = mix(colour, grey * vec3(0.4, 0.64, 1.35), moonlit);
    // By day the sun outshines what glows faintly, and a window mirrors the sky.
    float shine = max(glow.a, 0.0);
    float seen = max(shine - (1.0 - shine) * 1.3 * daylight, 0.0);
    colour = mix(colour, zenith * 0.4 + horizon * 0.1, (shine - seen) * 1.6);
    colour = mix(colour, paint.rgb * 2.2, seen);
    colour += glow.rgb * (1.0 - 0.6 * night);
#ifdef DISSOLVE
    colour += vec3(1.6, 0.6, 0.15) * smoothstep(0.08, 0.0, left) * step(0.001, dissolve.w);
#endif
    float solid = paint.a;
#ifdef SOFT
    if (softness > 0.0)
    {
        solid *= 1.0 - softness * (1.0 - smoothstep(0.0, 0.9, dot(normal, toEye)));
    }
    else if (softness < 0.0)
    {
        vec3 wave = Ripple(worldPosition);
        float mirrored = -softness * (0.04 + 0.8 * pow(1.0 - max(dot(wave, toEye), 0.0), 4.0));
        vec3 way = reflect(-toEye, wave);
        colour = mix(colour, Sky(normalize(vec3(way.x, max(way.y, 0.02), way.z))), mirrored);
        solid = max(solid, mirrored);
    }
#endif
    result = vec4(ToScreen(Haze(colour, worldPosition)), solid);
}
