using Brevant;

namespace Torvane;

/// <summary>Both halves of the way to the first bag end at the village's fire, where it is pointed at.</summary>
public abstract class BagTutorial<TState>(TutorialPanel tutorialPanel, ESideTutorialType tutorialType) : SideTutorial<TState>(tutorialPanel, tutorialType)
    where TState : struct, Enum
{
    protected const int bagCraftIndex = 6;

    private const string campFireObjectname = "Campfire";

    public override void OnLeave()
    {
        UnsubscriptionOpenCampFire();
        base.OnLeave();
    }

    protected void ShowFire() => AddNavigatorByobjectName(campFireObjectname).Forget(EndLessons);

    protected void LeaveFire()
    {
        UnsubscriptionOpenCampFire();
        RemoveNavigator(campFireObjectname);
    }

    protected void SubscriptionOpenCampFire()
    {
        UnsubscriptionOpenCampFire();
        CraftStationEntity.OnOpenCampFire += OnOpenCampfire;
    }

    protected void UnsubscriptionOpenCampFire() => CraftStationEntity.OnOpenCampFire -= OnOpenCampfire;

    /// <summary>What is said about the bag, which is pointed at.</summary>
    protected abstract void Explain(CraftPopup craftPopup, bool canBeMade, UIFocusSystemPanel focus);

    /// <summary>Completes a quest as soon as all is done for it.</summary>
    protected async Task FinishQuest(ESideTutorialType type, Action then)
    {
        var quest = Quests.GetQuestById(type);
        while (!await Fulfilled(quest))
            Log.Info($"{GetType().Name} waits for its quest");
        UnsubscriptionOpenCampFire();
        Quests.CompeleteQuest(quest);
        then();
    }

    private void OnOpenCampfire(CraftPopup craftPopup, StationType stationType)
    {
        if (stationType == StationType.Campfire)
            Say(states[2], () => OnFocusCraftItem(ECategoryItem.EQUIPMENT, bagCraftIndex, craftPopup, (canBeMade, focus) =>
            {
                if (craftPopup.panelTranfrom is { } panel)
                    focus.FocusSystem.WaituntilClickFocusTranform(panel, EShapeType.RECT, () => { });
                Explain(craftPopup, canBeMade, focus);
            }).Forget(EndLessons));
    }
}
