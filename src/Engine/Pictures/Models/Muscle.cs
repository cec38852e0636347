/*
 * Treats a tube as a row of sections between rings, each with an elliptic cross-section, and tells
 * how far a place is from its surface. The constructor settles the rings and one colour for each;
 * Measure then searches all sections and mixes the values of the two rings around the nearest.
 * FindWays works on the tube's Solid instead, and relies on its points lying ring after ring, with
 * those of the ends last.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>One of the tubes below a <see cref="Hide"/>: how far its surface is from any place.</summary>
internal sealed class Muscle
{
    private readonly List<Ring> rings;
    private readonly Colour[] colours;
    private readonly bool isMirrored;

    public Muscle(ModelShape shape, Func<string, Colour> findColour, bool isFar, bool isMirrored)
    {
        (Shape, this.isMirrored) = (shape, isMirrored);
        rings = Hide.RingsOf(shape, isFar);
        // If RingsOf gives back the shape's own list, each ring keeps its colour. Otherwise the
        // colours between two own rings are mixed: with 4 steps, ring 6 would lie half way between
        // own rings 1 and 2.
        var steps = rings == shape.rings ? 1 : Bend.Swelling;
        colours = new Colour[rings.Count];
        for (var i = 0; i < colours.Length; i++)
            colours[i] = Colour.Mix(ColourOf(i / steps), ColourOf(Math.Min(i / steps + 1, shape.rings.Count - 1)), i % steps / (float)steps);

        Colour ColourOf(int ring) => findColour(shape.rings[ring].Colour ?? shape.colour);
    }

    public ModelShape Shape { get; }

    /// <summary>To which ring a corner of this muscle's tube belongs, also those in the middle of its ends.</summary>
    public int RingOf(int point, int sides) =>
        point < sides * rings.Count ? point / sides : point == sides * rings.Count && rings[0].Radius > 0 ? 0 : rings.Count - 1;

    public (float Thick, Colour Colour) At(int ring) => (Math.Min(rings[ring].Radius, rings[ring].Depth), colours[ring]);

    /// <summary>Which way each corner of its tube looks.</summary>
    public Vector3[] FindWays(Solid tube)
    {
        var (ways, skin) = (new Vector3[tube.Points.Count], tube.Sides * rings.Count);
        foreach (var face in tube.Faces)
        {
            if (face.A >= skin || face.B >= skin || face.C >= skin)
                continue; // its ends lie in other parts
            var way = face.Normal(tube.Points);
            ways[face.A] += way;
            ways[face.B] += way;
            ways[face.C] += way;
            if (!face.IsTriangle)
                ways[face.D] += way;
        }
        for (var i = 0; i < ways.Length; i++)
        {
            var ring = RingOf(i, tube.Sides);
            // The middles of the ends, and rings drawn together to a point, look along the tube
            // instead, away from the neighbouring ring.
            if (i >= skin || rings[ring].Radius <= 0)
                ways[i] = rings[ring].Centre - rings[ring == 0 ? 1 : ring - 1].Centre;
            // The tiny addition keeps a sum of zero from becoming NaN.
            ways[i] = Vector3.Normalize(ways[i] + new Vector3(1e-9f));
        }
        return ways;
    }

    /// <summary>Below 0 inside of it, and how far beyond its ends that is. The other values are those of its surface there.</summary>
    public (float Distance, float Beyond, Vector3 Way, float Thick, Colour Colour) Measure(Vector3 place)
    {
        // The place is mirrored rather than the rings; Way is mirrored back at the end.
        if (isMirrored)
            place.X = -place.X;
        var (nearest, found) = (float.MaxValue, (Distance: 0f, Beyond: 0f, Way: Vector3.UnitY, Thick: 0f, Colour: colours[0]));
        for (var i = 0; i + 1 < rings.Count; i++)
        {
            var (from, to) = (rings[i], rings[i + 1]);
            var along = to.Centre - from.Centre;
            var share = Math.Clamp(Vector3.Dot(place - from.Centre, along) / Math.Max(along.LengthSquared(), 1e-9f), 0, 1);
            var (radius, depth) = (Math.Max(float.Lerp(from.Radius, to.Radius, share), 1e-3f), Math.Max(float.Lerp(from.Depth, to.Depth, share), 1e-3f));
            along = Vector3.Normalize(along + new Vector3(1e-9f));
            var right = Vector3.Normalize(Vector3.UnitX - along * along.X);
            var deep = Vector3.Cross(along, right);
            var away = place - Vector3.Lerp(from.Centre, to.Centre, share);
            // Beyond stays about 0 beside a section and grows only past its ends, where share is
            // clamped.
            var (x, y, beyond) = (Vector3.Dot(away, right), Vector3.Dot(away, deep), Math.Abs(Vector3.Dot(away, along)));
            var slope = new Vector2(x / (radius * radius), y / (depth * depth));
            var far = new Vector2(x / radius, y / depth).Length();
            // Far is 1 on the ellipse, and dividing by the slope turns it into a length. With
            // radius and depth 2 and x at 3, far is 1.5 and the slope 0.75, which gives 1. Near
            // the axis the slope vanishes, so the smaller radius stands in.
            var distance = far < 1e-3f ? -Math.Min(radius, depth) : far * (far - 1) / slope.Length();
            if (distance + beyond >= nearest)
                continue;
            nearest = distance + beyond;
            found = (distance, beyond, Vector3.Normalize(right * slope.X + deep * slope.Y + new Vector3(1e-9f)), Math.Min(radius, depth), Colour.Mix(colours[i], colours[i + 1], share));
        }
        return isMirrored ? found with { Way = found.Way * new Vector3(-1, 1, 1) } : found;
    }
}
