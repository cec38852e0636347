/*
 * Has the bag crafted at a fire, then has it put on. The first state accepts the quest and sends
 * the player to the fire, unless he carries a bag already. ProgressCraftBag listens for the fire
 * and waits for the quest at the same time, and EquipBag follows once it is handed in. If the bag
 * can't be made for want of room, MakeRoom helps to store things first.
 */
using Brevant;

namespace Torvane;

/// <summary>The bag is made and put on.</summary>
public class CraftBagTutorialPart2(
    TutorialPanel tutorialPanel, ESideTutorialType tutorialType) : BagTutorial<CraftBagPart2TutorialState>(tutorialPanel, tutorialType)
{
    private const int levelMax = 10;

    // Whoever made it while nobody taught him is paid, but still shown how to put it on.
    protected override bool IsDone =>
        base.IsDone && (IsSpared || !HasBag) || GameInstance.PlayingCharacterEntity is { Level: >= levelMax };

    /// <summary>
    /// Looks only among items not worn, so it turns false once the bag is put on. Without a
    /// character it is false, too.
    /// </summary>
    private static bool HasBag => GameInstance.PlayingCharacter?.HasOneInNonEquipItems(itemBagId) == true;

    protected override bool IsDue(BasePlayerCharacterEntity player) => Quests.CheckIsQuestCompelete(ESideTutorialType.CraftBagPart1Tutorial);

    protected override void AddStates()
    {
        On(CraftBagPart2TutorialState.NavigatorBackToCampFire, () =>
        {
            Accept();
            if (HasBag)
            {
                state.Change(CraftBagPart2TutorialState.ProgressCraftBag);
                return;
            }
            var quest = Quests.GetQuestById(tutorialType);
            SendToFire(CraftBagPart2TutorialState.NavigatorBackToCampFire, quest, () =>
            {
                LeadToFire(quest).Forget(EndLessons);
                state.Change(CraftBagPart2TutorialState.ProgressCraftBag);
            });
        });
        On(CraftBagPart2TutorialState.ProgressCraftBag, () =>
        {
            // Comes before the wait in FinishQuest, as the bag is made at the fire while that wait
            // goes on.
            SubscriptionOpenCampFire();
            FinishQuest(() =>
            {
                LeaveFire();
                state.Change(CraftBagPart2TutorialState.EquipBag);
            }).Forget(EndLessons);
        });
        On(CraftBagPart2TutorialState.EquipBag, () =>
        {
            // He may have used it at once.
            if (!HasBag)
            {
                state.Change(End);
                return;
            }
            ClearScreen();
            SayAndUse(CraftBagPart2TutorialState.EquipBag, itemBagId, false, _ => state.Change(End)).Forget(EndLessons);
        });
    }

    protected override void Explain(CraftPopup craftPopup, bool canBeMade, UIFocusSystemPanel focus) => Say(CraftBagPart2TutorialState.RemainCraft, () =>
    {
        // Only a bag that fails for lack of room leads to MakeRoom; with any other outcome the
        // focus just closes.
        if (canBeMade || craftPopup.UITextkey != UITextKeys.UI_ERROR_WILL_OVERWHELMING)
            focus.Close();
        else
            MakeRoom(craftPopup, focus).Forget(EndLessons);
    });

    private async Task MakeRoom(CraftPopup craftPopup, UIFocusSystemPanel focus)
    {
        Block(true);
        await Said(CreateSpearTutorialState.CreateFailed);
        if (craftPopup.MoveAllItemToStorageButton is { GameObject.ActiveInHierarchy: true } store)
        {
            await Pressed(focus.FocusSystem, store);
            await Wait.Milliseconds(1000, UntilLeft);
            // Looked up after the pause, not before, so that the entry is the one shown once the
            // items have been stored.
            if (EntryAt(craftPopup, bagCraftIndex) is { } bag)
                await Pressed(focus.FocusSystem, bag);
        }
        focus.Close();
        Block(false);
    }
}
