/*
 * Plays talks with the villagers through the real screen, along with the trade, camera, hotkeys
 * and combat words around them. A test enters the game with Enter, opens a talk with TalkTo,
 * OnActivate or a key, answers by click or number, and reads the hero, the labels, the popup or
 * the camera. NpcDialogPopup.Instance is the shared state to watch: it is null once a talk has
 * been closed. Step and StepUntil give the screen time between an input and its check, so their
 * order and length are part of what is tested.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;

namespace Screens;

/// <summary>The people of the village, talked to with the mouse.</summary>
public class TalkScreenTests : ScreenTest
{
    /// <summary>
    /// The hero strikes and speaks to Odo one step later. The talk must open in the end, and no
    /// game message may come before it, so a refusal followed by a late success fails as well.
    /// </summary>
    [Fact]
    public void WhoeverIsSpokenToInTheMiddleOfABlowAnswersAfterIt()
    {
        Enter();
        EndSafeAreas();
        var odo = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Odo");
        Hero.Teleport(odo.EntityTransform.Position + odo.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        Step(20);
        var told = new List<UITextKeys>();
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        var isLeftHand = false;
        // Without a blow that really began there would be nothing to wait for.
        Assert.True(Hero.Attack(ref isLeftHand));
        Step();
        odo.OnActivate();
        StepUntil(() => NpcDialogPopup.Instance is not null, "he says nothing");
        Assert.Empty(told);
    }

    /// <summary>An archer may still look over his shoulder.</summary>
    [Fact]
    public void WhoeverTalksSeesBoth()
    {
        Enter("Hunter");
        Hero.EquipWeaponSet = 0;
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        controller.AimTigger();
        Step(20);
        // The shoulder view has to be on before the talk, or finding it off afterwards would say
        // nothing.
        Assert.True(controller.IsShoulderViewEnabled);
        TalkTo("Odo");
        Step(20);
        var camera = Engine.Pictures.Camera.Main!;
        // The talk ends the shoulder view, and the camera has turned its attention to Odo.
        Assert.Equal((false, "Odo"), (controller.IsShoulderViewEnabled, camera.Talk?.Other.GameObject.Get<NpcEntity>()?.Graph?.Name));
    }

    /// <summary>Also a second later, and while a beast keeps the hotkeys awake.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANumberThatSaysGoodbyeIsNoDrink(bool isHunted)
    {
        Enter();
        EndSafeAreas();
        Hero.CurrentWater = 50; // not so little that he drinks by himself
        // The hotkey named 10 is the one that the key 0 presses, which is also the number that
        // ends this talk.
        var key = Scenes.FindAll<UICharacterHotkey>().Single(key => key.hotkeyId == "10");
        var water = Count();
        Assert.True(water > 0);
        TalkTo("Odo");
        if (isHunted)
        {
            var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
            wolf.Teleport(Hero.EntityTransform.Position + new Vector3(6, 0, 0), Quaternion.Identity, true);
            wolf.SetAttackTarget(Hero);
            // The hunted case needs a fight that is truly going on, since that keeps the hotkeys
            // in use during the talk.
            StepUntil(() => PlayerCharacterController.IsFighting, "nobody is after him");
        }
        Step(20);
        Press(Key.Digit0);
        // The pattern holds for a popup that is gone as well as for one that is only hidden.
        StepUntil(() => NpcDialogPopup.Instance is not { GameObject.ActiveInHierarchy: true }, "he can't go");
        if (!isHunted)
        {
            // 30 steps of 0.05 make 1.5 seconds after the goodbye, and a second press is still not
            // taken for a drink.
            Step(30, 0.05);
            Press(Key.Digit0);
        }
        Step(10);
        Assert.Equal(water, Count());
        // Another 5 seconds later (100 times 0.05) the same key must drink again, so the pause has
        // an end.
        Step(100, 0.05);
        Press(Key.Digit0);
        StepUntil(() => Count() < water, "he never drinks again");

        // The hotkey may name one stack by its id or a kind of item by its Id, so both are
        // compared. The count goes by dataId and so covers all stacks of that kind. First needs at
        // least one match in the bag.
        int Count() => Hero.CountNonEquipItems(key.Data!.relateId is var id ? Hero.NonEquipItems.First(item => item.id == id || item.GetItem()?.Id == id).dataId : 0);
    }

    /// <summary>
    /// Reads the dialog that follows the finished quest and checks its answers without playing the
    /// talk.
    /// </summary>
    [Fact]
    public void WhoIsThankedHearsOfTheNextWorkAtOnce()
    {
        Enter();
        var nils = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Nils").Graph!.GetDialogs().OfType<NpcDialog>().ToArray();
        var thanks = (NpcDialog)nils.Single(talk => talk is { type: NpcDialogType.Quest, quest.Id: "FloatsForNils" }).questCompletedDialog!;
        // Answers that are no offers become null, so number and order are checked too: two offers
        // first, then two other answers.
        Assert.Equal(
            ["QuietForNils", "ClockForNils", null, null],
            thanks.menus.Select(answer => answer.IsOffer ? ((NpcDialog)answer.dialog!).quest!.Id : null));
    }

    /// <summary>Who asks for it all the same is told by the cook himself.</summary>
    [Fact]
    public void AnOfferIsLitOnceThePlayerHasWhatItTakes()
    {
        Enter();
        Hero.Gold = 45;
        var meat = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawMeat")]);
        Hero.IncreaseItems(meat);
        TalkTo("Odo", LocalizeManager.Instance.GetText("TALK_ODO_ASK_ROAST"));
        var yes = Scenes.FindAll<UINpcDialogMenu>().Single(answer => answer.Number == 1).Get<Button>()!;
        // 45 gold is enough here, so a single piece of meat leaves only the items to complain
        // about.
        Assert.Equal(Refusals.Tell(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS), yes.Refusal);
        Hero.IncreaseItems(meat);
        // The talk stays open while the second piece arrives, so the answer has to notice the
        // change by itself.
        StepUntil(() => yes.Refusal.Length == 0, "he still lacks something");
        // Now the meat is complete and only the gold is short, which must bring a refusal back.
        Hero.Gold = 3;
        StepUntil(() => yes.Refusal.Length > 0, "it costs nothing");
        // A refused answer can still be clicked. It leads to the cook's own words instead of a
        // roast.
        Click(LocalizeManager.Instance.GetText("TALK_MAKE_IT"));
        StepUntil(() => NpcDialogPopup.Instance!.GameObject.GetAllInChildren<Label>().Any(label => label.Text == LocalizeManager.Instance.GetText("TALK_ODO_NO_MEAT")), "he says nothing");
    }

    /// <summary>They are those of skills, too.</summary>
    [Theory]
    [InlineData(Key.Digit1)]
    [InlineData(Key.Enter)]
    [InlineData(Key.E)]
    public void AKeyThatWasMeantForAFightAnswersNobody(Key key)
    {
        Enter();
        var mira = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Mira");
        Hero.Teleport(mira.EntityTransform.Position + mira.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        Step(5);
        mira.OnActivate();
        // The popup can be there before its dialog is, so the wait is for the data and not only
        // for the window.
        StepUntil(() => NpcDialogPopup.Instance?.uiNpcDialog is { Data: not null }, "nobody talks", 20);
        var said = NpcDialogPopup.Instance!.uiNpcDialog!.Data;
        // Pressed as soon as the talk appears, with no step between. It must not be taken for an
        // answer, then or within the next 40 steps.
        Press(key);
        Step(40);
        Assert.Same(said, NpcDialogPopup.Instance?.uiNpcDialog?.Data);
        // Once the talk has stood for a while the key does answer. Without this the test would
        // also pass if keys were never heard.
        Press(Key.Digit1);
        StepUntil(() => NpcDialogPopup.Instance?.uiNpcDialog?.Data != said, "the key never answers", 20);
    }

    /// <summary>Also if it was pressed a moment too early, but not twice at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheKeyThatTalksGivesTheGoldenAnswerOnceOneCouldRead(bool isTwice)
    {
        Enter();
        var meat = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawMeat")], 1, 2);
        Hero.Gold = 45;
        Hero.IncreaseItems(meat);
        TalkTo("Odo");
        Step(20);
        // In the double case one press still belongs to the earlier answers and a second follows
        // right after the click. Together they must not roast anything.
        if (isTwice)
            Press(Key.E); // for what was there before
        Click(LocalizeManager.Instance.GetText("TALK_ODO_ASK_ROAST"));
        Press(Key.E);
        Step(5);
        // Five steps later nothing is roasted in either case: the early press is remembered at
        // most, not carried out at once.
        Assert.Equal(2, Hero.CountNonEquipItems(meat.dataId));
        if (!isTwice)
            StepUntil(() => Hero.CountNonEquipItems(meat.dataId) == 0, "he roasts nothing", 2);
        Step(40);
        // The longer wait would show a roast that comes late. One press uses up both pieces, two
        // presses leave both.
        Assert.Equal(isTwice ? 2 : 0, Hero.CountNonEquipItems(meat.dataId));
    }

    /// <summary>Whatever is said, asked for and promised, all answers can be pressed.</summary>
    [Theory]
    [InlineData("ENG", ELanguage.EN)]
    [InlineData("THAI", ELanguage.TH)]
    [InlineData("VIET", ELanguage.VN)]
    [InlineData("FIL", ELanguage.PH)]
    public void EveryTalkHasRoomForItsAnswers(string language, ELanguage words)
    {
        // Texts come from two managers, so both are switched, and before Enter, so that the screen
        // is entered in that language.
        LanguageManager.ChangeLanguage(language);
        LocalizeManager.Instance.SetLanguage(words);
        Enter();
        Hero.Level = 60;
        TalkTo("Nils");
        var talk = NpcDialogPopup.Instance!;
        List<string> cut = [];
        // Several people can share one graph, so Distinct keeps each graph from being measured
        // twice.
        foreach (var graph in Scenes.FindAll<NpcEntity>().Where(npc => npc.Identity.IsSpawned && npc.Graph.Exists()).Select(npc => npc.Graph!).Distinct())
        {
            foreach (var dialog in graph.GetDialogs())
            {
                // The hero's quests are replaced by just those that this work asks to be
                // completed. With nothing required the list is empty.
                if (dialog is NpcDialog { quest: { } work }) // or nothing could be answered
                    Hero.Quests = [.. (work.requirement.completedQuests ?? []).Select(quest => new CharacterQuest { dataId = quest.DataId, isComplete = true })];
                // The dialog goes straight into the window that Nils opened, whoever's graph it
                // comes from, so nobody has to be visited.
                talk.Say(dialog);
                Step(3);
                var window = ((RectTransform)talk.Transform).WorldRect;
                var answers = talk.GameObject.GetAllInChildren<UINpcDialogMenu>().Where(answer => answer.GameObject.ActiveInHierarchy).ToArray();
                // Y is the lower edge and grows upwards. With the window at 100, an answer at 105
                // is cut and one at 110 still fits. The last condition stands apart from the
                // answers: a window that reaches below the screen counts even if it has none.
                if (answers.Length > 0 && answers.Min(answer => ((RectTransform)answer.Transform).WorldRect.Y) < window.Y + 10 || window.Y < 0)
                    cut.Add(dialog!.Title + " " + dialog.Name);
            }
        }
        // The names are gathered first, so one failure lists all dialogs that are too long and not
        // just the first.
        Assert.Empty(cut);
    }

    /// <summary>The key is for whom he is led to, not for the end of the way.</summary>
    [Fact]
    public void WhoPressesTheKeyAFewStepsBeforeSomebodyTalksToHim()
    {
        Enter();
        var odo = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Odo");
        Hero.Teleport(Errand.FindGround(odo.EntityTransform.Position + new Vector3(0, 0, -12)), Quaternion.Identity, false);
        Step(20);
        // From here he is led, and the key below is pressed on the way, as soon as less than 4.5
        // is left.
        Errand.GoNear(odo.EntityTransform.Position);
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, odo.EntityTransform.Position) < 4.5f, "he doesn't go there");
        Press(Key.E);
        StepUntil(() => NpcDialogPopup.Instance is not null, "nobody talks");
        // An open window isn't enough, since it could belong to somebody who stands nearer.
        Assert.Same(odo, Hero.NpcAction.Greeted);
    }

    [Fact]
    public void EverybodyFacesWhoeverTalksToHimAndThenGoesOnWithHisWork()
    {
        Enter();
        // The array fixes the list before people are talked to and the hero is moved about. Things
        // that can be talked to have no face to turn and are left out.
        foreach (var person in Scenes.FindAll<NpcEntity>().Where(npc => npc.Identity.IsSpawned && !npc.isThing).ToArray())
        {
            var body = person.GameObject.GetInChildren<Talkative>()!;
            // Clip and direction are noted before the talk, as they are what he must return to.
            var (work, home) = (body.Get<ClipPlayer>()!.Clip, body.Transform.Forward);
            TalkTo(person.Graph!.Name);
            Hero.Teleport(person.EntityTransform.Position - home * 1.2f, Quaternion.Identity, false); // behind him
            Step(40);
            // The product of two directions is -1 when they are opposite and 1 when they are
            // equal. Below -0.9 he has turned round to within about 26 degrees.
            Assert.True(Vector3.Dot(body.Transform.Forward, home) < -0.9f, $"{person.Name} shows his back");
            // While he talks he plays the clip that Talkative holds, not the one of his work.
            Assert.Same(body.clip, body.Get<ClipPlayer>()!.Clip);
            NpcDialogPopup.Instance!.Close();
            // The hero also goes away, so that nobody is left to be faced.
            Hero.Teleport(person.EntityTransform.Position - home * 5, Quaternion.Identity, false);
            Step(40);
            Assert.True(Vector3.Dot(body.Transform.Forward, home) > 0.9f, $"{person.Name} stays turned");
            Assert.Same(work, body.Get<ClipPlayer>()!.Clip);
        }
    }

    [Fact]
    public void WhereNoEventsTakePlaceTheHeraldSaysWhereTheyDo()
    {
        Enter();
        TalkTo("Dominion");
        // The journey must not be among the answers, and asking where one could go must give the
        // reason instead.
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text == "To the Ash Basin");
        TalkTo("Dominion", "Where could I go?");
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.Contains("played online", StringComparison.Ordinal));
    }

    [Fact]
    public void NoPlateLiesOnTheHeadsOfThoseWhoTalk()
    {
        Enter();
        TalkTo("Mira");
        // The villager has to be the selected one, for only then is it worth knowing that his
        // plate is hidden.
        Assert.IsType<NpcEntity>(BasePlayerCharacterController.Singleton!.SelectedGameEntity);
        Assert.False(First<UISceneGameplay>().uiTargetNpc!.IsVisible());
    }

    /// <summary>
    /// The two levels lie on either side of the warning: 2 is below the level 6 that the text
    /// names, 6 is equal to it.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(6, false)]
    public void WhoeverIsTooWeakForAJourneyIsWarned(int level, bool isWarned)
    {
        Enter();
        Hero.Level = level;
        TalkTo("Joss", LocalizeManager.Instance.GetText("TALK_JOSS_ASK"));
        Assert.Equal(isWarned, Scenes.FindAll<Label>().Any(label => label.Text.Contains("You are level 2. Whatever hunts there is level 6", StringComparison.Ordinal)));
    }

    [Fact]
    public void TheKeyForTalkingIsForWhomHeHasClickedOn()
    {
        Enter();
        var people = Scenes.FindAll<NpcEntity>().Where(npc => npc.Identity.IsSpawned && npc.CanActivate()).ToArray();
        // All pairs are formed and the two people nearest to each other are taken, so that both
        // are in reach from the middle.
        var (one, other) = people.SelectMany(one => people.Where(other => other != one).Select(other => (one, other)))
            .MinBy(pair => Vector3.Distance(pair.one.EntityTransform.Position, pair.other.EntityTransform.Position));
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        foreach (var chosen in new[] { one, other })
        {
            // Halfway between them the distance favours neither, and as each is chosen in turn,
            // only the click can decide who is addressed.
            Hero.Teleport((one.EntityTransform.Position + other.EntityTransform.Position) / 2, Quaternion.Identity, true);
            Step(5);
            controller.SetTarget(chosen, TargetActionType.ClickActivate, true);
            Assert.Same(chosen, controller.FindAddressed());
        }
    }

    /// <summary>
    /// A miss has no amount to show, so a word must appear where a number otherwise would.
    /// </summary>
    [Fact]
    public void AMissIsWritten()
    {
        Enter();
        BaseUISceneGameplay.Singleton!.SpawnCombatText(Hero.CombatTextTransform, CombatAmountType.Miss, 0, false);
        Step(2);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Missed");
    }

    [Theory]
    [InlineData(false, "Missed")]
    [InlineData(true, "Dodged")]
    public void WhoeverGotAwayFromABlowIsSaidTo(bool runs, string said)
    {
        Enter();
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First();
        // Without its own activity the wolf neither walks nor turns unless the test tells it to.
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 3, Quaternion.Identity, true);
        wolf.StopMove();
        wolf.SetTargetEntity(Hero);
        // It runs straight away from the hero. A wolf that moves is said to have dodged, one that
        // stands was simply missed.
        if (runs)
            wolf.PointClickMovement(wolf.EntityTransform.Position + Hero.EntityTransform.Forward * 10);
        Step(5);
        BaseUISceneGameplay.Singleton!.PrepareCombatText(wolf, CombatAmountType.Miss, 0);
        Step(10); // each waits for the one before it
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == said);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAShieldIsSaidToBlock(bool hasShield)
    {
        Enter();
        var weapons = new EquipWeapons();
        if (hasShield)
            weapons.leftHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RoundShield")], 1, 1);
        Hero.EquipWeapons = weapons;
        // The same blocked blow is reported in both cases, and only what is in the left hand
        // differs.
        Hero.CallAllAppendCombatText(CombatAmountType.BlockedDamage, HitEffectsSourceType.None, 0, 731);
        // Once the number is there the word has had its chance, so its absence without a shield
        // isn't just a matter of waiting too little.
        StepUntil(() => Scenes.FindAll<Label>().Any(label => label.Text == "731"), "no number");
        Step(2);
        Assert.Equal(hasShield, Scenes.FindAll<Label>().Any(label => label.Text == "Blocked"));
    }

    [Fact]
    public void NobodyIsAskedForMoreThanHeCanPayAndAPurseThatIsTooSmallIsToldSo()
    {
        Enter();
        Hero.Gold = 50;
        var carried = Hero.CountNonEquipItems("HealthPotion");
        TalkTo("Mira", "What do you sell?");
        Click("Health potion"); // for 15
        Step(3);
        Click("Buy · 15 ●");
        Step(3);
        // With 50 gold at 15 each only 3 can be paid for. The 9 is brought down to 3, which costs
        // 45 and leaves 5.
        UISceneGlobal.Singleton!.uiInputDialog.uiInputField!.text = "9";
        Press(Key.Enter);
        Step(5);
        Assert.Equal((5, carried + 3), (Hero.Gold, Hero.CountNonEquipItems("HealthPotion")));
        List<UITextKeys> told = [];
        // Listening starts after the purchase, so only the message of the next click is caught.
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        // With 5 gold left the price is coloured, and as the button is found by its text, the
        // colour is checked along with it.
        Click("Buy · <color=red>15</color> ●");
        Assert.Equal([UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD], told);
    }

    [Fact]
    public void AMerchantSellsAndBuysAndIsGoneBehindThePlayer()
    {
        Enter();
        Hero.Gold = 20;
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Hide")], 1, 2)];
        TalkTo("Mira", "What do you sell?");
        Assert.True(BaseUISceneGameplay.Singleton!.IsShopDialogVisible());
        var panel = (RectTransform)NpcDialogPopup.Instance!.Transform;
        var place = panel.WorldRect;
        Click("Health potion");
        Step(3);
        Click(First<UINpcSellItem>(row => row.IsSelected)); // a double click leaves it chosen
        Step(3);
        // Choosing goods may let the window grow downwards, but its left and upper edges have to
        // stay where they were.
        Assert.Equal((place.X, place.Top), (panel.WorldRect.X, panel.WorldRect.Top));
        Assert.True(panel.WorldRect.Y > ((RectTransform)First<UICharacterHotkey>().Transform).WorldRect.Top, "it lies over the hotkeys");
        Click("Buy · 15 ●");
        Step(3);
        Press(Key.Enter); // one
        Step(5);
        // 20 gold less 15 leaves 5.
        Assert.Equal((5, 1), (Hero.Gold, Hero.CountNonEquipItems("HealthPotion")));

        Click(First<UINonEquipItems>().GameObject.GetAllInChildren<UICharacterItem>().First(slot => slot.Item?.Id == "Hide"));
        Step(8);
        Click(First<ButtonsActivatorForUICharacterItem>(buttons => buttons.buttonSell is { GameObject.ActiveInHierarchy: true }).buttonSell!);
        Step(5);
        // Two hides at 3 each are offered for 6, and selling both brings the purse from 5 to 11.
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.EndsWith("3 ● each, 6 ● total", StringComparison.Ordinal));
        Press(Key.Enter); // both
        Step(5);
        Assert.Equal((11, 0), (Hero.Gold, Hero.CountNonEquipItems("Hide")));

        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Hide")]),
            CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Log")])];
        Step(3);
        Drag(First<UICharacterItem>(slot => slot.Item?.Id == "Hide"), First<UISellItemDropHandler>());
        Step(3);
        // A sale by dragging must not be confirmed by Enter, so hide and gold stay as they were.
        Press(Key.Enter); // by chance
        Step(5);
        Assert.Equal((11, 1), (Hero.Gold, Hero.CountNonEquipItems("Hide")));
        Drag(First<UICharacterItem>(slot => slot.Item?.Id == "Hide"), First<UISellItemDropHandler>());
        Step(3);
        // Only the button itself sells it, and 11 and 3 make 14.
        Click(First<UIMessageDialog>().buttonDanger!);
        Step(5);
        Assert.Equal((14, 0), (Hero.Gold, Hero.CountNonEquipItems("Hide")));
        // The shop is still open, but the place for throwing away takes the log and doesn't sell
        // it.
        Drag(First<UICharacterItem>(slot => slot.Item?.Id == "Log"), First<DropItemDropHandler>());
        Step(5);
        Assert.Equal(0, Hero.CountNonEquipItems("Log"));

        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(9, 0, 0), Quaternion.Identity, false);
        Step(10);
        Assert.Null(NpcDialogPopup.Instance);
        // The talk has to end for the hero as well, not just on the screen, when he has gone 9
        // away.
        Assert.Null(Hero.NpcAction.CurrentNpcDialog);
    }

    [Theory]
    [InlineData("Brom")]
    [InlineData("Hanna", "Soup for Hanna")]
    [InlineData("Mira", "What do you sell?")]
    public void WhoeverSpeaksIsSeenBesideTheWindow(string who, params string[] answers)
    {
        Enter();
        TalkTo(who, answers);
        Step(60);
        // A height of 1.6 above the feet is taken for the head.
        var head = Hero.NpcAction.Greeted!.EntityTransform.Position + new Vector3(0, 1.6f, 0);
        var pixel = Camera.Main!.WorldToScreen(head);
        // A square of 40 by 40 around the head must be free, so a panel may not even touch its
        // edge.
        var place = new Rectangle(pixel.X - 20, pixel.Y - 20, 40, 40);
        // Z has to be above 0, since a point behind the camera could still give a place within the
        // screen.
        Assert.True(pixel.Z > 0 && pixel.X > 0 && pixel.X < Screen.Width && pixel.Y > 0 && pixel.Y < Screen.Height, $"{pixel}");
        Assert.False(PanelAccess.IsAnyOver(place), $"a panel hides {who} at {pixel}");
    }

    [Fact]
    public void ATalkStandsBesideWhatThePlayerHasOpen()
    {
        Enter();
        Press(Key.J);
        Step(10);
        TalkTo("Mira");
        // The quests were opened first and keep their place, so the talk must end to the left of
        // them.
        Assert.True(PlaceOf(NpcDialogPopup.Instance!).Right < PlaceOf(First<QuestDialogPopup>()).X);

        static Rectangle PlaceOf(BaseDialog panel) => ((RectTransform)panel.Transform).WorldRect;
    }

    [Theory]
    [InlineData("Mira", "What do you sell?")]
    [InlineData("Brom", "Make something better", "Here it is")]
    public void WhoeverServesThePlayerIsSeenWithHimBetweenTheirPanels(string keeper, params string[] answers)
    {
        Enter();
        TalkTo(keeper, answers);
        // The camera gets time to come to rest, since only its final view is measured.
        Step(100);
        foreach (var somebody in new[] { Hero.EntityTransform, Hero.NpcAction.Greeted!.EntityTransform })
        {
            var (camera, chest) = (Camera.Main!, somebody.Position + new Vector3(0, 1.3f, 0));
            // The chest is measured 0.3 to either side along the camera's own right, so the body
            // and not just its middle has to lie between the merchant's panel and the player's.
            foreach (var side in new[] { -0.3f, 0.3f })
                Assert.InRange(camera.WorldToScreen(chest + camera.Transform.Right * side).X, PanelAccess.OthersPlace!.Value.Right, PanelAccess.OwnPlace!.Value.X);
        }
    }

    /// <summary>Else the camera would keep to him, and steps would lead in a circle.</summary>
    [Theory]
    [InlineData("Odo")]
    [InlineData("Brom", "Make something better", "Here it is")]
    public void WhoeverLooksAtHisPartyTalksToNobodyAnyMore(string partner, params string[] answers)
    {
        Enter();
        TalkTo(partner, answers);
        Step(10);
        Assert.NotNull(Camera.Main!.Talk);
        Assert.True(Camera.Main.ShowsFaces);
        // The popup opens in its own time and nobody awaits the call, so the wait below looks for
        // it in the scene.
        GenericLayoutPanel.Instance!.OpenPartyDialogPopup().Forget();
        StepUntil(() => Scenes.FindFirst<PartyDialogPopup>() is not null, "it doesn't open");
        Step(2);
        // Both marks were set before the party was opened, so it is the popup that ended them.
        Assert.Null(Camera.Main.Talk);
        Assert.False(Camera.Main.ShowsFaces); // in a fight a fence would hide all but the heads
    }

    [Fact]
    public void ATalkTakesThePlaceOfTheHotkeysUntilSomebodyBites()
    {
        Enter();
        EndSafeAreas();
        TalkTo("Odo");
        // The opacity belongs to the group around the hotkeys, which makes way as a whole.
        var hotkeys = First<UICharacterHotkeys>().GameObject.GetInParent<MakesWay>()!.Get<WidgetGroup>()!;
        Step(10);
        Assert.Equal(0, hotkeys.Opacity);
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
        // The wolf can't act by itself. That it has the hero as its target must be enough to bring
        // the hotkeys back.
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        wolf.Teleport(Hero.EntityTransform.Position + new Vector3(2, 0, 0), Quaternion.Identity, true);
        wolf.SetTargetEntity(Hero);
        Step(30);
        // The talk isn't ended by the danger, so both are on the screen now.
        Assert.NotNull(NpcDialogPopup.Instance);
        Assert.Equal(1, hotkeys.Opacity);
    }

    [Fact]
    public void KeysBelongToTheTalk()
    {
        Enter();
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        // The 4 is now an answer as well as a potion, which is what makes the presses below tell
        // something.
        Hero.CallServerAssignHotkey("4", HotkeyType.Item, "HealthPotion");
        var potions = Hero.CountNonEquipItems("HealthPotion");
        Hero.CurrentHp /= 2;
        TalkTo("Brom");
        var said = Hero.NpcAction.CurrentNpcDialog;
        // None of these may lead the talk on, switch on automatic fighting or gathering, or start
        // a skill.
        foreach (var key in new[] { Key.V, Key.C, Key.G, Key.N, Key.B, Key.E, Key.Space, Key.Backquote, Key.Digit9 })
            Press(key);
        Step(10);
        Assert.Equal((said, false, false, 0), (Hero.NpcAction.CurrentNpcDialog, controller.AutoCombat, controller.AutoHarvest, Hero.SkillUsages.Count));
        Press(Key.Digit4); // the fourth answer
        Step(10);
        Assert.True(NpcDialogPopup.Instance!.IsShopOpen);
        // The shop has taken the place of the answers, and even so the 4 must not reach the
        // potion.
        Press(Key.Digit4);
        Step(10);
        Assert.Equal(potions, Hero.CountNonEquipItems("HealthPotion"));
        // A step away ends the talk and gives the keys back.
        Press(Key.W);
        Step(10);
        Assert.Null(NpcDialogPopup.Instance);
        Press(Key.Digit4);
        Step(10);
        // One potion fewer shows that the hotkey had worked all along and was only held back by
        // the talk.
        Assert.Equal(potions - 1, Hero.CountNonEquipItems("HealthPotion"));
    }

    /// <summary>A wall stands right beside the middle between both.</summary>
    [Fact]
    public void WhoTalksInTheCornerOfAHouseIsNotSeenFromStraightAbove()
    {
        Enter();
        var hanna = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Hanna");
        Hero.Teleport(new Vector3(107.5f, 6.14f, 90.65f), Quaternion.Identity, false);
        // The camera is turned by hand, so that the talk begins from the same view each time.
        Scenes.FindFirst<WUQFollowCameraControls>()!.yRotation = 120;
        Step(20);
        hanna.OnActivate();
        Step(60);
        Assert.NotNull(NpcDialogPopup.Instance);
        // At -1 the camera would look straight down. -0.6 allows about 37 degrees below level, and
        // above 0 it would look up.
        Assert.InRange(Engine.Pictures.Camera.Main!.Transform.Forward.Y, -0.6f, 0);
    }

    [Fact]
    public void WhoeverIsLedSomewhereStopsToTalk()
    {
        Enter();
        var brom = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Brom");
        var place = brom.EntityTransform.Position + brom.EntityTransform.Forward * 1.5f;
        Hero.Teleport(place, Quaternion.Identity, false);
        Step(5);
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).MoveTo(place + brom.EntityTransform.Forward * 20, drawPath: true);
        Step(3);
        // He must really be on his way, or there would be nothing to stop.
        Assert.True(Hero.MovementState.HasFlag(MovementState.Forward));
        Press(Key.E);
        Step(30);
        Assert.NotNull(NpcDialogPopup.Instance);
        // The way was 20 long, so staying within 2 of its start means that the key ended it.
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, place), 0, 2);
    }

    [Fact]
    public void OneEscapeLeavesTheMerchantAndTheBagThatHeOpened()
    {
        Enter();
        TalkTo("Mira", "What do you sell?");
        Assert.NotNull(CharacterPopup.Instance);
        // The bag can be closed by itself while the merchant stays, and one Escape then closes
        // what is left.
        Press(Key.I); // only the bag
        Step(3);
        Assert.Equal((true, null), (NpcDialogPopup.Instance is not null, CharacterPopup.Instance));
        Press(Key.Escape);
        Step(5);
        Assert.Null(NpcDialogPopup.Instance);

        TalkTo("Mira", "What do you sell?");
        Press(Key.Escape);
        Step(5);
        Assert.Equal((null, null), (NpcDialogPopup.Instance, CharacterPopup.Instance));
        // This time the player opens the bag himself before he talks. Escape may then close only
        // the merchant, for the bag wasn't opened by him.
        Press(Key.I);
        Step(5);
        TalkTo("Mira", "What do you sell?");
        Press(Key.Escape);
        Step(5);
        Assert.Equal((true, false), (NpcDialogPopup.Instance is null, CharacterPopup.Instance is null)); // it was open before
    }

    [Fact]
    public void WhoLeavesBeforeTheBagIsThereIsNotLeftWithIt()
    {
        Enter();
        TalkTo("Mira");
        // The bag is asked for and the talk closed with no step between. A bag that arrives only
        // afterwards has lost its reason and must not stay open.
        GenericLayoutPanel.Instance!.OpenBag(NpcDialogPopup.Instance!);
        NpcDialogPopup.Instance!.Close();
        Step(10);
        Assert.Null(CharacterPopup.Instance);
    }

    [Fact]
    public void AnswersLeadOnAndTheLastOneEndsIt()
    {
        Enter();
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("RawMeat")], 1, 2)];
        TalkTo("Odo", "Roast my meat", "Yes, please");
        // The two raw pieces are both turned into roasts, so none is left for the second round.
        Assert.Equal((2, 0), (Hero.CountNonEquipItems("RoastMeat"), Hero.CountNonEquipItems("RawMeat")));
        Click("Two more");
        Step(8);
        Click("Yes, please");
        Step(8);
        // The same yes now leads to another dialog, because the meat is missing.
        Assert.Contains(First<UINpcDialog>().GameObject.GetAllInChildren<Label>(), label => label.Text.StartsWith("Bring me two", StringComparison.Ordinal));
        Click("Goodbye");
        Step(5);
        Assert.Null(NpcDialogPopup.Instance);

        TalkTo("Hanna", "Keep a bed for me", "Yes");
        // The yes makes the present map the one where the hero returns to life.
        Assert.Equal(BaseGameNetworkManager.CurrentMapInfo!.Id, Hero.RespawnMapName);
        Press(Key.Escape);
        Step(5);
        Assert.Null(Hero.NpcAction.CurrentNpcDialog);
    }

    [Theory]
    [InlineData("Jasper", "A word with Selma")] // who has more to ask for
    [InlineData("Hanna", "Soup for Hanna")]
    public void AYesEndsTheTalkAndTheNextNumberIsNoSkill(string somebody, string work)
    {
        Enter();
        Hero.Level = 3;
        Hero.IsInSafeArea = false;
        TalkTo(somebody, work, "Yes");
        // The yes takes exactly one quest and ends the talk on the hero's side at once.
        Assert.Single(Hero.Quests);
        Assert.Null(Hero.NpcAction.CurrentNpcDialog);
        var cry = First<UICharacterHotkey>(key => key.hotkeyId == "1");
        Press(Key.Digit1);
        // The 1 comes right after the last answer and could still be meant for the talk, so the
        // hotkey must not light up.
        Assert.False(cry.pressedMark!.ActiveSelf);
        // 65 steps of 0.05 make 3.25 seconds, after which the same key belongs to the skill again.
        Step(65, 0.05);
        Press(Key.Digit1);
        Assert.True(cry.pressedMark!.ActiveSelf);
    }
}
