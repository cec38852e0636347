#version 330
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texturePoint;
layout(location = 2) in vec4 colour;
uniform mat4 toClip;
uniform int fromBelow; // the picture's first row is its lowest
out vec2 at;
out vec4 paint;

void main()
{
    gl_Position = toClip * vec4(position, 0.0, 1.0);
    at = fromBelow == 1 ? vec2(texturePoint.x, 1.0 - texturePoint.y) : texturePoint;
    paint = colour;
}
