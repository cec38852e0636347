/*
 * Checks terrain and what depends on it: heights, water, level footings, trodden ground, and where
 * plants grow. Content is either opened as text and loaded by name or built directly as objects;
 * then Grow gives the places of one line of plants, PlantFields gives them as they are drawn, and
 * GroundMap gives the grass. A line is asked for by its index, and its result depends on the
 * terrain's other lines. Many tests pair a check that nothing stands in a forbidden spot with one
 * that something stands close by, since an empty result would pass the first alone.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

public class TerrainTests : ContentTest
{
    /// <summary>
    /// Covers both ways of being put on the ground: OnGround lifts the children of a template, and
    /// PieceRow makes children of its own along a way.
    /// </summary>
    [Fact]
    public void Things_stand_on_the_ground_wherever_they_are_put()
    {
        Open(
            ("Hills", """
                definition Terrain
                size: 60 60
                shapes:
                  - { kind: Flat, at: [10 10], radius: 6, height: 3 }
                  - { kind: Lake, at: [-15 -15, 0 -15], radius: 3, soft: 4, height: -4, depth: 1.5 }
                """),
            ("Post", "template"),
            ("Farm", """
                template
                + OnGround
                  terrain: @Hills
                > House
                  at: 10 0.5 10
                > Fence
                  + PieceRow
                    terrain: @Hills
                    piece: @Post
                    way: [8 8, 12 8, 12 12]
                """));
        var farm = Assets.Instantiate("Farm")!;
        // The house keeps its own height as a distance above the ground: 3 for the flat plus 0.5.
        Assert.Equal(3.5f, farm.Transform.Children[0].Position.Y, 1e-3f);
        var posts = farm.Transform.Children[1].Children;
        // Each leg of the way is 4 long and takes two posts, 2 apart and 1 from either end, so
        // none stands on the corner at (12, 8). The whole way lies within 6 of (10, 10), hence on
        // the flat at height 3.
        Assert.Equal([new Vector2(9, 8), new Vector2(11, 8), new Vector2(12, 9), new Vector2(12, 11)],
            posts.Select(post => new Vector2(post.Position.X, post.Position.Z)));
        Assert.All(posts, post => Assert.Equal(3, post.Position.Y, 1e-3f));
        // Along its x axis each leads on to the next.
        Assert.Equal(1, posts[2].Right.Z, 1e-3f);
    }

    /// <summary>
    /// The terrain lists Temple among its places while Temple stands on that terrain, so the two
    /// refer to each other. Footings shape the ground, and the same models then keep plants away.
    /// </summary>
    [Fact]
    public void What_needs_level_ground_gets_it_on_a_slope()
    {
        Open(
            ("Floor", """
                definition Model
                shapes:
                  - { kind: Box, size: 6 1 4 }
                """),
            ("Slope", """
                definition Terrain
                size: 60 60
                hills: 0
                rim: 0
                places: [@Temple]
                shapes:
                  - { kind: Mound, at: [0 0], radius: 0, soft: 25, height: 12 }
                plants:
                  - { models: [@Floor], count: 400, apart: 0.2, steepest: 90 }
                  - { models: [@Floor], count: 400, apart: 0.2, steepest: 90, trunk: 0.2 }
                """),
            ("Temple", """
                template
                + OnGround
                  terrain: @Slope
                > Floor
                  at: 12 0 0
                  turn: 0 30 0
                  + Footing
                  + ModelView
                    model: @Floor
                > Step
                  at: 11 0 8
                  + Footing
                  + ModelView
                    model: @Floor
                > Wagon
                  at: -10 0 0
                  + ModelView
                    model: @Floor
                """));
        var (ground, floor) = (Assets.Load<Terrain>("Slope")!, Assets.Instantiate("Temple")!.Transform.Children[0]);
        // Turns a point of the floor's own plane into a world position. The floor is turned by 30
        // degrees, so adding the offset alone would miss its corners.
        Vector3 Corner(float x, float z) => floor.Position + Vector3.Transform(new Vector3(x, 0, z), floor.Rotation);
        // The model is 6 by 4, so 2.9 and 1.9 are just inside its edges. The ground there must be
        // within 0.25 of the floor's height.
        Assert.All([Corner(2.9f, 1.9f), Corner(2.9f, -1.9f), Corner(0, 1.9f)], corner =>
            Assert.Equal(floor.Position.Y, ground.HeightAt(corner.X, corner.Z), 0.25f));
        // Ten metres further up, the hill is still more than 2 higher. This shows that the slope
        // was real and was levelled near the floor, not everywhere.
        Assert.True(ground.HeightAt(2, 0) > floor.Position.Y + 2);
        // These plants have no trunk, yet they too keep clear of a model that has a footing.
        Assert.All(ground.plants[0].Grow(ground, 0), plant => Assert.True(Vector3.Distance(plant.Position, floor.Position) > 2));
        // The wagon at x = -10 has no footing, but plants with a trunk stay out of its 6 by 4
        // outline all the same. It is not turned, so comparing x and z separately is enough.
        Assert.All(ground.plants[1].Grow(ground, 1), tree => Assert.True(Math.Abs(tree.Position.X + 10) > 3 || Math.Abs(tree.Position.Z) > 2));
    }

    /// <summary>
    /// House and Barn share a model and differ in their doors. The turn of 180 degrees brings the
    /// door from (0, -2.4) to (0, 2.4), facing the way at z = 12.
    /// </summary>
    [Fact]
    public void Each_door_has_a_path_to_the_next_way()
    {
        Open(
            ("House", """
                definition Model
                shapes:
                  - { kind: Box, size: 6 3 4 }
                """),
            ("Meadow", """
                definition Terrain
                size: 60 60
                hills: 0
                rim: 0
                places: [@Farm]
                shapes:
                  - { kind: Path, at: [-25 12, 25 12], radius: 1.5 }
                """),
            ("Farm", """
                template
                + OnGround
                  terrain: @Meadow
                > House
                  turn: 0 180 0
                  + Footing
                    doors: [0 -2.4]
                  + ModelView
                    model: @House
                > Barn
                  at: -15 0 0
                  + Footing
                  + ModelView
                    model: @House
                """));
        var map = new GroundMap(Assets.Load<Terrain>("Meadow")!);
        // Looks at 13 points, from 3 to the left to 3 to the right in steps of 0.5, so the path
        // may wind a little on its way. Only a spot with no grass at all counts.
        bool IsTrodden(float x, float z) => Enumerable.Range(-6, 13).Any(aside => map.GrassAt(new Vector2(x + aside * 0.5f, z)) == 0);
        // Walks from the house to just before the middle of the way. For the barn z stops at 9,
        // because the way itself begins at 12 - 1.5 = 10.5 and would count as trodden.
        for (var z = 3f; z < 12; z++)
            Assert.True(IsTrodden(0, z) && !IsTrodden(-15, Math.Min(z, 9)), $"{z} m before the door");
    }

    /// <summary>
    /// The same fire stands on the land in both possible ways: as part of a place at (-10, -10),
    /// and as a plant within 0.1 of (10, 10). Both must bare the ground alike.
    /// </summary>
    [Fact]
    public void Feet_have_bared_the_ground_around_what_people_use()
    {
        Open(
            ("Fire", """
                definition Model
                trodden: 1.5
                shapes:
                  - { kind: Box, size: 1 0.4 1 }
                """),
            ("Herb", """
                definition Model
                sway: 1
                shapes:
                  - { kind: Box, size: 0.1 0.4 0.1 }
                """),
            ("Meadow", """
                definition Terrain
                size: 40 40
                hills: 0
                rim: 0
                places: [@Camp]
                plants:
                  - { models: [@Herb], count: 2000, apart: 0.1, steepest: 90 }
                  - { models: [@Fire], count: 1, at: 10 10, radius: 0.1, trunk: 0.4, steepest: 90 }
                """),
            ("Camp", """
                template
                + OnGround
                  terrain: @Meadow
                > Fire
                  at: -10 0 -10
                  + ModelView
                    model: @Fire
                """));
        var ground = Assets.Load<Terrain>("Meadow")!;
        var map = new GroundMap(ground);
        // The herbs are taken from PlantFields instead of Grow, so that what the ground map says
        // about trodden earth can have its effect.
        var herbs = new PlantFields(map, ground.plants[0]).Make(0).SelectMany(field => field.Plants).Select(herb => herb.Place.Translation).ToList();
        Assert.All([-10f, 10], at =>
        {
            // Distance is measured as a square around the fire, whose own box reaches 0.5 from its
            // middle. Herbs stay out up to 1.5 but must appear before 3, so the bare patch has to
            // be small.
            Assert.DoesNotContain(herbs, herb => Math.Max(Math.Abs(herb.X - at), Math.Abs(herb.Z - at)) < 1.5f);
            Assert.Contains(herbs, herb => Math.Max(Math.Abs(herb.X - at), Math.Abs(herb.Z - at)) < 3);
            Assert.True(map.GrassAt(new Vector2(at + 1, at)) < 0.1f);
        });
        // The middle of the meadow is far from both fires and keeps its grass, which rules out a
        // map that is bare everywhere.
        Assert.True(map.GrassAt(default) > 0.2f);
    }

    /// <summary>
    /// Stem and Herb have the same count, spacing and width, so where only stems are missing, their
    /// height of 2.4 is the reason. The paths are placed so that they do not cover the strips that
    /// are counted.
    /// </summary>
    [Fact]
    public void Nothing_tall_hides_a_landmark_from_before_nor_stands_in_a_sight()
    {
        Open(
            ("Stem", """
                definition Model
                shapes:
                  - { kind: Box, at: 0 1.2 0, size: 0.2 2.4 0.2 }
                """),
            ("Herb", """
                definition Model
                shapes:
                  - { kind: Box, size: 0.2 0.4 0.2 }
                """),
            ("Wall", """
                definition Model
                shapes:
                  - { kind: Box, at: 0 5 0, size: 8 10 2 }
                """),
            ("Meadow", """
                definition Terrain
                size: 120 120
                hills: 0
                rim: 0
                places: [@Gate]
                landmarks: [0 0]
                sights: [-25 -25 25 -25]
                shapes:
                  - { kind: Path, at: [-4 14, 4 14], radius: 1 }
                  - { kind: Path, at: [-56 0, -38 0], radius: 1 }
                plants:
                  - { models: [@Stem], count: 4000, apart: 0.2, steepest: 90 }
                  - { models: [@Herb], count: 4000, apart: 0.2, steepest: 90 }
                """),
            ("Gate", """
                template
                + OnGround
                  terrain: @Meadow
                > Gate
                  > Front
                    + ModelView
                      model: @Wall
                """));
        var ground = Assets.Load<Terrain>("Meadow")!;
        // Looks at a strip as wide as the wall, from 6 to 12 away from it, on the side that the
        // sign of `side` chooses. The path at z = 14 begins at 13, so it cannot be what clears the
        // strip.
        bool HaveAny(int kind, float side) =>
            ground.plants[kind].Grow(ground, kind).Any(plant => MathF.Abs(plant.Position.X) < 4 && plant.Position.Z * side is > 6 and < 12);
        // In order: no stem before the gate, stems behind it, and herbs before it.
        Assert.Equal((false, true, true), (HaveAny(0, 1), HaveAny(0, -1), HaveAny(1, 1)));
        // The sight runs along z = -25 from x = -25 to 25; this counts what stands within 2 of
        // that line.
        int CountInSight(int kind) => ground.plants[kind].Grow(ground, kind).Count(plant => plant.Position.Z is > -27 and < -23 && MathF.Abs(plant.Position.X) < 25);
        Assert.Equal(0, CountInSight(0));
        Assert.NotEqual(0, CountInSight(1));
        // The second path ends at x = -38 and points at the gate. This counts what stands 6 to 11
        // past its end, either straight ahead or off to one side.
        int CountAhead(int kind, float aside) => ground.plants[kind].Grow(ground, kind).Count(plant => plant.Position.X is > -32 and < -27 && MathF.Abs(plant.Position.Z - aside) < 1.5f);
        Assert.Equal((0, true, true), (CountAhead(0, 0), CountAhead(0, 9) > 0, CountAhead(1, 0) > 0)); // trees frame what a way leads to
    }

    /// <summary>
    /// A lake's height is that of its bed, and the depth is added to it: -4 + 1.5 puts the surface
    /// at -2.5.
    /// </summary>
    [Fact]
    public void Water_covers_only_what_lies_lower()
    {
        var ground = new Terrain
        {
            size = new Vector2(60, 60),
            shapes = [new() { kind = TerrainShapeKind.Lake, at = [default], radius = 8, height = -4, depth = 1.5f }]
        };
        // (3, 3) is about 4.2 from the middle and so inside the radius of 8. The point at 20 is
        // outside and gets null, not a height.
        Assert.Equal(-2.5f, ground.FindWater(new Vector3(3, 0, 3)));
        Assert.True(ground.HeightAt(3, 3) < -2.5f);
        Assert.Null(ground.FindWater(new Vector3(20, 0, 0)));
        var reeds = new TerrainPlants { models = [new Model()], count = 40, radius = 16, steepest = 70, onShores = true };
        Assert.NotEmpty(reeds.Grow(ground, 0));
        // Shore plants may stand from 0.6 under the surface to 0.1 above it.
        Assert.All(reeds.Grow(ground, 0), reed => Assert.InRange(reed.Position.Y, -3.1f, -2.4f));
    }

    /// <summary>
    /// This lake lies higher than the land around it, with its surface at 1 + 1.5 = 2.5, so the
    /// terrain has to raise a bank to hold the water.
    /// </summary>
    [Fact]
    public void No_lake_runs_out()
    {
        var ground = new Terrain
        {
            size = new Vector2(80, 80),
            hills = 1,
            rim = 0,
            shapes = [new() { kind = TerrainShapeKind.Lake, at = [default], radius = 8, soft = 4, height = 1, depth = 1.5f }]
        };
        // Goes once around at 14 from the middle, which is 2 beyond radius and soft edge together.
        // A single spot at or below 2.5 would let the water out.
        for (var angle = 0f; angle < MathF.Tau; angle += 0.1f)
            Assert.True(ground.HeightAt(MathF.Cos(angle) * 14, MathF.Sin(angle) * 14) > 2.5f);
        // Further out the land is low again: the bank is a ring, and the land as a whole is not
        // lifted.
        Assert.True(ground.HeightAt(35, 0) < 2);
    }

    /// <summary>
    /// The crystal is 8 wide and stands at x = 11, so its footing spans 7 to 15 and crosses both
    /// the shore and the bank. Levelling all of that to one low height would open the bank.
    /// </summary>
    [Fact]
    public void What_stands_in_a_lake_digs_no_way_out_for_it()
    {
        Open(
            ("Crystal", """
                definition Model
                shapes:
                  - { kind: Box, size: 8 1 8 }
                """),
            ("Tarn", """
                definition Terrain
                size: 80 80
                hills: 0
                rim: 0
                places: [@Crystals]
                shapes:
                  - { kind: Lake, at: [0 0], radius: 8, soft: 4, height: 1, depth: 1.5 }
                """),
            ("Crystals", """
                template
                + OnGround
                  terrain: @Tarn
                > Crystal
                  at: 11 0 0
                  + Footing
                  + ModelView
                    model: @Crystal
                """));
        var ground = Assets.Load<Terrain>("Tarn")!;
        // Follows the bank at x = 14.5, still under the footing, and on past the footing's ends at
        // z = -4 and 4. The surface is at 2.5, as the bed is at 1 and the depth is 1.5.
        for (var z = -6f; z <= 6; z++)
            Assert.True(ground.HeightAt(14.5f, z) > 2.5f);
    }

    /// <summary>
    /// The three lines differ in their trunk alone: trees 0.3, flowers none, boulders 0.6. What has
    /// a trunk needs room from others with one, while a flower may stand close to a tree.
    /// </summary>
    [Fact]
    public void No_tree_grows_out_of_a_boulder()
    {
        TerrainPlants Kind(float trunk) => new() { models = [new Model()], count = 60, trunk = trunk, steepest = 90 };
        var ground = new Terrain { size = new Vector2(40, 40), plants = [Kind(0.3f), Kind(0), Kind(0.6f)] };
        var (trees, flowers, boulders) = (ground.plants[0].Grow(ground, 0), ground.plants[1].Grow(ground, 1), ground.plants[2].Grow(ground, 2));
        // The smallest distance between any tree and any of the others, measured flat so that a
        // slope does not add to it.
        float Nearest(IReadOnlyList<PlantPlace> others) =>
            others.Min(other => trees.Min(tree => Vector2.Distance(new(tree.Position.X, tree.Position.Z), new(other.Position.X, other.Position.Z))));
        // The flowers show that 2.4 is not simply the spacing between all plants; without them the
        // check on boulders could pass on a sparse land.
        Assert.True(Nearest(flowers) < 2.4f);
        Assert.True(Nearest(boulders) >= 2.4f);
    }

    /// <summary>
    /// Rubble and Bones are the same box at the same fixed scale. Rubble is coloured with `stone`
    /// and Bones is not, so that has to be what tells stones from other things.
    /// </summary>
    [Fact]
    public void Only_stones_lie_on_stones()
    {
        Open(("Bones", """
            definition Model
            shapes:
              - { kind: Box }
            """), ("Rubble", """
            definition Model
            colours: [stone #808080]
            shapes:
              - { kind: Box, colour: stone }
            """), ("Waste", """
            definition Terrain
            size: 40 40
            rim: 0
            plants:
              - { models: [@Rubble], count: 60, scale: 1 1 }
              - { models: [@Rubble], count: 60, scale: 1 1 }
              - { models: [@Bones], count: 60, scale: 1 1 }
            """));
        var ground = Assets.Load<Terrain>("Waste")!;
        var places = ground.plants.Select((plants, i) => plants.Grow(ground, i).Select(plant => new Vector2(plant.Position.X, plant.Position.Z)).ToList()).ToList();
        // The smallest distance from a plant of the given line to one of the first line, which is
        // rubble.
        float Nearest(int kind) => places[kind].Min(place => places[0].Min(stone => Vector2.Distance(place, stone)));
        // The second line of rubble may come within 0.5 of the first, while bones keep more than
        // 0.6 away.
        Assert.True(Nearest(1) < 0.5f);
        Assert.True(Nearest(2) > 0.6f);
    }

    /// <summary>
    /// Four lines on level land with one steep mound: one seeks walls, two seek trees, and the
    /// third is the trees themselves.
    /// </summary>
    [Fact]
    public void What_seeks_company_stands_at_the_feet_of_walls_and_trees()
    {
        TerrainPlants Kind(PlantCompany beside, float trunk = 0) =>
            new() { models = [new Model()], count = 40, apart = 0.2f, steepest = 90, beside = beside, trunk = trunk, tag = "Tree" };
        var ground = new Terrain
        {
            size = new Vector2(90, 90),
            hills = 0,
            rim = 0,
            shapes = [new() { kind = TerrainShapeKind.Mound, at = [default], radius = 8, soft = 4, height = 12 }],
            plants = [Kind(PlantCompany.Walls), Kind(PlantCompany.Trees), Kind(PlantCompany.None, trunk: 0.3f), Kind(PlantCompany.Trees)],
        };
        var grown = ground.plants.Select((plants, i) => plants.Grow(ground, i).Select(plant => new Vector2(plant.Position.X, plant.Position.Z)).ToList()).ToList();
        // The second line finds no company, because the trees come after it, and the fourth, which
        // follows them, gets its full count. The first line also has the tag Tree but no trunk,
        // and it does not serve as company for the second.
        Assert.Equal([40, 0, 40, 40], grown.Select(places => places.Count));
        // The mound falls from radius 8 to 8 + 4 = 12, so its foot is near 12 and the stones lie
        // around that.
        Assert.All(grown[0], stone => Assert.InRange(stone.Length(), 10, 15));
        // A fern stands beside its nearest tree: no closer than 0.3, so not inside the trunk, and
        // no farther than 2.5.
        Assert.All(grown[3], fern => Assert.InRange(grown[2].Min(tree => Vector2.Distance(tree, fern)), 0.3f, 2.5f));
    }

    /// <summary>
    /// The posts crowd one corner, the first tufts are spread over the land, and the last line has
    /// to fill what these two leave open.
    /// </summary>
    [Fact]
    public void Where_a_land_is_bare_something_stands_but_not_on_its_ways()
    {
        Open(
            ("Post", """
                definition Model
                shapes:
                  - { kind: Box, at: 0 1 0, size: 0.2 2 0.2 }
                """),
            ("Tuft", """
                definition Model
                shapes:
                  - { kind: Box, size: 0.3 0.2 0.3 }
                """),
            ("Meadow", """
                definition Terrain
                size: 80 80
                hills: 0
                rim: 0
                shapes:
                  - { kind: Path, at: [-40 20, 40 20], radius: 1.5 }
                plants:
                  - { models: [@Post], count: 200, at: -20 -10, radius: 14, apart: 1.5 }
                  - { models: [@Tuft], count: 200 }
                  - { models: [@Tuft], beside: Gaps, count: 400, apart: 0.4 }
                """));
        var meadow = Assets.Load<Terrain>("Meadow")!;
        var (posts, filling) = (meadow.plants[0].Grow(meadow, 0), meadow.plants[2].Grow(meadow, 2));
        // Filling keeps off the way, which reaches 1.5 to each side of z = 20, and stays more than
        // 1.2 from every post.
        Assert.All(filling, tuft => Assert.True(Math.Abs(tuft.Position.Z - 20) > 1.5f && posts.All(post => Vector3.Distance(post.Position, tuft.Position) > 1.2f)));
        // Tries 20 spots, 10 apart, to the right of the posts, whose circle ends at x = -20 + 14 =
        // -6. Each spot needs some filling within 12, so no large part of the land stays empty.
        for (var x = 0; x <= 30; x += 10)
        {
            for (var z = -30; z <= 10; z += 10)
                Assert.Contains(filling, tuft => Vector2.Distance(new Vector2(tuft.Position.X, tuft.Position.Z), new Vector2(x, z)) < 12);
        }
    }

    /// <summary>
    /// A path with a single point is a round yard, here 12 in radius, and a narrow way runs through
    /// it. Gaps and LastGaps are compared on the same land.
    /// </summary>
    [Fact]
    public void Only_what_comes_last_stands_on_a_wide_yard()
    {
        Open(
            ("Tuft", """
                definition Model
                shapes:
                  - { kind: Box, size: 0.3 0.2 0.3 }
                """),
            ("Camp", """
                definition Terrain
                size: 60 60
                hills: 0
                rim: 0
                rimWidth: 0
                shapes:
                  - { kind: Path, at: [0 0], radius: 12 }
                  - { kind: Path, at: [-30 0, 30 0], radius: 1.5 }
                plants:
                  - { models: [@Tuft], onFlats: true, beside: Gaps, count: 100, apart: 0.4 }
                  - { models: [@Tuft], onFlats: true, beside: LastGaps, count: 200, apart: 0.4 }
                """));
        var camp = Assets.Load<Terrain>("Camp")!;
        var (before, last) = (camp.plants[0].Grow(camp, 0), camp.plants[1].Grow(camp, 1));
        Assert.NotEmpty(before);
        // The first filling treats the yard as it would a way and stays off it, apart from a
        // margin of 1 at the edge.
        Assert.DoesNotContain(before, tuft => tuft.Position.Length() < 11);
        Assert.Contains(last, tuft => tuft.Position.Length() < 9);
        // The last filling may use the yard but still keeps clear of the narrow way, even where
        // that crosses the yard.
        Assert.All(last, tuft => Assert.True(Math.Abs(tuft.Position.Z) > 1.5f));
    }

    /// <summary>
    /// Takes the rock's shape from the model and its place from the instance, because OnGround
    /// moves the instance and not the mesh.
    /// </summary>
    [Fact]
    public void Rocks_on_a_slope_show_nothing_of_their_undersides()
    {
        Open(
            ("Stone", """
                definition Model
                shapes:
                  - { kind: Rock, breaks: 12, size: 3 2 3 }
                """),
            ("Slope", """
                definition Terrain
                size: 60 60
                hills: 0
                rim: 0
                shapes:
                  - { kind: Mound, at: [0 0], radius: 0, soft: 25, height: 14 }
                """),
            ("Hillside", """
                template
                + OnGround
                  terrain: @Slope
                > Stone
                  at: 12 0 0
                  + ModelView
                    model: @Stone
                """));
        var (ground, stone, mesh) = (Assets.Load<Terrain>("Slope")!, Assets.Instantiate("Hillside")!.Transform.Children[0], Assets.Load<Model>("Stone")!.Mesh);
        // Picks corners in the lower half whose normal points down by more than about 17 degrees,
        // and brings them into the world to compare them with the ground.
        var under = mesh.Vertices.Take(mesh.VertexCount).Where(corner => corner.Position.Y < 0 && corner.Normal.Y < -0.3f).Select(corner => stone.ToWorld(corner.Position)).ToList();
        Assert.NotEmpty(under);
        Assert.All(under, corner => Assert.True(corner.Y < ground.HeightAt(corner.X, corner.Z)));
        // At least one corner stands more than 0.4 above the ground. Without this, a rock sunk out
        // of sight would pass.
        Assert.Contains(mesh.Vertices.Take(mesh.VertexCount), corner => stone.ToWorld(corner.Position) is var place && place.Y > ground.HeightAt(place.X, place.Z) + 0.4f);
    }

    /// <summary>However small the stone is, and on whichever side of it a box would have room left.</summary>
    [Fact]
    public void Grass_grows_around_a_stone_and_not_through_it()
    {
        const int drawn = 3;
        Open(
            ("Slab", """
                definition Model
                shapes:
                  - { kind: Rock, isSlab: true, breaks: 9, at: 0 0 0, size: 4 0.8 1.2, turn: 0 40 0 }
                """),
            ("Blade", """
                definition Model
                sway: 0.3
                shapes:
                  - { kind: Box, at: 0 0.3 0, size: 0.04 0.6 0.04, colour: green }
                """),
            ("Turf", """
                definition Terrain
                size: 60 60
                hills: 0
                rim: 0
                rimWidth: 0
                plants:
                  - { models: [@Slab], at: 0 0, radius: 0.1, count: 1, visible: 40 }
                  - { models: [@Blade], at: 0 0, radius: 3, count: 300, apart: 0.1, visible: 40 }
                """));
        var ground = Assets.Load<Terrain>("Turf")!;
        // Both calls of Single also check that the one stone was really placed, in one field.
        var place = new PlantFields(new GroundMap(ground), ground.plants[0]).Make(0).Single().Plants.Single().Place;
        var stone = new GameObject("Stone") { Layer = drawn };
        // The stone is rebuilt as an object with a collider from the parts of its drawn matrix, so
        // rays can test the same shape that the grass has to avoid.
        Matrix4x4.Decompose(place, out var scale, out var turn, out var at);
        (stone.Transform.Position, stone.Transform.Rotation, stone.Transform.LocalScale) = (at, turn, scale);
        stone.Add<MeshCollider>().Mesh = ground.plants[0].models[0].Mesh;
        var blades = new PlantFields(new GroundMap(ground), ground.plants[1]).Make(1).SelectMany(field => field.Plants).Select(blade => blade.Place.Translation).ToList();
        // Each ray starts 9 above a blade's foot and ends 0.15 above it. A hit means the stone
        // covers the blade by more than that; shallower overlap at the rim is allowed. The mask
        // lets rays meet the stone's layer alone.
        Assert.DoesNotContain(blades, blade => Physics.Raycast(blade + Vector3.UnitY * 9, -Vector3.UnitY, 9 - 0.15f, out _, 1 << drawn));
        // The slab is 4 long but 1.2 wide. A blade within 1.2 of its middle can only stand beside
        // its long side, so clearing a circle of radius 2 around the stone would fail here.
        Assert.Contains(blades, blade => Vector3.Distance(blade, at) < 1.2f);
        Assert.True(blades.Count > 100);
    }

    /// <summary>
    /// Compares two colliders: the rock's drawn mesh, on a layer of its own, and the terrain's,
    /// which has to include the bedrock. The two cases are a rock that tilts with the slope and a
    /// landmark that does not.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_rock_on_a_slope_is_solid_where_it_is_drawn(bool rises)
    {
        const int drawn = 3;
        Open(
            ("Bed", "definition Model\nshapes:\n  - { kind: Rock, isSlab: true, breaks: 12, at: 0 0.8 0, size: 6 2.4 4 }"),
            ("Slope", $$"""
                definition Terrain
                size: 60 60
                hills: 0
                rim: 0
                rimWidth: 0
                shapes:
                  - { kind: Mound, at: [0 0], radius: 0, soft: 25, height: 10 }
                plants:
                  - { models: [@Bed], isBedrock: true, isLandmark: {{(rises ? "no" : "yes")}}, at: 12 0, radius: 1, count: 1, trunk: 1.2, steepest: 50 }
                """));
        var ground = Assets.Load<Terrain>("Slope")!;
        var place = new PlantFields(new GroundMap(ground), ground.plants[0]).Make(0).Single().Plants.Single().Place;
        // M12 and M32 are the heights that the rock's x and z axes gain. Both are zero when it
        // stands upright, so their length measures the tilt.
        Assert.Equal(rises, new Vector2(place.M12, place.M32).Length() > 0.1f); // landmarks stand as they would on level ground
        new GameObject("Ground").Add<TerrainCollider>().Terrain = ground;
        var stone = new GameObject("Stone") { Layer = drawn };
        var at = place.Translation;
        stone.Transform.Position = at;
        // The matrix goes into the mesh without its translation, because the object already stands
        // at that position and would otherwise be moved twice.
        stone.Add<MeshCollider>().Mesh = ground.plants[0].models[0].Mesh.Shaped(place with { Translation = Vector3.Zero });
        var seen = 0;
        // Covers 21 by 21 points around the rock. Rays start 20 above its position and reach 20
        // below it.
        for (var x = -5f; x <= 5; x += 0.5f)
        {
            for (var z = -5f; z <= 5; z += 0.5f)
            {
                var above = at + new Vector3(x, 20, z);
                var top = ground.HeightAt(above.X, above.Z);
                // The expected height is the ground's, or the rock's where it comes out higher.
                // `seen` counts the latter.
                if (Physics.Raycast(above, -Vector3.UnitY, 40, out var found, 1 << drawn) && found.Point.Y > top)
                    (top, seen) = (found.Point.Y, seen + 1);
                // The inverted mask leaves out the drawn rock, so what answers here is the terrain
                // collider by itself.
                Assert.True(Physics.Raycast(above, -Vector3.UnitY, 40, out var solid, ~(1 << drawn)));
                Assert.Equal(top, solid.Point.Y, 0.05f);
            }
        }
        // The rock must show at more than 20 points; otherwise this would have compared bare
        // ground with itself.
        Assert.True(seen > 20);
    }

    /// <summary>
    /// The line that fills gaps comes first here, though it depends on what the others leave free.
    /// It is also asked first, before this test has grown any other line.
    /// </summary>
    [Fact]
    public void What_fills_a_bare_land_can_stand_before_the_rest_in_its_file()
    {
        Open(
            ("Stone", """
                definition Model
                shapes:
                  - { kind: Box, size: 0.6 0.6 0.6 }
                """),
            ("Meadow", """
                definition Terrain
                size: 80 80
                hills: 0
                rim: 0
                plants:
                  - { models: [@Stone], beside: Gaps, count: 20, apart: 3, trunk: 0.3 }
                  - { models: [@Stone], beside: OpenLand, count: 10, apart: 5 }
                  - { models: [@Stone], count: 10, apart: 5, trunk: 0.3 }
                """));
        var meadow = Assets.Load<Terrain>("Meadow")!;
        Assert.All(Enumerable.Range(0, 3), line => Assert.NotEmpty(meadow.plants[line].Grow(meadow, line)));
    }

    /// <summary>
    /// The count is 40 in drifts of 10, so about four drifts are expected, with three long jumps
    /// between them.
    /// </summary>
    [Fact]
    public void Plants_of_a_drift_stand_together()
    {
        Open(("Reeds", """
            definition Model
            shapes:
              - { kind: Box }
            """), ("Shore", """
            definition Terrain
            size: 300 300
            plants:
              - { models: [@Reeds], count: 40, drift: 10, apart: 0.3, steepest: 90 }
            """));
        var terrain = Assets.Load<Terrain>("Shore")!;
        var grown = terrain.plants[0].Grow(terrain, 0).Select(plant => plant.Position).ToList();
        // Pairs each plant with the one grown before it and counts steps longer than 10. This
        // relies on Grow returning the plants drift by drift; in a mixed order nearly every step
        // would be long.
        var apart = grown.Skip(1).Zip(grown, Vector3.Distance).Count(distance => distance > 10);
        Assert.InRange(apart, 2, 8);
    }

    /// <summary>
    /// Trees in a group stand about 3 apart, and different groups are to be at least 6 apart. The
    /// groups are found again from the positions alone.
    /// </summary>
    [Fact]
    public void Between_groups_of_trees_the_land_is_open()
    {
        const float apart = 3, between = 6;
        var ground = new Terrain
        {
            size = new Vector2(200, 200),
            hills = 0,
            rim = 0,
            plants = [new() { models = [new Model()], count = 60, apart = apart, inGroups = true, trunk = 0.2f, tag = "Tree" }],
        };
        var left = ground.plants[0].Grow(ground, 0).Select(tree => new Vector2(tree.Position.X, tree.Position.Z)).ToList();
        Assert.Equal(60, left.Count);
        var groups = new List<int>();
        // Takes the first remaining tree and gathers everything linked to it by steps shorter than
        // 6. `group` grows while the inner loop runs, so newly found trees are searched from as
        // well. Groups that stood closer than 6 would be merged into one.
        while (left.Count > 0)
        {
            var group = new List<Vector2> { left[0] };
            left.RemoveAt(0);
            for (var i = 0; i < group.Count; i++)
            {
                group.AddRange(left.Where(tree => Vector2.Distance(tree, group[i]) < between));
                left.RemoveAll(group.Contains);
            }
            groups.Add(group.Count);
        }
        // Groups are found in the order in which they were grown, so the last one found can be the
        // remainder and may be smaller than 4.
        Assert.All(groups.SkipLast(1), size => Assert.InRange(size, 4, 12)); // the last has what is left
    }

    /// <summary>
    /// The tree's box is 4 wide, which makes its crown 2 in radius at scale 1. Scales run from 0.5
    /// to 2.
    /// </summary>
    [Fact]
    public void Young_trees_stand_around_an_old_one_with_touching_crowns()
    {
        const float crown = 2;
        Open(("Tree", """
            definition Model
            shapes:
              - { kind: Box, at: 0 3 0, size: 4 6 4 }
            """), ("Wood", """
            definition Terrain
            size: 200 200
            hills: 0
            rim: 0
            plants:
              - { models: [@Tree], count: 60, inGroups: true, apart: 4, trunk: 0.2, tag: Tree, scale: 0.5 2 }
            """));
        var terrain = Assets.Load<Terrain>("Wood")!;
        var trees = terrain.plants[0].Grow(terrain, 0);
        // Crowns touch when the distance is less than both radii together: an old tree of scale 2
        // and a young one of 0.5 touch below 2 * 2.5 = 5. A tree does not count as touching
        // itself.
        bool Touch(PlantPlace one, PlantPlace other) => one != other && Vector3.Distance(one.Position, other.Position) < crown * (one.Scale + other.Scale);
        Assert.All(trees, tree => Assert.Contains(trees, other => Touch(tree, other)));
        var old = trees.Where(tree => tree.Scale > 1.6f).ToList();
        // Integer division makes this 8 to 16, which fits one old tree for every 4 to 7 trees.
        Assert.InRange(old.Count, 60 / 7, 60 / 4 + 1);
        Assert.All(old, tree => Assert.DoesNotContain(old, other => Touch(tree, other)));
    }

    /// <summary>
    /// Bushes and grass use the same rule and count and differ in their model: the bush is 2 high,
    /// the grass 0.4. Their order at the edge therefore has to come from the model.
    /// </summary>
    [Fact]
    public void A_wood_ends_with_young_trees_then_bushes_then_grass()
    {
        Open(("Tree", """
            definition Model
            shapes:
              - { kind: Box, at: 0 3 0, size: 2 6 2 }
            """), ("Bush", """
            definition Model
            shapes:
              - { kind: Box, at: 0 1 0, size: 1 2 1 }
            """), ("Grass", """
            definition Model
            shapes:
              - { kind: Box, at: 0 0.2 0, size: 0.1 0.4 0.1 }
            """), ("Wood", """
            definition Terrain
            size: 200 200
            hills: 0
            rim: 0
            plants:
              - { models: [@Tree], count: 60, hasGlades: true, at: 0 0, radius: 22, apart: 3, trunk: 0.2, tag: Tree, scale: 1 1 }
              - { models: [@Bush], count: 60, beside: WoodEdges, apart: 0.2, scale: 1 1 }
              - { models: [@Grass], count: 60, beside: WoodEdges, apart: 0.2, scale: 1 1 }
            """));
        var terrain = Assets.Load<Terrain>("Wood")!;
        var grown = terrain.plants.Select((plants, i) => plants.Grow(terrain, i)).ToList();
        float ToWood(PlantPlace plant) => grown[0].Min(tree => Vector3.Distance(tree.Position, plant.Position));
        // Counts the tree itself too, which adds one to both averages below and cancels out.
        int Neighbours(PlantPlace tree) => grown[0].Count(other => Vector3.Distance(tree.Position, other.Position) < 8);
        var byAge = grown[0].OrderBy(tree => tree.Scale).ToList();
        // A small scale stands for a young tree. The 15 smallest have on average over 2 fewer
        // neighbours within 8 than the 15 largest, so the young ones are where the wood thins out.
        Assert.True(byAge.Take(15).Average(Neighbours) < byAge.TakeLast(15).Average(Neighbours) - 2);
        // Each bush is measured to its nearest tree: not inside a trunk, and not far out in the
        // open.
        Assert.All(grown[1], bush => Assert.InRange(ToWood(bush), 0.5f, 6));
        Assert.True(grown[1].Average(ToWood) < grown[2].Average(ToWood) - 0.7f);
    }

    /// <summary>
    /// Wood is centred at x = -30 and Ash at x = 30, so the border lies near x = 0 and a plant's x
    /// tells which part it stands in.
    /// </summary>
    [Fact]
    public void Each_part_of_a_land_has_its_own_plants()
    {
        TerrainPlants Kind(string region, float border = 0, bool onBarren = false) =>
            new() { models = [new Model()], count = 6, steepest = 90, apart = 0.5f, regions = [region], border = border, onBarren = onBarren };
        var ground = new Terrain
        {
            size = new Vector2(120, 60),
            rim = 0,
            regions = [new() { name = "Wood", at = [new(-30, 0)] }, new() { name = "Ash", at = [new(30, 0)], isBarren = true }],
            plants = [Kind("Wood"), Kind("Wood", border: 8), Kind("Ash"), Kind("Ash", onBarren: true)],
        };
        var x = ground.plants.Select((plants, i) => plants.Grow(ground, i).Select(plant => plant.Position.X).ToList()).ToList();
        const float stray = 8; // of the border
        // The third line gets none: Ash is barren and the line is not marked as growing there. The
        // fourth differs by that mark alone and gets all six.
        Assert.Equal([6, 6, 0, 6], x.Select(places => places.Count));
        Assert.True(x[0].Max() < stray);
        // Plants of the border keep within 8 of it on their own side, plus the 8 by which the
        // border may stray: -16 to 0.
        Assert.InRange(x[1].Min(), -8 - stray, 0);
        Assert.True(x[3].Min() > -stray);
        var stones = new TerrainPlants { models = [new Model(), new Model()], hasBareForms = true, onBarren = true, count = 40, steepest = 90, apart = 0.5f };
        // Reduces the stones to pairs of side and model, leaving out those near the border, where
        // the side is uncertain. Just two pairs may remain: model 0 in the wood and model 1 on
        // barren ground.
        var forms = stones.Grow(ground, 0).Where(stone => Math.Abs(stone.Position.X) > stray).Select(stone => (stone.Position.X > 0, stone.Model)).Distinct();
        Assert.Equal([(false, 0), (true, 1)], forms.Order());
        // The share of the wood goes from 1 over 0.5 at the middle to 0, and at 20 from the border
        // it has fully settled on either side.
        Assert.Equal((1, 0.5f, 0),
            (ground.RegionShareAt(new(-20, 0), "Wood", 5), ground.RegionShareAt(default, "Wood", 5), ground.RegionShareAt(new(20, 0), "Wood", 5)));
    }
}
