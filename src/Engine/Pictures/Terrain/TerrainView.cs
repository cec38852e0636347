using System.Numerics;

namespace Engine.Pictures;

/// <summary>Shows a terrain with its water and plants, in pieces that are left out where nobody looks.</summary>
public sealed class TerrainView : Component, IWorksAhead
{
    private const int PieceCells = 20;
    private const float PlantField = 16;
    private const float SmallFarFrom = 8;
    private const float FinestUpTo = 12; // a wood has many leaves
    private const float TreeField = 8; // they turn finer and coarser one field after the other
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
    private Mesh[]? mountains;
    private RockStretch[]? rocks;
    private GameObject? pieces;

    public Terrain? Terrain
    {
        get => terrain;
        set
        {
            (terrain, map, ahead, mountains, rocks) = (value, null, null, null, null);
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
        _ = terrain.PaintedShapes; // all need the shape of the land, so all cores may work at that first
        Parallel.Invoke(
            () => GrowPlants(terrain),
            () => ahead = MakePieces(terrain, map = new GroundMap(terrain)),
            () => mountains = MountainRange.Make(terrain),
            () => rocks = ButtressMesh.Make(terrain),
            () => MakeForms(terrain));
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
        var walls = rocks ?? ButtressMesh.Make(terrain);
        foreach (var stretch in walls)
            Add<ButtressView>("Buttresses").Show(stretch, map);
        Task.Run(() => Array.ForEach(walls, stretch => stretch.MakeNear())).Forget();
        foreach (var mesh in mountains ?? MountainRange.Make(terrain))
        {
            Add<MountainView>("Mountains").Show(mesh);
        }
        (ahead, mountains, rocks) = (null, null, null);
        GrowPlants(terrain);
        var lowThings = new LowThings(terrain);
        for (var i = 0; i < terrain.plants.Count; i++)
            Plant(terrain.plants[i], i, lowThings);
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
    private static (Mesh Ground, Mesh? Water)[] MakePieces(Terrain terrain, GroundMap map)
    {
        var across = (terrain.Columns + PieceCells - 1) / PieceCells;
        var made = new (Mesh, Mesh?)[across * ((terrain.Rows + PieceCells - 1) / PieceCells)];
        var crags = new CragShape(terrain, map);
        Parallel.For(0, made.Length, i =>
        {
            var (column, row) = (i % across * PieceCells, i / across * PieceCells);
            made[i] = (MakePiece(terrain, map, crags, column, row), WaterMesher.Make(terrain, column, row, PieceCells));
        });
        return made;
    }

    private static Mesh MakePiece(Terrain terrain, GroundMap map, CragShape crags, int firstColumn, int firstRow)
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

        void Add((int X, int Z) a, (int X, int Z) b, (int X, int Z) c) => indices.AddRange(Find(a), Find(b), Find(c));

        ushort Find((int X, int Z) corner)
        {
            if (!known.TryGetValue(corner, out var index))
            {
                known[corner] = index = (ushort)vertices.Count;
                var place = crags.CornerAt(corner.X, corner.Z);
                vertices.Add(new MeshVertex
                {
                    Position = place,
                    Normal = crags.NormalAt(corner.X, corner.Z),
                    Colour = terrain.CragColour(place).ToBytes(),
                    Shine = (byte)(map.Crags.At(corner.X, corner.Z) * (ButtressMesh.Hewn - 1)),
                    Blend = FindBarren(place),
                });
            }
            return index;
        }

        byte FindBarren(Vector3 place) => (byte)(terrain.BarrenShareAt(new Vector2(place.X, place.Z)) * byte.MaxValue);
    }

    private static void MakeForms(Terrain terrain)
    {
        Parallel.ForEach(terrain.plants.SelectMany(plants => plants.models).Distinct(), model => _ = (model.Mesh, model.FarMesh));
        Parallel.ForEach(terrain.plants.Where(plants => !plants.IsSmall).SelectMany(plants => plants.models).Distinct(), model => _ = (model.NearMesh, model.MiddleMesh));
    }

    private static void GrowPlants(Terrain terrain) => Parallel.For(0, terrain.plants.Count, i => terrain.plants[i].Grow(terrain, i));

    private Vector2 RiseAt(Vector3 place)
    {
        var normal = terrain!.NormalAt(place.X, place.Z);
        return new Vector2(normal.X, normal.Z) / -normal.Y;
    }

    // Coals, bones and fallen trunks: over a slope one side of them would hover.
    private static bool LiesFlat(Mesh mesh) => mesh.HalfSize.Y < 0.45f * Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z);

    private Matrix4x4 LieOnGround(Matrix4x4 stand)
    {
        var place = stand.Translation;
        var normal = terrain!.NormalAt(place.X, place.Z);
        var axis = new Vector3(normal.Z, 0, -normal.X);
        if (axis.LengthSquared() < 1e-6f)
            return stand;
        stand.Translation = Vector3.Zero;
        stand *= Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Min(normal.Y, 1)));
        stand.Translation = place;
        return stand;
    }

    // What a buttress covers grows on top of it, unless that would be at its edge. A boulder up there would look balanced.
    private PlantPlace? StandOnRocks(PlantPlace plant, TerrainPlants plants)
    {
        const float sunk = 0.2f, deepest = 0.8f;
        var place = new Vector2(plant.Position.X, plant.Position.Z);
        if (terrain!.RockTops.HeightAt(place) is not { } top || top < plant.Position.Y + sunk * 1.5f)
            return plant;
        var isBoulder = plants.trunk > 0 && plants.tag != "Tree";
        if (isBoulder || plants.models[plant.Model].Mesh.IsStony || terrain.MayHaveSnow(top))
            return null;
        var room = Math.Min(0.5f + 0.5f * plants.models[plant.Model].Mesh.Radius * plant.Scale, 1.2f);
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            if (!(terrain.RockTops.HeightAt(place + new Vector2(sin, cos) * room) > top - deepest * room))
                return null;
        }
        return terrain.RockTops.ShowsFoot(place, Vector2.Normalize(terrain.middle - place), top - sunk)
            ? plant with { Position = plant.Position with { Y = top - sunk } }
            : null;
    }

    private void Plant(TerrainPlants plants, int seed, LowThings lowThings)
    {
        var isSmall = plants.IsSmall;
        var width = isSmall ? PlantField : TreeField;
        var fields = new Dictionary<(int, int, int), Scatter>();
        var feet = plants.models.ConvertAll(model => model.Mesh.IsStony || !isSmall && model.HasRoots ? new BuriedFoot(model.Mesh) : null);
        foreach (var grown in plants.Grow(terrain!, seed))
        {
            if (plants.trunk == 0 && plants.models[grown.Model].Mesh.Sway > 0 && lowThings.Cover(grown.Position) || StandOnRocks(grown, plants) is not { } place)
                continue;
            var key = (place.Model, (int)MathF.Floor(place.Position.X / width), (int)MathF.Floor(place.Position.Z / width));
            if (!fields.TryGetValue(key, out var field))
            {
                var model = plants.models[place.Model];
                fields[key] = field = new GameObject(model.Name, pieces).Add<Scatter>();
                field.Clear(model.Mesh, model.FarMesh, isSmall ? null : model.NearMesh, isSmall ? null : model.MiddleMesh);
                if (isSmall)
                    field.FarFrom = SmallFarFrom;
                if (model.IsBushy && plants.trunk > 0)
                    field.FinestUpTo = FinestUpTo;
                field.IsWall = plants.isBedrock;
                field.CastsShadow = !isSmall; // those of blades and petals are hardly seen
                plantFields.Add((field, plants));
            }
            var shade = 0.92f + place.Yaw % 16 / 100;
            var (stand, tint) = isSmall ? (place.StandStraight(), new Colour(shade, shade, shade)) : (place.Stand(), place.Tint(plants.models[place.Model].Mesh.IsStony));
            var kind = plants.models[place.Model];
            if (kind.Mesh.IsStony)
                tint *= terrain!.StoneTintAt(new Vector2(place.Position.X, place.Position.Z));
            // The slope below a rock is none of what stands on it.
            var isOnRock = plants.beside == PlantCompany.Ledges || place != grown;
            if (LiesFlat(kind.Mesh))
            {
                field.Add(LieOnGround(stand), tint);
                continue;
            }
            var rise = !isSmall && kind.HasRoots && !isOnRock ? RiseAt(place.Position) : default;
            if (!isOnRock && feet[place.Model] is { } foot)
                stand.M42 -= foot.FindGap(terrain!, stand, rise);
            field.Add(stand, tint, rise);
        }
    }
}
