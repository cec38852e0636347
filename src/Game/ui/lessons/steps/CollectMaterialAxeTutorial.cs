/*
 * Hands SearchTutorial the stone as the item to look for; only the states, which include an
 * opening message, are its own.
 */
using Brevant;

namespace Torvane;

/// <summary>Stones, for an axe.</summary>
public class CollectMaterialAxeTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<CollectMaterialAxeTutorialState>(tutorialPanel, tutorialType, "stone_item");

public enum CollectMaterialAxeTutorialState
{
    CheckCondition = 0,
    StartMessageCollectMaterialAxe = 1,
    AddQuestcollectMeterialAxe = 2,
    ShowNavigatorMeterialAxe = 3,
    CollectMeterialAxe = 4,
    End = 5,
}
