//#include colour

uniform vec3 eye;
uniform vec3 sunWay; // the way the light goes
uniform vec3 sunPlace; // the way to where sun or moon is seen
uniform vec3 sunColour;
uniform float low; // how near to the horizon the sun is, 0 to 1
uniform vec3 zenith;
uniform vec3 horizon;
uniform vec2 haze; // where it begins and where it has taken in everything
uniform vec3 mist; // how high it lies, how thick, and the same between trunks
uniform float smoke; // 0 to 1
#ifdef DAY
const float night = 0.0;
#else
uniform float night; // 0 to 1
#endif

vec3 Sky(vec3 way)
{
    float height = clamp(way.y, 0.0, 1.0);
    float rise = sqrt(height);
    float open = rise * (2.0 - rise);
    // Under a high sun the air is bright far up, or the whole picture would have one heavy blue.
    open = mix(open, height * (2.0 - height), 0.85 * (1.0 - low) * (1.0 - night));
    // At night it is pale for longer, or no wood and no rock would stand dark before it.
    open = mix(open, smoothstep(0.0, 0.7, height), 0.85 * night * (1.0 - smoke));
    // At sunset all of the low sky glows, also behind mountains; above it rose leads over to blue.
    open = mix(open, smoothstep(0.0, 0.45, height), low * low * (1.0 - night) * (1.0 - smoke));
    // Fires light smoke only from below.
    open = mix(open, 1.0 - pow(1.0 - open, 1.7), night * smoke);
    vec3 sky = mix(horizon, zenith, open);
    float toSun = max(dot(way, sunPlace), 0.0);
    float wide = toSun * toSun;
    float near = wide * wide * wide;
    float at = near * near * near;
    at *= at * at;
    // A low sun sets its side of the horizon on fire.
    float band = 1.0 - height;
    band *= band * band;
    // By night a paler strip lies there, before which peaks are dark.
    sky += horizon * (0.4 * night * (1.0 - smoke) * band * band * band);
    // Through smoke the sun is a wide pale glow.
    float veiled = smoke * (1.0 - night) * max(dot(way, sunPlace), 0.0) * (0.14 * wide + 0.45 * near);
    // At dusk the moon does neither, and its blue on red smoke would be magenta.
    float isSun = step(sunColour.b, sunColour.r);
    return sky + sunColour * (((0.07 - 0.06 * night) * near + (0.2 - 0.18 * night) * at) * (1.0 - 0.8 * smoke * (1.0 - isSun)) + isSun * veiled)
        + sunColour * vec3(1.0, 1.5, 0.5) * (isSun * low * band * band * (0.04 + 0.18 * smoke + 0.85 * wide * toSun)); // yellow where it went: in its own red the whole sky would be one
}

// How much the low sun is that of the evening, and of the morning.
float Evening()
{
    return smoothstep(0.35, 0.15, sunColour.b / max(sunColour.r, 0.001));
}

float Dawn()
{
    return low * low * (1.0 - Evening()) * (1.0 - night) * (1.0 - smoke);
}

// Mist on the ground is never much lighter than the sky above it, or it would be snow, or a lake.
vec3 BelowSky(vec3 colour, float misty)
{
    float over = max(Brightness(colour) / (1.1 * Brightness(horizon) + 0.001) - 0.75, 0.0);
    float rosy = max(2.0 * horizon.r / max(horizon.b, 0.001) - 1.0, 1.0); // below a violet sky mist is, and no fire
    return colour / (1.0 + 1.2 * over * misty * smoothstep(1.0, 0.8, colour.r / max(colour.b, 0.001) / rosy)); // windows and fires shine through it
}

// Nearly a sine, for whole turns, and much cheaper.
float Wave(float turns)
{
    float at = fract(turns) * 2.0 - 1.0;
    return 4.0 * at * (abs(at) - 1.0);
}

// Where light comes through the crowns of a wood it shows in the air, on its way down to the ground. It is asked for a curtain around the viewer:
// beams only lean sideways there, as he sees them. If they leaned to or from him, each would cross it as a pale mound.
float Shaft(vec3 way, float distance)
{
    float level = max(length(way.xz), 0.3);
    vec2 ahead = way.xz / level;
    vec2 aside = vec2(-ahead.y, ahead.x);
    float high = min(sunWay.y, -0.35);
    vec2 beam = eye.xz + distance * ahead - sunWay.xz * (eye.y / high) - aside * (dot(aside, sunWay.xz) * distance * way.y / (level * high));
    return smoothstep(0.5, 1.4, Wave(beam.x * 0.19 + 0.2 * Wave(beam.y * 0.047)) + Wave(beam.y * 0.211 + 0.2 * Wave(beam.x * 0.061)));
}

// Air takes in what is far away, and mist what lies low.
vec3 Haze(vec3 colour, vec3 place)
{
    vec3 way = place - eye;
    float distance = length(way);
    way /= max(distance, 0.001);
    float clear = 1.0 - clamp((distance - haze.x) / (haze.y - haze.x), 0.0, 1.0);
    // The middle distance pales soon, so that what is near stands out; mountains behind it lose little more.
    // Under a high sun and by moonlight only half as much, or all of it would lie behind a grey veil.
    float near = clear * clear;
    near *= near;
    clear = mix(clear, near * near, 0.18 - 0.06 * (1.0 - low));
    // The farthest mountains stay a shade before the clouds, or they would cut holes into them, and each range before the next.
    clear = max(clear, haze.y > 250.0 ? mix(0.42, 0.26, smoothstep(110.0, 360.0, distance)) : 0.0);
    float deep = smoothstep(4.0, -6.0, place.y - mist.x);
    // By day it begins behind what a player walks to next.
    clear *= 1.0 - min(mist.y, mix(0.3, 0.36, night)) * deep * distance * distance / (distance * distance + mix(3000.0, 1400.0, night));
    // Smoke leaves what is near as it is: one sees where one walks and what stands there, but not what waits behind it.
    float smoked = max(distance - 35.0, 0.0);
    clear = mix(clear, 1.0, smoke * smoothstep(70.0, 30.0, distance));
    clear *= 1.0 - 0.85 * smoke * smoked * smoked / (smoked * smoked + 1600.0);
    // Far land takes the blue of the sky above it: that at the horizon itself is nearly white, and would turn woods and rock to ash.
    // Only the farthest mountains are pale before it.
    float blue = mix(0.4, 0.24, smoothstep(130.0, 300.0, distance)) * (1.0 - low * low) * (1.0 - night) * (1.0 - smoke) * smoothstep(40.0, 130.0, distance);
    vec3 air = Sky(normalize(vec3(way.x, max(way.y, 0.02 + blue), way.z)));
    // Snow on mountains that can't be seen would hang in the sky.
    colour = mix(colour, min(colour, air), max(min(3.0 * smoke, 1.0) * smoothstep(60.0, 160.0, distance), low * smoothstep(110.0, 220.0, distance)) * (1.0 - night));
    // At night fires light the smoke behind the land, and mountains stand before it as dark shapes. By day they are a little darker than the sky.
    // Before the glow of sunset mountains are as blue as the sky above. In the evening that begins with the woods, or orange haze
    // would turn them brown.
    float evening = Evening();
    air = mix(air, 0.6 * zenith + 0.08 * horizon, 0.75 * low * low * (1.0 - night) * (1.0 - smoke) * smoothstep(mix(80.0, 20.0, evening), mix(240.0, 130.0, evening), distance));
    // Below smoke far land is duller and darker than the sky, or both would be one sheet. Grey by day it would be ice.
    air = mix(air, Brightness(air) * mix(vec3(0.98, 0.73, 0.56), vec3(0.56, 0.56, 0.72), low), min(mix(0.6, 1.3, low) * smoke, 1.0) * (1.0 - night) * smoothstep(mix(0.3, 0.5, low), mix(0.05, 0.2, low), way.y));
    // Before the sun is up the air close by has less light than the sky, or near walls would dissolve in rose while firs beside them don't.
    air *= mix(vec3(1.0), vec3(0.4, 0.5, 0.66), Dawn() * smoothstep(320.0, 110.0, distance));
    // By moonlight the air above the ground is pale, so that what is near stands dark before it: one wood before the next, and all before the walls.
    float up = place.y - eye.y;
    float veil = night * (1.0 - smoke) * smoothstep(16.0, 75.0, distance) * smoothstep(230.0, 110.0, distance) * max(smoothstep(7.0, 0.0, up), 0.5 * smoothstep(30.0, 5.0, up));
    // One layer of the land stands dark between what one walks to and what lies behind, but in hollows lies mist: without them there would be
    // many equal blues.
    float between = night * (1.0 - smoke) * smoothstep(12.0, 26.0, distance) * smoothstep(64.0, 38.0, distance);
    float hollow = smoothstep(-2.0, -9.0, up);
    veil *= 1.0 + 0.5 * hollow - 0.6 * between * (1.0 - hollow);
    colour *= 1.0 - 0.22 * between * (1.0 - 0.6 * hollow) * smoothstep(1.0, 0.8, colour.r / max(colour.b, 0.001)); // windows and fires stay as they are
    // But no far wood is paler than the sky above it.
    colour = mix(colour, min(colour, 0.75 * air + vec3(0.01, 0.02, 0.035)), night * (1.0 - smoke) * smoothstep(50.0, 100.0, distance) * smoothstep(0.01, 0.05, way.y));
    air += (0.014 + 0.36 * horizon) * veil; // more would be snow on far meadows
    clear *= 1.0 - 0.5 * veil;
    float misty = night * (1.0 - smoke) * smoothstep(14.0, 45.0, distance) * smoothstep(14.0, 2.0, up);
    clear = max(clear, 0.36 * misty * smoothstep(260.0, 150.0, distance)); // one still sees what lies below it
    colour = mix(air * (1.0 - 0.35 * night * smoke - 0.13 * (1.0 - night) * smoothstep(130.0, 260.0, distance)), colour * (1.0 - 0.6 * night * smoke * smoothstep(60.0, 200.0, distance)), clear);
    if (mist.z <= 0.0)
        return BelowSky(colour, misty);
    // Between trunks mist is paler than they are, so that one stands before the next.
    float thick = min(mist.z * mix(0.75, 1.15, night), 0.7) * smoothstep(eye.y + 9.0, eye.y - 2.5, place.y) * distance * distance / (distance * distance + mix(900.0, 500.0, night));
    // Below a low sun it is thin and rose: all the horizon's orange between dark trunks would be fire.
    float late = low * (1.0 - night);
    thick *= 1.0 - 0.5 * late;
    air = mix(air, Brightness(air) * vec3(1.2, 0.88, 1.08), 0.8 * late);
    if (night < 1.0)
    {
        // Asked at two places on the way: they stand still while one looks around, and cost little. Below a low sun they would be brown clouds.
        float shafts = Shaft(way, 9.0) * smoothstep(6.0, 15.0, distance) + Shaft(way, 19.0) * smoothstep(14.0, 30.0, distance);
        float toSun = max(dot(way, sunPlace), 0.0);
        colour += sunColour * vec3(0.9, 1.0, 0.75) * (0.12 * mist.z * (1.0 - night) * (1.0 - 0.85 * low) * (0.6 + toSun) * smoothstep(0.5, 0.15, way.y) * shafts);
    }
    return BelowSky(mix(colour, air * mix(vec3(1.0), vec3(1.9, 1.6, 1.35), night) + vec3(0.032, 0.06, 0.084) * night, thick), misty);
}

// A high sun, or one behind the viewer, would leave no side of a mountain in the shade, and one before him no side in the light. So
// it always comes from aside, from the one where it stands. "way" leads from the eye to the mountain.
vec3 FromAside(vec3 way)
{
    vec2 ahead = normalize(way.xz + vec2(0.0, 0.001));
    vec2 aside = vec2(-ahead.y, ahead.x);
    aside *= clamp(-16.0 * dot(sunWay.xz, aside), -1.0, 1.0);
    return normalize(vec3(aside - 0.35 * ahead, 0.4).xzy);
}

// Snow far away has the colours of the sky, and of the sun where that reaches it.
vec3 FarSnow(float lit)
{
    vec3 bright = 0.52 * (sunColour + horizon);
    bright = mix(vec3(Brightness(bright)), bright, 0.6);
    vec3 snow = mix(mix(zenith, horizon, 0.5), bright, lit);
    return mix(snow, mix(0.25 * horizon + vec3(0.02, 0.03, 0.05), 0.65 * horizon + vec3(0.11, 0.15, 0.22), lit), night);
}

// Keeps bright colours from turning white at once, and dark ones from turning grey.
vec3 ToScreen(vec3 colour)
{
    colour = max(colour, 0.0);
    float day = (1.0 - night) * (1.0 - 0.35 * low); // what the sun shines on is white, and shade is dark
    vec3 soft = colour * (1.1 + 0.14 * day + colour * 0.2) / (1.0 + colour * (0.85 - 0.08 * day));
    float grey = Brightness(soft);
    soft = max(mix(vec3(grey), soft, 1.1 + day * (0.1 - 0.2 * grey)), 0.0); // sunny skin would turn yellow
    soft = min(pow(soft, vec3(1.0 / 2.2)), 1.0);
    // A night is dark, and what the moon reaches is light: all between would be milk.
    soft = min(soft * mix(1.0, mix(0.6, 1.1, smoothstep(0.05, 0.42, Brightness(soft))), night), 1.0);
    return mix(soft, soft * soft * (3.0 - 2.0 * soft), 0.35 + 0.3 * max(night, day));
}
