uniform sampler2D groundColours; // and how high grass stands
uniform sampler2D groundHeights;
uniform vec4 groundArea; // the first corner and the size
uniform vec3 groundRise; // the lowest height, how far above it the highest is, and metres between corners
uniform vec3 turf; // the height of full grown grass, how far from the eye it's drawn, and how much of it

vec4 GroundColour(vec2 place)
{
    vec4 found = textureLod(groundColours, (place - groundArea.xy) / groundArea.zw, 0.0);
    return vec4(found.rgb * found.rgb * (0.8 + 0.2 * found.rgb), found.a);
}
