#version 330
layout(location = 0) in vec3 position; // across the blade, up, and how far its tip leans
layout(location = 1) in vec3 normal; // where it stands in its square; between them how it is turned, or 9 for a part of a flower
layout(location = 2) in vec4 kind; // its place in the order in which blades are left out, size, tone, and 1 for the tip

uniform vec4 squares[200];
uniform mat4 toClip;
uniform vec4 wind; // direction x and z, strength, time
uniform vec3 focus; // whoever stands there treads the grass down
uniform vec3 tips;
uniform vec4 blooms[3];
uniform vec4 heath; // the colour of heather, and how much of it there is
uniform sampler2D grain;

out vec3 lit;

//#include light
//#include lit
//#include ground

// The surface as it is drawn: each square has two triangles. Height, and lean along x and z.
vec3 Surface(vec2 place)
{
    vec2 at = clamp((place - groundArea.xy) / groundRise.z, vec2(0.0), vec2(textureSize(groundHeights, 0)) - 1.001);
    ivec2 cell = ivec2(at);
    vec2 part = at - vec2(cell);
    vec4 a = texelFetch(groundHeights, cell, 0);
    vec4 d = texelFetch(groundHeights, cell + 1, 0);
    vec4 found;
    if (part.x > part.y)
    {
        vec4 b = texelFetch(groundHeights, cell + ivec2(1, 0), 0);
        found = a + (b - a) * part.x + (d - b) * part.y;
    }
    else
    {
        vec4 c = texelFetch(groundHeights, cell + ivec2(0, 1), 0);
        found = a + (d - c) * part.x + (c - a) * part.y;
    }
    return vec3(dot(found.xy, vec2(65280.0, 255.0) / 65535.0) * groundRise.y + groundRise.x, found.zw * 2.008 - 1.004);
}

void main()
{
    lit = vec3(0.0);
    vec2 corner = squares[gl_InstanceID].xy;
    vec2 root = normal.xz;
    // Squares are turned, or the eye would find the pattern.
    bool isFlower = normal.y > 5.0;
    int turn = int(mod(corner.x * 0.25 + corner.y * 0.75, 4.0));
    vec2 way = isFlower ? vec2(0.0) : position.xz;
    if ((turn & 1) == 1)
        root = vec2(root.y, 4.0 - root.x);
    if ((turn & 2) == 2)
        root = 4.0 - root;
    root += corner;

    float away = distance(root, eye.xz);
    float share = turf.z / (1.0 + away * away / 36.0);
    float left = clamp((share - kind.r) / (0.3 * share), 0.0, 1.0) * clamp((turf.y - away) / (turf.y * 0.3), 0.0, 1.0);
    if (left <= 0.0)
    {
        gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
        return;
    }
    vec4 ground = GroundColour(root);
    float height = turf.x * kind.g * ground.a * left;
    // Each patch of a meadow has its flowers, which stand together.
    vec4 patches = textureLod(grain, root * 0.013, 0.0);
    float drift = smoothstep(0.47, 0.55, textureLod(grain, root * 0.09, 0.0).b);
    if (height < 0.03 || isFlower && kind.b > smoothstep(0.44, 0.62, patches.r) * drift)
    {
        gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
        return;
    }
    float heather = heath.a * smoothstep(0.50, 0.60, patches.a);
    height *= 1.0 - 0.3 * heather;
    vec3 surface = Surface(root);
    float tip = isFlower ? 1.0 : kind.a;
    vec2 toEye = (eye.xz - root) / max(away, 0.01);
    float side = isFlower ? 0.0 : normal.y * 1.6;
    vec2 across = vec2(-toEye.y, toEye.x) * cos(side) + toEye * sin(side);
    vec3 world = vec3(root.x, surface.x - 0.03, root.y);
    if (tip < 0.5)
    {
        world.xz += across * position.x * min(0.026 / sqrt(share), 0.085) * (0.5 + height * 1.5);
    }
    else
    {
        float beat = dot(root, wind.xy) * 0.45 - wind.w * 1.6;
        float gust = 0.5 + 0.5 * sin(beat) + 0.25 * sin(beat * 3.7 + root.x);
        vec2 bend = way + wind.xy * wind.z * (0.1 + 0.35 * gust);
        vec2 apart = root - focus.xz;
        float trodden = smoothstep(0.75, 0.15, length(apart)) * step(abs(focus.y - surface.x), 3.0);
        bend += normalize(apart + 0.001) * trodden * 1.2;
        world += vec3(bend.x, 1.0 - 0.7 * trodden, bend.y) * height;
        if (isFlower)
        {
            vec3 back = vec3(-toEye.x * 0.7, 0.7, -toEye.y * 0.7);
            world += (vec3(across.x, 0.0, across.y) * position.x + back * position.y) * min(0.035 + away * 0.002, 0.08);
            world.y += 0.06 + kind.a * 0.01;
        }
    }
    gl_Position = toClip * vec4(world, 1.0);
    vec3 up = vec3(surface.y, sqrt(max(0.0, 1.0 - dot(surface.yz, surface.yz))), surface.z);
    // Near the root a blade is as dark as the earth between them, and far away its tip fades into the meadow's colour.
    float near = clamp(1.0 - away / turf.y, 0.0, 1.0);
    vec3 high = mix(ground.rgb * 1.45, tips, 0.25) * (0.7 + 0.6 * kind.b);
    high = mix(high, heath.rgb * (0.5 + kind.b), heather * step(0.3, kind.b));
    vec3 paint = mix(ground.rgb * mix(1.0, 0.5, near), mix(ground.rgb, high, near), tip);
    if (isFlower)
        paint = (kind.a > 0.5 ? vec3(0.65, 0.38, 0.05) : blooms[int(patches.g * 8.0) % 3].rgb) * (1.0 - 0.6 * night);
    // Each blade asks a little beside itself, so that the edge of a shadow is soft.
    vec3 asked = vec3(root.x + (kind.b - 0.5) * 0.7, surface.x + 0.15, root.y + side * 0.45);
    vec3 lamps = Lamplight(world, up);
    vec3 colour = Firelit(Moonlit(Natural(paint, asked, up, 1.0) * (1.0 - 0.3 * night), 0.8), paint, lamps, 0.85);
    lit = Haze(colour, world);
}
