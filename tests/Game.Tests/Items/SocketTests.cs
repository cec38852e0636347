/*
 * Puts a ruby into the sockets of carried gear and takes it out again through static methods of
 * BaseItem, then checks the answer key, the gold and the bag. The constructor registers the ruby
 * and a sword with two sockets and sets both prices: getting the enhancer back costs 100 gold and
 * an iron, destroying it costs 10 gold. Items are addressed by their index in the bag, so the
 * order of the Carry calls decides the numbers that follow.
 */
namespace Items;

public class SocketTests : ItemTest
{
    private readonly SocketEnhancerItem ruby;
    private readonly WeaponItem sword;

    public SocketTests()
    {
        ruby = Add(new SocketEnhancerItem { Name = "Ruby", allowedItemTypes = [EquipType.Weapon, EquipType.Ring] });
        sword = Add(new WeaponItem { Name = "Sword", maxSocket = 2 });
        Game.enhancerRemoval = new(true, [Of(Iron)], null, 100);
        Game.enhancerDestroyer = new(false, null, null, 10);
    }

    [Fact]
    public void SocketsFillInOrderAndHoldOneEach()
    {
        Carry(ruby);
        Carry(ruby);
        Carry(ruby);
        var blade = Carry(sword);
        // A socket index of -1 picks the first empty one. The spent ruby also leaves its slot, so
        // the sword moves from index 3 to 2 here and to 1 after the next success.
        AssertSet(3, -1, UITextKeys.NONE);
        Assert.Equal([ruby.DataId, 0], blade.Sockets);
        AssertSet(2, 0, UITextKeys.UI_ERROR_SOCKET_NOT_EMPTY);
        // An index past the last socket gets the same answer as a filled one.
        AssertSet(2, 5, UITextKeys.UI_ERROR_SOCKET_NOT_EMPTY);
        AssertSet(2, 1, UITextKeys.NONE);
        AssertSet(1, -1, UITextKeys.UI_ERROR_NO_EMPTY_SOCKET);
        Assert.Equal(1, Count(ruby));
    }

    /// <summary>
    /// The rows differ only in the name of the armor type, so that name alone decides whether a
    /// ruby for weapons and rings fits.
    /// </summary>
    [Theory]
    [InlineData("Ring", UITextKeys.NONE)]
    [InlineData("Belt", UITextKeys.UI_ERROR_CANNOT_ENHANCE_SOCKET)]
    [InlineData("Chest Plate", UITextKeys.NONE)]
    [InlineData("3", UITextKeys.NONE)]
    public void AnEnhancerSuitsCertainEquipment(string armorType, UITextKeys answer)
    {
        Carry(
            Add(
                new ArmorItem
                {
                    Name = "Piece",
                    maxSocket = 1,
                    armorType = Make<ArmorType>(armorType),
                }
            )
        );
        Carry(ruby);
        AssertSet(0, -1, answer);
    }

    [Fact]
    public void WithoutRoomAnEnhancerStaysAndNothingIsPaid()
    {
        Game.inventorySystem = InventorySystem.LimitSlots;
        // Sword and iron fill both slots. Paying one iron of two leaves the stack where it is, so
        // the returned ruby finds no place and the whole trade is refused before anything is
        // taken.
        Game.baseSlotLimit = 2;
        var blade = Carry(sword);
        blade.sockets = [ruby.DataId];
        Carry(Iron, 2);
        Assert.False(BaseItem.RemoveEnhancerFromNonEquipItem(Hero, 0, 0, true, out var message));
        Assert.Equal((UITextKeys.UI_ERROR_WILL_OVERWHELMING, 1000, 2), (message, Hero.Gold, Count(Iron)));

        Hero.NonEquipItems[1].amount = 1; // now the price makes room
        Assert.True(BaseItem.RemoveEnhancerFromNonEquipItem(Hero, 0, 0, true, out _));
        Assert.Equal((900, "Sword 1, Ruby 1", 0), (Hero.Gold, Inventory, blade.Sockets[0]));
    }

    [Fact]
    public void DestroyingIsCheaper()
    {
        var blade = Carry(sword);
        // The first socket is empty and the second is filled, so removal must go by the index
        // given. Afterwards the list still has two entries, as an emptied socket is set to 0 and
        // not cut out.
        blade.sockets = [0, ruby.DataId];
        Assert.False(BaseItem.RemoveEnhancerFromNonEquipItem(Hero, 0, 0, false, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_NO_ENHANCER, message);
        Assert.True(BaseItem.RemoveEnhancerFromNonEquipItem(Hero, 0, 1, false, out _));
        Assert.Equal((990, "Sword 1"), (Hero.Gold, Inventory));
        Assert.Equal([0, 0], blade.Sockets);
    }

    /// <summary>
    /// Success is expected exactly when the answer is NONE, so the returned bool and the message
    /// are checked against each other.
    /// </summary>
    private void AssertSet(int index, int socketIndex, UITextKeys answer)
    {
        Assert.Equal(
            answer == UITextKeys.NONE,
            BaseItem.EnhanceSocketNonEquipItem(Hero, index, ruby.DataId, socketIndex, out var message)
        );
        Assert.Equal(answer, message);
    }
}
