using System.Numerics;

namespace Engine.Pictures;

/// <summary>A mountain that one remembers, with ridges that branch on their way down.</summary>
internal static class SummitMesh
{
    private const int Ridges = 7;
    private const int Fine = 32; // places from its summit to its foot
    private const float Strays = 0.25f; // of the way to the next: in even rows they would be a weave
    private const float SnowFrom = 0.62f; // of its height
    private const float Hollow = 22; // metres that snow reaches farther down in a gully than on a ridge
    private const float Scar = 5; // metres that ridges stand out of a break, and gullies run into it: an even one would be a sheet of snow
    private const float BrokenRise = 0.2f; // of its radius: so far out a break still rises
    private const float Bare = 9; // metres that snow begins higher on those ridges than beside them
    private const float LeastRadius = 0.8f; // of its height: what is higher than wide is a needle

    public static Mesh Make(Terrain terrain, TerrainSummit summit)
    {
        const int across = 2 * Fine + 3, rows = across * 8 / 7;
        var random = new SeededRandom(terrain.seed + (int)summit.at.X);
        var radius = Math.Max(summit.radius, LeastRadius * summit.height);
        var highest = Math.Min(summit.height, summit.broken + BrokenRise * radius * summit.slant.Length());
        var tree = new RidgeTree(random, Ridges);
        var corners = new PeakFaces.Corner[across * rows];
        for (var i = 0; i < corners.Length; i++)
        {
            var (column, row) = (i % across, i / across);
            var place = new Vector2(column + row % 2 * 0.5f - across / 2, (row - rows / 2) * 0.866f) + new Vector2(Chance() - 0.5f, Chance() - 0.5f) * (2 * Strays);
            place = tree.Snap(place / Fine, 0.5f / Fine);
            var (high, away) = tree.HeightAt(place);
            var ridge = Math.Max(1 - away * 8, 0);
            var way = place.Length() < 0.001f ? Vector2.UnitX : Vector2.Normalize(place);
            place *= Math.Min(radius, RoomBefore(terrain, summit.at, way));
            var (whole, broken) = (high * summit.height, summit.broken + Vector2.Dot(place, summit.slant));
            var isBroken = whole > broken;
            var height = isBroken ? Math.Min(whole, broken + Scar * (2 * ridge - 1)) : whole;
            var aboveSnow = height - highest * SnowFrom - Hollow * (ridge - 0.5f);
            corners[i] = new PeakFaces.Corner(new Vector3(summit.at.X + place.X, height, summit.at.Y + place.Y), isBroken ? Math.Min(aboveSnow, float.Lerp(Bare, -Bare, ridge)) : aboveSnow)
            {
                Across = (MathF.Atan2(way.Y, way.X) / MathF.Tau + 0.5f) * 14,
                Ridge = ridge,
            };
        }
        for (var i = 0; i < corners.Length; i++)
            corners[i] = corners[i] with { Slope = SlopeAt(i % across, i / across) };
        var faces = new PeakFaces(terrain);
        for (var row = 0; row < rows - 1; row++)
        {
            for (var column = 0; column < across - 1; column++)
            {
                var (a, b, c, d) = (At(column, row), At(column + 1, row), At(column, row + 1), At(column + 1, row + 1));
                Add(a, row % 2 == 0 ? c : d, b);
                Add(row % 2 == 0 ? b : a, c, d);
            }
        }
        return faces.ToMesh();

        float Chance() => (float)random.NextDouble();

        PeakFaces.Corner At(int column, int row) => corners[Math.Clamp(row, 0, rows - 1) * across + Math.Clamp(column, 0, across - 1)];

        Vector3 SlopeAt(int column, int row)
        {
            var aside = row % 2;
            var along = At(column + 1, row).Place - At(column - 1, row).Place;
            var down = At(column + aside, row + 1).Place + At(column + aside - 1, row + 1).Place - At(column + aside, row - 1).Place - At(column + aside - 1, row - 1).Place;
            return Vector3.Normalize(Vector3.Cross(down, along));
        }

        void Add(PeakFaces.Corner a, PeakFaces.Corner b, PeakFaces.Corner c)
        {
            if (Math.Max(a.Place.Y, Math.Max(b.Place.Y, c.Place.Y)) > 0)
                faces.AddFine(a, b, c);
        }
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
