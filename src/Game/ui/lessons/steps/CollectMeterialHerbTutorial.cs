/*
 * Hands SearchTutorial two items to look for instead of one; the states begin with the quest,
 * without an opening message.
 */
using Brevant;

namespace Torvane;

/// <summary>Comfrey, and a stone to grind it with.</summary>
public class CollectMeterialHerbTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<CollectMeterialHerbTutorialState>(tutorialPanel, tutorialType, "comfrey_item", "stone_item");

public enum CollectMeterialHerbTutorialState
{
    CheckCondition = 0,
    AddQuestcollectMeterialHerb = 1,
    ShowNavigatorMeterialHerb = 2,
    CollectMeterialHerb = 3,
    End = 4,
}
