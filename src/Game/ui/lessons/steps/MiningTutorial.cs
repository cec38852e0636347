/*
 * Supplies SearchTutorial with the object name to lead to and the pickaxe as tool; the base class
 * runs the steps.
 */
using Brevant;

namespace Torvane;

/// <summary>A boulder is broken.</summary>
public class MiningTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<MiningTutorialState>(tutorialPanel, tutorialType, "stone_interact")
{
    protected override string? ToolId => "StonePickaxe";
}

public enum MiningTutorialState
{
    CheckCondition = 0,
    AddQuestMining = 1,
    ShowNavigatorRock = 2,
    Mining = 3,
    End = 4,
}
