#version 330
// Edges are softened, but only the way they run.
in vec2 at;
uniform sampler2D picture;
uniform vec2 texel;
uniform float leastCover;
out vec4 result;

const float farthest = 5.0; // texels

//#include colour

// What nothing covers has no colour to give.
vec4 Seen(vec2 place)
{
    vec4 colour = texture(picture, place);
    float cover = max(colour.a, leastCover);
    return vec4(colour.rgb * cover, cover);
}

vec4 Along(vec2 way)
{
    return 0.5 * (Seen(at + way) + Seen(at - way));
}

void main()
{
    vec3 here = texture(picture, at).rgb;
    vec2 aside = vec2(texel.x, -texel.y);
    // Lower left, upper right, lower right, upper left.
    vec4 around = vec4(
        Brightness(texture(picture, at - texel).rgb), Brightness(texture(picture, at + texel).rgb),
        Brightness(texture(picture, at + aside).rgb), Brightness(texture(picture, at - aside).rgb));
    float middle = Brightness(here);
    float least = min(middle, min(min(around.x, around.y), min(around.z, around.w)));
    float most = max(middle, max(max(around.x, around.y), max(around.z, around.w)));
    result = vec4(here, Seen(at).a);
    if (most - least < 0.02 + 0.08 * most)
        return;
    // Across the edge it gets brighter. The flatter the edge, the longer its steps.
    vec2 across = vec2(around.y + around.z - around.x - around.w, around.y + around.w - around.x - around.z);
    vec2 way = vec2(-across.y, across.x);
    way /= min(abs(way.x), abs(way.y)) + 0.03 * (least + most);
    way = clamp(way, -farthest, farthest) * texel;
    vec4 near = Along(way * 0.17);
    vec4 wide = 0.5 * (near + Along(way * 0.5));
    if (near.a == 0.0)
        return;
    near.rgb /= near.a;
    wide.rgb /= wide.a;
    // What is far brighter or darker than all around belongs to something else.
    float found = Brightness(wide.rgb);
    result = found < least || found > most ? near : wide;
}
