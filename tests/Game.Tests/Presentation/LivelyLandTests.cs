using System.Numerics;
using Engine.Pictures;
using Engine.Space;

namespace Presentation;

public class LivelyLandTests : ContentTest
{
    private const string Plain = """
        definition Terrain
        size: 400 400
        hills: 0
        rim: 0
        """;

    [Fact]
    public void Somebody_is_near_wherever_one_goes_but_not_beside_people_who_are_there_already()
    {
        Open(
            ("Plain", Plain),
            ("Land", """
                template
                + OnGround
                  terrain: @Plain
                + LivelyLand
                  regions: [{ life: @Meadow }]
                """),
            ("Meadow", """
                definition RegionalLife
                encounters: [{ scene: @Shepherd }]
                """),
            ("Shepherd", """
                template
                > Man
                  at: 1 0.5 0
                """));
        MainLoop.HasWindow = true;
        var camera = new GameObject("Camera").Add<Camera>().Transform;
        var groups = Enumerable.Range(0, 25).Select(i => new Vector3(i % 5 * 30 - 60, 0, i / 5 * 30 - 60)).ToArray();
        foreach (var place in groups.Concat(groups)) // two who do something together
        {
            var villager = new GameObject("Villager");
            villager.Transform.Position = place;
            villager.Add<DailyLife>().tasks = [new() { does = new Deed() }];
        }
        var land = Assets.Instantiate("Land")!.Transform;
        foreach (var eye in new[] { 0f, 30, 130, 0 })
        {
            camera.Position = new Vector3(eye, 8, 0);
            Step(20);
            camera.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.PI, 0, 0);
            Step(20);
            camera.Rotation = Quaternion.Identity;
            var scenes = land.Children.Select(scene => scene.Children[0].Position).ToArray();
            Assert.InRange(scenes.Length, 8, 50);
            Assert.All(scenes, man =>
            {
                Assert.Equal(Assets.Load<Terrain>("Plain")!.HeightAt(man.X, man.Z) + 0.5f, man.Y, 0.01f);
                Assert.All(groups, place => Assert.True(Vector3.Distance(man with { Y = 0 }, place) > 8.9f)); // he stands a metre beside his scene's middle
                Assert.True(Math.Abs(man.X - eye) < 90);
            });
            Assert.All(land.Children, scene =>
            {
                var way = (camera.Position - scene.Position) with { Y = 0 };
                if (way.Length() > 9 && Math.Abs(way.Z) > 5) // what is beside him may be in view
                    Assert.True(Vector3.Dot(scene.Forward, Vector3.Normalize(way)) > 0.69f);
            });
        }
        MainLoop.HasWindow = false;
    }

    [Fact]
    public void What_needs_little_room_comes_no_more_often_than_the_rest()
    {
        Open(
            ("Plain", Plain),
            ("Land", """
                template
                + OnGround
                  terrain: @Plain
                + LivelyLand
                  regions: [{ life: @Meadow }]
                """),
            ("Meadow", """
                definition RegionalLife
                encounters:
                  - { scene: @Small, room: 0.4 }
                  - { scene: @Cart, room: 2.2 }
                  - { scene: @House, room: 2.2 }
                  - { scene: @Ship, room: 2.2 }
                  - { scene: @Tower, room: 2.2 }
                """),
            ("Small", "template"),
            ("Cart", "template"),
            ("House", "template"),
            ("Ship", "template"),
            ("Tower", "template"));
        MainLoop.HasWindow = true;
        var camera = new GameObject("Camera").Add<Camera>().Transform;
        for (var i = 0; i < 1600; i++)
        {
            var post = new GameObject("Post") { Layer = 3 };
            post.Transform.Position = new Vector3(i % 40 * 6 - 117, 2, i / 40 * 6 - 117);
            post.Add<SphereCollider>().Radius = 0.3f;
        }
        var land = Assets.Instantiate("Land")!.Transform;
        var found = new HashSet<(string, Vector3)>();
        foreach (var x in new[] { -70f, 0, 70 })
        {
            foreach (var z in new[] { -70f, 0, 70 })
            {
                camera.Position = new Vector3(x, 8, z);
                Step(40);
                found.UnionWith(land.Children.Select(scene => (scene.GameObject.Name, scene.Position)));
            }
        }
        var counts = found.CountBy(scene => scene.Item1).ToDictionary();
        Assert.Equal(5, counts.Count);
        Assert.True(counts["Small"] <= found.Count * 0.3f, string.Join(", ", counts));
        MainLoop.HasWindow = false;
    }

    [Fact]
    public void Each_part_of_the_land_has_its_own_company()
    {
        Open(
            ("Plain", Plain),
            ("Land", """
                template
                + OnGround
                  terrain: @Plain
                + LivelyLand
                  regions:
                    - { at: -60 0, life: @Wood }
                    - { at: 60 0, life: @Coast }
                """),
            ("Wood", """
                definition RegionalLife
                encounters: [{ scene: @Witch }]
                """),
            ("Coast", """
                definition RegionalLife
                encounters: [{ scene: @Mermaid }]
                """),
            ("Witch", "template"),
            ("Mermaid", "template"));
        MainLoop.HasWindow = true;
        new GameObject("Camera").Add<Camera>().Transform.Position = new Vector3(0, 8, 0);
        var land = Assets.Instantiate("Land")!.Transform;
        Step(40);
        var middles = land.Children.ToLookup(scene => scene.GameObject.Name, scene => MathF.Floor(scene.Position.X / 27) + 0.5f);
        Assert.Equal(2, middles.Count);
        Assert.All(middles["Witch"], middle => Assert.True(middle < 0));
        Assert.All(middles["Mermaid"], middle => Assert.True(middle > 0));
        MainLoop.HasWindow = false;
    }
}
