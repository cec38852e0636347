/*
 * Covers prizes drawn at random, both from a box in the bag and from a Gacha directly. The
 * constructor limits the bag to two slots, so a prize needs a slot that the opened box gives up.
 */
namespace Items;

public class PrizeTests : LivingHeroTest
{
    private readonly GeneralItem gem;

    public PrizeTests()
    {
        gem = Add(new GeneralItem { Name = "Gem", maxStack = 5 });
        (Game.inventorySystem, Game.baseSlotLimit) = (InventorySystem.LimitSlots, 2);
    }

    /// <summary>
    /// Iron fills one slot and the boxes the other. Opening a single box frees its slot for the 3
    /// gems; of two boxes one would remain, so the opening is called off and both are kept.
    /// </summary>
    [Theory]
    [InlineData(1, "Iron 1, Gem 3")]
    [InlineData(2, "Iron 1, Box 2")]
    public void ABoxOpensOnlyIfThePrizeFits(int boxes, string left)
    {
        var box = Add(new GachaItem { Name = "Box", maxStack = 5, randomItems = [Prize(3)] });
        Ann.FillEmptySlots();
        Ann.IncreaseItems(CharacterItem.Create(Iron));
        Ann.IncreaseItems(CharacterItem.Create(box, 1, boxes));
        Step(1, 0.02);
        box.UseItem(Ann, 1, Ann.NonEquipItems[1]);
        Assert.Equal(left, string.Join(", ", Ann.NonEquipItems.Select(entry => $"{entry.GetItem()!.Name} {entry.amount}")));
    }

    [Fact]
    public void OnlyRealPrizesAreDrawn()
    {
        var gacha = Make<Gacha>("Chest");
        Assert.False(gacha.HasPrizes);
        // Only the first entry can be drawn: the others lack an amount, a weight or an item. Fifty
        // draws make a wrong one likely to show.
        gacha.randomItems = [Prize(3), Prize(0), Prize(9) with { randomWeight = 0 }, Prize(9) with { item = null }];
        Assert.All(gacha.GetRandomedItems(50), prize => Assert.Equal((gem, 3), (prize.item, prize.amount)));
    }

    private ItemRandomByWeight Prize(int amount) => new() { item = gem, minAmount = amount, maxAmount = amount, randomWeight = 1 };
}
