#version 330
in vec3 worldPosition;
in vec4 dissolve; // the place on the disc
uniform float time;
out vec4 result;

//#include light
//#include noise

// Stars that are as far away as those above, so that one looks out and not at a picture.
float Stars(vec3 look, float size)
{
    vec2 field = look.xy / (abs(look.z) + 0.5) * size;
    vec2 cell = floor(field);
    float kind = Hash(cell);
    vec2 star = vec2(Hash(cell + 31.0), Hash(cell + 77.0)) * 0.6 + 0.2;
    return smoothstep(0.14, 0.02, length(fract(field) - star)) * step(0.72, kind) * (0.65 + 0.35 * sin(time * 2.0 + kind * 90.0));
}

void main()
{
    vec2 place = dissolve.xy;
    float from = length(place);
    float turn = atan(place.y, place.x);
    float deep = log(max(from, 0.02));
    vec3 look = normalize(worldPosition - eye);

    // Veils of light run inwards, the nearer to the middle the faster.
    float slow = turn * 2.0 + deep * 3.2 + time * 0.7;
    float veil = sin(slow) + 0.5 * sin(turn * 3.0 + deep * 5.5 + time * 1.3) + 0.35 * sin(turn * 5.0 - deep * 4.0 - time * 0.9 + sin(slow));
    veil = smoothstep(-0.3, 1.8, veil);
    float threads = smoothstep(0.93, 1.0, sin(turn * 3.0 + deep * 6.0 + time * 1.1 + 0.6 * sin(slow)));

    vec3 colour = mix(vec3(0.004, 0.008, 0.05), vec3(0.05, 0.015, 0.12), smoothstep(0.9, 0.2, from));
    colour += vec3(0.02, 0.22, 0.5) * veil * veil * smoothstep(0.0, 0.7, from);
    colour += vec3(0.25, 0.75, 1.0) * threads * (0.15 + 0.6 * veil) * from;
    colour += vec3(0.8, 0.9, 1.0) * (Stars(look, 26.0) + 0.6 * Stars(look.yxz, 47.0)) * (1.0 - veil * 0.8);
    float rim = smoothstep(0.62, 1.0, from);
    colour += vec3(0.3, 0.95, 1.2) * rim * rim * (0.9 + 0.25 * sin(turn * 7.0 + time * 2.3));
    colour += vec3(0.7, 0.9, 1.1) * exp(-from * from * 34.0) * (0.8 + 0.2 * sin(time * 1.7));
    result = vec4(ToScreen(Haze(colour, worldPosition)), 1.0);
}
