/*
 * Lets SearchTutorial run the lesson on "Chicken". Once its quest is complete, CreateSpearTutorial
 * counts as done, too.
 */
using Brevant;

namespace Torvane;

/// <summary>The first prey.</summary>
public class KillChickenTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<KillChickenTutorialState>(tutorialPanel, tutorialType, "Chicken");

public enum KillChickenTutorialState
{
    CheckCondition = 0,
    AddQuestKillChicken = 1,
    ShowNavigatorChicken = 2,
    KillChicken = 3,
    End = 4,
}
