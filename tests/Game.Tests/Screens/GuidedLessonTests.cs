/*
 * Starts a hero in the middle of the lessons, plays on by clicking what is lit, and checks that he
 * is led on, let go or left alone. Begin writes the progress of main and side lessons into the
 * preferences and then enters the world, so the lessons wake up in the wanted state. Make hands
 * over an item as if it had been crafted. Follow presses through speech and lit buttons until a
 * condition holds, and AssertLed builds on it for a hero who opened the character's popup himself.
 */
using Brevant;
using Engine.Devices;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

/// <summary>Lessons that point at the button of the character's popup, which also closes it.</summary>
public class GuidedLessonTests : ScreenTest
{
    /// <summary>
    /// Asked anew at each use, because it changes while the lessons run. It needs the main manager,
    /// for which Begin waits.
    /// </summary>
    private static SaveTutorial Progress => TutorialManager.Instance.MainTutorialManager!.GetCurrentSave();

    [Theory]
    [InlineData(TutorialType.CreateSpearTutorial, "FirstSpear", "wooden_spear", CreateSpearTutorialState.EquipSpear)]
    [InlineData(TutorialType.CookingMealTutorial, "WellDone", "roasted_chicken", CookingTutorialState.TryEating)]
    [InlineData(TutorialType.BoilWaterTutoriaTutoriall, "ClearWater", "water_bottle", BoilWaterTutorialState.TryDrinkWater)]
    [InlineData(TutorialType.UpStatTutorialTutorial, null, null, UpStatTutorialState.OpenInventory)]
    [InlineData(TutorialType.CreateArmorTutorial, "GrassCoat", "basic_armor", CreateArmorTutorialState.EquipArmor)]
    [InlineData(TutorialType.UpSkillTutorial, null, null, UpSkillTutorialState.OpenInventory)]
    [InlineData(TutorialType.CutTreeTutorial, "FirstTree", "StoneAxe", CutTreeTutorialState.ShowNavigatorTree)]
    [InlineData(TutorialType.MiningTutorial, "FirstBoulder", "StonePickaxe", MiningTutorialState.ShowNavigatorRock)]
    public void WhoHasOpenedThePanelHimselfAndClosesItWithTheLitButtonIsLedOn(TutorialType lesson, string? quest, string? itemId, Enum state)
    {
        // The lesson before this one is saved as finished, which makes this one the next; that
        // relies on the order of the enum. The state belongs to a different enum for each lesson,
        // so it arrives as Enum and is turned into its number.
        Begin(lesson - 1, Convert.ToInt32(state), "[0,1,2,3,4,5,6]", quest is null ? [] : [new() { dataId = BaseGameData.MakeDataId(quest) }]);
        if (itemId is not null)
            Make(itemId);
        Hero.CurrentWater = 50; // else nobody is asked to drink
        // Led far enough means that the lesson is finished or that the item is in his right hand.
        AssertLed(() => Progress.TutorialTypeFinish == lesson || Hero.EquipWeapons.rightHand.GetItem()?.Id == itemId);
    }

    [Theory]
    [InlineData(TutorialType.CreateSpearTutorial, "FirstSpear", "wooden_spear", CreateSpearTutorialState.EquipSpear, Key.S)]
    [InlineData(TutorialType.CookingMealTutorial, "WellDone", "roasted_chicken", CookingTutorialState.TryEating, Key.Escape)]
    [InlineData(TutorialType.UpStatTutorialTutorial, null, null, UpStatTutorialState.OpenInventory, Key.S)]
    [InlineData(TutorialType.CutTreeTutorial, "FirstTree", "StoneAxe", CutTreeTutorialState.ShowNavigatorTree, Key.Escape)]
    [InlineData(TutorialType.LearnAboutAutoCombat, null, null, LearnAboutAutoCombatState.FocusAutoCombatButton, Key.S)]
    public void WhoeverTurnsAwayFromWhatIsShownIsFreeAndNotShownItAgain(TutorialType lesson, string? quest, string? itemId, Enum state, Key key)
    {
        Begin(lesson - 1, Convert.ToInt32(state), "[0,1,2,3,4,5,6]", quest is null ? [] : [new() { dataId = BaseGameData.MakeDataId(quest) }]);
        if (itemId is not null)
            Make(itemId);
        // Plays up to the moment when something is lit, which is where he turns away.
        Follow(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null);
        Step(3);
        // A key that doesn't free him: it has to bring up the reason, and soon.
        Press(Key.E);
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == "The lesson waits for a click here"), "nobody says why that does nothing", 2);
        var place = Hero.EntityTransform.Position;
        Keyboard.Set(key, true);
        Step(20);
        Keyboard.Set(key, false);
        // Both sides are truth values: S must carry him more than 0.5 away, while Escape must
        // leave him where he is.
        Assert.Equal(key == Key.S, Vector3.Distance(place, Hero.EntityTransform.Position) > 0.5f);
        // Escape frees him and is used up by that, so it may not open the main menu as well.
        Assert.Null(Scenes.FindFirst<MainMenuPopup>());
        // Asked every second step over 200 steps, so a light that comes back for a moment is
        // caught too.
        for (var i = 0; i < 100; i++)
        {
            Assert.Equal((false, null), (TutorialManager.Instance.Panel!.IsHeld, Scenes.FindFirst<UIFocusSystemPanel>()));
            Step(2);
        }
    }

    [Theory]
    [InlineData(TutorialType.UpStatTutorialTutorial, "LongGrass", "[0,1,2,3,4,5,6]")]
    [InlineData(TutorialType.BoilWaterTutoriaTutoriall, "GrassForAPouch", "[0,1,2,3,6]")]
    public void WhoGrowsWithoutDoingItHearsOfOtherThingsAndMayStillDoIt(TutorialType finished, string quest, string played)
    {
        Begin(finished, -1, played, []);
        // This condition also acts: when the pouch lesson points at the fire and nobody speaks, it
        // uses the fire itself. It holds once he has the quest, the navigator is shown and the
        // talk is over.
        LessonTests.Follow(() =>
        {
            if (CraftPopup.Instance is null && quest == "GrassForAPouch" && Scenes.FindFirst<NavigatorPopup>() is not null
                && Scenes.FindFirst<DialogueSystemPopup>() is null && !Hero.Quests.Any(IsIt))
                LessonTests.UseFire();
            return Hero.Quests.Any(IsIt) && Scenes.FindFirst<NavigatorPopup>() is not null && Scenes.FindFirst<DialogueSystemPopup>() is null;
        });
        CraftPopup.Instance?.Close();
        // Two levels at once, without doing what the quest asks, so that the lessons have a reason
        // to go on to something else.
        Hero.Level += 2;
        // Waits until the lessons teach again, another quest has joined and the old one counts as
        // left behind. Single also demands that he still has the old one exactly once.
        LessonTests.Follow(() => TutorialManager.Instance.MainTutorialManager!.IsTeaching && !Hero.Quests.All(IsIt)
            && TutorialManager.Instance.IsLeftBehind(Hero.Quests.Single(IsIt).GetQuest()));
        Assert.False(Hero.Quests.Single(IsIt).isComplete);
        // A second manager reads the saved progress anew. It must be past the finished lesson; the
        // pouch quest is exempt from that.
        var next = new MainTutorialManager(TutorialManager.Instance.Panel!);
        next.Initialized(); // as on another map
        Assert.True(next.CurrentTutorial > finished || quest == "GrassForAPouch");

        bool IsIt(CharacterQuest entry) => entry.GetQuest()!.Id == quest;
    }

    [Fact]
    public void WhoTurnsAwayAtTheFireCanMakeSomethingElseThere()
    {
        Begin(TutorialType.MiningTutorial, (int)CreateKnifeTutorialState.ShowNavigatorCraftTableCreate,
            "[0,1,2,3,4,5,6]", [new() { dataId = BaseGameData.MakeDataId("FirstKnife") }]);
        Follow(() => Scenes.FindFirst<NavigatorPopup>() is not null);
        LessonTests.UseFire();
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null, "nothing is pointed at");
        // Escape takes away the light and frees him, but the window of the fire must stay open for
        // him to make something else.
        Press(Key.Escape);
        Step(100);
        Assert.NotNull(CraftPopup.Instance);
        Assert.Equal((false, null), (TutorialManager.Instance.Panel!.IsHeld, Scenes.FindFirst<UIFocusSystemPanel>()));
    }

    [Fact]
    public void WhoWasKilledWithHisFirstSpearInHandIsNotSentIntoHisBagForIt()
    {
        // The quest is saved as complete while the lesson still stands at the point where the
        // spear is to be taken in hand.
        Begin(TutorialType.CollectWoodTutorial, (int)CreateSpearTutorialState.EquipSpear,
            "[0,1,2,3,4,5,6]", [new() { dataId = BaseGameData.MakeDataId("FirstSpear"), isComplete = true }]);
        Hero.EquipWeapons = new EquipWeapons { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("wooden_spear")]) };
        // Looks after each step, at most 400 of them, so that even a short light or word fails.
        // The lesson has to finish by itself.
        for (var i = 0; i < 400 && Progress.TutorialTypeFinish != TutorialType.CreateSpearTutorial; i++)
        {
            Step();
            Assert.Null(Scenes.FindFirst<UIFocusSystemPanel>());
            Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        }
        Assert.Equal(TutorialType.CreateSpearTutorial, Progress.TutorialTypeFinish);
    }

    [Fact]
    public void SoIsWhoTakesHisSwordAgainstWolves()
    {
        Begin(TutorialType.CreateKnifeTutorial, (int)KillWolfTutorialState.ShowNavigatorWolf,
            "[0,1,2,3,4,5,6]", [new() { dataId = BaseGameData.MakeDataId("ThreeWolves") }]);
        // Taken before the hand gets the pickaxe, because afterwards the sword would be nowhere to
        // be found. It then goes into the bag, from where he must be led to it.
        var sword = Hero.EquipWeapons.rightHand;
        Hero.EquipWeapons = new EquipWeapons { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("StonePickaxe")]) };
        Hero.IncreaseItems(sword);
        AssertLed(() => Hero.EquipWeapons.rightHand.dataId == sword.dataId);
    }

    [Theory]
    [InlineData(TutorialType.CreateKnifeTutorial, "ThreeWolves")]
    [InlineData(TutorialType.KillWolfTutorial, "TheBear")]
    public void NobodyIsSentToBeastsWithAPickaxeWhileHisSwordHangsAtHisSide(TutorialType finished, string quest)
    {
        Begin(finished, (int)KillWolfTutorialState.ShowNavigatorWolf, "[0,1,2,3,4,5,6]", [new() { dataId = BaseGameData.MakeDataId(quest) }]);
        var sword = Hero.EquipWeapons;
        // The pickaxe is in the first set and the sword in the second, so the sword can be drawn
        // without a way through the bag.
        Hero.SelectableWeaponSets = [new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("StonePickaxe")]) }, sword];
        Follow(() => Hero.EquipWeapons.rightHand.dataId == sword.rightHand.dataId);
        Step(20);
        // The sword is back in his hand, and nothing may hold him after that.
        Assert.False(TutorialManager.Instance.Panel!.IsHeld);
    }

    [Theory]
    [InlineData("Map00_Zerezo_Country_Side_MapInfo")]
    [InlineData("Map01_New_Dawn_MapInfo")]
    public void SoIsWhoHasMadeHisFirstPouchAtTheFireOfAVillage(string map)
    {
        Begin(TutorialType.LearnAboutAutoCombat, -1, "[0,1,2,3,4,6]",
            [new() { dataId = BaseGameData.MakeDataId("GrassForAPouch"), isComplete = true }, new() { dataId = BaseGameData.MakeDataId("APouch") }], map);
        // The lesson leads him on at a fire, so he is put beside the nearest one of this map
        // before the pouch is made.
        StandBefore("Campfire");
        Make("bag_basic_pouch");
        // Led to the end when no pouch is left in the bag, that is, when he has put it to use.
        AssertLed(() => Hero.CountNonEquipItems("bag_basic_pouch") == 0);
    }

    [Fact]
    public void WhoLeftBeforeHeWasShownHisAxeIsShownBeforeHisTree()
    {
        Begin(TutorialType.CreateAxeTutorial, (int)CutTreeTutorialState.ShowNavigatorTree,
            "[0,1,2,3,4,5,6]", [new() { dataId = BaseGameData.MakeDataId("FirstTree") }]);
        var axe = GameInstance.Items[BaseGameData.MakeDataId("StoneAxe")];
        Hero.IncreaseItems(CharacterItem.Create(axe));
        // Put 40 away from where he stood, so that the long wait below passes on his way and not
        // before the tree.
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 3, 40), Quaternion.Identity, true);
        Step(400);
        Assert.Null(Scenes.FindFirst<UIFocusSystemPanel>()); // on his way he is left alone
        EndBeasts(); // in a fight, too, he is left alone
        StandBefore("Oak_Tree_interact");
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null, "nobody shows him his axe");
        Follow(() => Hero.EquipWeapons.rightHand.dataId == axe.DataId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoGreetsHisGuideByHimselfIsLedOnInTheirTalk(bool isByNumber)
    {
        Begin(TutorialType.KillBearTutorial, (int)NewMapTutorialState.ShowNavigatorNPCWarp,
            "[0,1,2,3,4,5,6]", [new() { dataId = BaseGameData.MakeDataId("OverTheMountains") }]);
        Follow(() => Scenes.FindFirst<NavigatorObject>() is not null);
        // He walks up by himself instead of following the navigator, and the lesson has to join
        // the talk that is already open.
        TalkTo("Joss");
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null, "he is left to himself");
        Assert.NotNull(NpcDialogPopup.Instance);
        if (isByNumber)
        {
            // Waits until the light rests on an answer of the talk and the guide's own words are
            // over, since only then does a number choose it.
            Follow(() => Scenes.FindFirst<FocusSystem>()?.Target?.GameObject.Get<UINpcDialogMenu>() is not null && Scenes.FindFirst<DialogueSystemPopup>() is null);
            Step(10);
            var answer = First<FocusSystem>().Target!;
            // Counts on from the key for 0, so answer 2 is taken with Digit2. The target is kept
            // beforehand, because the press must move the light elsewhere.
            Press(Key.Digit0 + answer.GameObject.Get<UINpcDialogMenu>()!.Number);
            Step(5);
            Assert.NotEqual(answer, First<FocusSystem>().Target);
        }
        Follow(() => Hero.Quests[0].isComplete);
    }

    [Fact]
    public void WhatWasSoldBeforeItWasHandedInIsMadeAgain()
    {
        Begin(TutorialType.MiningTutorial, (int)CreateKnifeTutorialState.ShowNavigatorCraftTableCreate,
            "[0,1,2,3,4,5,6]", [new() { dataId = BaseGameData.MakeDataId("FirstKnife") }]);
        Follow(() => Scenes.FindFirst<NavigatorPopup>() is not null);
        var knife = GameInstance.Items[BaseGameData.MakeDataId("StoneKnife")];
        // At 20 steps a second, he has the knife for 0.9 seconds, less than the second it takes
        // until the quest is taken. The pause grows from 30 to 45 steps, so each round meets the
        // look of each second at another point.
        for (var i = 0; i < 4; i++) // somebody looks each second, and takes the quest a second later
        {
            Hero.IncreaseItems(CharacterItem.Create(knife));
            Step(18);
            Hero.DecreaseItems(knife.DataId, 1);
            Step(30 + 5 * i);
        }
        // Neither the lesson nor the quest may have ended, although the knife was seen in between.
        // A new one must then still lead to the end.
        Assert.Equal((TutorialType.MiningTutorial, false), (Progress.TutorialTypeFinish, Hero.Quests[0].isComplete));
        Make("StoneKnife");
        Follow(() => Hero.Quests[0].isComplete && Progress.TutorialTypeFinish == TutorialType.CreateKnifeTutorial);
    }

    [Fact]
    public void NobodyStaysInTheDarkWhenNothingFollowsHisPress()
    {
        Enter();
        // Finish steps until the dialog is there. The light can then be set up directly, without a
        // lesson behind it.
        var focus = Finish(UIManager.Instance!.CreateDialog<UIFocusSystemPanel>())!.FocusSystem;
        var lost = 0;
        focus.SetCallbackOnLost(() => lost++);
        // What follows a press is left empty here, so the focus has to find out by itself that
        // nothing comes.
        focus.WaituntilClickFocusTranform(GenericLayoutPanel.Instance!.StorageButton!.Transform, EShapeType.RECT, () => { });
        Step(200);
        Assert.Equal(0, lost); // he may take his time
        Click(focus.buttonTutorial);
        Step(60); // 3 seconds: a server may have to answer
        Assert.Equal(0, lost);
        // Together 90 steps or 4.5 seconds after the click: he is freed after the third second and
        // by then, and told of it just once.
        Step(30);
        Assert.Equal(1, lost);
    }

    /// <summary>
    /// Of the signs with this name it takes the one nearest to him, and sets him 2 beside it and 1
    /// above the ground of the sign.
    /// </summary>
    private static void StandBefore(string sign)
    {
        var place = Scenes.FindAll<NavigatorTracking>().Where(found => found.gameObjectName == sign).Select(found => found.Transform.Position)
            .MinBy(place => Vector3.Distance(place, Hero.EntityTransform.Position));
        Hero.Teleport(place + new Vector3(2, 1, 0), Quaternion.Identity, true);
        Step(20);
    }

    /// <summary>
    /// The name in the saved progress must be the character's, since progress is kept by name. Both
    /// preferences are written before the world is entered, because the lessons read them when they
    /// start. Without a map, the character stays where NewCharacter put him; with one, he begins at
    /// its starting place. It returns once the main manager exists.
    /// </summary>
    private void Begin(TutorialType finished, int state, string played, List<CharacterQuest> quests, string? map = null)
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey, Json.ToJson(new[]
        {
            new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = finished, TutorialPocess = state },
        }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, played);
        var eve = NewCharacter("Guardian", "Eve");
        eve.Quests = quests;
        if (map is not null)
            (eve.CurrentMapName, eve.CurrentPosition) = (map, GameInstance.MapInfos[map].StartPosition);
        PlayAlone(eve);
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
    }

    /// <summary>
    /// Puts one into the bag and then reports it as crafted. The lessons need the report, and
    /// neither fire nor material is used up.
    /// </summary>
    private static void Make(string itemId)
    {
        var item = GameInstance.Items[BaseGameData.MakeDataId(itemId)];
        Hero.IncreaseItems(CharacterItem.Create(item));
        Hero.OnCraftDone(item, 1, "");
    }

    private static void AssertLed(Func<bool> isThere)
    {
        Follow(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null);
        Step(3);

        GenericLayoutPanel.Instance!.OpenCharacterPopup().Forget(); // its key went down a moment before the lesson took it
        Step(2);
        Assert.NotNull(CharacterPopup.Instance);
        // The lit button opens and closes the same popup. As it is already open, this click closes
        // it, and the lesson has to cope with that instead of waiting for a popup.
        Click(First<UIFocusSystemPanel>().FocusSystem.buttonTutorial);
        Assert.Null(CharacterPopup.Instance);

        Follow(isThere);
        Step(10);
        Assert.False(TutorialManager.Instance.Panel!.IsHeld);
        // At the end nothing may hold him or be lit, so he isn't left behind in a finished lesson.
        Assert.Null(Scenes.FindFirst<UIFocusSystemPanel>());
    }

    /// <summary>Presses what is lit, like a player who waits for a moment each time.</summary>
    private static void Follow(Func<bool> isThere)
    {
        // The popup seen in the round before. Speech is clicked only when it is met a second time,
        // 20 steps later; a new popup waits for a round again.
        DialogueSystemPopup? heard = null;
        // At most 60 rounds. The condition is asked before each and once more after the last, so a
        // lesson that gets there with the final click still passes.
        for (var i = 0; i < 60 && !isThere(); i++)
        {
            if (Scenes.FindFirst<DialogueSystemPopup>() is { } said)
            {
                if (said == heard) // before he has noticed it, he would press on the land behind it and walk there
                    Click(said.textMessage);
                heard = said;
            }
            else if (Scenes.FindFirst<UIFocusSystemPanel>() is { } shown)
                Click(shown.FocusSystem.buttonTutorial);
            Step(20);
        }
        Assert.True(isThere(), "the lesson stands still");
    }
}
