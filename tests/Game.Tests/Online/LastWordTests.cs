/*
 * Starts real server processes that can't get going, and checks that each gives its reason on
 * standard error and ends with the expected exit code: 1 for a map that doesn't exist, 0 for being
 * told to end.
 */
using System.Diagnostics;

namespace Online;

public sealed class LastWordTests
{
    /// <summary>A map's output is read by its machine alone, and there is no log yet.</summary>
    [Theory]
    [InlineData("map", "there is no map 'Nowhere'", 1)]
    [InlineData("database", "was told to end before it had started", 0)] // by the end of its input
    public void AServerThatNeverStartedSaysWhy(string role, string reason, int exitCode)
    {
        var folder = Directory.CreateTempSubdirectory("brevant-server").FullName;
        using var server = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Cluster).Assembly.Location, "--server", role, "--folder", folder, "--mapName", "Nowhere"])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
        server.StandardInput.Close();
        // Output is drained in the background: with a full pipe the child would block, and
        // ReadToEnd below would wait for it without end.
        server.OutputDataReceived += (_, _) => { };
        server.BeginOutputReadLine();
        var words = server.StandardError.ReadToEnd();
        server.WaitForExit();
        Assert.Contains(reason, words, StringComparison.Ordinal);
        Assert.Equal(exitCode, server.ExitCode);
        Directory.Delete(folder, true);
    }
}
