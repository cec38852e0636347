/*
 * Lets SearchTutorial run the lesson on "Deer", with the inherited ToolId, unlike the bear and
 * wolf lessons.
 */
using Brevant;

namespace Torvane;

/// <summary>Prey that runs away.</summary>
public class KillDeerTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<KillDeerTutorialState>(tutorialPanel, tutorialType, "Deer");

public enum KillDeerTutorialState
{
    CheckCondition = 0,
    AddQuestKillDeer = 1,
    ShowNavigatorDeer = 2,
    KillDeer = 3,
    End = 4,
}
