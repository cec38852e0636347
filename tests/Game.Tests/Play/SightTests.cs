/*
 * Checks that the camera keeps a foe in view during a fight, with the attack key held down
 * throughout. The first test has an archer behind the hero and feeds keys and pointer moves on a
 * fixed timetable, measuring how long he is out of the picture. The second puts a motionless wolf
 * between camera and hero and checks that the view turns until he is beside her, and then stays.
 * Damage is cut to a hundredth and health refilled, so that neither fight ends early.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

public sealed class SightTests : PlayTest
{
    /// <summary>An archer runs off whenever she comes near, and she steps, rolls and moves the pointer all the while.</summary>
    [Theory]
    [InlineData("Guardian")]
    [InlineData("Hunter")]
    public void WhoeverFightsSeesWhomHeFights(string className)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        Hero.DamageOutputRate = 0.01f;
        var (stand, ahead) = Lane.Find(18);
        // She stands at 9 m of the lane with her back to the archer at 14 m, so the view has to
        // find him first.
        Hero.Teleport(stand + ahead * 9, Angles.LookRotation(-ahead), false);
        Step(40);
        var archer = Put("CampArcher", stand + ahead * 14);
        archer.Get<MonsterActivityComponent>()!.maxDistanceFromSpawnPoint = 0;
        archer.SetTargetEntity(Hero);
        Keyboard.Set(Key.V, true);
        Key[] ways = [Key.A, Key.D, Key.S, Key.W];
        var (unseen, longest, seen) = (0.0, 0.0, 0);
        for (var i = 0; i < 1500; i++)
        {
            (Hero.CurrentHp, Hero.CurrentStamina) = (Hero.MaxHp, Hero.MaxStamina);
            // Every 70 frames one direction is held for 15 frames, half a second: A from frame 30,
            // D from 100, S from 170, W from 240, then A again.
            if (i % 70 is 30 or 45)
                Keyboard.Set(ways[i / 70 % 4], i % 70 == 30);
            // A tap of two frames in every second of these steps, four frames after it began, so
            // the roll falls within the step.
            if (i % 140 is 34 or 36)
                Keyboard.Set(Key.Space, i % 140 == 34);
            if (i % 11 == 0)
                Mouse.MoveTo(new Vector2(600 + i % 40, 300));
            Step(1, 1 / 30.0);
            var pixel = Camera.Main!.WorldToScreen(archer.OpponentAimTransform.Position);
            // A positive Z means before the lens; without it a point behind the camera could pass
            // for one in the picture. Things that stand in between aren't looked at.
            var isSeen = pixel.Z > 0 && pixel.X > 0 && pixel.X < Screen.Width && pixel.Y > 0 && pixel.Y < Screen.Height;
            // Grows while he is out of the picture and drops to 0 when he is back, so longest
            // holds the longest single gap in seconds.
            unseen = isSeen ? 0 : unseen + 1 / 30.0;
            (longest, seen) = (Math.Max(longest, unseen), seen + (isSeen ? 1 : 0));
        }
        Assert.InRange(longest, 0, 3);
        // At least 1200 of 1500 frames, which is 40 of 50 seconds.
        Assert.InRange(seen, 1200, 1500);
    }

    /// <summary>The view turns by itself, though the pointer moves, but only until the foe stands beside the hero, and then rests.</summary>
    [Fact]
    public void NobodyFightsForLongWithHisFoeBeforeTheLens()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        Hero.DamageOutputRate = 0.01f;
        var (stand, ahead) = Lane.Find(18);
        Hero.Teleport(stand + ahead * 9, Angles.LookRotation(ahead), false);
        // Turns the camera to look along the lane, so that the wolf, 1.5 m behind the hero, comes
        // to stand between her and the lens.
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        Step(40);
        var wolf = Put("Wolf", Hero.EntityTransform.Position - ahead * 1.5f, Angles.LookRotation(ahead));
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.SetTargetEntity(Hero);
        Keyboard.Set(Key.V, true);
        var begun = Camera.Main!.Transform.Euler.Y;
        // Proves the bad start: he is hardly aside of her, so the later change must come from the
        // fight.
        Assert.InRange(FindAside(), 0, 0.3f);
        Fight(4);
        Assert.InRange(FindAside(), 0.8f, 2);
        var yaw = Camera.Main.Transform.Euler.Y;
        // Turning has to happen, yet not go right round. The next four seconds may add no more
        // than 5 degrees.
        Assert.InRange(MathF.Abs(Angles.Difference(begun, yaw)), 20, 70);
        Fight(4);
        Assert.InRange(MathF.Abs(Angles.Difference(yaw, Camera.Main.Transform.Euler.Y)), 0, 5);

        // Of the hero, as the camera sees them.
        float FindAside() => MathF.Abs(Vector3.Dot(Camera.Main!.Transform.Right, wolf.EntityTransform.Position - Hero.EntityTransform.Position));

        void Fight(int seconds)
        {
            for (var i = 0; i < seconds * 30; i++)
            {
                Hero.CurrentHp = Hero.MaxHp;
                Mouse.MoveTo(new Vector2(600 + i % 40, 300));
                Step(1, 1 / 30.0);
            }
        }
    }
}
