// Whatever stands on the ground by the thousand. Goes with lit.glsl and ground.glsl.
uniform vec4 wind; // direction x and z, strength, time
uniform vec3 focus; // whoever stands there treads the grass down
uniform vec4 foe; // whom that one fights, and how much it counts that he is seen
uniform sampler2D groundTracks; // what feet have bared

// All squares have the same blades and stones. Each is turned, or the eye would find the pattern.
vec2 Turned(vec2 root, vec2 corner)
{
    int turn = int(mod(corner.x * 0.25 + corner.y * 0.75, 4.0));
    if ((turn & 1) == 1)
        root = vec2(root.y, 4.0 - root.x);
    return (turn & 2) == 2 ? 4.0 - root : root;
}

float LowerBefore(float height, vec3 knee, float counts, vec2 root, float ground)
{
    vec2 way = knee.xz - eye.xz;
    float share = dot(root - eye.xz, way) / max(dot(way, way), 0.01);
    float aside = distance(root, eye.xz + way * share);
    float room = max(mix(eye.y, knee.y, share) - ground, 0.1);
    return mix(height, min(height, room), smoothstep(0.8, 0.5, aside) * step(0.0, share) * step(share, 0.97) * counts);
}

// On a slope what stands below or above somebody would hide him: one sees both from their knees up.
float Lowered(float height, vec2 root, float ground)
{
    height = focus.y > -1e6 ? LowerBefore(height, focus - vec3(0.0, 1.1, 0.0), 1.0, root, ground) : height;
    return foe.w > 0.0 ? LowerBefore(height, foe.xyz - vec3(0.0, 0.5, 0.0), foe.w, root, ground) : height;
}

// 0 to 1, in long waves that run with the wind.
float Gust(vec2 root)
{
    float along = dot(root, wind.xy);
    float across = dot(root, vec2(-wind.y, wind.x));
    float wave = sin(along * 0.32 + 0.8 * sin(across * 0.21) - wind.w * 1.5);
    return 0.5 + 0.3 * wave + 0.2 * sin(along * 1.3 + across * 0.7 - wind.w * 2.9);
}

// Dark bare earth below a clear sky is lighter than in the map, by moonlight most of all, as Barren says. What stands on it would have
// black feet.
vec3 Bared(vec3 ground)
{
    float bare = smoothstep(0.66, 0.76, ground.b / max(ground.g, 0.01)) * (1.0 - min(2.0 * smoke, 1.0));
    float dark = bare * night * smoothstep(0.12, 0.08, ground.g);
    return mix(ground * (1.0 + bare * smoothstep(0.13, 0.04, Brightness(ground))), vec3(0.135, 0.128, 0.122), 0.85 * dark);
}

// The ground as it is seen where something comes out of it: with any other colour its foot would be a chip of wood.
vec3 Foot(vec2 root, vec4 ground, float away)
{
    vec4 track = textureLod(groundTracks, (root - groundArea.xy) / groundArea.zw, 0.0);
    return mix(ground.rgb * BetweenBlades(ground.a, away, night), ToLight(track.rgb) * 0.9, smoothstep(-0.2, 0.3, track.a * 3.0 - 1.5));
}

// How a colour looks there; "asked" is where the sun's shadows are looked up.
vec3 Shown(vec3 paint, vec3 world, vec3 asked, vec3 surface)
{
    vec3 up = vec3(surface.y, sqrt(max(0.0, 1.0 - dot(surface.yz, surface.yz))), surface.z);
    vec3 colour = Moonlit(Natural(paint, asked, up, 1.0), paint, world);
    return Haze(Firelit(colour, paint, Lamplight(world, up)), world);
}
