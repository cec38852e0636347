#version 330
// FIND: how deep each place lies between what stands around it, for every second pixel.
// SOFTEN: the same without grain.
// LAY: over the whole picture.
uniform sampler2D depths;
uniform vec2 range; // of the depths, in metres
out vec4 result;

float Away(float depth)
{
    return range.x * range.y / (range.y - depth * (range.y - range.x));
}

// What belongs to the same surface, which lies the farther apart the flatter one looks at it.
float Beside(float away, float other)
{
    return max(1.0 - abs(away - other) / (0.08 + away * (0.02 + 0.002 * away)), 0.0);
}

#ifdef FIND
uniform float scale; // pixels of a metre that is one metre away
uniform mat4 fromClip;
uniform mat4 toShadow;
uniform sampler2D shadowMap;
uniform float shadowBias; // 0: there are no shadows
uniform vec2 haze; // where it begins to hide all that, and where nothing is left
uniform int lampCount;
uniform vec4 lampPlaces[8]; // place and range
uniform vec4 lampColours[8];

// Depths run evenly along a plane. So wherever a place lies deeper than the middle of what is on both sides of it, there is a hollow.
float Hollow(ivec2 place, float depth, float away, float reach, float turn, ivec2 room)
{
    float across = min(reach * scale / away, 90.0);
    float toMetres = away * away * (range.y - range.x) / (range.x * range.y);
    vec4 deep; // by how much, and how the surface leans there, each for a metre aside
    vec4 lean;
    for (int i = 0; i < 4; i++)
    {
        float angle = (float(i) + turn) * 0.7854;
        float far = across * (0.3 + 0.7 * fract(float(i) * 0.618 + turn * 4.0));
        ivec2 off = clamp(ivec2(round(vec2(cos(angle), sin(angle)) * far)), -room, room);
        vec2 around = vec2(texelFetch(depths, place + off, 0).r, texelFetch(depths, place - off, 0).r);
        float toSlope = toMetres * scale / (away * far);
        deep[i] = (depth - 0.5 * (around.x + around.y)) * toSlope;
        lean[i] = 0.5 * (around.x - around.y) * toSlope;
    }
    // Where one looks along the ground the smallest dip seems to be deep.
    vec4 hollow = deep * inversesqrt((1.0 + 0.5 * dot(lean, lean)) * (1.0 + lean * lean));
    hollow = clamp(hollow * 1.7 - 0.2, 0.0, 1.0) * smoothstep(2.2, 0.9, deep); // what stands far before it has nothing to do with it
    return 0.25 * dot(hollow, vec4(1.0)) * smoothstep(1.5, 4.0, across);
}

void main()
{
    ivec2 place = ivec2(gl_FragCoord.xy) * 2;
    float depth = texelFetch(depths, place, 0).r;
    float away = Away(depth);
    float clear = smoothstep(haze.y, haze.x, away);
    if (depth >= 1.0 || clear <= 0.0)
    {
        result = vec4(0.0, away, 0.0, 1.0);
        return;
    }
    ivec2 size = textureSize(depths, 0);
    ivec2 room = min(place, size - 1 - place);
    ivec2 cell = ivec2(gl_FragCoord.xy) & 3;
    float turn = float((cell.x * 4 + cell.y * 9 + (cell.x & 1) * 6) & 15) / 16.0;
    float near = Hollow(place, depth, away, 0.35, turn, room);
    float wide = Hollow(place, depth, away, 2.0, turn, room);
    vec4 seen = fromClip * vec4((vec2(place) + 0.5) / vec2(size) * 2.0 - 1.0, depth * 2.0 - 1.0, 1.0);
    vec3 world = seen.xyz / seen.w;
    float shaded = 1.0;
    if (shadowBias > 0.0)
    {
        vec3 at = (toShadow * vec4(world, 1.0)).xyz * 0.5 + 0.5;
        vec2 edge = smoothstep(vec2(0.0), vec2(0.1), min(at.xy, 1.0 - at.xy)); // what lies beyond the map isn't known
        shaded = mix(0.6, step(textureLod(shadowMap, at.xy, 0.0).r + shadowBias, at.z), edge.x * edge.y);
    }
    // Lamps and fires shine into corners.
    float lit = 0.0;
    for (int i = 0; i < lampCount; i++)
    {
        float reach = max(1.0 - distance(lampPlaces[i].xyz, world) / lampPlaces[i].w, 0.0);
        lit += lampColours[i].a * reach * reach;
    }
    // Wide shade on a cliff would be a smear: its joints are crisp.
    vec3 face = cross(dFdx(world), dFdy(world));
    wide *= 1.0 - 0.75 * smoothstep(18.0, 30.0, away) * smoothstep(0.6, 0.35, abs(face.y) / max(length(face), 0.000001));
    float shade = (0.9 * near + 0.8 * wide) * mix(0.65, 1.0, shaded) / (1.0 + 4.0 * lit);
    shade *= 1.3 / (1.0 + shade); // no corner is black
    // On a ledge that is seen from its side no two pixels belong together, and it would be hatched.
    shade *= smoothstep(20.0, 9.0, length(vec2(dFdx(away), dFdy(away))) * scale / (2.0 * away));
    result = vec4(min(shade, 1.0) * clear, away, 0.0, 1.0);
}
#endif

#ifdef SOFTEN
uniform sampler2D found;

void main()
{
    ivec2 place = ivec2(gl_FragCoord.xy);
    ivec2 last = textureSize(found, 0) - 1;
    float away = texelFetch(found, place, 0).g;
    vec2 sum = vec2(0.0, 0.0001);
    for (int y = -2; y < 2; y++)
    {
        for (int x = -2; x < 2; x++)
        {
            vec2 other = texelFetch(found, clamp(place + ivec2(x, y), ivec2(0), last), 0).rg;
            sum += vec2(other.r, 1.0) * Beside(away, other.g);
        }
    }
    result = vec4(sum.x / sum.y, away, 0.0, 1.0);
}
#endif

#ifdef LAY
uniform sampler2D found;
uniform vec2 corner; // of the picture within its target

const vec3 taken = vec3(0.7, 0.74, 0.74); // of each colour: a yellow leaf would be olive

void main()
{
    ivec2 place = ivec2(gl_FragCoord.xy - corner);
    ivec2 last = textureSize(found, 0) - 1;
    ivec2 low = min(place / 2, last);
    ivec2 high = min((place + 1) / 2, last);
    vec2 a = texelFetch(found, low, 0).rg;
    vec2 b = texelFetch(found, high, 0).rg;
    vec2 c = texelFetch(found, ivec2(low.x, high.y), 0).rg;
    vec2 d = texelFetch(found, ivec2(high.x, low.y), 0).rg;
    if (max(max(a.r, b.r), max(c.r, d.r)) < 0.004)
        discard;
    float away = Away(texelFetch(depths, place, 0).r);
    vec4 beside = vec4(Beside(away, a.g), Beside(away, b.g), Beside(away, c.g), Beside(away, d.g)) + 0.0001;
    float shade = dot(beside, vec4(a.r, b.r, c.r, d.r)) / dot(beside, vec4(1.0));
    result = vec4(1.0 - taken * shade, 1.0);
}
#endif
