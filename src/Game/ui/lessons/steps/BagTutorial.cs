using Brevant;

namespace Torvane;

/// <summary>Both halves of the way to the first bag end at the village's fire, where it is pointed at.</summary>
public abstract class BagTutorial<TState>(TutorialPanel tutorialPanel, ESideTutorialType tutorialType) : SideTutorial<TState>(tutorialPanel, tutorialType)
    where TState : struct, Enum
{
    protected const int bagCraftIndex = 6;

    protected const string itemBagId = "bag_basic_pouch";

    // Whoever has been sent for it is shown what to do with it.
    protected override bool IsKnown =>
        Quests.GetCharacterQuest(Quests.GetQuestById(tutorialType)) is null && GameInstance.PlayingCharacter?.Owns(BaseGameData.MakeDataId(itemBagId)) == true;

    /// <summary>Whoever grows too much meanwhile misses it.</summary>
    protected override bool IsUrgent => true;

    /// <summary>Not every village has its fire where its teacher stands.</summary>
    protected override bool IsTaughtHere => base.IsTaughtHere || GameInstance.PlayingCharacterEntity is { IsInSafeArea: true };

    public override void OnLeave()
    {
        UnsubscriptionOpenCampFire();
        base.OnLeave();
    }

    protected void LeaveFire()
    {
        UnsubscriptionOpenCampFire();
        CloseUI();
    }

    protected void SubscriptionOpenCampFire()
    {
        UnsubscriptionOpenCampFire();
        CraftStationEntity.OnOpenCampFire += OnOpenCampfire;
    }

    protected void UnsubscriptionOpenCampFire() => CraftStationEntity.OnOpenCampFire -= OnOpenCampfire;

    /// <summary>What is said about the bag, which is pointed at.</summary>
    protected abstract void Explain(CraftPopup craftPopup, bool canBeMade, UIFocusSystemPanel focus);

    /// <summary>Completes the quest as soon as all is done for it.</summary>
    protected async Task FinishQuest(Action then)
    {
        var quest = Quests.GetQuestById(tutorialType);
        while (!Quests.CheckIsQuestCompelete(quest) && !await Fulfilled(quest))
            Log.Info($"{GetType().Name} waits for its quest");
        if (!await HandIn(quest))
        {
            GoBack();
            return;
        }
        UnsubscriptionOpenCampFire();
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
