/*
 * Checks the meshes that models build from their shapes, and the bones that views of them share.
 * Most tests make a model in memory, add shapes and read its mesh, as it is or in its near, middle
 * and far forms; the others load the game's own models and compare sizes and counts of indices.
 * Volume and See do the geometry: the first shows whether faces look outward, the second what an
 * eye would see. Shapes are added before a mesh is first asked for.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

public sealed class ModelTests : EngineTest
{
    [Fact]
    public void All_solids_look_outward_also_on_the_other_side()
    {
        // Tubes run up, and also back along Z to a point or a blunt end; the two sheets go round
        // their outlines in opposite directions. Each must come out facing outward.
        ModelShape[] shapes =
        [
            new() { kind = ShapeKind.Box, size = new Vector3(1, 2, 1), taper = new Vector2(0.5f, 0.5f) },
            new() { kind = ShapeKind.Box, bevel = 0.1f },
            new() { kind = ShapeKind.Ball, detail = 2 },
            new() { kind = ShapeKind.Tube, rings = [Ring.Parse("0 0 0 1", null), Ring.Parse("0 2 0 0.5", null)] },
            new() { kind = ShapeKind.Tube, rings = [Ring.Parse("0 0 2 1", null), Ring.Parse("0 0 -1 0", null)] },
            new() { kind = ShapeKind.Tube, tufts = 0.3f, rings = [Ring.Parse("0 0 2 1", null), Ring.Parse("0 0 1 1", null), Ring.Parse("0 0 -1 0.5", null)] },
            new() { kind = ShapeKind.Tube, sleek = true, rings = [Ring.Parse("0 0 2 1", null), Ring.Parse("0 0 1 1", null), Ring.Parse("0 0 -1 0.5", null)] },
            new() { kind = ShapeKind.Sheet, outline = [new(0, 0), new(1, 0), new(0, 1)] },
            new() { kind = ShapeKind.Sheet, sharp = true, outline = [new(0, 0), new(0, 1), new(1, 0)] },
            new() { kind = ShapeKind.Rock },
            new() { kind = ShapeKind.Leaves, leaves = 0 },
        ];
        // The pair puts a mirrored copy at X -5, so the sign of X tells the two apart. Mirroring
        // turns faces inside out unless their corners change order, which would make that copy's
        // volume negative.
        foreach (var shape in shapes)
        {
            (shape.at, shape.pair, shape.turn) = (new Vector3(5, 0, 0), true, new Vector3(20, 30, 40));
            var model = Definition.Make<Model>("solid");
            model.shapes.Add(shape);
            Assert.True(Volume(model.Mesh, right: true) > 0.01f, $"{shape.kind}");
            Assert.Equal(Volume(model.Mesh, right: true), Volume(model.Mesh, right: false), 0.01f);
        }
    }

    [Fact]
    public void A_bed_of_rock_reaches_deep_into_the_ground_and_stays_as_it_is_above()
    {
        foreach (var height in new[] { -0.3f, 0.9f, 1.6f })
        {
            var (loose, bed) = (Make(height, isSmall: true), Make(height, isSmall: false));
            // The tops agree, so what a bed adds goes down: its foot lies below -2.5 where that of
            // a loose rock stays above -1.2.
            Assert.Equal(loose.Centre.Y + loose.HalfSize.Y, bed.Centre.Y + bed.HalfSize.Y, 0.03f);
            Assert.True(loose.Centre.Y - loose.HalfSize.Y > -1.2f);
            Assert.True(bed.Centre.Y - bed.HalfSize.Y < -2.5f);
        }
        Assert.Equal(Make(5, isSmall: true).HalfSize.Y, Make(5, isSmall: false).HalfSize.Y, 0.01f); // it lies on others

        static Mesh Make(float height, bool isSmall)
        {
            var model = Definition.Make<Model>("rock");
            model.shapes.Add(new ModelShape { kind = ShapeKind.Rock, isSlab = true, isSmall = isSmall, at = new Vector3(0, height, 0), size = new Vector3(2, 0.8f, 2), turn = new Vector3(-20, 30, 5) });
            return model.Mesh;
        }
    }

    [Fact]
    public void However_a_rock_breaks_each_of_its_corners_has_a_place_and_looks_outward()
    {
        // The remainder by 3 takes slabs, split rocks and plain ones in turn, with 7 to 14 breaks,
        // widths from 0.3 to 2.7 and heights from 0.3 to 4.3.
        for (var i = 0; i < 400; i++)
        {
            var model = Definition.Make<Model>("rock");
            model.shapes.Add(new ModelShape { kind = ShapeKind.Rock, isSlab = i % 3 == 0, isSplit = i % 3 == 1, breaks = 7 + i % 8, size = new Vector3(0.3f + i % 7 * 0.4f, 0.3f + i * 0.01f, 1) });
            foreach (var mesh in new[] { model.Mesh, model.NearMesh, model.FarMesh })
            {
                // Vertices may have room to spare, so the slice ends at the count. A corner whose
                // faces have shrunk to nothing would have no normal of length 1.
                Assert.All(mesh.Vertices[..mesh.VertexCount], corner => Assert.Equal(1, corner.Normal.Length(), 0.01f));
                // The rock lies across X = 0, where neither half is closed by itself, so both are
                // summed.
                Assert.True(Volume(mesh, right: true) + Volume(mesh, right: false) > 0);
            }
        }
    }

    [Fact]
    public void Tubes_that_turn_back_into_themselves_are_pots()
    {
        // The rings go up outside, in over the rim and down again inside to 0.2, which leaves a
        // floor.
        var pot = Definition.Make<Model>("pot");
        pot.shapes.Add(
            new() { kind = ShapeKind.Tube, rings = [.. new[] { "0 0 0 1", "0 1 0 1", "0 1 0 0.8", "0 0.2 0 0.8" }.Select(ring => Ring.Parse(ring, null))] });
        var area = 4 * MathF.Sin(MathF.Tau / 8); // of eight corners on a circle
        // The hollow is 0.8 as wide both ways and 0.8 deep, so 0.512 of the full block of 2.83 is
        // missing and about 1.38 is left.
        Assert.Equal(area * (1 - 0.8f * 0.8f * 0.8f), Volume(pot.Mesh, right: true) + Volume(pot.Mesh, right: false), 0.01f);
    }

    [Fact]
    public void Fur_covers_a_body_on_all_sides_dark_above_and_light_below()
    {
        var beast = Definition.Make<Model>("beast");
        beast.shapes.Add(new()
        {
            kind = ShapeKind.Tube,
            sides = 10,
            tufts = 0.3f,
            colour = "#808080",
            top = "#000000",
            below = "#ffffff",
            mottle = 0,
            rings = [.. new[] { "0 0 -1 0", "0 0 -0.8 0.4", "0 0 0 0.5", "0 0 0.8 0.4", "0 0 1 0.1" }.Select(ring => Ring.Parse(ring, null))],
        });
        foreach (var mesh in new[] { beast.Mesh, beast.FarMesh }) // with ten sides and with five
        {
            for (var i = 0; i < 200; i++)
            {
                // A turn of 2.4 radians each time spreads the eyes around the body while they move
                // along it from -0.8 to 0.8. Each stands 3 m off and looks straight at the axis.
                var (aside, up) = MathF.SinCos(i * 2.4f);
                var from = new Vector3(aside * 3, up * 3, i / 125f - 0.8f);
                var seen = See(mesh, from, -new Vector3(aside, up, 0));
                Assert.True(seen is not null, $"a hole at {from}");
                // Seen from above it must be dark and from below light; at the sides, with up
                // between -0.8 and 0.8, any brightness will do.
                Assert.True(up > 0.8f ? seen < 100 : up > -0.8f || seen > 150, $"{seen} at {from}");
            }
        }
    }

    // How bright the nearest face that looks to the eye is there.
    private static int? See(Mesh mesh, Vector3 eye, Vector3 way)
    {
        var (nearest, bright) = (float.MaxValue, (int?)null);
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var corner = mesh.Vertices[mesh.Indices[i]];
            // Corners are taken relative to the eye, so that the ray starts at zero.
            var (a, b, c) = (corner.Position - eye, mesh.Vertices[mesh.Indices[i + 1]].Position - eye, mesh.Vertices[mesh.Indices[i + 2]].Position - eye);
            var normal = Vector3.Cross(b - a, c - a);
            // How far along the ray the face's plane is met. For a ray parallel to the plane this
            // is infinite or not a number, and the comparisons below turn both down.
            var far = Vector3.Dot(a, normal) / Vector3.Dot(way, normal);
            // The ray passes the three edges on the same side. The little slack keeps a ray along
            // a shared edge from slipping between two faces.
            var isInside = Vector3.Dot(Vector3.Cross(a, b), way) <= 1e-6f && Vector3.Dot(Vector3.Cross(b, c), way) <= 1e-6f && Vector3.Dot(Vector3.Cross(c, a), way) <= 1e-6f;
            // The corner's own normal decides whether the face looks to the eye. Brightness is the
            // mean red of the three corners; null remains if nothing is hit.
            if (Vector3.Dot(corner.Normal, way) < 0 && isInside && far > 0 && far < nearest)
                (nearest, bright) = (far, Enumerable.Range(i, 3).Sum(at => (int)(mesh.Vertices[mesh.Indices[at]].Colour & 255)) / 3);
        }
        return bright;
    }

    [Fact]
    public void A_leg_grows_out_of_a_body_without_a_seam()
    {
        var beast = Definition.Make<Model>("beast");
        beast.shapes.Add(new() { kind = ShapeKind.Tube, sleek = true, sides = 60, mottle = 0, colour = "#c00000", rings = [.. Enumerable.Range(0, 30).Select(i => new Ring(new Vector3(0, 0, 0.05f * i - 0.75f), 0.3f, 0.3f, null))] });
        beast.shapes.Add(new() { kind = ShapeKind.Tube, sleek = true, pair = true, sides = 40, mottle = 0, colour = "#0000c0", rings = [.. Enumerable.Range(0, 30).Select(i => new Ring(new Vector3(0.15f, -0.04f * i, 0), 0.1f, 0.1f, null))] });
        // The ends of body and leg are left out, since there the surface turns sharply without any
        // seam.
        var corners = beast.Mesh.Vertices[..beast.Mesh.VertexCount].Where(corner => MathF.Abs(corner.Position.Z) < 0.3f && corner.Position.Y > -0.8f).ToArray();
        foreach (var one in corners)
        {
            foreach (var other in corners.Where(other => Vector3.Distance(one.Position, other.Position) < 0.012f))
            {
                // Corners within 12 mm of each other may differ by about 37 degrees at most, and
                // by 50 in red.
                Assert.True(Vector3.Dot(one.Normal, other.Normal) > 0.8f);
                Assert.Equal(Red(one), Red(other), 50f);
            }
        }
        // The body's red is 192 and the leg's 0. Both must still occur, so blending at the joint
        // has not washed out either colour.
        Assert.Equal((0, 192), (corners.Min(Red), corners.Max(Red)));

        static float Red(MeshVertex corner) => (byte)corner.Colour;
    }

    [Fact]
    public void A_branch_belongs_to_the_leaves_at_its_end_and_a_trunk_to_none()
    {
        // The trunk leans to -1 2 0, right into the second crown, and still must belong to none.
        // The branches end just short of the crowns.
        var tree = Definition.Make<Model>("tree");
        tree.shapes.Add(new() { kind = ShapeKind.Tube, rings = [Ring.Parse("0 0 0 0.2", null), Ring.Parse("-1 2 0 0.1", null)] });
        tree.shapes.Add(new() { kind = ShapeKind.Tube, rings = [Ring.Parse("0 1 0 0.1", null), Ring.Parse("0.9 2 0 0.05", null)], copies = 2, spin = new(0, 180, 0) });
        tree.shapes.Add(new() { kind = ShapeKind.Leaves, at = new(1, 2, 0), copies = 2, spin = new(0, 180, 0) });
        var marks = tree.Mesh.Vertices[..tree.Mesh.VertexCount].GroupBy(corner => (byte)(corner.Blend % MeshVertex.Cut)).ToDictionary(group => group.Key, group => group.Average(corner => corner.Position.X));
        // Mark 0 is the trunk, 2 and 3 are the two crowns, and their branches have 32 more: 34 and
        // 35.
        Assert.Equal<byte>([0, 2, 3, 34, 35], marks.Keys.Order());
        // The mean X shows that a branch has the mark of the crown on its own side: 2 and 34
        // right, 3 and 35 left.
        Assert.True(Math.Min(marks[2], marks[34]) > 0.2f);
        Assert.True(Math.Max(marks[3], marks[35]) < -0.2f);
        var marked = Definition.Make<Model>("marked tree");
        marked.shapes.Add(new() { kind = ShapeKind.Model, of = tree });
        Assert.Equal(tree.Mesh.Crown, marked.Mesh.Crown);
        // A model used as a shape of another must bring its marks along unchanged.
        Assert.Equal(tree.Mesh.Vertices[..tree.Mesh.VertexCount].Select(corner => corner.Blend), marked.Mesh.Vertices[..tree.Mesh.VertexCount].Select(corner => corner.Blend));
    }

    /// <summary>For it's seen when one of its parts makes way for the lens.</summary>
    [Fact]
    public void Parts_of_a_crown_have_leaves_inside_each_other_and_take_their_fruit_along()
    {
        var tree = Definition.Make<Model>("tree");
        foreach (var x in new[] { 0, 1 })
            tree.shapes.Add(new() { kind = ShapeKind.Leaves, at = new(x, 2, 0), size = new(2), leaves = 300, leaf = new(0.2f, 0.25f) });
        // The fruit hangs under the crown at X 1. It must take that crown's mark, or a third part
        // would show up below.
        tree.shapes.Add(new() { kind = ShapeKind.Ball, isSmall = true, at = new(1.5f, 1.2f, 0), size = new(0.1f) });
        foreach (var mesh in new[] { tree.Mesh, tree.NearMesh })
        {
            var corners = mesh.Vertices[..mesh.VertexCount];
            Assert.Equal([2, 3], corners.Select(PartOf).Distinct().Order());
            Assert.Equal([0, 1, 2, 3], CutsOf(mesh));
            // Leaves of the first crown are counted around the heart of the second and at the
            // mirrored place on its free side. There may be fewer inside, but at least a third, so
            // that no hole shows when the second makes way.
            var (inside, outside) = (CountAt(1), CountAt(-1));
            Assert.InRange(inside, outside / 3, outside);

            int CountAt(float x) => corners.Count(corner => PartOf(corner) == 2 && Vector3.Distance(corner.Position, new(x, 2, 0)) < 0.5f);

            static int PartOf(MeshVertex corner) => corner.Blend % MeshVertex.Cut;
        }
        Assert.Equal([0], CutsOf(tree.MiddleMesh));

        // Where one sees them leaves are cut into small ones: at their sides, at their tips, and the heart behind them.
        static IEnumerable<int> CutsOf(Mesh mesh) => mesh.Vertices[..mesh.VertexCount].Select(corner => corner.Blend / MeshVertex.Cut).Distinct().Order();
    }

    [Fact]
    public void A_sheet_is_as_large_as_its_size_says()
    {
        var sheet = Definition.Make<Model>("sheet");
        sheet.shapes.Add(new() { kind = ShapeKind.Sheet, size = new Vector3(3, 0.5f, 0.2f), outline = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)] });
        // For a sheet, X and Y of the size multiply the outline, here from -1 to 1, while Z is the
        // whole thickness: 0.2 gives a half of 0.1.
        Assert.InRange(Vector3.Distance(sheet.Mesh.HalfSize, new Vector3(3, 0.5f, 0.1f)), 0, 0.001f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_blade_narrows_and_leans_as_it_is_told(bool grows)
    {
        var blade = Definition.Make<Model>("blade");
        blade.shapes.Add(new() { kind = ShapeKind.Box, grows = grows, size = new Vector3(1, 2, 1), taper = default, lean = new(3, 0) });
        // With no taper left the top shrinks to one point, and the lean carries it 3 m aside. A
        // box of height 2 around zero has its top at 1.
        var top = blade.Mesh.Vertices[..blade.Mesh.VertexCount].Where(corner => corner.Position.Y > 0.9f);
        Assert.All(top, corner => Assert.Equal(new Vector3(3, 1, 0), corner.Position));
    }

    [Theory]
    [InlineData("Oak")]
    [InlineData("Pine")]
    [InlineData("Larch")]
    public void Far_trees_are_simpler_near_ones_finer_and_all_as_large(string name)
    {
        var tree = Assets.Load<Model>($"Models/{name}")!;
        // A Scatter swaps these forms by distance. Each step must save enough to be worth it, yet
        // keep the radius within a tenth, or the tree would jump in size.
        Assert.InRange(tree.FarMesh.IndexCount, 1, tree.Mesh.IndexCount / 3);
        Assert.InRange(tree.FarMesh.Radius / tree.Mesh.Radius, 0.9f, 1.1f);
        Assert.InRange(tree.MiddleMesh.IndexCount, tree.FarMesh.IndexCount * 2, tree.Mesh.IndexCount / 2);
        Assert.InRange(tree.MiddleMesh.Radius / tree.Mesh.Radius, 0.9f, 1.1f);
        Assert.InRange(tree.NearMesh.IndexCount, tree.Mesh.IndexCount * 2, int.MaxValue);
        Assert.InRange(tree.NearMesh.Radius / tree.Mesh.Radius, 0.9f, 1.1f);
    }

    [Theory]
    [InlineData("Waterfall")] // many rocks
    [InlineData("WatchKeep")] // more stones than a mesh has room for
    [InlineData("HowlingWolf")]
    [InlineData("KingsGate")]
    [InlineData("WornHouse")] // shingles, plaster, beams and a laid foot
    [InlineData("Hut")] // logs and straw
    [InlineData("Windmill")] // beams all around it
    [InlineData("GiantRibs")] // cracks
    [InlineData("MarketStall")] // boards
    [InlineData("Barrel")] // staves
    [InlineData("WoodStack")] // the ends of logs
    [InlineData("HighHouse")] // nearly as many shingles as a mesh has room for
    public void What_people_have_made_is_finer_from_near_and_keeps_its_outline(string name)
    {
        var model = Assets.Load<Model>($"Models/{name}")!;
        Assert.True(model.NearMesh.IndexCount > model.Mesh.IndexCount * 1.2f);
        // The difference is measured against the radius, so that a barrel and a gate are held to
        // the same 4 percent.
        Assert.InRange(Vector3.Distance(model.NearMesh.HalfSize, model.Mesh.HalfSize) / model.Mesh.Radius, 0, 0.04f);
    }

    [Fact]
    public void A_tree_like_another_sways_as_far()
    {
        var oak = Assets.Load<Model>("Models/Oak")!;
        var still = Definition.Make<Model>("still");
        (still.like, still.sway) = (oak, 0);
        Assert.Equal(oak.Mesh.Sway, Assets.Load<Model>("Models/AutumnOak")!.Mesh.Sway);
        // A sway of 0 set by the model itself counts, and is not replaced by that of the oak it is
        // like.
        Assert.Equal(0, still.Mesh.Sway);
    }

    [Fact]
    public void People_far_away_keep_their_outline_without_their_buttons()
    {
        var maid = Assets.Load<Model>("Models/Maid")!;
        // Fewer than a fifth would be too coarse for a person, more than half would save too
        // little.
        Assert.InRange(maid.FarMesh.IndexCount, maid.Mesh.IndexCount / 5, maid.Mesh.IndexCount / 2);
        Assert.InRange(Vector3.Distance(maid.FarMesh.HalfSize, maid.Mesh.HalfSize), 0, 0.06f);
    }

    [Fact]
    public void Clothes_move_with_their_wearer()
    {
        var person = new GameObject("Person").Add<ModelView>();
        person.Model = Assets.Load<Model>("Models/Person");
        var tunic = new GameObject("Tunic", person.GameObject).Add<ModelView>();
        tunic.Model = Assets.Load<Model>("Models/TravellerTunic");
        // The tunic hangs below the person and uses that body's bones instead of making its own,
        // which is why it follows each movement.
        Assert.Same(person.FindBone("ArmL"), tunic.FindBone("ArmL"));

        tunic.GameObject.Destroy();
        // The step lets the destruction run its course, so bones taken along by the tunic would be
        // gone by now.
        Step();
        Assert.True(person.FindBone("ArmL")!.GameObject.Exists());
    }

    [Fact]
    public void A_beast_that_stands_on_a_thing_has_its_own_bones()
    {
        var stand = new GameObject("Stand").Add<ModelView>();
        stand.Model = Assets.Load<Model>("Models/Cart");
        var pig = new GameObject("Pig", stand.GameObject).Add<ModelView>();
        pig.Model = Assets.Load<Model>("Models/Pig");
        // Hanging below another view is not enough to share bones: the pig must have its full
        // skeleton, rooted in its own transform and not in the cart's.
        Assert.Equal(pig.Model!.Skeleton.Count, pig.Bones.Length);
        Assert.Same(pig.Transform, pig.FindBone("Hips")!.Parent);
    }

    // Of closed solids that look outward it is positive.
    private static float Volume(Mesh mesh, bool right)
    {
        // Sums the signed volumes of the tetrahedra between the origin and each triangle. Corners
        // at (1, 0, 0), (0, 1, 0) and (0, 0, 1) give 1/6; in reverse order they give -1/6.
        var volume = 0f;
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var (a, b, c) = (Place(i), Place(i + 1), Place(i + 2));
            // The first corner alone decides the side, and X = 0 counts as left. One side by
            // itself therefore means something only if no solid crosses the middle.
            if (a.X > 0 == right)
                volume += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
        }
        return volume;

        Vector3 Place(int i) => mesh.Vertices[mesh.Indices[i]].Position;
    }
}
