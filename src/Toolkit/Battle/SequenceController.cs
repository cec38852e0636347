/*
 * Leads a match through its phases with a state manager whose enter handlers are the virtual
 * methods below. Init must come first, as it creates that manager, and a change to PreMain then
 * starts the chain. By default PreMain, Main and Result each ask for the next phase, and End
 * reports to the caller through OnComplete. A game overrides a phase to make it last and then
 * calls ChangeState itself.
 */
using static Toolkit.SequenceState;

namespace Toolkit;

/// <summary>The phases around a match. Those that a game doesn't override pass on at once.</summary>
public class SequenceController<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tUnit : BaseBattleUnit<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tCharacterData : BaseCharacterDataWithStats<tCharacterStats>
    where tCharacterMasterData : BaseCharacterBattleMasterData
    where tCharacterStats : BaseCharacterStats
    where tSkillController : TurnBaseBattleSkillController<tBattleSkillData>
    where tBattleSkillData : BaseBattleSkillData, new()
{
    protected tUnit[] units = [];
    protected StateManager<SequenceState> state = null!;
    protected CALLBACK? OnComplete;

    /// <summary>The match begins with a change to <see cref="PreMain"/>.</summary>
    public virtual void Init(tUnit[] units, CALLBACK? OnComplete, bool isAllStateConnect)
    {
        this.units = units;
        this.OnComplete = OnComplete;
        state = new StateManager<SequenceState>(isAllStateConnect);
        state.AddEnterMessage(Intro, IntroSequence);
        state.AddEnterMessage(PreMain, PreMainSequence);
        state.AddEnterMessage(Main, MainSequence);
        state.AddEnterMessage(Result, ResultSequence);
        // Written in full, because Reset alone would mean the method here.
        state.AddEnterMessage(SequenceState.Reset, Reset);
        state.AddEnterMessage(End, EndSequence);
        // With all states connected, the single routes below aren't needed.
        if (isAllStateConnect)
            return;
        state.Connect(Intro, PreMain);
        state.Connect(PreMain, Main);
        // A match may skip Result and go straight to End.
        state.Connect(Main, Result, End);
        state.Connect(Result, End);
        // From End another round can start, directly or by way of Reset.
        state.Connect(End, PreMain, SequenceState.Reset);
        state.Connect(SequenceState.Reset, PreMain);
    }

    /// <summary>
    /// Asking for the present phase does nothing, so its enter handler isn't run again.
    /// </summary>
    public void ChangeState(SequenceState newState)
    {
        if (newState != state.Current)
            state.Change(newState);
    }

    /// <summary>
    /// Intro doesn't pass on by itself; whoever enters it has to change to PreMain.
    /// </summary>
    protected virtual void IntroSequence() { }

    protected virtual void PreMainSequence() => ChangeState(Main);

    protected virtual void MainSequence() => ChangeState(Result);

    protected virtual void ResultSequence() => ChangeState(End);

    /// <summary>
    /// OnComplete may be null, and then the match ends without a report.
    /// </summary>
    protected virtual void EndSequence() => OnComplete?.Invoke();

    /// <summary>
    /// Stays in this phase until somebody changes to PreMain.
    /// </summary>
    protected virtual void Reset() { }
}
