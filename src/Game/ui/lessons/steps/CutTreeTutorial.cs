/*
 * Lets SearchTutorial run the lesson on "Oak_Tree_interact", and names the stone axe as the tool
 * that goes with it.
 */
using Brevant;

namespace Torvane;

/// <summary>An oak is felled.</summary>
public class CutTreeTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<CutTreeTutorialState>(tutorialPanel, tutorialType, "Oak_Tree_interact")
{
    protected override string? ToolId => "StoneAxe";
}

public enum CutTreeTutorialState
{
    CheckCondition = 0,
    StartMessageCutTree = 1,
    AddQuestCutTrees = 2,
    ShowNavigatorTree = 3,
    CutTree = 4,
    End = 5,
}
