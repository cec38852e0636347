#version 330
in vec2 at;
in vec4 paint;
uniform sampler2D picture;
uniform int kind; // 0 plain, 1 colours, 2 only opacity
out vec4 result;

void main()
{
    result = paint;
    if (kind == 1)
        result *= texture(picture, at);
    else if (kind == 2)
        result.a *= texture(picture, at).r;
    if (result.a < 0.004)
        discard;
}
