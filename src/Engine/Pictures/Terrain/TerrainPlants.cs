using System.Numerics;

namespace Engine.Pictures;

/// <summary>Things that stand about by chance, the same on every machine.</summary>
public sealed class TerrainPlants
{
    private const float LeastBetweenTrunks = 2.4f;
    private const float LeastAlone = 5;
    private const float LeastFromPaths = 3.6f;
    private const float BushesFromHouses = 4;
    private const float Tall = 1.7f; // hides what stands behind it
    private const float Flat = 0.12f; // may lie on or below anything
    private const float Dense = 0.65f; // of its half size: the middle of a thing, where nothing else can be
    private const float BushHeart = 0.5f; // of its half size: the rest may touch a trunk, but no trunk stands in it
    private const float Wide = 1; // nobody appears in it, nor walks through it
    private const float FromFoot = 0.7f; // of a wall, to either side
    private const float BeforeButtress = 3.2f; // ledges stand before it, too
    private const float WidestRow = 2.2f; // before a wood
    private const float Askew = 16; // degrees
    private const int Patience = 1500; // few hills are high enough
    private const float BesideLargest = 0.5f; // that of a gap stands in its middle
    private const float Yard = 7; // trodden ground that wide has stones and tufts on it

    public List<Model> models = [];
    public int count = 20;

    /// <summary>x and z; everywhere without a radius.</summary>
    public Vector2 at;
    public float radius;

    /// <summary>The names of the only parts of the land that it grows in.</summary>
    public List<string> regions = [];

    /// <summary>What it is only found beside, wherever that is.</summary>
    public PlantCompany beside;

    /// <summary>How near to the next part it stands, in metres; 0 for anywhere. Trees along a border hide what lies behind it.</summary>
    public float border;
    public Vector2 scale = new(0.8f, 1.25f);

    /// <summary>Metres that they keep from each other and from paths, lakes and flats.</summary>
    public float apart = 1;

    /// <summary>Whether it grows on flats, too, as grass does between houses.</summary>
    public bool onFlats;

    /// <summary>Whether it grows also where hardly anything does.</summary>
    public bool onBarren;

    /// <summary>Whether the second half of the models stands for the first where hardly anything grows: there stones wear ash, not moss.</summary>
    public bool hasBareForms;

    /// <summary>Reeds: it grows only where water meets land.</summary>
    public bool onShores;

    /// <summary>The least and most dryness that it likes, so that flowers stand together: 0 for lush grass, 1 for dry meadows.</summary>
    public Vector2 dryness = new(0, 1);

    /// <summary>Whether it stands in thick patches with open ground between them.</summary>
    public bool inPatches;

    /// <summary>Whether the wood opens here and there, so that one sees what lies behind it. Young trees stand around each glade.</summary>
    public bool hasGlades;

    /// <summary>How many stand together, with open ground between them and the next.</summary>
    public int drift = 1;

    /// <summary>Whether four to twelve stand crown to crown, the tallest in their middle, and the next as far away as there is room.</summary>
    public bool inGroups;

    /// <summary>Whether it's the rock below the turf, which comes out of the hills here and there, and all of it in one direction.</summary>
    public bool isBedrock;

    /// <summary>Whether it stands alone on the top of a hill, where one sees it from afar, and no other landmark is near.</summary>
    public bool isLandmark;

    /// <summary>What its leaves colour the ground below it; none if nothing is said.</summary>
    public Colour litter;

    /// <summary>Metres from row to row, as somebody has planted it; 0 for how it comes.</summary>
    public float rows;

    /// <summary>The lowest and the highest ground that it grows on.</summary>
    public Vector2 between = new(float.MinValue, float.MaxValue);

    /// <summary>Degrees that the ground may slope.</summary>
    public float steepest = 30;

    /// <summary>Degrees that it has to slope.</summary>
    public float gentlest;

    /// <summary>How wide the thing is that one can't walk through; 0 for none.</summary>
    public float trunk;

    /// <summary>Of the trunks' colliders, for whoever points at them.</summary>
    public string tag = "";

    /// <summary>Whether the ground around it is hot, and glows in the dark.</summary>
    public bool isHot;

    /// <summary>How far away it is still drawn; 0 for as far as the camera sees.</summary>
    public float visible;

    private readonly Lock growing = new();
    private List<PlantPlace>? places;
    private int[]? byHeight;

    // Young trees have no trunk that one could run into, but they hide a house as old ones do.
    private bool isTall;

    // They would fill the picture of whoever walks past, and hide doors.
    private bool isBush;

    // Ways, waters and level places that it keeps off, and how far from the middle of each.
    private List<(TerrainShape Shape, float Distance)> obstacles = [];

    // Of the largest that has a shape of its own and no leaves, such as bones; 0 for grass and whatever else may touch.
    private float body;

    /// <summary>Whether it's only drawn near the camera.</summary>
    internal bool IsSmall => visible > 0;

    /// <summary>Whether woods leave it room, wherever their lines are.</summary>
    internal bool IsOld => isBedrock || isLandmark;

    // Boulders, dead trees, bones; what grows closer together is a carpet.
    private bool IsLone => tag != "Tree" && beside == PlantCompany.None && !IsOld && !onShores && (trunk > 0 || apart >= LeastAlone);

    // Dead trees, too.
    private bool IsWood => trunk > 0 && !IsOld && (tag == "Tree" || models.Exists(model => model.HasRoots));

    private float RoomBesideTaken => trunk > 0 ? LeastBetweenTrunks : apart;

    private bool IsAtRock => beside is PlantCompany.Walls or PlantCompany.Buttresses or PlantCompany.Outcrops;

    /// <summary>The ground's view and its collider both ask, and other lines do, beside one another.</summary>
    public IReadOnlyList<PlantPlace> Grow(Terrain terrain, int seed)
    {
        if (places is not null)
            return places;
        lock (growing)
            return places ??= Scatter(terrain, seed);
    }

    private List<PlantPlace> Scatter(Terrain terrain, int seed)
    {
        var random = new SeededRandom(terrain.seed * 31 + seed);
        if (beside == PlantCompany.Ledges)
            return LedgePlants.Grow(this, terrain, random);
        var grown = new List<PlantPlace>();
        isTall = trunk > 0 || !onShores && models.Exists(model => model.Mesh.HalfSize.Y * 2 * scale.Y > Tall);
        isBush = trunk == 0 && visible == 0 && models.Exists(model => model.IsBushy);
        body = trunk > 0 ? 0 : models.Max(BodyOf) * scale.Y;
        obstacles = [.. terrain.PaintedShapes.Where(IsObstacle).Select(shape => (shape, shape.radius + RoomBeside(shape)))];
        var taken = FindTaken(terrain, seed);
        var bodies = FindBodies(terrain, seed);
        var outcrops = IsOld ? new Outcrops(terrain, seed) : terrain.Outcrops;
        var company = FindCompany(terrain, seed, grown);
        if (beside != PlantCompany.None && company.Count == 0)
            return grown;
        var (first, inDrift) = (Vector2.Zero, drift);
        var (group, firstOfGroup) = (new TreeGroup(apart), 0);
        Seek();
        // Only now: all others stay where they are.
        if (grown.RemoveAll(plant => terrain.MayHaveSnow(plant.Position.Y)) + grown.RemoveAll(plant => IsOnWall(terrain, plant.Position)) > 0 && tag == "Tree")
            Seek(true);
        if (hasGlades)
            ThinOut(grown, taken);
        if (IsWood)
            Twins.Part(grown, models, scale, FindTreesBefore(terrain, seed));
        return grown;

        // Trees are few and matter, so they seek until they find room.
        void Seek(bool isAgain = false)
        {
            for (var attempt = 0; attempt < count * (isLandmark ? Patience : trunk > 0 || IsLone ? 120 : 8) && grown.Count < count; attempt++)
            {
                var (u, v) = ((float)random.NextDouble(), (float)random.NextDouble());
                var place = radius > 0
                    ? at + terrain.Turn(new Vector2(MathF.Cos(u * MathF.Tau), MathF.Sin(u * MathF.Tau)) * (MathF.Sqrt(v) * radius))
                    : terrain.middle + terrain.Turn(new Vector2(u - 0.5f, v - 0.5f) * terrain.size);
                var follows = inDrift++ < drift;
                if (beside != PlantCompany.None)
                    place = ChooseBeside(company, random, new Vector2(u, v));
                if (follows)
                    place = first + new Vector2(MathF.Cos(u * MathF.Tau), MathF.Sin(u * MathF.Tau)) * (v * apart * MathF.Sqrt(drift) * 1.3f);
                if (inGroups)
                    place = group.Lead(place, new Vector2(u, v));
                if (rows > 0)
                    place = new Vector2(MathF.Round(place.X / rows), MathF.Round(place.Y / rows)) * rows;
                if (isLandmark)
                    place = terrain.FindTop(place);
                var (turn, width, kind) = ((float)random.NextDouble(), (float)random.NextDouble(), (float)random.NextDouble());
                if (inPatches && terrain.ThicknessAt(place) <= random.NextDouble() || !Fits(terrain, place, grown) || IsTaken(place, taken, taken.Count, RoomBesideTaken))
                    continue;
                var others = group.IsNew ? grown.Count : firstOfGroup;
                if (inGroups && (IsTaken(place, taken, taken.Count, group.Room) || IsTaken(place, grown, others, group.Room)))
                {
                    group.Narrow();
                    continue;
                }
                var position = new Vector3(place.X, LowestAround(terrain, place), place.Y);
                if (isAgain && (terrain.MayHaveSnow(position.Y) || IsOnWall(terrain, position)))
                    continue;
                if (!follows)
                    (first, inDrift) = (place, 1);
                var kinds = hasBareForms ? models.Count / 2 : models.Count;
                var model = (int)(kind * kinds) + (hasBareForms && terrain.IsBarren(place) ? kinds : 0);
                if (inGroups)
                {
                    firstOfGroup = others;
                    width = group.Join(place, width, kind);
                    model = ModelOfAge(width, kind);
                }
                var yaw = isBedrock ? terrain.beds + (turn - 0.5f) * Askew : turn * 360;
                var plant = new PlantPlace(position, yaw, scale.X + (scale.Y - scale.X) * width, model);
                if (!IsInAnother(plant, bodies) && (IsOld ? outcrops.CanHave(plant, this) : outcrops.LeaveRoom(place, beside == PlantCompany.Outcrops ? 0 : trunk)))
                    grown.Add(plant);
            }
        }
    }

    // Where a wood opens, and along the ways through it, its trees are young.
    private void ThinOut(List<PlantPlace> grown, List<PlantPlace> taken)
    {
        const float around = 8, youngest = 0.45f;
        const int dense = 6;
        var places = grown.Concat(taken).Select(tree => new Vector2(tree.Position.X, tree.Position.Z)).ToList();
        for (var i = 0; i < grown.Count; i++)
        {
            var neighbours = places.Count(place => Vector2.DistanceSquared(place, places[i]) < around * around) - 1;
            var age = Math.Clamp((neighbours - 1f) / dense, 0, 1);
            if (neighbours > 0)
                grown[i] = grown[i] with { Scale = grown[i].Scale * float.Lerp(youngest, 1, age), Model = ModelOfAge(age, grown[i].Yaw / 360) };
        }
    }

    // The highest stand inside.
    private int ModelOfAge(float age, float chance)
    {
        byHeight ??= [.. Enumerable.Range(0, models.Count).OrderBy(model => models[model].Mesh.HalfSize.Y)];
        return byHeight[(int)(Math.Clamp(age + (chance - 0.5f) * 0.8f, 0, 0.999f) * models.Count)];
    }

    // Everything stands on wide ledges and at the foot of a wall, neither on it nor over an edge.
    private bool IsOnWall(Terrain terrain, Vector3 place)
    {
        const float reach = 1.3f, foot = 50; // degrees: half of what is around it is wall
        if (IsAtRock ? terrain.IsWall(place, foot) : terrain.IsWall(place))
            return true;
        var deep = IsAtRock ? 0.75f : 1.1f; // what has fallen would have rolled on
        var ground = terrain.HeightAt(place.X, place.Z); // what is sunk into a slope begins lower
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            if (terrain.HeightAt(place.X + sin * reach, place.Z + cos * reach) < ground - deep)
                return true;
        }
        return false;
    }

    // Whatever has a trunk keeps away from those of the kinds before it: no tree grows out of a boulder. Small things that
    // stand alone do so where no other does.
    private List<PlantPlace> FindTaken(Terrain terrain, int seed)
    {
        var taken = new List<PlantPlace>();
        for (var i = 0; i < seed && !IsOld; i++)
        {
            if (trunk > 0 ? terrain.plants[i].trunk > 0 : IsLone && terrain.plants[i].IsLone)
                taken.AddRange(terrain.plants[i].Grow(terrain, i));
        }
        return taken;
    }

    private static List<(PlantPlace Tree, Model Model)> FindTreesBefore(Terrain terrain, int seed)
    {
        var found = new List<(PlantPlace, Model)>();
        for (var i = 0; i < seed; i++)
        {
            var kind = terrain.plants[i];
            if (kind.IsWood)
                found.AddRange(kind.Grow(terrain, i).Select(tree => (tree, kind.models[tree.Model])));
        }
        return found;
    }

    // Bones don't lie in embers, nor roots in a rock. Only stones may lie on stones.
    private List<(Vector2 Place, float Body, bool IsStone)> FindBodies(Terrain terrain, int seed)
    {
        var bodies = new List<(Vector2, float, bool)>();
        for (var i = 0; i < terrain.plants.Count && body > 0; i++)
        {
            var kind = terrain.plants[i];
            if (i >= seed && kind.beside >= PlantCompany.OpenLand || kind.trunk == 0 && (i >= seed || !kind.models.Exists(model => BodyOf(model) > 0)))
                continue;
            foreach (var other in kind.Grow(terrain, i))
            {
                var model = kind.models[other.Model];
                if ((kind.tag == "Tree" ? kind.trunk : BodyOf(model)) * other.Scale is > 0 and var wide)
                    bodies.Add((new Vector2(other.Position.X, other.Position.Z), wide, model.Mesh.IsStony));
            }
        }
        return bodies;
    }

    private bool IsInAnother(PlantPlace plant, List<(Vector2 Place, float Body, bool IsStone)> bodies)
    {
        if (bodies.Count == 0)
            return false;
        var (place, model) = (new Vector2(plant.Position.X, plant.Position.Z), models[plant.Model]);
        var own = BodyOf(model) * plant.Scale;
        foreach (var (other, wide, isStone) in bodies)
        {
            if (Vector2.DistanceSquared(place, other) < (own + wide) * (own + wide) && !(isStone && model.Mesh.IsStony))
                return true;
        }
        return false;
    }

    private static float BodyOf(Model model) =>
        model.IsBushy ? (model.Mesh.HalfSize.X + model.Mesh.HalfSize.Z) / 2 * BushHeart
        : model.Mesh.Sway > 0 || model.Mesh.Centre.Y + model.Mesh.HalfSize.Y < Flat ? 0 : (model.Mesh.HalfSize.X + model.Mesh.HalfSize.Z) / 2 * Dense;

    // The middle of each, how far from it there is room, and to which side.
    private List<(Vector2 Place, float Room, Vector2 Out)> FindCompany(Terrain terrain, int seed, List<PlantPlace> grown)
    {
        if (beside == PlantCompany.Walls)
            return terrain.WallFeet.ConvertAll(foot => (foot, 0f, Vector2.Zero));
        if (beside == PlantCompany.Buttresses)
            return terrain.Buttresses.SelectMany(FindFeet).ToList();
        if (beside == PlantCompany.Outcrops)
            return terrain.Outcrops.Feet.Select(foot => (foot, 0f, Vector2.Zero)).ToList();
        if (beside == PlantCompany.WoodEdges)
            return terrain.WoodEdges.Where(edge => IsAtHome(terrain, edge.Place)).Select(edge => (edge.Place, 0f, edge.Out)).ToList();
        if (beside == PlantCompany.Verges)
            return terrain.PaintedShapes.Where(shape => shape.kind == TerrainShapeKind.Path && shape.radius < Yard).SelectMany(FindVerges).ToList();
        if (beside >= PlantCompany.OpenLand)
        {
            // All lines choose the same, and what they put there belongs together. Few trees of a drift find room.
            var groups = trunk > 0 ? count * 2 : Math.Max(count / drift, 1);
            return terrain.FindGaps(beside).Where(gap => Fits(terrain, gap, grown)).Take(groups).Select(gap => (gap, body > 0 ? 0 : BesideLargest, Vector2.Zero)).ToList();
        }
        var things = new List<(Vector2, float, Vector2)>();
        for (var i = 0; i < seed; i++)
        {
            var kind = terrain.plants[i];
            if (!IsBeside(kind))
                continue;
            foreach (var thing in kind.Grow(terrain, i))
            {
                var place = new Vector2(thing.Position.X, thing.Position.Z);
                if (beside == PlantCompany.Trees || IsAtHome(terrain, place))
                    things.Add((place, kind.FootOf(kind.models[thing.Model]) * thing.Scale, Vector2.Zero));
            }
        }
        return things;
    }

    private bool IsBeside(TerrainPlants kind) =>
        (beside == PlantCompany.Trees && kind.trunk > 0 && kind.tag == "Tree" || beside == PlantCompany.LoneThings && kind.IsLone)
        && (regions.Count == 0 || kind.regions.Count == 0 || kind.regions.Exists(regions.Contains));

    // What lies takes up all of its width.
    private float FootOf(Model model) => trunk > 0 && model.Mesh.HalfSize.Y >= Math.Min(model.Mesh.HalfSize.X, model.Mesh.HalfSize.Z) ? trunk : BodyOf(model);

    // All along its front.
    private static IEnumerable<(Vector2 Place, float Room, Vector2 Out)> FindFeet(Buttress rock)
    {
        var count = (int)MathF.Ceiling(rock.Width / (2 * FromFoot));
        for (var i = 0; i < count; i++)
            yield return (rock.Front + rock.Out * BeforeButtress + rock.Aside * (rock.Width * ((i + 0.5f) / count - 0.5f)), 0, Vector2.Zero);
    }

    private static IEnumerable<(Vector2 Place, float Room, Vector2 Out)> FindVerges(TerrainShape way)
    {
        for (var i = 1; i < way.at.Count; i++)
        {
            var along = Vector2.Normalize(way.at[i] - way.at[i - 1]);
            var wayOut = new Vector2(-along.Y, along.X);
            for (var far = 0f; far < Vector2.Distance(way.at[i], way.at[i - 1]); far += WidestRow)
            {
                yield return (way.at[i - 1] + along * far + wayOut * way.radius, 0, wayOut);
                yield return (way.at[i - 1] + along * far - wayOut * way.radius, 0, -wayOut);
            }
        }
    }

    private Vector2 ChooseBeside(List<(Vector2 Place, float Room, Vector2 Out)> company, SeededRandom random, Vector2 chance)
    {
        var (place, room, wayOut) = company[(int)(random.NextDouble() * company.Count)];
        if (wayOut != Vector2.Zero && !IsAtRock)
            return place + wayOut * ((beside == PlantCompany.Verges ? Apart : EdgeRow) + chance.X * WidestRow) + new Vector2(-wayOut.Y, wayOut.X) * ((chance.Y - 0.5f) * WidestRow);
        var far = IsAtRock ? chance.Y * FromFoot : room + scale.X * (0.2f + chance.Y * chance.Y * 1.4f);
        return place + new Vector2(MathF.Cos(chance.X * MathF.Tau), MathF.Sin(chance.X * MathF.Tau)) * far;
    }

    // Before young trees stand bushes, before those high grass.
    private float EdgeRow => Math.Max(0, 3 - models.Max(model => model.Mesh.HalfSize.Y) * 2 * scale.Y);

    internal bool IsAtHome(Terrain terrain, Vector2 place) =>
        regions.Count == 0 || terrain.FindRegion(place).Own is { } own && regions.Contains(own.name);

    // Of the first so many.
    private static bool IsTaken(Vector2 place, List<PlantPlace> taken, int count, float room)
    {
        for (var i = 0; i < Math.Min(count, taken.Count); i++)
        {
            if (Vector2.DistanceSquared(new Vector2(taken[i].Position.X, taken[i].Position.Z), place) < room * room)
                return true;
        }
        return false;
    }

    // Stones on a slope are in it, not on it.
    private float LowestAround(Terrain terrain, Vector2 place)
    {
        var lowest = terrain.HeightAt(place.X, place.Y);
        var reach = isBedrock ? 1.6f : trunk > 0.5f ? trunk * 0.7f : IsAtRock ? 0.4f : 0;
        for (var i = 0; i < 4 && reach > 0; i++)
            lowest = Math.Min(lowest, terrain.HeightAt(place.X + (i % 2 * 2 - 1) * reach, place.Y + (i / 2 * 2 - 1) * reach));
        return lowest;
    }

    private static bool IsShore(Terrain terrain, Vector2 place) =>
        terrain.FindWater(new Vector3(place.X, 0, place.Y)) is { } height && Math.Abs(terrain.HeightAt(place.X, place.Y) - height + 0.15f) < 0.35f;

    private float Apart => isLandmark ? LeastFromPaths : apart * 0.5f;

    private bool IsObstacle(TerrainShape shape) => shape.kind switch
    {
        TerrainShapeKind.Flat => !onFlats,
        TerrainShapeKind.Path => !onFlats || trunk > 0 || shape.radius <= Yard,
        TerrainShapeKind.Lake => !onShores,
        _ => false,
    };

    private float RoomBeside(TerrainShape shape) => shape.kind switch
    {
        TerrainShapeKind.Lake => shape.soft,
        TerrainShapeKind.Path when (isTall || isBush) && rows == 0 => Math.Max(Apart, LeastFromPaths),
        _ => Apart,
    };

    // On a ledge that is narrower than its roots a tree would grow out of the wall.
    private static bool IsAtBrink(Terrain terrain, Vector2 place)
    {
        const float reach = 2.5f, deep = 3.5f;
        var height = terrain.HeightAt(place.X, place.Y);
        return Math.Abs(terrain.HeightAt(place.X + reach, place.Y) - height) > deep
            || Math.Abs(terrain.HeightAt(place.X - reach, place.Y) - height) > deep
            || Math.Abs(terrain.HeightAt(place.X, place.Y + reach) - height) > deep
            || Math.Abs(terrain.HeightAt(place.X, place.Y - reach) - height) > deep;
    }

    private bool Fits(Terrain terrain, Vector2 place, List<PlantPlace> grown)
    {
        if (!terrain.Contains(place) || !onBarren && terrain.IsBarren(place))
            return false;
        if (regions.Count > 0
            && (terrain.FindRegion(place) is not ({ } region, _, var toBorder) || !regions.Contains(region.name) || border > 0 && toBorder > border))
            return false;
        foreach (var (shape, distance) in obstacles)
        {
            if (shape.IsWithin(place, distance))
                return false;
        }
        if (hasGlades && terrain.IsGlade(place) || isBush && terrain.HasLarge(place, BushesFromHouses))
            return false;
        if (trunk >= Wide && terrain.OpenGround.Exists(open => Vector2.DistanceSquared(open.Place, place) < open.Room * open.Room))
            return false;
        if (terrain.IsBuiltOn(place, trunk)
            || (isTall || onShores || body > 0 ? terrain.HasThing(place, Math.Max(trunk, isTall ? 0 : body), isTall) : terrain.HasFoot(place)))
            return false;
        if (onShores && !IsShore(terrain, place))
            return false;
        if (terrain.HeightAt(place.X, place.Y) is var height && (height < between.X || height > between.Y))
            return false;
        if (dryness != new Vector2(0, 1) && terrain.DrynessAt(place) is var dry && (dry < dryness.X || dry > dryness.Y))
            return false;
        var rise = Math.Abs(terrain.HeightAt(place.X + 1, place.Y) - terrain.HeightAt(place.X - 1, place.Y))
            + Math.Abs(terrain.HeightAt(place.X, place.Y + 1) - terrain.HeightAt(place.X, place.Y - 1));
        if (MathF.Atan(rise / 2) * 180 / MathF.PI is var slope && (slope > steepest || slope < gentlest))
            return false;
        if (tag == "Tree" && IsAtBrink(terrain, place))
            return false;
        if (apart <= 0.5f)
            return true;
        foreach (var other in grown)
        {
            if (Vector2.DistanceSquared(new Vector2(other.Position.X, other.Position.Z), place) < apart * apart)
                return false;
        }
        return true;
    }
}
