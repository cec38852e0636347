using System.Numerics;

namespace Engine.Pictures;

/// <summary>Shows a terrain with its water and plants, in pieces that are left out where nobody looks.</summary>
public sealed class TerrainView : Component
{
    private const int PieceCells = 20;
    private const float PlantField = 32;

    [Authored] private Terrain? terrain;

    private GameObject? pieces;

    public Terrain? Terrain
    {
        get => terrain;
        set
        {
            terrain = value;
            if (IsRunning)
                Rebuild();
        }
    }

    protected override void OnEnabled()
    {
        if (pieces is null)
            Rebuild();
    }

    private void Rebuild()
    {
        pieces?.Destroy();
        pieces = null;
        if (terrain is null || !MainLoop.HasWindow)
            return;
        pieces = new GameObject("Ground", GameObject);
        for (var row = 0; row < terrain.Rows; row += PieceCells)
        {
            for (var column = 0; column < terrain.Columns; column += PieceCells)
            {
                Show("Piece", MakePiece(terrain, column, row)).CastsShadow = false;
                if (MakeWater(terrain, column, row) is { } water)
                    Show("Water", water).CastsShadow = false;
            }
        }
        for (var i = 0; i < terrain.plants.Count; i++)
            Plant(terrain.plants[i], i);
    }

    private MeshView Show(string name, Mesh mesh)
    {
        var item = new GameObject(name, pieces);
        item.SetLayerInChildren(GameObject.Layer);
        var view = item.Add<MeshView>();
        view.Show(mesh);
        return view;
    }

    private static Mesh MakePiece(Terrain terrain, int firstColumn, int firstRow)
    {
        var vertices = new List<MeshVertex>();
        for (var row = firstRow; row < Math.Min(firstRow + PieceCells, terrain.Rows); row++)
        {
            for (var column = firstColumn; column < Math.Min(firstColumn + PieceCells, terrain.Columns); column++)
            {
                var (a, b) = (terrain.CornerAt(column, row), terrain.CornerAt(column + 1, row));
                var (c, d) = (terrain.CornerAt(column, row + 1), terrain.CornerAt(column + 1, row + 1));
                Add(a, d, b);
                Add(a, c, d);
            }
        }
        return Make("terrain", vertices);

        void Add(Vector3 a, Vector3 b, Vector3 c)
        {
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            // Grass and rock differ from face to face, paths and shores run through them with soft edges.
            var ground = terrain.GroundColour((a + b + c) / 3, 1 - normal.Y);
            foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
                vertices.Add(new MeshVertex { Position = corner, Normal = normal, Colour = terrain.Paint(ground, corner).ToBytes() });
        }
    }

    // Level from one square to the next, and only where the ground lies below it.
    private static Mesh? MakeWater(Terrain terrain, int firstColumn, int firstRow)
    {
        var colour = Colour.Parse("#3f8fa8c8").ToBytes();
        var vertices = new List<MeshVertex>();
        for (var row = firstRow; row < Math.Min(firstRow + PieceCells, terrain.Rows); row++)
        {
            for (var column = firstColumn; column < Math.Min(firstColumn + PieceCells, terrain.Columns); column++)
            {
                var (a, b) = (terrain.CornerAt(column, row), terrain.CornerAt(column + 1, row));
                var (c, d) = (terrain.CornerAt(column, row + 1), terrain.CornerAt(column + 1, row + 1));
                var lowest = MathF.Min(MathF.Min(a.Y, b.Y), MathF.Min(c.Y, d.Y));
                if (terrain.FindWater((a + d) / 2) is not { } height || lowest >= height)
                    continue;
                foreach (var corner in (ReadOnlySpan<Vector3>)[a, d, b, a, c, d])
                    vertices.Add(new MeshVertex { Position = corner with { Y = height }, Normal = Vector3.UnitY, Colour = colour });
            }
        }
        return vertices.Count == 0 ? null : Make("water", vertices);
    }

    private static Mesh Make(string name, List<MeshVertex> vertices)
    {
        var mesh = new Mesh { Name = name };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    }

    private void Plant(TerrainPlants plants, int seed)
    {
        var fields = new Dictionary<(int, int, int), Scatter>();
        foreach (var place in plants.Grow(terrain!, seed))
        {
            var key = (place.Model, (int)MathF.Floor(place.Position.X / PlantField), (int)MathF.Floor(place.Position.Z / PlantField));
            if (!fields.TryGetValue(key, out var field))
            {
                var model = plants.models[place.Model];
                fields[key] = field = new GameObject(model.Name, pieces).Add<Scatter>();
                field.Clear(model.Mesh);
                field.Visible = plants.visible;
            }
            var shade = 0.92f + place.Yaw % 16 / 100;
            field.Add(place.Position, place.Yaw, place.Scale, new Colour(shade, shade, shade));
        }
    }
}
