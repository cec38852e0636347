namespace Client.Tests;

public class OptionsTests
{
    [Fact]
    public void Options_combine_in_any_order()
    {
        var options = Options.Parse(["--picture", "a.png", "--show", "Forest"]);
        Assert.Equal(("a.png", "Forest", false), (options.Picture, options.Show, options.IsHeadless));
    }

    [Theory]
    [InlineData("--pictur", "There is no option '--pictur'")]
    [InlineData("--picture", "--picture needs a value")]
    public void Mistakes_are_named(string argument, string message)
    {
        var error = Assert.Throws<FormatException>(() => Options.Parse([argument]));
        Assert.StartsWith(message, error.Message);
    }
}
