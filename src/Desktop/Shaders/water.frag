#version 330
in vec3 worldPosition;
in vec3 worldNormal; // how the water flows along x and z; between them its depth
centroid in vec4 painted; // its last part is how fast it gets deeper, in metres a metre
centroid in vec4 glow;

uniform float time;
uniform sampler2D grain;
uniform sampler2D mirror; // what stands around, seen from below the water
uniform mat4 toMirror;
uniform vec2 mirrorHeight; // for which surface it was drawn, and whether it was

out vec4 result;

//#include light
//#include lit

// The light that ToScreen has made a colour of, nearly.
vec3 FromScreen(vec3 colour)
{
    vec3 soft = pow(colour, vec3(2.2));
    vec3 b = 1.1 - 0.85 * soft;
    return (sqrt(b * b + 0.8 * soft) - b) * 2.5;
}

// Here and there something stirs calm water: a ring widens and is gone. How the surface leans there.
vec2 Stirred(vec2 place)
{
    const float span = 3.2;
    vec2 cell = floor(place / span);
    float own = fract(sin(dot(cell, vec2(12.99, 78.23))) * 4375.5);
    float turn = time * 0.2 + own;
    if (fract(own * 31.0 + 0.618 * floor(turn)) > 0.3)
        return vec2(0.0);
    float age = fract(turn);
    vec2 from = place - (cell + 0.5 + 0.15 * (vec2(own, fract(own * 57.0)) - 0.5)) * span;
    float far = length(from);
    float wave = far - 1.15 * age;
    return from / max(far, 0.01) * (sin(wave * 24.0) * exp(-70.0 * wave * wave) * 0.3 * (1.0 - age) * min(age * 8.0, 1.0));
}

void main()
{
    float depth = worldNormal.y;
    float bank = painted.a;
    vec2 place = worldPosition.xz;
    // Ground and water meet in long straight lines, because both are flat between corners a step apart. The water ends in bays of a
    // few spans before them.
    float lapped = depth / max(min(bank, 0.4), 0.03);
    depth -= min(bank, 0.4) * (0.7 * texture(grain, place * 0.09).b + 0.35 * texture(grain, place * 0.31).r);
    if (lapped <= 0.0)
        discard;
    // Sand before it is dark and wet as far as the last wave has come, and pebbles lie there.
    float wet = 0.42 * smoothstep(0.0, 0.7, lapped - 0.5 * texture(grain, place * 0.4).r);
    float pebble = smoothstep(0.56, 0.7, texture(grain, place * 0.45).b) * smoothstep(40.0, 15.0, distance(worldPosition, eye));
    depth = max(depth, 0.0);
    vec2 flow = worldNormal.xz;
    float speed = length(flow);
    // Two layers that drift apart, and both run with the stream. Each runs a little way and begins again while the other is
    // seen: neighbours don't flow alike, and would tear them to shreds in the end.
    float run = fract(time * 0.45);
    float again = fract(run + 0.5);
    vec2 at = place * 0.17 + vec2(0.008, 0.005) * time;
    vec2 first = mix(texture(grain, at - flow * (run * 0.36)).rg, texture(grain, at - flow * (again * 0.36)).rg, abs(1.0 - 2.0 * run));
    vec2 second = texture(grain, place * 0.45 - vec2(0.011, -0.007) * time).gr;
    // Shallow water is calm.
    vec3 toEye = eye - worldPosition;
    float away = length(toEye);
    toEye /= away;
    vec2 slope = (first + second - 1.0) * (0.1 + 0.08 * clamp(depth * 0.6, 0.0, 1.0) + 0.08 * speed) / (1.0 + away * 0.012);
    if (away < 35.0)
        slope += Stirred(place) * (smoothstep(0.08, 0.25, depth) * smoothstep(0.3, 0.05, speed) * smoothstep(35.0, 20.0, away));
    vec3 normal = normalize(vec3(slope.x, 1.0, slope.y));

    vec3 light = skyLight + sunColour * max(-sunWay.y, 0.0) * 0.5;
    // One sees the bottom at the rim and a deep colour in the middle, also of a pool that is only as deep as a knee: it would be a grey pane.
    // By moonlight its shallows are deep blue: any green would be a part of the meadow beside them.
    vec3 shallow = mix(mix(vec3(0.1, 0.3, 0.27), vec3(0.015, 0.13, 0.18), smoothstep(0.1, 0.65, depth)), vec3(0.015, 0.08, 0.16), night);
    vec3 colour = mix(shallow, vec3(0.012, 0.07, 0.12), smoothstep(mix(0.7, 0.0, night), mix(2.2, 1.3, night), depth)) * light;
    float clear = 2.4 * depth;
    float solid = 1.0 - exp(-mix(clear * sqrt(clear), 6.0 * depth, night));

    // Of what it mirrors it keeps most of its own colour, and all ripples mirror nearly as much, or it would be confetti.
    vec3 calm = normalize(vec3(0.4 * slope.x, 1.0, 0.4 * slope.y));
    // By night a pond below dark banks would be a hole: its ripples catch what sky there is. Before the moon water stays dark, so that its path shines.
    float unlit = night * smoothstep(0.3, -0.1, dot(normalize(toEye.xz), -normalize(sunPlace.xz + vec2(0.0001))));
    float mirrored = 0.03 + 0.68 * pow(1.0 - max(dot(calm, toEye), 0.0), 3.0 - 1.4 * unlit);
    vec3 way = reflect(-toEye, normal);
    way = normalize(vec3(way.x, max(way.y, 0.03), way.z));
    float known = mirrorHeight.y * smoothstep(0.8, 0.3, abs(worldPosition.y - mirrorHeight.x));
    vec3 around = vec3(0.0);
    if (known < 1.0)
    {
        // What lies low is the land on the other side, with its trees.
        float crowns = 0.08 + 0.4 * texture(grain, normalize(way.xz) * 0.6).r;
        float land = smoothstep(crowns + 0.05, crowns - 0.05, way.y);
        around = mix(Sky(way), skyLight * vec3(0.13, 0.20, 0.15), land * 0.75);
    }
    if (known > 0.0)
    {
        vec4 at = toMirror * vec4(worldPosition, 1.0);
        vec2 spot = at.xy / at.w * 0.5 + 0.5 + slope * vec2(0.1, 0.3);
        // Ripples draw each thing out towards the eye.
        vec3 seen = vec3(0.0);
        for (int i = -1; i <= 1; i++)
            seen += texture(mirror, clamp(spot + vec2(0.0, 0.022 * float(i)), 0.002, 0.998)).rgb;
        around = mix(around, min(FromScreen(seen / 3.0), 1.0), known);
    }
    around += horizon * (unlit * (0.3 + 10.0 * max(slope.x + slope.y, 0.0)));
    // What lies in a pool takes some of its colour, or brown rock would make it a grey pane.
    around = mix(around, Brightness(around) * vec3(0.5, 1.02, 1.25), 0.5 * smoothstep(1.4, 0.7, depth) * (1.0 - night));
    colour = mix(colour, around, mirrored);
    // Close to the land one sees the ground, however flat one looks.
    solid = max(solid, mirrored * smoothstep(0.0, 0.3, depth));
    // The sun lies on the water in sparks.
    float sparkle = pow(max(dot(way, sunPlace), 0.0), 130.0) * 3.0;
    if (sparkle > 0.01)
    {
        // Two ways across each other: one alone would be a raster of dots.
        vec2 turned = vec2(0.76 * place.x + 0.65 * place.y, 0.76 * place.y - 0.65 * place.x);
        float crests = texture(grain, place * 1.7 + slope * 2.0 + vec2(0.03, -0.02) * time).r + texture(grain, turned * 1.13 - vec2(0.01, 0.025) * time).g;
        sparkle *= smoothstep(1.12, 1.24, crests) * smoothstep(0.15, 0.4, depth);
    }
    // The moon does as a narrow path of slivers, or a lake would be ice. Far below a high one it ends, because nobody would see what shines there, and there is none before whoever has it at his back.
    vec3 aside = normalize(vec3(toEye.z, 0.0, -toEye.x));
    vec3 still = vec3(-toEye.x, toEye.y, -toEye.z);
    float ripple = slope.y + slope.x * 0.5;
    vec3 astray = still - sunPlace;
    float across = dot(astray, aside) + slope.x * 0.6;
    sparkle = mix(sparkle, step(0.0, dot(still.xz, sunPlace.xz)) * exp(-220.0 * across * across - 24.0 * astray.y * astray.y) * (0.1 + 0.36 * smoothstep(-0.012, 0.024, ripple)), night);
    colour += sunColour * sparkle;
    // Fires and lanterns on the shore lie there as a path of flat slivers, which the same ripples break as all that is mirrored.
    float broken = smoothstep(0.0, 0.012, ripple) * (1.0 - daylight);
    for (int i = 0; i < lampCount; i++)
    {
        vec3 to = lampPlaces[i].xyz - worldPosition;
        float far = length(to);
        vec3 off = still - to / far;
        across = dot(off, aside) + slope.x * 0.4;
        float glint = exp(-1800.0 * across * across - 45.0 * off.y * off.y) * clamp(1.5 - far / (lampPlaces[i].w * 4.0), 0.0, 1.0);
        glint *= broken * step(0.0, dot(still, to));
        colour += lampColours[i].rgb * glint * 0.2;
        solid = max(solid, min(glint, 1.0));
    }
    solid = min(solid + sparkle, 1.0);
    // By day waves draw a net of light on the bottom.
    float net = smoothstep(0.07, 0.0, abs(second.x - first.y)) * smoothstep(0.03, 0.15, depth) * smoothstep(0.7, 0.3, depth) * (1.0 - low) * (1.0 - night) * smoothstep(25.0, 10.0, away);
    net *= 0.22 * (1.0 - solid);
    solid += net;
    colour = mix(colour, vec3(0.42, 0.5, 0.4) * light, net / max(solid, 0.001));

    // One thin line of foam where it touches the land, torn into short soft pieces. Counted in metres from the land, because on a flat shore
    // a line of one depth would be a wide smear.
    float froth = first.x + second.y - 1.0;
    float shore = depth / max(bank, 0.03);
    float blur = max(fwidth(shore), 0.02);
    float lap = 0.2 + 0.05 * sin(time * 0.8 + first.y * 9.0) + 0.12 * froth;
    float thin = 0.05 + blur;
    float foam = smoothstep(thin, 0.0, abs(shore - lap)) * 0.08 / (0.03 + thin);
    // Along a steep bank it would draw the zigzag in which ground and water meet.
    foam *= 0.6 * smoothstep(0.46, 0.62, texture(grain, place * 0.21).r + 0.3 * froth) * (1.0 - 0.5 * night) * smoothstep(0.9, 0.5, bank) * smoothstep(45.0, 20.0, away);
    foam = max(foam, smoothstep(0.08, 0.42, froth) * min(speed, 1.0) * 0.1 * smoothstep(0.0, 0.05, depth));
    colour = mix(colour, vec3(0.75, 0.85, 0.85) * light * (1.0 + 0.4 * night), foam);
    solid = max(solid * smoothstep(0.0, 0.14, depth), foam);
    vec3 sand = mix(vec3(0.13, 0.1, 0.068), vec3(0.3, 0.28, 0.25), pebble) * skyLight;
    wet = max(wet, min(2.0 * wet, 0.8) * pebble) * (1.0 - solid) * smoothstep(0.3, 0.05, depth);
    result = vec4(ToScreen(Haze(mix(sand, colour, solid / max(solid + wet, 0.001)), worldPosition)), solid + wet);
}
