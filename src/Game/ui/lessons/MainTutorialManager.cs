/*
 * Runs the main tutorial as a state machine with one step at a time, and derives its order from
 * the last finished lesson in the character's record. Initialized must come first: it loads the
 * records, makes the machine and takes back lessons whose quests still have work left.
 * NextTutorial then picks a step and ChangeState wires its callbacks. While it runs, the step
 * saves its progress through one callback, and through the other it reaches End, which records the
 * lesson as finished and asks TutorialManager for the next.
 */
using Brevant;
using QEL;

namespace Torvane;

/// <summary>Goes through the steps of the main tutorial, one after the other.</summary>
public partial class MainTutorialManager(TutorialPanel tutorialPanel)
{
    private StateMachine<TutorialType>? mainTutorialState;

    /// <summary>What is being played, or was last.</summary>
    private TutorialType? currentTutorial;

    public TutorialType? CurrentTutorial => currentTutorial;

    /// <summary>
    /// A step can be the machine's current one without having begun; that doesn't count as
    /// teaching.
    /// </summary>
    internal bool IsTeaching => mainTutorialState?.CurrentStateController is BaseTutorialController { HasBegun: true };

    internal string? TakeThanks(string speaker) => (mainTutorialState?.CurrentStateController as BaseTutorialController)?.TakeThanks(speaker);

    public void Initialized()
    {
        listSaveTutorial = LoadSaveTutorial();
        mainTutorialState = new(true, false);
        // Comes after loading, since it changes the loaded record, and before the next line, which
        // would otherwise take over a lesson that has just been taken back.
        GoBack();
        currentTutorial = GetCurrentSave().TutorialTypeFinish;
    }

    public void Process() => mainTutorialState?.Process();

    /// <summary>False once all is learnt.</summary>
    public bool NextTutorial()
    {
        if (FindNext() is not { } next)
            return false;
        currentTutorial = next;
        ChangeState(next);
        return true;
    }

    /// <summary>
    /// Also starts a lesson out of turn, without touching currentTutorial or asking what is
    /// finished. For a type that has no step, the running one is left and nothing takes its place.
    /// </summary>
    public void ChangeState(TutorialType newKey)
    {
        if (MakeStep(newKey) is not { } step)
        {
            Dispose();
            return;
        }
        // Each step has its own enum for its progress, so it is stored as a plain number. Both
        // callbacks are set before the machine gets the step, so that nothing it reports on
        // entering is lost.
        step.SetCallbackOnSavePocessTutotiral<Enum>(state => Save(record => record.TutorialPocess = Convert.ToInt32(state)));
        step.callbackOnEndTutorial = End;
        mainTutorialState?.Change(newKey, step);
    }

    /// <summary>
    /// Only tells the current step to leave: the machine and the saved progress stay as they are.
    /// </summary>
    public void Dispose() => mainTutorialState?.CurrentStateController?.OnLeave();

    internal LessonStage GetStage(TutorialType lesson)
    {
        // With nothing finished the right side is null and the comparison false, so no lesson is
        // over. With 4 finished and 5 begun, 4 is over, 5 running and 6 waiting; until 5 has
        // begun, it is waiting too.
        if (lesson <= GetCurrentSave().TutorialTypeFinish)
            return LessonStage.Over;
        return lesson == currentTutorial && IsTeaching ? LessonStage.Running : LessonStage.Waiting;
    }

    // What is learnt is saved before the character is. Whoever is killed in between has lost what he gathered in the last lesson,
    // and its reward; the next one needs both. What he has left for later stays there.
    private void GoBack()
    {
        var last = GetCurrentSave().TutorialTypeFinish;
        // Walks back one lesson at a time until one has no work left or its quest is known to
        // FoundOut. If 3 and 2 have work left and 1 has none, it stops at 1 and 2 comes next.
        // Below 0 it turns null, which starts from the beginning. Without a quest manager nothing
        // is taken back.
        while (last is { } lesson && QuestPlayerManager.instance is { } quests && quests.HasWorkLeft(lesson) && !FoundOut.Knows(quests.GetQuestById(lesson)!.Id))
            last = lesson > 0 ? lesson - 1 : null;
        // Saved only on a change, because saving resets the progress to -1, and a lesson that was
        // merely paused must keep its own.
        if (last != GetCurrentSave().TutorialTypeFinish)
            Save(record => (record.TutorialTypeFinish, record.TutorialPocess) = (last, -1));
    }

    // Whoever asks twice gets the same one.
    private TutorialType? FindNext()
    {
        if (GetCurrentSave().TutorialTypeFinish is not { } last)
            return TutorialType.CollectWoodTutorial;
        // Adding 1 needs the enum's values to follow each other without gaps. After the highest
        // one there is null, which NextTutorial turns into false.
        return last < Enum.GetValues<TutorialType>()[^1] ? last + 1 : null;
    }

    private void End(TutorialType finished)
    {
        currentTutorial = finished;
        // Must be saved before the next lesson is asked for: FindNext reads this record and would
        // give the finished one again.
        Save(record => (record.TutorialTypeFinish, record.TutorialPocess) = (finished, -1));
        // A lesson that ended before it had begun showed nothing, so the next one is asked for at
        // once.
        TutorialManager.Instance.NextTutorial(isAtOnce: mainTutorialState?.CurrentStateController is BaseTutorialController { HasBegun: false });
    }

    /// <summary>
    /// Makes a new step on each call. A new TutorialType needs a line here, or ChangeState starts
    /// nothing for it, and FindNext keeps returning it because it never ends.
    /// </summary>
    private MainTutorial? MakeStep(TutorialType type) => type switch
    {
        TutorialType.CollectWoodTutorial => new CollectWoodTutorial(tutorialPanel, type),
        TutorialType.CreateSpearTutorial => new CreateSpearTutorial(tutorialPanel, type),
        TutorialType.KillChickenTutorial => new KillChickenTutorial(tutorialPanel, type),
        TutorialType.CookingMealTutorial => new CookingTutorial(tutorialPanel, type),
        TutorialType.CollectWaterTutorial => new CollectWaterTutorial(tutorialPanel, type),
        TutorialType.BoilWaterTutoriaTutoriall => new BoilWaterTutorial(tutorialPanel, type),
        TutorialType.UpStatTutorialTutorial => new UpStatTutorial(tutorialPanel, type),
        TutorialType.CollectGrassTutorial => new CollectGrassTutorial(tutorialPanel, type),
        TutorialType.CreateArmorTutorial => new CreateArmorTutorial(tutorialPanel, type),
        TutorialType.KillDeerTutorial => new KillDeerTutorial(tutorialPanel, type),
        TutorialType.CollectMeterialHerbTutorial => new CollectMeterialHerbTutorial(tutorialPanel, type),
        TutorialType.CreateHerbTutorial => new CreateHerbTutorial(tutorialPanel, type),
        TutorialType.UpSkillTutorial => new UpSkillTutorial(tutorialPanel, type),
        TutorialType.CollectMetarialAxeTutorial => new CollectMaterialAxeTutorial(tutorialPanel, type),
        TutorialType.CreateAxeTutorial => new CreateAxeTutorial(tutorialPanel, type),
        TutorialType.CutTreeTutorial => new CutTreeTutorial(tutorialPanel, type),
        TutorialType.CollectMaterialPickAxeTutorial => new CollectMeterialPickAxeTutorial(tutorialPanel, type),
        TutorialType.CreatePickAxeTutorial => new CreatePickAxeTutorial(tutorialPanel, type),
        TutorialType.MiningTutorial => new MiningTutorial(tutorialPanel, type),
        TutorialType.CreateKnifeTutorial => new CreateKnifeTutorial(tutorialPanel, type),
        TutorialType.KillWolfTutorial => new KillWolfTutorial(tutorialPanel, type),
        TutorialType.KillBearTutorial => new KillBearTutorial(tutorialPanel, type),
        TutorialType.NewMap => new NewMapTutorial(tutorialPanel, type),
        TutorialType.TalkToNPCDailyQuestMap01 => new TalkToNPCDailyQuestMap01Tutorial(tutorialPanel, type),
        TutorialType.LearnAboutAutoCombat => new LearnAboutAutoCombat(tutorialPanel, type),
        _ => null,
    };
}
