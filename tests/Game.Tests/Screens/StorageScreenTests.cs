/*
 * Plays the moving of items between the bag, a corpse, a chest, a campfire and the player's own
 * storage through the real screen. Each test calls Enter, fills Hero.NonEquipItems with Make or
 * drops a corpse, opens the window, and then clicks, drags or presses keys. Step and StepUntil
 * stand between an input and its check, since the panels and the hero's items follow later. The
 * results are read from both sides, the hero's counts and the open panel.
 */
using Brevant;
using Engine.Devices;

namespace Screens;

/// <summary>Things go back and forth between the bag and what lies beside it.</summary>
public class StorageScreenTests : ScreenTest
{
    private static UISceneGameplay Screen => (UISceneGameplay)BaseUISceneGameplay.Singleton!;

    /// <summary>
    /// Three stacks lie in the corpse. One is taken by itself and the other two by the button,
    /// which must also close the window once nothing is left.
    /// </summary>
    [Fact]
    public void WhatTheDeadLeaveIsTakenPieceByPieceOrAtOnce()
    {
        Enter();
        var corpse = ItemsContainerEntity.DropItems(
            GameInstance.Singleton.monsterCorpsePrefab, Hero, RewardGivenType.KillMonster, [Make("Log", 5), Make("Stone", 2), Make("IronBar", 1)], [], 60)!;
        Step(5);
        corpse.OnActivate();
        Step(5);
        var log = In(Screen.uiItemsContainer!, "Log");
        // Two clicks on the same slot take the whole stack of 5, not a single log.
        Click(log);
        Click(log);
        Step(5);
        Assert.Equal(5, Hero.CountNonEquipItems("Log"));
        Assert.Equal(2, Screen.uiItemsContainer!.LoadedList.Count);
        Click("Take all");
        Step(8);
        Assert.Equal((2, 1), (Hero.CountNonEquipItems("Stone"), Hero.CountNonEquipItems("IronBar")));
        Assert.False(Screen.IsItemsContainerDialogVisible());
    }

    [Fact]
    public void AChestTakesWhatIsDroppedIntoItAndClosesBehindThePlayer()
    {
        Enter();
        Hero.NonEquipItems = [Make("StorageChest", 1), Make("Log", 1), Make("Stone", 6)];
        // The chest is built from the item at index 0, so it has to be the first one in the list
        // above.
        Hero.Building.CallServerConstructBuilding(0, Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 2, default, 0);
        Step(10);
        var chest = First<StorageEntity>();
        chest.OnActivate();
        StepUntil(() => Screen.IsStorageDialogVisible() && CharacterPopup.Instance is not null, "the chest stays closed");
        Step(10);
        var panel = Screen.uiBuildingStorageItems!;
        // The sixth place is aimed at while the first five are free, so the log must land exactly
        // at index 5 and not at the first gap.
        Drag(In(First<UINonEquipItems>(), "Log"), panel.GameObject.GetAllInChildren<UICharacterItem>().ElementAt(5));
        Step(5);
        Assert.Equal("Log", panel.LoadedList[5].GetItem()?.Id);
        // Where something lies already, any free place does.
        Drag(In(First<UINonEquipItems>(), "Stone"), In(panel, "Log"));
        Step(5);
        Press(Key.Enter); // all of them
        Step(5);
        // Slots are counted by NotEmptySlot, so a place that was merely emptied doesn't count. Log
        // and stone fill two places in the chest, and the chest item itself was used up by
        // building.
        Assert.Equal((0, 2), (Hero.NonEquipItems.Count(item => item.NotEmptySlot()), panel.UsedSlots));
        // What went into the chest must not turn up in the hero's own storage list.
        Assert.DoesNotContain(Hero.StorageItems, item => item.NotEmptySlot());
        Drag(In(panel, "Log"), First<UINonEquipItems>());
        Step(5);
        Assert.Equal(1, Hero.CountNonEquipItems("Log"));

        Screen.HideNpcDialog();
        Assert.False(Screen.IsStorageDialogVisible());
        // The window closes at once, but the chest hears of it later. Only when it counts as
        // closed can the second opening be tried.
        StepUntil(() => !chest.IsOpen, "nobody tells the chest");
        chest.OnActivate();
        StepUntil(Screen.IsStorageDialogVisible, "the chest opens only once");
        // Walking 9 away has to close both the window and the chest.
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(9, 0, 0), Quaternion.Identity, false);
        StepUntil(() => !Screen.IsStorageDialogVisible() && !chest.IsOpen, "the chest stays open");
    }

    [Fact]
    public void WoodIsPutIntoAFireNotIntoStorage()
    {
        Enter();
        Hero.NonEquipItems = [Make("Campfire", 1), Make("Log", 3)];
        Hero.Building.CallServerConstructBuilding(0, Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 2, default, 0);
        Step(10);
        First<CampFireEntity>().OnActivate();
        StepUntil(() => Screen.IsStorageDialogVisible() && CharacterPopup.Instance is not null, "nobody looks into the fire");
        Step(10);
        // A click on the wood offers the fire as its destination, and the amount is then confirmed
        // for all 3 logs.
        Click(In(First<UINonEquipItems>(), "Log"));
        Step(5);
        Click("Put into the fire");
        Step(5);
        Click("Put in 3");
        Step(5);
        Assert.Equal(0, Hero.CountNonEquipItems("Log"));
    }

    /// <summary>
    /// The bag changes while the axe hangs on the mouse, and neither the axe nor what took its
    /// place may be lost.
    /// </summary>
    [Fact]
    public void OnlyWhatWasLiftedIsThrownAway()
    {
        Enter();
        Hero.NonEquipItems = [Make("WarAxe", 1)];
        Press(Key.I);
        Step(8);
        MoveTo(In(First<UINonEquipItems>(), "WarAxe"));
        Mouse.Set(MouseButton.Left, true);
        Step();
        MoveTo(First<DropItemDropHandler>());
        // The axe moves from index 0 to 1 and a bow takes index 0. Whoever threw away by the
        // remembered index would lose the bow.
        Hero.NonEquipItems = [Make("HuntingBow", 1), Hero.NonEquipItems[0]];
        Step(3);
        MoveTo(First<DropItemDropHandler>());
        Mouse.Set(MouseButton.Left, false);
        Step(5);
        Assert.Equal((1, 1), (Hero.CountNonEquipItems("HuntingBow"), Hero.CountNonEquipItems("WarAxe")));
    }

    [Fact]
    public void EverythingIsPutAwayIntoTheStorageThatGoesAlong()
    {
        Enter();
        StepUntil(() => Hero.IsInSafeArea, "the village isn't safe");
        Hero.NonEquipItems = [Make("Log", 3), Make("HealthPotion", 2)];
        Click(GenericLayoutPanel.Instance!.StorageButton!);
        StepUntil(() => PlayerStoragePopup.Instance is not null && CharacterPopup.Instance is not null, "no storage");
        Step(10);
        var storage = PlayerStoragePopup.Instance!;
        // A second click on the button must leave the same window open and not build another.
        Click(GenericLayoutPanel.Instance!.StorageButton!);
        Step(5);
        Assert.Same(storage, PlayerStoragePopup.Instance);
        // With this choice on, putting all away moves the 3 logs and leaves the 2 potions in the
        // bag.
        Click("Keep usable items");
        Click("Put all away");
        Step(10);
        Assert.Equal((0, 2), (Hero.CountNonEquipItems("Log"), Hero.CountNonEquipItems("HealthPotion")));
        var log = In(storage, "Log");
        Click(log);
        Click(log);
        Step(5);
        Assert.Equal(3, Hero.CountNonEquipItems("Log"));
        Press(Key.Escape);
        Step(3);
        Assert.Equal((null, null), (PlayerStoragePopup.Instance, CharacterPopup.Instance));

        Click(GenericLayoutPanel.Instance!.StorageButton!);
        StepUntil(() => PlayerStoragePopup.Instance is not null, "it opens only once");
        Step(3);
        // The storage is bound to safe ground, so the end of the safe areas must close it without
        // any key.
        EndSafeAreas();
        StepUntil(() => PlayerStoragePopup.Instance is null, "it goes along into danger");
    }

    /// <summary>
    /// Empty slots have no item and are passed over. First throws if nothing matches, so a missing
    /// item fails the test right here.
    /// </summary>
    private static UICharacterItem In(Component list, string id) =>
        list.GameObject.GetAllInChildren<UICharacterItem>().First(slot => slot.Item?.Id == id);

    /// <summary>
    /// Items are looked up by their Id, and Single throws if it is unknown or there twice.
    /// </summary>
    private static CharacterItem Make(string id, int amount) => CharacterItem.Create(GameInstance.Items.Values.Single(item => item.Id == id), 1, amount);
}
