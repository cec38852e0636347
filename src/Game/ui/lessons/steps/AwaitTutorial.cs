using Brevant;

namespace Torvane;

/// <summary>A quest that comes by itself once the character is ready for it.</summary>
public class AwaitTutorial(TutorialTemplate tutorialAwait) : BaseTutorialController
{
    private StateManager<AwaitTutorialState> state = null!;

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
        if (!tutorialAwait.Condition.IsCanLoop && quests.CheckIsQuestCompelete(tutorialAwait.QuestId))
            state.Change(AwaitTutorialState.End);
        else if (!Unasked.IsBusy && tutorialAwait.Condition.IsHere(player) && tutorialAwait.Condition.Fits(player))
            state.Change(AwaitTutorialState.AddQuest);
    }
}

public enum AwaitTutorialState
{
    CheckCondition = 0,
    AddQuest = 1,
    End = 2,
}
