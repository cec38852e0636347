/*
 * Enters the game without PlayAlone lifting the hero's immunity, puts a wolf next to him and
 * checks that it neither bites nor picks him as its target. Afterwards it must come, either soon
 * after his first step or later by itself.
 */
namespace Play;

/// <summary>Whoever left the game among wolves finds himself there again.</summary>
public sealed class LookAroundTests : PlayTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyIsBittenBeforeHeHasLookedAround(bool takesAStep)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"), hasLookedAround: false);
        var (stand, ahead) = Lane.Find(18);
        Hero.Teleport(stand, Quaternion.Identity, true);
        Step(5);
        EndSafeAreas();
        EndBeasts();
        Hero.Level = 2; // nothing attacks a newcomer from behind
        Step();
        Hero.CurrentHp = Hero.MaxHp;
        var wolf = Put("Wolf", stand + ahead * 2);
        Hero.CallServerReady();
        Step(100);
        Assert.Equal((Hero.MaxHp, null), (Hero.CurrentHp, wolf.GetTargetEntity()));
        if (takesAStep)
            Hero.PointClickMovement(stand - ahead);
        // With a step the wolf has 2 seconds to turn on him; without one it has 44, on top of the
        // 100 steps already waited.
        StepUntil(() => wolf.GetTargetEntity() == Hero, "it never comes", takesAStep ? 2 : 44);
    }
}
