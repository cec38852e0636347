#version 330
uniform mat4 toClip;
uniform vec3 right;
uniform vec3 up;
uniform vec4 places[48]; // and how far it reaches
uniform vec4 colours[48];
out vec2 at;
out float above; // metres above the lamp
flat out vec4 light;

void main()
{
    int lamp = gl_VertexID / 6;
    int corner = gl_VertexID % 6;
    at = vec2(corner == 0 || corner == 2 || corner == 3 ? -1.0 : 1.0, corner == 0 || corner == 1 || corner == 4 ? -1.0 : 1.0);
    vec3 apart = (right * at.x + up * at.y) * places[lamp].w;
    above = apart.y;
    light = colours[lamp];
    gl_Position = toClip * vec4(places[lamp].xyz + apart, 1.0);
}
