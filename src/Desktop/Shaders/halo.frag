#version 330
in vec2 at;
in float above;
flat in vec4 light;
out vec4 result;

void main()
{
    float near = max(1.0 - length(at), 0.0);
    // Where the ground cuts it there is nothing left of it, or one would see a line.
    float glow = light.a * near * near * (0.6 + 0.4 * near) * smoothstep(-1.9, 0.4, above);
    result = vec4(light.rgb * glow, 0.6 * glow); // windows shine through it
}
