#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal; // how far outside of the ring, and the height of flames or 0 for the light on the ground

uniform mat4 toClip;
uniform vec3 eye;
uniform vec4 rows[240];

out vec3 worldPosition;
out float aside;
out float up;
flat out float tall;

//#include ground

void main()
{
    vec4 x = rows[3], z = rows[5];
    vec2 middle = vec2(x.w, z.w);
    vec2 way = vec2(dot(x.xyz, vec3(position.x, 0.0, position.z)), dot(z.xyz, vec3(position.x, 0.0, position.z)));
    vec2 place = middle + way + normalize(way) * normal.x;
    tall = normal.y;
    aside = normal.x;
    up = position.y;
    worldPosition = vec3(place.x, Surface(place).x + up - (tall > 0.0 ? 0.4 : 0.0), place.y);
    gl_Position = toClip * vec4(worldPosition, 1.0);
    // Between its corners the ground rises above the light on it. Only its depth changes, not where it is seen.
    vec3 toEye = eye - worldPosition;
    vec4 nearer = toClip * vec4(worldPosition + toEye * min(1.2 / length(toEye), 0.9), 1.0);
    if (tall == 0.0)
        gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}
