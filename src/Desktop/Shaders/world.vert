#version 330
// THING: few of them, often with bones; their rows come with the call.
// BEND: of things that bend near their joints, where two bones carry a corner.
// PLANT: many of them, moved by the wind; their rows come in a texture.
// FADE: some of them are about to vanish or to come back.
// SHADOW: only places are worked out.
// VEIL: boughs of some of them are in the way.
// TWIGS: their leaves are twigs of small ones.
// DISSOLVE: some of them are falling apart.
// SOFT: some are clouds, which end softly.
// STONE: some of it is of stone.
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 bones; // first bone, second bone, share of the second, shine; 0 to 255 each

uniform int first;
uniform int stride;
uniform mat4 toClip;

#ifndef SHADOW
#ifdef DAY
const float night = 0.0;
#else
uniform float night;
#endif
#endif

#ifdef THING
uniform vec4 rows[240];
vec4 Row(int index) { return rows[index]; }
#ifdef SHADOW
uniform vec3 sunk; // the ground lies this much deeper, or it would shade itself
#else
uniform float low;
flat out float outlined;
flat out float landmark;
flat out float rooted;
out float leafed; // 1 for leaves, as on a bush that grows on a wall
#endif
#else
uniform sampler2D instances;
uniform vec4 wind; // direction x and z, strength, time
#ifndef SHADOW
uniform float low; // how near to the horizon the sun is, 0 to 1
#endif
vec4 Row(int index) { return texelFetch(instances, ivec2(index & 1023, index >> 10), 0); }
#endif
#if defined(PLANT) || defined(SOFT)
uniform vec3 eye;
#endif
#ifdef PLANT
uniform vec4 focus; // what mustn't be hidden, and whether there is such a thing
#endif

#ifdef FADE
flat out float absence;
#endif

#if defined(VEIL) || defined(TWIGS)
out vec4 cut; // of a leaf that is a twig of small ones: from its root to its tip, from its middle to its side, and 1 for needles, 0.5 for a leaf of three corners; of a crown's heart the place in metres, and 1
#endif
#ifdef VEIL
flat out float veil; // 1 for a leaf that is left out
out vec3 drawnIn; // the way back to where it has grown
uniform vec4 shown[4]; // who mustn't be hidden either, and by how much that counts; first whom one fights
uniform vec4 crown[64]; // of each of its parts the middle and half the width, then half the height, and 1 if the others hang on it
uniform vec3 skirt; // of boughs that are no part's: how high they begin, how high they end, and how far they reach

// What grows nearer to the lens would have leaves as large as a person. From close behind him one sees what is beside him.
float LensRoom() { return clamp(0.65 * distance(eye, focus.xyz), 2.4, 4.2); }

float BesideLensLeft(float away)
{
    float room = LensRoom();
    return smoothstep(room - 1.4, room, away);
}

// How much is left of a part of a crown that may hang before somebody.
float PartLeft(vec3 middle, float reach, vec3 round, vec3 somebody)
{
    vec3 way = (middle - eye) * round;
    vec3 sight = (somebody - eye) * round;
    float share = dot(way, sight) / max(dot(sight, sight), 0.01);
    float near = clamp(share, 0.0, 1.0);
    float free = distance(way, sight * near) - 0.85 * reach - mix(1.9, 0.1, min(near * 2.0, 1.0));
    return min(max(smoothstep(0.0, 0.5, free), smoothstep(1.0, 1.12, share)), BesideLensLeft(length(way) - 0.85 * reach));
}

float PartLeftBeside(int part, vec3 middle, float scale)
{
    float reach = crown[part].w * scale;
    vec3 round = vec3(1.0, crown[part].w / crown[part + 1].x, 1.0); // makes a ball of it
    float left = PartLeft(middle, reach, round, focus.xyz);
    for (int i = 0; i < 4; i++)
    {
        if (shown[i].w > 0.0)
            left = min(left, mix(1.0, PartLeft(middle, reach, round, shown[i].xyz), shown[i].w));
    }
    return left;
}

// How wide the boughs of a fir may be to leave room around a place: 1 for as wide as they are.
float WidthBeside(vec3 place, float room, vec3 root, float scale)
{
    vec3 from = (place - root) / scale;
    float wide = skirt.z * clamp((skirt.y - from.y) / max(skirt.y - skirt.x, 0.01), 0.0, 1.0);
    float free = (length(from.xz) - room / scale) / max(wide, 0.01);
    return mix(1.0, clamp(free, 0.4, 1.0), smoothstep(-0.2, 0.5, (from.y - skirt.x) * scale)); // their ends hang lowest, and hide little
}

// Around the lens there is a ball of room. Boughs beside it get shorter, those above it don't: a fir in a wood has lost its lowest, too.
float WidthAtLens(float height, vec3 root, float scale)
{
    float room = LensRoom() * clamp(0.44 * skirt.z * scale, 0.95, 1.7); // large firs have large twigs, and of small ones the whole crown is seen
    float up = height - eye.y;
    float wide = skirt.z * scale * clamp((skirt.y - (height - root.y) / scale) / max(skirt.y - skirt.x, 0.01), 0.05, 1.0);
    float free = distance(eye.xz, root.xz) - sqrt(max(room * room - up * up, 0.0));
    return clamp(1.15 * free / wide - 0.15, 0.0, 1.0); // all needles within the trunk are gone, or they would hang along it
}

float WidthBefore(vec3 somebody, vec3 root, float scale)
{
    vec3 sight = somebody - eye;
    float share = clamp(dot(root.xz - eye.xz, sight.xz) / max(dot(sight.xz, sight.xz), 0.01), 0.0, 0.95);
    return min(WidthBeside(eye + sight * share, 0.2 + 0.3 * share, root, scale), WidthBeside(eye + sight * 0.95, 0.5, root, scale));
}
#endif

#if defined(SHADOW) && defined(PLANT)
uniform vec3 sunWay;
out vec3 beam; // where light on the same way reaches the ground, and whether this is a leaf over one's head
#endif
#ifndef SHADOW
out vec3 worldPosition;
out vec3 worldNormal;
#ifdef GROUND
centroid out vec4 cliff; // the colour of bare rock, and how much of it there is
centroid out float barren; // whether nothing grows there
centroid out float snowed; // how much snow lies on the rock
centroid out float shut; // how little light reaches it between two others
out vec3 mass; // which way the side of the mountain looks that a rock belongs to
#else
centroid out vec4 painted; // at the rim of a thin straw it would be any colour
#endif
#if defined(PLANT) && !defined(STONE)
uniform vec3 sunWay;
out float grassy; // 1 for what stands in the grass and takes a night's light as that does
flat out float hung; // 1 for what hangs on one
flat out float walled; // 1 for what grows on a rock wall and is as far in the haze as that
out float fold; // of bark, counted around a trunk or a bough; below 0 it has none
out float upright; // 1 for the sides of a trunk, 0 for those of a twig; of a fallen one below 0: -4 and the way in which it lies
uniform sampler2D groundColours;
uniform vec4 groundArea;
uniform float hasGround; // 0 or 1
#endif
centroid out vec4 glow; // of the thing, and of this corner: below 0 it lies in a nook
#endif
#ifdef SOFT
flat out float softness;
#endif
#ifdef STONE
out vec4 stone; // place on the thing itself, in metres, and from 1 on it's of stone: how near a broken edge is
out float raised; // above the foot of the thing, 1 for half its size
flat out vec3 hue; // of the rock from which it has broken
#endif
#ifdef DISSOLVE
out vec4 dissolve; // place on the thing itself, and how much is gone
#endif

//#include colour

void main()
{
    int at = first + gl_InstanceID * stride;
    int bone = at + 3 + int(bones.x) * 3;
    vec4 x = Row(bone), y = Row(bone + 1), z = Row(bone + 2);
#ifdef BEND
    int other = at + 3 + int(bones.y) * 3;
    float share = bones.z * (1.0 / 255.0);
    x = mix(x, Row(other), share);
    y = mix(y, Row(other + 1), share);
    z = mix(z, Row(other + 2), share);
#endif
    vec4 point = vec4(position, 1.0);
    vec3 world = vec3(dot(x, point), dot(y, point), dot(z, point));
#ifdef PLANT
    float reach = Row(at + 2).y * wind.z * position.y * 0.06;
    float beat = wind.w * 1.7 + world.x * 0.35 + world.z * 0.27;
    world.xz += wind.xy * reach * (0.6 + sin(beat) + 0.4 * sin(beat * 2.3 + position.y));
#endif
#ifdef PLANT
    vec4 effects = Row(at + 2);
    vec3 root = vec3(x.w, y.w, z.w);
    vec4 rise = Row(at + 1); // of the ground, and how much of that is bare rock, if its last is below 0
    float size = effects.z * length(y.xyz);
    // A bush leans with its slope, or half of it would be in the hill and its other leaves in the air.
    if (rise.w < 0.0)
        world.y += dot(rise.xy, world.xz - root.xz) * (1.0 - smoothstep(0.1, 0.7, position.y) * mix(0.4, 1.0, smoothstep(1.8, 2.4, size)));
#ifdef SHADOW
    // The shadow of a log is dark ground beside nothing. That of a tree stays.
    if (effects.y == 0.0 && size < 2.4)
        world = mix(world, root, effects.w * focus.w);
#endif
#ifdef FADE
    absence = effects.w * focus.w;
    // One form takes another's place face by face: dots would draw the eye.
    if (effects.x != 0.0)
    {
        float turn = fract(dot(position, vec3(37.1, 17.3, 53.7)));
        absence = max(absence, effects.x > 0.0 ? step(turn, effects.x) : step(1.0 + effects.x, turn)); // what is left out stays so
    }
#endif
#if defined(VEIL) || defined(TWIGS)
    float corner = floor((bones.z + 0.5) / 66.0);
    float belongs = bones.z - 66.0 * corner;
    cut = corner > 2.5 ? vec4(position * length(y.xyz), 1.0) : vec4(0.5 * corner, corner == 1.0 ? 1.0 : 0.0, belongs == 1.0 ? 1.0 : 0.0, 0.0);
    if (dot(normal, normal) > 2.0 && belongs != 1.0) // a leaf of three corners
        cut = corner > 1.5 ? vec4(1.0, 0.0, 0.5, 0.0) : vec4(0.0, 2.0 * corner - 1.0, 0.5, 0.0);
#endif
#ifdef VEIL
    // Leaves hang neither before the lens nor before who is looked at. Their tree keeps its wood, but for a branch that loses all of its own.
    veil = 0.0;
    vec3 grown = world;
    if (size > 2.4 && belongs > 1.5)
    {
        int mark = int(belongs - 1.5);
        int part = (mark & 31) * 2;
        float scale = length(y.xyz);
        vec4 inside = vec4(crown[part].xyz, 1.0);
        vec3 middle = vec3(dot(x, inside), dot(y, inside), dot(z, inside));
        float left = PartLeftBeside(part, middle, scale);
        // One mass stays one: it draws in as a whole, and its smaller parts into it.
        float whole = 1.0;
        vec3 heart = middle;
        if (crown[1].y > 0.0)
        {
            inside = vec4(crown[0].xyz, 1.0);
            heart = vec3(dot(x, inside), dot(y, inside), dot(z, inside));
            whole = max(part == 0 ? left : PartLeftBeside(0, heart, scale), 0.7);
            left = part == 0 ? 1.0 : left;
        }
        left = max(1.5 * left - 0.5, 0.0);
        bool isMass = crown[1].y > 0.0;
        veil = mark < 32 ? step(left, isMass ? 0.25 : 0.45) : isMass ? 0.0 : step(left, 0.93); // very small tufts would be balls, and a branch must not stick out of what is left of its leaves
        // A small tuft looks grown, half of one torn. It draws back into the crown, or it would hang in the air by itself; hanging twigs go up.
        vec2 stem = mix(middle.xz, root.xz, 0.6);
        float hanging = max(crown[part + 1].x - crown[part].w, 0.0);
        vec3 within = isMass ? mix(middle, heart, 0.7) : vec3(stem.x, middle.y + 2.6 * hanging * scale, stem.y);
        vec3 drawn = mix(heart, mix(within, world, left), whole);
        // The boughs of one mass go on carrying it: their ends follow the leaves. Without them it would be a ball on a pole.
        vec2 lean = (heart.xz - root.xz) / max(heart.y - root.y, 0.1);
        float far = distance(world.xz, root.xz + lean * (world.y - root.y)) / max(distance(middle.xz, root.xz + lean * (middle.y - root.y)), 0.1);
        if (mark < 32 || isMass)
            world = mix(world, drawn, mark < 32 ? 1.0 : min(far, 1.0));
    }
    else if (size > 2.4 && belongs > 0.5)
    {
        // A fir draws in all its boughs. With some of them cut off it would be a tip on a bare pole, and scraps in the air.
        float scale = length(y.xyz);
        float width = min(WidthBefore(focus.xyz, root, scale), WidthAtLens(world.y, root, scale));
        for (int i = 0; i < 4; i++)
        {
            if (shown[i].w > 0.0)
                width = min(width, mix(1.0, WidthBefore(shown[i].xyz, root, scale), shown[i].w));
        }
        vec3 axis = vec3(0.0, position.y, 0.0);
        world.xz = mix(vec2(dot(x.xyz, axis), dot(z.xyz, axis)) + root.xz, world.xz, width);
        // What is left of their length needs fewer needles, or they would lie on one another like scraps of paper.
        veil = max(step(width, 0.14), step(mix(0.6, 1.0, smoothstep(0.3, 0.85, width)), fract(dot(position, vec3(37.1, 17.3, 53.7))))); // nor do any hang along the trunk
    }
    drawnIn = grown - world;
#endif
#endif
#if defined(SHADOW) && defined(THING)
    // Legs and arms are thinner than what a shadow can show; widened, but moved back by as much, they don't shade themselves.
    float width = stride > 6 ? 0.05 : 0.0;
    vec4 given = Row(at + 2);
    if (stride == 6 && given.z * length(y.xyz) < 2.4)
        world = mix(world, vec3(x.w, y.w, z.w), given.w);
    world += normalize(vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal))) * width + sunk;
#endif
    gl_Position = toClip * vec4(world, 1.0);
#if defined(SHADOW) && defined(THING)
    gl_Position.z += width * length(vec3(toClip[0].z, toClip[1].z, toClip[2].z));
#endif
#if defined(SHADOW) && defined(PLANT)
    beam = vec3(world.xz - sunWay.xz * (world.y / min(sunWay.y, -0.2)), step(0.5, bones.z) * step(bones.z, 33.5) * step(2.0, world.y - root.y));
#endif
#if defined(FADE) && defined(THING)
    absence = Row(at + 2).w;
#endif
#ifdef DISSOLVE
    dissolve = vec4(position, Row(at + 2).x);
#endif
#ifdef SOFT
    softness = Row(at + 2).w;
#endif
#ifndef SHADOW
    worldPosition = world;
    worldNormal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
#ifdef THING
    leafed = 0.0;
#if !defined(BEND) && !defined(GROUND)
    float belonging = fract((bones.z + 0.5) / 66.0) * 66.0;
    leafed = step(1.0, belonging) * step(belonging, 34.0);
#endif
#endif
#if defined(PLANT) && defined(STONE)
    // Slabs aren't only turned: they rise with their slope while their sides stay upright.
    worldNormal = normalize(vec3(dot(cross(y.xyz, z.xyz), normal), dot(cross(z.xyz, x.xyz), normal), dot(cross(x.xyz, y.xyz), normal))) * length(x.xyz);
#endif
#ifdef GROUND
    cliff = vec4(ToLight(colour.rgb), bones.w * (1.0 / 255.0));
    barren = bones.z * (1.0 / 255.0);
    bool isHewn = bones.w > 254.5; // it has either snow or a cleft (ButtressMesh)
    snowed = isHewn ? max(1.0 - 2.5 * colour.a, 0.0) : 1.0 - colour.a;
    shut = isHewn && colour.a > 0.45 ? 2.0 - 2.0 * colour.a : 0.0;
    float heading = (bones.y - 128.0) * (3.14159 / 127.0);
    mass = bones.y > 0.5 ? vec3(sin(heading), 0.25, cos(heading)) : worldNormal;
    glow = vec4(0.0);
    outlined = 0.0;
    landmark = 0.0;
    rooted = 0.0;
    // One form of a rock takes another's place face by face.
    float change = Row(at + 2).x;
    if (change != 0.0)
    {
        float turn = fract(dot(normal, vec3(371.1, 173.3, 537.7)));
        if (change > 0.0 ? turn < change : turn > 1.0 + change)
            gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
    }
#else
    vec4 tint = Row(at);
#if defined(PLANT) && !defined(STONE)
    float part = fract((bones.z + 0.5) / 66.0) * 66.0;
    if (part < 1.0 || part > 34.0)
        tint.rgb = tint.rrr; // only leaves have a hue of their own, and wood is lighter or darker
#endif
    bool isStone = bones.w > 63.5 && bones.w < 127.5;
    painted = vec4(ToLight(colour.rgb) * tint.rgb, (isStone ? 1.0 : colour.a) * tint.a);
#ifdef SOFT
    // Smoke that would fill the view isn't there, wherever it drifts: a puff right before the lens would be a brown wall across half of the
    // picture. The wider one looks the softer it is, or it would be a disc.
    vec3 middle = vec3(x.w, y.w, z.w);
    float away = max(distance(eye, middle), 0.01);
    float wide = distance(world, middle) / away;
    float smoky = step(0.001, softness) * (1.0 - Row(at + 1).w);
    painted.a *= mix(1.0, smoothstep(0.22, 0.09, wide) * smoothstep(1.5, 5.0, away), smoky);
    softness = mix(softness, 1.0, smoky * smoothstep(0.03, 0.1, wide));
#endif
#ifdef THING
    // People and animals have bones. They are a little brighter than what they stand before, most at dusk and night, except birds.
    outlined = stride > 6 && Row(at + 2).y == 0.0 ? max(max(night, 0.8 * low), 0.35) : 0.0;
    painted.rgb *= 1.0 + 0.1 * outlined;
    // Towers and arches, but not whole mountains.
    float reach = Row(at + 2).z * length(y.xyz);
    landmark = reach > 8.0 && reach < 45.0 ? 1.0 - night : 0.0;
    rooted = stride > 6 ? 0.0 : smoothstep(0.3, 0.7, reach);
#endif
#if defined(PLANT) && !defined(STONE)
    // Turf ends at a wall, and on one there are only scraps of it.
    hung = rise.w < 0.0 ? step(1.5, rise.z) : 0.0;
    walled = rise.w < 0.0 ? min(rise.z, 1.0) * smoothstep(2.0, 6.0, root.y - eye.y) : 0.0;
    // By night what is low sinks into the ground around it, in shape and tone, but for its flowers.
    grassy = smoothstep(1.3, 0.8, size);
    if (normal.y > 0.999 && effects.y > 0.0 && (part < 1.0 || part > 34.0))
        grassy = max(grassy, night * smoothstep(3.4, 2.4, size)); // reeds are as high as a bush
    upright = length(position.xz) < 0.14 ? 1.0 : smoothstep(0.2, 0.6, abs(dot(position.xz, normal.xz)) / max(length(position.xz) * length(normal.xz), 0.001));
    if (abs(bones.y - 1.0) < 0.5)
        upright = atan(z.x, x.x) - 4.0;
    fold = (bones.y - 2.0) / 8.0;
    if (size > 2.4 && abs(bones.y - 1.0) > 0.5 && (part < 1.0 || part > 34.0))
    {
        // A trunk is lit as a round one: in a low sun each furrow would be a black slit in it.
        vec3 outward = vec3(position.x, 0.0, position.z);
        outward = normalize(vec3(dot(x.xyz, outward), dot(y.xyz, outward), dot(z.xyz, outward)) + 0.00001);
        worldNormal = mix(normalize(worldNormal), outward, 0.6 * smoothstep(0.8, 0.4, length(position.xz)) * smoothstep(0.6, 0.3, abs(normal.y)));
    }
    // By day each fir has a light side and a dark one, also in the shade of others: a wood in one green would be a wall.
    if (part > 0.9 && part < 1.9)
    {
        vec2 sight = normalize(root.xz - eye.xz + 0.0001);
        vec2 aside = vec2(-sight.y, sight.x);
        aside *= clamp(-8.0 * dot(sunWay.xz, aside), -1.0, 1.0);
        float side = smoothstep(-0.5, 0.9, dot(normalize(worldNormal.xz), aside - 0.3 * sight));
        float green = smoothstep(0.85, 1.1, painted.g / max(painted.r, 0.001)); // golden ones shine enough by themselves
        vec3 lit = mix(vec3(0.98, 0.9, 0.85), mix(vec3(1.5, 1.41, 1.1), vec3(1.14, 1.28, 1.08), low), green);
        painted.rgb *= mix(vec3(1.0), mix(mix(vec3(0.6, 0.5, 0.6), vec3(0.85, 0.89, 0.87), green), lit, side), 1.0 - night);
        painted.rgb = mix(painted.rgb, Brightness(painted.rgb) * vec3(0.5, 0.78, 0.47), 0.9 * night * (1.0 - green)); // by moonlight brown ones would be dead
    }
    float charred = 0.0; // the land around it, which is the darkest there is
    vec3 soil = vec3(0.0);
    if (night * hasGround > 0.0 && size < 2.4)
        soil = ToLight(textureLod(groundColours, (root.xz - groundArea.xy) / groundArea.zw, 0.0).rgb);
    if (soil.g > 0.0 && bones.w < 127.5) // but embers glow
    {
        charred = smoothstep(2.4, 1.6, size) * smoothstep(0.6, 0.72, soil.b / max(soil.g, 0.01)) * smoothstep(0.3, 0.18, soil.g);
        grassy = max(grassy, charred);
    }
    // A low sun gilds the turf, and dark ferns in it would be holes.
    float gilded = low * (1.0 - night) * grassy * hasGround * step(1.15 * painted.b, painted.g) * step(0.95 * painted.r, painted.g);
    if (gilded > 0.0)
    {
        vec3 turf = ToLight(textureLod(groundColours, (root.xz - groundArea.xy) / groundArea.zw, 0.0).rgb);
        float bright = max(Brightness(painted.rgb), 0.01);
        painted.rgb = mix(painted.rgb, mix(painted.rgb / bright, turf / max(Brightness(turf), 0.01), 0.65) * max(bright, 1.2 * Brightness(turf)), gilded);
    }
    worldNormal = mix(normalize(worldNormal), vec3(0.0, 1.0, 0.0), 0.75 * night * grassy);
    float sinks = smoothstep(0.9, 0.7, painted.b / max(painted.g, 0.01)) * smoothstep(2.3, 1.8, painted.r / max(painted.g, 0.01));
    sinks = 0.85 * night * grassy * max(sinks, smoothstep(14.0, 34.0, distance(root, eye))); // far ones would be blotches
    painted.rgb = mix(painted.rgb, Brightness(painted.rgb) * vec3(0.98, 1.06, 0.75), 0.5 * sinks);
    painted.rgb *= mix(1.0, clamp(pow(0.07 / max(Brightness(painted.rgb), 0.01), 0.8), 0.25, 1.2), sinks); // ears stay a little lighter than their stalks
    painted.rgb *= 1.0 - 0.72 * night * charred; // or tufts would be of ash there, and flowers of paper
    if (effects.y == 0.0)
        grassy = max(grassy, 0.7 * smoothstep(3.2, 2.4, size)); // so does a haystack, which has no leaves either
    // Twigs that lie in the grass are hardly darker than it: in black, with blades before them, they would be cracks in the picture.
    if (effects.y == 0.0 && soil.g > 0.0)
    {
        float lying = night * (1.0 - charred) * smoothstep(0.8, 0.4, world.y - root.y) * smoothstep(0.5, 0.35, soil.b); // on snow a track is a hollow
        float least = 0.75 * Brightness(soil);
        painted.rgb *= mix(1.0, max(least / max(Brightness(painted.rgb), 0.005), 1.0), lying);
        grassy = max(grassy, lying);
    }
#endif
    vec4 shine = Row(at + 1);
    glow = vec4(shine.rgb * max(shine.a, 0.0), bones.w > 127.5 ? (bones.w - 127.0) * (1.0 / 128.0) : mod(bones.w, 64.0) * (-1.0 / 63.0));
#ifdef STONE
    stone = vec4(position * length(x.xyz), isStone ? 2.0 - colour.a : 0.0);
    raised = position.y / max(Row(at + 2).z, 0.1);
    hue = tint.rgb / max(Brightness(tint.rgb), 0.01);
#endif
#endif
#endif
}
