#version 330
layout(location = 0) in vec3 position; // of a stem: across, 0, how high up it; of a head: the way of a petal, to which side of it, 1
layout(location = 1) in vec3 normal; // where it stands in its drift; between them 1 for the head
layout(location = 2) in vec4 kind; // its place in the order in which they are left out, size, tone, and 1 for the heart

uniform vec4 drifts[200]; // middle, radius, kind
uniform mat4 toClip;
uniform vec4 petals[8];
uniform vec4 hearts[8];
uniform vec4 shapes[8]; // how high it grows, the size of its head, how much higher than wide that is, and how far it is a cup

out vec3 lit;
out vec3 floret;

//#include light
//#include lit
//#include ground
//#include standing

void main()
{
    lit = vec3(0.0);
    floret = vec3(0.0);
    vec4 drift = drifts[gl_InstanceID];
    int bloom = int(drift.w);
    // No two drifts have the same shape.
    float turn = drift.x * 3.7 + drift.y;
    vec2 way = vec2(cos(turn), sin(turn));
    vec2 place = normal.xz * vec2(1.0, 0.55 + 0.45 * fract(drift.x * 0.37));
    vec2 root = drift.xy + drift.z * vec2(place.x * way.x - place.y * way.y, place.x * way.y + place.y * way.x);

    float away = distance(root, eye.xz);
    float share = turf.z * min(drift.z * drift.z * 0.2, 1.0) / (1.0 + away * away / 220.0);
    float left = clamp((share - kind.r) / (0.2 * share), 0.0, 1.0) * clamp((turf.y - away) / (turf.y * 0.3), 0.0, 1.0);
    vec4 ground = GroundColour(root);
    left *= clamp((distance(root, focus.xz) - 0.3) * 3.0, 0.0, 1.0); // nobody has flowers growing through his legs
    left *= clamp((distance(vec3(root.x, focus.y, root.y), eye) - 2.2) * 0.6, 0.0, 1.0); // nor petals as large as plates before the lens
    if (left <= 0.0 || ground.a < 0.08)
    {
        gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
        return;
    }
    vec3 surface = Surface(root);
    vec2 toEye = (eye.xz - root) / max(away, 0.01);
    vec2 across = vec2(-toEye.y, toEye.x);
    // Of one height they would be a comb.
    float height = (shapes[bloom].x * (0.55 + 0.6 * kind.g) + 0.3 * turf.x * ground.a) * left;
    height = Lowered(height, root, surface.x);
    vec2 bend = (vec2(kind.b, kind.g) - 0.5) * 0.3 + wind.xy * wind.z * (0.05 + 0.3 * Gust(root));
    vec3 world = vec3(root.x, surface.x - 0.03, root.y) + vec3(bend.x, 1.0, bend.y) * (height * position.z);
    // Stalks are lighter than deep turf and of a deeper green than dry turf: in the ground's colour blossoms would float above it.
    float bright = Brightness(ground.rgb);
    float dry = smoothstep(0.8, 1.0, ground.r / max(ground.g, 0.01));
    vec3 paint = position.z > 0.0
        ? mix(mix(vec3(0.62, 1.15, 0.34), vec3(0.5, 0.82, 0.28), dry) * (min(bright, 0.16) * (0.55 + 0.6 * position.z)), ground.rgb * (0.65 + 0.35 * position.z), 0.9 * night) // which by moonlight would be black
        : Foot(root, ground, away);
    if (normal.y > 0.5)
    {
        float size = shapes[bloom].y * (0.72 + 0.7 * kind.g) * (0.82 + away * 0.06) * left;
        float length = shapes[bloom].z;
        bool isSpike = length > 1.5;
        // Between the petals of a daisy one sees through; a spike is upright and ends in a point.
        float angle = position.x + position.y * (isSpike ? 0.63 : 0.5);
        vec2 rim = vec2(cos(angle), sin(angle)) * abs(position.y);
        if (isSpike)
        {
            world += (vec3(across.x, 0.0, across.y) * (rim.x * (0.75 - 0.55 * rim.y)) + vec3(0.0, length * rim.y, 0.0)) * size;
            floret = vec3(rim, clamp(2.0 - away * 0.15, 0.0, 1.0));
        }
        else
        {
            // It looks up, a little towards whoever looks at it, and each its own way.
            vec2 lean = toEye * 0.75 + (vec2(kind.b, fract(kind.g * 7.0)) - 0.5) * 1.1;
            vec3 axis = normalize(vec3(lean.x, 1.0, lean.y));
            vec3 side = normalize(cross(axis, vec3(toEye.x, 0.0, toEye.y)));
            float cup = shapes[bloom].w * (0.6 + 0.8 * kind.b);
            rim *= 1.1;
            floret = vec3(position.y, abs(position.y), -clamp(2.0 - away * 0.15, 0.0, 1.0));
            world += ((side * rim.x + cross(side, axis) * rim.y) * (1.15 - 0.4 * cup) + axis * (cup * abs(position.y))) * size;
        }
        paint = mix(petals[bloom].rgb * (0.92 + 0.14 * sin(position.x * 2.0 + 1.0)), hearts[bloom].rgb, kind.a) * (0.8 + 0.3 * kind.b) * (1.0 - 0.4 * night);
        paint *= mix(1.0, max(1.3 * bright / max(Brightness(paint), 0.01), 1.0), night); // by moonlight none is darker than the leaves around it
    }
    else
    {
        world.xz += across * (position.x * (0.008 + away * 0.0013));
        world.y -= position.z > 0.0 ? 0.0 : 0.07; // on a slope one would see where it is cut off
    }
    gl_Position = toClip * vec4(world, 1.0);
    lit = Shown(paint, world, vec3(root.x, surface.x + 0.15, root.y), surface);
}
