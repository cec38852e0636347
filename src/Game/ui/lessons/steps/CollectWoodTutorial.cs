using Brevant;

namespace Torvane;

/// <summary>Branches lie about.</summary>
public class CollectWoodTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<IntroductTutorialState>(tutorialPanel, tutorialType, "Branch");

public enum IntroductTutorialState
{
    CheckCondition = 0,
    StartMessage = 1,
    AddQuestcollectWood = 2,
    ShowNavigatorWood = 3,
    CollectWood = 4,
    End = 5,
}
