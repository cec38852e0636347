using System.Numerics;

namespace Engine.Pictures;

/// <summary>Shows a terrain with its water and plants, in pieces that are left out where nobody looks.</summary>
public sealed class TerrainView : Component, IWorksAhead
{
    private const int PieceCells = 20;
    private const float SmallFarFrom = 15;
    private const float HangingFarFrom = 32; // larger leaves would be stars on a wall
    private static readonly CrownReach ofTrees = new(8, 25, 47);
    private static readonly CrownReach ofFirs = new(6.3f, 17, 38); // they have more needles than others have leaves
    private static readonly CrownReach ofWillows = new(12, 23, 47); // their leaves are twice as long
    private static readonly CrownReach ofBushes = new(8, 19, 44);
    private const float InCleft = 0.82f; // of the light on other rock
    private const float FarthestGrass = 40;
    private const float DoorstepsUpTo = 60;

    // Bare ground at one's feet would look like a floor, and so little costs hardly anything.
    private const float NearestGrass = 12;
    private const float ThinnestGrass = 0.25f;

    // Of the time that each part takes where nothing is known yet; the rest goes on beside them.
    private const float OfShapes = 0.16f;
    private const float OfPlants = 0.5f;
    private const float OfPaint = 0.28f;
    private const float OfPieces = 0.03f;
    private const float OfFields = 0.03f;

    [Authored] private Terrain? terrain;

    private readonly List<(Scatter Field, TerrainPlants Plants)> plantFields = [];
    private readonly List<GroundView> grounds = [];
    private GroundMap? map;
    private GroundCover? cover;
    private (Mesh Ground, Mesh? Water)[]? ahead;
    private Mesh[]? mountains;
    private RockStretch[]? rocks;
    private List<PlantField>[]? grown;
    private GameObject? pieces;

    public Terrain? Terrain
    {
        get => terrain;
        set
        {
            (terrain, map, ahead, mountains, rocks, grown) = (value, null, null, null, null, null);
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

    void IWorksAhead.WorkAhead(IProgress<float> share)
    {
        if (terrain is null)
            return;
        if (!MainLoop.HasWindow)
        {
            GrowPlants(terrain); // whoever walks meets them
            return;
        }
        var bar = new SharedBar(share);
        _ = terrain.PaintedShapes; // all need the shape of the land, so all cores may work at that first
        bar.Add(OfShapes);
        Parallel.Invoke(
            () => GrowPlants(terrain, bar),
            () => ahead = MakePieces(terrain, map = new GroundMap(terrain, part => bar.Add(part * OfPaint)), bar),
            () => mountains = MountainRange.Make(terrain),
            () => rocks = ButtressMesh.Make(terrain),
            () => MakeForms(terrain));
        grown = MakeFields(terrain, map!, bar);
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
        foreach (var stretch in rocks ?? ButtressMesh.Make(terrain))
            Add<ButtressView>("Buttresses").Show(stretch, map);
        foreach (var mesh in mountains ?? MountainRange.Make(terrain))
        {
            Add<MountainView>("Mountains").Show(mesh);
        }
        foreach (var (slabs, place) in DoorSlabs.Make(terrain))
        {
            var view = Add<MeshView>("Doorstep");
            (view.Transform.Position, view.CastsShadow, view.Visible) = (place, false, DoorstepsUpTo);
            view.Show(slabs);
        }
        (ahead, mountains, rocks) = (null, null, null);
        foreach (var (i, fields) in (grown ?? MakeFields(terrain, map)).Index())
            fields.ForEach(field => Show(field, terrain.plants[i]));
        grown = null;
        ShowDetail();
    }

    private void ShowDetail()
    {
        foreach (var (field, plants) in plantFields)
        {
            var distance = plants.IsSmall ? Math.Min(plants.visible, Detail.DetailDistance) : plants.trunk > 0 ? float.PositiveInfinity : Detail.TreeDistance;
            field.IsForcedOff = distance <= 0;
            field.Visible = distance;
            field.Share = plants.IsSmall ? Detail.DetailDensity : 1;
        }
        foreach (var ground in grounds)
            ground.CastsShadow = Detail.CastsShadow;
        if (map is not null)
            (map.GrassDistance, map.GrassShare) =
                (Math.Clamp(Detail.DetailDistance, NearestGrass, FarthestGrass), Math.Max(Detail.DetailDensity, ThinnestGrass));
    }

    private T Add<T>(string name)
        where T : Component, new()
    {
        var item = new GameObject(name, pieces);
        item.SetLayerInChildren(GameObject.Layer);
        return item.Add<T>();
    }

    // They need nothing of each other, and somebody waits for the map.
    private static (Mesh Ground, Mesh? Water)[] MakePieces(Terrain terrain, GroundMap map, SharedBar? bar = null)
    {
        var across = (terrain.Columns + PieceCells - 1) / PieceCells;
        var made = new (Mesh, Mesh?)[across * ((terrain.Rows + PieceCells - 1) / PieceCells)];
        var (crags, banks) = (terrain.CragShape, new StoneBanks(terrain));
        Parallel.For(0, made.Length, i =>
        {
            var (column, row) = (i % across * PieceCells, i / across * PieceCells);
            made[i] = (MakePiece(terrain, map, crags, banks, column, row), WaterMesher.Make(terrain, column, row, PieceCells));
            bar?.Add(OfPieces / made.Length);
        });
        return made;
    }

    private static Mesh MakePiece(Terrain terrain, GroundMap map, CragShape crags, StoneBanks banks, int firstColumn, int firstRow)
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        var known = new Dictionary<((int, int) Corner, (int, int, bool) Face), ushort>();
        for (var row = firstRow; row < Math.Min(firstRow + PieceCells, terrain.Rows); row++)
        {
            for (var column = firstColumn; column < Math.Min(firstColumn + PieceCells, terrain.Columns); column++)
            {
                Add((column, row), (column + 1, row + 1), (column + 1, row), CragShape.FaceOf(column, row, true));
                Add((column, row), (column, row + 1), (column + 1, row + 1), CragShape.FaceOf(column, row, false));
            }
        }
        var from = terrain.middle - terrain.size / 2 + new Vector2(firstColumn, firstRow) * terrain.step;
        banks.Add(from, from + new Vector2(PieceCells) * terrain.step,
            (place, normal) => AddCorner(place, normal, 0, 1), (a, b, c) => indices.AddRange(a, b, c));
        var mesh = new Mesh { Name = "terrain", IsLand = true };
        mesh.Set([.. vertices], [.. indices]);
        return mesh;

        void Add((int X, int Z) a, (int X, int Z) b, (int X, int Z) c, (int, int, bool) face) => indices.AddRange(Find(a, face), Find(b, face), Find(c, face));

        ushort Find((int X, int Z) corner, (int, int, bool) face)
        {
            var key = (corner, map.Crags.At(corner.X, corner.Z) > 0 ? face : default); // turf has no edges
            if (!known.TryGetValue(key, out var index))
            {
                var isCleft = terrain.Clefts.Has(corner.X, corner.Z);
                known[key] = index = AddCorner(crags.CornerAt(corner.X, corner.Z), crags.NormalAt(corner.X, corner.Z, face),
                    isCleft ? 1 : map.Crags.At(corner.X, corner.Z), isCleft ? InCleft : 1, isCleft ? 0 : crags.UprightAt(corner.X, corner.Z));
            }
            return index;
        }

        // Where a face runs out into the slope it's steeper than its light tells, and snow on it would be a white hole in the wall.
        ushort AddCorner(Vector3 place, Vector3 normal, float rock, float light, float upright = 1)
        {
            var stone = terrain.CragColour(place, normal, Math.Min(normal.Y, upright));
            vertices.Add(new MeshVertex
            {
                Position = place,
                Normal = normal,
                Colour = (stone * light).WithAlpha(stone.A).ToBytes(),
                Shine = (byte)(rock * (ButtressMesh.Hewn - 1)),
                Blend = FindBarren(place),
            });
            return (ushort)(vertices.Count - 1);
        }

        byte FindBarren(Vector3 place) => (byte)(Math.Max(terrain.BarrenShareAt(new Vector2(place.X, place.Z)), terrain.BareShareAt(place)) * byte.MaxValue);
    }

    private static void MakeForms(Terrain terrain)
    {
        Parallel.ForEach(terrain.plants.SelectMany(plants => plants.models).Distinct(), model => _ = (model.Mesh, model.FarMesh));
        Parallel.ForEach(terrain.plants.SelectMany(plants => plants.models.Where(model => !plants.IsSmall || model.IsBushy)).Distinct(), model => _ = (model.NearMesh, model.MiddleMesh));
    }

    private static void GrowPlants(Terrain terrain, SharedBar? bar = null) => Parallel.For(0, terrain.plants.Count, i =>
    {
        terrain.plants[i].Grow(terrain, i);
        bar?.Add(OfPlants / terrain.plants.Count);
    });

    private static List<PlantField>[] MakeFields(Terrain terrain, GroundMap map, SharedBar? bar = null)
    {
        GrowPlants(terrain);
        var fields = new List<PlantField>[terrain.plants.Count];
        Parallel.For(0, fields.Length, i =>
        {
            fields[i] = new PlantFields(map, terrain.plants[i]).Make(i);
            bar?.Add(OfFields / fields.Length);
        });
        return fields;
    }

    private void Show(PlantField field, TerrainPlants plants)
    {
        var (model, isSmall) = (field.Model, plants.IsSmall && !field.Model.IsBushy); // the form of a bush from afar is a heap of cones
        var view = new GameObject(model.Name, pieces).Add<Scatter>();
        view.Clear(model.Mesh, model.FarMesh, isSmall ? null : model.NearMesh, isSmall ? null : model.MiddleMesh);
        if (isSmall && !(model.HasRoots && model.Mesh.HalfSize.Length() > 1)) // but a trunk without bark would be a beam
            view.FarFrom = SmallFarFrom;
        else if (model.IsBushy)
            view.Crowns = model.HasBoughs ? ofFirs : model.Hangs ? ofWillows : plants.trunk > 0 ? ofTrees : ofBushes;
        if (plants.beside == PlantCompany.Edges)
            view.FarFrom = HangingFarFrom;
        view.IsWall = plants.isBedrock;
        view.CastsShadow = plants.beside != PlantCompany.Edges && (!plants.IsSmall || model.HasBoughs); // those of blades and petals are hardly seen, and none falls on walls
        view.Add(field.Plants);
        plantFields.Add((view, plants));
    }
}
