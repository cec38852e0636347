/// <summary>
/// Runs small battles of Soldier units and checks how targets are chosen, how units die and how
/// sides drop out. Begin sets up the shared Skirmish, and the tests then advance it by stepping the
/// clock and calling Process, whose results they read from Sides and Damages. The last two tests
/// need no battle and look at a unit or its stats alone.
/// </summary>
public class BattleTests : EngineTest
{
    private readonly Skirmish battle = new();

    [Fact]
    public void TwoSidesFightToTheEndByThemselves()
    {
        Begin(Soldier.Make(0, new(0, 0, 0)), Soldier.Make(0, new(2, 0, 0)), Soldier.Make(1, new(8, 0, 5)));
        // The limit of 2000 makes a battle without an end fail instead of hanging.
        for (var i = 0; i < 2000 && battle.IsActive; i++)
        {
            Step();
            battle.Process();
        }
        Assert.False(battle.IsActive);
        Assert.Single(battle.Sides);
        Assert.All(battle.Damages, damage => Assert.InRange(damage, 20, 99));
    }

    /// <summary>
    /// The living enemies are 9, 5 and 5 away; of the two at 5 the one added later wins. The
    /// nearest of the four is dead and must not be in the list either.
    /// </summary>
    [Fact]
    public void TheLastOfTheNearestIsChosenAndTheDeadAreNot()
    {
        var seeker = Soldier.Make(0, Vector3.Zero);
        Soldier[] enemies = [Soldier.Make(1, new(9, 0, 0)), Soldier.Make(1, new(5, 0, 0)), Soldier.Make(1, new(0, 0, 5)), Soldier.Make(1, new(1, 0, 0))];
        Begin([seeker, .. enemies]);
        enemies[3].ChangeState(BattleUnitState.Die);
        seeker.Process();
        seeker.Process();
        Assert.Same(enemies[2], seeker.Target);
        Assert.Equal(3, seeker.InterestUnitList.Count);
    }

    [Fact]
    public void WhoDiesWhileCastingStaysDead()
    {
        var caster = Soldier.Make(0, Vector3.Zero);
        // With 10000 health the enemy outlasts the ten damages, and 500 units keep him out of
        // sight of a soldier who sees 30.
        Begin(caster, Soldier.Make(1, new(500, 0, 0), hp: 10000));
        caster.ChangeState(BattleUnitState.Skill);
        caster.ChangeState(BattleUnitState.Die);
        for (var i = 0; i < 100; i++)
        {
            Step();
            battle.Process();
        }
        Assert.Equal(10, battle.Damages.Count);
        Assert.Equal(BattleUnitState.End, caster.state.Current);
        Assert.False(caster.PhysicalData.BaseTransform.GameObject.ActiveSelf);
        Assert.Equal([1u], battle.Sides);
    }

    /// <summary>
    /// One empty side goes with each call: first 2, then 3. Only the third call finds a single side
    /// left and ends the battle.
    /// </summary>
    [Fact]
    public void EmptySidesLeaveOneByOne()
    {
        Begin(Soldier.Make(1, Vector3.Zero));
        battle.AddFactions([new Side { id = 2 }, new Side { id = 3 }]);
        battle.Process();
        Assert.Equal([1u, 3u], battle.Sides.Order());
        battle.Process();
        Assert.True(battle.IsActive);
        battle.Process();
        Assert.False(battle.IsActive);
    }

    [Fact]
    public void CombosAndTurnsGoRound()
    {
        var unit = Soldier.Make(0, Vector3.Zero, combo: 3);
        Assert.Equal([1, 2, 0, 1], Enumerable.Range(0, 4).Select(_ => { unit.NextCombo(); return unit.CurrentCombo; }));
        // Nothing happens between the reads, so reading HasSelectedSkill itself moves it on.
        Assert.Equal([false, true, false, true], Enumerable.Range(0, 4).Select(_ => unit.HasSelectedSkill));
        Assert.False(Soldier.Make(2, Vector3.Zero).HasSelectedSkill);
    }

    [Fact]
    public void StatsAreCopiedAndGrow()
    {
        // Growth is the increase times 2, so 10 + 2 * 5 is 20 health and 250 + 2 * 50 is 350,
        // which DetectRange gives as 3.5. The level stays. Medals must be copied as an array of
        // its own, or the 9 would reach the first stats.
        var stats = new SoldierStats { level = 3, hp = 10, detectRange = 250, medals = [1, 2] };
        var copy = stats.Clone<SoldierStats>();
        copy.IncreaseStats(new SoldierStats { level = 1, hp = 5, detectRange = 50 }, 2);
        copy.medals[0] = 9;
        Assert.Equal((3, 20, 3.5f), (copy.level, copy.hp, copy.DetectRange));
        Assert.Equal((10, 1), (stats.hp, stats.medals[0]));
        Assert.Null(new SoldierStats { medals = null! }.Clone<SoldierStats>().medals);
    }

    /// <summary>
    /// Sides come before the units that name them, and the battle is active only after
    /// PostInitialize. The enmity of 0 and 1 is set even if one of them is absent.
    /// </summary>
    private void Begin(params Soldier[] soldiers)
    {
        battle.Init();
        foreach (var id in soldiers.Select(soldier => soldier.FactionId).Distinct())
            battle.AddFaction(new Side { id = id });
        foreach (var soldier in soldiers)
            battle.AddUnit(soldier.FactionId, soldier);
        battle.SetEnemy(0, 1);
        battle.SetEnemy(1, 0);
        battle.PostInitialize();
        battle.IsActive = true;
    }
}
