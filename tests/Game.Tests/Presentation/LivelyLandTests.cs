using System.Numerics;
using Engine.Pictures;

namespace Presentation;

public class LivelyLandTests : ContentTest
{
    [Fact]
    public void Somebody_is_near_wherever_one_goes_but_not_beside_people_who_are_there_already()
    {
        Open(
            ("Plain", """
                definition Terrain
                size: 400 400
                hills: 0
                rim: 0
                """),
            ("Land", """
                template
                + OnGround
                  terrain: @Plain
                + LivelyLand
                  encounters: [{ scene: @Shepherd }]
                """),
            ("Shepherd", """
                template
                > Man
                  at: 1 0.5 0
                """));
        MainLoop.HasWindow = true;
        var camera = new GameObject("Camera").Add<Camera>().Transform;
        new GameObject("Villager").Add<DailyLife>();
        var land = Assets.Instantiate("Land")!.Transform;
        foreach (var eye in new[] { 0f, 130, 0 })
        {
            camera.Position = new Vector3(eye, 8, 0);
            Step(20);
            var scenes = land.Children.Select(scene => scene.Children[0].Position).ToArray();
            Assert.InRange(scenes.Length, 8, 50);
            Assert.All(scenes, man =>
            {
                Assert.Equal(Assets.Load<Terrain>("Plain")!.HeightAt(man.X, man.Z) + 0.5f, man.Y, 0.01f);
                Assert.True((man with { Y = 0 }).Length() > 5.4f);
                Assert.True(Math.Abs(man.X - eye) < 90);
            });
        }
        MainLoop.HasWindow = false;
    }
}
