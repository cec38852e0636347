#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal; // up for a warning, else nothing
layout(location = 2) in vec4 colour;

uniform int stride;
uniform mat4 toClip;
uniform vec3 eye;
uniform vec4 rows[240];
uniform float hasGround;
uniform float isThrough; // over all that stands before it

out vec3 worldPosition;
out vec4 painted;

//#include ground

// Metres towards the eye: leaves and blades stand before the ground, the farther the flatter one looks. Whoever stands on the mark is
// painted once more.
const float before = 0.5;
const float farthestBefore = 1.6;
const float blades = 0.7;

// What hides a mark behind the next ridge shows it in its place, if whoever stands there can be seen down to his knees: without
// his legs it would be a ring of its own.
const float pace = 0.35;
const int steps = 24;
const float turfed = 0.4; // blades stand on that ridge
const float knee = 0.5;
const float waist = 1.0;
const float warning = 0.45; // whoever walks down there must know
const float through = 0.4; // a trunk or a tent hides no warning altogether

void main()
{
    int at = gl_InstanceID * stride;
    vec4 x = rows[at + 3], y = rows[at + 4], z = rows[at + 5];
    vec4 point = vec4(position, 1.0);
    vec3 world = vec3(dot(x, point), dot(y, point), dot(z, point));
    vec3 way = eye - world;
    float hidden = 0.0;
    float covered = 0.0; // metres of what stands there
    if (hasGround > 0.5)
    {
        // On floors and bridges it stays as flat as they are.
        float middle = Surface(vec2(x.w, z.w)).x;
        float follows = 1.0 - smoothstep(0.3, 0.7, y.w - middle);
        world.y += (Surface(world.xz).x - min(middle, y.w)) * follows;
        way = normalize(eye - world);
        float away = distance(eye, world);
        for (int i = 1; i <= steps; i++)
        {
            vec3 passed = world + way * (float(i) * pace);
            float above = Surface(passed.xz).x - passed.y;
            if (above + (hidden > 0.0 ? turfed : 0.0) > 0.0)
                hidden = float(i) * pace;
            covered = max(covered, above / max(1.0 - float(i) * pace / away, 0.1));
        }
    }
    worldPosition = world;
    painted = vec4(ToLight(colour.rgb), colour.a) * rows[at];
    painted.a *= hidden > 0.0 ? max(0.6 * smoothstep(waist, knee, covered), warning * normal.y) : 1.0;
    gl_Position = toClip * vec4(world, 1.0);
    if (isThrough > 0.5)
    {
        painted.a = colour.a * rows[at].a * through;
        gl_Position.z = -0.999 * gl_Position.w;
        return;
    }
    // Only its depth changes, not where it is seen.
    vec4 nearer = toClip * vec4(world + normalize(way) * min(hidden + clamp(blades / max(normalize(way).y, 0.01), before, farthestBefore), max(distance(eye, world) - 1.0, 0.0)), 1.0);
    gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}
