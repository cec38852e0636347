/*
 * Runs a short lesson as a state machine whose first state is polled by Update until the lesson is
 * due and its turn has come. OnEnter builds the machine, CheckConditionProcess starts the lesson
 * and moves on to states[1], subclasses fill the states between through AddStates, and entering
 * End calls the end callback. The manager's playing flag is raised at the start and lowered in
 * OnLeave, and IsPassCondition holds a lesson back while it is up.
 */
using Brevant;

namespace Torvane;

/// <summary>
/// What the short lessons share: they wait until they are due and it's their turn, watch over their quest, and end. Whoever is
/// interrupted begins again.
/// </summary>
public abstract class SideTutorial<TState>(TutorialPanel tutorialPanel, ESideTutorialType tutorialType) : SideTutorial(tutorialPanel, tutorialType)
    where TState : struct, Enum
{
    /// <summary>
    /// Enum.GetValues sorts by number, so the enum's values decide the order: the lowest is the
    /// waiting state, the highest the end.
    /// </summary>
    protected static readonly TState[] states = Enum.GetValues<TState>();

    protected StateManager<TState> state = null!;

    protected static TState End => states[^1];

    protected virtual bool IsDone => Quests.CheckIsQuestCompelete(tutorialType);

    protected override bool IsKnown => SideTutorialManager.FindDeed(tutorialType) is { } deed && FoundOut.Knows(deed);

    /// <summary>Comes without the usual pause.</summary>
    protected virtual bool IsUrgent => false;

    protected override Quest? Quest => Quests.GetQuestById(tutorialType);

    private static SideTutorialManager? Manager => TutorialManager.Instance.SideTutorialManager;

    public override void OnEnter()
    {
        state = new StateManager<TState>(true);
        state.AddProcess(states[0], CheckConditionProcess);
        AddStates();
        state.AddEnterMessage(End, EndEnter);
        state.Change(states[0]);
    }

    public override void Update()
    {
        state.Process();
        if (GivesWay(Quest))
            state.Change(End);
    }

    public override void OnLeave()
    {
        Manager?.SetIsHaveTutorialPlaying(false);
        base.OnLeave();
    }

    public override bool IsPassCondition() =>
        GameInstance.PlayingCharacterEntity is { } player && player.Exists()
        && !player.IsDead() && Manager is { IsHaveTutorialPlaying: false } && IsDue(player);

    public override void CheckConditionProcess()
    {
        if (!isAllowToPlay || GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        if (!IsDue(player))
        {
            // Its time has passed while it waited, and others wait for it.
            isAllowToPlay = false;
            // While isAllowToPlay stays false, the check at the top returns at once, so later
            // frames don't ask for the next lesson again.
            TutorialManager.Instance.NextTutorial();
            return;
        }
        // Failing here only means another look next frame, whereas a lesson that is no longer due
        // gives up its turn above.
        if (!IsPassCondition())
            return;
        var quest = Quest;
        LookWhetherKnown(quest);
        if (IsDone)
        {
            state.Change(End);
            return;
        }
        if (IsSpared || !TutorialManager.Instance.IsTimeFor(quest, IsUrgent))
            return;
        base.OnEnter();
        HasBegun = true;
        // Raised only once the lesson really begins; one that ends above as already done never
        // takes the turn from others.
        Manager!.SetIsHaveTutorialPlaying(true);
        OfferSkip(Skip);
        if (IsOnlyShown && HasGoneOn)
            Finish();
        else
            state.Change(states[1]);
    }

    protected abstract bool IsDue(BasePlayerCharacterEntity player);

    protected abstract void AddStates();

    protected virtual void EndEnter() => callbackOnEndTutorial?.Invoke(tutorialType);

    protected void On(TState at, CALLBACK enter) => state.AddEnterMessage(at, enter);

    /// <summary>Says the words of a state, and goes on.</summary>
    protected void Say(TState words, Action? then) => OnPlayDialogue(words, then).Forget(EndLessons);

    protected void Accept() => Quests.RequestAcceptQuest(tutorialType);

    protected void Complete() => Quests.CompeleteQuest(tutorialType);

    /// <summary>All is told.</summary>
    protected void Finish()
    {
        Complete();
        state.Change(End);
    }

    private void Skip()
    {
        // Finish completes the quest and this gives it up, but both go to End, so the end callback
        // runs either way.
        Quests.GiveUp(Quest);
        state.Change(End);
    }
}
