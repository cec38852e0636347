namespace Torvane;

/// <summary>The lessons of the first two maps, in their order. Players' progress is kept by these numbers.</summary>
public enum TutorialType
{
    CollectWoodTutorial = 0,
    CreateSpearTutorial = 1,
    KillChickenTutorial = 2,
    CookingMealTutorial = 3,
    CollectWaterTutorial = 4,
    BoilWaterTutoriaTutoriall = 5,
    UpStatTutorialTutorial = 6,
    CollectGrassTutorial = 7,
    CreateArmorTutorial = 8,
    KillDeerTutorial = 9,
    CollectMeterialHerbTutorial = 10,
    CreateHerbTutorial = 11,
    UpSkillTutorial = 12,
    CollectMetarialAxeTutorial = 13,
    CreateAxeTutorial = 14,
    CutTreeTutorial = 15,
    CollectMaterialPickAxeTutorial = 16,
    CreatePickAxeTutorial = 17,
    MiningTutorial = 18,
    CreateKnifeTutorial = 19,
    KillWolfTutorial = 20,
    KillBearTutorial = 21,
    NewMap = 22,
    TalkToNPCDailyQuestMap01 = 23,
    LearnAboutAutoCombat = 24,
}
