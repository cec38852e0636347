#version 330
in vec3 lit;
#ifdef FLOWERS
in vec3 floret; // across and up the head, and how clearly one sees what it is made of
#endif
#ifdef STREWN
in float thick;
#else
const float thick = 1.0;
#endif
out vec4 result;

//#include light

void main()
{
    vec3 colour = lit;
#ifdef FLOWERS
    if (floret.z > 0.0)
    {
        // A spike is many small flowers around a stem, every other row between those below.
        float row = floret.y * 4.0;
        vec2 from = fract(vec2(floret.x * 1.7 + 0.5 * mod(floor(row), 2.0), row)) - 0.5;
        float bell = 1.0 - smoothstep(0.15, 0.55, length(from));
        if (bell < 0.25 * floret.z && abs(floret.x) > 0.2)
            discard;
        colour *= mix(1.0, 0.4 + 1.1 * bell, floret.z * (1.0 - 0.75 * night));
    }
#endif
    result = vec4(ToScreen(colour), thick * thick); // a straight edge of shade would be a frame
}
