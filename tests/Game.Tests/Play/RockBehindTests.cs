using Engine.Pictures;
using Engine.Space;

namespace Play;

/// <summary>Whoever backs against a rock wall still sees himself and what comes.</summary>
public sealed class RockBehindTests : PlayTest
{
    private const float Behind = 2.5f;

    [Fact]
    public void TheCameraStaysOutOfTheRockBehindHim()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndBeasts();
        var ground = Assets.Load<Terrain>("Terrain/Countryside")!;
        var camera = ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!;
        var places = FindPlaces(ground);
        foreach (var (stand, yaw) in Enumerable.Range(0, 8).Select(i => places[i * places.Count / 8]))
        {
            Hero.Teleport(stand, Quaternion.Identity, true);
            Step(5);
            camera.yRotation = yaw;
            Step(120);
            var (eye, head) = (Camera.Main!.Transform.Position, Hero.EntityTransform.Position + Vector3.UnitY * 1.5f);
            Assert.False(ground.RockTopAt(eye) > eye.Y, $"at {stand}, {yaw} degrees it's in the rock");
            Assert.False(Physics.Raycast(head, (eye - head).Normalized(), Vector3.Distance(eye, head), out _, 1, Triggers.Ignore), $"at {stand}, {yaw} degrees rock is between");
        }
    }

    private static List<(Vector3 Stand, float Yaw)> FindPlaces(Terrain ground)
    {
        const float rim = 24; // where nobody gets
        List<(Vector3, float)> found = [];
        var half = ground.size / 2 - new Vector2(rim);
        for (var x = ground.middle.X - half.X; x < ground.middle.X + half.X; x += 4)
        {
            for (var z = ground.middle.Y - half.Y; z < ground.middle.Y + half.Y; z += 4)
            {
                var stand = new Vector3(x, ground.HeightAt(x, z), z);
                if (!ground.Contains(new Vector2(x, z)) || ground.NormalAt(x, z).Y < 0.93f || ground.RockTopAt(stand) is not null || ground.FindWater(stand) is not null)
                    continue;
                for (var yaw = 0; yaw < 360; yaw += 45)
                {
                    if (ground.RockTopAt(stand - Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, yaw, 0)) * Behind) > stand.Y + 4)
                    {
                        found.Add((stand, yaw));
                        break;
                    }
                }
            }
        }
        return found;
    }
}
