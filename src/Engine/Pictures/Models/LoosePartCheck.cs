using System.Numerics;

namespace Engine.Pictures;

/// <summary>Finds parts of a thing that hang in the air: a lamp without its cord, a roof that no post reaches.</summary>
internal sealed class LoosePartCheck : IContentCheck
{
    private const float Cell = 0.05f;
    private const float CellShare = 0.015f; // of its radius: nobody looks closely at a tower
    private const float Ground = 0.12f;
    private const float ToWall = 0.2f; // pictures and shelves hang on what stands behind them
    private const byte Bright = MeshVertex.Glowing + 50; // silver only gleams
    private const float LeastShare = 0.05f; // of its radius

    private readonly Dictionary<Model, string> found = [];
    private readonly HashSet<Model> parts = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not Model model)
            return [];
        parts.UnionWith(model.AllShapes.Select(shape => shape.of).OfType<Model>());
        // What leaves hide may hang among them, and a body's parts belong to its bones.
        if (model.Skeleton.Count == 1 && model.wornBy is null && model.shapes.Count > 0 && !IsTree(model) && FindLoose(model.Mesh) is { } place)
            found[model] = $"{model.Address}: what is at {place.X:0.00} {place.Y:0.00} {place.Z:0.00} touches nothing else and hangs in the air";
        return [];
    }

    private static bool IsTree(Model model) => model.IsBushy || model.Sway > 0 && model.AllShapes.Any(shape => shape.of is { IsBushy: true });

    // Some models are only parts of others, which hold them.
    public IEnumerable<string> CheckAll() => found.Where(one => !parts.Contains(one.Key)).Select(one => one.Value);

    internal static Vector3? FindLoose(Mesh mesh)
    {
        var cell = Math.Max(Cell, mesh.Radius * CellShare);
        var (cells, groups) = (new Dictionary<(int X, int Y, int Z), int>(), Enumerable.Range(0, mesh.VertexCount).ToArray());
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var (a, b, c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            Join(a, b);
            Join(a, c);
            foreach (var point in Mesh.PointsOn(mesh.Vertices[a].Position, mesh.Vertices[b].Position, mesh.Vertices[c].Position, cell))
            {
                var at = Vector3.Round(point / cell);
                if (!cells.TryAdd(((int)at.X, (int)at.Y, (int)at.Z), a))
                    Join(a, cells[((int)at.X, (int)at.Y, (int)at.Z)]);
            }
        }
        foreach (var ((x, y, z), corner) in cells)
        {
            for (var i = 0; i < 13; i++) // half of its neighbours; the others find this one
            {
                if (cells.TryGetValue((x + i % 3 - 1, y + i / 3 % 3 - 1, z + i / 9 - 1), out var beside))
                    Join(corner, beside);
            }
        }
        var back = mesh.Centre.Z - mesh.HalfSize.Z + ToWall;
        return Enumerable.Range(0, mesh.VertexCount).GroupBy(FindGroup).OrderByDescending(group => group.Count()).Skip(1)
            .Select(group => Measure(mesh, group))
            .Where(part => part.Low.Y > Ground && part.Low.Z > back && (part.High - part.Low).Length() > mesh.Radius * LeastShare)
            .Select(part => (Vector3?)((part.Low + part.High) / 2)).FirstOrDefault();

        int FindGroup(int corner)
        {
            while (groups[corner] != corner)
                corner = groups[corner] = groups[groups[corner]];
            return corner;
        }

        void Join(int one, int other) => groups[FindGroup(one)] = FindGroup(other);
    }

    private static (Vector3 Low, Vector3 High) Measure(Mesh mesh, IEnumerable<int> corners)
    {
        var (low, high, isOfLight) = (new Vector3(float.MaxValue), new Vector3(float.MinValue), true);
        foreach (var corner in corners)
        {
            // Stones lie on hills, which aren't part of the model.
            if (mesh.Vertices[corner].IsStone)
                return default;
            isOfLight &= mesh.Vertices[corner].Shine >= Bright;
            (low, high) = (Vector3.Min(low, mesh.Vertices[corner].Position), Vector3.Max(high, mesh.Vertices[corner].Position));
        }
        return isOfLight ? default : (low, high); // sparks, bubbles and magic stones may hang there
    }
}
