/*
 * Leads the player to a place on the second map by the steps of TravelTutorial, but holds back the
 * end. Entering End starts DelayEnd, which calls base.EndEnter only once the dialog popup is gone.
 */
using Brevant;

namespace Torvane;

/// <summary>Who gives out work on the second map.</summary>
public class TalkToNPCDailyQuestMap01Tutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : TravelTutorial<TalkToNPCDailyQuestMap01State>(tutorialPanel, tutorialType, new(320.6475f, 21.434f, 462.8265f))
{
    protected override string TutorialMap => SecondMap;

    protected override int ReadProgress() => -1;

    protected override void EndEnter() => DelayEnd().Forget(EndLessons);

    // What was answered is to be read first.
    private async Task DelayEnd()
    {
        // Ten frames pass before the popup is looked at.
        await Wait.Frames(10, UntilLeft);
        await Wait.Until(() => NpcDialogPopup.Instance is null, UntilLeft);
        base.EndEnter();
    }
}

public enum TalkToNPCDailyQuestMap01State
{
    CheckCondition = 0,
    StartMessageTalkToNPCMap01 = 1,
    ShowNavigatorNPCMap01 = 2,
    WaitingReachNPCMap01 = 3,
    TalkToNPCMap01 = 4,
    ProcessTalkToNPC = 5,
    End = 6,
}
