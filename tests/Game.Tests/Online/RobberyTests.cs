using System.Diagnostics;

namespace Online;

public sealed class RobberyTests
{
    /// <summary>A full disk, a killed service and one that stands still; longer ones are run by hand.</summary>
    [Fact]
    public void NothingIsLostOrDoubledWhateverHappensToTheServers()
    {
        using var robbery = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Robbery).Assembly.Location, "robbery", "3", "1", "SQLite"]) { RedirectStandardOutput = true })!;
        var story = robbery.StandardOutput.ReadToEnd();
        robbery.WaitForExit();
        Assert.True(robbery.ExitCode == 0, story);
    }
}
