/*
 * Plays quests through the game's own screens: taking, tracking, finishing and giving them up,
 * choosing rewards, and being led on by rows, signs and map pins. Tests of whole screens start
 * with Enter, then talk to somebody or write to Hero.Quests and the bag directly, and let Step or
 * StepUntil run before they read labels and places. Quests and items are looked up by the number
 * that MakeDataId makes of their name. Where a field of a quest entry was changed in place, some
 * tests assign the entry to its own index again, so that the change also goes through the list's
 * setter.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

/// <summary>Hanna needs chickens.</summary>
public class QuestScreenTests : ScreenTest
{
    /// <summary>
    /// One quest from the first talk to the pay, with a second one beside it, so that tracking has
    /// something to leave out.
    /// </summary>
    [Fact]
    public void TakenMarkedDoneAndPaidAsThePlayerLikes()
    {
        Enter();
        var gold = Hero.Gold;
        TalkTo("Hanna", "Soup for Hanna", "Yes");
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("WordWithNils") });
        Press(Key.J);
        Step(8);
        var mark = First<UICharacterQuest>(quest => quest.toggleQuestTracking is not null).toggleQuestTracking!;
        Assert.True(mark.IsOn); // nothing is marked, so all are in sight
        // Sorted downwards, because the order in which the rows are found doesn't matter here; the
        // quest without a count gives the empty text, which comes last.
        Assert.Equal(["0 / 3", ""], Scenes.FindAll<QuestProgress>().Select(row => row.Get<Label>()!.Text).OrderDescending());
        // With nothing marked the toggle stands on, so the first click turns it off for the chosen
        // quest and marks the other one: off, true, false. The second click turns it on again, and
        // both are marked.
        foreach (var isSeen in (bool[])[false, true])
        {
            Click("Track");
            Step(3);
            Assert.Equal((isSeen, true, isSeen), (mark.IsOn, Hero.Quests[0].isTracking, Hero.Quests[1].isTracking)); // the one taken last is chosen
        }
        // One more than the three that are wanted. The count must stop at 3 / 3, and the pay must
        // take three and leave one, as the last line checks.
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawChicken")], 1, 4));
        Step(15);
        Assert.Single(Scenes.FindAll<TextWrapper>(), text => text.Get<Label>() is not null && text.text.Contains("Plucked chicken  3 / 3", StringComparison.Ordinal));
        Assert.Contains(Scenes.FindAll<QuestNews>(), news =>
            news.GameObject.GetAllInChildren<Label>() is [{ Text: "Soup for Hanna" }, _, var count] && count.Text.Contains("3 / 3", StringComparison.Ordinal));
        Press(Key.J);

        TalkTo("Hanna", "Soup for Hanna", "Choose your reward first");
        Assert.False(Hero.Quests[0].isComplete);
        Press(Key.Digit3);
        Step(3);
        Press(Key.Digit3); // he still wants it
        Step(3);
        Assert.Equal("HealthPotion", UIQuestRewardItemSelection.Wish.Item?.Id);
        // Another choice replaces the wish for the potion, and the button's text follows it. The
        // soup was offered too, so its count of 0 shows that one reward is given and not several.
        Click(FindReward("Bread"));
        Click("Take: Bread");
        Step(8);
        Assert.Equal((gold + 12, 1, 0), (Hero.Gold, Hero.CountNonEquipItems("RawChicken"), Hero.CountNonEquipItems("ThinSoup")));
    }

    /// <summary>
    /// A player without quests gets a row, a line on the map and a way to Rhea, who has the next
    /// quest of the story for him.
    /// </summary>
    [Fact]
    public void WhoComesBackWithNothingToDoIsLedToTheNextOfTheStory()
    {
        Enter();
        Hero.Quests = [];
        Hero.Level = 6;
        StepUntil(() => NextStep.ForIdle?.Offer is { Name: "SignalForRhea" }, "nobody leads him on");
        Step(40);
        var row = First<NextStepDistance>().GameObject.GetInParent<QuestListPanel>()!;
        Assert.Contains(row.GameObject.GetAllInChildren<Label>(), label => label.Text == "Rhea has work for you");
        Press(Key.M);
        Step(40);
        Assert.Equal("Rhea has work for you", First<MapEntityDetector>().title!.text);
        // Taken before the click, since he walks off afterwards. To pass he must come more than 3
        // nearer to Rhea than he was here; walking alone isn't enough.
        var start = Hero.EntityTransform.Position;
        Click("Set out");
        var rhea = NextStep.ForIdle!.npcEntity!.EntityTransform.Position;
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, rhea) < Vector3.Distance(start, rhea) - 3, "he goes elsewhere");

        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("WheatForOdo") });
        Step(10);
        // Any other open quest ends the idle state, yet Find still knows the same offer. Once that
        // quest itself is taken, Find has nothing left to offer at this level.
        Assert.Null(NextStep.ForIdle);
        Assert.Equal("SignalForRhea", NextStep.Find()?.Offer?.Name);
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("SignalForRhea") });
        Step(10);
        Assert.Null(NextStep.Find());
    }

    [Theory]
    [InlineData("StrayForRhea", "Rhea")]
    [InlineData("WordWithNils", "Hanna")] // he only hears of it
    [InlineData("TollForRhea", "Joss")] // she asks for it, too, but he wants to hear how it went
    public void EachQuestNamesWhoAsksForIt(string quest, string giver)
    {
        Enter();
        // A missing giver, prefab or graph makes the whole chain null, so the comparison fails
        // with the expected name in its message instead of an exception.
        Assert.Equal(giver, QuestPlaces.FindGiver(GameInstance.Quests[BaseGameData.MakeDataId(quest)])?.entityPrefab?.Graph?.Name);
    }

    /// <summary>
    /// A reward chosen in the talk outlives the talk: he leaves with Escape unpaid, and the next
    /// time the talk already has the button for his soup.
    /// </summary>
    [Fact]
    public void WhoeverHasChosenHisRewardIsNotAskedAgain()
    {
        Enter();
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("ThreeChickens") });
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawChicken")], 1, 3));
        TalkTo("Hanna", "Soup for Hanna");
        Click(FindReward("ThinSoup"));
        Press(Key.Escape);
        Step(5);
        Assert.False(Hero.Quests[0].isComplete);
        TalkTo("Hanna", "Soup for Hanna", "Take: Thin soup");
        Step(8);
        // The soup alone could also come by way of the separate reward panel, so that panel must
        // be out of sight as well.
        Assert.Equal((1, false), (Hero.CountNonEquipItems("ThinSoup"), ((UISceneGameplay)BaseUISceneGameplay.Singleton!).uiQuestRewardItemSelection!.IsVisible()));
    }

    /// <summary>
    /// The goods are in the bag before the quest is taken. The first Enter takes the quest and the
    /// second hands the goods in, without leaving the talk in between.
    /// </summary>
    [Fact]
    public void WhoHasItWithHimIsPaidInTheSameTalk()
    {
        Enter();
        Manager.startType = GameStartType.SinglePlayer; // Enter is for nobody else
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawChicken")], 1, 3));
        TalkTo("Hanna", "Soup for Hanna");
        Click(FindReward("ThinSoup"));
        Step(3);
        // Kept from before the quest is taken, to show that neither taking it nor the number key
        // afterwards changes the choice.
        var wish = UIQuestRewardItemSelection.Wish;
        Press(Key.Enter); // yes
        Step(8);
        Assert.False(Hero.Quests.Single().isComplete);
        Press(Key.Digit2); // it's chosen already
        Step(3);
        Assert.Equal(wish, UIQuestRewardItemSelection.Wish);
        Press(Key.Enter);
        Step(8);
        Assert.Equal((true, 1), (Hero.Quests.Single().isComplete, Hero.CountNonEquipItems("ThinSoup")));
    }

    /// <summary>
    /// While Nils is being spoken to, his talk shows the task as done, but the list beside the
    /// world still shows it as open, because the quest itself isn't handed in yet.
    /// </summary>
    [Fact]
    public void WhoeverIsSpokenToAtLastHasBeenSpokenTo()
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("ThreeChickens"), isComplete = true }, new() { dataId = BaseGameData.MakeDataId("WordWithNils") }];
        TalkTo("Nils", "A word with Nils");
        Assert.Equal((true, false), (IsGreen(NpcDialogPopup.Instance!), IsGreen(First<QuestListPanel>())));

        // Reads the raw text with its colour tag, so a line with the right words in another colour
        // doesn't count.
        static bool IsGreen(Component panel) =>
            panel.GameObject.GetAllInChildren<Label>().Any(label => label.Text.StartsWith("<color=#7df0a0>Talk to Nils", StringComparison.Ordinal));
    }

    /// <summary>Its head lies over the ground behind him.</summary>
    [Theory]
    [InlineData("WordWithNils", "Nils")]
    [InlineData(null, "Rhea")]
    public void WhoPressesAPinOnTheMapGoesToWhomItStandsFor(string? quest, string who)
    {
        Enter();
        // Without a quest he is put at level 6, where the next step of the story leads to Rhea, so
        // the map has a pin in both cases.
        Hero.Quests = quest is null ? [] : [new() { dataId = BaseGameData.MakeDataId(quest) }];
        Hero.Level = quest is null ? 6 : 1;
        Step(60);
        Press(Key.M);
        Step(40);
        // Single throws if nobody or more than one spawned person has this name, so the distance
        // below can't be measured to the wrong one.
        var somebody = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == who);
        var map = First<BigMapPopup>().GameObject;
        Click(map.GetInChildren<MapPins>()!.GameObject.GetInChildren<NumberedPin>()!.GameObject.GetInChildren<Image>()!);
        Step(5);
        // The end of the planned way is compared, so the test needn't wait until he has walked
        // there. Heights are left out by MapPlane, and 2.5 leaves room to stop in front of the
        // person.
        Assert.InRange(MapPlane.Along(Errand.EndOfWay - somebody.EntityTransform.Position).Length(), 0, 2.5f);
    }

    /// <summary>
    /// Takes seven quests, one after another, while earlier ones are marked, and looks for the last
    /// one in the list beside the world.
    /// </summary>
    [Fact]
    public void ANewQuestComesIntoSightBesideMarkedOnes()
    {
        Enter();
        Hero.Quests = [];
        foreach (var id in (string[])["ThreeChickens", "WordWithNils", "WheatForOdo", "HidesForMira", "StrayForRhea", "IronForBrom", "WheelForJoss"])
        {
            Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId(id) });
            Step(2);
            // This marks the first quest again and again, not the one just added. That all seven
            // are marked in the end shows that a quest taken beside marked ones is marked by
            // itself.
            Hero.Quests[0].isTracking = true;
        }
        Assert.All(Hero.Quests, entry => Assert.True(entry.isTracking));
        Assert.Contains(First<QuestListPanel>().GameObject.GetAllInChildren<UICharacterQuest>(), row => row.Data == Hero.Quests[^1]);
    }

    /// <summary>
    /// With the chickens in the bag, "ThreeChickens" is done as soon as it is taken, so its news
    /// has the name and no task. The word with Nils is still to be done, so there the task stands
    /// below the name.
    /// </summary>
    [Theory]
    [InlineData("WordWithNils", "Talk to Nils, fisher")]
    [InlineData("ThreeChickens", null)]
    public void WhatIsDoneByTakingItOnIsNoNews(string quest, string? asked)
    {
        Enter();
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawChicken")], 1, 4));
        Press(Key.I); // over the list beside the world, which would tell it
        Step(30);
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId(quest) });
        Step(5);
        var told = Assert.Single(Scenes.FindAll<QuestNews>()).GameObject.GetAllInChildren<Label>().Select(label => label.Text).Where(text => text.Length > 0);
        Assert.Equal(asked is null ? 1 : 2, told.Count());
        // Skips the name. SingleOrDefault gives null if nothing follows, which fits the null in
        // the test data, and throws if more than one line does.
        Assert.Equal(asked, told.Skip(1).SingleOrDefault());

        // Nor is what was handed in before anybody read of it.
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("HidesForMira"), isComplete = true });
        Step(60);
        Assert.DoesNotContain(Scenes.FindAll<QuestNews>(), news => news.GameObject.GetAllInChildren<Label>().Any(label => label.Text == "Hides for Mira"));
    }

    /// <summary>
    /// A quest whose row is in sight lights up there and sends no message as well. The second half
    /// checks that the journal opens on the quest that lit up last, not on the one being followed.
    /// </summary>
    [Fact]
    public void WhatStandsBesideTheWorldIsToldThereAndNowhereElse()
    {
        Enter();
        Step(30);
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("WordWithNils") });
        Step(10);
        Assert.True(First<QuestGlow>().IsLit);
        Assert.Empty(Scenes.FindAll<QuestNews>());

        // Whoever is being led elsewhere still reads first what lit up.
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("WheatForOdo") });
        // Time for the rows to go dark after the quests were taken. If one were still lit, the
        // wait below would end at once and prove nothing about the wheat.
        Step(200);
        // Puts the other quest in front, so that the journal would have a different one to open
        // with if it went by that alone.
        First<QuestListPanel>().followed!.PutForward(BaseGameData.MakeDataId("WordWithNils"));
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Wheat")], 1, 1));
        StepUntil(() => Scenes.FindAll<QuestGlow>().Any(row => row.IsLit), "nothing lights up");
        Press(Key.J);
        Step(20);
        Assert.Equal(BaseGameData.MakeDataId("WheatForOdo"), QuestDialogPopup.Instance!.uiCharacterQuest!.CacheSelectionManager.SelectedUI!.Data!.dataId);
    }

    /// <summary>
    /// Needs an open talk, and throws if the talk doesn't offer the thing. It returns the slot
    /// itself, so that a test can click it as a player would.
    /// </summary>
    private static UICharacterItem FindReward(string id) =>
        NpcDialogPopup.Instance!.GameObject.GetAllInChildren<UICharacterItem>().First(thing => thing.Item?.Id == id);

    /// <summary>
    /// Leaves the separate reward panel without choosing, comes back and is paid then. On the way
    /// it checks that the take button stays in its place, and in the end that Hanna no longer
    /// offers the quest.
    /// </summary>
    [Fact]
    public void WhoGoesWithoutHisRewardCanComeBackForIt()
    {
        Enter();
        TalkTo("Hanna", "Soup for Hanna", "Yes");
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawChicken")], 1, 3));
        AskForReward();
        Press(Key.Escape);
        Step(5);
        Assert.False(Hero.Quests[0].isComplete);
        AskForReward();
        var button = (RectTransform)First<UIQuestRewardItemSelection>().textTake!.Transform;
        // Remembered before anything is chosen. The longer text about the soup must not push the
        // button away from under the pointer.
        var place = button.WorldRect;
        Click(First<UIQuestRewardItemSelection>().CacheSelectionManager.Get(1)!);
        Step(5);
        Assert.Equal(place, button.WorldRect); // though more is told of the soup
        Click("Take: Thin soup");
        Step(8);
        Assert.Equal((1, true), (Hero.CountNonEquipItems("ThinSoup"), Hero.Quests[0].isComplete));
        Click("Goodbye");
        Step(5);
        TalkTo("Hanna");
        Assert.DoesNotContain(First<UINpcDialog>().GameObject.GetAllInChildren<Label>(), label => label.Text == "Soup for Hanna");

        // As where the talk itself doesn't show what one can choose.
        void AskForReward()
        {
            // Sends the choice of the menu straight to the server instead of clicking in the talk.
            // It is the way by which this test gets to UIQuestRewardItemSelection.
            TalkTo("Hanna", "Soup for Hanna");
            Hero.NpcAction.CallServerSelectNpcDialogMenu(NpcDialog.QUEST_COMPLETE_MENU_INDEX);
            Step(5);
        }
    }

    [Fact]
    public void TheListOfQuestsOpensAtItsTop()
    {
        Enter();
        var all = GameInstance.Quests.Keys.Take(20).ToArray();
        // Three open quests and seventeen finished ones make the list long enough to scroll. The
        // expected position of 1 is the top.
        Hero.Quests = [.. all.Select((id, i) => new CharacterQuest { dataId = id, isComplete = i > 2 })];
        Press(Key.J);
        Step(20);
        Assert.Equal(1, First<UICharacterQuests>(list => list.uiDialog is not null).GameObject.GetInChildren<ScrollView>()!.Position.Y, 0.001);
    }

    /// <summary>
    /// What a missing thing comes from is told in a tip beside a quest's task, but in the crafting
    /// panel's own text beside a recipe.
    /// </summary>
    [Fact]
    public void WhoPointsAtWhatIsMissingReadsWhereItIsHad()
    {
        Enter();
        // With an empty bag no hide is there, so the task is sure to have something missing and to
        // carry a StoryTip.
        Hero.NonEquipItems = [];
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("HidesForMira") }];
        Press(Key.J);
        Step(8);
        var task = First<UIQuestTask>(task => task.Get<StoryTip>() is not null);
        Assert.Contains("wolves", ReadTip(task), StringComparison.Ordinal);
        Assert.Contains(task.Transform.Children, child => child.GameObject is { Name: "Light", ActiveSelf: true });
        Press(Key.J);
        Press(Key.H);
        Step(8);
        Click("Campfire");
        Step(8);
        // The panel tells of the first thing, or of the one that is pointed at, so a tip would say that twice.
        var recipe = First<UIItemCraft>(recipe => recipe.uiTextRequireWood is not null);
        var wood = recipe.uiTextRequireWood!;
        Assert.Equal(GameInstance.Items[BaseGameData.MakeDataId("Branch")].Icon, recipe.imageRequireWood!.Sprite);
        var panel = wood.GameObject.GetInParent<MissingStory>()!;
        // Pointing at the wood and then at the stone must change the same panel: one label has to
        // begin with the name and also say where the thing is had. The floating tip stays away
        // both times.
        foreach (var (row, start, end) in new (Component, string, string)[] { (wood, "Wood: ", "Trees drop them"), (First<StoryTip>(row => row.Missing?.Id == "Stone"), "Stone: ", "pickaxe") })
        {
            MoveTo(row);
            Step(3);
            Assert.Contains(panel.GameObject.GetAllInChildren<Label>(), label => label.Text.StartsWith(start, StringComparison.Ordinal) && label.Text.Contains(end, StringComparison.Ordinal));
            Assert.False(GameplayScreen.Current!.Tip.GameObject.ActiveSelf);
        }

        static string ReadTip(Component row)
        {
            // The pointer has to rest for a few steps before the tip is read. Its labels are
            // joined, so it doesn't matter in which of them a word stands.
            MoveTo(row);
            Step(3);
            return string.Concat(GameplayScreen.Current!.Tip.GameObject.GetAllInChildren<Label>().Select(label => label.Text));
        }
    }

    /// <summary>
    /// The text asks for red, but FirstColour stays the label's own colour while the button can be
    /// pressed. Put to rest for a lack, the button lets the tag through as Theme.Bad; freed again,
    /// it goes back.
    /// </summary>
    [Fact]
    public void ColoursInATextCountOnlyWhileItsButtonIsntGolden()
    {
        Enter();
        ((UISceneGameplay)BaseUISceneGameplay.Singleton!).ShowQuestRewardItemSelection(GameInstance.Quests[BaseGameData.MakeDataId("HornsForRhea")]);
        Step(5);
        var text = First<UIQuestRewardItemSelection>().textTake!;
        var button = text.GameObject.GetInParent<Button>()!;
        text.Text = "<color=red>9</color>";
        Assert.Equal(text.Colour, text.FirstColour);
        button.Rest("No", Reason.Lack);
        Assert.Equal(Theme.Bad, text.FirstColour);
        button.Rest();
        Assert.Equal(text.Colour, text.FirstColour);
    }

    /// <summary>
    /// Follows an errand from the person who gives it to the one it is for, and on to the next
    /// quest that this one has ready.
    /// </summary>
    [Fact]
    public void AWordIsBroughtToWhomItIsFor()
    {
        Enter();
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("ThreeChickens"), isComplete = true });
        TalkTo("Hanna", "A word with Nils", "Yes");
        TalkTo("Hanna");
        Assert.DoesNotContain(First<UINpcDialog>().GameObject.GetAllInChildren<Label>(), label => label.Text == "A word with Nils");
        // Asks the server directly, without having spoken to Nils. It has to refuse, so the quest
        // stays open until the talk below.
        Hero.CallServerCompleteQuest(Hero.Quests[1].dataId, 0);
        Step(5);
        Assert.False(Hero.Quests[1].isComplete);
        TalkTo("Nils", "A word with Nils", "Supper is at six", "Anything else?", "Floats for Nils", "Yes");
        // In the order they were taken: the soup from the start, the word just delivered, and the
        // floats just begun.
        Assert.Equal([true, true, false], Hero.Quests.Select(quest => quest.isComplete));
    }

    /// <summary>
    /// Giving up costs gold, which the question has to name. The first attempt fails for lack of it
    /// and leaves the quest in place, the second succeeds.
    /// </summary>
    [Fact]
    public void GivenUpFromTheList()
    {
        Enter();
        TalkTo("Hanna", "Soup for Hanna", "Yes");
        Hero.Quests[0].GetQuest()!.costForCancel = 250;
        Press(Key.J);
        Step(8);
        Click("Give up");
        Step(2);
        Assert.Contains("250 ●", UISceneGlobal.Singleton!.uiMessageDialog.Description);
        Click(First<UIMessageDialog>().buttonDanger!);
        Step(5);
        Assert.Single(Hero.Quests);
        Press(Key.Enter); // not enough gold
        // One more than the price, so that exactly 1 is left: 251 - 250. This shows both that the
        // gold is taken and that it is taken once.
        Hero.Gold = 251;
        Step(5);
        Click("Give up");
        Step(2);
        Click(First<UIMessageDialog>().buttonDanger!);
        Step(5);
        Assert.Equal((0, 1), (Hero.Quests.Count, Hero.Gold));
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "No quests yet");
    }

    /// <summary>
    /// First tries the filter by itself, with one case for each mix of its switches, and then the
    /// journal that is opened on the same quests.
    /// </summary>
    [Fact]
    public void TheListShowsWhatIsWantedAndKeepsTheChoice()
    {
        Enter();
        // The blanks and the capitals differ on purpose: "Main" and "main " have to count as one
        // category.
        var quests = new[] { "Main", " side", "", "main " }.Select((category, i) =>
            new Quest { Name = $"Q{i}", defaultTitle = $"Q{i}", category = category }).ToArray();
        GameInstance.AddQuests(quests);
        // The last entry has a number that no quest belongs to, and it is marked. A filter that
        // took it for a followed quest would show an empty list where all should stand.
        Hero.Quests = [.. quests.Select(quest => new CharacterQuest { dataId = quest.DataId }), new() { dataId = 1, isTracking = true }];
        Hero.Quests[3].isComplete = true;
        Assert.Equal("Q0 Q1 Q2 Q3", Find(false, false, false));
        Assert.Equal("Q0 Q1 Q2", Find(false, false, true));
        // The unknown entry is the one thing marked, so nothing is left. With allIfNone, as in the
        // next line, the same case shows all four.
        Assert.Equal("", Find(true, false, false));
        Assert.Equal("Q0 Q1 Q2 Q3", Find(true, true, false)); // nobody can follow what the game doesn't know
        Assert.Equal("Q0 Q3", Find(false, false, false, " MAIN"));
        // An empty category finds the quest that has none. That is not the same as giving no
        // category, which lets every quest through, as above.
        Assert.Equal("Q2", Find(false, false, false, ""));
        Hero.Quests[3].isTracking = true;
        Assert.Equal("Q0 Q1 Q2", Find(true, true, true)); // nor what is over
        Hero.Quests[1].isTracking = true;
        // Now one marked quest is still open, so the fallback to all no longer applies and Q1
        // stands alone.
        Assert.Equal("Q1", Find(true, true, true));

        Hero.Quests[1] = Hero.Quests[1];
        Step();
        Press(Key.J);
        Step(8);
        var list = First<UICharacterQuests>(found => found.uiDialog is not null);
        Assert.Equal("Q1", list.uiDialog!.uiTextTitle!.text); // the one that he follows
        Assert.Equal(3, list.GameObject.GetAllInChildren<UICharacterQuest>().Count(row => row.Transform.Find("Line/Ready") is { GameObject.ActiveInHierarchy: true }));
        Click("Q2");
        // Every place in the list moves up by one. The choice has to stay with Q2 and not with the
        // row number it had.
        Hero.Quests.RemoveAt(0);
        Step(3);
        Assert.Equal("Q2", list.uiDialog.uiTextTitle.text);
        Click("Hide finished quests");
        Assert.DoesNotContain(list.GameObject.GetAllInChildren<Label>(), label => label.Text == "Q3");

        // Reads the name of the quest behind each entry, so an entry unknown to the game that
        // slipped through would break the test here.
        static string Find(bool onlyTracked, bool allIfNone, bool hidesDone, params string[] categories) => string.Join(' ', UICharacterQuestsUtils
            .GetFilteredList(Hero.Quests, onlyTracked, allIfNone, hidesDone, [.. categories]).Select(entry => entry.GetQuest()!.Id));
    }

    /// <summary>
    /// Five rows at most stand beside the world, and the rest is a number. Which five depends on
    /// what was taken, progressed or put forward last, but they are shown in the order they were
    /// taken.
    /// </summary>
    [Fact]
    public void AFewStandBesideTheWorldAndStayThere()
    {
        Enter();
        // The names run from 10 to 39, two characters each, which is how ReadNames tells them from
        // other texts.
        var quests = Enumerable.Range(10, 30).Select(i => new Quest { Name = $"{i}", defaultTitle = $"{i}" }).ToArray();
        GameInstance.AddQuests(quests);
        Hero.Quests = [.. quests.Select(quest => new CharacterQuest { dataId = quest.DataId })];
        Assert.Equal(["Quests", "35", "36", "37", "38", "39", "25 more"], Read());
        // Entry 14 is the quest named 24. The branch below gives it progress, so it comes forward
        // and 35, the one that has waited longest, makes way.
        quests[14].randomTasks =
            [new() { tasks = [new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = GameInstance.Items[BaseGameData.MakeDataId("Branch")], amount = 1 } }] }];
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Branch")], 1, 1));
        Assert.Equal(["24", "36", "37", "38", "39"], ReadNames());
        var last = new Quest { Name = "40", defaultTitle = "40" };
        GameInstance.AddQuests([last]);
        Hero.Quests.Add(new() { dataId = last.DataId });
        Assert.Equal(["24", "37", "38", "39", "40"], ReadNames());
        // A number is the place in Hero.Quests counted from 1: quest 24 is entry 14 and so has 15,
        // and quest 40 is entry 30 and so has 31.
        Assert.Equal([15, 28, 29, 30, 31], Scenes.FindAll<QuestDistance>().Select(row => row.Number).Order()); // as they were taken, whoever makes way
        First<QuestListPanel>().followed!.PutForward(quests[27].DataId);
        // Entry 27 is quest 37, which is in sight already but is now fresh again. So when quest 10
        // comes, 38 has to go and not 37.
        First<QuestListPanel>().followed!.PutForward(quests[0].DataId);
        Assert.Equal(["10", "24", "37", "39", "40"], ReadNames());
        Hero.Quests[3].isTracking = true;
        Hero.Quests[3] = Hero.Quests[3];
        // One marked quest drives out the unmarked ones: 31 taken less 1 shown leaves 30.
        Assert.Equal(["Quests", "13", "30 more"], Read()); // as many as the journal lists
        Hero.Quests = [];
        Assert.Empty(Read());

        static IEnumerable<string> ReadNames() => Read().Where(text => text.Length == 2);

        static IEnumerable<string> Read()
        {
            Step(3);
            // Colours are taken off first, so that length and name are those of the visible text.
            // Texts of a single character, and empty ones, are dropped.
            return First<QuestListPanel>().GameObject.GetAllInChildren<Label>()
                .Select(label => label.Text.Replace("<color=#7df0a0>", "", StringComparison.Ordinal).Replace("</color>", "", StringComparison.Ordinal))
                .Where(text => text.Length > 1);
        }
    }

    /// <summary>
    /// Asking the way to a quest brings it into the list beside the world, whether the others are
    /// there because they are recent or because they are marked.
    /// </summary>
    [Fact]
    public void TheWayToWhoWaitsHidesNoOtherQuest()
    {
        Enter();
        var others = Enumerable.Range(10, 5).Select(i => new Quest { Name = $"{i}", defaultTitle = $"{i}" }).ToArray();
        GameInstance.AddQuests(others);
        var wolves = BaseGameData.MakeDataId("StrayForRhea");
        // The stray is taken first and followed by five others, so it is the sixth and just out of
        // sight.
        Hero.Quests = [new() { dataId = wolves }, .. others.Select(quest => new CharacterQuest { dataId = quest.DataId })];
        Step(3);
        Assert.DoesNotContain(wolves, Read());
        Hero.Quests[0].ObjectiveCompleted[BaseGameData.MakeDataId("Wolf_MonsterCharacter")] = 1;
        Ask();
        // Still five rows: the stray took the place of one of the others and wasn't added as a
        // sixth.
        Assert.Equal((5, true), (Read().Count, Read().Contains(wolves)));

        Hero.Quests[1].isTracking = true;
        Hero.Quests[1] = Hero.Quests[1];
        Ask();
        // The marked quest and the one being followed stand together. Compared as sets, since
        // their order isn't the point.
        Assert.Equal(new HashSet<int> { wolves, others[0].DataId }, [.. Read()]);

        static void Ask()
        {
            Press(Key.J);
            Step(8);
            First<QuestDialogPopup>().ShowQuest(BaseGameData.MakeDataId("StrayForRhea"));
            Step(2);
            Click("Show me the way");
            // Some movement within 20 steps is enough here. That it leads to the right place isn't
            // checked.
            var start = Hero.EntityTransform.Position;
            Step(20);
            Assert.True(Vector3.Distance(start, Hero.EntityTransform.Position) > 0.5f, "he is left standing");
        }

        static List<int> Read() =>
            [.. First<QuestListPanel>().GameObject.GetAllInChildren<UICharacterQuest>().Select(row => row.Data!.dataId)];
    }

    /// <summary>
    /// Plants come from item drops and not from harvesting with a tool, yet each of them must count
    /// for the task of gathering.
    /// </summary>
    [Theory]
    [InlineData("Berries")]
    [InlineData("Herb")]
    [InlineData("Comfrey")]
    [InlineData("Mushrooms")]
    [InlineData("Wheat")]
    public void WhatIsPickedByHandCountsAsGathered(string plant)
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("HandsThatGather") }];
        var bush = Scenes.FindAll<ItemDropEntity>().First(drop => drop.Identity.IsSpawned && drop.DropItems.Exists(item => item.GetItem()!.Id == plant));
        // Picks it up at the server without walking there, so neither distance nor way plays a
        // part. The drop must be spawned already, as the search above makes sure.
        Assert.True(bush.ProceedPickingUpAtServer(Hero, out _));
        Assert.Equal(1, Hero.Quests[0].GetProgress(Hero, 0, out _));
    }

    /// <summary>
    /// The distance in the row leads to the nearest boulders, to the place of the stray, and after
    /// the kill to Rhea. Then the small map and the big one have to agree with it.
    /// </summary>
    [Fact]
    public void AQuestSaysHowFarItIsAndThenTheWayBack()
    {
        Enter();
        var wolf = BaseGameData.MakeDataId("Wolf_MonsterCharacter");
        Hero.Level = 6; // no wolf is too strong
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("ThreeBoulders") }];
        // Several areas have boulders, so the expected value is the smallest distance, rounded to
        // whole metres as the label has it.
        Assert.Equal($"{Scenes.FindAll<HarvestableSpawnArea>().Where(area => area.Kinds.Any(kind => kind.Harvestable!.Id == "StoneBoulder")).Min(area => Measure(area.Transform.Position)):0} M", Read());
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("StrayForRhea") }];
        Assert.Equal($"{Measure(Scenes.FindAll<MonsterSpawnArea>().Single(area => area.Name == "Stray").Transform.Position):0} M", Read());
        // Writes the kill down without a fight. The task is done with that, so the goal changes
        // from the wolf to the person who waits.
        Hero.Quests[0].ObjectiveCompleted[wolf] = 1;
        var people = GameInstance.MapNpcs[BaseGameNetworkManager.CurrentMapInfo!.Id];
        Assert.Equal($"{Measure(people.Find(person => person.Title.StartsWith("Rhea", StringComparison.Ordinal)).position):0} M", Read());
        // Also on the small map, at its rim if it's far.
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(60, 0, 0), Quaternion.Identity, false);
        Step(40);
        var small = First<UIMinimapRenderer>();
        var pin = small.GameObject.GetInChildren<MapPins>()!.GameObject.GetAllInChildren<Image>().Single(image => image.Sprite!.Name == "Pin");
        // The part that pin and map share must be the whole pin, which means that no edge of it
        // sticks out over the rim.
        Assert.Equal(pin.Rect.WorldRect, pin.Rect.WorldRect.Meet(((RectTransform)small.Transform).WorldRect));
        Press(Key.M);
        Step(10);
        Assert.All(Scenes.FindAll<MapPins>(), map =>
            Assert.Equal([(people.Find(person => person.Title.StartsWith("Rhea", StringComparison.Ordinal)).position, 1)], map.Places));
        Assert.All(GameInstance.MapInfos.Values.SelectMany(map => map.places), place => Assert.True(LocalizeManager.Instance.isHaveKey(place.key)));

        static string Read()
        {
            // The text isn't renewed at once after the quests or his place change, so some steps
            // have to pass first.
            Step(40);
            return First<QuestDistance>().Get<Label>()!.Text;
        }

        // Leaves out the difference in height, to match what the row tells.
        static float Measure(Vector3 place) => MapPlane.Along(place - Hero.EntityTransform.Position).Length();
    }

    /// <summary>
    /// The number on a pin, on a row and on a sign in the world is the same one, and a quest keeps
    /// it while others come and go.
    /// </summary>
    [Fact]
    public void PinsSayWhichRowTheyBelongTo()
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WheatForOdo") }, new() { dataId = BaseGameData.MakeDataId("HidesForMira") }];
        Step(80);
        var rows = Scenes.FindAll<QuestDistance>().OrderBy(row => row.Number).ToArray();
        // The pins are listed with the latest quest first, so 2 stands before 1.
        Assert.Equal([(rows[1].Place!.Value, 2), (rows[0].Place!.Value, 1)], First<MapPins>().Places);
        Assert.Equal([2], Scenes.FindAll<NavigatorIconUI>().Where(sign => sign.GameObject.ActiveSelf).Select(sign => sign.pin!.Number)); // what he took last
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Hide")], 1, 4)); // done, but where it was
        Step(80);
        Assert.Equal("Hides for Mira", Read(2));
        Assert.Equal([2], Scenes.FindAll<NavigatorIconUI>().Where(sign => sign.GameObject.ActiveSelf).Select(sign => sign.pin!.Number));
        // The wheat had number 1, which is now free. The hides aren't moved up to it, and the next
        // quest gets it instead.
        Hero.Quests.RemoveAt(0);
        Step(80);
        Assert.Equal("Hides for Mira", Read(2));
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("StrayForRhea") });
        Step(80);
        Assert.Equal(("A stray for Rhea", "Hides for Mira"), (Read(1), Read(2)));

        static string Read(int number) => First<QuestDistance>(row => row.Number == number).GameObject.GetInParent<UICharacterQuest>()!.Quest!.Title;
    }

    /// <summary>
    /// After the first of four quests is gone, 2, 3 and 4 remain. The change of map must not count
    /// them anew from 1.
    /// </summary>
    [Fact]
    public void QuestsKeepTheirNumbersInAnotherLand()
    {
        Enter();
        string[] taken = ["WheatForOdo", "HidesForMira", "IronForBrom", "StrayForRhea"];
        Hero.Quests = [.. taken.Select(id => new CharacterQuest { dataId = BaseGameData.MakeDataId(id) })];
        Step(80);
        Hero.Quests.RemoveAt(0);
        Step(80);
        var before = FindNumbers();
        Assert.Equal([2, 3, 4], before);
        GoToHighlands();
        // The new map builds its screen anew, so the list has to be there before it can be read.
        StepUntil(() => QuestListPanel.Followed is not null, "no quests");
        Step(20);
        Assert.Equal(before, FindNumbers());

        // Rows without data are skipped, as they stand for no quest. The index counts from 0, the
        // number shown from 1.
        static int[] FindNumbers() =>
            [.. QuestListPanel.Followed!.GameObject.GetAllInChildren<UICharacterQuest>().Where(row => row.Data is not null).Select(row => row.IndexOfData + 1)];
    }

    /// <summary>Whatever takes an axe or a pickaxe says so, with or without one in the bag.</summary>
    [Theory]
    [InlineData("IronForBrom", "StonePickaxe", "Tool: Pickaxe")]
    [InlineData("HeartwoodForBerit", "StoneAxe", "Tool: Woodcutter's axe")]
    [InlineData("HidesForMira", null, null)]
    public void ATaskNamesTheToolThatItTakes(string quest, string? tool, string? line)
    {
        Enter();
        Hero.NonEquipItems.Clear();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId(quest) }];
        Step(20);
        Assert.Equal(line is null ? "" : $"<color=bad>{line}</color> 0 / 1", Read());
        if (tool is null)
            return;
        // The line names the kind of tool and not the item, so a stone pickaxe is enough to meet
        // "Pickaxe" and turns the count from bad to good.
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(tool)]));
        Step(20);
        Assert.Equal($"{line} <color=good>1 / 1</color>", Read());

        // Joins the labels of the "Shared" part with blanks. Where a task takes no tool there are
        // none, which gives the empty text expected for the hides.
        static string Read() => string.Join(' ', First<SharedGoodsLine>().Transform.Children.Single(part => part.GameObject.Name == "Shared").GameObject.GetAllInChildren<Label>().Select(label => label.Text));
    }

    /// <summary>
    /// Six quests compete for five rows. The hides are done, and then every other quest is put
    /// forward, which would push an ordinary one out; the row that says to whom to go has to stay.
    /// </summary>
    [Fact]
    public void WhatIsDoneSaysWhoWaitsForItAndMakesWayForNoOther()
    {
        Enter();
        Hero.Quests = [.. Array.ConvertAll(["HidesForMira", "WheatForOdo", "HornsForRhea", "IronForBrom", "WheelForJoss", "GravesForTilda"], id => new CharacterQuest { dataId = BaseGameData.MakeDataId(id) })];
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Hide")], 1, 4));
        Step(20);
        foreach (var other in Hero.Quests.Skip(1))
            RecentQuests.OfPlayer.PutForward(other.dataId);
        Step(60);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "<color=ink>Talk to Mira</color>");
    }

    /// <summary>
    /// Five quests, but signs with a distance for just two of them, the latest and the one whose
    /// person is near. Their rows then leave the distance out, so that it isn't told twice.
    /// </summary>
    [Fact]
    public void OnlyTheLatestQuestAndWhatIsAtHandHaveSignsWhichTellTheirDistance()
    {
        Enter();
        Hero.Level = 20;
        string[] taken = ["WheatForOdo", "HandsThatCook", "WordWithBrom", "StrayForRhea", "IronForBrom"];
        Hero.Quests = [.. taken.Select(id => new CharacterQuest { dataId = BaseGameData.MakeDataId(id) })];
        Step(120);
        var rows = Scenes.FindAll<QuestDistance>().ToDictionary(
            row => row.GameObject.GetInParent<UICharacterQuest>()!.GameObject.GetInChildren<NumberedPin>()!.Number, row => row.Get<Label>()!.Text);
        // Cooking is the second quest, but it has no place to go to, so its pin has the number 0
        // and the 2 is missing.
        Assert.Equal([0, 1, 3, 4, 5], rows.Keys.Order()); // one can cook anywhere
        var signs = Scenes.FindAll<NavigatorIconUI>().Where(sign => sign.GameObject.ActiveSelf && sign.look!.Opacity == 1 && sign.distance!.ActiveSelf).ToArray();
        Assert.Equal([3, 5], signs.Select(sign => sign.pin!.Number).Order()); // Brom is at hand
        Assert.All(signs, sign => Assert.Equal(rows[sign.pin!.Number], sign.distanceText!.Text));
        // A row's distance is hidden by its opacity and not removed, so its text can still be
        // compared with that of the sign above.
        Assert.All(Scenes.FindAll<QuestDistance>(), row => Assert.Equal(row.Number is 3 or 5 ? 0 : 1, row.Get<WidgetGroup>()!.Opacity));
    }

    /// <summary>Beside the world and in the list, also beside the mark and the tick of what is done.</summary>
    [Fact]
    public void EveryNameHasRoomInEachLanguage()
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("HornsForRhea"), isTracking = true }];
        // With its task done and its mark set, the row has both signs beside the name, which
        // leaves the name the least room.
        Hero.Quests[0].ObjectiveCompleted[BaseGameData.MakeDataId("CampChief_MonsterCharacter")] = 1;
        Hero.Quests[0] = Hero.Quests[0];
        Step(60);
        Press(Key.J);
        Step(10);
        var labels = Scenes.FindAll<UICharacterQuest>().Select(quest => quest.uiTextTitle!.Get<Label>()!).Where(label => label.IsCut).ToArray();
        // One label beside the world and one in the journal. Another count would mean that the
        // names below aren't measured where they are shown.
        Assert.Equal(2, labels.Length);
        List<string> cut = [];
        foreach (var quest in GameInstance.Quests.Values)
        {
            // The default title is measured as English, and each translation after it under its
            // own language.
            foreach (var (language, name) in (IEnumerable<(string, string)>)[("ENG", quest.DefaultTitle), .. (quest.LanguageSpecificTitles ?? []).Select(text => (text.key ?? "", text.value ?? ""))])
            {
                // This is static and changes how every label is measured, so it is put back after
                // the loop; otherwise it would reach into other tests.
                Label.HasHighMarks = language == "VIET";
                cut.AddRange(labels.Where(label => !HasRoom(label, name)).Select(label => $"{name} in {label.Transform.Parent!.GameObject.Name}"));
            }
        }
        Label.HasHighMarks = false;
        Assert.Empty(cut);

        // A name that wraps may use several lines as long as they fit the parent's height. One
        // that doesn't wrap has to fit the label's width, with half a unit allowed for rounding.
        static bool HasRoom(Label label, string name) =>
            label.Wraps ? label.MeasureText(name, label.Rect.Width).Y <= ((RectTransform)label.Transform.Parent!).Height : label.MeasureText(name).X <= label.Rect.Width + 0.5f;
    }

    [Fact]
    public void ARowNeverTellsTheWayOfTheQuestThatStoodThereBefore()
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WordWithNils") }, new() { dataId = BaseGameData.MakeDataId("WordWithJoss") }];
        Step(80);
        // Holds on to the label itself and not to the quest. When the first quest goes, the same
        // row is used for the second one and has to tell its distance within two steps, without
        // the old one lingering.
        var first = First<QuestDistance>(row => row.Number == 1).Get<Label>()!;
        var (before, next) = (first.Text, First<QuestDistance>(row => row.Number == 2).Get<Label>()!.Text);
        Assert.NotEqual(before, next);
        Hero.Quests.RemoveAt(0);
        Step(2);
        Assert.Equal(next, first.Text);
    }

    /// <summary>
    /// After a kill the row leads to the meat that lies there, and to another chicken when nothing
    /// of his is left.
    /// </summary>
    [Fact]
    public void WhatABeastHasLeftComesBeforeTheNextBeast()
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("ThreeChickens") }];
        var hen = Scenes.FindAll<MonsterCharacterEntity>().First(beast => beast.Title == "Chicken").EntityTransform.Position;
        Hero.Teleport(hen + new Vector3(0.5f, 0, 0), Quaternion.Identity, true);
        var meat = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawChicken")]);
        // This one is nearer, 1 against 4, but belongs to somebody else. The row has to pass over
        // it and name the farther one that he may take.
        Drop("somebody else", 1);
        var left = Drop(Hero.Id, 4);
        Step(60);
        Assert.Equal(left.EntityTransform.Position, First<QuestDistance>().Place);
        foreach (var drop in Scenes.FindAll<ItemDropEntity>().Where(drop => drop.Looters.Contains(Hero.Id)))
            drop.NetworkDestroy(); // a rooster that fought her may have left something, too
        StepUntil(() => First<QuestDistance>().Sign?.GameObject.Get<MonsterCharacterEntity>() is not null, "nothing leads to the next beast");

        // Each drop gets a copy of the meat, so that the two don't share one item.
        ItemDropEntity Drop(string looter, float away) => ItemDropEntity.Drop(
            GameInstance.Singleton.itemDropEntityPrefab, hen + new Vector3(away, 0, 0), Quaternion.Identity, RewardGivenType.KillMonster, meat.Clone(), [looter], 60)!;
    }

    [Fact]
    public void WhoeverSomebodyIsSentToAnswers()
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WordWithBrom") }];
        // Asks the text of the talk directly, without walking to Brom. It depends on the hero,
        // since he has to have the quest for this answer.
        Assert.Contains("My best work", Assets.Load<NpcDialog>("Talk/Brom/QuestWordWithBrom")!.DescribeTo(Hero));
    }

    /// <summary>
    /// The herbs come first, then the stones, and then a campfire to make the poultices at. Each
    /// pass gives him what he was led to, which moves the goal on.
    /// </summary>
    [Fact]
    public void ForWhatIsMadeOneIsLedToWhatItTakesAndThenToAFire()
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("PoulticesForRhea") }];
        foreach (var (id, amount) in ((string, int)[])[("Comfrey", 4), ("Stone", 2)])
        {
            Step(40);
            // Any drop will do here, but the place has to be exactly that of one, and not
            // somewhere in an area.
            Assert.Contains(Scenes.FindAll<ItemDropEntity>(), thing => thing.EntityTransform.Position == First<QuestDistance>().Place);
            Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)], 1, amount));
        }
        Step(40);
        Assert.Contains(Scenes.FindAll<CampfireEntity>(), fire => Vector3.Distance(fire.EntityTransform.Position, First<QuestDistance>().Place!.Value) < 1);
    }

    /// <summary>He has all but one herb and no stone: nobody comes back for the last herb.</summary>
    [Fact]
    public void OfWhatIsMissingHeIsLedToTheNearestFirstAndReadsTheRest()
    {
        Enter();
        foreach (var kind in (string[])["Comfrey", "Stone"])
        {
            // Quest and bag are set anew in each pass, so both begin with 3 of 4 herbs and no
            // stone, and differ in where he stands.
            Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("PoulticesForRhea") }];
            Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Comfrey")], 1, 3)];
            var item = GameInstance.Items[BaseGameData.MakeDataId(kind)];
            var near = Scenes.FindAll<ItemDropEntity>().First(thing => thing.itemDropManager.MayGive(item));
            // Puts him right beside a thing of this kind, which makes it the nearest. The row must
            // follow the place and not the order of the recipe, while the line about what is
            // missing stays the same.
            Hero.Teleport(near.EntityTransform.Position + new Vector3(0.2f, 0, 0), Quaternion.Identity, false);
            Step(60);
            Assert.Equal(near.EntityTransform.Position, First<QuestDistance>().Place);
            Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Missing: Comfrey 3 / 4, Stone 0 / 2");
        }
    }

    [Fact]
    public void WhatIsToBePickedUpHasASignUntilItIsTaken()
    {
        Enter();
        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("HoneyForHanna") }];
        var wanted = GameInstance.Items[BaseGameData.MakeDataId("Honey")];
        // Honey isn't there from the start, so the test waits until a drop that may give it has
        // spawned.
        StepUntil(() => Find() is not null, "no honey comes to lie there");
        var place = Find()!.EntityTransform.Position;
        Step(60);
        Assert.True(First<NavigatorIconUI>().GameObject.ActiveInHierarchy); // from afar it shows the way
        Hero.Teleport(place + new Vector3(0.2f, 0, 0), Quaternion.Identity, false); // others may grow beside it
        Step(60);
        Assert.Equal(place, First<QuestDistance>().Place);
        Assert.Single(Scenes.FindAll<NavigatorPopup>());
        // A single call may take something else that lies nearby, so it is repeated until the
        // honey is in the bag.
        while (Hero.CountNonEquipItems(wanted.DataId) == 0)
        {
            Hero.CallServerPickupNearbyItems();
            Step(20);
        }
        Assert.NotEqual(place, First<QuestDistance>().Place);

        ItemDropEntity? Find() => Scenes.FindAll<ItemDropEntity>().FirstOrDefault(thing => thing.Identity.IsSpawned && thing.itemDropManager.MayGive(wanted));
    }

    /// <summary>
    /// The list beside the world can be clicked: that opens the journal at the quest, and the click
    /// doesn't send him walking as one on the ground would.
    /// </summary>
    [Fact]
    public void AClickBesideTheWorldOpensTheQuestAndNotTheWayBehindIt()
    {
        Enter();
        var quests = Enumerable.Range(0, 40).Select(i => new Quest { Name = $"{i}", defaultTitle = $"Errand {i}" }).ToArray();
        GameInstance.AddQuests(quests);
        // The first 36 are finished, so entries 36 to 39 are open. They stand on top in the
        // journal, and the finished ones follow from entry 0 on.
        Hero.Quests = [.. quests.Select((quest, i) => new CharacterQuest { dataId = quest.DataId, isComplete = i < 36 })];
        Press(Key.J);
        Step(8);
        Assert.Equal("Errand 39", Told());
        var rows = First<UICharacterQuests>(list => list.uiDialog is not null).uiContainer!.GameObject.GetAllInChildren<UICharacterQuest>();
        Assert.Equal([36, 37, 38, 39, 0], rows.Take(5).Select(row => Hero.Quests.IndexOf(row.Data!))); // what is over stands below
        Click("Only tracked quests");
        // An empty list has two reasons and a text for each. Here he has quests but has marked
        // none, so the text about having none would be wrong.
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "You aren't tracking any quest");
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "No quests yet");
        Press(Key.J);
        Step(8);

        var row = First<QuestListPanel>().GameObject.GetAllInChildren<UICharacterQuest>().First(row => row.Data!.dataId == quests[38].DataId);
        MoveTo(row);
        // This is what keeps the click from reaching the world behind the row.
        Assert.True(BaseUISceneGameplay.Singleton!.IsPointerOverUIObject());
        Click(row);
        Step(8);
        Assert.Equal("Errand 38", Told());
        Press(Key.J);
        Step(8);
        Assert.Null(Scenes.FindFirst<QuestDialogPopup>());

        static string Told() => First<UICharacterQuests>(list => list.uiDialog is not null).uiDialog!.uiTextTitle!.text;
    }

    /// <summary>
    /// Builds the messages about quests by hand and counts what they say: taking a quest and real
    /// progress are told, and bread, a surplus chicken and handing in are not.
    /// </summary>
    [Fact]
    public void OnlyWhatChangesIsTold()
    {
        Enter();
        var quest = new Quest { Name = "Errands", defaultTitle = "Errands", repeatType = QuestRepeatType.AnyTime };
        var (chicken, bread) = (GameInstance.Items[BaseGameData.MakeDataId("RawChicken")], GameInstance.Items[BaseGameData.MakeDataId("Bread")]);
        var wolf = new MonsterCharacter { Name = "Fox", defaultTitle = "Fox" };
        quest.randomTasks =
        [
            new()
            {
                tasks =
                [
                    new() { monsterCharacterAmount = new() { monster = wolf, amount = 2 } },
                    new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = chicken, amount = 2 } },
                ],
            },
        ];
        GameInstance.AddQuests([quest]);
        Hero.Quests.Add(new() { dataId = 7 }); // from another version of the game
        var news = new GameObject("news", Canvas.Make("screen").GameObject);
        // Kept inactive until the container and the line to copy are set, so that nothing starts
        // up without them.
        news.SetActive(false);
        var line = new GameObject("line").Add<TextWrapper>();
        line.GameObject.Add<Label>();
        var handler = news.Add<UIGameMessageHandler>();
        (handler.messageContainer, handler.visibleDuration) = (news.Transform, 100);
        var teller = news.Add<UIQuestNotificationManager>();
        (teller.messageHandler, teller.questAcceptMessagePrefab, teller.questTaskUpdateMessagePrefab) = (handler, line, line);
        news.SetActive(true);
        teller.Setup();
        Hero.CallServerAddQuest(quest.DataId);
        // Right after Setup the new quest isn't told. It is removed again, and after some steps
        // the very same call is.
        Assert.Empty(Told());
        Hero.Quests.RemoveAt(1);
        Step(25);

        Hero.CallServerAddQuest(quest.DataId);
        Assert.Equal(["Errands (Ongoing)"], Told());
        Kill();
        Hero.IncreaseItems(CharacterItem.Create(bread, 1, 1));
        Hero.IncreaseItems(CharacterItem.Create(chicken, 1, 2));
        Step();
        Hero.IncreaseItems(CharacterItem.Create(chicken, 1, 1)); // more than enough
        Step();
        Kill();
        // One line for each task, with its latest state: the first kill's count is gone, replaced
        // by the finished one. The fox comes last because it changed last.
        Assert.Equal(["Collects Plucked chicken: Complete", "Kills Fox: Complete"], Told());
        Hero.CallServerCompleteQuest(quest.DataId, 0);
        Step();
        Assert.Empty(Told());
        // The quest may be repeated at any time, so taking it again is news once more.
        Hero.CallServerAddQuest(quest.DataId);
        Assert.Equal(["Errands (Ongoing)"], Told());

        // Where anything will do, the quest has the name.
        var gathering = new Quest
        {
            Name = "Gathering",
            defaultTitle = "Gathering",
            randomTasks = [new() { tasks = [new() { taskType = QuestTaskType.Harvest, Value = 2 }] }]
        };
        GameInstance.AddQuests([gathering]);
        Hero.CallServerAddQuest(gathering.DataId);
        // Entry 2 is the gathering, after the unknown entry and the errands. The task names no
        // thing to harvest, so any number will do, here 5, and the quest's title fills the gap in
        // the line.
        Change(2, entry => entry.TryAddHarvestable(5, 1));
        Assert.Equal(["Gathering (Ongoing)", "Harvests Gathering: 1/2"], Told());

        void Kill() => Change(1, entry => entry.AddKillMonster(wolf.DataId, 1));

        void Change(int index, Action<CharacterQuest> how)
        {
            // The entry is changed in place and then assigned to its own index, since it is the
            // assignment that goes through the list and not the change of a field.
            var entry = Hero.Quests[index];
            how(entry);
            Hero.Quests[index] = entry;
            Step();
        }

        string[] Told()
        {
            Step(2);
            // Reads the lines and then destroys them, so that each call returns what was said
            // since the one before. The texts are taken first, while the widgets still exist.
            var said = news.Transform.Children.Select(child => child.GameObject).ToArray();
            var texts = said.Select(each => each.Get<TextWrapper>()!.text).ToArray();
            Array.ForEach(said, each => each.Destroy());
            Step();
            return texts;
        }
    }

    /// <summary>
    /// The task's name is taken from its own description. At 3 of 4 that description is used as it
    /// stands; at 4 of 4 the usual line for a finished task takes over and keeps "Toll takers".
    /// </summary>
    [Theory]
    [InlineData(3, "Toll takers 3 / 4")]
    [InlineData(4, "Kills Toll takers: Complete")]
    public void ATaskWithANameOfItsOwnKeepsIt(int progress, string text)
    {
        var line = new GameObject("line").Add<UIQuestTask>();
        line.uiTextTaskDescription = line.Add<TextWrapper>();
        line.Data = new(new()
        {
            taskType = QuestTaskType.KillMonster,
            monsterCharacterAmount = new() { amount = 4 },
            useCustomDescription = true,
            defaultDescription = "Toll takers {1} / {2}",
        }, progress);
        Assert.Equal(text, line.uiTextTaskDescription.text);
    }

    /// <summary>
    /// The line stands alone without a game around it, since setting its Data is enough to write
    /// the text. Without a monster or item it falls back to "Unknow", and large numbers get their
    /// separator.
    /// </summary>
    [Theory]
    [InlineData(QuestTaskType.KillMonster, 1000, "Kills Unknow: 1,000/2,000")]
    [InlineData(QuestTaskType.CollectItem, 2000, "Collects Unknow: Complete")]
    [InlineData(QuestTaskType.TalkToNpc, 1, "Talk to Unknow")] // it ends with the talk, so it is never done before
    [InlineData(QuestTaskType.Harvest, 3, "Harvests : 3/2,000")]
    [InlineData(QuestTaskType.Crafting, 2000, "Well done! 2,000 of 2,000")]
    public void ATaskIsTold(QuestTaskType type, int progress, string text)
    {
        var line = new GameObject("line").Add<UIQuestTask>();
        line.uiTextTaskDescription = line.Add<TextWrapper>();
        // One task has the amounts for all the kinds, and the type decides which is read. In a
        // text of its own {1} is the progress and {2} the amount, so crafting gives "2,000 of
        // 2,000".
        line.Data = new(new()
        {
            taskType = type,
            completeAfterTalked = true,
            monsterCharacterAmount = new() { amount = 2000 },
            itemAmount = new() { amount = 2000 },
            Value = 2000,
            useCustomCompletedDescription = type == QuestTaskType.Crafting,
            defaultCompletedDescription = "Well done! {1} of {2}",
        }, progress);
        Assert.Equal(text, line.uiTextTaskDescription.text);
    }
}
