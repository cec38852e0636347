#version 330
in vec3 way;
uniform float opacity;
uniform sampler2D clouds;
uniform sampler2D grain;
uniform vec2 drift; // how far they have turned around the zenith
uniform vec2 ahead; // where the camera looks to, over the ground
uniform vec3 clearHorizon; // without what lies in the air of a place
out vec4 result;

//#include light
//#include noise

// Rows of stars, and a pale band with more of them. Clouds hide little of that, or they would be holes in it.
vec3 Stars(vec3 look, float cover)
{
    vec2 field = look.xz / (look.y + 0.6) * 70.0;
    vec2 cell = floor(field);
    vec2 star = vec2(Hash(cell), Hash(cell + 31.0)) * 0.6 + 0.2;
    float size = Hash(cell + 77.0);
    float across = dot(look, vec3(0.52, 0.32, -0.79));
    float band = exp(-12.0 * across * across);
    // Most are faint, and only a few are large. Beside the moon they drown in its light.
    float rank = Hash(cell + 53.0);
    rank *= rank * rank;
    float shine = smoothstep(0.065 + 0.135 * rank, 0.02, length(fract(field) - star)) * step(0.94 - 0.25 * band, size) * (0.16 + 1.4 * rank);
    shine *= smoothstep(0.985, 0.86, dot(look, sunPlace));
    vec3 dust = vec3(0.02, 0.045, 0.09) * band * (0.4 + Noise(field * 0.11));
    return (vec3(0.8, 0.88, 1.0) * (shine * max(1.0 - 4.0 * cover, 0.0)) + dust * (1.0 - 0.3 * cover)) * night * smoothstep(0.0, 0.2, look.y);
}

// Where a spot lies in a disc that is as far across as said, measured on the picture, or the edges of a wide view would draw
// sun and moon out to eggs.
vec2 InDisc(float size)
{
    vec3 right = normalize(dFdx(way));
    vec3 up = normalize(dFdy(way));
    vec3 ahead = cross(right, up);
    vec3 apart = way / dot(way, ahead) - sunPlace / dot(sunPlace, ahead);
    return vec2(dot(apart, right), dot(apart, up)) / size;
}

// Where the clouds' map is asked. As on a real sphere, undersides would climb and clouds grow long towards the edges of a wide
// picture, so there all that is level in the picture is level in the sky.
vec2 CloudSpot(vec3 look)
{
    float reach = max(length(look.xz), 0.0001);
    float turn = atan(dot(look.xz, vec2(ahead.y, -ahead.x)), dot(look.xz, ahead));
    float near = clamp(turn, -1.1, 1.1);
    float wide = smoothstep(0.9, 0.6, look.y); // overhead there is no edge
    float height = atan(look.y / reach / mix(1.0, cos(near), wide));
    turn += 0.5 * (tan(near) - near) * wide;
    return (ahead * cos(turn) + vec2(ahead.y, -ahead.x) * sin(turn)) * cos(height) / (1.0 + sin(height));
}

// Thin ones far above the others, which the wind has drawn out.
float Veil(vec3 look)
{
    vec2 field = mat2(drift.x, drift.y, -drift.y, drift.x) * look.xz;
    vec2 place = vec2(atan(field.x, field.y) * 0.15915494, look.y); // whole steps around the sky, or there would be a seam
    float some = textureLod(grain, place * vec2(2.0, 1.3), 0.0).a;
    // Bent by a function: a texture's few steps would draw a weave.
    place.y += 0.05 * sin(18.849556 * place.x + 7.0 * look.y) + 0.035 * sin(43.982297 * place.x - 11.0 * look.y) + 0.5 * place.x;
    float strands = textureLod(grain, place * vec2(4.0, 2.0), 0.0).r * 0.55 + textureLod(grain, place * vec2(10.0, 6.0) + 0.4, 0.0).g * 0.45;
    return smoothstep(0.5, 0.8, strands * 0.55 + some * 0.6 - 0.06) * smoothstep(0.06, 0.3, look.y) * smoothstep(0.95, 0.7, look.y);
}

// Lit from where the sun is, dark at the foot, with bright edges before it.
vec3 Cloud(vec3 look, vec4 cloud)
{
    vec2 turned = cloud.xy * 2.0 - 1.0;
    vec3 right = normalize(vec3(look.z, 0.0, -look.x));
    vec3 face = right * turned.x + cross(look, right) * turned.y - look * sqrt(max(1.0 - dot(turned, turned), 0.0));
    float lit = smoothstep(-0.45, 0.95, dot(face, sunPlace)) * mix(0.3 + 0.7 * cloud.z, 1.0, low);
    float toSun = max(dot(look, sunPlace), 0.0);
    toSun *= toSun;
    toSun *= toSun;
    // Only low ones are seen through the haze of the land.
    vec3 air = mix(horizon, clearHorizon, smoothstep(0.08, 0.3, look.y) * (1.0 - smoke));
    vec3 shade = mix(air, zenith, 0.2 + 0.3 * low) * (0.8 + 0.3 * cloud.z);
    vec3 bright = sunColour * 0.6 + air * 0.35;
    // White as long as the sun stands high, whatever colour the haze has.
    float plain = (1.0 - low * low) * (1.0 - night);
    float late = smoothstep(0.4, 0.12, sunColour.b / max(sunColour.r, 0.001)) * plain; // but in the evening they are first to know
    bright = mix(bright, mix(vec3(max(bright.r, bright.b)) * 1.2, vec3(1.28, 0.65, 0.36), late), 0.75 * plain);
    // By day light falls through them from above: heads are white, and what looks away from the sun is as blue as the air below.
    lit = mix(lit, smoothstep(-0.2, 0.95, 0.7 * dot(face, sunPlace) + 0.3 * face.y + 0.7 * cloud.z - 0.2), 0.85 * plain);
    // With the sun behind the viewer all of a cloud would be one white cut-out: each lobe still has a head and a belly.
    float behind = plain * smoothstep(0.15, -0.5, dot(look, sunPlace));
    lit = mix(lit, smoothstep(0.1, 1.25, 0.7 * face.y + 0.7 * cloud.z + 0.1), 0.9 * behind);
    lit *= 1.0 - 0.8 * plain * smoothstep(0.4, 0.16, look.y) * (1.0 - 0.65 * cloud.z); // snow on mountains stands before low ones
    shade = mix(shade, mix(bright * vec3(0.52, 0.64, 0.84), vec3(0.28, 0.23, 0.34), late), plain);
    // Before dusk only what looks to the sun burns. Bellies are mauve, and no cloud is as bright as paint.
    float dusk = low * low * (1.0 - night);
    lit = mix(lit, smoothstep(0.25, 1.15, 0.45 * dot(face, sunPlace) + 0.5 * face.y + 0.65 * cloud.z), dusk);
    shade = mix(shade, vec3(1.08, 0.87, 1.25) * Brightness(shade), 0.85 * dusk);
    bright = mix(bright, vec3(Brightness(bright)), 0.2 * dusk);
    // The low sun shines at them from below: without that warm hem they would be stones.
    float hem = dusk * (1.0 - smoke) * smoothstep(0.5, 0.08, cloud.z) * (0.55 - 0.45 * face.y);
    shade = mix(shade, mix(horizon, vec3(Brightness(horizon)) * vec3(1.5, 0.88, 0.7), 0.6) * 1.15, 0.8 * hem);
    shade *= 0.84 + 0.3 * face.y; // the sky shows their shape where the sun doesn't
    vec3 beneath = mix(vec3(1.0), vec3(0.78, 0.85, 0.95), plain * smoothstep(0.4, 0.08, cloud.z)); // they are flat there, and in their own shade
    beneath *= mix(vec3(1.0), mix(vec3(0.62, 0.72, 0.88), vec3(1.0), lit), behind);
    return mix(shade, bright, lit) * beneath + sunColour * smoothstep(0.75, 0.3, cloud.a) * toSun * 0.14;
}

// By moonlight they are banks of one tone, a little paler than the sky and lighter above, with a thin bright rim towards the moon. With all
// the lobes that they have by day they would be dough.
vec3 MoonlitCloud(vec3 look, vec4 cloud, float cover, float thick, vec3 sky)
{
    vec3 right = normalize(vec3(look.z, 0.0, -look.x));
    vec2 moonward = normalize(vec2(dot(right, sunPlace), max(dot(cross(look, right), sunPlace), 0.0) + 0.3));
    float rim = smoothstep(0.2, 0.95, dot(cloud.xy * 2.0 - 1.0, moonward)) * smoothstep(0.95, 0.45, thick);
    vec3 pale = mix(horizon, vec3(Brightness(horizon)) * vec3(0.75, 1.0, 1.4), 0.5);
    float toMoon = max(dot(look, sunPlace), 0.0);
    return sky * (1.0 - 0.4 * cover * toMoon * toMoon * toMoon) + pale * (0.07 + 0.27 * cloud.z * cloud.z + rim * (0.4 + 0.7 * toMoon * toMoon));
}

void main()
{
    vec3 look = normalize(way);
    vec3 colour = Sky(normalize(vec3(look.x, max(look.y, 0.0), look.z)));
    // Far fires glow behind the hills, which stand dark before them.
    colour += horizon * vec3(0.9, 0.95, 0.45) * (night * smoke * smoothstep(0.34, 0.06, look.y));
    float toSun = dot(look, sunPlace);
    if (look.y > 0.0)
    {
        vec2 spot = mat2(drift.x, drift.y, -drift.y, drift.x) * CloudSpot(look);
        vec4 cloud = texture(clouds, spot * 0.5 + 0.5);
        float open = max(1.0 - 2.0 * smoke, 0.0);
        cloud.a *= open;
        float soft = low * low * (1.0 - night); // in the dusk nothing up there has a hard edge
        float cover = smoothstep(0.18 - 0.02 * night - 0.08 * soft, 0.42 + 0.1 * night + 0.5 * soft, cloud.a);
        cover *= smoothstep(0.05, mix(0.34, 0.2, max(low, night)), cloud.z); // a level base would be a ruled line
        float thick = 1.0;
        if (night > 0.0 && cover > 0.0)
        {
            // By moonlight they dissolve below and towards their ends, and small ones altogether: those would be lumps.
            thick = textureLod(clouds, spot * 0.5 + 0.5, 5.0).a;
            cover *= mix(1.0, smoothstep(0.15, 0.8, thick) * smoothstep(0.1, 0.85, cloud.z) * smoothstep(0.1, 0.75, textureLod(clouds, spot * 0.5 + 0.5, 3.0).a), night); // whole, a large one would be a disc
        }
        if (night < 1.0 && open > 0.0 && cover < 1.0)
        {
            // The highest clouds keep the sun longest, and burn before a dark sky.
            vec3 thin = mix(clearHorizon * 0.75 + sunColour * 0.25, clearHorizon * vec3(1.05, 0.8, 1.05), low * low);
            colour = mix(colour, thin, mix(0.32, 0.7, low * low) * open * (1.0 - night) * Veil(look));
        }
        if (smoke > 0.0 && night < 1.0)
            colour *= mix(vec3(1.0), vec3(0.74, 0.72, 0.76), min(2.0 * smoke, 1.0) * (1.0 - night) * Veil(look)); // torn bands of it
        if (night > 0.0)
            colour += Stars(look, cover) * max(open, 0.18 * smoke); // a few shine through smoke
        if (night < 0.5 && toSun > 0.99)
        {
            // Without light around it, it would be a paper disc.
            float from = length(InDisc(0.03 + 0.015 * smoke));
            colour += sunColour * (6.0 * smoothstep(1.1, 0.8, from) + 1.2 * exp(-1.3 * from)) * (1.0 - 0.94 * smoke) * (1.0 - cover);
        }
        // Haze that takes in whole mountains takes in the clouds behind them, too, or there would be holes in these.
        float foot = haze.y > 250.0 ? 0.0 : 0.2;
        if (cover > 0.0)
        {
            vec3 heap = night < 1.0 ? Cloud(look, cloud) : vec3(0.0);
            if (night > 0.0)
                heap = mix(heap, MoonlitCloud(look, cloud, cover, thick, colour), night);
            colour = mix(colour, heap, 0.95 * cover * smoothstep(foot, mix(0.36, 0.22, max(low, night)) + 0.5 * foot, look.y)); // they are no landmarks
        }
    }
    if (night > 0.5 && toSun > 0.9)
    {
        // The moon is larger than the sun, or nobody would find it.
        vec2 face = InDisc(0.052);
        float from = length(face);
        float seas = smoothstep(0.4, 0.66, Noise(mat2(0.8, -0.6, 0.6, 0.8) * face * 2.3 + 4.2) * 0.6 + Noise(face * 5.3 + 9.0) * 0.4);
        vec3 stone = mix(vec3(1.0, 0.98, 0.88), vec3(0.42, 0.5, 0.6), seas * 0.75) * (1.0 - 0.2 * from * from);
        float risen = smoothstep(0.5, 0.9, night) * (1.0 - 0.8 * smoke); // it comes out of the dusk
        colour += sunColour * (0.09 * pow(toSun, 600.0) + 0.05 * pow(toSun, 160.0)) * risen; // a wider light would swallow it
        colour = mix(colour, stone, smoothstep(1.0, 0.94, from) * risen);
    }
    // Between two shades of a dark sky lies a grain, or one would see steps.
    float speck = Hash(gl_FragCoord.xy) + Hash(gl_FragCoord.yx + 19.0) - 1.0;
    result = vec4(ToScreen(colour) + speck / 255.0, opacity);
}
