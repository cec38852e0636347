using Brevant;
using QEL;

namespace Torvane;

/// <summary>Goes through the steps of the main tutorial, one after the other.</summary>
public partial class MainTutorialManager(TutorialPanel tutorialPanel)
{
    private const float checkQuestDelay = 2;

    private StateMachine<TutorialType>? mainTutorialState;
    private double nextCheckQuestTime;

    /// <summary>What is being played, or was last.</summary>
    private TutorialType? currentTutorial;

    public TutorialType? CurrentTutorial => currentTutorial;

    public void Initialized()
    {
        listSaveTutorial = LoadSaveTutorial();
        mainTutorialState = new(true, false);
        currentTutorial = GetCurrentSave().TutorialTypeFinish;
    }

    public void Process()
    {
        mainTutorialState?.Process();
        if (mainTutorialState?.CurrentStateController is null && Time.Now >= nextCheckQuestTime)
            CompleteForgotten();
    }

    /// <summary>False once all is learnt.</summary>
    public bool NextTutorial()
    {
        if (FindNext() is not { } next)
            return false;
        currentTutorial = next;
        ChangeState(next);
        return true;
    }

    public void ChangeState(TutorialType newKey)
    {
        if (MakeStep(newKey) is not { } step)
        {
            Dispose();
            return;
        }
        step.SetCallbackOnSavePocessTutotiral<Enum>(state => Save(record => record.TutorialPocess = Convert.ToInt32(state)));
        step.callbackOnEndTutorial = End;
        mainTutorialState?.Change(newKey, step);
    }

    public void Dispose() => mainTutorialState?.CurrentStateController?.OnLeave();

    /// <summary>
    /// Somebody came back in the middle of a step, and a short lesson is before it. What he hunts or gathers meanwhile is paid;
    /// what he makes he has yet to use.
    /// </summary>
    private void CompleteForgotten()
    {
        nextCheckQuestTime = Time.Now + checkQuestDelay;
        if (QuestPlayerManager.instance is { } quests
            && FindNext() is { } next
            && quests.GetQuestById(next) is { } quest
            && quest.GetTasks(0) is [{ taskType: QuestTaskType.KillMonster or QuestTaskType.CollectItem or QuestTaskType.Harvest }, ..]
            && quests.CheckIsAllTaskDone(quest))
            quests.CompeleteQuest(quest);
    }

    private TutorialType? FindNext()
    {
        if (currentTutorial >= Enum.GetValues<TutorialType>()[^1])
            return null;
        return currentTutorial is { } last ? last + 1 : TutorialType.CollectWoodTutorial;
    }

    private void End(TutorialType finished)
    {
        currentTutorial = finished;
        Save(record => (record.TutorialTypeFinish, record.TutorialPocess) = (finished, -1));
        TutorialManager.Instance.NextTutorial();
    }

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
