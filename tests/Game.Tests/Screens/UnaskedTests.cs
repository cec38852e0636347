/*
 * Tests when something the player didn't ask for may open: Unasked.MayOpen and the tutorial reward
 * that waits for it. The tests bring the hero or a friend into a fight, a ride, a duel and the
 * like, expect MayOpen to be false, and then wait until it is true again. Beasts are teleported to
 * him, since the distance and the target of a beast both count. A wait that runs out fails with
 * its message.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Screens;

public class UnaskedTests : ScreenTest
{
    private static PlayerCharacterController Controller => (PlayerCharacterController)BasePlayerCharacterController.Singleton!;

    [Fact]
    public void ARewardWaitsForPanelsAndTheEndOfAFight()
    {
        Enter();
        // Opens the character panel, which is closed further down through CharacterPopup. The
        // reward has to wait behind it.
        Press(Key.I);
        Step(10);
        TellOfReward("HandsThatCook");
        Step(20);
        Assert.Null(Scenes.FindFirst<TutorialRewardPopup>());
        EndSafeAreas();
        foreach (var beast in Scenes.FindAll<BaseMonsterCharacterEntity>())
            beast.Get<MonsterActivityComponent>()!.Enabled = false; // who is put so far from home would run there
        var wolf = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Wolf"));
        wolf.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ * 3, Quaternion.Identity, true);
        // Without a target the wolf attacks nobody; that it stands 3 away is enough to keep things
        // shut.
        wolf.SetTargetEntity(null);
        CharacterPopup.Instance!.Close();
        Step(3);
        Assert.False(Unasked.MayOpen); // it only has to look round
        wolf.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ * 13, Quaternion.Identity, true);
        Step(2);
        Assert.True(Controller.IsThreatened()); // or to come a few steps closer
        wolf.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ * 3, Quaternion.Identity, true);
        wolf.SetTargetEntity(Hero);
        Step(10);
        Assert.Null(Scenes.FindFirst<TutorialRewardPopup>());
        wolf.CurrentHp = 0;
        wolf.Killed(Hero.GetInfo());
        // The key stays down during the wait, so walking alone must not hold the reward back.
        Keyboard.Set(Key.W, true); // and walks on
        StepUntil(() => Scenes.FindFirst<TutorialRewardPopup>() is not null, "he never hears of it");
        Keyboard.Set(Key.W, false);
        // The reward on the screen itself keeps anything else from opening.
        Assert.False(Unasked.MayOpen);
        var second = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster != wolf && monster.Name.Contains("Wolf"));
        second.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ * 3, Quaternion.Identity, true);
        second.SetTargetEntity(Hero);
        Step(3);
        // A new fight hides the reward without closing it: the popup is still found, but at
        // opacity 0.
        Assert.Equal(0, First<TutorialRewardPopup>().Get<WidgetGroup>()!.Opacity);
        second.CurrentHp = 0;
        second.Killed(Hero.GetInfo());
        StepUntil(() => First<TutorialRewardPopup>().Get<WidgetGroup>()!.Opacity > 0, "he never reads it");
        // The map hides it in the same way, and the same key closes the map again. The reward then
        // has to come back and not count as read.
        Press(Key.M); // over it
        Step(5);
        Assert.Equal(0, First<TutorialRewardPopup>().Get<WidgetGroup>()!.Opacity);
        Press(Key.M);
        StepUntil(() => First<TutorialRewardPopup>().Get<WidgetGroup>()!.Opacity > 0, "the map has cut it short");
        StepUntil(() => Unasked.MayOpen, "nothing else may open for ever");

        var bear = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.Name.Contains("Bear"));
        bear.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ * 8, Quaternion.Identity, true);
        Step(2);
        Assert.False(Unasked.MayOpen); // even if it attacks nobody
        // A bear that only stands there blocks for a while and then no longer counts, or a hero
        // who stays near it would hear of nothing.
        StepUntil(() => Unasked.MayOpen, "nobody speaks to whoever stays there, and it does him no harm", 20);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARewardThatIsNoNewsAnyMoreIsntShown(bool hasBegun)
    {
        Enter();
        // Two orders are tried. With the panel open first, the reward waits behind it unseen;
        // otherwise it shows for 15 steps of 0.1 before the panel covers it.
        if (!hasBegun)
            Press(Key.I);
        TellOfReward("HandsThatCook");
        if (hasBegun)
        {
            StepUntil(() => TutorialRewardPopup.IsSeen, "he never hears of it");
            Step(15, 0.1);
            Press(Key.I);
        }
        // 420 steps of 0.1 make 42, long enough for the news to grow old. Once the panel is
        // closed, 30 more steps show that it doesn't come after all.
        Step(420, 0.1);
        CharacterPopup.Instance!.Close();
        Step(30, 0.1);
        Assert.False(TutorialRewardPopup.IsSeen);
    }

    [Fact]
    public void NobodySpeaksWhileAFriendFightsOrLiesDead()
    {
        Enter();
        EndSafeAreas();
        var friend = Bring("Bob");
        var bob = SocialCharacterData.Create(friend);
        // The party's number has to match the PartyId set on both characters below, or the friend
        // doesn't count as one.
        GameInstance.JoinedParty = new PartyData(7, true, true, SocialCharacterData.Create(Hero));
        GameInstance.JoinedParty.AddMember(bob);
        Hero.PartyId = friend.PartyId = 7;
        StepUntil(() => Unasked.MayOpen, "nothing may open for ever");

        var deer = Scenes.FindAll<BaseMonsterCharacterEntity>().Where(monster => monster.Name.Contains("Deer"))
            .MinBy(monster => Vector3.Distance(monster.SpawnPosition, Hero.EntityTransform.Position))!; // one from afar runs home
        deer.Teleport(Hero.EntityTransform.Position + Vector3.UnitZ * 4, Quaternion.Identity, true);
        Step(5);
        friend.IsImmune = false; // as newcomers are
        // The deer goes for the friend and not for the hero, so only the party can be what blocks
        // here.
        deer.SetTargetEntity(friend);
        Step(2);
        Assert.False(Unasked.MayOpen);
        deer.CurrentHp = 0;
        deer.Killed(Hero.GetInfo());
        Step(60);
        Assert.False(Unasked.MayOpen); // he gets his breath first
        StepUntil(() => Unasked.MayOpen, "the fight is over");

        GameInstance.ServerCharacterHandlers!.MarkOnlineCharacter(bob.id);
        GameInstance.ClientOnlineCharacterHandlers!.RequestOnlineCharacter(bob.id);
        // The client learns only after some steps that the friend is online, so the test waits for
        // that before it reports him dead.
        StepUntil(() => GameInstance.ClientOnlineCharacterHandlers.IsCharacterOnline(bob.id), "nobody knows that he is there");
        // The with expression makes a changed copy; only the party's entry gets zero health, and
        // the friend's entity stays as it is.
        GameInstance.JoinedParty.UpdateMember(bob with { currentHp = 0 });
        Step(2);
        Assert.False(Unasked.MayOpen);
    }

    [Fact]
    public void NobodySpeaksToWhoIsAboutToDoSomething()
    {
        Enter();
        // Kept for the way back after the swim.
        var home = Hero.EntityTransform.Position;
        var bob = Bring("Bob");
        var horse = Scenes.FindAll<VehicleEntity>().First(vehicle => vehicle.Name == "Bay");
        horse.Teleport(home + Vector3.UnitX, Quaternion.Identity, true);
        // Looks after 5 frames and not 60, because a key press keeps him busy only briefly.
        AssertBusy("he presses something", () => Press(Key.Z), () => { }, frames: 5);
        AssertBusy("he has turned to somebody", () => Controller.SetTarget(bob), () => { });
        // No end was given for the target: standing still beside his friend has to be enough.
        StepUntil(() => Unasked.MayOpen, "he follows his friend, who stands still");
        Press(Key.W);
        // Walking drops the target but not the selection, and a selection alone mustn't block.
        StepUntil(() => Unasked.MayOpen, "he has walked on, and only keeps him selected");
        Assert.Equal(bob, Controller.SelectedGameEntity);
        AssertBusy("somebody asks him", () => bob.Dealing.CallServerSendDealingRequest(Hero.ObjectId), () =>
            RequestsDialogPanel.Instance!.uiDealingRequest!.OnClickDecline());
        AssertBusy("he rides", horse.OnActivate, Hero.CallServerExitVehicle);
        AssertBusy("he looks for a place for his fire",
            () => Controller.InstantiateConstructingBuilding(GameInstance.BuildingEntities.Values.First()), Controller.CancelBuild);
        AssertBusy("he swims", () => Hero.Teleport(new Vector3(84, 0, 0), Quaternion.Identity, true), () => Hero.Teleport(home, Quaternion.Identity, true));
        // Comes only now, for the duel; the cases above run with the safe areas in place.
        EndSafeAreas();
        AssertBusy("he fights a duel", () =>
        {
            // It takes both calls, the request from one side and the consent of the other.
            bob.Dueling.CallServerSendDuelingRequest(Hero.ObjectId);
            Hero.Dueling.CallServerAcceptDuelingRequest();
        }, () => Hero.Dueling.EndDueling(null));

        static void AssertBusy(string why, Action begin, Action end, int frames = 60)
        {
            // MayOpen has to be true before the case begins, so that a false afterwards comes from
            // this case. The same wait also shows that the case before was really ended.
            StepUntil(() => Unasked.MayOpen, $"nobody may speak before {why}");
            begin();
            Step(frames);
            Assert.False(Unasked.MayOpen, why);
            end();
        }
    }
}
