/*
 * Checks how numbers, conditions and character stats become text and back, and what is shown when
 * a text is missing. The stats are joined to one text with a line each, while a stat with a label
 * of its own is written there during the same GetText call.
 */
namespace Core;

public class TextTests : GameTest
{
    /// <summary>
    /// Shortening begins at 1000, and negative numbers are left long. The unit is chosen before
    /// rounding, so 999999 is 999.999K and becomes 1,000K, not 1M.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1500, "1.5K")]
    [InlineData(1234567, "1.23M")]
    [InlineData(999999, "1,000K")]
    [InlineData(-5000, "-5,000")]
    public void LargeNumbersAreShort(double value, string text) => Assert.Equal(text, value.InSIUnitWithTwoDecimalFormat());

    [Fact]
    public void ShortNumbersAreReadBack()
    {
        Assert.Equal((1500, 2e6), ("1.5K".ConvertSIUnitToValue(), "2M".ConvertSIUnitToValue()));
        // A number without a unit can't be read back.
        Assert.Throws<FormatException>(() => "7".ConvertSIUnitToValue());
    }

    [Fact]
    public void ConditionsAreTakenApart() => Assert.Equal(["a", "=", "1", "b", "<", "2"], "a=1b<2".RegexSplit());

    [Fact]
    public void MissingTextsFallBackToEnglish()
    {
        // A key without a text gives the default passed along, or else what stands after "K->".
        Assert.Equal(("Success", "other", "Word"),
            (LanguageManager.GetText("UI_LABEL_SUCCESS"), LanguageManager.GetText(" ", "other"), LanguageManager.GetText("K->Word")));
        // Has to be changed whenever an English text is added or removed.
        Assert.Equal(524, DefaultLocale.Texts.Count);
    }

    [Fact]
    public void StatsHaveALineEach()
    {
        var text = new CharacterStatsTextGenerateData
        {
            data = new CharacterStats { hp = 1500.7f, criRate = 0.05f, moveSpeed = 0 },
            hpStatsFormat = "UI_FORMAT_HP",
            criRateStatsFormat = "UI_FORMAT_CRITICAL_RATE",
            uiTextMoveSpeed = new GameObject("Speed").Add<TextWrapper>(),
            moveSpeedStatsFormat = "UI_FORMAT_MOVE_SPEED",
        };
        // Hp is cut, not rounded. The speed has no line here, but its own label still shows the 0.
        Assert.Equal("Hp: 1,500\nCri. Rate: 5.00%", text.GetText());
        Assert.Equal("Move Speed: 0.00", text.uiTextMoveSpeed.text);
    }

    [Fact]
    public void BonusesOfWholeStatsHaveLinesTotalsDoNot()
    {
        var control = new GameObject("Control").Add<TextWrapper>();
        var text =
            new CharacterStatsTextGenerateData { data = new CharacterStats { trueDamage = 4500, precision = 250, control = 250 }, uiTextControl = control };
        Assert.Equal("", text.GetText());
        // As a total, 250 of control is 100% and 2.50% on top. As a bonus below it is the 2.50%
        // alone.
        Assert.Equal("102.50%", control.text);
        text.isBonus = true;
        Assert.Equal("+30.00% True Damage\n+2.50% Precision\n+2.50% Control Rate", text.GetText());
    }
}
