/*
 * Checks whether Ann answers hits by herself, depending on what the player has told her to do. The
 * wolf at her back and the archer have their own activity switched off, and hits on her are
 * reported by hand, so the test loops decide when she is struck. The first test judges by the
 * wolf's life, the second by how far she has gone and which way she faces.
 */
using Engine.Devices;

namespace Control;

/// <summary>Whoever is attacked strikes back, unless the player steers, has sent her somewhere or lets her work.</summary>
public sealed class StrikingBackTests : ControlTest
{
    public enum Deed
    {
        Stands,
        Steps,
        Arrives,
        ArrivesByClick,
        Runs,
        IsOnHerWay,
        Fells,
        FellsAndPressesOnce,
        Presses,
    }

    [Theory]
    [InlineData(Deed.Stands, false, true)]
    [InlineData(Deed.Stands, true, true)]
    [InlineData(Deed.Steps, false, true)]
    [InlineData(Deed.Steps, true, true)]
    [InlineData(Deed.Arrives, false, true)]
    [InlineData(Deed.ArrivesByClick, false, true)]
    [InlineData(Deed.Runs, false, false)]
    [InlineData(Deed.Runs, true, false)]
    [InlineData(Deed.IsOnHerWay, false, false)]
    public void Whoever_is_bitten_behind_her_back_turns_and_strikes(Deed deed, bool hasBow, bool strikesBack)
    {
        if (hasBow)
            TakeBow();
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        Step(3);
        Bite();
        if (deed is Deed.Steps or Deed.Runs)
            Keyboard.Set(Key.S, true);
        else if (deed == Deed.Arrives)
            Controller.MoveTo(new Vector3(0, 0, -8), drawPath: true);
        else if (deed is Deed.ArrivesByClick or Deed.IsOnHerWay)
            Controller.OnPointClickOnGround(new Vector3(0, 0, deed == Deed.IsOnHerWay ? -35 : -8));
        // Taken after the first bite but before time goes on, so every later loss of life is a
        // blow of hers.
        var life = wolf.CurrentHp;
        for (var i = 0; i < 60; i++)
        {
            Step();
            // She moves and turns, so he is put back 1.2 behind her after each step. Otherwise she
            // would simply walk out of reach, and an unhurt wolf would prove nothing.
            wolf.Teleport(Ann.EntityTransform.Position - Ann.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
            if (i % 20 == 0)
                Bite();
        }
        // The bites at i = 0, 20 and 40 must not draw a blow while she is moving. Standing is left
        // out, since she may have struck already.
        if (deed != Deed.Stands)
            Assert.Equal(life, wolf.CurrentHp);
        // A step ends before the last bite, so she is free to answer it. A run keeps the key down
        // for 60 more steps.
        if (deed == Deed.Steps)
            Keyboard.Set(Key.S, false);
        Bite();
        Step(60);
        Keyboard.Set(Key.S, false);
        Assert.Equal(strikesBack, wolf.CurrentHp < life);

        void Bite()
        {
            wolf.SetTargetEntity(Ann);
            Ann.CallAllAppendCombatText(CombatAmountType.NormalDamage, HitEffectsSourceType.None, 0, 5);
        }
    }

    /// <summary>Who has a blade stays with those at hand. To an archer far off she only goes if the player sends her.</summary>
    [Theory]
    [InlineData(Deed.Stands, false)]
    [InlineData(Deed.Fells, false)]
    [InlineData(Deed.FellsAndPressesOnce, false)]
    [InlineData(Deed.Presses, true)]
    public void Nobody_runs_to_whoever_shoots_at_her(Deed deed, bool goes)
    {
        // 8 aside and 8 ahead is about 11.3 away at 45 degrees, the angle checked at the end.
        var archer = Hostile(SpawnMonster(new Vector3(8, 0, 8), 5000));
        archer.Get<MonsterActivityComponent>()?.Enabled = false;
        archer.SetTargetEntity(Ann);
        if (deed is Deed.Fells or Deed.FellsAndPressesOnce)
        {
            var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 1));
            wolf.SetTargetEntity(Ann);
            Step(2);
            Press(Key.V);
            for (var i = 0; i < 100 && !wolf.IsDead(); i++)
                Step();
            Assert.True(wolf.IsDead());
            if (deed == Deed.FellsAndPressesOnce)
                Press(Key.V);
        }
        else if (deed == Deed.Presses)
        {
            Step(3);
            Press(Key.V);
        }
        for (var i = 0; i < 100; i++)
        {
            if (i % 20 == 0)
                Ann.CallAllAppendCombatText(CombatAmountType.NormalDamage, HitEffectsSourceType.None, 0, 5);
            Step();
        }
        // Shifts of up to 1.5 from the start still count as staying.
        Assert.Equal(goes, Ann.EntityTransform.Position.Length() > 1.5f);
        Assert.Equal(45, Ann.EntityTransform.Euler.Y, 10f);
    }
}
