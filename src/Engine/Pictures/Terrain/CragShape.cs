using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The shape of bare rock at the rim: level faces as large as those of the upright rocks before it, that meet in edges. A grid
/// of heights alone would be a smooth, shapeless hill behind them. It is as solid as it's drawn.
/// </summary>
internal sealed class CragShape
{
    private const int Face = 5; // squares that one is wide
    private const float Stray = 0.2f; // of a face: no row of edges runs straight
    private const float Raised = 1.5f; // metres that one end stands higher than another, so that there are ribs and clefts
    private const float LeastUpright = 0.85f; // steeper, nobody climbs for long
    private const int Reach = 2; // squares over which they begin, so that none turns over
    private const float BesideWays = 4; // metres that keep their height, or a stair would run into a face

    private readonly Terrain terrain;
    private readonly Vector3[] soft;
    private readonly Vector3[] ends; // where faces meet
    private readonly float[] shares;
    private readonly bool[] walked;

    public CragShape(Terrain terrain)
    {
        this.terrain = terrain;
        walked = FindWalked();
        soft = Find(terrain.Columns, terrain.Rows, terrain.CornerNormalAt);
        ends = Find((terrain.Columns + Face - 1) / Face, (terrain.Rows + Face - 1) / Face, FindEnd);
        shares = Find(terrain.Columns, terrain.Rows, FindShare);
    }

    public Vector3 CornerAt(int column, int row)
    {
        var corner = terrain.CornerAt(column, row);
        var share = shares[row * (terrain.Columns + 1) + column];
        if (share <= 0)
            return corner;
        var (u, v) = (column % Face / (float)Face, row % Face / (float)Face);
        var (a, b, c) = EndsOf(column / Face, row / Face, u > v);
        return Vector3.Lerp(corner, u > v ? a + (b - a) * u + (c - b) * v : a + (b - a) * v + (c - b) * u, share);
    }

    /// <summary>On the side of one of the two faces of each square.</summary>
    public Vector3 NormalAt(int column, int row, (int Column, int Row, bool IsFirst) face)
    {
        var index = row * (terrain.Columns + 1) + column;
        var (own, share) = (soft[index], terrain.Crags.At(column, row));
        if (share <= 0 || shares[index] <= 0) // a soft hill with the light of faces would be cut with a knife
            return own;
        var (a, b, c) = EndsOf(face.Column, face.Row, face.IsFirst);
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        return Vector3.Normalize(Vector3.Lerp(own, normal.Y < 0 ? -normal : normal, share));
    }

    /// <summary>How upright a normal would be on what is drawn around a corner: 1 on level ground.</summary>
    public float UprightAt(int column, int row)
    {
        var across = CornerAt(Math.Min(column + 1, terrain.Columns), row) - CornerAt(Math.Max(column - 1, 0), row);
        var along = CornerAt(column, Math.Min(row + 1, terrain.Rows)) - CornerAt(column, Math.Max(row - 1, 0));
        return Math.Abs(Vector3.Normalize(Vector3.Cross(across, along)).Y);
    }

    /// <summary>The one to which a triangle of the grid belongs.</summary>
    public static (int Column, int Row, bool IsFirst) FaceOf(int column, int row, bool isFirst) =>
        (column / Face, row / Face, column % Face > row % Face || column % Face == row % Face && isFirst);

    private (Vector3, Vector3, Vector3) EndsOf(int column, int row, bool isFirst)
    {
        return (End(column, row), isFirst ? End(column + 1, row) : End(column, row + 1), End(column + 1, row + 1));

        Vector3 End(int column, int row)
        {
            var across = (terrain.Columns + Face - 1) / Face;
            return ends[Math.Min(row, (terrain.Rows + Face - 1) / Face) * (across + 1) + Math.Min(column, across)];
        }
    }

    private Vector3 FindEnd(int column, int row)
    {
        var reach = 2 * Stray * Face * terrain.step;
        var corner = terrain.CornerAt(Math.Min(column * Face, terrain.Columns), Math.Min(row * Face, terrain.Rows));
        var (x, z) = (corner.X + (terrain.Noise(column, row + 700) - 0.5f) * reach, corner.Z + (terrain.Noise(column + 700, row) - 0.5f) * reach);
        var place = new Vector3(x, terrain.HeightAt(x, z), z);
        // What stands before the slope keeps its ledges.
        var isFree = terrain.Crags.At(x, z) > 0.9f && terrain.RockTops.HeightAt(new Vector2(x, z)) is null;
        return isFree ? place + Vector3.UnitY * (Raised * terrain.Noise(column + 300, row + 300)) : place;
    }

    private float FindShare(int column, int row)
    {
        var corner = terrain.CornerAt(column, row);
        if (column < Reach || row < Reach || column > terrain.Columns - Reach || row > terrain.Rows - Reach || !terrain.IsInRim(new Vector2(corner.X, corner.Z)))
            return 0;
        var sum = 0f;
        for (var z = row - Reach; z <= row + Reach; z++)
        {
            for (var x = column - Reach; x <= column + Reach; x++)
                sum += walked[z * (terrain.Columns + 1) + x] ? 0 : terrain.Crags.At(x, z);
        }
        return Numbers.Smooth(0.5f, 1, sum / ((2 * Reach + 1) * (2 * Reach + 1)));
    }

    // Where one gets on foot it keeps its soft shape: right before the eye its large faces would be of plaster.
    private bool[] FindWalked()
    {
        var (across, along) = (terrain.Columns + 1, terrain.Rows + 1);
        var found = new bool[across * along];
        var next = new Queue<(int Column, int Row)>();
        Enter(terrain.Columns / 2, terrain.Rows / 2);
        while (next.TryDequeue(out var at))
        {
            var from = terrain.CornerAt(at.Column, at.Row);
            for (var i = 0; i < 9; i++)
            {
                var (column, row) = (at.Column + i % 3 - 1, at.Row + i / 3 - 1);
                if (column < 0 || row < 0 || column >= across || row >= along || found[row * across + column])
                    continue;
                var to = terrain.CornerAt(column, row);
                if (to.Y < from.Y || terrain.NormalAt((from.X + to.X) / 2, (from.Z + to.Z) / 2, terrain.step / 2).Y > LeastUpright)
                    Enter(column, row);
            }
        }
        var ways = terrain.shapes.FindAll(shape => shape.kind == TerrainShapeKind.Path);
        for (var i = 0; i < found.Length; i++)
        {
            var corner = terrain.CornerAt(i % across, i / across);
            if (!found[i] && ways.Exists(way => way.IsWithin(new Vector2(corner.X, corner.Z), way.radius + BesideWays)))
                found[i] = true;
        }
        return found;

        void Enter(int column, int row)
        {
            found[row * across + column] = true;
            next.Enqueue((column, row));
        }
    }

    private static T[] Find<T>(int columns, int rows, Func<int, int, T> at)
    {
        var found = new T[(columns + 1) * (rows + 1)];
        Parallel.For(0, rows + 1, row =>
        {
            for (var column = 0; column <= columns; column++)
                found[row * (columns + 1) + column] = at(column, row);
        });
        return found;
    }
}
