/// <summary>
/// Tests when skills can be used again, in seconds for the realtime controller and in rounds for
/// the turn-based one, and how a match passes through its phases. The controllers are driven by
/// hand: Init hands over the owned skills, then the test steps time or lowers the cooldown and
/// looks at the state that results.
/// </summary>
public class SkillTests : EngineTest
{
    /// <summary>
    /// Readiness comes one step after the time is up: a cooldown of 1 is over after three steps of
    /// 0.4, yet the skill is ready only after the fourth.
    /// </summary>
    [Theory]
    [InlineData(1, 4)]
    [InlineData(0, 1)]
    public void SkillsBecomeReadyInTime(float cooldown, int steps)
    {
        var skills = new SoldierSkills { AutoSkill = true };
        skills.Init([new OwnedSkill { masterId = "leap", currentCooldown = cooldown }]);
        for (var i = 0; i < steps; i++)
        {
            Assert.False(skills.Datas![0].battleData.IsReady);
            Step(seconds: 0.4);
            skills.Process();
        }
        Assert.True(skills.Datas![0].battleData.IsReady);
        // The skill cools down a second time while it still waits in the queue, and must not be
        // queued twice.
        skills.Datas[0].state.Change(SkillState.Cooldown);
        for (var i = 0; i < 5; i++)
        {
            Step(seconds: 0.4);
            skills.Process();
        }
        Assert.Equal(1, skills.Waiting); // still the first time
    }

    /// <summary>
    /// A cooldown of 1.5 falls to -0.5 after two rounds: it is not stopped at zero, and the skill
    /// is ready.
    /// </summary>
    [Theory]
    [InlineData(2, 2, true)]
    [InlineData(2, 1, false)]
    [InlineData(1.5f, 2, true)]
    public void RoundsCoolSkillsDown(float cooldown, int rounds, bool isReady)
    {
        var skills = new TurnBaseBattleSkillController<SoldierSkill>();
        var owned = new OwnedSkill();
        skills.Init([owned]);
        // Set only after Init, so the skill can be chosen at first and takes on this cooldown when
        // it is dequeued.
        owned.currentCooldown = cooldown;
        var skill = skills.Datas![0].battleData;
        // Choosing twice and dequeuing twice must do no more than doing it once.
        Assert.True(skills.SetSelectSkill(skill));
        Assert.True(skills.SetSelectSkill(skill));
        skills.DequeueSkill();
        skills.DequeueSkill();
        Assert.Equal(SkillState.Idle, skills.Datas[0].state.Current);
        Assert.False(skills.SetSelectSkill(skill));
        for (var i = 0; i < rounds; i++)
            skills.DecreaseCooldown();
        Assert.Equal(isReady, skills.SetSelectSkill(skill));
        Assert.Equal(cooldown - rounds, skill.Cooldown);
    }

    [Fact]
    public void AMatchRunsThroughItsPhases()
    {
        var completed = 0;
        var match = new Match();
        match.Init([], () => completed++, isAllStateConnect: false);
        // One change runs on to the end by itself and completes the match; from there only Reset
        // opens the way to a second run.
        match.ChangeState(SequenceState.PreMain);
        match.ChangeState(SequenceState.Main); // not from the end
        Assert.Equal((1, SequenceState.End), (completed, match.State));
        match.ChangeState(SequenceState.Reset);
        match.ChangeState(SequenceState.PreMain);
        Assert.Equal(2, completed);
    }

    private sealed class Match : SequenceController<Duellist, SoldierData, SoldierKind, SoldierStats, TurnBaseBattleSkillController<SoldierSkill>, SoldierSkill>
    {
        public SequenceState State => state.Current;
    }

    /// <summary>
    /// Serves only as a type argument for a match without units, so it can stay abstract.
    /// </summary>
    private abstract class Duellist
        : BaseBattleUnit<Duellist, SoldierData, SoldierKind, SoldierStats, TurnBaseBattleSkillController<SoldierSkill>, SoldierSkill>;
}
