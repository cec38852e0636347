/*
 * Leaves the search for grass to SearchTutorial and adds only its states and its own test for
 * being outgrown.
 */
using Brevant;

namespace Torvane;

/// <summary>Long grass, for a coat.</summary>
public class CollectGrassTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<CollectGrassTutorialState>(tutorialPanel, tutorialType, "grass_item")
{
    /// <summary>
    /// Judged by the clothes, not by grass gathered.
    /// </summary>
    protected override bool IsOutgrown => Outfit.HasNewClothesFor(CreateArmorTutorial.Coat);
}

public enum CollectGrassTutorialState
{
    CheckCondition = 0,
    StartMessage = 1,
    AddQuestcollectGrass = 2,
    ShowNavigatorWood = 3,
    CollectGrass = 4,
    End = 5,
}
