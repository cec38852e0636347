using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// What grows along the edges of a level rock: cushions here and there with bare stone between them, which hang over in
/// tongues and carry tufts. In one piece it would be a board. Snow lies there in the same way, in longer drifts.
/// </summary>
internal static class HangingTurf
{
    private const float Thick = 0.14f;
    private const float ThickSnow = 0.26f;
    private const float Inward = 0.35f;
    private const float Clear = 0.05f; // of the rock below it
    private const float Longest = 0.85f; // metres that tongues hang down
    private const float LongestSnow = 0.9f;
    private const float Shade = 0.8f; // light on their ends
    private const float Tip = 1.25f; // and on those of tufts

    /// <summary>The corners of its faces, three by three.</summary>
    public static List<(Vector3 Place, Vector3 Normal, float Light)> Make(ButtressFaces.Face top, Vector2 way, bool isSnow, SeededRandom random)
    {
        var corners = new List<(Vector3, Vector3, float)>();
        var middle = top.Corners.Aggregate(Vector3.Add) / top.Corners.Count;
        for (var i = 0; i < top.Corners.Count; i++)
        {
            var (from, to) = (top.Corners[i], top.Corners[(i + 1) % top.Corners.Count]);
            var (length, along) = (Vector3.Distance(from, to), Vector3.Normalize(to - from));
            var outward = Vector3.Normalize(new Vector3(along.Z, 0, -along.X));
            if (Vector3.Dot(outward, from - middle) < 0)
                outward = -outward;
            if (outward.X * way.X + outward.Z * way.Y < 0.25f)
                continue; // the back lies in the slope, and the sides at the next rock
            for (var at = Chance() < 0.5f ? 0 : Chance(); at < length - 0.4f; at += isSnow ? 0.3f * Chance() : 0.3f + 1.6f * Chance())
            {
                var end = Math.Min(at + (isSnow ? 2 : 0.9f) + 2.2f * Chance(), length);
                Grow(from + along * at, from + along * end, outward);
                at = end;
            }
        }
        return corners;

        void Grow(Vector3 from, Vector3 to, Vector3 outward)
        {
            var steps = Math.Max(2, (int)MathF.Round(Vector3.Distance(from, to) / 0.6f));
            var (crown, foot) = (from, from);
            var aside = Vector3.Normalize(outward + 1.2f * Vector3.UnitY);
            for (var step = 1; step <= steps; step++)
            {
                var (nextCrown, nextFoot) = (to, to);
                if (step < steps)
                {
                    var place = Vector3.Lerp(from, to, (step + 0.5f * (Chance() - 0.5f)) / steps);
                    var swell = MathF.Sin(MathF.PI * step / steps);
                    if (isSnow)
                        swell = MathF.Sqrt(swell); // it ends bluntly
                    nextCrown = place - outward * (Inward * Chance()) + Vector3.UnitY * ((isSnow ? ThickSnow : Thick) * (0.5f + swell));
                    var tongue = step % 2 == 0 ? 0.3f + 0.25f * Chance() : 0.3f + ((isSnow ? LongestSnow : Longest) - 0.3f) * Chance();
                    nextFoot = Below(top, place, outward, swell * tongue);
                }
                Add(aside, (crown, Vector3.UnitY, 1), (nextCrown, Vector3.UnitY, 1), (nextFoot, aside, Shade));
                if (step > 1)
                    Add(aside, (crown, Vector3.UnitY, 1), (nextFoot, aside, Shade), (foot, aside, Shade));
                if (step < steps && !isSnow && Chance() < 0.6f)
                    Sprout(nextCrown, Vector3.Normalize(to - from), outward);
                (crown, foot) = (nextCrown, nextFoot);
            }
        }

        void Sprout(Vector3 place, Vector3 along, Vector3 outward)
        {
            for (var i = -1; i <= 1; i++)
            {
                var root = place + along * (0.13f * i) - Vector3.UnitY * 0.08f;
                var tip = root + along * (0.16f * i + 0.1f * Chance()) + outward * (0.15f * Chance()) + Vector3.UnitY * (0.25f + 0.3f * Chance());
                Add(outward, (root - along * 0.08f, Vector3.UnitY, 0.8f), (root + along * 0.08f, Vector3.UnitY, 0.8f), (tip, Vector3.UnitY, Tip));
            }
        }

        // A face is only seen from its front.
        void Add(Vector3 front, (Vector3 Place, Vector3, float) a, (Vector3 Place, Vector3, float) b, (Vector3 Place, Vector3, float) c) =>
            corners.AddRange(Vector3.Dot(Vector3.Cross(b.Place - a.Place, c.Place - a.Place), front) > 0 ? [a, b, c] : [a, c, b]);

        float Chance() => (float)random.NextDouble();
    }

    // That far down on the faces of the same stone.
    private static Vector3 Below(ButtressFaces.Face top, Vector3 edge, Vector3 outward, float depth)
    {
        var (place, farthest) = (edge - Vector3.UnitY * depth, 2f);
        foreach (var face in top.Stone)
        {
            var slope = Vector3.Dot(face.Normal, outward);
            if (slope > 0.05f)
                farthest = Math.Min(farthest, Vector3.Dot(face.Normal, face.Corners[0] - place) / slope);
        }
        return place + outward * (Math.Max(farthest, 0) + Clear);
    }
}
