#version 330
in vec2 dissolve;

void main()
{
    if (dissolve.x > 0.5)
        discard;
}
