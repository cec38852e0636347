using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The mountains behind the rim of the land: two ranges around it, and the summits that it names. Nobody gets there, so they
/// only have to look well from below. Their edges run along ridges and gullies, so that one side of each spur lies in the light.
/// </summary>
internal sealed class MountainRange
{
    private const float Apart = 10; // metres from a gully to the next ridge, at the edge of the land
    private const int AroundCorner = 16;
    private const int ColumnsInMesh = 20;
    private const float Closer = 0.35f; // ridges are at a summit than at its foot
    private const float Jagged = 0.2f; // no crest runs level for long
    private const float Notch = 0.035f; // where a gully reaches it
    private const float Valley = 0.4f; // of the rim's height
    private const float Tongue = 14; // metres that snow runs farther down a gully than a ridge

    // From the edge of the land outwards: how far away, and for which range how far down from its crest.
    private static readonly (float Outside, int Range, float Down)[] rows =
        [(0, -1, 0), (14, 0, 1), (25, 0, 0.7f), (36, 0, 0.36f), (46, 0, 0), (58, 1, 1), (74, 1, 0.72f), (88, 1, 0.44f), (99, 1, 0.2f), (108, 1, 0)];

    // Mountains as they stand before the sky, from one ridge to the next, each as a share of its height: a horn, a pyramid, twins, a long roof, a comb.
    private static readonly float[][] outlines =
    [
        [0.25f, 0.32f, 0.44f, 0.54f, 0.74f, 1, 0.68f, 0.42f, 0.36f, 0.3f, 0.2f],
        [0.2f, 0.34f, 0.42f, 0.58f, 0.78f, 1, 0.8f, 0.64f, 0.46f, 0.36f, 0.22f],
        [0.24f, 0.4f, 0.56f, 0.92f, 0.66f, 1, 0.7f, 0.5f, 0.44f, 0.3f, 0.2f],
        [0.34f, 0.46f, 0.62f, 0.78f, 0.88f, 1, 0.56f, 0.48f, 0.4f, 0.3f, 0.2f],
        [0.3f, 0.54f, 0.46f, 0.76f, 0.62f, 1, 0.72f, 0.84f, 0.52f, 0.6f, 0.28f],
    ];

    private readonly Terrain terrain;
    private readonly SeededRandom random;
    private readonly List<(Vector2 Edge, Vector2 Out)> columns = [];
    private readonly List<float>[] crests;
    private readonly List<int>[] peaks = [[], []]; // the columns of their highest places
    private readonly PeakFaces.Corner[,] corners;

    private MountainRange(Terrain terrain)
    {
        this.terrain = terrain;
        random = new SeededRandom(terrain.seed);
        var half = terrain.size / 2;
        for (var side = 0; side < 4; side++)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.PI / 2);
            var (outward, along) = (new Vector2(MathF.Round(cos), MathF.Round(sin)), new Vector2(-MathF.Round(sin), MathF.Round(cos)));
            var count = (int)MathF.Round(Vector2.Dot(terrain.size, Vector2.Abs(along)) / Apart / 2) * 2;
            for (var i = 0; i < count; i++)
                columns.Add((terrain.middle + (outward + along * (2f * i / count - 1)) * half, outward));
            for (var i = 0; i < AroundCorner; i++)
            {
                var turn = (float)i / AroundCorner * MathF.PI / 2;
                columns.Add((terrain.middle + (outward + along) * half, outward * MathF.Cos(turn) + along * MathF.Sin(turn)));
            }
        }
        crests = [MakeCrest(0.8f, peaks[0]), MakeCrest(1.4f, peaks[1])];
        corners = new PeakFaces.Corner[columns.Count, rows.Length];
        for (var column = 0; column < columns.Count; column++)
        {
            var some = terrain.Noise(column * 0.71f, 90); // equal ones would be icing on a cake
            var tongue = Tongue * (column % 2 == 0 ? -0.8f * some : 2.4f * some * some);
            for (var row = 0; row < rows.Length; row++)
            {
                var place = Place(column, row);
                corners[column, row] = new PeakFaces.Corner(place, place.Y + tongue - terrain.PeakSnowEdgeAt(place), row == 0, rows[row].Down == 0);
            }
        }
    }

    public static Mesh[] Make(Terrain terrain)
    {
        if (terrain.peaks <= 0)
            return [];
        var range = new MountainRange(terrain);
        var pieces = (range.columns.Count + ColumnsInMesh - 1) / ColumnsInMesh;
        var made = new Mesh[pieces + terrain.summits.Count];
        Parallel.For(0, made.Length, i => made[i] = i < pieces
            ? range.MakePiece(i * ColumnsInMesh, Math.Min((i + 1) * ColumnsInMesh, range.columns.Count))
            : SummitMesh.Make(terrain, terrain.summits[i - pieces]));
        return made;
    }

    // Each is one of some mountains, wide or slim, seen from this side or from the other.
    private List<float> MakeCrest(float height, List<int> tops)
    {
        var crest = Enumerable.Repeat(0.3f, columns.Count).ToList();
        var kind = 0;
        for (var peak = 0; peak < columns.Count - 5; peak += 7 + (int)(6 * Chance()))
        {
            tops.Add(peak);
            kind = (kind + 1 + (int)((outlines.Length - 1) * Chance())) % outlines.Length; // never the same twice in a row
            var (outline, top, wide, isTurned) = (outlines[kind], 0.7f + 0.5f * Chance(), 1.9f + 0.9f * Chance(), Chance() < 0.5f);
            var reach = (int)(outline.Length / 2 * wide);
            for (var i = -reach; i <= reach; i++)
            {
                var at = Math.Clamp(outline.Length / 2 + (isTurned ? -i : i) / wide, 0, outline.Length - 1.001f);
                var share = float.Lerp(outline[(int)at], outline[(int)at + 1], at % 1) + (i == 0 ? 0 : 0.05f * (Chance() - 0.5f));
                var column = (peak + i + columns.Count) % columns.Count;
                crest[column] = Math.Max(crest[column], top * share);
            }
        }
        return [.. crest.Select((share, column) => (share + Jagged * (terrain.Noise(column * 0.43f, 60 * height) - 0.5f) - Notch * (column % 2)) * height * terrain.peaks)];
    }

    private Vector3 Place(int column, int row)
    {
        var (outside, range, down) = rows[row];
        if (range < 0)
            return new Vector3(columns[column].Edge.X, LowestAlongEdge(columns[column].Edge), columns[column].Edge.Y);
        var (edge, outward) = Find(column + (1 - down) * Gathered(column, peaks[range]));
        var isRidge = column % 2 == 0;
        var strays = new Vector2(Chance() - 0.5f, Chance() - 0.5f) * (row == 1 ? 0 : 2 + 4 * down); // at the top ridges are close
        var place = edge + outward * (outside + (isRidge ? -4 * down : 3 * down)) + strays;
        var share = isRidge ? 1 - down * (0.85f + 0.25f * Chance()) : (1 - down) * (1 - (0.15f + 0.5f * terrain.Noise(column * 0.83f, 40 + 9 * range)) * down - 0.1f * down * Chance());
        return new Vector3(place.X, terrain.level + terrain.rim * Valley + crests[range][column] * Math.Max(share, 0), place.Y);
    }

    // Ridges come down from a summit to both sides: all upright they would be the teeth of a comb. How many columns one stands nearer to it at the top.
    private float Gathered(int column, List<int> tops)
    {
        var next = tops.FindIndex(top => top > column);
        var (from, to) = (tops[next > 0 ? next - 1 : ^1], tops[Math.Max(next, 0)]);
        var apart = (to - from + columns.Count) % columns.Count;
        return Closer / MathF.Tau * apart * -MathF.Sin((column - from + columns.Count) % columns.Count / (float)apart * MathF.Tau);
    }

    private (Vector2 Edge, Vector2 Out) Find(float column)
    {
        var whole = (int)MathF.Floor(column);
        var (one, other) = (columns[(whole + columns.Count) % columns.Count], columns[(whole + 1 + columns.Count) % columns.Count]);
        return (Vector2.Lerp(one.Edge, other.Edge, column - whole), Vector2.Normalize(Vector2.Lerp(one.Out, other.Out, column - whole)));
    }

    // The land has finer corners: wherever its edge dipped below a straight line, one would see the sky under the mountains.
    private float LowestAlongEdge(Vector2 edge)
    {
        var lowest = float.MaxValue;
        var (low, high) = (terrain.middle - terrain.size / 2, terrain.middle + terrain.size / 2);
        for (var away = -Apart * 1.2f; away <= Apart * 1.2f; away += 0.5f)
        {
            var (across, along) = (Vector2.Clamp(edge + new Vector2(away, 0), low, high), Vector2.Clamp(edge + new Vector2(0, away), low, high));
            if (edge.Y == low.Y || edge.Y == high.Y)
                lowest = Math.Min(lowest, terrain.HeightAt(across.X, across.Y));
            if (edge.X == low.X || edge.X == high.X)
                lowest = Math.Min(lowest, terrain.HeightAt(along.X, along.Y));
        }
        return lowest - 0.3f;
    }

    private Mesh MakePiece(int first, int end)
    {
        var faces = new PeakFaces(terrain);
        faces.Add(corners, first, end);
        return faces.ToMesh();
    }

    private float Chance() => (float)random.NextDouble();
}
