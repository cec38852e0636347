using System.Numerics;

namespace Engine.Pictures;

/// <summary>Fur lies in layers of tufts that point to a tube's first ring, dark at the root and the tip. It is lit as the body below it: flat ones would be shingles.</summary>
internal static class Coat
{
    private const float Nook = 0.12f; // the same all over: each root in a nook of its own would make plates of the tufts
    private const float Ragged = 0.1f; // where one colour becomes another
    private const float Hidden = 0.3f; // of the way to the next ring, below the layer before
    private const float Sunk = 0.05f;
    private const float Raised = 0.02f;
    private const float Root = 0.96f; // brightness
    private const float Tip = 0.88f;
    private const int Round = 14; // sides: with fewer one would see past the middle of a root
    private const float Parted = 0.1f; // how far the two sides of a tuft look away from each other

    public static bool IsOn(ModelShape shape) => shape.kind == ShapeKind.Tube && shape.tufts > 0;

    /// <summary>From afar all lie flat, in the same colours.</summary>
    public static Solid Lay(ModelShape shape, Solid tube, bool isFlat)
    {
        var (coat, sides, rings, skin) = (new Solid { Nook = Nook }, tube.Sides, shape.rings, tube.Points);
        foreach (var face in tube.Faces.Where(face => Math.Max(face.A, Math.Max(face.B, face.C)) >= sides * rings.Count))
        {
            var way = Vector3.Normalize(face.Normal(skin) + new Vector3(1e-9f));
            coat.Face(Add(face.A, skin[face.A], way, 1, 0), Add(face.B, skin[face.B], way, 1, 0), Add(face.C, skin[face.C], way, 1, 0), face.Colour); // its ends
        }
        for (var ring = 0; ring + 1 < rings.Count; ring++)
        {
            for (var side = ring % 2; side < sides + ring % 2; side += 2)
                AddTuft(ring, side, isFlat || ring == 0 && rings[0].Radius <= 0);
        }
        return coat;

        void AddTuft(int ring, int side, bool isFlat)
        {
            var (low, high) = (rings[ring].Centre, rings[ring + 1].Centre);
            var chance = new Dice(skin[ring * sides + side % sides]);
            var (ragged, light, longer, aside) = (chance.Around(Ragged), 1 + chance.Around(0.07f), 1 + chance.Around(0.6f), chance.Around(0.4f));
            var outward = skin[ring * sides + side % sides] - low + skin[(ring + 1) * sides + side % sides] - high;
            var (first, isWhole) = (coat.Points.Count, isFlat || sides < Round);
            for (var i = -1; i <= 1; i++)
            {
                var at = (side + i + sides) % sides;
                var (root, foot) = (skin[(ring + 1) * sides + at], skin[ring * sides + at]);
                var tone = ToneOf(foot - low + root - high, ragged);
                var across = skin[ring * sides + (at + 1) % sides] - foot;
                var parted = across * (i * Parted / Math.Max(across.Length(), 1e-5f));
                if (!isFlat && ring + 2 < rings.Count)
                    root = Vector3.Lerp(Vector3.Lerp(root, skin[(ring + 2) * sides + at], Hidden), high, Sunk);
                if (i != 0 || isWhole)
                    Add((ring + 1) * sides + at, root, WayOf(ring + 1, at) + parted, isFlat ? light : light * Root, tone);
                if (!isFlat) // straight on from its root, or the next layer would come through where a body bends
                    foot += i == 0 ? (foot - root) * (shape.tufts * longer / (1 + Hidden)) + (foot - low) * Raised + across * aside : (foot - low) * (Raised / 2);
                Add(ring * sides + at, foot, WayOf(ring, at) + parted, isFlat || i != 0 ? light : light * Tip, tone);
            }
            if (isWhole)
            {
                coat.FaceTowards(outward, first, first + 1, first + 3, first + 2, rings[ring].Colour);
                coat.FaceTowards(outward, first + 2, first + 3, first + 5, first + 4, rings[ring].Colour);
                return;
            }
            coat.FaceTowards(outward, first, first + 1, first + 2, colour: rings[ring].Colour);
            coat.FaceTowards(outward, first, first + 2, first + 3, colour: rings[ring].Colour);
            coat.FaceTowards(outward, first + 3, first + 2, first + 4, colour: rings[ring].Colour);
        }

        int Add(int of, Vector3 point, Vector3 way, float light, float tone)
        {
            if (tube.Paints.Count > 0)
                coat.Paints.Add(tube.Paints[of]);
            coat.Rounded.Add(Vector3.Normalize(way));
            coat.Lights.Add(light);
            coat.Tops.Add(tone);
            return coat.Add(point);
        }

        // Which way the body looks there.
        Vector3 WayOf(int ring, int side)
        {
            if (tube.Rounded.Count > 0)
                return tube.Rounded[ring * sides + side];
            var around = skin[ring * sides + (side + 1) % sides] - skin[ring * sides + (side + sides - 1) % sides];
            var along = skin[Math.Min(ring + 1, rings.Count - 1) * sides + side] - skin[Math.Max(ring - 1, 0) * sides + side];
            var (way, outward) = (Vector3.Cross(around, along), skin[ring * sides + side] - rings[ring].Centre);
            if (way.LengthSquared() < 1e-12f)
                return Vector3.Normalize(rings[0].Centre - rings[1].Centre); // its very end
            return Vector3.Normalize(Vector3.Dot(way, outward) < 0 ? -way : way);
        }
    }

    private static float ToneOf(Vector3 outward, float ragged)
    {
        var up = Vector3.Normalize(outward).Y + ragged;
        return up > 0 ? Numbers.Smooth((up - 0.2f) / 0.5f) : -Numbers.Smooth((-up - 0.2f) / 0.5f);
    }
}
