using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where on a land plants of one kind may stand, whatever else grows there.</summary>
internal sealed class PlantGround
{
    private const float LeastFromPaths = 3.6f;
    private const float BushesFromHouses = 4;
    private const float Tall = 1.7f; // hides what stands behind it
    private const float Twigs = 0.7f; // of half its width: single ones may touch
    private const float Wide = 1; // nobody appears in it, nor walks through it
    private const float BesideWay = 5.5f; // from the middle of a large stone: nearer, it would fill a corner of the picture of whoever walks past
    private const float BeforeFeet = 2.5f;
    public const float Foot = 50; // degrees: half of what is around it is wall; grass holds on there, but nothing else
    public const float Yard = 7; // trodden ground that wide has stones and tufts on it

    // Young trees have no trunk that one could run into, but they hide a house as old ones do.
    private readonly bool isTall;

    // Of what is tall without a trunk, such as thorns: their twigs would hang into a fire or a fence.
    private readonly float spread;

    // They would fill the picture of whoever walks past, and hide doors.
    private readonly bool isBush;

    // Out of a wall.
    private readonly bool areFallen;

    // How far its leaves reach: small bushes stand nearer to a way, but don't hang over it.
    private readonly float leaves;

    // Ways, waters and level places that it keeps off, and how far from the middle of each.
    private readonly (TerrainShape Shape, float Distance)[] obstacles;

    private readonly TerrainPlants plants;
    private readonly Terrain terrain;

    public PlantGround(TerrainPlants plants, Terrain terrain)
    {
        (this.plants, this.terrain) = (plants, terrain);
        isTall = plants.trunk > 0 || !plants.onShores && plants.models.Exists(model => model.Mesh.HalfSize.Y * 2 * plants.scale.Y > Tall);
        isBush = plants.trunk == 0 && plants.visible == 0 && plants.models.Exists(model => model.IsBushy);
        areFallen = plants.beside is PlantCompany.Walls or PlantCompany.Buttresses && plants.models.TrueForAll(model => model.Mesh.IsStony);
        Body = plants.trunk > 0 ? 0 : plants.models.Max(TerrainPlants.BodyOf) * plants.scale.Y;
        spread = isTall && plants.trunk == 0 ? plants.models.Max(model => model.Mesh.HalfSize.X + model.Mesh.HalfSize.Z) / 2 * Twigs * plants.scale.Y : 0;
        leaves = plants.models.Where(model => model.IsBushy).Select(model => Math.Max(model.Mesh.HalfSize.X, model.Mesh.HalfSize.Z) * plants.scale.Y).DefaultIfEmpty().Max();
        obstacles = [.. terrain.PaintedShapes.Where(IsObstacle).Select(shape => (shape, shape.radius + RoomBeside(shape)))];
    }

    /// <summary>Of the largest that has a shape of its own and no leaves, such as bones; 0 for grass and whatever else may touch.</summary>
    public float Body { get; }

    /// <summary>Everything stands on wide ledges and at the foot of a wall, neither on it nor over an edge.</summary>
    public bool IsOnWall(Vector3 place)
    {
        const float reach = 1.3f;
        if (plants.beside is PlantCompany.Hillsides or PlantCompany.LastGaps || plants.beside == PlantCompany.Outcrops && plants.models.TrueForAll(model => model.Mesh.Sway > 0))
            return terrain.IsWall(place, Foot);
        if (plants.IsAtRock ? terrain.IsWall(place, Foot) : terrain.IsWall(place))
            return true;
        var deep = plants.IsAtRock ? 0.75f : 1.1f; // what has fallen would have rolled on
        var ground = terrain.HeightAt(place.X, place.Z); // what is sunk into a slope begins lower
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            if (terrain.HeightAt(place.X + sin * reach, place.Z + cos * reach) < ground - deep)
                return true;
        }
        return false;
    }

    /// <summary>Stones on a slope are in it, not on it. Those before a wall sink later, as far as their feet need it: the earth that has gathered there would swallow them.</summary>
    public float LowestAround(Vector2 place)
    {
        var lowest = terrain.HeightAt(place.X, place.Y);
        var reach = plants.beside == PlantCompany.Hillsides ? 0.3f : plants.isBedrock ? 1.6f : areFallen ? 0 : plants.trunk > 0.5f ? plants.trunk * 0.7f : plants.IsAtRock ? 0.4f : 0;
        for (var i = 0; i < 4 && reach > 0; i++)
            lowest = Math.Min(lowest, terrain.HeightAt(place.X + (i % 2 * 2 - 1) * reach, place.Y + (i / 2 * 2 - 1) * reach));
        return lowest;
    }

    /// <summary>So near to a way or a shore that only low stones may lie there.</summary>
    public bool IsBesideWay(Vector2 place) => terrain.Ways.Exists(way => way.IsWithin(place, way.radius + BesideWay));

    /// <summary>So near to a way that high grass would stand before the feet of whoever walks there.</summary>
    public bool IsAtWay(Vector2 place) => terrain.Ways.Exists(way => way.kind == TerrainShapeKind.Path && way.IsWithin(place, way.radius + BeforeFeet));

    public float Apart => plants.isLandmark ? LeastFromPaths : plants.apart * 0.5f;

    // In shallow water, and where it wets the ground.
    private bool IsShore(Vector2 place)
    {
        const float deepest = 0.5f, wet = 0.04f;
        return terrain.FindWater(new Vector3(place.X, 0, place.Y)) is { } height && terrain.HeightAt(place.X, place.Y) - height is > -deepest and < wet;
    }

    private bool IsObstacle(TerrainShape shape) => shape.kind switch
    {
        TerrainShapeKind.Flat => !plants.onFlats,
        TerrainShapeKind.Path => !plants.onFlats || plants.trunk > 0 || shape.radius <= Yard,
        TerrainShapeKind.Lake => !plants.onShores,
        _ => false,
    };

    private float RoomBeside(TerrainShape shape) => shape.kind switch
    {
        TerrainShapeKind.Lake when plants.beside is PlantCompany.Hillsides or >= PlantCompany.OpenLand && plants.trunk == 0 => Apart, // or high banks would be bare
        TerrainShapeKind.Lake => shape.soft,
        TerrainShapeKind.Path when (isTall || isBush) && plants.rows == 0 => Math.Max(Apart, LeastFromPaths),
        TerrainShapeKind.Path when plants.trunk == 0 => Math.Max(Apart, leaves),
        _ => Apart,
    };

    // On a ledge that is narrower than its roots a tree would grow out of the wall.
    private bool IsAtBrink(Vector2 place)
    {
        const float reach = 2.5f, deep = 3.5f;
        var height = terrain.HeightAt(place.X, place.Y);
        return Math.Abs(terrain.HeightAt(place.X + reach, place.Y) - height) > deep
            || Math.Abs(terrain.HeightAt(place.X - reach, place.Y) - height) > deep
            || Math.Abs(terrain.HeightAt(place.X, place.Y + reach) - height) > deep
            || Math.Abs(terrain.HeightAt(place.X, place.Y - reach) - height) > deep;
    }

    public bool Fits(Vector2 place, List<PlantPlace> grown)
    {
        if (!terrain.Contains(place) || !plants.onBarren && terrain.IsBarren(place))
            return false;
        if (plants.regions.Count > 0
            && (terrain.FindRegion(place) is not ({ } region, _, var toBorder) || !plants.regions.Contains(region.name) || plants.border > 0 && toBorder > plants.border))
            return false;
        foreach (var (shape, distance) in obstacles)
        {
            if (shape.IsWithin(place, distance))
                return false;
        }
        if (plants.hasGlades && terrain.IsGlade(place) || isBush && terrain.HasLarge(place, BushesFromHouses))
            return false;
        if (plants.trunk >= Wide && terrain.OpenGround.Exists(open => Vector2.DistanceSquared(open.Place, place) < open.Room * open.Room))
            return false;
        if (terrain.IsBuiltOn(place, plants.trunk) || terrain.HasFoot(place)
            || (isTall || plants.onShores || Body > 0) && terrain.HasThing(place, Math.Max(plants.trunk, isTall ? spread : Body), isTall))
            return false;
        if (isTall && terrain.IsInSight(place))
            return false;
        if (plants.onShores && !IsShore(place))
            return false;
        if (terrain.HeightAt(place.X, place.Y) is var height && (height < plants.between.X || height > plants.between.Y))
            return false;
        if (plants.dryness != new Vector2(0, 1) && terrain.DrynessAt(place) is var dry && (dry < plants.dryness.X || dry > plants.dryness.Y))
            return false;
        var rise = Math.Abs(terrain.HeightAt(place.X + 1, place.Y) - terrain.HeightAt(place.X - 1, place.Y))
            + Math.Abs(terrain.HeightAt(place.X, place.Y + 1) - terrain.HeightAt(place.X, place.Y - 1));
        if (MathF.Atan(rise / 2) * 180 / MathF.PI is var slope && (slope > plants.steepest || slope < plants.gentlest))
            return false;
        if (plants.tag == "Tree" && IsAtBrink(place))
            return false;
        if (plants.apart <= 0.5f || plants.inGroups) // those are as close as their crowns let them
            return true;
        foreach (var other in grown)
        {
            if (Vector2.DistanceSquared(new Vector2(other.Position.X, other.Position.Z), place) < plants.apart * plants.apart)
                return false;
        }
        return true;
    }
}
