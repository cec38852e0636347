using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where a bough enters its leaves it parts into twigs, which one sees from below: they run out to the rim of the lobe.</summary>
internal static class LobeTwigs
{
    private const int Count = 7;
    private const int Sides = 3;
    private const float Entry = 0.9f; // of the way from the middle of the lobe to its surface

    /// <param name="at">Where the lobe's surface lies on a way from its middle.</param>
    public static void Add(Solid solid, ModelShape lobe, IEnumerable<ModelShape> others, Func<Vector3, Vector3> at)
    {
        if (FindBough(lobe, others) is not { } bough)
            return;
        var (root, thick) = FindFork(lobe, bough, Entry);
        var entry = Vector3.Normalize(root / lobe.size);
        for (var i = 0; i < Count; i++)
        {
            var chance = new Dice(lobe.at + new Vector3(i, 0, i));
            var (sin, cos) = MathF.SinCos((i + chance.Around(0.3f)) * MathF.Tau / Count);
            var end = Vector3.Normalize(new Vector3(sin, -0.35f + chance.Around(0.2f), cos));
            // It bends along below the leaves and soon goes in among them for good: where it came out again it would be a loose stick.
            var bend = new Vector3(cos, 0, -sin) * chance.Around(0.22f);
            AddTwig(solid, bough.colour, 0.45f * thick, root,
                at(Vector3.Normalize(Vector3.Lerp(entry, end, 0.3f) + bend)), at(Vector3.Normalize(Vector3.Lerp(entry, end, 0.6f) + 0.5f * bend)) * 0.86f, at(end) * 0.7f);
        }
    }

    /// <summary>The one that carries this lobe.</summary>
    public static ModelShape? FindBough(ModelShape lobe, IEnumerable<ModelShape> others) => others
        .Where(other => other is { kind: ShapeKind.Tube, grown: true, pair: false } && (other.copies <= 1 || other.copies == lobe.copies && other.spin == lobe.spin) && other.rings.Count > 2 && Away(lobe, other.rings[^1].Centre) < 1.1f)
        .MinBy(other => Away(lobe, other.rings[^1].Centre));

    /// <summary>Where it comes this near to the middle of its lobe, seen from there, and how thick it is.</summary>
    public static (Vector3 Place, float Thick) FindFork(ModelShape lobe, ModelShape bough, float entry)
    {
        var (from, to) = (bough.rings[^2], bough.rings[^1]);
        var share = 1f;
        while (share > 0 && Away(lobe, Vector3.Lerp(from.Centre, to.Centre, share)) < entry)
            share -= 0.05f;
        share = Math.Max(share, 0);
        return (Vector3.Lerp(from.Centre, to.Centre, share) - lobe.at, float.Lerp(from.Radius, to.Radius, share));
    }

    private static float Away(ModelShape lobe, Vector3 place) => ((place - lobe.at) / lobe.size).Length() * 2;

    public static void AddTwig(Solid solid, string colour, float thick, params ReadOnlySpan<Vector3> places)
    {
        var first = solid.Points.Count;
        for (var i = 0; i < places.Length; i++)
        {
            var along = Vector3.Normalize(places[Math.Min(i + 1, places.Length - 1)] - places[Math.Max(i - 1, 0)]);
            var aside = Vector3.Normalize(Vector3.Cross(along, Math.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            var up = Vector3.Cross(aside, along);
            for (var side = 0; side < Sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
                var way = aside * sin + up * cos;
                solid.Add(places[i] + way * (thick * (1 - 0.95f * i / (places.Length - 1))));
                solid.Soften(way, 0.75f);
                solid.Tops.Add(0);
            }
        }
        for (var i = 0; i + 1 < places.Length; i++)
        {
            for (var side = 0; side < Sides; side++)
            {
                var (a, b) = (first + i * Sides + side, first + i * Sides + (side + 1) % Sides);
                solid.Faces.Add(new Face(a, a + Sides, b + Sides, b, colour));
            }
        }
    }
}
