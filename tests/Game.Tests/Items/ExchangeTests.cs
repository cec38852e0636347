/*
 * Checks the exchange that plans what a character gives and gets before anything changes. Take and
 * TakeWhole reserve entries, Give adds what comes in, HasRoom judges the result, and only Apply
 * touches the inventory and the storage.
 */
namespace Items;

public class ExchangeTests : ItemTest
{
    [Fact]
    public void WhatIsPlannedOnceDoesNotPayTwice()
    {
        Carry(Iron, 3);
        var exchange = new ItemExchange(Hero);
        Assert.True(exchange.Take(Iron.DataId, 2, ItemReach.Carried));
        // Only one of the three is still free, so this fails, and it reserves nothing: the next
        // line can have that one.
        Assert.False(exchange.Take(Iron.DataId, 2, ItemReach.Carried));
        Assert.True(exchange.Take(Iron.DataId, 1, ItemReach.Carried));
        Assert.Equal(3, Count(Iron));
        exchange.Apply();
        Assert.Equal(0, Count(Iron));
    }

    [Fact]
    public void EntriesAreFoundWhereverTheyHaveMoved()
    {
        var gem = Add(new GeneralItem { Name = "Gem" });
        Carry(Iron, 2);
        Carry(gem);
        Carry(Iron, 4);
        Store(Iron, 5);
        var exchange = new ItemExchange(Hero);
        // The carried 2 and 4 go first, then 2 of the 5 in storage, which leaves 3 there.
        Assert.True(exchange.Take(Iron.DataId, 8, ItemReach.Reachable));
        Assert.True(exchange.Take(gem.DataId, 1, ItemReach.Carried));
        exchange.Give(CharacterItem.Create(gem, 1, 2));
        exchange.Apply();
        // The old gem is gone, and the two new ones lie apart because a Gem doesn't stack.
        Assert.Equal("Gem 1, Gem 1", Inventory);
        Assert.Equal(3, Hero.StorageItems.Single(entry => entry.NotEmptySlot()).amount);
    }

    [Fact]
    public void RoomIsWhatTheTakingsLeave()
    {
        Game.inventorySystem = InventorySystem.LimitSlots;
        Game.baseSlotLimit = 2;
        var bottle = Add(new LiquidContainerItem { Name = "Bottle", maxStack = 5 });
        var water = Add(
            new WaterWithContainerItem
            {
                Name = "Water",
                ContainerItemId = "Bottle",
                LiquidType = LiquidType.Water,
                maxStack = 5,
            }
        );
        Carry(Iron, 10);
        Carry(water, 2);
        // Both slots are full, so the Gem needs one to be emptied. Nine Iron leave one behind, and
        // ten free the slot. Water that is used up leaves its bottle in the slot, while TakeWhole
        // takes the bottle along.
        Assert.False(WouldFit(exchange => exchange.Take(Iron.DataId, 9, ItemReach.Carried)));
        Assert.True(WouldFit(exchange => exchange.Take(Iron.DataId, 10, ItemReach.Carried)));
        Assert.False(WouldFit(exchange => exchange.Take(water.DataId, 2, ItemReach.Carried)));
        Assert.True(
            WouldFit(exchange => exchange.TakeWhole(entry => entry.dataId == water.DataId, ItemReach.Carried) is not null)
        );
        // WouldFit never applies its plan, so every attempt above started from the same inventory.
        Assert.Equal("Iron 10, Water 2", Inventory);

        bool WouldFit(Func<ItemExchange, bool> take)
        {
            var exchange = new ItemExchange(Hero);
            Assert.True(take(exchange));
            exchange.Give(CharacterItem.Create(Add(new GeneralItem { Name = "Gem" })));
            return exchange.HasRoom();
        }
    }

    [Fact]
    public void AnEmptiedBottleComesBack()
    {
        var bottle = Add(new LiquidContainerItem { Name = "Bottle", maxStack = 5 });
        var water = Add(
            new WaterWithContainerItem
            {
                Name = "Water",
                ContainerItemId = "Bottle",
                LiquidType = LiquidType.Water,
                maxStack = 5,
            }
        );
        Carry(water, 2);
        var exchange = new ItemExchange(Hero);
        exchange.Take(water.DataId, 2, ItemReach.Carried);
        exchange.Apply();
        // One bottle for the whole entry, not one for each of the two units of water.
        Assert.Equal("Bottle 1", Inventory);
    }
}
