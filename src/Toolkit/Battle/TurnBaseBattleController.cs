/*
 * Runs a battle in turns as a state machine whose states call virtual hooks. Init builds the
 * machine and connects the hooks; after that ChangeControllerState moves it on. The choices of a
 * turn are kept in fields, and SelectControlUnit has to come first, because both the target list
 * and BattleSkillSelected read the unit it sets. A chosen skill is queued in that unit's skill
 * controller.
 */
using Toolkit;

namespace QEL;

/// <summary>The frame of a battle in turns. Whose turn it is and when a turn goes on is up to the derived game.</summary>
public abstract class TurnBaseBattleController<tBattleFactionData, tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController,
    tBattleSkillData>
    : BaseBattleController<tBattleFactionData, tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tBattleFactionData : BaseBattleFactionData<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tUnit : BaseBattleUnit<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tCharacterData : BaseCharacterDataWithStats<tCharacterStats>
    where tCharacterMasterData : BaseCharacterBattleMasterData
    where tCharacterStats : BaseCharacterStats
    where tSkillController : TurnBaseBattleSkillController<tBattleSkillData>
    where tBattleSkillData : BaseBattleSkillData, new()
{
    /// <summary>
    /// Null until Init has run, so ChangeControllerState can't be called earlier.
    /// </summary>
    protected StateManager<TurnBaseBattleState> state = null!;

    /// <summary>Off before <see cref="Init"/>: the derived game connects the states itself.</summary>
    protected bool isStateAllConnect = true;

    /// <summary>Whose command is being chosen.</summary>
    protected tUnit? currentControllerUnit;

    protected tUnit[] allTargets = [];
    protected tUnit? selectedTarget;
    protected tBattleSkillData? selectedBattleSkill;

    public override void Init()
    {
        base.Init();
        // The flag is read at this moment; changing it later doesn't alter this machine.
        state = new StateManager<TurnBaseBattleState>(isStateAllConnect);
        state.AddEnterMessage(TurnBaseBattleState.DisplayBattleCommand, OnDisplayBattleCommand);
        state.AddEnterMessage(TurnBaseBattleState.SelectTarget, OnSelectTarget);
        state.AddEnterMessage(TurnBaseBattleState.Execute, OnExecuteEnter);
        state.AddProcess(TurnBaseBattleState.Execute, OnExecuteProcess);
        state.AddEnterMessage(TurnBaseBattleState.Result, OnResultEnter);
    }

    public void ChangeControllerState(TurnBaseBattleState newState)
    {
        // Asking for the state that is already current does nothing, so its enter hook doesn't run
        // again.
        if (newState != state.Current)
            state.Change(newState);
    }

    public virtual void SelectControlUnit(tUnit unit) => currentControllerUnit = unit;

    public virtual void SelectTargetUnit(tUnit unit) => selectedTarget = unit;

    /// <summary>False while the skill is cooling down.</summary>
    public virtual bool BattleSkillSelected(tBattleSkillData battleSkill)
    {
        // Stored before the controller answers, so the field names this skill even when the result
        // is false. A skill that isn't among the unit's own makes the next call throw.
        selectedBattleSkill = battleSkill;
        return currentControllerUnit!.SkillController!.SetSelectSkill(battleSkill);
    }

    protected virtual void OnDisplayBattleCommand() { }

    /// <summary>
    /// Copies the list, so units that join or leave InterestUnitList later don't show in allTargets
    /// until this state is entered again.
    /// </summary>
    protected virtual void OnSelectTarget() => allTargets = [.. currentControllerUnit!.InterestUnitList];

    protected virtual void OnExecuteEnter() { }

    protected virtual void OnExecuteProcess() { }

    protected virtual void OnResultEnter() { }
}
