using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>
/// Earth and gravel at the feet of larger stones, most of it downhill, where rain takes it. Elsewhere grass stands right before them:
/// the same seam all around would look put down.
/// </summary>
internal sealed class StoneFeet
{
    private const float Reach = 2; // metres
    private const float Least = 0.45f; // metres above the ground: smaller ones lie in the turf
    private const float Widest = 0.45f;
    private const float Downhill = 0.5f; // metres more than uphill
    private const float Alive = 0.12f; // of full grown grass: on snow, ash and yards nothing has to be bared
    private const float Gentle = 0.04f; // from so much rise on rain runs one way

    private static readonly Colour gravel = Colour.Parse("#6c6156"); // greyer than any way, by which the ground's shader strews it with pebbles;

    private readonly Terrain terrain;
    private readonly int columns;
    private readonly byte[] near; // 255 at the stone

    public StoneFeet(Terrain terrain)
    {
        this.terrain = terrain;
        columns = (int)(terrain.size.X / GroundMap.Cell);
        near = new byte[columns * (int)(terrain.size.Y / GroundMap.Cell)];
        terrain.LowThings.Stones.ForEach(Lay);
    }

    /// <summary>Adds it to what else has bared the ground; the opacity tells how far inside its border a place is.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Colour Lay(Colour bared, Colour soil, int column, int row)
    {
        var depth = soil.A < Alive ? -GroundMap.TrackDepth : DepthAt(column, row);
        return GroundMap.TrackShare(depth) is var share && share > bared.A ? Colour.Mix(gravel, soil, 0.1f) with { A = share } : bared;
    }

    /// <summary>For one pixel of the ground's map, whose opacity is how high grass grows.</summary>
    public Colour Thin(Colour colour, int column, int row) =>
        colour with { A = colour.A * (1 - 0.9f * Math.Clamp(DepthAt(column, row) * 2.5f + 0.25f, 0, 1)) };

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private float DepthAt(int column, int row)
    {
        var beside = near[row * columns + column];
        if (beside == 0)
            return -GroundMap.TrackDepth;
        var wide = Widest * Numbers.Smooth(0.45f, 0.85f, terrain.Noise(column * 0.19f + 40, row * 0.19f));
        return wide - 0.35f - Reach * (1 - beside / 255f);
    }

    private void Lay(LowThings.Thing stone)
    {
        var corner = terrain.middle - terrain.size / 2;
        var rows = near.Length / columns;
        var normal = terrain.NormalAt(stone.Middle.X, stone.Middle.Y, Reach);
        var down = new Vector2(normal.X, normal.Z);
        down = down.Length() > Gentle ? Vector2.Normalize(down) * Downhill : Vector2.Zero;
        var (low, high) = ((stone.Middle - corner - new Vector2(stone.Reach)) / GroundMap.Cell, (stone.Middle - corner + new Vector2(stone.Reach)) / GroundMap.Cell);
        var shown = new List<Vector2>();
        var highest = 0f;
        for (var z = Math.Max((int)low.Y, 0); z <= Math.Min((int)high.Y, rows - 1); z++)
        {
            for (var x = Math.Max((int)low.X, 0); x <= Math.Min((int)high.X, columns - 1); x++)
            {
                var place = corner + new Vector2(x + 0.5f, z + 0.5f) * GroundMap.Cell;
                if (stone.HeightOver(new Vector3(place.X, terrain.HeightAt(place.X, place.Y), place.Y)) is not (> 0 and var height))
                    continue;
                shown.Add(place);
                highest = Math.Max(highest, height * stone.Size);
            }
        }
        if (highest < Least)
            return;
        const int cells = (int)(Reach / GroundMap.Cell);
        foreach (var place in shown)
        {
            var (column, row) = ((int)((place.X - corner.X) / GroundMap.Cell), (int)((place.Y - corner.Y) / GroundMap.Cell));
            for (var z = Math.Max(row - cells, 0); z <= Math.Min(row + cells, rows - 1); z++)
            {
                for (var x = Math.Max(column - cells, 0); x <= Math.Min(column + cells, columns - 1); x++)
                {
                    var way = new Vector2(x - column, z - row) * GroundMap.Cell;
                    var away = way.Length() is > 0 and var far ? far - Vector2.Dot(way, down) / far * Math.Min(far, 1) : 0;
                    ref var found = ref near[z * columns + x];
                    found = Math.Max(found, (byte)(255 * Math.Clamp(1 - away / Reach, 0, 1)));
                }
            }
        }
    }
}
