/*
 * Plays through what a host and a guest in a process of his own do together. Each step acts for
 * Ada directly, gives Bob orders with Tell and waits with Until for the outcome, because nothing
 * reaches the other side at once. Run has Spend go through the evening and time its steps, while
 * the test plays a selection of them. Meet comes first, since it starts the game and hands out
 * gold and bread. Trade and Duel check exact sums and so depend on the steps before them;
 * FoundGuild, Hunt and Sell compare with what was there when they began.
 */
using System.Diagnostics;

namespace Play;

/// <summary>What two friends do in an evening: Ada hosts the game, Bob is her guest behind a bad line.</summary>
public sealed class EveningTests : TogetherTest
{
    /// <summary>
    /// Set by Meet; Bob, Gold and Bread can't be read before that.
    /// </summary>
    private GuestProcess bob = null!;
    private string heard = "";

    private static PlayerCharacterVendingComponent Stall => Hero.Get<PlayerCharacterVendingComponent>()!;

    /// <summary>
    /// His character as the host has it. What his own device knows is asked through the indexer of
    /// bob and may lag behind.
    /// </summary>
    private BasePlayerCharacterEntity Bob => bob.Character!;

    private (int Ada, int Bob) Gold => (Hero.Gold, Bob.Gold);

    private (int Ada, int Bob) Bread => (Hero.CountNonEquipItems("Bread"), Bob.CountNonEquipItems("Bread"));

    /// <summary>By hand it tells how the evening goes.</summary>
    public static int Run(int seed)
    {
        Log.ToConsole = false;
        using var evening = new EveningTests();
        evening.Spend(seed, Console.WriteLine);
        return 0;
    }

    /// <summary>The rest of the evening has tests of its own, with two guests.</summary>
    [Fact]
    public void FriendsShareWhatTheyHunt()
    {
        Meet(5);
        FoundParty();
        FoundGuild();
        Hunt();
        GoFar();
        // Asked last, so that it covers all the steps.
        Assert.Equal("0", bob["errors"]);
    }

    public override void Dispose()
    {
        // Only Spend subscribes; after the test alone this removes nothing, which does no harm.
        ClientGenericActions.onClientReceiveChatMessage -= Hear;
        base.Dispose();
    }

    private void Spend(int seed, Action<string> tell)
    {
        ClientGenericActions.onClientReceiveChatMessage += Hear;
        var clock = Stopwatch.StartNew();
        foreach (var (what, happen) in ((string, Action)[])
            [("meet", () => Meet(seed)), ("talk", Talk), ("trade", Trade), ("duel", Duel), ("found a party", FoundParty), ("found a guild", FoundGuild),
             ("hunt", Hunt), ("sell", Sell)])
        {
            clock.Restart();
            happen();
            // Belongs to the time measured: a step is over only when his device shows the same
            // gold as the host.
            Until(() => bob["gold"] == $"{Bob.Gold}", "his own device doesn't know what he has");
            tell($"They {what} in {clock.Elapsed.TotalSeconds:0.0} s. Ada has {Gold.Ada} gold and {Bread.Ada} loaves, Bob {Gold.Bob} and {Bread.Bob}.");
        }
        Assert.Equal("0", bob["errors"]);
    }

    private void Meet(int seed)
    {
        Host();
        Line = new(0.05, 0.05, 0.02, seed);
        bob = Invite("Guardian", "Bob");
        Gather(Hero.EntityTransform.Position);
        foreach (var player in (BasePlayerCharacterEntity[])[Hero, Bob])
        {
            // Both start with 1500 gold and 5 loaves, and the sums in Trade are reckoned from
            // there.
            player.Gold = 1500;
            player.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Bread")], 1, 5)];
        }
        Until(() => bob["Ada"] is not null, "he doesn't see her");
    }

    private void Talk()
    {
        GameInstance.ClientChatHandlers!.SendChatMessage(new ChatMessage { channel = ChatChannel.Local, senderName = "Ada", message = "Good evening!" });
        Until(() => bob["heard"] == "Good evening!", "he doesn't hear her");
        bob.Tell("say Good evening, Ada.");
        Until(() => heard == "Good evening, Ada.", "she doesn't hear him");
    }

    private void Trade()
    {
        Hero.Dealing.CallServerSendDealingRequest(Bob.ObjectId);
        bob.Tell("accept");
        Until(() => Hero.IsDealing, "no trade begins");
        bob.Tell("offer");
        Hero.Dealing.CallServerSetDealingItem(Hero.NonEquipItems[0].id, 3);
        Until(() => bob["trade"] == "Dealing Ada: 1 and 30 for 1 and 0", () => $"he sees another offer: {bob["trade"]}");
        bob.Tell("agree");
        // Lock and confirm are sent again at each check until neither is trading any more, so she
        // needn't know when Bob has agreed.
        Until(() =>
        {
            Hero.Dealing.CallServerLockDealing();
            Hero.Dealing.CallServerConfirmDealing();
            return !Hero.IsDealing && !Bob.IsDealing;
        }, "they don't agree");
        // Ada gives 3 loaves for 1 loaf and 30 gold: she has 5 - 3 + 1 = 3 loaves and 1530 gold,
        // Bob 7 loaves and 1470.
        Assert.Equal(((1530, 1470), (3, 7)), (Gold, Bread));
    }

    private void Duel()
    {
        EndSafeAreas();
        Hero.Dueling.CallServerSendDuelingRequest(Bob.ObjectId);
        bob.Tell("accept");
        // The host and Bob's device must both know of the duel before he is told to rest.
        Until(() => Hero.Dueling.DuelingStarted && bob["duel"] == "fights Ada", "no duel begins");
        bob.Tell("rest");
        Gather(Hero.EntityTransform.Position); // they have stepped back
        // With one point of life left, the first blow that does harm ends the duel.
        Bob.CurrentHp = 1;
        var isLeftHand = false;
        Until(() =>
        {
            Guest.Strike(Hero, Bob, ref isLeftHand);
            return Bob.IsDead();
        }, "she can't hit him");
        Until(() => bob["duel"] == "lost by Bob", () => $"he hasn't lost: {bob["duel"]}");
        bob.Tell("respawn");
        Until(() => !Bob.IsDead(), "he doesn't come back to life");
        // These are the sums that Trade left behind, so it has to come before; losing a duel costs
        // no gold.
        Assert.Equal((1530, 1470), Gold);
    }

    private void FoundParty()
    {
        GameInstance.ClientPartyHandlers!.RequestCreateParty(new() { shareExp = true, shareItem = true }, null);
        // Waits for her character and for the party her client has joined to name the same one;
        // only then is Bob invited.
        Until(() => Hero.PartyId > 0 && GameInstance.JoinedParty?.id == Hero.PartyId, "she founds no party");
        GameInstance.ClientPartyHandlers.RequestSendPartyInvitation(new() { inviteeId = Bob.Id }, null);
        bob.Tell("join them");
        Until(() => bob["party"] == "Ada Bob", () => $"his party: {bob["party"]}");
        Until(() => GameInstance.JoinedParty!.CountMember() == 2, "she doesn't see him in it");
        Assert.Equal(Hero.PartyId, Bob.PartyId);
    }

    // Friends find each other on the map.
    private void GoFar()
    {
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 20, 150), Quaternion.Identity, false);
        // Three seconds of unscaled time in which his device can lose sight of her.
        var until = Time.UnscaledNow + 3;
        Until(() => Time.UnscaledNow > until, "time stands still");
        // Changed only now that she is far away, so the VIP 1 he reads can't date from when they
        // stood together.
        Hero.VipExp = GameInstance.VipDatas![0].Exp;
        Until(() => bob["Ada"]?.Contains("VIP 1") == true, () => $"he has lost her: {bob["Ada"]}");
    }

    private void FoundGuild()
    {
        // Kept because founding costs 1000, and what she has by now depends on the steps before.
        var gold = Hero.Gold;
        GameInstance.ClientGuildHandlers!.RequestCreateGuild(new() { guildName = "Nightowls" }, null);
        Until(() => Hero.GuildId > 0 && GameInstance.JoinedGuild?.id == Hero.GuildId, "she founds no guild");
        GameInstance.ClientGuildHandlers.RequestSendGuildInvitation(new() { inviteeId = Bob.Id }, null);
        bob.Tell("join them");
        Until(() => bob["guild"] == "Nightowls", () => $"his guild: {bob["guild"]}");
        Assert.Equal((Hero.GuildId, gold - 1000), (Bob.GuildId, Hero.Gold));
    }

    // He kills, and both have something of it.
    private void Hunt()
    {
        var guard = Scenes.FindAll<BaseMonsterCharacterEntity>()
            .First(monster => !monster.IsDead() && monster.CharacterDatabase.Id.StartsWith("CampGuard", StringComparison.Ordinal));
        Gather(guard.EntityTransform.Position);
        // Only Bob's sword gets stronger, as he alone strikes the guard.
        var sword = Bob.EquipWeapons;
        sword.rightHand.level = 20;
        Bob.EquipWeapons = sword;
        var errand = GameInstance.Quests[BaseGameData.MakeDataId("TollForRhea")];
        Hero.Quests = [CharacterQuest.Create(errand)];
        Bob.Quests = [CharacterQuest.Create(errand)];
        // From before the kill, since only what each of them gains is compared.
        var (gold, exp) = (Gold, (Ada: Hero.Exp, Bob: Bob.Exp));
        bob.Tell($"strike {guard.ObjectId}");
        Until(() =>
        {
            Hero.IsImmune = Bob.IsImmune = true; // it ends a few seconds after each journey
            return guard.IsDead();
        }, "he can't kill the guard");
        bob.Tell("rest");
        // Equal gains would also be found if neither had got anything, which the next line rules
        // out.
        Assert.Equal((Gold.Bob - gold.Bob, Bob.Exp - exp.Bob), (Gold.Ada - gold.Ada, Hero.Exp - exp.Ada));
        Assert.True(Gold.Ada > gold.Ada && Hero.Exp > exp.Ada, "there was nothing to share");
        // Ada hasn't struck, yet Bob's kill must count once for her quest too. Below, his own
        // device has to say the same of his.
        Assert.Equal(1, Hero.Quests.Single().ObjectiveCompleted.Values.Sum());
        Until(() => bob["counted"] == "1", () => $"his own quest counts {bob["counted"]}");
    }

    private void Sell()
    {
        Gather(Hero.EntityTransform.Position); // he has run after the guard
        var (gold, loaves) = (Gold, Bread);
        bob.Tell("sell");
        Until(() => Bob.Get<PlayerCharacterVendingComponent>()!.Data.isStarted, "no stall opens");
        bob.Tell("rest");
        // She subscribes to his stall to learn what it offers; then 0 buys the first thing there.
        Stall.CallServerSubscribe(Bob.ObjectId);
        Until(() => Stall.Visited.Count == 1, "she doesn't see what he sells");
        Stall.CallServerBuyItem(0);
        Until(() => Gold != gold, "she buys nothing");
        // One loaf changes hands for 20 gold, reckoned from the start of this step, so it holds
        // whatever the evening has cost before.
        Assert.Equal(((gold.Ada - 20, gold.Bob + 20), (loaves.Ada + 1, loaves.Bob - 1)), (Gold, Bread));
    }

    /// <summary>
    /// Keeps only the latest message, whoever has sent it; Talk waits until it is Bob's answer.
    /// </summary>
    private void Hear(ChatMessage message) => heard = message.message;
}
