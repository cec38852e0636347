using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where people walk from their doors to the next way: around houses, things and water, and along a slope rather than straight up.</summary>
internal sealed class DoorPaths
{
    private const int Farthest = 36; // cells to each side of the door
    private const int Side = 2 * Farthest + 1;
    private const float Cell = 0.8f;
    private const float Yard = 1.7f; // metres before the door that are trodden in any case
    private const float Width = 1;
    private const float Detour = 6; // metres that somebody walks to pass one cell in which something stands
    private const float Climb = 4; // the same for each metre up or down
    private const float Longest = 60;
    private const float OnWay = 0.2f; // metres inside its border
    private const int Bend = 4; // cells from one corner of the path to the next

    private static readonly (int X, int Y)[] neighbours = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];

    private readonly Terrain terrain;
    private readonly Vector2 from;
    private readonly List<TerrainShape> ways;
    private readonly float[] lengths = new float[Side * Side];
    private readonly int[] before = new int[Side * Side];

    private DoorPaths(Terrain terrain, Vector2 from, IEnumerable<TerrainShape> ways)
    {
        (this.terrain, this.from) = (terrain, from);
        this.ways = [.. ways.Where(way => way.IsTrodden && way.IsWithin(from, way.radius + Farthest * Cell * 1.5f))];
    }

    public static List<TerrainShape> Find(Terrain terrain, IReadOnlyList<(Vector2 Place, Vector2 Way)> doors)
    {
        var (found, paths) = (new List<TerrainShape>(), new List<TerrainShape>());
        foreach (var (place, way) in doors)
        {
            var yard = place + way * Yard;
            found.Add(new TerrainShape { kind = TerrainShapeKind.Path, radius = Yard / 2, at = [place, yard], IsFootpath = true }); // the path may bend away from the door itself
            var path = new TerrainShape { kind = TerrainShapeKind.Path, radius = Width, at = [place, yard], IsFootpath = true };
            found.Add(path);
            // Neighbours share the last part of it.
            if (new DoorPaths(terrain, yard, terrain.shapes.Concat(terrain.Paved).Concat(paths)).FindWay() is not { } corners)
                continue;
            path.at.AddRange(corners);
            paths.Add(path);
        }
        return found;
    }

    private List<Vector2>? FindWay()
    {
        if (ways.Count == 0)
            return null;
        Array.Fill(lengths, float.MaxValue);
        var (open, first) = (new PriorityQueue<int, float>(), Farthest * Side + Farthest);
        (lengths[first], before[first]) = (0, -1);
        open.Enqueue(first, 0);
        while (open.TryDequeue(out var cell, out var length))
        {
            if (length > lengths[cell])
                continue;
            var place = PlaceOf(cell);
            if (ways.Exists(way => way.TroddenDepth(place) > OnWay))
                return Follow(cell);
            var height = terrain.HeightAt(place.X, place.Y);
            foreach (var (x, y) in neighbours)
            {
                var (column, row) = (cell % Side + x, cell / Side + y);
                if (column is < 0 or >= Side || row is < 0 or >= Side)
                    continue;
                var next = row * Side + column;
                var beside = PlaceOf(next);
                var whole = length + Cell * MathF.Sqrt(x * x + y * y) + Climb * Math.Abs(terrain.HeightAt(beside.X, beside.Y) - height);
                if (whole >= lengths[next] || (whole += IsTaken(beside) ? Detour : 0) >= Math.Min(lengths[next], Longest))
                    continue;
                (lengths[next], before[next]) = (whole, cell);
                open.Enqueue(next, whole);
            }
        }
        return null;
    }

    private Vector2 PlaceOf(int cell) => from + new Vector2(cell % Side - Farthest, cell / Side - Farthest) * Cell;

    private bool IsTaken(Vector2 place) =>
        terrain.IsBuiltOn(place, 0.3f) || terrain.HasThing(place, 0.2f, false) || terrain.FindWater(new Vector3(place.X, 0, place.Y)) > terrain.HeightAt(place.X, place.Y);

    // Nobody turns on the spot: of its corners only some are left, each between its neighbours.
    private List<Vector2> Follow(int end)
    {
        var all = new List<Vector2>();
        for (var cell = end; cell >= 0; cell = before[cell])
            all.Add(PlaceOf(cell));
        all.Reverse();
        var corners = new List<Vector2>();
        for (var i = Bend; i < all.Count - 1; i += Bend)
            corners.Add((all[i - 2] + all[i] + all[Math.Min(i + 2, all.Count - 1)]) / 3);
        corners.Add(all[^1]);
        return corners;
    }
}
