/*
 * Checks how Options.Parse combines options, treats a server's arguments and words its errors.
 */
namespace Client.Tests;

public class OptionsTests
{
    [Fact]
    public void Options_combine_in_any_order()
    {
        var options = Options.Parse(["--picture", "a.png", "--show", "Forest"]);
        Assert.Equal(("a.png", "Forest", false), (options.Picture, options.Show, options.IsHeadless));
    }

    [Fact]
    public void A_server_reads_what_follows_by_itself()
    {
        // What follows the server's name must not be refused as unknown, and the server is
        // headless without being told.
        var options = Options.Parse(["--server", "map", "--mapName", "Meadow"]);
        Assert.Equal(("Server", true), (options.Show, options.IsHeadless));
    }

    [Theory]
    [InlineData("--pictur", "There is no option '--pictur'")]
    [InlineData("--picture", "--picture needs a value")]
    [InlineData("--size 1920", "'1920' is no size")]
    public void Mistakes_are_named(string argument, string message)
    {
        // The split makes two arguments of '--size 1920', while the other cases pass one, so
        // '--picture' lacks its value.
        var error = Assert.Throws<FormatException>(() => Options.Parse(argument.Split(' ')));
        Assert.StartsWith(message, error.Message);
    }
}
