/*
 * Drives trades between Ann and Bob through the calls a client makes, and checks what gold and
 * items both end up with. Begin opens a trade, the test sets the offers, and Agree locks both
 * sides before confirming them, since a confirmation without locks has no effect. The constructor
 * gives the two a fixed stock on which the expected numbers rest. All turns both inventories into
 * one text, so a test can compare them with a literal or with an earlier moment.
 */
namespace Living;

public class TradingTests : VillageTest
{
    private readonly PlayerCharacterEntity bob;

    public TradingTests()
    {
        var iron = Add(new GeneralItem { Name = "Iron", maxStack = 10 });
        bob = EnterPlayer("Bob");
        (Ann.Gold, bob.Gold) = (100, 50);
        // Tests pick items by place: Ann's 0 is the Fist and 1 the iron, while Bob's 0 is his
        // iron.
        Ann.NonEquipItems = [CharacterItem.Create(Fist), CharacterItem.Create(iron, 1, 8)];
        bob.NonEquipItems = [CharacterItem.Create(iron, 1, 5)];
        Step();
    }

    private string All => $"{Tell(Ann)} | {Tell(bob)}";

    [Fact]
    public void BothGetWhatTheySawOrNothing()
    {
        Begin();
        Ann.Dealing.CallServerSetDealingItem(Ann.NonEquipItems[0].id, 1);
        Ann.Dealing.CallServerSetDealingItem(Ann.NonEquipItems[1].id, 3);
        Ann.Dealing.CallServerSetDealingGold(40);
        bob.Dealing.CallServerSetDealingGold(50);
        Lock();
        Ann.Dealing.CallServerConfirmDealing();
        // One confirmation moves nothing yet; Bob's side is merely locked.
        Assert.Equal((DealingState.ConfirmDealing, DealingState.LockDealing), (Ann.Dealing.DealingState, bob.Dealing.DealingState));

        // Any change opens both locks, so that what was confirmed is what is exchanged.
        bob.Dealing.CallServerSetDealingGold(1);
        // The locks are open again, so these confirmations are ignored and both sides stay at
        // Dealing.
        bob.Dealing.CallServerConfirmDealing();
        Ann.Dealing.CallServerConfirmDealing();
        Assert.Equal((DealingState.Dealing, DealingState.Dealing), (Ann.Dealing.DealingState, bob.Dealing.DealingState));
        Assert.Equal("100 gold, Fist 1, Iron 8 | 50 gold, Iron 5", All);

        Agree();
        // Ann has 100 - 40 + 1 = 61 gold and Bob 50 - 1 + 40 = 89. Her three irons join his stack
        // of 5, which makes 8 and stays within the stack limit of 10.
        Assert.Equal("61 gold, Iron 5 | 89 gold, Iron 8, Fist 1", All);
        Assert.False(Ann.IsDealing || bob.IsDealing);
        Assert.True(Ann.CanDropItem());
    }

    [Fact]
    public void NobodyTradesNothingForNothing()
    {
        Begin();
        Agree();
        // With two empty offers Ann's lock stands but Bob's does not, so the trade stays open and
        // unfinished.
        Assert.Equal((DealingState.LockDealing, DealingState.Dealing), (Ann.Dealing.DealingState, bob.Dealing.DealingState));

        // A gift is a trade.
        bob.Dealing.CallServerSetDealingGold(1);
        Agree();
        Assert.Equal((false, 101), (Ann.IsDealing, Ann.Gold));
    }

    /// <summary>
    /// Changes made after the offers are set. 39 gold can't pay the 40 offered, locking 5 of 8
    /// irons leaves 3, a raised level makes it a different item, and int.MaxValue - 10 + 40 would
    /// overflow. With one slot there is no room: Bob would hold 5 - 1 + 8 = 12 irons, more than one
    /// stack of 10.
    /// </summary>
    public static TheoryData<string, Action<TradingTests>> Surprises => new()
    {
        { "spent", test => test.Ann.Gold = 39 },
        { "gone", test => test.Ann.NonEquipItems.RemoveAt(1) },
        { "locked", test => test.Ann.NonEquipItems[1].Lock(5) },
        { "another", test => test.Ann.NonEquipItems[1].level = 2 },
        { "too rich", test => test.bob.Gold = int.MaxValue - 10 },
        { "no room", test => (test.Game.inventorySystem, test.Game.baseSlotLimit) = (InventorySystem.LimitSlots, 1) },
    };

    [Theory]
    [MemberData(nameof(Surprises))]
    public void IfAnythingIsInTheWayNothingMoves(string what, Action<TradingTests> happen)
    {
        Begin();
        Ann.Dealing.CallServerSetDealingItem(Ann.NonEquipItems[1].id, 8);
        Ann.Dealing.CallServerSetDealingGold(40);
        bob.Dealing.CallServerSetDealingItem(bob.NonEquipItems[0].id, 1);
        happen(this);
        // Slot rules and inventories were changed directly, so the caches are rebuilt before the
        // trade is judged by them.
        Ann.ForceMakeCaches();
        bob.ForceMakeCaches();
        // Taken after the surprise, because some of the surprises alter gold or items themselves.
        var before = All;
        Agree();
        // The case name is compared with itself so that a failure message shows which case broke.
        Assert.Equal((what, before), (what, All));
        Assert.Equal(DealingState.Dealing, Ann.Dealing.DealingState);
    }

    [Fact]
    public void LiesChangeNothing()
    {
        var bound = Add(new GeneralItem { Name = "Letter", restrictDealing = true });
        Ann.NonEquipItems.Add(CharacterItem.Create(bound));
        var before = All;

        // Nobody accepts for another, trades with himself, or from afar.
        Ann.Dealing.CallServerSendDealingRequest(Ann.ObjectId);
        Ann.Dealing.CallServerSendDealingRequest(9999);
        Ann.Dealing.CallServerSendDealingRequest(Wolf.ObjectId);
        Ann.Dealing.CallServerSendDealingRequest(bob.ObjectId);
        // The request waits for Bob's answer, so Ann can't accept it in his place.
        Ann.Dealing.CallServerAcceptDealingRequest();
        Assert.False(Ann.IsDealing);
        bob.Transform.Position = new Vector3(30, 0, 0);
        Step();
        bob.Dealing.CallServerAcceptDealingRequest();
        Assert.False(bob.IsDealing);
        bob.Transform.Position = default;
        Step();

        Begin();
        // Ann has 8 irons, so 9 is one too many. Her place 2 holds the letter that may not be
        // dealt, and Bob's iron isn't hers to offer.
        foreach (var (id, amount) in ((string, int)[])
            [(Ann.NonEquipItems[1].id, -1), (Ann.NonEquipItems[1].id, 9), (Ann.NonEquipItems[1].id, int.MinValue),
             (Ann.NonEquipItems[2].id, 1), (bob.NonEquipItems[0].id, 1), ("", 1), ("", 0)])
            Ann.Dealing.CallServerSetDealingItem(id, amount);
        foreach (var gold in (int[])[-1, 101, int.MinValue, int.MaxValue])
            Ann.Dealing.CallServerSetDealingGold(gold);
        Assert.Equal((0, 0), (Ann.Dealing.DealingItems.Count, Ann.Dealing.DealingGold));
        Ann.Dealing.CallServerConfirmDealing();
        Assert.Equal(DealingState.Dealing, Ann.Dealing.DealingState);
        // Both offers are still empty here, so going through the whole agreement must leave the
        // goods as they were.
        Agree();
        Assert.Equal(before, All);
    }

    public static TheoryData<string, Action<TradingTests>> Ends => new()
    {
        { "cancel", test => test.bob.Dealing.CallServerCancelDealing() },
        { "death", test => test.Fell(test.bob) },
        { "leaving", test => test.bob.NetworkDestroy() },
        { "warp", test => test.bob.IsWarping = true },
        { "distance", test => test.bob.Transform.Position = new Vector3(30, 0, 0) },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void WhoGoesEndsIt(string how, Action<TradingTests> go)
    {
        Begin();
        Ann.Dealing.CallServerSetDealingGold(40);
        go(this);
        // Some endings are just a changed position or flag and not a call to the trade, so it gets
        // a few steps to notice them.
        Step(3);
        Assert.Equal((how, false, 0, null), (how, Ann.IsDealing, Ann.Dealing.DealingGold, Ann.Dealing.DealingCharacter));
        Assert.Equal(100, Ann.Gold);
    }

    [Fact]
    public void WhoWasAskedInVainDisturbsNoOtherTrade()
    {
        var cyd = EnterPlayer("Cyd");
        // Cyd is asked first and doesn't answer. His death must not end the trade that Ann has
        // since begun with Bob.
        Ann.Dealing.CallServerSendDealingRequest(cyd.ObjectId);
        Begin();
        Fell(cyd);
        Step(3);
        Assert.Equal((bob, Ann), (Ann.Dealing.DealingCharacter, bob.Dealing.DealingCharacter));
    }

    [Fact]
    public void AQuestionIsForgotten()
    {
        Ann.Dealing.CallServerSendDealingRequest(bob.ObjectId);
        Assert.Same(Ann, bob.Dealing.DealingCharacter);
        // Eleven steps of 0.5 seconds make 5.5 seconds, after which the request can no longer be
        // accepted.
        Step(11, 0.5);
        bob.Dealing.CallServerAcceptDealingRequest();
        Assert.False(bob.IsDealing);
    }

    /// <summary>
    /// Both must be near each other and free to trade. The check at the end makes sure that a test
    /// which expects nothing to move really had an open trade.
    /// </summary>
    private void Begin()
    {
        Ann.Dealing.CallServerSendDealingRequest(bob.ObjectId);
        bob.Dealing.CallServerAcceptDealingRequest();
        Assert.True(Ann.IsDealing && bob.IsDealing && !Ann.CanDropItem());
    }

    private void Lock()
    {
        Ann.Dealing.CallServerLockDealing();
        bob.Dealing.CallServerLockDealing();
    }

    /// <summary>
    /// Asserts nothing itself, because several tests expect the agreement to come to nothing.
    /// </summary>
    private void Agree()
    {
        Lock();
        Ann.Dealing.CallServerConfirmDealing();
        bob.Dealing.CallServerConfirmDealing();
        Step();
    }

    /// <summary>
    /// Gold comes first and empty slots are left out, as in "100 gold, Fist 1, Iron 8". Levels and
    /// locks don't show in the text.
    /// </summary>
    private static string Tell(PlayerCharacterEntity player) =>
        string.Join(", ",
            player.NonEquipItems.Where(item => item.NotEmptySlot()).Select(item => $"{item.GetItem()!.Name} {item.amount}").Prepend($"{player.Gold} gold"));
}
