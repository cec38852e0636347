#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 slope; // how far above the snow's edge, across ridges, and how near to one; 0 to 255 each

uniform mat4 toClip;

out vec3 worldPosition;
out vec3 worldNormal;
out vec3 stone;
out vec3 lie; // metres above the snow's edge, ridges and gullies from the first, 0 in a gully to 1 on a ridge

//#include colour

void main()
{
    gl_Position = toClip * vec4(position, 1.0);
    worldPosition = position;
    worldNormal = normal;
    stone = ToLight(colour.rgb);
    lie = vec3((slope.x - 128.0) * 0.25, slope.y * (1.0 / 12.0), slope.z * (1.0 / 255.0));
}
