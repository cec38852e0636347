using System.Numerics;

namespace Engine.Pictures;

/// <summary>A mountain with ridges of which each runs down over shoulders, and gullies between them.</summary>
internal static class SummitMesh
{
    private const int Ridges = 7;
    private const float SnowFrom = 0.68f; // of its height
    private const float Tongue = 0.15f;
    private const float Jagged = 7; // metres: what is broken off isn't cut off
    private const float Scar = 5; // metres that ridges stand out of a break, and gullies run into it: an even one would be a sheet of snow
    private const float BrokenRise = 0.2f; // of its radius: so far out a break still rises
    private const float Bare = 9; // metres that snow begins higher on those ridges than beside them
    private const float Crest = 0.05f; // of its radius: half of the short one in which it ends, because a single point would be that of a tent
    private const float LeastRadius = 0.8f; // of its height: what is higher than wide is a needle

    // How far out, and how high ridges and gullies are there.
    private static readonly (float Away, float Ridge, float Gully)[] rings =
        [(0, 1, 1), (0.1f, 0.86f, 0.78f), (0.22f, 0.74f, 0.58f), (0.34f, 0.54f, 0.42f), (0.5f, 0.44f, 0.27f), (0.7f, 0.22f, 0.13f), (1, 0, 0)];

    public static Mesh Make(Terrain terrain, TerrainSummit summit)
    {
        const int around = Ridges * 2;
        var random = new SeededRandom(terrain.seed + (int)summit.at.X);
        var radius = Math.Max(summit.radius, LeastRadius * summit.height);
        var highest = Math.Min(summit.height, summit.broken + BrokenRise * radius * summit.slant.Length());
        var corners = new PeakFaces.Corner[around, rings.Length];
        var (crestY, crestX) = MathF.SinCos(Chance() * MathF.Tau);
        var crest = new Vector2(crestX, crestY);
        for (var column = 0; column < around; column++)
        {
            var turn = (column + (Chance() - 0.5f) * 0.6f) / around * MathF.Tau;
            var (isRidge, length) = (column % 2 == 0, 0.85f + 0.3f * Chance());
            for (var ring = 0; ring < rings.Length; ring++)
            {
                var (away, ridge, gully) = rings[ring];
                var (sin, cos) = MathF.SinCos(turn + away * 0.35f);
                var outward = new Vector2(cos, sin);
                var along = Vector2.Dot(outward, crest);
                var way = (ring == 0 ? crest * (along * Crest) : outward * away) * Math.Min(radius * length, RoomBefore(terrain, summit.at, outward));
                var share = (isRidge ? ridge : gully) + ring switch { 0 => 0.05f * (along - 1), 6 => 0, _ => (Chance() - 0.5f) * 0.08f };
                var (whole, broken) = (share * summit.height, summit.broken + Vector2.Dot(way, summit.slant) + (ring == 0 ? 0 : (Chance() - 0.5f) * Jagged));
                var snow = highest * (SnowFrom + (isRidge ? Tongue : -Tongue) * (0.6f + 0.8f * Chance()));
                var isBroken = whole > broken && ring > 0;
                var height = Math.Min(whole, broken + (!isBroken ? 0 : (isRidge ? Scar : -Scar) * Math.Min(3 * away, 1)));
                var aboveSnow = isBroken ? Math.Min(height - snow, isRidge ? -Bare : Bare) : height - snow;
                corners[column, ring] = new PeakFaces.Corner(new Vector3(summit.at.X + way.X, height, summit.at.Y + way.Y), aboveSnow, IsCrest: ring == 0);
            }
        }
        var faces = new PeakFaces(terrain);
        faces.Add(corners, 0, around);
        return faces.ToMesh();

        float Chance() => (float)random.NextDouble();
    }

    // A wide mountain is steeper towards the land: its foot would be a smooth wall among the trees.
    private static float RoomBefore(Terrain terrain, Vector2 from, Vector2 way)
    {
        var (near, far) = (0f, float.MaxValue);
        for (var axis = 0; axis < 2; axis++)
        {
            var (middle, half) = (terrain.middle[axis] - from[axis], terrain.size[axis] / 2);
            if (way[axis] == 0 && Math.Abs(middle) > half)
                return float.MaxValue;
            var (first, last) = ((middle - half) / way[axis], (middle + half) / way[axis]);
            (near, far) = (Math.Max(near, Math.Min(first, last)), Math.Min(far, Math.Max(first, last)));
        }
        return near < far ? near : float.MaxValue;
    }
}
