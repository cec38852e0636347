using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Entries of lists are used again and moved; what they show and do must be their record's all the same.</summary>
public class ItemAndSkillListTests : ScreenTest
{
    [Fact]
    public void AnItemIsPutIntoTheVeryPlaceOverWhichItIsLetGo()
    {
        Enter();
        // Three free places follow the log. Letting it go over the last one shows that it lands
        // there and not in the first free place.
        Hero.NonEquipItems = [Make("Log"), CharacterItem.Empty, CharacterItem.Empty, CharacterItem.Empty];
        Press(Key.I);
        Step(12);
        var slots = First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling;
        MoveTo(slots[0]);
        Mouse.Set(MouseButton.Left, true);
        Step();
        MoveTo(slots[3]);
        MoveTo(slots[3]);
        var dragged = slots[0].Get<UICharacterItemDragHandler>()!.rootTransform!.GameObject;
        // What is dragged needs a canvas of its own that is drawn above the panel. If it has none,
        // the comparison with null is false and the test fails as well.
        Assert.True(dragged.Get<Canvas>()?.Order > CharacterPopup.Instance!.Get<Canvas>()!.Order, "the panel hides what is dragged over it");
        Mouse.Set(MouseButton.Left, false);
        Step(5);
        Assert.Equal("Log", Hero.NonEquipItems[3].GetItem()?.Id);
    }

    [Fact]
    public void OfAllSkillsThatCanBeRaisedOneCalls()
    {
        Enter();
        (Hero.Level, Hero.SkillPoint, Hero.Currencies) = (12, 3, [CharacterCurrency.Create(GameInstance.HuntingPointCurrency!, 8)]);
        Press(Key.K);
        Step(60);
        var buttons = First<FilterSkills>().ListCharacterSkillPooling.Where(row => row is { GameObject.ActiveSelf: true, IsCanUpLevel: true }).Select(row => row.levelUpButton!).ToArray();
        // With a single button the next check would prove nothing, since one call among one is no
        // choice.
        Assert.True(buttons.Length > 1);
        Assert.Single(buttons, button => !button.IsPlain);
    }

    [Fact]
    public void WhatNobodyOfThatLevelCanWearSaysFromWhenOn()
    {
        Enter();
        Hero.NonEquipItems = [Make("IronHelmet"), Make("Hood"), Make("Log")];
        Press(Key.I);
        Step(12);
        var slots = First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling;
        // The helmet asks for level 4 and carries the mark; the hood and the log carry none. At
        // exactly level 4 the mark must go, so the limit itself is enough.
        Assert.Equal(["⌂4", "", ""], slots.Take(3).Select(FindLevel));
        Hero.Level = 4;
        Step(20);
        Assert.Equal("", FindLevel(slots[0]));

        // A hidden mark may still hold its old text, so only an active one counts.
        static string FindLevel(UICharacterItem slot) => slot.Transform.Find("Thing/NotYet")!.GameObject is { ActiveSelf: true } level ? level.Get<Label>()!.Text : "";
    }

    [Fact]
    public void TipsSayHowMuchBetterAThingIsThanWhatIsWorn()
    {
        Enter();
        Hero.NonEquipItems = [Make("WatchmansBlade"), Make("IronHelmet"), Make("Log")];
        Press(Key.I);
        Step(12);
        var slots = First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling;
        MoveTo(slots[0]);
        Step(20);
        var tip = First<Tip>().GameObject.GetInChildren<UICharacterItem>()!;
        // The gain is a share, so 0.25 would be told as 25 percent. Expected text and tip are both
        // worked out against what the hero holds at this moment.
        Assert.Equal($"{(BetterGear.FindGainInDamage(Hero, slots[0].CharacterItem) * 100).ToBonusString("N0")}%", tip.uiTextDamageDifference!.text);
        // The hand changes while the tip is open and the pointer rests, so the tip has to notice
        // it by itself.
        Hero.SetHandItem(false, Make("IronSword")); // by a key
        Step(20);
        Assert.Equal(("IronSword", "vs. Iron sword"), (tip.uiComparingEquipments[0].Item?.Id, tip.uiTextDamageWorn!.text));
        MoveTo(slots[1]); // his head is bare
        Step(20);
        // With nothing worn there to subtract, the difference is the whole armour of the helmet.
        Assert.Equal(slots[1].CharacterItem.GetArmorAmount().Value.ToBonusString("N0"), tip.uiTextArmorDifference!.text);
        // The record under the resting pointer is exchanged. The tip must turn to the new thing,
        // and a sword compared with the same sword in hand gives "=" instead of a zero.
        Hero.NonEquipItems[1] = Make("IronSword"); // as when something is let go there
        Step(20);
        Assert.Equal(("IronSword", "="), (tip.Item?.Id, tip.uiTextDamageDifference.text));
    }

    /// <summary>
    /// Rounds each number to one decimal and drops zeros at the end, so -1,299.96 becomes -1,300. A
    /// range whose ends are equal shrinks to one number: 15.00~15.00% is told as 15%. The slash and
    /// the colour tags of 1/12 stay untouched.
    /// </summary>
    [Theory]
    [InlineData("+7.13%", "+7.1%")]
    [InlineData("5.00~12.50%", "5~12.5%")]
    [InlineData("-1,299.96", "-1,300")]
    [InlineData("Physical Damage: +15.00~15.00%", "Physical Damage: +15%")]
    [InlineData("<color=red>1/12</color>", "<color=red>1/12</color>")]
    public void FiguresHaveOneDecimalAtMost(string given, string shown) => Assert.Equal(shown, Figures.Shorten(given));

    /// <summary>
    /// Lines are matched by the name before the colon. Hp 90 against 20 gives +70; Evasion stands
    /// only on the worn thing, so it is added as 0 with -1,005. A worn text of null means that
    /// there is nothing to compare and leaves the differences empty, whereas an empty own text
    /// counts as zero against what is worn. Equal ranges tell no difference either.
    /// </summary>
    [Theory]
    [InlineData("Hp: +90\nCri. Rate: +12.00%", "Hp: +20\nEvasion: +1,005", "Hp: 90\nCri. Rate: 12.00%\nEvasion: 0", "+70\n+12%\n-1,005")]
    [InlineData("Fire Damage: +5~10", "Fire Damage: +5~10", "Fire Damage: 5~10", "")]
    [InlineData("Mp: +15", null, "Mp: 15", "")]
    [InlineData("", "Mp: +15", "Mp: 0", "-15")]
    public void WhatIsWornIsComparedLineByLine(string own, string? worn, string lines, string differences)
    {
        var told = ComparedFigures.Compare(own, worn);
        // The colours are taken out here so that the rows above can give bare figures.
        Assert.Equal((lines, differences), (told.Lines, told.Differences.Replace("<color=good>", "").Replace("<color=bad>", "").Replace("</color>", "")));
    }

    /// <summary>
    /// Whatever colour comes in, an amount that falls short ends up red and one that suffices ends
    /// up good, even if it had no tag: 1,234 of 50 is good. Text without a slash is no need and
    /// comes back as it was.
    /// </summary>
    [Theory]
    [InlineData("<color=red>1/12</color>", "<color=red>1</color> / 12")]
    [InlineData("<color=#FF5050>0</color>/1", "<color=red>0</color> / 1")]
    [InlineData("<color=green>5</color>/1", "<color=good>5</color> / 1")]
    [InlineData("1,234/50", "<color=good>1,234</color> / 50")]
    [InlineData("25", "25")]
    [InlineData("", "")]
    public void WhatIsNeededReadsTheSameEverywhere(string given, string shown) => Assert.Equal(shown, NeedText.Tell(given));

    /// <summary>
    /// 360,000 seconds are four days of 86,400, which make 345,600, and the remaining 14,400 are
    /// four hours. With "s/each" the unit only changes once there are minutes to tell: 240 becomes
    /// 4 min, 45 stays.
    /// </summary>
    [Theory]
    [InlineData("Duration: 360,000.00", "Duration: 4d 4h")]
    [InlineData("Cooldown: 90", "Cooldown: 1m 30s")]
    [InlineData("1.50", "1.5s")]
    [InlineData("240 s/each", "4 min/each")]
    [InlineData("45 s/each", "45 s/each")]
    public void SecondsAreToldAsTime(string given, string shown) => Assert.Equal(shown, SecondsText.Tell(given));

    /// <summary>
    /// In this language the dot parts thousands and the comma parts decimals, so the helpers must
    /// both read and write that way. 1.500,50 less 300 is 1.200,5, and 1.234 is more than 50 rather
    /// than a little over one.
    /// </summary>
    [Fact]
    public void NumbersAreReadAsTheLanguageWritesThem()
    {
        LanguageManager.ChangeLanguage("VIET");
        Assert.Equal("5~12,5%", Figures.Shorten("5,00~12,50%"));
        Assert.Equal("<color=good>+1.200,5</color>", ComparedFigures.Compare("HP: 1.500,50", "HP: 300").Differences);
        Assert.Equal("<color=good>1.234</color> / 50", NeedText.Tell("1.234/50"));
        Assert.Equal("4 ngày 4h, 1,5s", SecondsText.Tell("360.000,00, 1,50"));
        // ClockText shortens what SecondsToHumanize has written: of four days and four hours only
        // the days remain, 68 seconds become 1:08, and below a minute the seconds keep their unit.
        Assert.Equal(("4 ngày", "1:08", "59s"), (ClockText.Tell(Time(360000)), ClockText.Tell(Time(68)), ClockText.Tell(Time(59))));

        static string Time(float seconds) => UICharacterBuff.SecondsToHumanize(seconds);
    }

    /// <summary>
    /// Lines with an amount are joined by commas, while lines without one keep a line of their own.
    /// The spaces inside an entry don't break, so a name is never parted from its figure. The plus
    /// sign goes and 1.50% becomes 1.5%; the second argument names the colour.
    /// </summary>
    [Theory]
    [InlineData("Bread: 5\nClean water: 3", "Bread\u00a0<color=good>5</color>, Clean\u00a0water\u00a0<color=good>3</color>")]
    [InlineData("Nothing", "Nothing")]
    [InlineData("Quartz\nMp: +15\nCri. Rate: +1.50%\nEmpty socket", "Quartz\nMp\u00a0<color=good>15</color>, Cri.\u00a0Rate\u00a0<color=good>1.5%</color>\nEmpty socket")]
    public void AmountsStandBehindEachOther(string given, string shown) => Assert.Equal(shown, JoinedLines.Join(given, "good"));

    [Fact]
    public void TipsHaveOnlyGroupsThatTellSomething()
    {
        Enter();
        Hero.NonEquipItems = [Make("WatchmansBlade"), Make("Log"), Make("SteelArrow")];
        Press(Key.I);
        Step(12);
        var slots = First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling;
        Assert.Equal(LocalizeManager.Instance.GetText("TEXT_TIER_OF_WEAPON"), Point(slots[0]).text);
        Assert.False(Point(slots[1]).GameObject.ActiveSelf);
        Assert.Equal("Only for bows of the same tier", Point(slots[2]).text);

        // Points at a slot, waits for its tip and checks the groups in it before it hands back the
        // text about the tier. So all three calls test the groups, too.
        TextWrapper Point(UICharacterItem slot)
        {
            MoveTo(slot);
            Step(20);
            var groups = First<FactGroups>().Transform.Children;
            // At least one group must be hidden, or the next check would only ever see groups that
            // are full.
            Assert.Contains(groups, group => !group.GameObject.ActiveSelf);
            // A group is visible exactly when one of its facts is, so no heading stands over
            // nothing.
            Assert.All(groups, group => Assert.Equal(group.Children.Any(fact => fact.GameObject.ActiveSelf), group.GameObject.ActiveSelf));
            return First<Tip>().GameObject.GetInChildren<UICharacterItem>()!.uiTextTierEffect!;
        }
    }

    [Fact]
    public void WhoTriesToLoadABowReadsWhichArrowsItTakes()
    {
        Enter();
        Hero.EquipWeapons = new() { rightHand = Make("HuntingBow") };
        Hero.NonEquipItems = [Make("SteelArrow"), Make("Arrow")];
        List<string> answers = [];
        Step(12);
        // The event is static and would keep Note beyond this test. It is taken off before the
        // answers are compared, so a wrong answer leaves no listener behind.
        ClientGenericActions.onClientReceiveFormattedGameMessage += Note;
        Click(First<ArrowsInUse>());
        Press(Key.I);
        Step(12);
        // The first answer came from the click on the arrows in use. These two clicks add one for
        // the steel arrows, which the tier 1 bow can't take, and one for the plain arrows, which
        // it can.
        foreach (var slot in First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling.Take(2))
            slot.Get<QuickUse>()!.OnPointerClick(new(-2, MouseButton.Right));
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Note;
        Assert.Equal(["Your bow uses these automatically", "Only for tier 2 bows: yours is tier 1", "Your bow uses these automatically"], answers);

        void Note(UIFormatKeys format, string[] told) => answers.AddRange(told);
    }

    [Fact]
    public void ARightClickOnAPlainMaterialTellsBesideTheBagWhatItIsGoodFor()
    {
        Enter();
        Hero.NonEquipItems = [Make("Log")];
        Press(Key.I);
        Step(12);
        First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling[0].Get<QuickUse>()!.OnPointerClick(new(-2, MouseButton.Right));
        StepUntil(() => ItemDetailPopup.Instance is not null, "nothing tells of it");
        Step(5);
        var told = ((RectTransform)ItemDetailPopup.Instance!.Transform).WorldRect;
        // The right edge of the popup may touch the left edge of the bag but not reach over it.
        Assert.True(told.Right <= ((RectTransform)CharacterPopup.Instance!.Transform).WorldRect.X);
        Assert.Contains("Workbench", ItemDetailPopup.Instance.GameObject.GetAllInChildren<Label>().Select(label => label.Text));
        CharacterPopup.Instance!.Close(); // it belongs to the bag
        Step(10);
        Assert.Null(ItemDetailPopup.Instance);
    }

    // In long words, too, three gems have room. On a lower screen they wouldn't.
    [Fact]
    public void WhatAThingWeighsAndCostsNeverScrollsOutOfSight()
    {
        Enter();
        LanguageManager.ChangeLanguage("VIET");
        var blade = Make("Homecoming");
        // Sockets hold the data ids of the gems, not the gems themselves.
        blade.Sockets = [.. ((string[])["RockCrystal", "Dawnstone", "BearClaw"]).Select(gem => Make(gem).dataId)];
        Hero.NonEquipItems = [blade];
        Press(Key.I);
        Step(12);
        Click(First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling[0]);
        Step(20);
        var shown = ItemDialogPopup.Instance!.dialogBody;
        var facts = shown.GetInChildren<ScrollView>()!;
        // At its usual height the card shows all facts: content and view are equally high, but for
        // half a unit of rounding.
        Assert.Equal(facts.Content.Height, ((RectTransform)facts.Transform).Height, 0.5f);
        // Now the card is made too low on purpose, so that the facts have to scroll. The check
        // after it makes sure that they really do.
        shown.Get<FitToContent>()!.MostHeight = 480;
        Step(5);
        Assert.True(facts.Content.Height > ((RectTransform)facts.Transform).Height, "all of it has room");
        foreach (var told in (TextWrapper[])[shown.Get<UICharacterItem>()!.uiTextDurability!, shown.Get<UICharacterItem>()!.uiTextWeight!])
        {
            var place = ((RectTransform)told.Transform).WorldRect;
            // Heights grow upwards and Y is the lower edge. The top of each text must lie between
            // the bottom of the card and the bottom of the scrolling facts, which puts it below
            // the part that moves.
            Assert.InRange(place.Top, ((RectTransform)shown.Transform).WorldRect.Y, ((RectTransform)facts.Transform).WorldRect.Y);
        }
    }

    [Fact]
    public void AnOpenCardTellsWhatTheSmithHasMadeOfItsThing()
    {
        Enter();
        Hero.NonEquipItems = [Make("Homecoming")];
        Press(Key.I);
        Step(12);
        Click(First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling[0]);
        Step(20);
        var before = Read();
        // A changed copy takes the place of the record, so the open card has to find the new one
        // instead of reading on from the one it was opened with.
        var better = Hero.NonEquipItems[0].Clone();
        better.level += 2;
        Hero.NonEquipItems[0] = better;
        Step(20);
        Assert.NotEqual(before, Read());

        // Joins all labels of the damage block, so a change in any one of them makes the text
        // differ.
        static string Read() => string.Join('|', ItemDialogPopup.Instance!.dialogBody.Get<UICharacterItem>()!.uiDamageAmount!.GameObject.GetAllInChildren<Label>().Select(label => label.Text));
    }

    [Fact]
    public void OneClickTooManyDoesNotTakeTheOldWeaponBackInHand()
    {
        Enter();
        Hero.NonEquipItems = [Make("StoneAxe")];
        Press(Key.I);
        Step(12);
        var slot = First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling[0];
        Click(slot, MouseButton.Right);
        Step(4);
        Assert.Equal("StoneAxe", Hero.EquipWeapons.rightHand.GetItem()?.Id);
        // The same slot is clicked again shortly after the axe has left it. If that click swapped
        // weapons once more, the axe would be out of the hand.
        Click(slot, MouseButton.Right);
        Step(4);
        Assert.Equal("StoneAxe", Hero.EquipWeapons.rightHand.GetItem()?.Id);
    }

    [Fact]
    public void WhoIsTooYoungForAnArmourIsToldSo()
    {
        Enter();
        Hero.NonEquipItems = [Make("IronArmour")];
        Press(Key.I);
        Step(12);
        Click(First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling[0], MouseButton.Right);
        // Two texts have to appear, the level that is needed and the refusal. Each must be the
        // whole text of a label.
        foreach (var words in (string[])["Require Level: 6", "Not enough level"])
            StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == words), $"nobody says: {words}", 2);
    }

    [Fact]
    public void ToolsAreFoundAmongTheGearInTheBagAsAtBenches()
    {
        Enter();
        Hero.NonEquipItems = [Make("HuntingKnife"), Make("WoodAxe"), Make("Bread"), Make("Campfire")];
        Press(Key.I);
        Step(12);
        foreach (var (heading, thing) in ((string, string)[])[("Weapons", "HuntingKnife"), ("Gear", "WoodAxe"), ("Consumables", "Bread"), ("Materials", "Campfire")])
        {
            Click(First<Toggle>(toggle => toggle.GameObject.GetInChildren<Label>()?.Text == heading));
            Step(3);
            // Only active slots that hold something count. Comparing the full list also catches a
            // thing that shows up under a second heading.
            Assert.Equal([thing], First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling
                .Where(slot => slot.GameObject.ActiveInHierarchy && slot.Item is not null).Select(slot => slot.Item!.Id));
        }
        // Benches sort a formula by its own category. It has to equal the kind of the thing that
        // is made, or a tool would stand under one heading in the bag and another at the bench.
        Assert.All(GameInstance.ItemCraftFormulas.Values, formula => Assert.Equal(formula.ItemCraft.CraftingItem!.Kind, formula.CategoryCraft));
    }

    [Fact]
    public void APotionSaysThatNobodyNeedsItUntilSomebodyDoes()
    {
        Enter();
        Hero.NonEquipItems = [Make("HealthPotion")];
        Press(Key.I);
        Step(12);
        Click(First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling[0]);
        StepUntil(() => ItemDialogPopup.Instance is not null, "no item opens");
        Step(8);
        var use = ItemDialogPopup.Instance!.ButtonsActivatorForUICharacterItem!.buttonUse!;
        // The reason is the text of Refusal, and an empty text means that the button may be used.
        // Lost health must clear it while the popup stays open.
        Assert.Equal("You don't need that now", use.Refusal);
        Hero.CurrentHp = 20;
        Step(2);
        Assert.Equal("", use.Refusal);
    }

    [Fact]
    public void ABlueprintTakesThePlaceOfAnItemThatIsStillOpening()
    {
        Enter();
        Hero.NonEquipItems =
            [Make("Log"), Make("LongbowPlan"), CharacterItem.Create(Make("Log").GetItem()!, 1, 6), CharacterItem.Create(Make("Hide").GetItem()!, 1, 6)];
        Press(Key.I);
        Step(12);
        var slots = First<UINonEquipItems>().FilterInventoryCharacter.UICharacterPooling;
        // Neither call is awaited, so the blueprint is asked for while the log is still on its
        // way. The later wish has to win, and the steps after it give the first popup time to turn
        // up wrongly.
        slots[0].OpenPopup().Forget();
        slots[1].OpenPopup().Forget();
        StepUntil(() => ItemBluePrintPopup.Instance is not null, "no blueprint opens");
        Step(8);
        Assert.Empty(Scenes.FindAll<ItemDialogPopup>());
        Assert.Equal("LongbowPlan", ItemBluePrintPopup.Instance!.uiCharacterItem.Item?.Id);
        // The same the other way round, this time with a blueprint already open: in the end only
        // the item may remain.
        slots[1].OpenPopup().Forget();
        slots[0].OpenPopup().Forget();
        StepUntil(() => ItemDialogPopup.Instance is not null, "no item opens");
        Step(8);
        Assert.Empty(Scenes.FindAll<ItemBluePrintPopup>());
        Click(slots[1]);
        StepUntil(() => ItemBluePrintPopup.Instance is not null, "no blueprint opens");
        Step(8);
        Click("Use");
        Step(5);
        Assert.Null(ItemBluePrintPopup.Instance);
        // Using the plan makes one longbow and uses the plan up.
        Assert.Equal((1, 0), (Hero.CountNonEquipItems("Longbow"), Hero.CountNonEquipItems("LongbowPlan")));
    }

    [Fact]
    public void ItemsSayWhatCanBeMadeOfThem()
    {
        Enter();
        // Sorted first, because only the contents of the list matter. They must be exactly these
        // two.
        Assert.Equal(["BastShoes", "Satchel"], Make("GrassRope").GetItem()!.listCanCraftItemId.Order());
        Assert.Contains("wooden_spear", Make("Log").GetItem()!.listCanCraftItemId); // any wood will do
        // Bundles of the shop carry such a list as well, and Single fails if the id is missing or
        // there twice.
        Assert.Contains("HouseWall", GameInstance.CashShopItems.Values.Single(bundle => bundle.Id == "BuilderBundle").listCanCraftItemId);
    }

    [Fact]
    public void AnEntryForgetsTheWaitOfWhatItShowedBefore()
    {
        Enter();
        var potion = Make("HealthPotion");
        var waiting = new GameObject("waiting");
        waiting.SetActive(false);
        var entry = new GameObject("entry").Add<UICharacterItem>();
        entry.countDownObjects = [waiting];
        Hero.SkillUsages.Add(new() { type = SkillUsageType.UsableItem, dataId = potion.dataId, coolDownRemainsDuration = 60 });
        entry.Setup(new(potion, InventoryType.NonEquipItems), Hero, 0);
        Step();
        Assert.True(waiting.ActiveSelf);
        // The same entry now gets a log, for which no wait is recorded. What counted down for the
        // potion must be hidden again.
        entry.Setup(new(Make("Log"), InventoryType.NonEquipItems), Hero, 0);
        Step();
        Assert.False(waiting.ActiveSelf);
    }

    [Fact]
    public void AThingWaitsAsLongInTheBagAsOnItsKey()
    {
        Enter();
        var potion = Make("HealthPotion");
        Hero.SkillUsages.Add(new() { type = SkillUsageType.UsableItem, dataId = potion.dataId, coolDownRemainsDuration = 60 });
        // Two entries for one potion are set up seven steps apart, like one on a key and one in
        // the bag. Both have to show what is left by now, not count from their own setup.
        var key = Show();
        Step(7);
        var bag = Show();
        Step(3);
        Assert.Equal(key.CoolDownRemains, bag.CoolDownRemains, 0.01);
        // Hidden for 90 steps like a closed bag, the entry falls behind and must catch up when it
        // is shown again.
        bag.GameObject.SetActive(false);
        Step(90);
        bag.GameObject.SetActive(true);
        Step(40);
        // Time must have passed without running out. Otherwise two entries that both stand still
        // at 60 or at 0 would count as equal.
        Assert.InRange(key.CoolDownRemains, 1, 59);
        Assert.Equal(key.CoolDownRemains, bag.CoolDownRemains, 0.01);

        UICharacterItem Show()
        {
            var entry = new GameObject("entry").Add<UICharacterItem>();
            entry.Setup(new(potion, InventoryType.NonEquipItems), Hero, 0);
            return entry;
        }
    }

    [Fact]
    public void WhatIsLearntLiesOnTheNextFreeKeyOnce()
    {
        Enter();
        (Hero.SkillPoint, Hero.Level) = (5, 10);
        Hero.IncreaseCurrency(GameInstance.HuntingPointCurrency, 50);
        // Key 2 is empty and key 3 is taken, so the skill has one clear place to go to.
        Hero.UnAssignHotkey("2");
        Hero.AssignItemHotkey("3", Make("Bread"));
        Step(5);
        var blow = GameInstance.FindSkill("StunningBlow")!;
        Learn();
        Assert.Equal("StunningBlow", Hero.Hotkeys.Single(hotkey => hotkey.hotkeyId == "2").relateId);
        Hero.UnAssignHotkey("2"); // the player doesn't want it there
        Learn();
        Assert.DoesNotContain(Hero.Hotkeys, hotkey => hotkey.relateId == "StunningBlow");
        // Both requests have raised the skill, though only the first one gave it a key.
        Assert.Equal(2, Hero.Skills[Hero.IndexOfSkill(blow.DataId)].level);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), IsRefusal);

        // The skill is forgotten so that learning it is a first time again, now with bread on all
        // eight keys.
        Hero.Skills.RemoveAt(Hero.IndexOfSkill(blow.DataId));
        for (var key = 1; key <= 8; key++)
            Hero.AssignItemHotkey($"{key}", Make("Bread"));
        Step(5);
        Learn();
        StepUntil(() => Scenes.FindAll<Label>().Any(IsRefusal), "nobody says that all keys are taken");

        blow = GameInstance.FindSkill("Cooking")!; // rises by use alone
        // Puts Cooking at level 1 in place of any earlier entry. The request must leave it there.
        Hero.Skills = [.. Hero.Skills.Where(skill => skill.dataId != blow.DataId), CharacterSkill.Create(blow, 1)];
        Learn();
        Assert.Equal(1, Hero.Skills[Hero.IndexOfSkill(blow.DataId)].level);

        static bool IsRefusal(Label label) => label.Text.StartsWith("All hotkeys are taken", StringComparison.Ordinal);

        // Reads blow at the moment of the call, so assigning another skill to it changes what the
        // next call asks for.
        void Learn()
        {
            GameInstance.ClientCharacterHandlers!.RequestIncreaseSkillLevel(new() { dataId = blow.DataId }, ClientCharacterActions.ResponseIncreaseSkillLevel);
            Step(5);
        }
    }

    [Fact]
    public void ASkillSaysWhichPointsItsNextLevelLacks()
    {
        Enter();
        (Hero.Level, Hero.SkillPoint) = (9, 2);
        var strike = GameInstance.Skills.Values.First(skill => skill.Title == "Strike");
        Hero.Skills = [.. Hero.Skills.Where(skill => skill.dataId != strike.DataId), CharacterSkill.Create(strike, 2)];
        Press(Key.K);
        Step(12);
        var row = First<UICharacterSkill>(row => row.Skill == strike && row.levelPrice is not null);
        // Two skill points are there but no fighting points, so the refusal names only what is
        // missing, while the price beside it lists both amounts.
        Assert.Equal("Fighting points: <color=red>0</color> / 10", row.levelUpButton!.Refusal);
        Assert.Equal(["2", "10"], row.levelPrice!.GameObject.GetAllInChildren<Label>(includeInactive: true).Select(amount => amount.Text));
    }

    /// <summary>A hand finds its button where it was, also after a look at others, and nothing slips under it when a point is gone.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SkillsKeepTheirPlaces(bool areOnlyThoseThatCanBeRaised)
    {
        Enter("Hunter");
        (Hero.Level, Hero.SkillPoint) = (3, 1);
        Press(Key.K);
        Step(12, 0.05);
        var list = First<FilterSkills>();
        if (areOnlyThoseThatCanBeRaised)
        {
            // With these two filters off, only skills that can be raised remain. That is the
            // harder case, because spending the point changes what belongs there.
            foreach (var filter in (EFilterSkill[])[EFilterSkill.ALREADY_UP, EFilterSkill.CANT_UP_LEVEL])
                list.listToggleFilters.Find(entry => entry.Type == filter)!.Toggle!.IsOn = false;
        }
        Assert.Equal(ESkillCategory.skill_hunting, list.currentCategory);
        var places = Read();
        // A single row would keep its place in any order.
        Assert.True(places.Length > 1);
        Choose(ESkillCategory.skill_herbalism);
        Choose(ESkillCategory.skill_hunting);
        Assert.Equal(places, Read());
        // This spends the only point, after which none of the rows can be raised. Still they must
        // neither vanish nor change places.
        list.ListCharacterSkillPooling.First(row => row.GameObject.ActiveSelf && row.IsCanUpLevel).levelUpButton!.Press();
        StepUntil(() => Hero.SkillPoint == 0, "no skill was raised");
        Step(5);
        Assert.Equal(places, Read());

        void Choose(ESkillCategory category)
        {
            list.listToggleCategory.Find(entry => entry.Type == category)!.Toggle!.SetOn(true);
            Step(2);
        }

        // Goes by the order of the children in the container, which is the order on the screen,
        // and not by the order of the pool.
        string[] Read() => [.. list.uiContainer.Children.Where(row => row.GameObject.ActiveSelf).Select(row => row.GameObject.Get<UICharacterSkill>()!.Skill!.Id)];
    }

    [Fact]
    public void WhatCanBeLearntBelowTheEdgeOfTheListHasASignThatLeadsThere()
    {
        Enter();
        (Hero.Level, Hero.SkillPoint) = (10, 1);
        Press(Key.K);
        Step(20);
        var list = First<FilterSkills>();
        var sign = First<SkillsBelow>().Transform.Parent!.GameObject.GetAllInChildren<Button>(true).Single(button => button.GameObject.Name == "Below");
        var (presses, view) = (0, ((RectTransform)list.Transform).WorldRect);
        // Follows the sign until it disappears and counts the presses. At least one proves that it
        // was there to begin with.
        for (; sign.GameObject.ActiveInHierarchy; presses++)
        {
            sign.Press();
            Step(3);
        }
        Assert.InRange(presses, 1, 9);
        // The lower edge of each such button must not lie below that of the list, so nothing that
        // can be raised is left under the edge.
        Assert.All(list.ListCharacterSkillPooling.Where(row => row.GameObject.ActiveSelf && row.IsCanUpLevel), row =>
            Assert.True(((RectTransform)row.levelUpButton!.Transform).WorldRect.Y >= view.Y));
    }

    [Fact]
    public void TheSkillThatIsOpenStaysOpenAfterTheListWasSorted()
    {
        Enter();
        Hero.SkillPoint = 1;
        Press(Key.K);
        Step(12, 0.05);
        var list = First<FilterSkills>();
        var first = list.ListCharacterSkillPooling[0].Skill!;
        // Puts the first skill at its highest level so that sorting moves it away from the top.
        // The check below confirms this; without a move, the entries would not be used for other
        // skills.
        Hero.Skills = [.. Hero.Skills.Where(skill => skill.dataId != first.DataId), CharacterSkill.Create(first, first.maxLevel)];
        Step(5);
        var filter = list.listToggleFilters.First(entry => entry.Type == EFilterSkill.ALREADY_UP).Toggle!;
        filter.IsOn = !filter.IsOn;
        var shown = list.ListCharacterSkillPooling.Where(entry => entry.GameObject.ActiveSelf).ToArray();
        Assert.NotEqual(first, shown[0].Skill);
        // The skills are copied beforehand, since Filter in the loop may give the entries other
        // skills. For the same reason the row is looked up anew each time.
        foreach (var skill in shown.Select(entry => entry.Skill).ToArray())
        {
            list.ListCharacterSkillPooling.First(entry => entry.GameObject.ActiveSelf && entry.Skill == skill).DialogInfoButton!.Press();
            StepUntil(() => SkillDialogPopup.Instance is not null, "no popup");
            list.Filter();
            Assert.Equal(skill, SkillDialogPopup.Instance!.UICharacterSkill.Skill);
        }
        Press(Key.K);
        Step(12, 0.05);
        Assert.Null(SkillDialogPopup.Instance);
    }

    [Theory]
    [InlineData("ENG", ELanguage.EN)]
    [InlineData("VIET", ELanguage.VN)]
    public void WhatASkillDoesAndWillDoHaveRoomBesideEachOther(string language, ELanguage words)
    {
        LanguageManager.ChangeLanguage(language);
        LocalizeManager.Instance.SetLanguage(words);
        Enter("Hunter");
        Hero.Level = 30;
        Press(Key.K);
        Step(12, 0.05);
        First<UICharacterSkill>(row => row.dialogInfoButton is not null).dialogInfoButton!.Press();
        StepUntil(() => SkillDialogPopup.Instance is not null, "no popup");
        // One open popup is set up again for each skill of the class, always at level 1, where a
        // next level can stand beside the present one.
        foreach (var skill in Hero.GetDatabase()!.CacheSkillLevels.Keys)
        {
            SkillDialogPopup.Instance!.UICharacterSkill.Setup(new(CharacterSkill.Create(skill, 1), 1), Hero, 0);
            Step(4);
            foreach (var line in SkillDialogPopup.Instance.GameObject.GetAllInChildren<GrowingFigures>())
            {
                // From the left: the name, the number, the arrow, the next number.
                var row = line.GameObject.GetAllInChildren<Label>().Where(label => label.Text.Trim().Length > 0).Select(FindText).OrderBy(text => text.X).ToArray();
                // Each text has to end before its right neighbour begins; touching counts as a
                // failure.
                Assert.All(row.Zip(row.Skip(1)), pair => Assert.True(pair.First.Right < pair.Second.X, $"{skill.Id}: {pair}"));
            }
        }

        // A label may be wider than its words, so the rectangle is narrowed to the text. A text 40
        // wide, centred in a label 100 wide that starts at 0, begins at 30 and ends at 70.
        static Rectangle FindText(Label label)
        {
            var (place, width) = (((RectTransform)label.Transform).WorldRect, label.PreferredWidth);
            return place with { X = place.X + (place.Width - width) * label.Alignment.X, Width = width };
        }
    }

    [Fact]
    public void BesideWhatASkillDoesStandsWhatItsNextLevelMakesOfIt()
    {
        Enter();
        var cry = Hero.Skills.First(skill => skill.GetSkill()!.Id == "WarCry").GetSkill()!;
        Assert.Equal(("20s", "22s"), Tell(1));
        // At the highest level there is no next one, so the second text has to be empty and not
        // repeat the first.
        Assert.Equal(("28s", ""), Tell(cry.maxLevel));

        (string Now, string Next) Tell(int level)
        {
            Hero.Skills = [.. Hero.Skills.Where(skill => skill.dataId != cry.DataId), CharacterSkill.Create(cry, level)];
            Press(Key.K);
            Step(12, 0.05);
            First<FilterSkills>().ListCharacterSkillPooling.First(entry => entry.Skill == cry).DialogInfoButton!.Press();
            StepUntil(() => SkillDialogPopup.Instance is not null, "no popup");
            Step(5);
            var duration = SkillDialogPopup.Instance!.UICharacterSkill.uiSkillBuff!.uiTextDuration!.Transform;
            var told = (duration.Find("Values")!.GameObject.Get<Label>()!.Text, Plain(duration.Find("Grown")!.GameObject.Get<Label>()!.Text));
            // Closes the skills again, so that K opens them at the next call.
            Press(Key.K);
            Step(12, 0.05);
            return told;
        }

        // The grown value carries colour tags, and only its words are compared.
        static string Plain(string text) => System.Text.RegularExpressions.Regex.Replace(text, "<[^>]*>", "");
    }

    [Fact]
    public void AHotkeyThatRefusesWhatAnotherHoldsLeavesBothAsTheyAre()
    {
        Enter();
        var food = GameInstance.Items.Values.OfType<FoodItem>().First();
        Hero.NonEquipItems = [Make(food.Id)];
        Hero.AssignItemHotkey("9", Hero.NonEquipItems[0]);
        Step(10);
        var before = On("1");
        // If key 1 were empty, there would be nothing to refuse and nothing to lose.
        Assert.NotEqual("", before);
        var hotkeys = Scenes.FindAll<UICharacterHotkey>();
        // Drags the food from key 9 onto key 1. A refusal halfway could clear one key or overwrite
        // the other, so both are read afterwards.
        Drag(hotkeys.First(entry => entry.hotkeyId == "9").uiCharacterItem!, hotkeys.First(entry => entry.hotkeyId == "1"));
        Step(5);
        Assert.Equal((before, food.Id), (On("1"), On("9")));

        static string On(string id) => Hero.Hotkeys.First(hotkey => hotkey.hotkeyId == id).relateId;
    }

    [Fact]
    public void WhoSetsAGemWhereThereIsNoSocketHearsWhyNot()
    {
        Enter();
        Hero.NonEquipItems = [Make("BearClaw")];
        Press(Key.I);
        Step(10);
        // The same thing can be shown by several entries. The drag handler picks one that takes
        // part in dragging, and the type of inventory picks the right hand.
        var sword = First<UICharacterItem>(slot => slot is { InventoryType: InventoryType.EquipWeaponRight, Item: not null } && slot.Get<UICharacterItemDragHandler>() is not null);
        Drag(First<UICharacterItem>(slot => slot.Item?.Id == "BearClaw" && slot.Get<UICharacterItemDragHandler>() is not null), sword);
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == $"{sword.Item!.Title} has no socket for a gem."), "nobody tells");
    }

    /// <summary>
    /// Gives a new record at each call. Single throws if no item or more than one has the id, so a
    /// misspelt id fails here and not later in a check.
    /// </summary>
    private static CharacterItem Make(string id) => CharacterItem.Create(GameInstance.Items.Values.Single(item => item.Id == id));
}
