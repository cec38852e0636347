using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Bare rock at the rim is broken into large blocks of no even size. Each takes the light as one face, however many
/// triangles it has, and no line of its corners runs straight.
/// </summary>
internal sealed class RockBlocks
{
    private const float Strength = 0.48f; // of a block's edges
    private const float Stray = 0.5f; // of a square; with more, faces would turn over

    private const int FewestSquares = 6;

    private static readonly Vector3 size = new(7, 5, 7);

    private readonly Terrain terrain;
    private readonly Crags crags;
    private readonly (int X, int Y, int Z)[] squares;
    private readonly Dictionary<(int X, int Y, int Z), Vector3> blocks = [];

    public RockBlocks(Terrain terrain, Crags crags)
    {
        (this.terrain, this.crags) = (terrain, crags);
        squares = new (int, int, int)[terrain.Columns * terrain.Rows];
        Parallel.For(0, squares.Length, i =>
        {
            if (IsRock(i % terrain.Columns, i / terrain.Columns))
                squares[i] = FindBlock(i % terrain.Columns, i / terrain.Columns);
        });
        JoinSplinters();
        for (var i = 0; i < squares.Length; i++)
        {
            var (column, row) = (i % terrain.Columns, i / terrain.Columns);
            if (!IsRock(column, row))
                continue;
            var across = terrain.CornerAt(column + 1, row + 1) - terrain.CornerAt(column, row);
            var along = terrain.CornerAt(column + 1, row) - terrain.CornerAt(column, row + 1);
            blocks[squares[i]] = blocks.GetValueOrDefault(squares[i]) + Vector3.Cross(across, along);
        }
    }

    public Vector3 CornerAt(int column, int row)
    {
        var corner = terrain.CornerAt(column, row);
        var isAtEdge = column == 0 || row == 0 || column == terrain.Columns || row == terrain.Rows;
        if (isAtEdge || crags.At(column, row) is not (> 0 and var share) || !terrain.IsInRim(new Vector2(corner.X, corner.Z)))
            return corner;
        var reach = Stray * terrain.step * share;
        var (x, z) = (corner.X + (terrain.Noise(column, row + 700) - 0.5f) * reach, corner.Z + (terrain.Noise(column + 700, row) - 0.5f) * reach);
        return new Vector3(x, terrain.HeightAt(x, z), z);
    }

    /// <summary>The way that the block of a square looks, and how light its stone is.</summary>
    public (Vector3 Normal, float Tone) Find(int column, int row)
    {
        var block = squares[row * terrain.Columns + column];
        return (Vector3.Normalize(blocks[block]), 0.95f + 0.1f * Chance(block, 400));
    }

    /// <summary>What a corner of that block shows; turf stays soft.</summary>
    public static Vector3 Carve(Vector3 soft, Vector3 block, float share) => Vector3.Normalize(Vector3.Lerp(soft, block, Strength * share));

    // On a high wall a square is as tall as a block. Alone in its own light it would be a spike.
    private void JoinSplinters()
    {
        var counts = new Dictionary<(int X, int Y, int Z), int>();
        foreach (var block in squares)
            counts[block] = counts.GetValueOrDefault(block) + 1;
        counts[default] = 0; // no rock
        for (var i = 0; i < squares.Length; i++)
        {
            if (counts[squares[i]] is 0 or >= FewestSquares)
                continue;
            var (column, row) = (i % terrain.Columns, i / terrain.Columns);
            var largest = squares[i];
            foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(column - 1, row), (column + 1, row), (column, row - 1), (column, row + 1)])
            {
                if (x >= 0 && z >= 0 && x < terrain.Columns && z < terrain.Rows && counts[squares[z * terrain.Columns + x]] > counts[largest])
                    largest = squares[z * terrain.Columns + x];
            }
            counts[squares[i]]--;
            counts[largest]++;
            squares[i] = largest;
        }
    }

    private bool IsRock(int column, int row) =>
        crags.At(column, row) + crags.At(column + 1, row) + crags.At(column, row + 1) + crags.At(column + 1, row + 1) > 0;

    // The nearest of many hearts, one somewhere in each cell of space. Whole squares belong to one: on a wall, single triangles
    // would be spikes.
    private (int X, int Y, int Z) FindBlock(int column, int row)
    {
        var place = (terrain.CornerAt(column, row) + terrain.CornerAt(column + 1, row + 1)) / 2 / size;
        var (x, y, z) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y), (int)MathF.Floor(place.Z));
        var (found, nearest) = ((0, 0, 0), float.MaxValue);
        for (var i = 0; i < 27; i++)
        {
            var cell = (X: x + i % 3 - 1, Y: y + i / 3 % 3 - 1, Z: z + i / 9 - 1);
            var heart = new Vector3(cell.X + Chance(cell, 0), cell.Y + Chance(cell, 100), cell.Z + Chance(cell, 200));
            if (Vector3.DistanceSquared(heart, place) is var distance && distance < nearest)
                (found, nearest) = (cell, distance);
        }
        return found;
    }

    private float Chance((int X, int Y, int Z) cell, int kind) => terrain.Noise(cell.X + cell.Y * 57, cell.Z + cell.Y * 31 + kind);
}
