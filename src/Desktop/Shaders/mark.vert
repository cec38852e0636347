#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal; // its height is 1 for a warning; the rest leads from the middle to the edge, or is nothing for what follows every hollow
layout(location = 2) in vec4 colour;

uniform int stride;
uniform mat4 toClip;
uniform vec3 eye;
uniform vec4 rows[240];
uniform float hasGround;
uniform float isThrough; // over all that stands before it
uniform float isModel; // its normals are nothing but that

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

// A ring must be read as a ring. So it bends no more than a meadow does, and goes on in the air beyond a ledge.
const int pairs = 4; // of opposite directions
// Metres for each one from its middle.
const float steepestAcross = 0.55; // else it's a blade from where one stands
const float steepestAway = 0.4; // down from the eye
const float steepestTowards = 1.0;
const vec2 bent = vec2(0.1, 0.35); // across the sight, and along it: its near side shows who stands on it
const float hugged = 0.03; // so near to the ground it lies on every bump
const float huggedWithin = 0.2;
const float open = 0.27; // how much it rises beyond its near side, from where one sees that
const float raised = 0.5;
const float soft = 0.06;
const float atLens = 0.5; // metres

// The height on which a corner lies. The way to it and to the edge are seen from the middle.
float Bend(vec3 middle, vec2 way, vec2 rim)
{
    float ground = Surface(middle.xz + way).x;
    float reach = length(rim);
    if (reach < 0.01)
        return ground;
    vec2 sight = middle.xz - eye.xz;
    float away = max(length(sight), 0.01);
    sight /= away;
    float mean = 0.0;
    vec2 tilt = vec2(0.0);
    vec2 saddle = vec2(0.0);
    for (int i = 0; i < pairs; i++)
    {
        float turn = float(i) * 3.1415927 / float(pairs);
        vec2 direction = vec2(cos(turn), sin(turn));
        float one = Surface(middle.xz + direction * reach).x - middle.y;
        float other = Surface(middle.xz - direction * reach).x - middle.y;
        float lean = (one - other) * 0.5;
        float bend = (one + other) * 0.5;
        float onwards = dot(direction, sight);
        float along = onwards * onwards;
        float excess = max(abs(bend) - mix(bent.x, bent.y, along) * reach, 0.0);
        bend -= sign(bend) * excess;
        float steepest = mix(steepestAcross, lean * onwards < 0.0 ? steepestAway : steepestTowards, along);
        lean = sign(lean) * clamp(abs(lean) - excess, 0.0, steepest * reach);
        mean += bend / float(pairs);
        tilt += direction * lean * 2.0 / float(pairs);
        saddle += vec2(cos(2.0 * turn), sin(2.0 * turn)) * bend * 2.0 / float(pairs);
    }
    vec2 at = way / reach;
    float height = middle.y + mean * dot(at, at) + dot(tilt, at) + dot(saddle, vec2(at.x * at.x - at.y * at.y, 2.0 * at.x * at.y));
    float most = reach * mix(huggedWithin, hugged, length(at));
    height += clamp(ground - height, -most, most);

    // Where the ground falls away from the eye, its far side stands above the near one.
    float beyond = dot(at, sight);
    float first = middle.y + mean - dot(tilt, sight) + dot(saddle, vec2(sight.x * sight.x - sight.y * sight.y, 2.0 * sight.x * sight.y));
    float falls = (eye.y - first) / max(away - reach, atLens);
    float lacks = first + dot(tilt, at - sight * beyond) + (beyond + 1.0) * reach * min(open - falls, raised) - height;
    return height + 0.5 * (lacks + length(vec2(lacks, soft * reach))); // without a corner where it begins to
}

void main()
{
    int at = gl_InstanceID * stride;
    vec4 x = rows[at + 3], y = rows[at + 4], z = rows[at + 5];
    vec4 point = vec4(position, 1.0);
    vec3 world = vec3(dot(x, point), dot(y, point), dot(z, point));
    vec3 way = world - vec3(x.w, y.w, z.w);
    float hidden = 0.0;
    float covered = 0.0; // metres of what stands there
    if (hasGround > 0.5)
    {
        float ground = Surface(world.xz).x;
        // On floors and bridges it stays as flat as they are.
        float middle = Surface(vec2(x.w, z.w)).x;
        float follows = 1.0 - smoothstep(0.3, 0.7, y.w - middle);
        // What is long follows the ground along its middle line.
        vec2 rim = isModel > 0.5 ? way.xz : vec2(dot(x.xz, normal.xz), dot(z.xz, normal.xz));
        vec2 aside = rim * (dot(way.xz, rim) / max(dot(rim, rim), 1e-6));
        vec2 line = world.xz - aside;
        world.y += (Bend(vec3(line.x, Surface(line).x, line.y), aside, rim) - min(middle, y.w)) * follows;
        float sunk = max(ground - world.y, 0.0);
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
        covered -= sunk;
    }
    way = eye - world;
    worldPosition = world;
    painted = vec4(ToLight(colour.rgb), colour.a) * rows[at];
    painted.a *= mix(1.0, max(0.6 * smoothstep(waist, knee, covered), warning * normal.y), smoothstep(0.0, 0.2, covered));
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
