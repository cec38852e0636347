// Burnt land has a few calm tones in large shapes: soft drifts of warm ash, between them a darker crust that has burst into wide plates, and
// here and there a stream of fire. Goes with borders.glsl.
const vec3 AshGrey = vec3(0.062, 0.0565, 0.0525);
const vec3 Slag = vec3(0.034, 0.0300, 0.0280);

float inWay = -1.0; // how far inside its border a way is there, without the bays of that
float charred = 0.0; // from 0 to 1: the land around has burnt, also below a way

// How light the crust is. As a part of its colour little of it would be left by night.
float crusted = 1.0;

// Heights as those of Angular, without its edges: the value, and how it rises along x and y.
vec3 Rounded(vec2 at)
{
    ivec2 cell = ivec2(floor(at));
    vec2 part = at - vec2(cell);
    vec2 share = part * part * (3.0 - 2.0 * part);
    vec2 rise = 6.0 * part * (1.0 - part);
    float a = Corner(cell);
    float b = Corner(cell + ivec2(1, 0)) - a;
    float c = Corner(cell + ivec2(0, 1)) - a;
    float d = Corner(cell + 1) - a - b - c;
    return vec3(a + b * share.x + c * share.y + d * share.x * share.y, rise * (vec2(b, c) + d * share.yx));
}

// Here and there wind has combed whatever is fine: ripples rise slowly and end in a thin shade. They only tint it: if they leaned the
// light, a low sun would cut it to strips, and over a whole slope they would be the lines of a map.
float Ripples(vec2 place, float share)
{
    vec4 stray = texture(grain, place * 0.035);
    float along = dot(place, Windward) * 1.7 + stray.r * 2.4;
    float up = fract(along);
    float blur = Blur(along);
    float clear = share * (1.0 - 0.25 * night) * smoothstep(0.55, 0.7, stray.g) * smoothstep(0.93, 0.98, worldNormal.y) * (1.0 - smoothstep(0.08, 0.25, blur));
    float behind = smoothstep(0.64 - blur, 0.7 + blur, up) * (1.0 - smoothstep(0.78, 1.0, up));
    return 1.0 + clear * (0.03 * smoothstep(0.0, 0.64, up) * (1.0 - behind) - 0.12 * behind);
}

// Wind has blown ash together in long drifts, wherever the ground is higher than "least". They run out against it and end in an edge behind,
// with some shade before it.
float Ash(vec2 place, float least, out float shade)
{
    vec2 at = vec2(dot(place, Windward) * 0.19, dot(place, vec2(-Windward.y, Windward.x)) * 0.42);
    vec3 wide = Rounded(at + 0.5 * texture(grain, place * 0.03).rg);
    float high = wide.x + 0.14 * (Rounded(at * 2.7 + 5.0).x - 0.5); // with more bays it would be a stain
    float lee = smoothstep(0.1, -0.02, wide.y);
    shade = lee * smoothstep(least - 0.05, least, high);
    return smoothstep(least - 0.02, least + mix(0.11, 0.03, lee) + Blur(high), high);
}

// A stream is as wide as a step or two near its hearth, and cools to a red crack away from it. Plates of its own crust drift on it, close at its
// edge; between them one sees the fire, brightest in the middle. Tells how much of the ground it covers.
float Stream(vec2 bent, float hearth, vec4 stray, inout vec3 hot, out float beside)
{
    const float often = 0.11;
    vec3 flow = Rounded(bent * often + 17.0);
    float off = abs(flow.x - 0.5) / max(length(flow.yz) * often, 0.002); // metres from its middle
    float wide = (0.2 + 0.75 * hearth) * smoothstep(0.0, 0.12, hearth) * (0.7 + 0.6 * stray.b);
    float within = smoothstep(wide, 0.85 * wide, off) * step(0.01, wide);
    float deep = clamp(1.0 - off / max(wide, 0.01), 0.0, 1.0);
    beside = hearth * exp2(-1.6 * max(off - wide, 0.0)) * smoothstep(0.0, 0.2, hearth);
    vec2 drifting = texture(crust, bent * 0.085, -0.6).rg;
    float closed = smoothstep(0.02, 0.12, drifting.r) * smoothstep(1.2 * deep - 0.04, 1.2 * deep + 0.04, drifting.g);
    float heat = deep * (0.6 + 0.4 * smoothstep(0.0, 0.5, hearth)) * (0.8 + 0.4 * stray.a);
    vec3 fire = mix(vec3(0.3, 0.024, 0.005), vec3(0.8, 0.11, 0.01), smoothstep(0.05, 0.5, heat));
    fire = mix(fire, vec3(1.5, 0.36, 0.035), smoothstep(0.5, 1.0, heat));
    fire *= mix(1.25, 0.5 + 0.3 * drifting.g, smoothstep(0.03, 0.2, drifting.r)); // its skin is dimmer than the seams in it, or it would be paint
    hot += within * mix(fire, vec3(0.03, 0.006, 0.002), closed);
    return within;
}

// Below a clear sky burnt land has light ground beside it, and what is dark there would be a hole.
float BesideAsh(vec3 ground, float share)
{
    return 1.0 + share * smoothstep(0.13, 0.04, Brightness(ground)) * (1.0 - min(2.0 * smoke, 1.0));
}

vec3 Burnt(vec3 soil, inout vec3 normal, float share, float trodden, inout vec3 hot)
{
    vec2 place = worldPosition.xz;
    trodden = max(trodden, smoothstep(-0.2, 0.3, inWay)); // a yard has no holes
    float clear = clamp(1.3 - distance(worldPosition, eye) * 0.03, 0.0, 1.0);
    vec4 wide = texture(grain, place * 0.021);
    vec4 stray = texture(grain, place * 0.11);
    vec2 bent = place + 2.4 * (stray.rg - 0.5) + 0.5 * (texture(grain, place.yx * 0.43).rg - 0.5); // straight cracks would be those of a pavement
    vec2 rise = Rounded(place * 0.5).yz;
    normal = normalize(normal - vec3(rise.x, 0.0, rise.y) * (0.3 * share * (1.0 - 0.4 * night)));
    float shade;
    float ash = Ash(place, 0.49 - 0.12 * trodden, shade);
    ash = max(ash, 0.85 * trodden);
    // Each plate leans its own way, with a light edge before the wind and a dark one behind it.
    const float size = 1.0 / 46.0;
    vec2 plate = texture(crust, bent * size, -0.8).rg;
    float beyond = texture(crust, (bent + 0.16 * Windward) * size, -0.8).r;
    float crack = smoothstep(0.07, 0.02, plate.r);
    float rim = clamp(2.0 * (min(beyond, 0.3) - min(plate.r, 0.3)), -0.5, 0.5);
    crusted = 1.0 + charred * share * clear * (1.0 - ash) * (0.2 * (plate.g - 0.5) - (0.3 - 0.2 * night) * rim - 0.22 * crack);
    vec3 ground = mix(Slag, AshGrey, ash) * (0.92 + 0.3 * (wide.r - 0.5) + 0.25 * (stray.g - 0.5));
    ground *= mix(1.0, Ripples(place, share * (1.0 - trodden)), ash) * (1.0 - 0.2 * shade * (1.0 - ash) * clear);
    ground *= BesideAsh(ground, smoothstep(0.0, 0.4, share));
    // The map is redder than any earth where embers lie. They shine through the seams between coals.
    float heat = charred * max(soil.r - 1.4 * soil.g, 0.0) * 3.2;
    if (heat > 0.0)
    {
        vec2 coal = texture(crust, bent * (1.0 / 9.0), -0.8).rg;
        ground *= 1.0 - 0.5 * smoothstep(0.05, 0.8, heat); // with an edge that would be a hole
        hot += vec3(1.9, 0.5, 0.07) * (smoothstep(0.16, 0.05, coal.r) * smoothstep(0.5, 0.85, heat + 0.2 * (coal.g - 0.5)));
        hot += (ground + 0.015) * vec3(2.6, 0.75, 0.16) * (0.5 * max(night, low) * smoothstep(0.0, 0.6, heat));
    }
    // Streams show where the ground is level: on a slope there would be a line without a reason.
    float hearth = smoothstep(0.5, 0.74, wide.a) * (1.0 - trodden) * smoothstep(0.8, 0.9, worldNormal.y) * share * charred * min(4.0 * smoke, 1.0);
    if (hearth > 0.0)
    {
        float beside;
        float within = Stream(bent, hearth, stray, hot, beside);
        ground = mix(ground * (1.0 - 0.45 * beside), vec3(0.02, 0.016, 0.015), within);
        crusted = mix(crusted, 1.0, within);
        hot += beside * (1.0 - within) * mix(vec3(0.02, 0.006, 0.002), vec3(0.16, 0.04, 0.008), max(low, night));
    }
    return ground;
}
