#version 330
in vec3 worldPosition;
in float aside;
in float up;
flat in float tall;

uniform float time;
out vec4 result;

//#include light

float Hash(vec3 cell)
{
    cell = fract(cell * vec3(0.1031, 0.1030, 0.0973));
    cell += dot(cell, cell.yzx + 33.33);
    return fract((cell.x + cell.y) * cell.z);
}

float Noise(vec3 place)
{
    vec3 cell = floor(place);
    vec3 part = fract(place);
    part *= part * (3.0 - 2.0 * part);
    vec4 near = vec4(Hash(cell), Hash(cell + vec3(1, 0, 0)), Hash(cell + vec3(0, 1, 0)), Hash(cell + vec3(1, 1, 0)));
    vec4 far = vec4(Hash(cell + vec3(0, 0, 1)), Hash(cell + vec3(1, 0, 1)), Hash(cell + vec3(0, 1, 1)), Hash(cell + vec3(1, 1, 1)));
    vec4 both = mix(near, far, part.z);
    return mix(mix(both.x, both.y, part.x), mix(both.z, both.w, part.x), part.y);
}

// The air takes little of what shines.
vec4 Shown(vec3 colour, float solid)
{
    return vec4(ToScreen(mix(Haze(colour, worldPosition), colour, 0.65)), solid);
}

void main()
{
    float away = distance(worldPosition, eye);
    float bright = 1.5 - 0.5 * night;
    if (tall == 0.0)
    {
        float near = 1.0 - abs(aside) / 5.0;
        float stir = 0.75 + 0.25 * Noise(vec3(worldPosition.xz * 0.5, time * 1.7));
        result = Shown(mix(vec3(0.9, 0.2, 0.02), vec3(1.2, 0.6, 0.12), near * near) * bright, 0.85 * near * near * stir);
        return;
    }
    // Hot air above them is what one sees of them from far away.
    float heat = 0.28 * smoothstep(16.0, 3.0, up);
    vec3 colour = vec3(1.0, 0.25, 0.04);
    float solid = 0.0;
    float reach = 4.0 + 7.0 * Noise(vec3(worldPosition.xz * 0.2, time * 0.35)); // each place burns higher for a while
    if (up < reach * 1.5)
    {
        // Broad tongues carry slender ones.
        vec3 place = vec3(worldPosition.x, up * 0.42 - time * 2.4, worldPosition.z);
        float tongues = 0.55 * Noise(place * 0.6) + 0.3 * mix(Noise(place * 1.5 + 9.0), 0.5, smoothstep(60.0, 160.0, away));
        tongues += 0.15 * (away < 60.0 ? mix(Noise(place * 3.6 + 5.0), 0.5, smoothstep(25.0, 60.0, away)) : 0.5);
        float flame = 1.1 * (1.0 - up / reach) + 1.3 * (tongues - 0.5);
        float edge = 0.012 + fwidth(flame);
        vec3 fire = mix(vec3(0.72, 0.05, 0.01), vec3(1.0, 0.2, 0.015), smoothstep(0.12 - edge, 0.12 + edge, flame));
        fire = mix(fire, vec3(1.15, 0.42, 0.04), smoothstep(0.42 - edge, 0.42 + edge, flame));
        fire = mix(fire, vec3(1.3, 0.85, 0.25), smoothstep(0.9 - edge, 0.9 + edge, flame));
        solid = 0.76 * smoothstep(-edge, edge, flame);
        colour = mix(colour, fire, solid / (solid + heat * (1.0 - solid) + 0.001));
    }
    solid += heat * (1.0 - solid);
    // Whoever walks through it, or has it behind him and before the lens, still sees himself.
    result = Shown(colour * bright, solid * smoothstep(2.0, 8.0, away));
}
