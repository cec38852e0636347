using System.Numerics;

namespace Engine.Pictures;

/// <summary>The thick round lip of what grows on a rock. Here and there a tongue of it hangs over the edge.</summary>
internal static class HangingTurf
{
    private const float Thick = 0.2f;
    private const float Overhang = 0.09f;
    private const float Longest = 0.75f; // how much farther tongues hang down
    private const float Shade = 0.62f; // light on its lower edge

    /// <summary>The corners of its faces, three by three.</summary>
    public static IEnumerable<(Vector3 Place, Vector3 Normal, float Light)> Make(List<Vector3> top, Vector2 front, SeededRandom random)
    {
        var middle = top.Aggregate(Vector3.Add) / top.Count;
        for (var i = 0; i < top.Count; i++)
        {
            var (from, to) = (top[i], top[(i + 1) % top.Count]);
            var (length, along) = (Vector3.Distance(from, to), Vector3.Normalize(to - from));
            var outward = Vector3.Normalize(new Vector3(along.Z, 0, -along.X));
            if (Vector3.Dot(outward, from - middle) < 0)
                (from, to, outward) = (to, from, -outward);
            var before = outward.X * front.X + outward.Z * front.Y;
            if (before < -0.3f)
                continue; // the back lies in the slope
            var isSide = before < 0.3f; // where the next rock stands
            var (start, foot) = (from, Below(from, AwayFrom(from), 0));
            for (var at = Step(); start != to; at += Step())
            {
                var isLast = isSide || at > length - 0.4f;
                var end = isLast ? to : Vector3.Lerp(from, to, at / length);
                // Neighbours meet at the corners.
                var next = isLast ? Below(to, AwayFrom(to), 0) : Below(end, outward, Chance() < 0.4f ? Longest * Chance() : 0.12f * Chance());
                var aside = Vector3.Normalize(outward + 0.3f * Vector3.UnitY);
                yield return (start, Vector3.UnitY, 1);
                yield return (end, Vector3.UnitY, 1);
                yield return (next, aside, Shade);
                yield return (start, Vector3.UnitY, 1);
                yield return (next, aside, Shade);
                yield return (foot, aside, Shade);
                (start, foot) = (end, next);
            }
        }

        Vector3 AwayFrom(Vector3 corner) => Vector3.Normalize((corner - middle) with { Y = 0 });

        static Vector3 Below(Vector3 place, Vector3 outward, float farther) => place + outward * Overhang - Vector3.UnitY * (Thick + farther);

        float Step() => 0.4f + 1.2f * Chance();

        float Chance() => (float)random.NextDouble();
    }
}
