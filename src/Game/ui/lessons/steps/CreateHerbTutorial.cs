/*
 * Gives MakingTutorial these states and the number 10, and overrides nothing, so the course is the
 * inherited one.
 */
using Brevant;

namespace Torvane;

/// <summary>A poultice.</summary>
public class CreateHerbTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MakingTutorial<CreateHerbTutorialState>(tutorialPanel, tutorialType, 10);

public enum CreateHerbTutorialState
{
    CheckCondition = 0,
    ShowNavigatorCraftTableCreate = 1,
    CreateHerb = 2,
    CreateFailed = 3,
    End = 4,
}
