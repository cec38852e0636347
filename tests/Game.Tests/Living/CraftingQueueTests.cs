/*
 * Follows orders through Ann's crafting queue: Order appends one by a server call, and stepping
 * the world works it off. The constructor registers a formula that turns one iron into nails in
 * two seconds and gives her four iron. Iron is taken when a unit is done and not when it is
 * ordered, which most of the expected counts rest on.
 */
namespace Living;

/// <summary>Ann makes nails of iron, one every two seconds, and somebody else has other ideas.</summary>
public class CraftingQueueTests : VillageTest
{
    private readonly GeneralItem iron;
    private readonly GeneralItem nails;
    private readonly ItemCraftFormula nailMaking;

    public CraftingQueueTests()
    {
        iron = Add(new GeneralItem { Name = "Iron", maxStack = 100 });
        nails = Add(new GeneralItem { Name = "Nails", maxStack = 100 });
        // Source 0 is what can be made by hand, without a workbench.
        nailMaking = MakeFormula("Nail making", 0);
        Ann.IncreaseItems(CharacterItem.Create(iron, 1, 4));
    }

    [Fact]
    public void OrdersAreWorkedOffOneUnitAfterTheOther()
    {
        Order(2);
        Order(1);
        Assert.Equal((0, 2), (Nails, Ann.Crafting.QueueItems.Count));
        Step(15, 0.1);
        // After 1.5 seconds nothing is made yet. Rounding accepts a remainder above 0.5 and below
        // 1.5, so small differences in timing don't matter.
        Assert.Equal((0, 1f), (Nails, MathF.Round(Ann.Crafting.QueueItems[0].craftRemainsDuration)));
        Step(10, 0.1);
        // At 2.5 seconds the first order has dropped from two units to one. At 4.6 it is gone, and
        // at 6.8 the second is done as well, which leaves one of the four iron.
        Assert.Equal((1, 1), (Nails, Ann.Crafting.QueueItems[0].amount));
        Step(21, 0.1);
        Assert.Equal((2, 1), (Nails, Ann.Crafting.QueueItems.Count));
        Step(22, 0.1);
        Assert.Equal((3, 1, 0), (Nails, Ann.CountNonEquipItems(iron.DataId), Ann.Crafting.QueueItems.Count));
    }

    [Fact]
    public void AnOrderIsCancelledOrChangedByWhoGaveItAndCostsNothingUntilItsDone()
    {
        Order(1);
        Order(1);
        // The first argument says who is asking. With an id other than Ann's neither call has an
        // effect, so both orders remain.
        Ann.Crafting.ChangeCraftingQueueItem(Ann.ObjectId + 1, 0, 0);
        Ann.Crafting.CancelCraftingQueueItem(Ann.ObjectId + 1, 0);
        Assert.Equal(2, Ann.Crafting.QueueItems.Count);
        Step(15, 0.1);
        Assert.True(Ann.CallServerCancelCraftingQueueItem(Ann.ObjectId, 0));
        // Cancelling has moved the second order up to index 0, so this changes that one from one
        // unit to three.
        Assert.True(Ann.CallServerChangeCraftingQueueItem(Ann.ObjectId, 0, 3));
        Assert.Equal(3, Assert.Single(Ann.Crafting.QueueItems).amount);
        // A negative amount must not produce anything: three seconds later there are no nails, and
        // all four iron are still there because the cancelled order had not paid either.
        Ann.CallServerChangeCraftingQueueItem(Ann.ObjectId, 0, -1);
        Step(30, 0.1);
        Assert.Equal((0, 4), (Nails, Ann.CountNonEquipItems(iron.DataId)));
    }

    [Fact]
    public void WhatCantBeMadeAnyMoreIsGivenUp()
    {
        Order(1);
        // The order was valid when it was given, so the queue has to check the material again
        // while it runs. Death empties it in the same way below.
        Ann.DecreaseItems(iron.DataId, 4);
        Step(1, 0.1);
        Assert.Empty(Ann.Crafting.QueueItems);

        Ann.IncreaseItems(CharacterItem.Create(iron));
        Order(1);
        Ann.CurrentHp = 0;
        Step(1, 0.1);
        Assert.Empty(Ann.Crafting.QueueItems);
    }

    [Fact]
    public void WaitingCostsNoMemory()
    {
        Order(1);
        // The order is under way before the measurement, so that what starting it allocates isn't
        // counted.
        Step(2, 0.1);
        // The counter covers only this thread, which is why UpdateQueue is called directly here.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 9; i++)
            Ann.Crafting.UpdateQueue();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    public void NobodyOrdersAnImpossibleAmount(int amount)
    {
        Order(amount);
        Assert.Empty(Ann.Crafting.QueueItems);
    }

    [Fact]
    public void HandsMakeOnlyWhatTakesNoWorkbenchAndOnlySoMuch()
    {
        // Three orders are refused: a formula that belongs to source 77, an id that no formula
        // has, and a crafter id of 9999 that isn't Ann's.
        Ann.CallServerAppendCraftingQueueItem(Ann.ObjectId, MakeFormula("Anchor making", 77).DataId, 1);
        Ann.CallServerAppendCraftingQueueItem(Ann.ObjectId, 12345, 1);
        Assert.False(Ann.CallServerAppendCraftingQueueItem(9999, nailMaking.DataId, 1));
        Assert.Empty(Ann.Crafting.QueueItems);
        for (var i = 0; i < 9; i++)
            Order(1);
        // Nine orders are given, and the queue takes five.
        Assert.Equal(5, Ann.Crafting.QueueItems.Count);
    }

    private int Nails => Ann.CountNonEquipItems(nails.DataId);

    /// <summary>
    /// The answer of the server is dropped, so the tests look at the queue to see whether an order
    /// was accepted.
    /// </summary>
    private void Order(int amount) => Ann.CallServerAppendCraftingQueueItem(Ann.ObjectId, nailMaking.DataId, amount);

    /// <summary>
    /// Each formula needs one iron for its nails and two seconds. Only the source differs, and it
    /// decides where the formula may be used.
    /// </summary>
    private ItemCraftFormula MakeFormula(string name, int source)
    {
        var formula = Make<ItemCraftFormula>(name);
        formula.craftDuration = 2;
        formula.SetItemCraft(new() { craftingItem = nails, requireItems = [new() { item = iron, amount = 1 }] });
        GameInstance.AddItemCraftFormulas(source, [formula]);
        return formula;
    }
}
