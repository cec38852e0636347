using System.Numerics;

namespace Engine.Pictures;

/// <summary>Shows a terrain with its water and plants, in pieces that are left out where nobody looks.</summary>
public sealed class TerrainView : Component, IWorksAhead
{
    private const int PieceCells = 20;
    private const float PlantField = 32;
    private const float Steep = 0.84f;

    private static readonly Material mirror = new() { Name = "water", mirror = 1 };

    [Authored] private Terrain? terrain;

    private readonly List<(Scatter Field, TerrainPlants Plants)> plantFields = [];
    private readonly List<MeshView> grounds = [];
    private (Mesh Ground, Mesh? Water)[]? ahead;
    private GameObject? pieces;

    public Terrain? Terrain
    {
        get => terrain;
        set
        {
            (terrain, ahead) = (value, null);
            if (IsRunning)
                Rebuild();
        }
    }

    public TerrainDetail Detail
    {
        get;
        set
        {
            field = value;
            ShowDetail();
        }
    } = TerrainDetail.Full;

    void IWorksAhead.WorkAhead()
    {
        if (terrain is null)
            return;
        ahead = MakePieces(terrain);
        GrowPlants(terrain);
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
        plantFields.Clear();
        grounds.Clear();
        if (terrain is null || !MainLoop.HasWindow)
            return;
        pieces = new GameObject("Ground", GameObject);
        foreach (var (ground, water) in ahead ?? MakePieces(terrain))
        {
            grounds.Add(Show("Piece", ground));
            if (water is null)
                continue;
            var view = Show("Water", water);
            (view.CastsShadow, view.Material) = (false, mirror);
        }
        ahead = null;
        GrowPlants(terrain);
        for (var i = 0; i < terrain.plants.Count; i++)
            Plant(terrain.plants[i], i);
        ShowDetail();
    }

    private void ShowDetail()
    {
        foreach (var (field, plants) in plantFields)
        {
            var isSmall = plants.visible > 0;
            var distance = isSmall ? Math.Min(plants.visible, Detail.DetailDistance) : plants.trunk > 0 ? float.PositiveInfinity : Detail.TreeDistance;
            field.IsForcedOff = distance <= 0;
            field.Visible = distance;
            field.Share = isSmall ? Detail.DetailDensity : 1;
        }
        foreach (var ground in grounds)
            ground.CastsShadow = Detail.CastsShadow;
    }

    private MeshView Show(string name, Mesh mesh)
    {
        var item = new GameObject(name, pieces);
        item.SetLayerInChildren(GameObject.Layer);
        var view = item.Add<MeshView>();
        view.Show(mesh);
        return view;
    }

    // They need nothing of each other, and somebody waits for the map.
    private static (Mesh Ground, Mesh? Water)[] MakePieces(Terrain terrain)
    {
        var shade = new GroundShade(terrain);
        var across = (terrain.Columns + PieceCells - 1) / PieceCells;
        var made = new (Mesh, Mesh?)[across * ((terrain.Rows + PieceCells - 1) / PieceCells)];
        Parallel.For(0, made.Length, i =>
        {
            var (column, row) = (i % across * PieceCells, i / across * PieceCells);
            made[i] = (MakePiece(terrain, shade, column, row), MakeWater(terrain, column, row));
        });
        return made;
    }

    private static Mesh MakePiece(Terrain terrain, GroundShade shade, int firstColumn, int firstRow)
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
            var (normal, middle) = (Vector3.Normalize(Vector3.Cross(b - a, c - a)), (a + b + c) / 3);
            // Mountains are smooth hills; light makes crags of them.
            if (normal.Y < Steep)
                normal = Vector3.Normalize(normal + terrain.CragAt(middle) * Math.Min((Steep - normal.Y) * 4, 0.4f));
            // Grass, rock and snow differ from face to face; paths and shores run through them with soft edges.
            var ground = terrain.FaceColour(middle);
            Split(a, b, c, 2);

            // Where a path runs through it, a face has more corners, so that the path's edge is no saw.
            void Split(Vector3 a, Vector3 b, Vector3 c, int depth)
            {
                if (depth > 0 && terrain.HasPath((a + b + c) / 3, Vector3.Distance(a, b) * 0.6f))
                {
                    var (ab, bc, ca) = ((a + b) / 2, (b + c) / 2, (c + a) / 2);
                    Split(a, ab, ca, depth - 1);
                    Split(ab, b, bc, depth - 1);
                    Split(ca, bc, c, depth - 1);
                    Split(ab, bc, ca, depth - 1);
                    return;
                }
                foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
                    vertices.Add(new MeshVertex { Position = corner, Normal = normal, Colour = shade.Darken(terrain.Paint(ground, corner), corner).ToBytes() });
            }
        }
    }

    // Level from one square to the next, and only where the ground lies below it.
    private static Mesh? MakeWater(Terrain terrain, int firstColumn, int firstRow)
    {
        var (shallow, deep) = (Colour.Parse("#58b3aa58"), Colour.Parse("#245f88ec"));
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
                {
                    var colour = Colour.Mix(shallow, deep, MathF.Sqrt(Math.Max(0, height - corner.Y) / 2.2f)).ToBytes();
                    vertices.Add(new MeshVertex { Position = corner with { Y = height }, Normal = Vector3.UnitY, Colour = colour });
                }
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

    // Only what has a trunk asks where others stand, and the shade under those has been made by now.
    private static void GrowPlants(Terrain terrain) => Parallel.For(0, terrain.plants.Count, i => terrain.plants[i].Grow(terrain, i));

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
                field.CastsShadow = plants.visible == 0; // those of blades and petals are hardly seen
                plantFields.Add((field, plants));
            }
            var shade = 0.92f + place.Yaw % 16 / 100;
            field.Add(place.Position, place.Yaw, place.Scale, new Colour(shade, shade, shade));
        }
    }
}
