/*
 * Tests how LivelyLand peoples the ground around the camera. Each test hands small definitions to
 * Open as text, sets MainLoop.HasWindow, places a camera and instantiates the land. After some
 * steps the scenes that have come are read as children of the land's transform. HasWindow is
 * shared by the whole program, so each test sets it back at its end.
 */
using Engine.Pictures;

namespace Presentation;

public class LivelyLandTests : ContentTest
{
    /// <summary>
    /// Without hills and rim the ground gives no reason to refuse a place, so what the tests see
    /// depends on distance, region and hour.
    /// </summary>
    private const string Plain = """
        definition Terrain
        size: 400 400
        hills: 0
        rim: 0
        """;

    [Fact]
    public void One_comes_upon_somebody_here_and_there_but_not_beside_people_who_are_there_already()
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
        // A grid of five by five places, 30 apart, from -60 to 60 both ways. For i = 7 the place
        // is x = 7 % 5 * 30 - 60 = 0 and z = 7 / 5 * 30 - 60 = -30.
        var groups = Enumerable.Range(0, 25).Select(i => new Vector3(i % 5 * 30 - 60, 0, i / 5 * 30 - 60)).ToArray();
        foreach (var place in groups.Concat(groups)) // two who do something together
        {
            var villager = new GameObject("Villager");
            villager.Transform.Position = place;
            villager.Add<DailyLife>().tasks = [new() { does = new Deed() }];
        }
        var land = Assets.Instantiate("Land")!.Transform;
        // The camera goes away in two strides and comes back, so scenes left behind must go and
        // others must come. Both ways of looking are held for 20 steps at each stop, so that
        // either side has been out of sight for a while.
        foreach (var eye in new[] { 0f, 30, 130, 0 })
        {
            camera.Position = new Vector3(eye, 8, 0);
            Step(20);
            camera.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.PI, 0, 0);
            Step(20);
            camera.Rotation = Quaternion.Identity;
            // Measures the man and not his scene: the first child stands at 1 0.5 0 within it,
            // which explains the half metre of height below.
            var scenes = land.Children.Select(scene => scene.Children[0].Position).ToArray();
            Assert.InRange(scenes.Length, 1, 6);
            // Each man finds himself at distance 0, so Single holds just when no other scene is
            // nearer than 75.
            Assert.All(scenes, man => Assert.Single(scenes, other => Vector3.Distance(man, other) < 75));
            Assert.All(scenes, man =>
            {
                Assert.Equal(Assets.Load<Terrain>("Plain")!.HeightAt(man.X, man.Z) + 0.5f, man.Y, 0.01f);
                Assert.All(groups, place => Assert.True(Vector3.Distance(man with { Y = 0 }, place) > 8.9f)); // he stands a metre beside his scene's middle
                Assert.True(Math.Abs(man.X - eye) < 150);
            });
            Assert.All(land.Children, scene =>
            {
                // A scene should face whoever comes upon it: a dot product of 0.69 allows about 46
                // degrees to either side. Height is left out, as the camera hangs 8 above the
                // ground.
                var way = (camera.Position - scene.Position) with { Y = 0 };
                if (way.Length() > 9 && Math.Abs(way.Z) > 5) // what is beside him may be in view
                    Assert.True(Vector3.Dot(scene.Forward, Vector3.Normalize(way)) > 0.69f);
            });
        }
        MainLoop.HasWindow = false;
    }

    [Fact]
    public void Each_part_of_the_land_has_its_own_company()
    {
        // The middle region has no life. The borders lie halfway between the regions' points, at
        // -30 and 30, so nothing may stand between them.
        Open(
            ("Plain", Plain),
            ("Land", """
                template
                + OnGround
                  terrain: @Plain
                + LivelyLand
                  regions:
                    - { at: -60 0, life: @Wood }
                    - { at: 0 0 }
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
        var places = land.Children.ToLookup(scene => scene.GameObject.Name, scene => scene.Position.X);
        // Counts names, not scenes. It must come first: a name that is missing from the lookup
        // gives an empty group, and Assert.All would pass on that.
        Assert.Equal(2, places.Count);
        Assert.All(places["Witch"], x => Assert.True(x < -30));
        Assert.All(places["Mermaid"], x => Assert.True(x > 30));
        MainLoop.HasWindow = false;
    }

    [Fact]
    public void A_scene_whose_hour_is_over_stays_for_who_is_beside_it_though_he_looks_away()
    {
        // The two encounters share the day between them: until 12 the puppets may come, afterwards
        // the tent, whose hours run past midnight to 6.
        Open(
            ("Plain", Plain),
            ("Land", """
                template
                + OnGround
                  terrain: @Plain
                + LivelyLand
                  regions: [{ life: @Day }]
                """),
            ("Day", """
                definition RegionalLife
                encounters: [{ scene: @Puppets, from: 6, to: 12 }, { scene: @Tent, from: 12, to: 6 }]
                """),
            ("Puppets", "template"),
            ("Tent", "template"));
        MainLoop.HasWindow = true;
        var day = new GameObject("Day").Add<SampleDayNightTimeApplyer>();
        // The time of day is a share of 24 hours. At 10 only the puppets are in season, so the
        // first child must be one of their scenes.
        day.timeOfDayPercent = 10 / 24f;
        var camera = new GameObject("Camera").Add<Camera>().Transform;
        var land = Assets.Instantiate("Land")!.Transform;
        Step(40);
        var beside = land.Children[0].Position;
        camera.Position = beside + new Vector3(0, 2, -12);
        day.timeOfDayPercent = 13 / 24f;
        Step(40);
        // The hour is over, but the camera is 12 away. The position is compared exactly, so a
        // scene that was removed and set up elsewhere wouldn't pass.
        Assert.Contains(land.Children, scene => scene.Position == beside && scene.GameObject.Name == "Puppets");
        camera.Position = beside + new Vector3(0, 2, -50);
        Step(40);
        // From 50 away, and still at 13 o'clock, nothing holds the puppets any longer.
        Assert.DoesNotContain(land.Children, scene => scene.GameObject.Name == "Puppets");
        MainLoop.HasWindow = false;
    }
}
