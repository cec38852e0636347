// Right before the eye a leaf of a crown is a twig of small ones: in one piece it would be as large as a shield.

// How much of this place lies between the small leaves, and how light they are there. They are as large on every tree, whatever size its
// own leaves have: shards beside fine ones would be those of another land.
float Between(vec2 at, bool isTriangle, vec3 place, out float tone)
{
    const float leaf = 0.1; // metres
    tone = 1.0;
    vec2 run = vec2(dFdx(at.x), dFdy(at.x));
    vec3 right = dFdx(place), up = dFdy(place);
    float fine = abs(run.x) + abs(run.y);
    float near = smoothstep(0.24, 0.14, fine);
    if (near == 0.0 || at.x == 0.0)
        return 0.0;
    // How long the twig is in the land, from how the way along it runs over the picture.
    vec3 metric = vec3(dot(right, right), dot(right, up), dot(up, up));
    float steep = (run.x * run.x * metric.z - 2.0 * run.x * run.y * metric.y + run.y * run.y * metric.x) / max(metric.x * metric.z - metric.y * metric.y, 1e-12);
    float pairs = clamp(inversesqrt(max(steep, 1e-6)) / leaf, 2.0, 8.0);
    // Farther away two become one, twig by twig: narrower than a few pixels nobody would see them, but the whole twig as one shard.
    pairs = max(pairs * exp2(-ceil(max(log2(pairs * fine * 2.8), 0.0))), 1.5);
    float rim = at.y / max(isTriangle ? 1.0 - at.x : 1.0 - abs(2.0 * at.x - 1.0), 0.02); // 0 at the middle, 1 at the edge
    float along = (at.x - 0.4 * at.y) * pairs + 0.35; // they point outward and ahead
    float beside = abs(fract(along) - 0.5) * 2.0; // 1 where the next begins
    float free = 1.0 - 0.85 * rim * rim - beside;
    float blur = max(2.0 * pairs * fine, 0.001);
    tone = 1.0 + near * (0.26 * (fract(floor(along) * 0.618) - 0.5) + 0.12 * rim - 0.3 * smoothstep(0.35, 0.0, free) - 0.1 * smoothstep(0.12, 0.0, at.y));
    return near * clamp(0.5 - free / blur, 0.0, 1.0);
}

// The same for a spray of a fir: narrow twigs on both sides of its stem.
float BetweenNeedles(vec2 at, out float tone)
{
    const float pairs = 7.0;
    tone = 1.0;
    float fine = fwidth(at.x);
    float near = smoothstep(0.11, 0.045, fine);
    if (near == 0.0 || fine == 0.0)
        return 0.0;
    float rim = clamp(at.y / max(1.0 - abs(2.0 * at.x - 1.0), 0.02), 0.0, 1.0);
    float along = (at.x - 0.5 * at.y) * pairs + 0.4 * sin(11.0 * at.x + 2.0 * at.y);
    float beside = abs(fract(along) - 0.5) * 2.0;
    float own = fract(floor(along) * 0.618 + 0.2);
    float free = 1.3 - 1.05 * min(rim / (0.5 + 0.5 * own), 1.2) - beside; // all as long as one another would be a comb
    float blur = max(2.0 * pairs * fine, 0.001);
    tone = 1.0 + near * (0.14 * (own - 0.5) + 0.12 * rim - 0.2 * smoothstep(0.35, 0.0, free));
    return near * clamp(0.5 - free / blur, 0.0, 1.0);
}

// Through the gaps one sees those farther in, and not a smooth ball.
float Behind(vec3 at)
{
    vec3 face = abs(cross(dFdx(at), dFdy(at)));
    vec2 plane = face.y > max(face.x, face.z) ? at.xz : vec2(face.x > face.z ? at.z : at.x, at.y);
    plane = plane * vec2(18.0, 8.0) + 0.35 * sin(plane.yx * vec2(19.0, 23.0) + at.zx * 5.0);
    float fine = fwidth(plane.x) + fwidth(plane.y);
    plane *= exp2(-ceil(max(log2(3.3 * fine), 0.0))); // farther away they are larger, as those before them are
    vec2 leaf = vec2(plane.y + plane.x, plane.y - plane.x);
    vec2 within = fract(leaf);
    float own = fract(dot(floor(leaf), vec2(0.618, 0.65)));
    float near = smoothstep(2.6, 1.3, fine);
    return mix(0.9, 0.66 + 0.4 * own + 0.2 * min(within.x, within.y), near);
}
