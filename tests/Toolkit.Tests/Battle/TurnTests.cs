/*
 * Walks the turn-based controller through choosing a command, a target and a skill for one unit.
 * The test moves the state by hand and reads protected fields through the small Duel class, which
 * also counts how often commands are displayed. Its Duellist does nothing when told to act, as
 * only the choosing is tested.
 */
using QEL;

public class TurnTests : EngineTest
{
    [Fact]
    public void CommandsAreChosenForOneUnitAtATime()
    {
        var duel = new Duel();
        duel.Init();
        duel.ChangeControllerState(TurnBaseBattleState.DisplayBattleCommand);
        // Entering the state that is already current must not display the commands again.
        duel.ChangeControllerState(TurnBaseBattleState.DisplayBattleCommand);
        Assert.Equal(1, duel.Displayed);

        var (hero, foe) = (new Duellist(), new Duellist());
        // InitSkill comes first because it provides the SkillController that the next line fills.
        hero.InitSkill(new());
        hero.SkillController!.Init([new OwnedSkill(), new OwnedSkill { currentCooldown = 2 }]);
        hero.InterestUnitList.Add(foe);
        duel.SelectControlUnit(hero);
        duel.ChangeControllerState(TurnBaseBattleState.SelectTarget);
        // Added only after the targets were gathered, so the hero must not turn up among them.
        hero.InterestUnitList.Add(hero);
        Assert.Equal([foe], duel.Targets);
        Assert.True(duel.BattleSkillSelected(hero.SkillController.Datas![0].battleData));
        // This skill still has a cooldown of 2. The call returns false, yet the skill is the one
        // selected afterwards.
        Assert.False(duel.BattleSkillSelected(hero.SkillController.Datas[1].battleData));
        Assert.Same(hero.SkillController.Datas[1].battleData, duel.Skill);
    }

    private sealed class Skills : TurnBaseBattleSkillController<SoldierSkill>;

    private sealed class Duellist : BaseBattleUnit<Duellist, SoldierData, SoldierKind, SoldierStats, Skills, SoldierSkill>
    {
        public override void MoveTo(Vector3 position) { }

        public override void Stop() { }

        public override void Attack(Duellist target) { }

        public override void Casting() { }

        public override void Die() { }

        public override void ReduceHp(int damage) { }
    }

    private sealed class Corner : BaseBattleFactionData<Duellist, SoldierData, SoldierKind, SoldierStats, Skills, SoldierSkill>;

    private sealed class Duel : TurnBaseBattleController<Corner, Duellist, SoldierData, SoldierKind, SoldierStats, Skills, SoldierSkill>
    {
        public int Displayed { get; private set; }

        /// <summary>
        /// The targets as they were gathered on entering SelectTarget, not a live view of the
        /// unit's list.
        /// </summary>
        public Duellist[] Targets => allTargets;

        public SoldierSkill? Skill => selectedBattleSkill;

        public override void CreateDamageView(Transform target, int damage, DamageType damageType, bool isCritical) { }

        public override void CreateHitFx(Transform target) { }

        public override void CreateSlashFx(Transform target, uint slashId) { }

        public override void CreateSkillFx(Transform target, uint skillId) { }

        public override void LeaveBattle() { }

        /// <summary>
        /// Called by the controller on entering the state, so the count tells real changes from
        /// repeated requests.
        /// </summary>
        protected override void OnDisplayBattleCommand() => Displayed++;
    }
}
