#version 330
in vec4 dissolve; // the place on the thing itself
uniform sampler2D picture;
uniform vec3 middle;
uniform vec2 size;
out vec4 result;

// It shines by itself, as a screen does, and can be read from both sides.
void main()
{
    vec2 place = (dissolve.xy - middle.xy) / size;
    result = texture(picture, vec2(0.5 + (dissolve.z > middle.z ? -place.x : place.x), 0.5 - place.y));
}
