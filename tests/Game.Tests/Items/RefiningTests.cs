/*
 * Tries out refining: its price, its refusals, failure, destruction and the enhancers that soften
 * them. The sword refers to the shared table, so replacing the table's levels through SetLevel
 * also affects swords already carried. The static BaseItem methods find the item by its index in
 * the hero's bag or by hand; their result tells whether an attempt was made, and the message how
 * it ended.
 */
namespace Items;

public class RefiningTests : ItemTest
{
    private readonly GeneralItem charm;
    private readonly ItemRefine table = Make<ItemRefine>("Normal");
    private readonly WeaponItem sword;

    public RefiningTests()
    {
        charm = Add(new GeneralItem { Name = "Charm", maxStack = 10 });
        sword = Add(new WeaponItem { Name = "Sword", itemRefine = table });
        SetLevel(successRate: 1);
    }

    [Fact]
    public void EachLevelCostsAndTheLastIsTheEnd()
    {
        // The table has one level, which leads from 1 to 2. The second attempt finds no further
        // level and must cost nothing.
        var blade = Carry(sword);
        Carry(Iron, 5);
        Assert.True(Refine(blade, out var message));
        Assert.Equal(UITextKeys.UI_REFINE_SUCCESS, message);
        Assert.Equal((2, 900, "Sword 1, Iron 3"), (blade.level, Hero.Gold, Inventory));
        Assert.False(Refine(blade, out message));
        Assert.Equal(UITextKeys.UI_ERROR_REFINE_ITEM_REACHED_MAX_LEVEL, message);
        Assert.Equal((2, 900), (blade.level, Hero.Gold));
    }

    [Fact]
    public void RefusalsSayWhyAndTakeNothing()
    {
        var plain = Add(new WeaponItem { Name = "Plain" });
        // No item stands for an index outside the bag.
        AssertRefused(UITextKeys.UI_ERROR_ITEM_NOT_FOUND, null);
        AssertRefused(UITextKeys.UI_ERROR_ITEM_NOT_EQUIPMENT, Carry(charm));
        AssertRefused(UITextKeys.UI_ERROR_CANNOT_REFINE, Carry(plain));
        var repaired = Add(new WeaponItem { Name = "Repaired", itemRefine = new() { levels = [] } });
        AssertRefused(UITextKeys.UI_ERROR_REFINE_ITEM_REACHED_MAX_LEVEL, Carry(repaired));
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_REFINE, repaired.FindWhyNotRefined(1)); // it has never had a level
        var blade = Carry(sword);
        // Gold is plentiful here, so only the missing Iron can be the reason. Below, the Iron is
        // there and 99 gold fall one short of the price.
        AssertRefused(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, blade);
        Carry(Iron, 2);
        Hero.Gold = 99;
        AssertRefused(UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS, blade);
        Assert.Equal((99, 2), (Hero.Gold, Count(Iron)));

        void AssertRefused(UITextKeys reason, CharacterItem? item)
        {
            Assert.False(Refine(item, out var message));
            Assert.Equal(reason, message);
        }
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 2)]
    [InlineData(5, 1)]
    public void AFailureTakesLevels(int lost, int left)
    {
        // An item of level 2 uses the second entry, so the first may stay blank. The rate of -1
        // makes the attempt fail.
        table.levels = [default, Level(successRate: -1, lost: lost)];
        Carry(Iron, 2);
        var blade = Carry(sword, level: 2);
        // A failed attempt still returns true and takes the Iron. Losing 5 levels from level 2
        // stops at 1.
        Assert.True(Refine(blade, out var message));
        Assert.Equal((UITextKeys.UI_REFINE_FAIL, left, 0), (message, blade.level, Count(Iron)));
    }

    [Fact]
    public void AnEnhancerCountsAsOftenAsItIsHeld()
    {
        Carry(charm, 2);
        Carry(Iron, 2);
        var blade = Carry(sword);
        Hero.Gold = 40;
        // Names the charm 50 times although only 2 are held. Each takes a quarter off the price,
        // so 100 gold become 50 and not less.
        int[] manyCharms = [.. Enumerable.Repeat(charm.DataId, 50)];
        Assert.False(BaseItem.RefineNonEquipItem(Hero, 2, manyCharms, out _)); // 2 of them leave a price of 50
        Hero.Gold = 50;
        Assert.True(BaseItem.RefineNonEquipItem(Hero, 2, manyCharms, out _));
        // Both charms and the Iron are used up along with the gold.
        Assert.Equal((2, 0, "Sword 1"), (blade.level, Hero.Gold, Inventory));
    }

    /// <summary>
    /// Two charms add up to 2 * 0.5 = 1, a certain rescue, and are spent. Without them the sword is
    /// lost, and the 3 charms merely lying in the bag don't help.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void OnlyCharmsSaveAnItemFromDestruction(int charms, bool isSaved)
    {
        SetLevel(successRate: -1, destroys: true);
        Carry(Iron, 2);
        // The gem lies between the Iron, which is used up, and the sword. It must survive,
        // whichever entries are removed around it.
        var gem = Carry(Add(new GeneralItem { Name = "Gem" }));
        Carry(sword);
        Carry(charm, 3);
        Assert.True(BaseItem.RefineNonEquipItem(Hero, 2, [.. Enumerable.Repeat(charm.DataId, charms)], out _));
        Assert.Equal(isSaved ? "Gem 1, Sword 1, Charm 1" : "Gem 1, Charm 3", Inventory);
        Assert.Contains(gem, Hero.NonEquipItems);
    }

    [Fact]
    public void AnItemDoesNotPayForItself()
    {
        // The price is another sword, so the one being refined must not be counted.
        SetLevel(successRate: 1, required: Of(sword));
        Carry(sword);
        Assert.False(BaseItem.RefineNonEquipItem(Hero, 0, null, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, message);
        Carry(sword, level: 5);
        Assert.True(BaseItem.RefineNonEquipItem(Hero, 0, null, out _));
        // The sword of level 5 was the payment, and the one at index 0 rose to level 2.
        Assert.Equal(2, Hero.NonEquipItems.Single().level);
    }

    [Fact]
    public void TheItemInAHandIsStoredThere()
    {
        // Enough Iron for two attempts at 2 each.
        Carry(Iron, 4);
        Hero.EquipWeapons = new() { rightHand = CharacterItem.Create(sword) };
        Assert.True(BaseItem.RefineRightHandItem(Hero, null, out _));
        Assert.Equal(2, Hero.EquipWeapons.rightHand.level);
        SetLevel(successRate: -1, destroys: true);
        // Back to level 1, because the table knows no step beyond level 2.
        Hero.EquipWeapons.rightHand.level = 1;
        Assert.True(BaseItem.RefineRightHandItem(Hero, null, out _));
        Assert.True(Hero.EquipWeapons.IsEmptyRightHandSlot());
    }

    /// <summary>
    /// A null item becomes index 99, which lies outside the bag in these tests.
    /// </summary>
    private bool Refine(CharacterItem? item, out UITextKeys message) =>
        BaseItem.RefineNonEquipItem(Hero, item is null ? 99 : Hero.NonEquipItems.IndexOf(item), null, out message);

    private void SetLevel(float successRate, bool destroys = false, ItemAmount? required = null) =>
        table.levels = [Level(successRate, destroys: destroys, required: required)];

    private ItemRefineLevel Level(float successRate, int lost = 0, bool destroys = false, ItemAmount? required = null)
    {
        var help = new ItemRefineEnhancer { item = charm, decreaseRequireGoldRate = 0.25f, chanceToNotDestroyItem = 0.5f };
        // Unless told otherwise, an attempt costs 2 Iron and 100 gold, and one kind of enhancer is
        // accepted.
        return new(successRate, [required ?? Of(Iron, 2)], null, 100, lost, destroys, [help]);
    }
}
