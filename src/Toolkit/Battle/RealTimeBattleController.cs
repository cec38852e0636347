/*
 * Adds the search for enemies and the approach to the base controller's fighting states. A unit
 * goes from CheckEnemyInRange through SelectTarget and MoveToTarget to BattleIdle, which waits a
 * moment and then chooses a blow or a skill. After a combo it is back in BattleIdle, and without a
 * target it searches again. Each handler does one step per Process call and passes data on through
 * the unit's InterestUnitList, Target and timer.
 */
using Toolkit;

namespace QEL;

/// <summary>A battle that runs by itself: each unit looks for the nearest enemy, walks there and fights.</summary>
public abstract class RealTimeBattleController<tBattleFactionData, tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController,
    tBattleSkillData>
    : BaseBattleController<tBattleFactionData, tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tBattleFactionData : BaseBattleFactionData<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tUnit : BaseBattleUnit<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tCharacterData : BaseCharacterDataWithStats<tCharacterStats>
    where tCharacterMasterData : BaseCharacterBattleMasterData
    where tCharacterStats : BaseCharacterStats
    where tSkillController : RealtimeBattleSkillController<tBattleSkillData>
    where tBattleSkillData : BaseBattleSkillData, new()
{
    private const float SecondsBeforeAttack = 0.5f;

    public override void AddUnit(uint factionIndex, tUnit unit) => base.AddUnit(factionIndex, unit);

    /// <summary>
    /// Enemy factions are looked up once, here, and kept by the handlers. Every faction must
    /// therefore be in the battle and have its enemies set before this runs. Units that join or
    /// leave those factions later are still noticed, since their lists are read anew at each step.
    /// </summary>
    public override void PostInitialize(tBattleFactionData faction)
    {
        base.PostInitialize(faction);
        var enemies = FindEnemies(faction);
        foreach (var unit in faction.UnitList)
        {
            unit.AddProcess(BattleUnitState.CheckEnemyInRange, () => OnCheckEnemyInRange(unit, enemies));
            unit.AddProcess(BattleUnitState.SelectTarget, () => OnSelectTarget(unit));
            unit.AddProcess(BattleUnitState.MoveToTarget, () => OnMoveToTarget(unit));
            unit.AddProcess(BattleUnitState.BattleIdle, () => OnBattleIdle(unit));
        }
    }

    public virtual void OnCheckEnemyInRange(tUnit unit, tBattleFactionData[] enemyFactions)
    {
        // Built afresh at each step, so nobody who has died or walked off stays in it.
        unit.InterestUnitList.Clear();
        var range = unit.OutputStats.DetectRange;
        foreach (var faction in enemyFactions)
        {
            foreach (var enemy in faction.UnitList)
            {
                // Squares are compared to spare the root: a range of 5 metres admits up to 25.
                // DetectRange is in metres, unlike the stored detectRange.
                if (!enemy.IsDie && DistanceSquared(unit, enemy) <= range * range)
                    unit.InterestUnitList.Add(enemy);
            }
        }
        // With nobody near, the unit stays in this state and looks again at the next step.
        if (unit.InterestUnitList.Count == 0)
            unit.Stop();
        else
            unit.ChangeState(BattleUnitState.SelectTarget);
    }

    /// <summary>The nearest; of several as near, the last.</summary>
    public virtual void OnSelectTarget(tUnit unit)
    {
        var nearest = float.MaxValue;
        tUnit? target = null;
        foreach (var enemy in unit.InterestUnitList)
        {
            // The var pattern always matches and only names the distance, which is set whenever
            // the enemy is alive. Skipping just the greater ones lets a later enemy at the same
            // distance win.
            if (enemy.IsDie || DistanceSquared(unit, enemy) is var distance && distance > nearest)
                continue;
            (nearest, target) = (distance, enemy);
        }
        if (target is null)
            return;
        unit.Target = target;
        unit.ChangeState(BattleUnitState.MoveToTarget);
    }

    public virtual void OnMoveToTarget(tUnit unit)
    {
        // True for no target as well as for one that died on the way, perhaps by another's hand.
        if (unit.Target is not { IsDie: false } target)
        {
            unit.ChangeState(BattleUnitState.CheckEnemyInRange);
            return;
        }
        // Called at each step with the target's present position, so a moving target is followed.
        unit.MoveTo(target.Position);
        var range = unit.OutputStats.AttackRange;
        if (DistanceSquared(unit, target) > range * range)
            return;
        unit.Stop();
        // Starts at the first blow and loads its cooldown. Without this the unit would go on from
        // wherever its last combo broke off.
        unit.ResetCombo();
        unit.timer = 0;
        unit.ChangeState(BattleUnitState.BattleIdle);
    }

    public virtual void OnBattleIdle(tUnit unit)
    {
        // The timer was set to zero on entering BattleIdle, so half a second passes before each
        // combo or skill.
        if (unit.timer < SecondsBeforeAttack)
        {
            unit.timer += Time.Delta;
            return;
        }
        // The unit's own killing blow clears Target, and this is where the search for the next
        // enemy begins.
        if (unit.Target is null)
        {
            unit.ChangeState(BattleUnitState.CheckEnemyInRange);
            return;
        }
        unit.Stop();
        // Reading HasSelectedSkill counts up, so read it once per decision. Units of faction 0
        // alternate, starting with a blow; others only strike.
        unit.ChangeState(unit.HasSelectedSkill ? BattleUnitState.Skill : BattleUnitState.AttackTarget);
    }

    private static float DistanceSquared(tUnit a, tUnit b) => Vector3.DistanceSquared(a.Position, b.Position);

    /// <summary>
    /// An id that isn't in the battle is logged and left out; no ids at all give an empty array.
    /// </summary>
    private tBattleFactionData[] FindEnemies(tBattleFactionData faction)
    {
        var enemies = new List<tBattleFactionData>();
        foreach (var id in faction.EnemyFactionIds ?? [])
        {
            if (factionDict.TryGetValue(id, out var enemy))
                enemies.Add(enemy);
            else
                Log.Error($"faction {faction.id} has an enemy {id} that isn't in the battle");
        }
        return [.. enemies];
    }
}
