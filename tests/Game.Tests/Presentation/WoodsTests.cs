/*
 * Checks what grows in both lands, and some tree models by themselves. The tests on lands load the
 * terrain and let its plant lines sow or grow; Grow also needs the line's index, so loops keep it
 * or look it up. Where the exact stand matters PlantPoses supplies it, and the results are held
 * against the terrain's height, paths, water or colliders. Most tests gather failures as text with
 * name and place, and several count what they saw, so that they can't pass on nothing.
 */
using Engine.Pictures;
using Engine.Space;

namespace Presentation;

public class WoodsTests : GameTest
{
    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void Woods_have_the_trees_that_they_ask_for(string land)
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var thin = new List<string>();
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var wood = terrain.plants[i];
            // A wood may fall short by a tenth: of 50 trees 45 are enough, and 44 are reported.
            if (wood.tag == "Tree" && wood.Sow(terrain, i).Count is var standing && standing < wood.count * 0.9f)
                thin.Add($"{wood.models[0].Name} at {wood.at}: {standing} of {wood.count}");
        }
        Assert.Empty(thin);
    }

    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void No_trees_side_by_side_are_twins(string land)
    {
        const float beside = 8, sameTurn = 20, sameHeight = 0.05f;
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        // Landmarks are left out. M22 of a tree's stand is its upright scale, which serves as its
        // height below.
        var trees = terrain.plants
            .SelectMany((kind, i) => kind.tag == "Tree" && !kind.isLandmark ? kind.Grow(terrain, i).Select(tree => (Model: kind.models[tree.Model], Place: tree, Height: tree.Stand().M22)) : [])
            .ToList();
        // Compares each tree with those after it, so a pair comes up once. Twins share the model,
        // stand within 8 metres, and differ by less than 20 degrees and 5 percent. The remainder
        // handles the full circle: yaws of 350 and 5 differ by 345, which becomes -15, so they
        // count as alike.
        var twins = trees.SelectMany((one, i) => trees.Skip(i + 1).Where(other => other.Model == one.Model
            && Vector3.Distance(one.Place.Position, other.Place.Position) < beside
            && Math.Abs(MathF.IEEERemainder(one.Place.Yaw - other.Place.Yaw, 360)) < sameTurn
            && Math.Abs(one.Height / other.Height - 1) < sameHeight).Select(other => $"{one.Model.Name} at {one.Place.Position:0}"));
        Assert.Empty(twins);
    }

    [Theory]
    [InlineData("Countryside", 50, 41)]
    [InlineData("Highlands", 529, 594)]
    public void No_tree_stands_in_the_way_over_a_bridge(string land, float x, float z)
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        // Makes sure that the bridge is known as an entrance. If it weren't, a tree on it would go
        // unnoticed below.
        Assert.True(terrain.IsAtEntrance(new Vector2(x, z)));
        var trees = terrain.plants.SelectMany((kind, i) => kind.tag == "Tree" ? kind.Grow(terrain, i) : []);
        Assert.DoesNotContain(trees, tree => terrain.IsAtEntrance(new Vector2(tree.Position.X, tree.Position.Z)));
    }

    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void A_path_leads_from_each_door_to_a_way_and_through_neither_houses_nor_water(string land)
    {
        const float yard = 4; // metres from the door
        const float inWall = -1.4f; // houses keep trees 1.5 metres off
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var ways = terrain.shapes.Concat(terrain.Paved).Where(way => way.IsTrodden).ToList();
        // Footpaths are looked for among the painted shapes, and those of only two points don't
        // count.
        var paths = terrain.PaintedShapes.FindAll(path => path.IsFootpath && path.at.Count > 2);
        foreach (var (door, _) in terrain.Doors)
        {
            // A path belongs to a door if it starts exactly there, so paths must run from the door
            // outwards.
            var path = paths.Find(path => path.at[0] == door);
            Assert.True(path is not null, $"no path leads to the door at {door}");
            // The path itself is left out of the ways, since its last point lies on itself. Ending
            // on another door's path is enough.
            Assert.True(ways.Concat(paths).Any(way => way != path && way.TroddenDepth(path.at[^1]) > 0), $"the path from {door} ends in the grass at {path.at[^1]}");
            for (var i = 1; i < path.at.Count; i++)
            {
                // Tries points a tenth of a leg apart, as a leg may cross a house or a pond though
                // both its ends are free.
                for (var share = 0f; share < 1; share += 0.1f)
                {
                    var place = Vector2.Lerp(path.at[i - 1], path.at[i], share);
                    var height = terrain.HeightAt(place.X, place.Y);
                    // Within the yard a house is to be expected, as the path starts at its door.
                    Assert.False(Vector2.Distance(place, door) > yard && terrain.HasThing(place, inWall, false), $"the path from {door} leads through a house at {place}");
                    Assert.False(terrain.FindWater(new Vector3(place.X, height, place.Y)) > height, $"the path from {door} leads through water at {place}");
                }
            }
        }
    }

    [Theory]
    [InlineData("Apple")]
    [InlineData("Pear")]
    public void Fruit_hangs_among_leaves_and_goes_with_them(string kind)
    {
        const float near = 0.12f;
        Assets.Open(Path.Combine(FindProject(), "content"));
        var tree = Assets.Load<Model>($"Models/{kind}Tree")!;
        foreach (var mesh in (Mesh[])[tree.Mesh, tree.NearMesh])
        {
            // Both are marked with the part of the crown that they belong to, and only leaves are lit as one.
            var crown = mesh.Vertices.Take(mesh.VertexCount).Where(corner => corner.Blend % MeshVertex.Cut is > MeshVertex.Leaf and <= MeshVertex.Leaf + 32).ToLookup(corner => corner.Shine == 0);
            // Corners with Shine 0 are fruit, the others leaves. The count comes first because
            // Assert.All passes on an empty group.
            Assert.True(crown[true].Count() > 50);
            // Each corner of a fruit needs a leaf within 12 cm that bears the same mark, so that
            // both belong to one part of the crown. The leaf's mark is taken without the multiple
            // of Cut that may be on it.
            Assert.All(crown[true], fruit => Assert.Contains(crown[false], leaf =>
                leaf.Blend % MeshVertex.Cut == fruit.Blend && Vector3.Distance(leaf.Position, fruit.Position) < near));
        }
    }

    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void No_fern_grows_through_a_log(string land)
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var low = terrain.LowThings;
        var (found, free, covered) = (0, 0, 0);
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var kind = terrain.plants[i];
            // Logs are told by their model's name, among the lines that have a trunk.
            foreach (var log in kind.trunk > 0 ? kind.Grow(terrain, i).Where(thing => kind.models[thing.Model].Name.EndsWith("Trunk")) : [])
            {
                var along = Vector3.Transform(Vector3.UnitX, Angles.FromEuler(0, log.Yaw, 0)) * (0.7f * log.Scale);
                // Both points lie on the log, 0.7 times its scale to either side of its middle,
                // and must count as covered, which keeps ferns away.
                covered += low.Cover(log.Position + along) && low.Cover(log.Position - along) ? 1 : 0;
                // Swapping X and Z with one sign changed turns the direction by a quarter. The
                // point is thus beside the log, 1.2 * 0.7 = 0.84 times its scale from the middle,
                // where the ground should be free.
                free += low.Cover(log.Position + new Vector3(along.Z, 0, -along.X) * 1.2f) ? 0 : 1;
                found++;
            }
        }
        // Fewer than five logs fail as well, since the lower bound never falls below 5.
        Assert.InRange(free, Math.Max(5, found * 0.8), found); // other things lie beside some
        Assert.InRange(covered, found * 0.8, found); // slopes have swallowed an end of some
    }

    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void No_bush_hangs_over_a_slope(string land)
    {
        const float rim = 0.55f, most = 0.35f; // on level ground the boughs of a large one arch nearly as high
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var (found, hanging) = (0, new List<string>());
        foreach (var kind in terrain.plants.Where(kind => kind.trunk == 0 && !kind.IsSmall && kind.beside != PlantCompany.Ledges))
        {
            var poses = new PlantPoses(terrain, kind);
            foreach (var grown in kind.Grow(terrain, terrain.plants.IndexOf(kind)))
            {
                var model = kind.models[grown.Model];
                // Passes over what isn't a bush, what has no pose, and what Find has put elsewhere
                // than it grew.
                if (!model.IsBushy || !model.Name.EndsWith("Bush") || poses.Find(grown) is not var (place, stand, rise) || place != grown) // else it stands on a rock
                    continue;
                var lowest = Enumerable.Repeat(float.MaxValue, 8).ToArray(); // each way from its middle
                foreach (ref readonly var corner in model.Mesh.Vertices.AsSpan(0, model.Mesh.VertexCount))
                {
                    // Only the outer boughs count. Corners near the middle would hide a gap below
                    // the rim.
                    if (MapPlane.Along(corner.Position).Length() < rim * Math.Min(model.Mesh.HalfSize.X, model.Mesh.HalfSize.Z))
                        continue;
                    var at = Vector3.Transform(corner.Position, stand);
                    var way = at - stand.Translation;
                    // The lower a corner is in the mesh, the more it follows the slope: wholly up
                    // to 0.1, not at all from 0.7 on.
                    var follows = 1 - Numbers.Smooth(0.1f, 0.7f, corner.Position.Y); // as in the shader
                    // Sorts the corner into one of eight directions. Atan2 also gives negative
                    // angles, so a whole turn is added before the remainder: for a way along X,
                    // (0.25 + 1) * 8 = 10, which is direction 2. The ref writes the new lowest
                    // back into the array.
                    ref var low = ref lowest[(int)((MathF.Atan2(way.X, way.Z) / MathF.Tau + 1) * 8) % 8];
                    low = Math.Min(low, at.Y + Vector2.Dot(rise, new Vector2(way.X, way.Z)) * follows - terrain.HeightAt(at.X, at.Z));
                }
                found++;
                // One side is enough: the bush hangs if in a single direction even its lowest
                // corner is more than 0.35 above the ground.
                if (lowest.Max() > most)
                    hanging.Add($"{model.Name} at {place.Position:0}: {lowest.Max():0.00}");
            }
        }
        Assert.True(found > 100);
        Assert.Empty(hanging);
    }

    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void No_stone_juts_out_of_a_slope_like_a_shelf(string land)
    {
        // A normal whose Y is below -0.17 belongs to a face that leans out by some 10 degrees
        // beyond upright.
        const float leansOut = -0.17f, above = 0.08f, seen = 0.08f; // metres, and square metres
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var (found, jutting) = (0, new List<string>());
        // Only lines that consist wholly of rock shapes and have no trunk.
        foreach (var kind in terrain.plants.Where(kind => kind.trunk == 0 && kind.models.TrueForAll(model => model.AllShapes.All(shape => shape.kind == Engine.Pictures.ShapeKind.Rock))))
        {
            var poses = new PlantPoses(terrain, kind);
            foreach (var grown in kind.Grow(terrain, terrain.plants.IndexOf(kind)))
            {
                if (poses.Find(grown) is not var (place, stand, _))
                    continue;
                // The model is that of the place found, which needn't be the one that grew.
                var (mesh, underside) = (kind.models[place.Model].Mesh, 0f);
                for (var i = 0; i < mesh.IndexCount; i += 3)
                {
                    // Seen from outside corners run clockwise.
                    var (a, b, c) = (At(i), At(i + 1), At(i + 2));
                    var (outward, middle) = (Vector3.Cross(b - a, c - a), (a + b + c) / 3);
                    // Adds up the faces that look downwards and are clear of the ground. The cross
                    // product is twice the area, hence the half: a length of 0.2 adds 0.1 square
                    // metres, which alone is too much.
                    if (outward.Y < leansOut * outward.Length() && middle.Y > terrain.HeightAt(middle.X, middle.Z) + above)
                        underside += outward.Length() / 2;
                }
                found++;
                if (underside > seen)
                    jutting.Add($"{kind.models[place.Model].Name} at {place.Position:0}: {underside:0.00}");

                Vector3 At(int corner) => Vector3.Transform(mesh.Vertices[mesh.Indices[corner]].Position, stand);
            }
        }
        Assert.True(found > 500);
        Assert.Empty(jutting);
    }

    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void Nothing_grows_on_a_wall(string land)
    {
        const float leastUpright = 0.64f; // 50 degrees: a stone at its foot leans on it
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        // Below what stands on ledges lies the slope behind the rocks.
        var grown = terrain.plants.SelectMany((plants, i) => plants.beside is PlantCompany.Ledges or PlantCompany.Edges or PlantCompany.BrokenFeet ? [] : plants.Grow(terrain, i)).ToList();
        // DoesNotContain would pass on an empty list.
        Assert.NotEmpty(grown);
        Assert.DoesNotContain(grown, plant => terrain.NormalAt(plant.Position.X, plant.Position.Z, 3).Y < leastUpright);
    }

    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void Outcrops_stand_in_nobodys_way_and_in_no_tree(string land)
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        // Collects places on the map that must stay free: the open ground that things in the land
        // ask for, and the foot of each tree.
        var kept = terrain.places.SelectMany(place => place.GetAllInChildren<INeedsOpenGround>(true)).SelectMany(thing => thing.OpenGround).Select(open => open.Place)
            .Concat(terrain.plants.Where(wood => wood.tag == "Tree").SelectMany(wood => wood.Grow(terrain, terrain.plants.IndexOf(wood))).Select(tree => new Vector2(tree.Position.X, tree.Position.Z)))
            .ToList();
        var found = 0;
        foreach (var kind in terrain.plants.Where(kind => kind.isBedrock))
        {
            foreach (var rock in kind.Grow(terrain, terrain.plants.IndexOf(kind)))
            {
                // The turn is the rock's yaw reversed. With it a place is brought into the mesh's
                // own space, by position, turn, scale and centre, and can be compared with its
                // half size. For a rock of scale 2 a place 2 metres off is 1 away there.
                var (mesh, back) = (kind.models[rock.Model].Mesh, Angles.FromEuler(0, -rock.Yaw, 0));
                Assert.DoesNotContain(kept, place => Vector3.Transform(new Vector3(place.X - rock.Position.X, 0, place.Y - rock.Position.Z), back) / rock.Scale - mesh.Centre is var away
                    && Math.Abs(away.X) < mesh.HalfSize.X && Math.Abs(away.Z) < mesh.HalfSize.Z);
                found++;
            }
        }
        Assert.True(found > 20);
    }

    [Theory]
    [InlineData("MoonTree")]
    [InlineData("OldOak")]
    public void A_giant_has_no_more_corners_than_a_mesh_can(string name)
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var model = Assets.Load<Model>("Models/" + name)!;
        // The near form must be the finer one; an equal count fails too.
        Assert.True(model.NearMesh.VertexCount > model.Mesh.VertexCount);
    }

    /// <summary>From near as from afar.</summary>
    [Theory]
    [InlineData("Pine")]
    [InlineData("SlimPine")]
    [InlineData("OldPine")]
    public void Nobody_sees_the_sky_through_a_fir(string name)
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var model = Assets.Load<Model>("Models/" + name)!;
        // Single throws if the model has no boughs or more than one such shape. The rings give the
        // crown's height and width for aiming.
        var boughs = model.shapes.Single(shape => shape.kind == Engine.Pictures.ShapeKind.Boughs).rings;
        foreach (var mesh in new[] { model.NearMesh, model.Mesh })
        {
            var tree = new GameObject("Tree");
            tree.Add<MeshCollider>().Mesh = mesh;
            var (holes, rays) = (0, 0);
            for (var share = 0.05f; share < 0.9f; share += 0.05f)
            {
                var height = float.Lerp(boughs[0].Centre.Y, boughs[^1].Centre.Y, share);
                // Aims past the trunk, at 0.4 of the crown's radius there, so that the boughs
                // themselves must stop the ray.
                var beside = float.Lerp(boughs[0].Radius, boughs[^1].Radius, share) * 0.4f;
                for (var yaw = 0; yaw < 360; yaw += 30, rays++)
                {
                    var turn = Angles.FromEuler(0, yaw, 0);
                    var from = Vector3.Transform(new Vector3(beside, 0, -5), turn) + Vector3.UnitY * height;
                    // The ray starts 5 before the tree and goes 10, right through it. What hits
                    // nothing is a hole, and fewer than 8 in 100 may be.
                    holes += Physics.Raycast(from, Vector3.Transform(Vector3.UnitZ, turn), 10, out _) ? 0 : 1;
                }
            }
            Assert.True(holes < rays * 0.08f, $"{holes} of {rays} rays pass");
            // Has to go before the next mesh is tried, otherwise rays would still hit this one.
            tree.DestroyNow();
        }
    }

    /// <summary>Also where a trunk leans away from its foot, and at the second stem.</summary>
    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void What_is_drawn_as_wood_or_rock_stops_arrows(string land)
    {
        // A layer for the drawn wood alone, so that Shoot can tell it from the colliders that the
        // terrain supplies.
        const int drawn = 27;
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        var open = new List<string>();
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var plants = terrain.plants[i];
            var poses = new PlantPoses(terrain, plants);
            // Eight of each line are tried, and lines without a trunk are passed over.
            foreach (var grown in plants.trunk > 0 ? plants.Grow(terrain, i).Take(8) : [])
            {
                if (poses.Find(grown) is not var (place, stand, _))
                    continue;
                var model = plants.models[place.Model];
                var wood = new GameObject("Wood") { Layer = drawn };
                wood.Transform.Position = stand.Translation;
                // The object already stands at the pose's translation, so this is taken out of the
                // matrix; otherwise it would count twice.
                wood.Add<MeshCollider>().Mesh = WithoutLeaves(model).Mesh.Shaped(stand with { Translation = Vector3.Zero });
                var (thick, missed) = Shoot(place.Position + new Vector3(0, 1.3f, 0), 1 << drawn);
                // Single misses at the edges are allowed. Of 10 thick places 3 may be missed,
                // while 4 are reported.
                if (missed > 3 && missed > thick * 0.3f)
                    open.Add($"{model.Name} at {place.Position:0}: {missed} of {thick}");
                // Removed at once, so that it isn't in the way when the next one is shot at.
                wood.DestroyNow();
            }
        }
        Assert.Empty(open);
    }

    [Fact]
    public void Nobody_stands_with_his_legs_in_a_log()
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Definition.Make<Terrain>("Meadow");
        (terrain.size, terrain.hills, terrain.rim) = (new(60, 60), 0, 0);
        // One log in its natural size, close to the middle of a level meadow.
        terrain.plants.Add(new() { models = [Assets.Load<Model>("Models/FallenTrunk")!], count = 1, radius = 0.1f, trunk = 0.28f, scale = Vector2.One });
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        var log = terrain.plants[0].Grow(terrain, 0).Single();
        var turn = Angles.FromEuler(0, log.Yaw, 0);
        // Shoots level from 2 metres beside the log to its axis, 0.25 above the ground, at points
        // along it. The ground is flat and can't stop such a ray, so what it hits is the collider
        // that the terrain has for the log.
        for (var along = -1.4f; along <= 1; along += 0.2f)
            Assert.True(Physics.Raycast(log.Position + Vector3.Transform(new(along, 0.25f, 2), turn), Vector3.Transform(-Vector3.UnitZ, turn), 2, out _), $"{along:0.0}");
    }

    // From both sides, so that it's known how thick the wood is there.
    private static (int Thick, int Missed) Shoot(Vector3 at, int drawn)
    {
        const float reach = 4;
        var (thick, missed) = (0, 0);
        // Two directions at right angles, each with rays 6 cm apart over 4 metres.
        foreach (var (way, side) in new[] { (Vector3.UnitX, Vector3.UnitZ), (Vector3.UnitZ, Vector3.UnitX) })
        {
            for (var beside = -2f; beside <= 2; beside += 0.06f)
            {
                var (from, to) = (at + side * beside - way * reach, at + side * beside + way * reach);
                // The drawn wood is hit from both ends, and what remains of the 8 metres is its
                // thickness: 3.8 and 3.9 leave 0.3. Less than 0.15 isn't counted.
                if (!Physics.Raycast(from, way, reach * 2, out var front, drawn) || !Physics.Raycast(to, -way, reach * 2, out var back, drawn)
                    || reach * 2 - front.Distance - back.Distance < 0.15f)
                    continue;
                thick++;
                // The same ray again, but against everything except the drawn layer: if nothing
                // stops it, an arrow would fly through visible wood.
                if (!Physics.Raycast(from, way, reach * 2, out _, ~drawn))
                    missed++;
            }
        }
        return (thick, missed);
    }

    /// <summary>
    /// Keeps the tubes and rocks that are large and occur once, so the new model's mesh has neither
    /// leaves nor repeated twigs.
    /// </summary>
    private static Model WithoutLeaves(Model model) => new()
    {
        Name = model.Name,
        colours = [.. model.colours],
        shapes = [.. model.AllShapes.Where(shape => shape.kind is Engine.Pictures.ShapeKind.Tube or Engine.Pictures.ShapeKind.Rock && shape is { isSmall: false, copies: 1 })],
    };
}
