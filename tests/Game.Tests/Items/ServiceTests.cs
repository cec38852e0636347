/*
 * Sends requests to the hero's item services and compares the answer, the gold and the bag
 * afterwards. The constructor switches the services on and fills the bag, whose order gives the
 * indexes 0 to 3 used throughout. Most tests are tables of requests that end in Expect. A refused
 * request must leave everything as it was, which is why the expected gold and contents default to
 * the starting state.
 */
namespace Items;

/// <summary>What smiths and merchants answer, and what it does to a bag with a sword, iron, a heirloom and a ruby.</summary>
public class ServiceTests : ItemTest
{
    /// <summary>
    /// The bag as the constructor leaves it, in index order. It must be kept in step with the Carry
    /// calls there.
    /// </summary>
    private const string Everything = "Sword 1, Iron 8, Heirloom 1, Ruby 1";
    private readonly WeaponItem sword;
    private readonly SocketEnhancerItem ruby;

    public ServiceTests()
    {
        Game.offersItemServices = true;
        // Taking an enhancer out costs 100 gold, and the enhancer is given back.
        Game.enhancerRemoval = new(true, null, null, 100);
        var table = Make<ItemRefine>("Normal");
        table.levels = [new(1, [Of(Iron, 2)], null, 100, 0, false, null)];
        table.repairPrices = [new(1, [Of(Iron, 3)], null, 300)];
        ruby = Add(new SocketEnhancerItem { Name = "Ruby", allowedItemTypes = [EquipType.Weapon] });
        // The prices are set against the 8 Iron in the bag: refining takes 2, a repair 3 and
        // reforging all 8. The successor's name matters too: Honor is granted to a sword of level
        // 1, whereas RepairAndReforgeTests sees Glory refused at level 10.
        sword = Add(
            new WeaponItem
            {
                Name = "Sword",
                maxDurability = 100,
                maxSocket = 1,
                itemRefine = table,
                sellPrice = 70,
                dismantleReturnGold = 5,
                dismantleReturnItems = [Of(Iron, 4)],
                reforgedItem = Add(new WeaponItem { Name = "Honor" }),
                reforgeRequirement = new() { Name = "Price", reforge = new([Of(Iron, 8)], null, 400) },
            }
        );
        Iron.sellPrice = 3;
        // Half worn, so that there is something to repair.
        Carry(sword).durability = 50;
        Carry(Iron, 8);
        Carry(Add(new GeneralItem { Name = "Heirloom", restrictSelling = true }));
        Carry(ruby);
    }

    [Fact]
    public void AServerWithoutServicesRefusesAllOfThem()
    {
        // The requests below are made with the services off, and the answer must be the same for
        // all, whatever else could be said about the item.
        Game.offersItemServices = false;
        Assert.False(Hero.SellItem(0, 1, out var selling));
        Assert.False(Hero.SellItems([0], out var sellingMany));
        Assert.False(Hero.DismantleItem(0, 1, out var dismantling));
        Assert.False(Hero.DismantleItems([0], out var dismantlingMany));
        Assert.False(Hero.RefineItem(InventoryType.NonEquipItems, 0, [], out var refining));
        Assert.False(Hero.ReforgeItem(InventoryType.NonEquipItems, 0, out var reforging));
        Assert.False(Hero.RepairItem(InventoryType.NonEquipItems, 0, out var repairing));
        Assert.False(Hero.RepairEquipItems(out var repairingAll));
        Assert.False(Hero.EnhanceSocketItem(InventoryType.NonEquipItems, 0, ruby.DataId, 0, out var setting));
        Assert.False(Hero.RemoveEnhancerFromItem(InventoryType.NonEquipItems, 0, 0, out var removing));
        Assert.False(Hero.DestroyEnhancerFromItem(InventoryType.NonEquipItems, 0, 0, out var destroying));
        UITextKeys[] answers =
        [
            selling, sellingMany, dismantling, dismantlingMany, refining, reforging, repairing, repairingAll, setting, removing, destroying,
        ];
        Assert.All(answers, answer => Assert.Equal(UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE, answer));
        Assert.Equal((Everything, 1000), (Inventory, Hero.Gold));
    }

    /// <summary>
    /// Five Iron at 3 each bring 15 gold. More than is held and a negative amount are refused
    /// alike, and index 4 is the first one past the end.
    /// </summary>
    [Theory]
    [InlineData(1, 5, UITextKeys.NONE, 1015, "Sword 1, Iron 3, Heirloom 1, Ruby 1")]
    [InlineData(0, 1, UITextKeys.NONE, 1070, "Iron 8, Heirloom 1, Ruby 1")]
    [InlineData(1, 9, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS)]
    [InlineData(1, -5, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS)]
    [InlineData(2, 1, UITextKeys.UI_ERROR_ITEM_SELLING_RESTRICTED)]
    [InlineData(4, 1, UITextKeys.UI_ERROR_INVALID_ITEM_INDEX)]
    [InlineData(-1, 1, UITextKeys.UI_ERROR_INVALID_ITEM_INDEX)]
    public void Selling(int index, int amount, UITextKeys answer, int gold = 1000, string left = Everything) =>
        Expect(Hero.SellItem(index, amount, out var message), message, answer, gold, left);

    /// <summary>
    /// A repeated index counts once, and whole stacks are sold: 70 + 8 * 3 = 94. One bad index
    /// stops the entire sale, so the sword at index 0 stays too.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 1, 0, 1 }, UITextKeys.NONE, 1094, "Heirloom 1, Ruby 1")]
    [InlineData(new[] { 0, 2 }, UITextKeys.UI_ERROR_ITEM_SELLING_RESTRICTED)]
    [InlineData(new[] { 0, 99 }, UITextKeys.UI_ERROR_INVALID_ITEM_INDEX)]
    [InlineData(new int[0], UITextKeys.UI_ERROR_INVALID_ITEM_INDEX)]
    public void SellingMany(int[] indexes, UITextKeys answer, int gold = 1000, string left = Everything) =>
        Expect(Hero.SellItems(indexes, out var message), message, answer, gold, left);

    /// <summary>
    /// The 4 Iron returned first fill the stack of 8 up to its limit of 10, and the other 2 start a
    /// new entry at the end. Iron itself can't be dismantled, and naming it along with the sword
    /// keeps both.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0 }, UITextKeys.NONE, 1005, "Iron 10, Heirloom 1, Ruby 1, Iron 2")]
    [InlineData(new[] { 0, 0, 0 }, UITextKeys.NONE, 1005, "Iron 10, Heirloom 1, Ruby 1, Iron 2")]
    [InlineData(new[] { 0, 1 }, UITextKeys.UI_ERROR_INVALID_ITEM_DATA)]
    [InlineData(new[] { -1 }, UITextKeys.UI_ERROR_INVALID_ITEM_INDEX)]
    public void Dismantling(int[] indexes, UITextKeys answer, int gold = 1000, string left = Everything) =>
        Expect(Hero.DismantleItems(indexes, out var message), message, answer, gold, left);

    /// <summary>
    /// EquipItems is a place that can be searched but is empty, so the item isn't found.
    /// StorageItems is no place for refining at all and gets a different answer.
    /// </summary>
    [Theory]
    [InlineData(InventoryType.NonEquipItems, 0, UITextKeys.UI_REFINE_SUCCESS, 900, "Sword 1, Iron 6, Heirloom 1, Ruby 1")]
    [InlineData(InventoryType.NonEquipItems, 1, UITextKeys.UI_ERROR_ITEM_NOT_EQUIPMENT)]
    [InlineData(InventoryType.NonEquipItems, 99, UITextKeys.UI_ERROR_ITEM_NOT_FOUND)]
    [InlineData(InventoryType.EquipItems, 0, UITextKeys.UI_ERROR_ITEM_NOT_FOUND)]
    [InlineData(InventoryType.StorageItems, 0, UITextKeys.UI_ERROR_INVALID_ITEM_DATA)]
    public void Refining(InventoryType place, int index, UITextKeys answer, int gold = 1000, string left = Everything) =>
        Expect(Hero.RefineItem(place, index, [], out var message), message, answer, gold, left);

    /// <summary>
    /// The sword and all 8 Iron are gone, and Honor is added at the end instead of taking the
    /// sword's index. Iron has no successor, which is reported as an item not found.
    /// </summary>
    [Theory]
    [InlineData(InventoryType.NonEquipItems, 0, UITextKeys.NONE, 600, "Heirloom 1, Ruby 1, Honor 1")]
    [InlineData(InventoryType.NonEquipItems, 1, UITextKeys.UI_ERROR_ITEM_NOT_FOUND)]
    [InlineData(InventoryType.EquipWeaponRight, 0, UITextKeys.UI_ERROR_INVALID_ITEM_DATA)]
    public void Reforging(InventoryType place, int index, UITextKeys answer, int gold = 1000, string left = Everything) =>
        Expect(Hero.ReforgeItem(place, index, out var message), message, answer, gold, left);

    /// <summary>
    /// The repair costs 300 gold and 3 Iron. Iron has no durability to restore.
    /// </summary>
    [Theory]
    [InlineData(InventoryType.NonEquipItems, 0, UITextKeys.UI_REPAIR_SUCCESS, 700, "Sword 1, Iron 5, Heirloom 1, Ruby 1")]
    [InlineData(InventoryType.NonEquipItems, 1, UITextKeys.UI_ERROR_CANNOT_REPAIR)]
    [InlineData(InventoryType.ItemsContainer, 0, UITextKeys.UI_ERROR_INVALID_ITEM_DATA)]
    public void Repairing(InventoryType place, int index, UITextKeys answer, int gold = 1000, string left = Everything) =>
        Expect(Hero.RepairItem(place, index, out var message), message, answer, gold, left);

    /// <summary>
    /// Two swords cost 600 gold and 6 Iron together. With 599 gold neither is repaired, although
    /// one could be paid for. Three would need 9 Iron, one more than there is. With nothing worn,
    /// the damaged sword in the bag doesn't count.
    /// </summary>
    [Theory]
    [InlineData(2, 1000, UITextKeys.UI_REPAIR_SUCCESS, 400, "Sword 1, Iron 2, Heirloom 1, Ruby 1")]
    [InlineData(2, 599, UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS, 599)]
    [InlineData(3, 1000, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS)]
    [InlineData(0, 1000, UITextKeys.UI_ERROR_CANNOT_REPAIR)]
    public void AllThatIsWornIsRepairedForTheSumOrNothingIs(
        int worn, int purse, UITextKeys answer, int gold = 1000, string left = Everything)
    {
        List<CharacterItem> swords = [.. Enumerable.Range(0, worn).Select(_ => CharacterItem.Create(sword))];
        swords.ForEach(item => item.durability = 50);
        // A hand stays null when there are too few swords. From the third on they go to
        // EquipItems, so hands and equipment are both covered.
        Hero.EquipWeapons = new() { rightHand = swords.ElementAtOrDefault(0)!, leftHand = swords.ElementAtOrDefault(1)! };
        Hero.EquipItems = [.. swords.Skip(2)];
        Hero.Gold = purse;
        Expect(Hero.RepairEquipItems(out var message), message, answer, gold, left);
        // Either all swords are whole or all are still at 50, which rules out a partial repair.
        Assert.All(swords, item => Assert.Equal(answer == UITextKeys.UI_REPAIR_SUCCESS ? 100 : 50, item.durability));
    }

    [Fact]
    public void ASocketTakesOneEnhancerAndGivesItBack()
    {
        var place = InventoryType.NonEquipItems;
        // Vending is not a place where sockets can be set, so this must take nothing from the bag.
        Assert.False(Hero.EnhanceSocketItem(InventoryType.Vending, 0, ruby.DataId, 0, out _));
        Expect(Hero.EnhanceSocketItem(place, 0, ruby.DataId, 0, out var message), message, UITextKeys.NONE, 1000, "Sword 1, Iron 8, Heirloom 1");
        // The sword has a single socket, and index 1 lies beyond it.
        Assert.False(Hero.RemoveEnhancerFromItem(place, 0, 1, out _));
        Expect(Hero.RemoveEnhancerFromItem(place, 0, 0, out message), message, UITextKeys.NONE, 900, Everything);
        // The socket is empty by now, and the fee of 100 must not be taken again.
        Expect(Hero.RemoveEnhancerFromItem(place, 0, 0, out message), message, UITextKeys.UI_ERROR_NO_ENHANCER, 900, Everything);
    }

    /// <summary>
    /// Callers pass the service call first and its out message second; arguments are evaluated from
    /// left to right, so the message is already set when it is read.
    /// </summary>
    private void Expect(bool isDone, UITextKeys message, UITextKeys answer, int gold, string left)
    {
        Assert.Equal((answer, gold, left), (message, Hero.Gold, Inventory));
        // The returned flag must agree with the message: true for these three and false for the
        // rest.
        Assert.Equal(answer is UITextKeys.NONE or UITextKeys.UI_REFINE_SUCCESS or UITextKeys.UI_REPAIR_SUCCESS, isDone);
    }
}
