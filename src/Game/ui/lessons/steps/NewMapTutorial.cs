using Brevant;

namespace Torvane;

/// <summary>The way to the second map.</summary>
public class NewMapTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : TravelTutorial<NewMapTutorialState>(tutorialPanel, tutorialType, new(100.2f, 3.8f, 47.08f))
{
    protected override void OnAccepted() => SaveTutorialState(NewMapTutorialState.ShowNavigatorNPCWarp);

    /// <summary>Whoever has found the way to another map needs nobody to show it.</summary>
    protected override bool IsKnown => GameInstance.PlayingCharacterEntity?.CurrentMapName is { Length: > 0 } map && map != TutorialMap;

    protected override bool IsMeant(UINpcDialogMenuAction answer) => answer.leadsTo == NpcDialogType.Warp;

    protected override bool IsAskedAgain(BaseNpcDialog? said) => said is NpcDialog { type: NpcDialogType.Warp };
}

public enum NewMapTutorialState
{
    CheckCondition = 0,
    StartMessageNewMap = 1,
    ShowNavigatorNPCWarp = 2,
    WaitingReachNPCWarp = 3,
    TalkToNPCwarp = 4,
    ProcessWarp = 5,
    End = 6,
}
