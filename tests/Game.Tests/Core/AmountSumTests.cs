/*
 * Checks how GameDataHelpers adds, multiplies and applies amounts kept in dictionaries by game
 * data, and how a skill level is scaled. Each test builds small dictionaries and compares the
 * outcome with numbers worked out by hand. The fields serve as keys, and xunit makes them anew for
 * each test case, so no test sees the data of another.
 */
using Attribute = Torvane.Attribute;

namespace Core;

public class AmountSumTests : GameTest
{
    private readonly DamageElement fire = Make<DamageElement>("Fire");
    private readonly DamageElement ice = Make<DamageElement>("Ice");
    private readonly Attribute strength = MakeAttribute("Strength");
    private readonly Attribute agility = MakeAttribute("Agility");

    [Fact]
    public void DamageWithoutElementIsOfTheDefaultOne()
    {
        // Null as the sum starts a new dictionary. The second call's result is dropped, so the
        // expected 4 to 6 also shows that the given dictionary is changed in place.
        var sum = GameDataHelpers.CombineDamages(null, new KeyValuePair<DamageElement?, MinMaxFloat>(null, new(1, 2)));
        GameDataHelpers.CombineDamages(sum, new KeyValuePair<DamageElement?, MinMaxFloat>(null, new(3, 4)));
        Assert.Equal(new MinMaxFloat(4, 6), sum[Game.DefaultDamageElement]);
        // Damage without an element has a default to go to, while an amount without an attribute
        // is left out.
        Assert.Empty(GameDataHelpers.CombineAttributes(null, new KeyValuePair<Attribute?, float>(null, 5)));
    }

    [Fact]
    public void MultiplyingKeepsWhatBothName()
    {
        var sum = new Dictionary<DamageElement, MinMaxFloat> { [fire] = new(2, 4), [ice] = new(1, 1) };
        // The lower ends are multiplied with each other and so are the upper ones: 2 * 0.5 = 1 and
        // 4 * 2 = 8. Ice has no factor here, so it disappears instead of staying at 1.
        GameDataHelpers.MultiplyDamages(sum, new Dictionary<DamageElement, MinMaxFloat> { [fire] = new(0.5f, 2) });
        Assert.Equal([new(fire, new MinMaxFloat(1, 8))], sum);
        Assert.Empty(GameDataHelpers.MultiplyDamages(sum, (Dictionary<DamageElement, MinMaxFloat>?)null));
    }

    [Fact]
    public void SharedAttributesAddDamage()
    {
        var effectiveness = new Dictionary<Attribute, float> { [strength] = 0.5f };
        var character = new Dictionary<Attribute, float> { [strength] = 10, [agility] = 4 };
        // Half of the 10 strength adds 5 to both ends, 10 to 20 becoming 15 to 25. Agility has no
        // effectiveness and adds nothing.
        var damage = GameDataHelpers.GetDamageWithEffectiveness(effectiveness, character, new(null, new(10, 20)));
        Assert.Equal(new KeyValuePair<DamageElement?, MinMaxFloat>(Game.DefaultDamageElement, new(15, 25)), damage);
    }

    /// <summary>
    /// Level 3 at half the rate is 1.5 and counts as 2, while a rate of 0 gives no level at all.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 2)]
    [InlineData(1, 3)]
    [InlineData(0, 0)]
    public void SkillLevelsAreRoundedUp(float rate, int level)
    {
        Assert.Equal(level, new SkillLevel { skill = Make<Skill>("Strike"), level = 3 }.ToKeyValuePair(rate).Value);
    }
}
