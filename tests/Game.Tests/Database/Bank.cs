/*
 * Runs the bank's database service and its map as separate processes, with a MariaDB server if
 * that store is chosen, and kills and restarts them while it counts the gold. The constructor
 * starts the service before the map, because the map reports ready after it has got its characters
 * from the service. Kill counts, ends the chosen processes, starts them again in the same order
 * and waits until another exchange is kept. That news comes from Listen, which reads the map's
 * output in the background and raises the counter that Kill polls.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace Database;

/// <summary>
/// 200 characters exchange gold with each other and with a bank, while one process after the other is killed. The sum is looked at
/// all the while.
/// </summary>
public sealed class Bank : IDisposable
{
    /// <summary>
    /// 10 users with 20 characters of 1000 gold each make 200,000, and exchanges must leave this
    /// sum as it is.
    /// </summary>
    public const long Whole = BankMap.Users * BankMap.CharactersOfUser * BankMap.FirstGold;

    private readonly string folder = Directory.CreateTempSubdirectory("brevant-bank").FullName;
    /// <summary>
    /// Taken once, so that a restarted service gets the port that a surviving map was started with.
    /// </summary>
    private readonly string port = $"{FreePorts.Take()}";
    private readonly MariaServer? maria;
    private readonly BaseDatabase database;
    private readonly Random random;
    private Process service = null!;
    private Process map = null!;
    private int kept;

    public Bank(string store, int seed)
    {
        random = new Random(seed);
        maria = store == "MariaDB" ? new MariaServer() : null;
        database = BankStore.Open(folder, MariaPort);
        StartService();
        StartMap();
    }

    /// <summary>What was found to be there at any time.</summary>
    public SortedSet<long> Sums { get; } = [];

    /// <summary>Exchanges with the bank and by mail.</summary>
    public int Kept => kept;

    private string MariaPort => maria?.Port.ToString(CultureInfo.InvariantCulture) ?? "";

    /// <summary>Some of the three, by the bits of the number, and 0 for all. They come back a moment later.</summary>
    public string Kill(int victims)
    {
        Look(random.Next(300, 1500));
        // Bit 1 stands for the service, 2 for the map and 4 for MariaDB, so 5 hits the service and
        // MariaDB. Without a MariaDB server its bit hits nobody.
        var (hitsService, hitsMap, hitsMaria) =
            ((victims & 1) != 0 || victims == 0, (victims & 2) != 0 || victims == 0, ((victims & 4) != 0 || victims == 0) && maria is not null);
        // A kill of 4 with SQLite would strike nothing, so the service takes its place.
        if (!hitsService && !hitsMap && !hitsMaria)
            hitsService = true;
        if (hitsMaria)
            maria!.Kill();
        if (hitsService)
            End(service);
        if (hitsMap)
            End(map);
        if (hitsMaria)
            maria!.Open();
        // Counts once, straight from the store, before the killed processes are back and can tidy
        // up what they left.
        Look(0);
        if (hitsService)
            StartService();
        if (hitsMap)
            StartMap();
        // Read after the restarts, so the loop needs an exchange that is reported from here on. It
        // gives up after about 50 seconds.
        var before = kept;
        for (var i = 0; kept == before; i++)
        {
            if (i == 1000)
                throw new TimeoutException(
                    $"nobody gets anything from the bank any more; the service {(service.HasExited ? "has ended" : "runs")}, so does the map");
            Look(50);
            if (map.HasExited)
                StartMap(); // it has found that its characters are somebody else's
        }
        return string.Join(
            " and ", new[] { hitsService ? "the service" : "", hitsMap ? "the map" : "", hitsMaria ? "MariaDB" : "" }.Where(name => name.Length > 0));
    }

    public void Dispose()
    {
        End(map);
        End(service);
        maria?.Dispose();
        Directory.Delete(folder, true);
    }

    private void Look(int milliseconds)
    {
        var began = Stopwatch.GetTimestamp();
        // The body runs before the time is checked, so even 0 milliseconds give one count.
        do
        {
            Sums.Add(BankStore.Count(database));
            Thread.Sleep(Math.Min(milliseconds, 20));
        }
        while (Stopwatch.GetElapsedTime(began).TotalMilliseconds < milliseconds);
    }

    private void StartService() => service = Start("store", port, folder, MariaPort);

    private void StartMap()
    {
        map = Start("bank", port);
        Listen(map.StandardOutput).Forget();
    }

    /// <summary>
    /// Reads to the end of the output, where the line is null because the process has ended.
    /// Reading on also keeps the pipe from filling up and blocking the map.
    /// </summary>
    private async Task Listen(StreamReader output)
    {
        while (await output.ReadLineAsync().ConfigureAwait(false) is { } line)
            kept += line == "kept" ? 1 : 0;
    }

    /// <summary>
    /// Runs this test assembly as a program and blocks until its first line. If the process ends
    /// early that line is null, and like any line but ready it leads to the exception.
    /// </summary>
    private static Process Start(params string[] arguments)
    {
        var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Bank).Assembly.Location, .. arguments]) { RedirectStandardOutput = true })!;
        return process.StandardOutput.ReadLine() == "ready" ? process : throw new InvalidOperationException($"'{arguments[0]}' doesn't start");
    }

    private static void End(Process process)
    {
        // Waiting for the exit matters, since a successor needs the port and Dispose deletes the
        // folder next.
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }
}
