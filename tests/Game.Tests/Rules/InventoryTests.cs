/*
 * Exercises the slot list behind inventories and storages: adding, taking, moving, merging and
 * dismantling entries, and judging whether more would fit. Most tests write a list as text, let
 * Fill turn it into entries, call one operation on list or Hero, and compare the text that Tell
 * reads back. Items have to be registered before Fill can find them by name; Add in the
 * constructor does so for the knife. Carry and Inventory play the same parts for what Hero holds.
 */
namespace Rules;

/// <summary>Iron comes in stacks of 10. "-" is an empty slot.</summary>
public class InventoryTests : Items.ItemTest
{
    /// <summary>
    /// xUnit builds a new instance for each case, so the list starts empty although Fill only
    /// appends.
    /// </summary>
    private readonly List<CharacterItem> list = [];
    /// <summary>
    /// With a maxStack of 1, the knife takes up a slot that iron can't share.
    /// </summary>
    private readonly WeaponItem knife;

    public InventoryTests() => knife = Add(new WeaponItem { Name = "Knife", maxStack = 1 });

    /// <summary>
    /// Adding 8 to "Iron 7, -, Iron 10" puts 3 on the first stack and the other 5 into the empty
    /// slot. A stack already above its limit, such as Iron 12, is neither topped up nor cut down.
    /// </summary>
    [Theory]
    [InlineData("Iron 7, -, Iron 10", 8, "Iron 10, Iron 5, Iron 10")]
    [InlineData("-, -", 25, "Iron 10, Iron 10, Iron 5")]
    [InlineData("Iron 12, -", 3, "Iron 12, Iron 3")]
    [InlineData("", 3, "Iron 3")]
    public void StacksAreToppedUpFirst(string before, int added, string after)
    {
        Fill(before);
        Assert.True(list.IncreaseItems(CharacterItem.Create(Iron, 1, added)));
        Assert.Equal(after, Tell());
        // Stacks split off from one added entry must not share its id.
        Assert.Distinct(list.Select(entry => entry.id));
    }

    /// <summary>
    /// Taking 15 empties the later stack of 10 and leaves 5 in the earlier one. Asking for 30 of 20
    /// returns false, yet the 20 are gone; a negative amount returns false and changes nothing.
    /// </summary>
    [Theory]
    [InlineData("Iron 10, Iron 10, Knife 1", 15, true, true, "Iron 5, -, Knife 1")]
    [InlineData("Iron 10, Knife 1, Iron 10", 15, false, true, "Iron 5, Knife 1")]
    [InlineData("Iron 10, Iron 10", 30, false, false, "")]
    [InlineData("Iron 10", 0, false, true, "Iron 10")]
    [InlineData("Iron 10", -5, false, false, "Iron 10")]
    public void TheLastGoFirst(string before, int taken, bool hasSlots, bool isEnough, string after)
    {
        Fill(before);
        Assert.Equal(isEnough, list.DecreaseItems(Iron.DataId, taken, hasSlots, out _));
        Assert.Equal(after, Tell());
    }

    /// <summary>
    /// The container takes over index 0 from the drunk water instead of being appended after the
    /// iron, with or without fixed slots.
    /// </summary>
    [Theory]
    [InlineData(true, "Bottle 1, Iron 1")]
    [InlineData(false, "Bottle 1, Iron 1")]
    public void ABottleStaysWhereItWasDrunk(bool hasSlots, string after)
    {
        Add(new GeneralItem { Name = "Bottle" });
        Add(new LiquidWithContainerItem { Name = "Water", ContainerItemId = "Bottle" });
        Fill("Water 1, Iron 1");
        Assert.True(list.DecreaseItemsByIndex(0, 1, hasSlots, false));
        Assert.Equal(after, Tell());
    }

    [Fact]
    public void ABottleGoesWithItsWater()
    {
        Add(new GeneralItem { Name = "Bottle" });
        Carry(Add(new LiquidWithContainerItem { Name = "Water", ContainerItemId = "Bottle" }));
        var id = new StorageId { storageType = StorageType.Player };
        Assert.True(Hero.MoveItemToStorage(id, false, 0, false, 0, list, -1, InventoryType.NonEquipItems, 0, 1, 0, out _, out _));
        // Moving isn't drinking: no bottle may stay behind on either side.
        Assert.Equal(("", "Water 1"), (Inventory, Tell()));
        Assert.True(Hero.MoveItemFromStorage(id, false, 0, list, 0, 1, InventoryType.NonEquipItems, -1, 0, out _));
        Assert.Equal(("Water 1", ""), (Inventory, Tell()));
    }

    /// <summary>
    /// Iron 7 has room for 3 and the free slot for 10, so 13 fit and 14 don't. Slots the list
    /// doesn't have yet count too: one knife out of three slots leaves room for 20.
    /// </summary>
    [Theory]
    [InlineData("Iron 7, Knife 1, -", 13, false)]
    [InlineData("Iron 7, Knife 1, -", 14, true)]
    [InlineData("Iron 12, Knife 1, Knife 1", 1, true)]
    [InlineData("Knife 1", 20, false)]
    [InlineData("Knife 1", 21, true)]
    [InlineData("Knife 1, Knife 1, Knife 1", 0, false)]
    public void ThreeSlotsHoldSoMuch(string before, int added, bool isTooMuch)
    {
        Fill(before);
        Assert.Equal(isTooMuch, list.IncreasingItemsWillOverwhelming(Iron.DataId, added, false, 0, 0, true, 3));
        // Here weight is the only limit. A load equal to the limit of 5 passes, 5.01 doesn't, and
        // adding nothing passes even then.
        Assert.False(list.IncreasingItemsWillOverwhelming(Iron.DataId, added, true, 5, 5, false, 0));
        Assert.Equal(added > 0, list.IncreasingItemsWillOverwhelming(Iron.DataId, added, true, 5, 5.01f, false, 0));
    }

    /// <summary>
    /// Without slots, empty entries and those with amount 0 are dropped. With slots, the list is
    /// padded or loses empty entries to reach the count, but real items stay even when they
    /// outnumber the slots.
    /// </summary>
    [Theory]
    [InlineData("Knife 1, -, Iron 0", false, 4, "Knife 1")]
    [InlineData("Knife 1, -", true, 4, "Knife 1, -, -, -")]
    [InlineData("Knife 1, -, Iron 2, -", true, 2, "Knife 1, Iron 2")]
    [InlineData("Knife 1, Iron 2, Iron 3", true, 2, "Knife 1, Iron 2, Iron 3")]
    public void ListsAreTidied(string before, bool hasSlots, int slots, string after)
    {
        Fill(before);
        list.FillEmptySlots(hasSlots, slots);
        Assert.Equal(after, Tell());
        Assert.DoesNotContain(CharacterItem.Empty, list);
    }

    /// <summary>
    /// Slot 0 is dropped onto slot 1: 7 and 6 fill the target to 10 and leave 3 behind, while 4 and
    /// 6 use up the source. Different items trade places.
    /// </summary>
    [Theory]
    [InlineData("Iron 7, Iron 6", "Iron 3, Iron 10")]
    [InlineData("Iron 4, Iron 6", "Iron 10")]
    [InlineData("Iron 10, Iron 3", "Iron 3, Iron 10")]
    [InlineData("Knife 1, Iron 3", "Iron 3, Knife 1")]
    public void SlotsAreMergedOrSwapped(string before, string after)
    {
        Fill(before);
        Hero.NonEquipItems = list;
        Assert.True(Hero.SwapOrMergeItem(0, 1, out _));
        Assert.Equal(after, Inventory);
        Assert.False(Hero.SwapOrMergeItem(0, 9, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_ITEM_INDEX, message);
    }

    [Fact]
    public void TakingApartIsTriedOnACopy()
    {
        knife.dismantleReturnItems = [Of(Iron, 3)];
        knife.dismantleReturnGold = 7;
        Carry(knife);
        Carry(Iron, 9);
        var copy = Hero.NonEquipItems.ToList();
        Assert.True(Hero.VerifyDismantleItem(0, 1, copy, out _, out var gold, out var items, out _));
        Assert.Equal((7, 3, "Knife 1, Iron 9"), (gold, Assert.Single(items).amount, Inventory));
        // The copy lost the knife and gained 3 iron: 9 became 10, and 2 began a new stack.
        Assert.Equal([10, 2], copy.Select(entry => entry.amount));
        // The index is looked up in Hero's own inventory, where slot 0 is still the single knife;
        // the copy begins with iron by now.
        Assert.False(Hero.VerifyDismantleItem(0, 2, copy, out var message, out _, out _, out _));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, message);
        Assert.False(Hero.VerifyDismantleItem(1, 1, copy, out message, out _, out _, out _));
        Assert.Equal(UITextKeys.UI_ERROR_INVALID_ITEM_DATA, message);
    }

    /// <summary>
    /// An empty text adds nothing. Names must be one word and belong to exactly one registered
    /// item, or Single throws.
    /// </summary>
    private void Fill(string entries)
    {
        foreach (var entry in entries.Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            var words = entry.Split(' ');
            list.Add(
                entry == "-"
                    ? CharacterItem.Empty
                    : CharacterItem.Create(GameInstance.Items.Values.Single(item => item.Name == words[0]), 1, int.Parse(words[1]))
            );
        }
    }

    private string Tell() => string.Join(", ", list.Select(entry => entry.IsEmptySlot() ? "-" : $"{entry.GetItem()!.Name} {entry.amount}"));
}
