using System.Numerics;

namespace Engine.Pictures;

/// <summary>From below one sees no more of a ledge than its edge, so snow lies thick on it, here more and there less.</summary>
internal static class SnowOnLedge
{
    private const float Apart = 1.3f; // metres from one corner of its rim to the next
    private const float Inside = 0.12f; // the edge of the rock
    private const float Slope = 0.3f;
    private const float Thinnest = 0.12f;
    private const float Thickest = 0.5f;
    private const float Sunk = 0.04f;

    /// <summary>Three corners for each of its triangles.</summary>
    public static List<(Vector3 Place, Vector3 Normal)> Make(ButtressFaces.Face ledge, SeededRandom random)
    {
        var (rim, heart) = (new List<Vector3>(), ledge.Corners.Aggregate(Vector3.Add) / ledge.Corners.Count);
        for (var i = 0; i < ledge.Corners.Count; i++)
        {
            var (from, to) = (ledge.Corners[i], ledge.Corners[(i + 1) % ledge.Corners.Count]);
            var parts = Math.Max((int)(Vector3.Distance(from, to) / Apart), 1);
            for (var part = 0; part < parts; part++)
                rim.Add(Inward(Vector3.Lerp(from, to, part / (float)parts), Inside * (0.3f + 1.4f * Chance())) - Vector3.UnitY * Sunk);
        }
        var top = rim.ConvertAll(place => Inward(place, Slope) + Vector3.UnitY * float.Lerp(Thinnest, Thickest, Chance()));
        var crown = heart + Vector3.UnitY * Thickest;
        var corners = new List<(Vector3, Vector3)>(9 * rim.Count);
        for (var i = 0; i < rim.Count; i++)
        {
            var next = (i + 1) % rim.Count;
            Add(rim[i], rim[next], top[next]);
            Add(rim[i], top[next], top[i]);
            Add(top[i], top[next], crown);
        }
        return corners;

        Vector3 Inward(Vector3 place, float far) => Vector3.Lerp(place, heart, Math.Min(far / Math.Max(Vector3.Distance(place, heart), 0.01f), 0.5f));

        // A face is only seen from its front.
        void Add(Vector3 a, Vector3 b, Vector3 c)
        {
            var way = Vector3.Cross(b - a, c - a);
            if (way.LengthSquared() < 0.000001f)
                return;
            if (Vector3.Dot(way, (a + b + c) / 3 - heart + Vector3.UnitY * Thickest) < 0)
                (b, c, way) = (c, b, -way);
            var normal = Vector3.Normalize(Vector3.Normalize(way) + Vector3.UnitY);
            corners.AddRange([(a, normal), (b, normal), (c, normal)]);
        }

        float Chance() => (float)random.NextDouble();
    }
}
