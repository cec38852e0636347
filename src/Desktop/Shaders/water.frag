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
    float wet = 0.5 * smoothstep(0.05, 0.4, lapped - 0.4 * texture(grain, place * 0.4).r);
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
    vec3 normal = normalize(vec3(slope.x, 1.0, slope.y));

    vec3 light = skyLight + sunColour * max(-sunWay.y, 0.0) * 0.5;
    // By moonlight its shallows are deep blue: any green would be a part of the meadow beside them.
    vec3 colour = mix(mix(vec3(0.09, 0.24, 0.23), vec3(0.015, 0.08, 0.16), night), vec3(0.012, 0.07, 0.12), 1.0 - exp(-depth * 1.8)) * light;
    float solid = 1.0 - exp(-depth * mix(1.9, 6.0, night));

    // Of what it mirrors it keeps most of its own colour, and all ripples mirror nearly as much, or it would be confetti.
    vec3 calm = normalize(vec3(0.4 * slope.x, 1.0, 0.4 * slope.y));
    float mirrored = 0.03 + 0.68 * pow(1.0 - max(dot(calm, toEye), 0.0), 3.0);
    vec3 way = reflect(-toEye, normal);
    way = normalize(vec3(way.x, max(way.y, 0.03), way.z));
    // What lies low is the land on the other side, with its trees.
    float crowns = 0.08 + 0.4 * texture(grain, normalize(way.xz) * 0.6).r;
    float land = smoothstep(crowns + 0.05, crowns - 0.05, way.y);
    vec3 around = mix(Sky(way), skyLight * vec3(0.13, 0.20, 0.15), land * 0.75);
    float known = mirrorHeight.y * smoothstep(0.8, 0.3, abs(worldPosition.y - mirrorHeight.x));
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
    colour = mix(colour, around, mirrored);
    // Close to the land one sees the ground, however flat one looks.
    solid = max(solid, mirrored * smoothstep(0.0, 0.3, depth));
    // The sun lies on the water in sparks.
    float sparkle = pow(max(dot(way, sunPlace), 0.0), 130.0) * 3.0;
    sparkle *= smoothstep(0.57, 0.63, texture(grain, place * 1.2 + slope * 2.0 + vec2(0.03, -0.02) * time).r) * smoothstep(0.15, 0.4, depth);
    // The moon does as a narrow path of slivers, or a lake would be ice.
    vec3 aside = normalize(vec3(toEye.z, 0.0, -toEye.x));
    vec3 still = vec3(-toEye.x, toEye.y, -toEye.z);
    float ripple = slope.y + slope.x * 0.5;
    vec3 astray = still - sunPlace;
    float across = dot(astray, aside) + slope.x * 0.6;
    sparkle = mix(sparkle, exp(-220.0 * across * across - 4.0 * astray.y * astray.y) * (0.12 + 0.5 * smoothstep(-0.004, 0.012, ripple)), night);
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

    // One thin line of foam where it touches the land, here and there a second one behind it, and foam on what flows. Counted in
    // metres from the land, because on a flat shore a line of one depth would be a wide smear.
    float froth = first.x + second.y - 1.0;
    float shore = depth / max(bank, 0.03);
    float blur = max(fwidth(shore), 0.02);
    float lap = 0.13 + 0.04 * sin(time * 0.8 + first.y * 9.0) + 0.16 * froth;
    float soft = 0.09 + blur; // with hard edges it would be scraps of paper
    float foam = smoothstep(lap + soft, lap - soft, shore) * smoothstep(0.0, soft, shore);
    float behind = shore - 3.2 * lap - 0.25;
    foam = max(foam, 0.4 * smoothstep(soft, 0.0, abs(behind)) * smoothstep(-0.02, 0.08, froth));
    // Along a steep bank it would draw the zigzag in which ground and water meet.
    foam *= (0.1 + 0.56 * smoothstep(0.42, 0.56, texture(grain, place * 0.21).r)) * (1.0 - 0.2 * night) * smoothstep(0.9, 0.5, bank) * smoothstep(60.0, 25.0, away);
    foam = max(foam, smoothstep(0.12, 0.26, froth) * min(speed, 1.0) * 0.1 * smoothstep(0.0, 0.05, depth));
    colour = mix(colour, vec3(0.75, 0.85, 0.85) * light * (1.0 + 1.2 * night), foam);
    solid = max(solid * smoothstep(0.0, 0.14, depth), foam);
    vec3 sand = mix(vec3(0.07, 0.052, 0.034), vec3(0.3, 0.28, 0.25), pebble) * skyLight;
    wet = max(wet, min(2.0 * wet, 0.8) * pebble) * (1.0 - solid) * smoothstep(0.3, 0.05, depth);
    result = vec4(ToScreen(Haze(mix(sand, colour, solid / max(solid + wet, 0.001)), worldPosition)), solid + wet);
}
