using Brevant;

namespace Torvane;

/// <summary>A few words when they are needed.</summary>
public abstract class WarningTutorial<TState>(TutorialPanel tutorialPanel, ESideTutorialType tutorialType) : SideTutorial<TState>(tutorialPanel, tutorialType)
    where TState : struct, Enum
{
    protected override void AddStates() => On(states[1], () =>
    {
        Accept();
        Say(states[1], Finish);
    });
}

/// <summary>Who fights others on the second map can lose more than the fight. Nobody is told so while he is alone.</summary>
public class WarningItemDropTutorial(TutorialPanel tutorialPanel, ESideTutorialType tutorialType)
    : WarningTutorial<WarningItemDropTutorialState>(tutorialPanel, tutorialType)
{
    private const string tutorialMap = "Map01_New_Dawn_MapInfo";

    protected override bool IsDue(BasePlayerCharacterEntity player) =>
        player.CurrentMapName == tutorialMap && BasePlayerCharacterController.Singleton?.PlayersNearby() is { Count: > 0 };
}

public class WarningLostingEXPTutorial(TutorialPanel tutorialPanel, ESideTutorialType tutorialType)
    : WarningTutorial<WarningLostingEXPTutorialState>(tutorialPanel, tutorialType)
{
    private const int levelTarget = 10;

    protected override bool IsDue(BasePlayerCharacterEntity player) => player.Level >= levelTarget;
}
