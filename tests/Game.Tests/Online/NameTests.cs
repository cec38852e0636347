/*
 * Checks rows of sample strings against the rules for user, character, guild, host and e-mail
 * names; no row needs a server or shares state.
 */
using Torvane.MMO;

namespace Online;

public class NameTests
{
    /// <summary>
    /// One expected value serves for both character and guild names, so both rules must agree on
    /// each row. "ada\n" is there because a pattern ending in $ would let a final line break
    /// through.
    /// </summary>
    [Theory]
    [InlineData("", true, true)]
    [InlineData("Ada_1", true, false)]
    [InlineData("ada-1", false, false)]
    [InlineData("ada\n", false, false)]
    [InlineData("กขค12", false, true)]
    public void NamesAreMadeOfLettersAndDigits(string name, bool isUsername, bool isCharacterName) =>
        Assert.Equal((isUsername, isCharacterName, isCharacterName), (name.IsValidUsername(), name.IsValidCharacterName(), name.IsValidGuildName()));

    /// <summary>
    /// Zero-width spaces count as nothing to see, although the string isn't empty.
    /// </summary>
    [Theory]
    [InlineData("Evangeline of Moss", true)]
    [InlineData("Đặng Ái", true)]
    [InlineData("★★", true)]
    [InlineData("Ada\nBob", false)]
    [InlineData("\u200b\u200b", false)]
    [InlineData("  ", false)]
    [InlineData("", false)]
    public void AHostTakesWhoeverHasANameOnOneLineThatOneCanSee(string name, bool isTaken) => Assert.Equal(isTaken, Writing.CharacterName.Allows(name));

    [Theory]
    [InlineData("ada@example.org", true)]
    [InlineData(" ada@example.org", false)]
    [InlineData("ada@example.org.", false)]
    [InlineData("Ada <ada@example.org>", false)]
    [InlineData("ada", false)]
    [InlineData(" ", false)]
    public void AnEmailIsAnAddressAndNothingElse(string email, bool isValid) => Assert.Equal(isValid, email.IsValidEmail());
}
