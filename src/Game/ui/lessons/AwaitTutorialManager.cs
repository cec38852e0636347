/*
 * Keeps one state machine for each tutorial that waits for a quest. Process drives those still
 * open at a fixed interval, then looks for quests whose tasks are all done, completes them and
 * hands them to the panel's queue. Finished ids are only noted in listAreadyPlay; their machines
 * stay in the dictionary but aren't run again.
 */
using Brevant;
using QEL;

namespace Torvane;

/// <summary>Gives the quests that come by themselves, and takes them back once they are done.</summary>
public partial class AwaitTutorialManager(TutorialPanel tutorialPanel)
{
    private const float CheckDelay = 0.5f;

    private readonly Dictionary<string, StateMachine<string>> awaitTutorialState = [];
    private readonly HashSet<string> listAreadyPlay = [];
    private double nextCheck;

    public void Initialized() => PlayAwaitTutotiralQuest();

    public void PlayAwaitTutotiralQuest()
    {
        foreach (var template in tutorialPanel.TutorialTemplateLibrary?.ListTutorialAwait ?? [])
        {
            var machine = new StateMachine<string>(true, false);
            // Started only once it has been added, so the first template for a quest wins and a
            // second never runs.
            if (awaitTutorialState.TryAdd(template.QuestId, machine))
                machine.Change(template.QuestId, new AwaitTutorial(template));
            else
                Log.Warning($"two tutorials wait for the quest {template.QuestId}");
        }
    }

    public void Process()
    {
        if (Time.Now < nextCheck)
            return;
        nextCheck = Time.Now + CheckDelay;
        foreach (var (questId, machine) in awaitTutorialState)
        {
            if (!listAreadyPlay.Contains(questId))
                machine.Process();
        }
        CheckComplateQuest();
    }

    public void CheckComplateQuest()
    {
        foreach (var questId in awaitTutorialState.Keys)
        {
            // Passes over quests that are finished already, that the player doesn't have yet, or
            // that have open tasks.
            if (listAreadyPlay.Contains(questId) || QuestPlayerManager.instance is not { } quests || quests.GetCharacterQuest(questId) is null
                || !quests.CheckIsAllTaskDone(quests.GetQuestById(questId)))
                continue;
            quests.CompeleteQuest(questId);
            // This may be called inside the loop because it leaves the dictionary unchanged.
            OnQuestComplete(questId);
        }
    }

    public void OnQuestComplete(string questId)
    {
        if (QuestPlayerManager.instance?.GetQuestById(questId) is { } quest)
            tutorialPanel.AddQueueComplete(quest);
        // Works only for ids that were registered before; any other makes the lookup throw.
        awaitTutorialState[questId].CurrentStateController?.OnLeave();
        listAreadyPlay.Add(questId);
    }
}
