/*
 * Plays through work on the player's things with the mouse and keys: looking at them, refining,
 * repairing, dismantling and setting gems. A test calls Enter, fills the bag, reaches a panel
 * through Brom, the bag or a drag, and then compares texts, gold and counts. Slot finds a thing in
 * the bag by its id and Button finds a label on the item's card, so the bag or the card has to be
 * open first. Clicks and server work need frames to take effect, hence a Step before most checks.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Work on the player's things, asked for in the bag and done at the side.</summary>
public class WorkScreenTests : ScreenTest
{
    private static UISceneGameplay Screen => (UISceneGameplay)BaseUISceneGameplay.Singleton!;

    [Fact]
    public void OfTwoCardsAtOnePlaceOnlyTheNewestIsSeen()
    {
        Enter();
        Hero.NonEquipItems = [Make("IronSword", 1), Make("WarAxe", 1)];
        Press(Key.I);
        Step(10);
        Click(Slot("IronSword"));
        Step(10);
        var card = First<ItemDialogPopup>().GameObject.GetInChildren<Card>()!.Get<WidgetGroup>()!;
        Assert.Equal(1, card.Opacity);
        MoveTo(Slot("WarAxe"));
        Step(5);
        // The open card and the tip share one place, so the card fades out while another thing is
        // pointed at. It isn't closed, which is why it can come back below.
        Assert.Equal((0, 1), (card.Opacity, GameplayScreen.Current!.Tip.Get<WidgetGroup>()!.Opacity));
        MoveTo(card); // and its buttons are there again
        Step(5);
        Assert.Equal(1, card.Opacity);
    }

    [Fact]
    public void NothingThatIsToldAboutAThingHidesThePlayer()
    {
        Enter();
        Hero.NonEquipItems = [Make("Amber", 1)];
        var tip = GameplayScreen.Current!.Tip;
        // Keys that hold neither an item nor a skill have nothing to tell and would make the wait
        // below run out.
        foreach (var key in Scenes.FindAll<UICharacterHotkey>().Where(key => key.GetInChildren<UICharacterItem>() is not null || key.GetInChildren<UICharacterSkill>() is not null))
        {
            MoveTo(key);
            StepUntil(() => tip.GameObject.ActiveInHierarchy, $"nothing is told about {key.hotkeyId}", 2);
            // Only an overlap with some width and height counts, so a tip may touch the hero's
            // outline at its edge.
            Assert.True(((RectTransform)tip.Transform).WorldRect.Meet(SeenBodies.HeroBody) is not { Width: > 0, Height: > 0 }, key.hotkeyId);
        }
    }

    [Fact]
    public void WhatIsToldAboutAThingLiesBesideItAndNeverOverWhoStandsBetweenTwoPanels()
    {
        Enter();
        Hero.NonEquipItems = [Make("WatchmansBlade", 1), Make("WarAxe", 1), Make("HuntingBow", 1), Make("Amber", 1), Make("IronHelmet", 1), Make("WoolCloak", 1)];
        Press(Key.I);
        Step(10);
        // The ids are gathered before the pointer moves, so the loop doesn't depend on the bag
        // while the screen is at work.
        foreach (var thing in Hero.NonEquipItems.Select(item => item.GetItem()!.Id).ToArray())
        {
            Point(Slot(thing));
            Assert.False(Meet(((RectTransform)GameplayScreen.Current!.Tip.Transform).WorldRect, ((RectTransform)CharacterPopup.Instance!.Transform).WorldRect));
        }
        // Closes the bag again before the talk begins.
        Press(Key.I);

        TalkTo("Brom", "What do you sell?");
        Step(30);
        // The shop stands beside the bag here, so the tip is tried from both sides with the hero
        // between them.
        Point(Slot("HuntingBow"));
        Point(First<UINpcSellItem>());
        Press(Key.Escape);
        Step(10);

        BringAxeToSmith();
        Step(30);
        // The closer look is a panel of its own. It may cover neither the hero nor the bench it
        // was opened from.
        Screen.uiRefineItem!.OnClickLook();
        Step(5);
        var closer = (RectTransform)Screen.uiRefineItem.uiAdvanceItem!.Transform;
        Assert.True(closer.GameObject.ActiveInHierarchy);
        Assert.False(Meet(closer.WorldRect, SeenBodies.HeroBody));
        Assert.False(Meet(closer.WorldRect, ((RectTransform)Screen.uiRefineItem.Transform).WorldRect));

        // Waits for the tip to appear, then five more steps for it to find its place, since its
        // rectangle is only worth reading after that.
        static void Point(Component told)
        {
            MoveTo(told);
            var tip = GameplayScreen.Current!.Tip;
            StepUntil(() => tip.GameObject.ActiveInHierarchy, "nothing is told", 2);
            Step(5);
            var (place, thing) = (((RectTransform)tip.Transform).WorldRect, ((RectTransform)told.Transform).WorldRect);
            Assert.False(Meet(place, thing));
            Assert.False(Meet(place, SeenBodies.HeroBody));
        }

        static bool Meet(Rectangle one, Rectangle other) => one.Meet(other) is { Width: > 0, Height: > 0 };
    }

    /// <summary>
    /// Takes the player's whole way: Brom is asked, the axe in the bag is clicked, and its card
    /// sends it to the bench. A WarAxe has to be in the bag already.
    /// </summary>
    private UIRefineItem BringAxeToSmith()
    {
        TalkTo("Brom", "Make something better", "Here it is");
        Click(Slot("WarAxe"));
        Step(8);
        Click(Button("Refine"));
        Step(5);
        return Screen.uiRefineItem!;
    }

    [Fact]
    public void AnItemIsRefinedFromItsPopupAndWhatIsThrownInHelps()
    {
        Enter();
        Hero.Gold = 500;
        Hero.NonEquipItems = [Make("WarAxe", 1, level: 2), Make("IronBar", 2), Make("Charcoal", 1)];
        var panel = BringAxeToSmith();
        // The card has to be gone once the thing lies on the bench.
        Assert.Null(ItemDialogPopup.Instance);
        var axe = panel.CharacterItem!.GetItem()!;
        Assert.True(UIBaseOwningCharacterItem.SuitsOpen(Make("WarAxe", 1, level: axe.MaxLevel), axe)); // one step is left
        // Levels start at 1, so an axe at MaxLevel still has one step ahead and only one level
        // more is finished.
        Assert.False(UIBaseOwningCharacterItem.SuitsOpen(Make("WarAxe", 1, level: axe.MaxLevel + 1), axe));
        // Gold is told as what the hero has over what the step costs.
        Assert.Equal(("Success Rate: 90.00%", "Gold: 500/25"), (panel.uiTextSuccessRate!.text, panel.uiTextRequireGold!.text));
        // The charcoal adds two points, from 90 to 92 percent, and the text has to follow the
        // click at once.
        Click(panel.uiRefineItemProtectors!.itemToggles[0]);
        Assert.Equal("Success Rate: 92.00%", panel.uiTextSuccessRate.text);
        Click(First<Button>(button => button.GameObject.Name == "Do"));
        Step(5);
        Assert.Equal(500, Hero.Gold); // the fire is still being stoked
        Step(25);
        // The price of 25, both bars and the charcoal are taken together when the work ends.
        Assert.Equal((475, 0, 0), (Hero.Gold, Hero.CountNonEquipItems("IronBar"), Hero.CountNonEquipItems("Charcoal")));
        Assert.Equal("WarAxe", panel.CharacterItem!.GetItem()!.Id);
        // Both outcomes pass: after a success the next step from level 3 costs 50, after a failure
        // the step from level 2 still costs 25.
        Assert.EndsWith(panel.CharacterItem.level == 3 ? "/50" : "/25", panel.uiTextRequireGold.text); // one time in twelve it fails
    }

    [Fact]
    public void WhatRefiningLacksIsBoughtFromTheSmithWhileTheThingLiesOnHisBench()
    {
        Enter();
        Hero.Gold = 100;
        Hero.NonEquipItems = [Make("WarAxe", 1)];
        var panel = BringAxeToSmith();
        // Without iron bars the work is refused, which is also when the button to buy them is
        // there.
        Assert.NotEmpty(panel.workButton!.Refusal);
        Click(First<Button>(button => button.GameObject.Name == "Buy"));
        Step(5);
        Type("2");
        Press(Key.Enter);
        Step(5);
        // Two bars cost 44 of the 100 gold, 22 apiece, and the axe must still lie on the bench
        // after the purchase.
        Assert.Equal((56, 2, "WarAxe"), (Hero.Gold, Hero.CountNonEquipItems("IronBar"), panel.CharacterItem?.GetItem()?.Id));
        Assert.Empty(panel.workButton.Refusal);
        // Nothing is lacking any more, so there is nothing left to buy.
        Assert.DoesNotContain(Scenes.FindAll<Button>(), button => button.GameObject.Name == "Buy");
    }

    [Fact]
    public void WhatIsWornIsRepairedAlone()
    {
        Enter();
        Hero.Gold = 100;
        Hero.NonEquipItems = [];
        var weapons = Hero.EquipWeapons;
        weapons.rightHand = Make("IronSword", 1);
        // Both hands get wear of their own, so that mending one shows whether the other is
        // touched. The whole set is then assigned back for the hero to take it.
        weapons.rightHand.durability = 1000;
        weapons.leftHand.durability = 10;
        Hero.EquipWeapons = weapons;
        TalkTo("Brom", "Mend something", "Here it is");
        // Worn things are not in the bag's list, so this place is found by where it belongs and
        // not through Slot.
        Click(First<UICharacterItem>(slot => slot.InventoryType == InventoryType.EquipWeaponRight));
        Step(8);
        Click(Button("Repair"));
        Step(5);
        Click(First<Button>(button => button.GameObject.Name == "Do"));
        Step(5);
        // The sword alone costs 8 gold and the left hand stays at 10.
        Assert.Equal((92, 2400, 10), (Hero.Gold, Hero.EquipWeapons.rightHand.durability, Hero.EquipWeapons.leftHand.durability));
        Click("Repair everything you wear");
        Step(5);
        // The sword was mended a moment ago, so the further 15 gold are for the left hand, which
        // goes from 10 to 3200.
        Assert.Equal((77, 3200), (Hero.Gold, Hero.EquipWeapons.leftHand.durability));
    }

    [Fact]
    public void WhatIsTakenApartLeavesTheBench()
    {
        Enter();
        Hero.NonEquipItems = [Make("WarAxe", 1), Make("HuntingBow", 1), Make("Stone", 1)];
        TalkTo("Brom", "Take something apart", "Here it is");
        Click(Slot("WarAxe"));
        Step(8);
        Click(Button("Dismantle"));
        Step(5);
        var panel = Screen.uiDismantleItem!;
        // A stone can't be taken apart, so the bench keeps the axe. The bow dropped after it does
        // take the axe's place.
        Drag(Slot("Stone"), panel);
        Assert.Equal("WarAxe", panel.CharacterItem!.GetItem()!.Id);
        Drag(Slot("HuntingBow"), panel);
        Assert.Equal("Log: 2", panel.uiReturnItems!.GetInChildren<UIRefineReq>()!.uiLine!.text);
        Click(First<Button>(button => button.GameObject.Name == "Do"));
        Step(5);
        // Only the bow is gone. The axe lay on the bench before it and must come through unharmed.
        Assert.Equal((0, 1, 2), (Hero.CountNonEquipItems("HuntingBow"), Hero.CountNonEquipItems("WarAxe"), Hero.CountNonEquipItems("Log")));
        // The thing no longer exists, so the bench must not go on pointing at it.
        Assert.Null(panel.CharacterItem);
    }

    [Fact]
    public void AGemIsSetInAndTakenOutAgain()
    {
        Enter();
        Hero.Gold = 100;
        Hero.NonEquipItems = [Make("WarAxe", 1), Make("GemTongs", 1), Make("BearClaw", 2)];
        OpenBag();
        Click(Slot("WarAxe"));
        Step(8);
        Click("Set gems");
        Step(5);
        var panel = Screen.uiEnhanceSocketItem!;
        // Of the things in the bag only the claws can be set in, and the two of them make one
        // entry.
        Click(Assert.Single(panel.uiSocketEnhancerItems!.GameObject.GetAllInChildren<UICharacterItem>()));
        Click(First<Button>(button => button.GameObject.Name == "Do"));
        Step(5);
        var claw = BaseGameData.MakeDataId("BearClaw");
        // A socket holds the data id of its gem. One of the two claws is used up.
        Assert.Equal((1, claw), (Hero.CountNonEquipItems("BearClaw"), panel.CharacterItem!.Sockets[0]));
        // The axe has a single socket, which is now taken.
        Assert.Equal("No empty socket", panel.enhanceButton!.Refusal);
        Hero.NonEquipItems.Add(Make("LynxGloves", 1));
        // The gloves were added last, hence the last index. A claw doesn't fit them, and the
        // refusal names the reason.
        Assert.False(BaseItem.EnhanceSocketNonEquipItem(Hero, Hero.NonEquipItems.Count - 1, claw, -1, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_ENHANCE_SOCKET, message);
        Hero.NonEquipItems.Add(Make("Amber", 1));
        // The amber was added behind the gloves, so they are now last but one.
        Assert.True(BaseItem.EnhanceSocketNonEquipItem(Hero, Hero.NonEquipItems.Count - 2, BaseGameData.MakeDataId("Amber"), -1, out _));
        Click(panel.uiAppliedSocketEnhancerItems!.GameObject.GetInChildren<SocketController>()!.removeButton);
        var ways = First<RemoveEnhancerPanel>();
        Assert.Equal((false, true, true), (ways.destroyToggle.IsInteractable, ways.removeToggle.IsOn, ways.confirmButton.IsInteractable)); // there is no other way
        Step(2);
        Assert.Single(ways.GameObject.GetAllInChildren<Label>(), label => label.Text == "Take out Bear claw");
        // The only way was chosen beforehand. Unchoosing it has to block the button with a reason,
        // and the next click chooses it again.
        Click(ways.removeToggle);
        Assert.Equal("First choose how to take it out.", ways.confirmButton.Refusal);
        Click(ways.removeToggle);
        Click(panel.confirmRemoveButton!);
        Step(5);
        // An empty socket holds 0. Taking the claw out cost 25 gold and the tongs.
        Assert.Equal((0, 75, 0), (panel.CharacterItem!.Sockets[0], Hero.Gold, Hero.CountNonEquipItems("GemTongs")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGemThatIsDraggedOntoAWeaponIsAPressFromItsSocket(bool isWorn)
    {
        Enter();
        var axe = Make("WarAxe", 1);
        // The axe is either in the hand or in the bag, never in both, so it is clear which one the
        // panel has taken up.
        Hero.SelectableWeaponSets[0] = new() { rightHand = isWorn ? axe : CharacterItem.CreateEmptySlot() };
        Hero.NonEquipItems = [Make("Amber", 1), Make("BearClaw", 1), .. isWorn ? (CharacterItem[])[] : [axe]];
        OpenBag();
        // A worn weapon is hit through the drop handler of its place, one in the bag through its
        // entry there.
        Drag(Slot("BearClaw"), isWorn ? First<UIEquipItemSlotDropHandler>(place => place.uiCharacterItem?.Item?.Id == "WarAxe") : Slot("WarAxe"));
        Step(5);
        var panel = Screen.uiEnhanceSocketItem!;
        Assert.Equal("WarAxe", panel.CharacterItem?.GetItem()?.Id);
        // One press is enough because the drag has already chosen the gem. It must be the claw,
        // though the amber lies before it in the bag.
        Click(panel.enhanceButton!);
        Step(5);
        Assert.Equal([BaseGameData.MakeDataId("BearClaw")], panel.CharacterItem!.Sockets);
    }

    [Fact]
    public void AGemThatIsChosenFirstGoesIntoTheThingThatIsChosenNext()
    {
        Enter();
        Hero.NonEquipItems = [Make("Amber", 1), Make("BearClaw", 1), Make("IronHelmet", 1), Make("WarAxe", 1)];
        OpenBag();
        // A right click begins with the gem, so the panel opens with no thing on it and asks for
        // one.
        Click(Slot("BearClaw"), MouseButton.Right);
        Step(5);
        var panel = Screen.uiEnhanceSocketItem!;
        Assert.Null(panel.CharacterItem);
        Assert.Contains(panel.GameObject.GetAllInChildren<Label>(), label => label.Text.EndsWith("Choose what to set it into.", StringComparison.Ordinal));
        var offered = panel.GameObject.GetInChildren<UINonEquipItems_WithSocket>()!.GameObject.GetAllInChildren<UICharacterItem>();
        // The helmet lies in the bag too but must not be offered, since a claw only fits weapons.
        Assert.DoesNotContain(offered, thing => thing.Item is not WeaponItem);
        Click(offered.First(thing => thing.Item?.Id == "WarAxe"));
        Step(5);
        // Choosing the axe sets the gem in straight away, with no further press.
        Assert.Equal([BaseGameData.MakeDataId("BearClaw")], panel.CharacterItem!.Sockets);
    }

    [Fact]
    public void AGemIsOnlyOfferedForWhatItFits()
    {
        Enter();
        Hero.NonEquipItems = [Make("BearClaw", 1), Make("IronHelmet", 1)];
        OpenBag();
        Drag(Slot("BearClaw"), Slot("IronHelmet"));
        Step(5);
        var panel = Screen.uiEnhanceSocketItem!;
        // The helmet is still laid on the bench, so that the button can say why this gem doesn't
        // go in.
        Assert.Equal(("IronHelmet", "Only fits weapons"), (panel.CharacterItem?.GetItem()?.Id, panel.enhanceButton!.Refusal));
        Assert.Contains(panel.GameObject.GetAllInChildren<Label>(), label => label.Text == "Amber fits. Look for it in: Boulder");
        // Called directly, past the button that refuses: the work itself must turn the gem down
        // too and leave it in the bag.
        panel.OnClickEnhanceSocket();
        Step(5);
        Assert.Equal(1, Hero.CountNonEquipItems("BearClaw"));
    }

    [Fact]
    public void EachSocketLeadsToTheGems()
    {
        Enter();
        OpenBag();
        // The row is built by hand, apart from the real screen. The bag is opened only so that one
        // of its entries can serve as the pattern for the sockets.
        var row = new GameObject("sockets");
        var sockets = row.Add<UIEquipmentSockets>();
        (sockets.isEnhancer, sockets.Character, sockets.uiContainer) = (true, Hero, row.Transform);
        sockets.uiPrefab = First<UICharacterItem>();
        sockets.materialPage = new GameObject("page").Add<Toggle>();
        // Switched off first, so that finding it on at the end proves the click did it.
        sockets.materialPage.IsOn = false;
        // The same data is given twice: the second time must replace the entries, or there would
        // be six instead of three.
        for (var i = 0; i < 2; i++)
            sockets.Data = new([BaseGameData.MakeDataId("BearClaw")], 3);
        var entries = row.GetAllInChildren<UICharacterItem>();
        // One gem and three sockets make one filled entry and two empty ones.
        Assert.Equal(["BearClaw", null, null], entries.Select(entry => entry.Item?.Id));
        entries[1].Get<Button>()!.onClick.Invoke();
        Assert.True(sockets.materialPage.IsOn);
    }

    [Fact]
    public void TheAnvilMendsWhatIsWornOutAndClosesBehindThePlayer()
    {
        Enter();
        var anvil = First<AnvilEntity>();
        // Stands the hero 1.5 in front of the anvil, near enough for its popup to stay open.
        Hero.Teleport(anvil.Transform.Position + anvil.Transform.Forward * 1.5f, Quaternion.Identity, false);
        var sword = Make("SteelSword", 1);
        sword.durability = 1;
        // The sound sword lies before the worn one, and nothing is clicked before the button is
        // read, so the popup has to settle by itself on something it can mend.
        Hero.NonEquipItems = [Make("SteelSword", 1), sword, Make("IronBar", 1), Make("Charcoal", 1)];
        Hero.Gold = 50;
        Step(10);
        anvil.OnOpenRepairpopup();
        Step(8);
        var popup = First<RepairPopup>();
        Assert.True(popup.repairButton.IsInteractable); // the first is chosen
        // One is there and one is needed.
        Assert.Equal("1/1", popup.requireItemContainer.GameObject.GetInChildren<ItemRequirementDataIcon>()!.amountText!.text);
        // Twelve away is too far: the popup has to close without the player doing anything.
        Hero.Teleport(anvil.Transform.Position + new Vector3(12, 0, 0), Quaternion.Identity, false);
        Step(10);
        Assert.Empty(Scenes.FindAll<RepairPopup>());
    }

    private static void OpenBag()
    {
        Press(Key.I);
        Step(12);
    }

    /// <summary>
    /// Gives the first entry in the bag with this id and throws if there is none. Worn things
    /// aren't found here.
    /// </summary>
    private static UICharacterItem Slot(string id) =>
        First<UINonEquipItems>().GameObject.GetAllInChildren<UICharacterItem>().First(slot => slot.Item?.Id == id);

    // The bench has a title and a button that say the same.
    private static Label Button(string text) =>
        ItemDialogPopup.Instance!.GameObject.GetAllInChildren<Label>().First(label => label.Text == text);

    /// <summary>
    /// Looks the item up by its plain id and throws unless exactly one has it. Amount comes before
    /// level here, the other way round than in CharacterItem.Create.
    /// </summary>
    private static CharacterItem Make(string id, int amount, int level = 1) =>
        CharacterItem.Create(GameInstance.Items.Values.Single(item => item.Id == id), level, amount);
}
