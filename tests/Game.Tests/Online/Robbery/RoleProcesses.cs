using System.Diagnostics;
using System.Globalization;
using Newtonsoft.Json;

namespace Online;

/// <summary>A cluster whose roles have a process each, so that any of them can be killed alone.</summary>
internal sealed class RoleProcesses : IDisposable
{
    public static readonly string[] Roles = ["database", "central", "spawn"];

    private readonly string folder;
    private readonly string[] ports = FreePorts.TakeNames(4);
    private readonly Dictionary<string, Process> processes = [];

    public RoleProcesses(string folder, string? notes, MySQLDatabase? server)
    {
        this.folder = folder;
        Notes = notes;
        var settings = new Dictionary<string, object>
        {
            ["clusterSecret"] = Secret,
            ["orphanSeconds"] = 20.0,
            ["runTimedMaps"] = false,
            // So often that many a kill comes in the middle of it.
            ["autoSaveDuration"] = 0.3,
        };
        if (server is not null)
            (settings["databaseOptionIndex"], settings["mySqlPort"], settings["mySqlDbName"]) = (1, server.port, server.dbName);
        Directory.CreateDirectory(Path.Combine(folder, "Config"));
        File.WriteAllText(Path.Combine(folder, "Config", "serverConfig.json"), JsonConvert.SerializeObject(settings));
        Array.ForEach(Roles, Start);
    }

    public int CentralPort => int.Parse(ports[0], CultureInfo.InvariantCulture);

    public int DatabasePort => int.Parse(ports[2], CultureInfo.InvariantCulture);

    public string Secret => "secret";

    private string? Notes { get; }

    /// <summary>Those that have ended by themselves, and how.</summary>
    public IEnumerable<string> Ended => Roles.Where(role => processes[role].HasExited).Select(role => $"{role} server (exit code {processes[role].ExitCode})");

    // With a full disk comes an error, and no signal as with a file that may not grow.
    public void Start(string role) => processes[role] = Process.Start(new ProcessStartInfo("/bin/sh",
    [
        "-c", "trap '' XFSZ; exec dotnet \"$@\"", "server",
        typeof(Cluster).Assembly.Location, "--server", role, "--folder", folder, "--centralNetworkPort", ports[0], "--clusterServerPort", ports[1],
        "--databaseNetworkPort", ports[2], "--startPort", ports[3],
    ])
    { RedirectStandardInput = true, Environment = { [Stirrer.Variable] = Notes, ["DOTNET_TieredPGO"] = "0" } })!;

    public int IdOf(string role) => processes[role].Id;

    public void Kill(string role)
    {
        processes[role].Kill();
        processes[role].WaitForExit();
        processes[role].Dispose();
    }

    /// <summary>Players are saved, and maps end first.</summary>
    public void Dispose()
    {
        foreach (var role in Roles.Reverse())
        {
            processes[role].StandardInput.Close();
            if (!processes[role].WaitForExit(30_000))
                processes[role].Kill();
            processes[role].Dispose();
        }
    }
}
