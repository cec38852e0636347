/*
 * Lets SearchTutorial run the lesson on "Bear". The tool is asked of Outfit at each reading, not
 * fixed as in CutTreeTutorial.
 */
using Brevant;

namespace Torvane;

/// <summary>Prey that nobody hunts unprepared.</summary>
public class KillBearTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<KillBearTutorialState>(tutorialPanel, tutorialType, "Bear")
{
    protected override string? ToolId => Outfit.FirstWeapon;
}

public enum KillBearTutorialState
{
    CheckCondition = 0,
    AddQuestKillBear = 1,
    ShowNavigatorBear = 2,
    KillBear = 3,
    End = 4,
}
