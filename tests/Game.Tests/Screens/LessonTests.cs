/*
 * Plays through the side lessons and small guided quests with a character who has the long lessons
 * behind her, and checks when they begin, resume, pay and stay away. Enter stores the progress and
 * starts the game; Follow then acts as an obedient player until a condition holds, while StepUntil
 * only waits and presses nothing. That difference matters: a test uses StepUntil where a popup has
 * to stay open or where no lesson should need an answer. Played shows the saved list of finished
 * side lessons, and Follow and UseFire are open to other tests.
 */
using Brevant;
using Engine.Devices;
using Engine.Storage;

namespace Screens;

/// <summary>Bea knows the long lessons; the short ones find her.</summary>
public class LessonTests : ScreenTest
{
    private const string Done = """[{"CharacterName":"Bea","TutorialTypeFinish":24,"TutorialPocess":-1}]""";

    /// <summary>
    /// A finished lesson is added at the end, as when "[1,2,3,4,5,6]" becomes "[1,2,3,4,5,6,0]".
    /// Comparisons with the whole string therefore check the order of finishing too.
    /// </summary>
    private static string Played => Preferences.GetString(SideTutorialManager.saveSideTutorialkey);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBoardIsShownOnceToWhoHasGrown(bool greetsByHimself)
    {
        Enter("[1,2,3,4,5,6]", bea => bea.Level = 2);
        Follow(() => Scenes.FindFirst<NavigatorObject>() is not null);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        StandBefore("Tilda");
        // Both ways have to lead to the same end: greeting Tilda with a key press, or leaving it
        // to Follow to go on from where the character stands.
        if (greetsByHimself)
        {
            Press(Key.E);
            StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "she says nothing of the board");
            Assert.NotNull(Scenes.FindFirst<UIFocusSystemPanel>());
            Step(2);
            // The lesson speaks in its own popup, so the text of the dialog beneath has to be
            // hidden meanwhile.
            Assert.False(NpcDialogPopup.Instance!.UINPCDialog!.uiTextDescription!.GameObject.ActiveInHierarchy, "she speaks from two boxes");
        }
        Follow(() => QuestPlayerManager.instance!.CheckIsQuestCompelete(ESideTutorialType.IntroduceDailyQuestTutorial) && IsQuiet());
        Assert.Equal("Notice: hides", NpcDialogPopup.Instance!.GameObject.GetAllInChildren<UINpcDialogMenu>()[0].uiTextTitle!.text);
        Click("Goodbye");
        Follow(() => Played == "[1,2,3,4,5,6,0]");
        AssertFree();
    }

    /// <summary>One key is named on her words, the other on the notice.</summary>
    [Theory]
    [InlineData(Key.E)]
    [InlineData(Key.Digit1)]
    public void WhoeverGoesOnByKeyAtTheBoardIsDoneThere(Key key)
    {
        Enter("[1,2,3,4,5,6]", bea => bea.Level = 2);
        Follow(() => Scenes.FindFirst<NavigatorObject>() is not null);
        StandBefore("Tilda");
        Press(Key.E);
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null && Scenes.FindFirst<DialogueSystemPopup>() is not null, "she says nothing of the board");
        for (var i = 0; i < 2; i++)
        {
            // The wait before each press gives the next prompt time to appear. Two presses have to
            // be enough for both prompts, whichever of the two keys is used.
            Step(60);
            Press(key);
        }
        StepUntil(() => QuestPlayerManager.instance!.CheckIsQuestCompelete(ESideTutorialType.IntroduceDailyQuestTutorial), "she has to come again");
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is null, "she goes on talking");
    }

    [Fact]
    public void WhoHasBeenSentToTheBoardIsOnlyShownTheWayAgain()
    {
        Enter("[1,2,3,4,5,6]", bea => bea.Level = 2);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody sends her");
        Follow(() => Scenes.FindFirst<NavigatorObject>() is not null);
        // Clearing and initializing starts the lessons anew while the character keeps her quest.
        TutorialManager.Instance.ClearTutorial(); // as on another map
        TutorialManager.Instance.Initialized().Forget();
        Step(5);
        // The old marker must be gone first, or the wait below would end at once on a leftover.
        Assert.Null(Scenes.FindFirst<NavigatorObject>());
        // Waits for either outcome, so that the assertion after it can tell a marker from a
        // repeated speech.
        StepUntil(() => Scenes.FindFirst<NavigatorObject>() is not null || Scenes.FindFirst<DialogueSystemPopup>() is not null, "she is forgotten");
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
    }

    [Fact]
    public void WhoWasSentToTheBoardBeforeOnlyHasToTalkThere()
    {
        Enter("[1,2,3,4,5,6]", bea =>
        {
            bea.Level = 7;
            bea.Quests = [new() { dataId = BaseGameData.MakeDataId("TheBoard") }];
        });
        Step(60);
        // Asking for completion from far away must change nothing; the quest is only done by
        // talking at the board.
        QuestPlayerManager.instance!.CompeleteQuest(ESideTutorialType.IntroduceDailyQuestTutorial);
        Step(5);
        Assert.False(Assert.Single(Hero.Quests, quest => quest.GetQuest()!.Id == "TheBoard").isComplete); // from afar
        StandBefore("Mira"); // who isn't the one
        Press(Key.E);
        StepUntil(() => NpcDialogPopup.Instance is not null, "she says nothing");
        Step(20);
        Click("Goodbye");
        // Looks after every single step, because a reward popup that came and went would escape
        // one check at the end.
        for (var i = 0; i < 200; i++, Step())
            Assert.False(TutorialRewardPopup.IsSeen, "it's announced as done");
        StandBefore("Tilda");
        Press(Key.E);
        StepUntil(() => QuestPlayerManager.instance!.CheckIsQuestCompelete(ESideTutorialType.IntroduceDailyQuestTutorial), "she has come for nothing");
    }

    [Fact]
    public void WhoHasWorkForTheBoardIsntSentThere()
    {
        // A finished quest from the board proves that she knows it. The lesson is then noted as
        // played without TheBoard ever being handed out.
        Enter("[1,2,3,4,5,6]", bea => (bea.Level, bea.Quests) = (2, [new() { dataId = BaseGameData.MakeDataId("NoticeHides"), isComplete = true }]));
        StepUntil(() => Played == "[1,2,3,4,5,6,0]", "she is still to hear of it");
        Assert.DoesNotContain(Hero.Quests, quest => quest.GetQuest()!.Id == "TheBoard");
    }

    [Theory]
    [InlineData(2, 0, true)]
    [InlineData(2, 60, false)] // out there she is on her own business
    [InlineData(7, 0, true)]
    [InlineData(7, 60, false)]
    public void WhoHasGrownIsOnlyTaughtWhereHerTeacherStands(int level, float away, bool isTaught)
    {
        Enter("[1,2,3,4,5,6]", bea => bea.Level = level);
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 3, away), Quaternion.Identity, true);
        // Waits long enough for a lesson to have begun if it was going to, since two of the cases
        // expect that none does. At either level, 0 away is taught and 60 away isn't.
        Step(1300, 0.1);
        Assert.Equal(isTaught, Scenes.FindFirst<DialogueSystemPopup>() is not null);
    }

    [Fact]
    public void WhoWasInterruptedIsLedOnWhereverSheIs()
    {
        Enter("[1,2,3,4,5,6]", bea => bea.Level = 7);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody sends her", 150);
        // Moves her as far off as in the cases above where no lesson begins. One that had already
        // begun must come back all the same once the duel is over.
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 3, -60), Quaternion.Identity, true);
        EndSafeAreas();
        Bring("Bob").Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
        Hero.Dueling.CallServerAcceptDuelingRequest();
        Step(3);
        // The duel has to take the speech off the screen, or the last wait would be met by the old
        // popup.
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        Hero.Dueling.EndDueling(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "she is forgotten", 60);
    }

    [Fact]
    public void ABagIsMadeOfGrass()
    {
        // Lessons 4 and 5 are missing from the list, so these are the ones to come. The finished
        // ClearWater quest counts in the totals below.
        Enter("[0,1,2,3,6]", bea => bea.Quests = [new() { dataId = BaseGameData.MakeDataId("ClearWater"), isComplete = true }]);
        Follow(() => Scenes.FindFirst<NavigatorPopup>() is not null && IsQuiet());
        UseFire();
        // Three quests are ClearWater and two new ones.
        Follow(() => Hero.Quests.Count == 3);
        First<CraftPopup>().Close();
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Grass")], 1, 12));
        Follow(() => Played.Contains('4'));
        // Two finished quests are ClearWater and the first of the new ones; the other still needs
        // the crafting at the fire.
        Follow(() => Hero.Quests.Count(quest => quest.isComplete) == 2 && Scenes.FindFirst<NavigatorPopup>() is not null && IsQuiet());
        UseFire();
        Follow(() => First<CraftPopup>().CraftButton.IsInteractable && IsQuiet());
        First<CraftPopup>().CraftButton.Press();
        Follow(() => Played == "[0,1,2,3,6,4,5]");
        // The pouch was made but no longer lies among the loose items, so the lesson must have
        // gone on until it was worn.
        Assert.Equal(0, Hero.CountNonEquipItems("bag_basic_pouch"));
        AssertFree();
    }

    [Fact]
    public void WhoWearsABagIsPaidAndSentForNoGrass()
    {
        Enter("[0,1,2,3,6]", bea => bea.Quests = [new() { dataId = BaseGameData.MakeDataId("ClearWater"), isComplete = true }]);
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("bag_basic_pouch")]));
        // Using the pouch puts it on. Its index is looked up through the id of the first bag among
        // the loose items.
        Hero.CallServerUseItem(Hero.IndexOfNonEquipItem(Hero.NonEquipItems.First(item => item.GetItem() is BagItem).id));
        // Nothing is pressed here, so a lesson that stopped to speak would keep the list from
        // filling. Both bag lessons have to finish silently, and still pay: the three finished
        // quests are ClearWater and theirs.
        StepUntil(() => Played == "[0,1,2,3,6,4,5]", "somebody has more to say about bags");
        Assert.Equal(0, Hero.CountNonEquipItems("bag_basic_pouch"));
        Assert.Equal(3, Hero.Quests.Count(quest => quest.isComplete));
    }

    [Fact]
    public void WhoTurnsAwayAtTheFireIsShownThereTheNextTime()
    {
        Enter("[0,1,2,3,6]", bea => bea.Quests = [new() { dataId = BaseGameData.MakeDataId("ClearWater"), isComplete = true }]);
        Follow(() => Scenes.FindFirst<NavigatorPopup>() is not null && IsQuiet());
        UseFire();
        // Follow would press the highlighted button; this wait leaves it alone so that the lesson
        // can be declined at that very point.
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null, "nothing is pointed at");
        Click("Not now");
        Step(10);
        // Declining may have closed the popup already, hence the null check.
        CraftPopup.Instance?.Close();
        AssertFree();
        Follow(() => Scenes.FindFirst<NavigatorPopup>() is not null && IsQuiet());
        UseFire();
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null, "he is forgotten");
    }

    [Fact]
    public void SmallOnesFollowUntilTheDayIsOver()
    {
        Enter("[0,1,2,3,4,5,6]", bea => bea.Level = 9);
        for (var i = 1; i <= 4; i++)
        {
            Follow(() => Hero.Quests.Any(IsGuided) && Scenes.FindFirst<DialogueSystemPopup>() is null);
            // Single also asserts that no two guided quests run at once.
            var quest = Hero.Quests.Single(IsGuided);
            // The running quest must be in the saved state, or it couldn't be resumed after a
            // restart.
            Assert.Contains(quest.GetQuest()!.Id, Preferences.GetString(TemplateTutorialManager.saveTutorialTemplatekey));
            var task = quest.GetQuest()!.GetTasks(0)[0];
            // The objective is keyed by the monster's id or, if the task names no monster, by that
            // of the thing to harvest.
            quest.ObjectiveCompleted[task.monsterCharacterAmount.monster?.DataId ?? task.Harvestable!.DataId] = 9;
            // The list may hold another object for the same quest by now, so it is looked up again
            // by id if the first one doesn't show completion.
            Follow(() => quest.isComplete || Hero.Quests.Single(entry => entry.dataId == quest.dataId).isComplete);
        }
        Follow(() => Preferences.GetString(TemplateTutorialManager.saveTutorialTemplatekey) == "[]");
        // After the fourth quest the saved list is empty, and this long wait shows that no fifth
        // one follows.
        Step(200);
        Assert.DoesNotContain(Hero.Quests, IsGuided);
        AssertFree();

        // Those that came by themselves aren't guided.
        static bool IsGuided(CharacterQuest quest) => !quest.isComplete && !quest.GetQuest()!.Id.StartsWith("Hands", StringComparison.Ordinal);
    }

    [Fact]
    public void WorkThatWasBegunBeforeIsPaidWhereverItEnds()
    {
        Preferences.SetString(TemplateTutorialManager.saveTutorialTemplatekey, """[{"CharacterName":"Bea","QuestId":"ThreeBoulders","state":3}]""");
        Enter("[0,1,2,3,4,5,6]", bea => (bea.Level, bea.Quests) = (7, [new() { dataId = BaseGameData.MakeDataId("ThreeBoulders") }]));
        // Far from the teacher no new lesson would begin, but work already taken on has to be paid
        // here too.
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 3, 60), Quaternion.Identity, true);
        Step(200);
        Hero.Quests[0].ObjectiveCompleted[Hero.Quests[0].GetQuest()!.GetTasks(0)[0].Harvestable!.DataId] = 3;
        StepUntil(() => Hero.Quests[0].isComplete, "nobody pays her", 150);
    }

    [Fact]
    public void ALostQuestComesBackAndASkippedOneGoesUnpaid()
    {
        // The saved state names a quest that the character doesn't hold. The lesson has to hand it
        // out again instead of waiting for it forever.
        Preferences.SetString(TemplateTutorialManager.saveTutorialTemplatekey, """[{"CharacterName":"Bea","QuestId":"ThreeBoulders","state":2}]""");
        Enter("[0,1,2,3,4,5,6]", bea => bea.Level = 7);
        StepUntil(HasQuest, "the lesson waits for a quest that nobody has", 150);
        var panel = TutorialManager.Instance.Panel!;
        panel.callbackOnClickConfirmSkip!();
        // The callback must be gone after its first use, so that the same lesson can't be skipped
        // twice.
        Assert.Null(panel.callbackOnClickConfirmSkip);
        Step(10);
        // Skipping removes the quest altogether instead of completing it, which is why no reward
        // may appear either.
        Assert.False(HasQuest());
        Assert.Null(Scenes.FindFirst<TutorialRewardPopup>());

        static bool HasQuest() => Hero.Quests.Any(quest => quest.GetQuest()!.Id == "ThreeBoulders");
    }

    [Fact]
    public void WhatIsDoneAnywayIsPaidFor()
    {
        Enter("[0,1,2,3,4,5,6]", bea => bea.Level = 2);
        Step(12);
        Assert.DoesNotContain(Hero.Quests, quest => quest.GetQuest()!.Id == "HandsThatGather");
        Hero.Level = 3;
        Step(12);
        Assert.DoesNotContain(Hero.Quests, quest => quest.GetQuest()!.Id == "HandsThatGather"); // why should he?
        // Reaching level 3 alone brought no quest. The first gathering point does, and the
        // harvests that follow then count towards it.
        Hero.IncreaseCurrency(GameInstance.GatheringPointCurrency, 1);
        Step(12);
        for (var i = 0; i < 8; i++)
            Hero.OnHarvestDone(GameInstance.Harvestables.Values.First());
        Step(12);
        Assert.True(Hero.Quests.Single(quest => quest.GetQuest()!.Id == "HandsThatGather").isComplete);
        // The short limit makes sure that the reward is announced promptly and not held back until
        // a lesson has spoken.
        StepUntil(() => Scenes.FindFirst<TutorialRewardPopup>() is not null, "nobody tells him", 1); // before the first lesson speaks
    }

    [Theory]
    [InlineData(20, false)]
    [InlineData(36, true)]
    public void TheChestIsShownToWhoseBagIsNearlyFull(int filled, bool isDue)
    {
        Enter("[0,1,2,3,4,5,6]", _ => { });
        var knife = GameInstance.Items[BaseGameData.MakeDataId("StoneKnife")];
        // Fills the bag with separate entries of one knife each: 20 of them leave the lesson
        // undue, 36 make it due.
        Hero.NonEquipItems = [.. Enumerable.Range(0, filled).Select(_ => CharacterItem.Create(knife, 1, 1))];
        Step(30);
        // Asks the condition of a newly made lesson directly, so the result doesn't depend on
        // which lesson the game would choose to run first.
        Assert.Equal(isDue, new StorageTutorial(TutorialManager.Instance.Panel!, ESideTutorialType.StorageTutorial).IsPassCondition());
    }

    [Fact]
    public void WhoWantsNoLessonsGetsNone()
    {
        Enter("[]", bea => bea.Level = 12);
        Follow(() => Scenes.FindFirst<DialogueSystemPopup>() is not null);
        First<SkipLesson>().Ask();
        Step(10);
        Click("All of them");
        Step(100);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        AssertFree();
        // Starting the lessons anew must not even create the main manager, which shows that the
        // refusal outlasts the running lesson.
        TutorialManager.Instance.ClearTutorial();
        TutorialManager.Instance.Initialized().Forget();
        Step(100);
        Assert.Null(TutorialManager.Instance.MainTutorialManager);
    }

    /// <summary>
    /// Preferences and character have to be ready before PlayAlone, because the lessons choose what
    /// to do from both. The wait at the end ensures that the manager exists when a test goes on.
    /// </summary>
    private void Enter(string played, Action<PlayerCharacterData> prepare)
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey, Done);
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, played);
        var bea = NewCharacter("Guardian", "Bea");
        prepare(bea);
        PlayAlone(bea);
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
    }

    /// <summary>Does what it is told to, and nothing else.</summary>
    internal static void Follow(Func<bool> isThere) => StepUntil(() =>
    {
        // The condition comes before any press, so a popup that a test is waiting for isn't
        // clicked away on the same attempt.
        if (isThere())
            return true;
        TutorialManager.Instance.EndRest();
        // At most one thing is answered on each attempt, and the order counts: an offer is closed
        // first, then speech is skipped, and only then is the highlighted button pressed. Anything
        // else on the screen is left to the test.
        if (Scenes.FindFirst<PromotionPopup>() is { } offered)
            offered.Close();
        else if (Scenes.FindFirst<DialogueSystemPopup>() is { } said)
            said.btnSkip.Press();
        else if (Scenes.FindFirst<UIFocusSystemPanel>() is { } shown)
            shown.FocusSystem.buttonTutorial.Press();
        return false;
    }, "the lesson stands still", 180);

    private static bool IsQuiet() => Scenes.FindFirst<DialogueSystemPopup>() is null && Scenes.FindFirst<UIFocusSystemPanel>() is null;

    private static void AssertFree()
    {
        Follow(IsQuiet);
        // One lesson step can follow another after a short gap, so quiet is asked for again after
        // ten steps before the screen counts as free.
        Step(10);
        Follow(IsQuiet);
        Assert.False(TutorialManager.Instance.Panel!.blockClick.GameObject.ActiveInHierarchy);
        Assert.Null(Scenes.FindFirst<UIFocusSystemPanel>());
    }

    private static void StandBefore(string who)
    {
        // Single fails if no spawned character has that name, or if several do.
        var npc = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == who);
        Hero.Teleport(npc.EntityTransform.Position + npc.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        Step(10);
    }

    internal static void UseFire()
    {
        var fire = Scenes.FindAll<CampfireEntity>().First(fire => fire.isAlwaysOn);
        Hero.Teleport(fire.EntityTransform.Position + new Vector3(0, 0, 1.5f), Quaternion.Identity, false);
        // Standing near isn't enough at once; the fire has to accept the hero before the key that
        // opens crafting is pressed.
        StepUntil(() => fire.AbleToCraft(Hero), "the fire serves nobody");
        Step(10);
        Press(Key.C);
        Step(12);
    }
}
