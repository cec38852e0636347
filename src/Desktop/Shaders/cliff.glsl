const float Planes = 37.0; // metres after which they repeat

float ledged = 0.0; // 1 for the worn edge of a ledge

// What weather has made of a wall. Lichen and rust each cover whole planes.
vec3 Cliff(inout vec3 normal)
{
    vec3 at = worldPosition;
    float away = distance(at, eye);
    // Seen from before, whichever way the wall looks. Each side has stones of its own.
    vec2 face = vec2(abs(worldNormal.x) > 1.07 * abs(worldNormal.z) ? at.z : at.x, at.y);
    vec2 drawn = face * vec2(0.027, 0.0035); // across all stones: with stains of its own each would have another colour
    if (cliff.a > 0.998)
        face += vec2(7.0, 5.0) * sin(5.0 * worldNormal.x + 8.0 * worldNormal.z);
    // What leans back is measured along itself: seen from above each stone on a ledge would be a long stripe.
    if (cliff.a > 0.998 && worldNormal.y > 0.5)
    {
        float upright = length(worldNormal.xz) + 0.001;
        face.y = at.y * upright - dot(at.xz, worldNormal.xz) * worldNormal.y / upright;
    }
    // From some way off each face has much of its light from the side of the mountain to which it belongs, or a wall would be camouflage.
    // The farther the more: there the large forms lead, and no single face is a pale strip.
    float massed = (0.25 + 0.3 * night) * smoothstep(8.0, 35.0, away);
    normal = normalize(mix(normal, mass, mix(massed, 0.5, smoothstep(40.0, 120.0, away))));
    float shown = smoothstep(0.86, 0.7, normal.y);
    // It has broken along planes as large as a house, each with a light side and a dark one. From near only their light tells them, and no tone:
    // that would lie over the wall like panes of glass. Smaller stones are real blocks.
    vec3 aside = FromAside(at - eye);
    vec3 whole = normal;
    float far = smoothstep(35.0, 80.0, away);
    float light = Hewn(normal, face / Planes, mix(mix(1.0, 0.22, night), 0.6, far) * shown, mix(0.15, 0.55, far)); // stronger ones would be camouflage from afar, and by moonlight panes of glass on near faces
    light *= 1.0 + 0.7 * dot(normal - whole, aside);
    vec3 own = normalize(cross(dFdx(at), dFdy(at)));
    if (cliff.a > 0.998)
    {
        // What is too narrow for a light of its own still meets the front in a crisp edge, and worn tops are light.
        own *= sign(dot(own, eye - at)); // what one sees looks this way
        float seen = smoothstep(0.1, 0.25, dot(own, eye - at) / away); // a level top is seen from its side, and would be a dotted line
        own = (own - worldNormal) * seen;
        ledged = seen * smoothstep(0.12, 0.4, own.y) * smoothstep(110.0, 50.0, away);
        light *= 1.0 + 0.5 * ledged + 0.35 * dot(own * vec3(1.0, 0.3 * smoothstep(40.0, 15.0, away), 1.0), aside);
        // Between two rocks lies shade with an edge, which follows their planes: soft, it would be a smear.
        light *= (1.0 - 0.25 * shut) * (1.0 - 0.5 * smoothstep(0.4, 0.46 + 0.002 * away, shut + 0.4 * (0.9 - light)) * step(0.05, shut));
    }
    // Water draws them down the wall, so all of them are higher than wide.
    vec4 stains = textureLod(grain, drawn, 1.0);
    float chipped = 0.25 * (light - 1.0);
    float rust = smoothstep(0.46, 0.56, stains.r + chipped);
    float lichen = smoothstep(0.52, 0.6, stains.a + chipped) * (1.0 - rust);
    float wet = shown * smoothstep(0.57, 0.64, stains.g + chipped);
    vec3 bare = light * mix(mix(vec3(0.99, 0.99, 0.98), vec3(1.05, 1.0, 0.94), rust), vec3(1.02, 1.04, 0.95), lichen);
    return bare * mix(vec3(1.0), mix(vec3(0.78, 0.82, 0.72), vec3(0.78, 0.79, 0.81), barren), wet);
}

// Snow ends in bays, also where its rock has a straight edge: it would be paper otherwise. On an upright face there is none.
void LieOnLedges(inout vec3 paint, inout vec3 normal)
{
    vec3 at = worldPosition;
    vec4 waves = texture(grain, at.xz * 0.17 + at.y * vec2(0.05, 0.07));
    float lies = snowed + 0.5 * (waves.r - 0.4) + 0.3 * (waves.g - 0.5);
    lies -= 0.7 * smoothstep(0.3, 0.1, abs(dot(normalize(worldNormal), normalize(eye - at)))) * step(0.3, snowed) * smoothstep(3.0, 8.0, at.y - eye.y); // seen from its side it would be a chalk line
    float blur = 0.03 + Blur(lies);
    float white = smoothstep(0.5 - blur, 0.5 + blur, lies);
    paint *= 1.0 - 0.3 * smoothstep(0.3, 0.5, lies) * step(0.3, snowed); // wet beside it
    paint = mix(paint, vec3(0.72, 0.79, 0.87) * (0.86 + 0.14 * smoothstep(0.5, 0.7, lies)), white);
    normal = normalize(mix(normal, worldNormal + vec3(0.0, 0.6, 0.0), 0.8 * white));
}

// Where a wall meets the ground it is damp, and earth or grass lies against it here high and there low, or it would end
// in a ruled line.
void Foot(inout vec3 paint, inout vec3 normal)
{
    const float highest = 10.0; // up to where the ground's shade rises in it
    const float damp = 3.5;
    vec3 at = worldPosition;
    float away = distance(at, eye);
    if (cliff.a < 0.999 || away > 110.0 || distance(mass, worldNormal) < 0.001)
        return;
    vec2 before = at.xz + 1.3 * normalize(worldNormal.xz + vec2(0.0001));
    float high = at.y - Surface(before).x;
    if (high > highest)
        return;
    float shown = smoothstep(110.0, 80.0, away);
    vec4 waves = textureLod(grain, at.xz * 0.11, 0.0);
    float deep = smoothstep(highest, 0.0, high + 3.0 * waves.b);
    vec3 shade = 1.0 - vec3(0.5, 0.44, 0.34) * (shown * deep * deep);
    if (high > damp)
    {
        paint *= shade;
        return;
    }
    float within = smoothstep(damp, 0.5 * damp, high); // under the wall the ground may be as high as that, and would begin there with an edge
    vec3 slope = Surface(at.xz);
    high = max(high - 0.25, at.y - slope.x); // it rises towards a wall, and under it farther still
    // A bare slope climbs it in triangles. It comes out of that as out of dust, or their edge would be that of a saw.
    float dusty = shown * smoothstep(2.8, 0.3, at.y - slope.x + 0.8 * (waves.r - 0.5)) * smoothstep(0.012, 0.004, GroundColour(before).a);
    float upright = smoothstep(0.8, 0.55, worldNormal.y); // on top of a rock either would be a pale lid
    dusty *= upright * within;
    paint *= 1.0 + 0.45 * dusty;
    normal = normalize(mix(normal, vec3(slope.y, sqrt(max(1.0 - dot(slope.yz, slope.yz), 0.0)), slope.z), dusty));
    paint *= mix(shade, vec3(1.0), dusty) * (1.0 - shown * within * (1.0 - dusty) * 0.45 * smoothstep(1.0, 0.05, high - 0.7 * waves.g)); // a higher dark band would be soot
    float heap = 0.08 + 0.12 * smoothstep(0.45, 0.65, waves.r); // higher ones would be tongues of grass
    if (high > heap + 1.0)
        return;
    heap += 0.5 * (Angular(at.xz * 0.9).x - 0.5); // in straight pieces, as all that is drawn
    float blur = 0.03 + 0.002 * away;
    vec4 found = GroundColour(before);
    // None lies along the slope that climbs a cleft: it would be a bright stripe between two rocks.
    float lies = shown * smoothstep(blur, -blur, high - heap) * smoothstep(0.004, 0.012, found.a);
    lies *= upright * within * smoothstep(0.6, 0.4, found.b); // snow would be a white hem
    paint = mix(paint, 0.5 * found.rgb, lies);
    normal = normalize(mix(normal, vec3(worldNormal.x, 1.6, worldNormal.z), lies));
}
