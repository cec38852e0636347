namespace Torvane;

// Each step has its own states, and so its own record.

public partial class TutorialIntroduct : StateDialogue<IntroductTutorialState>;

public partial class TutorialCreateSpear : StateDialogue<CreateSpearTutorialState>;

public partial class TutorialKillChicken : StateDialogue<KillChickenTutorialState>;

public partial class TutorialCooking : StateDialogue<CookingTutorialState>;

public partial class TutorialCollectWater : StateDialogue<CollectWaterTutorialState>;

public partial class TutorialBoilWater : StateDialogue<BoilWaterTutorialState>;

public partial class TutorialUpStat : StateDialogue<UpStatTutorialState>;

public partial class TutorialCollectGrass : StateDialogue<CollectGrassTutorialState>;

public partial class TutorialCreateArmor : StateDialogue<CreateArmorTutorialState>;

public partial class TutorialKillDeer : StateDialogue<KillDeerTutorialState>;

public partial class TutorialCollectMeterialHerb : StateDialogue<CollectMeterialHerbTutorialState>;

public partial class TutorialCreateHerb : StateDialogue<CreateHerbTutorialState>;

public partial class TutorialUpSkill : StateDialogue<UpSkillTutorialState>;

public partial class TutorialCollectMaterialAxe : StateDialogue<CollectMaterialAxeTutorialState>;

public partial class TutorialCreateAxe : StateDialogue<CreateAxeTutorialState>;

public partial class TutorialCutTree : StateDialogue<CutTreeTutorialState>;

public partial class TutorialCollectMaterialPickAxe : StateDialogue<CollectMaterialPickAxeTutorialState>;

public partial class TutorialCreatePickAxe : StateDialogue<CreatePickAxeTutorialState>;

public partial class TutorialMining : StateDialogue<MiningTutorialState>;

public partial class TutorialCreateKnife : StateDialogue<CreateKnifeTutorialState>;

public partial class TutorialKillWolf : StateDialogue<KillWolfTutorialState>;

public partial class TutorialKillBear : StateDialogue<KillBearTutorialState>;

public partial class TutorialNewMap : StateDialogue<NewMapTutorialState>;

public partial class TutorialTalkToNPCDailyQuestMap01 : StateDialogue<TalkToNPCDailyQuestMap01State>;

public partial class TutorialLearnAboutAutoCombat : StateDialogue<LearnAboutAutoCombatState>;

public partial class SideTutorialIntroduceDailyQuest : StateDialogue<IntroduceDailyQuestTutorialState>;

public partial class SideTutorialWarningItemDropTutorial : StateDialogue<WarningItemDropTutorialState>;

public partial class SideTutorialWarningLostingEXPTutorialState : StateDialogue<WarningLostingEXPTutorialState>;

public partial class SideTutorialStorageTutorialState : StateDialogue<StorageTutorialState>;

public partial class SideTutorialCraftBagPart1State : StateDialogue<CraftBagPart1TutorialState>;

public partial class SideTutorialCraftBagPart2State : StateDialogue<CraftBagPart2TutorialState>;

public partial class SideTutorialHomeActivationtate : StateDialogue<HomeActivationState>;
