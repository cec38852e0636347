/*
 * Calls the player to a fire, shows him there what a bag takes, and sends him off for grass.
 * Explain takes over once the craft popup is there, and leads on to AddQuestToCollectGrass, where
 * this lesson's own quest is accepted. When that quest is handed in, the closing words are said
 * and the lesson ends a second later. The quest of the second part is accepted here already, in
 * the first state.
 */
using Brevant;

namespace Torvane;

/// <summary>There are bags, and they are made of grass.</summary>
public class CraftBagTutorialPart1(
    TutorialPanel tutorialPanel, ESideTutorialType tutorialType) : BagTutorial<CraftBagPart1TutorialState>(tutorialPanel, tutorialType)
{
    private const string grassObjectName = "grass_item";
    private const int levelMax = 5;

    /// <summary>
    /// Without a character entity the level test is false, so only the two quests count then.
    /// </summary>
    protected override bool IsDone =>
        base.IsDone || Quests.CheckIsQuestCompelete(ESideTutorialType.CraftBagPart2Tutorial) || GameInstance.PlayingCharacterEntity is { Level: >= levelMax };

    // Also for whoever was taught no more about water.
    protected override bool IsDue(BasePlayerCharacterEntity player) =>
        Quests.CheckIsQuestCompelete(TutorialType.BoilWaterTutoriaTutoriall)
        || TutorialManager.Instance.MainTutorialManager?.GetStage(TutorialType.BoilWaterTutoriaTutoriall) == LessonStage.Over;

    protected override void AddStates()
    {
        On(CraftBagPart1TutorialState.NavigatorToCampFire, () =>
        {
            // Who has been called before knows the way.
            var isCalled = Quests.GetCharacterQuest(Quests.GetQuestById(ESideTutorialType.CraftBagPart2Tutorial)) is not null;
            // Has to come after the look at isCalled: once this quest is accepted it can be found,
            // and the call would be left unsaid.
            Quests.RequestAcceptQuest(ESideTutorialType.CraftBagPart2Tutorial);
            if (isCalled)
                GoToFire();
            else
                Say(CraftBagPart1TutorialState.NavigatorToCampFire, GoToFire);
        });
        On(CraftBagPart1TutorialState.GuideToCraftBag, SubscriptionOpenCampFire);
        On(CraftBagPart1TutorialState.AddQuestToCollectGrass, () =>
        {
            Accept();
            // Not awaited, so the state changes without waiting for the navigator.
            AddNavigatorByobjectName(grassObjectName).Forget(EndLessons);
            state.Change(CraftBagPart1TutorialState.ProgressCollectGrass);
        });
        On(CraftBagPart1TutorialState.ProgressCollectGrass, () =>
            FinishQuest(() => state.Change(CraftBagPart1TutorialState.GetRewardForCraftBag)).Forget(EndLessons));
        On(CraftBagPart1TutorialState.GetRewardForCraftBag, () => Say(CraftBagPart1TutorialState.GetRewardForCraftBag, () => state.Change(End)));
    }

    protected override void Explain(CraftPopup craftPopup, bool canBeMade, UIFocusSystemPanel focus)
    {
        // Whoever carries all the grass already is spared the words, but still passes through the
        // same states, so that the quest is accepted and handed in.
        if (HasAll(Quests.GetQuestById(tutorialType)))
            LookForGrass();
        else
            Say(CraftBagPart1TutorialState.AddQuestToCollectGrass, LookForGrass);

        // Undoes what held the player at the fire before the state changes, as he must be able to
        // walk to the grass.
        void LookForGrass()
        {
            LeaveFire();
            focus.Close();
            Block(false);
            state.Change(CraftBagPart1TutorialState.AddQuestToCollectGrass);
        }
    }

    protected override void EndEnter() => DelayEnd().Forget(EndLessons);

    private void GoToFire()
    {
        AddNavigatorByobjectName(Materials.Campfire).Forget(EndLessons);
        state.Change(CraftBagPart1TutorialState.GuideToCraftBag);
    }

    private async Task DelayEnd()
    {
        await Wait.Milliseconds(1000, UntilLeft);
        base.EndEnter();
    }
}
