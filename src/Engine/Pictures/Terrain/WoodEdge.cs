using System.Numerics;

namespace Engine.Pictures;

/// <summary>A place where a wood ends: below the outermost boughs of a tree that has others behind it and none before it.</summary>
/// <param name="Out">The way into the open.</param>
internal readonly record struct WoodEdge(Vector2 Place, Vector2 Out)
{
    private const float Near = 9; // metres
    private const int Ways = 8;
    private const int FewestBehind = 2;
    private const float Crown = 0.6f; // of its half size: boughs hang over what grows below their ends

    public static List<WoodEdge> Find(Terrain terrain)
    {
        const float low = 3.5f; // smaller trees are an edge themselves
        var trees = new List<(Vector2 Place, float Crown)>();
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var kind = terrain.plants[i];
            if (kind.tag != "Tree" || kind.trunk <= 0 || kind.rows > 0 || kind.beside is PlantCompany.WoodEdges or >= PlantCompany.OpenLand)
                continue;
            foreach (var tree in kind.Sow(terrain, i))
            {
                if (kind.models[tree.Model].Mesh is var mesh && mesh.HalfSize.Y * 2 * tree.Scale > low)
                    trees.Add((new Vector2(tree.Position.X, tree.Position.Z), (mesh.HalfSize.X + mesh.HalfSize.Z) / 2 * Crown * tree.Scale));
            }
        }
        trees.Sort((a, b) => a.Place.X.CompareTo(b.Place.X));
        var edges = new List<WoodEdge>();
        Span<bool> isShut = stackalloc bool[Ways];
        for (var i = 0; i < trees.Count; i++)
        {
            var (place, crown) = trees[i];
            isShut.Clear();
            var behind = LookAround(trees, i, -1, isShut) + LookAround(trees, i, 1, isShut);
            for (var way = 0; way < Ways && behind >= FewestBehind; way++)
            {
                var (sin, cos) = MathF.SinCos(way * MathF.Tau / Ways);
                if (!isShut[way])
                    edges.Add(new WoodEdge(place + new Vector2(cos, sin) * crown, new Vector2(cos, sin)));
            }
        }
        return edges;
    }

    // They are in order from west to east.
    private static int LookAround(List<(Vector2 Place, float Crown)> trees, int tree, int step, Span<bool> isShut)
    {
        var count = 0;
        for (var i = tree + step; i >= 0 && i < trees.Count; i += step)
        {
            var way = trees[i].Place - trees[tree].Place;
            if (Math.Abs(way.X) > Near)
                break;
            if (way.LengthSquared() > Near * Near)
                continue;
            count++;
            var share = (MathF.Atan2(way.Y, way.X) / MathF.Tau + 1) * Ways;
            isShut[(int)share % Ways] = true;
            isShut[(int)(share + 1) % Ways] = true;
        }
        return count;
    }
}
