#version 330
in vec2 at;
in vec4 paint;
uniform sampler2D picture;
uniform int kind; // 0 plain, 1 colours, 2 only opacity
out vec4 result;

void main()
{
    bool isGrey = at.x > 8.0; // see DrawList.Grey
    vec2 place = isGrey ? vec2(at.x - 16.0, at.y) : at;
    result = paint;
    if (kind == 1)
        result *= texture(picture, place);
    else if (kind == 2)
        result.a *= texture(picture, place).r;
    if (isGrey)
        result.rgb = vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114)));
    if (result.a < 0.004)
        discard;
}
