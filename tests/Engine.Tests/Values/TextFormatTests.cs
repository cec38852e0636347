/*
 * Pins how TextFormat writes numbers, reads them back and fills the places in a text. The signs
 * given to SetSigns stay in force for later calls, so the test that swaps them puts them back in a
 * finally.
 */
using System.Globalization;
using Engine;

public class TextFormatTests
{
    /// <summary>
    /// -0.4 rounds to "0" without a minus sign.
    /// </summary>
    [Theory]
    [InlineData(12.5f, "N0", "13")]
    [InlineData(-12.5f, "N0", "-13")]
    [InlineData(0.125f, "N2", "0.13")]
    [InlineData(12345678f, "N0", "12,345,678")]
    [InlineData(8.5f, "N2", "8.50")]
    [InlineData(-0.4f, "N0", "0")]
    [InlineData(0.1f, "", "0.1")]
    [InlineData(1234.5f, "#,0.##", "1,234.5")]
    [InlineData(1e30f, "E1", "1.0E+030")]
    [InlineData(float.PositiveInfinity, "N0", "Infinity")]
    public void Numbers_round_halves_away_from_zero(float value, string format, string text) =>
        Assert.Equal(text, TextFormat.Number(value, format));

    [Fact]
    public void Numbers_have_the_signs_of_the_players_language_unless_a_program_reads_them()
    {
        TextFormat.SetSigns(".", ",");
        try
        {
            Assert.Equal("1.250 ● in 2,5 s", TextFormat.Format("{0:N0} ● in {1} s", 1250, 2.5f));
            Assert.Equal((true, 1250.5m), (TextFormat.TryRead("1.250,5", out var read), read));
            // A culture passed in wins over the signs that were set.
            Assert.Equal("1,250.50", TextFormat.Number(1250.5f, "N2", CultureInfo.InvariantCulture));
        }
        finally
        {
            TextFormat.SetSigns(",", ".");
        }
    }

    /// <summary>
    /// The arguments are 0 "Ana", 1 1200, 2 12.5 and 3 null. Null fills its place with nothing,
    /// place 7 has no argument and stays as text, and the unusable format Q falls back to plain
    /// 1200.
    /// </summary>
    [Theory]
    [InlineData("{0} has {1:N0} gold", "Ana has 1,200 gold")]
    [InlineData("{1:N0}/{1:N0}", "1,200/1,200")]
    [InlineData("{2:N0} %", "13 %")]
    [InlineData("{0}{3}!", "Ana!")]
    [InlineData("no place", "no place")]
    [InlineData("{{0}} {0}", "{0} Ana")]
    [InlineData("{7} {x} {} {0", "{7} {x} {} {0")]
    [InlineData("{ {0} }", "{ Ana }")]
    [InlineData("{1:Q}", "1200")]
    [InlineData("{-1}{0:N0}", "{-1}Ana")]
    [InlineData(null, "")]
    public void Places_are_filled_and_bad_ones_stay(string? text, string expected) =>
        Assert.Equal(expected, TextFormat.Format(text, "Ana", 1200, 12.5f, null));
}
