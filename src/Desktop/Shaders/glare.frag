#version 330
// PICK: what is bright, and how much of the sky around the sun is free; its opacity says what stands before the sky.
// AVERAGE: how bright it is around each spot.
// SPREAD: both run along one way.
// LAY: over the whole picture.
in vec2 at;
uniform sampler2D picture;
uniform vec2 texel;
uniform float wide; // the picture's width by its height
uniform vec3 sun; // where it is in the picture, and how strong its beams are
out vec4 result;

#ifdef PICK
uniform float brightest; // that doesn't shine over yet

// What shines of one spot, and whether something stands there before the sky.
vec4 Bright(vec2 spot)
{
    vec4 seen = texture(picture, spot);
    float strength = max(seen.r, seen.g); // snow and water shine blue
    return vec4(seen.rgb * seen.rgb * max(strength - brightest, 0.0) / (1.0 - brightest), 1.0) * seen.a;
}

void main()
{
    // Each by itself, or far windows would be lost in what is dark around them.
    vec4 seen = 0.25 * (Bright(at + texel) + Bright(at - texel) + Bright(at + vec2(texel.x, -texel.y)) + Bright(at + vec2(-texel.x, texel.y)));
    vec2 apart = (at - sun.xy) * vec2(wide, 1.0);
    float free = (1.0 - seen.a) * max(1.0 - dot(apart, apart) * 3.0, 0.0);
    result = vec4(seen.rgb, free * sun.z);
}
#endif

#ifdef AVERAGE
//#include colour

void main()
{
    vec2 far = texel * 2.0;
    vec3 sum = texture(picture, at + far).rgb + texture(picture, at - far).rgb
        + texture(picture, at + vec2(far.x, -far.y)).rgb + texture(picture, at + vec2(-far.x, far.y)).rgb;
    result = vec4(vec3(0.25 * Brightness(sum)), 1.0);
}
#endif

#ifdef SPREAD
uniform vec2 way; // in texels; the first round also follows the sun's beams
uniform float beam;

void main()
{
    vec4 sum = texture(picture, at) * 0.2;
    float weight = 0.0877;
    for (int i = 1; i <= 8; i++)
    {
        vec2 off = way * texel * (float(i) - 0.25);
        sum += (texture(picture, at + off) + texture(picture, at - off)) * weight;
        weight *= 0.825;
    }
    if (beam > 0.0)
    {
        vec2 stride = (sun.xy - at) * 0.075;
        vec2 spot = at + stride * fract(dot(gl_FragCoord.xy, vec2(0.5, 0.25)));
        float free = 0.0;
        for (int i = 0; i < 12; i++)
        {
            free += texture(picture, spot).a;
            spot += stride;
        }
        // On the ground they would draw a hard line below whatever hides half the sun.
        sum.a = free * (1.0 / 12.0) * (1.0 - smoothstep(0.0, 0.15, sun.y - at.y));
    }
    result = sum;
}
#endif

#ifdef LAY
uniform vec3 sunColour;
uniform vec2 amount; // glow, and how dark the corners are
uniform float dark; // the night, 0 to 1
uniform sampler2D whole;
uniform sampler2D around;
uniform float clearness;

//#include colour

// What differs from its surroundings does so more clearly: near things come forward, and far ones stay pale. What differs much already
// hardly changes, or the hero would be black before snow and the sky have a rim around roofs. Nor does white or black lose what is in it.
vec3 Clear(vec4 seen, float beside)
{
    float light = Brightness(seen.rgb);
    float apart = light - beside;
    apart *= clearness / (1.0 + 3.0 * abs(apart)) * min(6.0 * light, 1.0) * min(4.0 * (1.0 - light), 1.0) * (0.35 + 0.65 * seen.a);
    float most = max(max(seen.r, seen.g), max(seen.b, 0.01));
    return seen.rgb * clamp(1.0 + apart / max(light, 0.01), 0.65, 1.0 + 0.6 * (1.0 / most - 1.0));
}

uniform float low; // the sun, 0 to 1

// As one would develop a photograph: no grey veil, and more colour in all that has little of it.
vec3 Developed(vec3 seen, float solid, float beside)
{
    float evening = max(low, dark);
    float light = Brightness(seen);
    float contrast = (1.28 + 0.4 * evening) * solid * (light - beside) + 0.56 * evening * (light - 0.2);
    seen *= 1.0 + contrast * (1.0 - light);
    seen = pow(clamp(seen, 0.0, 1.0), vec3(1.08 - 0.02 * evening));
    float most = max(seen.r, max(seen.g, seen.b));
    float least = min(seen.r, min(seen.g, seen.b));
    float green = clamp(4.0 * (seen.g - max(seen.r, seen.b)), 0.0, 1.0); // has enough of it
    light = Brightness(seen);
    seen = light + (seen - light) * (1.0 + (0.32 + 0.15 * evening) * least / max(most, 0.001) * (1.0 - 0.8 * green) * solid);
    float turf = clamp(4.0 * (seen.g - seen.b) - 0.48, 0.0, 1.0) * clamp(8.0 * (seen.g - seen.r) + 0.8, 0.0, 1.0) * (1.0 - 0.5 * low - dark); // else neon or mustard by day
    seen += turf * (0.16 * (light - seen) + vec3(-0.01, -0.008, 0.01));
    // What lies in the sun is warm, but not the sky.
    float warm = clamp(2.5 * light - 1.0, 0.0, 1.0) * (1.0 - clamp(6.0 * (seen.b - seen.r), 0.0, 1.0));
    seen *= 1.0 + warm * vec3(0.05, 0.015, -0.065);
    float deep = 1.0 - min(4.5 * light, 1.0); // never black
    seen += deep * deep * vec3(0.03, 0.036, 0.054);
    // Where all around is dark eyes get used to it: a slope in the shade would be a hole in the picture.
    float murk = smoothstep(0.32, 0.09, beside) * smoothstep(0.5, 0.9, solid);
    seen += murk * (0.45 * seen + vec3(0.005, 0.01, 0.009));
    // In the dark lamps and flames keep their gold: as bright as they are they would be lemon. By day leaves would be peach.
    float yellow = min(seen.r, seen.g);
    float lemon = dark * clamp(4.0 * yellow - 2.2, 0.0, 1.0) * clamp(4.0 * (yellow - seen.b) - 1.2, 0.0, 1.0) * clamp(10.0 * seen.g - 8.0 * seen.r, 0.0, 1.0);
    return vec3(seen.r, seen.g * (1.0 - 0.16 * lemon), mix(seen.b, 1.0, 0.1 * lemon));
}

void main()
{
    vec4 spilt = texture(picture, at);
    vec2 away = at - 0.5;
    float corner = dot(away, away) * 2.0;
    // Light covers what it spills over, or large windows would turn white.
    vec3 glow = spilt.rgb * amount.x;
    float most = max(glow.r, max(glow.g, glow.b));
    // Even a far window has a halo at night, but that of a firefly is no larger than a hand.
    float more = mix(1.0, 0.5 * inversesqrt(most + 0.02) * most / (most + 0.02), dark);
    glow *= more;
    most *= more;
    glow /= 1.0 + most;
    float left = 1.0 - amount.y * corner * corner - spilt.a * 0.35 - most / (1.0 + most);
    vec4 seen = texture(whole, at);
    float beside = texture(around, at).r; // how bright it is around this spot
    result = vec4(Developed(glow + sunColour * spilt.a + Clear(seen, beside) * left, 0.4 + 0.6 * seen.a, beside), 1.0); // roofs would have a rim of light
}
#endif
