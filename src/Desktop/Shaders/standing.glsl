// Whatever stands on the ground by the thousand. Goes with lit.glsl and ground.glsl.
uniform vec4 wind; // direction x and z, strength, time
uniform vec3 focus; // whoever stands there treads the grass down
uniform sampler2D groundTracks; // what feet have bared

// All squares have the same blades and stones. Each is turned, or the eye would find the pattern.
vec2 Turned(vec2 root, vec2 corner)
{
    int turn = int(mod(corner.x * 0.25 + corner.y * 0.75, 4.0));
    if ((turn & 1) == 1)
        root = vec2(root.y, 4.0 - root.x);
    return (turn & 2) == 2 ? 4.0 - root : root;
}

// 0 to 1, in long waves that run with the wind.
float Gust(vec2 root)
{
    float along = dot(root, wind.xy);
    float across = dot(root, vec2(-wind.y, wind.x));
    float wave = sin(along * 0.32 + 0.8 * sin(across * 0.21) - wind.w * 1.5);
    return 0.5 + 0.3 * wave + 0.2 * sin(along * 1.3 + across * 0.7 - wind.w * 2.9);
}

// The ground as it is seen where something comes out of it: with any other colour its foot would be a chip of wood.
vec3 Foot(vec2 root, vec4 ground, float away)
{
    vec4 track = textureLod(groundTracks, (root - groundArea.xy) / groundArea.zw, 0.0);
    return mix(ground.rgb * (1.0 - (0.24 + 0.14 * night) * Rooted(ground.a, away)), ToLight(track.rgb) * 0.9, smoothstep(-0.2, 0.3, track.a * 3.0 - 1.5));
}

// How a colour looks there; "asked" is where the sun's shadows are looked up.
vec3 Shown(vec3 paint, vec3 world, vec3 asked, vec3 surface)
{
    vec3 up = vec3(surface.y, sqrt(max(0.0, 1.0 - dot(surface.yz, surface.yz))), surface.z);
    vec3 colour = Moonlit(Natural(paint, asked, up, 1.0), paint, world);
    return Haze(Firelit(colour, paint, Lamplight(world, up)), world);
}
