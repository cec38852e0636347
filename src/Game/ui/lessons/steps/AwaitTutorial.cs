/*
 * Waits for the moment to give the player a quest and then requests it without any dialogue.
 * Update drives the state machine, which repeats CheckConditionProcess until the quest turns out
 * to be done already or place, limits, work and quiet all agree. AddQuest then sends the request
 * and moves straight to End.
 */
using Brevant;

namespace Torvane;

/// <summary>A quest that comes by itself once the character is ready for it: with the first work of its kind, or nobody would know why.</summary>
public class AwaitTutorial(TutorialTemplate tutorialAwait) : BaseTutorialController
{
    private StateManager<AwaitTutorialState> state = null!;
    /// <summary>
    /// Starts at the maximum so that the first look only sets a baseline: with 40 points nothing
    /// counts yet, and 55 at a later look does.
    /// </summary>
    private int earnedBefore = int.MaxValue;
    private bool hasWorked;

    public override void OnEnter()
    {
        state = new(true);
        state.AddProcess(AwaitTutorialState.CheckCondition, CheckConditionProcess);
        state.AddEnterMessage(AwaitTutorialState.AddQuest, () =>
        {
            QuestPlayerManager.instance?.RequestAcceptQuest(tutorialAwait.QuestId);
            state.Change(AwaitTutorialState.End);
        });
        state.Change(AwaitTutorialState.CheckCondition);
    }

    public override void Update() => state.Process();

    public override void CheckConditionProcess()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || QuestPlayerManager.instance is not { } quests)
            return;
        // A finished quest ends the wait unless the template may loop.
        if (!tutorialAwait.Condition.IsCanLoop && quests.CheckIsQuestCompelete(tutorialAwait.QuestId))
            state.Change(AwaitTutorialState.End);
        else if (tutorialAwait.Condition.IsHere(player) && tutorialAwait.Condition.Fits(player) && HasWorked(player, quests) && !Unasked.IsBusy)
            state.Change(AwaitTutorialState.AddQuest);
    }

    // Such work earns the points that the quest pays with.
    private bool HasWorked(BasePlayerCharacterEntity player, QuestPlayerManager quests)
    {
        // Without a quest or a reward currency there is nothing to measure, so this doesn't hold
        // the quest back.
        if (quests.GetQuestById(tutorialAwait.QuestId)?.rewardCurrencies is not [var points, ..])
            return true;
        var earned = player.GetCurrencyAmount(points.currency);
        // Once true it stays true, so points spent later, or a busy moment, don't undo it.
        hasWorked |= earned > earnedBefore;
        earnedBefore = earned;
        return hasWorked;
    }
}

public enum AwaitTutorialState
{
    CheckCondition = 0,
    AddQuest = 1,
    End = 2,
}
