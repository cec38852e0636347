// A wall has one colour, and a light and a dark side. The sun's gold and the sky's blue only tint it, or it would be a patchwork.
vec3 Tempered(vec3 normal)
{
    vec3 noon = mix(vec3(1.15, 1.17, 1.26), vec3(0.96, 0.99, 1.06), smoothstep(0.4, 0.6, cliff.g)); // snow stays white
    vec3 sunny = mix(noon, mix(vec3(0.5, 0.55, 0.66), vec3(0.37, 0.42, 0.6), low), smoothstep(0.0, 0.3, low)); // a low sun shines straight on walls, and would make paper of them
    // Before the evening's sky dark rock is slate, not soot, and pale rock no lighter than where the sun reaches it.
    vec3 slate = mix(vec3(2.05, 1.68, 1.5), vec3(0.86, 0.68, 0.54), smoothstep(0.1, 0.25, cliff.g));
    vec3 shaded = mix(vec3(0.97, 0.94, 0.92), slate, smoothstep(0.3, 0.95, low));
    // What the sun only grazes is dimmed no more than it is lit, or there would be olive faces among blue ones.
    vec3 day = mix(shaded, sunny, smoothstep(-0.08 * low, mix(0.3, 0.24, low), -dot(normal, sunWay)));
    return mix(day, vec3(1.0), night) * (1.0 - 1.2 * night * (1.0 - night)); // from dusk on a wall stands dark before the sky
}

uniform sampler2D brokenStone;

// Each face has broken into a few large ones, along joints of its own. From afar one hardly sees them: the wall is one mountain.
float Hewn(inout vec3 normal, vec3 face, float away)
{
    vec2 at = vec2(abs(face.x) > 1.07 * abs(face.z) ? worldPosition.z : worldPosition.x, worldPosition.y);
    if (cliff.a > 0.998)
        at.x += 0.5 * sin(5.0 * worldNormal.x + 8.0 * worldNormal.z) * at.y; // on the slope behind normals aren't those of a face
    vec4 blows = texture(brokenStone, at / 24.0);
    float near = smoothstep(30.0, 8.0, away);
    if (near > 0.0)
        blows = mix(blows, 0.7 * blows + 0.3 * texture(brokenStone, at / 7.0 + 0.3), near);
    float shown = mix(1.0, 0.35, smoothstep(30.0, 100.0, away));
    vec3 aside = normalize(cross(vec3(0.02, 1.0, 0.03), normal));
    vec2 lean = blows.rg * 2.0 - 1.0;
    float grazed = smoothstep(0.04, 0.5, abs(dot(normal, sunWay))); // some plates in full sun beside others in the shade would be stains
    normal = normalize(normal + 0.3 * shown * grazed * (lean.x * aside + lean.y * cross(normal, aside)));
    return shown * (0.6 * (blows.b - 0.5) + 0.2 * (blows.a - 0.5));
}

// Here and there frost has split it: a crisp line that leans, bends a few times and ends, with one light edge.
float Split(vec2 at, float pixel)
{
    const float apart = 3.4;
    float across = (at.x + 0.12 * at.y) / apart;
    float strip = floor(across);
    float own = fract(strip * 0.618 + 0.2);
    float level = at.y * 0.55 + 5.0 * own;
    float joint = floor(level);
    float bend = mix(fract(joint * 0.618 + own), fract(joint * 0.618 + own + 0.618), fract(level));
    float beside = (across - strip - 0.3 - 0.2 * bend - 0.2 * own) * apart; // metres
    float run = fract(at.y * (0.06 + 0.03 * own) + own * 7.3);
    float wide = 0.16 * smoothstep(0.0, 0.2, run) * smoothstep(0.5, 0.25, run) * step(0.6, fract(own * 7.7)); // a few: many alike would be a pattern
    wide = min(wide, 0.02 + 6.0 * pixel);
    float blur = 0.008 + pixel;
    float dark = clamp((wide - abs(beside)) / blur, 0.0, 1.0);
    float chipped = clamp((1.6 * wide - abs(beside - wide)) / blur, 0.0, 1.0) * (1.0 - dark);
    return 0.14 * chipped - 0.6 * dark;
}

// Broad beds pass into one another, and water has left dark streaks on them. With an edge each would be the mark of a tide.
float Weathered(vec3 at, float along, float tones)
{
    vec4 fall = textureLod(grain, vec2(along * 0.045, at.y * 0.006), 0.0);
    float level = (at.y + dot(at.xz, vec2(0.1, -0.07)) + 6.0 * fall.b) / 6.5;
    float bed = floor(level);
    float tone = mix(fract(bed * 0.618), fract(bed * 0.618 + 0.618), smoothstep(0.0, 1.0, level - bed)) - 0.5;
    float streaked = cliff.a > 0.998 ? 0.2 : 0.04; // on the slope behind they would be a curtain
    return 1.0 + tones * (0.2 * tone - streaked * smoothstep(0.5, 0.66, fall.r));
}

// Rust and lichen lie on a wall in patches as large as a house, higher than wide: in one tone it would be concrete. They run over all
// faces alike, whichever way each looks, or one block would be orange among grey ones.
vec3 Stained(vec3 at)
{
    vec4 wide = textureLod(grain, at.xz * 0.011 + at.y * vec2(0.005, -0.004), 3.0);
    float rust = smoothstep(0.44, 0.62, wide.r);
    float lichen = smoothstep(0.5, 0.66, wide.a) * (1.0 - rust);
    vec3 stained = mix(mix(vec3(0.95, 0.98, 1.02), vec3(1.12, 1.03, 0.93), rust), vec3(1.06, 1.08, 0.98), lichen);
    return mix(stained, vec3(Brightness(stained)), night);
}

// From a few steps on a face takes much of its light from the side of the mountain to which it belongs: with a light of its own for
// each, a wall would be camouflage by moonlight and below a low sun. "thin" is how much one sees it from its edge.
vec3 Joined(vec3 normal, float upright, float thin, float away)
{
    float share = mix(mix(0.4, 0.55, smoothstep(25.0, 70.0, away)), 0.6 - 0.25 * night, max(0.7 * low, night)) * mix(0.5, 1.0, upright);
    return normalize(mix(normal, mass, max(share * smoothstep(6.0, 22.0, away), 0.95 * thin)));
}

// What weather has made of bare rock. It has faces of its own; the slabs on them only differ a little in tone, where one is near enough.
vec3 Cliff(inout vec3 normal)
{
    vec3 at = worldPosition;
    float away = distance(at, eye);
    float pixel = 0.9 * max(length(dFdx(at)), length(dFdy(at))); // a crack narrower than that only darkens it, or it would have steps
    // Seen from before, whichever way the wall looks. Many look exactly half way between both.
    float along = abs(normal.x) > 1.07 * abs(normal.z) ? -at.z * sign(normal.x) : at.x * sign(normal.z);
    float dab = 0.0; // strokes of a brush cost something only where they are seen
    if (away < 40.0)
        dab = (texture(strokes, vec2(along * 0.13, at.y * 0.19)).r - 0.42) * (1.0 - away * 0.025);
    float upright = smoothstep(0.75, 0.55, normal.y);
    // Whatever one sees from its edge would be a bright splinter at any hour.
    vec3 face = cross(dFdx(at), dFdy(at));
    face /= max(length(face), 0.0000001);
    float aslant = abs(dot(face, at - eye)) / away;
    float thin = smoothstep(0.36, 0.16, min(abs(dot(normal, at - eye)) / away, aslant)) * smoothstep(6.0, 16.0, away);
    thin *= 1.0 - smoothstep(0.4, 0.6, cliff.g) * smoothstep(72.0, 52.0, away); // but near cushions of snow stay white
    float narrow = smoothstep(0.6, 0.3, aslant) * smoothstep(6.0, 16.0, away) * smoothstep(0.9, 0.7, abs(dot(face, normal))); // such faces are lit as if they looked another way
    normal = Joined(normal, upright, thin, away);
    normal = normalize(normal + sunWay * (max(0.9 * narrow, 0.7 * thin) * max(-dot(normal, sunWay), 0.0)));
    float light = 1.1 - 0.4 * max(dot(normal, sunWay), 0.0) + 0.3 * dab;
    float shown = smoothstep(170.0, 100.0, away) * smoothstep(0.84, 0.66, normal.y);
    if (shown > 0.0)
    {
        float tones = smoothstep(55.0, 20.0, away); // from afar, bands that run over several faces would make panes of glass of them
        light *= mix(1.0, Weathered(at, along, tones), shown);
        // The slope behind has broken in large faces, too, or it would be a blank between two rocks.
        if (cliff.a <= 0.998 && tones > 0.0)
        {
            vec3 hewn = Angular(vec2(along + 0.4 * at.y, 0.5 * at.y) / 5.5);
            light *= 1.0 + 0.2 * shown * tones * (hewn.y - 0.7 * hewn.z);
        }
        float worn = Split(vec2(along, at.y) / 1.7, pixel / 1.7) + Hewn(normal, face, away) * shown;
        // In the shade that is all one sees of a face, or it would be a bare box.
        float shaded = smoothstep(0.3, 0.0, -dot(normal, sunWay)) * smoothstep(90.0, 45.0, away);
        light *= max(1.0 + shown * mix(1.6 + 1.1 * shaded, 1.0, night) * worn, 0.42); // what light finds its way in makes a crack brown, not black
    }
    // Of snow or turf on a ledge one sees no more than a line, which is nearly as light as rock.
    light *= mix(1.0, clamp(0.2 / max(cliff.g, 0.01), mix(0.65, 0.85, night), 1.0 + 0.6 * night), thin * (1.0 - upright));
    // Far ledges would be a dotted line, and a bare top in the sun a lid that somebody has put there.
    light *= 1.0 - (0.34 - 0.2 * night) * smoothstep(30.0, 80.0, away) * smoothstep(0.4, 0.9, normal.y);
    float bare = step(0.998, cliff.a) * smoothstep(0.62, 0.5, cliff.g);
    light *= 1.0 - (0.4 - 0.2 * night) * bare * smoothstep(5.0, 14.0, away) * smoothstep(0.5, 0.85, worldNormal.y);
    return light * Stained(at) * Tempered(normal);
}

// Where a wall meets the ground it is damp, and earth, grass or snow lies against it here high and there low, or it would end
// in a ruled line.
void Foot(inout vec3 paint, inout vec3 normal)
{
    const float highest = 5.0;
    vec3 at = worldPosition;
    float away = distance(at, eye);
    if (cliff.a < 0.999 || away > 110.0 || distance(mass, worldNormal) < 0.001)
        return;
    vec2 before = at.xz + 1.3 * normalize(worldNormal.xz + vec2(0.0001));
    float high = at.y - Surface(before).x;
    if (high > highest)
        return;
    vec3 slope = Surface(at.xz);
    high = max(high - 0.25, at.y - slope.x); // it rises towards a wall, and under it farther still
    float shown = smoothstep(110.0, 80.0, away);
    vec4 waves = textureLod(grain, at.xz * 0.11, 0.0);
    // A bare slope climbs it in triangles. It comes out of that as out of dust, or their edge would be that of a saw.
    float dusty = shown * smoothstep(2.8, 0.3, at.y - slope.x + 0.8 * (waves.r - 0.5)) * smoothstep(0.012, 0.004, GroundColour(before).a);
    float upright = smoothstep(0.8, 0.55, worldNormal.y); // on top of a rock either would be a pale lid
    dusty *= upright;
    paint *= 1.0 + 0.45 * dusty;
    normal = normalize(mix(normal, vec3(slope.y, sqrt(max(1.0 - dot(slope.yz, slope.yz), 0.0)), slope.z), dusty));
    paint *= 1.0 - shown * (1.0 - dusty) * (0.18 * smoothstep(highest, 0.0, high + 2.0 * waves.b) + 0.36 * smoothstep(0.7, 0.05, high - 0.4 * waves.g)); // a higher dark band would be soot
    float heap = 0.08 + 0.12 * smoothstep(0.45, 0.65, waves.r); // higher ones would be tongues of grass
    if (high > heap + 0.2)
        return;
    heap += 0.3 * (Angular(at.xz * 0.9).x - 0.5); // in straight pieces, or snow would be torn paper
    float blur = 0.03 + 0.002 * away;
    vec4 found = GroundColour(before);
    // None lies along the slope that climbs a cleft: it would be a bright stripe between two rocks.
    float lies = shown * smoothstep(blur, -blur, high - heap) * smoothstep(0.004, 0.012, found.a);
    vec3 soil = found.rgb;
    lies *= max(upright, smoothstep(0.4, 0.7, soil.b)); // but snow does
    paint = mix(paint, soil * mix(vec3(0.5), vec3(0.8, 0.9, 1.0), smoothstep(0.4, 0.7, soil.b)), lies);
    normal = normalize(mix(normal, vec3(worldNormal.x, 1.6, worldNormal.z), lies));
}
