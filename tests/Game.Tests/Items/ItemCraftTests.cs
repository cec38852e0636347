/*
 * Checks crafting from recipes: what counts as material, what is taken, and which reason a refusal
 * gives. CanCraft and CanCrafts only judge, while CraftItem and CraftItems judge again and change
 * nothing if they refuse, so several tests call them after a refusal and compare the inventory.
 * Iron, Coin and Hero with 1000 gold come from the base class.
 */
namespace Items;

public class ItemCraftTests : ItemTest
{
    private readonly WeaponItem dagger;
    private readonly WeaponItem sword;

    public ItemCraftTests()
    {
        var table = Make<ItemRefine>("Normal");
        // Three refine levels above the first make 4 the highest level of a dagger.
        table.levels = new ItemRefineLevel[3];
        dagger = Add(new WeaponItem { Name = "Dagger", itemRefine = table });
        sword = Add(new WeaponItem { Name = "Sword" });
    }

    [Fact]
    public void OnlyFullyRefinedEquipmentGoesInAndItsSocketsStay()
    {
        var recipe = new ItemCraft { craftingItem = sword, requireItems = [Of(dagger, 2)] };
        Carry(dagger, level: 3);
        Carry(dagger, level: 4).sockets = [11, 12];
        // Two daggers are carried, but the one at level 3 isn't fully refined and doesn't count.
        AssertRefused(recipe, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
        Store(dagger, level: 4).sockets = [13];
        Assert.True(recipe.CanCraft(Hero));
        recipe.CraftItem(Hero);
        Assert.Equal("Dagger 1, Sword 1", Inventory);
        // Sockets are joined in the order in which the daggers are found, the carried one before
        // the stored one.
        Assert.Equal([11, 12, 13], Hero.NonEquipItems.Single(entry => entry.GetItem() == sword).Sockets);
        Assert.DoesNotContain(Hero.StorageItems, entry => entry.NotEmptySlot());
    }

    [Fact]
    public void EveryMaterialIsNeededAndNoneIsTakenUnlessAllAreThere()
    {
        var wood = Add(
            new WoodItem
            {
                Name = "Wood",
                tier = 1,
                maxStack = 10,
            }
        );
        var twig = Add(new WoodItem { Name = "Twig", maxStack = 10 });
        var water = Add(
            new LiquidItem
            {
                Name = "Water",
                LiquidType = LiquidType.Water,
                maxStack = 10,
            }
        );
        var recipe = new ItemCraft
        {
            craftingItem = sword,
            requireGold = 5,
            requireCurrencies = [new() { currency = Coin, amount = 2 }],
            requireItems = [Of(Iron, 2), Of(wood)],
            requireLiquids = [new() { LiquidType = LiquidType.Water, Amount = 3 }],
            requireWoodAmount = 2,
        };
        AssertRefused(recipe, UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS);
        Hero.Currencies.Add(CharacterCurrency.Create(Coin, 8));
        Carry(twig, 9);
        Carry(Iron, 7);
        Carry(water, 10);
        Carry(wood, 2);
        // The recipe needs three Wood, one as an ingredient and two as wood amount, and only two
        // are there. The nine Twigs have no tier set and don't help.
        AssertRefused(recipe, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS); // one wood is an ingredient already
        recipe.CraftItem(Hero);
        Assert.Equal(("Twig 9, Iron 7, Water 10, Wood 2", 1000, 8), (Inventory, Hero.Gold, Hero.Currencies[0].amount));

        Hero.NonEquipItems[3].amount = 9;
        // Four swords would need 8 Iron, 12 Water and 12 Wood. Three need 6, 9 and 9, which is
        // just covered.
        Assert.False(recipe.CanCrafts(Hero, 4));
        Assert.True(recipe.CanCrafts(Hero, 3));
        recipe.CraftItems(Hero, 3);
        // Materials and coins are taken three times, 8 - 6 = 2 coins, but the gold once for the
        // batch: 1000 - 5 = 995.
        Assert.Equal(
            ("Twig 9, Iron 1, Water 1, Sword 1, Sword 1, Sword 1", 995, 2),
            (Inventory, Hero.Gold, Hero.Currencies[0].amount)
        );
    }

    /// <summary>
    /// A price times such a number can be zero or negative, and paying it would then cost nothing
    /// or add coins: 2 × -3 is -6, and in wrapping int arithmetic 2 × int.MaxValue is -2 and 2 ×
    /// int.MinValue is 0.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-3)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void NobodyIsPaidForImpossibleNumbers(int multiply)
    {
        var recipe = new ItemCraft
        {
            craftingItem = Iron,
            requireCurrencies = [new() { currency = Coin, amount = 2 }],
            CashPrice = 2,
        };
        Hero.Currencies.Add(CharacterCurrency.Create(Coin, 8));
        Hero.UserCash = 100;
        Assert.False(recipe.CanCrafts(Hero, multiply));
        Assert.False(recipe.CanQuickCraft(Hero, multiply));
        // Called in spite of the refusal, since crafting has to hold out by itself.
        recipe.CraftItems(Hero, multiply);
        Assert.Equal(("", 8), (Inventory, Hero.Currencies[0].amount));
    }

    [Fact]
    public void AStackOfBottlesIsTurnedAsAWhole()
    {
        var bottle = Add(new LiquidContainerItem { Name = "Bottle" });
        var dirty = Add(
            new WaterWithContainerItem
            {
                Name = "Dirty",
                ContainerItemId = "Bottle",
                LiquidType = LiquidType.DirtyWater,
                maxStack = 9,
            }
        );
        var pure = Add(
            new WaterWithContainerItem
            {
                Name = "Pure",
                ContainerItemId = "Bottle",
                LiquidType = LiquidType.PurifirdWater,
                maxStack = 9,
            }
        );
        var recipe = new ItemCraft
        {
            craftingItem = pure,
            requireLiquidWithContainer = LiquidType.DirtyWater,
            resultLiquid = LiquidType.PurifirdWater,
        };
        AssertRefused(recipe, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
        Carry(dirty, 4);
        Carry(dirty, 7);
        Assert.True(recipe.CanCraft(Hero));
        recipe.CraftItem(Hero);
        // One craft turns the first entry with all its 4 units and leaves the other alone.
        Assert.Equal("Dirty 7, Pure 4", Inventory);
        // A hundred is more than there is, and the one entry left is turned all the same. 4 + 7 =
        // 11 units then fill a stack of 9 and begin another.
        recipe.CraftItems(Hero, 100);
        Assert.Equal("Pure 9, Pure 2", Inventory);
    }

    [Fact]
    public void AFullInventoryKeepsItsMaterials()
    {
        Game.inventorySystem = InventorySystem.LimitSlots;
        Game.baseSlotLimit = 1;
        Carry(Iron, 5);
        var recipe = new ItemCraft { craftingItem = sword, requireItems = [Of(Iron)] };
        // Taking one Iron leaves four in the only slot, so the sword has no place.
        AssertRefused(recipe, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        recipe.CraftItem(Hero);
        Assert.Equal("Iron 5", Inventory);
    }

    [Fact]
    public void WhatIsCheckedFirstIsToldFirst()
    {
        var recipe = new ItemCraft
        {
            craftingItem = sword,
            requireSkill = "Smith",
            requireGold = 2000,
        };
        // Skill and gold are both missing. CanCraft names the skill first, while CanCrafts, asked
        // for one, names the gold.
        AssertRefused(recipe, UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_LEVELS);
        Assert.False(recipe.CanCrafts(Hero, 1, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS, message);
        // A recipe without a result is refused before its costs matter.
        AssertRefused(new(), UITextKeys.UI_ERROR_INVALID_ITEM_DATA);
    }

    /// <summary>
    /// Asks only CanCraft; that nothing is taken has to be checked by the test itself.
    /// </summary>
    private void AssertRefused(ItemCraft recipe, UITextKeys reason)
    {
        Assert.False(recipe.CanCraft(Hero, out var message));
        Assert.Equal(reason, message);
    }
}
