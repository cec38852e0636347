//#include colour

uniform sampler2D groundColours; // and how high grass stands
uniform sampler2D groundHeights;
uniform sampler2D groundContacts; // how near something stands
uniform vec4 groundArea; // the first corner and the size
uniform vec3 groundRise; // the lowest height, how far above it the highest is, and metres between corners
uniform vec3 turf; // the height of full grown grass, how far from the eye it's drawn, and how much of it

uniform vec4 feet[8]; // where somebody stands, and how wide he is
uniform int feetCount;

// Of a map with a pixel for each corner, as even over the two triangles of a square as the surface itself.
vec4 OverTriangles(sampler2D map, vec2 at)
{
    at = clamp(at, vec2(0.0), vec2(textureSize(map, 0)) - 1.001);
    ivec2 cell = ivec2(at);
    vec2 part = at - vec2(cell);
    vec4 a = texelFetch(map, cell, 0);
    vec4 d = texelFetch(map, cell + 1, 0);
    if (part.x > part.y)
    {
        vec4 b = texelFetch(map, cell + ivec2(1, 0), 0);
        return a + (b - a) * part.x + (d - b) * part.y;
    }
    vec4 c = texelFetch(map, cell + ivec2(0, 1), 0);
    return a + (d - c) * part.x + (c - a) * part.y;
}

// The surface as it is drawn: height, and lean along x and z.
vec3 Surface(vec2 place)
{
    vec4 found = OverTriangles(groundHeights, (place - groundArea.xy) / groundRise.z);
    return vec3(dot(found.xy, vec2(65280.0, 255.0) / 65535.0) * groundRise.y + groundRise.x, found.zw * 2.008 - 1.004);
}

// What is left of the light around whatever stands or lies there. A wall above it is lit as ever.
float BelowFeet(vec3 place)
{
    float left = 1.0;
    float near = textureLod(groundContacts, (place.xz - groundArea.xy) / groundArea.zw, 0.0).r;
    if (near > 0.0)
        left -= near * (0.45 + 0.33 * near) * smoothstep(0.9, 0.2, place.y - Surface(place.xz).x);
    for (int i = 0; i < feetCount; i++)
    {
        vec3 way = (place - feet[i].xyz) * vec3(1.0, 2.0, 1.0);
        float near = max(1.0 - dot(way, way) / (feet[i].w * feet[i].w), 0.0);
        left *= 1.0 - near * (0.38 + 0.38 * near * near);
    }
    return left;
}

// How a meadow leans by itself: dips and knolls that are too small for the mesh show only in the light. Without them a slope
// would be a carpet over a ball.
vec2 Rolling(vec2 place)
{
    vec2 bent = place + 3.0 * sin(place.yx * 0.17 + vec2(0.0, 2.0));
    return 0.11 * cos(bent * vec2(0.61, 0.53)) + 0.06 * cos(bent.yx * vec2(0.93, 1.07) + 1.0);
}

// The same for a ground of that colour: what is bare has shapes of its own.
vec2 Rolling(vec2 place, vec3 soil)
{
    return Rolling(place) * smoothstep(0.72, 0.5, soil.b / max(soil.g, 0.001));
}

// Turf grows in patches a few steps wide, some of them fresher and darker. In one tone a whole slope would be a sheet of cloth, and dry
// grass in the sun the loudest thing in the land.
vec3 Patched(vec3 turf, vec2 place, float grown)
{
    vec2 bent = place + 1.3 * sin(place.yx * vec2(0.83, 0.71) + vec2(0.0, 2.0));
    float patches = smoothstep(-0.45, 0.45, sin(bent.x * 0.47) * sin(bent.y * 0.53) + 0.45 * sin(bent.x * 0.23 - bent.y * 0.31));
    float green = smoothstep(0.05, 0.3, grown) * smoothstep(0.6, 0.4, turf.b / max(turf.g, 0.001));
    float dry = smoothstep(0.75, 1.0, turf.r / max(turf.g, 0.001)) * smoothstep(0.1, 0.25, turf.g);
    // Here and there it is ripe.
    float ripe = smoothstep(0.1, 0.8, sin(bent.y * 0.37 + 1.3 * sin(bent.x * 0.21)) * sin(bent.x * 0.33 + 2.0));
    // Cool and fresh here, sunny gold there: one green all over would be a carpet.
    float gold = sin(bent.x * 0.71 + 1.2 * sin(bent.y * 0.37)) * sin(bent.y * 0.63 + 1.0) + 0.4 * sin(bent.x * 0.29 + bent.y * 0.21);
    turf *= 1.0 + vec3(0.26, 0.06, -0.24) * (green * gold);
    return turf * (1.0 - green * (vec3(0.41, 0.31, 0.32) * (1.0 - patches) + 0.13 * dry - vec3(0.16, 0.04, -0.1) * ripe));
}

vec4 GroundColour(vec2 place)
{
    vec4 found = textureLod(groundColours, (place - groundArea.xy) / groundArea.zw, 0.0);
    return vec4(Patched(ToLight(found.rgb), place, found.a), found.a);
}

// What blades leave of the light on the turf between them: high ones, and short ones as far as one sees them. As light as they are it would be mist.
float BetweenBlades(float grown, float away, float night)
{
    float rooted = max((smoothstep(0.3, 0.7, grown) + 0.35 * smoothstep(0.7, 0.95, grown)) * clamp(1.3 - 1.3 * away / max(turf.y, 0.1), 0.0, 1.0), (0.55 + 0.4 * clamp(1.4 - 0.1 * away, 0.0, 1.0)) * smoothstep(0.016, 0.05, grown) * clamp(1.15 - 0.025 * away, 0.0, 1.0));
    return 1.0 - (0.46 - 0.32 * night) * (1.0 - 0.3 * smoothstep(16.0, 5.0, away)) * rooted; // black between single blades would be harsh
}

// 0 to 1: turf that isn't green, and has earth between its tufts.
float Parched(vec4 ground)
{
    return smoothstep(1.08, 0.86, ground.g / max(ground.r, 0.01)) * smoothstep(1.0, 0.7, ground.a);
}

// Whether something stands or lies there, through which nothing may grow.
bool IsCovered(vec2 place)
{
    vec2 at = clamp((place - groundArea.xy) / groundArea.zw, 0.0, 0.999);
    return texelFetch(groundColours, ivec2(at * vec2(textureSize(groundColours, 0))), 0).a < 0.007;
}
