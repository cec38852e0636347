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
    private const float Valley = 0.4f; // of the rim's height
    private const float Tongue = 14; // metres that snow runs farther down a gully than a ridge

    // From the edge of the land outwards: how far away, and for which range how far down from its crest.
    private static readonly (float Outside, int Range, float Down)[] rows =
        [(0, -1, 0), (14, 0, 1), (25, 0, 0.7f), (36, 0, 0.36f), (46, 0, 0), (58, 1, 1), (74, 1, 0.72f), (88, 1, 0.44f), (99, 1, 0.2f), (108, 1, 0)];

    private readonly Terrain terrain;
    private readonly SeededRandom random;
    private readonly List<(Vector2 Edge, Vector2 Out)> columns = [];
    private readonly List<float>[] crests;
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
        crests = [MakeCrest(0.8f), MakeCrest(1.4f)];
        corners = new PeakFaces.Corner[columns.Count, rows.Length];
        for (var column = 0; column < columns.Count; column++)
        {
            var tongue = column % 2 == 0 ? -0.3f * Tongue : Tongue * (0.3f + 0.7f * terrain.Noise(column * 0.71f, 90));
            for (var row = 0; row < rows.Length; row++)
            {
                var place = Place(column, row);
                corners[column, row] = new PeakFaces.Corner(place, place.Y + tongue - terrain.PeakSnowEdgeAt(place), row == 0);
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

    // Peaks of which each falls away to both sides over some shoulders.
    private List<float> MakeCrest(float height)
    {
        var crest = Enumerable.Repeat(0.3f, columns.Count).ToList();
        for (var peak = 0; peak < columns.Count - 5; peak += 7 + (int)(6 * Chance()))
        {
            var top = 0.7f + 0.5f * Chance();
            foreach (var way in (ReadOnlySpan<int>)[-1, 1])
            {
                var left = top;
                for (var i = way < 0 ? 1 : 0; i < 9; i++)
                {
                    var column = (peak + way * i + columns.Count) % columns.Count;
                    crest[column] = Math.Max(crest[column], left);
                    left -= i % 2 == 0 ? (0.1f + 0.14f * Chance()) * (1.5f - 0.12f * i) : 0.04f * Chance(); // steepest at the top, or it would be a dome
                }
            }
        }
        return crest.ConvertAll(share => share * height * terrain.peaks);
    }

    private Vector3 Place(int column, int row)
    {
        var ((edge, outward), (outside, range, down)) = (columns[column], rows[row]);
        if (range < 0)
            return new Vector3(edge.X, LowestAlongEdge(edge), edge.Y);
        var isRidge = column % 2 == 0;
        var strays = new Vector2(Chance() - 0.5f, Chance() - 0.5f) * (row == 1 ? 0 : 6);
        var place = edge + outward * (outside + (isRidge ? -4 * down : 3 * down)) + strays;
        var share = isRidge ? 1 - down * (0.85f + 0.25f * Chance()) : (1 - down) * (1 - 0.55f * down - 0.1f * Chance());
        return new Vector3(place.X, terrain.level + terrain.rim * Valley + crests[range][column] * Math.Max(share, 0), place.Y);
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
