/*
 * Lets the hero run for six seconds with keys held and checks that the camera keeps its direction
 * while a fence limits how far she gets along the lane.
 */
using Engine.Devices;
using Engine.Space;

namespace Play;

public sealed class FlightTests : PlayTest
{
    /// <summary>Wherever the keys lead, and also where a fence holds her up or sends her along it.</summary>
    [Theory]
    [InlineData(0, 10, Key.W)]
    [InlineData(45, 0, Key.W, Key.D)]
    [InlineData(-45, 10, Key.W, Key.A)]
    [InlineData(90, 10, Key.D)]
    [InlineData(-90, -10, Key.A)]
    [InlineData(135, 10, Key.S, Key.D)]
    [InlineData(-135, -10, Key.S, Key.A)]
    [InlineData(180, 10, Key.S)]
    public void WhoeverRunsAwayKeepsHerView(float aside, float fenceTurn, params Key[] keys)
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(30, isWide: true);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        var view = Scenes.FindFirst<FollowCameraControls>()!;
        // The view is turned back by as much as the keys turn her: with D, 90 degrees to the right
        // of a view that looks 90 to the left is straight down the lane.
        var before = view.yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)) - aside;
        Step(60); // nobody has turned it for a while
        Release("CampChief", stand - Vector3.Transform(ahead, Angles.FromEuler(0, 50, 0)) * 3);
        var fence = new GameObject("Fence").Add<BoxCollider>();
        fence.Size = new Vector3(40, 3, 0.5f);
        fence.Transform.Position = stand + ahead * 4;
        fence.Transform.Rotation = Angles.LookRotation(ahead) * Angles.FromEuler(0, fenceTurn, 0);
        foreach (var key in keys)
            Keyboard.Set(key, true);
        // 180 frames of 1/30 s; life and stamina are refilled in each, so that neither blows nor
        // running stop her.
        for (var i = 0; i < 6 * 30; i++) // later the chief charges past her
        {
            (Hero.CurrentHp, Hero.CurrentStamina) = (Hero.MaxHp, Hero.MaxStamina);
            Step(1, 1 / 30.0);
        }
        Assert.InRange(MathF.Abs(Angles.Difference(before, view.yRotation)), 0, 1);
        // The fence's middle is 4 ahead, and she has to have come near it.
        Assert.InRange(Vector3.Dot(Hero.EntityTransform.Position - stand, ahead), 3, 6);
    }
}
