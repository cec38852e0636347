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
        var life = wolf.CurrentHp;
        for (var i = 0; i < 60; i++)
        {
            Step();
            wolf.Teleport(Ann.EntityTransform.Position - Ann.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
            if (i % 20 == 0)
                Bite();
        }
        if (deed != Deed.Stands)
            Assert.Equal(life, wolf.CurrentHp);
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
}
