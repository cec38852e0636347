/// <summary>
/// Checks how a bag splits, fills, uses up and removes stacks, and how a workshop pays for crafting
/// out of such a bag. Bag.With prepares a bag with a stack capacity and some wood; a test then
/// makes its changes and compares the amounts stack by stack. Adding may divide an amount into
/// several stacks, whereas using and crafting either take the full amount or change nothing.
/// </summary>
public class ItemTests : EngineTest
{
    [Theory]
    [InlineData(10, new[] { 10, 4 }, 8, true, new[] { 10, 10, 2 })]
    [InlineData(10, new int[0], 25, false, new[] { 10, 10, 5 })]
    [InlineData(10, new int[0], 25, true, new[] { 10, 10, 5 })]
    [InlineData(10, new[] { 9 }, 25, false, new[] { 9, 10, 10, 5 })]
    [InlineData(0, new int[0], 3, false, new[] { 1, 1, 1 })]
    public void StacksAreAddedInParts(int capacity, int[] before, int amount, bool fillsUp, int[] after)
    {
        var bag = Bag.With(capacity, true, before);
        // With filling up, 8 added to 10 and 4 puts 6 into the open stack and leaves 2 for a new
        // one. Without it a stack of 9 stays as it is. A capacity of 0 works like 1, so 3 become
        // three stacks.
        bag.Add(new Stack { id = "new", masterId = "wood", amount = amount }, fillsUp);
        Assert.Equal(after, bag.Amounts());
        // The remainder at the end carries the id of the stack that was added.
        Assert.Equal("new", bag.GetItemsData()[^1].id);
        Assert.Equal(after.Length, bag.CountOfType(1));
    }

    [Theory]
    [InlineData(new[] { 9 }, 7, new[] { 10, 6 })]
    [InlineData(new int[0], 11, new[] { 10, 1 })]
    [InlineData(new[] { 9 }, -7, new[] { 9 })]
    public void UnitsAreAdded(int[] before, int amount, int[] after)
    {
        var bag = Bag.With(10, true, before);
        // Open stacks are topped up first: 9 and 7 become 10 and 6. A negative amount changes
        // nothing.
        bag.AddAmount("wood", amount);
        Assert.Equal(after, bag.Amounts());
    }

    [Theory]
    [InlineData(true, new[] { 5, 3, 4 }, 7, 1, true, new[] { 1, 4 })]
    [InlineData(true, new[] { 2, 2, 5 }, 6, 2, true, new[] { 1, 2 })]
    [InlineData(true, new[] { 2, 2 }, 4, 0, true, new int[0])]
    [InlineData(true, new[] { 2, 2 }, 5, 0, false, new[] { 2, 2 })]
    [InlineData(true, new[] { 2, 2 }, 1, 2, false, new[] { 2, 2 })]
    [InlineData(true, new[] { 2, 2 }, -5, 0, false, new[] { 2, 2 })]
    [InlineData(false, new[] { 2, 2 }, 1, 1, true, new[] { 2, 2 })]
    public void UsingTakesFromTheChosenStackFirst(bool consumable, int[] before, int amount, int index, bool succeeds, int[] after)
    {
        var bag = Bag.With(10, consumable, before);
        // Taking 7 from 5, 3, 4 at index 1 empties the 3 and takes the other 4 from the first
        // stack, leaving 1 and 4. An index past the end, a negative amount or more than the total
        // is refused.
        Assert.Equal(succeeds, bag.TryUse("wood", amount, index));
        Assert.Equal(after, bag.Amounts());
        // Things that are not consumable keep their amount and are marked as in use instead.
        Assert.Equal(!consumable, bag.GetItemsData().Any(stack => stack.isUsing));
    }

    [Fact]
    public void KindsLeaveOthersOfTheirTypeAlone()
    {
        var bag = Bag.With(10, true, 1, 2);
        bag.AddAmount("stone", 5);
        bag.Remove("wood", "0");
        // Amounts shows the wood stacks only; the 5 stones are still in the bag.
        Assert.Equal([2], bag.Amounts());
        bag.RemoveAll("wood");
        Assert.Equal((0, 5, 1), (bag.GetTotalAmount("wood"), bag.GetTotalAmount("stone"), bag.CountOfType(1)));
        // The unsigned number selects the overload that removes by type, which takes the stone as
        // well.
        bag.RemoveAll(1u);
        Assert.Empty(bag.GetItemsData());
    }

    [Theory]
    [InlineData(2, 1, true, 1, 1, "plank 4")]
    [InlineData(2, 0, true, 1, 1, "")]
    [InlineData(3, 3, false, 5, 3, "")]
    [InlineData(0, 9, false, 5, 3, "")]
    [InlineData(int.MaxValue, 1, false, 5, 3, "")]
    public void CraftingTakesAllIngredientsOrNone(int tries, int successes, bool succeeds, int wood, int stone, string products)
    {
        var bag = Bag.With(10, true, 5);
        bag.AddAmount("stone", 3);
        var told = new List<string>();
        var workshop = new Workshop { OnReceiveReward = (id, amount) => told.Add($"{id} {amount}") };
        // Wood is listed twice, so one try costs 2 wood and 1 stone. Two tries leave 1 of each,
        // while three would need 6 wood and are refused, although the stone, listed first, would
        // suffice.
        var plank = new BaseBlueprintData
        {
            id = 7,
            craftId = "plank",
            mashes = [new() { masterId = "stone", amount = 1 }, new() { masterId = "wood", amount = 1 }, new() { masterId = "wood", amount = 1 }],
            products = [new() { masterId = "plank", amount = 4 }],
        };
        workshop.Init([plank], bag);
        // Tries set the cost and successes the reward: two tries with no success still use up the
        // ingredients. With int.MaxValue tries, twice that number no longer fits an int, and the
        // call must still be refused.
        Assert.Equal(succeeds, workshop.TryCraft("plank", tries, successes));
        Assert.Equal((wood, stone), (bag.GetTotalAmount("wood"), bag.GetTotalAmount("stone")));
        Assert.Equal(products, string.Join(", ", told));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void WhatCannotBeTakenCostsNothing(int stones)
    {
        var bag = Bag.With(10, true, 5);
        var recipe = new BaseBlueprintData { mashes = [new() { masterId = "wood", amount = 2 }, new() { masterId = "stone", amount = stones }] };
        var workshop = new Workshop();
        workshop.Init([recipe], bag);
        // The wood comes first and would suffice, so the 5 left over show that the bad stone
        // amount is found before anything is taken.
        Assert.False(workshop.TryCraft(recipe, 1, 1));
        Assert.Equal(5, bag.GetTotalAmount("wood"));
    }

    /// <summary>
    /// Only fixes the type arguments; the crafting itself is inherited.
    /// </summary>
    private sealed class Workshop : BaseCraftManager<BaseBlueprintData, Bag, Kind, Stack>;
}
