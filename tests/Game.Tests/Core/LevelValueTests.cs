/*
 * Checks values that grow with the level, from whole and short numbers to ranges, stats and
 * amounts parsed from text. The increase for a level comes from the last step whose minLevel is
 * reached, and the sum is made before the result is cut to a whole number.
 */
namespace Core;

public class LevelValueTests
{
    /// <summary>
    /// Level 10 gives 28: 10, then 3 times 1 up to level 4, 3 times 2 up to level 7 and 3 times 3
    /// up to level 10. Level 0 counts as level 1.
    /// </summary>
    private static readonly IncrementalInt stepped = new(10, 1)
    {
        amountIncreaseEachLevelByLevels =
        [
            new IncrementalIntByLevel { minLevel = 5, amountIncreaseEachLevel = 2 },
            new IncrementalIntByLevel { minLevel = 8, amountIncreaseEachLevel = 3 },
        ],
    };

    [Theory]
    [InlineData(0, 10)]
    [InlineData(1, 10)]
    [InlineData(4, 13)]
    [InlineData(10, 28)]
    public void TheIncreaseMayChangeWithTheLevel(int level, int amount) => Assert.Equal(amount, stepped.GetAmount(level));

    [Fact]
    public void WholeAmountsAreCutOnceAtTheEnd()
    {
        // Three increases of 0.5 make 1.5 or -1.5, which are cut towards zero. Cutting each
        // increase would leave 0.
        Assert.Equal((1, -1), (new IncrementalInt(0, 0.5f).GetAmount(4), new IncrementalInt(0, -0.5f).GetAmount(4)));
        // The sum of 40000 wraps round in 16 bits: 40000 - 65536 = -25536.
        Assert.Equal(-25536, new IncrementalShort(20000, 20000).GetAmount(2));
        Assert.Equal(new MinMaxInt(1, 3), new MinMaxInt(3, 7) * 0.5f);
    }

    [Fact]
    public void StatsGrowByTheSameSteps()
    {
        var stats = new CharacterStatsIncremental
        {
            statsIncreaseEachLevelByLevels =
            [
                new CharacterStatsIncrementalByLevel { minLevel = 5, statsIncreaseEachLevel = new CharacterStats { hp = 7 } },
            ],
        };
        // A step counts from its minLevel on, so level 6 has the increases of levels 5 and 6.
        Assert.Equal((0, 14), (stats.GetCharacterStats(4).hp, stats.GetCharacterStats(6).hp));
    }

    [Theory]
    [InlineData("10", 10, 10)]
    [InlineData("10 +2", 10, 14)]
    [InlineData("1.5 +-0.5", 1.5f, 0.5f)]
    public void AreWrittenInOneLine(string text, float first, float third)
    {
        var amount = IncrementalFloat.Parse(text, null);
        Assert.Equal((first, third), (amount.GetAmount(1), amount.GetAmount(3)));
    }
}
