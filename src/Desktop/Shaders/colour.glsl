#ifndef COLOUR
#define COLOUR
// Colours of corners and of the ground's maps as light, like Colour.ToLight.
vec3 ToLight(vec3 colour)
{
    return colour * colour * (0.8 + 0.2 * colour);
}

// How bright something looks.
float Brightness(vec3 colour)
{
    return dot(colour, vec3(0.3, 0.55, 0.15));
}
#endif
