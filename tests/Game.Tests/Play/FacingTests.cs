/*
 * Checks that the hero's facing follows a wolf that circles him while he strikes. The test
 * switches the wolf's own activity off and carries it by hand: the local function Live sets its
 * place before each step, and measures after the step how far the hero's forward direction is off.
 * Four rounds of striking and rolling feed blows, struckFor and farthest, which the test shares
 * with Live and the attack handler, and the limits are checked at the end.
 */
using Engine.Devices;

namespace Play;

public sealed class FacingTests : PlayTest
{
    private const float Beside = 2.35f; // just beyond a sword's reach, as beasts run around their prey
    private const float TurnedASecond = 110;

    /// <summary>From soon after a blow begins until it ends, also after rolling away or past him.</summary>
    [Theory]
    [InlineData(30, Key.A, true)]
    [InlineData(144, Key.W, true)]
    [InlineData(60, Key.S, false)]
    public void WhoeverStrikesLooksAtWhoRunsAroundHim(int framesPerSecond, Key way, bool isHeld)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(20);
        Hero.Teleport(stand + ahead * 10, Angles.LookRotation(ahead), false);
        Step(40);
        var wolf = Put("Wolf", stand + ahead * 12);
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.SetTargetEntity(Hero);
        var (blows, struckFor, farthest) = (0, 0.0, 0f);
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;

        Keyboard.Set(Key.V, true);
        Live(0.1);
        Keyboard.Set(Key.V, isHeld);
        for (var roll = 0; roll < 4; roll++)
        {
            Live(2);
            Keyboard.Set(way, true);
            Keyboard.Set(Key.Space, true);
            Live(0.1);
            Keyboard.Set(way, false);
            Keyboard.Set(Key.Space, false);
            Live(1);
        }
        Keyboard.Set(Key.V, false);
        // Without enough blows the next check would mean nothing, as farthest stays 0 when nobody
        // strikes.
        Assert.InRange(blows, 8, 20);
        Assert.InRange(farthest, 0, 20);

        void Live(double seconds)
        {
            for (var passed = 0.0; passed < seconds; passed += 1.0 / framesPerSecond)
            {
                (Hero.CurrentStamina, wolf.CurrentHp) = (Hero.MaxStamina, wolf.MaxHp);
                var from = MapPlane.Along(wolf.EntityTransform.Position - Hero.EntityTransform.Position);
                // The wolf is carried around him by an equal angle each step, 110 / 30 = 3.67
                // degrees at 30 frames a second.
                if (Hero.AttackComponent.IsAttacking)
                    from = Vector3.Transform(from.Normalized(), Angles.FromEuler(0, TurnedASecond / framesPerSecond, 0)) * Beside;
                else if (Hero.UsingSkill is not DodgeRollSkill && from.Length() > Beside)
                    from = from.Normalized() * Beside; // he comes after him
                wolf.EntityTransform.Position = Hero.EntityTransform.Position + from;
                Step(1, 1.0 / framesPerSecond);
                // A step without a blow sets this back to 0, so the 0.15 seconds he has for
                // turning begin anew after each pause. At 30 frames a second the fifth step of a
                // blow is the first one measured.
                struckFor = Hero.AttackComponent.IsAttacking ? struckFor + 1.0 / framesPerSecond : 0;
                if (struckFor > 0.15 && !Keyboard.IsHeld(way))
                    farthest = MathF.Max(farthest, Angles.Between(Hero.EntityTransform.Forward, MapPlane.Along(wolf.EntityTransform.Position - Hero.EntityTransform.Position).Normalized()));
            }
        }
    }
}
