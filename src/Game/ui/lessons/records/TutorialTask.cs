/*
 * Ties a step of the main tutorial to the one record that holds its lines. There is a field per
 * step because each record is typed by that step's own state enum; Chosen picks by taskType and
 * hands the record back as a plain StateDialogue, whose State and dialogue can be read without
 * knowing that enum.
 */
namespace Torvane;

/// <summary>A state of a step of the main tutorial: the type says which of the fields counts.</summary>
public partial class TutorialTask
{
    public TutorialType taskType;
    /// <summary>
    /// Goes with CollectWoodTutorial, not with a type of its own name: the wood step runs on
    /// IntroductTutorialState, which this record is typed by.
    /// </summary>
    public TutorialIntroduct? TutorialIntroduct;
    public TutorialCreateSpear? TutorialCreateSpear;
    public TutorialKillChicken? TutorialKillChicken;
    public TutorialCooking? TutorialCooking;
    public TutorialCollectWater? TutorialCollectWater;
    public TutorialBoilWater? TutorialBoilWater;
    public TutorialUpStat? TutorialUpStat;
    public TutorialCollectGrass? TutorialCollectGrass;
    public TutorialCreateArmor? TutorialCreateArmor;
    public TutorialKillDeer? TutorialKillDeer;
    public TutorialCollectMeterialHerb? TutorialCollectMeterialHerb;
    public TutorialCreateHerb? TutorialCreateHerb;
    public TutorialUpSkill? TutorialUpSkill;
    public TutorialCollectMaterialAxe? TutorialCollectMaterialAxe;
    public TutorialCreateAxe? TutorialCreateAxe;
    public TutorialCutTree? TutorialCutTree;
    public TutorialCollectMaterialPickAxe? TutorialCollectMaterialPickAxe;
    public TutorialCreatePickAxe? TutorialCreatePickAxe;
    public TutorialMining? TutorialMining;
    public TutorialCreateKnife? TutorialCreateKnife;
    public TutorialKillWolf? TutorialKillWolf;
    public TutorialKillBear? TutorialKillBear;
    public TutorialNewMap? TutorialNewMap;
    /// <summary>
    /// Counts for the main tutorial despite its prefix; TalkToNPCDailyQuestMap01 selects it.
    /// </summary>
    public TutorialTalkToNPCDailyQuestMap01? SideTutorialTalkToNPCDailyQuestMap01State;
    public TutorialLearnAboutAutoCombat? tutorialLearnAboutAutoCombat;

    /// <summary>
    /// A new step needs both a field and an arm here, since a type without an arm falls through to
    /// null and its lines are never found. The result is also null when the matching field is
    /// empty, even if others are filled: KillWolfTutorial with only TutorialKillBear set gives
    /// null.
    /// </summary>
    internal StateDialogue? Chosen => taskType switch
    {
        TutorialType.CollectWoodTutorial => TutorialIntroduct,
        TutorialType.CreateSpearTutorial => TutorialCreateSpear,
        TutorialType.KillChickenTutorial => TutorialKillChicken,
        TutorialType.CookingMealTutorial => TutorialCooking,
        TutorialType.CollectWaterTutorial => TutorialCollectWater,
        TutorialType.BoilWaterTutoriaTutoriall => TutorialBoilWater,
        TutorialType.UpStatTutorialTutorial => TutorialUpStat,
        TutorialType.CollectGrassTutorial => TutorialCollectGrass,
        TutorialType.CreateArmorTutorial => TutorialCreateArmor,
        TutorialType.KillDeerTutorial => TutorialKillDeer,
        TutorialType.CollectMeterialHerbTutorial => TutorialCollectMeterialHerb,
        TutorialType.CreateHerbTutorial => TutorialCreateHerb,
        TutorialType.UpSkillTutorial => TutorialUpSkill,
        TutorialType.CollectMetarialAxeTutorial => TutorialCollectMaterialAxe,
        TutorialType.CreateAxeTutorial => TutorialCreateAxe,
        TutorialType.CutTreeTutorial => TutorialCutTree,
        TutorialType.CollectMaterialPickAxeTutorial => TutorialCollectMaterialPickAxe,
        TutorialType.CreatePickAxeTutorial => TutorialCreatePickAxe,
        TutorialType.MiningTutorial => TutorialMining,
        TutorialType.CreateKnifeTutorial => TutorialCreateKnife,
        TutorialType.KillWolfTutorial => TutorialKillWolf,
        TutorialType.KillBearTutorial => TutorialKillBear,
        TutorialType.NewMap => TutorialNewMap,
        TutorialType.TalkToNPCDailyQuestMap01 => SideTutorialTalkToNPCDailyQuestMap01State,
        TutorialType.LearnAboutAutoCombat => tutorialLearnAboutAutoCombat,
        _ => null,
    };
}
