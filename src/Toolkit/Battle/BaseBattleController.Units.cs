/*
 * Holds the handlers that run when a unit enters a state or is processed in it, for attack, idle,
 * skill, death and end. PostInitialize ties them to each unit's state manager, and from then on
 * the unit's own Process drives them. The handlers share the unit's timer, which is set to zero on
 * entry and counted up by the step that waits. A blow that kills sends the target to Die, which
 * leads to End and out of the faction, while a skill runs beside the states as a task. Searching
 * and walking are left to derived controllers.
 */
using Toolkit;

namespace QEL;

// What the units of every kind of battle do in their states.
public abstract partial class BaseBattleController<tBattleFactionData, tUnit, tCharacterData, tCharacterMasterData, tCharacterStats,
    tSkillController, tBattleSkillData>
{
    private const float SecondsToLie = 2;
    /// <summary>
    /// The id of the faction that the skill's waves hit, whoever casts it.
    /// </summary>
    private const uint SkillTargets = 1;

    public abstract void CreateDamageView(Transform target, int damage, DamageType damageType, bool isCritical);

    public abstract void CreateHitFx(Transform target);

    public abstract void CreateSlashFx(Transform target, uint slashId);

    public abstract void CreateSkillFx(Transform target, uint skillId);

    public abstract void LeaveBattle();

    /// <summary>
    /// Only units already in the faction's list get handlers, so add them before this call.
    /// </summary>
    public virtual void PostInitialize(tBattleFactionData faction)
    {
        foreach (var unit in faction.UnitList)
        {
            unit.AddEnterMessage(BattleUnitState.AttackTarget, () => OnAttackTargetEnter(unit));
            unit.AddProcess(BattleUnitState.AttackTarget, () => OnAttackTarget(unit));
            unit.AddEnterMessage(BattleUnitState.BattleIdle, () => OnBattleIdleEnter(unit));
            unit.AddEnterMessage(BattleUnitState.Skill, () => OnUseSkill(unit));
            unit.AddProcess(BattleUnitState.Skill, () => OnSkillProcess(unit));
            unit.AddEnterMessage(BattleUnitState.Die, () => OnDie(unit));
            unit.AddProcess(BattleUnitState.Die, () => OnDieProcess(unit));
            unit.AddEnterMessage(BattleUnitState.End, () => OnEnd(unit));
        }
    }

    /// <summary>
    /// Looks at neither unit; an override can bring their stats in.
    /// </summary>
    public virtual int GenerateAttack(tUnit attacker, tUnit target) => SharedRandom.Range(51, 100);

    public virtual void OnBattleIdleEnter(tUnit unit)
    {
        unit.timer = 0;
        unit.Stop();
    }

    /// <summary>One blow.</summary>
    public virtual void OnAttackTargetEnter(tUnit unit)
    {
        if (unit.Target is not { } target)
            return;
        unit.Attack(target);
        unit.timer = 0;
        var damage = GenerateAttack(unit, target);
        CreateDamageView(target.PhysicalData.BaseTransform, damage, DamageType.Physical, false);
        CreateHitFx(target.PhysicalData.BaseTransform);
        if (unit.FactionId == 0)
            CreateSlashFx(unit.PhysicalData.BaseTransform, 0);
        // The damage has to be off OutputStats when this returns, since the next line reads hp to
        // decide on death.
        target.ReduceHp(damage);
        if (target.OutputStats.hp > 0)
            return;
        if (!target.IsDie) // another may have been faster
            target.ChangeState(BattleUnitState.Die);
        // Without a target OnAttackTarget breaks the combo off and goes to BattleIdle. A target
        // that survives is kept for the next blow.
        unit.Target = null;
    }

    /// <summary>The next blow of the combo follows after a pause.</summary>
    public virtual void OnAttackTarget(tUnit unit)
    {
        if (unit.timer < unit.CurrentAttackCooldown)
        {
            unit.timer += Time.Delta;
            return;
        }
        // NextCombo also loads the pause after the coming blow. With a combo count of 3 the blows
        // are 0, 1 and 2; then it returns to 0, which ends the combo here.
        unit.NextCombo();
        // Called directly, because ChangeState refuses a change to the state the unit is already
        // in.
        if (unit.CurrentCombo != 0 && unit.Target is not null)
            OnAttackTargetEnter(unit);
        else
            unit.ChangeState(BattleUnitState.BattleIdle);
    }

    public virtual void OnUseSkill(tUnit unit)
    {
        unit.timer = 0;
        unit.Casting();
        CreateSkillFx(unit.PhysicalData.BaseTransform, 0);
        // Not awaited: the unit stays in Skill while the task runs, and the task itself ends that
        // state.
        SkillTempProcess(unit).Forget();
    }

    public virtual void OnSkillProcess(tUnit unit) { }

    public virtual void OnDie(tUnit unit)
    {
        unit.Die();
        unit.timer = 0;
    }

    public virtual void OnDieProcess(tUnit unit)
    {
        // Counts from the zero set in OnDie, so the body lies for two seconds before it is hidden.
        if (unit.timer < SecondsToLie)
        {
            unit.timer += Time.Delta;
            return;
        }
        unit.PhysicalData.BaseTransform.GameObject.SetActive(false);
        unit.ChangeState(BattleUnitState.End);
    }

    /// <summary>
    /// The unit may leave the list while Process is walking it. That loop runs backwards and limits
    /// its index to the new count.
    /// </summary>
    public virtual void OnEnd(tUnit unit) => RemoveUnit(unit.FactionId, unit);

    /// <summary>Ten waves over all of one faction. They hurt, but only a blow kills.</summary>
    private async Task SkillTempProcess(tUnit unit)
    {
        await Wait.Milliseconds(1000);
        // This is the live list, so units that leave between waves are no longer hit. If the
        // faction is gone it is null, and the waves only pass the time: 1 second and ten times
        // 0.25, 3.5 in all.
        var units = factionDict.GetValueOrDefault(SkillTargets)?.UnitList;
        for (var wave = 0; wave < 10; wave++)
        {
            for (var i = 0; i < units?.Count; i++)
            {
                var damage = SharedRandom.Range(20, 31);
                CreateDamageView(units[i].PhysicalData.BaseTransform, damage, DamageType.Magical, false);
                CreateHitFx(units[i].PhysicalData.BaseTransform);
                units[i].ReduceHp(damage);
            }
            await Wait.Milliseconds(250);
        }
        if (unit.state.Current == BattleUnitState.Skill) // it may have died meanwhile
            unit.ChangeState(BattleUnitState.CheckEnemyInRange);
    }
}
