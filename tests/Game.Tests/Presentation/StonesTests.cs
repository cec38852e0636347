/*
 * Checks how the stones of both lands sit in the ground: that enough of each shows, that high ones
 * have a trunk, and that earth lies against their lower side. The first two tests grow a plant
 * line, let PlantPoses find how each piece stands, and hold its corners against the terrain's
 * height. The third reads the finished stones from LowThings. Each collects what fails and also
 * counts what it looked at, since an empty list of failures proves nothing if no stone was found.
 */
using Engine.Pictures;

namespace Presentation;

public class StonesTests : GameTest
{
    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void No_slope_swallows_a_stone_until_only_splinters_show(string land)
    {
        const float least = 0.3f, gravel = 0.12f;
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var (found, splinters) = (0, new List<string>());
        // A line is taken if one of its models is mostly stone. The filter below then looks at the
        // model of each single piece, and leaves out those with a half height of 0.12 or less.
        foreach (var (i, kind) in terrain.plants.Index().Where(line => line.Item.models.Exists(model => PlantPoses.IsMostlyStone(model.Mesh))))
        {
            var poses = new PlantPoses(terrain, kind);
            foreach (var pose in kind.Grow(terrain, i).Select(grown => poses.Find(grown)).OfType<PlantPose>()
                .Where(pose => kind.models[pose.Place.Model].Mesh is { HalfSize.Y: > gravel } mesh && PlantPoses.IsMostlyStone(mesh)))
            {
                var mesh = kind.models[pose.Place.Model].Mesh;
                var (highest, upper, shown) = (0f, 0f, 0f);
                for (var corner = 0; corner < mesh.IndexCount; corner += 3)
                {
                    var side = mesh.Indices.AsSpan(corner, 3).ToArray().Select(index => mesh.Vertices[index].Position).ToArray();
                    // The length of the cross product is twice the triangle's area. The factor
                    // cancels out, as areas are compared only with each other.
                    var (middle, across) = ((side[0] + side[1] + side[2]) / 3, Vector3.Cross(side[1] - side[0], side[2] - side[0]));
                    highest = Math.Max(highest, side.Max(point => HeightOf(point)));
                    // Upper faces are those above the mesh's origin that tilt less than 60 degrees
                    // from level. Math.Abs makes the order of their corners irrelevant.
                    if (middle.Y > 0 && Math.Abs(across.Y) > 0.5f * across.Length())
                        (upper, shown) = (upper + across.Length(), shown + (HeightOf(middle) > 0 ? across.Length() : 0));
                }
                found++;
                // Two ways to fail: the highest point reaches less than 0.3 of the stone's height
                // above its origin, or less than 0.3 of the upper faces is out of the ground. With
                // a top at 1 in the mesh and M22 = 2, the stone must reach 0.6.
                if (highest < least * (mesh.Centre.Y + mesh.HalfSize.Y) * pose.Stand.M22 || shown < least * upper)
                    splinters.Add($"{kind.models[pose.Place.Model].Name} at {pose.Stand.Translation:0}");

                float HeightOf(Vector3 point) => Vector3.Transform(point, pose.Stand) is var place ? place.Y - terrain.HeightAt(place.X, place.Z) : 0;
            }
        }
        Assert.True(found > 1000);
        Assert.Empty(splinters);
    }

    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void Nobody_runs_through_a_stone_that_is_higher_than_his_knees(string land)
    {
        const float knee = 0.5f;
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var (found, high) = (0, new List<string>());
        // The rule is for lines with trunk 0 that aren't at rock: a stone that rises more than
        // half a metre from the ground must belong to a line with a trunk.
        foreach (var (i, kind) in terrain.plants.Index().Where(line => line.Item is { trunk: 0, IsAtRock: false }))
        {
            var poses = new PlantPoses(terrain, kind);
            foreach (var pose in kind.Grow(terrain, i).Select(grown => poses.Find(grown)).OfType<PlantPose>())
            {
                if (kind.models[pose.Place.Model].Mesh is not { IsStony: true } mesh)
                    continue;
                found++;
                // The array is read up to VertexCount, not to its own length.
                var tops = mesh.Vertices.Take(mesh.VertexCount).Select(corner => Vector3.Transform(corner.Position, pose.Stand));
                if (tops.Max(top => top.Y - terrain.HeightAt(top.X, top.Z)) > knee)
                    high.Add($"{kind.models[pose.Place.Model].Name} at {pose.Stand.Translation:0}");
            }
        }
        Assert.True(found > 500);
        Assert.Empty(high);
    }

    /// <summary>Also where a hill covers the upper half of it: from below one would look at a plain edge.</summary>
    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void Earth_lies_against_the_lower_side_of_each_larger_stone(string land)
    {
        const float large = 0.45f, near = 1, steepest = 0.75f, step = 0.12f;
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var earth = new List<Vector3>();
        // Gathers the corners of the banks over the whole land. Their indices are of no use here,
        // so the first callback returns 0 for each and the second does nothing.
        new StoneBanks(terrain).Add(new(float.MinValue), new(float.MaxValue), (place, _) => { earth.Add(place); return 0; }, (_, _, _) => { });
        var (found, bare) = (0, new List<Vector3>());
        // Left out are stones close to buildings, those below rock, and those on ground steeper
        // than about 41 degrees, where the normal's Y falls to 0.75.
        foreach (var stone in terrain.LowThings.Stones.Where(stone => !terrain.IsBuiltOn(stone.Middle, stone.Reach + near)
            && !terrain.IsBelowRock(stone.Middle) && terrain.NormalAt(stone.Middle.X, stone.Middle.Y, stone.Reach).Y > steepest))
        {
            // The foot starts at the greatest height there is, so the first point found replaces
            // it.
            var (foot, shown) = (new Vector3(0, float.MaxValue, 0), 0f);
            for (var x = -stone.Reach; x < stone.Reach; x += step)
            {
                for (var z = -stone.Reach; z < stone.Reach; z += step)
                {
                    var place = new Vector3(stone.Middle.X + x, 0, stone.Middle.Y + z);
                    place.Y = terrain.HeightAt(place.X, place.Z);
                    // Points that the stone doesn't rise above are passed over. Of the others the
                    // lowest on the ground becomes the foot, and the greatest height, times the
                    // stone's size, decides whether it is large.
                    if (stone.HeightOver(place) is not (> 0 and var height))
                        continue;
                    shown = Math.Max(shown, height * stone.Size);
                    foot = place.Y < foot.Y ? place : foot;
                }
            }
            if (shown < large)
                continue;
            found++;
            if (!earth.Exists(place => Vector3.Distance(place, foot) < near))
                bare.Add(foot);
        }
        Assert.True(found > 100);
        Assert.Empty(bare);
    }
}
