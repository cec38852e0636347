using System.Numerics;

namespace Engine.Pictures;

/// <summary>The mountains behind the rim of the land. Nobody gets there, so they only have to look well from below.</summary>
internal sealed class MountainRange
{
    private const int CellsInside = 56;
    private const int CellsOutside = 24;
    private const int Cells = CellsInside + 2 * CellsOutside;
    private const int PieceCells = 26;
    private const float Foot = 33; // metres in which the land's edge runs out
    private const float Flatness = 0.6f; // with more, planes would be shards in the haze, with less a mountain would be a cone

    private const int LeastCap = 9; // corners
    private const int LeastGap = 40;

    private readonly Terrain terrain;
    private readonly Vector2 cell;
    private readonly Vector3[] corners = new Vector3[(Cells + 1) * (Cells + 1)];
    private readonly Vector3[] normals = new Vector3[(Cells + 1) * (Cells + 1)];
    private readonly bool[] isWhite = new bool[(Cells + 1) * (Cells + 1)];

    private MountainRange(Terrain terrain)
    {
        this.terrain = terrain;
        cell = terrain.size / CellsInside;
        for (var row = 0; row <= Cells; row++)
        {
            for (var column = 0; column <= Cells; column++)
                corners[At(column, row)] = Raise(column, row);
        }
        BluntNeedles();
        ForEachFace(0, 0, Cells, (a, b, c) =>
        {
            var normal = Vector3.Cross(corners[b] - corners[a], corners[c] - corners[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        });
        for (var i = 0; i < corners.Length; i++)
            isWhite[i] = corners[i].Y > terrain.PeakSnowAt(corners[i], StandsOut(i));
        Even(true, LeastCap);
        Even(false, LeastGap);
    }

    // Snow is a cap with tongues: scraps of it, and holes in it, would look cut out.
    private void Even(bool white, int least)
    {
        var isSeen = new bool[corners.Length];
        var patch = new List<int>();
        for (var first = 0; first < corners.Length; first++)
        {
            if (isSeen[first] || isWhite[first] != white)
                continue;
            patch.Clear();
            Visit(first);
            for (var i = 0; i < patch.Count; i++)
            {
                var (column, row) = (patch[i] % (Cells + 1), patch[i] / (Cells + 1));
                if (column > 0)
                    Visit(patch[i] - 1);
                if (column < Cells)
                    Visit(patch[i] + 1);
                if (row > 0)
                    Visit(At(column, row - 1));
                if (row < Cells)
                    Visit(At(column, row + 1));
            }
            foreach (var corner in patch)
                isWhite[corner] ^= patch.Count < least;
        }

        void Visit(int corner)
        {
            if (isSeen[corner] || isWhite[corner] != white)
                return;
            isSeen[corner] = true;
            patch.Add(corner);
        }
    }

    // A single corner far above all others would be a shard in the sky, unless it is a top.
    private void BluntNeedles()
    {
        for (var row = 1; row < Cells; row++)
        {
            for (var column = 1; column < Cells; column++)
            {
                var highest = float.MinValue;
                for (var i = -1; i <= 1; i++)
                {
                    for (var j = -1; j <= 1; j++)
                    {
                        if (i != 0 || j != 0)
                            highest = Math.Max(highest, corners[At(column + j, row + i)].Y);
                    }
                }
                ref var corner = ref corners[At(column, row)];
                corner.Y = Math.Min(corner.Y, highest + cell.X * (IsTop(corner) ? 1.5f : 0.2f));
            }
        }
    }

    // Of a mountain, not of a needle.
    private bool IsTop(Vector3 corner) =>
        terrain.summits.Exists(summit => summit.radius > 4 * cell.X && Vector2.Distance(summit.at, new Vector2(corner.X, corner.Z)) < cell.X);

    public static List<Mesh> Make(Terrain terrain)
    {
        var made = new List<Mesh>();
        if (terrain.peaks <= 0)
            return made;
        var range = new MountainRange(terrain);
        for (var row = 0; row < Cells; row += PieceCells)
        {
            for (var column = 0; column < Cells; column += PieceCells)
            {
                if (range.MakePiece(column, row) is { IndexCount: > 0 } piece)
                    made.Add(piece);
            }
        }
        return made;
    }

    private static int At(int column, int row) => row * (Cells + 1) + column;

    // The land itself lies in the middle.
    private static void ForEachFace(int firstColumn, int firstRow, int count, Action<int, int, int> act)
    {
        for (var row = firstRow; row < firstRow + count; row++)
        {
            for (var column = firstColumn; column < firstColumn + count; column++)
            {
                if (column is >= CellsOutside and < CellsOutside + CellsInside && row is >= CellsOutside and < CellsOutside + CellsInside)
                    continue;
                var (a, b, c, d) = (At(column, row), At(column + 1, row), At(column, row + 1), At(column + 1, row + 1));
                if ((column + row) % 2 == 0)
                {
                    act(a, d, b);
                    act(a, c, d);
                }
                else
                {
                    act(a, c, b);
                    act(b, c, d);
                }
            }
        }
    }

    // Of all corners around one: a single face that looks elsewhere would be a shard.
    private Vector3 WideNormal(int corner)
    {
        const int reach = 1;
        var (column, row) = (corner % (Cells + 1), corner / (Cells + 1));
        var sum = Vector3.Zero;
        for (var z = Math.Max(row - reach, 0); z <= Math.Min(row + reach, Cells); z++)
        {
            for (var x = Math.Max(column - reach, 0); x <= Math.Min(column + reach, Cells); x++)
                sum += normals[At(x, z)];
        }
        return sum;
    }

    private Vector3 Raise(int column, int row)
    {
        var place = terrain.middle + (new Vector2(column, row) - new Vector2(Cells / 2f)) * cell;
        var low = terrain.middle - terrain.size / 2;
        var nearest = Vector2.Clamp(place, low, low + terrain.size);
        var outside = Vector2.Distance(place, nearest);
        var edge = terrain.HeightAt(nearest.X, nearest.Y);
        if (outside < 0.1f)
            return new Vector3(place.X, LowestAlongEdge(place, column, row), place.Y);
        // No line of corners runs straight.
        place += new Vector2(terrain.Noise(column * 0.83f, row * 0.77f) - 0.5f, terrain.Noise(column * 0.79f + 60, row * 0.87f) - 0.5f) * cell * 0.6f;
        var away = Smooth(outside / Foot);
        var height = edge + (terrain.level + terrain.rim * 0.4f - edge) * away;
        var rise = Math.Max(Range(place, nearest, outside, 46, 40, 0.72f), Range(place, nearest, outside, 104, 54, 1.3f));
        height += terrain.peaks * rise * away;
        foreach (var summit in terrain.summits)
            height = Math.Max(height, summit.HeightAt(place, Ridges(place * 2.3f)));
        return new Vector3(place.X, height, place.Y);
    }

    // One ridge around the land, so many metres behind its edge, with spurs that run down from it on both sides. Each has one
    // outline, and a valley parts it from the next.
    private float Range(Vector2 place, Vector2 nearest, float outside, float distance, float width, float height)
    {
        var ridge = terrain.Turn(nearest + Vector2.Normalize(place - nearest) * distance - terrain.middle);
        distance += (terrain.Noise(ridge.X / 50 + distance, ridge.Y / 50) - 0.5f) * width * 0.5f;
        var down = Math.Min(Math.Abs(outside - distance) / width, 1);
        var crest = 0.4f + 0.56f * terrain.Noise(ridge.X / 48 + height * 90, ridge.Y / 48) + 0.3f * terrain.Noise(ridge.X / 19, ridge.Y / 19 + height * 90);
        var spur = Ridge(ridge / 27 + new Vector2(5));
        return height * crest * (1 - down) * (1 - 1.1f * down * (1 - spur));
    }

    // The land has finer corners: wherever its edge dipped below a straight line, one would see the sky under the mountains.
    private float LowestAlongEdge(Vector2 place, int column, int row)
    {
        var lowest = terrain.HeightAt(place.X, place.Y);
        var isOnSide = column is CellsOutside or CellsOutside + CellsInside;
        var isOnEnd = row is CellsOutside or CellsOutside + CellsInside;
        for (var share = -1f; share <= 1; share += 0.1f)
        {
            if (isOnSide)
                lowest = Math.Min(lowest, terrain.HeightAt(place.X, place.Y + share * cell.Y));
            if (isOnEnd)
                lowest = Math.Min(lowest, terrain.HeightAt(place.X + share * cell.X, place.Y));
        }
        return lowest - 0.3f;
    }

    // Sharp above, with gullies between.
    private float Ridges(Vector2 place)
    {
        var way = terrain.Turn(place - terrain.middle);
        var (wide, narrow) = (Ridge(way / 62), Ridge(way / 24 + new Vector2(17)));
        return wide * wide * 0.72f + wide * narrow * 0.42f;
    }

    private float Ridge(Vector2 place) => 1 - Math.Abs(2 * terrain.Noise(place.X, place.Y) - 1);

    private static float Smooth(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }

    // How far a corner stands above those around it, in metres.
    private float StandsOut(int corner)
    {
        const int reach = 2;
        var (column, row) = (corner % (Cells + 1), corner / (Cells + 1));
        var sum = 0f;
        for (var z = -reach; z <= reach; z++)
        {
            for (var x = -reach; x <= reach; x++)
                sum += corners[At(Math.Clamp(column + x, 0, Cells), Math.Clamp(row + z, 0, Cells))].Y;
        }
        return corners[corner].Y - sum / ((2 * reach + 1) * (2 * reach + 1));
    }

    // Each face has one colour, so that snow ends along edges.
    private Mesh MakePiece(int column, int row)
    {
        var vertices = new List<MeshVertex>();
        ForEachFace(column, row, PieceCells, (a, b, c) =>
        {
            var plane = Vector3.Normalize(Vector3.Cross(corners[b] - corners[a], corners[c] - corners[a]));
            var standsOut = (StandsOut(a) + StandsOut(b) + StandsOut(c)) / 3;
            var hasSnow = isWhite[a] && isWhite[b] && isWhite[c]; // or its edge would be a row of teeth
            var colour = terrain.PeakColour((corners[a] + corners[b] + corners[c]) / 3, plane.Y, standsOut, hasSnow).ToBytes();
            foreach (var corner in (ReadOnlySpan<int>)[a, b, c])
            {
                vertices.Add(new MeshVertex
                {
                    Position = corners[corner],
                    Normal = Vector3.Normalize(Vector3.Lerp(Vector3.Normalize(WideNormal(corner)), plane, Flatness)),
                    Colour = colour,
                });
            }
        });
        var mesh = new Mesh { Name = "mountains" };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    }
}
