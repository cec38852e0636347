using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>Where bare rock comes through: at every corner of a steep face, so that turf ends before the face and not on it.</summary>
internal sealed class Crags
{
    private const float Gentlest = 0.77f; // how upright the ground may be there
    private const float GentlestBesideBuildings = 0.62f; // the edges of terraces are of earth, unless they are walls
    private const float RoomAroundBuildings = 2.5f;
    private const float Running = 0.1f;
    private const float Foot = 0.35f; // from that share of bare rock on the ground is a wall

    private readonly Terrain terrain;
    private readonly float[] corners;

    public Crags(Terrain terrain)
    {
        this.terrain = terrain;
        corners = new float[(terrain.Columns + 1) * (terrain.Rows + 1)];
        Array.Fill(corners, 1);
        for (var row = 0; row < terrain.Rows; row++)
        {
            for (var column = 0; column < terrain.Columns; column++)
            {
                Measure((column, row), (column + 1, row + 1), (column + 1, row));
                Measure((column, row), (column, row + 1), (column + 1, row + 1));
            }
        }
        for (var i = 0; i < corners.Length; i++)
            corners[i] = FindShare(i, corners[i]);
        CloseGaps();
        Green();
        FillHoles();
        KeepBanks();
    }

    /// <summary>0 for turf to 1 for rock.</summary>
    public float At(int column, int row) => corners[Index(column, row)];

    /// <summary>The same anywhere, as the ground's faces show it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float At(float x, float z)
    {
        var (column, row, u, v) = terrain.FindSquare(x, z);
        var (first, last) = (At(column, row), At(column + 1, row + 1));
        return u > v
            ? first + (At(column + 1, row) - first) * u + (last - At(column + 1, row)) * v
            : first + (last - At(column, row + 1)) * u + (At(column, row + 1) - first) * v;
    }

    /// <summary>Nothing grows out of it, and what has come down lies at its foot.</summary>
    public bool IsWall(Vector3 place) => At(place.X, place.Z) > Foot;

    private int Index(int column, int row) => row * (terrain.Columns + 1) + column;

    // Each corner learns how upright the steepest face around it is.
    private void Measure((int X, int Z) a, (int X, int Z) b, (int X, int Z) c)
    {
        var first = terrain.CornerAt(a.X, a.Z);
        var up = Vector3.Normalize(Vector3.Cross(terrain.CornerAt(b.X, b.Z) - first, terrain.CornerAt(c.X, c.Z) - first)).Y;
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[a, b, c])
            corners[Index(x, z)] = Math.Min(corners[Index(x, z)], up);
    }

    // Turf or snow on a ledge as wide as a square or two looks like a scrap of paper on the wall.
    private void CloseGaps()
    {
        var closed = Pick(Pick(corners, Math.Max), Math.Min);
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = terrain.CornerAt(i % (terrain.Columns + 1), i / (terrain.Columns + 1));
            var place = new Vector2(corner.X, corner.Z);
            if (closed[i] > corners[i] && terrain.IsInRim(place) && !terrain.IsBuiltOn(place, RoomAroundBuildings))
                corners[i] = closed[i];
        }
        Soften();
    }

    // What lies before the foot of a rock is its talus, long overgrown. As bare rock it would be a second, smoother wall.
    private void Green()
    {
        const float before = 9, talus = 4, behind = 1, beside = 0.5f, high = 3, steepest = 0.52f; // how upright; steeper ground is a face of its own
        const float steepestSnow = 0.8f; // upright, it would be a hole in the wall
        foreach (var rock in terrain.Buttresses)
        {
            var reach = rock.Width / 2 + beside;
            var level = rock.At(0, talus, 0);
            var highest = terrain.HeightAt(level.X, level.Z) + high;
            var (first, last) = (rock.Front - new Vector2(reach + before), rock.Front + new Vector2(reach + before));
            var (column, row, _, _) = terrain.FindSquare(first.X, first.Y);
            var (lastColumn, lastRow, _, _) = terrain.FindSquare(last.X, last.Y);
            for (var i = 0; i < (lastColumn - column + 1) * (lastRow - row + 1); i++)
            {
                var (x, z) = (column + i % (lastColumn - column + 1), row + i / (lastColumn - column + 1));
                var corner = terrain.CornerAt(x, z);
                var way = new Vector2(corner.X, corner.Z) - rock.Front;
                if (Vector2.Dot(way, rock.Out) is > -behind and < before && Math.Abs(Vector2.Dot(way, rock.Aside)) < reach && corner.Y < highest
                    && terrain.NormalAt(corner.X, corner.Z).Y > (terrain.IsSnowy(new Vector2(corner.X, corner.Z)) ? steepestSnow : steepest))
                    corners[Index(x, z)] = 0;
            }
        }
    }

    // Turf or snow around a single corner would be a sticker on the wall.
    private void FillHoles()
    {
        const float bare = 0.3f;
        var from = (float[])corners.Clone();
        for (var row = 1; row < terrain.Rows; row++)
        {
            for (var column = 1; column < terrain.Columns; column++)
            {
                var (i, around) = (Index(column, row), 0f);
                if (from[i] >= bare)
                    continue;
                var isHole = true;
                for (var z = row - 1; z <= row + 1; z++)
                {
                    for (var x = column - 1; x <= column + 1; x++)
                    {
                        isHole &= (x, z) == (column, row) || from[Index(x, z)] >= bare;
                        around += from[Index(x, z)] / 8;
                    }
                }
                if (isHole)
                    corners[i] = around;
            }
        }
    }

    // What is a little too steep for turf all over, and nowhere a face, is a bank. Half bare it would be a smear on the hill. Between rocks
    // turf would be a scrap on the wall.
    private void KeepBanks()
    {
        const float face = 0.95f;
        var across = terrain.Columns + 1;
        var (seen, bank, next) = (new bool[corners.Length], new List<int>(), new Queue<int>());
        for (var first = 0; first < corners.Length; first++)
        {
            if (seen[first] || corners[first] <= 0 || IsCovered(first))
                continue;
            var (green, covered) = (0, 0);
            bank.Clear();
            Enter(first);
            while (next.TryDequeue(out var i))
            {
                bank.Add(i);
                foreach (var beside in (ReadOnlySpan<int>)[i - 1, i + 1, i - across, i + across])
                {
                    if (beside < 0 || beside >= corners.Length || seen[beside])
                        continue;
                    if (IsCovered(beside))
                        covered++;
                    else if (corners[beside] <= 0)
                        green++;
                    else
                        Enter(beside);
                }
            }
            if (2 * green > covered && bank.TrueForAll(i => corners[i] < face))
                bank.ForEach(i => corners[i] = 0);
        }

        void Enter(int i)
        {
            seen[i] = true;
            next.Enqueue(i);
        }

        bool IsCovered(int i)
        {
            var corner = terrain.CornerAt(i % across, i / across);
            return terrain.IsBelowRock(new Vector2(corner.X, corner.Z));
        }
    }

    // Turf ends in one line, not square by square.
    private void Soften()
    {
        var from = (float[])corners.Clone();
        for (var row = 1; row < terrain.Rows; row++)
        {
            for (var column = 1; column < terrain.Columns; column++)
            {
                var corner = terrain.CornerAt(column, row);
                if (!terrain.IsInRim(new Vector2(corner.X, corner.Z)))
                    continue;
                var i = Index(column, row);
                var (up, down) = (i - terrain.Columns - 1, i + terrain.Columns + 1);
                corners[i] = (4 * from[i] + 2 * (from[i - 1] + from[i + 1] + from[up] + from[down])
                    + from[up - 1] + from[up + 1] + from[down - 1] + from[down + 1]) / 16;
            }
        }
    }

    // Of each corner and those around it.
    private float[] Pick(float[] from, Func<float, float, float> better)
    {
        var picked = (float[])from.Clone();
        for (var row = 0; row <= terrain.Rows; row++)
        {
            for (var column = 0; column <= terrain.Columns; column++)
            {
                ref var best = ref picked[Index(column, row)];
                for (var z = Math.Max(row - 1, 0); z <= Math.Min(row + 1, terrain.Rows); z++)
                {
                    for (var x = Math.Max(column - 1, 0); x <= Math.Min(column + 1, terrain.Columns); x++)
                        best = better(best, from[Index(x, z)]);
                }
            }
        }
        return picked;
    }

    private float FindShare(int index, float upright)
    {
        if (upright >= Gentlest)
            return 0;
        var corner = terrain.CornerAt(index % (terrain.Columns + 1), index / (terrain.Columns + 1));
        var place = new Vector2(corner.X, corner.Z);
        // A bare face in the side of a hill is a hole in its turf or snow. Its rocks stand out of it.
        if (!terrain.IsInRim(place) || terrain.shapes.Exists(shape => shape.IsHill && shape.IsWithin(place, shape.radius + shape.soft)))
            return 0;
        var gentlest = terrain.IsBuiltOn(place, RoomAroundBuildings) ? GentlestBesideBuildings : Gentlest;
        return Math.Clamp((gentlest - upright) / Running, 0, 1);
    }
}
