using System.Diagnostics;

namespace Samples;

/// <summary>The second player, in a process of his own. Both live frame by frame together, as fast as the machine can.</summary>
public sealed class Partner : IDisposable
{
    private readonly Process process;

    public Partner(string name, int port) =>
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Partner).Assembly.Location, "sample", name, $"{port}"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            UseShellExecute = false,
        })!;

    public bool IsFine { get; private set; }

    public string Report { get; private set; } = "";

    /// <summary>What the other process does: a frame for each line that it reads.</summary>
    public static int Run(string name, int port)
    {
        using var game = new SampleGame(name, "Bob");
        game.Start(GameStartType.Client, port);
        while (Console.In.ReadLine() is not null)
        {
            game.Step();
            Console.WriteLine($"{game.IsFine}:{game.Report}");
        }
        return 0;
    }

    /// <summary>He goes on while this process does.</summary>
    public void BeginStep() => process.StandardInput.WriteLine();

    public void EndStep()
    {
        var answer = process.StandardOutput.ReadLine()?.Split(':', 2) ?? throw new InvalidOperationException($"He has gone: {Report}");
        (IsFine, Report) = (bool.Parse(answer[0]), answer[1]);
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        if (!process.WaitForExit(10_000))
            process.Kill();
        process.Dispose();
    }
}
