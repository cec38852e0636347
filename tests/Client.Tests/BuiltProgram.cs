using System.Diagnostics;

namespace Client.Tests;

/// <summary>The program as a player starts it, in a process of its own.</summary>
internal static class BuiltProgram
{
    /// <summary>Waits until it ends. A failure shows what it printed.</summary>
    public static void Run(params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "brevant.dll"), .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var program = Process.Start(start)!;
        var errors = program.StandardError.ReadToEndAsync();
        var output = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        Assert.True(program.ExitCode == 0, output + errors.Result);
    }
}
