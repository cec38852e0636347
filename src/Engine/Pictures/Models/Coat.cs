using System.Numerics;

namespace Engine.Pictures;

/// <summary>Fur lies in layers of broad tufts, as shingles do. They point to a tube's first ring, dark at the root and light at the tip.</summary>
internal static class Coat
{
    private const float Nook = 0.12f; // the same all over: each root in a nook of its own would make plates of the tufts
    private const float Ragged = 0.1f; // where one colour becomes another
    private const float Hidden = 0.1f; // of the way to the next ring, below the layer before
    private const float Sunk = 0.06f;
    private const float Raised = 0.055f;
    private const float Root = 0.74f; // brightness
    private const float Tip = 1.06f;

    public static bool IsOn(ModelShape shape) => shape.kind == ShapeKind.Tube && shape.tufts > 0;

    /// <summary>From afar all lie flat, in the same colours.</summary>
    public static Solid Lay(ModelShape shape, Solid tube, bool isFlat)
    {
        var (coat, sides, rings, skin) = (new Solid { Nook = Nook }, tube.Sides, shape.rings, tube.Points);
        foreach (var face in tube.Faces.Where(face => Math.Max(face.A, Math.Max(face.B, face.C)) >= sides * rings.Count))
            coat.Face(coat.Add(skin[face.A]), coat.Add(skin[face.B]), coat.Add(skin[face.C]), face.Colour); // its ends
        Finish(1, 0);
        for (var ring = 0; ring + 1 < rings.Count; ring++)
        {
            for (var side = ring % 2; side < sides + ring % 2; side += 2)
                AddTuft(ring, side, isFlat || ring == 0 && rings[0].Radius <= 0);
        }
        return coat;

        void AddTuft(int ring, int side, bool isFlat)
        {
            var chance = new Dice(skin[ring * sides + side % sides]);
            var low = rings[ring].Centre;
            var outward = skin[ring * sides + side % sides] - low + skin[(ring + 1) * sides + side % sides] - rings[ring + 1].Centre;
            var (ragged, light) = (chance.Around(Ragged), 1 + chance.Around(0.05f));
            var first = coat.Points.Count;
            var last = sides % 2 == 1 && side + 1 >= sides + ring % 2 ? 0 : 1; // of an odd number of sides one is left
            for (var i = -1; i <= last; i++)
            {
                var at = (side + i + sides) % sides;
                var (root, foot) = (skin[(ring + 1) * sides + at], skin[ring * sides + at]);
                var tone = ToneOf(foot - low + root - rings[ring + 1].Centre, ragged);
                var isTip = i == 0;
                if (!isFlat && ring + 2 < rings.Count)
                    root = Vector3.Lerp(Vector3.Lerp(root, skin[(ring + 2) * sides + at], Hidden), rings[ring + 1].Centre, Sunk);
                coat.Add(root);
                Finish(isFlat ? light : light * Root, tone);
                if (!isFlat) // straight on from its root, or the next layer would come through where a body bends
                    foot += (foot - root) * (isTip ? shape.tufts * (1 + chance.Around(0.45f)) : 0) + (foot - low) * (isTip ? Raised : Raised / 2);
                coat.Add(foot);
                Finish(isFlat ? light : light * (isTip ? Tip : 0.96f), tone);
            }
            for (var i = first; i + 3 < coat.Points.Count; i += 2)
                coat.FaceTowards(outward, i, i + 1, i + 3, i + 2, rings[ring].Colour);
        }

        void Finish(float light, float tone)
        {
            coat.LightRest(light);
            while (coat.Tops.Count < coat.Points.Count)
                coat.Tops.Add(tone);
        }
    }

    private static float ToneOf(Vector3 outward, float ragged)
    {
        var up = Vector3.Normalize(outward).Y + ragged;
        return up > 0 ? Numbers.Smooth((up - 0.2f) / 0.5f) : -Numbers.Smooth((-up - 0.2f) / 0.5f);
    }
}
