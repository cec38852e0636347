using Brevant;
using QEL;

namespace Torvane;

/// <summary>After the main tutorial: small ones, one after the other, mixed anew on each map.</summary>
public partial class TemplateTutorialManager(TutorialPanel tutorialPanel)
{
    private const float checkQuestDelay = 2;

    private StateMachine<string>? tamplateTutorialState;
    private List<TutorialTemplate> listTutorialTemplate = [];
    private double nextCheckQuestTime;
    private int tutorialTemplateIndex;

    // When nothing fits, it's tried again now and then.
    private int skippedInARow;
    private bool isResting;

    public void Initialized()
    {
        listTutorialTemplate = [.. tutorialPanel.TutorialTemplateLibrary?.ListTutorialTemplate ?? []];
        listTutorialTemplate.Shuffle();
        tamplateTutorialState = new(true, false);
        saveTemplate = LoadSaveTutorialTemplate();
        tutorialTemplateIndex = LoadTutorialTemplateIndex();
    }

    public void Process()
    {
        tamplateTutorialState?.Process();
        if (Time.Now < nextCheckQuestTime)
            return;
        nextCheckQuestTime = Time.Now + checkQuestDelay;
        CompleteForgotten();
        if (!isResting)
            return;
        isResting = false;
        TutorialManager.Instance.NextTutorial();
    }

    public bool PlayTemplateQuest()
    {
        if (listTutorialTemplate.Count == 0 || tamplateTutorialState is null)
            return true;
        if (skippedInARow >= listTutorialTemplate.Count)
        {
            (skippedInARow, isResting) = (0, true);
            tamplateTutorialState.Change("", null);
            return true;
        }
        var template = listTutorialTemplate[tutorialTemplateIndex];
        var step = new TemplateTutorial(template, tutorialPanel);
        step.SetCallbackOnSaveProgress(Save);
        step.SetCallbackOnSkip(Skip);
        step.SetCallbackEndTutorial(End);
        tamplateTutorialState.Change(template.QuestId, step);
        return true;
    }

    public bool NextTutorial() => PlayTemplateQuest();

    public void Dispose() => tamplateTutorialState?.CurrentStateController?.OnLeave();

    /// <summary>What was saved goes on; what isn't there any more counts as nothing.</summary>
    public int LoadTutorialTemplateIndex() =>
        Math.Max(0, listTutorialTemplate.FindIndex(template => template.QuestId == GetSaveTutorialTemplate().QuestId));

    private void Skip()
    {
        skippedInARow++;
        Forget();
        if (++tutorialTemplateIndex >= listTutorialTemplate.Count)
        {
            listTutorialTemplate.Shuffle();
            tutorialTemplateIndex = 0;
        }
        TutorialManager.Instance.NextTutorial();
    }

    private void End(string questId, bool isComplete)
    {
        skippedInARow = 0;
        if (isComplete && QuestPlayerManager.instance?.GetQuestById(questId) is { } quest)
            tutorialPanel.AddQueueComplete(quest);
        Forget();
        tutorialTemplateIndex = (tutorialTemplateIndex + 1) % listTutorialTemplate.Count;
        TutorialManager.Instance.NextTutorial();
    }

    /// <summary>Somebody went to another map and finished there what he had begun here.</summary>
    private void CompleteForgotten()
    {
        if (QuestPlayerManager.instance is not { } quests)
            return;
        for (var i = 0; i < listTutorialTemplate.Count; i++) // the next lesson may mix them
        {
            var template = listTutorialTemplate[i];
            if (tamplateTutorialState?.Current != template.QuestId && quests.GetCharacterQuest(template.QuestId) is not null && quests.CheckIsAllTaskDone(quests.GetQuestById(template.QuestId)))
                quests.CompeleteQuest(template.QuestId);
        }
    }
}
