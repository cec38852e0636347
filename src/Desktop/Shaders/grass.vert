#version 330
layout(location = 0) in vec3 position; // across the blade, and how far its tip leans along x and z
layout(location = 1) in vec3 normal; // where it stands in its square; between them how it is turned
layout(location = 2) in vec4 kind; // its place in the order in which blades are left out, size, tone, and 1 for the tip

uniform vec4 squares[200]; // the first corner, how slowly grass grows thin with distance, and 0; for clumps on far hills their share, and up to where they are seen
uniform mat4 toClip;
uniform vec3 tips;
#ifdef HEATH
uniform vec4 heath; // the colour of heather, and how much of it there is
uniform sampler2D grain;
#endif

out vec3 lit;
out vec2 leaf; // across a row of blades, one for each, and how clearly one sees them

//#include light
//#include lit
//#include ground
//#include standing
//#include noise

const float farClumps = 20.0; // of a square, as in Grass

// Where grass stands thick: crooked drifts a step or two wide, without a pattern that the eye would find. Along x and z lies the
// way to their middle, in metres.
vec3 Drift(vec2 place)
{
    const vec2 ways[4] = vec2[](vec2(1.6, 0.7), vec2(-0.9, 2.1), vec2(1.9, -2.6), vec2(4.1, 2.3));
    vec3 found = vec3(0.0);
    for (int i = 0; i < 4; i++)
    {
        float along = dot(place, ways[i]) + 1.7 * float(i);
        found += vec3(cos(along) * ways[i] / dot(ways[i], ways[i]), sin(along));
    }
    return found;
}

void main()
{
    lit = vec3(0.0);
    leaf = vec2(0.0);
    vec2 corner = squares[gl_InstanceID].xy;
    vec2 root = corner + Turned(normal.xz, corner);
    float reach = squares[gl_InstanceID].w;
    float carried = step(1.0, reach); // a clump that carries a meadow on to the hills
    vec3 drift;
    if (carried > 0.0)
    {
        // Each square has its own, or their rows would be seen from the next hill.
        vec2 own = corner + floor(kind.r * farClumps) * vec2(3.7, 11.3);
        root = corner + 8.0 * vec2(Hash(own), Hash(own.yx + 5.0)) + normal.xz;
        drift = Drift(root * 0.3);
    }
    else
    {
        // Evenly spread it would be single spikes.
        drift = Drift(root);
        root += drift.xy * (kind.g < 0.235 ? 0.05 : mix(0.2, 0.4, smoothstep(0.32, 0.42, kind.g))); // short turf would have gaps between them
    }

    float away = distance(root, eye.xz);
    float close = smoothstep(15.0, 4.0, away); // where one sees single blades
    // Wind and rain have laid a meadow in long soft waves. Were each blade to lean and shine its own way, those at one's feet would be spikes.
    vec2 laid = sin(root * vec2(0.43, 0.37) + 1.5 * sin(root.yx * vec2(0.29, 0.25) + vec2(1.0, 2.0)));
    float tone = mix(kind.b, 0.5 + 0.3 * laid.x, 0.8 * close);
    vec4 ground = GroundColour(root);
    float thinned = mix(turf.z / (1.0 + away * away / squares[gl_InstanceID].z), 0.06, carried);
    float lawn = step(kind.g, 0.235); // short turf between the tufts, as thick where sheep graze as elsewhere
    float share = thinned * max(min(0.1 + 1.4 * ground.a, 1.0), lawn);
    float left = clamp((share - kind.r) / (0.3 * share), 0.0, 1.0) * clamp((turf.y - away) / (turf.y * 0.3), 0.0, 1.0);
    float tussock = smoothstep(0.80, 0.84, kind.g) * smoothstep(0.12, 0.35, ground.a);
    // Far tufts are few, so they are larger and paler, or nobody would see them.
    float coarse = smoothstep(4.0, 20.0, away);
    float drifted = mix(1.0, mix(0.65, 1.6, smoothstep(-1.5, 2.2, drift.z)), smoothstep(0.9, 0.5, ground.a)); // high meadows are even
    float height = turf.x * kind.g * drifted * max(ground.a * (1.35 - 0.35 * ground.a), 0.45 * tussock) * left * (1.0 + 0.8 * coarse);
    height *= smoothstep(0.1, 0.28, ground.a); // where nearly nothing grows single blades would be confetti
    // Of what has burnt only the thickest tufts are left, dry and brown: low stubble would be crumbs.
    float charred = smoothstep(0.66, 0.76, ground.b / max(ground.g, 0.01)) * smoothstep(0.12, 0.08, ground.g);
    height *= 1.0 - charred * smoothstep(0.78, 0.7, kind.g);
    // On dry ground tufts stand in clumps with earth between them: evenly sprinkled they would be a pattern on cloth.
    float dry = Parched(ground);
    float clumped = smoothstep(-0.5, 1.1, drift.z);
    height *= mix(1.0, clumped, dry);
    ground.rgb = Bared(ground.rgb);
    // Short turf covers all that is green, but neither ways nor fallen leaves.
    if (lawn > 0.0)
    {
        float bared = textureLod(groundTracks, (root - groundArea.xy) / groundArea.zw, 0.0).a * 3.0 - 1.5;
        height = 1.7 * turf.x * kind.g * mix(0.65, 1.0, ground.a) * left * clamp((26.0 - away) / 7.0, 0.0, 1.0);
        height *= step(0.007, ground.a) * smoothstep(0.86, 0.7, ground.b / max(ground.g, 0.01)) * max(smoothstep(0.7, 0.8, ground.g / max(ground.r, 0.01)), smoothstep(0.1, 0.25, ground.a)) * smoothstep(0.4, -0.2, bared);
        // Of one height it would be felt. Where hardly anything grows it ends at the earth between its clumps: low and thin it would be crumbs
        // on paint. A lawn is closed, however dry.
        height *= mix(1.6, 1.75, clumped) * smoothstep(0.0, 0.12, clumped + 0.2 * fract(kind.r * 61.0) - mix(-0.15, 0.2, dry * smoothstep(0.26, 0.16, ground.a)));
    }
    if (carried > 0.0)
    {
        // On all that is green, also where it is too steep for single blades.
        float bared = textureLod(groundTracks, (root - groundArea.xy) / groundArea.zw, 0.0).a * 3.0 - 1.5;
        float green = step(0.007, ground.a) * smoothstep(0.75, 0.6, ground.b / max(ground.g, 0.01)) * smoothstep(0.7, 0.85, ground.g / max(ground.r, 0.01)) * smoothstep(0.2, -0.4, bared);
        float grown = max(ground.a, 0.7 * green) * (1.0 - charred);
        height = turf.x * kind.g * (0.7 + 0.8 * fract(kind.r * 61.0)) * smoothstep(0.1, 0.4, grown) * smoothstep(-2.4, -0.4, drift.z + 2.0 * kind.r - 1.0);
        height *= clamp((squares[gl_InstanceID].z - kind.r) * 8.0, 0.0, 1.0) * smoothstep(0.15 * reach, 0.3 * reach, away) * smoothstep(reach, 0.8 * reach, away) * turf.z;
    }
    if (height < 0.02)
    {
        gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
        return;
    }
#ifdef HEATH
    float heather = heath.a * smoothstep(0.50, 0.60, textureLod(grain, root * 0.013, 0.0).a);
    height *= 1.0 - 0.3 * heather;
#endif
    vec3 surface = Surface(root);
    height *= smoothstep(0.66, 0.54, dot(surface.yz, surface.yz)); // as turf does, they end where rock is upright: there they would hang in the air
    height *= clamp(distance(vec3(root.x, surface.x + 0.3, root.y), eye) - 0.9, 0.0, 1.0); // before the lens a blade is a tree
    // On a slope one sees blades from their side, sheet above sheet: high ones would be combed straw. Short ones are calm turf.
    float steep = smoothstep(0.07, 0.28, dot(surface.yz, surface.yz));
    height *= 1.0 - 0.45 * steep * (1.0 - lawn) * (1.0 - carried);
    height *= mix(1.0, 0.8 + 0.6 * clumped, steep * lawn * (1.0 - dry)); // of one height it would be a pattern there
    height *= 1.0 + mix(-0.36, 0.36, smoothstep(-0.5, 0.7, laid.y)) * close * (1.0 - steep); // deep here and low there
    height = Lowered(height, root, surface.x);
    float high = kind.a;
    float broad = 1.0 + 0.4 * steep * lawn * close; // there one looks between them
    vec2 toEye = (eye.xz - root) / max(away, 0.01);
    float side = normal.y * 1.6;
    vec2 across = vec2(-toEye.y, toEye.x) * cos(side) + toEye * sin(side);
    vec2 aside = (1.0 - 0.3 * close) * across * position.x * min(mix(0.022, 0.021, lawn) / sqrt(thinned), 0.16) * mix(1.0, mix(0.3, 1.0, smoothstep(18.0, 60.0, away)), carried) * (0.55 + height * 1.2) * (1.0 + lawn * mix(1.7, 0.5, clumped)) * broad; // the shorter the broader, or one would see between them
    float slope = dot(surface.yz, aside) / sqrt(max(0.1, 1.0 - dot(surface.yz, surface.yz)));
    vec3 world = vec3(root.x + aside.x, surface.x - min(0.05, 0.2 * height) - slope, root.y + aside.y);
    float gust = Gust(root);
    if (high > 0.0)
    {
        // Blades bend the more the higher up.
        vec2 apart = root - focus.xz;
        float trodden = smoothstep(0.55, 0.1, length(apart)) * step(abs(focus.y - surface.x), 3.0);
        vec2 bend = position.yz * (1.0 + 0.7 * lawn * (1.0 - clumped)) * (1.0 - 0.35 * close) + 0.32 * close * (1.0 - 0.7 * steep) * laid + surface.yz * 0.7 + wind.xy * wind.z * (0.05 + 0.5 * gust) + normalize(apart + 0.001) * trodden * 1.2;
        world += vec3(bend.x * high, 1.0 - 0.7 * trodden - 0.25 * high * min(dot(bend, bend), 1.0), bend.y * high) * (height * high);
    }
    gl_Position = toClip * vec4(world, 1.0);
    leaf = vec2(position.x + 0.5, close * (1.0 - 0.5 * night));
    // It grows out of the ground's colour and is hardly lighter at its tip, or a meadow would be busier than who walks there.
    float near = max(clamp((turf.y - away) / (turf.y * 0.6), 0.0, 1.0), carried);
    vec3 light = mix(ground.rgb, tips * min(ground.g * 5.0, 1.0), 0.03 + 0.07 * ground.a)
        * (1.03 + 0.06 * coarse + (0.15 + 0.9 * coarse * (1.0 - ground.a) + 0.02 * ground.a + 0.34 * smoothstep(0.6, 0.95, ground.a) + lawn * mix(0.45, 0.75, clumped * (1.0 - dry))) * (1.0 - (0.55 + 0.15 * steep) * close) * (1.0 - 0.85 * night) * (1.0 - 0.55 * coarse) * tone + 0.1 * gust * wind.z);
    // Through thin snow comes last year's grass.
    float icy = smoothstep(0.35, 0.5, ground.b);
    light = mix(light, vec3(0.34, 0.25, 0.14) * (0.6 + 0.8 * kind.b), icy);
    light = mix(light, mix(ground.rgb * 0.4, vec3(0.085, 0.066, 0.046), 0.35 + 0.6 * kind.b), charred * (1.0 - night * (1.0 - smoke)));
#ifdef HEATH
    // As light as the ground from which it grows, and with half of its colour: brown blades on green turf would be stubs.
    vec3 heathy = heath.rgb * (Brightness(ground.rgb) / max(Brightness(heath.rgb), 0.01)) * (0.85 + 0.5 * kind.b);
    light = mix(light, heathy, (0.6 - 0.2 * night) * heather * mix(0.3, 0.8, ground.a));
#endif
    vec3 paint = high > 0.0 ? mix(ground.rgb * (1.0 - (0.15 + 0.1 * lawn + 0.09 * smoothstep(0.3, 0.8, ground.a)) * (1.0 - 0.4 * close) * near * (1.0 - 0.7 * coarse) * (1.0 - 0.5 * night)), mix(ground.rgb, light, near), high) : Foot(root, ground, away) * (1.0 - 0.1 * lawn * close * (1.0 - dry) * (1.0 - night));
    paint *= mix(1.0, mix(0.6, 0.7 + 0.6 * kind.b, high), carried * (1.0 - 0.6 * night)); // dark at the foot, or nobody would see them there
    paint *= 1.0 - 0.22 * dry * lawn * (1.0 - night); // pale on brown each would be a chip
    // A slope fills half the picture with one sheet: there lighter and darker turf run into each other.
    paint *= mix(vec3(1.0), mix(vec3(0.78, 0.86, 0.86), vec3(1.06, 1.04, 0.95), smoothstep(-1.8, 1.8, drift.z)), steep * (1.0 - 0.6 * night) * (1.0 - icy));
    float beneath = BelowFeet(vec3(world.x, surface.x + 0.25 * height * high, world.z));
    paint *= beneath; // tips hide the ground, so they are nearly as dark
    // Each blade asks a little beside itself, so that the edge of a shadow is soft.
    vec3 asked = high > 0.0 ? vec3(root.x + (kind.b - 0.5) * 0.4, surface.x + 0.15, root.y + side * 0.2) : world + vec3(0.0, 0.1, 0.0);
    // When the sun is low, tips catch what light there is, or a meadow in the shade would be a fur.
    float late = low * (1.0 - night);
    paint *= mix(1.0, high > 0.0 ? 0.94 + 0.24 * high : 1.0, late);
    // By night a meadow is one calm ground, from which flowers and fireflies stand out. Only beside the eye and on slopes
    // tips catch some light, or those would be bare walls. Single tufts on bare earth are as light as it is: they would be stubs.
    float beside = max(smoothstep(18.0, 7.0, away), 0.8 * smoothstep(0.04, 0.14, dot(surface.yz, surface.yz)) * mix(0.2, 1.0, smoothstep(22.0, 10.0, away))); // far ones would be fur
    paint *= mix(1.0, 0.78, night * near * (1.0 - beside) * min(high * 3.0, 1.0));
    paint = mix(paint, ground.rgb * (1.0 + 0.15 * high), 0.85 * night * (1.0 - smoke) * (1.0 - icy) * smoothstep(0.66, 0.76, ground.b / max(ground.g, 0.01)));
    rolling = Rolling(root, ground.rgb); // or blades on a bare slope would be lighter than it
    surface.yz += rolling;
    lit = Shown(paint, world, asked, surface) * (1.0 + 0.4 * high * beside * night * ground.a * kind.b * kind.b) + paint * sunColour * (0.04 * high * late * near)
        + Brightness(paint) * Brightness(horizon) * vec3(1.9, 0.95, 0.3) * (0.35 * high * late * near * kind.b * kind.b * (1.0 - smoke)); // the last gold
#ifndef DAY
    // What the moon shines on from the front would be one sheet, most of all a slope: there each blade has its own light, and a dark foot.
    float apart = night * (1.0 - smoke) * (1.0 - icy) * max(steep, 0.35) * smoothstep(24.0, 10.0, away);
    apart *= 1.0 - 0.9 * lawn; // short and broad as they are there, dark feet would be scales
    lit *= mix(1.0, high > 0.0 ? 0.88 + 0.22 * kind.b : 0.74, apart);
    float dim = night * (1.0 - smoke) * high * beneath;
    // Before the moon tips are silver.
    lit += vec3(0.0025, 0.005, 0.007) * (dim * near * max(dot(normalize(eye - world), sunWay) + 0.1, 0.0));
    // A few catch it whole, or a slope in the shade would be a wall.
    lit += vec3(0.007, 0.017, 0.022) * nightTint * (dim * high * beside * smoothstep(0.8, 1.0, kind.b));
    // In the shade they have a breath of the sky's blue, or there would be nothing to see before one's feet.
    lit += vec3(0.009, 0.022, 0.034) * nightTint * (dim * beside * (0.4 + 0.6 * kind.b) / (1.0 + 80.0 * Brightness(lit)));
#endif
}
