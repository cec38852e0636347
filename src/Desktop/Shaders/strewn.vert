#version 330
layout(location = 0) in vec3 position; // around where it lies, in its own size; the height of a leaf is how far along it, and that of shade how dark it is
layout(location = 1) in vec3 normal; // where it lies in its square; between them a face's own tone
layout(location = 2) in vec4 kind; // its place in the order in which they are left out, size, tone, and 0 for stones, 1 for leaves, between them shade
layout(location = 3) in vec4 looks; // the way that a face does, 0 to 255

uniform vec4 squares[200]; // the first corner
uniform mat4 toClip;
uniform sampler2D grain;

out vec3 lit;
out float thick;

//#include light
//#include lit
//#include ground
//#include standing
//#include noise

const float inGroups = 14.5 / 90.0; // as in Strewn

void main()
{
    lit = vec3(0.0);
    thick = 1.0;
    bool isLeaf = kind.a > 0.75;
    bool isShade = !isLeaf && kind.a > 0.25;
    gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
    vec2 corner = squares[gl_InstanceID].xy;
    vec2 root = corner + Turned(normal.xz, corner);
    // Daisies stand together, some thirty in a place, and elsewhere there are none: single ones all over a meadow would be specks.
    bool isGathered = isLeaf && kind.r > inGroups && kind.b > 0.3 && Hash(corner + 9.0) < 0.3;
    if (isGathered)
        root = corner + 2.0 + 1.4 * (vec2(Hash(corner + 1.0), Hash(corner + 2.0)) - 0.5) + (root - corner - 2.0) * vec2(0.62, 0.48);
    vec4 ground = GroundColour(root);
    vec3 surface = Surface(root);
    vec3 up = vec3(surface.y, sqrt(max(0.01, 1.0 - dot(surface.yz, surface.yz))), surface.z);
    float away = distance(root, eye.xz);
    // Every few steps a stone with a tussock or two breaks a calm slope. Where grass is high nobody would see it.
    float group = 0.0, chosen = 0.0; // chance's choice for each group
    if (kind.r < inGroups)
    {
        float chance = Hash(corner + floor(kind.r * 18.0 + 0.1));
        float share = mix(mix(0.6, 0.2, smoothstep(0.4, 0.9, ground.a)), 0.95, smoothstep(0.96, 0.87, up.y));
        share *= mix(0.3, 1.5, smoothstep(0.42, 0.58, textureLod(grain, corner * 0.017, 0.0).r)); // with clearings between them
        group = step(chance, share * (1.0 - 0.6 * smoothstep(0.35, 0.5, ground.b))); // snow is calm
        chosen = fract(chance * 61.0);
    }
    bool isSteep = up.y < mix(0.74, ground.b > 0.35 ? 0.8 : 0.64, group); // out of snow bare walls rise
    bool isHot = ground.r > 2.0 * ground.g; // embers lie there
    if (IsCovered(root) || isSteep || isHot && isLeaf || group == 0.0 && (isShade || away > 16.0))
        return;

    // On a planted rock a stone would leave only its corners.
    if (group > 0.0 && !isLeaf && textureLod(groundContacts, (root - groundArea.xy) / groundArea.zw, 0.0).r > 0.05)
        return;
    // Each square leaves out others of them, or the same few would lie there again and again.
    float order = kind.r < inGroups ? kind.r : mix(inGroups, 1.0, fract((kind.r - inGroups) / (1.0 - inGroups) + Hash(corner + 5.0)));
    vec4 track = textureLod(groundTracks, (root - groundArea.xy) / groundArea.zw, 0.0);
    float within = track.a * 3.0 - 1.5;
    float trodden = smoothstep(-0.1, 0.2, within);
    vec3 paint = mix(isLeaf ? Bared(ground.rgb) : ground.rgb, ToLight(track.rgb), trodden);
    vec3 soil = paint;
    float snow = smoothstep(0.35, 0.5, paint.b);
    if (group > 0.0 && !isLeaf && snow > 0.5)
        return; // without a white cap a stone as large as those would be a puddle
    float green = smoothstep(0.05, 0.2, ground.a) * (1.0 - trodden) * (1.0 - snow);
    float parched = Parched(ground) * (1.0 - trodden) * (1.0 - snow);
    float lush = smoothstep(0.2, 0.65, ground.a) * green;
    // On bare earth leaves hold on where turf begins, and at trunks and stones, where it is darker than around them.
    float sheltered = 0.0;
    vec4 turfBeside = ground;
    if (isLeaf && lush < 1.0)
    {
        vec2 aside = 1.6 * vec2(cos(kind.g * 6.28), sin(kind.g * 6.28));
        vec4 here = GroundColour(root + aside), there = GroundColour(root - aside);
        float darker = 1.0 - 2.0 * Brightness(ground.rgb) / max(Brightness(here.rgb + there.rgb), 0.001);
        sheltered = max(smoothstep(0.15, 0.4, darker), smoothstep(0.1, 0.3, max(here.a, there.a) - ground.a));
        turfBeside = here.a > there.a ? here : there;
    }
    // They lie together, or they would be confetti.
    vec4 wide = textureLod(grain, root * 0.05, 0.0);
    float share = isLeaf
        ? mix((0.3 * sheltered + 0.2 * (1.0 - min(2.0 * smoke, 1.0))) * smoothstep(0.4, 0.55, wide.r), 0.15 + 0.75 * smoothstep(0.46, 0.58, wide.r), lush) * (1.0 - 0.6 * snow)
        : 0.09 + 0.12 * trodden + 0.5 * smoothstep(0.48 - 0.06 * trodden, 0.6, wide.b) * mix(1.0, 0.4, max(green * (1.0 - parched), snow));
    share += isLeaf ? 0.0 : 0.2 * parched; // between its clumps lies what else there is
    // Where all has burnt lie charcoal and twigs.
    float burnt = isLeaf ? 0.0 : min(2.0 * smoke, 1.0) * (1.0 - snow);
    float charred = burnt * smoothstep(0.12, 0.09, Brightness(soil)) * (1.0 - trodden);
    share += 0.4 * charred * smoothstep(0.42, 0.6, wide.r);
    // Feet have kicked it aside: it lies along the edges of a way. Below trees all is full of leaves.
    float litter = trodden * smoothstep(3.1, 3.7, ToLight(track.rgb).r / max(ToLight(track.rgb).b, 0.001)); // as in the ground's shader
    share *= mix(1.0, (isLeaf ? 0.15 : 0.6) + 1.35 * smoothstep(0.7, 0.2, within), trodden);
    float edge = isLeaf ? 0.0 : smoothstep(0.5, 0.15, abs(within)) * (1.0 - snow);
    share = max(share, 0.55 * edge);
    share = isLeaf ? mix(share, 0.45 + 0.5 * smoothstep(0.42, 0.6, wide.r), litter) : share;
    // From the edge of a way single tufts grow into it.
    bool isPaved = track.b > 0.72 * track.r; // or a shore
    if (isLeaf && isPaved && within > (group > 0.0 ? 0.2 : -0.4) && litter == 0.0 && snow < 0.5)
        return; // nothing grows through slabs, only tufts over their border
    bool isTuft = isLeaf && group == 0.0 && trodden > 0.3 && litter == 0.0 && !isPaved && kind.b > 0.3 && turfBeside.a > 0.25 && turfBeside.b < 0.6 * turfBeside.g
        && within + 0.4 * kind.b < mix(0.35, 0.95, smoothstep(0.42, 0.58, wide.b));
    share = isTuft ? 0.9 : share;
    bool isMeadow = ground.b < 0.6 * ground.g && ground.g > 0.85 * ground.r; // on ash and sand they would be scraps of paper
    bool isDaisy = isGathered && green > 0.9 && isMeadow && litter == 0.0 && ground.a < 0.62;
    share = isDaisy ? 1.0 : share;
    bool isBurnt = smoke > 0.25 && ground.b > 0.62 * ground.g;
    bool isStubble = isLeaf && group == 0.0 && isBurnt && trodden < 0.1; // all that fire has left of a meadow
    share = isStubble ? 0.9 * smoothstep(0.47, 0.56, wide.a) : share;
    share *= turf.z * clamp((min(16.0, turf.y) - away) / 6.0, 0.0, 1.0);
    float left = clamp((share - order) / 0.12, 0.0, 1.0);
    float wood = group * step(0.4, chosen) * step(chosen, 0.62) * step(green + snow, 0.15); // in place of a stone
    bool isTwig = group == 0.0 && charred > 0.5 && kind.b > 0.5;
    if (isTwig)
    {
        wood = 1.0;
        chosen = kind.b;
    }
    else if (isBurnt && (wood > 0.0 || isLeaf && group == 0.0 && !isStubble))
        return; // on ash both would be splinters
    if (group > 0.0)
    {
        left = clamp((min(36.0, turf.y) - away) / 8.0, 0.0, 1.0) * mix(1.0, max(smoothstep(0.6, 0.3, within), step(chosen, 0.25)), trodden) * (isLeaf ? 1.0 : max(step(chosen, 0.4 - 0.2 * lush), wood)); // most have none
        left *= clamp((distance(root, focus.xz) - 0.4) * 3.0, 0.0, 1.0); // nobody has grass growing through his legs
    }
    left *= clamp(distance(vec3(root.x, surface.x, root.y), eye) - 0.9, 0.0, 1.0);
    if (left <= 0.0)
        return;

    vec3 offset = position;
    float seen = 1.0 + 0.8 * smoothstep(8.0, 26.0, away); // far ones are larger, as far grass is
    float tilt = 0.4;
    vec3 way = looks.xyz / 127.5 - 1.0;
    if (isLeaf)
    {
        // On turf they lie in a rosette. On bare earth they are narrow and stand, and where many walk single ones have fallen.
        float fallen = max(max(litter, parched * step(kind.b, 0.6)), trodden * max(step(kind.b, 0.4), smoothstep(0.5, 0.7, within)));
        float along = position.y;
        vec3 standing = vec3(position.x * 0.4, along * 1.1, position.z * 0.4) * (0.07 + 0.17 * kind.g * kind.g);
        vec3 rosette = vec3(position.x, 0.1 + along * (1.3 - 0.8 * along), position.z) * (0.11 + 0.09 * kind.g);
        vec3 single = vec3(position.x, 0.2 + 0.3 * along * kind.b, position.z) * (0.05 + 0.04 * kind.g);
        single.xz += normalize(position.xz) * (0.15 + 0.25 * kind.g);
        offset = mix(mix(standing, rosette, green), single, fallen);
        if (group > 0.0)
        {
            vec2 spread = position.xz * (0.65 - 0.3 * snow) * (0.6 + 0.6 * along); // on snow their thin feet wouldn't be seen, and each blade would hover
            offset = vec3(spread.x, along * (1.5 - 0.65 * along) - 0.2 * snow, spread.y) * (seen * (0.2 + 0.24 * kind.g));
        }
        vec3 dry = mix(paint * 0.9, vec3(0.3, 0.22, 0.12) * (0.2 + 2.0 * Brightness(paint)), 0.25);
        paint = mix(mix(dry, paint * mix(vec3(0.74, 0.92, 0.74), vec3(1.35, 1.3, 0.92), kind.b), green), paint * mix(vec3(1.12, 0.9, 0.68), mix(vec3(1.9, 1.1, 0.5), vec3(2.0, 1.6, 0.6), fract(kind.b * 7.0)), litter), fallen) * (0.75 + 0.4 * along);
        if (isTuft)
        {
            offset = vec3(position.x * 0.42, along * 1.2, position.z * 0.42) * (0.1 + 0.12 * kind.g);
            paint = turfBeside.rgb * (0.7 + 0.45 * kind.b) * (0.7 + 0.55 * along);
        }
        if (isStubble)
        {
            offset = standing * vec3(1.0, 0.8, 1.0);
            paint = vec3(0.012 + 0.02 * kind.b * along);
        }
        if (isDaisy)
        {
            // Of its ten halves of leaves one is the stem, one the yellow heart, and eight are blunt petals: with five pointed ones it would be a star.
            int corner = gl_VertexID % 3;
            int face = gl_VertexID / 3 % 10;
            float high = 0.13 + 0.12 * kind.g;
            if (face != 1)
            {
                bool isHeart = face == 9;
                float turn = 0.785 * float(face - min(face, 1)) + 6.283 * kind.g + (isHeart ? 2.094 * float(corner) : 0.33 * float(2 * corner - 3));
                vec2 petal = vec2(cos(turn), sin(turn)) * (isHeart ? 0.38 : corner == 0 ? 0.0 : 1.0 - 0.14 * float(face & 1)); // all as long as one another would be a wheel
                vec2 own = vec2(cos(kind.b * 40.0), sin(kind.b * 40.0));
                float lean = 0.5 * dot(petal, (root - eye.xz) / max(away, 0.01)) + 0.35 * dot(petal, own); // seen from its edge it would be a scrap of paper, and all alike would be plates
                offset = vec3(petal.x, lean + (isHeart ? 0.2 : 0.0), petal.y) * (0.021 + 0.011 * kind.g + 0.001 * away) + vec3(0.0, high, 0.0);
                paint = (isHeart ? vec3(0.8, 0.5, 0.05) : corner == 0 ? vec3(0.72, 0.5, 0.12) : vec3(0.78, 0.78, 0.74) * (1.0 - 0.12 * float(face & 1))) * (1.0 + 0.5 * night);
            }
            else
            {
                vec2 aside = vec2(eye.z - root.y, root.x - eye.x) / max(away, 0.01) * (0.006 + 0.0011 * away);
                offset = corner == 2 ? vec3(0.0, high, 0.0) : vec3(aside.x, 0.0, aside.y) * (corner == 0 ? 1.0 : -1.0);
                paint = soil * mix(vec3(0.6, 0.8, 0.55), vec3(1.15, 1.3, 0.9), corner == 2 ? 1.0 : 0.0);
            }
        }
        if (group > 0.0)
        {
            // Darker than the ground at its foot, or nobody would see it from some steps on. Where little grows it is dry.
            vec3 grown = soil * (0.6 + 0.85 * kind.b) * mix(vec3(1.0), vec3(1.1, 0.95, 0.62), 1.0 - green);
            grown = mix(grown, vec3(0.19, 0.155, 0.105) * (0.4 + 0.6 * kind.b), (1.0 - green) * smoothstep(0.08, 0.04, Brightness(soil)) * (1.0 - 0.8 * night)); // on char it would be black and blue
            grown = isBurnt ? vec3(0.046, 0.037, 0.029) * (0.6 + 0.7 * kind.b) : grown; // by a pale sky it would be an agave
            paint = mix(grown * (0.45 + 0.75 * along), vec3(0.3, 0.22, 0.12) * (0.7 + 0.6 * along), snow);
        }
    }
    else if (isShade)
    {
        // Where a stone comes out of the ground.
        offset = seen * (0.16 + 0.2 * kind.g + 0.35 * chosen) * vec3(position.x, 0.0, position.z);
        thick = (0.85 - 0.25 * snow) * position.y;
        paint = soil * 0.25;
    }
    else
    {
        // A third of it lies in the ground. Snow lies on top.
        offset *= group > 0.0 ? vec3(1.0, 0.5 + 0.4 * kind.b, 1.0) * (seen * (0.16 + 0.2 * kind.g + 0.35 * chosen)) : vec3(0.035 + (0.11 + 0.07 * edge - 0.05 * charred) * kind.g * kind.g);
        vec3 stone = (0.08 + 0.8 * min(Brightness(paint), 0.2)) * mix(vec3(1.1, 1.0, 0.84), vec3(0.95, 1.0, 1.06), max(snow, green)) * (1.0 - 0.25 * green);
        stone = mix(mix(stone, paint, 0.4 * (1.0 - snow)) * (0.8 + 0.3 * kind.b), mix(stone, paint, 0.25 * (1.0 - snow) * (1.0 - 0.7 * green)), group);
        stone = mix(stone, paint * 0.5, 0.3 * snow); // as dark as in grass it would be a hole
        stone *= (0.8 + 0.4 * normal.y) * (0.62 + 0.5 * smoothstep(-0.2, 0.5, position.y));
        stone *= mix(1.0, mix(0.62, 1.08, smoothstep(0.3, 0.9, way.y)), group); // its sides part it from the turf
        stone *= mix(vec3(1.0), vec3(0.95, 0.85, 0.62), low * (1.0 - night) * (1.0 - snow) * (1.0 - 0.7 * green)); // or a violet sky would make slate of it
        stone = mix(stone, Brightness(stone) * vec3(1.0, 0.97, 0.96) * 0.45, burnt); // yellow or pale ones on ash would be scraps
        paint = mix(stone, paint * (0.66 + 0.16 * normal.y), snow * step(0.75, way.y)); // as light as the ground it would be a notch in the stone
        tilt = 0.7; // with all of it their shaded sides would be slate on warm earth
    }
    // By night what is small would flicker, white here and black there. Larger things are all that a bare slope has.
    if (!isShade)
        paint = mix(paint, soil * (isLeaf ? 1.0 : 0.85), (0.9 - (isLeaf ? 0.4 : 0.55) * group) * night);
    // It grows out of the ground's colour: with a dark foot it would be a stub that somebody has cut off.
    if (isLeaf && !isDaisy)
        paint = mix(paint, soil, 0.9 * max(1.0 - 2.5 * position.y, 0.0));
    tilt *= 1.0 - (0.85 - 0.35 * group) * night;
    tilt *= isLeaf ? 1.0 - 0.85 * low : 1.0; // on a slope in the shade single leaves would catch a low sun like scraps of gold
    if (wood > 0.0 && !isLeaf)
    {
        // A branch: bleached on sand and gravel, charred where all has burnt. Wide and black it would be a slit in the ground.
        vec2 along = vec2(cos(chosen * 400.0), sin(chosen * 400.0));
        float size = (0.45 + 0.5 * kind.g) * (isTwig ? 0.28 : 1.0);
        float black = min(2.0 * smoke, 1.0);
        vec2 lies = position.xz * vec2(size, (isShade ? 0.16 : 0.1) * (1.0 - 0.45 * black) * (isTwig ? 0.35 : 1.0));
        lies.y += 0.22 * lies.x * lies.x / size;
        offset = vec3(along * lies.x + vec2(-along.y, along.x) * lies.y, isShade ? 0.0 : (0.04 + 0.13 * position.y) * (isTwig ? 0.4 : 1.0)).xzy;
        if (!isShade)
            paint = mix(vec3(0.32, 0.26, 0.2) * (0.25 + 2.6 * min(Brightness(soil), 0.25)), soil * (isTwig ? 0.6 : 0.95), black) * (0.7 + 0.4 * normal.y) * (1.0 - 0.4 * night);
    }
    offset *= left;
    vec3 world = vec3(root.x, surface.x, root.y) + offset;
    if (isShade)
        world.y = Surface(world.xz).x + 0.015 + 0.002 * away;
    else
        world.y -= dot(up.xz, offset.xz) / up.y * (isLeaf ? 1.0 : 0.8); // a stone doesn't lie on a slope like a tile
    gl_Position = toClip * vec4(world, 1.0);
    if (isLeaf)
        up = normalize(up + tilt * way);
    else
        up = normalize(mix(up, way + way.y * vec3(up.x, 0.0, up.z) / up.y, tilt));
    lit = Shown(paint * BelowFeet(world), world, vec3(root.x, surface.x + 0.15, root.y), vec3(0.0, up.xz));
}
