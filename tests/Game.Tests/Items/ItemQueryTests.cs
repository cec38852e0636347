/*
 * Asks items questions without using them up: summed bonuses, seeded rolls, the reason an item
 * can't be worn, neighbouring rarities, dismantling returns and filters. The tests register their
 * items with Add from ItemTest and then query the item itself or an entry made by
 * CharacterItem.Create. Where a test changes the game's settings, as with Game.Refines, it does so
 * before the item that depends on them is made.
 */
using Attribute = Torvane.Attribute;

namespace Items;

public class ItemQueryTests : ItemTest
{
    private readonly Attribute strength = MakeAttribute("Strength");

    [Fact]
    public void BonusesAreAddedToWhatIsThere()
    {
        var sword = Add(
            new WeaponItem
            {
                Name = "Sword",
                increaseAttributes =
                [
                    new()
                    {
                        attribute = strength,
                        amount = new() { baseAmount = 3, amountIncreaseEachLevel = 1 },
                    },
                    default,
                ],
                increaseDamages =
                [
                    new() { amount = new() { baseAmount = new(1, 2) } },
                    new() { amount = new() { baseAmount = new(1, 2) } },
                ],
            }
        );
        var sum = new Dictionary<Attribute, float> { [strength] = 5 };
        // The totals go into the dictionary passed in, and the same one comes back. At level 2 the
        // bonus is 3 + 1 = 4, which is added to the 5 already there. The default entry names no
        // attribute and must be skipped without an error.
        Assert.Same(sum, sword.GetIncreaseAttributes(2, 0, 1, sum, true));
        Assert.Equal(9, sum[strength]);
        // Neither entry names an element, so both count for the default one: 1 to 2 twice gives 2
        // to 4.
        Assert.Equal(new MinMaxFloat(2, 4), sword.GetIncreaseDamages(1, 0, 1)[Game.DefaultDamageElement]);
        // The call works on a null item and yields an empty result, so callers need no check of
        // their own.
        Assert.Empty(((WeaponItem?)null).GetIncreaseAttributes(2, 0, 1));
    }

    [Fact]
    public void RolledBonusesAreTheSameForTheSameSeed()
    {
        var ring = Add(new ArmorItem { Name = "Ring" });
        ring.randomBonus.randomAttributeAmounts =
        [
            new()
            {
                attribute = strength,
                minAmount = 1,
                maxAmount = 100,
                applyRate = 1,
            },
        ];
        var rolled = ring.GetIncreaseAttributes(1, 42, 1, null, true)[strength];
        Assert.InRange(rolled, 1, 100);
        // Level 5 instead of 1 changes nothing, because the roll hangs on the seed 42 alone.
        Assert.Equal(rolled, ring.GetIncreaseAttributes(5, 42, 1, null, true)[strength]);
        // Without the last argument the rolled bonuses are left out, and this ring has no others.
        Assert.Empty(ring.GetIncreaseAttributes(1, 42, 1));
    }

    /// <summary>
    /// The hero is a Knight of level 20 without any strength. The first row fails on both level and
    /// class and must report the level, so that check comes first.
    /// </summary>
    [Theory]
    [InlineData(21, "Mage", 0, UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL)]
    [InlineData(20, "Mage", 0, UITextKeys.UI_ERROR_NOT_MATCH_CHARACTER_CLASS)]
    [InlineData(20, "Knight", 5, UITextKeys.UI_ERROR_NOT_ENOUGH_ATTRIBUTE_AMOUNTS)]
    [InlineData(20, "Knight", 0, UITextKeys.NONE)]
    public void TheFirstObstacleToWearingIsTold(int level, string job, int needed, UITextKeys answer)
    {
        Hero.DataId = Make<PlayerCharacter>("Knight").DataId;
        var sword = Add(
            new WeaponItem
            {
                Name = "Sword",
                requirement = new()
                {
                    level = level,
                    availableClass = Make<PlayerCharacter>(job),
                    attributeAmounts = needed == 0 ? [] : [new() { attribute = strength, amount = needed }],
                },
            }
        );
        Assert.Equal(answer == UITextKeys.NONE, sword.CanEquip(Hero, 1, out var message));
        Assert.Equal(answer, message);
    }

    [Fact]
    public void ItemsOfSeveralRaritiesKnowTheirNeighbours()
    {
        Game.Refines =
        [
            Make<ItemRefine>("Normal"),
            Make<ItemRefine>("Rare"),
            Make<ItemRefine>("Epic"),
            Make<ItemRefine>("Mythical"),
        ];
        var axe = Add(
            new WeaponItem
            {
                Name = "Axe_Epic",
                itemRefine = Game.Refines[2],
                rarity = 3,
            }
        );
        // Names are compared in lower case here. The rarity's suffix is cut off for the first and
        // replaced by the next rarity's for the second.
        Assert.Equal(("axe", "axe_mythical"), (axe.GetNameNoRefine(), axe.GetNameNextRefine()));
        Assert.Equal((Game.Refines[3], Game.Refines[1]), (axe.GetNextRefine(), axe.GetPrevRefine()));
        Assert.Equal("<color=#AA00FF>Axe_Epic</color>", axe.Title);
        // The last rarity has nothing above it, so it is its own successor rather than null.
        axe.itemRefine = Game.Refines[3];
        Assert.Same(Game.Refines[3], axe.GetNextRefine());
    }

    /// <summary>
    /// An amount of -1, or one above the 7 held, means the whole stack.
    /// </summary>
    [Theory]
    [InlineData(-1, 7)]
    [InlineData(3, 3)]
    [InlineData(99, 7)]
    public void DismantlingReturnsPartsAndEnhancers(int amount, int dismantled)
    {
        var ruby = Add(new SocketEnhancerItem { Name = "Ruby" });
        var junk = Add(
            new GeneralItem
            {
                Name = "Junk",
                maxStack = 10,
                dismantleReturnItems = [Of(Iron, 2)],
            }
        );
        var entry = CharacterItem.Create(junk, 1, 7);
        // One socket is filled, one is empty and one holds an id that no item has. Only the ruby
        // may come back, even when just 3 of the 7 are dismantled.
        entry.sockets = [ruby.DataId, 0, 12345];
        BaseItem.GetDismantleReturnItems(entry, amount, out var items, out _);
        // Returned amounts are sums, not stacks: 7 pieces give one entry of 14 Iron although a
        // stack holds 10.
        Assert.Equal([Of(Iron, 2 * dismantled), Of(ruby)], items);
    }

    [Fact]
    public void AFilterAsksForTheStatedKind()
    {
        var filter = new ItemTypeFilter { includeArmor = true };
        var vest = CharacterItem.Create(Add(new ArmorItem { Name = "Vest" }));
        // The shield and the empty slot are both dropped, as only armour was asked for.
        Assert.Equal(
            [vest],
            filter.Filters([CharacterItem.Create(Add(new ShieldItem { Name = "Shield" })), CharacterItem.Empty, vest])
        );
    }
}
