#version 330
in vec3 worldPosition;
in vec4 painted;

out vec4 result;

//#include light

// It shines by itself, and as brightly in the shade as in the sun.
void main()
{
    result = vec4(ToScreen(Haze(painted.rgb * (1.3 - 0.4 * night), worldPosition)), painted.a);
}
