/*
 * Sends the player to the pool and points at the button that fills the bottle. The quest is
 * accepted first, then the way is shown, and from CollectWater on two things run side by side: the
 * wait for the quest to finish and the wait for the player to stand at the pool. The first of them
 * ends the step.
 */
using Brevant;

namespace Torvane;

/// <summary>A bottle is filled at the pool.</summary>
public class CollectWaterTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MainTutorial<CollectWaterTutorialState>(tutorialPanel, tutorialType)
{
    /// <summary>
    /// Named outright because the enum lists ShowNavigatorWater (1) before AddQuestCollectWater
    /// (2), though the quest comes first.
    /// </summary>
    protected override CollectWaterTutorialState FirstState => CollectWaterTutorialState.AddQuestCollectWater;

    protected override bool CanBeFollowed => Materials.HasBottle;

    protected override void AddStates()
    {
        On(CollectWaterTutorialState.AddQuestCollectWater, () =>
        {
            Accept();
            // Saved ahead of the words, so that a break during them resumes at the way to the
            // water.
            SaveTutorialState(CollectWaterTutorialState.ShowNavigatorWater);
            Say(CollectWaterTutorialState.AddQuestCollectWater, () => state.Change(CollectWaterTutorialState.ShowNavigatorWater));
        });
        On(CollectWaterTutorialState.ShowNavigatorWater, () => Say(CollectWaterTutorialState.ShowNavigatorWater, () =>
        {
            AddNavigatorByobjectName(Materials.Water).Forget(EndLessons);
            state.Change(CollectWaterTutorialState.CollectWater);
        }));
        On(CollectWaterTutorialState.CollectWater, () =>
        {
            // Started but not awaited, so the quest can finish while the button is still waited
            // for.
            FinishQuest(CollectWaterTutorialState.End).Forget(EndLessons);
            state.Change(CollectWaterTutorialState.FocusButtonCollectWater);
        });
        On(CollectWaterTutorialState.FocusButtonCollectWater, () => FocusButtonCollectWater().Forget(EndLessons));
    }

    private async Task FocusButtonCollectWater()
    {
        // Whoever has turned away from it there can do it himself.
        await Wait.Until(() => !HasGoneOn || !IsAtPool(), UntilLeft);
        // Many only pass by.
        await Wait.Until(() => IsAtPool() && Unasked.MayOpen, UntilLeft);
        await Hold();
        if (await Open<UIFocusSystemPanel>() is { } popup && ControllerConsolePanel.Instance?.CraftWaterButton is { } button)
        {
            await Pressed(popup.FocusSystem, button.Transform, EShapeType.CIRCLE);
            popup.Close();
        }
        // Outside the condition, so that input is released and the water requested even if no
        // panel or button was found.
        Block(false);
        ControllerConsolePanel.Instance?.OnRequestCraftWater();
    }

    // Wells give other water.
    private static bool IsAtPool() =>
        ControllerConsolePanel.Instance is { CraftWaterButton.GameObject.ActiveInHierarchy: true }
        && GameInstance.PlayingCharacterEntity?.WaterSource is { LiquidType: LiquidType.DirtyWater };
}

/// <summary>
/// The numbers are not the order of play, which runs 2, 1, 3, 4, 5.
/// </summary>
public enum CollectWaterTutorialState
{
    CheckCondition = 0,
    ShowNavigatorWater = 1,
    AddQuestCollectWater = 2,
    CollectWater = 3,
    FocusButtonCollectWater = 4,
    End = 5,
}
