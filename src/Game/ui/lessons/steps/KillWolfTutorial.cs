using Brevant;

namespace Torvane;

/// <summary>Prey that fights back.</summary>
public class KillWolfTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<KillWolfTutorialState>(tutorialPanel, tutorialType, "Wolf")
{
    /// <summary>Nobody meets a wolf with a pickaxe. What the player came with will do.</summary>
    protected override string? ToolId => Outfit.FirstWeapon;
}

public enum KillWolfTutorialState
{
    CheckCondition = 0,
    AddQuestKillWolf = 1,
    ShowNavigatorWolf = 2,
    KillWolf = 3,
    End = 4,
}
