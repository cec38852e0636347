/*
 * Plays a lesson described by a TutorialTemplate: opening words, a marked way, a quest and closing
 * words. OnEnter builds the state machine, and Update polls CheckConditionProcess until the lesson
 * may begin; after that each step changes the state once its words or its waiting are over.
 * Callbacks set by the owner report progress to save, skipping, giving up and the end. From
 * ProcessQuest until the lesson is left it also listens for abandoned quests, which lead to the
 * closing words.
 */
using Brevant;

namespace Torvane;

/// <summary>Some words, the way, a quest, some words.</summary>
public class TemplateTutorial : BaseTutorialController
{
    /// <summary>
    /// Milliseconds between the closing words and the end.
    /// </summary>
    private const int Breath = 3000;

    private readonly TutorialTemplate tutorialTemplate;
    private StateManager<TemplateTutorialState> state = null!;
    private Action<string, bool>? callbackOnEndTutorial;
    private Action? callbackOnSkip;
    private Action? callbackOnGivenUp;
    private Action<string, TemplateTutorialState>? callbackOnSaveProgress;
    /// <summary>
    /// Handed to the end callback. It turns false when the player skips or a quest is abandoned,
    /// which must happen before End is entered.
    /// </summary>
    private bool isComplete = true;
    /// <summary>
    /// Set when this lesson's own quest is abandoned, so that entering the lesson again goes
    /// straight to End instead of beginning anew.
    /// </summary>
    private bool isGivenUp;

    public TemplateTutorial(TutorialTemplate tutorialTemplate, TutorialPanel tutorialPanel)
    {
        this.tutorialTemplate = tutorialTemplate;
        this.tutorialPanel = tutorialPanel;
    }

    protected override Quest? Quest => Quests.GetQuestById(QuestId);

    private string QuestId => tutorialTemplate.QuestId;

    public void SetCallbackOnSaveProgress(Action<string, TemplateTutorialState>? callback) => callbackOnSaveProgress = callback;

    public void SetCallbackEndTutorial(Action<string, bool>? callback) => callbackOnEndTutorial = callback;

    /// <summary>The player wants no more of its quest.</summary>
    public void SetCallbackOnGivenUp(Action? callback) => callbackOnGivenUp = callback;

    public void SetCallbackOnSkip(Action? callback) => callbackOnSkip = callback;

    public override void OnEnter()
    {
        state = new(true);
        state.AddProcess(TemplateTutorialState.CheckCondition, CheckConditionProcess);
        state.AddEnterMessage(TemplateTutorialState.StartMessage, () => OnPlayDialogue(tutorialTemplate.StartDialogueKey, Begin).Forget(EndLessons));
        state.AddEnterMessage(TemplateTutorialState.ShowNavigator, () => ShowWay().Forget(EndLessons));
        state.AddEnterMessage(TemplateTutorialState.ProcessQuest, () =>
        {
            FinishQuest().Forget(EndLessons);
            Subscription();
        });
        state.AddEnterMessage(TemplateTutorialState.EndMessage, () =>
            OnPlayDialogue(tutorialTemplate.EndDialogueKey, () => DelayEnd().Forget(EndLessons)).Forget(EndLessons));
        state.AddEnterMessage(TemplateTutorialState.End, () => callbackOnEndTutorial?.Invoke(QuestId, isComplete));
        state.Change(TemplateTutorialState.CheckCondition);
    }

    public override void Update() => state.Process();

    public override void OnLeave()
    {
        base.OnLeave();
        // The event belongs to QuestPlayerManager and outlives the lesson; a handler left on it
        // would still change the state of a lesson that is over.
        UnSubScription();
    }

    public override void CheckConditionProcess()
    {
        // Its last words were cut off.
        if (isGivenUp)
        {
            state.Change(TemplateTutorialState.End);
            return;
        }
        // Each of these may still change, so the lesson just looks again next frame. Failing the
        // check after it gives the lesson up through the skip callback.
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || player.IsDead() || !tutorialTemplate.Condition.IsHere(player))
            return;
        if (!tutorialTemplate.Condition.Fits(player) || !CanBePlayed(player))
        {
            callbackOnSkip?.Invoke();
            return;
        }
        if (!TutorialManager.Instance.IsTimeFor(Quest))
            return;
        HasBegun = true;
        OfferSkip(Skip);
        var saved = TutorialManager.Instance.TemplateTutorialManager?.GetSaveTutorialTemplate();
        // A saved state counts only if it was saved for this quest. Begin saves ShowNavigator, so
        // a lesson broken off after that resumes by showing the way and doesn't repeat the opening
        // words.
        state.Change(saved is not null && saved.QuestId == QuestId ? saved.state : TemplateTutorialState.StartMessage);
    }

    public void Subscription()
    {
        // Removing first keeps the handler from being attached twice, should ProcessQuest be
        // entered again.
        UnSubScription();
        QuestPlayerManager.abandonQuest += OnQuestCancel;
    }

    public void UnSubScription() => QuestPlayerManager.abandonQuest -= OnQuestCancel;

    public void OnQuestCancel(Quest cancelQuest)
    {
        isComplete = false;
        if (cancelQuest.Id == QuestId)
        {
            isGivenUp = true;
            callbackOnGivenUp?.Invoke();
        }
        state.Change(TemplateTutorialState.EndMessage);
    }

    // One that can't be had, or not again yet, would be waited for in vain.
    private bool CanBePlayed(BasePlayerCharacterEntity player)
    {
        var quest = Quest;
        // A quest under way may go on. A finished one is played again only if the condition may
        // loop and the quest can be received now; one never taken needs only the latter. An
        // unknown quest gives false.
        return Quests.GetCharacterQuest(quest) switch
        {
            { isComplete: false } => true,
            { } when !tutorialTemplate.Condition.IsCanLoop => false,
            _ => quest?.CanReceiveQuest(player) == true,
        };
    }

    private void Skip()
    {
        Quests.GiveUp(Quest);
        isComplete = false;
        state.Change(TemplateTutorialState.End);
    }

    private void Begin()
    {
        Quests.RequestAcceptQuest(QuestId);
        callbackOnSaveProgress?.Invoke(QuestId, TemplateTutorialState.ShowNavigator);
        state.Change(TemplateTutorialState.ShowNavigator);
    }

    private async Task ShowWay()
    {
        // Read before the first await, so that the wait below uses the value from when this step
        // began.
        var left = UntilLeft;
        // An empty id means there is nothing to mark; the quest step then follows one frame later.
        if (tutorialTemplate.NavigatorTrackingId.Length > 0)
            await AddNavigatorByobjectName(tutorialTemplate.NavigatorTrackingId);
        await Wait.Frames(1, left);
        state.Change(TemplateTutorialState.ProcessQuest);
    }

    private async Task FinishQuest()
    {
        // A quest that can't be fulfilled is reported as skipped, while one that is fulfilled but
        // not handed in goes back for another try.
        if (!await Fulfilled(Quest))
        {
            callbackOnSkip?.Invoke();
            return;
        }
        if (await HandIn(Quest))
            state.Change(TemplateTutorialState.EndMessage);
        else
            GoBack();
    }

    private async Task DelayEnd()
    {
        await Wait.Milliseconds(Breath, UntilLeft);
        state.Change(TemplateTutorialState.End);
    }
}

/// <summary>
/// CheckConditionProcess enters a saved state directly, so any state that is saved must be able to
/// start without the ones before it.
/// </summary>
public enum TemplateTutorialState
{
    CheckCondition = 0,
    StartMessage = 1,
    ShowNavigator = 2,
    ProcessQuest = 3,
    EndMessage = 4,
    End = 5,
}
