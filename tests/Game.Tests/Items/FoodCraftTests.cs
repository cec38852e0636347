/*
 * Checks a recipe whose result depends on the cook's skill, and which trains that skill. The
 * constructor sets up one skill and six soups from worst to best; each test then gives Hero a
 * level and either draws results directly or crafts from Iron.
 */
namespace Items;

public class FoodCraftTests : ItemTest
{
    private readonly FoodCraft recipe;
    private readonly Skill cooking = Make<Skill>("Cooking");

    public FoodCraftTests()
    {
        cooking.maxLevel = 10;
        cooking.lockUpgrade = true;
        // The recipe names its skill by text, so the skill has to be registered to be found.
        GameInstance.AddSkills([cooking]);
        recipe = new()
        {
            resultItems =
            [
                .. Enumerable.Range(0, 6).Select(index => Add(new FoodItem { Name = "Soup" + index, maxStack = 1000 })),
            ],
            requireItems = [Of(Iron)],
            requireSkill = "Cooking",
            requireSkillLevel = 1,
        };
    }

    /// <summary>
    /// Shares are percentages for Soup0 to Soup5; those left out are 0. A level of 0 works below
    /// the required 1, because GetResultItem only draws and doesn't check the cook.
    /// </summary>
    [Theory]
    [InlineData(0, 75, 25, 0, 0, 0, 0)]
    [InlineData(19, 25, 50, 25, 0, 0, 0)]
    [InlineData(49, 0, 0, 50, 25, 25, 0)]
    [InlineData(65, 0, 0, 0, 80, 18, 2)]
    [InlineData(120, 0, 0, 0, 50, 35, 15)]
    public void BetterCooksMakeBetterFood(int level, params int[] shares)
    {
        const int Tries = 20000;
        Hero.Skills.Add(CharacterSkill.Create(cooking, level));
        var counts = new int[6];
        for (var i = 0; i < Tries; i++)
            counts[Array.IndexOf(recipe.resultItems, recipe.GetResultItem(Hero))]++;
        for (var i = 0; i < shares.Length; i++)
        {
            if (shares[i] == 0)
                Assert.Equal(0, counts[i]);
            else
                Assert.InRange(counts[i] * 100f / Tries, shares[i] - 2f, shares[i] + 2f);
        }
    }

    /// <summary>
    /// Each meal gives one level, but only for a locked skill that is below its maximum. That is
    /// judged once for the batch: 8 is below 10, so four meals lead to 12.
    /// </summary>
    [Theory]
    [InlineData(4, 1, 10, true, 5)]
    [InlineData(8, 4, 10, true, 12)]
    [InlineData(10, 1, 10, true, 10)]
    [InlineData(4, 1, 10, false, 4)]
    [InlineData(1, 1, 1, true, 1)]
    public void CookingRaisesTheSkill(int level, int multiply, int maxLevel, bool isLocked, int raised)
    {
        (cooking.maxLevel, cooking.lockUpgrade) = (maxLevel, isLocked);
        Hero.Skills.Add(CharacterSkill.Create(cooking, level));
        Carry(Iron, 5);
        Assert.True(recipe.CanCrafts(Hero, multiply));
        recipe.CraftItems(Hero, multiply);
        Assert.Equal((raised, 5 - multiply), (Hero.Skills[0].level, Count(Iron)));
        // A batch may hold several kinds of soup, so the amounts are summed.
        Assert.Equal(multiply, Hero.NonEquipItems.Where(entry => entry.GetItem() is FoodItem).Sum(entry => entry.amount));
    }

    [Fact]
    public void ACookWithoutTheSkillIsRefused()
    {
        Carry(Iron);
        Assert.False(recipe.CanCraft(Hero, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_NOT_ENOUGH_SKILL_LEVELS, message);
    }

    [Fact]
    public void AShortListEndsWithItsBest()
    {
        recipe.resultItems = recipe.resultItems[..2];
        Hero.Skills.Add(CharacterSkill.Create(cooking, 90));
        // Levels of 65 and more draw from the fourth soup on, which this list lacks, so its last
        // one is given.
        Assert.Equal("Soup1", recipe.GetResultItem(Hero)!.Name);
    }
}
