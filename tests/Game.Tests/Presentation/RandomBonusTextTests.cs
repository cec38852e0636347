/*
 * Gives a UIItemRandomBonus one set of ranges and compares its whole text, so a missing line, an
 * extra one or another order fails.
 */
namespace Presentation;

/// <summary>The ranges that a kind of equipment may roll, as a player reads them.</summary>
public class RandomBonusTextTests : GameTest
{
    [Fact]
    public void EveryRangeThatCanBeRolledHasItsLine()
    {
        var view = new GameObject("bonus").Add<UIItemRandomBonus>();
        view.uiTextAllRandomBonus = new GameObject("text").Add<TextWrapper>();
        view.Data = default;
        Assert.Equal("", view.uiTextAllRandomBonus.text);

        var fire = new DamageElement { defaultTitle = "Fire" };
        // Mp has just an apply rate and still gets its line, 0~0, while the amount without an
        // attribute gets none. Critical rates and the stats' rates are shown times 100, so 0.05
        // reads 5.00, but armour rates stay as they are: 5 reads 5%.
        view.Data = new()
        {
            randomCharacterStats = new() { minHp = 10, maxHp = 25, mpApplyRate = 0.5f, minCriRate = 0.05f, maxCriRate = 0.1f },
            randomCharacterStatsRate = new() { minHp = 0.1f, maxHp = 0.2f },
            randomAttributeAmounts = [new() { minAmount = 1, maxAmount = 2 }], // of no attribute
            randomArmorAmountRates = [new() { damageElement = fire, minAmount = 5, maxAmount = 10 }],
            randomDamageAmounts = [new() { damageElement = fire, minAmount = new() { min = 10, max = 20 }, maxAmount = new() { min = 30, max = 40 } }],
        };
        Assert.Equal(
            "Hp: 10~25\nMp: 0~0\nCri. Rate: 5.00~10.00%\nHp: 10.00~20.00%\nArmor: 5~10%\nFire Damage: 10-20~30-40",
            view.uiTextAllRandomBonus.text);
    }
}
