#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 bones; // first bone, second bone, share of the second, glow; 0 to 255 each

uniform sampler2D instances;
uniform int first;
uniform int stride;
uniform mat4 toClip;
uniform mat4 toShadow;
uniform vec4 wind; // direction x and z, strength, time
uniform float isFlat; // 1: no light is worked out, only places

out vec3 worldPosition;
out vec3 worldNormal;
out vec4 paint;
out vec4 glow;
out vec3 shadowPosition;
out vec2 dissolve; // share, noise is found by place
out vec3 ownPosition;

vec4 Row(int index) { return texelFetch(instances, ivec2(index & 1023, index >> 10), 0); }

void main()
{
    int at = first + gl_InstanceID * stride;
    vec4 effects = Row(at + 2);
    int bone = at + 3 + int(bones.x) * 3;
    vec4 x = Row(bone), y = Row(bone + 1), z = Row(bone + 2);
    if (bones.z > 0.0)
    {
        int other = at + 3 + int(bones.y) * 3;
        float share = bones.z / 255.0;
        x = mix(x, Row(other), share);
        y = mix(y, Row(other + 1), share);
        z = mix(z, Row(other + 2), share);
    }
    vec4 point = vec4(position, 1.0);
    vec3 world = vec3(dot(x, point), dot(y, point), dot(z, point));
    if (effects.y > 0.0)
    {
        float reach = effects.y * wind.z * position.y * 0.06;
        float beat = wind.w * 1.7 + world.x * 0.35 + world.z * 0.27;
        world.xz += wind.xy * reach * (0.6 + sin(beat) + 0.4 * sin(beat * 2.3 + position.y));
    }
    gl_Position = toClip * vec4(world, 1.0);
    worldPosition = world;
    ownPosition = position;
    dissolve = vec2(effects.x, 0.0);
    if (isFlat > 0.5)
        return;
    worldNormal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
    vec4 tint = Row(at);
    vec4 shine = Row(at + 1);
    vec3 linear = pow(colour.rgb, vec3(2.2)) * pow(tint.rgb, vec3(2.2));
    paint = vec4(linear, colour.a * tint.a);
    glow = vec4(pow(shine.rgb, vec3(2.2)) * shine.a, bones.w / 255.0);
    shadowPosition = (toShadow * vec4(world, 1.0)).xyz;
}
