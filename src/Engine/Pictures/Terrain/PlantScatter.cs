/*
 * Grows the places of one kind of plant by trying random spots, all drawn from one random sequence
 * seeded with the land and the kind. Grow hands ledges, edges and broken feet to growers of their
 * own; for the rest it first gathers what other kinds have sown, then Seek proposes, shifts,
 * refuses and sizes spots, and ThinOut and Twins rework the finished list. The seed is also an
 * index: kinds below it in terrain.plants count as earlier, and their Sow results are what this
 * kind keeps clear of.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Puts plants of one kind onto a land, by chance but the same on every machine.</summary>
internal sealed class PlantScatter(TerrainPlants plants, Terrain terrain, int seed)
{
    private const float LeastBetweenTrunks = 2.4f;
    private const float LeastAround = 0.8f;
    private const float Askew = 16; // degrees
    private const int Patience = 1500; // few hills are high enough

    private readonly PlantGround ground = new(plants, terrain);
    private int[]? byHeight;

    public List<PlantPlace> Grow()
    {
        // The numbers come from one sequence, so one more or one fewer draw anywhere moves every
        // plant that is placed after it.
        var random = new SeededRandom(terrain.seed * 31 + seed);
        if (plants.beside == PlantCompany.Ledges)
            return LedgePlants.Grow(plants, terrain, random);
        if (plants.beside == PlantCompany.Edges)
            return HangingPlants.Grow(plants, terrain, random);
        if (plants.beside == PlantCompany.BrokenFeet)
            return FootPlants.Grow(plants, terrain, random);
        var grown = new List<PlantPlace>();
        var taken = FindTaken();
        var bodies = FindBodies();
        var outcrops = plants.IsOld ? new Outcrops(terrain, seed) : terrain.Outcrops;
        var company = new PlantCompanions(plants, terrain, ground, seed);
        if (company.AreMissing)
            return grown;
        // Starting at the full drift makes the first attempt a leader, not a follower.
        var (first, inDrift) = (Vector2.Zero, plants.drift);
        // A plain sum of letters is the same in each run, which a string's hash code is not: "Ab"
        // gives 65 + 98 = 163.
        var bed = plants.models[0].Name.Sum(letter => letter);
        var (group, firstOfGroup) = (new TreeGroup(plants, terrain), 0);
        var (family, areStones) = (new StoneFamily(), plants is { drift: > 1, trunk: 0 } && plants.models.TrueForAll(model => model.Mesh.IsStony));
        Seek();
        // Only now: all others stay where they are.
        if (grown.RemoveAll(IsAstray) > 0 && plants.tag == "Tree")
            Seek(true);
        // Thinning changes only sizes and models, never places, and comes before the twins are
        // parted, so that they are judged by the trees as they will be.
        if (plants.hasGlades)
            ThinOut(grown, taken);
        if (plants.IsWood)
            Twins.Part(grown, plants.models, plants.scale, FindTreesBefore());
        return grown;

        // Trees are few and matter, so they seek until they find room.
        void Seek(bool isAgain = false)
        {
            // A limit, not a promise: ten small plants inland get 80 attempts, and if those run
            // out fewer than ten grow.
            var attempts = plants.count * (plants.isLandmark ? Patience : plants.trunk > 0 || plants.IsLone ? 120 : plants.onShores ? 14 : 8);
            for (var attempt = 0; attempt < attempts && grown.Count < plants.count; attempt++)
            {
                var (u, v) = ((float)random.NextDouble(), (float)random.NextDouble());
                // The root spreads places evenly over the disc; without it they would crowd at its
                // middle.
                var place = plants.radius > 0
                    ? plants.at + terrain.Turn(new Vector2(MathF.Cos(u * MathF.Tau), MathF.Sin(u * MathF.Tau)) * (MathF.Sqrt(v) * plants.radius))
                    : terrain.middle + terrain.Turn(new Vector2(u - 0.5f, v - 0.5f) * terrain.size);
                // Attempts are counted, not successes: with a drift of 3, the two attempts after a
                // leader follow it, and the next one leads again even if both were refused.
                var follows = inDrift++ < plants.drift;
                if (plants.beside != PlantCompany.None)
                    place = company.Choose(random, new Vector2(u, v));
                if (!follows && plants.IsStrewn && terrain.IsMeadow(place))
                    place = Beds.Gather(terrain, place, bed);
                // Without a root over v, followers are densest near the first. With a drift of 4
                // and 1 metre apart they reach at most 1 * 2 * 1.3 = 2.6 metres.
                if (follows)
                    place = first + new Vector2(MathF.Cos(u * MathF.Tau), MathF.Sin(u * MathF.Tau)) * (v * plants.apart * MathF.Sqrt(plants.drift) * 1.3f);
                if (follows && areStones && Vector2.Dot(place - first, terrain.WayDown(first)) < 0)
                    place = 2 * first - place; // it has come off the first, and rolled
                if (plants.inGroups)
                    place = group.Lead(place, new Vector2(u, v), (float)attempt / attempts);
                // Snaps to a grid: with rows of 3, an X of 7.2 becomes 6.
                if (plants.rows > 0)
                    place = new Vector2(MathF.Round(place.X / plants.rows), MathF.Round(place.Y / plants.rows)) * plants.rows;
                if (plants.isLandmark)
                    place = terrain.FindTop(place);
                // Drawn before the checks below, so that an attempt refused there has still used
                // up these three numbers.
                var (turn, width, kind) = ((float)random.NextDouble(), (float)random.NextDouble(), (float)random.NextDouble());
                if (plants.inGroups && !group.Suits(place))
                    continue;
                // Where the thickness is 0.3 about three attempts in ten pass, and where it is 0
                // none does. This draw is made only for kinds in patches.
                if (plants.inPatches && terrain.ThicknessAt(place) <= random.NextDouble() || !ground.Fits(place, grown) || IsTaken(place, taken, taken.Count, plants.trunk > 0 ? LeastBetweenTrunks : plants.apart))
                    continue;
                // Trees of one group may stand closer together than group.Room, so only those
                // grown before the group are compared. If 12 have grown when a group begins, its
                // later members are held against the first 12 alone; this needs grown to keep its
                // order.
                var others = group.IsNew ? grown.Count : firstOfGroup;
                if (plants.inGroups && (IsTaken(place, taken, taken.Count, group.Room) || IsTaken(place, grown, others, group.Room)))
                    continue;
                var position = new Vector3(place.X, ground.LowestAround(place), place.Y);
                // IsAstray reads only the position, so the other values here don't matter.
                if (isAgain && IsAstray(new PlantPlace(position, 0, 1, 0)))
                    continue;
                if (!follows)
                {
                    (first, inDrift) = (place, 1);
                    family.Part();
                }
                // With bare forms the second half of the models repeats the first in the same
                // order: of six, a pick of 1 becomes 4 on barren ground.
                var kinds = plants.hasBareForms ? plants.models.Count / 2 : plants.models.Count;
                var model = (int)(kind * kinds) + (plants.hasBareForms && terrain.IsBarren(place) ? kinds : 0);
                var isStone = !plants.isBedrock && plants.models[model].Mesh.IsStony;
                // From here width is a share of the way from the smallest scale to the largest,
                // and each case bends it for its own kind.
                if (isStone && plants.drift > 1)
                    (width, turn) = family.Suit(width, turn);
                else if (isStone && plants.beside == PlantCompany.LoneThings)
                    width *= 0.5f * width; // the other is the large one
                else if (follows && plants is { trunk: 0, IsSmall: true })
                    width *= 1 - v * v; // the lowest outside, or a drift would end like a rug
                // Zero is the smallest scale of the kind, not nothing: the plant still grows
                // beside the way.
                if (isStone && plants.trunk > 0 && ground.IsBesideWay(place) || plants is { trunk: 0, IsSmall: true } && ground.IsAtWay(place))
                    width = 0;
                // Comes after the other cases and overrides them: in a group, age alone sets the
                // size.
                if (plants.inGroups)
                    (width, model) = (group.Age, ModelOfAge(group.Age, kind));
                // Bedrock turns at most 8 degrees from its break, while everything else may face
                // any way.
                var yaw = plants.isBedrock ? FindBreak(place) + (turn - 0.5f) * Askew : turn * 360;
                var plant = new PlantPlace(position, yaw, plants.scale.X + (plants.scale.Y - plants.scale.X) * width, model);
                // Old kinds are judged by their own outcrops. Of the others, trunkless company of
                // outcrops needs no room from them, and company with a trunk asks with a width of
                // 0.
                if (!IsInAnother(plant, bodies) && !IsInTheWay(plant) && (plants.IsOld ? outcrops.CanHave(plant, plants) : plants is { beside: PlantCompany.Outcrops, trunk: 0 } || outcrops.LeaveRoom(place, plants.beside == PlantCompany.Outcrops ? 0 : plants.trunk)))
                {
                    grown.Add(plant);
                    if (isStone)
                        family.Join(turn);
                    if (plants.inGroups)
                    {
                        // For a new group this is the index of the tree just added; otherwise it
                        // stays as it was.
                        firstOfGroup = others;
                        group.Join(place, kind);
                    }
                }
            }
        }
    }

    private bool IsAstray(PlantPlace plant) =>
        terrain.MayHaveSnow(plant.Position.Y) || ground.IsOnWall(plant.Position) || plants.tag == "Tree" && terrain.IsAtEntrance(new Vector2(plant.Position.X, plant.Position.Z));

    // On gentle ground all beds of a land have broken off on the same side, on steep ground downhill. In degrees.
    private float FindBreak(Vector2 place) =>
        plants.beside == PlantCompany.Hillsides && terrain.WayDown(place) is var down ? MathF.Atan2(down.X, down.Y) * 180 / MathF.PI : terrain.beds;

    // Where a wood opens, and along the ways through it, its trees are young.
    private void ThinOut(List<PlantPlace> grown, List<PlantPlace> taken)
    {
        const float around = 8, youngest = 0.45f;
        const int dense = 6;
        // Grown trees come first, so that places[i] belongs to grown[i]; those of other kinds
        // count as neighbours but aren't changed.
        var places = grown.Concat(taken).Select(tree => new Vector2(tree.Position.X, tree.Position.Z)).ToList();
        for (var i = 0; i < grown.Count; i++)
        {
            // Less one, for the tree finds itself.
            var neighbours = places.Count(place => Vector2.DistanceSquared(place, places[i]) < around * around) - 1;
            // One neighbour gives age 0 and 0.45 of the size, four give 0.5 and 0.725, seven or
            // more the full size. A tree with none is left alone.
            var age = Math.Clamp((neighbours - 1f) / dense, 0, 1);
            // The yaw divided by 360 serves again as a chance, so no new number is drawn.
            if (neighbours > 0)
                grown[i] = grown[i] with { Scale = grown[i].Scale * float.Lerp(youngest, 1, age), Model = plants.inGroups ? grown[i].Model : ModelOfAge(age, grown[i].Yaw / 360) };
        }
    }

    // The highest stand inside.
    private int ModelOfAge(float age, float chance)
    {
        // Indices of the models from the lowest to the highest, sorted once and kept.
        byHeight ??= [.. Enumerable.Range(0, plants.models.Count).OrderBy(model => plants.models[model].Mesh.HalfSize.Y)];
        // Chance shifts the age by up to 0.4 either way, and 0.999 keeps the index inside the
        // list: of five models, age 1 with chance 0.5 gives the last, index 4.
        return byHeight[(int)(Math.Clamp(age + (chance - 0.5f) * 0.8f, 0, 0.999f) * plants.models.Count)];
    }

    // Whatever has a trunk keeps away from those of the kinds before it: no tree grows out of a boulder. Small things that
    // stand alone do so where no other does.
    private List<PlantPlace> FindTaken()
    {
        var taken = new List<PlantPlace>();
        for (var i = 0; i < seed && !plants.IsOld; i++)
        {
            var kind = terrain.plants[i];
            // Whatever has no trunk and isn't lone gets an empty list, and so does an old kind.
            if (!kind.ComesAfter(plants) && (plants.trunk > 0 ? kind.trunk > 0 : plants.IsLone && kind.IsLone))
                taken.AddRange(kind.Sow(terrain, i));
        }
        return taken;
    }

    private List<(PlantPlace Tree, Model Model)> FindTreesBefore()
    {
        var found = new List<(PlantPlace, Model)>();
        for (var i = 0; i < seed; i++)
        {
            var kind = terrain.plants[i];
            // Each tree is paired with its model here, since its index counts in the list of its
            // own kind.
            if (kind.IsWood && !kind.ComesAfter(plants))
                found.AddRange(kind.Sow(terrain, i).Select(tree => (tree, kind.models[tree.Model])));
        }
        return found;
    }

    // Bones don't lie in embers, nor roots in a rock. Only stones may lie on stones.
    private List<(Vector2 Place, float Body, Footprint? Log, bool IsStone)> FindBodies()
    {
        var bodies = new List<(Vector2, float, Footprint?, bool)>();
        for (var i = 0; i < terrain.plants.Count && ground.Body > 0; i++)
        {
            var kind = terrain.plants[i];
            // Kinds from this one's index onwards count only with a trunk and a company below
            // OpenLand, so the order of that enum matters. An earlier kind without a trunk needs a
            // model with a body.
            if (kind.ComesAfter(plants) || i >= seed && kind.beside >= PlantCompany.OpenLand || kind.trunk == 0 && (i >= seed || !kind.models.Exists(model => TerrainPlants.BodyOf(model) > 0)))
                continue;
            foreach (var other in kind.Sow(terrain, i))
            {
                var model = kind.models[other.Model];
                if (IsLong(model.Mesh))
                {
                    // The reach serves as a first, wide circle; the footprint decides afterwards.
                    var foot = new Footprint(other, model.Mesh);
                    bodies.Add((foot.Middle, foot.Reach, foot, model.Mesh.IsStony));
                }
                else if ((kind.tag == "Tree" ? kind.trunk : TerrainPlants.BodyOf(model)) * other.Scale is > 0 and var wide)
                    bodies.Add((new Vector2(other.Position.X, other.Position.Z), wide, null, model.Mesh.IsStony));
            }
        }
        return bodies;
    }

    // Fallen trunks: a circle would leave their ends to the next stone.
    private static bool IsLong(Mesh mesh) =>
        mesh.Sway == 0 && Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z) is var length && length > 2 * Math.Min(mesh.HalfSize.X, mesh.HalfSize.Z) && length > 2 * mesh.HalfSize.Y;

    private bool IsInAnother(PlantPlace plant, List<(Vector2 Place, float Body, Footprint? Log, bool IsStone)> bodies)
    {
        if (bodies.Count == 0)
            return false;
        var (place, model) = (new Vector2(plant.Position.X, plant.Position.Z), plants.models[plant.Model]);
        var own = TerrainPlants.BodyOf(model) * plant.Scale;
        foreach (var (other, wide, log, isStone) in bodies)
        {
            // Without a log the circles alone decide. With one of reach 3, a plant of body 0.5
            // that is 2 metres from its middle but 1.2 from its footprint is free.
            if (Vector2.DistanceSquared(place, other) < (own + wide) * (own + wide) && !(log?.DistanceTo(place) > own) && !(isStone && model.Mesh.IsStony))
                return true;
        }
        return false;
    }

    // Where things appear or people stand, no stone may leave them without room.
    private bool IsInTheWay(PlantPlace plant)
    {
        var own = TerrainPlants.BodyOf(plants.models[plant.Model]) * plant.Scale;
        // What has no body is never in the way.
        return own > 0 && terrain.OpenGround.Exists(open => Vector2.Distance(open.Place, new(plant.Position.X, plant.Position.Z)) < own + LeastAround);
    }

    // Of the first so many.
    private static bool IsTaken(Vector2 place, List<PlantPlace> taken, int count, float room)
    {
        // The count lets a caller leave out the end of the list, as Seek does for the group that
        // is growing.
        for (var i = 0; i < Math.Min(count, taken.Count); i++)
        {
            if (Vector2.DistanceSquared(new Vector2(taken[i].Position.X, taken[i].Position.Z), place) < room * room)
                return true;
        }
        return false;
    }
}
