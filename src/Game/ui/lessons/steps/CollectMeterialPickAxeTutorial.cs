/*
 * Searches for the same item as the axe step, but under its own states, which have no opening
 * message.
 */
using Brevant;

namespace Torvane;

/// <summary>More stones, for a pickaxe.</summary>
public class CollectMeterialPickAxeTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<CollectMaterialPickAxeTutorialState>(tutorialPanel, tutorialType, "stone_item");

public enum CollectMaterialPickAxeTutorialState
{
    CheckCondition = 0,
    AddQuestcollectMeterialPickAxe = 1,
    ShowNavigatorMeterialPickAxe = 2,
    CollectMeterialPickAxe = 3,
    End = 4,
}
