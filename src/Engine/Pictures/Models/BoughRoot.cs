using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where a bough leaves its trunk: it begins deep within and is widest where it comes out, or one would see its sawn end.</summary>
internal static class BoughRoot
{
    private const float Lowest = 0.5f; // what begins below is a root or a trunk
    private const float Collar = 1.25f;
    private const float Neck = 0.85f;
    private const float Furrow = 0.8f; // of the trunk's radius, where its bark is thinnest
    private const float Flattest = 0.45f; // a bough that nearly follows the trunk comes out of it soon, too

    public static List<Ring> Sink(ModelShape bough, IEnumerable<ModelShape> shapes)
    {
        var rings = bough.rings;
        if (rings.Count < 3 || rings[0].Centre.Y < Lowest || rings[0].Radius < rings[1].Radius || FindTrunk(bough, shapes) is not { } trunk)
            return rings;
        var (from, length) = (rings[0].Centre, Vector3.Distance(rings[0].Centre, rings[1].Centre));
        var way = (rings[1].Centre - from) / length;
        var cos = Vector3.Dot(way, trunk.Way);
        var sin = Math.Max(MathF.Sqrt(Math.Max(0, 1 - cos * cos)), Flattest);
        var room = trunk.Radius * Furrow;
        var wide = Math.Min(rings[0].Radius * Collar, room * 0.8f);
        // Neither its sides nor its lower edge may come out before it narrows.
        var aside = Math.Min(MathF.Sqrt(room * room - wide * wide), room - wide * Math.Max(cos, 0));
        var (collar, neck) = (aside / sin, aside / sin + 2 * wide);
        var start = trunk.Centre + trunk.Way * ((collar - wide) * cos);
        var made = new List<Ring> { new(start, room * 0.4f, room * 0.4f, null), new(from + way * collar, wide, wide, null) };
        if (neck < length * 0.8f)
        {
            var thick = float.Lerp(rings[0].Radius, rings[1].Radius, neck / length) * Neck;
            made.Add(new Ring(from + way * neck, thick, thick, null));
        }
        made.AddRange(rings.Skip(1));
        return made;
    }

    // The thickest wood in which it begins.
    private static (Vector3 Centre, Vector3 Way, float Radius)? FindTrunk(ModelShape bough, IEnumerable<ModelShape> shapes)
    {
        (Vector3, Vector3, float Radius)? found = null;
        var root = bough.rings[0];
        foreach (var shape in shapes)
        {
            if (shape == bough || !shape.grown || shape.kind != ShapeKind.Tube || shape.at != bough.at || shape.turn != bough.turn)
                continue;
            for (var i = 0; i + 1 < shape.rings.Count; i++)
            {
                var (low, high) = (shape.rings[i], shape.rings[i + 1]);
                var along = high.Centre - low.Centre;
                var share = Math.Clamp(Vector3.Dot(root.Centre - low.Centre, along) / Math.Max(along.LengthSquared(), 1e-6f), 0, 1);
                var (centre, radius) = (low.Centre + along * share, float.Lerp(low.Radius, high.Radius, share));
                if (radius > root.Radius && radius > (found?.Radius ?? 0) && Vector3.Distance(centre, root.Centre) < radius)
                    found = (centre, Vector3.Normalize(along), radius);
            }
        }
        return found;
    }
}
