/*
 * Plays through what Ada's side shows and does while Bob is about: trade, duel, party, stall,
 * healing, revival and following. Nobody plays Bob, so the tests call his server methods or set
 * his fields, while Ada acts by click, key or controller. Meet enters the game and brings him;
 * MeetGuest also registers him with the server; Ask opens his menu and clicks an entry. Results
 * are read from entities, popups and, through Saying, from labels. Requests and windows take
 * frames, so steps lie between a deed and its check.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Storage;
using Engine.Widgets;

namespace Screens;

/// <summary>What Ada, who sits at the screen, does with Bob, who stands beside her.</summary>
public class OtherPlayerTests : ScreenTest
{
    /// <summary>
    /// Filled by Meet, or by a test that brings him later, and null until then.
    /// </summary>
    private BasePlayerCharacterEntity bob = null!;

    /// <summary>
    /// At 2 he is listed and can be traded with, at 10 he is listed but his trade button is off and
    /// pale, and at 20 he isn't listed.
    /// </summary>
    [Theory]
    [InlineData(2, 1, false)]
    [InlineData(10, 1, true)]
    [InlineData(20, 0, false)]
    public void WhoeverIsWithinCallIsListedAlsoTooFarAwayToTrade(float distance, int rows, bool isPale)
    {
        Enter();
        Bring("Bob").Teleport(Hero.EntityTransform.Position + new Vector3(distance, 0, 0), Quaternion.Identity, false);
        Step(60);
        var listed = Scenes.FindAll<UINearbyPlayerMenu>().Where(row => row.GameObject.ActiveInHierarchy).ToArray();
        Assert.Equal(rows, listed.Length);
        // Assert.All is content with an empty list, so the number of rows is checked before it.
        Assert.All(listed, row => Assert.Equal((!isPale, isPale), (row.tradeButton!.IsInteractable, ((RectTransform)row.tradeButton.Transform).IsOff)));
    }

    [Fact]
    public void TwoWhoAreLedToOnePlaceStandBesideEachOther()
    {
        Enter();
        var bob = Bring("Bob");
        // They begin 0.3 apart, nearer than the 0.8 demanded at the end. Walking side by side to
        // one place without making room would therefore fail.
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(0.3f, 0, 0), Quaternion.Identity, true);
        Step(5);
        var place = Hero.EntityTransform.Position + new Vector3(0, 0, -7);
        bob.PointClickMovement(place);
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).MoveTo(place, drawPath: true);
        Step(160);
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, place), 0, 2.5f);
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, bob.EntityTransform.Position), 0.8f, 3);
    }

    [Fact]
    public void NobodyTalksStandingInAFriend()
    {
        Meet();
        var rhea = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Rhea");
        // She starts 7 in front of Rhea. GoNear brings her within 4.5, and the key then has to
        // cover the rest before the talk opens.
        Hero.Teleport(Errand.FindGround(rhea.EntityTransform.Position + rhea.EntityTransform.Forward * 7), Quaternion.Identity, true);
        Step(20);
        Errand.GoNear(rhea.EntityTransform.Position);
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, rhea.EntityTransform.Position) < 4.5f, "he doesn't go there");
        Press(Key.E); // up to her, and then talk
        StepUntil(() => NpcDialogPopup.Instance is not null, "she says nothing");
        // Bob is put right onto her in the middle of the talk. She has to make room, and the
        // dialog must outlast that movement.
        bob.Teleport(Hero.EntityTransform.Position, Quaternion.Identity, true);
        Step(120);
        Assert.InRange(MapPlane.Along(Hero.EntityTransform.Position - bob.EntityTransform.Position).Length(), 0.8f, 3);
        Assert.NotNull(NpcDialogPopup.Instance);
    }

    [Fact]
    public void OfAPartyEachIsLedToASpotOfHisOwn()
    {
        Enter();
        var place = Hero.EntityTransform.Position + new Vector3(0, 0, -7);
        Hero.Teleport(Errand.FindGround(place + new Vector3(7, 0, 0)), Quaternion.Identity, true); // from there both sides of it are free
        Step();
        // The empty id sorts before hers and the tilde behind it, so she takes each of the two
        // places in the list once.
        var spots = new[] { "", "~" }.Select(friend => // before him in the list, or behind
        {
            var party = new PartyData(7, false, false, SocialCharacterData.Create(Hero));
            party.members[friend] = new() { id = friend };
            GameInstance.JoinedParty = party;
            return Errand.FindOwnSpot(place);
        }).ToArray();
        // ToArray has already run both passes. With a lazy Select they would run only at the
        // checks, when the party is gone and FindOwnSpot has nothing to read.
        GameInstance.JoinedParty = null;
        Assert.Equal(1.4f, MapPlane.Along(spots[0] - spots[1]).Length(), 0.05f);
        // One spot is 0.7 from the place and the two are 1.4 apart, so they lie on opposite sides
        // of it.
        Assert.Equal(0.7f, MapPlane.Along(spots[0] - place).Length(), 0.05f);
    }

    [Fact]
    public void ThingsAndGoldAreTradedWithTheMouse()
    {
        Meet();
        (Hero.Gold, bob.Gold) = (100, 50);
        // A single log and a stack of six stones: the log moves by clicks, while the stack also
        // brings up the question of how many.
        Hero.NonEquipItems = [Make("Log", 1), Make("Stone", 6)];
        Ask("Trade");
        Assert.Same(Hero, bob.Dealing.DealingCharacter);
        // Bob's consent is given through his own server call, as no window exists on his side.
        bob.Dealing.CallServerAcceptDealingRequest();
        var told = new List<string>();
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, args) => told.AddRange(args);
        // Formatted messages and notes run into one list, so a check on it sees both ways of
        // telling the player something.
        ClientGenericActions.onNote += told.Add;
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        Click("Lock my offer"); // meant for what stood there before
        StepUntil(() => CharacterPopup.Instance is not null, "no bag opens");
        Step(8);
        var trade = TradePopup.Instance!.UiDealing;
        Click("Lock my offer");
        // Single also proves that the earlier click, made just as the window opened, had no
        // effect: it would have left a second message.
        Assert.StartsWith("Neither of you offers anything yet.", Assert.Single(told));
        Click(InBag("Log"));
        // It takes two clicks on an entry to move it into the offer, and two again to take it out.
        // Dragging does it in one go.
        Click(InBag("Log"));
        Step(3);
        Drag(InBag("Stone"), First<UIDealingItemDropHandler>());
        Step(3);
        // Dropping a stack asks for the amount. Enter accepts it and must not open the chat as
        // well.
        Press(Key.Enter);
        Assert.False(First<UIChatHandlerAll>().EnterChatFieldVisible);
        // What is offered stays in the bag, but marked and not to be clicked, so it can't be
        // offered twice.
        Assert.True(IsMarked("Log") && IsMarked("Stone"));
        bob.Dealing.CallServerSetDealingGold(40);
        Step(3);
        Assert.Equal(["Log 1", "Stone 6"], trade.CacheDealingItemsList.Uis.Select(entry => Tell(entry.Get<UICharacterItem>()!.CharacterItem)));
        Assert.Equal(("40", 40), (trade.uiTextAnotherDealingGold!.text, trade.AnotherDealingGold));
        // Bob locks first, so that the change Ada makes next has a lock to open.
        bob.Dealing.CallServerLockDealing();
        Step(3);
        // Out again
        Click(trade.CacheDealingItemsList.Uis[0].Get<UICharacterItem>()!);
        Click(trade.CacheDealingItemsList.Uis[0].Get<UICharacterItem>()!);
        StepUntil(() => !IsMarked("Log"), "it's still marked in the bag");
        Assert.True(IsMarked("Stone"));
        Assert.NotNull(Saying("You changed your offer: both lock again."));
        Click("Lock my offer");
        Step(3);
        // The amount is the same as before, yet setting it again opens the locks on both sides.
        bob.Dealing.CallServerSetDealingGold(40); // he takes back that he agrees
        StepUntil(() => Saying("Bob wants another look: both lock again.") is not null, "nobody says why the locks are open");
        Click("Lock my offer");
        Step(3);
        bob.Dealing.CallServerLockDealing();
        Step(3);
        // The order matters: both lock, then both agree. The goods change hands with the second
        // consent and not with the first.
        Click("Agree");
        Step(3);
        bob.Dealing.CallServerConfirmDealing();
        Step(5);
        // Bob's 40 make 140 out of her 100 and leave him 10 of 50. The log was taken out of the
        // offer and stays with her, while all six stones go over.
        Assert.Equal((140, 10), (Hero.Gold, bob.Gold));
        Assert.Equal((1, 0, 6), (Hero.CountNonEquipItems("Log"), Hero.CountNonEquipItems("Stone"), bob.CountNonEquipItems("Stone")));
        Assert.Null(TradePopup.Instance);
        Assert.Contains("You have traded with Bob", told);
    }

    /// <summary>
    /// If Bob ends the trade, a click two frames later was still meant for the window and must not
    /// send her walking; after twenty frames it counts. If she closes it herself, she knows, and
    /// two frames are enough.
    /// </summary>
    [Theory]
    [InlineData("He ends it", 2, false)]
    [InlineData("He ends it", 20, true)]
    [InlineData("She ends it", 2, true)]
    public void AClickThatComesJustTooLateForATradeLeadsNowhere(string what, int frames, bool isMeant)
    {
        Meet();
        Ask("Trade");
        bob.Dealing.CallServerAcceptDealingRequest();
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        Step(20);
        // The pointer rests on a button of the window, so once the window is gone the same spot is
        // open ground.
        MoveTo(Saying("Lock my offer")!);
        if (what == "She ends it")
            Press(Key.Escape);
        else
            bob.Dealing.CallServerCancelDealing();
        // Waiting until the pointer is over no panel makes sure that a click which leads nowhere
        // was held back and not caught by a window.
        StepUntil(() => !Hero.IsDealing && BaseUISceneGameplay.Singleton?.IsPointerOverUIObject() == false, "it stays open");
        Step(frames);
        var start = Hero.EntityTransform.Position;
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step(20);
        // More than 0.3 counts as walking; less may be the rest of an earlier movement.
        Assert.Equal(isMeant, Vector3.Distance(start, Hero.EntityTransform.Position) > 0.3f);
    }

    [Fact]
    public void OnlyWhoWasReallyAskedIsNamedAndNobodyFromAfar()
    {
        Meet();
        // Bob is busy with Cleo, so the request doesn't reach him, and no line may claim that he
        // was asked. Once he has declined hers, the same click works.
        bob.Dealing.DealingCharacter = Bring("Cleo");
        Ask("Trade");
        Assert.Null(SayingThatBobIsAsked());
        bob.Dealing.CallServerDeclineDealingRequest();
        Ask("Trade");
        Assert.NotNull(SayingThatBobIsAsked());

        bob.Teleport(Hero.EntityTransform.Position + new Vector3(8, 0, 0), Quaternion.Identity, false);
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
        Step(40);
        var menu = PlayerActivateMenuPopup.Instance!.UIPlayerActivateMenu;
        // At 8 his menu still opens, but he is too far away to trade. A duel can be offered from
        // there once the safe areas are gone, until he is dead.
        Assert.False(menu.tradeButton!.IsInteractable);
        EndSafeAreas();
        Step(40);
        Assert.True(menu.duelButton!.IsInteractable);
        bob.CurrentHp = 0;
        Step(40);
        Assert.False(menu.duelButton.IsInteractable);
    }

    /// <summary>
    /// A distance of 20 closes the menu, and so does a wolf 6 away outside a safe area, though Bob
    /// himself hasn't moved then.
    /// </summary>
    [Theory]
    [InlineData("He walks away")]
    [InlineData("A wolf comes")]
    public void HisMenuGoesWhenThereIsNoTimeForIt(string what)
    {
        Meet();
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
        Step(40);
        Assert.NotNull(PlayerActivateMenuPopup.Instance);
        if (what == "A wolf comes")
        {
            EndSafeAreas();
            Release("Wolf", Hero.EntityTransform.Position + new Vector3(6, 0, 0));
        }
        else
        {
            bob.Teleport(Hero.EntityTransform.Position + new Vector3(20, 0, 0), Quaternion.Identity, false);
        }
        Step(40);
        Assert.Null(PlayerActivateMenuPopup.Instance);
    }

    [Fact]
    public void WhoeverComesIsSeenWhenHeIsDressed()
    {
        Enter();
        var seen = 0;
        // The handler runs at the moment of spawning, so it counts what could be seen before his
        // clothes are on. The count has to be 0, and afterwards no view may be left hidden.
        Manager.Assets.ObjectSpawned += come => seen += come.GameObject.GetAllInChildren<View>().Count(view => !view.IsForcedOff);
        bob = Bring("Bob");
        Assert.Equal(0, seen);
        Assert.Contains("Legs", bob.CharacterModel!.EquippedModels.Keys);
        Assert.DoesNotContain(bob.GameObject.GetAllInChildren<View>(), view => view.IsForcedOff);
    }

    [Fact]
    public void AQuestionGoesWhenNobodyCanAnswerItAnyMore()
    {
        Meet();
        ClientPartyActions.NotifyPartyInvitation(new() { InviterId = bob.Id, InviterName = "Bob", PartyId = 7 });
        // 58 steps of half a second are 29 seconds, and the question is still open. The next step
        // leads to 29.6, where it has to be gone.
        Step(58, 0.5);
        Assert.NotNull(Scenes.FindFirst<UIPartyInvitation>());
        Step(1, 0.6); // an answer wouldn't come in time
        Assert.Null(Scenes.FindFirst<UIPartyInvitation>());
    }

    /// <summary>
    /// A refusal has a text for each kind of request, while silence has one common text. The party
    /// row covers silence only.
    /// </summary>
    [Theory]
    [InlineData("Trade", "says no", "Dealing request declined")]
    [InlineData("Challenge to a duel", "says no", "Dueling request declined")]
    [InlineData("Trade", "says nothing", "Bob hasn't answered")]
    [InlineData("Challenge to a duel", "says nothing", "Bob hasn't answered")]
    [InlineData("Invite to party", "says nothing", "Bob hasn't answered")]
    public void WhoeverAsksSeesItUntilTheOtherAnswersAndIsToldIfHeDoesNot(string what, string answer, string told)
    {
        MeetGuest();
        EndSafeAreas();
        // The safe areas are gone and half a minute passes, so both are made immune to keep fights
        // from spoiling the wait.
        Hero.IsImmune = bob.IsImmune = true;
        Ask(what);
        StepUntil(() => SayingThatBobIsAsked() is not null, "nobody says that he is asked");
        if (answer == "says no")
        {
            Step(20);
            Assert.NotNull(SayingThatBobIsAsked());
            // Both refusals are sent whichever question was asked, so this branch serves the trade
            // and the duel rows alike.
            bob.Dealing.CallServerDeclineDealingRequest();
            bob.Dueling.CallServerDeclineDuelingRequest();
        }
        else
        {
            // After 29 seconds the line has to stand there still. Four more half seconds make 31,
            // and by then the silence is reported.
            Step(58, 0.5);
            Assert.NotNull(SayingThatBobIsAsked());
            Step(4, 0.5);
        }
        StepUntil(() => Saying(told) is not null, "nobody tells what has come of it");
        Assert.Null(SayingThatBobIsAsked());
    }

    [Fact]
    public void WhoEndsATalkRefusesNobody()
    {
        Meet();
        TalkTo("Hanna");
        ClientPartyActions.NotifyPartyInvitation(new() { InviterId = bob.Id, InviterName = "Bob", PartyId = 7 });
        Step(5);
        // The invitation came during the talk. This press ends the talk alone and must not answer
        // the question at the same time.
        Press(Key.Escape);
        Step(3);
        Assert.Null(NpcDialogPopup.Instance);
        Assert.NotNull(Scenes.FindFirst<UIPartyInvitation>());
        // Three more presses, each with time to take effect, and still she counts as asked: Escape
        // is no refusal.
        for (var i = 0; i < 3; i++)
        {
            Press(Key.Escape);
            Step(20);
        }
        Assert.True(RequestsDialogPanel.Instance!.IsAskedIntoPartyOf(bob.Id));
    }

    [Fact]
    public void WhoWasClickedIsAskedThoughTheMenuIsAnothersByThen()
    {
        MeetGuest();
        var cleo = Bring("Cleo");
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
        StepUntil(() => PlayerActivateMenuPopup.Instance is not null, "no menu opens");
        var menu = PlayerActivateMenuPopup.Instance!.UIPlayerActivateMenu;
        menu.OnClickCreateSendPartyInvitation();
        // The menu changes to Cleo after the click but before anybody has been invited, since a
        // party has to be founded first.
        menu.Data = cleo;
        StepUntil(() => DefaultServerPartyHandlers.PartyInvitations.Count > 0, "nobody is asked");
        Step(5);
        // An entry joins the party's id and the id of whoever is invited. It has to name Bob, who
        // was clicked, and not Cleo, whom the menu shows now.
        Assert.Equal([$"{Hero.PartyId}_{bob.Id}"], DefaultServerPartyHandlers.PartyInvitations);
        Assert.True(menu.IsVisible());
    }

    // Nobody can ask who is in a party, even alone.
    [Fact]
    public void WhoFoundedAPartyToAskIsFreeAgainWhenNobodyComes()
    {
        MeetGuest();
        Ask("Invite to party");
        StepUntil(() => DefaultServerPartyHandlers.PartyInvitations.Count == 1, "he isn't asked");
        // After 29 seconds he may still answer, so the party founded for the question has to
        // stand. Six more half seconds pass the limit, and she is free again.
        Step(58, 0.5);
        Assert.True(Hero.PartyId > 0);
        Step(6, 0.5);
        Step(5);
        Assert.Equal((0, null), (Hero.PartyId, GameInstance.JoinedParty));

        Ask("Invite to party");
        StepUntil(() => DefaultServerPartyHandlers.PartyInvitations.Count == 1, "he isn't asked again");
        Step(5);
        // A refusal is imitated from both ends: the server no longer has the invitation, and the
        // client gets the message.
        DefaultServerPartyHandlers.PartyInvitations.Clear();
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_PARTY_INVITATION_DECLINED);
        Step(10);
        Assert.Equal((0, null), (Hero.PartyId, GameInstance.JoinedParty));

        // He has asked at the same time, and stays in his party or leaves it.
        AskAtOnce();
        // Bob stays in party 7 and can't be invited, so the party that was meant for him isn't
        // kept.
        Step(40);
        Assert.Equal((0, null), (Hero.PartyId, GameInstance.JoinedParty));
        AskAtOnce();
        // Bob is without a party again, so the invitation that was held back goes out after all.
        bob.PartyId = 0;
        Step(40);
        Assert.Contains($"{Hero.PartyId}_{bob.Id}", DefaultServerPartyHandlers.PartyInvitations);

        // The menu opens first and Bob gets his party only then, right before the click. So the
        // click is possible, but the invitation finds him taken and none is recorded.
        void AskAtOnce()
        {
            BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
            Step(8);
            bob.PartyId = 7;
            PlayerActivateMenuPopup.Instance!.UIPlayerActivateMenu.OnClickCreateSendPartyInvitation();
            Step(10);
            Assert.Empty(DefaultServerPartyHandlers.PartyInvitations);
        }
    }

    [Fact]
    public void WhoeverPlaysHereIsAskedFromAfarAndFollowedOnceHeIsFound()
    {
        MeetGuest();
        // 70 away he is far outside the list of who is near, so the party window's list of players
        // is the way to him.
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(-70, 0, 0), Quaternion.Identity, false);
        GenericLayoutPanel.Instance!.OpenPartyDialogPopup();
        Step(20);
        Click("Players");
        StepUntil(() => Scenes.FindFirst<UISocialCharacter>() is not null, "nobody is listed");
        Step(3);
        Click(First<UISocialCharacter>().partyButton!);
        StepUntil(() => DefaultServerPartyHandlers.PartyInvitations.Contains($"{Hero.PartyId}_{bob.Id}"), "he isn't asked");

        // His consent is set by hand, so that the map can show him as a member.
        bob.PartyId = Hero.PartyId;
        Press(Key.Escape);
        Press(Key.M);
        Step(20);
        Click("Bob");
        Click("Set out");
        Step(10);
        // While she is on her way to the west he turns up 15 to the east. She has to aim at where
        // he is now; otherwise she would end some 70 away from him.
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(15, 0, 0), Quaternion.Identity, false);
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, bob.EntityTransform.Position) < 4, "he goes to where his friend was");
    }

    /// <summary>
    /// Each entry holds a sentence for the failure message and the deeds that lead to an agreement.
    /// The deeds take the test as an argument because the data is static and has no instance of its
    /// own.
    /// </summary>
    public static TheoryData<string, Action<OtherPlayerTests>> Agreements => new()
    {
        { "She has asked him, too, and founded a party for it", test => { test.AskIntoParty(); Step(5); test.BeAsked(); } },
        { "She asks him in place of an answer", test => { test.BeAsked(); test.AskIntoParty(); } },
        { "She has founded a party, and says yes", test => { test.FoundParty(); test.BeAsked(); Click("Accept"); } },
        { "She is about to found one", test => { GenericLayoutPanel.Instance!.OpenPartyDialogPopup(); Step(20); Click("Create a party"); Step(5); test.BeAsked(); Click("Accept"); } },
    };

    [Theory]
    [MemberData(nameof(Agreements))]
    public void WhoeverAgreesIsInOneParty(string how, Action<OtherPlayerTests> agree)
    {
        MeetGuest();
        var party = new PartyData(7000, true, true, SocialCharacterData.Create(bob));
        GameInstance.ServerPartyHandlers!.SetParty(party.id, party);
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
        Step(8);
        // He gets his party only once the menu is open, so it was opened for somebody without one,
        // and the deeds then meet the changed state.
        bob.PartyId = party.id;
        agree(this);
        Step(40);
        // Whatever she has founded herself, she has to end in Bob's party, with two members on the
        // client as well. The sentence tells which row failed.
        Assert.True((Hero.PartyId, GameInstance.JoinedParty?.CountMember()) == (party.id, 2), how);
        Assert.Equal((null, null), (Scenes.FindFirst<UIPartyInvitation>(), Scenes.FindFirst<UIPartyCreate>()));
    }

    private void AskIntoParty() => PlayerActivateMenuPopup.Instance!.UIPlayerActivateMenu.OnClickCreateSendPartyInvitation();

    private void BeAsked()
    {
        // The server's record and the client's notice are separate, so both are made here. The
        // last check makes sure that nothing stands in the way of an answer before the test gives
        // one.
        GameInstance.ServerPartyHandlers!.AppendPartyInvitation(bob.PartyId, Hero.Id);
        ClientPartyActions.NotifyPartyInvitation(new() { InviterId = bob.Id, InviterName = "Bob", PartyId = bob.PartyId });
        Step(3);
        Assert.Empty(PartyQuestion.FindObstacle(bob.Id, bob.PartyId));
    }

    private void FoundParty()
    {
        GameInstance.ClientPartyHandlers!.RequestCreateParty(default, null);
        // The answer comes later and no callback is passed, so the joined party itself is waited
        // for.
        StepUntil(() => GameInstance.JoinedParty is not null, "no party");
    }

    [Fact]
    public void AGuestDoesntLeaveHisFriendsByOnePress()
    {
        Enter();
        // Makes the menu treat her as a guest in somebody else's game, although she runs it
        // herself.
        Manager.startType = GameStartType.Client;
        Press(Key.Escape);
        Step(10);
        Click("Back to title");
        Step(10);
        // The button only asks. She has to be in the world still after ten steps and leaves with
        // the answer yes.
        Assert.True(Hero.Exists());
        Click(First<UIMessageDialog>().buttonYes!);
        StepUntil(() => Scenes.FindFirst<StartMenu>() is not null, "he can't leave");
    }

    [Fact]
    public void AHostIsAskedBeforeHeTakesHisGuestsToAnotherMap()
    {
        MeetGuest();
        Hero.Gold = 100;
        // Some map that can be loaded and isn't the present one, so that going there is a real
        // change.
        var map = GameInstance.MapInfos.Values.First(map => map.IsSceneSet() && map != BaseGameNetworkManager.CurrentMapInfo);
        var way = new NpcDialog { type = NpcDialogType.Warp, warpMap = map, confirmRequirement = new() { gold = 10 } };
        // The task is not awaited because it lasts until the player answers; awaiting it would
        // stop the very steps that bring up the question.
        way.GoToNextDialog(Hero, NpcDialog.CONFIRM_MENU_INDEX).Forget();
        Step(3);
        Assert.NotNull(Saying($"Next stop: {map.Title}"));
        Assert.NotNull(Saying("Coming along: Bob"));
        Assert.Equal(100, Hero.Gold); // he may never answer
        Click("Stay");
        Step(3);
        Assert.Equal((100, false), (Hero.Gold, UISceneGlobal.Singleton!.IsAsking));
        way.GoToNextDialog(Hero, NpcDialog.CONFIRM_MENU_INDEX).Forget();
        Step(3);
        // Another message takes the question's place. That counts as no answer, so nothing is
        // paid.
        UISceneGlobal.Singleton.ShowMessageDialog("", "Something else comes in between");
        Assert.Equal(100, Hero.Gold);
        way.GoToNextDialog(Hero, NpcDialog.CONFIRM_MENU_INDEX).Forget();
        Step(3);
        Click("Go there");
        StepUntil(() => BaseGameNetworkManager.CurrentMapInfo == map && GameInstance.PlayingCharacterEntity.Exists(), "nobody goes");
        // She was asked three times and agreed once, so 10 is taken once: 100 - 10 = 90.
        Assert.Equal(90, Hero.Gold);
    }

    [Fact]
    public void AHostUsesHisScrollUpOnlyIfHisGuestsComeAlong()
    {
        MeetGuest();
        var map = GameInstance.MapInfos.Values.First(map => map.IsSceneSet() && map != BaseGameNetworkManager.CurrentMapInfo);
        var scroll = new WarpToMapItem { Name = "scroll", defaultTitle = "Scroll", warpToMapInfo = map };
        // The scroll exists for this test alone and has to be registered, since items are looked
        // up by their id.
        GameInstance.AddItems([scroll]);
        Hero.IncreaseItems(CharacterItem.Create(scroll));
        // The order is needed: after Stay the scroll is still there and serves for the second
        // round, which uses it up.
        foreach (var (answer, left) in new[] { ("Stay", 1), ("Go there", 0) })
        {
            Step(20);
            Hero.CallServerUseItem(Hero.IndexOfNonEquipItem(scroll.DataId));
            Step(3);
            // While the question is open the scroll must not be spent yet, whatever the answer
            // will be.
            Assert.Equal(1, Hero.CountNonEquipItems(scroll.DataId));
            Click(answer);
            Step(3);
            // A change of map replaces the hero, so her bag can be counted only when the new one
            // has arrived.
            StepUntil(() => GameInstance.PlayingCharacterEntity.Exists(), "nobody arrives");
            Assert.Equal(left, Hero.CountNonEquipItems(scroll.DataId));
        }
        Assert.Equal(map, BaseGameNetworkManager.CurrentMapInfo);
    }

    // Friends fall in fights, so blows don't end it. Newcomers know how, too.
    [Theory]
    [InlineData("the key for talking")]
    [InlineData("the same key, held down")]
    [InlineData("a click on him")]
    [InlineData("a click on his name, with a foe behind it")]
    [InlineData("a key of the skill's own")]
    public void AFallenFriendIsCalledBackBy(string way)
    {
        Meet();
        EndSafeAreas();
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(3, 0, 0), Quaternion.Identity, false);
        Hero.CurrentMp = 0; // as if she had just risen herself
        // His speed in health, kept to be compared with his speed after the revival, which has to
        // be higher for a while.
        var pace = bob.CachedData.MoveSpeed;
        bob.CurrentHp = 0;
        // The life was set by hand, so the consequences of dying are set off by this call; the
        // empty info names no killer.
        bob.ValidateRecovery(EntityInfo.Empty);
        Step(20);
        Assert.NotNull(Saying("Revive Bob"));
        switch (way)
        {
            case "the key for talking":
                Press(Key.E);
                break;
            case "the same key, held down":
                // The key stays down through the whole call and is let go only after it, so
                // holding it must neither stop nor restart the skill.
                Keyboard.Set(Key.E, true);
                break;
            case "a click on him":
                Assert.True(PointAtBody(), "nobody lies there");
                Mouse.Set(MouseButton.Left, true);
                Step();
                Mouse.Set(MouseButton.Left, false);
                break;
            case "a click on his name, with a foe behind it":
                BringFoeBehindHim();
                var name = Camera.Main!.WorldToScreen(bob.UICharacterEntity!.GameObject.GetInChildren<NameInWorld>()!.Transform.Position);
                Mouse.MoveTo(new(name.X, name.Y));
                Step();
                // Makes sure that the pointer is over his name and not merely over the foe, before
                // the click is judged.
                Assert.Same(bob.GameObject, NameInWorld.FindOwnerAt(new(name.X, name.Y)));
                Mouse.Set(MouseButton.Left, true);
                Step();
                Mouse.Set(MouseButton.Left, false);
                break;
            // The hotkey is used without any target being chosen, so the skill has to find the
            // fallen friend by itself.
            default:
                BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Skill, "Resurrection", default);
                break;
        }
        Step(20);
        Assert.True(Hero.UseSkillComponent.IsUsingSkill);
        // The ways differ in how many frames they take to begin, so two or three seconds may be
        // left by now.
        Assert.NotNull(Saying("Calling Bob back to life: 2s") ?? Saying("Calling Bob back to life: 3s"));
        Assert.InRange(First<CallGauge>().GameObject.GetAllInChildren<Image>()[^1].Fill, 0.1f, 0.6f);
        // The slot for rolling has to look dimmed, since she can't get away while she calls.
        Assert.True(First<UICharacterSkill>(slot => slot.Skill is DodgeRollSkill).Get<WidgetGroup>()!.Opacity < 1, "he seems free to roll");
        // A blow for one point in the middle of the call, which has to go on regardless and bring
        // Bob back within the next 60 steps.
        Hero.ReceivedDamage(HitBoxPosition.None, default, EntityInfo.Empty, null, CombatAmountType.NormalDamage, 1, null, null, 0, null);
        Step(60);
        Keyboard.Set(Key.E, false);
        Assert.False(bob.IsDead());
        Assert.True(bob.CachedData.MoveSpeed > pace, "nothing helps him away");

        void BringFoeBehindHim()
        {
            // Half a unit behind Bob as the camera sees it, so name and foe lie close together on
            // the screen.
            var place = bob.EntityTransform.Position + (Camera.Main!.Transform.Forward with { Y = 0 }).Normalized() * 0.5f;
            var guard = Put("CampGuard", place);
            // Without its activity the guard stays where it was put; with her as its target it
            // still counts as a foe.
            guard.Get<MonsterActivityComponent>()!.Enabled = false;
            guard.SetTargetEntity(Hero);
            Step(10);
        }

        // Beside the place where he stood
        bool PointAtBody()
        {
            // Tries about 63 points on a circle of radius 1 around him, just above the ground,
            // until one of them hits a player. How he has fallen thus doesn't matter.
            for (var angle = 0f; angle < MathF.Tau; angle += 0.1f)
            {
                var pixel = Camera.Main!.WorldToScreen(bob.EntityTransform.Position + new Vector3(MathF.Sin(angle), 0.15f, MathF.Cos(angle)));
                Mouse.MoveTo(new(pixel.X, pixel.Y));
                Step();
                if (((PlayerCharacterController)BasePlayerCharacterController.Singleton!).FindPointed(out _) is BasePlayerCharacterEntity)
                    return true;
            }
            return false;
        }
    }

    [Fact]
    public void TheFallenSeesThatHeIsCalledBack()
    {
        Meet();
        EndSafeAreas();
        Hero.CurrentHp = 0;
        Hero.ValidateRecovery(EntityInfo.Empty);
        // The offer of help appears without any deed of Bob's: it is enough that he is near and
        // able to.
        StepUntil(() => Saying("Bob can call you back to life right here.") is not null, "nobody can help");
        bob.CurrentMp = bob.MaxMp;
        // The call is begun by Bob's entity with her object as the target; the result tells
        // whether it has started at all.
        Assert.True(bob.UseSkill(GameInstance.FindSkill("Resurrection")!.DataId, false, Hero.ObjectId, default));
        StepUntil(() => Saying("Bob is calling you back to life: 2s") is not null, "he isn't told of it");
        Assert.InRange(First<CallGauge>().GameObject.GetAllInChildren<Image>()[^1].Fill, 0.3f, 0.5f);
        StepUntil(() => !Hero.IsDead(), "it has no end");
        // Whatever felled her may still be around, so she has to be immune at first.
        Assert.True(Hero.IsImmune); // he rises where he fell
    }

    /// <summary>
    /// Lives are given in percent. Unchosen, Bob is healed at 100 to 30, but at 40 to 30 Ada comes
    /// first although he has less. Choosing him at 60 to 90 turns it round, and at 60 to 100 he has
    /// no need, so it falls back to her.
    /// </summary>
    [Theory]
    [InlineData(100, 30, false, "Bob")]
    [InlineData(100, 30, true, "Bob")]
    [InlineData(60, 90, false, "Ada")]
    [InlineData(60, 90, true, "Bob")]
    [InlineData(40, 30, false, "Ada")]
    [InlineData(60, 100, true, "Ada")]
    public void HealingIsForWhoeverIsChosenElseForWhoeverNeedsItMost(int own, int his, bool isChosen, string healed)
    {
        Meet();
        EndSafeAreas();
        var light = Hero.Skills.First(skill => skill.GetSkill()!.Id == "HealingLight");
        light.level = 1;
        // The changed entry is put back under its index, so that the list itself holds the skill
        // at level 1.
        Hero.Skills[Hero.IndexOfSkill(light.dataId)] = light;
        Hero.CallServerAssignHotkey("8", HotkeyType.Skill, "HealingLight");
        Step(5);
        (Hero.CurrentMp, Hero.CurrentHp, bob.CurrentHp) = (Hero.MaxMp, Hero.MaxHp * own / 100, bob.MaxHp * his / 100);
        if (isChosen)
            ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(bob);
        Step(20);
        // The hint has to agree with what the key will do, so it is checked against the same
        // expected name before the key is used.
        Assert.Equal(healed == "Bob", Saying("Heal Bob") is not null);
        var before = (Ada: Hero.CurrentHp, Bob: bob.CurrentHp);
        BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Skill, "HealingLight", default);
        Step(30);
        // Both may also recover by themselves, so the gains are compared and neither is expected
        // to be exactly zero.
        Assert.Equal(healed, Hero.CurrentHp - before.Ada > bob.CurrentHp - before.Bob ? "Ada" : "Bob");
    }

    /// <summary>He is worth the way, unless the player has somewhere else to go.</summary>
    [Theory]
    [InlineData(100, false, false)]
    [InlineData(70, false, false)]
    [InlineData(100, true, false)]
    [InlineData(100, false, true)]
    [InlineData(70, false, true)]
    public void HealingAFriendOutOfReachIsNeverSilent(int own, bool isChosen, bool isSteered)
    {
        Meet();
        EndSafeAreas();
        var light = Hero.Skills.First(skill => skill.GetSkill()!.Id == "HealingLight");
        light.level = 1;
        Hero.Skills[Hero.IndexOfSkill(light.dataId)] = light;
        Step(5);
        // 32 away is beyond the skill's reach, so he can't be healed from here, whether he is
        // chosen or not.
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(0, 0, 32), Quaternion.Identity, false);
        (Hero.CurrentMp, Hero.CurrentHp, bob.CurrentHp) = (Hero.MaxMp, Hero.MaxHp * own / 100, bob.MaxHp * 30 / 100);
        if (isChosen)
            ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(bob);
        Step(20);
        var (mine, his) = (Hero.CurrentHp, bob.CurrentHp);
        // Holding a direction is how a player shows that she has somewhere else to go.
        Keyboard.Set(Key.A, isSteered);
        Step(2);
        BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Skill, "HealingLight", default);
        if (!isSteered)
        {
            // Unsteered, she has to walk up to him first. A gain of more than 10 is asked for, so
            // that a little recovery of his own isn't taken for healing.
            StepUntil(() => bob.CurrentHp > his + 10, "nobody goes up to him", 10);
            return;
        }
        StepUntil(() => Saying("Too far away") is not null, "nobody says why he isn't healed");
        Keyboard.Set(Key.A, false);
        Step(30);
        // Steered, the reason is told, and the skill goes to herself if she has lost life. At 100
        // percent nobody has any use of it, so it must not be spent.
        Assert.Equal(own < 100, Hero.IndexOfSkillUsage(SkillUsageType.Skill, light.dataId) >= 0);
        Assert.Equal(own < 100, Hero.CurrentHp > mine);
    }

    [Fact]
    public void WhoLiesDeadReadsWhoCanCallHimBack()
    {
        Enter();
        Hero.CurrentHp = 0;
        Hero.ValidateRecovery(EntityInfo.Empty);
        Step(50);
        Assert.Null(Saying("Bob can call you back to life right here."));
        // The places of the buttons are noted while she is alone, for comparison once the line
        // about Bob is there.
        var buttons = FindButtons();
        bob = Bring("Bob");
        Step(60);
        Assert.NotNull(Saying("Bob can call you back to life right here."));
        Assert.Equal(buttons, FindButtons()); // nobody's click goes astray as the line appears
        // Bob is moved to Nils, far from where she lies but alive, so distance is the reason why
        // the line goes.
        bob.Teleport(Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == "Nils").EntityTransform.Position, Quaternion.Identity, false);
        Step(60);
        Assert.False(bob.IsDead());
        Assert.Null(Saying("Bob can call you back to life right here.")); // from the lake

        // Gives the rectangles on the screen in the order of the buttons; two such arrays are
        // equal if each entry is.
        static Rectangle[] FindButtons() =>
            [.. First<DeadDialogPopup>().GameObject.GetAllInChildren<Button>().Select(button => ((RectTransform)button.Transform).WorldRect)];
    }

    [Fact]
    public void EnterOpensTheChatWhoeverAsks()
    {
        Meet();
        Step(30);
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        StepUntil(() => Scenes.FindFirst<UIDealingRequest>()?.IsVisible() == true, "nobody asks");
        Step(3);
        Assert.False(PanelAccess.IsOnlyRightTaken); // or the view would jump
        // Enter could be taken for an answer to the open question. It has to go to the chat, and
        // the question must remain.
        Press(Key.Enter);
        Type("Hi");
        Press(Key.Enter);
        Step(5);
        Assert.Equal("Hi", UIChatHistory.ChatMessages[^1].message);
        Assert.True(First<UIDealingRequest>().IsVisible());
        Click("Accept");
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        Step(5);
        // The same has to hold in the trade window, where Enter must neither lock nor end anything
        // while she writes.
        Press(Key.Enter);
        Type("Two logs?");
        Press(Key.Enter);
        Step(5);
        Assert.Equal(("Two logs?", true), (UIChatHistory.ChatMessages[^1].message, Hero.IsDealing));
    }

    [Fact]
    public void AClickBesideATradeEndsNothing()
    {
        Meet();
        Step(30);
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        Hero.Dealing.CallServerAcceptDealingRequest();
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        Step(8);
        // A press on the ground beside the open window must not start a walk, since walking off
        // would leave the trade.
        ClickOnWorld();
        Assert.False(IsGoing());
        var around = GenericLayoutPanel.Instance!;
        Preferences.SetInt("FirstDay", 1); // beginners see no rewards
        Hero.Level = 3;
        Step();
        // Map, storage, rewards and home are ways to other windows. None of them may open over the
        // trade or end it, so the trade is checked after each.
        foreach (var open in (Action[])[() => Click(around.bigMapButton!), () => Click(around.storageButton!), () => Click(First<DailyRewardSign>()), around.StartHomeSystem])
        {
            open();
            Step(10);
            Assert.True(Hero.IsDealing);
        }
        Assert.False(Scenes.FindFirst<PlayerStoragePopup>().Exists() || HomeSystemController.IsOpening);
        Hero.Dealing.CallServerCancelDealing();
        // The bag came with the trade. It is closed too, so that the same click now meets nothing
        // but the world.
        CharacterPopup.Instance?.Close();
        Step(20);
        ClickOnWorld();
        Assert.True(IsGoing());

        bool IsGoing() => ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).IsOnTheWay;

        static void ClickOnWorld()
        {
            var camera = Camera.Main!;
            // A spot on the ground three steps ahead as the camera looks; the height is set to 0
            // so that the pitch of the view doesn't lower it.
            var pixel = camera.WorldToScreen(Hero.EntityTransform.Position + camera.Transform.Forward with { Y = 0 } * 3);
            Mouse.MoveTo(new(pixel.X, pixel.Y));
            Step();
            // Proves that no panel lies under the pointer, so a click without effect was refused
            // and not merely caught.
            Assert.False(BaseUISceneGameplay.Singleton!.IsPointerOverUIObject());
            Mouse.Set(MouseButton.Left, true);
            Step();
            Mouse.Set(MouseButton.Left, false);
            Step();
        }
    }

    [Fact]
    public void WhenBothAskAtOnceNoQuestionStaysOpen()
    {
        Meet();
        Ask("Trade");
        // Bob asks for what he has just been asked himself. Two requests that cross count as an
        // agreement, so the trade opens without an answer.
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        Assert.DoesNotContain(Scenes.FindAll<UIDealingRequest>(), question => question.IsVisible());
    }

    [Fact]
    public void ADuelThatEndsAtOnceLeavesNoWindow()
    {
        Meet();
        // The flags are cleared on the two of them directly, because no duel is allowed in a safe
        // area.
        Hero.IsInSafeArea = bob.IsInSafeArea = false;
        bob.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
        Hero.Dueling.CallServerAcceptDuelingRequest();
        Assert.True(Hero.Dueling.IsDueling);
        // The duel ends before a single frame has passed, with nobody named. A window that is
        // still being opened must not be left behind.
        Hero.Dueling.EndDueling(null);
        Step(20);
        Assert.Null(Scenes.FindFirst<DuelingPopup>());
    }

    [Fact]
    public void TheMenuInWhichADuelWasAskedForIsGoneWhenItBegins()
    {
        Meet();
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
        StepUntil(() => PlayerActivateMenuPopup.Instance is not null, "no menu opens");
        EndSafeAreas();
        bob.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
        Hero.Dueling.CallServerAcceptDuelingRequest();
        Step(15);
        // 15 steps in, the countdown is still running: the duel has been agreed on but not begun,
        // and the menu has to be gone already.
        Assert.True(Hero.Dueling is { IsDueling: true, DuelingStarted: false });
        Assert.Null(PlayerActivateMenuPopup.Instance);
    }

    [Fact]
    public void WhoIsTooFarWasNotAsked()
    {
        Meet();
        Hero.IsInSafeArea = bob.IsInSafeArea = false;
        var told = new List<string>();
        // A named function and not a lambda, so that exactly this handler can be taken off again
        // before the checks.
        void Hear(UIFormatKeys format, string[] words) => told.AddRange(words);
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
        Step(8);
        // Bob leaves after the menu has opened, so the click comes from a menu that was right a
        // moment ago.
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(30, 0, 0), Quaternion.Identity, false);
        PlayerActivateMenuPopup.Instance!.UIPlayerActivateMenu.OnClickSendDuelingRequest();
        Step(3);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        // No formatted message, no line that he was asked and no partner on his side: the request
        // has had no trace.
        Assert.Equal((0, null, null), (told.Count, SayingThatBobIsAsked(), bob.Dueling.DuelingCharacter));
    }

    [Fact]
    public void TheHostSeesHisPartyOnTheMapBehindAllMonsters()
    {
        Meet();
        // Only the ids are the same here; no party data is created, so the map has to find the
        // member by the id.
        Hero.PartyId = bob.PartyId = 7;
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(-250, 0, 0), Quaternion.Identity, false);
        Press(Key.M);
        Step(60);
        // The small map has a renderer as well. A marker distance beyond 250 picks out the one
        // that can show Bob where he is.
        var map = First<UIMinimapRenderer>(found => found.allyMarkerDistance > 250);
        AssertMarked(map.nonPlayingCharacterMarkerContainer!, map.partyMemberMarkerPrefab!);
        bob.CurrentHp = 0;
        Step(60);
        // A fallen member gets another mark in a container of its own.
        AssertMarked(map.fallenMemberMarkerContainer!, map.fallenMemberMarkerPrefab!);

        Hero.Quests = [new() { dataId = BaseGameData.MakeDataId("WheatForOdo") }];
        Step(60);
        var pins = map.GetInChildren<MapPins>()!;
        // Bob is put exactly onto the place of the quest, the worst case for two marks at one
        // spot.
        bob.Teleport(Assert.Single(pins.Places).At, Quaternion.Identity, true);
        Step(60);
        var heart = Assert.Single(map.fallenMemberMarkerContainer!.Children).LocalPosition;
        var pin = Assert.Single(pins.GameObject.GetAllInChildren<NumberedPin>()).Transform.LocalPosition;
        Assert.InRange(Vector3.Distance(pin + new Vector3(0, 15, 0), heart), 19, 40); // beside him, and its number can be read

        // Compares the names of all the marks in the container with this one, so a second mark
        // would fail as well.
        static void AssertMarked(RectTransform container, RectTransform how) =>
            Assert.Equal([how.GameObject.Name], container.Children.Select(mark => mark.GameObject.Name));
    }

    [Fact]
    public void OverHisHeadAreTheFrameOfHisVipLevelAndHisShieldAlsoInAFight()
    {
        Meet();
        var plate = bob.UICharacterEntity!;
        Assert.False(plate.uiNameFrameImage!.GameObject.ActiveSelf);
        bob.VipExp = GameInstance.VipDatas![6].Exp;
        // Half his life as a shield gives a gauge of 0.5. The blow for a single point that follows
        // starts the fight and stays within the tolerance of 0.02.
        bob.ShieldPoints = bob.MaxHp / 2;
        bob.ReceivedDamage(HitBoxPosition.Body, Vector3.Zero, Hero.GetInfo(), null, CombatAmountType.NormalDamage, 1, null, null, 0, null);
        Step(30);
        Assert.True(plate.uiNameFrameImage.GameObject.ActiveSelf);
        Assert.Equal(0.5f, plate.uiGageShieldPoints.imageGage!.Fill, 0.02f);
    }

    [Fact]
    public void HisLifeIsMeasuredByWhatHisNewLevelGives()
    {
        Meet();
        var life = bob.UICharacterEntity!.uiGageHp.imageGage!;
        Step(20);
        Assert.Equal(1, life.Fill);
        // A higher level raises the most he can have while his present life stays, so the gauge
        // has to fall below 0.9 though nobody hurt him.
        bob.Level += 5;
        Step(5);
        Assert.Equal(bob.HpRate, life.Fill, 0.01f);
        Assert.True(life.Fill < 0.9f);
    }

    [Fact]
    public void ARowTellsWhatLiesOnWhoIsNear()
    {
        Enter();
        var row = RectTransform.Make("row");
        // The row is switched off while it is put together, so its components don't start before
        // their fields are filled.
        row.SetActive(false);
        var entry = row.Add<UISocialCharacter>();
        var buffs = RectTransform.Make("buffs", row).Add<UICharacterBuffs>();
        buffs.uiPrefab = RectTransform.Make("buff").Add<UICharacterBuff>();
        buffs.uiContainer = buffs.Transform;
        entry.uiCharacterBuffs = buffs;
        entry.uiGageHp.imageGage = RectTransform.Make("life", row).Add<Image>();
        row.SetActive(true);
        bob = Bring("Bob");
        entry.Data = new SocialCharacterData { id = bob.Id, characterName = "Bob", level = 1 };
        Step(20);
        Assert.True(buffs.IsVisible());
        // The server tells all of them how he is once a second.
        GameInstance.ServerCharacterHandlers!.MarkOnlineCharacter(bob.Id);
        // The data of the row isn't touched. It has to follow the entity beside her, whose life is
        // halved here.
        bob.CurrentHp = bob.MaxHp / 2;
        Step(20);
        Assert.Equal(0.5f, entry.uiGageHp.imageGage.Fill, 0.02f);
        // Once he is gone nothing is known of what lies on him, so the buffs have to vanish and
        // not keep their last state.
        bob.GameObject.Destroy();
        Step(20);
        Assert.False(buffs.IsVisible());
    }

    [Fact]
    public void AClickChoosesAPlayerAndTheSignBesideHisNameOpensHisMenu()
    {
        Meet();
        Step(20);
        var from = Hero.EntityTransform.Position;
        var pixel = Camera.Main!.WorldToScreen(bob.OpponentAimTransform.Position);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        Mouse.Set(MouseButton.Left, true);
        // The button is held for about a quarter of a second. A press on a player chooses him and
        // must not make her walk, even while it lasts.
        Step(8, 0.03);
        Assert.Equal(0, Vector3.Distance(from, Hero.EntityTransform.Position), 0.05f);
        Mouse.Set(MouseButton.Left, false);
        Step(5);
        Click(First<TargetPlayerMenu>().GameObject.GetInChildren<Button>()!);
        Step(8);
        Assert.Same(bob, PlayerActivateMenuPopup.Instance?.UIPlayerActivateMenu.Data);
    }

    [Fact]
    public void WhoeverIsntDrawnBeforeTheLensHasNoNameThereAndIsNotClicked()
    {
        Meet();
        var lens = Camera.Main!.Transform;
        // Two ahead and two to the side, so that she doesn't stand between him and the camera.
        bob.Teleport(Hero.EntityTransform.Position + (lens.Forward * 2 + lens.Right * 2) with { Y = 0 }, Quaternion.Identity, false);
        Step(20);
        var sheet = bob.UICharacterEntity!.GameObject.Get<WidgetGroup>()!;
        Assert.Equal(1, sheet.Opacity);
        foreach (var view in bob.GameObject.GetAllInChildren<View>())
            view.Absence = 1;
        Step(10);
        Assert.Equal(0, sheet.Opacity);
        var pixel = Camera.Main!.WorldToScreen(bob.OpponentAimTransform.Position);
        Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
        Mouse.Set(MouseButton.Left, true);
        Step(2, 0.03);
        Mouse.Set(MouseButton.Left, false);
        Step(5);
        // The click goes to where his body would be. What can't be seen must not be chosen.
        Assert.Null(BasePlayerCharacterController.Singleton!.SelectedGameEntity);
    }

    [Fact]
    public void WhatAPlayerHasAskedDoesntCoverHisFirstHints()
    {
        Meet();
        // A copy of the first hint, made active, stands in its usual place whether or not a hint
        // is due at the moment.
        var hint = First<FirstSteps>().Transform.Children[0].GameObject.Copy(First<FirstSteps>().GameObject, active: true);
        Hero.Dealing.CallServerSendDealingRequest(bob.ObjectId);
        Step(10);
        // Rectangles that merely touch have no width or height in common and are allowed.
        Assert.False(((RectTransform)First<SentQuestion>().Transform).WorldRect.Meet(((RectTransform)hint.Transform).WorldRect) is { Width: > 0, Height: > 0 });
    }

    // Behind her he would stand before her camera.
    [Fact]
    public void AFollowerStopsBesideHisFriend()
    {
        Meet();
        bob.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 12, Hero.EntityTransform.Rotation, false);
        // Bob stands 12 ahead and looks the same way as she does, so the straight way would end
        // behind his back.
        Step(5);
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).GoAfter(bob);
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, bob.EntityTransform.Position) < 2.4f, "he doesn't get there");
        Step(60);
        var way = Hero.EntityTransform.Position - bob.EntityTransform.Position;
        Assert.InRange(way.Length(), 1, 2.3f);
        // At a distance of at least 1, no more than 0.8 may lie along his line of sight, forwards
        // or backwards. What is left is the side.
        Assert.InRange(Vector3.Dot(way, bob.EntityTransform.Forward), -0.8f, 0.8f);
    }

    [Fact]
    public void WhoFollowsAFriendSeesWhereHeGoes()
    {
        Meet();
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).GoAfter(bob);
        Step(60); // he stands there for a while first
        // The direction towards the camera, flattened. Bob is moved 25 that way, so she has to
        // turn and run at the lens unless the view swings round.
        var way = -Camera.Main!.Transform.Forward with { Y = 0 };
        bob.Teleport(Errand.FindGround(Hero.EntityTransform.Position + way * 25), Hero.EntityTransform.Rotation, false);
        Step(90);
        Assert.True(Vector3.Dot(Camera.Main.Transform.Forward, Hero.EntityTransform.Forward) > 0.5f, "she runs towards the camera");
    }

    // However near he is, and also where she stood beside him a moment ago.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APressOnAFriendAlwaysMeansToFollowHim(bool isSign)
    {
        Meet();
        var party = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        party.AddMember(SocialCharacterData.Create(bob));
        // The assignment inside the call gives the client's state and the notice the same party.
        ClientPartyActions.NotifyPartyUpdated(UpdatePartyMessage.UpdateType.Create, GameInstance.JoinedParty = party);
        var start = Hero.EntityTransform.Position;
        // For the sign he is set 30 behind the view, where it has to point to him; otherwise he is
        // 5 in front and the press goes to his row in the party.
        bob.Teleport(start + Camera.Main!.Transform.Forward with { Y = 0 } * (isSign ? -30 : 5), Hero.EntityTransform.Rotation, false);
        Step(40);
        // Twice, because the second press comes after a stop close to him. It has to start the
        // following again and must not count as a switch.
        for (var i = 0; i < 2; i++)
        {
            Click(isSign ? First<FriendOutOfSight>().GameObject.GetInChildren<Button>()! : First<FollowedFriend>());
            Step(5);
            Assert.True(First<FollowedFriend>().Transform.Find("Line/Followed")!.GameObject.ActiveInHierarchy);
            Assert.NotNull(Saying("You are following Bob. Take a step to stop."));
            // A short step of her own is enough to stop following.
            Keyboard.Set(Key.S, true);
            Step(3);
            Keyboard.Set(Key.S, false);
            Step(3);
            Assert.False(First<FollowedFriend>().Transform.Find("Line/Followed")!.GameObject.ActiveInHierarchy);
        }
        Click(isSign ? First<FriendOutOfSight>().GameObject.GetInChildren<Button>()! : First<FollowedFriend>());
        // The lines above prove only what is shown; this proves that the press really leads to
        // him.
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, bob.EntityTransform.Position) < 2.4f, "she doesn't get there");
    }

    [Theory]
    [InlineData("Fire")]
    [InlineData("Blow")]
    public void WhateverAFollowerDoesKeepsHimWhereHeIs(string deed)
    {
        Meet();
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        bob.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 4, Hero.EntityTransform.Rotation, false);
        Step(5);
        // She is already near and stands with him for a while, so following is in force but at
        // rest when the deed comes.
        controller.GoAfter(bob);
        Step(60);
        if (deed == "Fire")
            controller.Use(Scenes.FindAll<BuildingEntity>().First(building => building.IsOfUse));
        else
            controller.RequestAttack();
        Step(5);
        var place = Hero.EntityTransform.Position;
        bob.Teleport(place + Hero.EntityTransform.Forward * 12, Hero.EntityTransform.Rotation, false);
        Step(60);
        // Bob has gone 12 ahead, and she must not have moved by more than 0.5: using something or
        // striking has ended the following.
        Assert.InRange(Vector3.Distance(place, Hero.EntityTransform.Position), 0, 0.5f);
    }

    /// <summary>He goes on meanwhile if it's about his own things, else once he is done there.</summary>
    [Theory]
    [InlineData("Party", true)]
    [InlineData("Gems", true)]
    [InlineData("Bag", true)]
    [InlineData("Trade", false)]
    [InlineData("Talk", false)]
    public void NoPanelEndsFollowingAFriend(string panel, bool isGoingOn)
    {
        Meet();
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        controller.GoAfter(bob);
        Step(40);
        if (panel == "Party")
            UIManager.Instance!.CreateDialog<PartyDialogPopup>().Forget();
        else if (panel == "Gems")
            GameInstance.ItemUIVisibilityManager!.ShowEnhanceSocketItemDialog(InventoryType.NonEquipItems, 0);
        else if (panel == "Bag")
            Press(Key.I);
        else if (panel == "Trade")
            Trade();
        else
            TalkTo("Hanna");
        Step(15);
        // Guards against a panel that never opened, with which the rows would prove nothing.
        Assert.False(PanelAccess.IsNoneOpen);
        var place = Hero.EntityTransform.Position;
        bob.Teleport(place + Hero.EntityTransform.Forward * 8, Hero.EntityTransform.Rotation, false);
        Step(60);
        // She counts as his follower in each of the rows. Only with her own things open does she
        // also walk on, by more than 3 of the 8 he has gone.
        Assert.Equal((true, isGoingOn), (controller.IsGoingWith(bob), Vector3.Distance(place, Hero.EntityTransform.Position) > 3));
        // Panels close one by one from the newest, with a frame after each so that its end can
        // take effect. Then she has to catch up in the rows that held her, too.
        while (PanelAccess.CloseNewest())
            Step();
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, bob.EntityTransform.Position) < 2.4f, "he stays behind");

        void Trade()
        {
            bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
            Step(10);
            Click("Accept");
            StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        }
    }

    [Fact]
    public void FriendsOfOneClassAreToldApartByWhatTheyWear()
    {
        Meet();
        // The hood joins what he already wears and makes three pieces that take a colour from the
        // name.
        bob.EquipItems = [.. bob.EquipItems, CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Hood")])];
        Step(10);
        var (first, worn) = (Colours(), bob.GameObject.GetAllInChildren<NameDye>());
        Assert.Equal(3, worn.Length);
        // Clothes and class stay the same and only the name changes, so a new colour can come from
        // nothing else.
        bob.CharacterName = "Mara";
        Step(3);
        Assert.NotEqual(first, Colours());
        Assert.Contains(NameDye.Of("Mara"), Colours());

        // Reads the colour from the material that is drawn, not from what the dye intends.
        Colour[] Colours() => [.. bob.GameObject.GetAllInChildren<NameDye>().Select(dyed => dyed.Get<View>()!.Material!.tint)];
    }

    [Fact]
    public void NobodyIsLedIntoAFriend()
    {
        Meet();
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        var start = Hero.EntityTransform.Position;
        bob.Teleport(start + Hero.EntityTransform.Forward * 8, Quaternion.Identity, false);
        Step(5);
        // The goal is exactly where Bob stands. She has to end beside him, between 0.8 and 1.5
        // away.
        controller.MoveTo(bob.EntityTransform.Position, drawPath: true);
        Step(150);
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, bob.EntityTransform.Position), 0.8f, 1.5f);

        // Both come the same way to the same person.
        var odo = Scenes.FindAll<NpcEntity>().First(person => person.Title.StartsWith("Odo", StringComparison.Ordinal));
        var before = odo.EntityTransform.Position + new Vector3(-6, 0, -3);
        Talk();
        // Bob takes the spot she has just talked from. Sent the same way again, she has to find
        // another beside Odo.
        bob.Teleport(Hero.EntityTransform.Position, Quaternion.Identity, false);
        Press(Key.Escape);
        Talk();
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, bob.EntityTransform.Position), 0.8f, 2);

        // Or one walks into the other, and greets by key.
        Press(Key.Escape);
        Step(300);
        // Bob is put onto her once more, but this time the talk begins by key, without a way to
        // Odo on which a spot could be chosen.
        bob.Teleport(Hero.EntityTransform.Position, Quaternion.Identity, false);
        Step(5);
        Press(Key.E);
        StepUntil(() => NpcDialogPopup.Instance is not null, "they don't talk");
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, bob.EntityTransform.Position), 0.8f, 2);

        void Talk()
        {
            Hero.Teleport(before, Quaternion.Identity, false);
            // Odo is made the only person the controller knows of, so that it can't turn to a
            // nearer one.
            Step(5);
            ((AutomaticCharacterController)controller).npcEntities = [odo];
            ((AutomaticCharacterController)controller).GoToNpc(odo);
            StepUntil(() => NpcDialogPopup.Instance is not null, "they don't talk");
            Step(10);
        }
    }

    [Fact]
    public void WhoClosesTheWindowEndsTheTrade()
    {
        Meet();
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        Step(10);
        Click("Accept");
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        Step(8);
        var told = new List<string>();
        ClientGenericActions.onNote += told.Add;
        // Locked first, so that Escape has two stages to go through: the first press takes the
        // lock back and the second ends the trade.
        Hero.Dealing.CallServerLockDealing();
        Step(3);
        Assert.Equal(DealingState.LockDealing, Hero.Dealing.DealingState);
        Press(Key.Escape);
        Step(3);
        Assert.Equal(DealingState.Dealing, Hero.Dealing.DealingState);
        Press(Key.Escape);
        Step(3);
        Assert.Equal((null, false, false), (TradePopup.Instance, bob.IsDealing, Hero.IsDealing));
        // Ending it is told once, and taking the lock back isn't told at all.
        Assert.Equal(["The trade with Bob is off"], told);

        Hero.NonEquipItems = [Make("Stone", 6)];
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        Step(10);
        Click("Accept");
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true && CharacterPopup.Instance is not null, "no window opens");
        Step(8);
        Drag(InBag("Stone"), First<UIDealingItemDropHandler>());
        Step(3);
        Assert.True(UISceneGlobal.Singleton!.IsAsking);
        // Bob leaves while she is asked how many stones to offer. That question belongs to the
        // trade and has to go with it.
        bob.Dealing.CallServerCancelDealing();
        Step(5);
        Assert.False(UISceneGlobal.Singleton.IsAsking);
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        Step(10);
        Click("No, thanks");
        Step();
        // Declining clears the partner on her side, so the next request can reach her.
        Assert.Null(Hero.Dealing.DealingCharacter);

        // Only its own buttons answer it.
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        // This time Escape is pressed, and both the partner and the button must still be there
        // afterwards.
        Step(5);
        Press(Key.Escape);
        Step(20);
        Assert.Same(bob, Hero.Dealing.DealingCharacter);
        Assert.NotNull(Saying("No, thanks"));
    }

    [Fact]
    public void QuestionsAndTalkStandBesideWhatIsOpen()
    {
        Meet();
        Press(Key.I);
        StepUntil(() => CharacterPopup.Instance is not null, "no bag opens");
        Step(8);
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        // Two requests at once while the bag is open, so the place for questions is tested when it
        // is needed most.
        bob.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
        Step(10);
        var questions = First<QuestionPlace>().Transform;
        Assert.False(PanelAccess.IsPressedAt(((RectTransform)First<UIDealingRequest>().Transform).WorldRect, questions));
        Click("Accept");
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        ClientGenericActions.ClientReceiveChatMessage(new() { message = "two potions", senderName = "Bob" });
        Step(8);
        var lines = First<ChatPlate>().GameObject.GetInChildren<MakesWay>()!;
        // Chat lines give way to panels. With the trade and the bag open they still have to be
        // fully visible, so that Bob's words can be read.
        Assert.Equal(1, lines.Get<WidgetGroup>()!.Opacity);
    }

    [Fact]
    public void WhoIsAskedInAShopGoesOnBuyingOrTradesWithHisBagOpen()
    {
        Meet();
        TalkTo("Brom", "What do you sell?");
        StepUntil(() => CharacterPopup.Instance is not null, "no bag opens");
        // Choosing an article brings up its card, which the question must not cover.
        Click(First<UINpcSellItem>());
        Step(8);
        // Bob has to be near enough to trade while she stands at the counter.
        bob.Teleport(Hero.EntityTransform.Position + new Vector3(1.5f, 0, 0), Quaternion.Identity, false);
        Step(2);
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        StepUntil(() => Scenes.FindFirst<UIDealingRequest>()?.IsVisible() == true, "nobody asks");
        Step(8);
        var question = ((RectTransform)First<UIDealingRequest>().Transform).WorldRect;
        var card = ((RectTransform)First<UINpcDialog>().uiSellItemDialog!.Transform).WorldRect;
        Assert.False(question.Meet(card) is { Width: > 0, Height: > 0 }, $"{question} covers {card}");
        Click("Accept");
        StepUntil(() => TradePopup.Instance?.UiDealing.IsVisible() == true, "no window opens");
        Step(30);
        // The shop is left for the trade. The bag that had come with it has to stay open, as it is
        // needed now.
        Assert.NotNull(CharacterPopup.Instance);
        Press(Key.Escape);
        Step(5);
        Assert.Equal((null, null), (TradePopup.Instance, CharacterPopup.Instance)); // it came with the shop
    }

    [Fact]
    public void WhoeverHadNoTimeForAQuestionHearsOfIt()
    {
        Meet();
        EndSafeAreas();
        var told = new List<string>();
        ClientGenericActions.onNote += told.Add;
        bob.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
        Step(5);
        // The trade waits behind the duel and gets no time of its own to be answered, so it is the
        // one the note has to tell of.
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        StepUntil(() => !RequestsDialogPanel.Instance!.IsAsking && told.Count > 0, "it is still asked", 40);
        Assert.Equal(["You missed a request: Bob wants to trade with you."], told);
    }

    [Fact]
    public void OneQuestionIsAskedAtATimeAndOnlyToWhoCanAnswer()
    {
        Meet();
        EndSafeAreas();
        TellOfReward("HandsThatCook");
        // The reward popup is on the screen when both requests come in, so they have to find room
        // beside its headline.
        StepUntil(() => TutorialRewardPopup.IsSeen, "no quest is done");
        bob.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
        Step(5);
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        Step(10);
        var (first, second) = (First<UIDuelingRequest>(), First<UIDealingRequest>());
        // The first question is shown and the second waits unseen; a line tells that there is one
        // more.
        Assert.Equal((1, 0), Seen());
        Assert.NotNull(Saying("1 more"));
        var place = Place(first);
        var shared = place.Meet(Place(First<Headline>()));
        Assert.False(shared is { Width: > 0, Height: > 0 }, $"it covers {shared}");
        first.OnClickDecline();
        Step(3);
        Assert.Equal((0, 1), Seen());
        // The second takes over the very place of the first, so the player finds it where she has
        // just been looking.
        Assert.Equal(place, Place(second));

        // The dead can't answer, so no question may be visible from now on, not even the one that
        // was open.
        Hero.CurrentHp = 0;
        Step(3);
        Assert.Equal((0, 0), Seen());

        (float, float) Seen() => (Opacity(first), Opacity(second));

        static Rectangle Place(Component panel) => ((RectTransform)panel.Transform).WorldRect;

        // A hidden panel may keep its old opacity, so an inactive one counts as 0.
        static float Opacity(Component question) => question.GameObject.ActiveInHierarchy ? question.Get<WidgetGroup>()!.Opacity : 0;
    }

    [Fact]
    public void ACardABagAndAQuestionStandBesideEachOtherAndTheHero()
    {
        Meet();
        bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId);
        ItemDetailPopup.Open(GameInstance.Items[BaseGameData.MakeDataId("Log")]).Forget();
        StepUntil(() => ItemDetailPopup.Instance is not null && Scenes.FindFirst<UIDealingRequest>()?.IsVisible() == true, "nothing opens");
        Step(8);
        // The hero stands in the middle, so a card that begins beyond 60 percent of the width
        // leaves her in view.
        Assert.True(Place(ItemDetailPopup.Instance!).X > Screen.Width * 0.6f, "the card lies over the hero");

        Press(Key.I);
        StepUntil(() => CharacterPopup.Instance is not null, "no bag opens");
        Step(8);
        Rectangle[] places = [Place(ItemDetailPopup.Instance!), Place(CharacterPopup.Instance!), Place(First<UIDealingRequest>())];
        // Each panel is compared with those behind it in the array, so each pair is tried once;
        // for the last one there is nothing left to compare.
        for (var i = 0; i < places.Length; i++)
            Assert.DoesNotContain(places[(i + 1)..], other => other.Meet(places[i]) is { Width: > 0, Height: > 0 });

        static Rectangle Place(Component panel) => ((RectTransform)panel.Transform).WorldRect;
    }

    [Fact]
    public void WhatIsSomebodyElsesLootShinesOnceItIsFreeForAll()
    {
        Meet();
        EndSafeAreas();
        // The stone belongs to Bob alone and the log to both, so at first only the log may shine
        // for her.
        ItemDropEntity.Drop(bob, RewardGivenType.KillMonster, Make("Stone", 1), [bob.Id]);
        ItemDropEntity.Drop(bob, RewardGivenType.KillMonster, Make("Log", 1), [bob.Id, Hero.Id]);
        Step(40);
        Assert.Equal("Log", Assert.Single(Shining()));
        // The lock is counted in steps of a tenth of a second, and five more make half a second
        // beyond its end.
        Step((int)(GameInstance.Singleton.itemLootLockDuration * 10) + 5, 0.1);
        Assert.Equal(2, Shining().Count());

        static IEnumerable<string> Shining() => Scenes.FindAll<LootLight>()
            .Where(light => light.Transform.Find("Container/Glint")!.GameObject.ActiveInHierarchy)
            .Select(light => GameInstance.Items[light.Get<ItemDropEntity>()!.ItemDropData.dataId].Id)
            .Where(id => id is "Stone" or "Log"); // others lie about in the land
    }

    [Fact]
    public void LightAboveLootRisesOnlyAfterTheFight()
    {
        Meet();
        EndSafeAreas();
        // Other beasts are removed, so the wolf alone decides whether there is a fight.
        EndBeasts();
        MainLoop.HasWindow = true;
        var wolf = Release("Wolf", Hero.EntityTransform.Position + new Vector3(6, 0, 0));
        ItemDropEntity.Drop(bob, RewardGivenType.KillMonster, Make("Log", 1), [Hero.Id]);
        Step(20);
        var beam = Scenes.FindAll<LootBeam>().First(beam => beam.GameObject.ActiveInHierarchy).Get<Engine.Pictures.Particles>()!;
        // Kept for later, since the wolf has to be gone for the second reading.
        var inFight = beam.IsPlaying;
        wolf.NetworkDestroy();
        Step(20);
        // Static state, set back before the check, so that a failure doesn't leave it switched on.
        MainLoop.HasWindow = false;
        Assert.Equal((false, true), (inFight, beam.IsPlaying));
    }

    [Fact]
    public void ADuelCountsDownAndNamesTheWinner()
    {
        Meet();
        EndSafeAreas();
        Step(40);
        var recorded = new List<string>();
        ClientGenericActions.onClientReceiveChatMessage += message => recorded.Add(message.message!);
        var plate = bob.UICharacterEntity!.uiGageHp.imageGage!;
        var friendly = plate.Colour;
        bob.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
        Step(10);
        Click("Accept");
        StepUntil(() => Scenes.FindFirst<UIDueling>() is { CountDown: > 0 }, "nobody counts");
        // A quarter of a second into the countdown, the number still has to be 3.
        Step(5, 0.05);
        Assert.Equal("3", First<CountDownNumber>().Get<TextWrapper>()!.text);
        Keyboard.Set(Key.W, true); // nobody is back at his rival when it begins
        Assert.NotNull(Saying("Whoever stays in a safe area loses the duel"));
        // With the 0.25 from before, this and the two steps after it make 3.25 seconds, just past
        // the countdown.
        Step(28, 0.1);
        Keyboard.Set(Key.W, false);
        Step(2, 0.1);
        Assert.True(Hero.Dueling.DuelingStarted && Hero.IsEnemy(bob.GetInfo()));
        var way = MapPlane.Along(bob.EntityTransform.Position - Hero.EntityTransform.Position);
        Assert.InRange(way.Length(), 3, 9); // he alone has stepped back
        // She has walked away from Bob during the count, so she has to be turned towards him when
        // the fight begins.
        Assert.True(Vector3.Dot(way.Normalized(), Hero.EntityTransform.Forward) > 0.9f, "he doesn't face his rival");
        Assert.NotNull(Saying("Fight!"));
        Assert.True(PlayerCharacterController.IsFighting);
        var edge = new GameObject("Edge");
        // The centre is 7 away and the radius 3, so the edge is 4 off, which is the distance the
        // warning has to name.
        edge.Transform.Position = Hero.EntityTransform.Position + new Vector3(7, 0, 0);
        edge.Add<Engine.Space.SphereCollider>().Radius = 3;
        edge.Add<SafeArea>();
        Step(8, 0.1);
        Assert.NotNull(Saying("Safe area 4 m away: stay in it and you lose"));
        edge.Destroy();
        // The flag is set without any area around her. In a duel the usual line about being safe
        // must give way to the warning.
        Hero.IsInSafeArea = true;
        Step(8, 0.1);
        Assert.Null(Saying("You are safe here: nobody can be hurt"));
        Assert.Null(Saying("Safe area 4 m away: stay in it and you lose"));
        Assert.NotNull(Saying("Leave the safe area, or you lose"));
        Hero.IsInSafeArea = false;
        Step(8, 0.1);
        Assert.Null(Saying("Leave the safe area, or you lose"));
        Assert.NotEqual(friendly, plate.Colour);
        // The argument is the one who loses: with Bob given, Ada reads that she has won.
        bob.Dueling.EndDueling(bob);
        Step(3);
        Assert.NotNull(Saying("You have won"));
        Assert.NotNull(Saying("Duel with Bob"));
        // The result goes into the chat as one line, where it can be read again after the window
        // has gone.
        Assert.Equal(["Duel with Bob: You have won"], recorded);
        Assert.Null(((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SelectedEntity); // or his plate would come back

        Step(10, 0.1);
        Assert.Equal(friendly, plate.Colour);

        // The next begins while that still stands there.
        Hero.Dueling.CallServerSendDuelingRequest(bob.ObjectId);
        bob.Dueling.CallServerAcceptDuelingRequest();
        // 4.5 seconds are enough for the countdown of the second duel, though the first one's
        // result was still on the screen when it began.
        Step(45, 0.1);
        Assert.True(Hero.Dueling.DuelingStarted);
        Hero.CurrentHp = 0;
        // This time Bob is named as the one who felled her, so her death decides the duel.
        Hero.ValidateRecovery(bob.GetInfo());
        Step(35, 0.1);
        Assert.NotNull(Saying("You have lost"));
        Assert.NotNull(Saying("You get up by yourself in a moment"));
        // About 4.5 seconds after her fall she has to be up by herself, with no window of either
        // duel left.
        Step(10, 0.1);
        Assert.False(Hero.IsDead());
        Assert.Empty(Scenes.FindAll<DuelingPopup>());
    }

    [Fact]
    public void ADuelEndsWithItsTimeAndThenBothAreFreeForTheNext()
    {
        Meet();
        EndSafeAreas();
        // Shortened to two seconds, so the time runs out before either of them does anything.
        GameInstance.Singleton.duelingDuration = 2;
        // The second round works only if the first has left neither of them bound.
        for (var round = 0; round < 2; round++)
        {
            bob.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
            Step(10);
            Click("Accept");
            StepUntil(() => Hero.Dueling.DuelingStarted, "nobody fights");
            StepUntil(() => Saying("Nobody has won") is not null, "nobody says that it's over");
            Assert.False(Hero.Dueling.IsDueling || bob.Dueling.IsDueling);
        }
    }

    [Fact]
    public void AStallIsFilledOpenedAndVisited()
    {
        Meet();
        Hero.NonEquipItems = [Make("Log", 1), Make("Stone", 6)];
        (Hero.Gold, bob.Gold) = (0, 100);
        Press(Key.U);
        StepUntil(() => CharacterPopup.Instance is not null, "no bag opens");
        Step(10);
        Click(InBag("Log"));
        Click(InBag("Log"));
        Step(3);
        Click("Open the stall");
        Step(3);
        // The log has no price yet, so opening the stall asks first. Cancelling has to leave it
        // closed.
        Click(UISceneGlobal.Singleton!.uiMessageDialog.buttonCancel!);
        Step(3);
        Assert.False(Hero.Get<PlayerCharacterVendingComponent>()!.Data.isStarted, "he gives it away without being asked");
        Click(First<UIVendingItem>().inputPrice!);
        // Takes away the figure that stands there, or the 30 would be added to it.
        Press(Key.Backspace);
        Type("30");
        Click(First<UIStartVending>().inputTitle!);
        // The title carries markup for size, which must not reach the sign that others read.
        Type("<size=90>Wood");
        Click("Open the stall");
        Step(3);
        var stall = Hero.Get<PlayerCharacterVendingComponent>()!;
        Assert.Equal((true, 30), (stall.Data.isStarted, stall.Items.Single().price));
        Assert.DoesNotContain("<size", Hero.GameObject.GetInChildren<UIVendingSign>()!.textTitle!.text);
        Press(Key.U);
        Step(3);
        Click("Close the stall");
        Click("Yes");
        Step(3);
        Assert.Equal((false, 0), (stall.Data.isStarted, Scenes.FindAll<UIVending>().Count()));

        bob.NonEquipItems = [Make("Stone", 1), Make("IronBar", 2)];
        (Hero.Gold, bob.Gold) = (100, 0);
        var his = bob.Get<PlayerCharacterVendingComponent>()!;
        // The stone has no price given and is offered for 0, while the two bars together cost 70.
        his.CallServerStartVending(
            "Iron",
            [new StartVendingItem { id = bob.NonEquipItems[0].id, amount = 1 }, new StartVendingItem { id = bob.NonEquipItems[1].id, amount = 2, price = 70 }]);
        Ask("Browse the stall");
        Step(5);
        // Somebody is faster: what moves into its place isn't what was asked for.
        Click("Buy · 0 ●");
        Step(3);
        // Bob takes the stone himself while her question is open, so the iron moves up to the
        // place she had asked about. Her yes must then buy nothing.
        his.SellItem(his, 0);
        Step(3);
        Click(UISceneGlobal.Singleton!.uiMessageDialog.buttonYes!);
        Step(3);
        Assert.Equal((100, 0), (Hero.Gold, Hero.CountNonEquipItems("IronBar")));
        Click("Buy · 70 ●");
        Step(3);
        Click(UISceneGlobal.Singleton!.uiMessageDialog.buttonYes!);
        Step(3);
        // She pays 70 of her 100 and gets both bars. With nothing left to sell, the stall's window
        // has to close.
        Assert.Equal((30, 70, 2), (Hero.Gold, bob.Gold, Hero.CountNonEquipItems("IronBar")));
        Assert.Empty(Scenes.FindAll<UIVending>());

        bob.NonEquipItems = [Make("Stone", 1)];
        his.CallServerStartVending("Stone", [new StartVendingItem { id = bob.NonEquipItems[0].id, amount = 1, price = 5 }]);
        Ask("Browse the stall");
        Step(5);
        Click("Buy · 5 ●");
        Step(3);
        Assert.True(UISceneGlobal.Singleton!.IsAsking);
        // The stall closes while she is still being asked. A yes would come too late, so the
        // question has to go.
        his.CallServerStopVending();
        Step(3);
        Assert.False(UISceneGlobal.Singleton.IsAsking);
    }

    [Fact]
    public void AStallAlsoShowsWhatIsTooDear()
    {
        Meet();
        Hero.Gold = 100;
        bob.NonEquipItems = [Make("Stone", 1), Make("IronBar", 2)];
        bob.Get<PlayerCharacterVendingComponent>()!.CallServerStartVending(
            "Iron",
            [new StartVendingItem { id = bob.NonEquipItems[0].id, amount = 1, price = 5 }, new StartVendingItem { id = bob.NonEquipItems[1].id, amount = 2, price = 700 }]);
        Ask("Browse the stall");
        Step(5);
        Click("Iron bar");
        Step(3);
        // The article can be looked at although she has only 100. Its button has to give the
        // reason why she can't pay 700.
        Assert.Equal(Refusals.Tell(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD), First<UIVending>().uiSelectedItem!.textPrice!.GameObject.GetInParent<Button>()!.Refusal);
    }

    [Fact]
    public void OneWhispersToWhoeverWasChosenAndNobodyFightsInTheVillage()
    {
        Meet();
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
        Step(8);
        Click("Challenge to a duel");
        Step(3);
        // In the village the click reaches nobody: Bob isn't asked, and a line has to tell her
        // why.
        Assert.Null(bob.Dueling.DuelingCharacter);
        StepUntil(() => Saying("No duels in a safe area. Meet outside.") is not null, "nobody says why");
        Click("Whisper");
        Step(3);
        // She types only the words. That they go to Bob comes from the menu, and the line in the
        // chat has to show it.
        Type("psst");
        Press(Key.Enter);
        StepUntil(() => Saying("<color=green>(WHISPER) Ada → Bob: psst</color>") is not null, "it isn't said to whom");
    }

    private void Meet()
    {
        Enter();
        bob = Bring("Bob");
    }

    /// <summary>The server knows him, too.</summary>
    private void MeetGuest()
    {
        Meet();
        // Parties and journeys look for players in the server's records, so tests about these
        // begin here and not with Meet.
        bob.UserId = "Bob";
        Manager.RegisterPlayerCharacter(77, bob);
    }

    private void Ask(string what)
    {
        // The menu is opened anew for each request, with time to appear before the entry with this
        // caption is clicked.
        BaseUISceneGameplay.Singleton!.SetActivePlayerCharacter(bob);
        Step(8);
        Click(what);
        Step(3);
    }

    private static CharacterItem Make(string id, int amount) => CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(id)], 1, amount);

    private static string Tell(CharacterItem item) => $"{item.GetItem()!.Id} {item.amount}";

    /// <summary>
    /// Empty slots have no item and are passed over. If the bag isn't open or holds no such item,
    /// this fails, so the bag has to be open first.
    /// </summary>
    private static UICharacterItem InBag(string id) =>
        First<UINonEquipItems>().GameObject.GetAllInChildren<UICharacterItem>().First(slot => slot.Item?.Id == id);

    /// <summary>
    /// Both signs are needed: the slot can't be pressed and shows its mark. One alone counts as
    /// unmarked.
    /// </summary>
    private static bool IsMarked(string id) => InBag(id) is { buttonClick.IsInteractable: false, objectSelected.ActiveSelf: true };

    /// <summary>
    /// Any of the three requests will do; null means that no such line is shown.
    /// </summary>
    private static Label? SayingThatBobIsAsked() =>
        Saying("You have asked Bob to trade") ?? Saying("You have challenged Bob to a duel") ?? Saying("You have invited Bob to your party");

    /// <summary>
    /// Compares the whole text, so a line with a countdown has to be asked for with its exact
    /// number. Null if no label has it.
    /// </summary>
    private static Label? Saying(string text) => Scenes.FindAll<Label>().FirstOrDefault(label => label.Text == text);
}
