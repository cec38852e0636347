using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Pictures;

namespace Engine.Space;

/// <summary>
/// Finds the floors of a tile: each column of cells is cut through everything solid. A floor is an upper side that isn't
/// too steep, has nothing solid around it and room for a person above it.
/// </summary>
internal sealed class TileBuilder
{
    /// <summary>Who fits through here, fits everywhere on the map. These are the sizes of a person.</summary>
    public const float Radius = 0.32f;
    public const float Height = 1.8f;
    public const float StepHeight = 0.33f;
    private const float SteepestSlope = 49;
    private const float Highest = 1000;

    /// <summary>Triggers on this layer are water.</summary>
    private const int WaterLayer = 4;

    /// <summary>Nobody walks on the bottom of a lake that is deeper.</summary>
    private const float DeepestWater = 1.3f;

    /// <summary>Up to the ankles it's no hindrance.</summary>
    private const float ShallowWater = 0.25f;

    /// <summary>Banks don't have to be known to the cell.</summary>
    private const int WaterCells = 4;

    private readonly List<Leaf> solids = [];
    private readonly Obstacles obstacles = new();
    private readonly int[] firstCut = new int[NavTile.Cells * NavTile.Cells];
    private readonly List<Crossing> cuts = [];
    private readonly List<Crossing> column = [];
    private readonly List<NavFloor> floors = [];
    private readonly List<(Vector3 Low, Vector3 High)> waters = [];
    private readonly HashSet<Terrain> terrains = [];
    private readonly float leastUpright = MathF.Cos(SteepestSlope * MathF.PI / 180);
    private NavTile tile = null!;

    public int X { get; private set; }

    public int Z { get; private set; }

    /// <summary>Tells apart what stands there.</summary>
    public ulong Ground { get; private set; }

    private Sweep Area =>
        new(new Vector3(X + 0.5f, 0, Z + 0.5f) * NavTile.Size, Vector3.Zero, new Vector3(NavTile.Size / 2 + Radius, Highest, NavTile.Size / 2 + Radius), 0);

    /// <summary>Looks at the world, which only the main thread may do.</summary>
    public void Gather(int x, int z)
    {
        (X, Z, Ground) = (x, z, 0);
        solids.Clear();
        waters.Clear();
        terrains.Clear();
        foreach (var leaf in ColliderIndex.Near(Area, true, true))
        {
            if (leaf.Collider.IsDestroyed)
                continue;
            if (!leaf.Collider.IsTrigger && StandsStill(leaf.Collider))
            {
                solids.Add(leaf);
                if (leaf.Collider is TerrainCollider { Terrain: { } terrain })
                    terrains.Add(terrain);
                Ground += Digest((Digest(leaf.Shape), leaf.Origin, leaf.Scale, leaf.Triangles?.Number ?? 0, leaf.Outline?.Id ?? 0));
            }
            else if (leaf.Collider.IsTrigger && leaf.Collider.GameObject.Layer == WaterLayer)
            {
                waters.Add((leaf.Low, leaf.High));
                Ground += Digest((leaf.Low, leaf.High));
            }
        }
    }

    /// <summary>Several builders can do so at once, while the world stands still.</summary>
    public NavTile Build()
    {
        tile = new NavTile(X, Z) { Ground = Ground };
        obstacles.Gather(solids, Area);
        cuts.Clear();
        Array.Fill(firstCut, -1);
        foreach (ref readonly var obstacle in obstacles.All)
            Cut(obstacle);
        FindFloors();
        foreach (ref readonly var obstacle in obstacles.All)
            Clear(obstacle);
        foreach (var (low, high) in waters)
            Flood(low, high);
        foreach (var terrain in terrains)
            FindStreams(terrain);
        Compact();
        Forget();
        RegionBuilder.Build(tile);
        return tile;
    }

    /// <summary>Lets go of the world.</summary>
    public void Forget()
    {
        solids.Clear();
        terrains.Clear();
        obstacles.Forget();
    }

    // Added up, because the same things are met in another order next time.
    private static ulong Digest<T>(in T value) where T : unmanaged
    {
        var digest = 14695981039346656037ul;
        foreach (var part in MemoryMarshal.Cast<T, uint>(new ReadOnlySpan<T>(in value)))
        {
            digest = (digest ^ part) * 0x9E3779B97F4A7C15;
            digest ^= digest >> 32;
        }
        return digest;
    }

    private static bool StandsStill(Collider collider) => collider is Mover
        ? collider.Get<RouteObstacle>() is { IsRunning: true }
        : collider.Get<RouteObstacle>() is not { IsRunning: false }
        && collider.GetInParent<Mover>() is null
        && collider.GetInParent<Body>() is null
        && collider.GetInParent<Shuttle>() is null
        && collider.GetInParent<Agent>() is null;

    /// <summary>The cells whose middles lie in a part of the map.</summary>
    private (int Left, int Right, int Front, int Back) CellsIn(Vector3 low, Vector3 high)
    {
        return (First(low.X, tile.X), Last(high.X, tile.X), First(low.Z, tile.Z), Last(high.Z, tile.Z));

        static int First(float at, int tile) => (int)Math.Clamp(MathF.Ceiling((at - tile * NavTile.Size) / NavTile.CellSize - 0.5f), 0, NavTile.Cells);
        static int Last(float at, int tile) => (int)Math.Clamp(MathF.Floor((at - tile * NavTile.Size) / NavTile.CellSize - 0.5f), -1, NavTile.Cells - 1);
    }

    private void Cut(in Obstacles.Obstacle obstacle)
    {
        var (left, right, front, back) = CellsIn(obstacle.Low, obstacle.High);
        for (var row = front; row <= back; row++)
        {
            for (var at = left; at <= right; at++)
            {
                var middle = tile.Middle(at, row, 0);
                if (obstacle.Shape.Kind == ShapeKind.Triangle)
                    CutTriangle(row * NavTile.Cells + at, obstacle.Shape, middle);
                else
                    CutSolid(row * NavTile.Cells + at, obstacle, middle);
            }
        }
    }

    private void CutTriangle(int cell, in Shape triangle, Vector3 middle)
    {
        var normal = triangle.Half;
        if (!(MathF.Abs(normal.Y) >= 1e-3f)) // nor does one of no size have any
            return;
        var side = MathF.Sign(normal.Y);
        if (Side(triangle.X, triangle.Y) * side < -1e-5f || Side(triangle.Y, triangle.Z) * side < -1e-5f || Side(triangle.Z, triangle.X) * side < -1e-5f)
            return;
        var apart = middle - triangle.X;
        AddCut(cell, triangle.X.Y - (normal.X * apart.X + normal.Z * apart.Z) / normal.Y, normal.Y);

        // Seen from above the corners of an upper side run clockwise.
        float Side(Vector3 from, Vector3 to) => (to.Z - from.Z) * (middle.X - from.X) - (to.X - from.X) * (middle.Z - from.Z);
    }

    private void CutSolid(int cell, in Obstacles.Obstacle obstacle, Vector3 middle)
    {
        var above = middle with { Y = obstacle.High.Y + 1 };
        if (!Ray(obstacle.Shape, above, -Vector3.UnitY, out var distance, out var normal))
            return;
        AddCut(cell, above.Y - distance, normal.Y);
        var below = middle with { Y = obstacle.Low.Y - 1 };
        if (Ray(obstacle.Shape, below, Vector3.UnitY, out distance, out normal))
            AddCut(cell, below.Y + distance, Math.Min(normal.Y, -1e-3f));

        static bool Ray(in Shape shape, Vector3 from, Vector3 way, out float distance, out Vector3 normal) =>
            shape.Kind == ShapeKind.Box
                ? RayTest.Box(shape, from, way, out distance, out normal)
                : RayTest.Capsule(shape, from, way, out distance, out normal);
    }

    private void AddCut(int cell, float height, float upright)
    {
        cuts.Add(new Crossing(height, upright, firstCut[cell]));
        firstCut[cell] = cuts.Count - 1;
    }

    // Going up from a floor, the first thing met must be the underside of something. An upper side would mean that the
    // floor is buried.
    private void FindFloors()
    {
        floors.Clear();
        for (var cell = 0; cell < firstCut.Length; cell++)
        {
            tile.FirstFloor[cell] = floors.Count;
            column.Clear();
            for (var i = firstCut[cell]; i >= 0; i = cuts[i].Next)
                column.Add(cuts[i]);
            column.Sort(static (a, b) => a.Height.CompareTo(b.Height));
            for (var i = 0; i < column.Count && floors.Count - tile.FirstFloor[cell] < sbyte.MaxValue; i++)
            {
                if (column[i].Upright < leastUpright)
                    continue;
                var isTop = i + 1 == column.Count;
                if (isTop || (column[i + 1].Upright < 0 && column[i + 1].Height > column[i].Height + Height))
                    floors.Add(new NavFloor { Height = column[i].Height });
            }
        }
        tile.FirstFloor[firstCut.Length] = floors.Count;
    }

    /// <summary>Takes away the floors on which a person would stand in an obstacle.</summary>
    private void Clear(in Obstacles.Obstacle obstacle)
    {
        var room = new Vector3(Radius);
        var (left, right, front, back) = CellsIn(obstacle.Low - room, obstacle.High + room);
        for (var row = front; row <= back; row++)
        {
            for (var at = left; at <= right; at++)
            {
                var cell = row * NavTile.Cells + at;
                for (var i = tile.FirstFloor[cell]; i < tile.FirstFloor[cell + 1]; i++)
                {
                    var height = floors[i].Height;
                    if (!float.IsNaN(height) && Blocks(obstacle, height, tile.Middle(at, row, height)))
                        floors[i] = floors[i] with { Height = float.NaN };
                }
            }
        }
    }

    /// <summary>Whether a person can't stand there because of the obstacle. Low steps are no hindrance, steep places are.</summary>
    private bool Blocks(in Obstacles.Obstacle obstacle, float height, Vector3 feet)
    {
        ref readonly var shape = ref obstacle.Shape;
        var isTriangle = shape.Kind == ShapeKind.Triangle;
        if (obstacle.Low.Y > height + Height || obstacle.High.Y < height + 0.01f)
            return false;
        if (isTriangle && shape.Half.Y >= leastUpright && Math.Min(obstacle.High.Y, HighestAround(feet, shape)) < height + StepHeight)
            return false;
        var (low, high) = (feet + Vector3.UnitY * Radius, feet + Vector3.UnitY * (Height - Radius));
        // Most are out of reach, which is soon seen.
        if (Vector3.DistanceSquared(low, Vector3.Clamp(low, obstacle.Low + low - high, obstacle.High)) >= Radius * Radius
            || isTriangle && Math.Min(Vector3.Dot(low - shape.X, shape.Half), Vector3.Dot(high - shape.X, shape.Half)) >= Radius)
            return false;
        var gap = Gap.Between(shape, low, high);
        if (gap.Distance >= Radius)
            return false;
        if (gap.Point.Y > height + StepHeight)
            return true;
        // An edge of a triangle belongs to its neighbour as well, which may be the upper side of a step.
        return isTriangle
            ? shape.Half.Y < leastUpright && Vector3.Dot(gap.Normal, shape.Half) > 0.99f
            : shape.UprightFace(gap.Point, gap.Normal).Y < leastUpright;
    }

    /// <summary>How high the plane of a triangle rises within a person's reach.</summary>
    private static float HighestAround(Vector3 feet, in Shape triangle)
    {
        var (normal, apart) = (triangle.Half, feet - triangle.X);
        var rise = Radius * MathF.Sqrt(normal.X * normal.X + normal.Z * normal.Z) - normal.X * apart.X - normal.Z * apart.Z;
        return triangle.X.Y + rise / normal.Y;
    }

    private void Flood(Vector3 low, Vector3 high)
    {
        var (left, right, front, back) = CellsIn(low, high);
        for (var row = front; row <= back; row++)
        {
            for (var i = tile.FirstFloor[row * NavTile.Cells + left]; left <= right && i < tile.FirstFloor[row * NavTile.Cells + right + 1]; i++)
            {
                if (floors[i].Height <= low.Y || floors[i].Height >= high.Y - ShallowWater)
                    continue;
                floors[i] = floors[i].Height < high.Y - DeepestWater ? floors[i] with { Height = float.NaN } : floors[i] with { IsWet = true };
            }
        }
    }

    private void FindStreams(Terrain terrain)
    {
        for (var row = 0; row < NavTile.Cells; row++)
        {
            for (var column = 0; column < NavTile.Cells; column += WaterCells)
            {
                var middle = row / WaterCells * WaterCells + WaterCells / 2;
                if (terrain.FindWater(tile.Middle(column + WaterCells / 2, middle, 0)) is not { } water)
                    continue;
                var cell = row * NavTile.Cells + column;
                for (var i = tile.FirstFloor[cell]; i < tile.FirstFloor[cell + WaterCells]; i++)
                {
                    if (floors[i].Height < water - ShallowWater)
                        floors[i] = floors[i] with { IsWet = true };
                }
            }
        }
    }

    private void Compact()
    {
        var kept = 0;
        for (var cell = 0; cell < firstCut.Length; cell++)
        {
            var (first, end) = (tile.FirstFloor[cell], tile.FirstFloor[cell + 1]);
            tile.FirstFloor[cell] = kept;
            for (var i = first; i < end; i++)
            {
                if (!float.IsNaN(floors[i].Height))
                    floors[kept++] = floors[i];
            }
        }
        tile.FirstFloor[firstCut.Length] = kept;
        tile.Floors = new NavFloor[kept];
        floors.CopyTo(0, tile.Floors, 0, kept);
    }

    /// <summary>Where a column meets a surface; one below zero is an underside.</summary>
    private readonly record struct Crossing(float Height, float Upright, int Next);
}
