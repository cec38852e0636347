/*
 * Has Bob open a stall and Ann buy from it, and checks gold, items and whether the stall is still
 * open. Open turns places in Bob's inventory into the request that starts the stall. Ann then
 * subscribes to it and buys by place in the stall's list, which the event hooked up in the
 * constructor copies to seen.
 */
namespace Living;

public class VendingTests : VillageTest
{
    private readonly GeneralItem iron;
    private readonly PlayerCharacterEntity bob;
    private VendingItems seen = [];

    public VendingTests()
    {
        iron = Add(new GeneralItem { Name = "Iron", maxStack = 10 });
        // Bob starts 47 below the int limit. Sales of 100 would overflow, so his gold is expected
        // to stop at int.MaxValue.
        bob = EnterPlayer("Bob");
        (Ann.Gold, bob.Gold) = (100, int.MaxValue - 47);
        bob.NonEquipItems = [CharacterItem.Create(Fist), CharacterItem.Create(iron, 1, 10)];
        Stall(bob).onUpdateItems += items => seen = items;
        Step();
    }

    [Fact]
    public void AStallSellsWhatItShowsUntilItIsEmpty()
    {
        // Two entries share one stack, 6 + 4 = 10, and the prices add up to exactly Ann's 100
        // gold.
        Open((0, 1, 60), (1, 6, 30), (1, 4, 10));
        Assert.Equal(new VendingData(true, "Best iron"), Stall(bob).Data);
        Stall(Ann).CallServerSubscribe(bob.ObjectId);
        Assert.Equal([60, 30, 10], seen.Select(entry => entry.price));
        // Buying place 1 shortens the list to the prices 60 and 10, so buying place 0 twice takes
        // the rest.
        Stall(Ann).CallServerBuyItem(1);
        Stall(Ann).CallServerBuyItem(0);
        Stall(Ann).CallServerBuyItem(0);
        Assert.Equal((0, 10, 1), (Ann.Gold, Ann.CountNonEquipItems(iron.DataId), Ann.CountNonEquipItems(Fist.DataId)));
        Assert.Equal(int.MaxValue, bob.Gold);
        Assert.Equal(0, bob.NonEquipItems.Count(item => item.NotEmptySlot()));
        Assert.False(Stall(bob).Data.isStarted);
    }

    [Fact]
    public void TheBuyerGetsWhatHeSawOrNothing()
    {
        Open((0, 1, 100), (1, 6, 30));
        Stall(Ann).CallServerSubscribe(bob.ObjectId);
        // The Fist on offer was shown at level 1, so at level 5 it is no longer what Ann saw.
        bob.NonEquipItems[0].level = 5;
        Stall(Ann).CallServerBuyItem(0);
        Assert.Equal(100, Ann.Gold);

        // Bob drops some of the iron.
        bob.DecreaseItemsByIndex(1, 5, false);
        // 5 irons are left, fewer than the 6 on offer.
        Stall(Ann).CallServerBuyItem(1);
        Assert.Equal((100, 0), (Ann.Gold, Ann.CountNonEquipItems(iron.DataId)));
        Stall(Ann).CallServerBuyItem(7);
        Stall(Ann).CallServerBuyItem(-1);
        Ann.Transform.Position = new Vector3(30, 0, 0);
        Step();
        // With the level restored, the distance still stands in the way.
        bob.NonEquipItems[0].level = 1;
        Stall(Ann).CallServerBuyItem(0);
        Assert.Equal(100, Ann.Gold);
    }

    /// <summary>
    /// One bad entry between two good ones must keep the whole stall shut. The good ones use up the
    /// 10 irons, and 5 + int.MaxValue wraps below zero in unchecked arithmetic, so a plain sum
    /// would hide the excess.
    /// </summary>
    [Theory]
    [InlineData(0, 1, -1)]
    [InlineData(0, 0, 5)]
    [InlineData(0, -3, 5)]
    [InlineData(1, 11, 5)]
    [InlineData(1, int.MaxValue, 5)]
    public void NoStallOpensOnLies(int index, int amount, int price)
    {
        Open((1, 5, 1), (index, amount, price), (1, 5, 1));
        Assert.False(Stall(bob).Data.isStarted);
    }

    [Fact]
    public void ItClosesWithItsOwner()
    {
        Open((0, 1, 60));
        // Bob is his own customer here, and his gold must not change.
        Stall(bob).CallServerSubscribe(bob.ObjectId);
        Stall(bob).CallServerBuyItem(0);
        Assert.Equal(int.MaxValue - 47, bob.Gold);
        Fell(bob);
        Assert.False(Stall(bob).Data.isStarted);
    }

    private static PlayerCharacterVendingComponent Stall(PlayerCharacterEntity player) => player.Get<PlayerCharacterVendingComponent>()!;

    /// <summary>
    /// Index is a place in Bob's inventory, not in the stall. The title is sent with spaces and a
    /// line break around it, and is expected to be shown without them.
    /// </summary>
    private void Open(params (int Index, int Amount, int Price)[] items)
    {
        StartVendingItems asked =
            [.. items.Select(item => new StartVendingItem { id = bob.NonEquipItems[item.Index].id, amount = item.Amount, price = item.Price })];
        Stall(bob).CallServerStartVending("  Best iron\n", asked);
    }
}
