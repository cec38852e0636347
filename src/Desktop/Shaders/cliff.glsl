// What weather has made of bare rock: upright folds whose sides take the light in turn, cut by beds of which each ends in a
// ledge in the light above a dark foot. Folds run on from bed to bed, a little aside, or a wall would be a heap of shingles.
// "grown" is how much of it something green or white covers.
vec3 Cliff(inout vec3 normal, out float grown)
{
    vec3 at = worldPosition;
    float away = distance(at, eye);
    vec2 aside = abs(at.xz - groundArea.xy - 0.5 * groundArea.zw);
    float along = min(aside.x, aside.y); // the mountains around the land stand along one axis or the other
    vec4 fine = texture(grain, vec2(along * 0.05, at.y * 0.09), min(away * 0.04, 3.0)); // from afar an edge would have teeth
    float wide = texture(grain, vec2(along * 0.009, at.y * 0.007 + 0.3)).g;
    float wall = smoothstep(0.96, 0.82, normal.y);
    float dab = texture(strokes, vec2(along * 0.13, at.y * 0.19)).r - 0.42;
    float pixel = 1.5 * fwidth(along);

    // Beds dip along the wall, and some are as high as two.
    float rise = at.y * 0.15 + 0.42 * sin(along * 0.047 + 1.0) + 0.2 * sin(along * 0.123) + (fine.r - 0.5) * 0.1;
    float thin = 1.5 * fwidth(rise) + 0.002;
    float bed = floor(rise);
    float up = rise - bed;
    float kind = fract(bed * 0.382 + 0.13);
    float soft = 0.01 + thin;

    // The sides of a fold are of different widths, and each is flat.
    float fold = along * 0.085 + 0.5 * sin(along * 0.061 + at.y * 0.012) + (kind - 0.5) * 0.26 + (fine.g - 0.5) * 0.05 + (up - 0.5) * (kind - 0.5) * 0.22;
    float number = floor(fold);
    float within = fold - number;
    float lot = fract(number * 0.618 + 0.31);
    float ridge = 0.3 + 0.4 * lot;
    float edge = 0.085 * pixel + 0.006;
    float lit = smoothstep(-edge, edge, within - ridge) * smoothstep(0.0, edge, 1.0 - within);
    float turned = (lit - 0.5) * (0.6 + 0.8 * fract(lot * 5.7));
    float gully = 1.0 - smoothstep(0.002, 0.009 + edge, min(within, 1.0 - within));
    float clear = 1.0 - smoothstep(60.0, 130.0, away); // in the haze bright ledges would be dashes that hang there
    // Smaller planes on them, knocked off aslant.
    float slab = fold * 2.4 + bed * 0.37 + (up - 0.5) * (fract(number * 0.27 + kind) - 0.5) * 0.9;
    float piece = floor(slab);
    float knocked = clear * (fract(piece * 0.618 + kind * 3.0) - 0.5) * smoothstep(0.0, 2.4 * edge, min(slab - piece, 1.0 - slab + piece));

    // A ledge grows and dwindles, and in places there is none.
    float depth = clamp((wide - 0.42) * 3.0 + 0.25 * (lot - 0.5), 0.0, 1.0);
    float top = 1.0 - (0.1 + 0.18 * kind) * depth;
    float ledge = wall * step(0.02, depth) * smoothstep(top - soft, top + soft, up);
    float foot = wall * depth * (1.0 - smoothstep(0.06 - soft, 0.16 + 0.08 * lot + soft, up));
    grown = clear * wall * step(0.4, kind) * smoothstep(-soft, soft, up - top - 0.03 - 0.1 * dab - 0.08 * (lot - 0.3)) * step(0.1, depth);

    float strength = wall * (1.0 - 0.72 * night) * (1.0 - ledge);
    normal.xz += vec2(normal.z, -normal.x) * ((turned * 0.62 + knocked * 0.36) * strength);
    normal.y = mix(normal.y, normal.y * 0.8, wall * (1.0 - ledge)) + 0.14 * ledge;
    normal = normalize(normal);
    float near = clamp(1.2 - away * 0.004, 0.65, 1.0);
    float shade = (1.0 + (0.14 * turned + 0.1 * knocked + 0.12 * (kind - 0.5) + 0.3 * ledge * (0.3 + 0.7 * clear) * (1.0 - smoothstep(0.25, 0.5, cliff.b))) * wall + dab * 0.12) * (1.0 - 0.4 * near * foot) * (1.0 - 0.25 * near * gully * wall);
    return shade * mix(vec3(0.97, 1.0, 1.04), vec3(1.04, 1.0, 0.94), mix(0.5, kind, wall));
}
