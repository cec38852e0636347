namespace Torvane;

/// <summary>Short lessons that come when their time has come. What was played is kept by these numbers.</summary>
public enum ESideTutorialType
{
    IntroduceDailyQuestTutorial = 0,
    WarningItemDropTutorial = 1,
    WarningLostingEXPTutorial = 2,
    StorageTutorial = 3,
    CraftBagPart1Tutorial = 4,
    CraftBagPart2Tutorial = 5,
    HomeActivationTutorial = 6,
}
