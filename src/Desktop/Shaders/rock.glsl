uniform sampler2D brokenStone;

// Frost has broken rock into planes, with light chipped edges and dark joints. How much lighter that makes a place.
// toned: how much each plane has a tone of its own
float Hewn(inout vec3 normal, vec2 at, float shown, float toned)
{
    vec4 plane = texture(brokenStone, at, -0.8); // with crisp edges
    vec2 lean = plane.rg * 2.0 - 1.0;
    vec3 aside = normalize(cross(vec3(0.02, 1.0, 0.03), normal));
    normal = normalize(normal + 1.3 * shown * (lean.x * aside + lean.y * cross(normal, aside)));
    return 1.0 + shown * (toned * (plane.b - 0.5) + 1.2 * (plane.a - 0.5));
}

// All rock takes its light here, walls as well as loose stones, at any hour: that of sun or moon, of the sky above, and
// what the land throws back from below. Each is as strong as the hour has it, but has only a part of its colour: rock is never blue or orange.
vec3 OnRock(vec3 paint, vec3 place, vec3 normal, float open)
{
    paint += 0.1 / (1.0 + 40.0 * Brightness(paint)); // dark slate has faces in the shade, too
    vec3 way = place - eye;
    vec3 aside = FromAside(way);
    float bright = Brightness(sunColour);
    float clear = Brightness(skyLight);
    vec3 sun = mix(vec3(1.07, 1.0, 0.9), sunColour / max(bright, 0.01), 0.35 + 0.15 * low);
    vec3 sky = mix(mix(vec3(0.95, 0.99, 1.1), vec3(1.05, 0.97, 1.03), max(smoke, low)), skyLight / max(clear, 0.01), (0.35 + 0.25 * max(low, night)) * (1.0 - smoke) * (1.0 - 0.6 * low)); // beside a warm land it would be ice
    vec3 land = mix(vec3(1.18, 1.0, 0.84), vec3(1.35, 1.0, 0.7), low) * smoothstep(12.0, -1.0, way.y);
    // By moonlight all of it is slate, and eyes get used to the dark.
    vec3 slate = vec3(0.6, 1.0, 1.7) * mix(vec3(1.0), nightTint, 0.4); // all of an evening's violet would make it pink
#ifndef GROUND
    slate.r = min(slate.r, 0.7 * slate.g); // a violet evening would make a loose stone pink, which lies in turf that takes no red from it
#endif
    sun = mix(sun, slate, night) * (bright * mix(1.15, 0.235, night));
    sky = mix(sky, slate, night) * mix(clear * (1.95 - 0.5 * low + 1.4 * Dawn()), 3.2 * min(clear, 0.09), night);
    land = mix(land, slate, night) * (clear * 1.1 + 0.06 * bright * (1.0 - night));
#ifndef GROUND
    land += vec3(0.45, 0.13, 0.03) * (night * smoke); // among embers a boulder is lit from below
#endif
    paint = mix(paint, vec3(Brightness(paint)), 0.8 * night);
    vec3 toSun = normalize(mix(-sunWay, aside, mix(0.5 - 0.4 * low, 0.6, night)) * vec3(1.0, 0.6, 1.0)); // a high sun would only graze walls, and make a pale lid of each top
    float direct = sqrt(max(dot(normal, toSun), 0.0) + 0.0025) - 0.05;
#ifdef GROUND
    direct *= mix(0.45 + 0.55 * direct, 1.0, max(night, low)); // a sun behind the viewer would leave all planes alike
    // A sunlit land throws light back: one dark face in a bright wall would be a gash. Far away a whole rock turns from the light, and would be a hole in the haze.
    float far = smoothstep(25.0, 90.0, length(way));
    direct = mix(mix(0.34 + 0.08 * low * (1.0 - night), 0.45, far), 1.0, direct);
    direct *= 1.0 - clouds.z * Clouded(place); // other shadows on a wall would have the edge of a saw
    // But what has come down it lies in its shade as the grass around it does, or it would shine there.
    if (cliff.a > 0.998 && shadow.z > 0.0 && distance(mass, worldNormal) < 0.001)
        direct *= Sunlight(place, normal, -dot(normal, sunWay));
#ifndef DAY
    // But pale stones at its foot would shine out of its shade.
    float foot = night * smoothstep(1.0, -1.0, way.y) * smoothstep(70.0, 50.0, length(way));
    if (foot > 0.0 && shadow.z > 0.0)
        direct *= mix(1.0, Sunlight(place, normal, -dot(normal, sunWay)), foot);
#endif
#else
    if (direct > 0.0 && shadow.z > 0.0)
        direct *= Sunlight(place, normal, -dot(normal, sunWay));
#endif
    vec3 around = sky * 0.75 + land * 0.5;
    vec3 light = sun * direct + (around + (0.4 * sky - 0.5 * land) * normal.y) * sqrt(open); // between boulders there are no black holes
    // Two faces in the same shade differ, too.
#ifdef GROUND
    light *= 1.0 + mix(0.4, 0.22, far) * dot(normal, aside);
#else
    light *= 1.0 + 0.5 * dot(normal, aside);
#endif
    vec3 colour = paint * light;
#ifdef GROUND
    colour *= mix(0.7 + 0.3 * low, 1.0, night);
#else
    colour *= mix(0.52 + 0.06 * low, 1.0, night); // in the evening a loose stone is as deep as the meadow around it
    colour *= 1.0 - 0.65 * min(2.0 * smoke, 1.0) * (1.0 - night); // and as the ash around it, or a row of them would be teeth
#endif
    // Air and all that lies in the sun lift what no light reaches: ledges can be read in any shade.
#ifdef GROUND
    float least = mix(0.045, 0.018, night);
#else
    float least = mix(0.045, 0.024, night);
#endif
    // They do so evenly: lifted more than those beside them, dark faces would be lost.
    float even = Brightness(around) * mix(0.11, 0.7 * Brightness(paint), 0.5);
    colour *= 1.0 + least / (max(even, 0.6 * Brightness(colour)) + 0.35 * least);
    colour /= 1.0 + 0.7 * max(Brightness(colour) - 0.36, 0.0); // what is pale keeps its faces in full sun
#ifndef GROUND
    colour /= 1.0 + 22.0 * night * Brightness(colour); // nor does a loose stone outshine the meadow around it
#endif
#ifndef DAY
    colour += Starlit(Brightness(paint), colour, place, normal);
#ifdef GROUND
    colour *= 1.0 - 0.5 * night; // a bare wall would outshine all that is alive
    colour += vec3(0.026, 0.041, 0.064) * nightTint * (night * (1.0 - smoke) / (1.0 + 25.0 * Brightness(colour))); // its deepest shade still has ledges
#else
    colour.r = mix(colour.r, min(colour.r, 0.75 * colour.g), night * (1.0 - smoke)); // beside turquoise turf a mauve one would be meat
#endif
#endif
#ifdef GROUND
    const float steep = 0.14;
#else
    const float steep = 0.4;
#endif
    return low > 0.0 ? Raked(colour, Sunk(place, steep)) : colour;
}
