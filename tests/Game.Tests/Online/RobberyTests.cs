using System.Diagnostics;

namespace Online;

public sealed class RobberyTests
{
    /// <summary>A killed service, one that stands still, several dead at once and a full disk; longer ones are run by hand.</summary>
    [Fact]
    public void NothingIsLostOrDoubledWhateverHappensToTheServers()
    {
        using var robbery = Process.Start(new ProcessStartInfo("dotnet", [typeof(Robbery).Assembly.Location, "robbery", "4", "1", "SQLite"]) { RedirectStandardOutput = true })!;
        var story = robbery.StandardOutput.ReadToEnd();
        robbery.WaitForExit();
        Assert.True(robbery.ExitCode == 0, story);
    }
}
