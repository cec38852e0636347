/*
 * Shows the player the button that lets his character fight alone. Two states speak, the button is
 * pressed, the quest is completed, and some last words follow. It isn't tied to one map, and its
 * progress isn't read back.
 */
using Brevant;

namespace Torvane;

/// <summary>The character can fight by itself.</summary>
public class LearnAboutAutoCombat(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MainTutorial<LearnAboutAutoCombatState>(tutorialPanel, tutorialType)
{
    // It takes place wherever the player is, as soon as he has his hands free.
    protected override string TutorialMap => GameInstance.PlayingCharacterEntity?.CurrentMapName ?? "";

    /// <summary>
    /// Makes Begin complete the quest and end at once for a player who has gone on already.
    /// </summary>
    protected override bool IsOnlyShown => true;

    protected override bool IsKnown => controller is { AutoCombat: true };

    // His arms have just begun to fight alone.
    protected override bool IsLed => base.IsLed || state.Current == LearnAboutAutoCombatState.IntroduceAutoCombat;

    public override void CheckConditionProcess()
    {
        // While the controller blocks, the lesson doesn't begin. IsDone is asked first, so that a
        // finished one can end even then.
        if (IsDone || controller is not BrevantCharacterController { IsBlock: true })
            base.CheckConditionProcess();
    }

    /// <summary>
    /// Fails the test for saved &gt; 0 in Begin, so the lesson starts at states[1],
    /// StartMessageAutoCombat.
    /// </summary>
    protected override int ReadProgress() => -1;

    protected override void AddStates()
    {
        On(LearnAboutAutoCombatState.StartMessageAutoCombat, () =>
        {
            Accept();
            Say(LearnAboutAutoCombatState.StartMessageAutoCombat, () => state.Change(LearnAboutAutoCombatState.FocusAutoCombatButton));
        });
        On(LearnAboutAutoCombatState.FocusAutoCombatButton, () =>
            Say(LearnAboutAutoCombatState.FocusAutoCombatButton, () => ProcessFocusAutoCombatButton().Forget(EndLessons)));
        On(LearnAboutAutoCombatState.IntroduceAutoCombat, () =>
            Say(LearnAboutAutoCombatState.IntroduceAutoCombat, () => state.Change(LearnAboutAutoCombatState.End)));
    }

    private async Task ProcessFocusAutoCombatButton()
    {
        await Hold();
        if (ControllerConsolePanel.Instance?.UIAutoCombatManager?.ToggleAutoCombat is { } toggle && await Open<UIFocusSystemPanel>() is { } popup)
        {
            await Pressed(popup.FocusSystem, toggle, EShapeType.CIRCLE);
            popup.Close();
        }
        // Reached without a button or panel, too. Completing comes before the last words, so the
        // quest doesn't depend on their being heard.
        Complete();
        state.Change(LearnAboutAutoCombatState.IntroduceAutoCombat);
    }
}

public enum LearnAboutAutoCombatState
{
    CheckCondition = 0,
    StartMessageAutoCombat = 1,
    FocusAutoCombatButton = 2,
    IntroduceAutoCombat = 3,
    End = 4,
}
