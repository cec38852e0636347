/*
 * Plays the game's main screen as a player would and checks what it shows and does, from bag,
 * hotkeys, chat and map to death, warnings and touch controls. Each test begins with Enter or
 * EnterWithArrowRain, because Hero and the widgets are used only after that. It then arranges the
 * hero or the scene, gives input by keys, clicks, mouse or touches, lets the game run with Step or
 * StepUntil, and asserts on the hero's data or on widgets looked up in the scene. Hold, Open and
 * Slot at the end bundle the gestures that several tests need. Settings, events and instances are
 * static, so a test that changes them has to mind what it leaves to the next one.
 */
using Brevant;
using Engine.Devices;
using Engine.Net;
using Engine.Pictures;
using Engine.Space;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

public class PlayScreenTests : ScreenTest
{
    /// <summary>
    /// Looked up anew on each use instead of being kept, since the bag comes and goes with its key.
    /// The lookup can give null, and the exclamation mark only silences the compiler without
    /// checking anything, so the bag has to be opened before this is read.
    /// </summary>
    private static UINonEquipItems Bag => Scenes.FindFirst<UINonEquipItems>()!;

    /// <summary>
    /// The button of the dialog has to follow the bag: the potion arrives only after the dialog is
    /// shown, the button is still locked 10 steps later and is free after 20 more. Pressing it must
    /// both wake the hero and use up the one potion, hence the count of 0 at the end.
    /// </summary>
    [Fact]
    public void TheDeadCanDrinkWhatTheyHaveOnceTheirBagIsThere()
    {
        Enter();
        var potion = new ResurrectionItem { Name = "resurrection_potion", canUseWhenDead = true };
        // The potion is made up for this test, so it has to be registered before the hero gets
        // one; items are otherwise looked up in GameInstance by their data id.
        GameInstance.AddItems([potion]);
        var dialog = RectTransform.Make("system");
        // Switched off before the component is added, so that the dialog has its button by the
        // time Show brings it up.
        dialog.SetActive(false);
        var button = RectTransform.Make("rise").Add<Button>();
        dialog.Add<UISystemDialog>().resurrectionButton = button;
        Hero.CurrentHp = 0;
        dialog.Get<UISystemDialog>()!.Show();
        Hero.IncreaseItems(CharacterItem.Create(potion));
        Step(10);
        Assert.False(button.IsInteractable);
        Step(20);
        Assert.True(button.IsInteractable);
        button.Press();
        Step(3);
        Assert.False(Hero.IsDead());
        Assert.Equal(0, Hero.CountNonEquipItems(potion.DataId));
    }

    /// <summary>
    /// The first press of H comes while the menu is open and must do nothing. The later two show
    /// that the key itself works, opening and then closing the queue; without them the test would
    /// also pass if H were bound to nothing.
    /// </summary>
    [Fact]
    public void CraftingDoesNotOpenOverTheMenu()
    {
        Enter();
        UIManager.Instance!.CreateDialog<MainMenuPopup>().Forget();
        Step(5);
        Press(Key.H);
        Assert.False(First<UISceneGameplay>().uiCraftingQueueItems!.IsVisible());
        First<MainMenuPopup>().Close();
        Step(10);
        Press(Key.H);
        Assert.True(First<UISceneGameplay>().uiCraftingQueueItems!.IsVisible());
        Press(Key.H);
        Assert.False(First<UISceneGameplay>().uiCraftingQueueItems!.IsVisible());
    }

    /// <summary>
    /// Four messages make two lines. The second "A tree" repeats the line just told, and the fourth
    /// comes after "A rock" but while the first "A tree" is still listed, so neither adds a line.
    /// The two steps between messages let each one be shown before the next arrives.
    /// </summary>
    [Fact]
    public void ASentenceIsNotRepeatedBelowItself()
    {
        Enter();
        foreach (var text in (string[])["A tree", "A tree", "A rock", "A tree"])
        {
            ClientGenericActions.ClientReceiveGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [text]);
            Step(2);
        }
        Assert.Equal(["A tree", "A rock"], First<RefusalPlace>().GameObject.GetAllInChildren<Label>(true).Select(line => line.Text));
    }

    /// <summary>It glows until its turn comes, and a second press changes and says nothing.</summary>
    [Fact]
    public void ASkillThatWaitsShowsIt()
    {
        // The square is chosen after safe areas are ended, and the wolf is put 1.4 ahead of the
        // hero, facing distance for a blow. Its activity component is off so that it stays there,
        // and it is raised to level 12 before InitStats, which has to follow the new level.
        Enter();
        EndSafeAreas();
        GoToTheSquare();
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 1.4f, Quaternion.Identity, true);
        wolf.Level = 12; // it lasts
        wolf.InitStats();
        Step(20);
        var slots = new[] { "Strike", "StunningBlow" }.Select(id => First<UICharacterHotkey>(slot => slot.Data?.relateId == id)).ToList();
        var told = 0;
        // Kept in a variable because the same delegate has to be taken off the event again further
        // down; a lambda written out a second time would be another delegate, and the removal
        // would do nothing.
        Action<UITextKeys> hear = _ => told++;
        ClientGenericActions.onClientReceiveGameMessage += hear;
        var used = new List<string>();
        Hero.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => used.Add(skill.Id);
        slots[0].OnClickUse();
        Step(6, 1 / 60.0);
        // Only 6 steps of a sixtieth, a tenth of a second, have passed since the first skill was
        // pressed, so the second one has to wait for it. That wait is what the mark on the slot
        // shows.
        slots[1].OnClickUse();
        // Presses both slots in turn while the second skill waits: even rounds hit slot 0, odd
        // rounds slot 1, six times each. The mark is checked before each press, so a press that
        // dropped the waiting skill would show in the next round. None of the twelve may use a
        // skill again or raise a message, as the two assertions after the loop demand.
        for (var i = 0; i < 12; i++)
        {
            Step(1, 1 / 60.0);
            Assert.True(slots[1].pressedMark!.ActiveSelf);
            slots[i % 2].OnClickUse();
        }
        Step(90, 1 / 60.0);
        ClientGenericActions.onClientReceiveGameMessage -= hear;
        // The list holds the skills in the order they were used, so this checks both that the
        // waiting one came second and that the extra presses added none.
        Assert.Equal(["Strike", "StunningBlow"], used);
        Assert.Equal((0, false, false), (told, slots[0].pressedMark!.ActiveSelf, slots[1].pressedMark!.ActiveSelf));

        // A press just before it's ready counts.
        Step(246, 1 / 60.0);
        // The tolerance gives the range from 0.01 to 0.39 seconds: the cooldown must be nearly
        // over but not finished. Otherwise the next press would simply use a skill that is ready,
        // and the test would say nothing about an early press.
        Assert.Equal(0.2, Hero.SkillUsages.First(usage => usage.GetSkill()?.Id == "Strike").coolDownRemainsDuration, 0.19);
        slots[0].OnClickUse();
        Step(100, 1 / 60.0); // he strikes meanwhile
        Assert.Equal(["Strike", "StunningBlow", "Strike"], used);

        // What came to nothing needs no wait.
        var gage = slots[1].uiCharacterSkill!.imageCoolDownGage!;
        // Makes sure that the gauge is seen before the usages are cleared. Without this the check
        // that it is gone one step later could pass on a gauge that never appeared.
        Assert.True(gage.GameObject.ActiveInHierarchy);
        Hero.SkillUsages.Clear();
        Step(1, 1 / 60.0);
        Assert.False(gage.GameObject.ActiveInHierarchy);
    }

    [Fact]
    public void AKeyIsChangedByPressingIt()
    {
        Enter();
        Press(Key.Escape);
        Step(8);
        Click("Settings");
        Step(8);
        Click("Controls");
        Step(3);
        var bag = First<KeyRow>(row => row.GameObject.GetAllInChildren<Label>().Any(label => label.Text == "Bag"));
        // Pressed directly on the button and not through Click, which would need the row to be in
        // view. The next key pressed is then taken as the new binding, so Y has to follow at once.
        bag.GameObject.GetInChildren<Button>()!.Press(); // it may have to be scrolled to
        Press(Key.Y);
        Press(Key.Escape);
        Press(Key.I);
        Step(8);
        Assert.Null(CharacterPopup.Instance);
        Press(Key.Y);
        Step(8);
        Assert.NotNull(CharacterPopup.Instance);
        // The binding is kept by a singleton, so it is put back for whatever runs afterwards.
        InputSettingManager.Singleton!.ResetSettings();
    }

    /// <summary>
    /// Twelve rewards are told at once, and only the last four may still be listed when the last
    /// one appears. The second half checks that a further reward of the same item is added to the
    /// line it already has: 2 hides and then 3 give one line ending in "+5".
    /// </summary>
    [Fact]
    public void OldNewsMakeRoomForNewAndShowWhatCame()
    {
        Enter();
        // Distinct titles matter here, since the lines are compared as text. Two items with one
        // title would give the same "+1" line and shrink the sets that are compared.
        var things = GameInstance.Items.Values.DistinctBy(thing => thing.Title).Take(12).ToList();
        foreach (var thing in things)
            ClientGenericActions.NotifyRewardItem(RewardGivenType.None, thing.DataId, 1);
        var (last, seen) = (things.TakeLast(4).Select(thing => $"{thing.Title} +1").ToHashSet(), new HashSet<string>());
        // Read runs anew on each turn and its result stays in seen, so the comparison afterwards
        // uses exactly the lines that were there when the last reward first showed.
        StepUntil(() => (seen = Read()).Contains($"{things[^1].Title} +1"), "the last is never told");
        Assert.Equal(last, seen);

        var hide = GameInstance.Items[BaseGameData.MakeDataId("Hide")];
        ClientGenericActions.NotifyRewardItem(RewardGivenType.None, hide.DataId, 2);
        Step(50); // the others can be read first
        ClientGenericActions.NotifyRewardItem(RewardGivenType.None, hide.DataId, 3);
        Step(2);
        // The line is found by the icon of the hide and not by its text, so that a second line for
        // the same item would make Single fail instead of being overlooked.
        var line = Assert.Single(Scenes.FindAll<LinePicture>(), line => line.GameObject.GetAllInChildren<Image>().Any(image => image.Sprite == hide.Icon));
        Assert.EndsWith("+5", line.Get<TextWrapper>()!.text);

        static HashSet<string> Read() =>
            [.. Scenes.FindAll<TextWrapper>().Select(line => line.text).Where(text => text.EndsWith(" +1", StringComparison.Ordinal))];
    }

    /// <summary>
    /// The slider on the settings page and the component that drinks are found separately, each by
    /// the condition type Hp, because both also exist for other conditions. Setting the one to 0.5
    /// must reach the other without a step in between.
    /// </summary>
    [Fact]
    public void ThePlayerSaysWhenToDrink()
    {
        Enter();
        Press(Key.Escape);
        Step(8);
        Click("Settings");
        Step(8);
        Click("Potions");
        Step(3);
        var slider = First<AutoPotionSlider>(found => found.conditionType == ConditionType.Hp).slider!;
        // Read before the change and written back at the end, so that the chosen threshold is not
        // left behind in the settings.
        var before = slider.Value;
        slider.Value = 0.5f;
        var potion = BasePlayerCharacterController.Singleton!.GameObject.GetAll<AutoUsePotion>().Single(found => found.conditionType == ConditionType.Hp);
        Assert.Equal(0.5f, potion.UseWhenRateLessThan);
        slider.Value = before;
    }

    /// <summary>
    /// Two clicks on one slot count as a double click, which tries to put the item on. The gloves
    /// ask for level 21, so the hero is refused, and the message has to name that level and not
    /// merely say no.
    /// </summary>
    [Fact]
    public void WhoeverIsTooYoungForAThingIsToldFromWhichLevelOn()
    {
        Enter();
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("LynxGloves")]));
        Open(Key.I);
        var gloves = Slot(item => item.GetItem()!.Id == "LynxGloves");
        Click(gloves);
        Click(gloves);
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == "Require Level: 21"), "he has to find out");
    }

    /// <summary>
    /// Three drops lie at the hero's feet and G is pressed only once. The wait asks that each of
    /// the three items is in the bag exactly once, so a press that took only the nearest one would
    /// run into the failure message.
    /// </summary>
    [Fact]
    public void OnePressPicksUpAllThatOneHasLeft()
    {
        Enter();
        string[] things = ["Hide", "IronOre", "Honey"];
        foreach (var thing in things)
            ItemDropEntity.Drop(Hero, RewardGivenType.KillMonster, CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(thing)]), []);
        StepUntil(() => ControllerConsolePanel.Instance!.GameObject.GetAllInChildren<Label>().Any(label => label.Text == "Pick up"), "nothing lies there");
        Step(30);
        Press(Key.G);
        StepUntil(() => things.All(thing => Hero.CountNonEquipItems(thing) == 1), "he has to bend down for each");
    }

    /// <summary>
    /// Follows one axe through all its places by id: from the bag into the hand, and out of the
    /// hand again. Ids are compared because titles or types could not tell one weapon from another
    /// of its kind. The rest of the test switches between the two weapon sets, first by request and
    /// then by a click on the set that is not in hand.
    /// </summary>
    [Fact]
    public void ADoubleClickWearsAndTakesOff()
    {
        Enter();
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WoodAxe")]));
        var sword = Hero.EquipWeapons.rightHand.id;
        Open(Key.I);
        // The slot object is asked for its item's id before the clicks, because afterwards the
        // slot may show something else.
        var axe = Slot(item => item.GetWeaponItem() is not null);
        var axeId = axe.CharacterItem.id;
        Click(axe);
        Click(axe);
        Step(5);
        Assert.Equal(axeId, Hero.EquipWeapons.rightHand.id);
        // The first click of a pair alone would open the item's popup, so a double click has to
        // end with none of them visible.
        Assert.DoesNotContain(Scenes.FindAll<ItemDialogPopup>(), popup => popup.GameObject.ActiveInHierarchy);
        StepUntil(() => Hero.SelectableWeaponSets[^1].rightHand.id == sword, "his sword is at the bottom of the bag");

        var hand = First<UICharacterItem>(slot => slot.CharacterItem.id == axeId);
        Click(hand);
        Click(hand);
        Step(5);
        Assert.True(Hero.EquipWeapons.IsEmptyRightHandSlot());

        GameInstance.ClientInventoryHandlers!.RequestSwitchEquipWeaponSet(new() { equipWeaponSet = 1 }, ClientInventoryActions.ResponseSwitchEquipWeaponSet);
        Step(5);
        Assert.Equal(1, Hero.EquipWeaponSet);
        // The widgets are compared by their horizontal place while set 1 is in hand, so a row that
        // put the active set first would fail here.
        Assert.True(PlaceOf(0) < PlaceOf(1), "whichever is in hand, the first stands first");
        Click(First<UIWeaponSets>().otherWeaponSets[0]);
        Step(5);
        Assert.Equal(0, Hero.EquipWeaponSet);

        // Runs the pending layout before reading the rectangle; without it the place could still
        // be that from before the switch.
        static float PlaceOf(int set)
        {
            LayoutQueue.Run();
            return ((RectTransform)First<UIWeaponSet>(entry => entry.Set == set).Transform).WorldRect.X;
        }
    }

    /// <summary>
    /// The order is what counts: the blow under way ends, then the bow is taken, then the skill is
    /// used. The hero starts with a sword in set 1 while the bow stays in set 0, so a PowerShot can
    /// only follow a change of weapon. Directly after the click the set must still be 1, which
    /// proves that the change waits.
    /// </summary>
    [Fact]
    public void ABowThatIsWantedDuringABlowComesAfterItAndBeforeItsSkill()
    {
        Enter("Hunter");
        EndSafeAreas();
        Hero.FillWeaponSetsIfNeeded(1);
        Hero.SelectableWeaponSets[1] = new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WornSword")]) };
        // Set by hand and not by request, after FillWeaponSetsIfNeeded has made sure that there is
        // a second set to write to.
        Hero.EquipWeaponSet = 1;
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 1.4f, Quaternion.Identity, true);
        Step(20);
        var shots = 0;
        Hero.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => shots += skill.Id == "PowerShot" ? 1 : 0;
        // V is held for the whole test, so the hero goes on striking. Both wishes are therefore
        // made during a blow and have to find their place between blows.
        Keyboard.Set(Key.V, true);
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_OTHER_GUILD_MEMBER_ACCESSING_STORAGE); // as wide as words get, and in nobody's way
        Step(2);
        // Waits for a running blow before the click, since a weapon clicked between two blows
        // could be taken at once and the assertion below would fail.
        StepUntil(() => Hero.AttackComponent.IsAttacking, "he doesn't strike");
        Click(First<UIWeaponSets>().otherWeaponSets[0]);
        Assert.Equal(1, Hero.EquipWeaponSet);
        BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Skill, "PowerShot", default);
        StepUntil(() => Hero.EquipWeaponSet == 0, "he keeps the sword", 2);
        StepUntil(() => shots == 1, "he doesn't shoot", 3);
        Keyboard.Set(Key.V, false);
    }

    /// <summary>
    /// The same waiting as for weapons, but for an item that is used through a hotkey. The hood
    /// must be on after the blow, and the hero must strike again afterwards, because V is held all
    /// along and the change of clothes must not end the attack.
    /// </summary>
    [Fact]
    public void ClothesThatAreWantedDuringABlowAreWornAfterIt()
    {
        Enter();
        EndSafeAreas();
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.CharacterDatabase?.Id == "Wolf_MonsterCharacter");
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 1.4f, Quaternion.Identity, true);
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Hood")]));
        Step(20);
        Keyboard.Set(Key.V, true);
        StepUntil(() => Hero.AttackComponent.IsAttacking, "he doesn't strike");
        // The item is handed over by its id. That matters for the next line, which takes away
        // three loaves and so shifts the places in the bag while the wish still waits; a
        // remembered index would then point to something else.
        BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Item, Hero.NonEquipItems.Single(item => item.GetItem()?.Id == "Hood").id, default);
        Hero.DecreaseItems(BaseGameData.MakeDataId("Bread"), 3, out _); // what lay before it
        StepUntil(() => Hero.EquipItems.Any(item => item.GetItem()?.Id == "Hood"), "he wears no hood", 2);
        StepUntil(() => Hero.AttackComponent.IsAttacking, "he doesn't strike on", 2);
        Keyboard.Set(Key.V, false);
    }

    /// <summary>
    /// Assigns one hotkey three times over, with a guild skill, an item and a skill of the hero.
    /// Each time the chooser is opened by OnClickAssign, an entry is clicked and the type stored on
    /// the key is checked, so a later choice must replace an earlier one.
    /// </summary>
    [Fact]
    public void WhatTheGuildHasLearntCanLieOnAHotkey()
    {
        Enter();
        var skill = GameInstance.GuildSkills.Values.First();
        var guild = new GuildData();
        guild.SetSkillLevel(skill.DataId, 1);
        // The chooser lists what the joined guild has learnt, so the guild needs at least one
        // skill at level 1 before the chooser is opened.
        GameInstance.JoinedGuild = guild;
        var key = First<UICharacterHotkey>(hotkey => hotkey.hotkeyId == "8");
        key.OnClickAssign();
        Step();
        var assigner = First<UICharacterHotkeyAssigner>();
        Click(assigner.uiGuildSkillContainer!.GameObject.GetAllInChildren<UIGuildSkill>().Single());
        Step(5);
        // Cleared before the assertions, so that a failure in them doesn't leave a guild in the
        // static property for later tests.
        GameInstance.JoinedGuild = null;
        Assert.Equal((HotkeyType.GuildSkill, skill.Id), (key.Data!.type, key.Data.relateId));
        Assert.False(assigner.IsVisible());

        key.OnClickAssign();
        Step(5);
        Click(assigner.uiCharacterItemContainer!.GameObject.GetAllInChildren<UICharacterItem>()[0]);
        Step(5);
        Assert.Equal(HotkeyType.Item, key.Data!.type);
        key.OnClickAssign();
        Step(5);
        Click(assigner.uiCharacterSkillContainer!.GameObject.GetAllInChildren<UICharacterSkill>()[0]);
        Step(5);
        Assert.Equal(HotkeyType.Skill, key.Data!.type);
    }

    /// <summary>
    /// Keys are named from "1" while the array starts at 0, so hotkeys[6] is the key "7". The
    /// potion is dragged there from the bag, used by its key, and then dragged onto the key "1".
    /// The two must change places, so the skill that lay on "1" has to turn up on "7".
    /// </summary>
    [Fact]
    public void AnItemOnAHotkeyIsUsedByItsKeyAndTwoKeysChangePlaces()
    {
        Enter();
        Open(Key.I);
        var potion = Slot(item => item.GetItem()!.Id == "HealthPotion");
        var amount = potion.CharacterItem.amount;
        var hotkeys = Scenes.FindAll<UICharacterHotkey>();
        Drag(potion, hotkeys[6]);
        Step(5);
        Assert.Equal("HealthPotion", On("7"));
        // The hero is hurt first, so that the potion has something to heal when its key is
        // pressed.
        Hero.CurrentHp /= 2;
        Press(Key.Digit7);
        Step(5);
        // The slot is looked up again because the list may have been built anew; the amount from
        // before the press is compared with what the bag shows now.
        Assert.Equal(amount - 1, Slot(item => item.GetItem()!.Id == "HealthPotion").CharacterItem.amount);
        var skill = On("1");
        Drag(hotkeys[6].uiCharacterItem!, hotkeys[0]);
        Step(5);
        Assert.Equal(("HealthPotion", skill), (On("1"), On("7")));
        hotkeys[7].Data = new() { hotkeyId = "8", type = HotkeyType.Skill, relateId = "ArrowRain" }; // which he hasn't learnt
        Step();
        // Assigning a skill the hero doesn't know must not look like a usable key: the signs for
        // an empty place have to be on, although the data of the key names a skill.
        Assert.All(hotkeys[7].placeHolders, sign => Assert.True(sign.ActiveSelf));

        static string On(string id) => Hero.Hotkeys.First(hotkey => hotkey.hotkeyId == id).relateId;
    }

    /// <summary>
    /// One point of each kind is given and spent through the page that belongs to it. The attribute
    /// must rise by exactly 1 while its points fall to 0. For the skill it is enough that the point
    /// is gone.
    /// </summary>
    [Fact]
    public void PointsRaiseAttributesAndSkills()
    {
        Enter();
        (Hero.StatPoint, Hero.SkillPoint) = (1, 1);
        Open(Key.P);
        var attribute = First<AttributeRow>().Attribute!;
        var before = Hero.CachedData.Attributes[attribute];
        Click("+");
        Step(5);
        Assert.Equal((before + 1, 0), (Hero.CachedData.Attributes[attribute], Hero.StatPoint));
        Press(Key.K);
        Step(12, 0.05);
        // The pattern skips rows without a button as well as those whose button is locked, so the
        // first skill that can really be raised is taken.
        First<UICharacterSkill>(row => row.levelUpButton is { IsInteractable: true }).levelUpButton!.Press();
        Step(5);
        Assert.Equal(0, Hero.SkillPoint);
    }

    /// <summary>
    /// The hint names the key of the page where points can be spent: K for skill points alone, P
    /// and K once attribute points are added. At the end a skill point is left over but all skills
    /// stand at their highest level, and then the hint has to vanish although the point is still
    /// there.
    /// </summary>
    [Fact]
    public void PointsThatBuyNothingArentTalkedAbout()
    {
        Enter();
        Hero.SkillPoint = 1;
        Step(3);
        Assert.Equal(["K"], Keys());
        Hero.StatPoint = 1;
        Step(3);
        Assert.Equal(["P", "K"], Keys());
        Click(Sign()!);
        StepUntil(() => Scenes.FindFirst<AutoUpSkillPopup>() is { PanelAutoUpButton.IsOpening: true }, "a press on it opens nothing");
        Press(Key.Escape);
        Step(10);
        Hero.StatPoint = 0;
        // Gives the hero each skill of his class at its maximum, so that the one remaining point
        // can buy nothing. Together with the attribute points set to 0 this is the case the name
        // of the test speaks of.
        Hero.Skills = [.. Hero.GetDatabase()!.CacheSkillLevels.Keys.Select(skill => CharacterSkill.Create(skill, skill.maxLevel))];
        Step(20, 0.1);
        Assert.Equal((1, false), (Hero.SkillPoint, IsTold()));

        static bool IsTold() => Sign() is not null;

        // The text alone would not do, since the same words could stand elsewhere; the label must
        // also hang below an object named "Points". Null means that nothing is told, which IsTold
        // relies on.
        static Label? Sign() => Scenes.FindAll<Label>().FirstOrDefault(label => label.Text == "Points to spend" && label.Transform.Parent is { GameObject.Name: "Points" });

        // Each kind of points is spent on a page of its own.
        static string[] Keys() => [.. Sign()!.Transform.Parent!.GameObject.GetAllInChildren<KeyCap>().Select(key => key.GameObject.GetInChildren<Label>()!.Text)];
    }

    /// <summary>
    /// Kills the hero twice. The first time a beast is given as the cause, he returns by the button
    /// and the killer is named. The second time no cause is given, he carries an ember and rises
    /// where he fell. Both times no dialog may be left over.
    /// </summary>
    [Fact]
    public void TheDeadReturnByAButton()
    {
        Enter();
        var foe = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Identity.IsSpawned);
        Hero.CurrentHp = 0;
        // Setting the life to 0 is not enough: this call carries out the death and takes the one
        // who caused it, whose title the dialog shows later.
        Hero.ValidateRecovery(foe.GetInfo());
        Step(25);
        Assert.Null(Scenes.FindFirst<DeadDialogPopup>()); // one sees him fall
        Step(15);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == $"Struck down by: {foe.CharacterDatabase!.Title}");
        var hotkeys = First<MakesWay>(place => place.GameObject.Name == "Hotkeys").Get<WidgetGroup>()!;
        // Hidden by opacity, not switched off, so the same group can be read again after the
        // return, when it must be back at 1.
        Assert.Equal(0, hotkeys.Opacity);
        Click("Return to life");
        // The dialog may already be gone after the first click, hence the question mark. If it is
        // still there, the second request must not lead to a refusal, which the check for "Cannot
        // respawn" below looks for.
        Scenes.FindFirst<DeadDialogPopup>()?.OnClickRespawn(); // the second of two quick clicks
        Step(10);
        Assert.Equal((false, 1), (Hero.IsDead(), hotkeys.Opacity));
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Cannot respawn");
        Assert.Empty(Scenes.FindAll<DeadDialogPopup>());

        // An ember saves the way back.
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(9, 0, 0), Quaternion.Identity, false);
        Step(5);
        // Taken 9 away from where the hero came back, so that rising on the spot can be told from
        // returning to that place: at the end he must be less than 1 from here.
        var place = Hero.EntityTransform.Position;
        // Replaces the whole bag by a single ember, so that the count of 0 at the end shows that
        // it was used.
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("LastEmber")])];
        Hero.CurrentHp = 0;
        Hero.ValidateRecovery(EntityInfo.Empty);
        Step(40);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text.StartsWith("Struck down", StringComparison.Ordinal));
        Assert.True(First<DeadDialogPopup>().state!.ActiveInHierarchy);
        Click("Rise here with a last ember");
        Step(10);
        // The ember gives back half of the life. The range up to 55 percent leaves room for what
        // may be added during the ten steps since the click.
        Assert.InRange(Hero.CurrentHp, Hero.MaxHp * 0.5f, Hero.MaxHp * 0.55f);
        Assert.Equal((false, 0), (Hero.IsDead(), Hero.CountNonEquipItems("LastEmber")));
        Assert.True(Vector3.Distance(place, Hero.EntityTransform.Position) < 1);
        Assert.Empty(Scenes.FindAll<DeadDialogPopup>());
    }

    /// <summary>
    /// Runs the same round of keys three times: fresh, after a death with the bag open, and on
    /// another map reached with the bag open. What was open at the death or the warp must not keep
    /// any panel from opening afterwards.
    /// </summary>
    [Fact]
    public void EveryKeyOpensItsPanelAlsoAfterDeathAndOnTheNextMap()
    {
        Enter();
        TryKeys();
        Open(Key.I);
        Hero.CurrentHp = 0;
        Hero.ValidateRecovery(EntityInfo.Empty);
        Step(40);
        Click("Return to life");
        StepUntil(() => Scenes.FindFirst<DeadDialogPopup>() is null, "still dead");
        // Closes what is still open, one panel at a time until CloseNewest reports nothing more,
        // because TryKeys counts from what is there when it begins.
        while (PanelAccess.CloseNewest())
            Step();
        TryKeys();
        var portal = Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists());
        Open(Key.I);
        portal.EnterWarp(Hero);
        // Three things together mean that the hero has arrived: the old portal is destroyed, the
        // new scene has its requests dialog, and the fade is over. Keys pressed earlier could be
        // lost.
        StepUntil(() => !portal.Exists() && Scenes.FindFirst<RequestsDialogPanel>() is not null
            && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "nobody arrives");
        Step(10);
        TryKeys();

        // For each key the number of panels must rise when it is pressed and come back to where it
        // was by Escape. Counting instead of looking for a type lets one loop serve all keys.
        static void TryKeys()
        {
            foreach (var key in (Key[])[Key.I, Key.P, Key.K, Key.M, Key.J, Key.H, Key.U])
            {
                var before = Scenes.FindAll<PanelAccess>().Count();
                Open(key);
                Assert.True(Scenes.FindAll<PanelAccess>().Count() > before, $"{key} opens nothing");
                // Allows up to three presses, as a panel may have something of its own to close
                // first, but stops as soon as the count is back. One Escape too many would open
                // the menu, which the check for 0 menus would catch.
                for (var i = 0; i < 3 && Scenes.FindAll<PanelAccess>().Count() > before; i++)
                    Press(Key.Escape);
                Step(8);
                Assert.Equal((before, 0), (Scenes.FindAll<PanelAccess>().Count(), Scenes.FindAll<MainMenuPopup>().Count()));
            }
        }
    }

    /// <summary>
    /// Key 8 starts the choice of a place, and UsingHotkey stays set while it lasts. Rolling with
    /// Space and drinking with 3 are both tried in that state; the potion count must fall by one
    /// and the very same hotkey must still be aiming.
    /// </summary>
    [Fact]
    public void WhoeverChoosesAPlaceCanRollAwayAndDrinkMeanwhile()
    {
        EnterWithArrowRain();
        Press(Key.Digit8);
        var aimed = UICharacterHotkeys.UsingHotkey;
        Assert.NotNull(aimed);
        Press(Key.Space);
        Step(3);
        Assert.IsType<DodgeRollSkill>(Hero.UsingSkill);
        Step(30);
        var potions = Hero.CountNonEquipItems("HealthPotion");
        // Lowered so that the potion can be of use; the count was taken just before, and the
        // comparison below needs it.
        Hero.CurrentHp = 50;
        Press(Key.Digit3);
        Step(3);
        Assert.Equal((aimed, potions - 1), (UICharacterHotkeys.UsingHotkey, Hero.CountNonEquipItems("HealthPotion")));
    }

    /// <summary>It is used when it's ready. Pressed again, it doesn't ask for a place then.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void APressThatComesTooEarlyCountsAsOftenAsItWasMade(int presses)
    {
        EnterWithArrowRain();
        // The skill is put on a cooldown of 1.2 by hand, as if it had just been used. Pressed
        // once, the key starts the aiming when the wait is over; pressed twice, the second press
        // takes the first back, and after 40 steps nothing is aimed.
        Hero.SkillUsages.Add(new() { type = SkillUsageType.Skill, dataId = BaseGameData.MakeDataId("ArrowRain"), coolDownRemainsDuration = 1.2f });
        Step(3);
        for (var i = 0; i < presses; i++)
            Press(Key.Digit8);
        // Neither press may begin the aiming at once, whatever their number.
        Assert.Null(UICharacterHotkeys.UsingHotkey);
        Step(40);
        Assert.Equal(presses == 1, UICharacterHotkeys.UsingHotkey is not null);
    }

    /// <summary>Whoever counts the wait may be behind.</summary>
    [Fact]
    public void APressThatComesTooEarlyCountsHoweverLateItsSkillIsReady()
    {
        EnterWithArrowRain();
        var wait = new CharacterSkillUsage { type = SkillUsageType.Skill, dataId = BaseGameData.MakeDataId("ArrowRain"), coolDownRemainsDuration = 1.2f };
        Hero.SkillUsages.Add(wait);
        Step(3);
        Press(Key.Digit8);
        for (var i = 0; i < 60; i++)
        {
            // Math.Max lets the wait run down normally from 1.2 and stops it at 0.3. The object
            // was kept from before it was added, so writing to it changes the entry in the hero's
            // list.
            wait.coolDownRemainsDuration = Math.Max(wait.coolDownRemainsDuration, 0.3f);
            Step();
        }
        Assert.Null(UICharacterHotkeys.UsingHotkey);
        Hero.SkillUsages.Clear();
        Step(3);
        Assert.NotNull(UICharacterHotkeys.UsingHotkey);
    }

    /// <summary>A way that leads by itself ends there.</summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(9, false)]
    public void WhoStandsBeforeAPortalReadsWhereItLeads(float away, bool isTold)
    {
        Enter();
        // Without the beasts nothing disturbs him during the 200 steps that he only stands there.
        EndBeasts();
        var portal = Scenes.FindAll<WarpPortalEntity>().Single();
        Hero.Teleport(Errand.FindGround(portal.Transform.Position + portal.Transform.Forward * away), Quaternion.Identity, true);
        Step(200);
        Assert.Equal(isTold, Scenes.FindAll<Label>().Any(label => label.Text == "Step through the portal to get to The Highlands"));
    }

    /// <summary>
    /// Escape goes through what is open in a fixed order: first the aiming, then the bag, and the
    /// menu only when neither is left. The later parts check the moment after something was closed
    /// another way: an Escape pressed then is meant for that thing and is swallowed, while the next
    /// one opens the menu.
    /// </summary>
    [Fact]
    public void EscapeEndsOneThingAfterTheOther()
    {
        EnterWithArrowRain();
        Open(Key.I);
        Press(Key.Digit8);
        Assert.NotNull(UICharacterHotkeys.UsingHotkey);

        Press(Key.Escape);
        Assert.Null(UICharacterHotkeys.UsingHotkey);
        Assert.NotNull(CharacterPopup.Instance);
        Press(Key.Escape);
        Step(3);
        Assert.Null(CharacterPopup.Instance);
        Assert.Empty(Scenes.FindAll<MainMenuPopup>());
        Press(Key.Escape);
        Step(8);
        Assert.Single(Scenes.FindAll<MainMenuPopup>());

        // Whoever means the bag that has just closed doesn't want the menu.
        Press(Key.Escape);
        // Long enough that the menu which was just closed no longer swallows an Escape itself;
        // otherwise the next part could not tell whose closing was the reason.
        Step(40);
        Open(Key.I);
        Press(Key.I);
        Step(8);
        Press(Key.Escape);
        Step(8);
        Assert.Empty(Scenes.FindAll<MainMenuPopup>());
        Press(Key.Escape);
        Step(8);
        Assert.Single(Scenes.FindAll<MainMenuPopup>());

        // Nor does whoever means an aim that has just ended.
        Press(Key.Escape);
        Step(60);
        Press(Key.Digit8);
        UICharacterHotkeys.FinishHotkeyAimControls(false);
        Press(Key.Escape);
        Step(8);
        Assert.Empty(Scenes.FindAll<MainMenuPopup>());
    }

    /// <summary>
    /// An object that counts clicks is set behind the button "Continue". The click that closes the
    /// menu must not reach it, but a second one at the same place, now with no panel in between,
    /// must. The second half proves that the object could have been hit all along.
    /// </summary>
    [Fact]
    public void AClickThatClosesAPanelTouchesNothingBehindIt()
    {
        Enter();
        Press(Key.Escape);
        Step(8);
        var anvil = new GameObject("Anvil").Add<ClickWorldSpace>();
        var body = anvil.GameObject.Add<BoxCollider>();
        (body.Size, body.IsTrigger) = (new(4), true);
        // Five ahead of the camera, and the box is 4 wide, so it reaches from 3 to 7 along the
        // middle of the view, behind the middle of the menu.
        anvil.Transform.Position = Camera.Main!.Transform.Position + Camera.Main.Transform.Forward * 5;
        var touches = 0;
        anvil.SetCallback(() => touches++);
        Click("Continue");
        Assert.Empty(Scenes.FindAll<MainMenuPopup>());
        Assert.Equal(0, touches);
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step();
        Assert.Equal(1, touches);
    }

    /// <summary>The bag leaves him in the picture, the map doesn't.</summary>
    [Theory]
    [InlineData(Key.I, false, true)]
    [InlineData(Key.M, false, false)]
    [InlineData(Key.M, true, true)]
    public void APressBesideAPanelLeadsOnlyWhomThePlayerSees(Key panel, bool isBitten, bool leads)
    {
        Enter();
        EndSafeAreas();
        EndBeasts();
        Press(panel);
        Step(60);
        if (isBitten)
        {
            // The view direction is flattened before it is multiplied, and its minus sign puts the
            // wolf between hero and camera. It is not made a unit vector again, so the wolf stands
            // at most 3 away, and less the steeper the camera looks down.
            Release("Wolf", Hero.EntityTransform.Position - Camera.Main!.Transform.Forward with { Y = 0 } * 3);
            Step(5);
        }
        Mouse.MoveTo(new Vector2(100, 230));
        Step();
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step(3);
        Assert.Equal(leads, ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).IsOnTheWay);
    }

    /// <summary>
    /// Turning by the right button must also start above a widget of the screen itself, here the
    /// character button, but not above the bag. Only the starting point differs between the two
    /// calls.
    /// </summary>
    [Fact]
    public void TheViewTurnsFromAnywhereButAPanel()
    {
        Enter();
        var camera = ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!;
        Assert.True(Turns(GenericLayoutPanel.Instance!.CharacterButton!));
        Press(Key.I);
        Step(12);
        Assert.False(Turns(First<UINonEquipItems>()));

        // Drags 100 to the left with the right button held, starting on the given widget, and
        // tells whether the camera's angle changed by more than 5. The button is released before
        // returning, so that a second call starts a drag of its own.
        bool Turns(Component from)
        {
            var before = camera.yRotation;
            MoveTo(from);
            Mouse.Set(MouseButton.Right, true);
            Step();
            Mouse.MoveTo(Mouse.Position + new Vector2(-100, 0));
            Step(2);
            Mouse.Set(MouseButton.Right, false);
            Step();
            return MathF.Abs(camera.yRotation - before) > 5;
        }
    }

    /// <summary>
    /// A potion offers "Use" and "Drop" and nothing else. Clicking the axe while the popup is open
    /// must fill the same popup anew, with "Equip" and a comparison with the weapon in hand.
    /// Closing the bag takes the popup with it.
    /// </summary>
    [Fact]
    public void AnItemTellsOfItselfAndWhatCanBeDoneWithIt()
    {
        Enter();
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("WoodAxe")]));
        Open(Key.I);
        Click(Slot(item => item.GetItem()!.Id == "HealthPotion"));
        Step(8);
        var popup = ItemDialogPopup.Instance!;
        // The query is lazy, so the buttons are read when it is compared in the next line, not
        // here.
        var shown = popup.GameObject.GetAllInChildren<Button>().Select(button => button.GameObject.Name);
        Assert.Equal(["Use", "Drop"], shown);
        Click(Slot(item => item.GetWeaponItem() is not null));
        Step(8);
        Assert.Same(popup, ItemDialogPopup.Instance);
        Assert.Contains("Equip", popup.GameObject.GetAllInChildren<Button>().Select(button => button.GameObject.Name));
        Assert.Contains($"vs. {Hero.EquipWeapons.rightHand.GetItem()!.Title}", popup.GameObject.GetAllInChildren<Label>().Select(label => label.Text));
        Press(Key.I);
        Step(3);
        Assert.Null(ItemDialogPopup.Instance);
    }

    /// <summary>
    /// The message keeps its markup in the data, while the line on the screen shows the word
    /// without the tag, so a player can't change the size of the text for others. The second half
    /// opens the large chat, where typing goes into its field at once, and clicks one of Ada's
    /// lines, which starts a whisper to her.
    /// </summary>
    [Fact]
    public void WhatIsSaidIsShownAsItWasWritten()
    {
        Enter();
        Press(Key.Enter);
        Type("<size=90>hello");
        Press(Key.Enter);
        Step(8);
        var line = First<UIChatMessage>(found => found.Data.message == "<size=90>hello"); // others have spoken before
        Assert.Contains("Ada", line.uiTextMessage!.text);
        Assert.Contains("hello", line.uiTextMessage.text);
        Assert.DoesNotContain("<size", line.uiTextMessage.text);
        // Sending has to give the keys back to the game; if the field stayed active, movement and
        // hotkeys would be typed as text.
        Assert.False(Focus.IsTyping);
        Click(First<MiniChatPanel>().openChatButton!);
        Step(12);
        Type("i");
        Assert.Equal("i", First<ChatPopup>().Page!.EnterChatMessage);
        Click(First<ChatPopup>().GameObject.GetAllInChildren<UIChatMessage>().Last(found => found.Data.senderName == "Ada"));
        Step(2);
        Type("you");
        // The "i" typed before is replaced by the prefix, so the field holds the address and what
        // was typed after the click, and nothing of the earlier beginning.
        Assert.Equal("/w Ada you", InputField.Active?.Text);
    }

    /// <summary>
    /// After a whisper has been sent, Enter opens the field with the same address already in it.
    /// Escape must then hide the field and empty it as well, since a leftover address would turn
    /// the next ordinary line into a whisper.
    /// </summary>
    [Fact]
    public void AWhisperThatIsGivenUpLeavesNothing()
    {
        Enter();
        Press(Key.Enter);
        Type("/w Bela hello");
        Press(Key.Enter);
        Step(2);
        var strip = First<UIChatHandlerAll>();
        Press(Key.Enter);
        Step(2);
        Assert.Equal((true, "/w Bela "), (strip.EnterChatFieldVisible, strip.EnterChatMessage));
        Press(Key.Escape);
        Step(2);
        Assert.Equal((false, ""), (strip.EnterChatFieldVisible, strip.EnterChatMessage));
    }

    /// <summary>
    /// Both widgets only display something and can't be pressed. The pointer must still count as
    /// being over the screen there, as a click would otherwise send the hero to the ground behind
    /// them.
    /// </summary>
    [Fact]
    public void AClickOnWhatStaysOnTheScreenIsNoneOnTheGround()
    {
        Enter("Hunter");
        Step(5);
        foreach (var part in (Component[])[First<UIAmmoAmount>(), First<MapPosition>()])
        {
            MoveTo(part);
            Assert.True(BaseUISceneGameplay.Singleton!.IsPointerOverUIObject(), part.Name);
        }
    }

    /// <summary>
    /// The map has something selected as soon as it opens, but its pin may appear only after the
    /// player's own click. Setting out elsewhere afterwards takes the mark away again, even though
    /// the list still has its selection.
    /// </summary>
    [Fact]
    public void TheMapMarksOnlyWhomThePlayerHasChosen()
    {
        Enter();
        Press(Key.M);
        Step(20);
        var pin = First<CameraMapNavigator>().pin!.GameObject;
        Assert.False(pin.ActiveSelf);
        Click(First<MapEntityDetector>().toggleGroup!.FindOn()!); // it was on already, for the button below
        Step(2);
        Assert.True(pin.ActiveSelf);
        Click("Set out");
        Step(5);
        Errand.GoBeside(Hero.EntityTransform.Position + new Vector3(12, 0, 12));
        Open(Key.M);
        Assert.False(pin.ActiveSelf);
    }

    /// <summary>
    /// Three quests are taken and the last one, "WheatForOdo", is chosen by itself. A choice by
    /// hand then holds until its quest is gone, after which the map goes back to the latest. At the
    /// end the hero sets out, and the panel of the journey must name the goal and real figures.
    /// </summary>
    [Fact]
    public void TheMapLeadsToTheLatestQuestUntilAnotherWayIsChosen()
    {
        Enter();
        Hero.Quests = [.. new[] { "StrayForRhea", "HidesForMira", "WheatForOdo" }.Select(id => new CharacterQuest { dataId = BaseGameData.MakeDataId(id) })];
        Step(80);
        Open(Key.M);
        var list = First<MapEntityDetector>();
        Assert.Equal("Wheat for Odo", list.title!.text);
        Click(list.GameObject.GetAllInChildren<Label>().First(label => label.Text == "Hides for Mira"));
        Press(Key.M);
        // Removing the first quest moves "HidesForMira" from the second row to the first. The
        // selection has to follow the quest and not the row.
        Hero.Quests.RemoveAt(0);
        Step(80);
        Open(Key.M);
        Assert.Equal("Hides for Mira", list.title.text); // though it's another row by now
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WheatForOdo") }];
        Press(Key.M);
        Step(80);
        Open(Key.M);
        Assert.Equal("Wheat for Odo", list.title.text);
        var (start, wheat) = (Hero.EntityTransform.Position, First<QuestDistance>().Place!.Value);
        Click("Set out");
        Step(5);
        Open(Key.M);
        var way = First<Journey>().GameObject.GetAllInChildren<Figures>().Single(facts => facts.text.Contains("Distance")).text;
        // Distance and time have to begin with a digit from 1 to 9, so a way of 0 or an empty
        // figure fails. The pattern is anchored at both ends, so no further line may follow.
        Assert.Matches(@"^Towards: Wheat for Odo\nDistance: [1-9]\d* M\nTime left: [1-9]\d*s$", way);
        Press(Key.M);
        // Being 5 nearer than at the start is enough to show the direction; the whole way need not
        // be walked.
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, wheat) < Vector3.Distance(start, wheat) - 5, "he goes elsewhere");
    }

    /// <summary>
    /// A beast is chosen first and the quest is taken only afterwards, so the choice of the map has
    /// to change on its own. The map is opened at once, before the place of the quest is known, and
    /// must catch up while it is open. Then the hero moves, and the list must show the same
    /// distance as the display beside the world.
    /// </summary>
    [Fact]
    public void TheMapFollowsWhatIsTakenAfterItsListWasMade()
    {
        Enter();
        Open(Key.M);
        Click("Deer");
        Press(Key.M);
        Step(10);
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WheatForOdo") }];
        Press(Key.M); // before anybody knows where that is
        Step(60);
        var list = First<MapEntityDetector>();
        Assert.Equal("Wheat for Odo", list.title!.text);
        Hero.Teleport(Hero.EntityTransform.Position - new Vector3(8, 0, 0), Quaternion.Identity, true);
        Step(60);
        Assert.Contains(list.uiContainerQuests!.GameObject.GetAllInChildren<Label>(), label => label.Text == First<QuestDistance>().Get<Label>()!.Text);
    }

    /// <summary>
    /// Seven quests have to appear in the list with the numbers 1 to 7 in order, and seven places
    /// must be marked on one of the maps. Beside the world there are fewer entries, between 1 and
    /// 6, which shows that the list doesn't depend on what has room there.
    /// </summary>
    [Fact]
    public void TheMapListsAllQuestsWithAPlaceAlsoWithoutRoomBesideTheWorld()
    {
        Enter();
        string[] taken = ["WordWithNils", "WheatForOdo", "HidesForMira", "StrayForRhea", "WordWithJoss", "HoneyForHanna", "WordWithBrom"];
        Hero.Quests = [.. taken.Select(id => new CharacterQuest { dataId = BaseGameData.MakeDataId(id) })];
        Step(80);
        Open(Key.M);
        Step(60);
        var list = First<MapEntityDetector>();
        Assert.Equal(Enumerable.Range(1, taken.Length), list.uiContainerQuests!.GameObject.GetAllInChildren<NumberedPin>().Select(pin => pin.Number));
        Assert.Equal(taken.Length, Scenes.FindAll<MapPins>().Max(map => map.Places.Count));
        Assert.InRange(Scenes.FindAll<QuestDistance>().Length, 1, taken.Length - 1);
    }

    /// <summary>
    /// Compares the local positions of the signs before and after the hero moves. Signs that were
    /// placed in relation to him would shift. The second, far longer jump checks that they are not
    /// switched off with distance either.
    /// </summary>
    [Fact]
    public void ShopsAndSmithsStayWhereTheyAreOnTheMap()
    {
        Enter();
        Open(Key.M);
        var signs = First<MapSigns>().Transform.Children.ToArray();
        var places = Array.ConvertAll(signs, sign => sign.LocalPosition);
        // Without enough signs the comparisons below would pass on an empty or nearly empty array.
        Assert.True(signs.Length > 2);
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(-8, 0, -10), Quaternion.Identity, true);
        Step(20);
        Assert.Equal(places, Array.ConvertAll(signs, sign => sign.LocalPosition));
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(-60, 0, -60), Quaternion.Identity, true);
        Step(20);
        Assert.All(signs, sign => Assert.True(sign.GameObject.ActiveSelf));
    }

    /// <summary>
    /// A refusal and a line of the story are on the screen when the talk begins, and both have to
    /// disappear for its duration. What is learnt meanwhile is still told, and the story comes back
    /// once the talk is closed by Escape.
    /// </summary>
    [Fact]
    public void NothingCutsIntoATalk()
    {
        const string Refusal = "Not now";
        Enter();
        ClientGenericActions.ClientReceiveGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [Refusal]);
        StepUntil(() => Read().Any(text => text == Refusal) && Read().Any(text => text.StartsWith("A chief", StringComparison.Ordinal)), "nothing is told");
        TalkTo("Hanna");
        Assert.DoesNotContain(Refusal, Read());
        Assert.DoesNotContain(Read(), text => text.StartsWith("A chief", StringComparison.Ordinal));
        // Both skills are added without a step between them, so they have to be told in one line,
        // in this order, and not as two lines of which one hides the other.
        foreach (var skill in (string[])["WarCry", "Sweep"]) // one level may bring both
            Hero.Skills.Add(CharacterSkill.Create(GameInstance.FindSkill(skill)!, 1));
        StepUntil(() => Read().Contains("Learned: War cry, Sweep"), "nobody says what he has learnt", 2); // here he has learnt it
        Press(Key.Escape);
        StepUntil(() => Read().Any(text => text.StartsWith("A chief", StringComparison.Ordinal)), "the story doesn't go on");

        // Counts only what can be seen. Active labels are not enough, because parts of the screen
        // are hidden by an opacity of 0 while their objects stay active.
        static IEnumerable<string> Read() =>
            Scenes.FindAll<Label>().Where(label => label.GameObject.ActiveInHierarchy && !IsHidden(label.Transform)).Select(label => label.Text);

        // Climbs from the label to the root and stops at the first group with an opacity of 0; the
        // null above the root ends the recursion.
        static bool IsHidden(Transform? part) => part is not null && (part.GameObject.Get<WidgetGroup>() is { Opacity: 0 } || IsHidden(part.Parent));
    }

    /// <summary>
    /// A scroll position of 1 is the top. The list is moved down to 0.2, the map is closed and
    /// opened again, and the list must stand at the top with a tolerance of 0.01.
    /// </summary>
    [Fact]
    public void TheListBesideTheMapBeginsWithQuestsEachTime()
    {
        Enter();
        Press(Key.M);
        Step(20);
        var list = First<MapEntityDetector>().uiContainerNpcs!.GameObject.GetInParent<ScrollView>()!;
        list.Position = new(0, 0.2f);
        Press(Key.M);
        Step(10);
        Press(Key.M);
        Step(20);
        Assert.Equal(1, list.Position.Y, 0.01f);
    }

    /// <summary>
    /// A line of chat lights the badge, and once it has been readable for a while the badge goes
    /// out. In the second part the bag covers the lines, so the same 300 steps must leave the badge
    /// on. Only the bag differs between the two, which makes it the reason.
    /// </summary>
    [Fact]
    public void WhatIsReadBesideTheWorldIsNoNewsInTheChat()
    {
        Enter();
        Hear();
        var badge = First<UIChatNotification>().notificationObjects[0];
        Assert.True(badge.ActiveSelf);
        Step(300);
        Assert.False(badge.ActiveSelf);
        Press(Key.I);
        var bag = (RectTransform)First<PanelAccess>(panel => panel.GameObject.ActiveInHierarchy).Transform;
        bag.Size = bag.Size with { X = 2000 }; // over the lines, without room beside it
        Hear();
        Step(300);
        Assert.True(badge.ActiveSelf);

        // Hands a message to the client as if it came from another player. The timestamp is given
        // in milliseconds since the Unix epoch and comes from the game's own clock, so that the
        // message counts as new in the time the test runs in.
        static void Hear() => ClientGenericActions.ClientReceiveChatMessage(new()
        {
            channel = ChatChannel.Local,
            senderName = "Bob",
            message = "Has anybody seen my other boot?",
            timestamp = (long)(Time.Provider.GetUtcNow().UtcDateTime - DateTime.UnixEpoch).TotalMilliseconds,
        });
    }

    /// <summary>
    /// A tip answers a movement of the pointer, not a panel that opens beneath it. In the second
    /// half a wolf that has chosen the hero takes away the tip of a hotkey, and moving off the key
    /// and back must not bring it again while the fight lasts.
    /// </summary>
    [Fact]
    public void ATipAnswersAPointerThatWasMovedToItsThingAndNoneLiesOverAFight()
    {
        Enter();
        EndSafeAreas();
        var tip = GameplayScreen.Current!.Tip.GameObject;
        Press(Key.I);
        Step(8);
        // Measured while the bag is open. The bag is then closed and the pointer moved to that
        // empty place, so that opening it again puts the item under a pointer that stands still.
        var place = ((RectTransform)Scenes.FindAll<UICharacterItem>().First(slot => slot.Item is not null && slot.GameObject.GetInParent<PanelAccess>() is not null).Transform).WorldRect.Centre;
        Press(Key.I);
        Step(20);
        Mouse.MoveTo(place);
        Step(3);
        Press(Key.I);
        Step(20);
        Assert.False(tip.ActiveInHierarchy, "the bag has come to the pointer");
        // Fourteen to the side is still on the same slot, and this small movement is all that
        // separates the two assertions.
        Mouse.MoveTo(place + new Vector2(14, 0));
        Step(3);
        Assert.True(tip.ActiveInHierarchy);

        Press(Key.I);
        var hotkey = First<UICharacterHotkey>(key => key.GetInChildren<UICharacterItem>() is { Item: not null });
        MoveTo(hotkey);
        Step(3);
        Assert.True(tip.ActiveInHierarchy);
        var wolf = Put("Wolf", Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 5);
        // With its activity off the wolf would not choose anyone, so the hero is set as its target
        // by hand on the next line.
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.SetTargetEntity(Hero);
        StepUntil(() => !tip.ActiveInHierarchy, "it lies over the wolf");
        MoveTo(First<UICharacterHotkey>(key => key != hotkey));
        MoveTo(hotkey);
        Step(3);
        Assert.False(tip.ActiveInHierarchy);
    }

    /// <summary>
    /// The large chat gives way to a trade, and what was begun there moves to the small field with
    /// the prefix of its channel: "Bread?" in the party page becomes "/p Bread?". During the trade
    /// the chat button opens no popup, but writing and sending still work in the strip.
    /// </summary>
    [Fact]
    public void WhoeverTradesSeesHisPanelAndStillTalks()
    {
        Enter();
        var chat = First<MiniChatPanel>().openChatButton!;
        Click(chat);
        Step(12);
        Assert.NotNull(Scenes.FindFirst<ChatPopup>());
        Assert.False(GameplayScreen.Current!.Tip.GameObject.ActiveInHierarchy);
        Click("Party");
        Step(2);
        Click(First<ChatPopup>().Page!.uiMessageField!);
        Type("Bread?");
        TalkTo("Mira", "What do you sell?");
        Assert.Null(Scenes.FindFirst<ChatPopup>());
        var strip = First<MiniChatPanel>().strip!.Get<UIChatHandler>()!;
        Assert.Equal("/p Bread?", strip.EnterChatMessage);
        // Emptied so that the next line typed is sent alone and without the prefix of the party.
        strip.EnterChatMessage = "";
        Assert.False(ControllerConsolePanel.Instance!.ActivateButton!.GameObject.ActiveInHierarchy);
        Click(chat);
        Step(12);
        Assert.Null(Scenes.FindFirst<ChatPopup>());
        Type("Two loaves");
        Press(Key.Enter);
        Step(8);
        // The result isn't needed; the lookup itself is the check that the line has been sent and
        // is shown.
        First<UIChatMessage>(line => line.Data.message == "Two loaves");
        NpcDialogPopup.Instance!.Close();
        Step(3);
        Assert.True(ControllerConsolePanel.Instance.ActivateButton.GameObject.ActiveInHierarchy);

        // What is written elsewhere isn't for the chat, and a line begun there waits.
        GenericLayoutPanel.Instance!.OpenForcePopup();
        Step(10);
        Click("Create a guild");
        var name = First<UIGuildCreate>().inputFieldGuildName!;
        // The guild's name is typed once after an empty chat line and once after a begun one.
        // Enter in the name field must send neither of them. The field keeps what the first round
        // typed, which is why only the end of its text is compared.
        foreach (var begun in new[] { "", "And a cake" })
        {
            Click(chat);
            Step(2);
            Type(begun);
            Click(name);
            Step(2);
            Type("Owls");
            Assert.EndsWith("Owls", name.text);
            Press(Key.Enter);
            Step(8);
            Assert.DoesNotContain(Scenes.FindAll<UIChatMessage>(), line => line.Data.message == begun);
        }
    }

    [Fact]
    public void AThumbWalksAndAnotherTurnsTheView()
    {
        // Set before Enter, so that the screen comes up with the controls for touch. The other
        // tests for phones keep the same order.
        InputManager.IsPhone = true;
        Enter();
        var start = Hero.EntityTransform.Position;
        var stick = First<MobileMovementJoystick>();
        // Sixty up on the stick is held for 30 steps and must carry the hero more than 1. The
        // swipe that follows has to turn the view by more than 1 while he stays within 0.5 of his
        // place, so the two areas don't take each other's input.
        Hold(stick, new Vector2(0, 60), 30);
        Assert.True(Vector3.Distance(start, Hero.EntityTransform.Position) > 1);
        start = Hero.EntityTransform.Position;
        var view = Camera.Main!.Transform.Euler.Y;
        Hold(First<MobileSwipeArea>(), new Vector2(120, 0), 5);
        Step(10);
        Assert.NotEqual(view, Camera.Main.Transform.Euler.Y, 1f);
        Assert.Equal(0, Vector3.Distance(start, Hero.EntityTransform.Position), 0.5f);
    }

    /// <summary>
    /// Dragging the stick that lies over a key aims its skill, and letting go uses it. The distance
    /// follows the drag: 16 for the thumb. The press on the keyboard afterwards lands at 8, without
    /// waiting for a place to be confirmed, and no aiming is left open.
    /// </summary>
    [Fact]
    public void AThumbAimsASkillAndLetsGoToUseIt()
    {
        InputManager.IsPhone = true;
        EnterWithArrowRain();
        var aims = new List<Vector3>();
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).onAfterUseSkillHotkey += (_, aim) => aims.Add(aim.position);
        var key = First<UICharacterHotkey>(hotkey => hotkey.hotkeyId == "8");
        Click(First<MobileInputConfig>(control => control.saveKey == "TouchMore"));
        Step(3);
        var centre = ((RectTransform)key.Transform).WorldRect.Centre;
        Assert.InRange(Vector2.Distance(centre, ((RectTransform)First<MobileInputButton>(button => button.keyName == "Attack").Transform).WorldRect.Centre), 50, 130);
        // Found by its rectangle, not by a name: the stick wanted is the one whose area contains
        // the centre of the key.
        var stick = First<MobileMovementJoystick>(found => ((RectTransform)found.Transform).WorldRect.Contains(centre));
        Hold(stick, new Vector2(0, 64), 10);
        Press(Key.Digit8); // there may be a keyboard besides
        Step(3);
        // Heights are set to 0 on both sides, so that a slope doesn't change the distance, and
        // rounding hides small differences from the ground or the animation.
        Assert.Equal([16, 8], aims.Select(aim => MathF.Round(Vector3.Distance(aim with { Y = 0 }, Hero.EntityTransform.Position with { Y = 0 }))));
        Assert.Null(UICharacterHotkeys.UsingHotkey);

        // Beside a panel all keys stand in one row, and nothing else for thumbs is there.
        GenericLayoutPanel.Instance!.OpenForcePopup();
        Step(10);
        // Rounded heights of all keys that have an id must be one single value, which is what
        // standing in one row means.
        Assert.Single(Scenes.FindAll<UICharacterHotkey>().Where(hotkey => hotkey.hotkeyId.Length > 0).Select(hotkey => MathF.Round(hotkey.Transform.Position.Y)).Distinct());
        Assert.DoesNotContain(Scenes.FindAll<MobileInputConfig>(), control => control.GameObject.ActiveInHierarchy);
    }

    [Fact]
    public void ControlsStayWhereThePlayerHasDraggedThem()
    {
        InputManager.IsPhone = true;
        Enter();
        var attack = First<MobileInputButton>(button => button.keyName == "Attack");
        var rect = (RectTransform)attack.Transform;
        var before = rect.AnchoredPosition;
        // The first round leaves by Escape and the button must be back at its old place; the
        // second one saves and it must stay where it was dragged. The unsaved round comes first,
        // because it needs the old place still to be the stored one.
        foreach (var isSaved in (bool[])[false, true])
        {
            ArrangeScreen.Find()!.Show();
            Step(2);
            // Only what can be moved is seen.
            Assert.All(Scenes.FindAll<MakesWay>().Where(part => ((RectTransform)part.Transform).WorldRect.Height > 0), part => Assert.Equal(0, part.Get<WidgetGroup>()!.Opacity));
            Hold(attack, new Vector2(-90, 60), 6);
            Assert.NotEqual(before, rect.AnchoredPosition);
            // The drag happens on the attack button itself, so while the screen is being arranged
            // the touch must not count as an attack.
            Assert.False(InputManager.GetButton("Attack"));
            if (isSaved)
                Click("Save");
            else
                Press(Key.Escape);
            Step(3);
            Assert.Equal(isSaved, before != rect.AnchoredPosition);
        }
        // The saved place would outlast this test, so the old one is written back.
        attack.Get<MobileInputConfig>()!.SavedPosition = before;
    }

    [Fact]
    public void TwoFingersThatPartComeCloser()
    {
        InputManager.IsPhone = true;
        Enter();
        var eye = Distance();
        // The fingers start 80 apart, at 600 and 680, and part by 16 a round, so they are 224
        // apart in the last round in which they touch. The eleventh round, with i at 10, lifts
        // both. The camera must then be nearer to the hero by more than 0.5.
        for (var i = 0; i <= 10; i++)
        {
            Touches.Set(0, i < 10, new Vector2(600 - 8 * i, 400));
            Touches.Set(1, i < 10, new Vector2(680 + 8 * i, 400));
            Step();
        }
        Step(20);
        Assert.True(Distance() < eye - 0.5f, $"{eye} {Distance()}");

        static float Distance() => Vector3.Distance(Camera.Main!.Transform.Position, Hero.EntityTransform.Position);
    }

    [Theory]
    [InlineData("Deer")]
    [InlineData("Camp chief")]
    public void TheMapLeadsToWhomeverItNames(string name)
    {
        Enter();
        var start = Hero.EntityTransform.Position;
        Open(Key.M);
        Click(name);
        Click("Set out");
        StepUntil(() => Vector3.Distance(start, Hero.EntityTransform.Position) > 3, "nobody goes there");
    }

    /// <summary>
    /// The friend is chosen on the map and moved 30 away only afterwards, so the way has to lead to
    /// where he is now and not to where he was when he was clicked. After he leaves the party he
    /// must vanish from the list, and the selection falls to the first kind of beast.
    /// </summary>
    [Fact]
    public void TheMapLeadsToFriendsWhereverTheyAreByNow()
    {
        Enter();
        var bob = Bring("Bob");
        // The same number in both makes them members of one party; that is what puts him on the
        // list.
        Hero.PartyId = bob.PartyId = 7;
        Open(Key.M);
        Click(First<MapEntityDetector>().GameObject.GetAllInChildren<Label>().First(label => label.Text == "Bob"));
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(0, 0, -30), Quaternion.Identity, true);
        Click("Set out");
        StepUntil(() => Vector3.Distance(bob.EntityTransform.Position, Hero.EntityTransform.Position) < 5, "nobody goes there");
        bob.PartyId = 0;
        Open(Key.M);
        Assert.DoesNotContain(First<MapEntityDetector>().GameObject.GetAllInChildren<Label>(), label => label.Text == "Bob");
        StepUntil(() => First<MapEntityDetector>().ListMonsterToggle.Values.First().IsOn, "nobody is chosen once he stands");
    }

    /// <summary>
    /// The way must end on the pier, at talking distance from the fisherman and facing him. The
    /// trip is repeated eight times from the same start, so that one lucky stop doesn't decide.
    /// </summary>
    [Fact]
    public void WhoIsSentToTheFishermanStaysOnThePier()
    {
        Enter();
        var nils = Scenes.FindAll<NpcEntity>().Single(npc => npc.Graph?.Name == "Nils").EntityTransform.Position;
        Hero.Teleport(new Vector3(108, 4.7f, 33), Quaternion.Identity, true);
        Open(Key.M);
        // The entry is matched by its place, within 1 of the person, because the list is keyed by
        // what it leads to and not by a name.
        First<MapEntityDetector>().ListNPCToggle.Single(entry => Vector3.Distance(entry.Key.position, nils) < 1).Value.IsOn = true;
        // He stops somewhere else each time.
        for (var i = 0; i < 8; i++)
        {
            Hero.Teleport(new Vector3(108, 4.7f, 33), Quaternion.Identity, true);
            First<MapEntityDetector>().OnClickTravel();
            Step(100);
            var place = Hero.EntityTransform.Position;
            Assert.True(Vector3.Distance(place, nils) is > 1.5f and < 3.5f, $"he is at {place}");
            // For directions of length 1 a product above 0.9 means that he looks at most about 26
            // degrees past the fisherman.
            Assert.True(Vector3.Dot(Hero.EntityTransform.Forward, (nils - place).Normalized()) > 0.9f, "he looks elsewhere");
        }
    }

    /// <summary>
    /// All deer but one are removed, and the last one is put 12 ahead of the hero, away from where
    /// the map has its mark for deer. Setting out must lead to the living animal instead of the
    /// mark.
    /// </summary>
    [Fact]
    public void TheMapLeadsToTheNextLivingOneOfItsKind()
    {
        Enter();
        Hero.Level = 20; // nobody has to be warned on the way
        Open(Key.M);
        Click("Deer");
        var home = First<MapEntityDetector>().TargetPositon;
        // Further from where they live than anybody would search.
        var deer = Scenes.FindAll<MonsterCharacterEntity>().Where(monster => monster.Title == "Deer")
            .OrderBy(monster => Vector3.Distance(home, monster.EntityTransform.Position)).ToArray();
        // Sorted by distance from the mark, so the range leaves out only the last one, the
        // furthest from it.
        foreach (var other in deer[..^1])
            other.Identity.NetworkDestroy();
        deer[^1].Get<MonsterActivityComponent>()!.Enabled = false; // nobody is led after one that runs off
        var (start, ahead) = Play.Lane.Find(12); // where nothing hides it
        deer[^1].Teleport(start + ahead * 12, Quaternion.Identity, true);
        Hero.Teleport(start, Quaternion.Identity, true);
        Step(5);
        Click("Set out");
        StepUntil(() => Vector3.Distance(deer[^1].EntityTransform.Position, Hero.EntityTransform.Position) < 5, "it leads past the next one");
    }

    [Fact]
    public void EscapeEndsTheAimingBeforeItOpensTheMenu()
    {
        Enter("Hunter");
        EndSafeAreas();
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).AimTigger();
        Step(2);
        Assert.True(BasePlayerCharacterController.Singleton!.IsShoulderViewEnabled);
        Press(Key.Escape);
        Step(5);
        Assert.False(BasePlayerCharacterController.Singleton!.IsShoulderViewEnabled);
        Assert.Null(Scenes.FindFirst<MainMenuPopup>());
    }

    /// <summary>
    /// Opening the bag ends an aim that is already held, and the right button can't start a new one
    /// while the bag is open. The mouse is moved first, so that the press doesn't fall where the
    /// pointer happened to be.
    /// </summary>
    [Fact]
    public void NobodyAimsWhileAPanelIsOpen()
    {
        Enter("Hunter");
        EndSafeAreas();
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.AimTigger();
        Step(2);
        Press(Key.I);
        Step(5);
        Assert.False(controller.IsShoulderViewEnabled);
        Mouse.MoveTo(new(300, 400));
        Mouse.Set(MouseButton.Right, true);
        Step(2);
        Mouse.Set(MouseButton.Right, false);
        Step(3);
        Assert.False(controller.IsShoulderViewEnabled);
    }

    /// <summary>The chat is for those who could read it.</summary>
    [Theory]
    [InlineData(GameStartType.SinglePlayer, true)]
    [InlineData(GameStartType.Host, false)]
    public void EnterOpensNoChatBehindAPanelWhereNobodyElsePlays(GameStartType type, bool isForOne)
    {
        Enter();
        Manager.startType = type;
        Press(Key.J);
        Step(20);
        Press(Key.Enter);
        Step(5);
        Assert.Equal(!isForOne, Scenes.FindAll<UIChatHandler>().Any(chat => chat.EnterChatFieldVisible));
    }

    /// <summary>Also after a press beside it, which takes the focus away.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EnterGoesOnFromTheMenuAlsoAmongFriends(bool isFocusLost)
    {
        Enter();
        Manager.startType = GameStartType.Host;
        Press(Key.Escape);
        StepUntil(() => Scenes.FindFirst<MainMenuPopup>() is not null, "no menu opens");
        Step(20);
        if (isFocusLost)
            Focus.Set(null);
        Press(Key.Enter);
        Step(20);
        Assert.Null(Scenes.FindFirst<MainMenuPopup>());
        Assert.DoesNotContain(Scenes.FindAll<UIChatHandler>(), chat => chat.EnterChatFieldVisible);
    }

    /// <summary>He may go where the camera doesn't look, so the map tells both.</summary>
    [Theory]
    [InlineData("runs back")]
    [InlineData("is led")]
    [InlineData("swims")]
    [InlineData("rides")]
    public void TheArrowIsTheHerosWayAndTheLightTheCameras(string how)
    {
        Enter();
        EndBeasts();
        if (how == "swims")
            Hero.Teleport(new Vector3(84, 0, 0), Quaternion.Identity, false);
        if (how == "rides")
        {
            var horse = Scenes.FindAll<VehicleEntity>().First(vehicle => vehicle.Name == "Bay");
            Hero.Teleport(horse.EntityTransform.Position + Vector3.UnitX, Quaternion.Identity, false);
            Step(5);
            horse.OnActivate();
        }
        Step(20);
        if (how == "runs back")
            Keyboard.Set(Key.S, true);
        else
            Errand.GoNear(new Vector3(60, 5, 60));
        Step(15);
        // The direction is measured from two positions 5 steps apart, after 15 steps in which he
        // gets going, and not read from where his body faces.
        var from = Hero.EntityTransform.Position;
        Step(5);
        var map = First<UIMinimapRenderer>(map => map.mode == UIMinimapRenderer.Mode.FollowPlayingCharacter);
        AssertPoints(Hero.EntityTransform.Position - from, map.playingCharacterMarker!);
        AssertPoints(Camera.Main!.Transform.Forward, map.GameObject.GetInChildren<SightOnMap>()!.Transform);

        // Both directions are brought into the same plane and compared by their product. At least
        // 0.98 allows about 11 degrees; the upper limit lies a little above 1 because of rounding.
        static void AssertPoints(Vector3 way, Transform sign) =>
            Assert.InRange(Vector3.Dot(MapPlane.Along(way).Normalized(), MapPlane.Across(sign.Up.X, sign.Up.Y)), 0.98f, 1.01f);
    }

    /// <summary>
    /// The label lies over water, where nobody can walk. The sign that the click sets must
    /// therefore be moved to a point that has walkable ground within 0.5.
    /// </summary>
    [Fact]
    public void WhoIsSentIntoTheLakeStopsAtItsShore()
    {
        Enter();
        Open(Key.M);
        Click(Scenes.FindAll<Label>().First(label => label.Text == "The lake"));
        Step(5);
        var place = Assert.Single(Scenes.FindAll<NavigatorObject>()).Transform.Position;
        Assert.True(Navigation.NearestPoint(place, 0.5f, out _));
    }

    /// <summary>
    /// Looking at the rewards doesn't take them: the sign still waits after it has been opened.
    /// Then the button is clicked twice in a row, and only one answer may arrive, so the second
    /// click must not send a request of its own.
    /// </summary>
    [Fact]
    public void ADoubleClickTakesTheRewardOfTheDayOnce()
    {
        Enter();
        Assert.Null(Scenes.FindFirst<DailyRewardSign>()); // there is enough to look at
        // The sign is shown only once the first day is stored and the hero has reached level 3;
        // both are set here, and the step lets the screen notice.
        Preferences.SetInt("FirstDay", 1);
        Hero.Level = 3;
        Step();
        var answers = 0;
        ClientDailyRewardActions.onResponseDailyRewardClaim += Count;
        var news = First<DailyRewardSign>().Transform.Find("Waiting")!.GameObject;
        StepUntil(() => news.ActiveSelf, "nobody hears of it");
        Click(First<DailyRewardSign>());
        Step(10);
        Assert.True(news.ActiveSelf); // he has only looked
        var take = Scenes.FindAll<Label>().First(label => label.Text == "Claim today's");
        Click(take);
        Click(take);
        Step(20);
        // Count is a local function, and the delegate made from it here equals the one that was
        // added, so it is really removed.
        ClientDailyRewardActions.onResponseDailyRewardClaim -= Count;
        Assert.Equal(1, answers);
        Assert.Equal((false, true), (news.ActiveSelf, First<DailyRewardSign>().Transform.Find("Fetched")!.GameObject.ActiveSelf));

        void Count(ResponseContext context, ResponseCode code, ClaimDailyRewardResp response) => answers++;
    }

    /// <summary>
    /// Choosing for key 8 and then for key 7 must leave only 7 marked, as there is one chooser for
    /// all of them. Opening the map closes it and clears the mark too, so no key seems to wait for
    /// a choice that can't be made any more.
    /// </summary>
    [Fact]
    public void TheMapTellsLevelsAndTakesThePlaceOfTheKeyChooser()
    {
        Enter();
        First<UICharacterHotkey>(hotkey => hotkey.hotkeyId == "8").OnClickAssign();
        First<UICharacterHotkey>(hotkey => hotkey.hotkeyId == "7").OnClickAssign();
        Step(5);
        var chooser = First<UICharacterHotkeyAssigner>();
        Assert.Equal("7", string.Join(' ', MarkedKeys()));
        Open(Key.M);
        Assert.False(chooser.IsVisible());
        Assert.Empty(MarkedKeys());
        Assert.Contains(First<MapEntityDetector>().GameObject.GetAllInChildren<Label>(), label => label.Text == "Lv: 12");

        static IEnumerable<string> MarkedKeys() =>
            Scenes.FindAll<UICharacterHotkey>().Where(hotkey => hotkey.choosingMark!.ActiveSelf).Select(hotkey => hotkey.hotkeyId);
    }

    /// <summary>
    /// The line is absent at first and comes only with level 12, so it is the level that brings it
    /// and not merely the entering of the map.
    /// </summary>
    [Fact]
    public void WhoHasGrownOutOfTheCountrysideHearsWhereToGoNext()
    {
        const string Onward = "Joss, by the lake, takes you to the highlands.";
        Enter();
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text.Contains(Onward, StringComparison.Ordinal));
        Hero.Level = 12;
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text.Contains(Onward, StringComparison.Ordinal)), "nobody tells");
    }

    /// <summary>
    /// Both calls are started without waiting and without a step between them, so the second
    /// overlaps the first. One popup and one sign may remain, and the sign must stand at the second
    /// place.
    /// </summary>
    [Fact]
    public void TwoQuickPressesOnTheMapMakeOneSign()
    {
        Enter();
        Open(Key.M);
        var (map, place) = (First<CameraMapNavigator>(), Hero.EntityTransform.Position + new Vector3(8, 0, 8));
        map.CreateNavigatorPerfab(place - Vector3.UnitX).Forget();
        map.CreateNavigatorPerfab(place).Forget();
        Step(12);
        Assert.Single(Scenes.FindAll<NavigatorPopup>());
        Assert.Equal(place, Assert.Single(Scenes.FindAll<NavigatorObject>()).Transform.Position);
        Assert.True(map.pin!.GameObject.ActiveSelf);
    }

    /// <summary>
    /// A press on a place already chosen ends the way there, but if the hero has been stopped
    /// meanwhile, the same press sends him on again. The three presses go through start, resume and
    /// end.
    /// </summary>
    [Fact]
    public void AnotherPressOnThePlaceEndsTheWayThereOrTakesItUpAgain()
    {
        Enter();
        Open(Key.M);
        var (map, place) = (First<CameraMapNavigator>(), Hero.EntityTransform.Position + new Vector3(12, 0, 12));
        Press();
        Assert.True(Errand.IsOnTheWay);
        Errand.Stop(); // as for who is stopped before wolves
        Step(5);
        Press();
        Assert.True(Errand.IsOnTheWay);
        Press();
        Assert.Empty(Scenes.FindAll<NavigatorObject>());

        // Presses on the map and not on a key, unlike the inherited method of the same name, which
        // it hides inside this test. The steps let the sign be made before anything is checked.
        void Press()
        {
            map.CreateNavigatorPerfab(place).Forget();
            Step(12);
        }
    }

    /// <summary>
    /// The second way leads to the opposite side, so the old sign would mark a place to which
    /// nobody is going.
    /// </summary>
    [Fact]
    public void TheSignOfAWayIsGoneOnceAnotherIsTaken()
    {
        Enter();
        Open(Key.M);
        First<CameraMapNavigator>().CreateNavigatorPerfab(Hero.EntityTransform.Position + new Vector3(12, 0, 12)).Forget();
        Step(12);
        Assert.Single(Scenes.FindAll<NavigatorObject>());
        Errand.GoBeside(Hero.EntityTransform.Position - new Vector3(12, 0, 12));
        Step(5);
        Assert.Empty(Scenes.FindAll<NavigatorObject>());
    }

    /// <summary>
    /// The map has two sorts of goals, an entry of the list and a pin, and whichever was pointed at
    /// last decides where "Set out" leads. The test goes from the beast to the pin, stops, takes
    /// the pin again, and finally goes back to the beast, which must remove the pin.
    /// </summary>
    [Fact]
    public void TheMapLeadsToWhatWasPointedAtLast()
    {
        Enter();
        Hero.Level = 20; // nobody has to be warned on the way
        Open(Key.M);
        Click("Deer");
        var (list, start) = (First<MapEntityDetector>(), Hero.EntityTransform.Position);
        Click(First<CameraMapNavigator>().mapImage!.GameObject.Get<Image>()!);
        Step(5);
        var pin = Assert.Single(Scenes.FindAll<NavigatorObject>());
        Assert.Null(list.toggleGroup!.FindOn());
        // He is on his way from the click.
        Click("Stop");
        Step(5);
        Assert.False(Errand.IsOnTheWay || pin.Exists());

        Click(First<CameraMapNavigator>().mapImage!.GameObject.Get<Image>()!);
        Step(5);
        pin = Assert.Single(Scenes.FindAll<NavigatorObject>());
        Hero.StopMove();
        // Puts him 8 from the pin so that he arrives soon. He was stopped first, as the click on
        // the map had already sent him off.
        Hero.Teleport(pin.Transform.Position + new Vector3(0, 0, 8), Quaternion.Identity, true);
        Step(2);
        Click("Set out");
        Assert.True(pin.Exists());
        StepUntil(() => !pin.Exists(), "he doesn't go to the pin");

        Open(Key.M);
        // With the pin reached, the entry chosen before it counts again.
        Assert.True(list.ListMonsterToggle.Single(entry => entry.Key.monster!.Title == "Deer").Value.IsOn);
        Click(First<CameraMapNavigator>().mapImage!.GameObject.Get<Image>()!);
        Step(5);
        Click("Deer");
        Click("Set out");
        Step(5);
        Assert.Empty(Scenes.FindAll<NavigatorObject>());
    }

    /// <summary>
    /// The drop belongs to Bob for a while. A pickup in passing fails in silence, one by hand is
    /// refused with a message, and the list of things on the ground doesn't offer the item either.
    /// Once the time is over, the item is offered and even a pickup in passing takes it.
    /// </summary>
    [Fact]
    public void OnlyWhoAsksByHandHearsThatItIsSomebodyElses()
    {
        Enter();
        var told = new List<UITextKeys>();
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        var bread = CharacterItem.Create(GameInstance.Items.Values.Single(item => item.Id == "Bread"));
        var drop = ItemDropEntity.Drop(Hero, RewardGivenType.KillMonster, bread, ["Bob"])!;
        Hero.CallServerPickupInPassing(drop.ObjectId);
        Step(5);
        Assert.Empty(told);
        Assert.False(drop.CanPickupActivate());
        Hero.CallServerPickup(drop.ObjectId);
        Step(5);
        // Two delegates made from the same method of the same list are equal, so this removes the
        // one added above.
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        Assert.Equal([UITextKeys.UI_ERROR_NOT_ABLE_TO_LOOT], told);
        Step(20);
        Assert.Null(Scenes.FindFirst<UIPickupItemList>());
        Step(80);
        Assert.True(drop.CanPickupActivate());
        Assert.NotNull(Scenes.FindFirst<UIPickupItemList>());
        Hero.CallServerPickupInPassing(drop.ObjectId);
        Step(5);
        Assert.False(drop.Exists());
    }

    /// <summary>
    /// A popup lies over the map, and the click on its title must not set a sign on the map behind
    /// it. After it has been cancelled, a click on the map does set one, which shows that the map
    /// was ready for clicks.
    /// </summary>
    [Fact]
    public void APressOnTheMapCountsOnlyWhereTheMapIsSeen()
    {
        Enter();
        Open(Key.M);
        UIManager.Instance!.ConfirmPopup("Leave?", "", null, null);
        Step(8);
        Click("Leave?");
        Step(5);
        Assert.Empty(Scenes.FindAll<NavigatorObject>());
        Click("Cancel");
        Step(5);
        Click(First<CameraMapNavigator>().mapImage!.GameObject.Get<Image>()!);
        Step(5);
        Assert.Single(Scenes.FindAll<NavigatorObject>());
    }

    /// <summary>Where the quest at the pier has its pin there is only water.</summary>
    [Fact]
    public void APressOnAPinInTheWaterEndsTheHuntAndLeadsToTheShore()
    {
        Enter("Hunter");
        Hero.Teleport(new Vector3(30, 8, 130), Quaternion.Identity, false);
        Step(20);
        foreach (var hunter in Scenes.FindAll<MonsterCharacterEntity>().Where(beast => beast.Characteristic == MonsterCharacteristic.Aggressive))
            hunter.GameObject.Destroy(); // whoever is attacked stops on his way
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        // The hunt is started so that the press on the map has something to end; the wait makes
        // sure that he has really chosen a beast before the map is opened.
        controller.SetAutoCombat(true, UIAutoCombatManager.Instance!.ToggleAutoCombat);
        StepUntil(() => controller.SelectedGameEntity is MonsterCharacterEntity, "no hunt", 60);
        Open(Key.M);
        // The vertical value is counted from the opposite edge, so it is taken from the height of
        // the screen.
        Mouse.MoveTo(new Vector2(585, Screen.Height - 412));
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step(5);
        Assert.False(controller.AutoCombat);
        var place = Assert.Single(Scenes.FindAll<NavigatorObject>()).Transform.Position;
        var distance = Vector3.Distance(place, Hero.EntityTransform.Position);
        StepUntil(() => Vector3.Distance(place, Hero.EntityTransform.Position) < distance - 30, "he doesn't go there", 60); // by road, which begins the other way
    }

    /// <summary>
    /// Two reasons for resting are told apart. Without a fitting tool the hero is told that he has
    /// none; with a pickaxe in hand, in a wood where nothing needs one, he is told to take another.
    /// </summary>
    [Fact]
    public void WhoGathersWithoutTheRightToolIsToldWhy()
    {
        Enter("Hunter");
        Hero.Teleport(new Vector3(54, 8, 118), Quaternion.Identity, false); // a wood
        // Whatever a pickaxe could work on is removed, since he would otherwise go there as soon
        // as he has one and never give the second reason.
        foreach (var rock in Scenes.FindAll<HarvestableEntity>()
            .Where(found => found.harvestable!.harvestEffectivenesses.Any(tool => tool.weaponType?.Id == "PickaxeType")))
            rock.GameObject.Destroy();
        foreach (var drop in Scenes.FindAll<ItemDropEntity>())
            drop.GameObject.Destroy();
        Step(20);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.SetAutoHarvest(true);
        StepUntil(() => controller.RestReason == RestReason.NoTool, "he isn't told to take a tool");
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items.Values.Single(item => item.Id == "Pickaxe")));
        // The item is looked up by its place in the bag right before use, as the call wants an
        // index. The assertion stops the test here if he can't hold it, which would otherwise look
        // like a wrong reason below.
        Assert.True(Hero.EquipWeapon(Hero.IndexOfNonEquipItem(BaseGameData.MakeDataId("Pickaxe")), 0, false, out _));
        StepUntil(() => controller.RestReason == RestReason.OtherTool, "he is still told to take a tool");
    }

    /// <summary>
    /// Two potions are dropped as one stack, the last argument of Create being the amount. One
    /// click has to take the whole stack, so the count rises by 2 and the list disappears.
    /// </summary>
    [Fact]
    public void WhatLiesNearIsTakenByAClick()
    {
        Enter();
        var potion = GameInstance.Items.Values.Single(item => item.Id == "HealthPotion");
        var before = Hero.CountNonEquipItems(potion.DataId);
        ItemDropEntity.Drop(
            GameInstance.Singleton.itemDropEntityPrefab, Hero.EntityTransform.Position, RewardGivenType.None, CharacterItem.Create(potion, 1, 2), 60);
        StepUntil(() => Scenes.FindFirst<UIPickupItemList>() is { LoadedList.Count: 1 }, "nothing is shown");
        Step(5); // the hint beside it moves it aside
        Click(First<UIPickupItemList>().GameObject.GetInChildren<UICharacterItem>()!);
        StepUntil(() => Scenes.FindFirst<UIPickupItemList>() is null, "it still lies there");
        Assert.Equal(before + 2, Hero.CountNonEquipItems(potion.DataId));
    }

    /// <summary>
    /// Selects a beast, then nobody, then another. The second beast matters because the panel has
    /// been hidden in between: name and gauge must be fully opaque again and show the new one, with
    /// its life at 1.
    /// </summary>
    [Fact]
    public void WhoeverIsSelectedHasANameAndHisLife()
    {
        Enter();
        var target = First<UISceneGameplay>().uiTargetCharacter!;
        var beasts = Scenes.FindAll<BaseMonsterCharacterEntity>();
        foreach (var beast in (BaseMonsterCharacterEntity?[])[beasts[0], null, beasts[1]])
        {
            BaseUISceneGameplay.Singleton!.SetTargetEntity(beast);
            Assert.Equal(beast is not null, target.GameObject.ActiveInHierarchy);
            if (beast is null)
                continue;
            Assert.Equal((beast.Title, 1), (target.uiTextTitle!.text, target.uiGageHp.imageGage!.Fill));
            Assert.Equal((1, 1), (target.uiTextTitle.color.A, target.uiGageHp.imageGage.Colour.A));
        }
    }

    /// <summary>
    /// The menu is opened and then hidden from within, without closing the popup around it. The
    /// popup has to go as well, and no navigation setup may stay enabled, as it was empty to begin
    /// with.
    /// </summary>
    [Fact]
    public void TheMenuOfAnotherPlayerLeavesNothingOpenBehindIt()
    {
        Enter();
        Assert.Empty(UISendNavigationSetup.EnabledComponents);
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(Hero);
        StepUntil(() => PlayerActivateMenuPopup.Instance is { UIPlayerActivateMenu.GameObject.ActiveInHierarchy: true }, "no menu");
        PlayerActivateMenuPopup.Instance!.UIPlayerActivateMenu.Hide();
        Step(3);
        Assert.Null(PlayerActivateMenuPopup.Instance);
        Assert.Empty(UISendNavigationSetup.EnabledComponents);
    }

    /// <summary>
    /// The same warning has two causes. First 400 stacks of 50 logs are too heavy, then 41 single
    /// logs are too many entries with little weight, and the text must change with the cause. An
    /// empty bag ends it.
    /// </summary>
    [Fact]
    public void WhoeverCarriesTooMuchIsTold()
    {
        Enter();
        var warning = First<UIWarningManager>().uiElementOverweight!;
        Assert.False(warning.ActiveInHierarchy);
        var log = GameInstance.Items.Values.Single(item => item.Id == "Log");
        Hero.NonEquipItems = [.. Enumerable.Range(0, 400).Select(_ => CharacterItem.Create(log, 1, 50))];
        StepUntil(() => warning.ActiveInHierarchy, "nobody says so");
        Assert.Equal("Carrying too much to run", warning.GetInChildren<Label>()!.Text);
        Hero.NonEquipItems = [.. Enumerable.Range(0, 41).Select(_ => CharacterItem.Create(log))];
        StepUntil(() => warning.GetInChildren<Label>()!.Text == "Too many things in the bag to run", "he looks for something heavy");
        Hero.NonEquipItems = [];
        StepUntil(() => !warning.ActiveInHierarchy, "it is still said");
    }

    /// <summary>
    /// The warning goes through three stages: few arrows at 12, none at all, and none of the kind
    /// in use although 50 of another kind are in the bag. The last names the missing kind, so that
    /// the player knows why those he has don't help.
    /// </summary>
    [Fact]
    public void AnArcherIsToldBeforeHisArrowsAreGone()
    {
        Enter("Hunter");
        var warning = First<UIWarningManager>().uiElementAmmo!;
        Step(30);
        Assert.False(warning.ActiveInHierarchy);
        var arrow = Hero.NonEquipItems.First(item => item.GetItem()?.Id == "Arrow");
        Hero.NonEquipItems = [CharacterItem.Create(arrow.GetItem()!, 1, 12)];
        StepUntil(() => warning.ActiveInHierarchy, "nobody says so");
        Assert.Equal("Few arrows left", warning.GetInChildren<Label>()!.Text);
        Hero.NonEquipItems = [];
        StepUntil(() => warning.GetInChildren<Label>()!.Text == "No arrows left. Mira sells some.", "he believes in some more");
        StepUntil(() => Scenes.FindAll<Prompt>().Any(hint => hint.IsSeen && hint.GameObject.GetInChildren<Label>()?.Text == "No arrows left. Mira sells some."), "it is soon forgotten");
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("SteelArrow")], 1, 50)];
        StepUntil(() => warning.GetInChildren<Label>()!.Text == "None left: Arrow. Mira sells some.", "he wonders about those in his bag");
    }

    /// <summary>
    /// The camera is turned to 90, which is along the positive X axis, and the roll has to follow
    /// it: more than 3 along X and less than 1 to either side. Stamina must fall too, so that a
    /// mere push doesn't count as a roll.
    /// </summary>
    [Fact]
    public void ARollOnAHotkeyLeadsAheadOfTheCamera()
    {
        Enter("Guardian"); // an archer would leave whatever game he sees
        Hero.Teleport(new Vector3(85, 5.5f, 97), Quaternion.Identity, false);
        Hero.CallServerAssignHotkey("5", HotkeyType.Skill, "DodgeRoll");
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).FollowCamera!.yRotation = 90;
        Step(20);
        var (from, stamina) = (Hero.EntityTransform.Position, Hero.CurrentStamina);
        Press(Key.Digit5);
        Step(40);
        var way = Hero.EntityTransform.Position - from;
        Assert.True(way.X > 3 && MathF.Abs(way.Z) < 1 && Hero.CurrentStamina < stamina, $"{way} {Hero.CurrentStamina}");
    }

    /// <summary>
    /// The hero stands 5 in front of the person and 1.5 to the side, so he doesn't cover him. The
    /// camera is turned to the person's own angle plus 180 and so looks him in the face. The name's
    /// position is turned into a point on the screen, and a click there must select the person
    /// himself.
    /// </summary>
    [Fact]
    public void AClickOnANameIsOneOnWhoeverBearsIt()
    {
        Enter();
        var person = Scenes.FindAll<NpcEntity>().First(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Odo");
        Hero.Teleport(person.EntityTransform.Position + person.EntityTransform.Forward * 5 + person.EntityTransform.Right * 1.5f, Quaternion.Identity, false);
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.FollowCamera!.yRotation = person.EntityTransform.Euler.Y + 180;
        Step(60);
        var pixel = Camera.Main!.WorldToScreen(person.GameObject.GetInChildren<NameInWorld>()!.Transform.Position);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        Step();
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step();
        Assert.Same(person, controller.TargetGameEntity);
    }

    /// <summary>
    /// Messages of refusal have their place in the middle of the free screen, centred at 640
    /// whether the text is short or long. Beside the bag and on a talk they share another centre,
    /// and on a talk they lie at most 16 below its upper edge.
    /// </summary>
    [Fact]
    public void WhatIsRefusedIsToldBelowPanelsAndOnATalk()
    {
        Enter();
        var free = Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD);
        Assert.InRange(free.Y, 80, 130);
        Assert.Equal(640, free.Centre.X, 1f);
        Assert.Equal(640, Refuse(UITextKeys.UI_ERROR_OTHER_GUILD_MEMBER_ACCESSING_STORAGE).Centre.X, 1f);
        Open(Key.I);
        var besideBag = Refuse(UITextKeys.UI_ERROR_NO_AMMO);
        Press(Key.I);
        TalkTo("Rhea");
        var onTalk = Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD);
        Assert.Equal(besideBag.Centre.X, onTalk.Centre.X, 1f);
        Assert.InRange(onTalk.Y - TalkPlace.Top, 0, 16);

        // Sends two messages and returns the rectangle of the newest line. Two are sent because
        // their number is part of the check: with a panel open only one line may remain. The line
        // must not lie under a panel in either case.
        Rectangle Refuse(UITextKeys why)
        {
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
            ClientGenericActions.ClientReceiveGameMessage(why);
            Step(20);
            var lines = First<RefusalPlace>().Transform.Children.Where(line => line.GameObject.ActiveSelf).ToArray();
            var place = ((RectTransform)lines[^1]).WorldRect;
            Assert.False(PanelAccess.IsAnyOver(place));
            Assert.True(PanelAccess.IsNoneOpen || lines.Length == 1);
            return place;
        }
    }

    /// <summary>
    /// Messages from the fight are removed when the hero dies. One that comes later, when the
    /// dialog is up, must not cover anything that keeps its place free there, even if that thing is
    /// hidden at the moment.
    /// </summary>
    [Fact]
    public void WhatWasToldInAFightEndsWithTheHeroAndWhatIsToldThenLeavesTheWaysBackFree()
    {
        Enter();
        foreach (var why in new[] { UITextKeys.UI_ERROR_SKILL_WAS_INTERRUPTED, UITextKeys.UI_ERROR_NO_AMMO })
            ClientGenericActions.ClientReceiveGameMessage(why);
        Step(2);
        Hero.CurrentHp = 0;
        Hero.ValidateRecovery(Hero.GetInfo());
        Step(2);
        Assert.Equal(0, First<RefusalPlace>().Transform.ChildCount);
        Step(100);
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD);
        Step(10);
        Assert.False(CoversNames.IsAnyOver(((RectTransform)Assert.Single(First<RefusalPlace>().Transform.Children)).WorldRect, exceptHidden: true));
    }

    /// <summary>
    /// Reads the button that offers a talk and the title on the map in one language, changes the
    /// language and reads both again. The hero stays beside the same person all the time, so the
    /// texts have to be renewed while they are in use.
    /// </summary>
    [Fact]
    public void WhoeverIsNamedOnTheScreenIsNamedAnewInAnotherLanguage()
    {
        Enter();
        var npc = Scenes.FindAll<NpcEntity>().First(npc => npc.Identity.IsSpawned);
        Hero.Teleport(npc.EntityTransform.Position + npc.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        Open(Key.M);
        Assert.Equal(("Talk to", "Chicken"), Read());
        Press(Key.M);
        // The two managers are told separately, since each keeps a language of its own.
        LanguageManager.ChangeLanguage("VIET");
        LocalizeManager.Instance.SetLanguage(ELanguage.VN);
        Open(Key.M);
        Assert.Equal(("Nói chuyện với", "Gà"), Read());

        (string, string) Read() => (
            ControllerConsolePanel.Instance!.ActivateButton!.GameObject.GetAllInChildren<Label>(true)
                .First(label => label.Text.EndsWith(npc.Title, StringComparison.Ordinal)).Text[..^npc.Title.Length].Trim(),
            First<MapEntityDetector>().title!.text);
    }

    /// <summary>
    /// The hero is led towards a wolf but has to stop outside its sight: no nearer than its visual
    /// range and no further than 24. Other beasts are removed and the wolf is halted, so that
    /// nothing else can end his walk.
    /// </summary>
    [Fact]
    public void TheWayToBeastsThatAttackEndsBeforeThem()
    {
        Enter("Hunter");
        Hero.Teleport(new Vector3(85, 5.5f, 97), Quaternion.Identity, false);
        MonsterCharacterEntity? wolf = null;
        StepUntil(() => (wolf = Scenes.FindAll<MonsterCharacterEntity>().FirstOrDefault(found => found.Title == "Wolf")) is not null, "no wolf lives here");
        // Copied to an array first, because destroying them changes what the scene would list.
        foreach (var other in Scenes.FindAll<MonsterCharacterEntity>().Where(found => found != wolf).ToArray())
            other.NetworkDestroy();
        wolf!.Get<MonsterActivityComponent>()!.IsEnabled = false;
        wolf.StopMove();
        Step(20);
        Open(Key.M);
        var map = First<MapEntityDetector>();
        map.ListMonsterToggle.Single(entry => entry.Key.monster == wolf.CharacterDatabase).Value.IsOn = true;
        map.travelButton!.Get<Button>()!.Press();
        Step(20);
        // He must be seen walking first. Otherwise the wait for the end of the movement would be
        // over before it began.
        Assert.True((Hero.MovementState & MovementState.Forward) != 0);
        StepUntil(() => (Hero.MovementState & MovementState.Forward) == 0, "it never ends", 60);
        var sight = wolf.CharacterDatabase.VisualRange;
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, wolf.EntityTransform.Position), sight, 24);
    }

    /// <summary>A fight ends there without any other reason.</summary>
    [Fact]
    public void WhoeverComesToSafeGroundIsToldSoOnce()
    {
        Enter();
        var (home, outside) = (Hero.EntityTransform.Position, new Vector3(60, 5, 60));
        Assert.Empty(Told());
        GoTo(outside);
        GoTo(home);
        Assert.Single(Told());
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CHARACTER_IS_IN_SAFE_AREA);
        GoTo(outside);
        Assert.Empty(Told()); // where it isn't true any more
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "Character is in safe area");
        GoTo(home);
        Assert.Empty(Told()); // he has just heard it

        void GoTo(Vector3 place)
        {
            Hero.Teleport(place, Quaternion.Identity, true);
            Step(15);
        }

        static Label[] Told() => Array.FindAll(Scenes.FindAll<Label>(), label => label.Text == LocalizeManager.Instance.GetText("TEXT_SAFE_HERE"));
    }

    /// <summary>
    /// Presses the left button on a widget, drags by the given vector and lets go. The vector is
    /// reached within five rounds, a fifth at a time, and then held for the remaining ones; with
    /// fewer than 5 frames it is never reached in full. The centre is read anew each round, so for
    /// a widget that follows the pointer the goal moves on with it.
    /// </summary>
    private static void Hold(Component widget, Vector2 move, int frames)
    {
        MoveTo(widget);
        Mouse.Set(MouseButton.Left, true);
        Step();
        for (var i = 0; i < frames; i++)
        {
            Mouse.MoveTo(((RectTransform)widget.Transform).WorldRect.Centre + move * Math.Min(1, (i + 1) / 5f));
            Step();
        }
        Mouse.Set(MouseButton.Left, false);
        Step(2);
    }

    /// <summary>
    /// Presses the key and leaves time for the panel to come up, so that its widgets can be looked
    /// up and clicked afterwards. It doesn't check that anything has opened.
    /// </summary>
    private static void Open(Key key)
    {
        Press(key);
        Step(12);
    }

    /// <summary>
    /// Gives the first slot of the open bag whose item fits. Empty slots are left out before the
    /// condition is asked, which is why callers may use the item without a check for null. If
    /// nothing fits, First throws and the test ends there.
    /// </summary>
    private static UICharacterItem Slot(Func<CharacterItem, bool> fits) =>
        Bag.GameObject.GetAllInChildren<UICharacterItem>().First(slot => slot.CharacterItem.GetItem() is not null && fits(slot.CharacterItem));
}
