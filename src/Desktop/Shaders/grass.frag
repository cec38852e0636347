#version 330
in vec3 lit;
out vec4 result;

//#include light

void main()
{
    result = vec4(ToScreen(lit), 1.0);
}
