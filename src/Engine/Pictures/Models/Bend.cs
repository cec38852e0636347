using System.Numerics;

namespace Engine.Pictures;

/// <summary>Puts rings between those of a tube, so that it bends as grown wood does, without joints.</summary>
internal static class Bend
{
    /// <summary>Into how many parts <see cref="Swell"/> cuts the way from ring to ring.</summary>
    public const int Swelling = 2;

    private const float Twig = 6; // as long as so many radii of the bough's end

    /// <summary>Boughs end in a twig; only what somebody has cut ends bluntly.</summary>
    public static List<Ring> Sharpen(List<Ring> rings)
    {
        if (rings.Count < 2 || rings[^1] is not { Radius: > 0 } last || last.Centre.Y < 0 || last.Radius > rings.Max(ring => ring.Radius) / 2)
            return rings;
        var way = last.Centre - rings[^2].Centre;
        return [.. rings, new Ring(last.Centre + way * (Twig * last.Radius / Math.Max(way.Length(), 1e-4f)), 0, 0, null)];
    }

    /// <summary>From afar a trunk without roots that widens to its foot would be a tent.</summary>
    public static List<Ring> Narrow(List<Ring> rings)
    {
        const float widest = 1.6f;
        if (rings.Count < 4 || rings[0].Centre.Y >= 0 || rings[2].Radius <= 0)
            return rings;
        return rings.ConvertAll(ring => ring with { Radius = Math.Min(ring.Radius, rings[2].Radius * widest), Depth = Math.Min(ring.Depth, rings[2].Depth * widest) });
    }

    /// <summary>Also gets thick and thin softly, as a muscle does.</summary>
    public static List<Ring> Swell(List<Ring> rings)
    {
        var made = new List<Ring>();
        for (var i = 0; i + 1 < rings.Count; i++)
        {
            var (before, from, to, after) = (rings[Math.Max(i - 1, 0)], rings[i], rings[i + 1], rings[Math.Min(i + 2, rings.Count - 1)]);
            made.Add(from);
            for (var step = 1; step < Swelling; step++)
            {
                var share = (float)step / Swelling;
                var size = Between(new(before.Radius, before.Depth, 0), new(from.Radius, from.Depth, 0), new(to.Radius, to.Depth, 0), new(after.Radius, after.Depth, 0), share);
                made.Add(new Ring(Between(before.Centre, from.Centre, to.Centre, after.Centre, share), Math.Max(size.X, 0), Math.Max(size.Y, 0), null));
            }
        }
        made.Add(rings[^1]);
        return made;

        static Vector3 Between(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float share) =>
            from + 0.5f * share * (to - before + share * (2 * before - 5 * from + 4 * to - after + share * (3 * (from - to) + after - before)));
    }

    public static List<Ring> Soften(List<Ring> rings, int steps)
    {
        if (steps < 2 || rings.Count < 3)
            return rings;
        var made = new List<Ring>();
        for (var i = 0; i + 1 < rings.Count; i++)
        {
            var (from, to) = (rings[i], rings[i + 1]);
            var length = Vector3.Distance(from.Centre, to.Centre);
            made.Add(from);
            // What is shorter than wide is a band, and no part of a bend.
            for (var step = 1; step < steps && length > from.Radius; step++)
            {
                var share = (float)step / steps;
                var (square, cube) = (share * share, share * share * share);
                var centre = from.Centre * (2 * cube - 3 * square + 1) + to.Centre * (3 * square - 2 * cube)
                    + Slope(i) * (length * (cube - 2 * square + share)) + Slope(i + 1) * (length * (cube - square));
                made.Add(new Ring(centre, float.Lerp(from.Radius, to.Radius, share), float.Lerp(from.Depth, to.Depth, share), null));
            }
        }
        made.Add(rings[^1]);
        return made;

        Vector3 Slope(int i)
        {
            var (before, after) = (rings[Math.Max(i - 1, 0)].Centre, rings[Math.Min(i + 1, rings.Count - 1)].Centre);
            var way = Vector3.Distance(before, rings[i].Centre) + Vector3.Distance(rings[i].Centre, after);
            return way > 0 ? (after - before) / way : default;
        }
    }
}
