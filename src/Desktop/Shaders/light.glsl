uniform vec3 eye;
uniform vec3 sunWay; // the way the light goes
uniform vec3 sunPlace; // the way to where sun or moon is seen
uniform vec3 sunColour;
uniform vec3 zenith;
uniform vec3 horizon;
uniform vec2 haze; // where it begins and where it has taken in everything
uniform float night; // 0 to 1

vec3 Sky(vec3 way)
{
    float height = max(way.y, 0.0);
    vec3 sky = mix(horizon, zenith, pow(height, 0.55));
    float toSun = max(dot(way, sunPlace), 0.0);
    sky += sunColour * (0.10 * pow(toSun, 6.0) + 0.25 * pow(toSun, 60.0));
    // A low sun sets its side of the horizon on fire.
    float low = clamp(1.0 - sunPlace.y * 1.6, 0.0, 1.0) * (1.0 - night);
    sky += sunColour * (low * low * 0.35 * toSun * toSun * pow(1.0 - min(height, 1.0), 5.0));
    return sky;
}

vec3 Haze(vec3 colour, vec3 place)
{
    vec3 way = place - eye;
    float distance = length(way);
    way /= max(distance, 0.001);
    float share = clamp((distance - haze.x) / (haze.y - haze.x), 0.0, 1.0);
    share = 1.0 - pow(1.0 - share, 1.6);
    return mix(colour, Sky(normalize(vec3(way.x, max(way.y, 0.02), way.z))), share);
}

// Keeps bright colours from turning white at once.
vec3 ToScreen(vec3 colour)
{
    colour = max(colour, 0.0) * 1.05;
    vec3 soft = colour * (1.0 + colour * 0.16) / (1.0 + colour * 0.72);
    float grey = dot(soft, vec3(0.3, 0.55, 0.15));
    soft = max(mix(vec3(grey), soft, 1.12), 0.0);
    return pow(soft, vec3(1.0 / 2.2));
}
