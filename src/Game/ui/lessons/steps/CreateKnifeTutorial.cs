/*
 * Leaves its course to MakingTutorial, which gets these states and the number 7, but no item id.
 */
using Brevant;

namespace Torvane;

/// <summary>A knife.</summary>
public class CreateKnifeTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MakingTutorial<CreateKnifeTutorialState>(tutorialPanel, tutorialType, 7);

public enum CreateKnifeTutorialState
{
    CheckCondition = 0,
    ShowNavigatorCraftTableCreate = 1,
    CreatePickAxe = 2,
    CreateFailed = 3,
    End = 4,
}
