using System.Numerics;

namespace Engine.Pictures;

/// <summary>Shows a terrain with its water and plants, in pieces that are left out where nobody looks.</summary>
public sealed class TerrainView : Component, IWorksAhead
{
    private const int PieceCells = 20;
    private const float PlantField = 32;
    private const float TreeField = 8; // they turn finer and coarser one field after the other
    private const float Steep = 0.76f;
    private const float FarthestGrass = 40;

    // Bare ground at one's feet would look like a floor, and so little costs hardly anything.
    private const float NearestGrass = 12;
    private const float ThinnestGrass = 0.25f;

    [Authored] private Terrain? terrain;

    private readonly List<(Scatter Field, TerrainPlants Plants)> plantFields = [];
    private readonly List<GroundView> grounds = [];
    private GroundMap? map;
    private GroundCover? cover;
    private (Mesh Ground, Mesh? Water)[]? ahead;
    private List<Mesh>? mountains;
    private GameObject? pieces;

    public Terrain? Terrain
    {
        get => terrain;
        set
        {
            (terrain, map, ahead, mountains) = (value, null, null, null);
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
        ahead = MakePieces(terrain, map = new GroundMap(terrain));
        mountains = MountainRange.Make(terrain);
        GrowPlants(terrain);
    }

    protected override void OnEnabled()
    {
        if (pieces is null)
            Rebuild();
    }

    protected override void OnFrame()
    {
        if (cover is not null && Camera.Main is { } camera)
            cover.LookAround(camera.Transform.Position);
    }

    private void Rebuild()
    {
        pieces?.Destroy();
        (pieces, cover) = (null, null);
        plantFields.Clear();
        grounds.Clear();
        if (terrain is null || !MainLoop.HasWindow)
            return;
        pieces = new GameObject("Ground", GameObject);
        map ??= new GroundMap(terrain);
        cover = new GroundCover(map);
        foreach (var (ground, water) in ahead ?? MakePieces(terrain, map))
        {
            var view = Add<GroundView>("Piece");
            view.Show(ground, map);
            grounds.Add(view);
            if (water is not null)
                Add<WaterView>("Water").Show(water);
        }
        foreach (var mesh in mountains ?? MountainRange.Make(terrain))
        {
            var view = Add<MeshView>("Mountains");
            view.Show(mesh);
            view.CastsShadow = false;
        }
        (ahead, mountains) = (null, null);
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
        if (map is not null)
            (map.GrassDistance, map.GrassShare) = (Math.Clamp(Detail.DetailDistance, NearestGrass, FarthestGrass), Math.Max(Detail.DetailDensity, ThinnestGrass));
    }

    private T Add<T>(string name)
        where T : Component, new()
    {
        var item = new GameObject(name, pieces);
        item.SetLayerInChildren(GameObject.Layer);
        return item.Add<T>();
    }

    // They need nothing of each other, and somebody waits for the map.
    private static (Mesh Ground, Mesh? Water)[] MakePieces(Terrain terrain, GroundMap map)
    {
        var across = (terrain.Columns + PieceCells - 1) / PieceCells;
        var made = new (Mesh, Mesh?)[across * ((terrain.Rows + PieceCells - 1) / PieceCells)];
        Parallel.For(0, made.Length, i =>
        {
            var (column, row) = (i % across * PieceCells, i / across * PieceCells);
            made[i] = (MakePiece(terrain, map, column, row), WaterMesher.Make(terrain, column, row, PieceCells));
        });
        return made;
    }

    // Meadows are soft; only where it's steep do faces have edges.
    private static Mesh MakePiece(Terrain terrain, GroundMap map, int firstColumn, int firstRow)
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        var known = new Dictionary<(int, int), ushort>();
        for (var row = firstRow; row < Math.Min(firstRow + PieceCells, terrain.Rows); row++)
        {
            for (var column = firstColumn; column < Math.Min(firstColumn + PieceCells, terrain.Columns); column++)
            {
                Add((column, row), (column + 1, row + 1), (column + 1, row));
                Add((column, row), (column, row + 1), (column + 1, row + 1));
            }
        }
        var mesh = new Mesh { Name = "terrain" };
        mesh.Set([.. vertices], [.. indices]);
        return mesh;

        void Add((int X, int Z) a, (int X, int Z) b, (int X, int Z) c)
        {
            var rock = Math.Max(RockAt(a), Math.Max(RockAt(b), RockAt(c)));
            if (rock <= 0)
            {
                indices.AddRange(Find(a), Find(b), Find(c));
                return;
            }
            var facet = FindFacet(terrain, a, b, c);
            // Warmer and darker than the peaks, which stand in haze.
            var light = 0.74f + 0.12f * terrain.Noise(facet.X * 11, facet.Z * 11);
            foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[a, b, c])
            {
                var (place, soft, share) = (terrain.CornerAt(x, z), map.NormalAt(x, z), RockAt((x, z)));
                indices.Add((ushort)vertices.Count);
                vertices.Add(new MeshVertex
                {
                    Position = place,
                    Normal = Vector3.Normalize(soft + facet * (1.8f * share)),
                    Colour = (Colour.Mix(terrain.PeakColour(place, (facet.Y + soft.Y) / 2), terrain.sand, 0.25f + 0.35f * terrain.Noise(place.X / 13, place.Y / 4 + place.Z / 13)) * light).ToBytes(),
                    Shine = (byte)(share * 255),
                });
            }
        }

        // The edges of terraces are of earth, unless they are high.
        float RockAt((int X, int Z) corner)
        {
            // Asked around it, too, or a cliff would have specks of grass.
            const int around = 2;
            var upright = map.NormalAt(corner.X, corner.Z).Y * 0.4f;
            for (var side = -around; side <= around; side += 2 * around)
                upright += (UprightAt(corner.X + side, corner.Z) + UprightAt(corner.X, corner.Z + side)) * 0.15f;
            var steep = (Steep - upright) * 8;
            if (steep > 0 && terrain.CornerAt(corner.X, corner.Z) is var place && terrain.IsBuiltOn(new Vector2(place.X, place.Z), 4))
                steep -= 1;
            return Math.Clamp(steep, 0, 1);
        }

        float UprightAt(int x, int z) => map.NormalAt(Math.Clamp(x, 0, terrain.Columns), Math.Clamp(z, 0, terrain.Rows)).Y;

        ushort Find((int X, int Z) corner)
        {
            if (!known.TryGetValue(corner, out var index))
            {
                known[corner] = index = (ushort)vertices.Count;
                vertices.Add(new MeshVertex { Position = terrain.CornerAt(corner.X, corner.Z), Normal = map.NormalAt(corner.X, corner.Z), Colour = uint.MaxValue });
            }
            return index;
        }
    }

    // Rock breaks in faces larger than those of the ground.
    private static Vector3 FindFacet(Terrain terrain, (int X, int Z) a, (int X, int Z) b, (int X, int Z) c)
    {
        const int size = 2;
        var (x, z) = ((a.X + b.X + c.X) / 3f / size, (a.Z + b.Z + c.Z) / 3f / size);
        var (column, row) = ((int)x * size, (int)z * size);
        var (first, last) = (At(column, row), At(column + size, row + size));
        var side = x - (int)x > z - (int)z ? At(column + size, row) : At(column, row + size);
        var normal = Vector3.Normalize(Vector3.Cross(last - first, side - first));
        return normal.Y < 0 ? -normal : normal;

        Vector3 At(int column, int row) => terrain.CornerAt(Math.Min(column, terrain.Columns), Math.Min(row, terrain.Rows));
    }

    // Only what has a trunk asks where others stand, and the shade under those has been made by now.
    private static void GrowPlants(Terrain terrain) => Parallel.For(0, terrain.plants.Count, i => terrain.plants[i].Grow(terrain, i));

    private void Plant(TerrainPlants plants, int seed)
    {
        var isSmall = plants.visible > 0;
        var width = isSmall ? PlantField : TreeField;
        var fields = new Dictionary<(int, int, int), Scatter>();
        foreach (var place in plants.Grow(terrain!, seed))
        {
            var key = (place.Model, (int)MathF.Floor(place.Position.X / width), (int)MathF.Floor(place.Position.Z / width));
            if (!fields.TryGetValue(key, out var field))
            {
                var model = plants.models[place.Model];
                fields[key] = field = new GameObject(model.Name, pieces).Add<Scatter>();
                field.Clear(model.Mesh, isSmall ? null : model.FarMesh, isSmall ? null : model.NearMesh);
                field.CastsShadow = !isSmall; // those of blades and petals are hardly seen
                plantFields.Add((field, plants));
            }
            if (isSmall)
            {
                var shade = 0.92f + place.Yaw % 16 / 100;
                field.Add(place.Position, place.Yaw, place.Scale, new Colour(shade, shade, shade));
            }
            else
            {
                field.Add(place.Stand(), place.Tint());
            }
        }
    }
}
