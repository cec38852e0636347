/*
 * Pins small helpers at their edges: id hashes, elapsed-time texts, gold sums, bonus signs, level
 * curves, rectangles, list and enum helpers, and weighted picks. The tests call the helpers
 * directly and compare the results with literal values, so a change in rounding or overflow shows
 * up here. One test swaps the static LanguageManager.Texts and has to put it back, since other
 * code in the process reads the same texts.
 */
namespace Core;

public class UtilityTests
{
    [Theory]
    [InlineData(null, 0)]
    [InlineData("", 0)]
    [InlineData("abc", 1099313834)]
    public void IdsHaveTheHashThatPeersKnow(string? id, int hash) => Assert.Equal(hash, GenericUtils.GenerateHashId(id));

    [Fact]
    public void AHashEndsAtAZeroLetter() => Assert.Equal(GenericUtils.GenerateHashId("ab"), GenericUtils.GenerateHashId("ab\0c"));

    /// <summary>
    /// Minutes and weeks round up, so 121 seconds give 3 minutes and 8 days give 2 weeks, while
    /// 7199 seconds are still 1 hour. A whole year and a time in the future have no text of their
    /// own.
    /// </summary>
    [Theory]
    [InlineData(59, "a few seconds ago")]
    [InlineData(119, "1 Minute ago")]
    [InlineData(120, "2 Minutes ago")]
    [InlineData(121, "3 Minutes ago")]
    [InlineData(3599, "60 Minutes ago")]
    [InlineData(7199, "1 Hour ago")]
    [InlineData(86400, "Yesterday")]
    [InlineData(7 * 86400, "1 Weeks ago")]
    [InlineData(8 * 86400, "2 Weeks ago")]
    [InlineData(365 * 86400, "Unknow")]
    [InlineData(-2 * 86400, "Unknow")]
    public void TellsHowLongAgo(int seconds, string text) => Assert.Equal(text, TimeSpan.FromSeconds(seconds).GetPrettyDate());

    [Fact]
    public void TellsItInTheChosenLanguage()
    {
        var texts = LanguageManager.Texts;
        // The table has an entry for hours but none for yesterday, so the second text shows the
        // fallback to the built-in words.
        LanguageManager.Texts = new() { ["K->{0} Hours ago"] = "{0} giờ trước" };
        try
        {
            Assert.Equal(("3 giờ trước", "Yesterday"), (TimeSpan.FromHours(3).GetPrettyDate(), TimeSpan.FromDays(1).GetPrettyDate()));
        }
        finally
        {
            LanguageManager.Texts = texts;
        }
    }

    /// <summary>
    /// A sum beyond either end of int yields int.MaxValue: the first case would otherwise wrap to
    /// int.MinValue.
    /// </summary>
    [Theory]
    [InlineData(int.MaxValue, 1, int.MaxValue)]
    [InlineData(int.MinValue, -1, int.MaxValue)]
    [InlineData(10, -3, 7)]
    public void GoldNeverTurnsNegative(int a, int b, int sum) => Assert.Equal(sum, a.Increase(b));

    [Fact]
    public void BonusesHaveASign()
    {
        Assert.Equal(("+0", "-5", "+12.50"), (0.ToBonusString("N0"), (-5).ToBonusString("N0"), 12.5f.ToBonusString("N2")));
    }

    [Fact]
    public void ALevelCurveRoundsHalvesToEven()
    {
        // The exact values are 0, 2.5, 5, 7.5 and 10; the halves go to the even neighbours 2 and
        // 8.
        var curve = new Int32GraphCalculator { minValue = 0, maxValue = 10, growth = 1 };
        Assert.Equal([0, 2, 5, 8, 10], Enumerable.Range(1, 5).Select(level => curve.Calculate(level, 5)));
    }

    [Fact]
    public void ARectangleDoesNotContainItsOwnUpperCorner()
    {
        var rectangle = new Rectangle(0, 0, 4, 4);
        Assert.False(rectangle.ContainsRect(rectangle, 1));
        Assert.True(rectangle.ContainsRect(rectangle, 0.5f));
    }

    [Fact]
    public void ListsAndTextsHaveTheirHelpers()
    {
        // This sum wraps around on overflow, where LINQ's own Sum would throw.
        Assert.Equal(int.MinValue, new[] { int.MaxValue, 1 }.Sum());
        Assert.Equal([1, 2, 3], ArrayExtension.Shuffle([3, 1, 2]).Order());
        // The lower bound itself doesn't count as between.
        Assert.False(5f.IsBetween(5, 10));
        Assert.Equal(PvpMode.GuildPvp, "guildpvp".ParseEnum<PvpMode>());
    }

    [Fact]
    public void TheHeaviestEntryTakesWhatIsLeft()
    {
        var sorted = WeightedRandomizer<string>.Sort(new Dictionary<string, int> { ["B"] = 3, ["A"] = 1 });
        // A weighs 1 and B 3. Draw 0 falls to A and draws 1 to 4 to B; 5 and 6 lie beyond the
        // total of 4 and give null.
        Assert.Equal(["A", "B", "B", "B", "B", null, null], Enumerable.Range(0, 7).Select(drawn => WeightedRandomizer<string>.Pick(sorted, 4, drawn)));
        Assert.Null(WeightedRandomizer.From(new Dictionary<string, int>()).TakeOne());
    }
}
