// Where one ground ends and another begins. Values run evenly over triangles, so that whatever ends at one of them has a border
// of short straight pieces, as trees and rocks have. Between the pixels of a map it would be a blur. Goes with ground.glsl.
uniform sampler2D groundTracks; // what feet have bared, and how far inside its border a place is

const vec2 Windward = vec2(0.8, 0.6);

vec4 Track(vec2 place)
{
    vec4 found = OverTriangles(groundTracks, place - groundArea.xy - 0.25);
    return vec4(ToLight(found.rgb), found.a * 3.0 - 1.5);
}

float Corner(ivec2 at)
{
    return texelFetch(grain, (at * 7) & 255, 0).r;
}

// Hills of some five cells, and how they rise.
vec3 Angular(vec2 at)
{
    ivec2 cell = ivec2(floor(at));
    vec2 part = at - vec2(cell);
    float a = Corner(cell);
    float d = Corner(cell + 1);
    if (part.x > part.y)
    {
        float b = Corner(cell + ivec2(1, 0));
        return vec3(a + (b - a) * part.x + (d - b) * part.y, b - a, d - b);
    }
    float c = Corner(cell + ivec2(0, 1));
    return vec3(a + (d - c) * part.x + (c - a) * part.y, d - c, c - a);
}

// How much of a value half a pixel is.
float Blur(float value)
{
    return max(0.7 * fwidth(value), 0.0001);
}

// Three calm tones in large shapes. With crisp borders they would be what one sees first, and stronger ones camouflage.
float Tone(float value)
{
    float blur = max(Blur(value), 0.04);
    return 0.86 + 0.14 * (smoothstep(0.44 - blur, 0.44 + blur, value) + smoothstep(0.54 - blur, 0.54 + blur, value));
}
