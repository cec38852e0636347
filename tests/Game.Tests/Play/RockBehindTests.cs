/*
 * Checks that the camera following the hero neither ends up inside rock nor has rock between
 * itself and his head. For each place and view angle the hero is set on the ground, the view is
 * turned so that rock lies behind him, and the camera gets time to settle before it is measured.
 */
using Engine.Pictures;
using Engine.Space;

namespace Play;

/// <summary>Whoever backs against a rock wall still sees himself and what comes.</summary>
public sealed class RockBehindTests : PlayTest
{
    [Fact]
    public void TheCameraStaysOutOfTheRockBehindHim()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndBeasts();
        var ground = Assets.Load<Terrain>("Terrain/Countryside")!;
        var camera = ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!;
        foreach (var (x, z, yaw) in new[] { (81, 178, 180), (81, 178, 240), (80, 177, 210), (79, 178, 170), (80, 179, 160), (82, 180, 180) })
        {
            Hero.Teleport(new Vector3(x, ground.HeightAt(x, z), z), Quaternion.Identity, true);
            Step(5);
            camera.yRotation = yaw;
            Step(120);
            var (eye, head) = (Camera.Main!.Transform.Position, Hero.EntityTransform.Position + Vector3.UnitY * 1.5f);
            // Five units behind his head, against the view: at yaw 180 he looks along -Z, so this
            // is head + 5 Z.
            var behind = head - Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, yaw, 0)) * 5;
            Assert.True(ground.RockTopAt(behind) > behind.Y, $"at {x} {z} there is no rock any more: take another place");
            Assert.False(ground.RockTopAt(eye) > eye.Y, $"at {x} {z} it is in the rock");
            Assert.False(Physics.Raycast(head, (eye - head).Normalized(), Vector3.Distance(eye, head), out _, 1, Triggers.Ignore), $"at {x} {z} rock is between");
        }
    }
}
