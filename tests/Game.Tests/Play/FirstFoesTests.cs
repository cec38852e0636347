/*
 * Plays short scenes with a lone hero and one foe, and checks what the foe does to him. Stand
 * prepares the same place for both tests and returns it with the direction the hero faces. Each
 * test then puts its foe relative to that, lets the game run some steps and compares the outcome.
 */
namespace Play;

/// <summary>Whom newcomers meet, and what these teach them.</summary>
public sealed class FirstFoesTests : PlayTest
{
    [Theory]
    [InlineData(1, false, false)]
    [InlineData(1, true, true)]
    [InlineData(2, false, true)]
    public void NobodyNewIsAttackedFromBehind(int level, bool isAhead, bool isAttacked)
    {
        var (stand, ahead) = Stand();
        Hero.Level = level;
        // The wolf looks the same way as the hero, so from 5 behind it faces his back. Only at
        // level 1 is it expected to leave him alone there.
        var place = stand + ahead * (isAhead ? 5 : -5);
        var wolf = Put("Wolf", place, Angles.LookRotation(ahead));
        wolf.SetSpawnPosition(place);
        Step(80);
        Assert.Same(isAttacked ? Hero : null, wolf.GetTargetEntity());
    }

    /// <summary>So whoever only presses keys wears him down for nothing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachMarkInWhichSomebodyStaysMakesOttoWhole(bool stays)
    {
        var (stand, ahead) = Stand();
        Hero.Level = 4;
        Hero.ForceMakeCaches();
        Hero.CurrentHp = Hero.MaxHp;
        var otto = Put("Otto", stand + ahead * 2, Angles.LookRotation(-ahead));
        // With his own activity off, Otto uses only the skill the test gives him.
        otto.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(5);
        // Half his life leaves room for a gain to show.
        var life = otto.CurrentHp = otto.MaxHp / 2;
        var blow = (HeavyBlow)GameInstance.Skills[BaseGameData.MakeDataId("FellingSpear")];
        Assert.True(otto.UseSkill(blow.DataId, false, Hero.ObjectId, blow.Aim(otto, Hero.EntityTransform.Position)));
        Step(5);
        // The blow has already begun and was aimed at the old place; he is now 7 from Otto instead
        // of 2.
        if (!stays)
            Hero.Teleport(stand - ahead * 5, Angles.LookRotation(ahead), false);
        Step(40);
        Assert.Equal(stays, Hero.CurrentHp < Hero.MaxHp);
        Assert.Equal(stays, otto.CurrentHp > life);
    }

    private (Vector3 Stand, Vector3 Ahead) Stand()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (start, ahead) = Lane.Find(20, true);
        // Standing 9 along the lane keeps a foe put 5 behind him on it.
        var stand = start + ahead * 9;
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Step(20);
        return (stand, ahead);
    }
}
