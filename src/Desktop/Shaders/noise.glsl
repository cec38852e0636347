// Chance that is the same at the same place, from 0 to 1.
float Hash(vec2 place)
{
    vec3 mixed = fract(vec3(place.xyx) * 0.1031);
    mixed += dot(mixed, mixed.yzx + 33.33);
    return fract((mixed.x + mixed.y) * mixed.z);
}

float Noise(vec2 place)
{
    vec2 cell = floor(place);
    vec2 part = fract(place);
    part = part * part * (3.0 - 2.0 * part);
    return mix(
        mix(Hash(cell), Hash(cell + vec2(1, 0)), part.x),
        mix(Hash(cell + vec2(0, 1)), Hash(cell + vec2(1, 1)), part.x),
        part.y
    );
}
