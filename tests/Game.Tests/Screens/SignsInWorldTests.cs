/*
 * Checks what hangs in the world or points into it: signs to goals, names, speech bubbles, quest
 * badges and key prompts. Most tests enter a map, put people or goals at chosen spots of the
 * picture, let the game step until things have settled, and then compare rectangles and opacities.
 * Signs to goals need a NavigatorPopup, which is opened without waiting for it, so the tests step
 * until it is found before they add targets. A few tests at the end do without the map and hang
 * plates before a bare camera.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;

namespace Screens;

/// <summary>
/// Spots are given to ScreenToWorld as pixels and a distance before the camera. Pixels count from
/// the lower left corner, so a negative height lies below the picture, and a negative distance lies
/// behind the camera.
/// </summary>
public class SignsInWorldTests : ScreenTest
{
    [Fact]
    public void SignsShowTheWayToTheNearestTwoAlsoBelowThePicture()
    {
        Enter();
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        var camera = Camera.Main!;
        var targets = Enumerable.Range(0, 5).Select(i => new GameObject($"place {i}").Transform).ToArray();
        foreach (var place in targets)
            First<NavigatorPopup>().AddNewTarget(place, ENavigatorType.MAINQUEST, -1);
        for (var i = 0; i < 30; i++)
        {
            // The goal is 40 pixels below the middle of the lower edge. It is placed anew in each
            // step, so it keeps its spot in the picture even if the camera moves.
            targets[0].Position = camera.ScreenToWorld(new Vector3(640, -40, 4));
            Step();
        }
        // There are five targets, but no more than two get a sign.
        Assert.Equal(2, Signs().Length);
        // The sign for the goal below is known by its arrow and by standing within 5 pixels of
        // 640. It lies on the lower edge, while its face has to stay above it.
        var below = Signs().Single(sign => sign.arrowDirectionIcon!.GameObject.ActiveSelf && Math.Abs(sign.Transform.Position.X - 640) < 5);
        Assert.Equal(0, below.Transform.Position.Y, 0.01f);
        Assert.True(below.face!.WorldRect.Y > 0);

        // One behind the other, clear of names: the nearer says how far it is.
        for (var i = 0; i < targets.Length; i++)
            targets[i].Position = camera.ScreenToWorld(new Vector3(900 + i, 500, 20 + 4 * i));
        Step(60);
        // The five goals are 20, 24, 28, 32 and 36 away and nearly at one spot. Of the two signs
        // the first shows its distance and the second hides it, which gives "1 0".
        Assert.Equal("1 0", string.Join(" ", Signs().Select(sign => sign.distance!.ActiveSelf ? 1 : 0)));

        foreach (var far in targets)
            far.Position = camera.ScreenToWorld(new Vector3(-1720, 400, 4));
        Step(60);
        var heights = Signs().Select(sign => sign.face!.Position.Y).Order().ToArray();
        // All goals lie at one height far to the left, so the signs would cover each other if they
        // weren't moved apart. Sorted by height, neighbours have to be more than 50 pixels from
        // each other.
        Assert.All(heights.Zip(heights[1..]), pair => Assert.True(pair.Second - pair.First > 50));
        Assert.All(Signs(), sign => Assert.True(sign.face!.Position.X == 52 && sign.arrowDirectionIcon!.Transform.Position.X < 52, $"{sign.face!.Position}"));

        // To whoever turns the way that a sign shows.
        foreach (var behind in targets)
            behind.Position = camera.Transform.Position - camera.Transform.Forward * 6 + camera.Transform.Right * 4;
        // The goals are now 6 behind the camera and 4 to its right, so the shorter turn is to the
        // right and the signs have to change from the left edge to the right one.
        Step(60);
        Assert.All(Signs(), sign =>
        {
            var (pin, arrow) = (sign.face!.Position, ((RectTransform)sign.arrowDirectionIcon!.Transform).WorldRect);
            Assert.True(pin.X > 700 && arrow.X > pin.X && arrow.Right <= Screen.Width - 15, $"{pin} {arrow}");
        });
    }

    /// <summary>Side -1 is the left edge, 1 the right one, and 0 stands for the goal itself.</summary>
    [Theory]
    [InlineData(0.3f, 0.7f, 20, 0)]
    [InlineData(0.5f, 0.5f, 20, 0)] // behind the player
    [InlineData(0.92f, 0.58f, 20, 1)] // behind the list of quests
    [InlineData(-0.4f, 0.5f, 20, -1)]
    [InlineData(1.3f, 0.9f, 20, 1)]
    [InlineData(0.8f, 0.5f, -20, -1)] // behind the camera all is mirrored
    public void ASignStandsOverWhatIsSeenAndElseAtTheEdgeToWhichOneTurns(float x, float y, float away, int side)
    {
        Enter();
        var place = MarkPlace(ENavigatorType.PIN_MAP);
        for (var i = 0; i < 60; i++)
        {
            // The fractions become pixels here: 0.3 of a picture 1280 wide is 384. Placing the
            // goal in each step keeps it there while the camera settles.
            place.Position = Camera.Main!.ScreenToWorld(new Vector3(x * Screen.Width, y * Screen.Height, away));
            Step();
        }
        var sign = Signs().Single(sign => sign.IsOwnPin);
        var (pin, arrow) = (sign.face!.Position.X, sign.arrowDirectionIcon!);
        // An arrow is shown just when the sign doesn't stand over its goal. For 0.3 the pin has to
        // be within 2 pixels of 384 and has no arrow. For 0.92 the goal would be at 1178, inside
        // the picture but behind the list, so the pin has to be beyond 1220 with its arrow still
        // further out.
        Assert.Equal(side != 0, arrow.GameObject.ActiveSelf);
        if (side == 0)
            Assert.Equal(x * Screen.Width, pin, 2f);
        else
            Assert.True(side < 0 ? pin < 60 && arrow.Transform.Position.X < pin : pin > Screen.Width - 60 && arrow.Transform.Position.X > pin, $"{pin} {arrow.Transform.Position}");
    }

    [Fact]
    public void ASignOnItsWayToTheEdgeNeverLeavesThePicture()
    {
        Enter();
        var place = MarkPlace(ENavigatorType.PIN_MAP);
        for (var i = 0; i < 100; i++)
        {
            // The goal rests in the middle up to step 20 and then goes left by a fiftieth of the
            // width in each step. It passes the edge at step 45 and ends more than a whole width
            // outside, so the sign is watched before, during and after its change to the edge.
            place.Position = Camera.Main!.ScreenToWorld(new Vector3((0.5f - Math.Max(0, i - 20) * 0.02f) * Screen.Width, 0.5f * Screen.Height, 20));
            Step(1, 0.03);
            var sign = Signs().Single(sign => sign.IsOwnPin);
            var words = ((RectTransform)sign.distance!.Transform).WorldRect;
            // The first five steps are left out while the sign finds its place. From then on
            // neither its face nor its distance may cross the left edge.
            Assert.True(i < 5 || sign.face!.WorldRect.X >= 0 && words.X >= 0, $"{i}: {sign.face!.WorldRect} {words}");
        }
    }

    [Fact]
    public void ASignThatHadNoRoomAtItsNewEdgeDoesntGlideThereAcrossThePicture()
    {
        Enter();
        var place = MarkPlace(ENavigatorType.PIN_MAP);
        // Stands in for a list of the screen: CoversNames makes signs keep clear of its rectangle,
        // and its size decides whether there is room.
        var list = new GameObject("List", First<NavigatorPopup>().GameObject);
        var room = (RectTransform)list.Add<LayoutElement>().Transform;
        list.Add<CoversNames>();
        for (var i = 0; i < 120; i++)
        {
            // For a while nothing is free at the right.
            room.Size = i is > 40 and < 80 ? new(700, 1400) : default;
            room.Position = new(Screen.Width, Screen.Height / 2f, 0);
            // The goal changes from left to right at step 45. The right side is covered from step
            // 41 to 79, so the sign finds no room when it wants to go there and gets it only 35
            // steps later.
            place.Position = Camera.Main!.ScreenToWorld(new Vector3((i < 45 ? -0.4f : 1.4f) * Screen.Width, 0.5f * Screen.Height, 20));
            Step(1, 0.016);
            var sign = Signs().Single(sign => sign.IsOwnPin);
            var (pin, arrow) = (sign.face!.Position.X, sign.arrowDirectionIcon!);
            // While a sign can be seen with its arrow, the arrow must point to the side on which
            // the pin stands: right of the pin in the right half, left of it in the left half. A
            // sign gliding across would break this in the middle. A hidden sign, or one without an
            // arrow, may be anywhere.
            Assert.True(
                i < 5 || sign.look!.Opacity == 0 || !arrow.GameObject.ActiveSelf || arrow.Transform.Position.X > pin == pin > Screen.Width / 2f,
                $"{i}: {pin} {arrow.Transform.Position.X}");
        }
        // Without this the test would also pass if the sign stayed hidden for good.
        Assert.True(Signs().Single(sign => sign.IsOwnPin).face!.Position.X > Screen.Width - 60);
    }

    [Fact]
    public void OfThingsOfOneNameTheNearestHasASignAndNothingInAFight()
    {
        Enter();
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        First<NavigatorPopup>().AddNavigatorObjectName("Berry");
        // The nearest is neither the first nor the last to be made, so the order of making can't
        // give the right answer by chance.
        foreach (var distance in (int[])[9, 4, 6])
        {
            var berry = new GameObject($"{distance}");
            berry.Transform.Position = Hero.EntityTransform.Position + Vector3.UnitX * distance;
            berry.Add<NavigatorTracking>().gameObjectName = "Berry";
            berry.SetActive(false);
            // The name is set after the component was added. Switching the object off and on lets
            // the tracking begin again with its name known.
            berry.SetActive(true);
        }
        Step(5);
        Assert.Equal("4 M", Assert.Single(Signs()).distanceText!.Text);

        EndSafeAreas();
        var wolf = Scenes.FindAll<MonsterCharacterEntity>().First(found => found.Title == "Wolf");
        wolf.Teleport(Hero.EntityTransform.Position + new Vector3(3, 0, 0), Quaternion.Identity, true);
        wolf.SetTargetEntity(Hero);
        // A mark in the world beside the sign on the screen; both have to give way to the fight.
        var mark = First<NavigatorPopup>().CreateNavigatorObject(wolf.EntityTransform.Position, ENavigatorType.MAINQUEST)!;
        StepUntil(() => Signs().Length == 0 && !mark.icon!.IsEnabled, "it covers the wolf");
        wolf.NetworkDestroy();
        // Nothing is added anew here: the same sign and mark have to return by themselves once the
        // wolf is gone.
        StepUntil(() => Signs().Length == 1 && mark.icon!.IsEnabled, "it doesn't come back");
    }

    /// <summary>
    /// Signs that are switched off don't count, though one that is merely transparent does. Tests
    /// that care about this look at the opacity, too.
    /// </summary>
    private static NavigatorIconUI[] Signs() => [.. Scenes.FindAll<NavigatorIconUI>().Where(sign => sign.GameObject.ActiveInHierarchy)];

    [Fact]
    public void AClickOnAPinMeansWhomItShows()
    {
        Enter();
        var bob = Bring("Bob");
        // The direction is made level but not set to length one again, so Bob stands somewhat
        // nearer than 6 when the camera looks down. The same holds wherever a levelled Forward is
        // used without Normalized.
        bob.Teleport(Hero.EntityTransform.Position + Camera.Main!.Transform.Forward with { Y = 0 } * 6, Quaternion.Identity, true);
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        First<NavigatorPopup>().AddNewTarget(bob.EntityTransform, ENavigatorType.MAINQUEST, -1);
        Step(60);
        Click(First<NavigatorIconUI>().navigatorIcon!);
        // The sign was given nothing but Bob's transform, and from this the click has to find the
        // entity to select.
        Assert.Same(bob, ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SelectedGameEntity);
    }

    [Fact]
    public void WhomTheKeyForTalkingReachesHasHisNameAndNobodyBesideHim()
    {
        Enter();
        foreach (var (i, name) in ((string[])["Hanna", "Rhea", "Odo"]).Index())
        {
            var somebody = Scenes.FindAll<NpcEntity>().First(npc => npc.Title.StartsWith(name, StringComparison.Ordinal) && npc.Identity.IsSpawned);
            // The three stand in a row across the view, at 1 to the left and at 0.5 and 2 to the
            // right, so that several are within reach of the key at once.
            somebody.EntityTransform.Position = Hero.EntityTransform.Position + Camera.Main!.Transform.Forward with { Y = 0 } * 2 + Camera.Main.Transform.Right * (i * 1.5f - 1);
        }
        StepUntil(() => ControllerConsolePanel.Instance!.Addressed is not null, "nobody answers");
        Step(20);
        // Counts the plates that can be seen of people within 5 of the hero. Those further away
        // may keep their names.
        var named = Scenes.FindAll<UINpcEntity>().Where(plate => plate.GameObject.GetInChildren<NameInWorld>()!.Get<WidgetGroup>()!.Opacity > 0 && plate.Data is not null
            && Vector3.Distance(plate.Data.EntityTransform.Position, Hero.EntityTransform.Position) < 5);
        Assert.Equal(ControllerConsolePanel.Instance!.Addressed, Assert.Single(named).Data);
    }

    /// <summary>Also from the other side of a fire, and though somebody else stands nearer.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(30, 4)]
    public void WhoeverHasWorkIsTalkedToFirst(float other, float worker)
    {
        Enter();
        StepUntil(() => Scenes.FindAll<NpcEntity>().Any(npc => npc.HasWork), "nobody has work");
        // The lookup is filled at once, so who has work is settled before anybody is moved.
        var people = Scenes.FindAll<NpcEntity>().Where(npc => npc.Identity.IsSpawned).ToLookup(npc => npc.HasWork);
        // Here the direction is set to length one where it is used, because the distances of the
        // cases must hold exactly.
        var (ahead, start) = (Camera.Main!.Transform.Forward with { Y = 0 }, Hero.EntityTransform.Position);
        // Everybody is sent 60 away first, so that just the two who are called back can be meant.
        foreach (var somebody in people[true].Concat(people[false]))
            somebody.EntityTransform.Position = start + ahead.Normalized() * 60;
        var wanted = people[true].First();
        // In the first case this one is at 1 and the one with work at 2, so being nearer must not
        // win. In the second he is at 30, and the one with work has to be reached at 4.
        people[false].First().EntityTransform.Position = start + ahead.Normalized() * other;
        wanted.EntityTransform.Position = start + ahead.Normalized() * worker;
        StepUntil(() => ControllerConsolePanel.Instance!.Addressed == wanted, "he isn't named");
        // Being named isn't enough: the key has to open the talk with the same person.
        Press(Key.E);
        StepUntil(() => NpcDialogPopup.Instance is not null && BasePlayerCharacterController.Singleton!.SelectedGameEntity == wanted, "he isn't spoken to");
    }

    /// <summary>Else one would walk off to the cook while he only wants to hear on, or read the same key twice.</summary>
    [Fact]
    public void AKeyIsNamedForOneThingAtATime()
    {
        Enter();
        var cook = Scenes.FindAll<NpcEntity>().First(npc => npc.Title.StartsWith("Odo", StringComparison.Ordinal) && npc.Identity.IsSpawned);
        cook.EntityTransform.Position = Hero.EntityTransform.Position + Camera.Main!.Transform.Forward with { Y = 0 } * 2;
        // Building takes the chest from the hero's own things, so he gets one before the call
        // looks up its index.
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("StorageChest")], 1, 1));
        Hero.Building.CallServerConstructBuilding(
            Hero.IndexOfNonEquipItem(BaseGameData.MakeDataId("StorageChest")), Hero.EntityTransform.Position + Camera.Main.Transform.Right * 2, default, 0);
        // Waits until chest and cook are both within reach. Before that a single prompt would
        // prove nothing.
        StepUntil(() => BuildingHint.Named is StorageEntity && ControllerConsolePanel.Instance!.Addressed is not null, "nothing stands there");
        Step(5);
        // Both could be used with the same key, and the cook wins.
        Assert.Equal("Talk to Odo, cook", Assert.Single(Named()));
        UIManager.Instance!.CreateDialog<DialogueSystemPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<DialogueSystemPopup>() is not null, "nobody speaks");
        First<DialogueSystemPopup>().PlayDialogue(["Salt first."], false);
        Step(5);
        Assert.Empty(Named());

        // Takes the prompts that can be seen and whose key is E. The words are read from the last
        // label, as a key cap may have a label of its own before them.
        static IEnumerable<string> Named() =>
            Scenes.FindAll<Prompt>().Where(prompt => prompt.Get<WidgetGroup>()!.Opacity > 0 && prompt.GameObject.GetInChildren<KeyCap>()?.Key == "E")
                .Select(prompt => prompt.GameObject.GetAllInChildren<Label>()[^1].Text);
    }

    /// <summary>Although one wants to know who has work, too.</summary>
    [Fact]
    public void AFriendBesideTheCookKeepsHisName()
    {
        Enter();
        var bob = Bring("Bob");
        Hero.Teleport(new Vector3(112, 5.5f, 118), Quaternion.Identity, true);
        Step(60);
        var camera = Camera.Main!.Transform;
        bob.Teleport(Hero.EntityTransform.Position + camera.Forward with { Y = 0 } * 2.5f + camera.Right * 1.2f, Quaternion.Identity, true);
        // The cook stands just 0.6 beside Bob, so their names get in each other's way and one of
        // them has to yield.
        Scenes.FindAll<NpcEntity>().Single(npc => npc.Title == "Odo, cook").EntityTransform.Position = bob.EntityTransform.Position + camera.Right * 0.6f;
        Step(30);
        Assert.True(NameInWorld.IsNamed(bob));
    }

    [Fact]
    public void AFallenFriendHasHisNameRightOnHim()
    {
        Enter();
        var bob = Bring("Bob");
        bob.Teleport(Hero.EntityTransform.Position + Camera.Main!.Transform.Right * 2 + Camera.Main.Transform.Forward with { Y = 0 } * 2, Quaternion.Identity, true);
        Step(30);
        var plate = bob.UICharacterEntity!;
        var name = plate.GameObject.GetInChildren<NameInWorld>(includeInactive: true)!.Get<WidgetGroup>()!;
        // Kept from before the fall, as the plate is measured against it afterwards.
        var height = plate.Transform.Position.Y;
        Assert.Equal(1, name.Opacity);
        bob.CurrentHp = 0;
        bob.Killed(Hero.GetInfo());
        Step(100);
        Assert.True(name is { GameObject.ActiveInHierarchy: true, Opacity: 1 }, $"{name.GameObject.ActiveInHierarchy} {name.Opacity}");
        // The plate has to come down with him, by 1.6 to 1.8. If it stayed up, it would name the
        // empty air.
        Assert.InRange(plate.Transform.Position.Y, height - 1.8f, height - 1.6f);
        // He still lies in view with his name on him, so he needs no sign at the edge.
        Assert.False(Sign().GameObject.ActiveInHierarchy);

        // Now he is behind the hero, near enough to be helped, and the sign has to name him.
        bob.EntityTransform.Position = Hero.EntityTransform.Position - Camera.Main.Transform.Forward with { Y = 0 } * 7;
        StepUntil(() => Sign().GameObject.ActiveInHierarchy, "nobody knows where he lies");
        Assert.Equal("Bob", Sign().Text);

        // No key reaches him there, but one can go to him.
        bob.EntityTransform.Position = Hero.EntityTransform.Position + new Vector3(60, 0, 0);
        StepUntil(() => !Sign().GameObject.ActiveInHierarchy, "he is a stranger");
        // At 60 away a stranger has lost his sign. Belonging to the party is all that changes
        // here, so it alone brings the sign back.
        var party = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        party.AddMember(bob);
        GameInstance.JoinedParty = party;
        StepUntil(() => Sign().GameObject.ActiveInHierarchy, "nobody finds him");

        static Label Sign() => First<FriendOutOfSight>().GameObject.GetInChildren<Label>(includeInactive: true)!;
    }

    [Fact]
    public void AFriendWhomAWolfAttacksBehindOnesBackIsMarked()
    {
        Enter();
        EndSafeAreas();
        var bob = Bring("Bob");
        var party = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        party.AddMember(SocialCharacterData.Create(bob));
        // The party is stored while the arguments are worked out, so GameInstance already knows it
        // when the panels are told.
        ClientPartyActions.NotifyPartyUpdated(UpdatePartyMessage.UpdateType.Create, GameInstance.JoinedParty = party);
        bob.IsImmune = false;
        bob.Teleport(Hero.EntityTransform.Position - Camera.Main!.Transform.Forward with { Y = 0 } * 9, Quaternion.Identity, true);
        Step(20);
        // Being behind the hero isn't enough for a mark while nobody attacks Bob. This also makes
        // sure that the marks seen later come from the wolf.
        Assert.Equal((false, false), FindMarks());
        BaseMonsterCharacterEntity? wolf = null;
        // The wolf is caught by the condition itself, so after the wait it is the one that was
        // found last.
        StepUntil(() => (wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().FirstOrDefault(monster => monster.Name.Contains("Wolf"))) is not null, "there are no wolves");
        wolf!.Get<MonsterActivityComponent>()!.Enabled = false; // so far from home it would run back
        wolf.Teleport(bob.EntityTransform.Position + Vector3.UnitX * 2, Quaternion.Identity, true);
        wolf.SetTargetEntity(bob);
        StepUntil(() => FindMarks() == (true, true), "nobody sees that he needs help", 5);
        wolf.CurrentHp = 0;
        wolf.Killed(Hero.GetInfo());
        // The marks must go with the attacker, though Bob is still behind the hero.
        StepUntil(() => FindMarks() == (false, false), "he needs help for ever", 5);

        // Looks in two places: the row of the party list, where "Beset" is switched on, and the
        // label for friends out of sight. Comparing them as a pair makes the test wait for both.
        static (bool Row, bool Sign) FindMarks() => (
            First<BesetFriend>().Transform.Find("Beset")!.GameObject.ActiveInHierarchy,
            First<FriendOutOfSight>().GameObject.GetInChildren<Label>(includeInactive: true)!.GameObject.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(32, true)]
    public void AFriendFarAwayHasASignAndDoesntSpeakOverWhoeverStandsBefore(float distance, bool isFar)
    {
        Enter();
        var bob = Bring("Bob");
        GameInstance.JoinedParty = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        GameInstance.JoinedParty.AddMember(SocialCharacterData.Create(bob));
        bob.Teleport(Hero.EntityTransform.Position + Camera.Main!.Transform.Forward with { Y = 0 } * distance, Quaternion.Identity, true);
        Step(30);
        ClientGenericActions.ClientReceiveChatMessage(new() { channel = ChatChannel.Party, senderName = "Bob", message = "I wait here." });
        Step(10);
        Assert.Equal(isFar, First<FriendOutOfSight>().GameObject.GetInChildren<Label>(includeInactive: true)!.GameObject.ActiveInHierarchy);
        // The rectangle is the whole picture, so no bubble may be anywhere in it when Bob is far
        // away. At 5 he has a bubble and no sign, at 32 it is the other way round.
        Assert.Equal(!isFar, BubbleInWorld.IsAnyAt(new(0, 0, Screen.Width, Screen.Height)));
    }

    // Five in a row would be louder than health and beasts.
    [Fact]
    public void OfAllWhoHaveWorkOnlyTheNearestStandsOutAndNobodyBesideAPanel()
    {
        Enter();
        foreach (var (i, name) in ((string[])["Hanna", "Rhea"]).Index())
        {
            var somebody = Scenes.FindAll<NpcEntity>().First(npc => npc.Title.StartsWith(name, StringComparison.Ordinal) && npc.Identity.IsSpawned);
            // Hanna comes to stand 2 ahead and 1 to the right, Rhea 4 ahead and 3 to the right, so
            // it is clear who is nearer and their badges don't lie over each other.
            somebody.EntityTransform.Position = Hero.EntityTransform.Position + Camera.Main!.Transform.Forward with { Y = 0 } * (2 + i * 2) + Camera.Main.Transform.Right * (1 + i * 2);
        }
        StepUntil(() => Seen().Length > 1, "nobody has work");
        Step(2);
        // Bright badges are known by their red. Seen is sorted by distance, so the list of bright
        // ones has to be just index 0.
        Assert.Equal([0], Seen().Index().Where(entry => entry.Item.GetInChildren<Image>()!.Colour.R > 0.5f).Select(entry => entry.Index));
        Assert.True(ControllerConsolePanel.Instance!.ActivateButton!.GameObject.ActiveInHierarchy);

        Press(Key.I);
        Step(10);
        // An open panel dims the badges to half at most, and the button for talking goes away
        // altogether.
        Assert.All(Scenes.FindAll<QuestBadge>(), badge => Assert.InRange(FindOpacity(badge), 0, 0.5f));
        Assert.False(ControllerConsolePanel.Instance.ActivateButton.GameObject.ActiveInHierarchy);

        // Who has no quests is told there to look for them.
        Hero.Quests = [];
        Press(Key.J);
        Step(10);
        Assert.All(Scenes.FindAll<QuestBadge>(), badge => Assert.Equal(1, FindOpacity(badge)));

        // Asks the group above the image and not the badge itself, because the two can have
        // opacities of their own.
        static float FindOpacity(QuestBadge badge) => badge.GetInChildren<Image>()!.GetInParent<WidgetGroup>()!.Opacity;

        // The nearest is first.
        static QuestBadge[] Seen() =>
        [
            .. Scenes.FindAll<QuestBadge>()
                .Where(badge => badge.GameObject.ActiveInHierarchy && badge.Get<WidgetGroup>()!.Opacity > 0)
                .OrderBy(badge => Vector3.Distance(badge.Transform.Position, Hero.EntityTransform.Position)),
        ];
    }

    // How somebody else is can't be seen over how the player is himself, and no sign covers his friends.
    [Fact]
    public void NothingOfTheWorldLiesOverTheBars()
    {
        Enter();
        var plate = Bring("Bob").UICharacterEntity!;
        var camera = Camera.Main!;
        // The first spot is at the upper left, where the bars are, and the plate has to vanish
        // there. The second is free, which shows that the plate is hidden for its place and not in
        // general.
        Assert.Equal((0, 1), (Look(150, 630), Look(700, 500)));

        var party = new PartyData(7, false, false, SocialCharacterData.Create(Hero));
        party.AddMember(new SocialCharacterData { id = "Bob", characterName = "Bob" });
        GameInstance.JoinedParty = party;
        ClientPartyActions.NotifyPartyUpdated(UpdatePartyMessage.UpdateType.Member, party);
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        var place = new GameObject("place").Transform;
        First<NavigatorPopup>().AddNewTarget(place, ENavigatorType.MAINQUEST, -1);
        // Puts the goal where the row of the friend is, so the sign has to leave its own spot.
        place.Position = camera.ScreenToWorld(new Vector3(40, 545, 8));
        Step(60);
        var row = First<UISocialCharacter>(row => row.Data.id == "Bob");
        // Meet gives the common part of two rectangles. If its width or height is zero or less,
        // they don't overlap.
        Assert.True(((RectTransform)row.Transform).WorldRect.Meet(First<NavigatorIconUI>().face!.WorldRect) is { Height: <= 0 } or { Width: <= 0 });

        // Moves the same plate to a spot 8 before the camera and reads how visible it has become
        // ten steps later.
        float Look(float x, float y)
        {
            plate.Transform.Position = camera.ScreenToWorld(new Vector3(x, y, 8));
            Step(10);
            return plate.Get<WidgetGroup>()!.Opacity;
        }
    }

    [Fact]
    public void SignsKeepOutOfListsAndPanels()
    {
        Enter();
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        var place = new GameObject("place").Transform;
        First<NavigatorPopup>().AddNewTarget(place, ENavigatorType.MAINQUEST, -1);
        place.Position = Camera.Main!.ScreenToWorld(new Vector3(3000, 400, 4));
        Step(60);
        // The place that the sign takes while nothing is in its way. The list is then laid right
        // over it.
        var before = First<NavigatorIconUI>().face!.Position;
        Assert.Equal(1, First<NavigatorIconUI>().look!.Opacity);
        var list = RectTransform.Make("list", First<NavigatorPopup>().GameObject);
        ((RectTransform)list.Transform).Size = new Vector2(240, 100);
        list.Transform.Position = before;
        list.Add<CoversNames>();
        Step(60);
        var sign = First<NavigatorIconUI>();
        // The sign may only move up or down: it stays visible and keeps its distance from the
        // edge.
        Assert.Equal((1, before.X), (sign.look!.Opacity, sign.face!.Position.X));
        Assert.False(CoversNames.IsAnyOver(sign.Place));

        var all = First<NavigatorPopup>().Get<WidgetGroup>()!;
        Assert.Equal((1, true), (all.Opacity, all.TakesPointer));
        Press(Key.I);
        // A hidden sign must not catch clicks meant for the panel, so both values are checked.
        // They have to change within the two steps of the key.
        Assert.Equal((0, false), (all.Opacity, all.TakesPointer));
    }

    /// <summary>One leads out of the picture, the other to what a list covers right beside it.</summary>
    [Theory]
    [InlineData(1.3f, 0.97f)]
    [InlineData(0.97f, 1.3f)]
    [InlineData(1.3f, 1.4f)]
    public void SignsAtOneEdgeLeaveRoomForTheirDistances(float one, float other)
    {
        Enter();
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        foreach (var x in (float[])[one, other])
        {
            var place = new GameObject("place").Transform;
            // In a picture 1280 wide, 1.3 lies at 1664 and so outside, and 0.97 at 1242, still
            // inside. Both signs end up at the right edge at one height, and the cases swap the
            // order in which they come.
            place.Position = Camera.Main!.ScreenToWorld(new Vector3(x * Screen.Width, 0.555f * Screen.Height, 30));
            First<NavigatorPopup>().AddNewTarget(place, ENavigatorType.MAINQUEST, -1);
        }
        Step(60);
        // Just signs at full opacity count, so one that gave up its place by fading would make the
        // test fail at the next line.
        var signs = Scenes.FindAll<NavigatorIconUI>().Where(sign => sign.look!.Opacity == 1).ToArray();
        Assert.Equal(2, signs.Length);
        Assert.All(signs, sign => Assert.True(sign.distance!.ActiveInHierarchy));
        var way = signs[0].face!.Position - signs[1].face!.Position;
        // It is enough if they are apart in one direction, sideways by more than 64 pixels or
        // upwards by more than 63.5.
        Assert.True(MathF.Abs(way.X) > 64 || MathF.Abs(way.Y) > 63.5f, $"{way}");
    }

    [Fact]
    public void TheSignsOfALessonAndOfAQuestLeaveRoomForEachOtherAlsoOnTheirWay()
    {
        Enter();
        var popups = new List<NavigatorPopup>();
        // The popups come one after the other. Each time the loop waits until there are more than
        // it knows, and then takes the one that isn't in its list yet.
        while (popups.Count < 2)
        {
            UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
            StepUntil(() => Scenes.FindAll<NavigatorPopup>().Count() > popups.Count, "nobody shows the way");
            popups.Add(Scenes.FindAll<NavigatorPopup>().First(popup => !popups.Contains(popup)));
        }
        foreach (var popup in Enumerable.Reverse(popups)) // the second has to make room
        {
            var place = new GameObject("place").Transform;
            place.Position = Camera.Main!.ScreenToWorld(new Vector3(1.3f * Screen.Width, 0.555f * Screen.Height, 30));
            popup.AddNewTarget(place, ENavigatorType.MAINQUEST, -1);
            for (var i = 0; i < 30; i++)
            {
                Step();
                var heights = Scenes.FindAll<NavigatorIconUI>().Where(sign => sign.look!.Opacity == 1).Select(sign => sign.face!.Position.Y).ToArray();
                // The distance is checked after every step and not just at the end, so signs may
                // not cross on their way either. The step in which a sign first appears is left
                // out, and with fewer than two visible there is nothing to compare.
                Assert.True(i == 0 || heights.Length < 2 || MathF.Abs(heights[0] - heights[1]) > 63.5f, $"{i}: {string.Join(" ", heights)}");
            }
        }
        // Neither may have kept clear by staying hidden.
        Assert.Equal(2, Scenes.FindAll<NavigatorIconUI>().Count(sign => sign.look!.Opacity == 1));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    public void NothingAroundThePictureCoversASignWhereverItPoints(int width, int height)
    {
        Screen.Report(width, height);
        Enter();
        var place = MarkPlace(ENavigatorType.MAINQUEST);
        List<Rectangle> plates = [];
        // Six places across and five heights give thirty spots, among them some outside the
        // picture and some behind the camera. The sign isn't made anew between them, so it also
        // has to find its way from each spot to the next.
        foreach (var x in (float[])[-0.3f, 0.01f, 0.25f, 0.5f, 0.9f, 1.2f])
        {
            foreach (var (y, distance) in ((float, float)[])[(0.05f, 20), (0.5f, 20), (0.62f, 20), (0.9f, 20), (0.3f, -20)])
            {
                place.Position = Camera.Main!.ScreenToWorld(new Vector3(x * width, y * height, distance));
                Step(40);
                var sign = First<NavigatorIconUI>();
                plates.Clear();
                // Adds the rectangles of what is drawn above the sign's own canvas. The list is
                // used again for each spot, so it is emptied before.
                Canvas.AddPlatesAbove(sign.GetInParent<Canvas>()!.Order ?? 0, plates);
                // A common part of up to one pixel in width or height is let pass, as edges may
                // touch.
                Assert.True(
                    sign.look!.Opacity == 1 && !plates.Exists(plate => plate.Meet(sign.Place) is { Width: > 1, Height: > 1 }),
                    $"covered at {sign.face!.Position} on the way to {x}, {y}, {distance}");
            }
        }
    }

    [Fact]
    public void ASignAtTheEdgeStaysWhereItIsWhenSomebodySpeaks()
    {
        Enter();
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        var place = new GameObject("place").Transform;
        place.Position = Camera.Main!.ScreenToWorld(new Vector3(-900, 60, 4));
        First<NavigatorPopup>().AddNewTarget(place, ENavigatorType.MAINQUEST, -1);
        Step(60);
        var before = First<NavigatorIconUI>().face!.Position;
        // Five long messages fill the chat, which could push a sign at the left edge away if it
        // gave room to the chat as it grows.
        for (var i = 0; i < 5; i++)
            ClientGenericActions.ClientReceiveChatMessage(
                new() { channel = ChatChannel.Local, senderName = "Bob", message = "Has anybody seen my other boot? It is brown, left, and dearly missed." });
        Step(60);
        var sign = First<NavigatorIconUI>();
        // The comparison is our own: the height may differ by less than a pixel, while the opacity
        // has to be the same.
        Assert.Equal((before.Y, 1), (sign.face!.Position.Y, sign.look!.Opacity), (one, other) => Math.Abs(one.Item1 - other.Item1) < 1 && one.Item2 == other.Item2);
    }

    /// <summary>Whoever is sent to it would stand in the village for ever, where nobody fights.</summary>
    [Fact]
    public void AClickOnTheSignOfAFarBeastGoesThere()
    {
        Enter();
        var start = Hero.EntityTransform.Position;
        var bear = Scenes.FindAll<MonsterCharacterEntity>().First(beast => beast.Title == "Bear");
        // Turns the camera towards the bear, with the height left out so that just the angle
        // around the upright axis counts.
        First<FollowCameraControls>().yRotation = Angles.ToEuler(Angles.LookRotation((bear.EntityTransform.Position - start) with { Y = 0 })).Y;
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        First<NavigatorPopup>().AddNewTarget(bear.EntityTransform, ENavigatorType.MAINQUEST, -1);
        Step(60);
        Click(First<NavigatorIconUI>().navigatorIcon!);
        Step(100);
        // He doesn't have to arrive, but more than 6 can't be taken for a small shift.
        Assert.True(Vector3.Distance(start, Hero.EntityTransform.Position) > 6, "he stands still");
    }

    [Fact]
    public void AClickOnASignAtTheEdgeGoesThere()
    {
        Enter();
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        var start = Hero.EntityTransform.Position;
        var place = new GameObject("place").Transform;
        // Exactly 25 behind the hero as the camera looks, so the sign has to be at an edge.
        place.Position = start - (Camera.Main!.Transform.Forward with { Y = 0 }).Normalized() * 25;
        First<NavigatorPopup>().AddNewTarget(place, ENavigatorType.MAINQUEST, -1);
        Step(30);
        var (sign, tip) = (First<NavigatorIconUI>().navigatorIcon!, (RectTransform)GameplayScreen.Current!.Tip.Transform);
        MoveTo(sign);
        Step(10);
        Assert.True(tip.GameObject.ActiveInHierarchy);
        // The tip has to be near the sign, with at most 160 pixels between their middles.
        Assert.InRange(Vector2.Distance(tip.WorldRect.Centre, ((RectTransform)sign.Transform).WorldRect.Centre), 0, 160);
        Click(sign);
        Step(60);
        Assert.False(tip.GameObject.ActiveInHierarchy); // another sign may have come to lie under the pointer
        // The way left has to be more than 3 shorter than at the start, so under 22 of the 25.
        // Merely moving in some direction would not do.
        Assert.True(Vector3.Distance(start, place.Position) - Vector3.Distance(Hero.EntityTransform.Position, place.Position) > 3);
    }

    [Fact]
    public void APinHidesNeitherWhomItShowsNorHisName()
    {
        Enter();
        var bob = Bring("Bob");
        var camera = Camera.Main!.Transform;
        bob.Teleport(Hero.EntityTransform.Position + (camera.Forward * 4 + camera.Right * 2) with { Y = 0 }, Quaternion.Identity, false);
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        First<NavigatorPopup>().AddNewTarget(bob.EntityTransform, ENavigatorType.MAINQUEST, -1);
        Step(60);
        var name = Camera.Main.WorldToScreen(bob.CharacterUiTransform.Position);
        // Makes sure that Bob's name is really shown at this spot. Otherwise the next check would
        // pass for want of a name.
        Assert.Same(bob.GameObject, NameInWorld.FindOwnerAt(new(name.X, name.Y)));
        var pin = First<NavigatorIconUI>().face!.WorldRect;
        Assert.False(NameInWorld.IsAnyAt(pin));
        // The pin stands above the name, at least 10 pixels so as not to touch it and at most 60
        // so that it still belongs to him.
        Assert.InRange(pin.Y - name.Y, 10, 60);

        BaseUISceneGameplay.Singleton!.SpawnCombatText(bob.CombatTextTransform, CombatAmountType.NormalDamage, 12, false);
        Step(5);
        var number = First<UICombatText>().textComponent!.Get<Label>()!;
        var place = number.Rect.WorldRect;
        // The label may be wider than its number, so the rectangle is narrowed to the width of the
        // text around the same middle.
        Assert.False(NameInWorld.IsAnyAt(place with { X = place.Centre.X - number.PreferredWidth / 2, Width = number.PreferredWidth }));

        // Nor what he says.
        ClientGenericActions.ClientReceiveChatMessage(new()
        {
            channel = ChatChannel.Local,
            senderName = "Bob",
            message = "Has anybody seen my other boot? It is brown, left, and dearly missed. Whoever brings it back may choose from all that I have baked this week.",
        });
        Step(20);
        // The rectangle was kept from before Bob spoke. His words now cover it, and the sign must
        // have moved away, as the next line shows.
        Assert.True(BubbleInWorld.IsAnyAt(pin));
        Assert.False(BubbleInWorld.IsAnyAt(First<NavigatorIconUI>().face!.WorldRect));
    }

    [Fact]
    public void OfTwoWhoSpeakSideBySideBothCanBeRead()
    {
        Enter();
        // So close beside the hero that the two bubbles would cover each other if both hung at
        // their usual height.
        Bring("Bob").Teleport(Hero.EntityTransform.Position + new Vector3(0.4f, 0, 0.6f), Quaternion.Identity, false);
        foreach (var name in (string[])[Hero.CharacterName, "Bob"])
            ClientGenericActions.ClientReceiveChatMessage(
                new() { channel = ChatChannel.Local, senderName = name, message = "Has anybody seen my other boot? It is brown, left, and dearly missed." });
        Step(10);
        var places = Scenes.FindAll<BubbleInWorld>().Select(FindPlace).ToArray();
        Assert.Equal(2, places.Length);
        // First it is shown that the bubbles really share a part of the width. Only then does it
        // mean something that they have no height in common.
        Assert.True(MathF.Abs(places[0].X - places[1].X) < places[0].Width);
        Assert.True(places[0].Meet(places[1]) is { Height: <= 0 });

        // Nor does a name lie over it.
        var plate = First<NameInWorld>(found => found.GetInParent<UINpcEntity>() is not null);
        var speech = places[0].Centre;
        // Hangs somebody's name in the middle of the first bubble, 4 before the camera.
        plate.GetInParent<Canvas>()!.Transform.Position = Camera.Main!.ScreenToWorld(new Vector3(speech.X, speech.Y, 4));
        Step(3);
        Assert.Equal(0, plate.Get<WidgetGroup>()!.Opacity);
        // The bubbles are gathered in an array first, so that destroying them doesn't disturb the
        // search. With them gone the name has to come back.
        foreach (var bubble in Scenes.FindAll<BubbleInWorld>().ToArray())
            bubble.GameObject.Destroy();
        Step(10);
        Assert.Equal(1, plate.Get<WidgetGroup>()!.Opacity);
    }

    [Theory]
    [InlineData(0.03f)]
    [InlineData(0.97f)]
    public void WhatIsSaidAtTheEdgeOfThePictureCanBeReadWhole(float x)
    {
        Enter();
        var place = Camera.Main!.ScreenToWorld(new Vector3(x * Screen.Width, Screen.Height / 2f, 9));
        // The spot is taken from the picture, 38 or 1242 pixels from the left at a width of 1280,
        // but Bob is set to the height of the hero so that he stands on the ground.
        Bring("Bob").Teleport(place with { Y = Hero.EntityTransform.Position.Y }, Quaternion.Identity, true);
        ClientGenericActions.ClientReceiveChatMessage(new() { channel = ChatChannel.Local, senderName = "Bob", message = "Has anybody seen my other boot?" });
        Step(10);
        var (bubble, speech) = (First<BubbleInWorld>(), FindPlace(First<BubbleInWorld>()));
        // The bubble has to be fully visible as well, since a hidden one could lie inside the
        // picture without being read.
        Assert.Equal(1, bubble.GetInChildren<WidgetGroup>()!.Opacity);
        Assert.True(speech.X >= 0 && speech.Right <= Screen.Width, $"{speech}");
    }

    /// <summary>There the heads are close to the upper edge: what has no room above them is left to the chat.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 540)]
    [InlineData(1920, 1080)]
    public void WhatIsSaidInATalkCanBeReadWholeAndCoversNoHead(int width, int height)
    {
        Screen.Report(width, height);
        Enter();
        TalkTo("Hanna", "Soup for Hanna"); // she has much to say
        Step(60);
        Bring("Bob").Teleport(Hero.EntityTransform.Position, Quaternion.Identity, true);
        Step(10);
        // The same bubble place is tried with few words and with many. The short message fits
        // above the heads, and the long one doesn't and has to be invisible.
        foreach (var (message, isSeen) in ((string, bool)[])
            [("Good day.", true), ("Has anybody seen my other boot? It is brown, left, and dearly missed. Whoever brings it home gets the right one as well.", false)])
        {
            ClientGenericActions.ClientReceiveChatMessage(new() { channel = ChatChannel.Local, senderName = "Bob", message = message });
            Step(10);
            var bubble = First<BubbleInWorld>();
            // The upper end has to be in the highest fifth of the picture, 576 to 720 at a height
            // of 720, also for the bubble that is hidden for want of room.
            Assert.InRange(FindPlace(bubble).Top, height * 0.8f, height);
            Assert.Equal(isSeen ? 1 : 0, bubble.GetInChildren<WidgetGroup>()!.Opacity);
        }
    }

    /// <summary>
    /// Gives the bubble's rectangle in pixels. Corners 0 and 2 lie opposite each other, lower left
    /// and upper right, so projecting these two is enough as long as the bubble faces the camera.
    /// </summary>
    private static Rectangle FindPlace(BubbleInWorld bubble)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        ((RectTransform)bubble.GetInChildren<WidgetGroup>()!.Transform).GetCorners(corners);
        var (low, high) = (Camera.Main!.WorldToScreen(corners[0]), Camera.Main.WorldToScreen(corners[2]));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    [Fact]
    public void NobodyBehindThePlayerHasHisNameOverThePlayersHead()
    {
        Enter();
        var plate = First<NameInWorld>(found => found.GetInParent<UINpcEntity>() is not null);
        var camera = Camera.Main!;
        var head = camera.WorldToScreen(Hero.EntityTransform.Position + new Vector3(0, 2.1f, 0));
        // The spot in the picture stays the same and just the depth changes: 2 behind the head the
        // name is hidden, half before it it is shown. The last case repeats the first, so a name
        // has to vanish again after it was seen.
        foreach (var (behind, opacity) in ((float, float)[])[(2, 0), (-0.5f, 1), (2, 0)])
        {
            plate.GetInParent<Canvas>()!.Transform.Position = camera.ScreenToWorld(new Vector3(head.X, head.Y, head.Z + behind));
            Step(10);
            Assert.Equal(opacity, plate.Get<WidgetGroup>()!.Opacity);
        }
    }

    [Fact]
    public void NoSignOfSomebodyBehindLiesOnTheFaceOfThePlayer()
    {
        Enter();
        Step(30);
        // The badge carries the same NameInWorld as a name does, so it is bound by the same rules.
        var sign = First<QuestBadge>(badge => badge.GetInParent<NpcEntity>() is not null).Get<NameInWorld>()!;
        var camera = Camera.Main!;
        // A little beside its middle, as what he hides whole isn't seen anyway.
        var face = camera.WorldToScreen(Hero.EntityTransform.Position + new Vector3(0, 1.5f, 0) + camera.Transform.Right * 0.36f);
        foreach (var (behind, opacity) in ((float, float)[])[(2, 0), (-0.5f, 1), (2, 0)])
        {
            sign.GetInParent<Canvas>()!.Transform.Position = camera.ScreenToWorld(new Vector3(face.X, face.Y, face.Z + behind));
            Step(10);
            Assert.Equal(opacity, sign.Get<WidgetGroup>()!.Opacity);
        }
    }

    [Fact]
    public void NobodyBehindABeastHasHisNameOverIt()
    {
        Enter();
        var stand = Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 3 + Hero.EntityTransform.Right * 3;
        var deer = Put("Deer", stand, Hero.EntityTransform.Rotation);
        // Without this the deer would wander off, and its body would no longer be at the spot
        // measured below.
        deer.Get<MonsterActivityComponent>()!.IsEnabled = false;
        Step(30);
        var plate = First<NameInWorld>(found => found.GetInParent<UINpcEntity>() is not null);
        var camera = Camera.Main!;
        // Halfway between where the deer stands and where its name hangs, which is about the
        // middle of its body.
        var body = camera.WorldToScreen((deer.EntityTransform.Position + deer.CharacterUiTransform.Position) / 2);
        foreach (var (behind, opacity) in ((float, float)[])[(2, 0), (-1, 1), (2, 0)])
        {
            plate.GetInParent<Canvas>()!.Transform.Position = camera.ScreenToWorld(new Vector3(body.X, body.Y, body.Z + behind));
            Step(10);
            Assert.Equal(opacity, plate.Get<WidgetGroup>()!.Opacity);
        }
    }

    [Fact]
    public void OfNamesThatLieOverEachOtherTheNearestIsReadAndNoneBehindAWall()
    {
        // No map is needed: a camera and three plates are enough, so nothing else can hide or
        // shift them.
        var camera = new GameObject("camera").Add<Camera>();
        var near = Write("near", new Vector3(0, 0, 4));
        var far = Write("far", new Vector3(0.1f, 0, 9));
        var aside = Write("aside", new Vector3(5, 0, 9));
        Step(2);
        // Near and far lie almost in one line and the nearer wins. Aside is as far away as far,
        // but 5 to the side, so it shows that distance alone hides nobody.
        Assert.Equal((1, 0, 1), (near.Opacity, far.Opacity, aside.Opacity));
        near.GameObject.SetActive(false);
        Step();
        Assert.Equal(1, far.Opacity);
        var wall = new GameObject("wall");
        // The wall is between far and the camera. It reaches 1.5 to each side, while the line of
        // sight to aside passes it at about 3.3, so that name has to stay.
        wall.Transform.Position = new Vector3(0, 0, 6);
        wall.Add<BoxCollider>().Size = new Vector3(3, 3, 0.5f);
        Step(10);
        Assert.Equal((0, 1), (far.Opacity, aside.Opacity));

        // Makes a plate that is turned as the camera is, with a text that takes part in the rules
        // for names. The group that is returned belongs to the text and not to the plate, since
        // the text is what fades.
        WidgetGroup Write(string name, Vector3 place)
        {
            var plate = Canvas.MakeInWorld(name, null, new Vector2(200, 30));
            (plate.Transform.Position, plate.Transform.Rotation) = (place, camera.Transform.Rotation);
            var text = RectTransform.Make("text", plate.GameObject);
            ((RectTransform)text.Transform).Size = new Vector2(200, 30);
            text.Add<Label>().Text = name;
            text.Add<NameInWorld>();
            return text.Get<WidgetGroup>()!;
        }
    }

    // Above the head of who works there it would seem to name the house behind.
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(180)]
    [InlineData(270)]
    public void WhatAThingIsForIsReadRightBesideIt(float degrees)
    {
        Enter();
        var anvil = First<AnvilEntity>().EntityTransform.Position;
        var turn = Angles.FromEuler(0, degrees, 0);
        // The hero stands 1.8 before the anvil and looks at it, and the camera gets the same
        // angle. The four cases go round the anvil, so the sign can't be right from one side only.
        Hero.Teleport(anvil - Vector3.Transform(Vector3.UnitZ, turn) * 1.8f, turn, false);
        First<FollowCameraControls>().yRotation = degrees;
        Step(60);
        var sign = First<SignInWorld>(sign => sign.GetInChildren<Label>() is { Text: "Repair" }).Transform.Position;
        // Low enough to belong to the anvil and not to the house, and in the next line also close
        // to it when height is left out.
        Assert.InRange(sign.Y - anvil.Y, 1, 1.5f);
        Assert.InRange(Vector3.Distance(sign, anvil with { Y = sign.Y }), 0, 1.5f);
    }

    [Fact]
    public void WhateverTurnsToTheCameraStandsAboveNamesAndNearerSigns()
    {
        var camera = new GameObject("camera").Add<Camera>();
        var name = Hang("name", 4);
        name.GetInChildren<Label>()!.Add<NameInWorld>();
        // All three hang in one line, 4, 4.1 and 4.2 away, so they would cover each other if
        // nothing moved them.
        var (near, far) = (Hang("near", 4.1f), Hang("far", 4.2f));
        near.Add<FacesCamera>();
        far.Add<FacesCamera>();
        // Remembered before the first step, since stepping already moves the sign upwards.
        var home = near.Transform.Position;
        Step(2);
        // From below come the name, the nearer sign and the farther one, with no overlap between
        // them.
        Assert.True(Measure(name).Top < Measure(near).Y && Measure(near).Top < Measure(far).Y, $"{Measure(name)} {Measure(near)} {Measure(far)}");

        name.GameObject.SetActive(false);
        Step(60);
        // With the name gone the nearer sign has to sink back to where it was hung, and must not
        // stay at the height it was pushed to.
        Assert.InRange(Vector3.Distance(home, near.Transform.Position), 0, 0.01f);
        Assert.True(Measure(near).Top < Measure(far).Y);

        Canvas Hang(string text, float distance)
        {
            var canvas = Canvas.MakeInWorld(text, null, new Vector2(200, 30));
            canvas.Transform.Position = new Vector3(0, 0, distance);
            var label = RectTransform.Make("text", canvas.GameObject);
            ((RectTransform)label.Transform).Size = new Vector2(200, 30);
            label.Add<Label>().Text = text;
            return canvas;
        }

        // Works as FindPlace does, but for a whole canvas and with the camera of this test.
        Rectangle Measure(Canvas canvas)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            ((RectTransform)canvas.Transform).GetCorners(corners);
            var (low, high) = (camera.WorldToScreen(corners[0]), camera.WorldToScreen(corners[2]));
            return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    [Fact]
    public void APinIsNoLargerForWhoeverStandsBeforeIt()
    {
        Enter();
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        var camera = Camera.Main!;
        var mark = First<NavigatorPopup>().CreateNavigatorObject(default, ENavigatorType.MAINQUEST)!;
        // From 20 away to 1 a thing of fixed size would grow twentyfold in the picture. The pin
        // may differ by one pixel.
        Assert.Equal(WidthAt(20), WidthAt(1), 1f);

        float WidthAt(float distance)
        {
            // The icon hangs beside the point that it marks. The difference is taken off again, so
            // that the icon itself is at the distance asked for.
            var offset = mark.icon!.Transform.Position - mark.Transform.Position;
            mark.Transform.Position = camera.Transform.Position + camera.Transform.Forward * distance - offset;
            Step();
            Span<Vector3> corners = stackalloc Vector3[4];
            mark.icon.Rect.GetCorners(corners);
            // Corners 0 and 3 are the two lower ones, so their distance in the picture is the
            // width.
            return camera.WorldToScreen(corners[3]).X - camera.WorldToScreen(corners[0]).X;
        }
    }

    // While three quests have their list at the right.
    private static Transform MarkPlace(ENavigatorType type)
    {
        // The hero must have entered before, as the quests are given to him. The place that is
        // returned still stands where it was made, and the caller moves it, in most tests anew in
        // each step.
        foreach (var quest in (string[])["ThreeChickens", "WheatForOdo", "HidesForMira"])
            Hero.Quests.Add(new() { dataId = BaseGameData.MakeDataId(quest) });
        UIManager.Instance!.CreateDialog<NavigatorPopup>().Forget();
        StepUntil(() => Scenes.FindFirst<NavigatorPopup>() is not null, "nobody shows the way");
        var place = new GameObject("place").Transform;
        First<NavigatorPopup>().AddNewTarget(place, type, -1);
        return place;
    }
}
