using System.Numerics;

namespace Engine.Pictures;

/// <summary>What grows over the edge of a rock, in tufts of all sizes.</summary>
internal static class HangingTurf
{
    private const float Widest = 1.5f;

    public static IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Make(List<Vector3> top, Vector2 front, SeededRandom random)
    {
        var middle = top.Aggregate(Vector3.Add) / top.Count;
        var thick = Chance();
        for (var i = 0; i < top.Count; i++)
        {
            var (from, to) = (top[i], top[(i + 1) % top.Count]);
            var (length, along) = (Vector3.Distance(from, to), Vector3.Normalize(to - from));
            var outward = Vector3.Normalize(new Vector3(along.Z, 0, -along.X));
            if (Vector3.Dot(outward, from - middle) < 0)
                (from, along, outward) = (to, -along, -outward);
            if (outward.X * front.X + outward.Z * front.Y < -0.3f)
                continue; // the back lies in the slope
            for (var at = 0f; at < length;)
            {
                var width = Widest * (0.3f + 0.7f * Chance());
                // It holds here and there.
                thick = Math.Clamp(thick + (Chance() - 0.52f) * 0.9f, -0.3f, 1);
                var (start, end) = (from + along * Math.Max(at - 0.2f, 0), from + along * Math.Min(at + width, length));
                if (thick > 0)
                    yield return (start + outward * 0.05f, end + outward * 0.05f, Vector3.Lerp(start, end, 0.2f + 0.6f * Chance()) + outward * 0.14f - Vector3.UnitY * (0.08f + thick * width * (0.14f + 0.34f * Chance())));
                at += width * 0.7f;
            }
        }

        float Chance() => (float)random.NextDouble();
    }
}
