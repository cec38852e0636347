/*
 * Covers the two services that depend on an item's state: repairing by wear and reforging by
 * level. Repairs use either the prices in the sword's refine table or, at stations, the list given
 * to ItemRepairManager. Reforging replaces the carried entry with a new one of the successor item.
 */
namespace Items;

public class RepairAndReforgeTests : ItemTest
{
    private readonly ItemRefine table = Make<ItemRefine>("Normal");
    private readonly WeaponItem sword;

    public RepairAndReforgeTests() =>
        sword = Add(
            new WeaponItem
            {
                Name = "Sword",
                maxDurability = 100,
                itemRefine = table,
            }
        );

    /// <summary>
    /// The price is that of the lowest rate that the durability doesn't exceed: 50 of 100 still
    /// falls under 0.5, 51 under 0.9. Above all rates, as at 95, the price of the highest applies.
    /// </summary>
    [Theory]
    [InlineData(10, 300)]
    [InlineData(50, 300)]
    [InlineData(51, 100)]
    [InlineData(95, 100)]
    public void WearDecidesThePrice(float durability, int price)
    {
        table.repairPrices = [new(0.9f, null, null, 100), new(0.5f, null, null, 300)];
        var blade = Carry(sword);
        blade.durability = durability;
        Assert.True(BaseItem.RepairNonEquipItem(Hero, 0, out var message));
        Assert.Equal((UITextKeys.UI_REPAIR_SUCCESS, 100, 1000 - price), (message, blade.durability, Hero.Gold));
        Assert.Equal(0.9f, table.repairPrices[0].DurabilityRate); // it's everybody's table
        // The sword is whole again, so a second repair is refused.
        Assert.False(BaseItem.RepairNonEquipItem(Hero, 0, out message));
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_REPAIR, message);
    }

    [Fact]
    public void OnlyWornOutItemsOfHigherTiersAreRepairedAtStations()
    {
        var manager = new ItemRepairManager();
        // Both entries are for tier 2, but only the first has a price. That one counts, as 49 cash
        // are not enough.
        manager.Init([new() { tier = 2, cash = 50 }, new() { tier = 2 }]);
        sword.tier = 2;
        Hero.UserCash = 50;
        var blade = Carry(sword);
        // The limit is a durability of 10 out of 100, inclusive: 10.5 is not worn enough.
        Assert.Equal((false, true, false), (Check(10.5f), Check(10), Check(10, cash: 49)));
        sword.tier = 1;
        // Worn out and with cash in hand, an item of tier 1 is still refused.
        Assert.False(Check(10));

        bool Check(float durability, int cash = 50)
        {
            Hero.UserCash = cash;
            blade.durability = durability;
            return manager.CanQuickRepair(Hero, blade);
        }
    }

    /// <summary>
    /// The level needed depends on the successor's name: Glory is refused at level 10 and allowed
    /// at 11, while Honor Blade is allowed at level 1.
    /// </summary>
    [Theory]
    [InlineData(10, "Glory", false)]
    [InlineData(11, "Glory", true)]
    [InlineData(1, "Honor Blade", true)]
    public void AnItemIsReforgedFromACertainLevelOn(int level, string successor, bool isReforged)
    {
        sword.reforgedItem = Add(new WeaponItem { Name = successor });
        sword.reforgeRequirement = new() { Name = "Price", reforge = new([Of(Iron, 2)], null, 400) };
        var blade = Carry(sword, level: level);
        blade.sockets = [7, 0];
        Carry(Iron, 3);
        Assert.Equal(isReforged, BaseItem.ReforgeNonEquipItem(Hero, 0, out var message));
        if (!isReforged)
        {
            Assert.Equal((UITextKeys.UI_ERROR_ITEM_NOT_FOUND, "Sword 1, Iron 3"), (message, Inventory));
            return;
        }
        var made = Hero.NonEquipItems.Single(entry => entry.GetItem() == sword.reforgedItem);
        // The new item starts at level 1 whatever the old one had. The price leaves 1000 - 400 =
        // 600 gold and 3 - 2 = 1 Iron.
        Assert.Equal((1, 600, 1), (made.level, Hero.Gold, Count(Iron)));
        // Sockets pass to the new item, the empty one included.
        Assert.Equal([7, 0], made.Sockets);
        Assert.DoesNotContain(blade, Hero.NonEquipItems);
    }
}
