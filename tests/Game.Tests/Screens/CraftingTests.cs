/*
 * Plays crafting, repairing, fuelling and building at stations, at home and with the hero's own
 * hands. Most of it runs through the panels: Give fills the bag, Use brings the hero to a station
 * and opens it, Shown reads the rows that are offered and Count tells what has come of it. Build
 * sets up a building of the hero's own where the test needs one. What is needed for a thing is
 * taken from the game's data, so the amounts in these tests depend on its recipes.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;

namespace Screens;

/// <summary>Making things with the mouse.</summary>
public class CraftingTests : ScreenTest
{
    [Fact]
    public void WhatIsOfferedAtAFireIsChosenAndMade()
    {
        Enter();
        // A potion takes 3 herbs, so 7 are enough for two and leave one over.
        Give("Herb", 7);
        Use<CampfireEntity>();
        Assert.Equal(18, Shown().Length);
        Assert.True(CraftPopup.Instance!.CraftButton.IsInteractable);
        Click("Medicine");
        Assert.Equal(4, Shown().Length);
        Click("What I can make now");
        // Both filters work together: of the 18 offers 4 are medicine, and of these only the
        // potion can be made with herbs alone.
        Assert.Equal(["HealthPotion"], Shown().Select(row => row.CraftingItem!.Id));

        Click(Shown()[0]);
        Click("Max");
        Assert.Equal("2", CraftPopup.Instance.multiply!.Text);
        Click(CraftPopup.Instance.minusButton!);
        // At the largest amount plus has nothing to add; one step down it must work again, and the
        // click after this brings the amount back to 2.
        Assert.True(CraftPopup.Instance.plusButton!.IsInteractable);
        Click(CraftPopup.Instance.plusButton);
        var potions = Count("HealthPotion");
        Click("Make");
        Step(30, 0.05);
        Assert.Equal((potions + 2, 1), (Count("HealthPotion"), Count("Herb")));
        // The potion leaves the list, as one herb isn't enough, but it stays on display with its
        // amount of 2. That is why the need reads 1 of 6 and minus can still be pressed.
        Assert.Empty(Shown());
        Assert.False(CraftPopup.Instance.CraftButton.IsInteractable);
        Assert.True(CraftPopup.Instance.minusButton!.IsInteractable);
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, CraftPopup.Instance.UITextkey);
        Assert.Contains("<color=red>1</color> / 6", Scenes.FindAll<Label>().Select(label => label.Text));
        Assert.Equal(Theme.Soft, Why().Colour); // he has just made two
        Click("What I can make now");
        Step(3);
        // Once he has touched the filter, the same refusal is no longer just the result of his own
        // work and gets another colour.
        Assert.NotEqual(Theme.Soft, Why().Colour);
        Click("What I can make now");
        Give("Herb", 20); // from a friend
        Step(5);
        // The filter is on again here, after three clicks. The row has to come back by itself when
        // the herbs arrive.
        Assert.Equal(["HealthPotion"], Shown().Select(row => row.CraftingItem!.Id));
        Assert.True(CraftPopup.Instance.CraftButton.IsInteractable);

        // Finds the refusal by its text, and Single makes the test fail if it stands there twice
        // or not at all.
        static Label Why() => CraftPopup.Instance!.GameObject.GetAllInChildren<Label>().Single(label => label.Text == CraftPopup.Instance.CraftButton.Refusal);
    }

    [Fact]
    public void WhatIsOrderedInTheMiddleOfABlowIsMadeAfterIt()
    {
        Enter();
        EndSafeAreas();
        Give("Herb", 6);
        Use<CampfireEntity>();
        Click("Medicine");
        var potions = Count("HealthPotion");
        var isLeftHand = false;
        Assert.True(Hero.Attack(ref isLeftHand));
        Step();
        Click("Make");
        // The order was given while the blow was still going on, otherwise the test would show
        // nothing. The potion then has to come without a second click.
        Assert.True(Hero.IsBusyFor(null));
        StepUntil(() => Count("HealthPotion") == potions + 1, "nothing comes of it");
    }

    /// <summary>Else the button would make something that nobody sees in the list, of what a quest needs.</summary>
    [Fact]
    public void WhatIsNotInTheListIsNotChosen()
    {
        Enter();
        Give("Herb", 7);
        Use<CampfireEntity>();
        var popup = CraftPopup.Instance!;
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("PoulticesForRhea") }];
        // The blade is chosen while all things are listed, so the next filter takes the chosen row
        // away.
        Shown().First(row => row.CraftingItem!.Id == "StoneBlade").Get<Button>()!.onClick.Invoke();
        Click("Medicine");
        Assert.Equal(("Poultice", "Poultice"), (Chosen(), popup.resultItem.Item!.Id)); // the quest's
        Click("What I can make now");
        // The poultice can't be made now and leaves the list, so the choice moves on to the
        // potion, in the list and in the result alike.
        Assert.Equal(("HealthPotion", "HealthPotion", true), (Chosen(), popup.resultItem.Item!.Id, popup.CraftButton.IsInteractable));
        // This tier leaves no row at all. With nothing to choose, the result must vanish and the
        // button must refuse.
        popup.FilterCraft.dropDownTier!.Value = 2;
        Step(3);
        Assert.Empty(Shown());
        Assert.Equal((false, false), (popup.resultItem.GameObject.ActiveInHierarchy, popup.CraftButton.IsInteractable));

        static string Chosen() => Shown().Single(row => row.IsSelected).CraftingItem!.Id;
    }

    [Fact]
    public void AnAnvilTellsWhatThingsNeedAndMendsWeaponsOnly()
    {
        Enter();
        Hero.NonEquipItems = [CharacterItem.Create(Item("SteelHelmet")), CharacterItem.Create(Item("SilverSpear"))];
        // Both things are worn, so it is their kind and not their state that keeps the helmet out
        // of the repairs below.
        foreach (var item in Hero.NonEquipItems)
            item.durability = 1;
        Hero.StorageItems = [CharacterItem.Create(Item("Charcoal"), 1, 5)];
        Use<AnvilEntity>();
        var crafts = CraftPopup.Instance!;
        Assert.Equal(["All", "Weapons", "Gear"], crafts.filterCraft.toggleCategory
            .Where(kind => kind.Toggle!.IsRunning).Select(kind => kind.Toggle!.GameObject.GetInChildren<Label>()!.Text));
        // The formula is made by hand to show that a required level of 0 is still written.
        var steel = new ItemCraft { craftingItem = Item("SteelBar"), requireSkill = "Smithing", requireSkillLevel = 0 };
        crafts.OnSelected(new ItemCraftFormula { Name = "Steel", itemCraft = steel });
        Assert.Equal("Smithing lv.0", crafts.requireSkill!.text);
        // A formula without an item is refused as invalid, and what the formula before had shown
        // must be hidden.
        crafts.OnSelected(new ItemCraftFormula { Name = "Nothing", itemCraft = new() });
        Assert.Equal((false, false), (crafts.requireSkill.GameObject.ActiveInHierarchy, crafts.resultItem.GameObject.ActiveInHierarchy));
        Assert.Equal((UITextKeys.UI_ERROR_INVALID_ITEM_DATA, false), (crafts.UITextkey, crafts.CraftButton.IsInteractable));

        EndSafeAreas(); // so the storage is out of reach
        First<AnvilEntity>().OpenRepairPopup(null).Forget();
        Step(8);
        var repairs = First<RepairPopup>();
        Assert.Equal("SilverSpear", Assert.Single(repairs.repairableContainer.GameObject.GetAllInChildren<ItemDataIcon>()).Item!.Id);
        // The five pieces of charcoal lie in the storage and don't count from here, so none of the
        // one that is needed is there.
        Assert.Equal("<color=red>0</color> / 1", repairs.fuelRequirement.amountText!.Get<Label>()!.Text);
        Assert.Equal($"<color=good>{Hero.Gold:N0}</color> / {repairs.requireGold.text}", repairs.requireGold.Get<Label>()!.Text);
    }

    [Fact]
    public void ASmithWorksOnTheWeaponThatHeIsGivenNotOnTheOneInTheHands()
    {
        Enter();
        Hero.SelectableWeaponSets =
            [new() { rightHand = CharacterItem.Create(Item("WatchmansBlade")) }, new() { rightHand = CharacterItem.Create(Item("HuntingBow")) }];
        // The bow of set 1 is in the hands, while the blade waits in set 0. The smith has to take
        // the blade that is dragged to him.
        Hero.EquipWeaponSet = 1;
        TalkTo("Brom");
        Press(Key.I);
        var screen = (UISceneGameplay)BaseUISceneGameplay.Singleton!;
        screen.OnShowNpcRefineItem();
        Step(10);
        // Other slots may show the blade too; the one with a drag handler is the one that can be
        // dragged.
        Drag(First<UICharacterItem>(slot => slot.CharacterItem.GetItem()?.Id == "WatchmansBlade"
            && slot.Get<UICharacterItemDragHandler>() is not null), screen.uiRefineItem!);
        Step(10);
        Assert.Equal("WatchmansBlade", screen.uiRefineItem!.CharacterItem!.GetItem()!.Id);
    }

    /// <summary>What has to be done now is read first, then what is refused, then what can be done here.</summary>
    [Fact]
    public void OneLineIsReadBelowTheHeroAndAlwaysInTheSamePlace()
    {
        Enter();
        var fire = First<CampfireEntity>(fire => !fire.isAlwaysOn);
        Hero.Teleport(fire.EntityTransform.Position - Vector3.UnitZ * 1.5f, Quaternion.Identity, false);
        StepUntil(() => BuildingHint.Named == fire, "nobody names it");
        Step(30);
        // The first place is the measure for the later ones, which must lie at the same height.
        Rectangle[] places = [ReadKeys()];
        Assert.Null(ReadWords());

        ClientGenericActions.Tell("A long sentence, for which what stands beside it on the hotkeys has to make way");
        Step(10);
        // The sentence takes the place of the keys, so no key may be seen beside it.
        Assert.Equal(default, ReadKeys());
        places = [.. places, ReadWords()!.Value];

        var controller = BasePlayerCharacterController.Singleton!;
        controller.InstantiateConstructingBuilding(GameInstance.BuildingEntities.Values.First());
        Step(5);
        // Placing a building needs its keys, so the sentence has to give way at once, though it
        // may not have been read to its end.
        Assert.Null(ReadWords());
        places = [.. places, ReadKeys()];
        controller.CancelBuild();
        StepUntil(() => ReadKeys() == places[0], "the fire is never named again", 8);

        // Each of the three places is centred and level with the first to within 1, and its top
        // stays below the point on the screen where the hero stands.
        Assert.All(places, place =>
        {
            Assert.Equal(Screen.Width / 2f, place.Centre.X, 1f);
            Assert.Equal(places[0].Y, place.Y, 1f);
            Assert.True(place.Top < Camera.Main!.WorldToScreen(Hero.EntityTransform.Position).Y, $"{place} covers his boots");
        });

        // Joins the keys that are seen into one rectangle, from the left edge of the first to the
        // right edge of the last; height and Y come from the first key found. Without keys it is
        // the default rectangle, which the check above relies on.
        static Rectangle ReadKeys()
        {
            var keys = Scenes.FindAll<Prompt>().Where(prompt => prompt.GameObject.ActiveInHierarchy && prompt.IsSeen).Select(prompt => ((RectTransform)prompt.Transform).WorldRect).ToArray();
            if (keys.Length == 0)
                return default;
            var left = keys.Min(key => key.X);
            return keys[0] with { X = left, Width = keys.Max(key => key.Right) - left };
        }

        // Words that have faded out completely count as none, even if their line is still active.
        static Rectangle? ReadWords() =>
            First<RefusalPlace>() is { } words && words.Get<WidgetGroup>()!.Opacity > 0
                ? ((RectTransform)words.Transform.Children.First(line => line.GameObject.ActiveSelf)).WorldRect
                : null;
    }

    [Fact]
    public void AFireThatIsOutBurnsAfterOnePressMoreAndTellsForHowLong()
    {
        Enter();
        Give("Branch", 1);
        Give("Log", 2);
        var fire = First<CampfireEntity>(fire => !fire.IsFire);
        Hero.Teleport(fire.EntityTransform.Position + new Vector3(1, 0, 0), Quaternion.Identity, false);
        Step(3);
        fire.OnActivate();
        Step(8);
        var popup = First<ItemSelectionPopup>();
        // The logs are chosen from the start, with the question for their amount already open, so
        // a single press more would light the fire.
        AssertOffers("Log", 2);
        Click(popup.inputCloseButton);
        // The branch is the first in the list; closing the question and choosing it must ask anew
        // with its own time and its own number.
        Click(popup.itemContainer.GameObject.GetAllInChildren<Button>().First());
        Click(popup.submitItemButton);
        AssertOffers("Branch", 1);
        Click(popup.inputAmountSubmitButton);
        Step(5);
        Assert.Equal((true, 0), (fire.IsFire, Count("Branch")));

        void AssertOffers(string fuel, int owned)
        {
            // The time is worked out by the game's rule for one piece, so the text follows a
            // change of the rule.
            var seconds = GameInstance.Singleton.GameplayRule.GetFiringDuration(BaseGameData.MakeDataId(fuel), 1);
            Assert.Equal(($"{seconds} s/each", true), (popup.displaySelectedItemDetail.text, popup.inputAmountPanel.ActiveInHierarchy));
            Assert.Contains(popup.inputAmountPanel.GetAllInChildren<Label>(), label => label.Text == $"{fuel}: how many of {owned}?");
        }
    }

    [Fact]
    public void AFireThatGoesOutWhileSomebodyCooksAsksForFuel()
    {
        Enter();
        var fire = First<CampfireEntity>(fire => !fire.IsFire);
        Hero.Teleport(fire.EntityTransform.Position + new Vector3(1, 0, 0), Quaternion.Identity, false);
        // The fire burns for 0.5, and the 30 steps of 0.05 below make 1.5, so it goes out while
        // the crafting is open.
        fire.Light(0.5f);
        Step(3);
        fire.OnActivate();
        Step(3);
        Assert.NotNull(CraftPopup.Instance);
        Step(30, 0.05);
        Assert.Null(CraftPopup.Instance);
        Assert.NotNull(First<ItemSelectionPopup>());
    }

    [Fact]
    public void WhoPressesTwiceOpensAFireOnce()
    {
        Enter();
        var fire = First<CampfireEntity>(fire => fire.IsFire);
        var opened = 0;
        CraftStationEntity.OnOpenCampFire += Count;
        // Neither call is waited for, so the second comes while the first is still opening the
        // popup.
        for (var i = 0; i < 2; i++)
            fire.OpenCraftPopup(StationType.Campfire, null).Forget();
        Step(10);
        // The event is static: a handler left on it would go on counting in later tests.
        CraftStationEntity.OnOpenCampFire -= Count;
        Assert.Equal(1, opened);

        void Count(CraftPopup popup, StationType type) => opened++;
    }

    [Fact]
    public void WhoWalksAwayFromAStationIsDone()
    {
        Enter();
        Use<AnvilEntity>();
        Assert.NotNull(CraftPopup.Instance);
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 0, 12), Quaternion.Identity, false);
        Step(3);
        Assert.Null(CraftPopup.Instance);
    }

    /// <summary>
    /// Zero, numbers below it and words become 1, the smallest amount that can be made; 250 is kept
    /// as it was typed.
    /// </summary>
    [Theory]
    [InlineData("0", "1")]
    [InlineData("-4", "1")]
    [InlineData("many", "1")]
    [InlineData("250", "250")]
    public void ATypedAmountIsTakenIfItIsOne(string typed, string shown)
    {
        Enter();
        Use<CampfireEntity>();
        CraftPopup.Instance!.OnEndEditMultiply(typed);
        Assert.Equal(shown, CraftPopup.Instance.multiply!.Text);
    }

    [Fact]
    public void OrdersForOnesOwnHandsAreWorkedOffChangedAndGivenUp()
    {
        Enter();
        Give("Log", 40);
        Give("Stone", 40);
        Press(Key.H);
        Step(5);
        Assert.False(((PlayerCharacterController)BasePlayerCharacterController.Singleton!).AutoHarvest); // a key does one thing
        var queue = Scenes.FindFirst<UICraftingQueueItems>()!;
        Click("Chest");
        Click("Make");
        Click("Campfire");
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.StartsWith("Log (any wood)"));
        // The last button of the stepper adds one, so two campfires are ordered.
        Click(First<Stepper>().GameObject.GetAllInChildren<Button>().Last());
        Click("Make");
        Step(5);
        Assert.Equal(2, Orders()[1].Data.amount);
        Assert.Equal(["StorageChest", "Campfire"], Orders().Select(row => row.uiItemCraft!.CraftingItem!.Id));
        // The first order is being worked on and has at least half of its gauge left. The second
        // one waits and shows no time.
        Assert.InRange(Orders()[0].imageDurationGage!.Fill, 0.5f, 1);
        Assert.False(Orders()[1].uiTextRemainsDuration!.GameObject.ActiveInHierarchy);

        // A waiting order can still be changed, and the two campfires become three.
        Orders()[1].inputAmount!.text = "3";
        Orders()[1].OnClickChange();
        Step(5);
        Assert.Equal(3, Orders()[1].Data.amount);
        // The last button of a row gives the order up; the campfires move to the front and are
        // begun.
        Click(Orders()[0].GameObject.GetAllInChildren<Button>().Last());
        Step(5);
        Assert.Equal(["Campfire"], Orders().Select(row => row.uiItemCraft!.CraftingItem!.Id));
        StepUntil(() => Count("Campfire") == 3, "nothing is made");
        Step(5);
        Assert.Empty(Orders());
        // A campfire takes 3 logs and 4 stones, so three take 9 and 12 of the 40 each. The chest
        // that was given up has cost nothing in the end.
        Assert.Equal((31, 28, 0), (Count("Log"), Count("Stone"), Count("StorageChest")));

        var offer = queue.GameObject.GetAllInChildren<UIItemCraftFormula>().First(formula => formula.appendButton.Exists());
        // Five orders fill the queue, after which the button must refuse another and say why.
        for (var i = 0; i < 5; i++)
            Hero.CallServerAppendCraftingQueueItem(Hero.ObjectId, offer.Data!.DataId, 9);
        Step(5);
        Assert.Equal((5, "No more orders until one is done"), (Orders().Length, offer.appendButton!.Refusal));

        // The rows are read anew at each call, since they change with the orders.
        UICraftingQueueItem[] Orders() => queue.GameObject.GetAllInChildren<UICraftingQueueItem>();
    }

    [Fact]
    public void AWorkbenchOffersItsOwnAndWhoWalksAwayIsDoneThere()
    {
        Enter();
        Build("CraftingBench");
        Press(Key.C);
        Step(5);
        var queue = Scenes.FindFirst<UICraftingQueueItems>()!;
        Assert.Contains("IronSword", queue.GameObject.GetAllInChildren<UIItemCraft>().Select(row => row.CraftingItem?.Id));
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 0, 12), Quaternion.Identity, false);
        Step(3);
        Assert.False(queue.IsVisible());
        Press(Key.H);
        Step(5);
        // The same panel serves the hero's own hands, so the bench's offers must not be left in
        // it.
        Assert.DoesNotContain("IronSword", queue.GameObject.GetAllInChildren<UIItemCraft>().Select(row => row.CraftingItem?.Id));
    }

    [Fact]
    public void AMastersBenchMakesSkyIronOfRefinedSteelAndKeepsTheGems()
    {
        Enter();
        Build("MastersBench");
        var spear = CharacterItem.Create(Item("SilverSpear"), Item("SilverSpear").MaxLevel);
        spear.Sockets = [Item("Amber").DataId];
        Hero.NonEquipItems = [spear, CharacterItem.Create(Item("SkyIronBar"), 1, 3), CharacterItem.Create(Item("Heartwood"), 1, 1)];
        Press(Key.C);
        Step(5);
        var panel = ((UISceneGameplay)BaseUISceneGameplay.Singleton!).uiBuildingCraftItems!;
        Assert.Equal("SkyHelmet", panel.uiDialog!.CraftingItem!.Id);
        Click("Sky iron spear");
        Step(15);
        var needs = (UICraftItemReqAmounts)panel.uiDialog.uiRequireItemAmounts!;
        // The spear is in the bag but counts as 0 of 1, because at MaxLevel it is still one level
        // short. Of the heartwood one of two is missing.
        Assert.Equal(["3/3", "<color=red>1</color>/2", "", "<color=red>0</color>/1"], needs.materials.Select(place => place.uiAmountReq!.text));
        Assert.Equal(["Sky iron bar", "Heartwood", "Hides", "Silver spear+5"], needs.materials.Select(place => place.uiTitle!.text));
        var make = First<Button>(button => button.GameObject.Name == "Make");
        Assert.False(make.IsInteractable);
        spear.level++;
        // The changed spear is assigned to its place in the bag again, so that the list itself
        // sees a change.
        Hero.NonEquipItems[0] = spear;
        Give("Heartwood", 1);
        Step(15);
        Assert.True(make.IsInteractable);
        Click("Make");
        Step(5);
        Assert.Equal((1, 0), (Count("SkySpear"), Count("SilverSpear")));
        // The old spear is used up, and its amber has to be found in the new one.
        Assert.Equal([Item("Amber").DataId], Hero.NonEquipItems.Single(item => item.GetItem() == Item("SkySpear")).Sockets);
    }

    [Fact]
    public void AtHomeThingsAreMadeAtOnceWithoutAStation()
    {
        Enter();
        Give("Log", 3);
        Give("Stone", 4);
        // The skill of HouseData is what this hero has in place of a station. The wood and the
        // stones are just enough for one campfire.
        Hero.Skills = [CharacterSkill.Create(GameInstance.HouseData!, 1)];
        GenericLayoutPanel.Instance!.OpenHomeCraft();
        Step(12);
        Click("Make");
        Step(5);
        Assert.Equal((1, 0), (Count("Campfire"), Count("Log")));
    }

    [Fact]
    public void AnOwnChestIsLockedAndTakenDown()
    {
        Enter();
        var chest = Build("StorageChest");
        Hold(Key.E);
        Click("Lock");
        Step(5);
        Assert.True(chest.IsLocked);
        Hold(Key.E);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Unlock");
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Lock");
        Click("Take down");
        Step(5);
        Assert.False(chest.IsDead());
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Unlock"); // the question stands alone
        Click("Cancel");
        // Cancelling has to bring the menu back, as the next click finds \"Take down\" without the
        // key being held again.
        Step(5);
        Click("Take down");
        Step(5);
        // The menu has a label of the same words, so the one inside the dialog is picked.
        Click(First<UIMessageDialog>().GameObject.GetAllInChildren<Label>().First(label => label.Text == "Take down"));
        StepUntil(() => !chest.Exists() || chest.IsDead(), "it still stands");
    }

    /// <summary>
    /// Builds through the server call, which wants the item's place in the bag, and waits until a
    /// building of the hero's stands. It returns the first building that he has made, so a second
    /// call in one test could give the earlier one.
    /// </summary>
    private static BuildingEntity Build(string item)
    {
        Give(item, 1);
        // Empty slots are passed over before their item is read, since they have none to compare.
        var place = Hero.NonEquipItems.ToList().FindIndex(entry => entry.NotEmptySlot() && entry.GetItem()!.Id == item);
        Hero.Building.CallServerConstructBuilding(place, Hero.EntityTransform.Position + new Vector3(0, 0, 2), default, 0);
        StepUntil(() => Mine() is not null, "nothing was built");
        Step(10);
        return Mine()!;

        static BuildingEntity? Mine() => Scenes.FindAll<BuildingEntity>().FirstOrDefault(building => building.IsCreator(Hero));
    }

    private static void Hold(Key key)
    {
        // The key stays down for 30 steps of 0.05, unlike with Press, and must be let go
        // afterwards or it would count as held for the rest of the test.
        Keyboard.Set(key, true);
        Step(30, 0.05);
        Keyboard.Set(key, false);
        Step(3);
    }

    private static void Use<T>() where T : CraftStationEntity
    {
        // Single demands exactly one such station on the map. Fires that don't burn always are
        // left out, because they would ask for fuel instead.
        var station = Scenes.FindAll<T>().Single(station => station is not CampfireEntity { isAlwaysOn: false });
        Hero.Teleport(station.EntityTransform.Position + new Vector3(0, 0, 1.5f), Quaternion.Identity, false);
        // The key is pressed only when the station accepts the hero, as it would otherwise open
        // nothing here.
        StepUntil(() => station.AbleToCraft(Hero), "the station serves nobody");
        Step(10);
        Press(Key.C);
        Step(12);
    }

    private static UIItemCraft[] Shown() =>
        [.. CraftPopup.Instance!.FilterCraft.CraftItemList.Where(row => row.GameObject.ActiveInHierarchy)];

    private static void Give(string item, int amount) =>
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(item)], 1, amount));

    private static BaseItem Item(string id) => GameInstance.Items[BaseGameData.MakeDataId(id)];

    private static int Count(string item) => Hero.CountNonEquipItems(BaseGameData.MakeDataId(item));
}
