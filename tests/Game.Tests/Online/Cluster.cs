using System.Diagnostics;

namespace Online;

/// <summary>Servers in a process of their own, which starts one more for each map.</summary>
public sealed class Cluster : IDisposable
{
    private const string ClockVariable = "BREVANT_TEST_CLOCK";

    private readonly string folder = Directory.CreateTempSubdirectory("brevant-cluster").FullName;
    private readonly string[] ports = FreePorts.TakeNames(4);
    private readonly TimeSpan clock;
    private Process process;

    /// <param name="clock">How far the servers' clocks are ahead.</param>
    public Cluster(TimeSpan clock = default)
    {
        this.clock = clock;
        Directory.CreateDirectory(Path.Combine(folder, "Config"));
        // Maps that have lost their machine don't stay for long.
        File.WriteAllText(Path.Combine(folder, "Config", "serverConfig.json"), """{"orphanSeconds": 20.0, "runTimedMaps": false}""");
        process = Start();
    }

    public int Port => int.Parse(ports[0]);

    public int DatabasePort => int.Parse(ports[2]);

    public string Secret => "secret";

    /// <summary>What such a process does: the program without its window.</summary>
    public static int Serve()
    {
        MainLoop.Reset();
        // The maps' processes inherit it.
        if (long.TryParse(Environment.GetEnvironmentVariable(ClockVariable), out var ticks))
            Time.Provider = new Play.MovedTime(new TimeSpan(ticks));
        if (!Environment.GetCommandLineArgs().Contains("map"))
            new Thread(() =>
            {
                Console.In.ReadLine();
                MainLoop.Quit();
            })
            { IsBackground = true }.Start();
        Scenes.Open("Server");
        if (Environment.GetEnvironmentVariable(Stirrer.Variable) is not null && Environment.GetCommandLineArgs().Contains("map"))
            new GameObject("Stirrer").Add<Stirrer>().GameObject.KeepAcrossScenes();
        MainLoop.Run();
        return Environment.ExitCode;
    }

    /// <summary>Without a word to anybody. The maps run on.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    /// <summary>Those of its maps, which have processes of their own.</summary>
    public void KillMaps()
    {
        foreach (var running in Process.GetProcessesByName("dotnet"))
        {
            using (running)
            {
                if (running.Id != process.Id && File.ReadAllText($"/proc/{running.Id}/cmdline").Contains(folder, StringComparison.Ordinal))
                    running.Kill();
            }
        }
    }

    public void Restart() => process = Start();

    /// <summary>What the servers complained of.</summary>
    public string[] Complaints =>
    [
        .. Directory.GetFiles(Path.Combine(folder, "Logs")).SelectMany(File.ReadLines).Where(line => line.Contains(" ERROR ") || line.Contains(" warn ")),
    ];

    /// <summary>What an operator reads.</summary>
    public string[] News => [.. File.ReadLines(Path.Combine(folder, "Logs", "servers.log"))];

    /// <summary>As an operator does it.</summary>
    /// <returns>The last words of the log.</returns>
    public string Stop()
    {
        process.StandardInput.Close();
        if (!process.WaitForExit(30_000))
            process.Kill(entireProcessTree: true);
        return News[^1];
    }

    public void Dispose()
    {
        Stop();
        process.Dispose();
        Directory.Delete(folder, true);
    }

    private Process Start() => Process.Start(new ProcessStartInfo("dotnet",
    [
        typeof(Cluster).Assembly.Location, "--server", "--folder", folder, "--centralNetworkPort", ports[0], "--clusterServerPort", ports[1],
        "--databaseNetworkPort", ports[2], "--startPort", ports[3], "--clusterSecret", Secret, "--useWebSocket",
    ])
    { RedirectStandardInput = true, Environment = { [ClockVariable] = $"{clock.Ticks}" } })!;
}
