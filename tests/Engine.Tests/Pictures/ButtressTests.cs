/*
 * Checks the rocks that line the rim of a terrain: where they stand, their shapes, the blocks and
 * earth at their feet, and the plants on them. Each test opens a terrain named Basin, through
 * OpenBasin, Plant or a text of its own, and measures what was generated. Buttresses and RockFaces
 * run in the same order, so they are zipped to get a rock with its faces. Places on the map are
 * Vector2, whose Y is the world's Z. Least counts keep a test from passing because its loop found
 * nothing.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

public class ButtressTests : ContentTest
{
    [Fact]
    public void They_stop_whoever_runs_into_them_and_leave_ways_and_lakes_open()
    {
        // The path runs from the middle to the edge, and lake and flat lie near it, so all three
        // compete with the rocks for room.
        Open(("Basin", """
            definition Terrain
            size: 200 200
            rim: 24
            rimWidth: 30
            shapes:
              - { kind: Path, at: [0 0, 0 100], radius: 2 }
              - { kind: Lake, at: [80 0], radius: 6, height: 3, depth: 1 }
              - { kind: Flat, at: [-85 -20], radius: 5, height: 8 }
            """));
        var terrain = Assets.Load<Terrain>("Basin")!;
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        Assert.True(terrain.Buttresses.Count > 100);
        foreach (var rock in terrain.Buttresses)
        {
            // A point of a shape can lie under a rock whose front is clear of it, and the other
            // way round, so both are asked.
            Assert.DoesNotContain(terrain.shapes, shape => shape.at.Exists(place => Covers(rock, place)) || shape.IsWithin(rock.Front, shape.radius));
            // Starts 8 in front of the rock at a quarter of its height; the ray of 12 thus ends 4
            // behind the front.
            var before = rock.At(0, 8, float.Lerp(rock.Bottom, rock.Top, 0.25f));
            Assert.True(Physics.Raycast(before, -new Vector3(rock.Out.X, 0, rock.Out.Y), 12, out _), $"nothing is at {rock.Front}");
        }
    }

    [Fact]
    public void Their_feet_are_in_the_ground_however_steeply_it_falls_away()
    {
        // Higher than the 24 of the other tests over the same width, so the ground falls away more
        // steeply.
        var terrain = OpenBasin(rim: 40);
        Assert.All(terrain.Buttresses, rock =>
        {
            foreach (var across in (ReadOnlySpan<float>)[-0.5f, 0, 0.5f])
            {
                // Left edge, middle and right edge, each 1.5 in front of the rock, where falling
                // ground would bare its foot first.
                var foot = rock.At(across * rock.Width, 1.5f, rock.Bottom);
                Assert.True(foot.Y < terrain.HeightAt(foot.X, foot.Z), $"the rock at {rock.Front} hangs in the air");
            }
        });
    }

    [Fact]
    public void Each_wall_is_lit_as_a_few_large_masses_with_two_sides()
    {
        const float seen = 120, leastMass = 12; // metres of a wall
        var rocks = OpenBasin(rim: 24).Buttresses;
        foreach (var way in (ReadOnlySpan<Vector2>)[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
        {
            var aside = new Vector2(-way.Y, way.X);
            // Takes the rocks that face this way to within about 26 degrees, in the middle 120 of
            // the wall, sorted along it. The sign tells to which side the mass of each is turned.
            var sides = rocks.Where(rock => Vector2.Dot(rock.Out, way) > 0.9f && Math.Abs(Vector2.Dot(rock.Front, aside)) < seen / 2)
                .OrderBy(rock => Vector2.Dot(rock.Front, aside)).Select(rock => Math.Sign(Vector2.Dot(rock.Mass, aside))).ToList();
            Assert.Contains(1, sides);
            Assert.Contains(-1, sides);
            // Counts changes between neighbours: 1, 1, -1, 1 has two. With 120 / 12 = 10, at most
            // nine are allowed.
            Assert.True(sides.Zip(sides.Skip(1)).Count(pair => pair.First != pair.Second) < seen / leastMass, "light and shade change from rock to rock");
        }
    }

    [Fact]
    public void Those_that_stand_over_a_crest_get_narrower_behind_up_to_their_tops()
    {
        const float grown = 0.1f, mostTurned = 0.99f;
        var free = 0;
        var terrain = OpenBasin(rim: 24);
        // Only rocks that rise more than 3 above the height behind them have a back that can be
        // seen.
        foreach (var (rock, faces) in terrain.Buttresses.Zip(terrain.RockFaces).Where(rock => rock.First.Top > rock.First.Behind + 3))
        {
            free++;
            var corners = faces.SelectMany(face => face.Corners).Where(corner => corner.Y > rock.Behind).ToList();
            Assert.All(corners, corner => Assert.True(BackOf(corner) < rock.Depth + grown, $"{corner} hangs out behind the rock at {rock.Front}"));
            // The highest corner must lie clearly before the full depth, or the rock wouldn't get
            // narrower at all.
            Assert.True(BackOf(corners.MaxBy(corner => corner.Y)) < rock.Depth * mostTurned);

            // How far a corner lies behind the front: Out points forward, so the sign is turned.
            float BackOf(Vector3 corner) => -Vector2.Dot(new Vector2(corner.X, corner.Z) - rock.Front, rock.Out);
        }
        Assert.True(free > 5);
    }

    [Fact]
    public void Nobody_can_jump_onto_their_ledges()
    {
        const float highestJump = 2.4f, steepestStand = 0.6f;
        var terrain = OpenBasin(rim: 24);
        foreach (var (rock, faces) in terrain.Buttresses.Zip(terrain.RockFaces))
        {
            // A normal with Y above 0.6 belongs to a face less than about 53 degrees steep, which
            // counts as one to stand on. Its lowest corner decides, so each is checked.
            foreach (var corner in faces.Where(face => face.Normal.Y > steepestStand).SelectMany(face => face.Corners))
                Assert.True(corner.Y > rock.Ground + highestJump, $"the ledge at {corner} is too low");
        }
    }

    [Fact]
    public void Blocks_split_off_their_feet_stand_on_something_leave_ways_open_and_nobody_can_jump_onto_them()
    {
        const float highestJump = 2.4f, steepestStand = 0.6f, below = 0.3f, way = 66;
        Open(("Basin", $$"""
            definition Terrain
            size: 200 200
            rim: 24
            rimWidth: 30
            shapes:
              - { kind: Path, at: [-90 {{way}}, 90 {{way}}], radius: 2 }
            """));
        var terrain = Assets.Load<Terrain>("Basin")!;
        // In a single list across the rocks, as a block may rest on one that belongs to another
        // rock.
        var blocks = terrain.BrokenFeet.SelectMany(blocks => blocks).ToList();
        Assert.True(blocks.Count > 100);
        Assert.All(blocks, block =>
        {
            // A point just under the block. With its bottom at 2 this is 1.7, so ground at 1.8
            // holds it.
            var root = block.Heart with { Y = block.Bottom - below };
            // Ground, rock or another block may carry it; one of them is enough.
            Assert.True(terrain.HeightAt(root.X, root.Z) > root.Y || terrain.RockTops.HeightAt(new Vector2(root.X, root.Z)) > root.Y || blocks.Exists(other => other.Holds(root)), $"the block at {block.Heart} hangs in the air");
            foreach (var face in block.Faces)
            {
                // The path runs along Z = 66 with a radius of 2, so the distance in Z alone
                // decides.
                Assert.All(face.Corners, corner => Assert.True(Math.Abs(corner.Z - way) > 2, $"the block at {corner} stands on a way"));
                // A low ledge is allowed where rock lies above it, since nobody can stand there.
                if (face.Normal.Y > steepestStand)
                    Assert.All(face.Corners, corner => Assert.True(corner.Y > terrain.HeightAt(corner.X, corner.Z) + highestJump || terrain.RockTops.HeightAt(new Vector2(corner.X, corner.Z)) > corner.Y, $"the ledge at {corner} is too low"));
            }
        });
    }

    [Fact]
    public void Earth_lies_against_about_half_of_their_feet_but_on_no_way_and_below_no_low_ledge()
    {
        const float highestJump = 2.4f, steepestStand = 0.6f, beside = 3, highestFoot = 5;
        Open(("Basin", """
            definition Terrain
            size: 200 200
            rim: 24
            rimWidth: 30
            shapes:
              - { kind: Path, at: [-90 66, 90 66], radius: 2 }
            """));
        var terrain = Assets.Load<Terrain>("Basin")!;
        // Takes low rocks away from the path, which would keep earth off, and a place 0.3 before
        // the middle of each foot. Places below overhanging rock are left out.
        var feet = terrain.Buttresses.Where(rock => rock.Front.Y < 50 && rock.Ground < highestFoot).Select(rock => rock.Front + rock.Out * (rock.FootAt(terrain, 0) + 0.3f)).Where(foot => !terrain.IsBelowRock(foot)).ToList();
        Assert.InRange(feet.Count(foot => RiseAt(foot) > 0.3f) / (float)feet.Count, 0.3f, 0.7f);
        // Exactly zero: on the way not even a thin layer is allowed.
        for (var x = -69; x < 70; x++)
            Assert.Equal(0, RiseAt(new Vector2(x, 66)));
        // Each ledge is reduced to the mean of its corners, and dropped if rock covers it by more
        // than 0.1.
        var ledges = terrain.RockFaces.SelectMany(faces => faces).Where(face => face.Normal.Y > steepestStand).Select(face => face.Corners.Aggregate(Vector3.Add) / face.Corners.Count)
            .Where(ledge => !(terrain.RockTops.HeightAt(new Vector2(ledge.X, ledge.Z)) > ledge.Y + 0.1f)).ToList();
        // Runs through the grid row by row, with one more corner than cells each way: with 4
        // columns, i = 7 is corner 2 of row 1.
        for (var i = 0; i < (terrain.Columns + 1) * (terrain.Rows + 1); i++)
        {
            var corner = terrain.CornerAt(i % (terrain.Columns + 1), i / (terrain.Columns + 1));
            // Raised earth shortens the jump. With earth at 1, a ledge at 3 within a distance of 3
            // fails, as it is below 1 + 2.4.
            if (RiseAt(new Vector2(corner.X, corner.Z)) > 0.1f)
                Assert.DoesNotContain(ledges, ledge => Vector2.Distance(new Vector2(ledge.X, ledge.Z), new Vector2(corner.X, corner.Z)) < beside && ledge.Y < corner.Y + highestJump);
        }

        // The height of the earth heaped on the bare slope.
        float RiseAt(Vector2 place) => terrain.HeightAt(place.X, place.Y) - terrain.SlopeAt(place.X, place.Y);
    }

    [Fact]
    public void Blocks_that_are_seen_from_near_lie_within_the_rock_that_stops_people()
    {
        const float grown = 0.01f, reached = 6; // higher up, where nobody gets near, they are larger
        var terrain = OpenBasin(rim: 24);
        var (count, area, whole, stones) = (0, 0f, 0f, 0);
        foreach (var (rock, faces) in terrain.Buttresses.Zip(terrain.RockFaces))
        {
            // Several faces share a stone, which must be split into blocks only once.
            foreach (var stone in faces.Select(face => face.Stone).Distinct())
            {
                if (rock.Ground < reached)
                    (stones, whole) = (stones + 1, whole + stone.Faces.Max(face => AreaOf(face.Corners)));
                foreach (var block in ButtressBlocks.Make(rock, stone))
                {
                    if (rock.Ground < reached)
                        (count, area) = (count + 1, area + AreaOf(block.Corners));
                    // The product is positive outside a face, so a corner within the stone stays
                    // at or below 0 for each face, give or take 0.01. The -1000 merely leaves the
                    // lower side open.
                    Assert.All(block.Corners, corner => Assert.All(stone.Faces, face => Assert.InRange(Vector3.Dot(corner - face.Corners[0], face.Normal), -1000, grown)));
                }
            }
        }
        // The mean block face must be under a fifth of the mean largest face of a stone: under 2
        // where that is 10.
        Assert.True(area / count < 0.2f * whole / stones, "they are hardly smaller than the rocks");
    }

    /// <summary>Into the joints between two blocks, but not out behind them.</summary>
    [Fact]
    public void From_near_nobody_looks_through_a_wall()
    {
        const float wide = 0.6f, deep = 2, steep = 0.8f;
        var terrain = OpenBasin(rim: 24);
        foreach (var stretch in ButtressMesh.Make(terrain))
        {
            stretch.BeginNear();
            // BeginNear only starts the work, and Near stays null until it is done.
            SpinWait.SpinUntil(() => stretch.Near is not null);
            // This test gives colliders to the walls alone, so no ground stops a ray and hides a
            // gap.
            new GameObject("Wall").Add<MeshCollider>().Mesh = stretch.Near!;
        }
        var (seen, open) = (0, new List<Vector3>());
        foreach (var rock in terrain.Buttresses)
        {
            for (var across = -0.4f; across <= 0.4f; across += 0.1f)
            {
                for (var high = 0.4f; high < 12; high += 0.19f)
                {
                    // The eye is 12 before the rock and 1.6 above its ground; the loops move only
                    // the point it looks at.
                    var eye = rock.At(0, 12, rock.Ground + 1.6f);
                    var way = Vector3.Normalize(rock.At(across * rock.Width, 1, rock.Ground + high) - eye);
                    // This and up stand at right angles to the view, so four parallel rays
                    // surround the one that is tested.
                    var aside = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY)) * wide;
                    var up = Vector3.Normalize(Vector3.Cross(aside, way)) * wide;
                    // If one of the four misses, the view passes the edge of the wall, where
                    // looking past is no gap.
                    if (!Physics.Raycast(eye + up, way, 30, out var above) || !Physics.Raycast(eye - up, way, 30, out var below)
                        || !Physics.Raycast(eye + aside, way, 30, out var right) || !Physics.Raycast(eye - aside, way, 30, out var left))
                        continue;
                    var farthest = Math.Max(Math.Max(above.Distance, below.Distance), Math.Max(right.Distance, left.Distance));
                    // Distances that differ by more than 0.8 mean a step between rocks, not a
                    // surface with a joint in it.
                    if (farthest - Math.Min(Math.Min(above.Distance, below.Distance), Math.Min(right.Distance, left.Distance)) > steep)
                        continue;
                    seen++;
                    // With the four at 11 to 11.5, the middle ray must hit something by 13.5.
                    if (!Physics.Raycast(eye, way, farthest + deep, out _))
                        open.Add(eye + way * farthest);
                }
            }
        }
        // Shows that the two conditions above haven't skipped nearly everything.
        Assert.True(seen > 10000);
        Assert.Empty(open);
    }

    [Fact]
    public void What_grows_on_ledges_has_rock_below_all_of_its_roots()
    {
        var terrain = Plant("{ kind: Box, at: 0 0.5 0, size: 0.2 1 0.2, colour: brown }", "beside: Ledges, count: 40, apart: 4");
        // Three indices in a row make a triangle, so the positions are cut into threes.
        var faces = ButtressMesh.Make(terrain).SelectMany(rocks => rocks.Plain.Indices.Select(i => rocks.Plain.Vertices[i].Position)).Chunk(3).ToArray();
        var twigs = terrain.plants[0].Grow(terrain, 0);
        Assert.True(twigs.Count > 20);
        foreach (var twig in twigs)
        {
            // The root itself and four points 0.4 around it, so a plant at the very brink fails.
            foreach (var beside in (ReadOnlySpan<Vector3>)[default, new(0.4f, 0, 0), new(-0.4f, 0, 0), new(0, 0, 0.4f), new(0, 0, -0.4f)])
            {
                var high = faces.Max(face => HeightOver(face, twig.Position + beside));
                // Rock must be level with the root or up to 1.5 above it. Where no triangle lies
                // over the point, HeightOver gives float.MinValue and this fails.
                Assert.InRange(high - twig.Position.Y, 0, 1.5f);
            }
        }
    }

    [Fact]
    public void What_hangs_over_an_edge_lies_against_the_rock_below_it()
    {
        const float behind = 0.7f, before = 0.7f;
        var terrain = Plant("{ kind: Ivy, size: 1 -3 0, leaves: 20, leaf: 0.2 0.2, colour: green }", "beside: Edges, drift: 6, count: 60");
        var (vines, poses, length) = (terrain.plants[0].Grow(terrain, 0), new PlantPoses(terrain, terrain.plants[0]), terrain.plants[0].models[0].Mesh.HalfSize.Y * 2);
        Assert.True(vines.Count > 30);
        foreach (var vine in vines)
        {
            var stand = poses.Find(vine)!.Value.Stand;
            // The model's Z axis in the world, which points away from the rock.
            var outward = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, stand));
            foreach (var share in (ReadOnlySpan<float>)[0.25f, 0.5f, 0.75f])
            {
                // The vine hangs down from its origin, so a share of its length goes to negative
                // Y.
                var place = Vector3.Transform(new Vector3(0, -share * length, 0), stand);
                // Rock 0.7 behind must reach above this point, and rock 0.7 before it must stay
                // below, so the vine follows the face.
                Assert.True(RockAt(place - outward * behind) > place.Y, $"{vine} hangs in the air");
                Assert.True(RockAt(place + outward * before) < place.Y, $"{vine} hangs within the rock");
            }
        }

        // Where there is no rock the ground counts, as float.MinValue loses against any height.
        float RockAt(Vector3 place) => Math.Max(terrain.RockTopAt(place) ?? float.MinValue, terrain.HeightAt(place.X, place.Z));
    }

    /// <summary>
    /// Without shapes, so that nothing interrupts the ring of rocks.
    /// </summary>
    private Terrain OpenBasin(int rim)
    {
        Open(("Basin", $"""
            definition Terrain
            size: 200 200
            rim: {rim}
            rimWidth: 30
            """));
        return Assets.Load<Terrain>("Basin")!;
    }

    /// <summary>
    /// The shape goes into the model, the place into the terrain's entry for it. With two dollar
    /// signs single braces remain text, as the definition needs them.
    /// </summary>
    private Terrain Plant(string shape, string place)
    {
        Open(("Plant", $"definition Model\nshapes: [{shape}]"),
            ("Basin", $$"""
            definition Terrain
            size: 200 200
            rim: 24
            rimWidth: 30
            snow: 100
            plants: [{ models: [@Plant], {{place}} }]
            """));
        return Assets.Load<Terrain>("Basin")!;
    }

    /// <summary>
    /// Adds up triangles fanned out from the first corner, so corners must be in order around a
    /// flat face. A unit square gives two halves, 1 in all; fewer than three corners give 0.
    /// </summary>
    private static float AreaOf(List<Vector3> corners)
    {
        var area = Vector3.Zero;
        for (var i = 2; i < corners.Count; i++)
            area += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]) / 2;
        return area.Length();
    }

    /// <summary>
    /// Height of a triangle over a place, from its shares u and v along two edges. With corners (0,
    /// 0, 0), (2, 2, 0), (0, 0, 2) and X = 1, Z = 0, u is 0.5 and the height 1. Beside the
    /// triangle, or if it is upright and the area 0, the result is float.MinValue.
    /// </summary>
    private static float HeightOver(Vector3[] face, Vector3 place)
    {
        var (a, b, c) = (face[0], face[1] - face[0], face[2] - face[0]);
        var (way, area) = (place - a, b.X * c.Z - b.Z * c.X);
        var (u, v) = ((way.X * c.Z - way.Z * c.X) / area, (b.X * way.Z - b.Z * way.X) / area);
        return u >= 0 && v >= 0 && u + v <= 1 ? a.Y + u * b.Y + v * c.Y : float.MinValue;
    }

    /// <summary>
    /// Seen from above, a rock is a rectangle that reaches back from its front. With depth 4 and
    /// width 6, a place 2 behind and 2 aside is covered, one 5 behind isn't.
    /// </summary>
    private static bool Covers(Buttress rock, Vector2 place)
    {
        var way = place - rock.Front;
        var back = -Vector2.Dot(way, rock.Out);
        return back > 0 && back < rock.Depth && Math.Abs(Vector2.Dot(way, rock.Aside)) < rock.Width / 2;
    }
}
