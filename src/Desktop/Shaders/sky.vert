#version 330
uniform mat4 fromClip;
out vec3 way;

void main()
{
    vec2 corner = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
    gl_Position = vec4(corner, 1.0, 1.0);
    vec4 near = fromClip * vec4(corner, -1.0, 1.0);
    vec4 far = fromClip * vec4(corner, 1.0, 1.0);
    way = far.xyz / far.w - near.xyz / near.w;
}
