/*
 * Plays template lessons from a shuffled list, with tutorialTemplateIndex marking whose turn it
 * is. PlayTemplateQuest builds a step for that entry and hands it callbacks: Save stores progress,
 * Skip and Pass move the index on, and End closes the lesson. Skip and End then go back through
 * TutorialManager, so side and main lessons are asked before the next template. Initialized has to
 * run first, as it fills the list and creates the machine.
 */
using Brevant;
using QEL;

namespace Torvane;

/// <summary>After the main tutorial: small ones, one after the other, mixed anew on each map.</summary>
public partial class TemplateTutorialManager(TutorialPanel tutorialPanel)
{
    private const float checkDelay = 2;

    private StateMachine<string>? tamplateTutorialState;
    private List<TutorialTemplate> listTutorialTemplate = [];
    private double nextCheckTime;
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
        // Comes last because it searches the shuffled list for the saved quest id; if that isn't
        // found, -1 becomes 0 and the first entry begins.
        tutorialTemplateIndex = LoadTutorialTemplateIndex();
    }

    public void Process()
    {
        tamplateTutorialState?.Process();
        if (Time.Now < nextCheckTime)
            return;
        // Looks happen about every 2 seconds, and only a look made while resting asks for another
        // lesson.
        nextCheckTime = Time.Now + checkDelay;
        if (!isResting)
            return;
        isResting = false;
        TutorialManager.Instance.NextTutorial();
    }

    public bool PlayTemplateQuest()
    {
        if (listTutorialTemplate.Count == 0 || tamplateTutorialState is null)
            return true;
        // With 3 templates, three skips in a row bring the count to 3, so this call starts none
        // and rests until Process tries again.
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
        step.SetCallbackOnGivenUp(Pass);
        step.SetCallbackEndTutorial(End);
        tamplateTutorialState.Change(template.QuestId, step);
        return true;
    }

    public bool NextTutorial() => PlayTemplateQuest();

    /// <summary>
    /// Never answers Over, because a finished template can come round again; TutorialManager uses
    /// Over when this manager is absent.
    /// </summary>
    internal LessonStage GetStage(string questId) =>
        tamplateTutorialState is { CurrentStateController: BaseTutorialController { HasBegun: true } } playing && playing.Current == questId
            ? LessonStage.Running
            : LessonStage.Waiting;

    public void Dispose() => tamplateTutorialState?.CurrentStateController?.OnLeave();

    /// <summary>What was saved goes on; what isn't there any more counts as nothing.</summary>
    public int LoadTutorialTemplateIndex() =>
        Math.Max(0, listTutorialTemplate.FindIndex(template => template.QuestId == GetSaveTutorialTemplate().QuestId));

    private void Skip()
    {
        skippedInARow++;
        Forget();
        // With 3 templates, skipping the one at index 2 gives 3, so the list is mixed anew and
        // starts at 0.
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
        // If Pass already ran through the given-up callback, the index points at another quest and
        // must not move twice. With a single template it wraps to itself, and a second Pass
        // changes nothing.
        if (listTutorialTemplate[tutorialTemplateIndex].QuestId == questId)
            Pass();
        TutorialManager.Instance.NextTutorial();
    }

    /// <summary>The next one has its turn, also if the game ends before all is said.</summary>
    private void Pass()
    {
        Forget();
        tutorialTemplateIndex = (tutorialTemplateIndex + 1) % listTutorialTemplate.Count;
    }
}
