/*
 * Takes the player from a fire to his first meal. Lead has the meal crafted, and TryEating then
 * has the chicken used, after which IntroduceEating shows the food bar. Whoever already knows
 * about eating goes from TryEating straight to End.
 */
using Brevant;

namespace Torvane;

/// <summary>A meal is roasted and eaten.</summary>
public class CookingTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : CampfireTutorial<CookingTutorialState>(tutorialPanel, tutorialType)
{
    private const int craftMealIndex = 2;
    private const string useItemId = "roasted_chicken";

    /// <summary>
    /// Having finished the later water lesson counts as having done this one.
    /// </summary>
    protected override bool IsDone => base.IsDone || Quests.CheckIsQuestCompelete(TutorialType.CollectWaterTutorial);

    protected override void AddStates()
    {
        AddFireStates(CookingTutorialState.ShowNavigatorCraftTableCooking, CookingTutorialState.Cooking, CookingTutorialState.TryEating);
        On(CookingTutorialState.TryEating, () =>
        {
            if (FoundOut.Knows(FoundOut.Eating))
                state.Change(End);
            else
                SayAndUse(CookingTutorialState.TryEating, useItemId, false, _ => state.Change(CookingTutorialState.IntroduceEating)).Forget(EndLessons);
        });
        On(CookingTutorialState.IntroduceEating, () =>
            Show(GenericLayoutPanel.Instance?.FoodBar, CookingTutorialState.IntroduceEating, () => state.Change(CookingTutorialState.End)).Forget(EndLessons));
    }

    /// <summary>
    /// The callback leaves the fire before it saves TryEating, and it doesn't change the state
    /// itself.
    /// </summary>
    protected override void Lead(CraftPopup craftPopup) => OnCraftItem(craftMealIndex, craftPopup, () =>
    {
        LeaveFire(craftPopup);
        SaveTutorialState(CookingTutorialState.TryEating);
    }).Forget(EndLessons);
}

public enum CookingTutorialState
{
    CheckCondition = 0,
    ShowNavigatorCraftTableCooking = 1,
    Cooking = 2,
    TryEating = 3,
    IntroduceEating = 4,
    End = 5,
}
