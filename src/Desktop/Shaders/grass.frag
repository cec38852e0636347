#version 330
in vec3 lit;
#ifdef FLOWERS
in vec3 floret; // across and up the head, and how clearly one sees what it is made of; below 0 across and along a petal
#endif
#ifdef STREWN
in float thick;
#else
const float thick = 1.0;
#endif
#if !defined(FLOWERS) && !defined(STREWN)
#define BLADES
in vec2 leaf;
#endif
out vec4 result;

//#include light

void main()
{
    vec3 colour = lit;
#ifdef BLADES
    // What has one outline is several narrow leaves, those at its sides in the shade of the middle one: as a single blade it would be a spike.
    float own = floor(leaf.x + 0.5);
    colour *= 1.0 + leaf.y * (0.06 - 0.1 * min(abs(own), 1.0) + 0.03 * own - 0.18 * smoothstep(0.25, 0.5, abs(leaf.x - own)));
#endif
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
    else if (floret.z < 0.0)
    {
        // Petals are round: with straight ends they would be cut out of paper.
        float aside = floret.x / max(floret.y, 0.001);
        if (floret.y > mix(1.0, sqrt(1.0 - 0.8 * aside * aside), -floret.z))
            discard;
        colour *= 1.0 + floret.z * (0.25 * aside * aside - 0.06);
    }
#endif
    result = vec4(ToScreen(colour), thick * thick); // a straight edge of shade would be a frame
}
