/*
 * Leads the player to a fire, has water boiled there and then has it drunk. CampfireTutorial
 * supplies the two fire states and calls Lead whenever a fire is opened and its words are over.
 * Lead only places the order; the step moves on to drinking when the quest is finished.
 */
using Brevant;

namespace Torvane;

/// <summary>Water from the pool is boiled and drunk.</summary>
public class BoilWaterTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : CampfireTutorial<BoilWaterTutorialState>(tutorialPanel, tutorialType)
{
    private const int craftWaterIndex = 0;
    private const string itemWaterId = "water_bottle";

    protected override bool CanBeFollowed => Materials.HasBottle;

    // Nobody else can drink.
    private static bool IsThirsty =>
        Refusals.FindWhyUnused(GameInstance.Items[BaseGameData.MakeDataId(itemWaterId)], GameInstance.PlayingCharacterEntity) == UITextKeys.NONE;

    protected override void AddStates()
    {
        On(BoilWaterTutorialState.AddQuestBoilWater, () =>
        {
            Accept();
            // Saved before the words are said, so that leaving during them resumes at the way to
            // the fire.
            SaveTutorialState(BoilWaterTutorialState.ShowNavigatorCraftTableWater);
            Say(BoilWaterTutorialState.AddQuestBoilWater, () => state.Change(BoilWaterTutorialState.ShowNavigatorCraftTableWater));
        });
        AddFireStates(BoilWaterTutorialState.ShowNavigatorCraftTableWater, BoilWaterTutorialState.BoilWater, BoilWaterTutorialState.TryDrinkWater);
        // Who knows drinking already skips the rest. Who can't use the water now is only shown the
        // bar, as the use would be refused; all others drink first and see the bar afterwards.
        On(BoilWaterTutorialState.TryDrinkWater, () =>
        {
            if (FoundOut.Knows(FoundOut.Drinking))
                state.Change(End);
            else if (!IsThirsty)
                state.Change(BoilWaterTutorialState.IntroduceDrinking);
            else
                SayAndUse(BoilWaterTutorialState.TryDrinkWater, itemWaterId, false, _ => state.Change(BoilWaterTutorialState.IntroduceDrinking)).Forget(EndLessons);
        });
        On(BoilWaterTutorialState.IntroduceDrinking, () =>
            Show(GenericLayoutPanel.Instance?.WaterBar, BoilWaterTutorialState.IntroduceDrinking,
                () => state.Change(BoilWaterTutorialState.Farewell)).Forget(EndLessons));
        On(BoilWaterTutorialState.Farewell, () => Say(BoilWaterTutorialState.Farewell, () => DelayEnd().Forget(EndLessons)));
    }

    protected override void Lead(CraftPopup craftPopup) => OnCraftItem(craftWaterIndex, craftPopup, () =>
    {
        LeaveFire(craftPopup);
        // Saved at the order, before the water exists. If the game stops then,
        // CampfireTutorial.ReadProgress finds TryDrinkWater (4) behind BoilWater (3) with the
        // tasks not done, and goes back to ShowNavigatorCraftTableWater (2).
        SaveTutorialState(BoilWaterTutorialState.TryDrinkWater);
    }).Forget(EndLessons);

    private async Task DelayEnd()
    {
        await Wait.Milliseconds(1000, UntilLeft);
        state.Change(BoilWaterTutorialState.End);
    }
}

/// <summary>
/// The order matters: CampfireTutorial compares positions, so whatever follows the boiling must
/// stay behind BoilWater.
/// </summary>
public enum BoilWaterTutorialState
{
    CheckCondition = 0,
    AddQuestBoilWater = 1,
    ShowNavigatorCraftTableWater = 2,
    BoilWater = 3,
    TryDrinkWater = 4,
    IntroduceDrinking = 5,
    Farewell = 6,
    End = 7,
}
