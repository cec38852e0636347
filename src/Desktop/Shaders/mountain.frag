#version 330
in vec3 worldPosition;
in vec3 worldNormal;
in vec3 stone;
in vec3 lie;
uniform vec3 skyLight;
uniform sampler2D grain;
out vec4 result;

//#include light

void main()
{
    vec3 normal = normalize(worldNormal);
    vec3 way = worldPosition - eye;
    float away = length(way);
    // What falls from ridges draws streaks down the slope. They meet again after two columns.
    vec2 fall = vec2(lie.y * 0.5, worldPosition.y * 0.012 + worldPosition.x * 0.002);
    float streak = texture(grain, fall).r - 0.5;
    // Snow ends once on each way down, or it would have holes: on ridges early, and in a few gullies in a long point.
    float tongue = texture(grain, vec2(fall.x, 0.37)).a;
    float point = 1.0 - 2.0 * abs(fract(lie.y * 2.5 + tongue) - 0.5);
    float over = lie.x + 9.0 * (0.4 - lie.z) + 26.0 * (tongue - 0.45) * point;
    // Before it ends it gets thin, and rock comes through it along the way down: with one sharp rim it would be cut out of paper.
    float ribs = texture(grain, vec2(lie.y * 1.5, worldPosition.y * 0.008 + 0.2)).g;
    float lying = over + 34.0 * (ribs - 0.5) - 60.0 * smoothstep(-24.0, -31.0, lie.x);
    float snow = smoothstep(-2.0, 2.0, lying) * mix(0.8, 1.0, smoothstep(0.0, 14.0, lying));

    float nook = mix(0.7, 1.0, lie.z);
    float lit = smoothstep(-0.15, 0.85, dot(normal, FromAside(way))) * nook;
    float before = low * (1.0 - night) * smoothstep(0.3, 0.95, dot(way, sunPlace) / away); // the setting sun: there they are shapes
    lit *= 1.0 - 0.6 * before;

    vec3 rock = stone * (1.0 + 0.9 * streak) * (skyLight * (0.8 + 0.4 * normal.y) * nook + sunColour * lit);
    rock = mix(rock, dot(stone, vec3(0.5)) * mix(vec3(0.02, 0.04, 0.09), vec3(0.16, 0.26, 0.42), lit), night);
    // The nearest range is darker than the sky, and at night all of them, or their snow would hang there without a mountain.
    vec3 colour = Haze(rock, worldPosition) * (1.0 - mix(0.18 * smoothstep(260.0, 110.0, away), 0.45, night) * (1.0 - smoke));

    // Through all that air each ridge still has a side in the sun and one in the shade, or a mountain would be a flat sheet.
    colour *= mix(vec3(1.0), mix(vec3(0.76, 0.82, 0.93), vec3(1.15, 1.08, 0.99), smoothstep(0.1, 0.75, lit)), (1.0 - night) * (1.0 - smoke) * (1.0 - before));

    // Clouds are whiter, and it has a part of the sky's colour: as pale as paper it would be the first thing one sees.
    colour = mix(colour, FarSnow(min(1.2 * lit, 1.0)) * vec3(0.84, 0.9, 0.97), snow * mix(0.9, 0.7, smoothstep(100.0, 350.0, away)) * (1.0 - 0.3 * night) * max(1.0 - 3.0 * smoke, 0.0));

    // Haze lies in the valleys before them, and joins them with the land.
    // By moonlight it reaches higher: dark summits behind pale cliffs would hang in the air.
    float deep = exp2((mist.x - worldPosition.y) / mix(22.0, 60.0, night));
    vec3 air = Sky(normalize(vec3(way.x, 0.06 * away, way.z)));
    colour = mix(colour, air, mix(0.7, 0.95, night) * min(deep, 1.0) * smoothstep(haze.x, haze.x + 60.0, away) * (1.0 - night * smoke));
    // Air lies before them at a low sun, too: darker than the walls on this side of it they would be cut out of paper.
    colour = mix(colour, air, 0.25 * low * (1.0 - night) * (1.0 - smoke) * (1.0 - before));
    colour = mix(colour, mix(zenith, horizon, 0.3) * (0.55 + 0.5 * lit), 0.6 * before * (1.0 - smoke) * (1.0 - 0.5 * min(deep, 1.0)));
    // Over a dark ridge near firs would be pink spikes before the evening's sky.
    colour *= mix(vec3(1.0), vec3(0.66, 0.69, 0.86), low * (1.0 - night) * (1.0 - smoke) * smoothstep(300.0, 130.0, away));
    // By moonlight each is a dark shape before the sky from its foot to its summit, with a lighter side towards the moon and snow on both. Mist at
    // its foot makes it paler, but never as pale as the sky: the summit would hang there without a mountain. Before a sky that is nearly black
    // it is the paler one, or it would be a hole among the stars.
    if (night > 0.0)
    {
        float foot = min(exp2((mist.x + 20.0 - worldPosition.y) / 14.0), 1.0);
        vec3 behind = Sky(way / away);
        float form = mix(0.8, 1.15, smoothstep(0.25, 0.7, lit)) * (1.0 + 0.25 * snow);
        vec3 shape = behind * mix(mix(0.56, 0.76, smoothstep(110.0, 330.0, away)) * form, 0.88, 0.8 * foot);
        float black = smoothstep(0.06, 0.025, Brightness(behind));
        shape = mix(shape, (behind + 0.007 * mix(horizon / max(Brightness(horizon), 0.01), vec3(1.0), 0.5)) * form, black); // pure blue would shine
        colour = mix(colour, shape, night * (1.0 - smoke)); // red with fire they would glow
    }
    // By day summits rise out of smoke as dark shapes: as pale as the sky they would be ghosts.
    float risen = smoke * (1.0 - night) * (1.0 - min(deep, 1.0));
    if (risen > 0.0)
        colour = mix(colour, mix(Sky(way / away), air, 0.5) * (mix(vec3(0.38, 0.4, 0.43), mix(vec3(0.3, 0.36, 0.56), vec3(0.62, 0.66, 0.76), smoothstep(110.0, 330.0, away)), low) + (0.32 + 0.5 * streak) * lit), min(2.0 * risen, 0.9)); // in the evening in steps of tone, or they would be one wall; of the sky's colour alone a high one would be a pane of glass
    // Its dark side is darker than the sky behind it: a flank of the same tone would melt away, and its summit hang there.
    float most = Brightness(Sky(way / away)) * mix(mix(0.54, 0.66, smoothstep(110.0, 330.0, away)), 0.84, lit) * (1.0 - 0.25 * smoke - 0.12 * low);
    float melting = mix(0.3, 1.0, max(low, smoke)) * (1.0 - night) * (1.0 - snow) * (1.0 - min(deep, 1.0)) * max(1.0 - most / max(Brightness(colour), 0.001), 0.0);
    colour *= 1.0 - melting * vec3(1.0, 0.96, 0.82);
    result = vec4(ToScreen(colour), 1.0);
}
