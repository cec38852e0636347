using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Earth that lies against the feet of larger stones, with whatever covers the ground around them. Where it rises to them they come out of
/// the land; where a stone ended on level ground, its lower edge and the shade below it would look like a gap.
/// </summary>
internal sealed class StoneBanks
{
    private const float Least = 0.3f; // metres above the ground: what is lower lies in the turf
    private const float Highest = 0.3f;
    private const float InTurf = 0.11f; // lower than its blades, which stand on the ground below: higher it would be a bald heap
    private const float OnSlopes = 0.26f; // one looks up at it there, and would see a stone's lower edge over the blades
    private const float OfStone = 0.4f; // of what one sees of it
    private const float Narrow = 0.3f; // metres before the stone
    private const float Wide = 0.95f;
    private const float Within = 0.16f; // metres behind its side, which may lean back
    private const float Sunk = 0.05f; // where it ends it dips into the ground, and nobody sees an edge
    private const float Lean = 0.1f; // of its light: with all of it the bank would be a collar
    private const float Apart = 0.45f; // metres from one corner to the next
    private const float Step = 0.07f;
    private const float Steepest = 0.72f; // as upright
    private const float Gentle = 0.95f;
    private const float Steep = 0.85f;
    private const float Reach = 2; // metres
    private const float FromBuildings = 0.6f;

    private readonly Terrain terrain;
    private readonly Ring[] rings;

    public StoneBanks(Terrain terrain)
    {
        this.terrain = terrain;
        var found = new Ring?[terrain.LowThings.Stones.Count];
        Parallel.For(0, found.Length, i => found[i] = Find(terrain.LowThings.Stones[i]));
        rings = [.. found.OfType<Ring>()];
    }

    /// <summary>Calls for each of its corners and triangles whose stone lies between these two places.</summary>
    public void Add(Vector2 from, Vector2 to, Func<Vector3, Vector3, ushort> addCorner, Action<ushort, ushort, ushort> addFace)
    {
        foreach (var ring in rings)
        {
            if (ring.Middle.X < from.X || ring.Middle.Y < from.Y || ring.Middle.X >= to.X || ring.Middle.Y >= to.Y)
                continue;
            var corners = Array.ConvertAll(ring.Corners, corner => corner.Normal == default ? (ushort)0 : addCorner(corner.Place, corner.Normal));
            for (var i = 0; i < corners.Length; i += 3)
            {
                var next = (i + 3) % corners.Length;
                if (ring.Corners[i].Normal == default || ring.Corners[next].Normal == default)
                    continue;
                for (var row = 0; row < 2; row++)
                {
                    addFace(corners[i + row], corners[i + row + 1], corners[next + row]);
                    addFace(corners[next + row], corners[i + row + 1], corners[next + row + 1]);
                }
            }
        }
    }

    private Ring? Find(LowThings.Thing stone)
    {
        if (terrain.NormalAt(stone.Middle.X, stone.Middle.Y, stone.Reach).Y < Steepest || terrain.IsBuiltOn(stone.Middle, stone.Reach + FromBuildings)
            || terrain.RockTops.HeightAt(stone.Middle) > HeightAt(stone.Middle))
            return null;
        var around = Math.Clamp((int)(stone.Reach * MathF.Tau / Apart), 9, 40);
        var (edges, shown) = (new float[around], 0f);
        for (var i = 0; i < around; i++)
        {
            var way = WayOf(i, around);
            for (var away = stone.Reach; away > 0; away -= Step)
            {
                if (ShownAt(stone, stone.Middle + way * away) is not (> 0 and var height))
                    continue;
                edges[i] = edges[i] > 0 ? edges[i] : away;
                shown = Math.Max(shown, height);
            }
        }
        if (shown < Least)
            return null;
        var inTurf = float.Lerp(InTurf, OnSlopes, Numbers.Smooth(Gentle, Steep, terrain.NormalAt(stone.Middle.X, stone.Middle.Y, Reach).Y));
        var most = float.Lerp(inTurf, Highest, Numbers.Smooth(0.6f, 0.9f, terrain.BarrenShareAt(stone.Middle)));
        var corners = new (Vector3, Vector3)[around * 3];
        for (var i = 0; i < around; i++)
        {
            if (edges[i] <= 0) // a hill covers its upper side
                continue;
            var way = WayOf(i, around);
            var edge = stone.Middle + way * edges[i];
            var thick = Numbers.Smooth(0.25f, 0.75f, terrain.Noise(edge.X * 0.8f + 60, edge.Y * 0.8f));
            var inner = edge - way * Math.Min(Within, edges[i] / 2);
            var high = Math.Min(Math.Min(most, OfStone * shown) * (0.35f + 0.65f * thick), Math.Max(ShownAt(stone, inner), 0));
            var wide = float.Lerp(Narrow, Wide, thick) * Math.Min(shown + 0.3f, 1);
            corners[i * 3] = At(inner, high, way * Lean);
            corners[i * 3 + 1] = At(edge + way * (0.35f * wide), 0.62f * high, way * Lean);
            corners[i * 3 + 2] = At(edge + way * wide, -Sunk, default);
        }
        return new(stone.Middle, corners);
    }

    private static Vector2 WayOf(int i, int around)
    {
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
        return new(sin, cos);
    }

    private float HeightAt(Vector2 place) => terrain.HeightAt(place.X, place.Y);

    // In metres.
    private float ShownAt(LowThings.Thing stone, Vector2 place) => stone.HeightOver(new Vector3(place.X, HeightAt(place), place.Y)) * stone.Size;

    private (Vector3, Vector3) At(Vector2 place, float high, Vector2 lean) =>
        (new Vector3(place.X, HeightAt(place) + high, place.Y), Vector3.Normalize(terrain.NormalAt(place.X, place.Y) + new Vector3(lean.X, 0, lean.Y)));

    private sealed record Ring(Vector2 Middle, (Vector3 Place, Vector3 Normal)[] Corners);
}
