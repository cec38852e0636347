/*
 * Plays a newcomer's lessons on the live screens and checks what is said, which quests arrive, how
 * far the lessons have got and who has the controls. Many tests start with Begin, which writes
 * saved progress to Preferences and then enters as Eve; the save must exist before entry, because
 * the lessons start from it. Listen waits for a line and clicks it away. Progress and IsHeld read
 * the current state, while the tests change quests, bag, place or health and step time until the
 * lessons respond.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

/// <summary>A new player's lessons: whatever happens, he gets his controls back.</summary>
public class FirstLessonTests : ScreenTest
{
    /// <summary>
    /// Looked up again at each use. It needs running lessons: once all are skipped,
    /// MainTutorialManager is null and this would throw.
    /// </summary>
    private static SaveTutorial Progress => TutorialManager.Instance.MainTutorialManager!.GetCurrentSave();

    /// <summary>
    /// Two separate locks count: the panel that blocks clicks and the input actions being switched
    /// off. Either is enough, so false proves that both are released.
    /// </summary>
    private static bool IsHeld => TutorialManager.Instance.Panel!.blockClick.GameObject.ActiveSelf || !InputSettingManager.Singleton!.inputActionAsset!.IsOn;

    /// <summary>
    /// Skipping one lesson takes its quest away and leads to the next. Skipping all ends the
    /// lessons and clears the quests that served them, while other work stays on the list and still
    /// pays.
    /// </summary>
    [Fact]
    public void OneLessonIsSkippedAndThenAll()
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        Step(20);
        Assert.True(IsHeld);
        Assert.True(First<LessonSpeaker>().Get<SpeakerPicture>()!.HasFace);
        Listen();
        Assert.Contains(Hero.Quests, quest => quest.GetQuest()!.Id == "Firewood");
        Press(Key.Escape);
        Step(5);
        Click("Skip the lesson");
        Step(5);
        Click("Only this one");
        StepUntil(() => Progress.TutorialTypeFinish == TutorialType.CollectWoodTutorial, "the lesson goes on");
        Assert.DoesNotContain(Hero.Quests, quest => quest.GetQuest()!.Id == "Firewood");

        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "the next one doesn't begin", 150);
        // The first skip has taken Firewood away, so it is put back to see the full skip remove it
        // too, along with Growing. DeerForTheGuards goes straight into the list and has to
        // survive.
        Hero.CallServerAddQuest(BaseGameData.MakeDataId("Firewood"));
        Hero.CallServerAddQuest(BaseGameData.MakeDataId("Growing")); // nothing is to be done for it
        Hero.Quests.Add(CharacterQuest.Create(BaseGameData.MakeDataId("DeerForTheGuards"), 0));
        Step(20);
        Click("Skip the lesson");
        Step(5);
        Click("All of them");
        Step(20);
        // StrayForRhea came with the lessons and is kept all the same. The comparison includes the
        // order, which is why the hunt can be taken from index 1 below.
        Assert.Equal(["StrayForRhea", "DeerForTheGuards"], Hero.Quests.Select(quest => quest.GetQuest()!.Id));
        var hunt = Hero.Quests[1];
        Assert.Null(TutorialManager.Instance.MainTutorialManager);
        Assert.Empty(Scenes.FindAll<DialogueSystemPopup>());
        Assert.False(IsHeld);

        hunt.AddKillMonster(BaseGameData.MakeDataId("Deer_MonsterCharacter"), 4);
        // The kills are counted on a local entry, which is then assigned back into the list. The
        // wait below reads Hero.Quests[1] afresh and not this local.
        Hero.Quests[Hero.Quests.IndexOf(hunt)] = hunt;
        StepUntil(() => Hero.Quests[1].isComplete, "nobody pays for the deer");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // he is only thanked
    public void GatheredBranchesAreWantedAtTheFire(bool hasMetWolf)
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        Listen();
        StepUntil(() => NavigatorUIManager.Instance.GetNavigatorTrackingById("Branch").Exists(), "nobody shows him the way");
        Step(10);
        if (hasMetWolf)
            FoundOut.Note("Wolf_MonsterCharacter");
        // Three branches are all that Firewood asks for. From here on its nearest place has to be
        // a campfire instead of more wood.
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Branch")], 1, 3));
        Step(8, 0.1); // as soon as the quest says so
        var place = new QuestPlaces().FindNearest(Hero.Quests.Single(quest => quest.GetQuest()!.Id == "Firewood"), Hero)!.Value;
        Assert.Contains(Scenes.FindAll<CampfireEntity>(), fire => Vector3.Distance(fire.EntityTransform.Position, place) < 2);
        // Standing two units from the fire has to be enough for the branches to count as brought.
        // FindGround gives a spot he can stand on at the shifted position.
        Hero.Teleport(Errand.FindGround(place + new Vector3(2, 0, 0)), Quaternion.Identity, false);
        StepUntil(() => TutorialRewardPopup.IsRead, "nobody notices that he has brought them", 3);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "he has to talk to Odo before he hears of them", 8);
        Assert.Contains(Hero.Quests, quest => quest.isComplete && quest.GetQuest()!.Id == "Firewood");
        Assert.False(NavigatorUIManager.Instance.GetNavigatorTrackingById(Materials.Campfire).Exists(), "he is still led to where he has brought them");
        Listen();
        // Eight units off he gets 600 steps of 0.1 seconds, a minute in all, without a word.
        // Comparing a pair makes a failure show both the popup and the hold.
        Hero.Teleport(Errand.FindGround(place + new Vector3(8, 0, 0)), Quaternion.Identity, false);
        Step(600, 0.1);
        Assert.Equal((null, false), (Scenes.FindFirst<DialogueSystemPopup>(), IsHeld)); // he is on his way to somebody else
    }

    /// <summary>
    /// Both quests come at the start, and their places decide the way: the wood has to be nearer to
    /// the hero than the stray, so he gathers first and fights afterwards.
    /// </summary>
    [Fact]
    public void TheFirstTaskLeadsPastTheFirstFight()
    {
        Begin(null);
        StepUntil(() => Hero.Quests.Count == 2, "he has nothing to fight");
        var places = Hero.Quests.Select(quest => new QuestPlaces().FindNearest(quest, Hero)!.Value).ToArray();
        Assert.Equal(["Firewood", "StrayForRhea"], Hero.Quests.Select(quest => quest.GetQuest()!.Id));
        // At least 9 keeps the fight away from the wood, and at most 40 keeps it within a short
        // walk.
        Assert.InRange(MapPlane.Along(places[0] - places[1]).Length(), 9, 40); // nobody is bitten while he gathers
        Assert.True(Vector3.Distance(places[0], Hero.EntityTransform.Position) < Vector3.Distance(places[1], Hero.EntityTransform.Position));
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 3)]
    [InlineData(true, 40)] // while the words take presses
    public void WhoWalksOnWhileHeIsSpokenToHearsTheRest(bool isByClick, int frames)
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        Step(frames);
        var start = Hero.EntityTransform.Position;
        if (isByClick)
        {
            // Picks a point 8 units from the hero in the camera's direction, flattened to the map,
            // and turns it into a pixel. A click there is an order to walk, not a press on the
            // words.
            var pixel = Camera.Main!.WorldToScreen(start + MapPlane.Along(Camera.Main.Transform.Forward).Normalized() * 8); // below the words
            Mouse.MoveTo(new(pixel.X, pixel.Y));
            // Moving, pressing and releasing fall into separate frames, so that each change can be
            // noticed as one of its own.
            Step();
            Mouse.Set(MouseButton.Left, true);
            Step();
            Mouse.Set(MouseButton.Left, false);
        }
        else
        {
            Keyboard.Set(Key.S, true);
        }
        Step(20);
        // Setting out ends the hold but not the words: the popup has to be there still, with the
        // controls free.
        Assert.Equal((true, false), (Scenes.FindFirst<DialogueSystemPopup>() is not null, IsHeld));
        Assert.True(Vector3.Distance(start, Hero.EntityTransform.Position) > 0.5f, "he doesn't walk");
        Keyboard.Set(Key.S, false);
        // Nobody clicks any more, so the words must run out by themselves and the lesson must
        // still hand over its quest and its guide.
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is null, "the words never end");
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows him the way");
        Assert.Contains(Hero.Quests, quest => quest.GetQuest()!.Id == "Firewood");
    }

    /// <summary>
    /// Here the key is down before the first word and stays down. The quest has to arrive while he
    /// walks, and 20 more steps must carry him over 2 units, so the speech never stops him.
    /// </summary>
    [Fact]
    public void ANewcomerHearsOfHisFirstTaskInPassing()
    {
        Begin(null);
        Keyboard.Set(Key.S, true);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything", 6);
        StepUntil(() => Hero.Quests.Any(quest => quest.GetQuest()!.Id == "Firewood"), "he has nothing to do", 3);
        var place = Hero.EntityTransform.Position;
        Step(20);
        Assert.False(IsHeld);
        Assert.True(Vector3.Distance(place, Hero.EntityTransform.Position) > 2, "it stops him");
        Keyboard.Set(Key.S, false);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is null, "the words never end");
    }

    [Fact]
    public void WhoHasLeftBeforeAnybodySpokeIsCalledAfterOrHasNothingOnHisList()
    {
        Begin(null);
        var village = Hero.EntityTransform.Position;
        // On the ground this is about 80 units from the village, as 74 and 31 squared add up to
        // 6437. Ten seconds there bring neither words nor a quest; at 40 units, the next stop, he
        // is called.
        Hero.Teleport(village + new Vector3(-74, 3, 31), Quaternion.Identity, true); // nobody shouts as far as the great oak
        Step(100, 0.1);
        Assert.Empty(Hero.Quests);
        Hero.Teleport(village + new Vector3(0, 3, 40), Quaternion.Identity, true);
        StepUntil(() => Hero.Quests.Any(quest => quest.GetQuest()!.Id == "Firewood"), "he has nothing to do");
        // The quest may appear only along with the words that explain it, and a call from a
        // distance must not hold him.
        Assert.Equal((true, false), (DialogueSystemPopup.IsSeen, IsHeld));
    }

    /// <summary>
    /// Frame 1 tries the key as the words appear, frame 40 when they have been up for a while; the
    /// map has to open in both cases.
    /// </summary>
    [Theory]
    [InlineData(1)] // as it appears
    [InlineData(40)]
    public void AKeyDoesWhatItAlwaysDoesAlsoWhileSomebodySpeaks(int frames)
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        Step(frames);
        Press(Key.M);
        StepUntil(() => !PanelAccess.IsNoneOpen, "the map doesn't open", 2);
        Step(2);
        // The open map has to hide the speaker and give the controls back. The pattern is false
        // both for a missing speaker and for a hidden one, and closing the map must bring him back
        // to finish.
        Assert.Equal((false, false), (IsHeld, Scenes.FindFirst<LessonSpeaker>() is { GameObject.ActiveInHierarchy: true }));
        Press(Key.M);
        StepUntil(() => Scenes.FindFirst<LessonSpeaker>() is { GameObject.ActiveInHierarchy: true }, "the rest is lost");
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is null, "the words never end");
    }

    [Fact]
    public void ATalkComesBeforeWhateverALessonHasToSay()
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        // Proves that the speaker was visible to begin with; otherwise his silence during the talk
        // would mean nothing.
        Assert.True(Says());
        TalkTo("Mira");
        Assert.Equal((false, false), (Says(), IsHeld));
        // Twenty seconds with the dialog open must not be enough for the lesson to cut in again;
        // only closing it brings the rest.
        Step(200, 0.1);
        Assert.False(Says());
        NpcDialogPopup.Instance!.Close();
        StepUntil(Says, "the rest is lost");

        static bool Says() => Scenes.FindFirst<LessonSpeaker>() is { GameObject.ActiveInHierarchy: true };
    }

    /// <summary>Also if he was on his way to her.</summary>
    [Fact]
    public void ATalkOnlyEndsWhenThePlayerOrHisPartnerWantsIt()
    {
        Begin(TutorialType.LearnAboutAutoCombat);
        // An NPC that isn't spawned can't be talked to, so those are left out. Single then also
        // fails if Mira were there twice.
        var mira = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Mira");
        Hero.Teleport(mira.EntityTransform.Position + mira.EntityTransform.Forward * 5, Quaternion.Identity, false);
        Step(10);
        Errand.GoNear(mira.EntityTransform.Position);
        // He starts 5 units away and she is activated below 3.5, while his errand may still be
        // moving him. That walk must not close the dialog in the 60 steps that follow.
        StepUntil(() => Vector3.Distance(mira.EntityTransform.Position, Hero.EntityTransform.Position) < 3.5f, "he doesn't set out");
        mira.OnActivate();
        StepUntil(() => NpcDialogPopup.Instance is not null, "she doesn't answer");
        Step(60);
        Assert.NotNull(NpcDialogPopup.Instance);
        NpcDialogPopup.Instance!.Close(); // nobody has pressed anything for that
        // One step after the dialog closes, the number keys must still belong to the talk, so that
        // a late press for an answer doesn't use a skill.
        Step();
        Assert.True(GameplayScreen.AreNumbersForTalk, "the number of an answer becomes a blow");
    }

    [Fact]
    public void WhatCouldBeReadBeforeATalkIsNotSaidAgain()
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        First<DialogueSystemPopup>().GoOnAlone();
        // With all letters shown the line counts as read, and the talk may drop it.
        // ATalkComesBeforeWhateverALessonHasToSay begins its talk without that wait and expects
        // the rest afterwards.
        StepUntil(() => First<DialogueSystemPopup>().textMessage is var text && text.ShownLetters == text.LetterCount, "he never ends");
        TalkTo("Rhea");
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
    }

    /// <summary>
    /// The count is in tenths of a second: 5 lets him speak to Odo half a second after reaching the
    /// fire, 60 after six seconds.
    /// </summary>
    [Theory]
    [InlineData(5)] // at once
    [InlineData(60)] // while he is told of them
    public void TheCookSaysOnceWhatTheBranchesAreGoodForAndTheRewardIsSeen(int tenths)
    {
        const string purpose = "Too good to burn";
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        Listen();
        StepUntil(() => NavigatorUIManager.Instance.GetNavigatorTrackingById("Branch").Exists(), "nobody shows him the way");
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Branch")], 1, 3));
        // The sign that leads to the campfire gives its position, so the hero is put down where
        // the lesson itself would send him.
        var fire = Scenes.FindAll<NavigatorTracking>().First(sign => sign.gameObjectName == Materials.Campfire).Transform.Position;
        Hero.Teleport(Errand.FindGround(fire + new Vector3(2, 0, 0)), Quaternion.Identity, false);
        Step(tenths, 0.1);
        TalkTo("Odo");
        Assert.StartsWith(purpose, NpcDialogPopup.Instance!.UINPCDialog!.uiTextDescription!.text);
        Step(40, 0.1);
        NpcDialogPopup.Instance.Close();
        StepUntil(() => TutorialRewardPopup.IsRead, "he gets nothing", 5);
        // Watches for 30 seconds, since Odo has already told him the purpose in the dialog. Frames
        // without a popup compare against an empty text and pass.
        for (var i = 0; i < 300; i++)
        {
            Step(1, 0.1);
            Assert.DoesNotContain(purpose, Scenes.FindFirst<DialogueSystemPopup>()?.textMessage.Text ?? "");
        }
    }

    /// <summary>
    /// Talking to Odo interrupts the words that would give the work. For the five seconds of the
    /// talk the list has to stay empty; the quest comes only when the lesson can speak again.
    /// </summary>
    [Fact]
    public void NoWorkIsOnTheListOfWhoHasntHeardOfIt()
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        TalkTo("Odo");
        Step(50, 0.1);
        Assert.Empty(Hero.Quests);
        NpcDialogPopup.Instance!.Close();
        StepUntil(() => Hero.Quests.Count > 0, "he never hears of it");
        Assert.True(DialogueSystemPopup.IsSeen);
    }

    [Fact]
    public void ATeacherWhoIsFarAwayCallsFromThere()
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        var (speaker, line) = (First<LessonSpeaker>(), "<color=#f2b552>Odo</color>\nEat.");
        // Show returns the line as it is to be written. Near the teacher it is unchanged; from 60
        // units away ", from afar" goes between the name and the line break.
        Assert.Equal(line, speaker.Show(line));
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(60, 0, 0), Quaternion.Identity, false);
        Assert.Equal("<color=#f2b552>Odo</color>, from afar\nEat.", speaker.Show(line));
    }

    /// <summary>
    /// After one skipped lesson the next teacher waits for him. Three seconds at 40 units bring
    /// nothing, but within five seconds of his return somebody must speak.
    /// </summary>
    [Fact]
    public void WhoComesBackToHisTeacherNeedntWait()
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        Step(20); // until it takes clicks
        Click("Skip the lesson");
        Step(5);
        Click("Only this one");
        StepUntil(() => Progress.TutorialTypeFinish == TutorialType.CollectWoodTutorial, "the lesson goes on");
        var village = Hero.EntityTransform.Position;
        Hero.Teleport(village + new Vector3(0, 3, 40), Quaternion.Identity, true);
        Step(30, 0.1);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        Hero.Teleport(village, Quaternion.Identity, true);
        Step(50, 0.1);
        Assert.NotNull(Scenes.FindFirst<DialogueSystemPopup>());
    }

    [Fact]
    public void WhoHasListenedHasAMomentOfHisOwnAndFinishesHisWay()
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        Listen();
        // Tells the lessons to go on where he is, so that what delays the next one is the pause
        // after listening and not the distance.
        TutorialManager.Instance.GoOnHere();
        Step(45, 0.1);
        // After 4.5 seconds it is still too early. The wait below ends the pause, and then an
        // errand alone must make it the wrong time again.
        Assert.False(TutorialManager.Instance.IsTimeFor(null));
        StepUntil(() => TutorialManager.Instance.IsTimeFor(null), "nobody teaches him any more", 5);
        Errand.GoBeside(Hero.EntityTransform.Position + new Vector3(8, 0, 0));
        Step(5);
        Assert.False(TutorialManager.Instance.IsTimeFor(null));
    }

    /// <summary>
    /// Standing 1.5 units before Rhea he gets 4.5 seconds without a lesson, so he can address her
    /// first. Back at the start the lessons must go on, which shows that they were put off and not
    /// lost.
    /// </summary>
    [Fact]
    public void WhoHasJustComeToSomebodyMaySpeakFirst()
    {
        Begin(null);
        var start = Hero.EntityTransform.Position;
        var rhea = Scenes.FindAll<NpcEntity>().First(somebody => somebody.Title.StartsWith("Rhea"));
        Hero.Teleport(rhea.EntityTransform.Position + rhea.EntityTransform.Forward * 1.5f, Quaternion.Identity, true);
        Step(45, 0.1);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        Hero.Teleport(start, Quaternion.Identity, true);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody teaches him any more");
    }

    /// <summary>
    /// A noted wolf finishes both the wood and the spear lesson without a word or a quest. This has
    /// to happen before the first line, so the note is made right after entry.
    /// </summary>
    [Fact]
    public void WhoHasFoughtWolvesIsSentForNoStick()
    {
        Begin(null);
        FoundOut.Note("Wolf_MonsterCharacter");
        StepUntil(() => Progress.TutorialTypeFinish == TutorialType.CreateSpearTutorial, "he is to make a spear", 3);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        Assert.Empty(Hero.Quests);
    }

    /// <summary>
    /// What is already in the bag finishes a lesson: eight grass the gathering, the armor the
    /// crafting. The quest of the skipped lesson counts as completed too, and nobody speaks.
    /// </summary>
    [Fact]
    public void NobodyIsSentForWhatHeHas()
    {
        Begin(TutorialType.UpStatTutorialTutorial);
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Grass")], 1, 8));
        StepUntil(() => Progress.TutorialTypeFinish == TutorialType.CollectGrassTutorial, "he is sent for grass");
        Assert.True(QuestPlayerManager.instance!.CheckIsQuestCompelete(TutorialType.CollectGrassTutorial));
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("basic_armor")], 1, 1));
        StepUntil(() => Progress.TutorialTypeFinish == TutorialType.CreateArmorTutorial, "he is to make a coat that he has");
        TutorialManager.Instance.NextTutorial(); // as somebody else's last words do
        // The extra call to NextTutorial must leave the deer hunt as the current lesson and not
        // push him past it.
        Assert.Equal(TutorialType.KillDeerTutorial, TutorialManager.Instance.MainTutorialManager!.CurrentTutorial);
    }

    [Theory]
    [InlineData("[0,1,2,3,4,5,6]")]
    [InlineData("[]")] // a short lesson comes first
    public void WhoComesBackAndFinishesTheWorkIsPaidBeforeAnybodySpeaks(string played)
    {
        // Written by hand instead of through Begin, because the lesson has to resume at a step
        // inside it: one lesson is finished and the next stands at step 2.
        Preferences.SetString(MainTutorialManager.saveTutorialKey, """[{"CharacterName":"Eve","TutorialTypeFinish":1,"TutorialPocess":2}]""");
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, played);
        // The second argument is a quest here, not a class. The saved lesson expects Breakfast to
        // be on his list.
        Enter("Eve", "Breakfast");
        Hero.Level = 2;
        var quest = Hero.Quests.Single(entry => entry.GetQuest()!.Id == "Breakfast");
        quest.AddKillMonster(BaseGameData.MakeDataId("Chicken_MonsterCharacter"), 3);
        // The three kills are counted on the local entry and assigned back, so that the lessons
        // find the finished quest in the list itself.
        Hero.Quests[Hero.Quests.IndexOf(quest)] = quest;
        StepUntil(() => QuestPlayerManager.instance!.CheckIsQuestCompelete(TutorialType.KillChickenTutorial), "nobody pays him", 4);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
    }

    /// <summary>
    /// Both cases open the bag by the button the lesson points at, once by mouse and once by its
    /// key. Then he either dies or just closes the bag, and the lesson must free him and start over
    /// with its words.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverDiesOrLosesThePanelWhileHeIsLedIsFreeAndIsLedAgain(bool dies)
    {
        Begin(TutorialType.BoilWaterTutoriaTutoriall);
        Listen();
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null, "nothing is pointed at");
        Step(5);
        if (dies)
            Click(First<UIFocusSystemPanel>().FocusSystem.buttonTutorial);
        else
            Press(Key.I); // which stands on the button
        Step(20);
        Assert.NotNull(CharacterPopup.Instance);
        Assert.True(IsHeld);
        if (dies)
        {
            Hero.CurrentHp = 0;
            Hero.Killed(Hero.GetInfo());
            // Death must lift the hold and remove the pointer within a few frames, before the
            // dialog that offers the way back is waited for.
            Step(5);
            Assert.False(IsHeld);
            Assert.Empty(Scenes.FindAll<UIFocusSystemPanel>());
            StepUntil(() => Scenes.FindFirst<DeadDialogPopup>() is not null, "no way back");
            Step(10);
            Click(First<DeadDialogPopup>().respawnButton!);
            Step(5);
            Press(Key.I);
            Step(60);
            Assert.Null(Scenes.FindFirst<DialogueSystemPopup>()); // nobody speaks over what is open
        }
        // The bag is closed in both cases: for the dead it is the one opened after the respawn,
        // for the other the one he was being led through. The words come first again, so nothing
        // may be pointed at yet.
        CharacterPopup.Instance?.Close();
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "the lesson is lost");
        Assert.Empty(Scenes.FindAll<UIFocusSystemPanel>());
    }

    [Fact]
    public void EscapeEndsWhatIsSaidAndNothingElse()
    {
        Begin(null);
        // Waits for words that still claim the player, as IsAlone is false. Escape is meant for
        // those; it must neither open a panel nor end the lesson, whose guide appears next.
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is { IsAlone: false }, "nobody says anything");
        Press(Key.Escape);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is null, "he goes on talking", 1);
        Assert.Equal((false, true), (IsHeld, PanelAccess.IsNoneOpen));
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "the lesson is lost");
    }

    [Fact]
    public void WhoIsAskedByAnotherPlayerCanAnswer()
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        Bring("Bob").Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        Step(5);
        Assert.False(IsHeld);
        // Nobody is cut short for that, and the question doesn't lie over what he says.
        Assert.False(DialogueSystemPopup.IsAt(((RectTransform)First<UIDealingRequest>().Transform).WorldRect));
        // The counterpart to the check above: the whole screen does meet the words, so the false
        // before it can't come from there being no words at all.
        Assert.True(DialogueSystemPopup.IsAt(new(0, 0, Screen.Width, Screen.Height)));
        Click("No, thanks");
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "the lesson is lost");
    }

    /// <summary>Else what he writes to his friend would press hotkeys.</summary>
    [Theory]
    [InlineData(GameStartType.SinglePlayer, false)]
    [InlineData(GameStartType.Host, true)]
    public void EnterIsForTheChatAsSoonAsSomebodyMayReadIt(GameStartType game, bool isTyping)
    {
        Begin(null);
        // The kind of game is changed after entry, so the test runs the same lesson twice and
        // differs only in whether others could read the chat.
        Manager.startType = game;
        StepUntil(() => IsHeld, "nobody says anything");
        Step(90);
        Press(Key.Enter);
        Step(3);
        Assert.Equal(isTyping, Focus.IsTyping);
        // Alone, Enter goes to the words and ends their claim on him. As a host it opens the chat,
        // and the words stay as they were.
        Assert.Equal(isTyping, Scenes.FindFirst<DialogueSystemPopup>() is { IsAlone: false });
    }

    /// <summary>
    /// While chickens are about he needs no sign. Once they are all destroyed, a NavigatorObject
    /// has to appear.
    /// </summary>
    [Fact]
    public void WhoLosesSightOfHisPreyIsShownWhereItLives()
    {
        Begin(TutorialType.CreateSpearTutorial);
        Listen();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "he isn't sent");
        Step(30, 0.1);
        Assert.Null(Scenes.FindFirst<NavigatorObject>());
        // ToArray fixes the list first, as destroying a chicken changes the set that the query
        // runs over.
        foreach (var chicken in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => monster.Name.Contains("Chicken")).ToArray())
            chicken.NetworkDestroy();
        StepUntil(() => Scenes.FindFirst<NavigatorObject>() is not null, "he is left alone");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoRidesPastThePoolIsLeftAloneAndWhoIsBittenThereCanDefendHimself(bool isOnlyMarked)
    {
        Begin(TutorialType.CookingMealTutorial);
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Bottle")], 1, 1));
        Listen();
        var horse = Scenes.FindAll<VehicleEntity>().First(vehicle => vehicle.Name == "Bay");
        var shore = new Vector3(57.2f, 5.6f, 89.3f);
        horse.Teleport(shore, Quaternion.Identity, true);
        Hero.Teleport(shore + Vector3.UnitX, Quaternion.Identity, true);
        Step(5);
        horse.OnActivate();
        // The button for water shows that he really is at the pool. Without it the missing pointer
        // below could just mean that he is too far away.
        StepUntil(() => Hero.PassengingVehicleEntity is not null && ControllerConsolePanel.Instance!.CraftWaterButton!.GameObject.ActiveInHierarchy,
            "he doesn't ride to the pool");
        Step(100);
        Assert.Null(Scenes.FindFirst<UIFocusSystemPanel>());
        Assert.False(IsHeld);

        // The saddle is what kept the lesson away: getting off at the same spot has to start the
        // pointing.
        Hero.CallServerExitVehicle();
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null, "nobody shows him how to fill his bottle");
        Step(5);
        Assert.True(IsHeld);
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => monster.Name.Contains("Wolf"))
            .MinBy(monster => Vector3.Distance(monster.EntityTransform.Position, shore))!; // others would go home
        wolf.Teleport(shore + Vector3.UnitZ * 3, Quaternion.Identity, true);
        Step(3);
        wolf.SetTargetEntity(Hero);
        // Two dangers have to free him. In one the wolf only prepares its bite, with its own
        // activity off so that nothing else happens; in the other he has lost a point of health.
        if (isOnlyMarked)
        {
            wolf.Get<MonsterActivityComponent>()!.Enabled = false;
            var bite = (HeavyBlow)GameInstance.Skills[BaseGameData.MakeDataId("WolfBite")];
            // UseSkill is tried in each step until it is accepted, and each try aims at where the
            // hero stands then.
            StepUntil(() => wolf.UseSkill(bite.DataId, false, Hero.ObjectId, bite.Aim(wolf, Hero.EntityTransform.Position)), "it doesn't bite", 3);
        }
        else
        {
            Hero.CurrentHp--;
        }
        Step(3);
        Assert.False(IsHeld);
        wolf.CurrentHp = 0;
        // With the wolf dead the danger is over, and the same pointer must return without his
        // doing anything.
        wolf.Killed(Hero.GetInfo());
        StepUntil(() => Scenes.FindFirst<UIFocusSystemPanel>() is not null, "he isn't shown again");
    }

    /// <summary>
    /// Each row names the class, its old weapons as right and left hand, and what he should hold at
    /// the end. The Guardian changes to the spear, while the Hunter keeps his bow.
    /// </summary>
    [Theory]
    [InlineData("Guardian", "WornSword RoundShield", "wooden_spear")]
    [InlineData("Hunter", "HuntingBow -", "HuntingBow")]
    public void ANewSpearLeavesTheOldWeaponsAtHandAndTheBetterInHand(string className, string old, string held)
    {
        // Begin can't set a step, so the save is written here: the wood lesson is finished and the
        // next one stands at putting the spear on.
        Preferences.SetString(MainTutorialManager.saveTutorialKey, Json.ToJson(new[]
        {
            new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = TutorialType.CollectWoodTutorial,
                TutorialPocess = (int)CreateSpearTutorialState.EquipSpear },
        }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, "[0,1,2,3,4,5,6]");
        Enter("Eve", className, ["FirstSpear"]);
        var spear = GameInstance.Items[BaseGameData.MakeDataId("wooden_spear")];
        Hero.IncreaseItems(CharacterItem.Create(spear, 1, 1));
        Hero.OnCraftDone(spear, 1, "");
        Listen();
        // Clicks whatever the lesson points at, for at most 20 rounds of 20 steps, so a lesson
        // that gets stuck fails at the checks below instead of running on.
        for (var i = 0; i < 20 && Progress.TutorialTypeFinish != TutorialType.CreateSpearTutorial; i++)
        {
            if (Scenes.FindFirst<UIFocusSystemPanel>() is { } focus)
                Click(focus.FocusSystem.buttonTutorial);
            Step(20);
        }
        // The spear takes the first set and the old weapons move whole to the second. An empty
        // hand is written as "-".
        Assert.Equal(["wooden_spear -", old], Hero.SelectableWeaponSets.Select(set => $"{NameOf(set.rightHand)} {NameOf(set.leftHand)}"));
        Step(20);
        Assert.Equal(held, NameOf(Hero.EquipWeapons.rightHand));

        static string NameOf(CharacterItem item) => item.GetItem()?.Id ?? "-";
    }

    /// <summary>
    /// Two ways of showing that he needs no help: he has walked on to Rhea, or he has opened his
    /// bag before. In both the finished spear must end the lesson silently.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // he has looked into his bag
    public void WhoHasGoneOnOrKnowsHisBagIsntToldWhatToDoWithHisSpear(bool goesOn)
    {
        Begin(TutorialType.CollectWoodTutorial);
        var spear = GameInstance.Items[BaseGameData.MakeDataId("wooden_spear")];
        Listen();
        StepUntil(() => Hero.Quests.Any(quest => quest.GetQuest()!.Id == "FirstSpear"), "he has no quest");
        if (goesOn)
        {
            var rhea = Scenes.FindAll<NpcEntity>().First(somebody => somebody.Title.StartsWith("Rhea"));
            Hero.Teleport(rhea.EntityTransform.Position + rhea.EntityTransform.Forward * 6, Quaternion.Identity, true);
        }
        else
        {
            Press(Key.I);
            Step(20);
            Assert.NotNull(CharacterPopup.Instance);
            CharacterPopup.Instance.Close();
        }
        Hero.IncreaseItems(CharacterItem.Create(spear, 1, 1));
        Hero.OnCraftDone(spear, 1, "");
        for (var i = 0; i < 400 && Progress.TutorialTypeFinish != TutorialType.CreateSpearTutorial; i++)
        {
            // Checked after each step and not just at the end, since a line that flashes up or a
            // short hold would otherwise be missed.
            Step(1);
            Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
            Assert.False(IsHeld);
        }
        Assert.Equal(TutorialType.CreateSpearTutorial, Progress.TutorialTypeFinish);
        Assert.True(QuestPlayerManager.instance!.CheckIsQuestCompelete(TutorialType.CreateSpearTutorial));
    }

    /// <summary>
    /// Having met deer doesn't spare him the hunt, but the quest has to come with words on the
    /// screen. Compare the next test, where a stronger foe does.
    /// </summary>
    [Fact]
    public void AlsoAHunterIsAskedBeforeHeFindsTheHuntOnHisList()
    {
        Begin(TutorialType.CreateArmorTutorial);
        FoundOut.Note("Deer_MonsterCharacter");
        StepUntil(() => Hero.Quests.Any(quest => quest.GetQuest() == QuestPlayerManager.instance!.GetQuestById(TutorialType.KillDeerTutorial)), "nobody wants deer", 150);
        Assert.True(DialogueSystemPopup.IsSeen);
    }

    [Fact]
    public void WhoHasFoughtStrongerBeastsIsSentForNoWeakerOnes()
    {
        Begin(TutorialType.CreateArmorTutorial);
        FoundOut.Note("CampChief_MonsterCharacter");
        // At least the deer lesson has to be behind him; later ones may be finished too. While
        // nothing is finished the comparison with null is false, and the wait goes on.
        StepUntil(() => Progress.TutorialTypeFinish >= TutorialType.KillDeerTutorial, "he has to hunt deer", 150);
        Assert.DoesNotContain(Hero.Quests, quest => quest.GetQuest()?.Id == "TwoDeer");
    }

    [Fact]
    public void WhoHasBroughtSomebodyElseThreeChickensIsSentForNoMore()
    {
        Begin(TutorialType.CreateSpearTutorial);
        FoundOut.Note("Chicken_MonsterCharacter");
        // The quest for another person stands on the list as completed. The lesson asks for the
        // same chickens, so it must end without adding Breakfast.
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("ThreeChickens"), isComplete = true });
        StepUntil(() => Progress.TutorialTypeFinish >= TutorialType.KillChickenTutorial, "he has to hunt chickens", 150);
        Assert.DoesNotContain(Hero.Quests, quest => quest.GetQuest()?.Id == "Breakfast");
    }

    // The key for handing it in would only hurry the words.
    [Fact]
    public void NobodyTeachesWhoIsAboutToHandSomethingIn()
    {
        Begin(null);
        var odo = Scenes.FindAll<NpcEntity>().First(somebody => somebody.Identity.IsSpawned && somebody.Title.StartsWith("Odo"));
        Hero.Teleport(odo.EntityTransform.Position + odo.EntityTransform.Forward * 1.5f, Quaternion.Identity, true);
        // Ten wheat together with the open quest for it mean that he can hand something in right
        // where he stands.
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Wheat")], 1, 10));
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("ThreeChickens"), isComplete = true });
        Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId("WheatForOdo") });
        Step(150, 0.1);
        // Confirms the reason for the 15 seconds of silence: Odo is waiting to thank him. With the
        // list cleared the reason is gone, and the lessons must speak.
        Assert.True(odo.HasThanks);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        Hero.Quests.Clear();
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody teaches him any more");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // he was only hungry
    public void WhoHasEatenByHimselfIsntShownHow(bool hasEaten)
    {
        var chicken = RoastChicken();
        Hero.IncreaseItems(CharacterItem.Create(chicken, 1, 2));
        Step(10);
        if (hasEaten)
            BasePlayerCharacterController.Singleton!.UseItem(chicken.Id, default);
        else
            Hero.CurrentFood = 1;
        StepUntil(() => Hero.CountNonEquipItems(chicken.Id) == 1, "he doesn't eat");
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null || Progress.TutorialTypeFinish == TutorialType.CookingMealTutorial,
            "nothing happens");
        Assert.Equal(hasEaten, Scenes.FindFirst<DialogueSystemPopup>() is null);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheMealIsFoundInAFullBagAndNobodyLooksForOneThatIsGone(bool isThere)
    {
        var chicken = RoastChicken();
        // The pattern reads as food or potion, and in both cases not the chicken. Up to twenty
        // such items go in first, so the meal lies behind them in the bag.
        foreach (var food in GameInstance.Items.Values.Where(item => item is FoodItem or PotionItem && item != chicken).Take(20))
            Hero.IncreaseItems(CharacterItem.Create(food));
        if (isThere)
            Hero.IncreaseItems(CharacterItem.Create(chicken));
        Listen();
        Step(10);
        // The pointer appears only if the meal is there. Without it the loop below doesn't run at
        // all, and the lesson has to go on by itself.
        Assert.Equal(isThere, Scenes.FindFirst<UIFocusSystemPanel>() is not null);
        for (var i = 0; i < 4 && Hero.CountNonEquipItems(chicken.DataId) > 0; i++)
        {
            Click(First<UIFocusSystemPanel>().FocusSystem.buttonTutorial);
            Step(20);
        }
        Assert.Equal(0, Hero.CountNonEquipItems(chicken.DataId));
        StepUntil(() => Progress.TutorialTypeFinish == TutorialType.CookingMealTutorial || Scenes.FindFirst<DialogueSystemPopup>() is not null,
            "the lesson doesn't go on");
    }

    [Theory]
    [InlineData(Key.E)]
    [InlineData(Key.Space)]
    public void TheKeysOfTalksGoOnOnceOneCouldRead(Key key)
    {
        Begin(null);
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        var said = First<DialogueSystemPopup>();
        Step(20);
        Press(key); // the whole line
        // The first press shows the whole line at once; after 20 steps letter by letter it would
        // still be on its way.
        Assert.InRange(said.textMessage.ShownLetters, 60, 200);
        Press(key); // too soon
        // The second press came right after the first and must be ignored: the popup is still
        // there ten steps later, and the third press ends it.
        Step(10);
        Assert.NotNull(Scenes.FindFirst<DialogueSystemPopup>());
        Press(key);
        Step(2);
        Assert.Null(Scenes.FindFirst<DialogueSystemPopup>());
        // E also starts talks, so the press that ends the words must not open one with whoever
        // stands near.
        Assert.Null(NpcDialogPopup.Instance);
    }

    [Fact]
    public void EachCharacterHasItsOwnProgressAndRubbishCountsAsNone()
    {
        // Begin would overwrite this save, so the test writes an entry for another character
        // itself. Hearing one line must add Eve's entry behind it and leave Bea's untouched.
        Preferences.SetString(MainTutorialManager.saveTutorialKey, """[{"CharacterName":"Bea","TutorialTypeFinish":5,"TutorialPocess":2}]""");
        Enter("Eve");
        Listen();
        Assert.Equal(
            """[{"CharacterName":"Bea","TutorialTypeFinish":5,"TutorialPocess":2},{"CharacterName":"Eve","TutorialTypeFinish":null,"TutorialPocess":3}]""",
            Preferences.GetString(MainTutorialManager.saveTutorialKey));
        // The text isn't valid JSON. The lessons are cleared and started again to make them read
        // it, and they must begin anew with step -1 instead of failing.
        Preferences.SetString(MainTutorialManager.saveTutorialKey, "{?");
        TutorialManager.Instance.ClearTutorial();
        TutorialManager.Instance.Initialized().Forget();
        Step(5);
        Assert.Equal(-1, Progress.TutorialPocess);
    }

    [Fact]
    public void WordsAppearLetterByLetterAndGoOnWhenTheyAreRead()
    {
        var popup = Finish(UIManager.Instance!.CreateDialog<DialogueSystemPopup>())!;
        var finished = 0;
        // Tags aren't counted as letters: the first line has three, a, b and c. The second holds a
        // bare "<" that must not be taken for a tag.
        popup.PlayDialogue(["a<color=red>b</color>c", "1 < 2"], false);
        popup.SetCallbackOnFinishDialogue(() => finished++);
        var seen = new List<int> { popup.textMessage.ShownLetters };
        for (var i = 0; i < 30; i++)
        {
            Step(1, 0.005);
            // Notes each new count once. Getting exactly 1, 2, 3 shows that no letter is skipped
            // and that a whole tag costs no extra step.
            if (popup.textMessage.ShownLetters != seen[^1])
                seen.Add(popup.textMessage.ShownLetters);
        }
        Assert.Equal([1, 2, 3], seen);
        popup.SkipText();
        Step(1, 0.005);
        // This second call comes right after the change of line. It must not finish the dialogue,
        // so the last line is still shown and the callback hasn't run.
        popup.SkipText();
        Assert.Equal(("1 < 2", 0), (popup.textMessage.Text, finished));
        Step(20);
        popup.btnSkip.Press();
        // Two presses in the same frame must report the end just once, or whoever waits for the
        // callback would go on twice.
        popup.btnSkip.Press();
        Assert.Equal(1, finished);
    }

    /// <summary>It has just been made, and the lesson is about to have it eaten.</summary>
    private BaseItem RoastChicken()
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey, Json.ToJson(new[]
        {
            new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = TutorialType.KillChickenTutorial,
                TutorialPocess = (int)CookingTutorialState.TryEating },
        }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, "[0,1,2,3,4,5,6]");
        Enter("Eve", "WellDone");
        var chicken = GameInstance.Items[BaseGameData.MakeDataId("roasted_chicken")];
        // Reports the crafting without putting anything into the bag. Each test adds as many
        // chickens as it needs: two, one or none.
        Hero.OnCraftDone(chicken, 1, "");
        return chicken;
    }

    /// <summary>
    /// Saves Eve's last finished lesson, null for a newcomer, and marks the side lessons 0 to 6 as
    /// played so that they don't come in between. Both are written before Enter, which starts the
    /// lessons.
    /// </summary>
    private void Begin(TutorialType? finished, params string[] quests)
    {
        Preferences.SetString(MainTutorialManager.saveTutorialKey,
            Json.ToJson(new[] { new SaveTutorial { CharacterName = "Eve", TutorialTypeFinish = finished } }));
        Preferences.SetString(SideTutorialManager.saveSideTutorialkey, "[0,1,2,3,4,5,6]");
        Enter("Eve", quests);
    }

    /// <summary>
    /// In this class a single string is the character's name and the strings after it are quests;
    /// the class is Guardian unless the overload below is called with one.
    /// </summary>
    private void Enter(string name, params string[] quests) => Enter(name, "Guardian", quests);

    private void Enter(string name, string className, string[] quests)
    {
        var character = NewCharacter(className, name);
        // The quests are on the list before play starts, so the lessons find them there from their
        // first step.
        character.Quests = [.. quests.Select(quest => new CharacterQuest { dataId = BaseGameData.MakeDataId(quest) })];
        PlayAlone(character);
        // The lessons start some time after entry. Waiting here lets the tests use Progress, which
        // would fail without a main tutorial.
        StepUntil(() => TutorialManager.Instance.MainTutorialManager is not null, "no lessons");
    }

    /// <summary>Until somebody has finished his line.</summary>
    private static void Listen()
    {
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody says anything");
        // Ninety steps give the line time to be written out, so that the click ends it; an earlier
        // one might only complete the text or be ignored.
        Step(90);
        Click(First<DialogueSystemPopup>().textMessage);
    }
}
